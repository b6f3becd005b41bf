/*
 * Spends tickets for one or ten turns, draws the prizes through Luck and hands them to Me.Win
 * under Run. Both lists read the player's wins back through that same Run. IsSuper decides the
 * guaranteed prize as well as the mark in the lists.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The wheel of the battle royale. Ten turns hold at least one super prize, and end on their rarest.</summary>
sealed class RoyaleWheel : Service
{
    public const int Ticket = 4021;

    const int c_Page = 20;

    public HttpResponseTBWheelTurn Turn(HttpRequestTBWheelTurn request)
    {
        // Each type other than 0 means ten turns and costs ten tickets.
        int turns = request.type == 0 ? 1 : 10;
        Me.Spend(Ticket, turns);
        DrawOddsInfo[] won = [.. Enumerable.Range(0, turns).Select(_ => Luck.Draw(nameof(RoyaleWheel), IsNew))];
        if (turns > 1 && !Array.Exists(won, IsSuper)) won[^1] = Luck.Draw(nameof(RoyaleWheel), prize => IsSuper(prize) && IsNew(prize));
        // Comes after the replacement, so gridID is the lowest weight: 500, 20, 100 becomes 500,
        // 100, 20.
        won = [.. won.OrderByDescending(static prize => prize.Weight)];
        return new() { gridID = won[^1].Prize, rewardInfo = Me.Win(Run, won.Select(Luck.Item)) };
    }

    public HttpResponseTBWheelRewardPublic Winners(HttpRequestTBWheelRewardPublic request) =>
        new() { awards = [.. Luck.Winners(World, nameof(RoyaleWheel)).Concat(Me.Wins(Run).Take(c_Page)).Select(Record)] };

    /// <summary>
    /// A startIndex of 20 skips the first page and gives wins 21 to 40.
    /// </summary>
    public HttpResponseTBWheelMyRewards Mine(HttpRequestTBWheelMyRewards request) =>
        new() { awards = [.. Me.Wins(Run).Skip(request.startIndex).Take(c_Page).Select(Record)] };

    public override void AddSampleData() => Me.Grant(Ticket, 12);

    EventRun Run => Me.Always(nameof(RoyaleWheel));

    bool IsNew(DrawOddsInfo prize) => !Me.Owns(prize.ItemID);

    static bool IsSuper(DrawOddsInfo prize) => IsSuper(prize.ItemID, prize.ItemCount);
    /// <summary>
    /// The count must match too, as one item can be listed in several amounts.
    /// </summary>
    static bool IsSuper(int itemID, int count) =>
        LocalResources.TeamBattleLotteryTable.Exists(grid => grid.IsSuper == 1 && grid.ItemID == itemID && grid.ItemCount == count);

    static TBWheelRewardInfo Record(WheelRewardInfo win) => new()
    {
        roleID = win.roleID, roleName = win.roleName, time = win.time, isSuperReward = IsSuper(win.itemID, win.itemCount),
        info = [Luck.Item(win.itemID, win.itemCount)],
    };
}
