/*
 * Gives numbers to the parts of the client's interface: modules, the targets an entry can open,
 * message kinds, backgrounds, confirm dialogs and notices. ModuleType and OpenModuleType are
 * separate numberings, although many names occur in both, so a number means something only
 * together with its enum. The values are written out, so names can be added or moved without
 * shifting the others.
 */
namespace GameMessages;

/// <summary>
/// Not interchangeable with OpenModuleType: GOLD_TREE is 46 here and GoldTree is 35 there, where 46
/// is MessRooms. Turning one into the other takes a table by name, since a cast compiles and yields
/// another module.
/// </summary>
public enum ModuleType
{
    /// <summary>
    /// No module is 0, so an unset value matches no name. The numbers 9, 10, 13, 24, 53, 54, 70, 83
    /// and 97 are skipped as well, so a loop from 1 to 122 has to expect values without a name.
    /// </summary>
    FANS = 1, FLOWERS = 2, LEVEL_BOX = 3, SKINS = 4, QQNAME_OCCUPIED = 5, GRADE_SUMMARY_BOX = 6, SPECIAL_BOX = 7,
    PLAY_WITH_FRIEND = 8, RECHARGE_DIAMOND = 11, UPDATE_REBATE = 12, RECHARGE_VIP = 14, LOGIN_AWARD = 15,
    JackpotLoseSugarBean = 16, NEW_NOTES = 17, RECHARGE_HANGWIDGET_GIFT = 18, GLORY_REWARD = 19, POINT_COLLECT_WORD = 20,
    POINT_GLORY = 21, POINT_GRADE_ACTIVITY = 22, POINT_LUCKY_TOY = 23, HAS_NEW_PLAYAUDIO = 25, HAS_NEW_LOOKUP_PHOTO = 26,
    HAS_NEW_SUPPORT_PHOTO = 27, RECHARGE_DIRECTIONAL_GIFT = 28, UNION_DONATE = 29, UNION_NEW_APPLY = 30, WISHINGTREE = 31,
    RECHARGE_REDPACKET = 32, NEW_GIFTS = 33, TURNTABLE = 34, RECHARGE_MICROPAYMENT = 35, DAILY_COLLECT_WORD = 36,
    DOG_ACTIVITY = 37, CUMULATION_RECHARGE = 38, PIECERESTOREACTIVITY = 39, MICROPAYMENT_REDPOINT = 40,
    COLLECTSKINACTIVITY = 41, LUCKYTOYRESTORE = 42, GROUPBUY_REDPOINT = 43, RECHARGE_GROUPBUY_DIAMOND = 44,
    UNION_MATCH_AWARD = 45, GOLD_TREE = 46, WEEKMONTH_CARD = 47, TIME_LIMITED_TASK = 48, EXCHANGE_TASK = 49,
    DIAMONDSHOOT_TASK = 50, DRAW6YSKIN_ACTIVITY = 51, DRAWSKIN_ACTIVITY = 52, LUCKYTOYGIFT_ACTIVITY = 55,
    THESERVERLUCKYTOYRESTOREAWARD = 56, LUCKYTOY_GIFT = 57, BACKFLOW_ACTIVITY_NEW = 58, BACKFLOW_ACTIVITY = 59,
    RECHARGE_DRAW_HANGWIDGET = 60, RECHARGE_BACK_FLOW_SKIN = 61, BACKFLOW_ACTIVITY_GIFT = 62, NEW_HEAD_BOX = 63,
    DOUBLE_SEVEN_DAY_ACTIVITY = 64, NEW_BUBBLE_BOX = 65, SKIN_TIME_OUT = 66, DRESS_LEVEL_AWARDS = 67,
    RECHARGE_CLOTH_UP_ACTIVITY = 68, SKIN_EVOLUTION_ACTIVITY = 69, OFFICIAL_CUSTOM_ROOM = 71, NEW_VISITORS = 72,
    NEW_CP_LOGIN = 73, NEW_SUBSCRIBE_LOGIN = 74, ORNAMENT_DISCOUNTING_ACTIVITY = 75, KOI_FISH_ACTIVITY = 76,
    KOI_FISH_ACTIVITY_BUY = 77, SEND_GIFT_NEW_HEAD_BOX = 78, RECEIVE_GIFT_NEW_HEAD_BOX = 79, GIFT_ACTIVITY = 80,
    GROUP_BUY_2_ACTIVITY = 81, GROUP_BUY_2_ACTIVITY_BUY = 82, HOMELAND_VISITOR = 84, DOUBLE_SEVEN_GIFT_ACTIVITY = 85,
    HOMELAND_HARVEEST = 86, SEVEN_DAY_SINGIN_TODAY = 87, SEVEN_DAY_SINGIN_BAKK = 88, HOMELAND_GRADE_AWARD = 89,
    ROYALE_SEASON_AWARD = 90, ROYALE_TASK_AWARD = 91, DRAWSKIN_RESALE_ACTIVITY = 92, TRAFFIC_PERMIT_BUY = 93,
    MAIN_TASK_STATE = 94, LOGIN_AWARD_OPEN = 95, HOMELAND_CAN_SWEEP = 96, RECHARGE_MICROPAYMENT_2 = 98,
    POINT_MICROPAYMENT_2 = 99, NATIONAL_DAY_ACTIVITY = 100, ANIVERSARY_ENTRY_PAGE = 101, OFFICIALCOMPETITION_RESULT = 102,
    CAMP_AGAINST_ACTIVITY = 103, JIGSAW_ACTIVITY = 104, DIVINATION_ACTIVITY = 105, GIRLS_DAY_ACTIVITY = 106,
    QNA_ACTIVITY = 107, UNION_MATCH_ENERGY = 108, FORCE_NOTICE = 109, TRAFFIC_PERMIT_BUY_NEW = 110, PTOKEN_REDPOINT_NEW = 111,
    NEW_EMOTION = 112, NEW_HEAD_ICON = 113, MEDAL_ACTIVITY = 114, PTOKEN_DRAW_ACTIVITY = 115, PTOKEN_GIFT_ACTIVITY = 116,
    NEW_GHOST_SKIN = 117, GHOST_SKIN_BUY = 118, SIXSKINSTORE = 119, WISHINGDRAW = 120, SINGLE_LUCKY_DRAW = 121,
    NOVICE_IMPROVES = 122,
}

/// <summary>
/// Mixes two ranges: 1 is the change of union match members, as in UdpEvent, and the names that
/// begin with Module start at 1001. OpenModuleType also uses 1001 and 1002, there for
/// RelayChatUnion and RelayChatPublic.
/// </summary>
public enum MsgModule
{
    UnionMatchMemberChanged = 1, ModuleRedPoint = 1001, ModuleInvite = 1002, ModuleUpdateSetting = 1003,
}

/// <summary>
/// Shares its 1 with MsgModule.UnionMatchMemberChanged. The two are separate constants, so changing
/// one leaves the other as it was.
/// </summary>
public enum UdpEvent
{
    UnionMatchMemberChanged = 1,
}

/// <summary>
/// Also the type of an AniversaryActivity, where it takes part in sorting: two activities with the
/// same value compare as equal before their time and order are looked at.
/// </summary>
public enum OpenModuleType
{
    /// <summary>
    /// NoneType is 0 and so the value of an unset field. SingleBattle is -1 and yet a real target,
    /// so a test such as type &gt; 0 would drop it together with NoneType.
    /// </summary>
    SingleBattle = -1, NoneType = 0, Url = 1, DiamondStore = 2, LuckyToy = 3, RandomStore = 4, SpringActivity = 5,
    LoginAward = 6, Share = 7, Mail = 8, Box = 9, Evolution = 10, Social = 11, FirstCharge = 12, MySpace = 13,
    GradeReward = 14, BoxActivity = 15, Advice = 16, HangWidgetGift = 17, AccountManage = 18, Carnival = 19,
    SkinActivityDown = 20, DirectionalGift = 21, WishingTree = 22, DailyCollectWord = 23, CumulationRecharge = 24,
    MicroPayment = 25, DogTribute = 26, DogAward = 27, InGameTimeOver = 28, InGameTeamOver = 29, InGameBattleRoyaleOver = 30,
    SkinActivityUp = 31, UnionMatchRoom = 32, UnionMatch = 33, GroupBuy = 34, GoldTree = 35, WeekMonthCard = 36,
    TimeLimitedTask = 37, ExchangeTask = 38, DiamondShoot = 39, ActivityLobby = 40, IOSRechargeFeedback = 41,
    SingleArenaEnter = 42, SingleArena = 43, Teamplay = 44, TeamplayIntro = 45, MessRooms = 46, Union = 47,
    /// <summary>
    /// The count goes from 48 to 50. A cast of 49 still succeeds in C# and gives a value that no
    /// named case of a switch matches.
    /// </summary>
    CreateUnionSystem = 48, Garderobe = 50, PendantActivityDown = 51, BackFlowActivity = 52, Cloth = 53,
    DoubleSevenDayActivity = 54, DressLevelAwards = 55, MoreGameMode = 56, SkillMessRoom = 57, ClothActivityUp = 58,
    CustomRoomList = 59, SkinEvolutionActivityUp = 60, DressLevelGuides = 61, Ornament = 62, PortraitFrame = 63,
    BuyMonthCard = 64, TeamBRRoom = 65, TeamBRIntro = 66, KoiFishActivity = 67, DecorateUpActivity = 68,
    GiftGivingActivity = 69, GroupBuy2Activity = 70, Homeland = 71, HomelandShop = 72, StartGame = 73, Login7DayAward = 74,
    PlantationMain = 75, MessLobby = 76, MessRewardInfo = 77, SkinResaleActivity = 78, VARizaPlayerActivity = 79,
    PTokenPanel = 80, MainTask = 81, StartGameUI = 82, HomeLandFurnitureShop = 83, MessSkill = 84, BRCardBagShop = 85,
    VARizaLimitSkinActivity = 86, TeamBattleTurnTable = 87, BioIntro = 88, NationalDayActivity = 89, NationalDayMicroPay = 90,
    Aniversaty3EntryPage = 91, OfficialCompetition = 92, JoyTeamBRIntro = 93, AniversatySkinResaleActivity = 94,
    AniversatyLotteryDrawActivity = 95, AniversatyPuzzle = 96, AniversatyQNA = 97, AniversatyGift = 98,
    AniversaryHistory = 99, AniversatyHistoryNotice = 100, LargeHeadModeIntro = 101, CampAgainst = 102,
    DivinationActivity = 103, GemBattleModeIntro = 104, ReamNameGuide = 105, PrivatePolicy = 106, UnionMatchNewRanks = 107,
    UnionMatchResult = 108, UnionMatchKnockout = 109, PTokenPanelNew = 110, LobbyFirstReward = 111, PTokenStore = 112,
    PTokenAwardPreview = 113, PTokenExplainUINew = 114, LobbyHome = 115, PTokenAwardPreview2 = 116, PTokenActivities = 117,
    PTokenPersonalBuff = 118, GhostSkinActivity = 119, MessGhostSkinPanel = 120, AniversaryActivityEntry = 121,
    AniversaryActivities = 122, WishingDraw = 123, UnlimitGamePlayIntro = 124, AniversaryLuckyDraw = 125,
    AniversaryLimitFreeSkin = 126, AniversaryStoreNotice = 127, DirectStore = 128, UnlimitFireBRIntro = 129,
    SkinupActivityNotice = 130, HeavyweightActNotice = 131, NoviceImprovesLogin = 132, RigorousRealName = 133,
    SingleFree2ModeIntro = 134, CollectionCloth = 135, CollectionDiamondStore = 136, AgeIconInfoUI = 137,
    /// <summary>
    /// PTokenAwardPreview1 is 138, while PTokenAwardPreview is 113 and PTokenAwardPreview2 is 116,
    /// so the digit in a name says nothing about its number. The relay values from 1001 on lie
    /// apart from the rest, which leaves room to go on after 138.
    /// </summary>
    PTokenAwardPreview1 = 138, RelayChatUnion = 1001, RelayChatPublic = 1002,
}

/// <summary>
/// The numbers are sparse and not listed in rising order: EvolutionUI, 13, stands before ClothUI,
/// 11. An array indexed by them would need 43 places for 17 names, so a dictionary or switch fits
/// better.
/// </summary>
public enum BackGroundGroupType
{
    Lobby = 0, EvolutionUI = 13, ClothUI = 11, PlantationMainUI = 16, Homeland = 15, MessLobbyMainUI = 19, PTokenPanelUI = 20,
    MessSkillLvlUpUI = 21, UnionMacthProcessBg = 25, UnionMacthKnockoutBg = 26, UnionMacthResultBg = 27,
    /// <summary>
    /// These three are 29, 31 and 32. Adding the digit of the name to 29 would give 30 for
    /// PTokenPanelUINew1, which has no name.
    /// </summary>
    PTokenPanelUINew = 29, PTokenPanelUINew1 = 31, PTokenPanelUINew2 = 32, SkinActivityUpUI = 38, NoviceImprovesBg = 41,
    SkinActivityDownBG = 42,
}

/// <summary>
/// Runs from 0 to 84 without a gap, so a table of 85 entries can be indexed by it. A further dialog
/// takes 85; a number already in use would compile too, since C# allows two names for one value,
/// and both would then open the same dialog.
/// </summary>
public enum ConfirmType
{
    /// <summary>
    /// Buy is 0, so a type that was never set looks like a purchase. No value stands for the
    /// absence of a dialog.
    /// </summary>
    Buy = 0, Compose = 1, GoldNotenough = 2, DiamondNotenough = 3, CloseStore = 4, PieceNotenough = 5, Expire = 6,
    SoonExpire = 7, ConfirmConsume = 8, VipSoonExpire = 9, Sell = 10, ConfirmResidenceAward = 11, ObtainChannel = 12,
    SugarBeanNotenough = 13, ExchangePiecePrompt = 14, OrnamentComposePrompt = 15, UsingSkinPrompt = 16,
    RealNameRegisterPrompt = 17, RealNameRegister = 18, GradeActivityPrompt = 19, RenewPendant = 20, PendantExpire = 21,
    RefuseInvitation = 22, Recording = 23, SetingLabel = 24, DirectionalGift = 25, WhatIsOutSkinActivity = 26,
    DirectionalGiftSoonExpire = 27, WeekCardSoonExpire = 28, GetFreeSkinAD = 29, GetFreeLuckyToyAD = 30, SkinExpire = 31,
    PlayerLogin = 32, Help_L = 33, Help_S = 34, Help_M = 35, LuckyToyProbabilityUI = 36, LuckyToyHangWidgetProbabilityUI = 37,
    BoxsProbabilityUI = 38, TurnTableProbabilityUI = 39, SkinDrawActivityProbabilityUI = 40, LuckyToyGiftProbabilityUI = 41,
    KoiFishActivityProbabilityUI = 42, DiamondShootActivityProbabilityUI = 43, PendantActivityDownProbabilityUI = 44,
    DecorateActivityUpProbabilityUI = 45, ClothStoreProbabilityUI = 46, HomelandPlantExpandUI = 47, HomelandGradeUpUI = 48,
    SkinResaleActivityProbabilityUI = 49, PTokenBuyExpUI = 50, PTokenBuyTokenUI = 51, PTokenTaskAdUI = 52,
    PTokenExpirePromptUI = 53, AniversarySkinResaleProbabilityUI = 54, CommonRewardPopupUI = 55,
    Aniversary3LuckyDrawProbabilityUI = 56, UnderAgePanelUI = 57, RealNameGuideUI = 58, KoiFishActivityProbabilityUI1 = 59,
    /// <summary>
    /// The koi fish activity has three such values: 42 for the name without a digit, then 59 and 60
    /// for 1 and 2.
    /// </summary>
    KoiFishActivityProbabilityUI2 = 60, PTokenBuyExpUINew = 61, PTokenBuyTokenUINew = 62, PTokenBuyPromptUINew = 63,
    PTokenBatchBuyPromptUINew = 64, ConfirmRefreshTaskUI = 65, PTokenLevelUpUI = 66, PTokenOpenUI = 67,
    PTokenExpirePromptUINew = 68, PTokenPayPanel = 69, ConfirmRefreshTaskFreeUI = 70, PTokenBuyPromptUINew2 = 71,
    PTokenBatchBuyPromptUINew2 = 72, PTokenPersonalBuffPopup = 73, ReceiveWishingDrawAwardUI = 74, WishingDrawCountEndUI = 75,
    WishingDrwaConditionUI = 76, LightPriviewUI = 77, DirectStorePriviewUI = 78, PTokenLuckyDrawProbabilityUI = 79,
    CombinationBagPriviewUI = 80, ConfirmogOffUI = 81, PTokenMySteryBoxProbabilityUI = 82, ConfirmogCustomerServiceUI = 83,
    GoldTreeProbabilityUI = 84,
}

public enum NoticePopupType
{
    /// <summary>
    /// OnChange is 0 and so applies wherever no other rule is set.
    /// </summary>
    OnChange = 0, EveryDay = 1, EveryTime = 2,
}

public enum NoticeType
{
    /// <summary>
    /// Starts at 1, so the 0 of an unset field is none of the three kinds.
    /// </summary>
    Text = 1, Graphics = 2, Mixture = 3,
}
