/*
 * Serves two tabs with one class: isUnionChannel decides which manager CheckChannel returns, and
 * sending, withdrawing and the lines shown go through that manager. What the input pane hands over
 * comes to OnInputEntered, which asks MaySpeak and gives Submit the ways to show and to forward
 * the message. A custom chat goes straight to the relay. The display pane is given the manager's
 * conversation anew in each frame, so the lines follow a change of channel without an event.
 */
using System.Collections;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tab of the public channel, or of the guild's.</summary>
public class RelayChatChannelUI : RelayChatView
{
    public bool isUnionChannel;

    public GameIRCChannelManager? CheckChannel() => isUnionChannel ? GameIRCUnionManager.instance : GameIRCPublicChannelManager.instance;

    public override void OnInputEntered(ConversationMessageData message)
    {
        // A message that can't go out takes its local voice file with it; without a recording,
        // Delete does nothing.
        if (CheckChannel() is not { } link || !MaySpeak()) message.recording.Delete();
        else Submit(message, isUnionChannel ? TextType.UNION_CHAT : TextType.CHANNEL_CHAT, link.channelConversation,
            () => link.AddChannelConversation(message), key => link.ForwardPublicIRCMessage(message, key));
    }

    public override void SendCustomChat(ConversationMessageData message) => SendPublicIRCMessage(message);

    /// <summary>The message is shown when the relay sends it back.</summary>
    public void SendPublicIRCMessage(ConversationMessageData message)
    {
        // Only a forward that returns true starts the rest, so after a failure the player may try
        // again at once.
        if (m_InputPane.coolingdown) UILobby.Current?.ShowTips(Localization.TipsChatTooFrequent);
        else if (CheckChannel()?.ForwardPublicIRCMessage(message, null) == true) m_InputPane.UpdateCoolDown();
    }

    /// <summary>
    /// Gives -1 when no message carries a packet with this id.
    /// </summary>
    public static int GetMessageDataIndex(List<ConversationMessageData> messages, RedPacket packet) =>
        messages.FindIndex(message => message.ToRedPacket()?.id == packet.id);

    /// <summary>Shows the message that brought a red packet, and opens the packet unless it comes as rain.</summary>
    public IEnumerator ScrollToRedPacket(RedPacket packet)
    {
        // ScrollToItem counts only rows the pane has already made, so the pane gets two frames to
        // take over the conversation first.
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        List<ConversationMessageData> messages = CheckChannel()?.channelConversation.messagesData ?? [];
        int index = GetMessageDataIndex(messages, packet);
        if (index < 0) yield break;
        ConversationMessageData message = messages[index];
        m_DisplayPane.ScrollToItem(index);
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        if (!RedPacketParameterType.TestFlag(packet.flag, RedPacketParameterType.RedPacketRain)) RedPacketUI.Show(message.roleID, message.playerInfo, packet);
    }

    protected override void Withdraw(ConversationMessageData message, ConversationData conversation) => CheckChannel()?.Withdraw(message);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The guild's title depends on the guild and the public one on the channel, so each tab
        // listens to its own event. The call below catches up on changes made while the tab was
        // hidden.
        this.WhileShown().Listen(ref isUnionChannel ? ref OnUnionChanged : ref OnChatChannelChanged, UpdateTitle);
        UpdateTitle();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        m_DisplayPane.Conversation = CheckChannel()?.channelConversation;
    }

    void UpdateTitle() => m_DisplayPane.title.Value = !isUnionChannel ? ChannelItem.NameOf(CheckChannel()?.channelMaskID ?? -1)
        : LocalDataCenter.InUnion ? PlayerInfo!.curUnionName : "...";

    /// <summary>Tells the player why not.</summary>
    bool MaySpeak()
    {
        // The guild is asked about first, so a player without one is offered the search even if
        // the chat is still locked by level.
        if (isUnionChannel && !LocalDataCenter.InUnion)
            UILobby.Ask(Localization.NoUnionChatTips, static () => JumpModuleManager.GoFromLobby(UnionButton.FindGuild), yes: Localization.GotoJoinUnion);
        else if (!RelayLink.IsUnlocked) UILobby.Current?.ShowTips(StringUtility.Format(Localization.IRCLevelNotMatch, Settings?.IRCUnlockLevel ?? 0));
        else return true;
        return false;
    }
}
