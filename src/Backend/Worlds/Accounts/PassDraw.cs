using GameMessages;

namespace Backend;

/// <summary>The draw of the pass's event week. The week's experience brings its tickets.</summary>
sealed class PassDraw(Account player, Calendar calendar) : PrizeBoard(player, nameof(PassDraw), luckyAt: 20)
{
    public const int ExpATicket = 200;

    const string c_Used = "used";

    /// <summary>Of the week, in all.</summary>
    public int Exp => Runs ? Player.PassWeek.Count(Account.ExpGained) : 0;
    public override int Tickets => Runs ? Exp / ExpATicket - Run.Count(c_Used) : 0;

    protected override bool Runs => calendar.Runs(nameof(HttpResponseSettings.PTokenDrawTime));
    protected override void Spend(int tickets) => Run.Add(c_Used, tickets);
}
