namespace Game;

/// <summary>A seat of a custom room.</summary>
public class RoomMember : Component
{
    /// <summary>Each is 1 for yes, but the ready state, which is 1 while the member is not.</summary>
    public UIStateItem m_OccupiedState, m_LeaderState, m_ReadyState, m_KickState;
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
        m_OccupiedState.State = m_LeaderState.State = m_ReadyState.State = 0;
        (m_PosID, m_Tag, m_RoleID) = (posID, tag, 0);
        m_Plate?.State = tag;
    }

    public void SetInfo(CustomRoomData.RoomMemberRoleInfo info, uint leaderRoleID)
    {
        if (info.position != m_PosID || info.tag != m_Tag)
        {
            Debugger.Log("CustomRoom PosID Or Tag Data Confilcts!");
            return;
        }
        bool occupied = info is { roleID: not 0, info: not null };
        m_OccupiedState.State = occupied ? 1 : 0;
        if (occupied && info.roleID != m_RoleID) m_HeadItem.SetInfo(info.roleID, info.info);
        m_RoleID = info.roleID;
        m_LeaderState.State = m_RoleID == leaderRoleID ? 1 : 0;
        m_KickState.State = m_RoleID != leaderRoleID && leaderRoleID == LocalDataCenter.MyRoleID ? 1 : 0;
        m_ReadyState.State = info.summarizingState == 1 ? 0 : 1;
        m_Own.SetActive(m_RoleID == LocalDataCenter.MyRoleID);
    }

    public void OnSitClicked() => Page.OnSwitchPosClicked(this);
    public void OnInviteClicked() => Page.OnInviteClick(this);
    public void OnKickClicked() => Page.OnKickClicked(this);
}
