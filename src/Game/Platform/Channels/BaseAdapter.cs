/*
 * Gives each request to a shop a default that does nothing, so an adapter overrides just what its
 * kit offers. Requests leave by Call, which runs a method of the game's activity, or by Command,
 * which packs an event code and its data into JSON for GameSendCmd. Answers come back as texts:
 * OnLoginParamsParse and OnPaymentParamsParse judge them, and the login one also fills the account
 * fields. MakeAndroidAdapter asks the device for its channel and picks the class.
 */
namespace Game;

/// <summary>What differs between the shops that hand out the game. Each has its adapter; what one doesn't have does nothing.</summary>
public abstract class BaseAdapter
{
    /// <summary>The player's account at the shop.</summary>
    public string OpenID = "", OpenKey = "", Pf = "", PfKey = "";
    /// <summary>
    /// Handed to the game through AndroidSDKAdapter.PlatformID; 0 until something sets it.
    /// </summary>
    public int PlatformID;

    /// <summary>The way to pay that the player chose.</summary>
    public int PayType;
    public string ServerReleaseUrl = "", ServerDevelopUrl = "";

    /// <summary>The shop logs the player in, not the game's own accounts.</summary>
    public virtual bool PlatformLogin => false;
    /// <summary>
    /// May depend on PayType, as in MiAdapter, so it is no constant of the shop.
    /// </summary>
    public virtual bool PayNeedLogin => false;
    /// <summary>
    /// Also the key of the shop's entry in SDKConfigs.xml. The adapters override just the getter,
    /// so a value set on one of them is not read back.
    /// </summary>
    public virtual string ChannelName { get; set; } = "";
    public virtual bool SupportSwitchPayType => false;
    public virtual bool SupportSwitchSDKAccount => false;
    /// <summary>
    /// An adapter has to opt out. TmgpAdapter does, and leaves RealNameRegister empty as well.
    /// </summary>
    public virtual bool UseSDKRealNameCertificate => true;

    public virtual void XGPushStart() { }
    public virtual void XGPushBindWithIdentifier(string accounts) { }
    public virtual void Initialize() { }
    public virtual void Login() { }
    public virtual void CheckLoginAtStart() { }
    public virtual void UploadRoleInfo(RoleParams roleParams) { }
    public virtual void Payment(PaymentParams order) { }
    public virtual void EnterCommunity() { }
    public virtual void Exit() { }
    public virtual void SwitchPayType() { }
    public virtual void RealNameRegister() { }
    public virtual void ReStartApp() { }
    /// <summary>
    /// Read this instead of the field: ER333Adapter answers 1 whatever PayType holds.
    /// </summary>
    public virtual int GetPayType() => PayType;
    public virtual void Restore() { }
    public virtual void QueryOrderState() { }
    public virtual void UploadScore2SDK(int score) { }

    /// <summary>Reads the answer to a login; true for success.</summary>
    public virtual bool OnLoginParamsParse(string answer) => false;
    /// <summary>
    /// An adapter that takes payments must override this, or a successful payment counts as failed
    /// too.
    /// </summary>
    public virtual bool OnPaymentParamsParse(string answer) => false;

    // What every device can do

    public virtual void GetReportMenInfo() => Call("gemReportMemInfo");
    public virtual void ChangePrivacyAuthorization() => Call("ChangePrivacyAuthorization");
    /// <summary>
    /// Unlike the calls around it, this one waits for the device's answer and returns it.
    /// </summary>
    public virtual int getPrivatePolicyViewed() => NativeBridge.Call<int>(NativeBridge.Activity, "getPrivatePolicyViewed");
    public virtual void CancelPrivacyAgreement() => Call("cancelPrivacyAgreement");
    public virtual void GotoSystemPrivacySetting() => Call("gotoSystemPrivacySetting");
    public virtual void OpenPermissionSetting(string permissions) => Call("OpenPermissionSetting", permissions);
    /// <summary>
    /// Takes names already joined by '|', as AndroidSDKAdapter makes them. The overload with
    /// descriptions sends arrays in a JSON command instead.
    /// </summary>
    public virtual void CheckAndGrantPermission(string permissions) => Call("CheckAndGrantPermission", permissions);
    public virtual void HideLoading() => Call("hideLoading");

    public virtual void ScanPhotoAlubm(string file) => Command(NativeCmdType.MSG_SCAN_ALBUM, new ScanPhotoAlubm { path = file });
    public virtual void ShowEmbedUrl(string title, string url) => Command(NativeCmdType.MSG_EMBED_URL, new EmableUrlData { title = title, url = url });
    public virtual void SetWindowSecureFlag(bool flag) => Command(NativeCmdType.MSG_SET_SECURE_WIN_FLAG, new SetWindowSecureFlagCmdData { flag = flag });

    public virtual void CheckAndGrantPermission(string[] permissions, string[] permissionDesc, bool combineDesc) => Command(
        NativeCmdType.MSG_CHECK_GRANT_PERMISSION,
        new CheckAndGrantPermissionData { permissions = permissions, permissionDesc = permissionDesc, combineDesc = combineDesc });

    /// <summary>The adapter of the shop that handed out this game. The official one also serves shops without their own.</summary>
    public static BaseAdapter MakeAndroidAdapter() => NativeBridge.Call<string>(NativeBridge.Activity, "getChannelName") switch
    {
        AndroidSDKAdapter.OppoChannel => new OppoAdapter(),
        AndroidSDKAdapter.MZChannel => new MZAapter(),
        AndroidSDKAdapter.QihooChannel => new QihooAdapter(),
        AndroidSDKAdapter.TmgpChannel => new TmgpAdapter(),
        AndroidSDKAdapter.VivoChannel => new VivoAdapter(),
        AndroidSDKAdapter.BaiduChannel => new BaiduAdapter(),
        AndroidSDKAdapter.DuokuChannel => new DuokuAdapter(),
        AndroidSDKAdapter.HuaweiChannel => new HuaweiAdapter(),
        AndroidSDKAdapter.M4399Channel => new M4399Adapter(),
        AndroidSDKAdapter.MiChannel => new MiAdapter(),
        AndroidSDKAdapter.VARizaChannel => new VARizaAdapter(),
        AndroidSDKAdapter.QuickSDKChannel => new QuickSDKAdapter(),
        AndroidSDKAdapter.TapTapChannel => new TapTapAdapter(),
        AndroidSDKAdapter.Er333Channel => new ER333Adapter(),
        AndroidSDKAdapter.HYKBChannel => new HYKBAdapter(),
        AndroidSDKAdapter.HYKJChannel => new HYKJAdapter(),
        AndroidSDKAdapter.UCChannel => new UCAdapter(),
        AndroidSDKAdapter.WdjChannel => new WdjAdapter(),
        _ => new OfficialAdapter(),
    };

    /// <summary>
    /// The commands made by Command pass here and are written to the log whole, so whatever is put
    /// in their data shows up there.
    /// </summary>
    public static void GameSendCmd(string json)
    {
        Debugger.Log(json);
        Call("GameSendCmd", json);
    }

    /// <summary>
    /// Works without the shop's settings, which suits what the device itself can do. Kits go
    /// through ShopAdapter.CallKit, which first checks that the settings were found.
    /// </summary>
    protected static void Call(string method, params object?[] arguments) => NativeBridge.Call(NativeBridge.Activity, method, arguments);

    /// <summary>
    /// SetWindowSecureFlag(true), for example, sends eventCode 4 with flag true in its data. T
    /// keeps the concrete type of the data, so its own fields belong to the declared type and not
    /// just those of BaseCmdData.
    /// </summary>
    protected static void Command<T>(NativeCmdType type, T data) where T : BaseCmdData =>
        GameSendCmd(Json.Write(new NativeCmdData<T> { eventCode = (int)type, data = data }));

    /// <summary>Most answers begin with a number, 0 for success.</summary>
    protected static bool IsSuccess(string answer) => Code(answer) == 0;
    /// <summary>
    /// "0&amp;abc" gives 0 and "2" gives 2. An empty text or one that begins with a word gives
    /// null, which IsSuccess counts as failure. Split returns at least one part, so the index holds
    /// for an empty answer too.
    /// </summary>
    protected static int? Code(string answer) => int.TryParse(answer.Split('&')[0], out int code) ? code : null;
}
