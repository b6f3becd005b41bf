/*
 * Distinguishes the occasions of a reward, with Default as the value of an unset field.
 */
namespace Game;

/// <summary>What a reward is for.</summary>
public enum RewardPopupTitleType
{
    Default, BattleRoyaleWin, OfficialCompetitionResultWin, OfficialCompetitionResultLose, OfficialCompetitionResultOver,
    UnionMatchNewResultWin, UnionMatchNewResultLose, UnionMatchNewResultOver, UnionMatchNextRound,
}
