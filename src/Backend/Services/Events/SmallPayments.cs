/*
 * Offers lists the packs with what the player has already paid for this week, and marks the weekly
 * Run as seen, which makes States drop the red point. Sells knows its goods by their ids in
 * Packs.Small. CheckOrder allows each pack once a week, and only while the window runs.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Packs for small change. They call for the player until the week's have been looked at.</summary>
sealed class SmallPayments : WeeklyEvent
{
    const string c_Window = nameof(HttpResponseSettings.microPaymentTime), c_Seen = "seen";

    public override IEnumerable<ModuleState> States() =>
        World.Calendar.Runs(c_Window) && Run.Count(c_Seen) == 0 ? [new(ModuleType.MICROPAYMENT_REDPOINT, 1)] : [];

    public HttpResponseMicroPaymentActivityInfos Offers(HttpRequestMicroPaymentActivityInfos request)
    {
        // Set rather than added to, so opening the list again changes nothing.
        Run.counts[c_Seen] = 1;
        return new() { infos = All, expiredTimeStamp = Calendar.Week.endDate };
    }

    MicroPaymentActivityInfo[] All => [.. Packs.Small.Select(pack => new MicroPaymentActivityInfo
    {
        goodsId = pack.Goods, mainName = pack.Name, mainItemId = pack.Items[0].itemID, items = pack.Items, isPay = Me.PaidThisWeek(pack.Goods) > 0,
    })];

    public override bool Sells(GoodsInfo goods) => Array.Exists(Packs.Small, pack => pack.Goods == goods.Id);

    public override void CheckOrder(Order order)
    {
        if (Me.PaidThisWeek(order.goodsID) > 0 || !World.Calendar.Runs(c_Window))
            throw new Refusal("这个礼包已经结束或买过了");
    }
}
