/*
 * Defines the messages of the shops: the random store, common store, direct shop, piece store,
 * suit prices and directional gifts, with the records that their answers contain. A request is
 * tied to its answer class by the type argument of HttpRequestCommon and is numbered by its
 * MessageID attribute. Usually one message fetches a list and another buys from it, using ids
 * found in that list. A few records add small derived values, such as the time left on a gift or
 * whether an item is paid for with an advert, computed when they are read.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30124)]
public class HttpRequestGetRandomStoreInfo : HttpRequestCommon<HttpResponseRandomStoreInfo>;

/// <summary>
/// Adds no fields of its own; the random store's goods come in HttpResponseRandomStore instead.
/// </summary>
public class HttpResponseRandomStoreInfo : HttpResponseBase;

[MessageID(30132)]
public class HttpRequestRefreshGoodsStatus : HttpRequestCommon<HttpResponseRefreshGoodsStatus>;

public class HttpResponseRefreshGoodsStatus : HttpResponseBase
{
    public GoodsStatus[] goodsStatus;
}

[MessageID(30240)]
public class HttpRequestRandomStore : HttpRequestCommon<HttpResponseRandomStore>;

/// <summary>
/// Answers both HttpRequestRandomStore and HttpRequestRefreshRandomStore, so a caller can treat a
/// refresh like a first load, and a changed field affects both messages.
/// </summary>
public class HttpResponseRandomStore : HttpResponseBase
{
    public int refreshTime, nextRefreshTime, leftRefreshTimes, nextRefreshCost;
    public string[] refrshTimePoints;
    public RandomGoodsInfo[] items;
    public int localLastRefreshTime;
}

[MessageID(30241)]
public class HttpRequestRefreshRandomStore : HttpRequestCommon<HttpResponseRandomStore>;

[MessageID(30242)]
public class HttpRequestBuyRandomGoods : HttpRequestCommon<HttpResponseBuyRandomGoods>
{
    /// <summary>
    /// The names match refreshTime in HttpResponseRandomStore and pos and id in RandomGoodsInfo, so
    /// a purchase can be filled from the list on display.
    /// </summary>
    public int refreshTime, pos, id;
}

public class HttpResponseBuyRandomGoods : HttpResponseBase
{
    public int id;
    public ItemInfo item;
}

[MessageID(30460)]
public class HttpRequestHangWidgetGifts : HttpRequestCommon<HttpResponseHangWidgetGifts>;

public class HttpResponseHangWidgetGifts : HttpResponseBase
{
    public HangWidgetGiftInfo[] gifts;
}

[MessageID(30540)]
public class HttpRequestDirectionalGift : HttpRequestCommon<HttpResponseDirectionalGift>
{
    public int type;
}

public class HttpResponseDirectionalGift : HttpResponseBase
{
    public DirectionalGift gift;
}

[MessageID(30541)]
public class HttpRequestDirectionalGiftForLogin : HttpRequestCommon<HttpResponseDirectionalGifts>;

public class HttpResponseDirectionalGifts : HttpResponseBase
{
    /// <summary>
    /// Each gift has a named slot, not an array entry. A slot that is never assigned stays null, so
    /// test it before reading its times.
    /// </summary>
    public DirectionalGift luckyToyGift, randomStoreGift, evolutionGift, firstRechargeGift;
}

[MessageID(30550)]
public class HttpRequestCommonStore : HttpRequestCommon<HttpResponseCommonStore>
{
    public int type;
}

public class HttpResponseCommonStore : HttpResponseBase
{
    public CommonGoodsInfo[] items;
}

[MessageID(30551)]
public class HttpRequestBuyCommonGoods : HttpRequestCommon<HttpResponseBuyCommonGoods>
{
    public int type, id;
}

public class HttpResponseBuyCommonGoods : HttpResponseBase
{
    public ItemInfo info;
}

[MessageID(30552)]
public class HttpRequestCommonStoreRecords : HttpRequestCommon<HttpResponseCommonStoreRecords>
{
    /// <summary>
    /// The request gives a start but no length, so the caller must go by the length of the records
    /// array to see how many came.
    /// </summary>
    public int startIndex;
}

public class HttpResponseCommonStoreRecords : HttpResponseBase
{
    public CommonStoreRecords[] records;
}

[MessageID(30966)]
public class HttpRequestDirectShop : HttpRequestCommon<HttpResponseDirectShop>
{
    public int type;
}

public class HttpResponseDirectShop : HttpResponseBase
{
    public DirectShopItem[] items;
}

[MessageID(30967)]
public class HttpRequestDirectShopBuy : HttpRequestCommon<HttpResponseDirectShopBuy>
{
    public int ID;
}

public class HttpResponseDirectShopBuy : HttpResponseBase
{
    public int buyTimes;
    public ItemInfo[] items;
}

[MessageID(31550)]
public class HttpRequestSuitPrice : HttpRequestCommon<HttpResponseSuitPrice>
{
    public int suitId;
}

public class HttpResponseSuitPrice : HttpResponseBase
{
    public int price;
}

[MessageID(31551)]
public class HttpRequestBuyDirecItem : HttpRequestCommon<HttpResponseBuyDirecItem>
{
    /// <summary>
    /// Unless a caller sets it, count is 1, which makes a plain purchase buy one item.
    /// </summary>
    public int type, id, count = 1;
}

public class HttpResponseBuyDirecItem : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31552)]
public class HttpRequestSixSkinStoreInfo : HttpRequestCommon<HttpResponseSixSkinStoreInfo>;

public class HttpResponseSixSkinStoreInfo : HttpResponseBase
{
    public int residence;
    public DiretStoreResidencesDrawInfo[] datas;
}

[MessageID(31553)]
public class HttpRequesDiretStoreDrawSkin : HttpRequestCommon<HttpResponseDiretStoreDrawSkin>
{
    public int id;
}

public class HttpResponseDiretStoreDrawSkin : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31554)]
public class HttpRequestPieceStoreInfo : HttpRequestCommon<HttpResponsePieceStoreInfo>;

public class HttpResponsePieceStoreInfo : HttpResponseBase
{
    public PieceStoreItem[] datas;
}

[MessageID(31555)]
public class HttpRequestSelectDrawResidencesId : HttpRequestCommon<HttpResponseBase>
{
    public int id;
}

/// <summary>
/// Shares HttpResponsePieceStoreInfo with HttpRequestPieceStoreInfo, so both answers carry
/// PieceStoreItem entries; the message numbers tell the requests apart.
/// </summary>
[MessageID(31556)]
public class HttpRequestGlobalPieceStoreInfo : HttpRequestCommon<HttpResponsePieceStoreInfo>;

public class GoodsStatus
{
    public byte status;
    public int goodsID;
}

public class RandomGoodsInfo
{
    /// <summary>
    /// A priceType of 3 is not enough for IsAdGoods: adverts must also be enabled at the moment of
    /// reading. The same item can therefore change its result without any field here changing.
    /// </summary>
    public int id, pos, type, price, realPrice, priceType;
    public bool sold;
    public int count;

    /// <summary>Paid by watching an advert.</summary>
    public bool IsAdGoods => priceType == 3 && AdSDKManager.Inst.AdEnabled;

    /// <summary>
    /// Text for logs. It prints price but leaves out realPrice, so it does not show the two prices
    /// side by side.
    /// </summary>
    public override string ToString() => $"[pos = {pos} , type = {type} , id = {id} , price = {price} ,priceType = {priceType} "
        + $",count = {count},sold={sold} ]";
}

public class HangWidgetGiftInfo
{
    public int giftID, goodsID, itemID;
    public ItemInfo[] awards;
    public bool purchased;
    public int boxID;
    public string imageURL;
}

public class CommonGoodsInfo
{
    public int id, tableID, price, priceType, count, stock;
    public bool canBuy;
    /// <summary>
    /// Starts at -1, so an item whose end time was never filled in differs from one that carries an
    /// explicit 0.
    /// </summary>
    public int endStamp = -1;
    public int[] conditions, extraParams;
}

public class CommonStoreRecords
{
    public int time, id, count;
}

public class DirectionalGift
{
    /// <summary>
    /// The two time stamps are the stored values; the matching "Left" properties derive from them.
    /// Change a stamp and the next read of its property follows, with nothing else to update.
    /// </summary>
    public int type, refreshTimeStamp, giftId, goodsId, price, oldPrice;
    public uint rebate;
    public int[] items, counts;
    public int expiredTimeStamp;
    public bool isShowed;
    /// <summary>
    /// Worked out anew at each read, so a countdown must read it again and not keep the first
    /// result.
    /// </summary>
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);
    public int refreshTimeLeft => Expiry.Left(refreshTimeStamp);
}

public class DirectShopItem
{
    public int id, iconType;
    public ItemInfo[] items;
    public int label;
    public string name;
    public int buyLimited, buyTimes, originPrice, buyPrice, rmbPayId, buyType;
}

/// <summary>
/// Derives from HttpResponseBase although it also serves as an array element in
/// HttpResponseSixSkinStoreInfo; it therefore carries the inherited members as well.
/// </summary>
public class DiretStoreResidencesDrawInfo : HttpResponseBase
{
    public int residencesId, skinId;
}

public class PieceStoreItem : HttpResponseBase
{
    /// <summary>
    /// curChange is the step that updateOldGlobalLimit adds to oldGlobalLimit, and globalLimit is
    /// the ceiling for the result.
    /// </summary>
    public int id, limit, globalLimit, oldGlobalLimit, curChange;

    /// <summary>
    /// Moves the old value one step towards the new one without passing it. With oldGlobalLimit 5,
    /// curChange 3 and globalLimit 7, the first call gives 7 and further calls stay there.
    /// curChange is not cleared, so below the ceiling a second call adds it again. There is no
    /// lower bound: a negative step keeps lowering the value.
    /// </summary>
    public void updateOldGlobalLimit() => oldGlobalLimit = Math.Min(oldGlobalLimit + curChange, globalLimit);
}
