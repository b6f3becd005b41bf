/*
 * Shows one team member's head and leader mark, or a vacant seat, from what SetInfo is given.
 */
using GameMessages;

namespace Game;

/// <summary>A member of a team that waits for its match.</summary>
public class TeamplayMatchItem : Component
{
    public enum Seat { HeadItem, Vacant }

    public HeadItem m_HeadItem;
    public UIState<Seat> m_State;
    public SceneObject m_Leader;

    public void SetInfo(uint leaderRoleId, uint roleId, PlayerPublicInfo? info)
    {
        bool empty = roleId == 0 || info == null;
        m_State.State = empty ? Seat.Vacant : Seat.HeadItem;
        if (empty) return;
        m_HeadItem.SetInfo(roleId, info);
        // A leaderRoleId of 0 marks nobody, since a roleId of 0 has already returned as vacant.
        m_Leader.SetActive(leaderRoleId == roleId);
    }
}
