namespace Game;

/// <summary>Opens the results of a team match.</summary>
public class InGameTeamScene : Component
{
    /// <summary>Those of a custom room, and the usual ones.</summary>
    public UIPage mOverPageUI, mNewSummaryUI;

    public void OnGameEnd() => UILobby.Current?.GoToPage(GameRuntimeMP.IsCustomRoom ? mOverPageUI : mNewSummaryUI);
}
