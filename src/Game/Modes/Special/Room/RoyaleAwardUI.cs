using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The chests for the week's battle royales: those alone, and behind a tab those in a team.</summary>
public class RoyaleAwardUI : MessAwardUI
{
    public Toggle m_Alone, m_InTeam;
    public SceneObject m_AloneRedPoint, m_InTeamRedPoint;

    public override void OnEnterUI(int param)
    {
        (param == Team ? m_InTeam : m_Alone).IsOn = true;
        base.OnEnterUI(param);
    }

    public override void UpdateContent()
    {
        base.UpdateContent();
        m_AloneRedPoint.SetActive(CheckMessAward());
        m_InTeamRedPoint.SetActive(CheckBRAward());
    }
}
