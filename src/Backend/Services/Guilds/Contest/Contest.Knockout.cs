using Game;
using GameMessages;
using static Game.UnionMatchType;

namespace Backend;

// Sunday: the best of the king's court meet in groups of three, until one is left.
sealed partial class Contest
{
    public static readonly UnionMatchType[] Knockouts = [Knockout81In27, Knockout27In9, Knockout9In3, Knockout3In1];

    const int c_Groups = 27;

    readonly Dictionary<UnionMatchType, Guild?[]> m_Fields = [];

    public Guild? Champion => Field(MatchOver).FirstOrDefault();

    /// <summary>Who stands in a round, three to a group. The places of groups that are undecided are empty; the champion stands in the round after the final.</summary>
    public Guild?[] Field(UnionMatchType round)
    {
        if (m_Fields.TryGetValue(round, out Guild?[]? known)) return known;
        int level = round == MatchOver ? Knockouts.Length : Array.IndexOf(Knockouts, round);
        return m_Fields[round] = level < 0 ? [] : level == 0 ? Seeded() : [.. Field(Knockouts[level - 1]).Chunk(3).Select(group => Winner(Knockouts[level - 1], group))];
    }

    public Guild[] GroupOf(Guild guild, UnionMatchType round) => [.. (Field(round).Chunk(3).FirstOrDefault(group => group.Contains(guild)) ?? []).OfType<Guild>()];

    /// <summary>Null until a player has played it or its time is over.</summary>
    public Bout? Decision(UnionMatchType round, Guild[] group) => group.Length == 0 ? null
        : group.Select(guild => Find(guild)?.played.Find(bout => bout.round == round)).FirstOrDefault(static bout => bout != null)
        ?? (!HasEnded(round) ? null : new Bout
        {
            kind = round == Knockout3In1 ? 3 : 2, round = round,
            order = [.. group.OrderByDescending(guild => Dice(guild, $"{round}", 100) + Favour(guild)).Select(static guild => guild.id)],
        });

    /// <summary>How much its place in the preliminary speaks for a guild, from 0 to 80.</summary>
    public int Favour(Guild guild) => Math.Max(0, 3 * c_Groups - RankOf(guild));

    public IEnumerable<Bout> Bouts(Guild guild) => Preliminaries(guild).Concat(Knockouts.Select(round => Decision(round, GroupOf(guild, round))).OfType<Bout>());

    /// <summary>Whether a guild has nothing more to play today.</summary>
    public bool IsOut(Guild guild) => Current.UnionMatchType == Preliminary ? Preliminaries(guild, Day).Count() >= MatchesADay
        : Champion != null || !Field(Knockouts[0]).Contains(guild) || Place(guild) > 0;

    /// <summary>In the knockout; 0 for a guild that still plays or never has. Those who leave in one round keep the order of the preliminary.</summary>
    public int Place(Guild guild)
    {
        foreach (UnionMatchType round in Knockouts)
        {
            if (Decision(round, GroupOf(guild, round)) is not { } bout) return 0;
            if (round == Knockout3In1) return bout.PlaceOf(guild);
            if (bout.PlaceOf(guild) == 1) continue;
            Guild?[] winners = Field(Knockouts[Array.IndexOf(Knockouts, round) + 1]);
            return Math.Min(Field(round).Length, winners.Length + 1 + Field(round).Except(winners).Count(other => other != null && RankOf(other) < RankOf(guild)));
        }
        return 0;
    }

    public Guild[] FinalOrder() => [.. Field(Knockouts[0]).OfType<Guild>().Where(guild => Place(guild) > 0).OrderBy(Place)];

    /// <summary>Each group gets one of the first, the second and the last third.</summary>
    Guild?[] Seeded() =>
        [.. Enumerable.Range(0, 3 * c_Groups).Select(slot => HasEnded(Preliminary) ? Ranking(King).ElementAtOrDefault(slot % 3 * c_Groups + slot / 3 * 10 % c_Groups) : null)];

    Guild? Winner(UnionMatchType round, Guild?[] group) =>
        Decision(round, [.. group.OfType<Guild>()]) is { } bout ? Array.Find(group, guild => guild?.id == bout.order[0]) : null;
}
