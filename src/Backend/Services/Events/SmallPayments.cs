using GameMessages;

namespace Backend;

/// <summary>Packs for small change.</summary>
sealed class SmallPayments : Service
{
    public HttpResponseMicroPaymentActivityInfos Offers(HttpRequestMicroPaymentActivityInfos request) => new()
    {
        infos = All, expiredTimeStamp = Calendar.Week.endDate,
    };

    MicroPaymentActivityInfo[] All => [.. Packs.Small.Select(pack => new MicroPaymentActivityInfo
    {
        goodsId = pack.Goods, mainName = pack.Name, mainItemId = pack.Items[0].itemID, items = pack.Items, isPay = Me.paid.ContainsKey(pack.Goods),
    })];
}
