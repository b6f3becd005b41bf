using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way into the chat. It lies over the home and over rooms, and shows what was said last and what is unread.</summary>
public partial class RelayChatButton : Component
{
    public enum Tip { Nothing, NewBubble, NewEmotion }

    const int c_MostShown = 99;

    /// <summary>From its place at home to that below the tabs of the guild's page, whose lists fill the rest.</summary>
    static readonly Vector2 s_BelowTabs = new(-232, -20);

    /// <summary>Beside the field of a custom room's own talk, which fills the place from home.</summary>
    static readonly Vector2 s_BesideField = new(896, 100);

    static readonly string[] s_CustomRooms = ["CustomRoomUI", "CustomTeamRoomUI"];

    /// <summary>The pages that keep it, by the names of their copies.</summary>
    static readonly string[] s_PublicPages = ["TeamplayRoomUI", "UnionMatchUI", "CustomRoomListUI", "TeamBRRoomUI", .. s_CustomRooms];
    static readonly string[] s_UnionPages = ["UnionUI", "UnionMatchRoomUI"];

    static RelayChatButton? s_Inst;

    public Button m_Button;
    public UIPopup m_ChatUI;
    public Text m_LatestAccountName, m_LatestMessage, m_DotLabel;
    public SceneObject m_Dot, m_Background;
    public CanvasGroup m_Group;

    public UIState<Tip> m_TipsSt;

    bool m_Show = true;
    Vector2 m_Place;

    public static RelayChatButton? Inst => s_Inst.IfAlive();

    public bool ForceHideValue { get; private set; }

    /// <summary>The channel that belongs to the page.</summary>
    [System.Runtime.Serialization.IgnoreDataMember]
    public ChannelMode DefaultChannel { get; set; }

    static bool IsAtHome => UILobby.Current?.CurrentPage() == null;

    /// <summary>Opens the window, which takes over what is unread.</summary>
    public void OnButtonClicked()
    {
        UILobby.Current?.Popup(m_ChatUI);
        LocalPlayerDatabase.ChannelMode = ChannelMode.None;
        ChangeChannel(DefaultChannel);
        if (OpenWindow is not { } window) return;
        window.ShowUnreadConversations();
        window.ShowUnread(ConversationType.Union, GameIRCUnionManager.instance?.NewMessages > 0);
        GameIRCPeerManager.instance?.NewMessages = 0;
        GameIRCUnionManager.instance?.NewMessages = 0;
        UpdateRedPoint();
    }

    static RelayChatUI? OpenWindow => UILobby.Current?.CurrentPopup()?.Owner.Get<RelayChatUI>();

    /// <summary>Leads to the private conversation with a player.</summary>
    public void TalkTo(uint roleID, PlayerPublicInfo player)
    {
        if (!RelayChatUI.IsShown) OnButtonClicked();
        ChangeChannel(ChannelMode.Private);
        RelayChatUI.instance?.m_PeerUI.m_ListPane.Begin(roleID, player);
    }

    /// <summary>Selects a tab of the open window.</summary>
    public void ChangeChannel(ChannelMode channel) => OpenWindow?.ShowTab(channel);

    public void ForceHide()
    {
        ForceHideValue = true;
        UpdateButton();
    }

    public void CancelForceHide()
    {
        ForceHideValue = false;
        UpdateButton();
    }

    public void GoHome()
    {
        ForceHideValue = false;
        OnUIEnteredOrExit();
    }

    /// <summary>Decides whether the page keeps the button, and for which channel.</summary>
    public void OnUIEnteredOrExit()
    {
        SceneObject? page = UILobby.Current?.CurrentPage()?.Owner;
        bool isUnion = IsOneOf(s_UnionPages);
        m_Show = page == null || isUnion || IsOneOf(s_PublicPages) && page.FindBelow("UnionMatchResult") == null
            || page.Get<ShowHomeControl>() is { m_HomeStatus.RelayChatButton: true };
        DefaultChannel = isUnion ? ChannelMode.Union : ChannelMode.Public;
        SetLastestMessage(isUnion ? GameIRCUnionManager.instance?.LastMessageData : GameIRCPublicChannelManager.instance?.LastMessageData);
        m_Background.SetActive(page == null);
        Owner.AnchoredPosition = m_Place + (isUnion ? s_BelowTabs : IsOneOf(s_CustomRooms) ? s_BesideField : Vector2.Zero);
        UpdateButton();
        OnRedPacketChanged();

        bool IsOneOf(string[] pages) => page != null && pages.Contains(page.Name);
    }

    public void UpdateButton() => Owner.SetActive(!ForceHideValue && m_Show && RelayLink.IsUnlocked && !IsInTheWay);

    /// <summary>The modes to play take all of the home's room, and the guests to invite that of a custom room.</summary>
    static bool IsInTheWay => IsAtHome ? StartGameUI.Inst is { m_Objects.ActiveSelf: true }
        : UILobby.Current!.CurrentPage()!.Owner.GetBelow<InviteList>() is { IsOpen: true };

    /// <summary>News that has no short form leaves the line as it is.</summary>
    public void SetLastestMessage(ConversationMessageData? message)
    {
        if (message == null) return;
        string? text = message.roleID == 0 && message.ToCustomChat() is { chatType: ChatType.TURNTABLE_AWARD, parameter: [var prize, ..] }
            ? StringUtility.Format(Localization.LotteryChannelChat, message.playerInfo?.name ?? "", prize)
            : message.ToPreview();
        if (string.IsNullOrEmpty(text)) return;
        (m_LatestAccountName.Value, m_LatestMessage.Value) = ($"{message.playerInfo?.name}:", text);
        m_LatestAccountName.Owner.SetActive(message.roleID != 0);
    }

    public void UpdateRedPoint()
    {
        int messages = GameIRCPeerManager.instance?.NewMessages ?? 0;
        bool bubble = RelayChatUI.HasNew(ModuleType.NEW_BUBBLE_BOX), emotion = RelayChatUI.HasNew(ModuleType.NEW_EMOTION);
        m_Dot.SetActive(RelayChatButtonDot || bubble || emotion);
        m_DotLabel.Value = NumberText.Of(Math.Min(messages, c_MostShown));
        m_DotLabel.Owner.Parent!.SetActive(messages > 0);
        m_TipsSt.State = Tip.Nothing;
        if (m_RedPacket.ActiveSelf) return;
        if (bubble) m_TipsSt.State = Tip.NewBubble;
        else if (emotion) m_TipsSt.State = Tip.NewEmotion;
    }

    protected override void OnCreated()
    {
        (s_Inst, m_Place) = (this, Owner.AnchoredPosition);
        // It hears while it is hidden too: that is how it comes back, and knows what was missed.
        UIScope life = new(this);
        life.Listen(ref LocalPlayerDatabase.OnRedPacketChanged, OnRedPacketChanged);
        life.Listen(ref OnPlayerInfoChanged, UpdateButton);
        life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateRedPoint);
        UILobby.OnUIEntered.Add(OnUIEnteredOrExit);
        UILobby.OnUIExited.Add(OnUIEnteredOrExit);
        UILobby.OnNotifyGoHomeComplete.Add(GoHome);
        GameIRCPeerManager.onPrivateMessagesRecieve.Add(RecievePrivateMessage);
        GameIRCChannelManager.onPublicMessageRecieve.Add(RecievePublicMessage);
        GameIRCChannelManager.onPublicMessageForward.Add(RecievePublicMessage);
        GameIRCUnionManager.onUnionMessageRecieve.Add(RecieveUnionMessage);
        GameIRCUnionManager.onUnionMessageWhileOpen.Add(AddRedPacketTips, this);
    }

    protected override void OnStart() => OnUIEnteredOrExit();

    protected override void OnFrame()
    {
        m_Button.Interactable = GameIRCPublicChannelManager.instance?.channelServer != null;
        // It would stay sharp on the blurred lobby behind a dialog.
        m_Group.Alpha = UILobby.Current?.CurrentPopup() is { m_DisableBlur: false } ? 0 : 1;
    }

    void RecievePrivateMessage(ConversationMessageData message)
    {
        AddRedPacketTips(message);
        UpdateRedPoint();
    }

    void RecievePublicMessage(ConversationMessageData message)
    {
        if (DefaultChannel == ChannelMode.Public) SetLastestMessage(message);
        AddRedPacketTips(message);
    }

    void RecieveUnionMessage(ConversationMessageData message)
    {
        if (DefaultChannel == ChannelMode.Union) SetLastestMessage(message);
        AddRedPacketTips(message);
        UpdateRedPoint();
    }
}
