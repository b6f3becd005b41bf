using System.Collections;

namespace Game;

// What the version file says.
public partial class AssetBundleUpdater
{
    public const string FORCEUPDATE_KEY = "UpdateClick";

    /// <summary>The player updates the program, so nothing follows here.</summary>
    bool m_Leaving;

    /// <summary>A file in the data folder goes before that of the server.</summary>
    string VersionAddress()
    {
        string local = Files.Place("version.xml");
        if (File.Exists(local)) return PathUtility.LocalPathHeader + local;
        string folder = string.IsNullOrEmpty(m_VersionURL) ? GameServer.Address : m_VersionURL;
        return $"{folder}/{PlatformUtility.bundleIdentifier}.xml?rnd={Random.Shared.Next()}";
    }

    void Apply(VersionFile version)
    {
        IsReleaseEnvironment = string.CompareOrdinal(ClientIdentity.Version, version.Text("version")) <= 0;
        OverrideServer = version.Trimmed("overrideServer");
        if (GameHttpManager.Inst is { } servers) servers.DisableBatching = version.Switch("disableBatching");
        if (GamePreloadManager.Inst is { } answers) answers.DisablePreload = version.Switch("disablePreload");
        LocalPlayerDatabase.TestingPhase = version.OwnSwitch("TestingPhase", false);
        LocalPlayerDatabase.LoadingPageState = version.OwnNumber("LoadingPageState");
        LocalPlayerDatabase.LoadingModify = version.OwnSwitch("loadingModify", false);
        LocalPlayerDatabase.IosCheckON = version.OwnSwitch("IosCheckON", false);
    }

    IEnumerator AskToUpdate(VersionFile version)
    {
        yield break;
    }
}
