using GameMessages;

namespace Game;

/// <summary>Fetches an uploaded clip when it is pressed and plays it, counting its seconds down. Another press stops it.</summary>
public abstract class VoiceClipButton : Component
{
    /// <summary>How long a clip is said to be comes from another player.</summary>
    const uint c_LongestSeconds = 60;

    public SoundRecoder m_Recoder;
    public PlayAudioProgress m_Progress;

    string? m_AudioUrl;
    uint m_TimeSec;

    public bool IsPlaying { get; private set; }

    protected static bool IsValid(AudioUploadInfo? info) => info?.uploadUrl?.Contains("http", StringComparison.Ordinal) == true;

    /// <summary>A row that is used for another clip falls silent.</summary>
    protected void SetClip(string? url, uint timeSec, float shownSeconds)
    {
        if (url != m_AudioUrl) m_Recoder.StopPlaying();
        (m_AudioUrl, m_TimeSec) = (url, Math.Min(timeSec, c_LongestSeconds));
        m_Progress.Init(Math.Min(shownSeconds, c_LongestSeconds));
        if (!IsPlaying) m_Progress.OnStop();
    }

    /// <summary>True when the clip was asked for.</summary>
    protected bool Toggle()
    {
        if (IsPlaying || m_AudioUrl is not { } url)
        {
            m_Recoder.StopPlaying();
            return false;
        }
        UIScope shown = this.WhileShown();
        UploadVoiceManager.Inst?.DownloadVoice(url, shown.Guard<byte[]>(data =>
        {
            if (url == m_AudioUrl) Play(data);
        }), shown.Guard(OnLoadError));
        return true;
    }

    /// <summary>The clip was heard to its end.</summary>
    protected virtual void OnPlayEnd() => OnStopPlaying();

    static void OnLoadError() => UILobby.Current?.ShowTips(Localization.VoiceLoadError);

    void Play(byte[] data)
    {
        IsPlaying = m_Recoder.PlayRecord(data, isCompressed: true, OnPlayEnd, OnStopPlaying, m_TimeSec);
        if (IsPlaying) m_Progress.OnPlay();
        else OnLoadError();
    }

    void OnStopPlaying()
    {
        IsPlaying = false;
        m_Progress.OnStop();
    }
}
