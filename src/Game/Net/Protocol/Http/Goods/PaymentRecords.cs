/*
 * Carries the messages for purchases: cards and first-charge rewards, payment links and orders,
 * checks of store receipts, and recharge events. A purchase can pass through an order request,
 * whose reply has the order id and product data for the payment channel, and then a validation
 * request that sends signed proof and gets back a goodsID. Apart from one computed countdown the
 * types hold data, and no signature is made or checked here.
 */
using LightNet;

namespace GameMessages;

[MessageID(30150)]
public class HttpRequestGetMyVipInfo : HttpRequestCommon<HttpResponseMyVipInfo>;

public class HttpResponseMyVipInfo : HttpResponseBase
{
    /// <summary>
    /// Held as long, while expiredTimeStamp further down is int; don't narrow these when passing
    /// them on.
    /// </summary>
    public long monthCardExpireTime, weekCardExpireTime;
    public bool isReceiveMonthCard, isReceiveWeekCard;
}

[MessageID(30152)]
public class HttpRequestReceiveVipInfo : HttpRequestCommon<HttpResponseBase>
{
    public int type;
}

[MessageID(30153)]
public class HttpRequestReceiveFirstCharge : HttpRequestCommon<HttpResponseReceiveFirstCharge>;

public class HttpResponseReceiveFirstCharge : HttpResponseBase
{
    public ItemInfo[] itemList;
}

[MessageID(30171)]
public class HttpRequestGetPayUrl : HttpRequestCommon<HttpResponseGetPayUrl>
{
    public int itemID, time;
    public string openID, openKey, param;
}

public class HttpResponseGetPayUrl : HttpResponseBase
{
    public string payUrl;
}

[MessageID(30200)]
public class HttpRequestGetCpOrderID : HttpRequestCommon<HttpResponseGetCpOrderID>
{
    public int goodsID;
    public string openID, openKey, pf, pfKey;
    public int payType;
    public string dataeyeUID, param;
}

public class HttpResponseGetCpOrderID : HttpResponseBase
{
    public string cpOrderID, transNo, signature;
    /// <summary>
    /// The goodsID comes back with the order, so a handler can tell which product it belongs to
    /// without keeping the request.
    /// </summary>
    public int goodsID, price, count;
    public string channelProductID, payCallbackURL, cpOrderInfo, extInfo;
}

[MessageID(30201)]
public class HttpRequestValidateReceipt : HttpRequestCommon<HttpResponseValidateReceipt>
{
    public string channelProductID, receipt, dataeyeUID, sign;
}

public class HttpResponseValidateReceipt : HttpResponseBase
{
    public int goodsID;
}

/// <summary>
/// Reuses the reply of 30201, so both ways of proving a purchase end in the same handling of
/// goodsID.
/// </summary>
[MessageID(30202)]
public class HttpRequestPaymentValidate : HttpRequestCommon<HttpResponseValidateReceipt>
{
    public string productData, sign, alg;
}

/// <summary>
/// Sends the same three fields as 30202 but names the bare base reply, so no goodsID is declared
/// for the caller to read.
/// </summary>
[MessageID(30203)]
public class HttpRequestConfirmRestore : HttpRequestCommon<HttpResponseBase>
{
    public string productData, sign, alg;
}

[MessageID(30300)]
public class HttpRequestRechargeSugarBean : HttpRequestCommon<HttpResponseRechargeSugarBean>
{
    public int goodsID;
}

public class HttpResponseRechargeSugarBean : HttpResponseBase
{
    public int goodsID, count;
}

[MessageID(30432)]
public class HttpRequestVerificationPay : HttpRequestCommon<HttpResponseVerificationPay>
{
    public int goodsID;
}

public class HttpResponseVerificationPay : HttpResponseBase
{
    public int type;
    public int[] paras;
}

/// <summary>
/// Also marked with ICanWait, which adds no members here; code that tests for that interface will
/// treat this request differently from its neighbours.
/// </summary>
[MessageID(30680)]
public class HttpRequestMicroPaymentActivityInfos : HttpRequestCommon<HttpResponseMicroPaymentActivityInfos>, ICanWait;

public class HttpResponseMicroPaymentActivityInfos : HttpResponseBase
{
    public MicroPaymentActivityInfo[] infos;
    public int expiredTimeStamp;
    /// <summary>
    /// Worked out anew at each read and never stored, so two reads can differ. Take it once when
    /// several decisions must agree.
    /// </summary>
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);
}

[MessageID(30681)]
public class HttpRequestCumulationRechargeInfos : HttpRequestCommon<HttpResponseCumulationRechargeInfos>;

public class HttpResponseCumulationRechargeInfos : HttpResponseBase
{
    public int recharge;
    /// <summary>
    /// An array of numbers, not one flag; the claim request names a single entry by its index.
    /// </summary>
    public int[] hadReceive;
}

[MessageID(30682)]
public class HttpRequestCumulationRechargeReceive : HttpRequestCommon<HttpResponseCumulationRechargeReceive>
{
    public int index;
}

public class HttpResponseCumulationRechargeReceive : HttpResponseBase
{
    public ItemInfo[] item;
}

public class MicroPaymentActivityInfo
{
    public int goodsId;
    public string mainName;
    public int mainItemId;
    public ItemInfo[] items;
    public bool isPay;
}
