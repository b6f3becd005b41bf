/*
 * Runs the skin evolution event: two award ladders, a gift for diamonds and two gifts for real
 * money. Both ladders go through Receive, which checks the row, the window and the levels before
 * it marks the row's id in Run. A paid gift takes two steps: Deliver only accepts the order, and
 * ReceivePaidGift later uses up the purchase and grants the items. State links the two, as it
 * decides both what the client shows and whether CheckOrder lets another order through.
 */
using System.Globalization;
using Game;
using GameMessages;
using static Game.SkinEvolutionActivityUpUI;
using Kind = Game.SkinEvolutionActivityType;

namespace Backend;

/// <summary>The event around evolving the skins of a theme: two ladders, gifts and a paid draw.</summary>
sealed class Evolutions : WeeklyEvent
{
    const int c_Limit = 3, c_HoursALevel = 2, c_LargeGift = 3;
    const string c_Window = nameof(HttpResponseSettings.skinEvolutionActivityTime), c_GiftsBought = "diamond gift";

    public HttpResponseSkinEvolutionActivityInfo Info(HttpRequestSkinEvolutionActivityInfo request)
    {
        ActivityTime time = World.Calendar.Window(c_Window);
        // This one count gives both the number shown and whether the gift is sold out, so isBuy
        // turns true at the third purchase and not at the first.
        int bought = Run.Count(c_GiftsBought);
        return new()
        {
            myAwardInfo = new SkinEvolutinActivityMyAwardInfo { receivedID = Received(Kind.MyAward), time = time },
            serverAwardInfo = new SkinEvolutinActivityServerAwardInfo
            {
                receivedID = Received(Kind.ServerAward), serverEvolutonLevel = Level(Kind.ServerAward), time = time,
            },
            diamondGift = new SkinEvolutinActivityDiamondGiftInfo
            {
                cost = GiftPrice, isBuy = bought >= c_Limit, time = time, limit = bought, limitMax = c_Limit,
            },
            rmbGift = new SkinEvolutinActivityRMBGiftInfo
            {
                time = time, buyState = State(0), limit = Used(0), limitMax = c_Limit, buyState2 = State(1), limit2 = Used(1), limitMax2 = c_Limit,
            },
            drawInfo = new SkinEvolutinActivityRMBDrawInfo { draw6_SkinIDAry = SkinDraws.Offered(World), draw6_SkinID = SkinDraws.State(Me), time = time },
            luckyToryInfo = time,
        };
    }

    public HttpResponseSkinEvolutinActivityReceiveMyAward ReceiveMine(HttpRequestSkinEvolutinActivityReceiveMyAward request) =>
        new() { items = Receive(Kind.MyAward, request.receivedID) };
    public HttpResponseSkinEvolutinActivityReceiveServerAward ReceiveAll(HttpRequestSkinEvolutinActivityReceiveServerAward request) =>
        new() { items = Receive(Kind.ServerAward, request.receivedID) };

    public HttpResponseSkinEvolutinActivityBuyDiamondGift BuyGift(HttpRequestSkinEvolutinActivityBuyDiamondGift request)
    {
        World.Calendar.MustRun(c_Window);
        if (Run.Count(c_GiftsBought) >= c_Limit) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Diamonds, GiftPrice);
        Run.Add(c_GiftsBought);
        return new() { items = Me.Grant(Luck.Items(First(Kind.DiamondGift).Awards, First(Kind.DiamondGift).Counts)) };
    }

    public HttpResponseSkinEvolutinActivityReceiveRMBGift ReceivePaidGift(HttpRequestSkinEvolutinActivityReceiveRMBGift request)
    {
        // Using up the purchase comes before the grant, so one payment cannot be exchanged for
        // items twice.
        Me.Use(Goods(request.type));
        return new() { items = Me.Grant(Unclaimed(Goods(request.type))) };
    }

    /// <summary>
    /// Both paid gifts share one row of awards; the large one holds three times as much, so a count
    /// of 20 becomes 60. Any goods id other than the small gift's is taken as the large one.
    /// </summary>
    public override ItemInfo[] Unclaimed(int goodsID) =>
        Luck.Items(PaidGift.Awards, [.. PaidGift.Counts.Select(count => goodsID == Goods(0) ? count : count * c_LargeGift)]);

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.SKIN_EVOLUTION_ACTIVITY;

    public override void CheckOrder(Order order)
    {
        // An unclaimed purchase makes the state CanReceive, so the next order for the same gift is
        // refused until the items have been fetched.
        if (!World.Calendar.Runs(c_Window) || State(order.goodsID == Goods(0) ? 0 : 1) != BuyButtonStateType.CanBuy)
            throw new Refusal("这个礼包已经结束或买完了");
    }

    /// <summary>
    /// Grants nothing yet: the items wait for ReceivePaidGift.
    /// </summary>
    public override int Deliver(Order order) => order.goodsID;

    public override string CollectRest()
    {
        if (!World.Calendar.Runs(c_Window)) return "";
        // The filter repeats the checks that Receive makes, so that one row out of reach does not
        // end the whole collection with a Refusal.
        foreach (Kind type in new[] { Kind.MyAward, Kind.ServerAward })
            foreach (SkinEvolutionActivitysInfo row in Rows(type).Where(row => IsReached(row) && Run.Count($"{row.Id}") == 0)) Receive(type, row.Id);
        return "进化之旅";
    }

    static SkinEvolutionActivitysInfo PaidGift => First(Kind.RMBGift);
    /// <summary>
    /// Four fifths of the listed cost, rounded down: 99 gives 792 / 10 = 79.
    /// </summary>
    static int GiftPrice => First(Kind.DiamondGift).Cost * 8 / 10;

    int[] Received(Kind type) => [.. Rows(type).Select(static row => row.Id).Where(id => Run.Count($"{id}") > 0)];

    /// <summary>The levels that the player's skins of the theme have risen by; for all players it rises with the week.</summary>
    int Level(Kind type) => type == Kind.MyAward
        ? Me.info.skinsOwned.Where(static skin => First(Kind.Home).Skins.Contains(skin.skinID)).Sum(static skin => Math.Max(0, skin.level - 1))
        : World.Calendar.SecondsOfWeek / (c_HoursALevel * UtcTimeStamp.HOURSECOND);

    /// <summary>
    /// Both conditions hold for either ladder: the first is set against the player's level, the
    /// second against the shared one. A missing condition reads as 0 and is met.
    /// </summary>
    bool IsReached(SkinEvolutionActivitysInfo row) =>
        Level(Kind.MyAward) >= row.Conditions.FirstOrDefault() && Level(Kind.ServerAward) >= row.Conditions.ElementAtOrDefault(1);

    ItemInfo[] Receive(Kind type, int id)
    {
        SkinEvolutionActivitysInfo row = Rows(type).FirstOrDefault(row => row.Id == id) ?? throw new Refusal(Problem.Unreadable);
        World.Calendar.MustRun(c_Window);
        if (!IsReached(row)) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{id}");
        return Me.Grant(Luck.Items(row.Awards, row.Counts));
    }

    /// <summary>
    /// An id that cannot be read becomes 0.
    /// </summary>
    static int Goods(int gift) => int.TryParse(gift == 0 ? PaidGift.Param1 : PaidGift.Param2, CultureInfo.InvariantCulture, out int id) ? id : 0;
    int Used(int gift) => Me.PaidThisWeek(Goods(gift));
    /// <summary>
    /// Waiting items outrank the limit, so after the third purchase the button offers them first
    /// and shows Got only once they are taken.
    /// </summary>
    BuyButtonStateType State(int gift) =>
        Me.Unused(Goods(gift)) > 0 ? BuyButtonStateType.CanReceive : Used(gift) >= c_Limit ? BuyButtonStateType.Got : BuyButtonStateType.CanBuy;
}
