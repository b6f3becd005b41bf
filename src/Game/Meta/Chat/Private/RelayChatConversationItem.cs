/*
 * Shows one conversation or friend as a row. The list pane fills it through SetData, SetMode and
 * SetSelected, and learns of clicks through onClick. Dot, pin, mute mark and preview are read from
 * the conversation in OnFrame, so whoever changes it needn't tell the row.
 */
using GameMessages;

namespace Game;

/// <summary>
/// SingleSelection is the mode in which the player picks a friend to write to.
/// </summary>
public enum ConversationEditMode { Normal, SingleSelection }

/// <summary>A private conversation in their list, or a friend with whom one could begin.</summary>
public class RelayChatConversationItem : Component
{
    public HeadItem avatar;
    public Text lastMessage;

    public UIState<OnlineStatus> onlineStatus;

    /// <summary>The box that is shown while the player picks a friend, and its tick.</summary>
    public SceneObject m_ToggleLeft, m_Tick;
    public SceneObject dot, background, m_Pinned, m_Muted;
    public Color m_NormalMessageColor, m_SelectionMessageColor;

    [NonSerialized] public readonly Signal<RelayChatConversationItem> onClick = new();

    /// <summary>
    /// The message that lastMessage shows now; it spares making the preview again in each frame.
    /// </summary>
    ConversationMessageData? m_Previewed;

    public PeerConversationData conversationData { get; private set; } = new();

    public void SetData(PeerConversationData data, OnlineStatus status)
    {
        (conversationData, onlineStatus.State) = (data, status);
        avatar.SetInfo(data.roleID, data.playerInfo);
    }

    public void SetMode(ConversationEditMode mode)
    {
        bool picking = mode == ConversationEditMode.SingleSelection;
        m_ToggleLeft.SetActive(picking);
        // The online status takes the place of the last message while picking.
        onlineStatus.m_Widget.Owner.SetActive(picking);
        lastMessage.Owner.SetActive(!picking);
    }

    public void SetSelected(bool selected)
    {
        background.SetActive(selected);
        m_Tick.SetActive(selected);
        lastMessage.Color = selected ? m_SelectionMessageColor : m_NormalMessageColor;
    }

    public void OnClick() => onClick.Raise(this);

    protected override void OnFrame()
    {
        dot.SetActive(conversationData.unread);
        m_Pinned.SetActive(conversationData.sticky && !m_ToggleLeft.ActiveSelf);
        m_Muted.SetActive(conversationData.doNotDisturb && !m_ToggleLeft.ActiveSelf);
        // Follows a change of the last message, not of its text. When the conversation has been
        // emptied, the preview becomes null.
        if (conversationData.LastMessage != m_Previewed) lastMessage.Value = (m_Previewed = conversationData.LastMessage)?.ToPreview();
    }
}
