using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// Runs the lobby's scene: builds the home, decides what the player sees first after the login or a match, and keeps the client in step
/// with the servers and the clock while the lobby is shown.
/// </summary>
public partial class GameLobbyUI : GameNetBehaviour
{
    public static GameLobbyUI? Inst { get => field.IfAlive(); private set; }

    public Camera? m_BackGroundCamera;
    public UIPopup? m_LegacyNoticeUI, m_GraphicNoticeUI;
    public UIPage? m_GradeSummaryUI, m_JackpotMatchUI, m_JackptRoomUI;
    public UIPage? m_DressAnimation;

    /// <summary>Makes the home below itself.</summary>
    public AssetBundlePrefab m_HomeContainer;

    /// <summary>Null until the home is there.</summary>
    [NonSerialized] public LobbyHomeManager? mLobbyHome;
    [NonSerialized] public UILobby? m_Lobby;
    [NonSerialized] public SceneCameraBlur? m_CameraBlur;

    /// <summary>The login that the home was opened for.</summary>
    HttpResponseLogin? m_Login;

    UIScope m_Life;

    protected override void OnStart()
    {
        Inst = this;
        if (LoginInfo == null)
        {
            Scenes.Load(IntroUI.SceneName);
            return;
        }
        m_Login = LoginInfo;
        Debugger.Log($"<color='#FF0000'>Loading:</color>{Clock.RealTime - StatisticsReport.RecordTime:F2}");
        DataAnalytics.EventOnce("Lobby");
        m_CameraBlur = Owner.Get<SceneCameraBlur>();
        m_CameraBlur?.Enabled = false;
        m_Lobby = Owner.Get<UILobby>();
        Subscribe();
        ReportFirstLobby();
        m_HomeContainer.OnFinish += InitHome;
        PaymentUtility.RestorePay();
        // The disk may have become full during a match.
        this.StartRoutine(LoadingUI.TellOfSaves());
    }

    protected override void OnFrame()
    {
        if (m_Login != null && m_Login != LoginInfo) OpenAnew();
        if (!m_CameraBlur.Alive()) return;
        bool blurred = UILobby.Current?.CurrentPopup() is { m_DisableBlur: false };
        if (m_CameraBlur.Enabled != blurred) m_CameraBlur.Enabled = blurred;
    }

    /// <summary>
    /// Somebody logged in inside the lobby: another account, or this one with its new phone. Most of what the home shows it asked for when
    /// it opened, so it opens once more when the player comes back to it.
    /// </summary>
    void OpenAnew()
    {
        if (UILobby.Current is not { InHome: true } || PlayerInfo == null || Settings == null) return;
        m_Login = null;
        LoadingUI.TryPreloadData();
        GameRuntimeMP.LoadFromLoading = true;
        Scenes.Load(UILobby.LobbyName);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameMsgUdpService.Inst?.StopService();
    }

    void Subscribe()
    {
        m_Life = new(this);
        m_Life.Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, OnPlayerInfoChanged);
        m_Life.Listen(ref LocalPlayerDatabase.OnLoginInfoChanged, OnLoginInfoChanged);
        m_Life.Listen(ref OnRandomStoreUpdated, CheckRandomStore);
        m_Life.Listen(GameSettings.Inst.OnMusicChanged, UpdateSettings);
        m_Life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, OnSkinTimeOut);
        m_Life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, OnNewPlayerLogin);
        m_Life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, TryPopupForceNotice);
    }

    /// <summary>Once in a run of the game.</summary>
    void ReportFirstLobby()
    {
        if (AdInit) return;
        AdInit = true;
        ReportEvent(Event.IOS_INIT_OK_ENTER_LOBBY, StringUtility.Format("{0}", IosVersion), "");
        if (Settings is { xGPush: true }) this.After(6, OnXGPushBindWithIdentifier);
    }

    /// <summary>The home is there.</summary>
    void InitHome(SceneObject home)
    {
        mLobbyHome = home.Get<LobbyHomeManager>();
        home.SetActive(false);
        mLobbyHome?.mLobbyUI.m_MenuRedPoint?.SetActive(false);
        mLobbyHome?.mLobbyUI.m_MailRedPoint?.SetActive(false);
        SetGuideState();
        home.SetActive(true);
        m_Lobby?.m_Home = home;
        CheckUIStatus();
        RequestRandomStore(CheckRandomStore);
        DoStart();
        mLobbyHome?.FoldMenu();
        GameMsgUdpService.Inst?.StartService();
        ChatLinks.Open();
        SpringActivityUtility.RefreshWords();
    }

    public void SetGuideState() => mLobbyHome?.SetGuideState();

    public void UpdateSettings()
    {
        if (Owner.Get<BGMCtrl>() is { } music && music.IsPlaying != GameSettings.Inst.MusicEnable) music.SetPlay(GameSettings.Inst.MusicEnable);
        SoundManager.Enable(GameSettings.Inst.SoundEnable);
    }

    void OnPlayerInfoChanged()
    {
        LocalDataCenter.TryRefreshUnionMemberRoleIDs();
        mLobbyHome?.OnPlayerInfoChanged();
    }

    void OnLoginInfoChanged()
    {
        // The store's memory ends with each login, and a new name is told like one.
        RecoverSoonExpiredList();
        this.After(.2f, UpdateMail);
        this.After(.2f, ChatLinks.Open);
        // Another player has other offers. After a new name, which is told in the same way, the same ones come again.
        LuckyToyGift = RandomStoreGift = EvolutionGift = FirstRechargeGift = null;
        CheckDirectionalGift(DirectionalGiftEnum.Login);
    }

    void UpdateMail()
    {
        LocalPlayerDatabase.MailParcel = null;
        RefreshMailParcel(CheckMailStatus);
        RefreshFollowList();
        RequestRandomStore(CheckRandomStore);
    }
}
