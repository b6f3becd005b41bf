/*
 * Takes the login from the start of this scene to the loading of the next. When no earlier scene
 * has logged the player in, OnCreated calls PrepareLogin, and OnStart then runs StartLogin of the
 * base class. Its permission step ends in OnPermissionGranted, which on some channels waits for
 * the shop's answer before OnStartLogin. A login that succeeds comes back through OnLoggedIn,
 * which starts StartLoadScene.
 */
namespace Game;

// The login, when it is this scene's.
public partial class LoadingUI
{
    public static readonly string[] startPermissions = ["android.permission.READ_PHONE_STATE"];
    public static readonly string[] permissionDes =
        ["为了保障游戏的正常运行，我们需要申请手机信息。用途：识别您的游戏进度与账号找回。若您已拒绝授权，请到 设置-> 应用管理 ->Tarnvale，打开权限。"];

    /// <summary>Their kits must say first whether the player may go on.</summary>
    static readonly string[] s_AskingShops =
    [
        AndroidSDKAdapter.M4399Channel, AndroidSDKAdapter.HuaweiChannel, AndroidSDKAdapter.MiChannel, AndroidSDKAdapter.OppoChannel,
        AndroidSDKAdapter.TmgpChannel, AndroidSDKAdapter.UCChannel, AndroidSDKAdapter.WdjChannel, AndroidSDKAdapter.VivoChannel,
        AndroidSDKAdapter.BaiduChannel,
    ];

    protected override string FirstScene => m_IntroScene;
    /// <summary>
    /// When false, StartLogin skips the question, stores no time for it and calls
    /// OnPermissionGranted(0) at once.
    /// </summary>
    protected override bool AsksForPermission => AndroidSDKAdapter.ChannelName is not (AndroidSDKAdapter.HuaweiChannel or AndroidSDKAdapter.VivoChannel);

    static void PrepareLogin()
    {
        AndroidSDKAdapter.Instance?.Initialize();
        DataAnalytics.DetailEventOnce("PaySDKInit");
        PermissionListener.Instance?.Initialize();
        AndroidSDKAdapter.OnReLoginCallback = OnSDKReLoginCallback;
        if (AndroidSDKAdapter.ChannelName is AndroidSDKAdapter.OppoChannel or AndroidSDKAdapter.MiChannel) AlienScreenAdapter.Initialize();
        // The flag is static and outlives the scene. Left true from an earlier pass, it would make
        // TryPreloadPrefabs skip the templates after this login.
        preloaded = false;
    }

    public override void OnPermissionGranted(int ret)
    {
        if (s_AskingShops.Contains(AndroidSDKAdapter.ChannelName)) AndroidSDKAdapter.Instance?.CheckLoginAtStart(OnCheckedByShop);
        else OnStartLogin();
    }

    /// <summary>
    /// Until 0 arrives logining stays false, so OnLateFrame doesn't take the wait for the shop as a
    /// failed login. After 1, the box's button calls Reload, which counts towards errorReloadCount.
    /// </summary>
    void OnCheckedByShop(int answer)
    {
        if (answer == 0) OnStartLogin();
        else if (answer == 1)
            UILobby.Current?.ShowMessageBoxOK(Localization.MsgBoxLoginTip, Localization.MsgBoxReLogin, Localization.MsgBoxTitle, Reload, byHand: true);
    }

    /// <summary>The bar fills by itself up to the login's share.</summary>
    void LoginVirtualProgress()
    {
        // OnFrame calls this while logining is set. With the .3 that OnCreated gives a login in
        // this scene, the bar climbs to 30 % and stands there until StartLoadScene raises the
        // target.
        m_UpdateScale = Math.Min(m_UpdateScale, .5f);
        SetProgress(m_UpdateScale);
    }

    protected override void OnLoggedIn() => this.StartRoutine(StartLoadScene());

    /// <summary>The shop changed the player's account while the game ran. It outlives the scene.</summary>
    public static void OnSDKReLoginCallback(int arg)
    {
        if (arg == 2) LocalPlayerDatabase.RefreshSettings();
        else if (arg == 1) Scenes.Load(LoadingUI.SceneName);
    }

    /// <summary>Tells the shop who plays.</summary>
    static void UploadAndroidSDKInfo()
    {
        string shop = AndroidSDKAdapter.ChannelName;
        // && binds before ||: without a shop login only the Qihoo channel goes on, while Vivo and
        // MZ return even with one.
        if (!AndroidSDKAdapter.Logined && shop != AndroidSDKAdapter.QihooChannel
            || shop is AndroidSDKAdapter.VivoChannel or AndroidSDKAdapter.MZChannel) return;
        if (LocalPlayerDatabase.LoginInfo is not { } login || LocalPlayerDatabase.PlayerInfo is not { } player) return;
        // Null without levelInfo, and then the two level fields differ, "1" and "0". At level 7
        // both are "7".
        string? level = player.publicInfo.levelInfo?.level.ToString();
        AndroidSDKAdapter.Instance?.UploadRoleInfo(new RoleParams(login.roleID.ToString(), login.accountName,
            level ?? "1", level ?? "0", player.diamonds.ToString(), "1"));
    }
}
