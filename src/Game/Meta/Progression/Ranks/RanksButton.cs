namespace Game;

/// <summary>Folds a group of the rank page's tabs in and out.</summary>
public class RanksButton : Component
{
    public SceneObject m_ButtonViews;
    public Signal m_OnSelect = new(), m_HideSelect = new();

    bool m_IsActive;

    public void ChangeEnable() => Show(!m_IsActive);
    public void HideEnable() => Show(false);

    void Show(bool active)
    {
        m_IsActive = active;
        m_ButtonViews.SetActive(active);
        (active ? m_OnSelect : m_HideSelect).Raise();
    }
}
