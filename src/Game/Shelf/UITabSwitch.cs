namespace Game;

/// <summary>Shows some objects while the tab that it stands on is selected, and others while it isn't.</summary>
[Unused("A general part that no template needs so far.")]
public class UITabSwitch : Component
{
    public SceneObject[] m_Unselected, m_Selected;

    /// <summary>To be bound to the tab's own events.</summary>
    public void UpdateSelect()
    {
        if (!Owner.Active || Owner.Get<UITabButton>() is not { } tab) return;
        foreach (SceneObject thing in m_Unselected) thing.SetActive(!tab.m_IsSelected);
        foreach (SceneObject thing in m_Selected) thing.SetActive(tab.m_IsSelected);
    }
}
