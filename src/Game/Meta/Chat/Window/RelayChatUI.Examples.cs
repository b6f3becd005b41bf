/*
 * Lists the states in which the window can be looked at, starting from the public tab. The plain
 * ones go through the methods that the window itself uses for its tabs and panels. The ones marked
 * MadeUp put invented content into live data: they empty the public history, delete the private
 * conversations, or add a notice. They work on the managers' own conversations, so the managers
 * must exist and what is deleted doesn't come back afterwards.
 */
using GameMessages;

namespace Game;

// How the window is seen alone.
public partial class RelayChatUI : IExample
{
    IEnumerable<ExampleState> IExample.States =>
    [
        new("private", () => ShowTab(ChannelMode.Private)),
        new("friends", () => ShowPrivate(m_PeerUI.m_ListPane.OnStartConversationButtonClicked)),
        new("settings", () => ShowPrivate(() => m_PeerUI.OnShowSetting(true))),
        new("guild", () => ShowTab(ChannelMode.Union)),
        new("emoji", () => ShowPicker(0)),
        new("emotions", () => ShowPicker(c_EmotionTab)),
        new("bubbles", OnClickSelectBubble),
        new("channels", OnClickSelectChannel),
        new("news", ShowNews) { MadeUp = true },
        new("own", ShowOwn) { MadeUp = true },
        new("voice", ShowVoices) { MadeUp = true },
        new("banners", ShowBanners) { MadeUp = true },
        new("rain", ShowRain) { MadeUp = true },
        new("lonely", ShowNobody) { MadeUp = true },
    ];

    void IExample.ShowExample() => ShowTab(ChannelMode.Public);

    void ShowPrivate(Action then)
    {
        ShowTab(ChannelMode.Private);
        // The short wait lets the private tab come up before the action works on it.
        Opening.After(.1f, then);
    }

    void ShowPicker(int tab)
    {
        OnClickSelectEmoji();
        // Opening the panel may itself switch to the emotions when there are new ones, so the
        // wanted tab is chosen last. The panel must be closed before, since the call above toggles
        // it.
        m_EmotionTab.SetSelectedTabIndex(tab);
    }

    void ShowNobody()
    {
        GameIRCPeerManager link = GameIRCPeerManager.instance!;
        // The list is copied first, because the deletions change the store that is being walked.
        link.peerConversationStore.peerConversations.ToList().ForEach(link.DeleteConversationData);
        ShowTab(ChannelMode.Private);
    }

    void ShowVoices()
    {
        ConversationData history = GameIRCPublicChannelManager.instance!.channelConversation;
        // The last message lends its sender to the made-up clip, so it must be read before
        // DeleteAll, and the history can't be empty.
        ConversationMessageData other = history.LastMessage!, spoken = ConversationMessageData.Mine(Localization.VoiceTranscript);
        // The text has the form that UploadSucces sends: 7 seconds, then the address.
        ConversationMessageData clip =
            new() { roleID = other.roleID, playerInfo = other.playerInfo, timeStamp = UtcTimeStamp.Now, text = "Recoder#7#http://example" };
        // VoiceRecordingData.isEmpty looks at the length alone, so this makes the recording count
        // as present although it has no file.
        spoken.recording.length = 3000;
        history.DeleteAll();
        history.messagesData.AddRange([clip, spoken]);
        CurrentView.m_InputPane.ShowRecordingExample();
    }

    void ShowBanners()
    {
        GameIRCPublicChannelManager.instance!.channelConversation.DeleteAll();
        BroadcastPanel.AnnounceExamples();
        ConversationMessageData horn = ConversationMessageData.Mine("糖果骑士团招人啦，每天一起组队[smile]");
        horn.hornType = HornType.UnionRecruit;
        // The horn is handed to the banner directly, without passing through the relay.
        Owner.GetBelow<ChatBroadcastUI>()?.OnPublicMessageReceived(horn);
    }

    /// <summary>
    /// The packet carries the rain flag, the case in which ScrollToRedPacket doesn't open it.
    /// </summary>
    static void ShowRain() => LocalPlayerDatabase.AddRedPacketTips(new RedPacketTipsVO
    {
        VO = new RedPacket { id = "example", flag = RedPacketParameterType.RedPacketRain },
        MessageData = ConversationMessageData.Mine(""),
    });

    /// <summary>
    /// One long text with emoji, to show how lines break, and one emotion. At least one emotion
    /// must be on offer, or First throws.
    /// </summary>
    static void ShowOwn()
    {
        ConversationData history = GameIRCPublicChannelManager.instance!.channelConversation;
        history.DeleteAll();
        history.messagesData.AddRange(
        [
            ConversationMessageData.Mine("谢谢你的红包[love]今晚八点一起去组队吧，我已经练好了绕圈，这一次一定能拿第一名[trophy]"),
            ConversationMessageData.Mine(new CustomChat { chatType = ChatType.EMOTION, parameter = [Emotions.First().Id] }.ToMessageText()),
        ]);
    }

    static void ShowNews()
    {
        ConversationData history = GameIRCPublicChannelManager.instance!.channelConversation;
        ConversationMessageData other = history.LastMessage!;
        // A red packet travels as JSON in the string parameter of a custom chat.
        string packet = Json.Write(new RedPacket { id = "example", message = "恭喜发财，大吉大利" });
        history.DeleteAll();
        history.messagesData.AddRange(
        [
            Custom(0, new CustomChat { chatType = ChatType.UNION_MATCH, parameter = [(int)UnionMatchType.Knockout9In3, 0] }),
            Custom(other.roleID, new CustomChat { chatType = ChatType.NEW_GRADE, parameter = [30] }),
            Custom(other.roleID, new CustomChat { chatType = ChatType.REDPACKET, stringParameter = [packet] }),
        ]);

        // Each line borrows the player info of the last real message, even the one whose sender is
        // 0.
        ConversationMessageData Custom(uint sender, CustomChat chat) =>
            new() { roleID = sender, playerInfo = other.playerInfo, timeStamp = UtcTimeStamp.Now, text = chat.ToMessageText() };
    }
}
