using Game;

namespace GameVoice;

/// <summary>What records, carries, plays and writes down the voice messages. It calls back on the main thread, once at most. Of a failure it tells
/// only whoever gives a callback for it.</summary>
public interface IGameVoiceMessageService
{
    /// <summary>The microphone's level runs from 0 to this.</summary>
    const int LoudestLevel = 1000;

    bool initialized { get; }
    bool isPlaying { get; }
    bool isRecording { get; }
    int microphoneInputLevel { get; }

    /// <summary>Whether there is a microphone to record from.</summary>
    bool hasMicrophone { get; }

    /// <summary>For those who keep no messages.</summary>
    string defaultRecordFile { get; }
    string defaultDownloadFile { get; }

    bool StartRecording(string filePath);

    /// <summary>Tells the length. Without a callback the recording is abandoned.</summary>
    void FinishRecording(Action<uint>? finishSuccess);

    /// <summary>Tells the file's id and its path.</summary>
    void StartUploadingRecord(string filePath, Action<string, string> uploadSuccess);
    void StartTranslatingRecord(string fileID, Action<string> translateSuccess);
    void StartDownloadingRecord(string fileID, string filePath, Action<string> downloadSuccess, Action? downloadFailure = null);
    void StartPlayingRecord(string filePath, Action playSuccess);
    void StopPlayingRecord();
}

public abstract class GameVoiceService : Component
{
    static GameVoiceService? s_Instance;

    public static GameVoiceService? instance => s_Instance.IfAlive();
    public static IGameVoiceMessageService? Messages => instance as IGameVoiceMessageService;

    /// <summary>The same for what can't do without: its absence is logged.</summary>
    public static IGameVoiceMessageService? Require()
    {
        if (Messages == null) Debugger.LogWarning("Game voice service is not available");
        return Messages;
    }

    protected override void OnCreated() => this.BecomeOnly(ref s_Instance);
}
