namespace Game;

/// <summary>The wardrobe's pendants and ornaments, still without goods.</summary>
[Unbuilt]
public class AdornmentStoreUI : Component
{
    public int m_DefaultTabIndex;
    [NonSerialized] public int m_NowSelectedTabIndex, m_ForceToTabIndex = -1;

    public void ResetUI() { }
    public void RefreshPage() { }
    public void RefreshPreview() { }
}
