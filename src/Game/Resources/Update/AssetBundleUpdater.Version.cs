using System.Collections;
using System.Globalization;

namespace Game;

// What the version file says.
public partial class AssetBundleUpdater
{
    public const string FORCEUPDATE_KEY = "UpdateClick";

    const Debugger.Level c_DebugLevel =
#if DEBUG
        Debugger.Level.NORMAL;
#else
        Debugger.Level.ERROR;
#endif

    const int c_LongestText = 1 << 20;

    /// <summary>The version file lies in the data folder. The user put it there, so it may name further files of this machine.</summary>
    bool m_OwnVersionFile;

    /// <summary>A file in the data folder goes before that of the server.</summary>
    string VersionAddress()
    {
        string local = Files.Place("version.xml");
        m_OwnVersionFile = File.Exists(local);
        if (m_OwnVersionFile) return PathUtility.LocalPathHeader + local;
        string folder = string.IsNullOrEmpty(m_VersionURL) ? GameServer.Address : m_VersionURL;
        return $"{folder}/{PlatformUtility.bundleIdentifier}.xml?rnd={Chance.Source.Next()}";
    }

    WebRequest Fetch(string address, int limit)
    {
        string path = PathUtility.WithoutLocalHeader(address);
        WebRequest request = m_OwnVersionFile && path != address ? WebRequest.FromFile(path) : WebRequest.Get(address);
        request.Limit = limit;
        return request;
    }

    void Apply(VersionFile version)
    {
        IsReleaseEnvironment = string.CompareOrdinal(ClientIdentity.Version, version.Text("version")) <= 0;
        OverrideServer = version.Trimmed("overrideServer");
        GameHttpManager.Inst?.DisableBatching = version.Switch("disableBatching");
        GamePreloadManager.Inst?.DisablePreload = version.Switch("disablePreload");
        PrivatePolicyUI.PolicyUpdateTime = version.OwnNumber("privatePolicyTime");
        AdSDKManager.AD_OPEN = adOpen = version.OwnSwitch("adOpen", adOpen);
        AdSDKManager.IOS_MobGiAd = version.OwnSwitch("IOS_MobGiAd", true);
        AdSDKManager.IOS_Mobvista = version.OwnSwitch("IOS_Mobvista", true);
        AdSDKManager.IOS_Ad_LocalSafe = version.OwnSwitch("IOS_Ad_LocalSafe", false);
        AdSDKManager.IOS_Ad_SystemVersionSafe = version.OwnDecimal("IOS_Ad_SystemVersionSafe");
        hotfixOpen = version.OwnSwitch("hotfixOpen", hotfixOpen);
        LoadingUI.preLoadOpen = IntroUI.preLoadOpen = version.OwnSwitch("preLoadOpen", LoadingUI.preLoadOpen);
        assetBundleOpen = version.OwnSwitch("assetBundleOpen", assetBundleOpen);
        LocalPlayerDatabase.TestingPhase = version.OwnSwitch("TestingPhase", AutomationAgent.WantedPort != null);
        LocalPlayerDatabase.LoadingPageState = version.OwnNumber("LoadingPageState");
        LocalPlayerDatabase.LoadingModify = version.OwnSwitch("loadingModify", false);
        DataAnalytics.m_IsOpen = version.OwnSwitch("DataReport", true);
        DataAnalytics.m_IsDetailOpen = version.OwnSwitch("DataDetailReport", false);
        DataAnalytics.DetailEventOnce("VersionRes");
        LocalPlayerDatabase.IosCheckON = version.OwnSwitch("IosCheckON", false);
        assetBundlesURL = version.OwnText("assetBundlesURL");
        VARizaPlayerEntrance.VARizaPlayerActivityUrl = version.Trimmed("VARizaPlayerActivityUrl");
        VARizaPlayerUI.WebHost = version.Trimmed("VARizaActivityHost");
        RemoteIPRegionManager.Service = version.Trimmed("IpQueryUrl");
        CustomerServiceIcon.m_CustomerServiceUrl = version.Trimmed("CustomerServiceUrl");
        bool told = int.TryParse(version.Trimmed("DebugLevel"), CultureInfo.InvariantCulture, out int level);
        Debugger.DebugLevel = told ? (Debugger.Level)level : c_DebugLevel;
    }

    /// <summary>Where this program may not run any more there is no way around the update; one that is only newer can wait.</summary>
    IEnumerator AskToUpdate(VersionFile version)
    {
        int needed = version.Number("bundleVersionCode"), latest = version.Number("latestBundleVersionCode"), own = PlatformUtility.GetVersionCode();
        if (own < needed)
        {
            ForceUpdateUI? dialog = ShowUpdate();
            AndroidSDKAdapter.Instance?.CheckAndGrantPermission(LoadingUI.startPermissions, LoadingUI.permissionDes, null);
            dialog?.SetInfo(version.Text("updateNoteTitle"), version.Text("updateNoteContent"), () => Update(needed), null);
            Break = true;
        }
        else if (own < latest && ShowUpdate() is { } dialog)
        {
            bool waits = true;
            dialog.SetInfo(version.Text("latestUpdateNoteTitle"), version.Text("latestUpdateNoteContent"), () => Update(latest), () =>
            {
                waits = false;
                UILobby.Current?.GoBack();
            });
            // Also after the update was begun: should it fail, the player can still say no.
            while (waits) yield return Yielders.EndOfFrame;
        }

        void Update(int code)
        {
            DataAnalytics.Event(FORCEUPDATE_KEY);
            PlatformUtility.DoUpdate(code, version.Address("updateURL"), version.Address("openURL"));
        }
    }

    ForceUpdateUI? ShowUpdate()
    {
        ForceUpdateUI? dialog = UILobby.Show<ForceUpdateUI>(m_ForceUpdateUI.Owner);
        AndroidSDKAdapter.Instance?.HideLoading();
        return dialog;
    }
}
