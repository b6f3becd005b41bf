using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Blocks what a player writes in the channels until the next login, or lets it through again.</summary>
public class ShieldChatButton : Component
{
    const int c_Reported = 3;

    /// <summary>What a press does.</summary>
    public enum Offer { Block, Unblock }

    public UIState<Offer> m_ButtonText;

    uint m_RoleID;

    public bool IsShielded => ShieldChatRoleID.Contains(m_RoleID);

    public void SetShielChatInfo(uint roleID) => m_RoleID = roleID;
    public void SetShieldButtonState() => m_ButtonText.State = IsShielded ? Offer.Unblock : Offer.Block;

    public void OnShieldChatButtonClick()
    {
        if (!ShieldChatRoleID.Remove(m_RoleID))
        {
            ShieldChatRoleID.Add(m_RoleID);
            GameHttpManager.Inst?.SendNoWait(new HttpRequestShieldChatInfo { shieldedRoleID = m_RoleID, chatRecord = LatestMessagesOf(m_RoleID) });
            UILobby.Current?.ShowTips(Localization.TipsShieldSuccess);
        }
        SetShieldButtonState();
    }

    /// <summary>What the servers are told of a blocked player, the newest first.</summary>
    public static string[] LatestMessagesOf(uint roleID) =>
    [
        .. (GameIRCPublicChannelManager.instance?.channelConversation.messagesData ?? []).Where(message => message.roleID == roleID)
            .Reverse().Take(c_Reported).Select(static message => $"{message.text}_{UtcTimeStamp.GetDate(message.timeStamp)}"),
    ];
}
