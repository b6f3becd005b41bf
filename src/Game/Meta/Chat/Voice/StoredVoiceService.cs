/*
 * Carries a voice message from one player's microphone to another's loudspeaker by way of files.
 * FinishRecording writes a compressed clip, StartUploadingRecord sends it and gives its id,
 * StartDownloadingRecord fetches a clip by such an id, and StartPlayingRecord decompresses and
 * plays it. Two fields hold the state: m_RecordFile is set only while recording, and m_Played only
 * while playing.
 */
using Game;
using GameMessages;

namespace GameVoice;

/// <summary>Voice messages over the servers' own storage: a message's id is the name of its file there. Lengths are in milliseconds.</summary>
public sealed class StoredVoiceService : GameVoiceService, IGameVoiceMessageService
{
    /// <summary>
    /// c_Rate serves for recording, for computing the length and for playback. The files don't go
    /// through any conversion of rate here, so a change would make clips already stored play at
    /// another speed.
    /// </summary>
    const int c_Rate = (int)SoundRecoder.RecordQuality.Hight, c_LongestSeconds = 15, c_LongestID = 64, c_TimeOut = 15;

    /// <summary>A shorter recording comes from a press by mistake, or from one that only tries the button.</summary>
    const double c_ShortestSeconds = .5;
    const string c_Storage = "/files/";

    public SoundInput m_Input;
    public SoundSource m_Source;

    string? m_RecordFile;
    double m_RecordedFrom;
    Sound? m_Played;
    Action? m_PlaySuccess;

    public bool initialized => true;
    public bool hasMicrophone => SoundInput.HasMicrophone;
    public bool isRecording => m_RecordFile != null;
    public bool isPlaying => m_Played != null;
    public int microphoneInputLevel => (int)(m_Input.Level * IGameVoiceMessageService.LoudestLevel);
    public string defaultRecordFile => Files.Place("VoiceRecord.dat");
    public string defaultDownloadFile => Files.Place("VoiceDownload.dat");

    public bool StartRecording(string filePath)
    {
        // The path is kept only if the microphone starts, so isRecording tells the result.
        m_RecordFile = m_Input.Start(c_Rate, c_LongestSeconds) ? filePath : null;
        m_RecordedFrom = Clock.RealTime;
        return isRecording;
    }

    public void FinishRecording(Action<uint>? finishSuccess)
    {
        if (m_RecordFile is not { } path) return;
        // Cleared before any check, so that recording has ended whichever way the method returns.
        m_RecordFile = null;
        m_Input.Stop();
        // Samples become milliseconds: 5512 of them at a rate of 11024 are 500.
        uint length = (uint)(m_Input.Position * 1000L / c_Rate);
        if (finishSuccess == null) return;
        // The time since the start is judged first, so a quick tap gets the tip about length even
        // if no sample has arrived. Only a long enough press without samples blames the
        // microphone. The callback runs only once the file is written.
        if (Clock.RealTime - m_RecordedFrom < c_ShortestSeconds) UILobby.Current?.ShowTips(Localization.VoiceMessageIsTooShort);
        else if (length == 0) UILobby.Current?.ShowTips(Localization.MicrophoneSilent);
        else if (Write(path, QuickLZ.Compress(VoiceData.FromSamples(m_Input.Samples.AsSpan(0, m_Input.Position), amplify: true)))) finishSuccess(length);
    }

    public void StartUploadingRecord(string filePath, Action<string, string> uploadSuccess)
    {
        if (Read(filePath) is not { } data) return;
        this.WhileShown().SendNoWait(new HttpRequestAudioUploadInfo(), place =>
        {
            string url = StaticUploadPhotoManager.GetUrl(place);
            // The last part of the address becomes the message's id. StartDownloadingRecord
            // appends it to c_Storage, and accepts only ASCII letters and digits in it.
            GameUploadManager.Inst?.UploadNoWait(url, StaticUploadPhotoManager.GetSign(place), data, () => uploadSuccess(Path.GetFileName(url), filePath));
        });
    }

    /// <summary>Nothing here understands speech, so every message gets the same words.</summary>
    public void StartTranslatingRecord(string fileID, Action<string> translateSuccess) =>
        this.After(0, () => translateSuccess(Localization.VoiceTranscript), real: true);

    public void StartDownloadingRecord(string fileID, string filePath, Action<string> downloadSuccess, Action? downloadFailure = null)
    {
        // The id comes from another player, and must not lead anywhere else.
        if (fileID.Length > c_LongestID || !fileID.All(char.IsAsciiLetterOrDigit))
        {
            Fail();
            return;
        }
        WebRequest request = WebRequest.Get(GameServer.Address + c_Storage + fileID);
        (request.TimeOut, request.Limit) = (c_TimeOut, VoiceData.MostBytes);
        request.Start(this, done =>
        {
            // Decompressing is only a test here. The bytes are written as they came, because
            // StartPlayingRecord decompresses the file again.
            if (done.Ok && VoiceData.Decompress(done.Bytes) != null && Write(filePath, done.Bytes)) downloadSuccess(filePath);
            else Fail();
        });

        void Fail()
        {
            UILobby.Current?.ShowTips(Localization.VoiceLoadError);
            downloadFailure?.Invoke();
        }
    }

    /// <summary>A file that can't be read plays as a moment of silence, so that whoever has turned the music down turns it up again.</summary>
    public void StartPlayingRecord(string filePath, Action playSuccess)
    {
        // Cancels the pending end of the clip before, which would otherwise cut the new one short.
        // The callback of the replaced clip is not called.
        StopPlayingRecord();
        (m_Played, m_PlaySuccess) = (VoiceData.ToSound(VoiceData.Decompress(Read(filePath)), c_Rate), playSuccess);
        if (m_Played.Length > 0) m_Source.PlayOnce(m_Played);
        this.After(m_Played.Length, FinishPlaying, real: true);
    }

    /// <summary>
    /// Calls nobody back: m_PlaySuccess runs only when a clip's time is over.
    /// </summary>
    public void StopPlayingRecord()
    {
        this.Cancel(FinishPlaying);
        m_Source.Stop();
        m_Played?.DropVoices();
        m_Played = null;
    }

    /// <summary>
    /// Gives null when the file is missing, locked or forbidden; other exceptions pass through to
    /// the caller.
    /// </summary>
    static byte[]? Read(string path)
    {
        try { return File.ReadAllBytes(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Debugger.LogWarning($"A voice can't be read: {error.Message}"); }
        return null;
    }

    static bool Write(string path, byte[] data)
    {
        try { Files.Write(path, data); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.LogWarning($"A voice can't be kept: {error.Message}");
            return false;
        }
        return true;
    }

    void FinishPlaying()
    {
        // Must come before the callback: isPlaying is then false already, and a clip that the
        // callback starts isn't stopped again.
        StopPlayingRecord();
        m_PlaySuccess?.Invoke();
    }
}
