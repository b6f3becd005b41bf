/*
 * Passes the game's requests to one adapter, which is chosen on first use by the channel name the
 * device reports and then kept. A request returns nothing: where the caller gives a callback, it
 * is put in a static slot, and the answer comes later. Initialize has to run first, because the
 * adapters of shops with a kit read their settings there and stay idle without them. Some requests
 * check for a device and do nothing without one; the others go straight to the adapter.
 */
namespace Game;

/// <summary>The front of the shop and the device for the rest of the game. Answers come as messages to its scene object and raise its events.</summary>
public partial class AndroidSDKAdapter : Component
{
    /// <summary>
    /// MakeAndroidAdapter compares the device's answer with these texts, and the shops' settings
    /// are looked up by them, so they must match both. The names can mislead: "BAIDU" is
    /// DuokuChannel, while BaiduChannel is "BAIDU_N".
    /// </summary>
    public const string OfficialChannel = "OFFICIAL", OppoChannel = "OPPO", MZChannel = "MEIZU", TmgpChannel = "TMGP", QihooChannel = "QIHOO",
        VivoChannel = "VIVO", BaiduChannel = "BAIDU_N", DuokuChannel = "BAIDU", HuaweiChannel = "HUAWEI", M4399Channel = "M4399",
        MiChannel = "MI", VARizaChannel = "VARIZA", QuickSDKChannel = "QuickSDK", TapTapChannel = "TAPTAP", Er333Channel = "ER333",
        HYKBChannel = "HYKB", HYKJChannel = "HYKJ", WdjChannel = "WDJ", UCChannel = "UC", GIONEEChannel = "GIONEE",
        COOLPADChannel = "COOLPAD", LESHIChannel = "LESHI";

    /// <summary>
    /// GIONEEChannel, COOLPADChannel and LESHIChannel are not in the group. MakeAndroidAdapter has
    /// no case for them either, so they run with OfficialAdapter and ChannelName then reads
    /// "OFFICIAL".
    /// </summary>
    public static readonly string[] ChannelDefineSymbolsGroup =
    [
        OfficialChannel, OppoChannel, MZChannel, TmgpChannel, QihooChannel, VivoChannel, BaiduChannel, DuokuChannel, HuaweiChannel, M4399Channel,
        MiChannel, VARizaChannel, QuickSDKChannel, TapTapChannel, Er333Channel, HYKBChannel, HYKJChannel, WdjChannel, UCChannel,
    ];

    /// <summary>
    /// Each slot is static and outlives the component. Assigning replaces the former listener
    /// instead of adding to it.
    /// </summary>
    public static ObjectCallback<bool>? OnLoginEvent, OnPaymentEvent;
    public static ObjectCallback<string>? OnPaymentValidateReceiptEvent, OnEditFinishEvent, OnGetAndroidReportMemInfo;
    public static VoidCallback? OnPaymentRestoreTriggerEvent, OnLogoutEvent, OnExitHandler, OnEditCancelEvent;

    /// <summary>With the player's age, -1 when the shop gives none.</summary>
    public static IntCallback? OnRealNameRegister;

    /// <summary>Told of the player's answer: 0 when all permissions were granted.</summary>
    public static IntCallback? OnAndroidPermission;
    public static IntCallback? OnReLoginCallback, OnCheckLoginAtStart;

    /// <summary>
    /// Tells that Initialize ran on a device, not that the kit is up: the shop's settings may be
    /// missing, and HuaweiAdapter starts its kit half a second later.
    /// </summary>
    public static bool IsInitialized { get; private set; }
    public const int iBorderBlack_W = 80;

    /// <summary>
    /// The running series of order queries, kept so that the next one can stop it.
    /// </summary>
    Routine? m_QueryOrderCor;

    /// <summary>Absent only while the program ends.</summary>
    public static AndroidSDKAdapter? Instance => Singleton.OrCreate(ref field);

    public static BaseAdapter Adapter => field ??= BaseAdapter.MakeAndroidAdapter();
    public static string ChannelName => Adapter.ChannelName;
    public static bool PlatformLogin => Adapter.PlatformLogin;
    /// <summary>
    /// Ask again before each payment: MiAdapter's answer changes with the way to pay.
    /// </summary>
    public static bool PayNeedLogin => Adapter.PayNeedLogin;
    public static bool SupportSwitchPayType => Adapter.SupportSwitchPayType;
    public static bool SupportSwitchSDKAccount => Adapter.SupportSwitchSDKAccount;
    /// <summary>
    /// Empty until a login answer was read. TakeAccount fills it even when the login failed, so it
    /// is no proof of a login.
    /// </summary>
    public static string OpenID => Adapter.OpenID;
    public static string OpenKey => Adapter.OpenKey;
    public static int PlatformID => Adapter.PlatformID;

    /// <summary>How the last login at the shop went.</summary>
    public static bool Logined { get; private set; }

    static bool OnDevice => NativeBridge.Phone != null;

    /// <summary>Starts the shop's kit, once.</summary>
    public void Initialize()
    {
        if (!OnDevice || IsInitialized) return;
        // Set before the start, so a call made during the start returns at once.
        IsInitialized = true;
        Adapter.Initialize();
        CheckResolution();
    }

    public void Login(ObjectCallback<bool>? onSuccess)
    {
        if (!OnDevice) return;
        Debugger.LogWarning("Adapter.Login");
        Adapter.Login();
        // Without a callback the one from an earlier login stays and hears this answer too.
        if (onSuccess != null) OnLoginEvent = onSuccess;
    }

    public void UploadRoleInfo(RoleParams roleParams) { if (OnDevice) Adapter.UploadRoleInfo(roleParams); }
    public void Payment(PaymentParams paymentParams) { if (OnDevice) Adapter.Payment(paymentParams); }
    public void Restore() { if (OnDevice) Adapter.Restore(); }
    public void SwitchPayType() { if (OnDevice) Adapter.SwitchPayType(); }
    public void EnterCommunity() { if (OnDevice) Adapter.EnterCommunity(); }
    /// <summary>
    /// The adapter decides what follows: OfficialAdapter raises OnExitHandler, QihooAdapter asks
    /// its kit, BaiduAdapter does nothing.
    /// </summary>
    public void Quit() { if (OnDevice) Adapter.Exit(); }
    public void ChangePrivacyAuthorization() { if (OnDevice) Adapter.ChangePrivacyAuthorization(); }
    public void GotoSystemPrivacySetting() { if (OnDevice) Adapter.GotoSystemPrivacySetting(); }

    /// <summary>
    /// The callback is stored before the call, so that even an immediate answer finds it. Adapters
    /// may leave the check empty, as MZAapter does, so don't wait for an answer.
    /// </summary>
    public void CheckLoginAtStart(IntCallback? callback)
    {
        OnCheckLoginAtStart = callback;
        Adapter.CheckLoginAtStart();
    }

    public void RealNameRegister(IntCallback? callback)
    {
        OnRealNameRegister = callback;
        Adapter.RealNameRegister();
    }

    public void GetAndroidReportMemInfo(ObjectCallback<string>? callback)
    {
        OnGetAndroidReportMemInfo = callback;
        Adapter.GetReportMenInfo();
    }

    public void CheckAndGrantPermission(string[] permissions, string[] desc, IntCallback? callback, bool combineDesc = true)
    {
        OnAndroidPermission = callback;
        Adapter.CheckAndGrantPermission(permissions, desc, combineDesc);
    }

    public void CheckAndGrantPermission(string[] permissions, IntCallback? callback)
    {
        OnAndroidPermission = callback;
        // The names travel as one text: "a" and "b" become "a|b". With an empty array nothing is
        // asked, though the callback is stored.
        if (string.Join('|', permissions) is { Length: > 0 } names) Adapter.CheckAndGrantPermission(names);
    }

    public void OpenPermissionSetting(string[] permissions)
    {
        if (string.Join('|', permissions) is { Length: > 1 } names) Adapter.OpenPermissionSetting(names);
    }

    public void UploadScore2SDK(int score) => Adapter.UploadScore2SDK(score);
    public void ShowEmbedUrl(string title, string url) => Adapter.ShowEmbedUrl(title, url);
    public void HideLoading() => Adapter.HideLoading();
    public void XGPushStart() => Adapter.XGPushStart();
    public void OnXGPushBindWithIdentifier(string account) => Adapter.XGPushBindWithIdentifier(account);

    /// <summary>Asks for the state of an order and then, so many times, to have it delivered, each time after a wait.</summary>
    public void RepeatQueryOrderState(int numQueries, float waitSecond)
    {
        // Otherwise two payments in a row would leave two series running side by side.
        StopQueries();
        m_QueryOrderCor = this.StartRoutine(Query());

        System.Collections.IEnumerator Query()
        {
            yield return Wait.Seconds(waitSecond);
            Adapter.QueryOrderState();
            for (int i = 0; i < numQueries; i++)
            {
                yield return Wait.Seconds(waitSecond);
                Adapter.Restore();
            }
        }
    }

    void StopQueries()
    {
        m_QueryOrderCor?.Stop();
        m_QueryOrderCor = null;
    }

    /// <summary>
    /// Passes the device twice the border, 2 * 80 = 160, except on two channels. It has no device
    /// check of its own; Initialize calls it behind one.
    /// </summary>
    public void CheckResolution()
    {
        if (ChannelName is not (OppoChannel or MiChannel))
            NativeBridge.Call("com.androidutility.CheckResolution", "java_CheckResolution", NativeBridge.Activity, 2 * iBorderBlack_W);
    }
}
