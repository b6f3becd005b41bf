namespace Game;

public static class StartGameManager
{
    /// <summary>The player still learns the game: the lobby only offers to play.</summary>
    public static bool IsNewPlayerBattle() => LocalPlayerDatabase.PlayerInfo is { publicInfo.levelInfo.level: var level }
        && LocalPlayerDatabase.Settings is { } settings && level <= settings.singleUnlockLevel;
}
