using GameMessages;

namespace Backend;

/// <summary>A player's run in the <see cref="SingleArena"/>, from its ticket until its chest is opened.</summary>
sealed class ArenaRun
{
    public const int MostWins = 9, MostLosses = 3;
    const int c_Bronze = 1, c_Silver = 2, c_Gold = 3;

    /// <summary>By the wins so far.</summary>
    static readonly int[][] s_Targets =
    [
        [c_Bronze], [c_Bronze, c_Bronze], [c_Silver], [c_Silver, c_Bronze], [c_Silver, c_Bronze, c_Bronze], [c_Silver, c_Silver],
        [c_Gold, c_Bronze], [c_Gold, c_Silver], [c_Gold, c_Gold],
    ];

    public bool isEntered;
    public int wins, losses;

    /// <summary>A match was begun and is not counted yet.</summary>
    public bool isPlaying;

    public bool HasEnded => wins >= MostWins || losses >= MostLosses;
    public int[] TargetCups => s_Targets[Math.Min(wins, MostWins - 1)];

    public RpcSingleArenaPlayerInfo Describe() => new() { winCount = wins, lostCount = losses, targetCups = TargetCups };

    public void Count(bool won)
    {
        isPlaying = false;
        if (won) wins++;
        else losses++;
    }
}
