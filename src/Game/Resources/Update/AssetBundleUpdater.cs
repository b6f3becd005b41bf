using System.Collections;

namespace Game;

/// <summary>
/// Brings the program up to date before anybody logs in: reads the version file, has the player update the program where that is
/// needed, and takes in what was made since. It begins when it is first enabled; whatever fails on the way, it goes on with what is there: so
/// steps that read much are routines of their own, which end alone.
/// </summary>
public partial class AssetBundleUpdater : Component
{
    /// <summary>Seconds until the version file is given up.</summary>
    const float c_LongestWait = 10;

    /// <summary>Where the version files lie; without one, where the game's servers are.</summary>
    public string m_VersionURL;

    /// <summary>Carries a <see cref="ForceUpdateUI"/>.</summary>
    public UIPopup m_ForceUpdateUI;

    // Switches of the version file
    public bool adOpen = true, assetBundleOpen = true, hotfixOpen = true;

    /// <summary>The server's list of bundles. Without one nothing is taken in.</summary>
    public string assetBundlesURL;

    /// <summary>The server to take when <see cref="m_DownloadVersionTimeout"/> is set.</summary>
    public string m_IOSReviewServerUrl;

    /// <summary>From 0 to 1.</summary>
    [NonSerialized] public FloatCallback? OnProgress;
    [NonSerialized] public VoidCallback? OnComplete;

    /// <summary>Asks to download so many bytes; <see cref="ConfirmDownload"/> lets it go on.</summary>
    [NonSerialized] public IntCallback? OnDownloadConfirm;
    [NonSerialized] public ObjectCallback<string>? OnError;
    [NonSerialized] public bool m_ConfirmDownload, m_DownloadVersionTimeout;

    /// <summary>What later code must be to run: the module, and the scripts.</summary>
    [NonSerialized] public string m_ModuleDigest = "", m_HotfixDigest = "";

    /// <summary>False for a program that is newer than what players have.</summary>
    public bool IsReleaseEnvironment { get; private set; } = true;

    /// <summary>The game's server, where the version file names one.</summary>
    public string OverrideServer { get; private set; } = "";

    /// <summary>Nothing goes on before the program is updated.</summary>
    public bool Break { get; private set; }

    public void ConfirmDownload() => m_ConfirmDownload = true;

    protected override void OnStart()
    {
        OnProgress?.Invoke(0);
        this.StartRoutine(CheckVersionAndUpdate());
    }

    IEnumerator CheckVersionAndUpdate()
    {
        WebRequest download = Fetch(VersionAddress(), c_LongestText);
        download.TimeOut = c_LongestWait;
        yield return download.Start(this);
        if (download.Ok && VersionFile.Read(download.Text) is { } version)
        {
            Apply(version);
            if (IsTrusted(download.Address))
                (m_ModuleDigest, m_HotfixDigest) = (version.OwnText("moduleDigest").Trim(), version.OwnText("hotfixDigest").Trim());
            // A bundle's screens are code too: they can call whatever the game can.
            if (assetBundlesURL != "" && !(IsTrusted(download.Address) && IsTrusted(assetBundlesURL)))
            {
                Debugger.LogWarning($"Bundles come over https alone, or from the own servers:{assetBundlesURL}");
                assetBundlesURL = "";
            }
            yield return AskToUpdate(version);
            if (Break) yield break;
            if (hotfixOpen)
            {
                if (LuaHotFixManager.Inst is { } scripts)
                    yield return this.StartRoutine(scripts.CheckHotfix(version.Trimmed("hotfixURL"), version.OwnNumber("hotfixVersionCode"), m_HotfixDigest));
                DataAnalytics.DetailEventOnce("Hotfix");
            }
        }
        else Debugger.LogWarning($"No version file:{download.Address}");
        if (assetBundleOpen && !string.IsNullOrEmpty(assetBundlesURL))
        {
            yield return this.StartRoutine(CheckAssetBundles(assetBundlesURL));
            LoadBundles();
            DataAnalytics.DetailEventOnce("ABLoad");
        }
        OnProgress?.Invoke(1);
        OnComplete?.Invoke();
        HotUpdateManager.Inst?.Init(m_ModuleDigest);
    }

    bool IsTrusted(string address) => m_OwnVersionFile || CodeDigest.MayVouch(address);
}
