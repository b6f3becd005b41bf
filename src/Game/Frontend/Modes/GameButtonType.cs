namespace Game;

/// <summary>What the page of play modes offers.</summary>
public enum GameButtonType
{
    None, Free, Team, BattleRoyale, OfficialCompetition, JoyBattleRoyale, BioMode, MessMode, CustomMode, InfiniteMode, MoreMode, LargeHeadMode,
    GemBattleMode, UnionMatchMode, UnlimitFireMode, Free2,
}
