/*
 * Runs the chat's window and keeps tab, view and unread dot in step for the three kinds of
 * conversation. OnEnterUI subscribes to the message events for as long as the window is open, and
 * each message lights a dot through ShowUnread, which keeps the tab in front dark. A change of tab
 * comes back through OnTabChanged, which settles the dots and closes the panels. Losing the guild
 * moves the player off its tab, and OnExitUI stops a voice that is playing and saves the private
 * and guild conversations.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The chat's window, with a tab each for the public channel, private conversations and the guild.</summary>
public partial class RelayChatUI : UIEventListener
{
    /// <summary>In the order of <see cref="ConversationType"/>.</summary>
    public UITabPage m_TabPage;
    public RelayChatChannelUI m_ChannelUI, m_UnionUI;
    public RelayChatPeerUI m_PeerUI;
    public SceneObject m_ChannelTabDot, m_PeerTabDot, m_UnionTabDot, m_UnionButton, m_NewBubbleBoxTips;
    public RedPacketRainPanel m_RedPacketRainPanel;
    public UIPopup m_HornInputUI;

    /// <summary>The one that is shown. Another may wait below a room that was entered from the chat.</summary>
    public static RelayChatUI? instance { get => field.IfAlive(); private set; }
    /// <summary>
    /// A window that is closing may still be alive, so its opening must not have ended either.
    /// Without an instance this is false.
    /// </summary>
    public static bool IsShown => instance is { Running: true, Opening.Ended: false };

    /// <summary>The tab in front.</summary>
    public ConversationType conversationType => (ConversationType)Math.Max(m_TabPage.GetSelectedTabIndex(), 0);

    public RelayChatView CurrentView => ViewOf(conversationType);

    /// <summary>
    /// What is neither Peer nor Union falls to the channel's view, so there is a view for any
    /// value.
    /// </summary>
    public RelayChatView ViewOf(ConversationType tab) => tab switch
    {
        ConversationType.Peer => m_PeerUI,
        ConversationType.Union => m_UnionUI,
        _ => m_ChannelUI,
    };

    public void ShowTab(ChannelMode channel)
    {
        // The mode's number serves as the tab's index, so these three must keep the order of the
        // tabs. Another mode has no tab and leaves the present one in front.
        if (channel is ChannelMode.Public or ChannelMode.Private or ChannelMode.Union) m_TabPage.SetSelectedTabIndex((int)channel);
    }

    /// <summary>The tab in front needs no dot.</summary>
    public void ShowUnread(ConversationType tab, bool unread) =>
        (tab == ConversationType.Channel ? m_ChannelTabDot : tab == ConversationType.Peer ? m_PeerTabDot : m_UnionTabDot)
            .SetActive(unread && tab != conversationType);

    /// <summary>Several conversations may be unread, and the player has looked at one.</summary>
    public void ShowUnreadConversations() => ShowUnread(ConversationType.Peer,
        GameIRCPeerManager.instance?.peerConversationStore.peerConversations.Exists(static conversation => conversation.unread) == true);

    public void OnTabChanged()
    {
        ShowUnread(conversationType, false);
        // ShowUnread holds the private tab's dot dark while that tab is in front. When the player
        // leaves it with a conversation still unread, this lights the dot again.
        ShowUnreadConversations();
        ClosePanels();
    }

    public void OnRetractButtonClicked() => Owner.Get<UIPopup>()?.GoBack();

    public void OnClickSelectHorn()
    {
        HornInputUI.EditHornType = HornType.Normal;
        UILobby.Current?.Popup(m_HornInputUI);
    }

    public void HideRedPacket() => UILobby.Ask(Localization.AreYouSureToWithdraw, m_RedPacketRainPanel.Finish, yes: Localization.MsgBoxOK);

    public override void OnEnterUI(int param)
    {
        Opening.Listen(GameIRCChannelManager.onPublicMessageRecieve, _ => ShowUnread(ConversationType.Channel, true));
        Opening.Listen(GameIRCPeerManager.onPrivateMessagesRecieve, _ => ShowUnread(ConversationType.Peer, true));
        Opening.Listen(GameIRCUnionManager.onUnionMessageWhileOpen, _ => ShowUnread(ConversationType.Union, true));
        Opening.Listen(ref OnRefreshChatChannelChanged, UpdateChangeChancelPanel);
        Opening.Listen(ref OnPlayerUnionInfoChanged, UpdateUnionButtonState);
        Opening.Listen(ref OnUnionChanged, UpdateUnionButtonState);
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateRedPoint);
        Opening.Listen(ref OnRedPacketChanged, m_RedPacketRainPanel.TryPlayRedPacketRain);
        // The events tell only of later changes, so what already holds is drawn once here.
        m_RedPacketRainPanel.TryPlayRedPacketRain();
        // Comes before OnTabChanged, since it may move the player from the guild's tab to the
        // public one, and the dots depend on the tab in front.
        UpdateUnionButtonState();
        UpdateRedPoint();
        OnTabChanged();
        GameIRCPeerManager.instance?.RequestMissingPlayers();
    }

    public override void OnExitUI()
    {
        ClosePanels();
        StopPlayingRecordedVoice();
        GameIRCPeerManager.instance?.SaveData();
        GameIRCUnionManager.instance?.SaveData();
    }

    protected override void OnCreated() => InitEmojiPanel();

    /// <summary>
    /// The window enabled last becomes the instance, so one that is enabled again after another has
    /// covered it takes over.
    /// </summary>
    protected override void OnEnabled()
    {
        instance = this;
        ChatLinks.Open();
    }

    protected override void OnStart()
    {
        RefreshRelationCount();
        RefreshFollowList();
        RefreshChatChannel();
    }

    void UpdateUnionButtonState()
    {
        m_UnionButton.SetActive(LocalDataCenter.InUnion);
        // The button to the guild's tab has just been hidden, so a player who was on that tab is
        // taken to the public channel.
        if (!LocalDataCenter.InUnion && conversationType == ConversationType.Union) ShowTab(ChannelMode.Public);
    }

    void UpdateRedPoint() => m_NewBubbleBoxTips.SetActive(HasNew(ModuleType.NEW_BUBBLE_BOX));

    /// <summary>
    /// False as well while there is no ModuleStatusTip. The views ask it for their emotion dot.
    /// </summary>
    public static bool HasNew(ModuleType module) => ModuleStatusTip.Inst?.GetRedPoint(module, 0) == true;
}
