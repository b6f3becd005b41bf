/*
 * Reads the players of each tab from the server and turns them into statuses and rows. Reload, a
 * click on an empty tab and scrolling to the end all lead to RequestSocialRelation, whose answer
 * goes to AddInvitationItem. The arrays and lists here are indexed by InviteType, so their order
 * must match it. ClearInviteList has to come before a list is read from its start, since it ends
 * the running request and sets the count of fetched places back to 0. Invitations that still stand
 * are carried over such a clearing in m_Invited.
 */
using GameMessages;
using LightUI;

namespace Game;

// Filling the tabs.
public partial class InviteList
{
    /// <summary>By tab, as are the numbers on the tabs and what stands in an empty one.</summary>
    public List<UIDataScrollView> m_UIScrollView = [];
    public List<Text> m_Numlabel = [];
    public List<SceneObject> m_PlaceHolders = [];
    public int m_PerPageNum = 10, m_FanMaxNum = 100;

    /// <summary>Whose recent mates are listed.</summary>
    public GamePlayMode m_Mode;

    readonly Dictionary<uint, ItemStatus>[] m_ContentDict = [[], [], [], []];

    /// <summary>Who was invited before the lists were read anew, and may still answer.</summary>
    readonly Dictionary<uint, ItemStatus> m_Invited = [];
    readonly UIScope?[] m_TabRefreshing = new UIScope?[4];

    /// <summary>How many of a tab's list the server has told; those who are offline are not shown.</summary>
    readonly int[] m_Fetched = new int[4];

    public static FollowType TabIndex2FollowType(int tabIndex) => (InviteType)tabIndex switch
    {
        InviteType.FRIEND => FollowType.FRIENDS,
        InviteType.FAN => FollowType.FANS,
        InviteType.UNION_MEMBER => FollowType.UNIONMEMBER,
        _ => FollowType.NONE,
    };

    /// <summary>Places count from 1, both ends included.</summary>
    public static HttpRequestFollowDetails RequestFor(InviteType type, int first, int last) =>
        new() { followType = (int)TabIndex2FollowType((int)type), startID = first, endID = last, onlineFirst = type != InviteType.FAN };

    public ItemStatus? Find(int tabIndex, uint roleID) => m_ContentDict[tabIndex].GetValueOrDefault(roleID);

    public void OnTabButtonClick(int tabIndex)
    {
        if (m_ContentDict[tabIndex].Count > 0) return;
        // From its first page on: somebody may have come online.
        ClearInviteList(tabIndex);
        RequestSocialRelation(tabIndex);
    }

    public void OnFriendsScrolled(Vector2 position)
    {
        // The known number of friends stops the paging where the remainder test in Page can't: a
        // list of exactly 20 would pass that test again. While the player's info is missing, the
        // comparison is false and nothing is asked for.
        if (LocalPlayerDatabase.PlayerInfo?.friendNum > m_Fetched[(int)InviteType.FRIEND]) Page(InviteType.FRIEND, position);
    }

    public void OnUnionScrolled(Vector2 position) => Page(InviteType.UNION_MEMBER, position);

    /// <summary>-1 for all.</summary>
    public void ClearInviteList(int tabIndex)
    {
        // Looks through all tabs even if one is cleared. It keeps the status object itself, so the
        // state and the seconds left survive.
        foreach ((uint roleID, ItemStatus entry) in m_ContentDict.SelectMany(static tab => tab))
            if (entry.m_InviteState == InviteState.Inviting) m_Invited[roleID] = entry;
        for (int tab = 0; tab < m_ContentDict.Length; tab++)
        {
            if (tabIndex >= 0 && tab != tabIndex) continue;
            m_TabRefreshing[tab]?.End();
            m_ContentDict[tab].Clear();
            m_Fetched[tab] = 0;
            m_UIScrollView[tab].ClearItems();
        }
    }

    /// <summary>
    /// The kept entry is taken out in any case, but who has joined meanwhile gets a new status
    /// instead, which says so.
    /// </summary>
    ItemStatus? StillInvited(uint roleID) => m_Invited.Remove(roleID, out ItemStatus? entry) && !m_JoinedList.Contains(roleID) ? entry : null;

    /// <summary>
    /// Finds the status that a player already has in any tab, so that tabs share one object and a
    /// change shows in all of them.
    /// </summary>
    ItemStatus? Find(uint roleID) => m_ContentDict.Select(tab => tab.GetValueOrDefault(roleID)).FirstOrDefault(static entry => entry != null);

    void Reload()
    {
        ClearInviteList((int)InviteType.NONE);
        // No selected tab, -1, becomes the friends' tab. If the selected one is that of recent
        // teammates, the next call finds its request under way and does nothing.
        RequestSocialRelation(Math.Max(0, m_InviteTabPage.GetSelectedTabIndex()));
        RequestSocialRelation((int)InviteType.RECENT_TEAMMATE);
    }

    /// <summary>A page that was short was the last.</summary>
    void Page(InviteType type, Vector2 position)
    {
        int fetched = m_Fetched[(int)type];
        // With pages of 10, a count of 20 allows another request, while 17 shows that the last
        // page brought only 7. At 0 the first page hasn't come yet.
        if (position.Y <= 0 && fetched > 0 && fetched % m_PerPageNum == 0) RequestSocialRelation((int)type);
    }

    /// <summary>The next page of a tab, unless one is on its way.</summary>
    void RequestSocialRelation(int tab)
    {
        // Without an inviter the panel isn't initialized, or has been hidden since, and nothing is
        // loaded.
        if (m_InviteOther == null || m_TabRefreshing[tab] is { Ended: false }) return;
        Debugger.Log($"Request Invite List TabIndex:{tab}");
        // Kept by tab so that ClearInviteList can end it; an answer to an older request then can't
        // add rows to a cleared list.
        UIScope loading = m_TabRefreshing[tab] = new UIScope(this);
        var type = (InviteType)tab;
        // Recent teammates are known on the device, and the server only adds their details. Fans
        // come in one request of up to m_FanMaxNum, the other lists page by page: after 10 places
        // the next request is for 11 to 20.
        if (type == InviteType.RECENT_TEAMMATE)
            loading.Send(new HttpRequestBatchPlayerInfo { requestedRoleID = LocalPlayerDatabase.LoadRecentTeammatesLocal(m_Mode) },
                all => AddInvitationItem(tab, all.requestedRoleID, all.status, all.gameMode, all.subMode, all.info), loading.End);
        else
            loading.Send(type == InviteType.FAN ? RequestFor(type, 1, m_FanMaxNum) : RequestFor(type, m_Fetched[tab] + 1, m_Fetched[tab] + m_PerPageNum),
                page => AddInvitationItem(tab, page.roleID, page.status, page.gameMode, page.subMode, page.publicInfos), loading.End);
    }

    void AddInvitationItem(int tab, uint[]? roleIDs, int[]? status, int[]? gameModes, int[]? subModes, PlayerPublicInfo[]? infos)
    {
        m_TabRefreshing[tab]?.End();
        // Counts those who are skipped below as well, since the next request goes by places in the
        // server's list. If 4 of 10 are offline, 6 rows appear, yet the next page begins at 11.
        m_Fetched[tab] += roleIDs?.Length ?? 0;
        List<uint> added = [];
        foreach ((int i, uint roleID) in (roleIDs ?? []).Index())
        {
            if (status.At(i) == (int)OnlineStatus.OFFLINE || infos.At(i) is not { } info) continue;
            (GamePlayMode mode, SubMode subMode) = ((GamePlayMode)gameModes.At(i), (SubMode)subModes.At(i));
            // Being in this room goes before playing, as a guest here may also be reported as in a
            // custom room.
            InviteState state = m_JoinedList.Contains(roleID) ? InviteState.Joined
                : subMode == SubMode.IN_CUSTOM_ROOM || mode != GamePlayMode.NONE ? InviteState.Playing : InviteState.Invitable;
            // A status from another tab comes first, then a standing invitation, and only then a
            // new one. A player already in this tab gets no second row.
            if (m_ContentDict[tab].TryAdd(roleID, Find(roleID) ?? StillInvited(roleID) ?? new ItemStatus(info, mode, subMode, state))) added.Add(roleID);
        }
        m_UIScrollView[tab].AddItems(CommonDataCollection.Rows(added, roleID => CommonDataCollection.Of("roleID", roleID).With("tabIndex", tab)));
        m_ItemChangeEvent.Raise();
        m_PlaceHolders[tab].SetActive(m_ContentDict[tab].Count == 0);
        // The number is that of the players listed, not of those fetched. A tab without a label is
        // passed over.
        m_Numlabel.ElementAtOrDefault(tab)?.Value = NumberText.Of(m_ContentDict[tab].Count);
    }
}
