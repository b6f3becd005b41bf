/*
 * Defines the messages for bubbles, dress, pendants, decorations, clothes and cloth gifts. Many of
 * the requests are plain commands answered by the bare HttpResponseBase, while those that fetch
 * data name a class with fields. ClothGiftStoreInfo goes further and derives from its prices,
 * counts and time stamps whether an offer is discounted or free.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30213)]
public class HttpRequestChangeBubble : HttpRequestCommon<HttpResponseBase>
{
    public int Id;
}

[MessageID(30229)]
public class HttpRequestBuyAdornment : HttpRequestCommon<HttpResponseBase>
{
    public int itemID, itemType;
}

[MessageID(30232)]
public class HttpRequestChangeDress : HttpRequestCommon<HttpResponseBase>
{
    public int type, skinID, dressID;
}

[MessageID(30233)]
public class HttpRequestChangePendant : HttpRequestCommon<HttpResponseBase>
{
    public int skinID, pendantID;
}

[MessageID(30234)]
public class HttpRequestSellDropItem : HttpRequestCommon<HttpResponseBase>
{
    public int itemID;
}

[MessageID(30235)]
public class HttpRequestResidenceAwardStatus : HttpRequestCommon<HttpResponseResidenceAwardStatus>;

public class HttpResponseResidenceAwardStatus : HttpResponseBase
{
    public int[] receiveID, receiveFreeID;
}

/// <summary>
/// Returns the same class as HttpRequestResidenceAwardStatus, so the status after a claim can be
/// taken from this answer without a second request.
/// </summary>
[MessageID(30236)]
public class HttpRequestReceiveResidenceAward : HttpRequestCommon<HttpResponseResidenceAwardStatus>
{
    public int receiveID;
    public int[] receiveFreeID;
}

[MessageID(30237)]
public class HttpRequestChangePendantForUsing : HttpRequestCommon<HttpResponseBase>
{
    public int itemID;
}

[MessageID(30238)]
public class HttpRequestRenewPendant : HttpRequestCommon<HttpResponseBase>
{
    /// <summary>
    /// count starts at 1, while ticketCount starts at 0 and must be set if tickets are to be sent.
    /// </summary>
    public int HangWidgetStoreID, costType, count = 1, ticketCount;
}

[MessageID(30588)]
public class HttpRequestBuyDiscountDecoration : HttpRequestCommon<HttpResponseBase>
{
    public int[] ids;
}

[MessageID(30589)]
public class HttpRequestGetDecoration : HttpRequestCommon<HttpResponseGetDecoration>;

public class HttpResponseGetDecoration : HttpResponseBase
{
    public int decoration;
}

[MessageID(30840)]
public class HttpRequestBuyCloth : HttpRequestCommon<HttpResponseBase>
{
    public int clothID;
}

[MessageID(30841)]
public class HttpRequestDressCloth : HttpRequestCommon<HttpResponseBase>
{
    public int clothID;
}

[MessageID(30842)]
public class HttpRequestUndressCloth : HttpRequestCommon<HttpResponseBase>
{
    public int clothID;
}

[MessageID(30843)]
public class HttpRequestClothGiftStoreInfo : HttpRequestCommon<HttpResponseClothGiftStoreInfo>;

public class HttpResponseClothGiftStoreInfo : HttpResponseBase
{
    public ClothGiftStoreInfo[] infos;
}

[MessageID(30844)]
public class HttpRequestBuyClothGiftInfo : HttpRequestCommon<HttpResponseBuyClothGiftInfo>
{
    public int clothGiftID, buyCount;
}

public class HttpResponseBuyClothGiftInfo : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30845)]
public class HttpRequestOpenClothGift : HttpRequestCommon<HttpResponseBase>;

public class ClothGiftStoreInfo
{
    public int clothGiftID, dropItemID;
    public bool isNew;
    public int realPrice, price, disCountType, boughtCount, totalCount, expiredTimeStamp, discountExpiredTimeStamp;
    public RandomItemInfo[] items, extraItems;
    public int showPriority, ClothTypeID;

    /// <summary>An offer of which only so many can be bought.</summary>
    bool IsLimited => disCountType == 3;

    /// <summary>
    /// A negative discount time stamp means no end, while 0 counts as long past. The real price
    /// must also be below the full one. For a limited offer with realPrice 60, price 100 and
    /// totalCount 5, the result is true at boughtCount 4 and false at 5.
    /// </summary>
    public bool IsDiscount => (discountExpiredTimeStamp < 0 || discountExpiredTimeStamp >= UtcTimeStamp.Now)
        && realPrice < price && (!IsLimited || boughtCount < totalCount);

    /// <summary>
    /// In a limited offer realPrice applies while some are left and price once they are used up.
    /// With realPrice 0, price 50 and totalCount 1, it is free at boughtCount 0 and not at 1.
    /// Without a limit, realPrice alone decides. No expiry is checked here.
    /// </summary>
    public bool IsFree => IsLimited
        ? realPrice == 0 && boughtCount < totalCount || price == 0 && boughtCount >= totalCount
        : realPrice == 0;
}

public class RandomItemInfo
{
    public int itemID, itemCountMin, itemCountMax;

    /// <summary>
    /// A fixed amount shows one number, a range both: 5 and 5 give "x5", 1 and 3 give "x1-3".
    /// </summary>
    public string Amount => itemCountMin == itemCountMax ? $"x{itemCountMin}" : $"x{itemCountMin}-{itemCountMax}";
}
