using Game;
using GameMessages;

namespace Backend;

/// <summary>The draw of the pass's event week. The week's experience brings its tickets, and each prize in a corner is won once.</summary>
sealed class PassDraw(Account player, Calendar calendar)
{
    public const int ExpATicket = 200;

    const int c_Many = 10, c_LuckyAt = 20;
    const string c_Used = "used", c_Luck = "luck";

    /// <summary>Of the week, in all.</summary>
    public int Exp => Runs ? player.PassWeek.Count(Account.ExpGained) : 0;
    public int Tickets => Runs ? Exp / ExpATicket - Run.Count(c_Used) : 0;
    public EventRun Run => player.Run(nameof(PassDraw));

    bool Runs => calendar.Runs(nameof(HttpResponseSettings.PTokenDrawTime));

    /// <summary>In the order of the board; a row's number is its cell.</summary>
    static List<DrawOddsInfo> Cells => LocalResources.GetDrawOdds(nameof(PassDraw));

    public HttpResponseAniversaryLotteryInfo Board() => new()
    {
        tickets = Tickets, cost = 1, multyCost = c_Many, luckyPoints = Run.Count(c_Luck), totalLucky = c_LuckyAt, jumbleRewards = [],
        items = [.. Cells.Select(cell => new AniversaryLotteryDrawInfo
        {
            dropItemID = cell.ItemID, count = cell.ItemCount, isSpecial = IsSpecial(cell) ? 1 : 0, hadDrew = IsOpen(cell) ? 0 : 1,
        })],
    };

    public HttpResponseAniversary3Draw Draw(bool many)
    {
        if (!Runs) return new() { isFailed = true };
        int count = many ? c_Many : 1;
        if (Tickets < count) throw new Refusal(Problem.NotEnoughItems);
        Run.Add(c_Used, count);
        DrawOddsInfo[] drawn = [.. Enumerable.Range(0, count).Select(_ => DrawOne())];
        return new()
        {
            itemIndex = Array.ConvertAll(drawn, static cell => cell.Prize), rewards = player.Win(Run, drawn.Select(Luck.Item)),
            tickets = Tickets, luckyPoints = Run.Count(c_Luck),
        };
    }

    /// <summary>With full luck it is a special prize, as long as there is one.</summary>
    DrawOddsInfo DrawOne()
    {
        bool sure = Run.Count(c_Luck) >= c_LuckyAt && Cells.Exists(cell => IsSpecial(cell) && IsOpen(cell));
        DrawOddsInfo won = Luck.Draw(nameof(PassDraw), cell => IsOpen(cell) && (!sure || IsSpecial(cell)));
        if (IsSpecial(won)) Run.Add($"{won.Prize}");
        Run.counts[c_Luck] = IsSpecial(won) ? 0 : Math.Min(Run.Count(c_Luck) + 1, c_LuckyAt);
        return won;
    }

    bool IsOpen(DrawOddsInfo cell) => Run.Count($"{cell.Prize}") == 0;
    static bool IsSpecial(DrawOddsInfo cell) => AniversaryLuckyDrawItem.IsCorner(cell.Prize);
}
