using LightNet;

namespace GameMessages;

[MessageID(30181)]
public class HttpRequestGetLoginAward : HttpRequestCommon<HttpResponseLoginAwardInfo>;

public class HttpResponseLoginAwardInfo : HttpResponseBase
{
    public int loginCount;
    public bool isReceive;
}

[MessageID(30182)]
public class HttpRequestReceiveLoginAward : HttpRequestCommon<HttpResponseBase>;

[MessageID(30190)]
public class HttpRequestSpringActivity : HttpRequestCommon<HttpResponseSpringActivity>;

public class HttpResponseSpringActivity : HttpResponseBase
{
    public ItemInfo[] collectdWords, wordsRewards, dailyRewards;
    public bool isReceive;
}

[MessageID(30191)]
public class HttpRequestSpringExchangeWords : HttpRequestCommon<HttpResponseBase>
{
    public int id;
}

[MessageID(30192)]
public class HttpRequestSpringDailyRewards : HttpRequestCommon<HttpResponseBase>;

[MessageID(30671)]
public class HttpRequestDogInfo : HttpRequestCommon<HttpResponseDogInfo>;

public class HttpResponseDogInfo : HttpResponseBase
{
    public int hadTributeTimes, tributeTimes, cost;
}

[MessageID(30672)]
public class HttpRequestDogDoTribute : HttpRequestCommon<HttpResponseDogDoTribute>;

public class HttpResponseDogDoTribute : HttpResponseBase;

[MessageID(30673)]
public class HttpRequestDogAwardIndex : HttpRequestCommon<HttpResponseDogAwardIndex>;

public class HttpResponseDogAwardIndex : HttpResponseBase
{
    public int canReceive;
    public int[] hadReceive;
}

[MessageID(30674)]
public class HttpRequestDogReceiveAward : HttpRequestCommon<HttpResponseDogReceiveAward>
{
    public int index;
}

public class HttpResponseDogReceiveAward : HttpResponseBase
{
    public ItemInfo[] item;
}

[MessageID(30683)]
public class HttpRequestGruopBuyInfos : HttpRequestCommon<HttpResponseGroupBuyInfo>;

public class HttpResponseGroupBuyInfo : HttpResponseBase
{
    public int totalProgress, purchasesNum;
    public int[] canReceivedTimes;
}

[MessageID(30684)]
public class HttpRequestOpenGruopBuyBox : HttpRequestCommon<HttpResponseOpenGroupBuyBox>
{
    public int requestRewardID;
}

public class HttpResponseOpenGroupBuyBox : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30685)]
public class HttpRequestGoldTreeActivityInfos : HttpRequestCommon<HttpResponseGoldTreeActivityInfos>;

public class HttpResponseGoldTreeActivityInfos : HttpResponseBase
{
    public int oncePrice, multiplePrice, multipleTimes, residueTimes, totalTimes;
}

[MessageID(30686)]
public class HttpRequestRockGoldTree : HttpRequestCommon<HttpResponseRockGoldTree>
{
    public int count;
}

public class HttpResponseRockGoldTree : HttpResponseBase
{
    public ItemInfo[] items;
    public int critTimes;
}

[MessageID(30687)]
public class HttpRequestExchangeTaskActivityInfos : HttpRequestCommon<HttpResponseExchangeTaskActivityInfos>
{
    public int moduleID;
}

public class HttpResponseExchangeTaskActivityInfos : HttpResponseBase
{
    public ExchangeTaskInfo[] infoList;
}

[MessageID(30688)]
public class HttpRequestExchangeTaskActivityReceive : HttpRequestCommon<HttpResponseExchangeTaskActivityReceive>
{
    public int moduleID, taskID, count;
}

public class HttpResponseExchangeTaskActivityReceive : HttpResponseBase
{
    public int success;
    public ItemInfo[] items;
}

[MessageID(30689)]
public class HttpRequestTimeLimitedTaskActivityInfos : HttpRequestCommon<HttpResponseTimeLimitedTaskActivityInfos>
{
    public int moduleID;
    public int[] taskIDs;
}

public class HttpResponseTimeLimitedTaskActivityInfos : HttpResponseBase
{
    public TimeLimitedTaskInfo[] infoList;
}

[MessageID(30690)]
public class HttpRequestTimeLimitedTaskActivityReceive : HttpRequestCommon<HttpResponseTimeLimitedTaskActivityReceive>
{
    public int moduleID, taskID;
}

public class HttpResponseTimeLimitedTaskActivityReceive : HttpResponseBase
{
    public int success;
    public ItemInfo[] items;
}

[MessageID(30691)]
public class HttpRequestExchangeTaskActivityTextMessage : HttpRequestCommon<HttpResponseExchangeTaskActivityTextMessage>;

public class HttpResponseExchangeTaskActivityTextMessage : HttpResponseBase
{
    public int[] moduleID;
    public string[] descriptionText, helpTitleText, helpText;
}

[MessageID(30692)]
public class HttpRequestTimeLimitedTaskActivityTextMessage : HttpRequestCommon<HttpResponseTimeLimitedTaskActivityTextMessage>;

public class HttpResponseTimeLimitedTaskActivityTextMessage : HttpResponseBase
{
    public int[] moduleID;
    public string[] descriptionText, helpTitleText, helpText;
}

[MessageID(30693)]
public class HttpRequestExchangeTaskRemindStatus : HttpRequestCommon<HttpResponseExchangeTaskRemindStatus>
{
    public int moduleID, taskID, remindStatus;
}

public class HttpResponseExchangeTaskRemindStatus : HttpResponseBase
{
    public int result;
}

[MessageID(30694)]
public class HttpRequestMainTaskModule : HttpRequestCommon<HttpResponseMainTaskModule>;

public class HttpResponseMainTaskModule : HttpResponseBase
{
    public ActivityTime[] mainTasksTime;
}

[MessageID(30830)]
public class HttpRequestReturnAwards : HttpRequestCommon<HttpResponseReturnAwards>;

public class HttpResponseReturnAwards : HttpResponseBase
{
    public ActivityTime time;
    public bool got;
    public ItemInfo[] awards;
}

[MessageID(30831)]
public class HttpRequestReceiveReturnAwards : HttpRequestCommon<HttpResponseReceiveReturnAwards>;

public class HttpResponseReceiveReturnAwards : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30832)]
public class HttpRequestReturn7DayAwards : HttpRequestCommon<HttpResponseReturn7DayAwards>;

public class HttpResponseReturn7DayAwards : HttpResponseBase
{
    public ActivityTime time;
    public int skinItemID;
}

[MessageID(30833)]
public class HttpRequestReturnTasksInfo : HttpRequestCommon<HttpResponseReturnTasksInfo>;

public class HttpResponseReturnTasksInfo : HttpResponseBase
{
    public ActivityTime time;
    public ReturnTaskProInfo[] progressInfos;
    public int curActivePoint;
}

[MessageID(30834)]
public class HttpRequestReceiveTaskProAward : HttpRequestCommon<HttpReponseReceiveTaskProAward>
{
    public int progress;
}

public class HttpReponseReceiveTaskProAward : HttpResponseBase
{
    public ItemInfo[] info;
}

[MessageID(30835)]
public class HttpRequestReturnLucky : HttpRequestCommon<HttpResponseReturnLucky>;

public class HttpResponseReturnLucky : HttpResponseBase
{
    public ActivityTime time;
    public int[] skinItemIDs;
    public int skinItemIDPurchased;
}

[MessageID(30836)]
public class HttpRequestReturnSelectSkin : HttpRequestCommon<HttpResponseBase>
{
    public int skinItemID;
}

[MessageID(30860)]
public class HttpRequestDoubleSevenDay : HttpRequestCommon<HttpResponseDoubleSevenDay>;

public class HttpResponseDoubleSevenDay : HttpResponseBase
{
    public int remainBuyCount, sHeadBoxGiftState, rHeadBoxGiftState;
}

[MessageID(30861)]
public class HttpRequestReceiveDoubleSevenDay : HttpRequestCommon<HttpResponseBase>
{
    public int type;
}

[MessageID(30904)]
public class HttpRequestAdAward : HttpRequestCommon<HttpResponseAdAwardData>
{
    public int adType, dlgCloseType;
}

public class HttpResponseAdAwardData : HttpResponseBase
{
    public ItemInfo[] awardItems;
}

[MessageID(30963)]
public class HttpRequestGroupBuyActivity : HttpRequestCommon<HttpResponseGroupBuyActivity>;

public class HttpResponseGroupBuyActivity : HttpResponseBase
{
    public int joinRemainTime;
    public GroupBuyInfo[] infos;
}

[MessageID(30964)]
public class HttpRequestGroupBuyAct : HttpRequestCommon<HttpResponseGroupBuyAct>
{
    public int type, id;
}

public class HttpResponseGroupBuyAct : HttpResponseBase
{
    public int ret;
    public ItemInfo[] awardList;
}

[MessageID(30965)]
public class HttpRequestGroupBuyExit : HttpRequestCommon<HttpResponseBase>;

[MessageID(31010)]
public class HttpRequest7DayLoginAwardInfo : HttpRequestCommon<HttpResponse7DayLoginAwardInfo>;

public class HttpResponse7DayLoginAwardInfo : HttpResponseBase
{
    public int[] status;
    public int signDay, weekendStatus, cost, weekendStore, weekendAdd, weekendTotal;
    public string dateMsg;
    public ItemInfo[] items;
}

[MessageID(31011)]
public class HttpRequestSign7DayLogin : HttpRequestCommon<HttpResponseSign7DayLogin>
{
    public int type, day;
}

public class HttpResponseSign7DayLogin : HttpResponseBase
{
    public int weekendStore;
    public ItemInfo[] awards;
}

[MessageID(31012)]
public class HttpRequestReceive7DayWeekend : HttpRequestCommon<HttpResponseReceive7DayWeekend>;

public class HttpResponseReceive7DayWeekend : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(31120)]
public class HttpRequestVARizaPlayerActivity : HttpRequestCommon<HttpResponseVARizaPlayerActivity>;

public class HttpResponseVARizaPlayerActivity : HttpResponseBase
{
    public string jump, submitedQQ;
    public int startTime, endTime;
}

[MessageID(31121)]
public class HttpRequestVARizaPlayerSubmitQQ : HttpRequestCommon<HttpResponseVARizaPlayerSubmitQQ>
{
    public string qq;
}

public class HttpResponseVARizaPlayerSubmitQQ : HttpResponseBase
{
    public int result;
}

[MessageID(31122)]
public class HttpRequestVARizaLimitSkinActivity : HttpRequestCommon<HttpResponseVARizaLimitSkinActivity>;

public class HttpResponseVARizaLimitSkinActivity : HttpResponseBase
{
    public int collectPices, limitBuySt, exchangeSt;
}

[MessageID(31123)]
public class HttpRequestVARizaLimitSkinExchange : HttpRequestCommon<HttpResponseVARizaLimitSkinExchange>;

public class HttpResponseVARizaLimitSkinExchange : HttpResponseBase
{
    public ItemInfo[] item;
}

[MessageID(31124)]
public class HttpRequestVARizaLimitSkinBuy : HttpRequestCommon<HttpResponseVARizaLimitSkinBuy>
{
    public int type, count;
}

public class HttpResponseVARizaLimitSkinBuy : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31320)]
public class HttpRequestCampAgainstActivity : HttpRequestCommon<HttpResponseCampAgainstActivity>;

public class HttpResponseCampAgainstActivity : HttpResponseBase
{
    public int myCamp, myEnergy;
    public ItemInfo[] winAwards;
    public int winAwardsStat, rankAwardsStat;
    public CampAwardInfo[] myAwards;
    public int buyDiamonds, energyPerCount;
    public int[] buyProg, eatProg, singMVPProg, teamMVPProg, brWinProg;
    public ActivityTime paticipateTime;
}

[MessageID(31321)]
public class HttpRequestCampAgainstActivitiy2 : HttpRequestCommon<HttpResponseCampAgainstActivity2>;

public class HttpResponseCampAgainstActivity2 : HttpResponseBase
{
    public int redEnergy, blueEnergy, myContribute, endTS, winCamp, myRank;
    public CampRankInfo[] redRanks, blueRanks;
}

[MessageID(31322)]
public class HttpRequestCampChoose : HttpRequestCommon<HttpResponseCampChoose>
{
    public int choice;
}

public class HttpResponseCampChoose : HttpResponseBase
{
    public int result;
}

[MessageID(31323)]
public class HttpRequestCampChargeEnergy : HttpRequestCommon<HttpResponseCampChargeEnergy>
{
    public int count;
}

public class HttpResponseCampChargeEnergy : HttpResponseBase
{
    public int[] results, criticalIndex;
}

[MessageID(31324)]
public class HttpRequestCampBuyEnergy : HttpRequestCommon<HttpResponseCampBuyEnergy>
{
    public int count;
}

public class HttpResponseCampBuyEnergy : HttpResponseBase
{
    public int myEnergy;
    public int[] buyedProg;
}

[MessageID(31325)]
public class HttpRequestCampRankAwards : HttpRequestCommon<HttpResponseCampRankAwards>;

public class HttpResponseCampRankAwards : HttpResponseBase
{
    public Awards[] awards;
}

[MessageID(31326)]
public class HttpRequestGetCampAwards : HttpRequestCommon<HttpResponseGetCampAwards>
{
    public int type, ID;
}

public class HttpResponseGetCampAwards : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(31330)]
public class HttpRequestDivinationActivityEntranceInfo : HttpRequestCommon<HttpResponseDivinationActivityEntranceInfo>;

public class HttpResponseDivinationActivityEntranceInfo : HttpResponseBase
{
    public bool free;
    public int ticketCount, sessionNumber, revivedCardCount;
    public ItemInfo[] awards;
    public DivinationState state;
}

[MessageID(31331)]
public class HttpRequestDivinationActivityRoomInfo : HttpRequestCommon<HttpResponseDivinationActivityRoomInfo>;

public class HttpResponseDivinationActivityRoomInfo : HttpResponseBase
{
    public int curLevel, maxLevel, bestLevel;
    public int[] starLevel;
    public int revivedCount, revivedCost;
    public int[] tipIDs;
    public int cardOpenID;
    public DivinationBuff[] buffs;
    public ItemInfo[] awards;
    public DivinationState state;
}

[MessageID(31332)]
public class HttpRequestDivinationActivityOpenCard : HttpRequestCommon<HttpResponseDivinationActivityOpenCard>
{
    public int cardID;
}

public class HttpResponseDivinationActivityOpenCard : HttpResponseBase
{
    public DivinationCardItemInfo[] cardItem;
}

[MessageID(31333)]
public class HttpRequestDivinationActivityRevive : HttpRequestCommon<HttpResponseBase>;

[MessageID(31334)]
public class HttpRequestDivinationActivityGiveUp : HttpRequestCommon<HttpResponseBase>;

[MessageID(31335)]
public class HttpRequestDivinationActivityReceive : HttpRequestCommon<HttpResponseDivinationActivityReceive>;

public class HttpResponseDivinationActivityReceive : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(31336)]
public class HttpRequestDivinationActivityResultList : HttpRequestCommon<HttpResponseDivinationActivityResultList>;

public class HttpResponseDivinationActivityResultList : HttpResponseBase
{
    public DivinationActivityResultInfo[] results;
}

[MessageID(31337)]
public class HttpRequestDivinationActivityStart : HttpRequestCommon<HttpResponseBase>;

[MessageID(31338)]
public class HttpRequestDivinationTask : HttpRequestCommon<HttpResponseDivinationTask>
{
    public int type;
}

public class HttpResponseDivinationTask : HttpResponseBase
{
    public TimeLimitedTaskInfo[] taskInfos;
    public int ticketPrice, currentTicket, maxTicket;
}

[MessageID(31339)]
public class HttpRequestDivinationTaskGet : HttpRequestCommon<HttpResponseDivinationTaskGet>
{
    public int taskID, type;
}

public class HttpResponseDivinationTaskGet : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31340)]
public class HttpRequestDivinationTicketBuy : HttpRequestCommon<HttpResponseDivinationTicketBuy>
{
    public int ticketCount, type;
}

public class HttpResponseDivinationTicketBuy : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31560)]
public class HttpRequestNoviceImprovesBasicsData : HttpRequestCommon<HttpResponseNoviceImprovesBasicsData>;

public class HttpResponseNoviceImprovesBasicsData : HttpResponseBase
{
    public int optedRid;
    public int[] rids;
    public NoviceSkinCollectNote[] notes;
    public int pushMax, cur, ownKey, curMagicKey, nextMagicKeyTs, maxMagicKey, curRebateKey, nextRebateTs, maxRebateKey,
        skillTs;
}

[MessageID(31561)]
public class HttpRequestNoviceChoiceRid : HttpRequestCommon<HttpResponseBase>
{
    public int optedRid;
}

[MessageID(31562)]
public class HttpRequestPushKey : HttpRequestCommon<HttpResponseBase>;

[MessageID(31563)]
public class HttpRequestNoviceReceiveKeyData : HttpRequestCommon<HttpResponseNoviceReceiveKeyData>;

public class HttpResponseNoviceReceiveKeyData : HttpResponseBase
{
    public NoviceExtraAward[] loginTask;
    public int lastKeys, award1, award2;
}

[MessageID(31564)]
public class HttpRequestNoviceReceive : HttpRequestCommon<HttpResponseNoviceReceive>
{
    public int index, type;
}

public class HttpResponseNoviceReceive : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31565)]
public class HttpRequestNoviceClockInfo : HttpRequestCommon<HttpResponseNoviceClockInfo>;

public class HttpResponseNoviceClockInfo : HttpResponseBase
{
    public NoviceExtraAward[] items;
    public int currentDay, cost;
}

public class ExchangeTaskInfo
{
    public int taskID;
    public ItemInfo[] questItems;
    public int[] itemRequestCount;
    public ItemInfo awardItem;
    public int receivedTimes, totalTimes, receiveStatus, index, remindStatus;
}

public class TimeLimitedTaskInfo
{
    public int taskID, taskType;
    public ItemInfo[] awardItems;
    public int completedTimes, targetTimes, receiveStatus, index;
}

public class ReturnTaskProInfo : ItemInfo
{
    public int needActivePoint;
    public bool isGot;
}

public class GroupBuyInfo
{
    public int groupPackId, status, joinedNum;
}

public class CampAwardInfo
{
    public int ID;
    public ItemInfo[] awards;
    public int targetProg, state;
}

public class CampRankInfo
{
    public uint roleID;
    public int contribute;
}

public class DivinationBuff
{
    public DivinationBuffType type;
    public float value;
}

public class DivinationCardItemInfo
{
    public int type;
    public DivinationBuff buff;
    public ItemInfo awards;
}

public class DivinationActivityResultInfo
{
    public string name;
    public int level, result;
}

public class NoviceSkinCollectNote
{
    public int index, value, type, state, award;
}

public class NoviceExtraAward
{
    public int index, state, award;
}
