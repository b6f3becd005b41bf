using Game;
using GameMessages;

namespace Backend;

/// <summary>The anniversary's older board, with a special prize in each corner.</summary>
class BirthdayBoard(Account player, Calendar calendar, string name = nameof(BirthdayBoard)) : PrizeBoard(player, name, luckyAt: 30)
{
    public const int Ticket = AniversaryLuckyDrawPageUI.m_DrawCoinID;

    public override int Tickets => Player.Amount(Ticket);

    protected override bool Runs => Calendar.Runs(Anniversary.Week);
    protected Calendar Calendar => calendar;

    protected override void Spend(int tickets) => Player.Spend(Ticket, tickets);
}

/// <summary>
/// The newer board. One corner is a lucky bag, whose several rows are each won once. Two rows are no prizes of their own: the strike
/// doubles a plain one, and the pair wins two plain cells that lie side by side.
/// </summary>
sealed class AnniversaryBoard(Account player, Calendar calendar) : BirthdayBoard(player, calendar, nameof(AnniversaryBoard))
{
    const int c_BagCell = 5, c_StrikeCell = 15, c_Pair = 16, c_Bag = 210114;

    // As the client numbers the kinds of cells.
    const int c_StrikeKind = 2, c_BagKind = 3;

    public bool IsOpenNow => Runs;

    protected override bool Runs => base.Runs || Calendar.Runs(nameof(HttpResponseSettings.SingleLuckyDrawTime));

    protected override bool IsSpecial(DrawOddsInfo row) => base.IsSpecial(row) && row.Prize != c_BagCell;
    protected override bool IsWonOnce(DrawOddsInfo row) => base.IsSpecial(row);

    protected override AniversaryLotteryDrawInfo[] Cells() =>
    [
        .. Rows.Where(static row => row.Prize != c_Pair).DistinctBy(static row => row.Prize).Select(row => row.Prize switch
        {
            c_BagCell => new() { dropItemID = c_Bag, count = 1, isSpecial = c_BagKind, hadDrew = Jumble().Min(static prize => prize.hadDrew) },
            c_StrikeCell => new() { isSpecial = c_StrikeKind },
            _ => Cell(row),
        }),
    ];

    protected override DecorateLotteryDrawInfo[] Jumble() => [.. Rows.Where(static row => row.Prize == c_BagCell).Select(Cell)];

    protected override (int, ItemInfo)[] Prizes(DrawOddsInfo row, HttpResponseAniversary3Draw answer)
    {
        if (row.Prize < c_StrikeCell) return base.Prizes(row, answer);
        DrawOddsInfo plain = Luck.Draw(nameof(AnniversaryBoard), cell => IsPlain(cell.Prize) && (row.Prize == c_StrikeCell || IsPlain(cell.Prize - 1)));
        if (row.Prize == c_Pair) return [(plain.Prize, Luck.Item(plain)), (plain.Prize - 1, Luck.Item(Rows.Find(cell => cell.Prize == plain.Prize - 1)!))];
        answer.isCritical = plain.Prize;
        return [(plain.Prize, Luck.Item(plain.ItemID, 2 * plain.ItemCount))];
    }

    static bool IsPlain(int cell) => cell < c_StrikeCell && !AniversaryLuckyDrawItem.IsCorner(cell);
}
