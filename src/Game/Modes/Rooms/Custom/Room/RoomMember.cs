/*
 * Draws one seat and hands its clicks to the page above it. CustomRoomUI calls Initialize once
 * when it lays out the seats, which fixes position and tag, and then SetInfo at each drawing with
 * the entry of that position. The seat sends nothing itself: its buttons pass it to the page,
 * which reads m_PosID, m_Tag and m_RoleID from it.
 */
namespace Game;

/// <summary>A seat of a custom room.</summary>
public class RoomMember : Component
{
    public enum Seat { Vacant, Occupied }
    public enum Rank { Member, Crown }
    public enum Readiness { Ready, NotReady }

    /// <summary>Whether the player may send the member away.</summary>
    public enum Kick { Stays, KickButton }

    public UIState<Seat> m_OccupiedState;
    public UIState<Rank> m_LeaderState;
    public UIState<Readiness> m_ReadyState;
    public UIState<Kick> m_KickState;
    public HeadItem m_HeadItem;

    /// <summary>Marks the player's own seat.</summary>
    public SceneObject m_Own;

    /// <summary>The seat's colour, by its tag.</summary>
    public UIStateImage? m_Plate;

    [NonSerialized] public uint m_RoleID;
    [NonSerialized] public int m_PosID, m_Tag;

    CustomRoomUI Page => Owner.GetAbove<CustomRoomUI>()!;

    public void Initialize(int posID, int tag)
    {
        m_OccupiedState.State = Seat.Vacant;
        m_LeaderState.State = Rank.Member;
        m_ReadyState.State = Readiness.Ready;
        (m_PosID, m_Tag, m_RoleID) = (posID, tag, 0);
        m_Plate?.State = tag;
    }

    public void SetInfo(CustomRoomData.RoomMemberRoleInfo info, uint leaderRoleID)
    {
        // Data for another position or tag is logged and dropped, and the seat keeps its last
        // look.
        if (info.position != m_PosID || info.tag != m_Tag)
        {
            Debugger.Log("CustomRoom PosID Or Tag Data Confilcts!");
            return;
        }
        bool occupied = info is { roleID: not 0, info: not null };
        m_OccupiedState.State = occupied ? Seat.Occupied : Seat.Vacant;
        // The head is filled only when the occupant changes, not at each sync. The comparison must
        // come before m_RoleID is overwritten. Initialize sets that to 0, so a first occupant
        // always counts as new.
        if (occupied && info.roleID != m_RoleID) m_HeadItem.SetInfo(info.roleID, info.info);
        m_RoleID = info.roleID;
        m_LeaderState.State = m_RoleID == leaderRoleID ? Rank.Crown : Rank.Member;
        // Only the leader gets the button, and not on the leader's own seat.
        m_KickState.State = m_RoleID != leaderRoleID && leaderRoleID == LocalDataCenter.MyRoleID ? Kick.KickButton : Kick.Stays;
        m_ReadyState.State = info.summarizingState == 1 ? Readiness.Ready : Readiness.NotReady;
        m_Own.SetActive(m_RoleID == LocalDataCenter.MyRoleID);
    }

    public void OnSitClicked() => Page.OnSwitchPosClicked(this);
    public void OnInviteClicked() => Page.OnInviteClick(this);
    public void OnKickClicked() => Page.OnKickClicked(this);
}
