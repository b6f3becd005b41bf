namespace Game;

/// <summary>The look of an item's quality: its frame and the colour of its name. The lowest quality is 0.</summary>
public class QualityFrame : Component
{
    public Text? m_NameText;
    public UIStateItem? m_QualityState;
    public List<Color> m_ColorList = [];

    public void SetQualityAndName(string displayName, int quality)
    {
        m_QualityState?.State = quality;
        if (!m_NameText.Alive()) return;
        m_NameText.Value = displayName;
        if (m_ColorList.Count > 0) m_NameText.Color = m_ColorList[Math.Clamp(quality, 0, m_ColorList.Count - 1)];
    }

    public void SetQualityAndNameByItemId(int itemId)
    {
        if (LocalResources.DropItemTable.Find(itemId) is { } item) SetQualityAndName(item.Name, item.Quality - 1);
        else Debugger.LogError($"找不到相应的物品信息:{itemId}");
    }
}
