namespace Game;

/// <summary>The shop's window: one entry of the page leads the others, large and on a stage.</summary>
public class HomeLandShopCatgoryUI : Component
{
    public enum Ground { Floor, Soil }

    public HomeLandShopMainUIItemTemplate m_Lead;

    public UIState<Ground> m_Ground;

    public void SetInfoType(FurnitureType t, int index, HomeLandShopMainUI mainUI)
    {
        m_Ground.State = t is FurnitureType.Plant or FurnitureType.Sculpture ? Ground.Soil : Ground.Floor;
        m_Lead.Owner.SetActive(index < mainUI.m_CurrentPageData.Count);
        m_Lead.SetInfo(index, mainUI);
    }
}
