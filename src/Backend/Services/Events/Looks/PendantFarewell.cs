using Game;
using GameMessages;

namespace Backend;

/// <summary>A group of pendants leaves: draws that are paid for, and all that are left at once.</summary>
sealed class PendantFarewell : Service
{
    const int c_Goods = 900003, c_MostDraws = 3, c_Price = 45, c_Discount = 250, c_FullPrice = 300, c_Paid = -1, c_AllDrawn = -2, c_Tickets = 5, c_Ticket = 10;
    const string c_Drawn = "drawn";

    public HttpResponsePendantDownActivity Info(HttpRequestPendantDownActivity request)
    {
        ActivityTime time = World.Calendar.Window(nameof(HttpResponseSettings.pendantDownActivityTime));
        int drawn = Drawn.Length, left = Missing.Length;
        return new()
        {
            groupID = Group, isFull = left == 0, pendantDrawTime = time, pendantBuyAllPendantTime = time, PendantDrawProbabilityUpTime = time,
            pendantDrawDiscountTime = time,
            pendantDrawInfo = new PendantDrawInfo
            {
                drawState = Me.Unused(c_Goods) > 0 ? c_Paid : drawn >= c_MostDraws ? c_AllDrawn : 0, drawPendantIDs = Drawn, drawCount = drawn,
                maxDraw = c_MostDraws,
            },
            buyAllPendantInfo = new BuyAllPendantInfo
            {
                isBuy = Run.Count("all") > 0, buyCost = left * c_Price, buyTicketCount = c_Tickets, originalCost = left * c_Price * 2,
            },
            pendantDrawDiscount = new PendantDrawDiscount { cost = c_Discount, originPrice = c_FullPrice, discountTimes = 1 },
        };
    }

    public HttpResponsePendantDownActivityDraw Draw(HttpRequestPendantDownActivityDraw request)
    {
        Me.Use(c_Goods);
        ItemInfo[] missing = Missing;
        ItemInfo pendant = Luck.Pick(missing.Length > 0 ? missing : All);
        Run.Add($"{c_Drawn} {pendant.itemID}");
        return new() { itemInfo = Me.Grant(pendant.itemID) };
    }

    public HttpResponsePendantDownActivityBuyAll BuyAll(HttpRequestPendantDownActivityBuyAll request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.pendantDownActivityTime));
        ItemInfo[] missing = Missing;
        if (missing.Length == 0) throw new Refusal(Problem.AlreadyOwned);
        Run.Once("all");
        Me.Spend(Account.Diamonds, missing.Length * c_Price);
        return new() { items = Me.Grant(missing.Append(Luck.Item(c_Ticket, c_Tickets))) };
    }

    EventRun Run => Me.Run(nameof(PendantFarewell));
    static int Group => LocalResources.PendantActivitysTable.FirstOrDefault()?.ResidenceId ?? 0;
    static ItemInfo[] All =>
        Luck.ForGood(DropItemType.HangWidget,
            LocalResources.HangWidgetTable.Where(static pendant => pendant.HangWidgetGroupID == Group).Select(static pendant => pendant.Id));
    ItemInfo[] Missing => Array.FindAll(All, pendant => !Me.Owns(pendant.itemID));
    int[] Drawn => [.. All.Select(static pendant => pendant.itemID).Where(id => Run.Count($"{c_Drawn} {id}") > 0)];
}
