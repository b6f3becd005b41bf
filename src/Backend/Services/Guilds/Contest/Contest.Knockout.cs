using Game;
using static Game.UnionMatchType;

namespace Backend;

// Sunday: the best of the king's court meet in groups of three, until one is left. The hour after a round belongs to its summary, and then to
// rematches of the groups that have no winner yet.
sealed partial class Contest
{
    public static readonly UnionMatchType[] Knockouts = [Knockout81In27, Knockout27In9, Knockout9In3, Knockout3In1];

    const int c_Groups = 27, c_RematchEnds = 2400, c_GivenUp = 4;

    readonly Dictionary<UnionMatchType, Guild?[]> m_Fields = [];
    readonly Dictionary<UnionMatchType, Series[]> m_Series = [];

    public Guild? Champion => Field(MatchOver).FirstOrDefault();

    /// <summary>Who stands in a round, three to a group; the champion in the one after the final. The places of groups without a winner are empty.</summary>
    public Guild?[] Field(UnionMatchType round)
    {
        if (m_Fields.TryGetValue(round, out Guild?[]? known)) return known;
        return m_Fields[round] = (round == MatchOver ? Knockouts.Length : Array.IndexOf(Knockouts, round)) switch
        {
            < 0 => [],
            0 => Seeded(),
            var level => Array.ConvertAll(GroupsOf(Knockouts[level - 1]), static series => series.Winner),
        };
    }

    /// <summary>Nothing is played in a group before all its places are decided.</summary>
    public Series[] GroupsOf(UnionMatchType round)
    {
        if (m_Series.TryGetValue(round, out Series[]? known)) return known;
        int level = Array.IndexOf(Knockouts, round);
        Series[] before = level == 0 ? [] : GroupsOf(Knockouts[level - 1]);
        List<Series> groups = [];
        foreach (Guild?[] places in Field(round).Chunk(3))
        {
            Guild[] guilds = [.. places.OfType<Guild>()];
            bool isDecided = before.Skip(3 * groups.Count).Take(3).All(static series => series.IsOver);
            groups.Add(isDecided ? Play(round, guilds) : new Series(guilds));
        }
        return m_Series[round] = [.. groups];
    }

    /// <summary>Null for a guild that isn't in this round.</summary>
    public Series? SeriesOf(Guild guild, UnionMatchType round) =>
        Array.Find(Array.IndexOf(Knockouts, round) < 0 ? [] : GroupsOf(round), series => series.Guilds.Contains(guild));

    public Guild[] GroupOf(Guild guild, UnionMatchType round) => SeriesOf(guild, round)?.Guilds ?? [];

    /// <summary>How much its place in the preliminary speaks for a guild, from 0 to 80.</summary>
    public int Favour(Guild guild) => Math.Max(0, 3 * c_Groups - RankOf(guild));

    public IEnumerable<Bout> Bouts(Guild guild) => Preliminaries(guild).Concat(Knockouts.SelectMany(round => SeriesOf(guild, round)?.Bouts ?? []));

    /// <summary>Whether a guild has nothing more to play today.</summary>
    public bool IsOut(Guild guild) => Current.UnionMatchType == Preliminary ? Preliminaries(guild, Day).Count >= MatchesADay
        : Champion != null || !Field(Knockouts[0]).Contains(guild) || SeriesOf(guild, RoundOf(guild)) is { IsOver: true };

    /// <summary>
    /// In the knockout; 0 for a guild that still plays or never has, and until its last round is over for all. Those who leave in one
    /// round keep the order of the preliminary.
    /// </summary>
    public int Place(Guild guild)
    {
        UnionMatchType round = RoundOf(guild);
        if (!Array.TrueForAll(GroupsOf(round), static series => series.IsOver) || SeriesOf(guild, round) is not { } last) return 0;
        if (round == Knockout3In1) return Array.IndexOf(last.Order, guild) + 1;
        Guild[] winners = [.. Field(Knockouts[Array.IndexOf(Knockouts, round) + 1]).OfType<Guild>()];
        return winners.Length + 1 + Field(round).OfType<Guild>().Except(winners).Count(other => RankOf(other) < RankOf(guild));
    }

    public Guild[] FinalOrder() => [.. Field(Knockouts[0]).OfType<Guild>().Where(guild => Place(guild) > 0).OrderBy(Place)];

    /// <summary>The last round that a guild has reached.</summary>
    UnionMatchType RoundOf(Guild guild) => Knockouts.LastOrDefault(round => Field(round).Contains(guild), Knockouts[0]);

    public Fixture RematchOf(UnionMatchType round) => new(round, WindowOf(round).Until + Summary, WindowOf(round).Until + c_RematchEnds);

    /// <summary>Each group gets one of the first, the second and the last third.</summary>
    Guild?[] Seeded() =>
        [.. Enumerable.Range(0, 3 * c_Groups).Select(slot => HasEnded(Preliminary)
            ? Ranking(King).ElementAtOrDefault(slot % 3 * c_Groups + slot / 3 * 10 % c_Groups) : null)];

    /// <summary>
    /// While no real player is in any of them, guilds play by the clock. Players have the whole round, and their mates play what is left when the
    /// last match of theirs must be over.
    /// </summary>
    Series Play(UnionMatchType round, Guild[] guilds)
    {
        (_, int from, int until) = WindowOf(round);
        Bout[] played = [.. guilds.SelectMany(guild => Find(guild)?.played ?? []).Where(bout => bout.round == round).OrderBy(static bout => bout.time)];
        Queue<Bout> byPlayers = new(played.Where(static bout => bout.kind != Bout.Rematch));
        int pause = (until - from) / (Series.Regular + 2), late = guilds.Length == 0 ? 0 : Dice(guilds[0], $"late {round}", pause);
        Bout[] matches = [];
        while (Series.GoesOn(guilds, matches))
        {
            int due = from + (matches.Length + 1) * pause + late;
            bool byClock = due <= Now && !Array.Exists(guilds, guild => guild.TeamAt(due).hasPlayers);
            if (byPlayers.TryPeek(out Bout? next) && (!byClock || next.time <= due)) matches = [.. matches, byPlayers.Dequeue()];
            else if (byClock || until + Summary <= Now) matches = [.. matches, Imagine(round, guilds, matches.Length, Math.Min(due, until))];
            else break;
        }

        Series series = new(round, guilds, matches, Array.Find(played, static bout => bout.kind == Bout.Rematch));
        int end = RematchOf(round).Until;
        bool isLate = series.AwaitsRematch && Now >= end + Summary;
        return isLate ? new(round, guilds, matches, Imagine(round, guilds, matches.Length, end)) : series;
    }

    /// <summary>After the last match of a series comes its rematch. A guild that had ended by then is last.</summary>
    Bout Imagine(UnionMatchType round, Guild[] guilds, int turn, int time)
    {
        bool isRematch = turn > Series.Regular;
        // To some of them nobody comes; but no place in the final is given away.
        bool isGivenUp = isRematch && round != Knockout9In3 && Dice(guilds[0], $"gives up {round}", c_GivenUp) == 0;
        return new()
        {
            kind = isRematch ? Bout.Rematch : Bout.InSeries, round = round, time = time,
            order = isGivenUp ? [] : [.. guilds.OrderByDescending(guild => guild.TeamAt(time) is not { bots: 0, hasPlayers: false })
                .ThenByDescending(guild => Dice(guild, $"{round} {turn}", 100) + Favour(guild)).Select(static guild => guild.id)],
        };
    }
}
