namespace Game;

/// <summary>No official competitions yet: there is never an award to hand out.</summary>
[Unbuilt]
public static class OfficialCompetitionUI
{
    /// <summary>The latest game that has begun, or the first; null without games.</summary>
    public static GameMessages.CompetitionData? GetLastStartGame()
    {
        GameMessages.CompetitionData[] games = LocalPlayerDatabase.OfficialCompetitionPublicInfo?.gameData ?? [];
        return games.LastOrDefault(static game => game.startTimestamp < UtcTimeStamp.Now) ?? games.FirstOrDefault();
    }

    /// <summary>The first game that has not ended, or the last; null without games.</summary>
    public static GameMessages.CompetitionData? GetCurrentGameData()
    {
        GameMessages.CompetitionData[] games = LocalPlayerDatabase.OfficialCompetitionPublicInfo?.gameData ?? [];
        return games.FirstOrDefault(static game => game.endTimestamp > UtcTimeStamp.Now) ?? games.LastOrDefault();
    }

    public static void TryGetAward(Delegates.VoidCallback? onCompleteAwardCallBack, Delegates.VoidCallback? onFailCallBack) => onFailCallBack?.Invoke();
}
