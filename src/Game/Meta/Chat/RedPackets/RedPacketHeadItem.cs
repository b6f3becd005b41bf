namespace Game;

/// <summary>A view of a red packet, with its sender at the top.</summary>
public class RedPacketHeadItem : Component
{
    /// <summary>A player, or the game itself.</summary>
    public enum Sender { HeadItem, Official }

    public UIState<Sender> m_Content;
    public HeadItem m_HeadItem;

    public virtual void SetInfo(SentRedPacket sent)
    {
        bool official = sent.Packet.IsOfficial() || sent.SenderInfo == null;
        m_Content.State = official ? Sender.Official : Sender.HeadItem;
        if (!official) m_HeadItem.SetInfo(sent.SenderID, sent.SenderInfo);
    }
}

/// <summary>What the player has got out of it.</summary>
public class RedPacketMySelfOpenedUI : RedPacketHeadItem
{
    public Text m_Diamond;

    public override void SetInfo(SentRedPacket sent)
    {
        base.SetInfo(sent);
        m_Diamond.Value = $"{RedPacketContext.Inst?.MyReceivedDiamond(sent.Packet.id)}";
    }
}
