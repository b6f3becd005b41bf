using GameMessages;

namespace Game;

/// <summary>On another player's card: invites them into the custom room that the player is in.</summary>
public class CustomRoomInviteBtn : Component
{
    public SceneObject m_ButtonIcon;

    uint m_RoleId;

    public void SetPublicInfo(PlayerPublicInfo info, uint roleId)
    {
        m_RoleId = roleId;
        m_ButtonIcon.SetActive(true);
    }

    public void OnClick()
    {
        if (GameTeamNetManager.Inst is { IsConnected: true } && CustomRoomContext.instance is { } room)
            GameHttpManager.Inst?.Send(new HttpRequestCustomRoomInvite { roomID = room.roomID, roleIDs = [m_RoleId], posIDs = [0], tags = [0] },
                static _ => UILobby.Current?.ShowTips(Localization.InviteSend));
    }
}
