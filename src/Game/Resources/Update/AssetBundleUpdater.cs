using System.Collections;

namespace Game;

/// <summary>
/// Brings the program up to date before anybody logs in: reads the version file, has the player update the program where that is
/// needed, and takes in what was made since. It begins when it is first enabled; whatever fails on the way, it goes on with what is there.
/// </summary>
public partial class AssetBundleUpdater : Component
{
    /// <summary>Where the version files lie; without one, where the game's servers are.</summary>
    public string m_VersionURL;

    /// <summary>Carries a <see cref="ForceUpdateUI"/>.</summary>
    public UIPopup m_ForceUpdateUI;

    /// <summary>A download of more bytes is asked about first; 0 never asks.</summary>
    public int m_DownloadConfirmSize = 5 << 20;

    /// <summary>Asks also where data costs nothing.</summary>
    public bool m_DownloadConfirmInWifi;

    /// <summary>The server to take when <see cref="m_DownloadVersionTimeout"/> is set.</summary>
    public string m_IOSReviewServerUrl;

    // Switches of the version file
    public bool adOpen = true, assetBundleOpen = true, hotfixOpen = true;
    public string assetBundlesURL;

    /// <summary>From 0 to 1.</summary>
    [NonSerialized] public FloatCallback? OnProgress;
    [NonSerialized] public VoidCallback? OnComplete;

    /// <summary>Asks to download so many bytes; <see cref="ConfirmDownload"/> lets it go on.</summary>
    [NonSerialized] public IntCallback? OnDownloadConfirm;

    /// <summary>Bytes so far and in all.</summary>
    [NonSerialized] public ObjectCallback2<int, int>? OnDownloadProgress;
    [NonSerialized] public ObjectCallback<string>? OnError;

    [NonSerialized] public bool m_ConfirmDownload, m_DownloadVersionTimeout;

    /// <summary>False for a program that is newer than what players have.</summary>
    public bool IsReleaseEnvironment { get; private set; } = true;

    /// <summary>The game's server, where the version file names one.</summary>
    public string OverrideServer { get; private set; } = "";

    /// <summary>Set once the program must be updated first.</summary>
    public bool Break { get; private set; }

    public void ConfirmDownload() => m_ConfirmDownload = true;

    /// <summary>Begins again from the first scene on.</summary>
    public void Reload() => Scenes.Load(Scenes.Active.Name);

    public void InvokeError(string message)
    {
        OnError?.Invoke(message);
        Debugger.LogWarning(message);
    }

    protected override void OnStart()
    {
        Break = false;
        OnProgress?.Invoke(0);
        this.StartRoutine(CheckVersionAndUpdate());
    }

    IEnumerator CheckVersionAndUpdate()
    {
        WebRequest download = WebRequest.Get(VersionAddress());
        download.TimeOut = 10;
        yield return download.Start(this);
        VersionFile? version = download.Ok ? VersionFile.Read(download.Text) : null;
        if (version == null) Debugger.LogWarning($"No version file:{download.Address}");
        else
        {
            Apply(version);
            yield return AskToUpdate(version);
            if (m_Leaving) yield break;
        }
        InvokeComplete();
    }

    void InvokeComplete()
    {
        OnProgress?.Invoke(1);
        OnComplete?.Invoke();
    }
}
