/*
 * Offers two separate draws. The ring is played through Board and Draw for diamonds, with its
 * progress in this week's Run; Redeal clears it for a new one. The lever is bought as an order
 * that CheckOrder admits and PullLever uses up, with its prizes in a run of its own. Reset cards
 * lie outside both, in Cards.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Two draws of ornaments: a ring of cells that empties at rising prices, and a lever that is paid for twice.</summary>
sealed class DecorationDraws : WeeklyEvent
{
    /// <summary>
    /// Lever names both the table of odds and the run whose prizes are counted as pulls.
    /// </summary>
    public const string Lever = "DecorationLever", ResetCards = "DecorationCards";

    // Around a board of five by three.
    const int c_Cells = 12, c_Ornaments = 4, c_FirstPrice = 10, c_MostRings = 3, c_DealAnew = 0, c_NoMore = -1, c_Redeal = 1, c_RedealForCard = 2, c_Page = 50;
    const string c_Window = nameof(HttpResponseSettings.decorateUpActivityTime), c_Board = "board", c_Emptied = "emptied", c_Drawn = "drawn";
    /// <summary>
    /// The order matters: CheckOrder takes the number of pulls so far as the index of the goods
    /// that may be bought next.
    /// </summary>
    static readonly int[] s_Levers = [DecorateNewActivity.c_Draw3PayID, DecorateNewActivity.c_Draw6PayID];

    public static ItemInfo[] Prizes => [.. LocalResources.GetDrawOdds(Lever).Select(Luck.Item)];

    /// <summary>Those of the player's ring, as it was dealt.</summary>
    public static ItemInfo[] Ornaments(Account player)
    {
        // The key changes with the week and with c_Board, so the same four ornaments come out on
        // each call until Redeal raises that count. The ring itself needs no storing.
        string deal = $"ring {Calendar.Week.beginDate} {player.Run(nameof(DecorationDraws)).Count(c_Board)}";
        return [.. LocalResources.DecorationTable.OrderBy(row => People.Trait((uint)row.Id, deal, int.MaxValue)).Take(c_Ornaments).Select(static row => Luck.Item(row.Id))];
    }

    public HttpResponseDecorateLotteryInfo Board(HttpRequestDecorateLotteryInfo request)
    {
        if (request.isReset is c_Redeal or c_RedealForCard) Redeal(forCard: request.isReset == c_RedealForCard);
        return new()
        {
            drawCount = Drawn.Length, totalCount = c_Cells, resetCards = Cards.Count(ResetCards), diamonds = Price,
            items = [.. Cells.Select((cell, i) => new DecorateLotteryDrawInfo
            {
                dropItemID = cell.itemID, count = cell.itemCount, hadDrew = Run.Count($"{c_Drawn} {i}"),
            })],
        };
    }

    /// <summary>Every cell that is left is as likely. One with an ornament that the player has gives the price back.</summary>
    public HttpResponseDecorateDraw Draw(HttpRequestDecorateDraw request)
    {
        World.Calendar.MustRun(c_Window);
        // Read before the cell is marked, because Price grows with the cells drawn: 10, then 15,
        // up to 65 for the twelfth. The refund must equal what was paid.
        int price = Price;
        if (price <= 0) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Diamonds, price);
        int cell = Luck.Pick([.. Enumerable.Range(0, c_Cells).Except(Drawn)]);
        // Must be asked before Me.Win hands over the item, or a new ornament would count as one
        // already owned.
        bool isOwned = Me.Owns(Cells[cell].itemID);
        Run.Add($"{c_Drawn} {cell}");
        if (isOwned) Me.Grant(Account.Diamonds, price);
        if (Luck.In100(5)) Cards.Add(ResetCards);
        return new()
        {
            itemIndex = cell, isFailed = isOwned, rewards = isOwned ? [] : Me.Win(Run, [Cells[cell]]), nextDiamonds = Price, resetCards = Cards.Count(ResetCards),
        };
    }

    public override bool Sells(GoodsInfo goods) => s_Levers.Contains(goods.Id);

    public override void CheckOrder(Order order)
    {
        // An order needs an open window, no paid pull still waiting, and the goods whose turn it
        // is. After two pulls the index runs past the list and gives 0.
        if (!World.Calendar.Runs(c_Window) || PaidLever != 0 || s_Levers.ElementAtOrDefault(Pulls) != order.goodsID)
            throw new Refusal("现在不能再买抽奖机会了");
    }

    public HttpResponseNewDecorateDrawInfo LeverInfo(HttpRequestNewDecorateDrawInfo request) =>
        new() { drawCount = Pulls, totalCount = s_Levers.Length, paidSt = PaidLever != 0 ? 1 : 0, awardList = Prizes };

    public HttpResponseNewDecorateDraw PullLever(HttpRequestNewDecorateDraw request)
    {
        Me.Use(PaidLever);
        ItemInfo[] prize = Unclaimed(PaidLever);
        return new() { dropItemID = prize[0].itemID, realRewardList = Me.Win(Me.Run(Lever), prize) };
    }

    /// <summary>One that the player lacks, for an own skin first; for who has them all any of them becomes coins.</summary>
    public override ItemInfo[] Unclaimed(int goodsID) =>
        [Luck.Item(Luck.Pick(Me.MissingOf([.. LocalResources.GetDrawOdds(Lever)], static row => row.ItemID), static row => row.Weight))];

    /// <summary>
    /// Distinct is needed because four cells of the ring hold gold.
    /// </summary>
    public HttpResponseDecorateAwardList All(HttpRequestDecorateAwardList request) => new()
    {
        ids = [.. (request.type == 0 ? Prizes : Cells).Select(static cell => cell.itemID).Distinct().OrderDescending()],
    };

    public HttpResponseMyDecorateAwardInfoList Mine(HttpRequestMyDecorateAwardInfoList request) => new()
    {
        awards = [.. (request.type == 0 ? Me.Run(Lever) : Run).prizes.Take(c_Page)
            .Select(static prize => new MyDecorateAwardInfo { id = prize.itemID, timeStamp = prize.time })],
    };

    /// <summary>They stay for the next time that the event runs.</summary>
    EventRun Cards => Me.Always(ResetCards);

    int Pulls => Me.Run(Lever).prizes.Count;
    /// <summary>
    /// Gives 0 when no paid pull is waiting, which LeverInfo and CheckOrder test for.
    /// </summary>
    int PaidLever => Array.Find(s_Levers, goods => Me.Unused(goods) > 0);
    int[] Drawn => [.. Enumerable.Range(0, c_Cells).Where(cell => Run.Count($"{c_Drawn} {cell}") > 0)];

    /// <summary>Each cell costs more than the one before.</summary>
    int Price => Drawn.Length < c_Cells ? c_FirstPrice + 5 * Drawn.Length : Run.Count(c_Emptied) + 1 < c_MostRings ? c_DealAnew : c_NoMore;

    /// <summary>
    /// Cells 0, 3, 6 and 9 hold the ornaments; 1, 4, 7 and 10 hold 600, 900, 1200 and 1500 gold; 2
    /// and 8 hold 3 and 6 pieces; 5 and 11 hold 1 and 2 tickets.
    /// </summary>
    ItemInfo[] Cells
    {
        get
        {
            ItemInfo[] ornaments = Ornaments(Me);
            return [.. Enumerable.Range(0, c_Cells).Select(i => (i % 3, i % 2) switch
            {
                (0, _) => ornaments[i / 3],
                (1, _) => Luck.Item(Account.Gold, 500 + 100 * i),
                (_, 0) => Luck.Item(Account.UniversalPieces, 2 + i / 2),
                _ => Luck.Item(Account.CapsuleTicket, 1 + i / 10),
            })];
        }
    }

    void Redeal(bool forCard)
    {
        World.Calendar.MustRun(c_Window);
        // Without a card the ring must be empty and fewer than three used up. A card works on a
        // ring in any state and leaves c_Emptied alone, so it doesn't cost one of the three.
        if (forCard ? Cards.Count(ResetCards) <= 0 : Price != c_DealAnew) throw new Refusal(forCard ? Problem.NotEnoughItems : Problem.NotAllowed);
        if (forCard) Cards.Add(ResetCards, -1);
        else Run.Add(c_Emptied);
        // Drawn builds a new array before the loop starts, so removing counts doesn't disturb it.
        foreach (int cell in Drawn) Run.counts.Remove($"{c_Drawn} {cell}");
        Run.Add(c_Board);
    }
}
