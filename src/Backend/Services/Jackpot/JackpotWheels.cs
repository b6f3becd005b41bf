/*
 * Lets players turn three wheels whose turns are computed, not stored. JackpotPurse.Settle counts
 * the day's rounds, Turn counts the draws of each wheel, and Turns takes the difference and adds
 * the free turn. A wheel's type is both its index in s_Needed and, through Name, the key of its
 * counters, wins and odds.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Three wheels, each of which is turned once for so many jackpots played on a day. The very first match brings a turn of the smallest.</summary>
sealed class JackpotWheels : Service
{
    public const string Rounds = "jackpot rounds";

    const int c_Closed = 0, c_Drawable = 1, c_DrawnOut = 2;

    /// <summary>By the wheel's type.</summary>
    static readonly int[] s_Needed = [3, 6, 10];

    public HttpResponseJackpotWheelInfo Info(HttpRequestJackpotWheelInfo _) => new()
    {
        normalStatus = Status(0), luxuryStatus = Status(1), supremacyStatus = Status(2),
        normalRemainRound = Missing(0), luxuryRemainRound = Missing(1), supremacyRemainRound = Missing(2),
        normalNeedRound = s_Needed[0], luxuryNeedRound = s_Needed[1], supremacyNeedRound = s_Needed[2],
    };

    public HttpResponseJackpotWheelClick Turn(HttpRequestJackpotWheelClick request)
    {
        // Comes first because Name refuses a type out of range before it can index s_Needed.
        string wheel = Name(request.type);
        if (Turns(request.type) == 0) throw new Refusal(Problem.NoMoreToday);
        // The free turn goes first and leaves the day's counter alone, so turns earned by playing
        // remain.
        if (HasFreeTurn(request.type)) Me.jackpot.hasTurned = true;
        else Me.CountToday(wheel);
        ItemInfo prize = Me.Win(Me.Always(wheel), [Luck.Item(Luck.Draw(wheel))])[0];
        // The draw yields only an item and a count, so the wheel's table needs a row with exactly
        // that pair to find the grid.
        LotteryItem grid = LocalResources.LotteryTable.Find(row => row.Type == request.type && row.ItemID == prize.itemID && row.ItemCount == prize.itemCount)!;
        return new() { gridID = grid.Grid, itemID = prize.itemID, itemCount = prize.itemCount, remainTimes = Turns(request.type) };
    }

    public HttpResponseJackpotWheelFlushRewardPublic Winners(HttpRequestJackpotWheelFlushRewardPublic request) =>
        new() { rewardList = [.. Luck.Winners(World, Name(request.type)), .. Me.Wins(Me.Always(Name(request.type))).Take(1)] };

    public HttpResponseJackpotWheelFlushRewardMy Mine(HttpRequestJackpotWheelFlushRewardMy request) =>
        new() { rewardList = [.. Me.Wins(Me.Always(Name(request.type)))] };

    public override void AddSampleData() => Me.CountToday(Rounds, s_Needed[0] + 1);

    static string Name(int type) => type >= 0 && type < s_Needed.Length ? $"JackpotWheel{type}" : throw new Refusal(Problem.Unreadable);

    bool HasFreeTurn(int type) => type == 0 && Me.jackpot is { rounds: > 0, hasTurned: false };
    /// <summary>
    /// Whole division: 7 rounds on the wheel that needs 3 give 2 turns, less those drawn today.
    /// </summary>
    int Turns(int type) => Me.Today(Rounds) / s_Needed[type] - Me.Today(Name(type)) + (HasFreeTurn(type) ? 1 : 0);
    /// <summary>
    /// After 7 rounds with 3 needed, 2 are missing; after 6 it is 3 again, not 0.
    /// </summary>
    int Missing(int type) => s_Needed[type] - Me.Today(Rounds) % s_Needed[type];
    int Status(int type) => Turns(type) > 0 ? c_Drawable : Me.Today(Rounds) >= s_Needed[type] ? c_DrawnOut : c_Closed;
}
