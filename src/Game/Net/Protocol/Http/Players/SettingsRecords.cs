/*
 * Asks the server for the game's settings and holds the reply: switches, unlock grades, costs and
 * activity times, with a few lookups on top. Json fills such records by exact field name and
 * leaves an initializer alone where the text lacks the field, so a default here stays in force
 * unless the server sends another value. The lookups turn a mode and special type into a grade or
 * a time by searching lists in the reply. GetActivtyName and isOpenHangWidget also consult
 * LocalPlayerDatabase, so their results can change without new settings.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30044)]
public class HttpRequestSettings : HttpRequestCommon<HttpResponseSettings>;

public class HttpResponseSettings : HttpResponseBase
{
    /// <summary>
    /// Json matches fields by exact name, so a rename here, even of an odd spelling such as
    /// pTonekPDay, makes the sent value go unread and leaves the default without an error.
    /// </summary>
    public bool ShowSkillGuide, enableSkipGuide, enableNotification;
    public ShareInfo shareInfo;
    public NotificationInfo[] notifications;
    public int jackpotUnlockGrade, jackpotUnlockLevel, jackpotGiveSugarBean, realNameRegisterVersion;
    public bool isShowNeedNameRegisterInSetingPane, isHideNameRegisterIcon, isCanHideRealNamePanel, isNeedNameRegister;
    public int nameRegisterTime;
    public bool isForceOfflineCurfew;
    public int realNamePopFrequence;
    public bool isStrictRealName, isNotUseSDKRealName, useRigorousRealName, unionMatchModeNeedShow;
    public int boxActivityStartTime, boxActivityEndTime, gradeActivityStartTime, gradeActivityEndTime, HangWidgetGiftEndTime;
    /// <summary>
    /// customerService starts as true, unlike its neighbours: a reply that leaves it out keeps it
    /// on, and only an explicit false turns it off.
    /// </summary>
    public bool isOpenHangWidgetGift, customerService = true, closeHttpReport;
    public float reportTime = 600;
    public bool isOpenGloryRoad;
    public int newThemeTime;
    public bool isNewPlayer;
    public int flowerCostCoin;

    /// <summary>How many flowers still cost nothing today. Servers that don't tell set no limit.</summary>
    public int freeFlowers = int.MaxValue;

    public float flowerContinueInterval;
    public int wordsCostCoin, voiceChatCostCoin;
    public AreaIP[] areaIPs;
    public int noCrashReportSecsLimit, queryWitnessInterval;
    public string[] IRCAdblockVocabularies;
    /// <summary>
    /// Where an initializer stands, it is the value used when the reply is silent; the others fall
    /// to 0, which a check of the form "grade &gt;= limit" passes from grade 0 on.
    /// serverOverDayTimeStamp is worked out when the record is constructed, so unless the reply
    /// sets it, a record kept beyond that day still holds the end of the day it was made.
    /// </summary>
    public int queryUnionListInterval, BottleAdInterval, autoPopupSeasonDays, warnSeasonOverDays, gradeUnlockLevel,
        witnessUnlockLevel, matchUnlockLevel, carnivalUnlockLevel, infiniteUnlockGrade, qqInviteLevel, shareUnlockLevel,
        shareInviteUnlockLevel, boxUnlockLevel, teamplayUnlockLevel, IRCUnlockLevel, singleUnlockLevel, remindChangeNameLevel,
        realNameRegisterLevel = 12, redPacketUnlockLevel, redPointAccountGradeLimit, springUnlockGrade = 16,
        gradeActivityUnlockGrade, teamplayUnlockGrade, adBottleUnlockGrade, randomStoreUnlockGrade = 12,
        boxActivityUnlockGrade = 4, messUnlockGrade, skillMessUnlockGrade, bioUnlockGrade = 16, crUnlockGrade,
        leaveNoteToOthersUnlockGrade, openEvolutionGrade = 3, openSkinEvolutionActivityGrade = 16, mailUnlockGrade,
        unionUnlockGrade = 70, wishingtreeUnlockGrade, turnTableUnlockGrade, dogUnlockGrade, unionMatchUnlockUnionGrade,
        unionMatchUnlockGrade, firstRechargeTipsGrade = 7, singleArenaUnlockGrade, clothUnlockGrade = 6,
        decoUpUnlockGrade = 16, giftUnlockGrade, doubleSevenDayGrade = 6, groupBuy2UnlockGrade, directShopUnlockGrade,
        award7DayLoginGrade = 34, homelandUnlockGrade = 14, singleFreeGrade = 3, singleFreeEnterRoleID = 100,
        skinResaleGrade = 16, luckyToyUnlockGrade = 2, luckyToyPendantGrade = 5, pTokenGrade = 16, pTokenGradeNew = 4,
        openOrnamentGrade = 3, skinDownGrade = 16, skinUpGrade = 6, hangWidgetGiftGrade = 6, pendantDownGrade = 16,
        openGradeActivityGrade = 16, microPayGrade = 7, microPay2Grade = 10, nationalDayActivityGrade = 10,
        aniversary3Grade = 4, aniversaryHistoryGrade = 70, campAgainstGrade = 4, jigasawGrade = 10, divinationGrade = 10,
        girlsDayActivityGrade = 4, ghostSkinActivityGrade = 4, antiepidemicQNAGrade = 10, pTokenActivitiesGrade = 4,
        pTokenPersonalBuffGrade = 4, WishingDrawGrade = 10, DirectStoreGrade = 4, SingleLuckyDrawGrade = 10, teamplay3v3Grade,
        useQQProtocalPay = 1, serverOverDayTimeStamp = UtcTimeStamp.GetDayEnd(UtcTimeStamp.Now), sOverDayTSrandomOffest = 120;
    /// <summary>
    /// Used while the reply sends no list. A sent list replaces this one whole and is not merged
    /// with it, so a mode missing from the sent list yields 0 in GetGamePlayGrade even if it has an
    /// entry here.
    /// </summary>
    public GamePlayGrade[]
        gamePlayGrades =
    [
        new(GamePlayMode.SINGLE, SpecialGameType.LARGE_HEAD, 16),
        new(GamePlayMode.SINGLE, SpecialGameType.SINGLE_2, 4),
        new(GamePlayMode.BATTLEROYALE, SpecialGameType.JOY, 16),
        new(GamePlayMode.GEM_BATTLE, SpecialGameType.DEFAULT, 16),
        new(GamePlayMode.BATTLEROYALE, SpecialGameType.UNLIMIT_FIRE, 4),
    ];
    public int officialCompetitionGrade = 10, officialCompetitionEnterGrade = 70, officialCompetitionEnterBRGrade = 1050;
    public bool hlEntranceOff, hlSocialOff, hlUseCompressData = true, showDebugInfo, enableInGameReport, enableExchange,
        enableWechat, disablePhoto;
    public int accountShowStatus, rechargeStatus;
    public bool duvizidPrivacyOpen, isTexamine;
    public int skinHeadSortingOrder = 10;
    public bool showSpaceMessPage = true, isNewGrade = true, xGPush;
    public int useNewUITestLevel = 21, GuideReportInterval = 10;
    public bool enableVoiceMessage, enableTcpOnly, examineStatus, isTeamplayMatch, disableUdpService, isShowAccountBtn,
        isShowAccountSafeBtn, is7DayLoginOpen;
    public int statSwitch, BRSwitch;
    public bool singleMatchClose;
    public int pTokenAdExp;
    public bool pTokenAllAwardReceive, isBioOpen = true;
    public int totalSweepCount = 20, homelandSpecialModeOpenLevel = 3, plantationOpenLevel = 2;
    public bool noNameInfo = true;
    public int topFriendMax = 3;
    public bool isShowCommunityBtn = true;
    public float foolRate = 0.4f;
    public int vaRizaGradeNew = 10, vaRizaGrade = 16, vaRizaSkinGrade = 16, luckyToyResidence, pTonekPDay;
    public int[] experienceSkins;
    /// <summary>
    /// ActivityTime is a class, so a time that the reply leaves out is null here, not an empty
    /// period.
    /// </summary>
    public ActivityTime collectActivityTime;
    public ActivityTime2 messTime;
    public ActivityTime skillMessTime, largeHeadTime;
    public ActivityTime2 teamTime, teamBRTime;
    public ActivityTime wishingtreeTime, wishingtreeAwardTime, turnTableTime, turnTableAwardTime, upFrameTime, downFrameTime,
        luckyToyActivityTime, drawSkinActivityTime, dogTributeTime, dogRewardTime, rechargeTime, microPaymentTime,
        cumulationRechargeTime, groupBuyTime, unionMatchTime, goldTreeTime, weekMonthTime;
    public ActivityTime[] timeLimitedTaskTime, exchangeTaskTime;
    public ActivityTime diamondShootTime, singleArenaTime, boxTime, pendantDownActivityTime, doubleSevenDayActivityTime,
        ghostSkinActivityTime, clothActivityTime, skinEvolutionActivityTime, decorateUpActivityTime, koiFishGiftActivityTime,
        ggActivityTime, groupBuy2Time, directShopTime, monthCardSaleTime, skinResaleActivityTime, pTokenTime,
        pTokenNoticeTime, qqBigGamePlayerTime, qqBigGamePlayerTimeNew, qqLimitSkinTime, microPay2Time,
        NationalDayActivityTime, Aniversary3ActivityTime, AniversaryHistoryTime;
    /// <summary>
    /// Null until the reply brings it; GetGamePlayTime then answers null for any mode.
    /// </summary>
    public GamePlayTime[] gamePlayTimes;
    /// <summary>
    /// foolsDayTime alone in this group has a built-in period; its two numbers lie 86400 apart, the
    /// seconds of one day.
    /// </summary>
    public ActivityTime OfficialCompetitionTime, campAgainstTime, jigsawTime, divinationActivityTime, girldsDayActivityTime,
        gradeSeasonTime, AntiepidemicQNATime, foolsDayTime = new(1585670400, 1585756800), mActivityEveryOne,
        mActivityPersonal, PTokenDrawTime, PTokenGiftTime, ExperienceSkinsTime, noviceNew, DiretShopTime, SixSkinShopTime,
        WishingDrawTime, SingleLuckyDrawTime;
    public int wordBeanReplaceTime = 1622476799, ExSkinsUnlockGrade = 4, unionMatchNum;
    public UnionMatchTimeInfo umTime;
    public ActivityTime umActivity;
    public int seasonID, svrEnv;
    public bool closeHotFix, useV5uploadAPI;
    public string flybeanName = "Fireworks2";
    public bool isUseNewPlayerGuide = true, isMainTaskOpen, isUseTcpHttp;
    /// <summary>
    /// The narrow type limits what the reply may hold: a number below 0 or above 65535 makes the
    /// JSON reader throw, and Json.TryRead then gives null for the whole record, not just for this
    /// field.
    /// </summary>
    public ushort maxTcpHttpTimeoutTimes = 1;
    public uint[] whiteMsgIDTcpHttpList = [30081, 30211];
    public float tcpHttpTimeout = 20;
    /// <summary>
    /// The kill and count lists run from the highest number down, while the rank lists run upwards
    /// or stay level, since a smaller rank is the better one. Keep that order when changing
    /// numbers.
    /// </summary>
    public int[] bioKillMedal = [6, 4, 2], gemKillMedal = [8, 5, 2], gemCountMedal = [10, 6, 2], brKillMedal = [8, 5, 2],
        brRankMedal = [1, 2, 4], tbrKillMedal = [6, 4, 2], tbrRankMedal = [1, 2, 4], unlimitKillMedal = [8, 5, 3],
        unlimitRankMedal = [1, 1, 1];

    /// <summary>
    /// Any status but 0 counts as enabled, negative ones included.
    /// </summary>
    public bool enableRecharge => rechargeStatus != 0;
    /// <summary>
    /// False while there is no PlayerInfo, because a comparison with null is false. With the
    /// default limit of 5, a bestGrade of 4 gives false and 5 gives true.
    /// </summary>
    public bool isOpenHangWidget => LocalPlayerDatabase.PlayerInfo?.bestGrade >= luckyToyPendantGrade;

    /// <summary>The look of the flying beans: a name that begins with "_" counts at any time, others while the anniversary brings gifts.</summary>
    public string? GetActivtyName()
    {
        // Null means that no name is set, while "" below means that a name is set but its activity
        // isn't running; callers can tell the two apart.
        if (string.IsNullOrEmpty(flybeanName)) return null;
        // The mark is cut off before the name is returned: "_Abc" gives "Abc", and "_" alone gives
        // "".
        if (flybeanName[0] == '_') return flybeanName[1..];
        return LocalPlayerDatabase.IsDuringActivity(AniversaryData.Inst.KnownTime(OpenModuleType.AniversatyGift)) ? flybeanName : "";
    }

    /// <summary>0 for a mode that has no grade of its own.</summary>
    public int GetGamePlayGrade(GamePlayMode mode, SpecialGameType specType) =>
        gamePlayGrades?.FirstOrDefault(entry => entry.mode == (int)mode && entry.specType == (int)specType)?.grade ?? 0;

    /// <summary>
    /// Takes the first entry that fits both numbers. Null can mean no list, no such entry, or an
    /// entry that came without a time.
    /// </summary>
    public ActivityTime? GetGamePlayTime(GamePlayMode mode, SpecialGameType specType) =>
        gamePlayTimes?.FirstOrDefault(entry => entry.mode == (int)mode && entry.specType == (int)specType)?.time;
}

/// <summary>
/// A field must be declared as this type for continuedTime to be read; Json goes by the declared
/// type, so under plain ActivityTime the value would be ignored.
/// </summary>
public class ActivityTime2 : ActivityTime
{
    public int continuedTime;
}

public class GamePlayGrade
{
    /// <summary>
    /// Kept as plain numbers, which is why the lookups cast their enumeration arguments to int
    /// before comparing.
    /// </summary>
    public int mode, specType, grade;

    /// <summary>
    /// Json creates records through Activator, which needs a constructor without parameters; the
    /// one below would otherwise suppress the implicit one.
    /// </summary>
    public GamePlayGrade() { }

    public GamePlayGrade(GamePlayMode mode, SpecialGameType specType, int grade)
    {
        (this.mode, this.specType, this.grade) = ((int)mode, (int)specType, grade);
    }
}

public class GamePlayTime
{
    public int mode, specType;
    public ActivityTime time;
}

public class NotificationInfo
{
    public int id;
    public string time;
    public int repeatInteval;
    public string title, message;

    /// <summary>
    /// Needed by Json for reading, as the constructor with parameters removes the implicit one.
    /// </summary>
    public NotificationInfo() { }

    public NotificationInfo(int id, string time, int repeatInteval, string title, string message)
    {
        (this.id, this.time, this.repeatInteval) = (id, time, repeatInteval);
        (this.title, this.message) = (title, message);
    }

    /// <summary>
    /// Leaves out the id, so two notifications that differ only in id give the same text.
    /// </summary>
    public override string ToString() =>
        $"[time = {time} , title = {title} , message = {message} , repeatInterval = {repeatInteval}]";
}

public class ShareInfo
{
    public string shareURL, iconURL, shareTitle, shareDesc, wechatAppID, wechatAppKey, qqAppID, qqAppKey;
    public int rewardShareTimes;
    public ItemInfo shareReward;
}

public class UnionMatchTimeInfo
{
    public int umSeason, type, umSTime, umETime, umNextSTime, time;
    /// <summary>
    /// The cast checks nothing: a type outside ContestDay becomes an unnamed value, for which
    /// HasMatches is false.
    /// </summary>
    public ContestDay Day => (ContestDay)type;
    public bool HasMatches => Day is ContestDay.Friday or ContestDay.Saturday or ContestDay.Sunday;
}
