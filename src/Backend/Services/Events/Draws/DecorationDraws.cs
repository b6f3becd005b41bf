using Game;
using GameMessages;

namespace Backend;

/// <summary>Two draws of ornaments: a ring of cells that empties at rising prices, and a lever that is paid for twice.</summary>
sealed class DecorationDraws : Service
{
    // Around a board of five by four.
    const int c_Cells = 14, c_FirstPrice = 10, c_Nothing = 0, c_Redeal = 1, c_RedealForCard = 2, c_MostLevers = 2, c_Prizes = 6, c_Page = 50;
    const string c_Board = "board", c_Drawn = "drawn", c_Cards = "cards", c_Lever = "lever";
    static readonly int[] s_Levers = [1500001, 1500002];

    public HttpResponseDecorateLotteryInfo Board(HttpRequestDecorateLotteryInfo request)
    {
        if (request.isReset == c_Redeal && Drawn.Length < c_Cells) throw new Refusal(Problem.NotAllowed);
        if (request.isReset == c_RedealForCard)
        {
            if (Run.Count(c_Cards) <= 0) throw new Refusal(Problem.NotEnoughItems);
            Run.Add(c_Cards, -1);
        }
        if (request.isReset != 0)
        {
            foreach (int cell in Drawn) Run.counts.Remove($"{c_Drawn} {cell}");
            Run.Add(c_Board);
        }
        return new()
        {
            drawCount = Drawn.Length, totalCount = c_Cells, resetCards = Run.Count(c_Cards), diamonds = Price,
            items = [.. Cells.Select((cell, i) => new DecorateLotteryDrawInfo
            {
                dropItemID = cell.itemID, count = cell.itemCount, hadDrew = Run.Count($"{c_Drawn} {i}"),
            })],
        };
    }

    public HttpResponseDecorateDraw Draw(HttpRequestDecorateDraw request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.decorateUpActivityTime));
        int[] left = [.. Enumerable.Range(0, c_Cells).Except(Drawn)];
        if (left.Length == 0) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Diamonds, Price);
        int cell = Luck.Pick(left);
        Run.Add($"{c_Drawn} {cell}");
        if (Luck.In100(10)) Run.Add(c_Cards);
        return new() { itemIndex = cell, rewards = Me.Win(Run, [Cells[cell]]), nextDiamonds = Price, resetCards = Run.Count(c_Cards) };
    }

    public HttpResponseNewDecorateDrawInfo LeverInfo(HttpRequestNewDecorateDrawInfo request) => new()
    {
        drawCount = Levers.Count(c_Lever), totalCount = c_MostLevers, paidSt = Array.Exists(s_Levers, goods => Me.Unused(goods) > 0) ? 1 : 0,
        awardList = Prizes,
    };

    public HttpResponseNewDecorateDraw PullLever(HttpRequestNewDecorateDraw request)
    {
        Me.Use(Array.Find(s_Levers, goods => Me.Unused(goods) > 0));
        Levers.Add(c_Lever);
        ItemInfo prize = Luck.Pick(Prizes);
        return new() { dropItemID = prize.itemID, realRewardList = Me.Win(Levers, [prize]) };
    }

    public HttpResponseDecorateAwardList All(HttpRequestDecorateAwardList request) => new()
    {
        ids = [.. (request.type == 0 ? Prizes : Cells).Select(static cell => cell.itemID).Distinct()],
    };

    public HttpResponseMyDecorateAwardInfoList Mine(HttpRequestMyDecorateAwardInfoList request) => new()
    {
        awards = [.. (request.type == 0 ? Levers : Run).prizes.Take(c_Page)
            .Select(static prize => new MyDecorateAwardInfo { id = prize.itemID, timeStamp = prize.time })],
    };

    EventRun Run => Me.Run(nameof(DecorationDraws));
    EventRun Levers => Me.Run(nameof(DecorationDraws) + " lever");

    int[] Drawn => [.. Enumerable.Range(0, c_Cells).Where(cell => Run.Count($"{c_Drawn} {cell}") > 0)];

    /// <summary>Each cell costs more than the one before; 0 when the ring is empty.</summary>
    int Price => Drawn.Length >= c_Cells ? c_Nothing : c_FirstPrice + 5 * Drawn.Length;

    ItemInfo[] Cells => [.. Some(Run.Count(c_Board), 5),
        .. Enumerable.Range(5, c_Cells - 5)
            .Select(static i => i % 3 == 0 ? Luck.Item(Account.Diamonds, 2 * i) : i % 3 == 1 ? Luck.Item(Account.Gold, 60 * i)
                : Luck.Item(Account.UniversalPieces, i / 2))];
    static ItemInfo[] Prizes => [.. Some(-1, c_Prizes)];

    static IEnumerable<ItemInfo> Some(int board, int count) =>
        LocalResources.DecorationTable.OrderBy(row => People.Trait((uint)row.Id, $"ring {Calendar.Week.beginDate} {board}", int.MaxValue))
        .Take(count).Select(static row => Luck.Item(row.Id));
}
