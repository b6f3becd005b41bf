/*
 * Sets up an online match of the competition type and fills in its results: the composite ranking,
 * derived from the ranking by length, and the player's own scores. The objects filled in come from
 * PlayOnline, so it has to run first.
 */
using GameMessages;

namespace Game;

/// <summary>Lets results that are shown alone be those of the official competition.</summary>
public class CompetitionResultsExample : Component, IExample
{
    IEnumerable<ExampleState> IExample.States => Owner.Get<InGameSummaryUI>() is { } summary
        ? [new("own", () => summary.GotoPage(2)), new("ranks", () => summary.GotoPage(3))] : [];

    void IExample.ShowExample()
    {
        PlayedMatch match = SingleFreeExample.PlayOnline(variant: SpecialGameType.OFFICIAL_COMPITITION);
        match.OfficialCompetitionGameOverRanks = new()
        {
            compositeRanks = Array.ConvertAll(match.GameOverRanks!.lengthRanks, static place => new PlayerSummaryOfficialCompetitionRankInfo
            {
                id = place.id, rank = place.rank, param = (int)place.param / 10, cups = [place.cup, 0, place.cup, place.cup],
                ranks = [place.rank, 9, place.rank, place.rank],
            }),
        };
        RpcGameOverSelfRank own = match.GameOverSelfRank!;
        own.compositeRank = 3;
        // Equals the sum of the four scores below, 76 + 34 + 140 + 133 = 383, so change them
        // together.
        own.compositeScore = 383;
        own.lengthScore = 76;
        own.eatScore = 34;
        own.killScore = 140;
        own.destroyScore = 133;
        (match.GameRewards!.officialScore, match.GameRewards.officialPlayedCount) = (94, 4);
    }
}
