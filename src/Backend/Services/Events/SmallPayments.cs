using GameMessages;

namespace Backend;

/// <summary>Packs for small change.</summary>
sealed class SmallPayments : Service
{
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

    MicroPaymentActivityInfo[] All => [.. Packs.Small.Select(pack => new MicroPaymentActivityInfo
    {
        goodsId = pack.Goods, mainName = pack.Name, mainItemId = pack.Items[0].itemID, items = pack.Items, isPay = Me.paid.ContainsKey(pack.Goods),
    })];
}
