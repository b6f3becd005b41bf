using Game;

namespace Backend;

/// <summary>One match of three guilds.</summary>
sealed class Bout
{
    /// <summary>A match that alone decides its group, or one that brings points for that.</summary>
    public const int Rematch = 2, InSeries = 3;

    /// <summary>0 on Friday, 1 on Saturday, then one of the two above.</summary>
    public int kind;
    public UnionMatchType round;
    public int seconds;

    /// <summary>When it ended.</summary>
    public int time;

    /// <summary>The guilds by their places.</summary>
    public int[] order = [];

    public int PlaceOf(Guild guild) => Array.IndexOf(order, guild.id) + 1;

    public int PointsOf(Guild guild) => kind switch
    {
        InSeries => LocalDataCenter.TotalScore(new() { rank = [PlaceOf(guild)] }),
        Rematch => 0,
        _ => PlaceOf(guild) switch { 1 => 100, 2 => 60, _ => 30 },
    };
}
