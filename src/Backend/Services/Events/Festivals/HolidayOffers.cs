/*
 * Offers a free present and three packs, each once a day, while the holiday window runs. The
 * present is taken through Present; the packs pass through Sells, CheckOrder and Deliver. Both
 * limits rest on the account's daily counters, which Offers and States read back to show what is
 * left. The tickets they bring are spent in ExchangeTasks.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>A holiday's small offers, each to be had once a day, and a daily present. All bring tickets for its exchange.</summary>
sealed class HolidayOffers : Service
{
    public const int Ticket = 4034;

    const string c_Window = nameof(HttpResponseSettings.microPay2Time);
    const int c_PresentWaits = 10;

    static readonly ItemInfo[] s_Present = [Luck.Item(Ticket, 5), Luck.Item(Account.Gold, 200)];

    static readonly (int Goods, ItemInfo[] Items)[] s_Offers =
    [
        (860001, [Luck.Item(Ticket, 10), Luck.Item(Account.Diamonds, 15)]),
        (860002, [Luck.Item(Ticket, 30), Luck.Item(Account.Diamonds, 40), Luck.Item(Account.Gold, 800)]),
        (860003, [Luck.Item(Ticket, 66), Luck.Item(Account.Diamonds, 80), Luck.Item(Account.CapsuleTicket, 2)]),
    ];

    /// <summary>
    /// The tens tell of the present and the units of the ticket exchange, so 11 means that both
    /// wait.
    /// </summary>
    public override IEnumerable<ModuleState> States() => World.Calendar.Runs(c_Window)
        ? [new(ModuleType.POINT_MICROPAYMENT_2, (HasTakenPresent ? 0 : c_PresentWaits) + (ExchangeTasks.CanExchangeTickets(Me) ? 1 : 0))] : [];

    public HttpResponseNationalMicroPay Offers(HttpRequestNationalMicroPay request) => new()
    {
        refreshTS = Calendar.Midnight + UtcTimeStamp.DAYSECOND, isFreeGot = HasTakenPresent, luckyValue = Me.Amount(Ticket),
        infos = !World.Calendar.Runs(c_Window) ? [] : [.. s_Offers.Select(offer => new MicroPaymentActivityInfo
        {
            goodsId = offer.Goods, mainName = LocalResources.GoodsTable.Get(offer.Goods).ItemDesc, mainItemId = Ticket, items = offer.Items,
            isPay = Me.Today(Name(offer.Goods)) > 0,
        })],
    };

    public HttpResponseNationalMicroPayFree Present(HttpRequestNationalMicroPayFree request)
    {
        World.Calendar.MustRun(c_Window);
        if (HasTakenPresent) throw new Refusal(Problem.AlreadyClaimed);
        Me.CountToday(nameof(HolidayOffers));
        return new() { awards = Me.Grant(s_Present) };
    }

    /// <summary>
    /// Only goods of s_Offers are claimed, and Deliver depends on it: its lookup would otherwise
    /// yield an empty entry without items.
    /// </summary>
    public override bool Sells(GoodsInfo goods) => Array.Exists(s_Offers, offer => offer.Goods == goods.Id);

    public override void CheckOrder(Order order)
    {
        if (!World.Calendar.Runs(c_Window) || Me.Today(Name(order.goodsID)) > 0) throw new Refusal("这个礼包今天不能再买了");
    }

    public override int Deliver(Order order)
    {
        // This mark is what CheckOrder and the isPay flag read, so it closes the pack for the rest
        // of the day.
        Me.CountToday(Name(order.goodsID));
        return Me.Grant(Array.Find(s_Offers, offer => offer.Goods == order.goodsID).Items).Length;
    }

    /// <summary>
    /// The present uses the plain class name as its counter, while packs add their goods id, so
    /// taking one never uses up another.
    /// </summary>
    bool HasTakenPresent => Me.Today(nameof(HolidayOffers)) > 0;

    static string Name(int goods) => $"{nameof(HolidayOffers)} {goods}";
}
