using GameMessages;

namespace Game;

/// <summary>A seat of a team's room.</summary>
public class TeamplayMemberItem : Component
{
    public enum Occupation { Vacant, Occupied }

    /// <summary>The member. The <see cref="UIStateItem"/> beside it has the look of one who is ready, then of one who is still in the results.</summary>
    public HeadItem m_HeadItem;
    public Button m_KickButton, m_ExitButton;
    public SceneObject m_Leader;
    public UIState<Occupation> m_State;
    public Signal<uint> kickoutClicked = new();
    public Signal exitClicked = new();
    [NonSerialized] public uint m_RoleID;

    public void SetInfo(uint leaderRoleID, uint roleID, PlayerPublicInfo? info, int summarizingState)
    {
        m_RoleID = info == null ? 0 : roleID;
        m_State.State = m_RoleID == 0 ? Occupation.Vacant : Occupation.Occupied;
        if (m_RoleID == 0) return;
        uint me = LocalDataCenter.MyRoleID;
        m_HeadItem.Owner.Get<UIStateItem>()?.State = summarizingState == 0 ? 1 : 0;
        m_HeadItem.SetInfo(roleID, info);
        m_KickButton.Owner.SetActive(me == leaderRoleID && roleID != leaderRoleID);
        m_ExitButton.Owner.SetActive(roleID == me && me != leaderRoleID);
        m_Leader.SetActive(roleID == leaderRoleID);
    }

    public void OnKickClicked() => kickoutClicked.Raise(m_RoleID);

    public void OnExitClicked() => exitClicked.Raise();
}
