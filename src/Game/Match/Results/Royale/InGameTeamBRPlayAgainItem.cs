using GameMessages;

namespace Game;

/// <summary>A member of a battle royale's team, and whether they play again.</summary>
public class InGameTeamBRPlayAgainItem : Component
{
    public RemoteTexture m_Icon;

    /// <summary>A sign for each <see cref="ReplayChoice"/>.</summary>
    public UIStateImage m_State;

    string? m_Shown;

    public void SetInfo(BRTeamReplayStatus member)
    {
        if (member.publicInfo?.icon != m_Shown) m_Icon.SetTexture(m_Shown = member.publicInfo?.icon, null);
        m_State.State = member.status;
    }
}
