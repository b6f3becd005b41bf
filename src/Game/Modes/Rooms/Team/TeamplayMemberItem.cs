/*
 * Shows one seat of a team's room and the buttons that the player may use on it. SetInfo decides
 * from the leader, the seat's member and the player's own number; clicks are passed on as signals,
 * a kick with the member's number.
 */
using GameMessages;

namespace Game;

/// <summary>A seat of a team's room.</summary>
public class TeamplayMemberItem : Component
{
    public enum Occupation { Vacant, Occupied }

    /// <summary>Who is still in the results of the last match is away.</summary>
    enum Presence { Ready, Away }

    public HeadItem m_HeadItem;
    public Button m_KickButton, m_ExitButton;
    public SceneObject m_Leader;
    public UIState<Occupation> m_State;
    public Signal<uint> kickoutClicked = new();
    public Signal exitClicked = new();
    [NonSerialized] public uint m_RoleID;

    public void SetInfo(uint leaderRoleID, uint roleID, PlayerPublicInfo? info, int summarizingState)
    {
        // A member without info counts as a vacant seat, so m_RoleID is 0 exactly when the seat
        // shows as free.
        m_RoleID = info == null ? 0 : roleID;
        m_State.State = m_RoleID == 0 ? Occupation.Vacant : Occupation.Occupied;
        if (m_RoleID == 0) return;
        uint me = LocalDataCenter.MyRoleID;
        m_HeadItem.Owner.Get<UIStateItem>()?.By<Presence>().State = summarizingState == 0 ? Presence.Away : Presence.Ready;
        m_HeadItem.SetInfo(roleID, info);
        // With leader 5, player 5 sees the kick button on seats of others, and player 8 sees the
        // exit button only on their own.
        m_KickButton.Owner.SetActive(me == leaderRoleID && roleID != leaderRoleID);
        m_ExitButton.Owner.SetActive(roleID == me && me != leaderRoleID);
        m_Leader.SetActive(roleID == leaderRoleID);
    }

    public void OnKickClicked() => kickoutClicked.Raise(m_RoleID);

    public void OnExitClicked() => exitClicked.Raise();
}
