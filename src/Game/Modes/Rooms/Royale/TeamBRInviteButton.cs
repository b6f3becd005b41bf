using GameMessages;

namespace Game;

/// <summary>On another player's card: invites them into the room of the battle royale that lies beneath it.</summary>
public class TeamBRInviteButton : Component
{
    public SceneObject m_ButtonIcon;

    uint m_RoleId;
    int m_BestGrade;

    bool CanPlay => m_BestGrade >= LocalPlayerDatabase.Settings?.messUnlockGrade;

    public void SetPublicInfo(PlayerPublicInfo info, uint roleId, int bestGrade)
    {
        (m_RoleId, m_BestGrade) = (roleId, Math.Max(bestGrade, info.grade));
        m_ButtonIcon.SetActive(CanPlay);
    }

    public void OnClick()
    {
        if (!CanPlay) UILobby.Current?.ShowTips(Localization.TeamBRNotStartedYet);
        else if (TeamplayRoomUI.Shown is TeamBRRoomUI room) room.Invite(m_RoleId, static () => UILobby.Current?.ShowTips(Localization.InviteSend));
    }
}
