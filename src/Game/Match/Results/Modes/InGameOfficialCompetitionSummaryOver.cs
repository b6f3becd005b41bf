using GameMessages;

namespace Game;

/// <summary>A head of results that shows the place in the match itself and its cups, in a competition too.</summary>
public class InGameOfficialCompetitionSummaryOver : InGameSummaryOver
{
    protected override int ShownRank(RpcGameOverSelfRank ranks) => CountedRank(ranks);
}
