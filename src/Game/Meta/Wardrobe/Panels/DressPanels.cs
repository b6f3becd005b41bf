using GameMessages;

namespace Game;

/// <summary>Dresses the skin that the carousel shows: a tab for each kind of look.</summary>
public class DressPanels : Component
{
    public UITabPage m_Tabs;

    /// <summary>As the tabs stand, and as <see cref="LayoutBoxState"/> counts them.</summary>
    public WardrobeDressPanel[] m_Panels;

    public void SetSkinID(int skinID)
    {
        foreach (WardrobeDressPanel panel in m_Panels) panel.SetSkinID(skinID);
    }

    public void Show(LayoutBoxState state) => m_Tabs.SetSelectedTabIndex(Math.Clamp((int)state, 0, m_Panels.Length - 1));
}
