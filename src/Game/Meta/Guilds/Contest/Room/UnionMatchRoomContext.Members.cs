/*
 * Keeps the client's list of guild members and applications in step with the servers.
 * RefreshMembers asks and OnMemberStatusResponse takes the answer: with forceReorder it replaces
 * the list in sorted order, otherwise it updates the rows in place. It then requests the team,
 * derives the applications from the new statuses and raises OnMemberStatusChanged. The answer also
 * sets the time of the next question, which OnFrame watches.
 */
using GameMessages;
using static GameMessages.UnionMatchOnlineStatus;

namespace Game;

public enum UnionMatchTeamState { NONE, ENTER_OR_EXIT_ROOM, ENTER_BATTLE, EXIT_BATTLE, RETURN_ROOM }

// The guild's members as the room sees them. They keep their order until the player does something.
public partial class UnionMatchRoomContext
{
    public List<UnionMemberStatus> Members { get; private set; } = [];
    /// <summary>
    /// Holds entries of its own rather than those of Members, so hide and the expiry survive when
    /// the member list is replaced.
    /// </summary>
    public List<UnionMemberStatus> ApplyMemberStatus { get; } = [];
    public int OnlineCount { get; private set; }
    public int InRoomCount { get; private set; }

    /// <summary>Applications that still wait for an answer.</summary>
    public IEnumerable<UnionMemberStatus> Waiting =>
        ApplyMemberStatus.Where(static each => each.expiredTs > UtcTimeStamp.Now && !each.hide && each.status == APPLYING);

    /// <summary>
    /// Lower weights come first. INTEAM, CAPTAIN and the other statuses not named here get 0 and so
    /// stand before the applicants.
    /// </summary>
    public static int GetStatusWeightValue(UnionMemberStatus member) =>
        member.status switch { APPLYING => 1, INROOM => 2, ONLINE => 3, INGAME => 4, OFFLINE => 5, _ => 0 };

    /// <summary>
    /// The first arm that fits wins: INTEAM to CAPTAIN is ENTER_OR_EXIT_ROOM, while OFFLINE to
    /// CAPTAIN is RETURN_ROOM and INBATTLE to ONLINE is NONE.
    /// </summary>
    public static UnionMatchTeamState GetTeamState(UnionMatchOnlineStatus oldStatus, UnionMatchOnlineStatus newStatus) => (oldStatus, newStatus) switch
    {
        _ when oldStatus == newStatus => UnionMatchTeamState.NONE,
        (_, INBATTLE) => UnionMatchTeamState.ENTER_BATTLE,
        (_, INSUMMARY) => UnionMatchTeamState.EXIT_BATTLE,
        (INBATTLE or INSUMMARY, _) => newStatus is INTEAM or CAPTAIN ? UnionMatchTeamState.RETURN_ROOM : UnionMatchTeamState.NONE,
        (INTEAM, _) or (_, INTEAM) => UnionMatchTeamState.ENTER_OR_EXIT_ROOM,
        (CAPTAIN, _) or (_, CAPTAIN) => UnionMatchTeamState.RETURN_ROOM,
        _ => UnionMatchTeamState.NONE,
    };

    public UnionMemberStatus? GetMember(uint roleID) => Members.Find(member => member.roleID == roleID);

    public void RefreshMembers(bool silent, VoidCallback? onSuccess, bool forceReorder)
    {
        // Holds off the next automatic question for 10 seconds. Without it OnFrame would send one
        // in each frame until the answer sets the real interval.
        m_NextRefreshStatusTimestamp = UtcTimeStamp.Now + c_Lost;
        if (silent) GameHttpManager.Inst?.SendNoWait(new HttpRequestUnionMatchMemberStatus(), answer =>
            OnMemberStatusResponse(answer, forceReorder), onSuccess);
        else GameHttpManager.Inst?.Send(new HttpRequestUnionMatchMemberStatus(), answer =>
        {
            OnMemberStatusResponse(answer, forceReorder);
            onSuccess.Raise();
        });
    }

    void OnMemberStatusResponse(HttpResponseUnionMatchMemberStatus answer, bool forceReorder)
    {
        (OnlineCount, InRoomCount, m_NextRefreshStatusTimestamp) = (answer.onlineCount, answer.inRoomCount, UtcTimeStamp.Now + answer.refreshInterval);
        LocalPlayerDatabase.MyUnionJob = answer.unionJob;
        if (forceReorder) Members = [.. (answer.members ?? []).OrderBy(GetStatusWeightValue)];
        else UpdateStatusFromNew([.. answer.members ?? []]);
        RefreshTeamMembers();
        CheckApplyingMember();
        OnMemberStatusChanged.Raise();
    }

    void UpdateStatusFromNew(List<UnionMemberStatus> news)
    {
        bool needRoomInfo = false;
        foreach (UnionMemberStatus member in Members)
        {
            // A member missing from the answer counts as offline and keeps the row. Those found
            // are taken out of news, so what remains there is new and goes to the end.
            UnionMemberStatus now = news.Find(each => each.roleID == member.roleID) ?? new() { status = OFFLINE };
            // This and the tip below need the old status, so they stand before the assignment that
            // overwrites it.
            needRoomInfo |= GetTeamState(member.status, now.status) is UnionMatchTeamState.EXIT_BATTLE or UnionMatchTeamState.RETURN_ROOM;
            if (LocalDataCenter.IsMyRoleID(member.roleID) && (member.status, now.status) == (INTEAM, INROOM))
                UILobby.Current?.ShowTips(Localization.UnionMatchLeavedTeamTips);
            (member.status, member.expiredTs) = (now.status, now.expiredTs);
            news.Remove(now);
        }
        Members.AddRange(news);
        if (needRoomInfo) RefreshRoomInfo();
    }

    /// <summary>An application that another manager has decided goes as well.</summary>
    void CheckApplyingMember()
    {
        // A hidden application keeps its old expiry. If it was hidden with 100 and the member's is
        // now 160, it is removed once 100 has passed and added again below, visible, with 160.
        ApplyMemberStatus.RemoveAll(each => each.expiredTs < UtcTimeStamp.Now || GetMember(each.roleID)?.status != APPLYING);
        foreach (UnionMemberStatus member in Members.Where(static member => member.status == APPLYING && !LocalDataCenter.IsMyRoleID(member.roleID)))
        {
            UnionMemberStatus? known = ApplyMemberStatus.Find(each => each.roleID == member.roleID);
            if (known == null) ApplyMemberStatus.Add(new() { roleID = member.roleID, status = APPLYING, expiredTs = member.expiredTs });
            else if (!known.hide) known.expiredTs = member.expiredTs;
        }
    }
}
