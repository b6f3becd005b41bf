using GameMessages;

namespace Game;

/// <summary>Tells of a red packet for everybody. In the lobby a press opens the chat, in the chat the packet.</summary>
public class RedPacketBroadcastItem : BroadcastItem
{
    public bool m_InChat;

    RedPacket? m_RedPacket;

    public void ShowNext(float duration)
    {
        if (Moving || GiftBroadcastContext.Inst?.TakeRedPacket(m_InChat) is not { } broadcast) return;
        (m_Message.Value, m_RedPacket) = (broadcast.message, broadcast.redPacket);
        StartShow(duration);
    }

    /// <summary>Nobody is called to a packet that they have opened.</summary>
    protected override void OnEnabled() => this.WhileShown().Listen(ref RedPacketContext.OnRedPacketStateChanged, (id, state) =>
    {
        if (id == m_RedPacket?.id && state != RedPacketState.Unreceived) ForceFinishShowing();
    });

    public void OnClicked()
    {
        if (!m_InChat) RelayChatButton.Inst?.OnButtonClicked();
        else if (m_RedPacket != null) RedPacketUI.Show(0, null, m_RedPacket);
    }
}
