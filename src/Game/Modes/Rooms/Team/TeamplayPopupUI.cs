/*
 * Offers a quick team match or a new room of one's own, and a way to the introduction.
 */
using GameMessages;

namespace Game;

/// <summary>The choice between any team at once and a room of one's own.</summary>
public class TeamplayPopupUI : UIEventListener
{
    public TeamplayRoomContext m_TeamplayRoomContext;
    public UIPopup m_TeamplayMatchUI;

    public void JoinTeamplayButtonClicked()
    {
        // Settings that are not loaded count as matching switched off, so the game is then started
        // directly.
        if (LocalPlayerDatabase.Settings is { isTeamplayMatch: true }) TeamplayMatchUI.MatchAlone(Opening, m_TeamplayMatchUI);
        else EnterMainGame.Inst?.StartGame(GamePlayMode.TEAM);
    }

    public void CreateTeamplayButtonClicked() => m_TeamplayRoomContext.OpenRoom(static () => FriendInvitePanel.Inst?.ClearAll());

    public void InfoButtonClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.TeamplayIntro);
}
