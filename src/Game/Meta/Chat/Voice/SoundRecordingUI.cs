/*
 * Drives a SoundRecoder through three states: empty, recording and recorded. StartRecoring and
 * StopRecoring control the recorder, which answers through OnRecorded with a compressed clip;
 * Audition plays that clip and Upload stores it. m_Data is the clip not yet saved, and null means
 * there is none. Changes of state go through Show, while OnFrame moves the clock in between.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Where the player records the greeting of their space, listens to it, and keeps or deletes it.</summary>
public class SoundRecordingUI : UIEventListener, IUnsavedWork, IExample
{
    public enum State { Empty, Recording, Recorded }
    public enum AuditionButton { Listen, Quiet }

    public UIState<State> m_States;
    public Text m_TimeTxt;
    public Image m_Progress;
    public SoundRecoder m_Recoder;
    public SceneObject m_DeleteBtn;

    public UIState<AuditionButton> m_AuditionState;

    byte[]? m_Data;
    float m_TimeSec, m_CurrTimer;
    bool m_Playing;

    public bool HasUnsavedWork => m_Data != null;
    public string LeaveQuestion => "刚录好的声音还没保存，不要了吗？";

    IEnumerable<ExampleState> IExample.States =>
    [
        new("recording", () => Show(State.Recording, 4.3f)) { MadeUp = true },
        new("recorded", () => OnRecorded(QuickLZ.Compress(new byte[2 * m_Recoder.SampleRate]), 6)),
    ];

    public void StartRecoring()
    {
        m_Data = null;
        // The end of what plays shows the recorded state.
        m_Recoder.StopPlaying();
        Show(State.Recording, 0);
        // Without a microphone or permission the failure callback runs before StartRecord returns.
        // The recording state must therefore be shown first, or it would cover the empty one.
        m_Recoder.StartRecord(OnRecorded, () => Show(State.Empty, 0));
    }

    public void StopRecoring()
    {
        // Both times are equal until the first second has been counted. StopRecord then cancels
        // instead of delivering, and the failure callback shows the empty state.
        if (m_Recoder.GetRemainTime() == m_Recoder.GetRecordTimeSec()) UILobby.Current?.ShowTips(Localization.VoiceMessageIsTooShort);
        m_Recoder.StopRecord();
    }

    public void Audition()
    {
        // A clip is padded with silence up to the recorder's limit, so m_TimeSec is passed to end
        // playback on time: 3 counted seconds of a limit of 5 play for 3. ShowRecorded serves both
        // the natural end and a stop, and is what clears m_Playing.
        if (m_Playing) m_Recoder.StopPlaying();
        else if (m_Data != null && m_Recoder.PlayRecord(m_Data, isCompressed: true, ShowRecorded, ShowRecorded, m_TimeSec))
            Show(State.Recorded, 0, playing: true);
    }

    /// <summary>What could not be kept is still there, to be tried again.</summary>
    public void Upload()
    {
        if (m_Data == null) return;
        m_Recoder.StopPlaying();
        VoidCallback leave = Opening.Guard(() =>
        {
            // Cleared before going back, so that HasUnsavedWork is already false when the popup is
            // left.
            m_Data = null;
            Owner.Get<UIPopup>()!.GoBack();
        });
        UploadVoiceManager.Inst?.UploadVoice(m_TimeSec, m_Data, info => UploadVoiceInfo(info, AudioTypes.Space, _ =>
        {
            RefreshAssetsInfo();
            UILobby.Current?.ShowTips(Localization.UploadSucces);
            leave();
        }, TellFailure), TellFailure);

        static void TellFailure() => UILobby.Current?.ShowTips(Localization.UploadError);
    }

    public void DeleteAudio() => GameHttpManager.Inst?.Send(new HttpRequestClearSpaceAudio(), null, () =>
    {
        // The answer may come when this screen is gone; the player's data is refreshed even then.
        if (this.Alive()) m_DeleteBtn.SetActive(false);
        RefreshAssetsInfo();
    });

    public override void OnEnterUI(int param)
    {
        m_Data = null;
        Show(State.Empty, 0);
        m_DeleteBtn.SetActive(RemoteTexture.IsAddress(PlayerInfo?.mySpaceAudio?.uploadUrl));
    }

    protected override void OnFrame()
    {
        if (m_Playing || m_Recoder.IsRecording) ShowTime(Math.Min(m_CurrTimer + Clock.RealDelta, m_Playing ? m_TimeSec : m_Recoder.GetRecordTimeSec()));
    }

    void OnRecorded(byte[] data, float timeSec)
    {
        (m_Data, m_TimeSec) = (data, timeSec);
        ShowRecorded();
    }

    void ShowRecorded() => Show(State.Recorded, m_TimeSec);

    void Show(State state, float seconds, bool playing = false)
    {
        m_States.State = state;
        m_AuditionState.State = playing ? AuditionButton.Quiet : AuditionButton.Listen;
        m_Playing = playing;
        ShowTime(seconds);
    }

    void ShowTime(float seconds)
    {
        // Part seconds are rounded up, so 4.3 reads 00:05. The bar is measured against the
        // recorder's limit, also during playback: a clip of 3 seconds fills at most 0.6 of it when
        // the limit is 5.
        m_CurrTimer = seconds;
        m_TimeTxt.Value = seconds == 0 ? "00:00.00" : $"00:{MathF.Ceiling(seconds):00}";
        m_Progress.FillAmount = seconds / m_Recoder.GetRecordTimeSec();
    }
}
