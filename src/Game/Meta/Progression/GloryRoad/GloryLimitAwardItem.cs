namespace Game;

/// <summary>An award that only the glory road gives, with the grade that it takes.</summary>
public class GloryLimitAwardItem : Component
{
    public DropItemUI m_Item;
    public Text m_ItemName, m_GradeName;
    public GradeItem m_Grade;
    public UIPreviewTips m_PreviewTips;

    /// <param name="preview">Shows a look while the pointer is on the card.</param>
    public void SetInfo(DropItem item, int grade, RandomStorePreviewUI preview)
    {
        m_PreviewTips.m_RandomStorePreviewUI = preview;
        m_PreviewTips.SetInfo(item);
        m_Item.SetInfo(item.Id, 1);
        m_ItemName.Value = item.Name;
        m_Grade.SetGrade(grade, false);
        m_GradeName.Value = LocalResources.GetGradeInfo(grade).Name;
    }
}
