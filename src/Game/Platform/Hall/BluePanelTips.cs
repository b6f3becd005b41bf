namespace Game;

/// <summary>What a membership brings.</summary>
[Unused("Only logins of a game hall have memberships.")]
public class BluePanelTips : Component
{
    public SceneObject m_TipPanel;

    public void ShowTips() => m_TipPanel.SetActive(true);
    public void HideTips() => m_TipPanel.SetActive(false);
}
