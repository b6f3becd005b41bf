using System.Buffers.Binary;
using System.Collections;
using System.Text;
using GameMessages;
using GameVoice;

namespace Game;

/// <summary>Speaking in a match through the voice service: only a message's id and length travel over the match's link.</summary>
public class InGameVoiceMessageUI : InGameVoicePanel
{
    /// <summary>How long a message is said to be comes from another player.</summary>
    const float c_LongestMessage = 30;

    /// <summary>Seconds.</summary>
    public int m_MessageLength = 3;

    /// <summary>The bar rests below this level of the microphone.</summary>
    public int m_VolumeBarThreshold = 100;

    bool m_DummyPlayback;

    static IGameVoiceMessageService? Service => GameVoiceService.Messages is { initialized: true } service ? service : null;

    public static byte[] EncodeVoiceMessageData(float length, string fileID)
    {
        byte[] data = [0, 0, 0, 0, .. Encoding.UTF8.GetBytes(fileID)];
        BinaryPrimitives.WriteSingleLittleEndian(data, length);
        return data;
    }

    /// <summary>Null for what is no message.</summary>
    public static (float Length, string FileID)? DecodeVoiceMessageData(ReadOnlySpan<byte> data) =>
        data.Length > sizeof(float) && BinaryPrimitives.ReadSingleLittleEndian(data) is >= 0 and <= c_LongestMessage and var length
            ? (length, Encoding.UTF8.GetString(data[sizeof(float)..])) : null;

    public void OnRecordButtonClicked()
    {
        if (IsReady) AskForFloor(m_MessageLength);
    }

    public void OnMutePlayerButtonClicked()
    {
        ToggleMuted();
        if (IsSpeakerMuted) StopPlayingRecord();
        UpdatePlaybackPane();
    }

    protected override void OnAnswer(bool isAllowed)
    {
        if (!Running || Service is not { } service) return;
        if (!isAllowed)
        {
            UILobby.Current?.ShowTips(Localization.VoiceNotAllow);
            return;
        }
        if (!service.StartRecording(service.defaultRecordFile))
        {
            UILobby.Current?.ShowTips(Localization.MicrophoneSilent);
            EndVoice();
            return;
        }
        PayFee();
        SilenceMusic();
        this.StartRoutine(WaitAndFinishRecording(service));
    }

    public override void OnRpcVoiceChatStatus(RpcVoiceChatStatus msg)
    {
        // Also while it is hidden: else it would come back waiting for a speaker who has long finished.
        SpeakerID = msg.roldID;
        if (!Running) return;
        UpdatePlaybackPane();
        // After a failed upload nothing else would.
        if (IsReady) RestoreMusic();
    }

    public override void OnRpcVoiceData(RpcVoiceData msg)
    {
        if (!Running || Service is not { } service || msg.end || msg.id != SpeakerID) return;
        if (DecodeVoiceMessageData(msg.data) is not var (length, fileID)) Debugger.LogWarning("Invalid voice message data");
        else if (IsSpeakerMuted || GameRuntimeMP.TeamMode && IsOfOtherTeam(msg.id)) StartPlayingDummyRecord(length);
        else service.StartDownloadingRecord(fileID, service.defaultDownloadFile, path =>
        {
            if (!Running) return;
            SilenceMusic();
            service.StartPlayingRecord(path, FinishPlayingRecord);
            UpdatePlaybackPane();
        });
    }

    bool IsReady => SpeakerID == 0 && Service is { isRecording: false, isPlaying: false };

    protected override void OnFrame()
    {
        bool recording = m_CountdownPane.ActiveSelf;
        m_RecordButton.SetActive(Service != null && !recording && !GameRuntimeMP.WitnessMode && InGameScene.Inst is { IsGameOver: false });
        m_RecordState.State = IsReady ? Recorder.Ready : Recorder.Busy;
        if (recording && Service?.microphoneInputLevel is { } level)
            m_Volume.SetVolume(level > m_VolumeBarThreshold ? level / (float)IGameVoiceMessageService.LoudestLevel : 0);
    }

    protected override void OnDisabled()
    {
        if (m_CountdownPane.ActiveSelf) CancelRecording();
        m_DummyPlayback = false;
        StopPlayingRecord();
    }

    IEnumerator WaitAndFinishRecording(IGameVoiceMessageService service)
    {
        m_CountdownPane.SetActive(true);
        for (int left = m_MessageLength; left > 0; left--)
        {
            ShowCountdown(left);
            yield return Wait.RealSeconds(1);
        }
        m_CountdownPane.SetActive(false);
        service.FinishRecording(milliseconds =>
            service.StartUploadingRecord(service.defaultRecordFile, (fileID, _) => SendMessage(milliseconds / 1000, fileID)));
    }

    /// <summary>The floor stays with the speaker while the others listen.</summary>
    void SendMessage(uint length, string fileID)
    {
        if (!this.Alive()) return;
        Send(new CmdVoiceChat { id = OwnID, data = EncodeVoiceMessageData(length, fileID) });
        Send(new CmdVoiceChat { id = OwnID, seq = 1, end = true, data = [0] });
        UILobby.Current?.ShowTips(Localization.VoiceSend);
        this.After(length, EndVoice);
    }

    void CancelRecording()
    {
        Service?.FinishRecording(null);
        this.StopRoutines();
        m_CountdownPane.SetActive(false);
        EndVoice();
    }

    static void EndVoice()
    {
        Send(new CmdEndVoiceChat());
        RestoreMusic();
    }

    /// <summary>Shows that somebody speaks whom the player is not to hear.</summary>
    void StartPlayingDummyRecord(float length)
    {
        SilenceMusic();
        m_DummyPlayback = true;
        UpdatePlaybackPane();
        this.After(length, () =>
        {
            m_DummyPlayback = false;
            FinishPlayingRecord();
        });
    }

    void StopPlayingRecord()
    {
        if (Service is { isPlaying: true } service) service.StopPlayingRecord();
        FinishPlayingRecord();
    }

    void FinishPlayingRecord()
    {
        if (!this.Alive()) return;
        RestoreMusic();
        UpdatePlaybackPane();
    }

    void UpdatePlaybackPane() => ShowSpeaker(IsOtherSpeaking && (m_DummyPlayback || Service is { isPlaying: true }));
}
