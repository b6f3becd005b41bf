/*
 * Holds the shared state of the guild's contest room and sends the requests that read or change
 * it. Answers about the room, the team and the members are stored first and announced through a
 * static callback afterwards, so listeners find the new values in Inst. While RoomEntered is true
 * and no match is running, OnFrame asks for the members whenever that is due; a pushed event asks
 * without waiting for the time. Operate sends changes of the team and follows them with a forced
 * refresh.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What the client knows of its guild's contest room. It outlasts the trip into a match and back.</summary>
[OutlivesLogin]
public partial class UnionMatchRoomContext : Component
{
    /// <summary>Seconds after which a question for the members counts as lost.</summary>
    const int c_Lost = 10;

    public static VoidCallback? OnMemberStatusChanged, OnRoomInfoChanged, OnTeamMembersChanged;

    static UnionMatchRoomContext? m_Inst;

    readonly Dictionary<uint, PlayerPublicInfo> m_PublicInfoCache = [];
    readonly Dictionary<uint, int> m_NextInviteTimestampCache = [];
    int m_NextRefreshStatusTimestamp;

    public static UnionMatchRoomContext Inst => Singleton.OrCreate(ref m_Inst)!;

    public HttpResponseUnionMatchRoomInfo? RoomInfo { get; private set; }

    /// <summary>Null until the servers have told of it.</summary>
    public UnionMatchTeamMember[]? TeamMembers { get; private set; }

    public bool RoomEntered { get; private set; }

    public bool IsManager => MyUnionJob is UnionJob.Leader or UnionJob.SecondLeader;
    public bool InTeam => MySlot != null;
    public bool IsCaptain => MySlot?.captain == true;
    public uint CaptainRoleID => TeamMembers?.FirstOrDefault(static member => member.captain)?.head.roleID ?? 0;
    /// <summary>
    /// An unknown team or room info makes the comparison false, so it doesn't count as full.
    /// </summary>
    public bool TeamFull => TeamMembers?.Length >= RoomInfo?.needCount;
    public bool InBattle => AnybodyIs(TeamMemberStatus.InGame);
    public bool MyTeamInGameSummary => AnybodyIs(TeamMemberStatus.InSummary);
    /// <summary>
    /// Also false for a player who has no slot in the team.
    /// </summary>
    public bool ImInTeamButNotInBattle => MySlot is { status: not TeamMemberStatus.InGame };

    /// <summary>The player belongs in the match: its round has begun a moment ago, or the team plays without them.</summary>
    /// <param name="left">Seconds until the round.</param>
    /// <param name="ready">Whether it can begin.</param>
    public bool IsAwaited(int left, bool ready)
    {
        const int Moment = 4;
        // With left at -3, a ready team that includes the player is enough. At -5 only the second
        // case remains: a teammate is InGame and the player, though in the team, is not.
        return left is >= -Moment and <= 0 && InTeam && ready || left < 0 && InBattle && ImInTeamButNotInBattle;
    }

    public static int MatchStatus => UmBasicInfo?.status ?? 0;
    public bool InPreliminary => RoomInfo?.type is 0 or 1;
    public bool InKnockout => RoomInfo?.type is 2 or 3;
    public bool PreliminaryMyRoundOver => InPreliminary && MatchStatus == UnionMatchMainUI.DoneForToday;
    public bool KnockoutMyRoundOver => InKnockout && MatchStatus == UnionMatchMainUI.DoneForToday;
    /// <summary>
    /// Also true while RoomInfo is null or has another type, since then neither stage applies.
    /// </summary>
    public bool TodayMatchOver => !InPreliminary && !InKnockout || MatchStatus == UnionMatchMainUI.DoneForToday;

    /// <summary>No team is formed any more this week.</summary>
    public bool IsBlocked => UnionMatchMainUI.HasChampion || KnockoutMyRoundOver;

    public int MyUnionRank => RoomInfo?.groups?.FirstOrDefault()?.rank ?? 0;
    public int MyUnionScores => RoomInfo?.groups?.FirstOrDefault()?.curScore ?? 0;

    UnionMatchTeamMember? MySlot => TeamMembers?.FirstOrDefault(static member => LocalDataCenter.IsMyRoleID(member.head.roleID));

    public void EnterUnionMatchRoom() => GameHttpManager.Inst?.Send(new HttpRequestEnterUnionMatchRoom(), _ =>
    {
        // The page may have been left meanwhile.
        RoomEntered = UnionMatchRoomNewUI.Inst != null;
        if (RoomEntered) GameUdpService.Inst?.StartService();
    });

    public void ExitUnionMatchRoom(VoidCallback? onSuccess) => GameHttpManager.Inst?.Send(new HttpRequestExitUnionMatchRoom(), _ =>
    {
        // Cleared before onSuccess, so the callback already sees the room as left.
        RoomEntered = false;
        onSuccess.Raise();
        GameUdpService.Stop();
    });

    public void RefreshRoomInfo() => GameHttpManager.Inst?.Send(new HttpRequestUnionMatchRoomInfo(), TakeRoomInfo);
    public void RefreshRoomInfoSlient() => GameHttpManager.Inst?.SendNoWait(new HttpRequestUnionMatchRoomInfo(), TakeRoomInfo);

    public void RefreshTeamMembers() => GameHttpManager.Inst?.SendNoWait(new HttpRequestUnionMatchTeam(), answer =>
    {
        // CaptainRoleID is worked out from TeamMembers, so the old captain has to be read before
        // the list is replaced. It is 0 when there is none, so gaining or losing a captain counts
        // as a change too.
        uint captain = CaptainRoleID;
        // Entries without a head are dropped because MySlot and CaptainRoleID read head.roleID
        // without asking.
        TeamMembers = [.. (answer.members ?? []).Where(static member => member?.head != null)];
        if (captain != CaptainRoleID) OnMemberStatusChanged.Raise();
        OnTeamMembersChanged.Raise();
    });

    /// <summary>Fetches the profiles that are missing.</summary>
    public void AcquirePlayerPublicInfo(IEnumerable<UnionMemberStatus> members, VoidCallback onComplete)
    {
        // Except removes the known ids and also duplicates, so each missing profile is requested
        // once. If none is missing, onComplete runs before this method returns.
        uint[] unknown = [.. members.Select(static member => member.roleID).Except(m_PublicInfoCache.Keys)];
        if (unknown.Length == 0) onComplete();
        else GameHttpManager.Inst?.SendNoWait(new HttpRequestBatchPlayerInfo { requestedRoleID = unknown }, answer =>
        {
            // Ids and profiles are paired by position; if one array is longer, its surplus is
            // ignored.
            foreach ((uint roleID, PlayerPublicInfo info) in (answer.requestedRoleID ?? []).Zip(answer.info ?? [])) m_PublicInfoCache[roleID] = info;
        }, onComplete);
    }

    /// <summary>
    /// Null for another player until AcquirePlayerPublicInfo has stored the profile.
    /// </summary>
    public PlayerPublicInfo? GetPlayerInfo(uint roleID) => LocalDataCenter.IsMyRoleID(roleID) ? PlayerInfo?.publicInfo
        : m_PublicInfoCache.GetValueOrDefault(roleID);
    /// <summary>
    /// Gives 0 for a player without an entry.
    /// </summary>
    public int GetNextInviteTimestamp(uint roleID) => m_NextInviteTimestampCache.GetValueOrDefault(roleID);
    public void SetNextInviteTimestamp(uint roleID, int time) => m_NextInviteTimestampCache[roleID] = time;

    /// <summary>True when the team can be changed now; otherwise the player is told why not.</summary>
    public bool CheckAndTipsWhenOperationDisable()
    {
        // The battle is looked at first, so a running match gives its own tip even when the finish
        // has passed. A missing room info doesn't count as past the finish.
        string? obstacle = InBattle ? Localization.DoNotOperateDuringTheGameTips
            : UtcTimeStamp.Now > RoomInfo?.finishTimestamp || PreliminaryMyRoundOver || KnockoutMyRoundOver ? Localization.DoNotOperateWhenMatchOverTips : null;
        if (obstacle != null) UILobby.Current?.ShowTips(obstacle);
        return obstacle == null;
    }

    /// <summary>Sends a change of the team, if one is allowed now, and shows the room as it is afterwards.</summary>
    public void Operate(HttpRequestBase<HttpResponseBase> request)
    {
        // Both callbacks ask for the members with forceReorder, one openly and one silently, so
        // the list is sorted anew after the player's action.
        if (CheckAndTipsWhenOperationDisable())
            GameHttpManager.Inst?.Send(request, _ => RefreshMembers(false, null, true), null, () => RefreshMembers(true, null, true));
    }

    /// <summary>Forgets the stay without telling the servers.</summary>
    public void Reset()
    {
        (RoomEntered, TeamMembers) = (false, null);
        Members.Clear();
        GameUdpService.Stop();
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnLoginInfoChanged, () =>
        {
            // Reset leaves RoomInfo and the applications alone, so a changed login has to clear
            // them here as well.
            Reset();
            RoomInfo = null;
            ApplyMemberStatus.Clear();
        });
        this.WhileShown().Listen(ref GameMsgUdpService.OnEventCallback, OnEvent);
    }

    protected override void OnFrame()
    {
        // RefreshMembers moves the timestamp ahead at once, which keeps this from firing in each
        // frame. An answer at 100 with an interval of 5 sets 105, and the next question goes out
        // at 106.
        if (RoomEntered && !GameRuntimeMP.InGame && m_NextRefreshStatusTimestamp < UtcTimeStamp.Now) RefreshMembers(true, null, false);
    }

    bool AnybodyIs(TeamMemberStatus status)
    {
        foreach (UnionMatchTeamMember member in TeamMembers ?? [])
            if (member.status == status) return true;
        return false;
    }

    void OnEvent(RpcMsgEvent msg)
    {
        if (RoomEntered && msg.moduleID == GameMsgUdpService.GuildRoomMembers) RefreshMembers(true, null, false);
    }

    void TakeRoomInfo(HttpResponseUnionMatchRoomInfo info)
    {
        RoomInfo = info;
        OnRoomInfoChanged.Raise();
    }
}
