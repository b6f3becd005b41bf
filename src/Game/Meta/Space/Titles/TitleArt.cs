namespace Game;

/// <summary>The picture of a title, as high as this object was made.</summary>
public class TitleArt : Component
{
    public TitlePrefabType m_Type;

    SceneObject? m_Inst;
    int m_TitleId;

    /// <summary>Hides itself for 0, and for a title that this version doesn't know.</summary>
    public void Show(int titleId)
    {
        TitleConfigInfo? row = LocalResources.TitleConfigsTable.Find(titleId);
        Owner.SetActive(row != null);
        if (row == null || titleId == m_TitleId) return;
        m_TitleId = titleId;
        bool big = m_Type == TitlePrefabType.Big;
        m_Inst?.Destroy();
        m_Inst = TitlePrefab.MakeArt(row, big, Owner);
        m_Inst?.Scale = new Vector3((int)Owner.Size.Y / (big ? TitlePrefab.BigH : TitlePrefab.SmallH));
    }
}
