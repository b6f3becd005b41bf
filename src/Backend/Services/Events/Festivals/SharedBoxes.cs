/*
 * Sells a purchase that also counts towards boxes shared by all players. Total decides which boxes
 * are open, and Openings gives how often this player may still open each one. Deliver raises both
 * through the c_Bought counter, Open uses up one opening, and CollectRest calls Open until none is
 * left.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The hall's group buy: boxes open for all buyers as the purchases of all players add up. Each purchase of one's own opens each box once.</summary>
sealed class SharedBoxes : WeeklyEvent
{
    const string c_Window = nameof(HttpResponseSettings.groupBuyTime), c_Bought = "bought";
    const int c_Most = 3, c_EarlyBuyers = 280, c_SecondsABuyer = 640;

    public override IEnumerable<ModuleState> States() =>
        World.Calendar.Runs(c_Window) && LocalResources.GroupBuyTable.Exists(box => Openings(box) > 0) ? [new(ModuleType.GROUPBUY_REDPOINT, 1)] : [];

    public HttpResponseGroupBuyInfo Boxes(HttpRequestGruopBuyInfos request) =>
        new() { totalProgress = Total, purchasesNum = Mine, canReceivedTimes = [.. LocalResources.GroupBuyTable.Select(Openings)] };

    public HttpResponseOpenGroupBuyBox Open(HttpRequestOpenGruopBuyBox request)
    {
        GroupBuyTableInfo box = LocalResources.GroupBuyTable.Find(request.requestRewardID) ?? throw new Refusal(Problem.Unreadable);
        if (Openings(box) < 1) throw new Refusal(Problem.NotYetClaimable);
        // Lowers Openings by one, which is also what ends the loop in CollectRest.
        Run.Add($"box {box.Id}");
        return new() { items = Me.Grant(LocalDataCenter.string2ItemInfos([box.AwardItem]) ?? []) };
    }

    public override string CollectRest()
    {
        foreach (GroupBuyTableInfo box in LocalResources.GroupBuyTable)
            while (Openings(box) > 0) Open(new() { requestRewardID = box.Id });
        return "全服团购";
    }

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.RECHARGE_GROUPBUY_DIAMOND;

    public override void CheckOrder(Order order)
    {
        // With c_Most at 3, a fourth purchase is refused, as is one outside the window.
        if (!World.Calendar.Runs(c_Window) || Mine >= c_Most) throw new Refusal("团购现在不能购买");
    }

    public override int Deliver(Order order)
    {
        Run.Add(c_Bought);
        return base.Deliver(order);
    }

    int Mine => Run.Count(c_Bought);
    /// <summary>
    /// Time adds buyers: 6400 seconds into the week the total is 280 + 10 before any real purchase.
    /// </summary>
    int Total => World.Together(nameof(SharedBoxes), c_Bought) + c_EarlyBuyers + World.Calendar.SecondsOfWeek / c_SecondsABuyer;

    /// <summary>
    /// With 3 purchases and 1 opening of this box, 2 remain. Below the box's MaxNum the result is
    /// 0, whatever was bought.
    /// </summary>
    int Openings(GroupBuyTableInfo box) => Total >= box.MaxNum ? Mine - Run.Count($"box {box.Id}") : 0;
}
