using Game;
using GameMessages;

namespace Backend;

/// <summary>One match of three guilds.</summary>
sealed class Bout
{
    /// <summary>0 on Friday, 1 on Saturday, 2 in the knockout and 3 in its final.</summary>
    public int kind;
    public UnionMatchType round;
    public int seconds;

    /// <summary>When it ended, where players have played it.</summary>
    public int time;

    /// <summary>It alone decides its group.</summary>
    public bool isRematch;

    /// <summary>The guilds by their places.</summary>
    public int[] order = [];

    public int PlaceOf(Guild guild) => Array.IndexOf(order, guild.id) + 1;

    public int PointsOf(Guild guild) => isRematch ? 0 : round != UnionMatchType.Preliminary ? LocalDataCenter.TotalScore(new() { rank = [PlaceOf(guild)] })
        : PlaceOf(guild) switch { 1 => 100, 2 => 60, _ => 30 };
}
