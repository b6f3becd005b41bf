using Game;

namespace GameMessages;

/// <summary>A red packet that the chat button points out: whether it was played as rain, and the message that carried it.</summary>
public class RedPacketTipsVO
{
    public bool IsPlay;
    public RedPacket VO;
    public ConversationMessageData MessageData;
}
