/*
 * Keeps the chat button's red packet in step with the tip that LocalPlayerDatabase offers.
 * Messages add tips, OnRedPacketChanged shows the current one and starts its timer, and both the
 * timer and a click remove it again through DelectRedPacketTips. RedPacketTipsId remembers which
 * packet the timer runs for.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// It points out one red packet at a time, each for a minute.
public partial class RelayChatButton
{
    const float c_TipSeconds = 60, c_ClickedSeconds = .2f;

    public SceneObject m_RedPacket;

    public enum PacketKind { Ordinary, Guild, Official }

    public UIState<PacketKind> m_RedPacketTips;

    public string RedPacketTipsId { get; private set; } = "";

    public static void AddRedPacketTips(ConversationMessageData message)
    {
        if (message.ToRedPacket() is { } packet) LocalPlayerDatabase.AddRedPacketTips(new RedPacketTipsVO { VO = packet, MessageData = message });
    }

    public void OnRedPacketChanged()
    {
        RedPacket? packet = TryGetRedPacketTips()?.VO;
        m_RedPacket.SetActive(packet != null && IsAtHome);
        if (packet?.IsOfficial() == true) m_RedPacketTips.State = PacketKind.Official;
        else if (packet != null) m_RedPacketTips.State = packet.type == RedPacketType.Union ? PacketKind.Guild : PacketKind.Ordinary;
        // Reads whether m_RedPacket is active, so it must come after SetActive.
        UpdateRedPoint();
        // This method also runs on page changes; without the return, the same packet's minute
        // would start anew each time.
        if ((packet?.id ?? "") == RedPacketTipsId) return;
        RedPacketTipsId = packet?.id ?? "";
        this.Cancel(OnClearRedPacketTips);
        if (packet != null) this.After(c_TipSeconds, OnClearRedPacketTips);
    }

    public void OnRedPacketClicked()
    {
        RedPacket? packet = TryGetRedPacketTips()?.VO;
        OnButtonClicked();
        if (packet == null) return;
        this.After(c_ClickedSeconds, () => DelectRedPacketTips(packet.id));
        ChannelMode channel = !packet.IsOfficial() && packet.type == RedPacketType.Union ? ChannelMode.Union : ChannelMode.Public;
        // OnButtonClicked has already chosen the page's default channel, so the packet's own is
        // set after it.
        ChangeChannel(LocalPlayerDatabase.ChannelMode = channel);
        if (!packet.IsOfficial() && RelayChatUI.instance?.CurrentView is RelayChatChannelUI view) view.StartRoutine(view.ScrollToRedPacket(packet));
    }

    void OnClearRedPacketTips() => DelectRedPacketTips(RedPacketTipsId);
}
