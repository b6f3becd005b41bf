using GameMessages;

namespace Game;

/// <summary>A member of the team, and whether they play again.</summary>
public class TeamPlayAgainItem : Component
{
    public RemoteTexture m_Icon;

    /// <summary>A sign for each <see cref="ReplayChoice"/>.</summary>
    public UIStateImage m_State;
    public TeamOrderBadge m_Order;

    public void SetInfo(TeamReplayStatus info)
    {
        m_Icon.SetTexture(info.publicInfo?.icon, null);
        m_State.State = Math.Clamp(info.status, (int)ReplayChoice.Open, (int)ReplayChoice.Declined);
        m_Order.Show(info.roleID);
    }
}
