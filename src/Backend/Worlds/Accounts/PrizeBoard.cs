using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// A ring of prizes that is drawn for tickets, by the odds of its name; a row's number is its cell. Each special prize is won once, and
/// one of them is certain when luck, the pity counter, is full.
/// </summary>
abstract class PrizeBoard(Account player, string name, int luckyAt)
{
    protected const int Plain = 0, Special = 1;

    const int c_Many = 10;
    const string c_Luck = "luck";

    public abstract int Tickets { get; }
    public EventRun Run => player.Run(name);

    protected Account Player => player;
    protected abstract bool Runs { get; }
    protected List<DrawOddsInfo> Rows => LocalResources.GetDrawOdds(name);

    public HttpResponseAniversaryLotteryInfo Board() => new()
    {
        tickets = Tickets, cost = 1, multyCost = c_Many, luckyPoints = Run.Count(c_Luck), totalLucky = luckyAt, items = Cells(), jumbleRewards = Jumble(),
    };

    public HttpResponseAniversary3Draw Draw(bool many)
    {
        if (!Runs) return new() { isFailed = true };
        int count = many ? c_Many : 1;
        if (Tickets < count) throw new Refusal(Problem.NotEnoughItems);
        Spend(count);
        HttpResponseAniversary3Draw answer = new();
        (int Cell, ItemInfo Item)[] won = [.. Enumerable.Range(0, count).SelectMany(_ => Prizes(DrawOne(), answer))];
        (answer.itemIndex, answer.rewards) = (Array.ConvertAll(won, static prize => prize.Cell), player.Win(Run, won.Select(static prize => prize.Item)));
        (answer.tickets, answer.luckyPoints) = (Tickets, Run.Count(c_Luck));
        return answer;
    }

    protected abstract void Spend(int tickets);
    protected virtual bool IsSpecial(DrawOddsInfo row) => AniversaryLuckyDrawItem.IsCorner(row.Prize);
    protected virtual bool IsWonOnce(DrawOddsInfo row) => IsSpecial(row);

    /// <summary>A prize that is won once is had already where the player owns it from elsewhere.</summary>
    protected bool IsOpen(DrawOddsInfo row) => Run.Count($"{row.Prize} {row.ItemID}") == 0 && !(IsWonOnce(row) && player.Owns(row.ItemID));

    protected virtual AniversaryLotteryDrawInfo[] Cells() => [.. Rows.Select(Cell)];
    protected virtual DecorateLotteryDrawInfo[] Jumble() => [];

    protected AniversaryLotteryDrawInfo Cell(DrawOddsInfo row) =>
        new() { dropItemID = row.ItemID, count = row.ItemCount, isSpecial = IsSpecial(row) ? Special : Plain, hadDrew = IsOpen(row) ? 0 : 1 };

    /// <summary>What a drawn row brings.</summary>
    protected virtual (int Cell, ItemInfo Item)[] Prizes(DrawOddsInfo row, HttpResponseAniversary3Draw answer) => [(row.Prize, Luck.Item(row))];

    DrawOddsInfo DrawOne()
    {
        bool sure = Run.Count(c_Luck) >= luckyAt && HasSpecial;
        DrawOddsInfo won = Luck.Draw(name, row => IsOpen(row) && (!sure || IsSpecial(row)));
        if (IsWonOnce(won)) Run.Add($"{won.Prize} {won.ItemID}");
        // Luck that can bring nothing any more doesn't grow.
        Run.counts[c_Luck] = IsSpecial(won) || !HasSpecial ? 0 : Math.Min(Run.Count(c_Luck) + 1, luckyAt);
        return won;
    }

    bool HasSpecial => Rows.Exists(row => IsSpecial(row) && IsOpen(row));
}
