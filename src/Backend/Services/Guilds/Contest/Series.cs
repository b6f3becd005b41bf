using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// The matches of one group of the knockout. Who has 15 points and the lead goes on; four matches without a winner are followed by a rematch,
/// which the first wins whatever the points are.
/// </summary>
sealed class Series
{
    /// <summary>One more is added when these have no winner.</summary>
    public const int Regular = 3;
    const int c_Most = Regular + 1;

    public Series(Guild[] guilds) => (Guilds, Matches, AwaitsGuilds) = (guilds, [], true);

    public Series(UnionMatchType round, Guild[] guilds, Bout[] matches, Bout? rematch)
    {
        Guilds = guilds;
        Matches = matches;
        Rematch = rematch;
        // The final has no rematch: points decide it, and then its last match.
        Winner = guilds.Length == 1 ? guilds[0] : rematch != null ? Array.Find(guilds, guild => rematch.PlaceOf(guild) == 1)
            : guilds.ElementAtOrDefault(Leader(guilds, matches)) ?? (round == UnionMatchType.Knockout3In1 && matches.Length >= c_Most ? Order[0] : null);
    }

    public Guild[] Guilds { get; }

    /// <summary>Rematches of the round before may still fill the group's empty places.</summary>
    public bool AwaitsGuilds { get; }
    public Bout[] Matches { get; }

    /// <summary>The order is empty when nobody came.</summary>
    public Bout? Rematch { get; }
    public Guild? Winner { get; }

    public bool IsOver => Winner != null || Rematch != null || !AwaitsGuilds && Guilds.Length == 0;
    public bool HasNoWinner => Rematch != null && Winner == null;
    public bool AwaitsRematch => !IsOver && Matches.Length >= c_Most;

    /// <summary>The regular matches had no winner.</summary>
    public bool IsProlonged => Matches.Length > Regular || Matches.Length == Regular && !IsOver;

    /// <summary>The number of the match that comes next, -1 for one beyond the regular, and 0 when none comes.</summary>
    public int Coming => IsOver ? 0 : IsProlonged ? -1 : Matches.Length + 1;

    public IEnumerable<Bout> Bouts => Rematch is { order.Length: > 0 } ? Matches.Append(Rematch) : Matches;
    public Guild[] Order => [.. Guilds.OrderByDescending(guild => guild == Winner).ThenByDescending(PointsOf).ThenByDescending(guild => Matches.LastOrDefault()?.PointsOf(guild))];

    public int PointsOf(Guild guild) => Matches.Sum(match => match.PointsOf(guild));

    /// <summary>Whether another match is due before a rematch is.</summary>
    public static bool GoesOn(Guild[] guilds, Bout[] matches) => guilds.Length > 1 && matches.Length < c_Most && Leader(guilds, matches) < 0;

    static int Leader(Guild[] guilds, Bout[] matches) =>
        KnockoutGroupDetail.TryGetWinnerIdx(new() { detail = Array.ConvertAll(guilds, guild => Detail(guild, matches)) });

    public static UnionMatchKnockoutDetail Detail(Guild guild, Bout[] matches) => new() { rank = Array.ConvertAll(matches, match => match.PlaceOf(guild)) };
}
