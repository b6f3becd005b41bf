namespace Game;

/// <summary>Shows adverts through the network of the game's shop, if that has one. The network's plug-in answers to this object.</summary>
public class AdSDKManager : Component
{
    const float c_PrefetchDelay = 3;
    const int c_SecondsBetweenFetches = 11;
    const string c_AdClicked = "12";

    /// <summary>What the version file allows: adverts at all, and on phones of one kind those of two networks.</summary>
    public static bool AD_OPEN = true, IOS_MobGiAd = true, IOS_Mobvista = true, IOS_Ad_LocalSafe;
    public static float IOS_Ad_SystemVersionSafe;

    static readonly AdScene[] s_Prefetched = [AdScene.OPEN_BOX, AdScene.BOTTLE, AdScene.STORE, AdScene.LUCKYTOYAD, AdScene.SUMMARY, AdScene.GETFREESKIN];

    /// <summary>For those who develop adverts: every step is logged, and the bottle is always there.</summary>
    [NonSerialized] public bool DEBUG_MODEL;

    BaseAdAdapter? m_AdAdapter;
    VoidCallback? m_OnRewardSuccess;
    AdScene m_CurAdScene;
    bool m_Showing, m_Clicked;
    int m_LastFailureTime;

    /// <summary>While the program ends it is the one that was there, or one without adverts.</summary>
    public static AdSDKManager Inst => Singleton.OrCreate(ref field) ?? new();

    public AdType AdType => m_AdAdapter?.AdType ?? AdType.None;
    public bool AdEnabled => AdType != AdType.None;

    /// <param name="adapter">In place of the shop's own.</param>
    public void Initialize(BaseAdAdapter? adapter = null)
    {
        if (m_AdAdapter != null || !AD_OPEN) return;
        Log("Initialize");
        m_AdAdapter = adapter ?? BaseAdAdapter.For(AndroidSDKAdapter.ChannelName);
        m_AdAdapter.Initialize();
        m_AdAdapter.SetDebug(DEBUG_MODEL);
        this.After(c_PrefetchDelay, DelayFetchAll);
    }

    public void DelayFetchAll()
    {
        foreach (AdScene scene in s_Prefetched) FetchAd(scene);
    }

    public bool IsAdAvailable(AdScene scene) => m_AdAdapter?.IsAvailable(scene) == true;
    public void FetchAd(AdScene scene) => m_AdAdapter?.Fetch(scene);
    public void Release() => m_AdAdapter?.Release();
    public void TipsNoAd() => UILobby.Current?.ShowTips(Localization.TipsNoAd);

    /// <summary>Calls once, when an advert has been watched to its end. Where there is none, a tip says so.</summary>
    public void ShowAd(AdScene scene, VoidCallback? onSuccess)
    {
        if (m_AdAdapter == null) UILobby.Current?.ShowTips(Localization.TipsNoInitAd);
        m_CurAdScene = scene;
        if (m_AdAdapter != null && m_AdAdapter.IsAvailable(scene))
        {
            ResumeBGM(pause: true);
            (m_Showing, m_Clicked, m_OnRewardSuccess) = (true, false, onSuccess);
            m_AdAdapter.SetRoleID(LocalDataCenter.MyRoleID);
            m_AdAdapter.Show(scene);
            return;
        }
        TipsNoAd();
        if (UtcTimeStamp.Now - m_LastFailureTime < c_SecondsBetweenFetches) return;
        m_LastFailureTime = UtcTimeStamp.Now;
        FetchAd(scene);
    }

    public void ShowTestSuite()
    {
        if (DEBUG_MODEL) m_AdAdapter?.ShowTestSuit();
    }

    public static void ResumeBGM(bool pause) => BGMCtrl.Inst?.SetPlay(!pause && GameSettings.Inst.MusicEnable);

    // The plug-in's answers

    /// <summary>Some plug-ins say so only after the close, and some twice.</summary>
    public void OnAdShowComplete()
    {
        Log("OnShowComplete");
        Events.Take(ref m_OnRewardSuccess).Raise();
    }

    public void OnAdShowIncomplete() => Log("OnShowIncomplete");
    public void OnCustomLog(string text) => Log(text);

    public void OnAdClosed()
    {
        Log("OnAdClosed");
        if (!m_Showing) return;
        m_Showing = false;
        Release();
        FetchAd(m_CurAdScene);
        ResumeBGM(pause: false);
    }

    public void OnAdClicked()
    {
        Log("OnAdClicked");
        if (!m_Clicked) LocalPlayerDatabase.ReportClickEvent(c_AdClicked);
        m_Clicked = true;
    }

    /// <summary>An advert covers the game, so one that comes back is no longer covered.</summary>
    protected override void OnPaused(bool paused)
    {
        Log($"AdSDKManager OnApplicationPause {paused}");
        if (!paused) OnAdClosed();
    }

    void Log(string text)
    {
        if (DEBUG_MODEL) Debugger.Log(text);
    }
}
