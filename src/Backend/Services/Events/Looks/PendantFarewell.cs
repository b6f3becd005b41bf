/*
 * Handles the farewell of one pendant group: paid draws, a purchase of all that are missing, and
 * cheaper capsule draws. An order passes CheckOrder only in state c_ForSale; Deliver then adds
 * universal pieces, and Draw later uses up the purchase for a pendant. The static members give
 * access to the discount without an instance, counting it in the player's run under this class's
 * name. Drawn, Missing and DrawState are worked out afresh at each use from the run and from what
 * the player owns.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>A group of pendants leaves: draws that are paid for, all that are left at once, and better terms at the capsule machine.</summary>
sealed class PendantFarewell : WeeklyEvent
{
    /// <summary>Of ten capsules.</summary>
    public const int DiscountPrice = 190;

    const int c_Goods = PendantDrawUI.m_GoodsID;
    const int c_MostDraws = 3, c_Discounts = 3, c_Price = 150, c_Tickets = 5, c_ForSale = 0, c_Paid = -1, c_AllDrawn = -2;
    const string c_Window = nameof(HttpResponseSettings.pendantDownActivityTime), c_Drawn = "drawn", c_Discount = "discount", c_All = "all";

    public static int Group => LocalResources.PendantActivitysTable.FirstOrDefault()?.ResidenceId ?? 0;

    public static ItemInfo[] All =>
        Luck.ForGood(DropItemType.HangWidget,
            LocalResources.HangWidgetTable.Where(static pendant => pendant.HangWidgetGroupID == Group).Select(static pendant => pendant.Id));

    public static bool Runs(World world) => world.Calendar.Runs(c_Window);
    /// <summary>
    /// Outside the window there are none, whatever the count; inside, one used of three leaves 2.
    /// </summary>
    public static int DiscountsLeft(World world) => Runs(world) ? c_Discounts - world.Me.Run(nameof(PendantFarewell)).Count(c_Discount) : 0;

    /// <summary>Tells the price.</summary>
    public static int UseDiscount(Account player)
    {
        player.Run(nameof(PendantFarewell)).Add(c_Discount);
        return DiscountPrice;
    }

    public override bool Sells(GoodsInfo goods) => goods.Id == c_Goods;

    public override void CheckOrder(Order order)
    {
        if (!Runs(World) || DrawState != c_ForSale) throw new Refusal("现在不能再买抽奖机会了");
    }

    public override int Deliver(Order order)
    {
        // Only the extra pieces are given here. The pendant waits until the player calls Draw.
        Me.Grant(Account.UniversalPieces, PendantDrawUI.Pieces);
        return c_Goods;
    }

    public HttpResponsePendantDownActivity Info(HttpRequestPendantDownActivity request)
    {
        ActivityTime time = World.Calendar.Window(c_Window);
        // Taken once, so that isFull and buyCost in the answer agree.
        int left = Missing.Length, discounts = DiscountsLeft(World);
        return new()
        {
            groupID = Group, isFull = left == 0, pendantDrawTime = time, pendantBuyAllPendantTime = time, PendantDrawProbabilityUpTime = time,
            pendantDrawDiscountTime = time,
            pendantDrawInfo = new PendantDrawInfo { drawState = DrawState, drawPendantIDs = Drawn, drawCount = Drawn.Length, maxDraw = c_MostDraws },
            buyAllPendantInfo = new BuyAllPendantInfo
            {
                isBuy = Run.Count(c_All) > 0, buyCost = left * c_Price, buyTicketCount = c_Tickets, originalCost = All.Length * c_Price,
            },
            pendantDrawDiscount = new PendantDrawDiscount
            {
                cost = discounts > 0 ? DiscountPrice : LuckyToys.TenPrice, originPrice = LuckyToys.TenPrice, discountTimes = discounts,
            },
        };
    }

    public HttpResponsePendantDownActivityDraw Draw(HttpRequestPendantDownActivityDraw request)
    {
        Me.Use(c_Goods);
        ItemInfo pendant = Pick();
        // The id goes into the counter's name, since Drawn finds its pendants by looking up each
        // id of the group.
        Run.Add($"{c_Drawn} {pendant.itemID}");
        return new() { itemInfo = Me.Win(Run, [pendant])[0] };
    }

    /// <summary>
    /// Picks at random on each call, so two calls can name different pendants.
    /// </summary>
    public override ItemInfo[] Unclaimed(int goodsID) => [Pick()];

    /// <summary>One that the player lacks, by the odds of its quality; a chance that was paid for before the last one came brings any.</summary>
    ItemInfo Pick()
    {
        ILookup<int, ItemInfo> byQuality = Me.MissingOf(All)
            .ToLookup(static item => LocalResources.DropItemTable.Get(item.itemID).Quality);
        // Qualities with no pendant to offer are kept out of the draw, so the chosen group has at
        // least one. The quality is drawn first and the pendant within it second.
        return Luck.Pick([.. byQuality[Luck.Draw(nameof(PendantFarewell), row => byQuality.Contains(row.Prize)).Prize]]);
    }

    public HttpResponsePendantDownActivityBuyAll BuyAll(HttpRequestPendantDownActivityBuyAll request)
    {
        World.Calendar.MustRun(c_Window);
        // Kept in a variable because Missing is recomputed at each use: the price and the grant
        // must rest on the same list. Four missing cost 4 * 150 = 600 diamonds, and the five
        // tickets come on top.
        ItemInfo[] missing = Missing;
        if (missing.Length == 0) throw new Refusal(Problem.AlreadyOwned);
        Run.Once(c_All);
        Me.Spend(Account.Diamonds, missing.Length * c_Price);
        return new() { items = Me.Grant(missing.Append(Luck.Item(LuckyToys.PendantTicket, c_Tickets))) };
    }

    /// <summary>
    /// A paid draw is reported before the limit is looked at, so it can still be used when nothing
    /// is missing any more. It also blocks a further order until it is used.
    /// </summary>
    int DrawState => Me.Unused(c_Goods) > 0 ? c_Paid : Drawn.Length >= c_MostDraws || Missing.Length == 0 ? c_AllDrawn : c_ForSale;

    ItemInfo[] Missing => Array.FindAll(All, pendant => !Me.Owns(pendant.itemID));
    /// <summary>
    /// Lists different pendants, so drawing one a second time does not raise the number that is
    /// held against c_MostDraws.
    /// </summary>
    int[] Drawn => [.. All.Select(static pendant => pendant.itemID).Where(id => Run.Count($"{c_Drawn} {id}") > 0)];
}
