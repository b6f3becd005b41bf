using GameMessages;
using PlatformID = GameMessages.PlatformID;

namespace Game;

/// <summary>
/// The client's cache: what the servers last said about the player who is logged in, the requests that ask for it or change it, and the events that
/// tell screens of it. An answer that has not arrived yet is null. Each family of answers stands in a file of its own.
/// </summary>
public static partial class LocalPlayerDatabase
{
    // The platforms whose halls start the game with an account of theirs.
    public const string QQZonePid = "8", VARizaPid = "13", MicroVARizaPid = "202", TP7K7KPid = "7K7K_";

    public const int SpeedFlybeanType = 69, CloneFlybeanType = 68;

    // Keys of stored values, each kept for every role apart.
    public const string
        LAST_RECEIVE_GRADE_SUMMARY_TIME_KEY = "LAST_RECEIVE_GRADE_SUMMARY_TIME_KEY",
        LAST_RECEIVE_TEAM_BATTLE_GRADE_SUMMARY_TIME_KEY = "LAST_RECEIVE_TEAM_BATTLE_GRADE_SUMMARY_TIME_KEY",
        BR_GRADE_SUMMARY_TIME_KEY = "BR_GRADE_SUMMARY_TIME_KEY",
        GRADE_SUMMARY_JUDGE_TIME_KEY = "GRADE_SUMMARY_JUDGE_TIME_KEY",
        BR_GRADE_SUMMARY_JUDGE_TIME_KEY = "BR_GRADE_SUMMARY_JUDGE_TIME_KEY",
        MY_PRE_CHARM_KEY = "MY_PRE_CHARM_KEY";

    // The login and its account

    [OutlivesLogin] public static HttpResponseLogin? LoginInfo;
    [OutlivesLogin] public static PlatformResponseLogin? PlatformLoginInfo;
    [OutlivesLogin] public static PlatformID LoginPlatformID;

    /// <summary>When the login was answered, in server seconds.</summary>
    public static int LoginTime;

    /// <summary>The first login of this run went through.</summary>
    [OutlivesLogin] public static bool IsLogined;
    public static VoidCallback? OnLoginInfoChanged = StoreData.Reset;

    /// <summary>Tourists log in under <see cref="TestingPhaseTouristID"/> instead of the device's id.</summary>
    [OutlivesLogin] public static bool TestingPhase;
    [OutlivesLogin] public static string? TestingPhaseTouristID;

    [OutlivesLogin] public static bool BindAccount;
    [OutlivesLogin] public static string OpenID = "", OpenKey = "", Sign = "";
    [OutlivesLogin] public static int LastLoginTimeStamp;

    // The player and the settings

    [OutlivesLogin] public static HttpResponsePlayerInfo? PlayerInfo;
    [OutlivesLogin] public static HttpResponseSettings? Settings;
    public static HttpResponseMyVipInfo? MyVipInfo;
    public static HttpResponseShareInfo? ShareInfo;
    public static HttpResponseNotice? NoticeInfo;
    public static HttpResponseChangeAccountNameInfo? ChangeAccountNameInfo;
    public static HttpResponseGetPayUrl? PayUrl;
    public static HttpRequestRealNameAward? RealNameAward;
    public static HttpResponseLogoffInfo? LogoffInfo;
    public static HttpResponseRealNameInfo? RigorousRealNameInfo;
    public static DirectionalGift? LuckyToyGift, RandomStoreGift, EvolutionGift, FirstRechargeGift;

    /// <summary>Seconds by which this client handles the server's new day later than others do.</summary>
    [OutlivesLogin] public static int ServerOverDayTimeStampRandomOffest;

    // Values that screens share

    /// <summary>From then on the anniversary shows its second set of pictures.</summary>
    public static int CrossSeasonTime = 1777564799;
    public static List<int> MarqueeRecords = [];
    public static List<MarqueeInfo> ReadyMarquees = [];
    public static int RefuseInvitationTime, BoxID, MyGiftScore, HomelandHarvested, UseSkinId;
    public static bool HideRefreshTip, CoinFly, m_SkinActivityLuckyToyGiftOpend;
    [OutlivesLogin] public static int LoadingPageState;
    [OutlivesLogin] public static bool AdInit, LoadingModify, IosCheckON;
    [OutlivesLogin] public static float IosVersion;
    public static ActivityTime m_OfficialRoomTime = new();

    /// <summary>Followed players and friends who were in the team of the last match.</summary>
    public static Dictionary<uint, string> m_TeamNameCache = [];
    public static List<uint> ShieldChatRoleID = [];
    public static List<HomelandGridOperation> PlantGridOperation = [];

    /// <summary>Chat has come that the player has not looked at.</summary>
    public static bool RelayChatButtonDot => GameIRCPeerManager.instance?.NewMessages > 0 || GameIRCUnionManager.instance?.NewMessages > 0;

    /// <summary>Visitors of the player's home whom its message board hasn't shown yet.</summary>
    public static int HomelandVisitor => ModuleStatusTip.Inst?.GetValue(ModuleType.HOMELAND_VISITOR, 0) ?? 0;

    /// <summary>Reused for results: read it at once, keep and change it never.</summary>
    public static readonly List<int> tempList = [];
    public static readonly List<int> emptyList = [];

    /// <summary>Computer players have the lower ids.</summary>
    public static bool IsNpc(uint id) => id < 1000001;

    /// <summary>The window's begin and end as dates of UTC+8 in this pattern.</summary>
    public static string ToString(ActivityTime info, string format) =>
        $"{UtcTimeStamp.GetDate(info.beginDate).ToString(format)}-{UtcTimeStamp.GetDate(info.endDate).ToString(format)}";
}
