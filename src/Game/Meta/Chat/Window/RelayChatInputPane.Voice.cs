/*
 * Runs the record button in two ways: with a voice service the chat window records to a file,
 * without one the pane's own recorder makes a clip. Pressing starts the recording, holding feeds
 * the volume indicator, swiping up sets m_RecordingCancelled, and letting go reads that flag to
 * finish or discard. Either way the voice leaves through SendVoice and onInputEnter, as typed
 * messages do.
 */
using GameVoice;

namespace Game;

// Speaking in place of writing: hold to record, let go to send, swipe up to call it off.
public partial class RelayChatInputPane
{
    const int c_PublicVoiceGrade = 70;

    static readonly string[] startPermissions =
        ["android.permission.RECORD_AUDIO", "android.permission.READ_EXTERNAL_STORAGE", "android.permission.WRITE_EXTERNAL_STORAGE"];
    static readonly string[] startPermissionsDesc = ["为了在聊天发送语音，需要获取录音权限和存储读写权限。若您已拒绝授权，请到 设置-> 应用管理 ->Tarnvale，打开权限。"];

    public UIState<ConversationInputMode> m_SwitchModeButton;

    /// <summary>The field with its buttons.</summary>
    public SceneObject m_Writing;
    public UIHoldButton m_RecordButton;
    public Text m_RecordCooldownLabel;
    public UIRecordVolumeIndicator m_VolIndicator;

    /// <summary>Seconds.</summary>
    public int m_RecordCooldown = 3;

    bool m_RecordingCancelled;

    public ConversationInputMode mode { get; private set; }

    static bool HasService => GameVoiceService.Messages != null;

    public void OnSwitchModeButtonClicked()
    {
        // Only the public channel asks for a grade: a best grade of 69 gets the tip, 70 goes on.
        if (m_ChannelMode == ChannelMode.Public && LocalPlayerDatabase.PlayerInfo?.bestGrade < c_PublicVoiceGrade)
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.VoiceNotOpen, LocalResources.GetGradeInfo(c_PublicVoiceGrade).Name));
        else if (mode == ConversationInputMode.Vocal)
        {
            SetMode(ConversationInputMode.Verbal);
            m_InputField.Focus();
        }
        else AndroidSDKAdapter.Instance?.CheckAndGrantPermission(startPermissions, startPermissionsDesc, code =>
        {
            // The answer to the permission request can come when the pane is already gone, hence
            // the check that it is alive.
            if (code != 0 || !this.Alive()) return;
            // What is picked there would go into the field that is hidden now.
            RelayChatUI.instance?.ClosePanels();
            SetMode(ConversationInputMode.Vocal);
        });
    }

    public void OnRecordButtonDown()
    {
        if (!HasService) StartRecoring();
        // A recording that didn't start counts as cancelled, so the indicator stays hidden and
        // letting go sends nothing. The own recorder must be started before this line, which reads
        // IsRecording.
        m_RecordingCancelled = HasService ? RelayChatUI.instance?.StartRecordingVoice() != true : !m_Recoder.IsRecording;
        m_VolIndicator.Owner.SetActive(!m_RecordingCancelled);
        m_VolIndicator.Activate();
    }

    /// <summary>
    /// The recorder's volume is brought to the scale of the service: .5 becomes half of
    /// LoudestLevel.
    /// </summary>
    public void OnRecordButtonHold() =>
        m_VolIndicator.volume = HasService ? RelayChatUI.instance?.microphoneInputLevel ?? 0 : m_Recoder.Volume * IGameVoiceMessageService.LoudestLevel;

    public void OnRecordButtonSwipeUp()
    {
        m_RecordingCancelled = true;
        m_VolIndicator.Cancel();
    }

    public void OnRecordButtonUp()
    {
        // Who leaves the chat in the middle of a word doesn't want it heard.
        m_RecordingCancelled |= !RelayChatUI.IsShown || !Owner.Active;
        m_VolIndicator.Owner.SetActive(false);
        // The own recorder is stopped after a cancel too; RecordSuccess then drops the clip.
        if (!HasService) m_Recoder.StopRecord();
        else if (m_RecordingCancelled) RelayChatUI.instance?.CancelRecordingVoice();
        else RelayChatUI.instance?.FinishRecordingVoice((text, recording) =>
        {
            RestVoice();
            SendVoice(text, recording);
        });
    }

    public void ShowRecordingExample()
    {
        SetMode(ConversationInputMode.Vocal);
        m_VolIndicator.Owner.SetActive(true);
        m_VolIndicator.Activate();
        m_VolIndicator.volume = IGameVoiceMessageService.LoudestLevel / 4;
    }

    /// <summary>Only after a voice that goes out: one that was too short may be said again at once.</summary>
    void RestVoice() => m_NextInputTime = Clock.RealTime + m_RecordCooldown;

    /// <summary>
    /// From the service the text is empty and the recording names the file; from a clip the
    /// recording is empty and the text names the upload.
    /// </summary>
    void SendVoice(string text, VoiceRecordingData recording)
    {
        ConversationMessageData message = ConversationMessageData.Mine(text);
        (message.recording, message.isIsAudio, message.bubbleId) = (recording, true, 0);
        onInputEnter.Raise(message);
    }

    /// <summary>
    /// Sets the mode, the switch button and the visible half of the bar together, so that they
    /// can't disagree.
    /// </summary>
    void SetMode(ConversationInputMode next)
    {
        mode = m_SwitchModeButton.State = next;
        m_Writing.SetActive(next == ConversationInputMode.Verbal);
        m_RecordButton.Owner.SetActive(next == ConversationInputMode.Vocal);
    }
}
