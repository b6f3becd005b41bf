using Game;
using GameMessages;

namespace Backend;

/// <summary>Packs for small change, and presents for what was paid in total.</summary>
sealed class SmallPayments : Service
{
    const string c_Tier = "tier";

    public HttpResponseMicroPaymentActivityInfos Offers(HttpRequestMicroPaymentActivityInfos request) => new()
    {
        infos = All, expiredTimeStamp = Calendar.Week.endDate,
    };

    public HttpResponseNationalMicroPay OffersWithPresent(HttpRequestNationalMicroPay request) =>
        new() { infos = All, refreshTS = Calendar.Week.endDate, isFreeGot = Me.Today(nameof(SmallPayments)) > 0, luckyValue = Me.info.totalGiftValue };

    public HttpResponseNationalMicroPayFree Present(HttpRequestNationalMicroPayFree request)
    {
        if (Me.Today(nameof(SmallPayments)) > 0) throw new Refusal(Problem.AlreadyClaimed);
        Me.CountToday(nameof(SmallPayments));
        return new() { awards = [Me.Grant(Account.Gold, 300)] };
    }

    public HttpResponseCumulationRechargeInfos Total(HttpRequestCumulationRechargeInfos request) => new()
    {
        recharge = Paid, hadReceive = [.. Enumerable.Range(1, LocalResources.CumulationRecharge.Count).Where(tier => Run.Count($"{c_Tier} {tier}") > 0)],
    };

    public HttpResponseCumulationRechargeReceive Receive(HttpRequestCumulationRechargeReceive request)
    {
        if (request.index < 1 || request.index > LocalResources.CumulationRecharge.Count) throw new Refusal(Problem.Unreadable);
        CumulationRechargeInfo tier = LocalResources.CumulationRecharge[request.index - 1];
        if (Paid < tier.RechargeAmount) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{c_Tier} {request.index}");
        return new() { item = Me.Grant(Luck.Items(tier.AwardItemList, tier.AwardCountList)) };
    }

    EventRun Run => Me.Always(nameof(SmallPayments));
    int Paid => Me.paid.Sum(static goods => goods.Value * (LocalResources.GoodsTable.Find(goods.Key)?.Price ?? 0)) / 10;

    MicroPaymentActivityInfo[] All => [.. Packs.Small.Select(pack => new MicroPaymentActivityInfo
    {
        goodsId = pack.Goods, mainName = pack.Name, mainItemId = pack.Items[0].itemID, items = pack.Items, isPay = Me.paid.ContainsKey(pack.Goods),
    })];
}
