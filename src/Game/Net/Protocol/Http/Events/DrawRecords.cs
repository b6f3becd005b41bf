/*
 * Carries the data of several separate draw events: the wheel, the lucky toy, the decorate draws,
 * the koi fish and the wishing draw. They share a file and the request-to-reply pairing through
 * HttpRequestCommon, but not an ID range, so a new message needs an ID checked against the other
 * events as well. Helper classes such as WheelRewardInfo and LuckyToyInfo are the elements of
 * response arrays. The code that does work is small: WheelRewardInfo formats itself as text, and
 * LuckToyItemInfo copies the fields of a plain ItemInfo into itself.
 */
using LightNet;

namespace GameMessages;

[MessageID(30111)]
public class HttpRequestWheelInfo : HttpRequestCommon<HttpResponseWheelInfo>;

public class HttpResponseWheelInfo : HttpResponseBase
{
    public int luckyCoin, type, remainTimes, startTime, endTime;
}

[MessageID(30112)]
public class HttpRequestWheelFlushRewardPublic : HttpRequestCommon<HttpResponseWheelFlushRewardPublic>;

public class HttpResponseWheelFlushRewardPublic : HttpResponseBase
{
    public int wheelDiamondsPool;
    public WheelRewardInfo[] rewardList;
}

/// <summary>
/// Unlike the public and entity reward lists, this one takes a startIndex, which is sent as 0 when
/// the caller leaves it unset. All three replies use WheelRewardInfo elements.
/// </summary>
[MessageID(30113)]
public class HttpRequestWheelFlushRewardMy : HttpRequestCommon<HttpResponseWheelFlushRewardMy>
{
    public int startIndex;
}

public class HttpResponseWheelFlushRewardMy : HttpResponseBase
{
    public WheelRewardInfo[] rewardList;
}

[MessageID(30114)]
public class HttpRequestWheelClick : HttpRequestCommon<HttpResponseWheelClick>;

public class HttpResponseWheelClick : HttpResponseBase
{
    /// <summary>
    /// The prize is a single item held in two plain ints, whereas HttpResponseWheelTurn returns an
    /// ItemInfo array that can hold several.
    /// </summary>
    public int gridID, itemID, itemCount, remainTimes;
}

/// <summary>
/// Sends the same set of fields that HttpResponseRewardAddress returns, so a field added to one is
/// normally needed in the other. The reply is the bare base class and does not echo the stored
/// values.
/// </summary>
[MessageID(30115)]
public class HttpRequestChangeRewardAddress : HttpRequestCommon<HttpResponseBase>
{
    public string name, phone, address, postcode, qq;
}

[MessageID(30116)]
public class HttpRequestRewardAddress : HttpRequestCommon<HttpResponseRewardAddress>;

public class HttpResponseRewardAddress : HttpResponseBase
{
    public string name, phone, address, postcode, qq;
}

[MessageID(30117)]
public class HttpRequestWheelFlushRewardEntity : HttpRequestCommon<HttpResponseWheelFlushRewardEntity>;

public class HttpResponseWheelFlushRewardEntity : HttpResponseBase
{
    public WheelRewardInfo[] rewardList;
}

[MessageID(30118)]
public class HttpRequestWheelTurn : HttpRequestCommon<HttpResponseWheelTurn>
{
    public int wheelType;
}

public class HttpResponseWheelTurn : HttpResponseBase
{
    public int gridID, type;
    public ItemInfo[] rewardInfo;
}

[MessageID(30250)]
public class HttpRequestLuckyToyInfo : HttpRequestCommon<HttpResponseLuckyToyInfo>;

public class HttpResponseLuckyToyInfo : HttpResponseBase
{
    public LuckyToyInfo[] infos;
}

[MessageID(30251)]
public class HttpRequestPlayLuckyToy : HttpRequestCommon<HttpResponsePlayLuckyToy>
{
    /// <summary>
    /// isActivity is an int, and C# does not convert int to bool implicitly, so callers have to set
    /// and compare a number.
    /// </summary>
    public int isActivity, luckyToyID, drawType;
}

public class HttpResponsePlayLuckyToy : HttpResponseBase
{
    public LuckToyItemInfo[] awards, items;
    /// <summary>
    /// Typed as DrawType here, while the requests for playing and for buying debris send drawType
    /// as an int; keep the two representations in step.
    /// </summary>
    public DrawType drawType;
}

[MessageID(30252)]
public class HttpRequestBuyUniversalDebris : HttpRequestCommon<HttpResponseBuyUniversalDebris>
{
    public int drawType, luckyToyID;
}

public class HttpResponseBuyUniversalDebris : HttpResponseBase
{
    public ItemInfo[] debris, tickets;
}

/// <summary>
/// The request name is singular and the response name plural, so the pair does not follow the usual
/// matching of names.
/// </summary>
[MessageID(30253)]
public class HttpRequestLuckyToyNotice : HttpRequestCommon<HttpResponseLuckyToyNotices>
{
    public int luckyToyID;
}

public class HttpResponseLuckyToyNotices : HttpResponseBase
{
    public LuckyToyNoticeItem[] datas;
}

[MessageID(30940)]
public class HttpRequestNewDecorateDrawInfo : HttpRequestCommon<HttpResponseNewDecorateDrawInfo>;

public class HttpResponseNewDecorateDrawInfo : HttpResponseBase
{
    public int drawCount, totalCount, paidSt;
    public ItemInfo[] awardList;
}

[MessageID(30941)]
public class HttpRequestNewDecorateDraw : HttpRequestCommon<HttpResponseNewDecorateDraw>;

public class HttpResponseNewDecorateDraw : HttpResponseBase
{
    public int dropItemID;
    public ItemInfo[] realRewardList;
}

[MessageID(30942)]
public class HttpRequestDecorateLotteryInfo : HttpRequestCommon<HttpResponseDecorateLotteryInfo>
{
    /// <summary>
    /// The flag travels inside the info query itself, so one message covers both uses. An unset
    /// field goes out as 0.
    /// </summary>
    public int isReset;
}

public class HttpResponseDecorateLotteryInfo : HttpResponseBase
{
    public int drawCount, totalCount, resetCards, diamonds;
    public DecorateLotteryDrawInfo[] items;
}

[MessageID(30943)]
public class HttpRequestDecorateDraw : HttpRequestCommon<HttpResponseDecorateDraw>;

public class HttpResponseDecorateDraw : HttpResponseBase
{
    /// <summary>
    /// The outcome of the draw has its own flag, separate from whatever HttpResponseBase reports,
    /// so check it before relying on rewards.
    /// </summary>
    public bool isFailed;
    public int itemIndex, nextDiamonds, resetCards;
    public ItemInfo[] rewards;
}

[MessageID(30947)]
public class HttpRequestKoiFishActivityInfo : HttpRequestCommon<HttpResponseKoiFishActivityInfo>;

public class HttpResponseKoiFishActivityInfo : HttpResponseBase
{
    public KoiFishActivityInfo[] info;
}

[MessageID(30948)]
public class HttpRequestKoiFishActivityReceiveAward : HttpRequestCommon<HttpResponseKoiFishActivityReceiveAward>;

public class HttpResponseKoiFishActivityReceiveAward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30949)]
public class HttpRequestOpenNextKoiFish : HttpRequestCommon<HttpResponseOpenNextKoiFish>;

/// <summary>
/// Adds nothing to the base class. The dedicated type still gives HttpRequestOpenNextKoiFish its
/// own reply, to which fields can be added without touching other messages.
/// </summary>
public class HttpResponseOpenNextKoiFish : HttpResponseBase;

[MessageID(30952)]
public class HttpRequestKoiFishAwardList : HttpRequestCommon<HttpResponseKoiFishAwardList>
{
    public int index;
}

public class HttpResponseKoiFishAwardList : HttpResponseBase
{
    public KoiFishAwardInfo[] awardInfos;
}

[MessageID(30953)]
public class HttpRequestAwardList : HttpRequestCommon<HttpResponseAwardList>
{
    public int type;
}

public class HttpResponseAwardList : HttpResponseBase
{
    public AwardInfo[] infos;
}

[MessageID(30954)]
public class HttpRequestDecorateAwardList : HttpRequestCommon<HttpResponseDecorateAwardList>
{
    public int type;
}

public class HttpResponseDecorateAwardList : HttpResponseBase
{
    /// <summary>
    /// Plain numbers only; the reply to HttpRequestMyDecorateAwardInfoList pairs its numbers with a
    /// timeStamp through MyDecorateAwardInfo.
    /// </summary>
    public int[] ids;
}

[MessageID(30955)]
public class HttpRequestMyDecorateAwardInfoList : HttpRequestCommon<HttpResponseMyDecorateAwardInfoList>
{
    public int type;
}

public class HttpResponseMyDecorateAwardInfoList : HttpResponseBase
{
    public MyDecorateAwardInfo[] awards;
}

[MessageID(31540)]
public class HttpRequestWishingDrawInfo : HttpRequestCommon<HttpResponseWishingDrawInfo>;

public class HttpResponseWishingDrawInfo : HttpResponseBase
{
    public int WishingDrawRefTime;
    public WishingDrawWinnerData[] luckyList;
    public int count;
    public WishingDrawAwardData[] awardList;
    public ItemInfo joinAward;
    public int type, factor;
}

[MessageID(31541)]
public class HttpRequestJoinWishingDraw : HttpRequestCommon<HttpResponseJoinWishingDraw>
{
    public int id;
}

public class HttpResponseJoinWishingDraw : HttpResponseBase
{
    public int type;
}

[MessageID(31542)]
public class HttpRequestReceiveWishingDrawAward : HttpRequestCommon<HttpResponseReceiveWishingDrawAward>;

public class HttpResponseReceiveWishingDrawAward : HttpResponseBase
{
    public ItemInfo[] items;
}

public class WheelRewardInfo
{
    public uint roleID;
    public string roleName;
    public int itemID, itemCount, time;
    public bool isSuperReward;

    /// <summary>
    /// Prints every field this class declares, with isSuperReward labelled isSuper. Subclasses
    /// inherit the text unchanged, so a LuckyToyNoticeItem prints without its type. A null roleName
    /// appears as an empty string.
    /// </summary>
    public override string ToString() => $"roleID={roleID} , roleName={roleName} , itemID={itemID} , "
        + $"itemCount={itemCount} , time={time} , isSuper={isSuperReward}";
}

/// <summary>
/// Extends ItemInfo with a skillID, so an instance can be used wherever an ItemInfo is expected.
/// </summary>
public class LuckToyItemInfo : ItemInfo
{
    public int skillID;

    /// <summary>
    /// Overwrites six inherited fields with those of info and leaves skillID alone: copying an item
    /// with itemID 5 and itemCount 2 into an object whose skillID is 9 gives 5, 2 and still 9. The
    /// parameter lists are assigned without being cloned, so if they are reference types both
    /// objects share them afterwards. A null info throws before any field changes. A field added to
    /// ItemInfo must be added here too, or it will be silently left out.
    /// </summary>
    public void SetItemInfo(ItemInfo info)
    {
        (itemID, itemCount) = (info.itemID, info.itemCount);
        (exchangeItemID, exchangeItemCount) = (info.exchangeItemID, info.exchangeItemCount);
        (paramItemList, paramCountList) = (info.paramItemList, info.paramCountList);
    }
}

public class LuckyToyInfo
{
    /// <summary>
    /// Holds two sets of prices, singlePrice with multiplePrice and coinPrice with coinTenPrice, so
    /// a caller has to pick the set that fits the way of paying. The spelling coinFreeReaminCount
    /// is the actual member name.
    /// </summary>
    public int id, singlePrice, multiplePrice, coinPrice, coinTenPrice, coinFreeTime, coinFreeReaminCount, coinFreeAllCount,
        buyMore, ticketCount, discountPrice, discountTimes, rewardTypeID;
}

public class LuckyToyNoticeItem : WheelRewardInfo
{
    public int type;
}

public class DecorateLotteryDrawInfo
{
    public int dropItemID, count, hadDrew;
}

public class KoiFishActivityInfo
{
    public int buyState, count;
}

public class KoiFishAwardInfo
{
    public string playerName;
    /// <summary>
    /// Here roleID is a signed int, unlike the uint in WheelRewardInfo, so moving a value between
    /// them needs a cast.
    /// </summary>
    public int diamond, time, roleID;
}

public class AwardInfo
{
    public int roleId;
    public string playerName;
    public ItemInfo[] itemIDs;
    public int time;
}

public class MyDecorateAwardInfo
{
    public int id, timeStamp;
}

/// <summary>
/// Used as an element of awardList in HttpResponseWishingDrawInfo, not as the reply type of a
/// request here, although it derives from HttpResponseBase and so carries the base members too.
/// </summary>
public class WishingDrawAwardData : HttpResponseBase
{
    public int id;
    public ItemInfo item;
    public int num, worth, hot, type;
}

public class WishingDrawWinnerData : HttpResponseBase
{
    /// <summary>
    /// Roles and names are arrays while item is single, so one entry can list several winners of
    /// the same prize. Nothing but position can link a name to a role.
    /// </summary>
    public int[] roleId;
    public string[] name;
    public uint count;
    public ItemInfo item;
}
