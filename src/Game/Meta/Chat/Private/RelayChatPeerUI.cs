/*
 * Keeps the shown conversation in step with the list by polling: each frame OnFrame compares the
 * list pane's selection with what the display pane holds, and on a difference swaps draft, lines
 * and settings together. Outgoing messages are added to the conversation here and forwarded
 * through GameIRCPeerManager. The settings pane and the lines take turns, with OnShowSetting as
 * the switch between them.
 */
using GameMessages;

namespace Game;

/// <summary>The tab of private conversations: their list, and beside it the lines or the settings of the selected one.</summary>
public class RelayChatPeerUI : RelayChatView
{
    public RelayChatConversationListPane m_ListPane;
    public RelayChatPeerSettingPane m_SettingPane;
    public Button m_SettingButton;

    /// <summary>The lines, and who stands in their place until somebody has been written to.</summary>
    public SceneObject m_Board, m_Host;

    /// <summary>Drafts: what is half written to the friends who aren't selected.</summary>
    readonly Dictionary<ConversationData, string> m_Drafts = [];

    PeerConversationData? Selected => m_ListPane.selectedConversationItem?.conversationData;

    /// <summary>
    /// The conversation is captured before Submit runs, so both callbacks stay with the friend it
    /// was typed for, even if another is selected meanwhile.
    /// </summary>
    public override void OnInputEntered(ConversationMessageData message)
    {
        if (m_ListPane.HasConversation && Selected is { } conversation && GameIRCPeerManager.instance is { } link)
            Submit(message, TextType.PEER_CHAT, conversation, () => link.AddConversation(conversation, message),
                key => link.ForwardPrivateIRCMessage(message, key, conversation));
    }

    public override void SendCustomChat(ConversationMessageData message) => SendPeerIRCMessage(message);

    /// <summary>
    /// Skips Submit and forwards with a null key. The line is added by hand, as the relay sends
    /// nothing private back.
    /// </summary>
    public void SendPeerIRCMessage(ConversationMessageData message)
    {
        if (!m_ListPane.HasConversation || Selected is not { } conversation || GameIRCPeerManager.instance is not { } link) return;
        link.AddConversation(conversation, message);
        link.ForwardPrivateIRCMessage(message, null, conversation);
    }

    public void OnShowSetting(bool show)
    {
        // Without a conversation the pane can't open, which is what lets Selected be used as not
        // null below.
        show &= m_ListPane.HasConversation;
        m_SettingPane.Owner.SetActive(show);
        m_DisplayPane.Owner.Parent!.SetActive(!show);
        if (show) m_SettingPane.Set(Selected!);
    }

    public void OnSettingButtonClicked() => OnShowSetting(!m_SettingPane.Owner.ActiveSelf);

    /// <summary>No server keeps what was said, so it can't be had back.</summary>
    public void OnConversationDeleteButtonClicked() => UILobby.Ask(Localization.MsgBoxDeleteConversation, () =>
        {
            // Closing afterwards works even when the last conversation is gone, since
            // OnShowSetting(false) doesn't read the selection.
            m_ListPane.DeleteSelected();
            OnShowSetting(false);
        }, yes: Localization.MsgBoxDelete);

    public void OnConversationStickyToggleClicked()
    {
        Selected?.sticky = m_SettingPane.stickyToggle.On;
        m_ListPane.SortSticky();
    }

    public void OnConversationDndToggleClicked() => Selected?.doNotDisturb = m_SettingPane.dndToggle.On;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        OnShowSetting(false);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        m_Board.SetActive(m_ListPane.retainedFriendsList.Count > 0);
        m_Host.SetActive(!m_Board.ActiveSelf);
        m_InputPane.interactable = m_SettingButton.Interactable = m_ListPane.HasConversation;
        m_DisplayPane.title.Value = Selected?.playerInfo?.name ?? "";
        // The rest runs only in the frame where the selection has changed. The old text is stored
        // before the field is emptied, and a draft is removed from the dictionary as it returns to
        // the field.
        if (m_DisplayPane.Conversation == Selected) return;
        InputField field = m_InputPane.m_InputField;
        if (m_DisplayPane.Conversation is { } last)
        {
            m_Drafts[last] = field.Value;
            field.Value = "";
        }
        if (Selected != null && m_Drafts.Remove(Selected, out string? draft)) field.Value = draft;
        m_DisplayPane.Conversation = Selected;
        // Refills an open settings pane for the new selection, or closes it when nothing is
        // selected.
        OnShowSetting(m_SettingPane.Owner.ActiveSelf);
    }

    protected override void ReturnText(string text, ConversationData conversation)
    {
        // Text for a conversation that is no longer shown becomes its draft, unless something is
        // already half written there, which is kept.
        if (conversation == m_DisplayPane.Conversation) base.ReturnText(text, conversation);
        else if (m_Drafts.GetValueOrDefault(conversation, "") == "") m_Drafts[conversation] = text;
    }
}
