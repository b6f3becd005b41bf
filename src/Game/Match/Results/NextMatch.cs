using GameMessages;

namespace Game;

/// <summary>How the results begin another match of the mode.</summary>
public enum Again
{
    /// <summary>Not at all, or by a vote of the team.</summary>
    None,

    /// <summary>On the page where its players are gathered.</summary>
    Gather,

    /// <summary>At once.</summary>
    Start,
}

/// <summary>Playing again from the results: always the mode that was just played, as its row says.</summary>
static class NextMatch
{
    public static bool IsOffered(Again way) => GameRuntimeMP.Mode.Again == way && GameRuntimeMP.Counts;

    /// <param name="results">Nothing follows once the player has left them.</param>
    public static void Start(Component results)
    {
        GameMode mode = GameRuntimeMP.Mode;
        if (mode.IsOver) UILobby.Current?.ShowTips(Localization.MessTimeOver);
        else if (mode.Again == Again.Gather) LocalPlayerDatabase.RefreshPlayerInfo(results.WhileShown().Guard(mode.Gather));
        else if (mode.PlayMode == GamePlayMode.SINGLEFREE) EnterMainGame.Inst?.StartSingleFree();
        else EnterMainGame.Inst?.StartGame(mode.PlayMode);
    }
}
