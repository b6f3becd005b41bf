using GameMessages;

namespace Game;

/// <summary>What a match ended with, wherever it ran: a match server tells it, a match on this device works it out.</summary>
static class MatchOutcome
{
    public static RpcGameOverRanks? Ranks(bool local) => local ? GameRuntimeSP.GameOverRanks : GameRuntimeMP.GameOverRanks;
    public static RpcGameOverSelfRank? SelfRank(bool local) => local ? GameRuntimeSP.GameOverSelfRank : GameRuntimeMP.GameOverSelfRank;
    public static HttpResponseGameRewards? Rewards(bool local) => local ? GameRuntimeSP.GameRewards : GameRuntimeMP.GameRewards;

    /// <summary>To be read at once: the next call may refill it.</summary>
    public static NameInfo? GetNameInfo(bool local, uint id) => local ? ILGameRuntimeSP.GetNameInfo(id) : GameRuntimeMP.GetNameInfo(id);
}
