/*
 * Sells a limited number of shots for diamonds, each of which draws one row of the odds. Shoot
 * counts the shots and records the prizes in this week's Run, from which Info and Winners read
 * them back. Opening Info also sets the mark that ends the reminder from States.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Ten shots in the event's week at targets that pay diamonds.</summary>
sealed class DiamondShoot : WeeklyEvent
{
    const int c_Price = 60, c_Shots = 10;
    const string c_Window = nameof(HttpResponseSettings.diamondShootTime), c_Fired = "shots", c_Seen = "seen";

    public override IEnumerable<ModuleState> States() => World.Calendar.Runs(c_Window) && Run.Count(c_Seen) == 0 ? [new(ModuleType.DIAMONDSHOOT_TASK, 1)] : [];

    /// <summary>Who has seen the page is no longer called to it: each shot costs.</summary>
    public HttpResponseDiamondShootInfo Info(HttpRequestDiamondShootInfo request)
    {
        Run.counts[c_Seen] = 1;
        // The total adds 70 for each full span of SecondsAWinner to the player's own prizes;
        // dividing first drops a span that has only begun. The amounts are sorted by Prize, the
        // same column that Shoot returns as the level.
        return new()
        {
            totalAward = World.Calendar.SecondsOfWeek / Luck.SecondsAWinner * 70 + Run.prizes.Sum(static prize => prize.itemCount),
            oncePrice = c_Price, residueTimes = c_Shots - Run.Count(c_Fired),
            awardArray = [.. LocalResources.GetDrawOdds(nameof(DiamondShoot)).OrderBy(static level => level.Prize).Select(static level => level.ItemCount)],
        };
    }

    public HttpResponseDiamondShootAward Shoot(HttpRequestDiamondShootAward request)
    {
        World.Calendar.MustRun(c_Window);
        // Shots are counted in the run, so the ten are for the whole event and don't renew each
        // day.
        if (Run.Count(c_Fired) >= c_Shots) throw new Refusal("次数用完了");
        Me.Spend(Account.Diamonds, c_Price);
        Run.Add(c_Fired);
        DrawOddsInfo hit = Luck.Draw(nameof(DiamondShoot));
        Me.Win(Run, [Luck.Item(hit)]);
        return new() { awardLevel = hit.Prize };
    }

    public HttpResponseDiamondShootAwardList Winners(HttpRequestDiamondShootAwardList request) => new()
    {
        awardInfos = [.. Luck.Winners(World, nameof(DiamondShoot)).Concat(Me.Wins(Run))
            .Select(static win => new DiamondShootInfo { playerName = win.roleName, diamond = win.itemCount, time = win.time, roleID = (int)win.roleID })],
    };
}
