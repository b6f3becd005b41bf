using GameMessages;

namespace Game;

/// <summary>Speaking in a match, with the clip itself travelling in pieces over the match's link.</summary>
public class InGameVoiceChatUI : InGameVoicePanel, IHudExample
{
    public const int MAX_VOICE_FRAG_LEN = 40960;

    const float c_RecordDelay = .3f, c_VolumeInterval = .2f, c_UsualMusicVolume = -1;

    public SoundRecoder m_Recoder;
    public string m_NeedPermissionTip = "";

    readonly List<byte> m_RecvBuff = [];
    int m_RecvSeqNext;
    bool m_RecordIng, m_PlayIng, m_WantsToSpeak;

    string IHudExample.Match => "online";

    IEnumerable<ExampleState> IExample.States =>
    [
        new("recording", () =>
        {
            SetBusy(recording: true, playing: false);
            ShowCountdown(3);
            m_Volume.SetVolume(.6f);
        }) { MadeUp = true },
        new("listening", () =>
        {
            SpeakerID = InGameSceneMP.Inst!.AllNames.Keys.FirstOrDefault(static id => id != OwnID);
            SetBusy(recording: false, playing: true);
        }) { MadeUp = true },
    ];

    static bool IsSwitchedOn => GameSettings.Inst.VoiceChatStatus;

    public static IEnumerable<CmdVoiceChat> Split(uint speaker, byte[] compressed) => compressed.Chunk(MAX_VOICE_FRAG_LEN).Select((data, seq) =>
        new CmdVoiceChat { id = speaker, seq = seq, data = data, end = (seq + 1) * MAX_VOICE_FRAG_LEN >= compressed.Length });

    public void OnClickStartRecord()
    {
        if (InGameScene.Inst is not { IsGameOver: true } && SpeakerID == 0 && IsSwitchedOn) AskForFloor(m_Recoder.GetRecordTimeSec());
    }

    public void OnClickBan()
    {
        ToggleMuted();
        m_Recoder.SetMute(IsSpeakerMuted);
        UpdateRecordStateItem();
    }

    protected override void OnAnswer(bool isAllowed)
    {
        if (!isAllowed) UILobby.Current?.ShowTips("not allow");
        else if (m_PlayIng || m_RecordIng) UILobby.Current?.ShowTips("duplicated click record button");
        else
        {
            PayFee();
            SilenceMusic();
            ShowCountdown(m_Recoder.GetRecordTimeSec());
            m_RecordIng = true;
            this.After(c_RecordDelay, StartRecord);
        }
    }

    public override void OnRpcVoiceChatStatus(RpcVoiceChatStatus msg)
    {
        SpeakerID = msg.roldID;
        SetBusy(m_RecordIng && SpeakerID != 0, m_PlayIng && SpeakerID != 0);
    }

    public override void OnRpcVoiceData(RpcVoiceData msg)
    {
        if (msg.id != SpeakerID || !IsOtherSpeaking || GameRuntimeMP.IsPlayWithTeam && IsOfOtherTeam(msg.id)) return;
        if (msg.data is { Length: > 0 })
        {
            if (IsSwitchedOn) Receive(msg);
        }
        else if (msg.end && !IsSwitchedOn)
        {
            SetBusy(m_RecordIng, playing: true);
            this.After(m_Recoder.GetRecordTimeSec(), OnPlayStop);
        }
    }

    public void OnCountDown() => ShowCountdown(m_Recoder.GetRemainTime());

    /// <summary>The floor stays with the speaker while the others listen.</summary>
    public void OnRecordStop()
    {
        EndRecord();
        foreach (CmdVoiceChat piece in Split(OwnID, QuickLZ.Compress(m_Recoder.GetClipData()))) Send(piece);
        UILobby.Current?.ShowTips(Localization.VoiceSend);
        this.After(m_Recoder.GetRecordTimeSec(), SendEndVoiceChat);
    }

    public void OnRecordCancel()
    {
        EndRecord();
        SendEndVoiceChat();
        UILobby.Current?.ShowTips(m_NeedPermissionTip);
    }

    public void OnPlayStop()
    {
        SetBusy(m_RecordIng, playing: false);
        // The player may have the floor by now.
        if (SpeakerID != OwnID) RestoreMusic();
    }

    protected override void OnStart() => UpdateRecordStateItem();

    protected override void OnFrame()
    {
        m_RecordButton.SetActive(IsSwitchedOn && !m_RecordIng && !GameRuntimeMP.WitnessMode);
        // The key speaks as it is let go, since it may be the first of a shortcut.
        if (Input.Pressed(Key.LeftControl)) m_WantsToSpeak = !GameRuntimeMP.WitnessMode;
        else if (Input.AnyPressed || !Input.HasFocus) m_WantsToSpeak = false;
        if (m_WantsToSpeak && Input.Released(Key.LeftControl)) OnClickStartRecord();
    }

    void StartRecord()
    {
        SetBusy(recording: true, m_PlayIng);
        this.Every(c_RecordDelay, c_VolumeInterval, UpdateVolume);
        m_Recoder.StartRecord();
    }

    void UpdateVolume() => m_Volume.SetVolume(m_Recoder.Volume);

    void EndRecord()
    {
        SetBusy(recording: false, m_PlayIng);
        this.Cancel(UpdateVolume);
    }

    void SendEndVoiceChat()
    {
        if (SpeakerID == OwnID) Send(new CmdEndVoiceChat());
        RestoreMusic();
    }

    void Receive(RpcVoiceData piece)
    {
        if (piece.seq == 0) ClearReceived();
        if (piece.seq != m_RecvSeqNext || m_RecvBuff.Count + piece.data.Length > VoiceData.MostBytes)
        {
            Debugger.LogWarning($"m_RecvSeqNext {m_RecvSeqNext} != msg.seq {piece.seq}, or the clip is too long");
            ClearReceived();
            return;
        }
        m_RecvBuff.AddRange(piece.data);
        m_RecvSeqNext++;
        if (!piece.end) return;
        byte[] clip = [.. m_RecvBuff];
        ClearReceived();
        if (!IsSpeakerMuted)
        {
            if (!m_Recoder.PlayRecord(clip, isCompressed: true)) return;
            Music?.FadeBGM(true, c_UsualMusicVolume);
        }
        SetBusy(m_RecordIng, playing: true);
    }

    void ClearReceived()
    {
        m_RecvBuff.Clear();
        m_RecvSeqNext = 0;
    }

    void SetBusy(bool recording, bool playing)
    {
        (m_RecordIng, m_PlayIng) = (recording, playing);
        UpdateRecordStateItem();
    }

    void UpdateRecordStateItem()
    {
        m_RecordState.State = m_RecordIng || m_PlayIng || SpeakerID != 0 ? Recorder.Busy : Recorder.Ready;
        m_CountdownPane.SetActive(m_RecordIng);
        ShowSpeaker(m_PlayIng && IsOtherSpeaking);
    }
}
