/*
 * Carries the messages of several skin, pendant and cloth events, grouped by number: 305xx for the
 * two-frame skin event, 307xx for the diamond shoot, 308xx for pendants and 309xx for cloth. In a
 * group, an info request fetches a snapshot of the event, and further requests then draw, buy,
 * select or claim. HttpRequestCommon ties a request to its reply type, and the plain classes at
 * the end are the nested parts of those replies. Nothing here checks or updates state, so a caller
 * that keeps a snapshot has to refresh it after an action.
 */
using LightNet;

namespace GameMessages;

[MessageID(30580)]
public class HttpRequestSkinActivity : HttpRequestCommon<HttpResponseSkinActivity>
{
    /// <summary>
    /// An int, not a bool, so callers set a number; it is 0 when left alone.
    /// </summary>
    public int isOpenUI;
}

public class HttpResponseSkinActivity : HttpResponseBase
{
    /// <summary>
    /// The two frames declare several members under the same names, such as draw6_SkinID and
    /// luckyToyGiftState. They are separate copies, so read them from the frame being shown.
    /// </summary>
    public UpFrameInfo upFrameInfo;
    public DownFrameInfo downFrameInfo;
    public uint luckyToyActivityId;
    /// <summary>
    /// The time windows sit beside the frames, not inside them, so code that is handed just a frame
    /// can't tell whether its event is running.
    /// </summary>
    public ActivityTime luckyToyTime, pieceRestoreTime, luckyToyGiftTime, draw6YuanTime, doublePieceTime;
}

/// <summary>
/// The reply type is the bare base class, with no item list or new claim state declared for it. A
/// cached receivedCollectActivityAwards therefore needs a fresh 30580 reply, or a change by the
/// caller, to show the claim.
/// </summary>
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
    /// <summary>
    /// Signed here, while the other claims by awardId in this group take uint; an id held as uint
    /// needs a cast.
    /// </summary>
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
    /// <summary>
    /// The elements are records of a player and an amount. Despite the similar name they have
    /// nothing in common with HttpResponseDiamondShootInfo, which describes the caller's prices and
    /// remaining tries.
    /// </summary>
    public DiamondShootInfo[] awardInfos;
}

[MessageID(30702)]
public class HttpRequestDiamondShootAward : HttpRequestCommon<HttpResponseDiamondShootAward>;

public class HttpResponseDiamondShootAward : HttpResponseBase
{
    /// <summary>
    /// The result is a level and not an item list, so the caller has to map it to an award itself.
    /// </summary>
    public int awardLevel;
}

[MessageID(30820)]
public class HttpRequestPendantDownActivity : HttpRequestCommon<HttpResponsePendantDownActivity>;

public class HttpResponsePendantDownActivity : HttpResponseBase
{
    public int groupID;
    public bool isFull;
    /// <summary>
    /// The windows are separate, so the draw, the buy-all offer, the raised odds and the discount
    /// can start and end independently of one another.
    /// </summary>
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
    /// <summary>
    /// The same pair of counts appears in ClothActivityFreeAwardInfo, so after a selection these
    /// values can be copied there without asking for 30900 again.
    /// </summary>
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

public class DownFrameInfo
{
    public uint activityId, pieceRestoreActivityId, usePieceRestoreCount;
    /// <summary>
    /// The skin ids in this array are uint while draw6_SkinID is int, so comparing or searching one
    /// with the other needs a conversion.
    /// </summary>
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
    /// <summary>
    /// The initializer belongs to maxDraw alone; drawCount starts at 0. A newly built object
    /// therefore reads as 0 of 3 draws until other values are assigned.
    /// </summary>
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
    /// <summary>
    /// An array here, but a single int of the same name in ClothActivityFreeAwardInfo, so code for
    /// one does not fit the other.
    /// </summary>
    public int[] receiveStatus;
    public ActivityTime time;
}
