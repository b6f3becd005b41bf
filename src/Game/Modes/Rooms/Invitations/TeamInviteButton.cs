/*
 * Turns a click on a player's card into a team invitation. SetPublicInfo stores whom the card
 * shows; OnClick then shows a tip, invites at once over a connected room link, or first opens a
 * team room and invites from its entry callback.
 */
using GameMessages;

namespace Game;

/// <summary>On another player's card: invites them into the player's team, which is opened for it where there is none.</summary>
public class TeamInviteButton : Component
{
    public TeamplayRoomContext m_TeamplayRoomContext;
    public SceneObject m_ButtonIcon;

    PlayerPublicInfo? m_Info;
    uint m_RoleId;

    /// <summary>
    /// False while the info or the settings are null, since a comparison with null fails; the icon
    /// is then hidden and a click only shows the tip.
    /// </summary>
    bool CanPlay => m_Info?.grade >= LocalPlayerDatabase.Settings?.teamplayUnlockGrade;

    public void SetPublicInfo(PlayerPublicInfo info, uint roleId)
    {
        (m_Info, m_RoleId) = (info, roleId);
        m_ButtonIcon.SetActive(CanPlay);
    }

    public void OnClick()
    {
        // Copied because the callbacks run later, when SetPublicInfo may have put another player
        // on the card.
        uint guest = m_RoleId;
        if (!CanPlay) UILobby.Current?.ShowTips(StringUtility.AsText(m_Info?.name) + Localization.TeamPlayNotYetStarted);
        else if (GameTeamNetManager.Inst is { IsConnected: true }) Invite(guest);
        else
        {
            TeamplayRoomContext room = m_TeamplayRoomContext.Instantiate();
            room.Initiate(() =>
            {
                FriendInvitePanel.Inst?.ClearAll();
                UILobby.Current?.GoBack();
                room.EnterTeamRoom(() => Invite(guest), 0);
            });
        }
    }

    /// <summary>Nothing happens in a room of another kind.</summary>
    static void Invite(uint guest)
    {
        if (TeamplayRoomContext.instance is { } room)
            GameHttpManager.Inst?.Send(new HttpRequestInviteFriends { teamID = room.teamID, roleIDs = [guest] },
                static _ => UILobby.Current?.ShowTips(Localization.InviteSend));
    }
}
