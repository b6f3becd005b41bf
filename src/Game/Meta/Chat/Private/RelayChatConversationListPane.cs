/*
 * Keeps one row per stored conversation and tracks which is selected. OnFrame watches the store's
 * dirty flag, lets UpdateRows match the rows to the store, and selects the first row if none is.
 * Picking starts with OnStartConversationButtonClicked, which loads friends page by page into
 * m_FriendsList; confirming a friend leads to Begin, anything else to OnCancelButtonClicked.
 * Selection runs through SelectConversation, which keeps the private link informed.
 */
using GameMessages;

namespace Game;

/// <summary>The private conversations, of which one is selected. While the player picks whom to write to, the friends follow below them.</summary>
public class RelayChatConversationListPane : Component
{
    public const int NUM_PER_PAGE = 7;

    public UIScrollRect listView;
    public RelayChatConversationItem itemPrefab;

    /// <summary>Shown otherwise; and shown while picking, with what darkens the rest.</summary>
    public SceneObject m_StartConversationButton, m_PickingButtons, m_Dimmer;
    public SceneObject m_NoConversationsImage, m_NoFriendsImage;

    /// <summary>The rows of stored conversations, in the order in which they are shown; and those of friends who have none.</summary>
    readonly List<RelayChatConversationItem> m_RetainedFriendsList = [], m_FriendsList = [];
    ConversationEditMode m_editMode;
    /// <summary>
    /// Friends received since picking began; the next page starts after them.
    /// </summary>
    int m_FetchedFriends;
    /// <summary>
    /// The first is set when the last page was full, the second while an answer is on its way.
    /// </summary>
    bool m_HasMoreFriends, m_AwaitsFriends;

    public RelayChatConversationItem? selectedConversationItem { get; private set; }
    public IReadOnlyList<RelayChatConversationItem> retainedFriendsList => m_RetainedFriendsList;

    /// <summary>Whether the selected row is a conversation, in which the player can write.</summary>
    public bool HasConversation => selectedConversationItem != null && m_RetainedFriendsList.Contains(selectedConversationItem);

    static GameIRCPeerManager? Link => GameIRCPeerManager.instance;
    bool IsPicking => m_editMode == ConversationEditMode.SingleSelection;

    /// <summary>
    /// Telling the link matters: it marks messages as unread unless their conversation is the
    /// selected one. A friend's row can be selected as well, with a conversation that isn't in the
    /// store yet.
    /// </summary>
    public void SelectConversation(RelayChatConversationItem? row)
    {
        if (selectedConversationItem.Alive()) selectedConversationItem.SetSelected(false);
        selectedConversationItem = row;
        row?.SetSelected(true);
        row?.conversationData.unread = false;
        Link?.selectedPeerConversation = row?.conversationData;
    }

    /// <summary>Opens the conversation with a player, who may have written before or not. Nobody else is to be picked then.</summary>
    public void Begin(uint roleID, PlayerPublicInfo? player)
    {
        if (Link is not { } link) return;
        PeerConversationData conversation = link.Find(roleID) ?? new PeerConversationData { roleID = roleID };
        conversation.playerInfo ??= player;
        // UpdateRows builds its rows from the store, so the conversation has to be in there first.
        link.AddPeerConversation(conversation);
        UpdateRows();
        // Without playerInfo the conversation has no row yet, so nothing is found and the
        // selection is cleared.
        SelectConversation(m_RetainedFriendsList.Find(row => row.conversationData == conversation));
        // Comes after the selection: it finds a stored conversation selected, keeps it, and
        // removes the friends' rows.
        OnCancelButtonClicked();
    }

    /// <summary>The one that followed it is selected, or else the one before.</summary>
    public void DeleteSelected()
    {
        if (!HasConversation) return;
        int index = m_RetainedFriendsList.IndexOf(selectedConversationItem!);
        Link?.DeleteConversationData(selectedConversationItem!.conversationData);
        UpdateRows();
        // Of three rows, deleting index 1 selects Min(1, 1) = 1, the former third; deleting index
        // 2 selects Min(2, 1) = 1, the one before. After the last row is gone the index is -1,
        // which gives null.
        SelectConversation(m_RetainedFriendsList.ElementAtOrDefault(Math.Min(index, m_RetainedFriendsList.Count - 1)));
    }

    /// <summary>Moves the pinned rows to the top; the others keep their order.</summary>
    public void SortSticky()
    {
        // OrderByDescending is stable and puts true first: A, pinned B, C becomes B, A, C. The
        // result is copied to an array because the loop overwrites the list that it was read from.
        RelayChatConversationItem[] sorted = [.. m_RetainedFriendsList.OrderByDescending(static row => row.conversationData.sticky)];
        for (int i = 0; i < sorted.Length; i++) (m_RetainedFriendsList[i], sorted[i].Owner.SiblingIndex) = (sorted[i], i);
    }

    public void OnStartConversationButtonClicked()
    {
        SetMode(ConversationEditMode.SingleSelection);
        RefreshPlayers();
        // Without friends nothing is requested, so m_AwaitsFriends stays false and the image for
        // no friends may show at once.
        if (LocalPlayerDatabase.PlayerInfo?.friendNum > 0) RequestFriends();
    }

    public void OnConfirmButtonClicked()
    {
        // The rows of stored conversations can be clicked while picking too. Confirming one of
        // them just ends the picking and keeps it selected.
        if (selectedConversationItem is { conversationData: var picked } row && m_FriendsList.Contains(row)) Begin(picked.roleID, picked.playerInfo);
        else OnCancelButtonClicked();
    }

    public void OnCancelButtonClicked()
    {
        // A selected friend's row must be let go before the loop destroys it. A stored
        // conversation stays selected.
        if (!HasConversation) SelectConversation(null);
        foreach (RelayChatConversationItem row in m_FriendsList) row.Owner.Destroy();
        m_FriendsList.Clear();
        SetMode(ConversationEditMode.Normal);
        if (HasConversation) listView.ScrollToItem(m_RetainedFriendsList.IndexOf(selectedConversationItem!), tween: false);
    }

    protected override void OnEnabled()
    {
        OnCancelButtonClicked();
        UpdateRows();
        // OnDisabled has cleared the link's selection but not the pane's. Selecting the same row
        // again restores it and marks as read what came in between.
        SelectConversation(selectedConversationItem);
        if (m_RetainedFriendsList.Count > 0) RefreshPlayers();
    }

    /// <summary>What comes while nobody looks is unread.</summary>
    protected override void OnDisabled() => Link?.selectedPeerConversation = null;

    protected override void OnFrame()
    {
        // While picking, dirty stays set, and the rows catch up afterwards.
        if (!IsPicking && Link is { peerConversationStore.dirty: true }) UpdateRows();
        if (selectedConversationItem == null && m_RetainedFriendsList is [var first, ..]) SelectConversation(first);
        // Asks for the next page at one unit or less from the end: content 1000, scrolled 599 and
        // view 400 leave 401, which is just enough.
        if (m_HasMoreFriends && listView.ContentSize - listView.Scrolled <= listView.ViewSize + 1) RequestFriends();
        bool isEmpty = m_RetainedFriendsList.Count + m_FriendsList.Count == 0;
        m_NoConversationsImage.SetActive(isEmpty && !IsPicking);
        // Waits for the answer, so that the image doesn't flash up while friends are being loaded.
        m_NoFriendsImage.SetActive(isEmpty && IsPicking && !m_AwaitsFriends);
    }

    /// <summary>
    /// Resets the paging too, so that each picking starts again at the first friend.
    /// </summary>
    void SetMode(ConversationEditMode mode)
    {
        this.RenewScope();
        m_editMode = mode;
        m_FetchedFriends = 0;
        m_HasMoreFriends = m_AwaitsFriends = false;
        foreach (RelayChatConversationItem row in m_RetainedFriendsList) row.SetMode(mode);
        m_StartConversationButton.SetActive(!IsPicking);
        m_PickingButtons.SetActive(IsPicking);
        m_Dimmer.SetActive(IsPicking);
    }

    /// <summary>A conversation gets its row when it is known with whom it is.</summary>
    void UpdateRows()
    {
        List<PeerConversationData> stored = Link?.peerConversationStore.peerConversations ?? [];
        Link?.peerConversationStore.dirty = false;
        // FindAll returns a list of its own, so rows can be removed from m_RetainedFriendsList
        // inside the loop.
        foreach (RelayChatConversationItem gone in m_RetainedFriendsList.FindAll(row => !stored.Contains(row.conversationData)))
        {
            // Lets go of the row before it is destroyed; OnFrame or the caller then selects
            // another.
            if (gone == selectedConversationItem) SelectConversation(null);
            m_RetainedFriendsList.Remove(gone);
            gone.Owner.Destroy();
        }
        // A conversation whose player is unknown is passed over. When the link learns who it is,
        // it sets dirty, and the row is made then.
        foreach (PeerConversationData conversation in stored)
            if (conversation.playerInfo != null && !m_RetainedFriendsList.Exists(row => row.conversationData == conversation))
                m_RetainedFriendsList.Add(CreateRow(conversation, OnlineStatus.ONLINE));
        SortSticky();
    }

    RelayChatConversationItem CreateRow(PeerConversationData data, OnlineStatus status)
    {
        RelayChatConversationItem row = itemPrefab.Copy(listView.Content);
        row.SetData(data, status);
        // Rows can be made in the middle of picking, so they take over the pane's current mode.
        row.SetMode(m_editMode);
        row.SetSelected(false);
        row.onClick.Add(SelectConversation);
        return row;
    }

    void RefreshPlayers() => this.WhileShown().SendNoWait(new HttpRequestBatchPlayerInfo
    {
        requestedRoleID = [.. m_RetainedFriendsList.Select(static row => row.conversationData.roleID)],
    }, ShowPlayers);

    /// <summary>Whoever has taken another name or picture has it on their earlier messages too.</summary>
    void ShowPlayers(HttpResponseBatchPlayerInfo answer)
    {
        // Zip ends with the shortest list, so a missing info or status list means that nothing is
        // changed.
        foreach ((uint roleID, PlayerPublicInfo info, int status) in (answer.requestedRoleID ?? []).Zip(answer.info ?? [], answer.status ?? []))
        {
            // The conversation may have been deleted while the request was on its way.
            if (m_RetainedFriendsList.Find(row => row.conversationData.roleID == roleID) is not { conversationData: var conversation } row) continue;
            bool looksNew = (info.name, info.icon, info.curHeadBox) != (conversation.playerInfo?.name, conversation.playerInfo?.icon, conversation.playerInfo?.curHeadBox);
            conversation.playerInfo = info;
            // The info is replaced in any case, but dirty is raised just for a new name, icon or
            // head box. The |= keeps a mark that was set before.
            conversation.dirty |= looksNew;
            foreach (ConversationMessageData message in conversation.messagesData.Where(message => message.roleID == roleID))
            {
                message.playerInfo = info;
                message.dirty |= looksNew;
            }
            row.SetData(conversation, (OnlineStatus)status);
        }
    }

    void RequestFriends()
    {
        (m_HasMoreFriends, m_AwaitsFriends) = (false, true);
        UIScope picking = this.RenewScope();
        // Positions count from 1 and include the end: first 1 to 7, then 8 to 14. The first answer
        // gives role ids, with which the second request fetches the players.
        picking.Send(new HttpRequestFollowDetails
        {
            followType = (int)FollowType.FRIENDS, startID = m_FetchedFriends + 1, endID = m_FetchedFriends + NUM_PER_PAGE, onlineFirst = true,
        }, page => picking.Send(new HttpRequestBatchPlayerInfo { requestedRoleID = page.roleID ?? [] }, OnHttpBatchPlayerInfo));
    }

    void OnHttpBatchPlayerInfo(HttpResponseBatchPlayerInfo answer)
    {
        uint[] friends = answer.requestedRoleID ?? [];
        (m_FetchedFriends, m_HasMoreFriends, m_AwaitsFriends) = (m_FetchedFriends + friends.Length, friends.Length == NUM_PER_PAGE, false);
        foreach ((uint roleID, PlayerPublicInfo? info, int status) in friends.Zip(answer.info ?? [], answer.status ?? []))
        {
            // A friend who has a row already, from a conversation or an earlier page, gets it
            // updated instead of a second one.
            RelayChatConversationItem? row = m_RetainedFriendsList.Concat(m_FriendsList).FirstOrDefault(row => row.conversationData.roleID == roleID);
            PeerConversationData conversation = row?.conversationData ?? new PeerConversationData { roleID = roleID };
            // Info that is missing from the answer doesn't erase what is known.
            conversation.playerInfo = info ?? conversation.playerInfo;
            if (row != null) row.SetData(conversation, (OnlineStatus)status);
            else m_FriendsList.Add(CreateRow(conversation, (OnlineStatus)status));
        }
    }
}
