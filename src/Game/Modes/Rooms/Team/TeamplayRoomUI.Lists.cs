/*
 * Lists the players who can be invited to the room, tab by tab, and sends the invitations.
 * ShowLists subscribes to changes of the player's info and asks for fresh relations; each change
 * then runs OnPlayerInfoChanged, which loads the selected tab, or all of them the first time. Load
 * fetches ids, then what those players are doing, and CreateInvitationList turns the answer into
 * rows keyed by role id. One player can have rows in several tabs, so SetRows writes an
 * invitation's state to all of them.
 */
using GameMessages;

namespace Game;

// Whom the player can invite.
public partial class TeamplayRoomUI
{
    const int MAX_INVITATION_DISPLAY_NUM = 100, NUM_PER_INVITATION_PAGE = 32;

    public TeamplayInvitationItem m_InvitationItemPrefab;
    public UITabPage m_InvitationPanel;

    /// <summary>The lists, in the order of the tabs.</summary>
    public List<TeamInvitationTab> m_TabViews = [];
    public Button m_RefreshButton;
    public Text m_RefreshCountdownLabel;
    public float m_RefreshCountdown = 15;

    /// <summary>Only for members of a guild.</summary>
    public SceneObject m_InviteUnionBtn, m_UnionTabBtn;

    /// <summary>Seconds between two invitations of the whole guild.</summary>
    public int m_RefreshInterval = 5;

    /// <summary>
    /// When the whole guild was last invited, in seconds; refreshing the lists doesn't touch it.
    /// </summary>
    int m_LastRefreshTime;
    /// <summary>
    /// True from ShowLists until the first change of the player's info has loaded all tabs.
    /// </summary>
    bool m_FirstLoad;

    /// <summary>
    /// The same player may come up more than once, from different tabs.
    /// </summary>
    protected IEnumerable<TeamplayInvitationItem> Rows => m_TabViews.SelectMany(static tab => tab.Rows.Values);

    public virtual void InviteOtherPlayer(uint roleID)
    {
        if (Context is not { } room)
        {
            ConnectToTeamServer(() => InviteOtherPlayer(roleID));
            return;
        }
        if (room.memberLookup.Count >= SeatCount)
        {
            UILobby.Current?.ShowTips(Localization.TeamFullTips);
            SetRows(roleID, InviteState.Invitable);
            return;
        }
        // Success has no callback: the row stays Inviting until the player is seated and
        // ReloadMembers marks it Joined. Only a failure sets it back here.
        SetRows(roleID, InviteState.Inviting);
        this.WhileShown().Send(new HttpRequestInviteFriends { teamID = room.teamID, roleIDs = [roleID] }, null, () => SetRows(roleID, InviteState.Invitable));
        Debugger.Log($"Invite {roleID} to team {room.teamID}");
    }

    public virtual void OnClickInviteUnionBtn()
    {
        if (Context == null) ConnectToTeamServer(OnClickInviteUnionBtn);
        else if (Context.memberLookup.Count >= SeatCount) UILobby.Current?.ShowTips(Localization.TeamFullTips);
        else if (UtcTimeStamp.Now - m_LastRefreshTime <= m_RefreshInterval) UILobby.Current?.ShowTips(Localization.TipsUnionTeamInvite);
        else
        {
            // Taken before the request, whose outcome nobody awaits, so a failed one uses up the
            // interval too. With 5 seconds and a press at 100, 105 is still refused and 106
            // passes.
            m_LastRefreshTime = UtcTimeStamp.Now;
            GameHttpManager.Inst?.SendNoWait(new HttpRequestTeamModeInviteUnion(), null);
            UILobby.Current?.ShowTips(Localization.TipsTeamInviteUnion);
            Debugger.Log("Refresh");
        }
    }

    public void OnRefreshClicked()
    {
        // The button's rest doesn't wait for the lists, which reload through OnPlayerInfoChanged,
        // and then only the selected tab.
        this.StartRoutine(WaitAndEnable(m_RefreshCountdown, m_RefreshButton, m_RefreshCountdownLabel));
        RefreshRelations();
    }

    /// <summary>Of the lists only that of friends comes page by page.</summary>
    public void OnFriendsScrolled(Vector2 position)
    {
        TeamInvitationTab friends = m_TabViews.Find(static tab => tab.m_Type == InviteType.FRIEND)!;
        int known = friends.Fetched;
        // With 80 friends the first page ends at 32 and scrolling asks up to 64, then 96; there it
        // stops, as 96 is not below 80.
        if (position.Y <= 0 && !friends.IsLoading && known < Math.Min(LocalPlayerDatabase.PlayerInfo?.friendNum ?? 0, MAX_INVITATION_DISPLAY_NUM))
            Load(friends, Math.Min(known + NUM_PER_INVITATION_PAGE, MAX_INVITATION_DISPLAY_NUM));
    }

    /// <summary>Whether somebody who is online gets a row.</summary>
    protected virtual bool CanBeInvited(PlayerPublicInfo info) =>
        LocalPlayerDatabase.Settings is { } gates && info.levelInfo?.level >= gates.teamplayUnlockLevel && info.grade >= gates.teamplayUnlockGrade;

    /// <summary>Gives a list the rows of these players, as they are now, and takes all others away.</summary>
    protected virtual void CreateInvitationList(TeamInvitationTab tab, HttpResponseBatchPlayerInfo players)
    {
        // Ids that keep or get a row. Who is offline, has no info or fails CanBeInvited is left
        // out, and so loses a row from an earlier load.
        HashSet<uint> listed = [];
        foreach ((int i, uint roleID) in (players.requestedRoleID ?? []).Index())
        {
            // The answer's lists run parallel: place i in each belongs to the id at place i of
            // requestedRoleID.
            var status = (OnlineStatus)players.status.At(i);
            if (status == OnlineStatus.OFFLINE || players.info.At(i) is not { } info || !CanBeInvited(info)) continue;
            listed.Add(roleID);
            if (tab.Rows.TryGetValue(roleID, out TeamplayInvitationItem? row)) row.SetInfo(roleID, info);
            else row = tab.Rows[roleID] = m_InvitationItemPrefab.Instantiate(roleID, info, tab.m_View.Content, InviteOtherPlayer);
            // Membership goes first, so a teammate shows as Joined even while in a game. A pending
            // invitation outlasts a reload, because the last branch leaves Inviting alone.
            if (Context?.memberLookup.ContainsKey(roleID) == true) row.inviteState = InviteState.Joined;
            else if (status == OnlineStatus.INGAME || players.subMode.At(i) == (int)SubMode.IN_CUSTOM_ROOM)
                row.ShowPlaying(players.gameMode.At(i), players.subMode.At(i));
            else if (row.inviteState != InviteState.Inviting) row.inviteState = InviteState.Invitable;
        }
        tab.Keep(listed);
    }

    /// <summary>Shows in all lists whether this player was invited.</summary>
    protected void SetRows(uint roleID, InviteState state)
    {
        foreach (TeamInvitationTab tab in m_TabViews) tab.Rows.GetValueOrDefault(roleID)?.inviteState = state;
    }

    void ShowLists()
    {
        m_FirstLoad = true;
        m_InviteUnionBtn.SetActive(LocalDataCenter.InUnion);
        m_UnionTabBtn.SetActive(LocalDataCenter.InUnion);
        m_InvitationPanel.UpdateSelectionState();
        // Listens before asking, so that the answer to RefreshRelations finds its handler.
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, OnPlayerInfoChanged);
        RefreshRelations();
    }

    /// <summary>Asks for the player's friends. The lists load once the answers are here.</summary>
    static void RefreshRelations()
    {
        LocalPlayerDatabase.RefreshRelationCount();
        LocalPlayerDatabase.RefreshFollowList();
    }

    void OnPlayerInfoChanged()
    {
        // The seats depend on this info too: the grade decides how many there are.
        MarkDirty();
        foreach ((int i, TeamInvitationTab tab) in m_TabViews.Index())
        {
            if (!m_FirstLoad && i != m_InvitationPanel.GetSelectedTabIndex()) continue;
            // Makes Load start at the first place again and forget the rows it knew.
            tab.Fetched = 0;
            if (tab.m_Type != InviteType.UNION_MEMBER || LocalDataCenter.InUnion)
                Load(tab, tab.m_Type == InviteType.FRIEND ? NUM_PER_INVITATION_PAGE : MAX_INVITATION_DISPLAY_NUM);
        }
        m_FirstLoad = false;
    }

    /// <summary>Asks who is on a list up to this place, and then what all of them do.</summary>
    void Load(TeamInvitationTab tab, int last)
    {
        UIScope loading = tab.BeginLoading(this);
        // A further page must name the earlier rows as well, since CreateInvitationList removes
        // whoever isn't in the answer. From 32 to 64 it requests places 33 to 64 and joins them
        // with the ids already shown.
        uint[] known = tab.Fetched == 0 ? [] : [.. tab.Rows.Keys];
        if (tab.m_Type == InviteType.RECENT_TEAMMATE) AskAbout(LocalPlayerDatabase.LoadRecentTeammatesLocal(m_Mode));
        else loading.Send(InviteList.RequestFor(tab.m_Type, tab.Fetched + 1, last), page => AskAbout([.. known.Union(page.roleID ?? [])]), loading.End);

        void AskAbout(uint[] roleIDs)
        {
            // Nobody to ask about: an empty answer still ends the loading and clears the rows.
            if (roleIDs.Length == 0) Show(new HttpResponseBatchPlayerInfo());
            else loading.Send(new HttpRequestBatchPlayerInfo { requestedRoleID = roleIDs }, Show, loading.End);
        }

        void Show(HttpResponseBatchPlayerInfo players)
        {
            loading.End();
            // Counts places asked for, not rows shown. It moves only on success, so a failed page
            // is asked for again at the next scroll.
            tab.Fetched = last;
            CreateInvitationList(tab, players);
        }
    }

    void ClearInvitationList()
    {
        foreach (TeamInvitationTab tab in m_TabViews) tab.Clear();
    }
}
