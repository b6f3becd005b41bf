using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Beside the chat's field: it opens the page that sends a red packet to whoever the player is writing to.</summary>
public class RedPacketButton : Component
{
    const string NEW_SEND_RED_PACKET = "NewSendRedPacket";

    public UIPopup m_RedPacketSendUI;
    public SceneObject m_New;

    RedPacketType m_RedPacketType;

    public static bool RedPacketEnable => PlayerInfo?.publicInfo.levelInfo?.level >= Settings?.redPacketUnlockLevel;

    public void Show(ChannelMode channel)
    {
        m_RedPacketType = channel == ChannelMode.Union ? RedPacketType.Union : channel == ChannelMode.Private ? RedPacketType.Single : RedPacketType.Group;
        Owner.SetActive(RedPacketEnable);
        m_New.SetActive(!GetPrefValue(NEW_SEND_RED_PACKET));
    }

    public void OnClicked()
    {
        SetPrefValue(NEW_SEND_RED_PACKET, true);
        m_New.SetActive(false);
        UILobby.Show<RedPacketSendUI>(m_RedPacketSendUI.Owner)?.SetInfo(m_RedPacketType);
    }
}
