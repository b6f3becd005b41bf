/*
 * Copies one conversation's flags and player into the pane's controls. It only displays them:
 * RelayChatPeerUI passes the conversation in and writes toggle clicks back to it.
 */
namespace Game;

/// <summary>Pins a private conversation, silences it, or deletes it.</summary>
public class RelayChatPeerSettingPane : Component
{
    public HeadItem avatar;
    public UIToggleButton stickyToggle, dndToggle;

    public void Set(PeerConversationData conversation)
    {
        stickyToggle.Toggle(conversation.sticky, complete: true, force: false);
        dndToggle.Toggle(conversation.doNotDisturb, complete: true, force: false);
        avatar.SetInfo(conversation.roleID, conversation.playerInfo);
    }
}
