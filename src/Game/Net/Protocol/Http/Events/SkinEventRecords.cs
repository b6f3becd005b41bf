using LightNet;

namespace GameMessages;

[MessageID(30580)]
public class HttpRequestSkinActivity : HttpRequestCommon<HttpResponseSkinActivity>
{
    public int isOpenUI;
}

public class HttpResponseSkinActivity : HttpResponseBase
{
    public UpFrameInfo upFrameInfo;
    public DownFrameInfo downFrameInfo;
    public uint luckyToyActivityId;
    public ActivityTime luckyToyTime, pieceRestoreTime, luckyToyGiftTime, draw6YuanTime, doublePieceTime;
}

[MessageID(30581)]
public class HttpRequestReceiveCollectActivity : HttpRequestCommon<HttpResponseBase>
{
    public uint awardId;
}

[MessageID(30582)]
public class HttpRequestReceiveLuckyToyRestoreActivity : HttpRequestCommon<HttpResponseBase>
{
    public uint awardId;
}

[MessageID(30583)]
public class HttpRequestReceivePieceRestoreActivity : HttpRequestCommon<HttpResponseBase>
{
    public uint awardId;
}

[MessageID(30584)]
public class HttpRequestDraw6YSkinActivity : HttpRequestCommon<HttpResponseDraw6YSkinActivity>;

public class HttpResponseDraw6YSkinActivity : HttpResponseBase
{
    public uint DrawSkinID;
    public int skincount;
}

[MessageID(30586)]
public class HttpRequestLuckyToyGiftAward : HttpRequestCommon<HttpResponseLuckyToyGiftAward>;

public class HttpResponseLuckyToyGiftAward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30587)]
public class HttpRequestTheServerLuckyToyRestoreActivityAward : HttpRequestCommon<HttpResponseBase>
{
    public int awardId;
}

[MessageID(30700)]
public class HttpRequestDiamondShootInfo : HttpRequestCommon<HttpResponseDiamondShootInfo>;

public class HttpResponseDiamondShootInfo : HttpResponseBase
{
    public int totalAward, oncePrice, residueTimes;
    public int[] awardArray;
}

[MessageID(30701)]
public class HttpRequestDiamondShootAwardList : HttpRequestCommon<HttpResponseDiamondShootAwardList>;

public class HttpResponseDiamondShootAwardList : HttpResponseBase
{
    public DiamondShootInfo[] awardInfos;
}

[MessageID(30702)]
public class HttpRequestDiamondShootAward : HttpRequestCommon<HttpResponseDiamondShootAward>;

public class HttpResponseDiamondShootAward : HttpResponseBase
{
    public int awardLevel;
}

[MessageID(30820)]
public class HttpRequestPendantDownActivity : HttpRequestCommon<HttpResponsePendantDownActivity>;

public class HttpResponsePendantDownActivity : HttpResponseBase
{
    public int groupID;
    public bool isFull;
    public ActivityTime pendantDrawTime, pendantBuyAllPendantTime, PendantDrawProbabilityUpTime, pendantDrawDiscountTime;
    public PendantDrawInfo pendantDrawInfo;
    public BuyAllPendantInfo buyAllPendantInfo;
    public PendantDrawDiscount pendantDrawDiscount;
}

[MessageID(30821)]
public class HttpRequestPendantDownActivityDraw : HttpRequestCommon<HttpResponsePendantDownActivityDraw>;

public class HttpResponsePendantDownActivityDraw : HttpResponseBase
{
    public ItemInfo itemInfo;
}

[MessageID(30822)]
public class HttpRequestPendantDownActivityBuyAll : HttpRequestCommon<HttpResponsePendantDownActivityBuyAll>;

public class HttpResponsePendantDownActivityBuyAll : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30900)]
public class HttpRequestClothActivityInfo : HttpRequestCommon<HttpResponseClothActivityInfo>;

public class HttpResponseClothActivityInfo : HttpResponseBase
{
    public int ClothTypeID;
    public ClothActivitySpecialAwardInfo specialAwardInfo;
    public ClothActivityDiscountGiftInfo discountGiftInfo;
    public ClothActivityFreeAwardInfo freeAwardInfo;
}

[MessageID(30901)]
public class HttpRequestClothActivitySelect : HttpRequestCommon<HttpResponseClothActivitySelect>
{
    public int select, count;
}

public class HttpResponseClothActivitySelect : HttpResponseBase
{
    public int aSelectCount, bSelectCount;
}

[MessageID(30902)]
public class HttpRequestClothActivitySpecialAwardReceive : HttpRequestCommon<HttpResponseClothActivitySpecialAwardReceive>
{
    public int clothID;
}

public class HttpResponseClothActivitySpecialAwardReceive : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30903)]
public class HttpRequestClothActivityFreeGiftReceive : HttpRequestCommon<HttpResponseClothActivityFreeGiftReceive>;

public class HttpResponseClothActivityFreeGiftReceive : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30910)]
public class HttpRequestSkinEvolutionActivityInfo : HttpRequestCommon<HttpResponseSkinEvolutionActivityInfo>;

public class HttpResponseSkinEvolutionActivityInfo : HttpResponseBase
{
    public SkinEvolutinActivityMyAwardInfo myAwardInfo;
    public SkinEvolutinActivityServerAwardInfo serverAwardInfo;
    public SkinEvolutinActivityDiamondGiftInfo diamondGift;
    public SkinEvolutinActivityRMBGiftInfo rmbGift;
    public SkinEvolutinActivityRMBDrawInfo drawInfo;
    public ActivityTime luckyToryInfo;
}

[MessageID(30911)]
public class HttpRequestSkinEvolutinActivityReceiveMyAward : HttpRequestCommon<HttpResponseSkinEvolutinActivityReceiveMyAward>
{
    public int receivedID;
}

public class HttpResponseSkinEvolutinActivityReceiveMyAward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30912)]
public class HttpRequestSkinEvolutinActivityReceiveServerAward : HttpRequestCommon<HttpResponseSkinEvolutinActivityReceiveServerAward>
{
    public int receivedID;
}

public class HttpResponseSkinEvolutinActivityReceiveServerAward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30913)]
public class HttpRequestSkinEvolutinActivityBuyDiamondGift : HttpRequestCommon<HttpResponseSkinEvolutinActivityBuyDiamondGift>;

public class HttpResponseSkinEvolutinActivityBuyDiamondGift : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30914)]
public class HttpRequestSkinEvolutinActivityReceiveRMBGift : HttpRequestCommon<HttpResponseSkinEvolutinActivityReceiveRMBGift>
{
    public int type;
}

public class HttpResponseSkinEvolutinActivityReceiveRMBGift : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31110)]
public class HttpRequestSkinResaleActivityInfo : HttpRequestCommon<HttpResponseSkinResaleActivityInfo>;

public class HttpResponseSkinResaleActivityInfo : HttpResponseBase
{
    public int residenceID;
    public ActivityTime voteTime, rmbDrawTime, diamondDrawTime, allCollectedTime;
    public SkinResaleVoteInfo voteInfo;
    public SkinResaleRmbDrawInfo rmbDrawInfo;
    public SkinResaleDiamondDrawInfo diamondDrawInfo;
    public SkinResaleAllCollectedInfo allCollectedInfo;
}

[MessageID(31111)]
public class HttpRequestSkinResalePublicAwards : HttpRequestCommon<HttpResponseSkinResalePublicAwards>;

public class HttpResponseSkinResalePublicAwards : HttpResponseBase
{
    public SkinResaleAwardInfo[] awards;
}

[MessageID(31112)]
public class HttpRequestSkinResaleMyAwards : HttpRequestCommon<HttpResponseSkinResaleMyAwards>
{
    public int startIndex;
}

public class HttpResponseSkinResaleMyAwards : HttpResponseBase
{
    public SkinResaleAwardInfo[] awards;
}

[MessageID(31113)]
public class HttpRequestSkinResaleVote : HttpRequestCommon<HttpResponseSkinResaleVote>
{
    public int select, count;
}

public class HttpResponseSkinResaleVote : HttpResponseBase
{
    public SkinResaleVoteInfo info;
}

[MessageID(31114)]
public class HttpRequestSkinResaleRMBDraw : HttpRequestCommon<HttpResponseSkinResaleRMBDraw>;

public class HttpResponseSkinResaleRMBDraw : HttpResponseBase
{
    public int skinID, count;
}

[MessageID(31115)]
public class HttpRequestSkinResaleDiamondDraw : HttpRequestCommon<HttpResponseSkinResaleDiamondDraw>
{
    public int drawType;
}

public class HttpResponseSkinResaleDiamondDraw : HttpResponseBase
{
    public SkinResaleDiamondDrawAwardInfo[] awards;
}

[MessageID(31116)]
public class HttpRequestSkinResaleAllCollectedReceiveAward : HttpRequestCommon<HttpResponseSkinResaleAllCollectedReceiveAward>;

public class HttpResponseSkinResaleAllCollectedReceiveAward : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(31117)]
public class HttpRequestSkinResalePointStoreInfo : HttpRequestCommon<HttpResponseSkinResalePointStore>;

public class HttpResponseSkinResalePointStore : HttpResponseBase
{
    public SkinResalePointStoreItemInfo[] items;
}

[MessageID(31118)]
public class HttpRequestSkinResalePlayChangeAnimation : HttpRequestCommon<HttpResponseBase>;

[MessageID(31119)]
public class HttpRequestSkinResalePointStoreBuy : HttpRequestCommon<HttpResponseSkinResalePointStoreBuy>
{
    public int buyID;
}

public class HttpResponseSkinResalePointStoreBuy : HttpResponseBase
{
    public ItemInfo[] items;
}

public class DownFrameInfo
{
    public uint activityId, pieceRestoreActivityId, usePieceRestoreCount;
    public uint[] ReceivedPieceRestoreActivityAwards, draw6_SkinIDAry;
    public int draw6_SkinID;
    public uint luckyToyGiftActivityId;
    public int luckyToyGiftState;
    public bool isNewluckyToyGift;
    public int residenceID;
}

public class UpFrameInfo
{
    public uint activityId, collectActivityId;
    public uint[] receivedCollectActivityAwards;
    public uint luckyToyRestoreActivityId, useLuckyToyRestoreCount;
    public uint[] ReceivedluckyToyRestoreActivityAwards, draw6_SkinIDAry;
    public int draw6_SkinID;
    public uint luckyToyGiftActivityId;
    public int luckyToyGiftState;
    public bool isNewluckyToyGift;
    public uint TheServerLuckyToyRestoreActivityId;
    public uint[] TheServerLuckyToyRestoreAwardStates;
    public uint TheServerExpendLuckyToy, MyExpendLuckyToy;
    public int Discount;
}

public class DiamondShootInfo
{
    public string playerName;
    public int diamond, time, roleID;
}

public class BuyAllPendantInfo
{
    public bool isBuy;
    public int buyCost, buyTicketCount, originalCost;
}

public class PendantDrawDiscount
{
    public int cost, originPrice, discountTimes;
}

public class PendantDrawInfo
{
    public int drawState;
    public int[] drawPendantIDs;
    public int drawCount, maxDraw = 3;
}

public class ClothActivityDiscountGiftInfo
{
    public int goodsID;
    public bool isBuy;
    public ActivityTime time;
}

public class ClothActivityFreeAwardInfo
{
    public int aSelectCount, bSelectCount, receiveStatus;
    public ActivityTime time;
}

public class ClothActivitySpecialAwardInfo
{
    public int[] receiveStatus;
    public ActivityTime time;
}

public class SkinEvolutinActivityDiamondGiftInfo
{
    public int cost;
    public bool isBuy;
    public ActivityTime time;
    public int limit, limitMax;
}

public class SkinEvolutinActivityMyAwardInfo
{
    public int[] receivedID;
    public ActivityTime time;
}

public class SkinEvolutinActivityRMBDrawInfo
{
    public uint[] draw6_SkinIDAry;
    public int draw6_SkinID;
    public ActivityTime time;
}

public class SkinEvolutinActivityRMBGiftInfo
{
    public ActivityTime time;
    public BuyButtonStateType buyState;
    public int limit, limitMax;
    public BuyButtonStateType buyState2;
    public int limit2, limitMax2;
}

public class SkinEvolutinActivityServerAwardInfo
{
    public int[] receivedID;
    public int serverEvolutonLevel;
    public ActivityTime time;
}

public class SkinResaleAllCollectedInfo
{
    public int receiveStatus;
}

public class SkinResaleDiamondDrawInfo
{
    public int freeCount, onceDrawCost, tenDrawCost, drawPoint, luckyPoint, luckyPointMax;
}

public class SkinResaleRmbDrawInfo
{
    public int skinID, buyStatus;
}

public class SkinResaleVoteInfo
{
    public int residenc1Votes, residenc2Votes, awardCount, voteToday;
}

public class SkinResaleAwardInfo
{
    public uint roleID;
    public string roleName;
    public int drawID, time;

    public override string ToString() => $"roleID={roleID} , roleName={roleName} , drawID={drawID} , time={time}";
}

public class SkinResaleDiamondDrawAwardInfo
{
    public int awardID;
    public ItemInfo[] item;
}

public class SkinResalePointStoreItemInfo
{
    public int id;
    public ItemInfo item;
    public int cost, state, priority;
}
