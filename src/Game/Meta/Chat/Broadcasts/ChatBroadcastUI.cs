/*
 * Shows four kinds of banner over the chat, fed in two ways. Gifts and red packets are asked for
 * in each frame, while system messages and horns arrive as events and go through Show, which
 * replaces the message on its banner at once instead of queueing it.
 */
using GameMessages;

namespace Game;

/// <summary>The banners over the chat's lines: gifts, a red packet, great prizes and horns.</summary>
public class ChatBroadcastUI : Component
{
    /// <summary>Seconds.</summary>
    public int ShowDuration = 4, ShowRedPacketDuration = 60, ShowHornDuration = 10;
    public GiftBroadcastItem m_GiftItem;
    public RedPacketBroadcastItem m_RedPacketItem;
    public RelayChatSystemMessageItem m_SystemItem;
    public HornBroadcastItem m_HornItem;

    public void OnTableSystemChatReceived(ConversationMessageData message) => Show(m_SystemItem, message, ShowDuration);

    /// <summary>
    /// A horn from 9 seconds ago is still shown, and for the full 10 seconds; one from 10 seconds
    /// ago is dropped.
    /// </summary>
    public void OnPublicMessageReceived(ConversationMessageData message)
    {
        // A relay tells again what was said lately.
        if (message.hornType != HornType.None && UtcTimeStamp.Now - message.timeStamp < ShowHornDuration) Show(m_HornItem, message, ShowHornDuration);
    }

    protected override void OnEnabled()
    {
        // Unlike the gift banner, these two are no BroadcastItem, which hides itself when
        // disabled, so leftovers are put away here.
        m_SystemItem.Owner.SetActive(false);
        m_HornItem.Owner.SetActive(false);
        this.WhileShown().Listen<ConversationMessageData>(ref LocalPlayerDatabase.OnTableSystemChatReceived, OnTableSystemChatReceived);
        this.WhileShown().Listen(GameIRCChannelManager.onPublicMessageRecieve, OnPublicMessageReceived);
    }

    protected override void OnFrame()
    {
        m_GiftItem.ShowNext(ShowDuration);
        m_RedPacketItem.ShowNext(ShowRedPacketDuration);
    }

    static void Show(RelayChatMessageItem banner, ConversationMessageData message, float seconds)
    {
        banner.Owner.SetActive(true);
        banner.messageData = message;
        banner.RenewScope().After(seconds, () => banner.Owner.SetActive(false));
    }
}
