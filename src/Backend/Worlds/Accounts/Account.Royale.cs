using GameMessages;

namespace Backend;

/// <summary>Sums over all of a player's battle royales of one form.</summary>
sealed class RoyaleRecord
{
    public int matches, wins, mvps, places, kills, rescues, picked, attacks, hits, boxes;

    /// <summary>Of each match the share of the other sides that were outlasted, in per cent.</summary>
    public long outlasted;
    public long seconds, eaten, length;

    public void Add(RoyaleResult result)
    {
        Tally tally = result.Seat.Tally;
        matches++;
        if (result.Place == 1) wins++;
        if (result.IsMvp) mvps++;
        places += result.Place;
        kills += result.Kills;
        rescues += tally.Rescues;
        picked += tally.SkillsPicked;
        attacks += tally.Attacks;
        hits += tally.Hits;
        boxes += tally.Boxes;
        outlasted += 100 * (result.Sides - result.Place) / Math.Max(result.Sides - 1, 1);
        seconds += (int)result.Seconds;
        eaten += result.Figures.eat;
        length += result.Figures.length;
    }
}

sealed partial class Account
{
    public RoyaleRecord royaleAlone = new(), royaleInTeam = new();
    public List<Achievement> royaleAchievements = [];

    /// <summary>The season to which the points belong, and how the one before ended.</summary>
    public int royaleSeason;
    public HttpResponseTeamBattleGradeSummary? royaleSummary;
}
