/*
 * Draws a red packet inside a message row and opens its window on a click. SetInfo draws the state
 * stored in the packet, then applies the one that RedPacketContext knows; later changes arrive
 * through the context's event while the row is shown. OnRedPacketStateChanged stores a new state
 * in both the packet and the message before UpdateState draws it.
 */
using GameMessages;

namespace Game;

/// <summary>A red packet in the chat. It pales once there is nothing left to get from it.</summary>
public class RelayChatRedPacketItem : Component
{
    public enum Kind { Plain, Word, Rain, WordRain, Opened }
    public enum Paper { Plain, Rain }

    public Text m_Message;

    /// <summary>The bubble, which points at the sender.</summary>
    public SceneObject m_BG;

    public UIState<Kind> m_State;
    public UIState<Paper> m_BgState;
    public Image[] m_Backgrounds;

    ConversationMessageData m_MessageData = new();
    RedPacket m_RedPacket = new();

    bool IsMine => LocalDataCenter.IsMyRoleID(m_MessageData.roleID);

    public void SetInfo(RedPacket redPacket, ConversationMessageData message)
    {
        (m_RedPacket, m_MessageData) = (redPacket, message);
        m_Message.Value = string.IsNullOrEmpty(redPacket.password) ? redPacket.message : redPacket.password;
        UpdateState();
        // It may have been opened while its row was out of view.
        if (RedPacketContext.Inst?.GetRedPacketState(redPacket.id) is { } known and not RedPacketState.Unreceived) OnRedPacketStateChanged(redPacket.id, known);
    }

    public void OnRedPacketStateChanged(string id, RedPacketState state)
    {
        // The event may concern another packet, which is passed over by its id; an unchanged state
        // needs no rewriting.
        if (id != m_RedPacket.id || state == m_RedPacket.state || m_MessageData.ToCustomChat() is not { } chat) return;
        m_RedPacket.state = state;
        // The message text holds the packet as JSON, so the state is written back there, and a row
        // filled from this message later reads it.
        chat.stringParameter[0] = Json.Write(m_RedPacket);
        m_MessageData.text = chat.ToMessageText();
        UpdateState();
    }

    public void OnClick()
    {
        if (RedPacketContext.Inst is not { } packets) return;
        (RedPacket packet, ConversationMessageData message) = (m_RedPacket, m_MessageData);
        // Works on locals, as the row may show another message by the time the state has been
        // refreshed.
        VoidCallback open = () => RedPacketUI.Show(message.roleID, message.playerInfo, packet);
        if (packets.GetRedPacketState(packet.id) != RedPacketState.Unreceived) open();
        else packets.RefreshRedPacketState(packet.id, open);
    }

    protected override void OnEnabled() =>
        this.WhileShown().Listen<string, RedPacketState>(ref RedPacketContext.OnRedPacketStateChanged, OnRedPacketStateChanged);

    void UpdateState()
    {
        bool waits = m_RedPacket.state == RedPacketState.Unreceived;
        bool rains = RedPacketParameterType.TestFlag(m_RedPacket.flag, RedPacketParameterType.RedPacketRain);
        m_BG.Scale = new(IsMine ? 1 : -1, 1, 1);
        m_BgState.State = rains ? Paper.Rain : Paper.Plain;
        // Packets with a password or rain keep their kind once they are used up, and only the
        // paler colour tells; a plain one turns to Opened.
        if (m_RedPacket.HasPassword()) m_State.State = rains ? Kind.WordRain : Kind.Word;
        else if (rains) m_State.State = Kind.Rain;
        else m_State.State = waits ? Kind.Plain : Kind.Opened;
        foreach (Image part in m_Backgrounds) part.Color = part.Color.WithAlpha(waits ? 1 : .5f);
    }
}
