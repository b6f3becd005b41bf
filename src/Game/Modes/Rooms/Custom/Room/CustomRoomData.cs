using GameMessages;

namespace Game;

/// <summary>One stay in a custom room: who sits where. It believes a sync only after checking it, and mends what it can.</summary>
public class CustomRoomData(CustomRoomInfo room)
{
    public const int WITNESS_COUNT = 3;

    /// <summary>The kind of a seat. Where there are no teams, all players' seats are blue.</summary>
    public enum TagType { NONE = -1, BLUE = 0, RED = 1, YELLOW = 2, WITNESS = 3 }

    /// <summary>One seat; an empty one has role 0.</summary>
    /// <param name="summarizingState">1 when ready.</param>
    public sealed record RoomMemberRoleInfo(int position, PlayerPublicInfo? info, int summarizingState, int tag, uint roleID);

    /// <summary>More than any room has, so that a wrong record can't fill the memory.</summary>
    const int c_MostPlayers = 100;

    public readonly CustomRoomInfo m_RoomInfo = room;
    public readonly Dictionary<uint, RoomMemberRoleInfo> m_MemberDict = [];

    /// <summary>By position: the players' seats, then the spectators'. Empty until the first sync.</summary>
    public RoomMemberRoleInfo[] m_MemberArray = [];
    public int m_PosIDSelf, m_TagSelf, m_StateSelf = 1;
    public uint m_InvitorRoleID, m_LeaderRoleID = room.owner?.roleID ?? 0;

    public int PlayerSeats => Math.Clamp(m_RoomInfo.maxPlayers, 0, c_MostPlayers);
    public bool IsLeader => m_LeaderRoleID == LocalDataCenter.MyRoleID;
    public bool IsWitness => m_TagSelf == (int)TagType.WITNESS || m_PosIDSelf >= PlayerSeats;

    public static CustomRoomData FactoryFunc(CustomRoomInfo room) =>
        (CustomRoomType)room.roomType is CustomRoomType.TEAM_BATTLE or CustomRoomType.GEM_BATTLE ? new CustomTeamRoomData(room) : new CustomRoomData(room);

    /// <summary>The team's number in the match; 0 for a spectator.</summary>
    public static int Tag2TeamOrder(int tag) => (TagType)tag is >= TagType.BLUE and <= TagType.YELLOW ? tag + 1 : 0;

    public virtual int CheckTag(int pos) => (int)(pos < PlayerSeats ? TagType.BLUE : TagType.WITNESS);

    /// <summary>False for a sync without the player, of which nothing is taken.</summary>
    /// <param name="submitStatus">Gets state, position and tag of the player's own entry where that had to be mended.</param>
    public bool OnCustomRoomSync(RpcCustomRoomMemberSync msg, Action<int, int, int> submitStatus)
    {
        if (CheckDataIllegal(msg, out Dictionary<int, RoomMemberRoleInfo> contentDict, submitStatus)) return false;
        UpdateRoleInfo(contentDict, msg);
        return true;
    }

    public void ReportTagChange(int tag) =>
        GameHttpManager.Inst?.SendNoWait(new HttpRequestCustomRoomChangePos { roomID = m_RoomInfo.roomID, posType = tag == (int)TagType.WITNESS ? 1 : 0 },
            null);

    public void SaveTeammates()
    {
        if (IsWitness) return;
        uint[] others = [.. m_MemberArray.Take(PlayerSeats).Select(static seat => seat.roleID).Except([0u, LocalDataCenter.MyRoleID])];
        LocalPlayerDatabase.SaveRecentTeammatesLocal(others, GamePlayMode.CUSTOMROOM);
    }

    /// <summary>Of two entries for one seat or one person the first counts.</summary>
    bool CheckDataIllegal(RpcCustomRoomMemberSync msg, out Dictionary<int, RoomMemberRoleInfo> contentDict, Action<int, int, int> submitStatus)
    {
        contentDict = [];
        HashSet<uint> seated = [];
        foreach ((int i, (uint roleID, int position)) in msg.roleID.Zip(msg.posIDs).Index())
        {
            if (contentDict.ContainsKey(position) || !seated.Add(roleID)) continue;
            int tag = CheckTag(position), state = msg.State.At(i);
            bool wrongTag = msg.tags.At(i) != tag, unready = state == 0 && (roleID == msg.leaderRoleID || tag == (int)TagType.WITNESS);
            if (wrongTag) Debugger.Log($"Data Illegal, Reason:Role{roleID} sit in pos{position}, have a wrong tag{msg.tags.At(i)}");
            if (unready)
            {
                Debugger.Log($"Data Illegal, Reason:Leader{roleID} cant be unready");
                state = 1;
            }
            if ((wrongTag || unready) && roleID == LocalDataCenter.MyRoleID) submitStatus(state, position, tag);
            contentDict[position] = new(position, msg.info.At(i), state, tag, roleID);
        }
        if (seated.Contains(LocalDataCenter.MyRoleID)) return false;
        Debugger.Log("Data Illegal, Reason:You are not in the room");
        return true;
    }

    void UpdateRoleInfo(Dictionary<int, RoomMemberRoleInfo> contentDict, RpcCustomRoomMemberSync msg)
    {
        bool changesLeader = m_MemberArray.Length > 0 && msg.leaderRoleID != m_LeaderRoleID;
        if (changesLeader) Debugger.Log($"Leader role ID changed from {m_LeaderRoleID} to {msg.leaderRoleID} during the same room session");
        (m_RoomInfo.roomID, m_LeaderRoleID) = (msg.roomID, msg.leaderRoleID);
        if (changesLeader && IsLeader)
            GameHttpManager.Inst?.Send(new HttpRequestCustomRoomChangeOwner { roomID = msg.roomID, newRoleID = m_LeaderRoleID }, null);

        m_MemberArray = [.. Enumerable.Range(0, PlayerSeats + WITNESS_COUNT)
            .Select(pos => contentDict.GetValueOrDefault(pos) ?? new(pos, null, 1, CheckTag(pos), 0))];
        m_MemberDict.Clear();
        foreach (RoomMemberRoleInfo member in m_MemberArray.Where(static seat => seat.roleID != 0)) m_MemberDict[member.roleID] = member;
        m_RoomInfo.participants = m_MemberDict.Values.Count(static member => member.tag != (int)TagType.WITNESS);
        if (m_MemberDict.GetValueOrDefault(m_LeaderRoleID)?.info is { } leader && m_RoomInfo.owner?.roleID != m_LeaderRoleID)
        {
            m_RoomInfo.owner = new HeadInfo
            {
                roleID = m_LeaderRoleID, name = leader.name, icon = leader.icon, sex = leader.sex,
                curHeadBox = leader.curHeadBox
            };
            m_RoomInfo.ownerGrade = leader.grade;
        }

        RoomMemberRoleInfo own = contentDict.Values.First(static member => member.roleID == LocalDataCenter.MyRoleID);
        if (own.tag != m_TagSelf) ReportTagChange(own.tag);
        (m_PosIDSelf, m_TagSelf, m_StateSelf) = (own.position, own.tag, own.summarizingState);
    }
}
