/*
 * Shows or hides one panel by switching its scene object on or off.
 */
namespace Game;

/// <summary>What a membership brings.</summary>
public class BluePanelTips : Component
{
    public SceneObject m_TipPanel;

    public void ShowTips() => m_TipPanel.SetActive(true);
    public void HideTips() => m_TipPanel.SetActive(false);
}
