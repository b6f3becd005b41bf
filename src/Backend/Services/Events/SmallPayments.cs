using Game;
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
        goodsId = pack.Goods, mainName = pack.Name, mainItemId = pack.Items[0].itemID, items = pack.Items, isPay = Me.PaidThisWeek(pack.Goods) > 0,
    })];

    public override bool Sells(GoodsInfo goods) => Array.Exists(Packs.Small, pack => pack.Goods == goods.Id);

    public override void CheckOrder(Order order)
    {
        if (Me.PaidThisWeek(order.goodsID) > 0 || !World.Calendar.Runs(nameof(HttpResponseSettings.microPaymentTime)))
            throw new Refusal("这个礼包已经结束或买过了");
    }
}
