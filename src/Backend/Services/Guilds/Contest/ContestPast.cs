using Game;
using static Game.UnionMatchType;

namespace Backend;

/// <summary>
/// What the player's guild has behind it where the calendar was turned to a part of the contest's Sunday, which few guilds would see otherwise.
/// </summary>
static class ContestPast
{
    /// <summary>A guild's places in its matches: one that wins, and some that leave the group open.</summary>
    static readonly int[] s_Won = [1, 1, 1], s_Level = [1, 2, 2], s_Drawn = [1, 2, 2, 3];

    public static void Invent(World world, int begin, Guild guild)
    {
        Contest week = new(world, begin);
        string? moment = Schedule.ContestMoments.Keys.FirstOrDefault(world.Calendar.IsTurnedTo);
        if (moment == null || week.Find(guild) != null) return;
        week.Enter(guild).area = Contest.King;
        for (int turn = 0; turn < 2 * Contest.MatchesADay; turn++) Play(Preliminary, turn / Contest.MatchesADay, [1]);
        if (moment == Schedule.Final)
        {
            foreach (UnionMatchType round in Contest.Knockouts[..^1]) Play(round, Bout.InSeries, s_Won);
            Play(Knockout3In1, Bout.InSeries, s_Level[..2]);
        }
        else Play(Knockout81In27, Bout.InSeries, moment switch { Schedule.AddedRound => s_Level, Schedule.Summary => s_Level[..2], _ => s_Drawn });
        if (moment == Schedule.NoWinner) week.Enter(guild).played.Add(new() { kind = Bout.Rematch, round = Knockout81In27 });

        void Play(UnionMatchType round, int kind, int[] places)
        {
            Contest now = new(world, begin);
            int[] others = [.. (round == Preliminary ? now.Opponents(guild, kind, 0) : now.GroupOf(guild, round)).Where(other => other != guild)
                .Select(static other => other.id)];
            foreach (int place in places)
            {
                // The other two take turns, so that neither gets ahead.
                Array.Reverse(others);
                List<int> order = [.. others];
                order.Insert(Math.Min(place - 1, order.Count), guild.id);
                now.Enter(guild).played.Add(new() { kind = kind, round = round, order = [.. order] });
            }
        }
    }
}
