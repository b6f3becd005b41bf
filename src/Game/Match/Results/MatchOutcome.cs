using GameMessages;

namespace Game;

/// <summary>What a match ended with, wherever it ran: a match server tells it, a match on this device works it out.</summary>
static class MatchOutcome
{
    public static RpcGameOver? GameOver => IsLocal ? GameRuntimeSP.GameOver : GameRuntimeMP.GameOver;
    public static RpcGameOverRanks? Ranks => IsLocal ? GameRuntimeSP.GameOverRanks : GameRuntimeMP.GameOverRanks;
    public static RpcGameOverSelfRank? SelfRank => IsLocal ? GameRuntimeSP.GameOverSelfRank : GameRuntimeMP.GameOverSelfRank;
    public static HttpResponseGameRewards? Rewards => IsLocal ? GameRuntimeSP.GameRewards : GameRuntimeMP.GameRewards;

    static bool IsLocal => GameRuntimeSP.IsSingleFree;

    /// <summary>To be read at once: the next call may refill it.</summary>
    public static NameInfo? GetNameInfo(uint id) => IsLocal ? ILGameRuntimeSP.GetNameInfo(id) : GameRuntimeMP.GetNameInfo(id);
}
