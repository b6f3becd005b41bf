/*
 * Shows the guild channel's messages as a list of lines and sends the player's own. Typed text
 * goes from OnEnterButtonClick to SendTeamMessage, which has it checked before Say adds it to the
 * channel and forwards it; SendUnionChatSomeThing calls Say directly. Incoming messages reach
 * RecieveUnionMessage through the two listeners that OnEnterUI sets up, and OnExitUI destroys the
 * lines they produced.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The guild's channel, inside the room.</summary>
public class UnionMatchChat : UIEventListener
{
    const int c_CoolDown = 3;

    public TeamplayChatMessageItem m_MessageItemPrefab;
    public int m_MessageQueueLength = 100;
    public UIScrollRect m_DisplayView;
    public SceneObject m_Lines, m_Silence;
    public InputField m_InputField;

    public UIState<Entry> m_EnterButtonSt;
    public Text m_CoolDownTxt;

    readonly Queue<TeamplayChatMessageItem> m_MessageQueue = [];

    public enum Entry { Send, Cooling }

    /// <summary>Says a text that the servers have to check first.</summary>
    public static void SendTeamMessage(string text, VoidCallback onFailure) => CheckText(TextType.UNION_CHAT, false, text, answer =>
    {
        if (!Say(answer.data ?? "", answer.authKey)) onFailure();
    }, onFailure: onFailure);

    /// <summary>Opens the guild's channel and says something there that needs no check.</summary>
    public static void SendUnionChatSomeThing(string text)
    {
        // Without a chat button instance nothing is opened or said, and the caller isn't told.
        if (RelayChatButton.Inst is not { } chat) return;
        chat.OnButtonClicked();
        chat.ChangeChannel(ChannelMode.Union);
        Say(text, null);
    }

    public void OnEnterButtonClick()
    {
        if (m_InputField.Value.Trim() == "" || m_EnterButtonSt.State == Entry.Cooling) return;
        if (!RelayLink.IsUnlocked)
        {
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.AchiveChatLevel, Settings?.IRCUnlockLevel));
            return;
        }
        string text = m_InputField.Value;
        m_InputField.Value = "";
        // The field is emptied before the check is answered, so the text is kept in a local and
        // handed back if the check or the sending fails.
        SendTeamMessage(text, Opening.Guard(() => m_InputField.GiveBack(text)));
        m_EnterButtonSt.State = Entry.Cooling;
        // The cast drops the fraction, so 3.7 shows as 3. Completing the animation is what returns
        // the button to Send.
        this.Animate(c_CoolDown + 1, 1, c_CoolDown, left => m_CoolDownTxt.Value = StringUtility.Format(Localization.SendingCoolDownFormat, (int)left))
            .OnComplete(() => m_EnterButtonSt.State = Entry.Send);
    }

    /// <summary>The talk goes on, and a text that is half written stays, while another page covers the room.</summary>
    public override void OnEnterUI(int param)
    {
        Opening.Listen(GameIRCUnionManager.onUnionMessageRecieve, RecieveUnionMessage);
        Opening.Listen(GameIRCUnionManager.onUnionMessageForward, RecieveUnionMessage);
    }

    public override void OnExitUI()
    {
        while (m_MessageQueue.TryDequeue(out TeamplayChatMessageItem? line)) line.Owner.Destroy();
        m_InputField.Value = "";
        m_Silence.SetActive(true);
    }

    protected override void OnEnabled() => m_EnterButtonSt.State = Entry.Send;

    /// <summary>False when it can't go out.</summary>
    static bool Say(string text, string? authKey)
    {
        var message = ConversationMessageData.Mine(ConversationMessageExtensions.AsPlainText(text));
        // Text that is empty after the conversion counts as said, so the caller's onFailure
        // doesn't run for it.
        if (message.text == "") return true;
        if (GameIRCUnionManager.instance is not { } link) return false;
        link.AddChannelConversation(message);
        return link.ForwardPublicIRCMessage(message, authKey);
    }

    /// <summary>The oldest line serves again for the newest. The guild's news is left to the chat's own window.</summary>
    void RecieveUnionMessage(ConversationMessageData msg)
    {
        string text = msg.text;
        if (msg.isIsAudio) text = "[语音消息]";
        else if (msg.ToCustomChat() is { } custom) text = custom.chatType == ChatType.REDPACKET ? "[发送了红包]" : "";
        // Empty text marks a message to skip: a custom chat other than a red packet ends here,
        // before it can take up a line.
        if (text == "") return;
        // With a limit of 100, the 101st message takes over the line of the first instead of
        // copying the prefab. The line is then moved behind its siblings, so that the order on
        // screen matches the order in the queue.
        TeamplayChatMessageItem line = m_MessageQueue.Count < m_MessageQueueLength ? m_MessageItemPrefab.Copy(m_Lines) : m_MessageQueue.Dequeue();
        line.Owner.SiblingIndex = m_Lines.Children.Count - 1;
        line.Create(msg.playerInfo?.name ?? "", text, msg.roleID, 0, msg.playerInfo);
        m_MessageQueue.Enqueue(line);
        m_Silence.SetActive(false);
        this.After(0, m_DisplayView.ScrollToEnd);
    }
}
