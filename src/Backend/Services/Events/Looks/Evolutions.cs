using System.Globalization;
using Game;
using GameMessages;

namespace Backend;

/// <summary>The event around evolving the skins of a theme: two ladders, gifts and a paid draw.</summary>
sealed class Evolutions : WeeklyEvent
{
    const int c_Home = 0, c_Mine = 1, c_All = 2, c_DiamondGift = 3, c_PaidGift = 4, c_Limit = 3, c_HoursALevel = 2, c_LargeGift = 3;
    const string c_Window = nameof(HttpResponseSettings.skinEvolutionActivityTime), c_GiftsBought = "diamond gift";

    public HttpResponseSkinEvolutionActivityInfo Info(HttpRequestSkinEvolutionActivityInfo request)
    {
        ActivityTime time = World.Calendar.Window(c_Window);
        int bought = Run.Count(c_GiftsBought);
        return new()
        {
            myAwardInfo = new SkinEvolutinActivityMyAwardInfo { receivedID = Received(c_Mine), time = time },
            serverAwardInfo = new SkinEvolutinActivityServerAwardInfo { receivedID = Received(c_All), serverEvolutonLevel = Level(c_All), time = time },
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
        new() { items = Receive(c_Mine, request.receivedID) };
    public HttpResponseSkinEvolutinActivityReceiveServerAward ReceiveAll(HttpRequestSkinEvolutinActivityReceiveServerAward request) =>
        new() { items = Receive(c_All, request.receivedID) };

    public HttpResponseSkinEvolutinActivityBuyDiamondGift BuyGift(HttpRequestSkinEvolutinActivityBuyDiamondGift request)
    {
        World.Calendar.MustRun(c_Window);
        if (Run.Count(c_GiftsBought) >= c_Limit) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Diamonds, GiftPrice);
        Run.Add(c_GiftsBought);
        return new() { items = Me.Grant(Luck.Items(First(c_DiamondGift).Awards, First(c_DiamondGift).Counts)) };
    }

    public HttpResponseSkinEvolutinActivityReceiveRMBGift ReceivePaidGift(HttpRequestSkinEvolutinActivityReceiveRMBGift request)
    {
        Me.Use(Goods(request.type));
        return new() { items = Me.Grant(Unclaimed(Goods(request.type))) };
    }

    public override ItemInfo[] Unclaimed(int goodsID) =>
        Luck.Items(First(c_PaidGift).Awards, [.. First(c_PaidGift).Counts.Select(count => goodsID == Goods(0) ? count : count * c_LargeGift)]);

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.SKIN_EVOLUTION_ACTIVITY;

    public override void CheckOrder(Order order)
    {
        if (!World.Calendar.Runs(c_Window) || State(order.goodsID == Goods(0) ? 0 : 1) != BuyButtonStateType.CanBuy)
            throw new Refusal(Problem.NotOnSale, "这个礼包已经结束或买完了");
    }

    public override int Deliver(Order order) => order.goodsID;

    public override string CollectRest()
    {
        if (!World.Calendar.Runs(c_Window)) return "";
        foreach (int type in new[] { c_Mine, c_All })
            foreach (SkinEvolutionActivitysInfo row in Rows(type).Where(row => IsReached(row) && Run.Count($"{row.Id}") == 0)) Receive(type, row.Id);
        return "进化之旅";
    }

    static int GiftPrice => First(c_DiamondGift).Cost * 8 / 10;

    static IEnumerable<SkinEvolutionActivitysInfo> Rows(int type) => LocalResources.SkinEvolutionActivitysTable.Where(row => row.Type == type);
    static SkinEvolutionActivitysInfo First(int type) => Rows(type).FirstOrDefault() ?? new();

    int[] Received(int type) => [.. Rows(type).Select(static row => row.Id).Where(id => Run.Count($"{id}") > 0)];

    /// <summary>The levels that the player's skins of the theme have risen by; for all players it rises with the week.</summary>
    int Level(int type) => type == c_Mine
        ? Me.info.skinsOwned.Where(static skin => First(c_Home).Skins.Contains(skin.skinID)).Sum(static skin => Math.Max(0, skin.level - 1))
        : World.Calendar.SecondsOfWeek / (c_HoursALevel * UtcTimeStamp.HOURSECOND);

    bool IsReached(SkinEvolutionActivitysInfo row) =>
        Level(c_Mine) >= row.Conditions.FirstOrDefault() && Level(c_All) >= row.Conditions.ElementAtOrDefault(1);

    ItemInfo[] Receive(int type, int id)
    {
        SkinEvolutionActivitysInfo row = Rows(type).FirstOrDefault(row => row.Id == id) ?? throw new Refusal(Problem.Unreadable);
        World.Calendar.MustRun(c_Window);
        if (!IsReached(row)) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{id}");
        return Me.Grant(Luck.Items(row.Awards, row.Counts));
    }

    static int Goods(int gift) => int.TryParse(gift == 0 ? First(c_PaidGift).Param1 : First(c_PaidGift).Param2, CultureInfo.InvariantCulture, out int id) ? id : 0;
    int Used(int gift) => Me.PaidThisWeek(Goods(gift));
    BuyButtonStateType State(int gift) =>
        Me.Unused(Goods(gift)) > 0 ? BuyButtonStateType.CanReceive : Used(gift) >= c_Limit ? BuyButtonStateType.Got : BuyButtonStateType.CanBuy;
}
