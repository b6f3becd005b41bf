namespace Game;

/// <summary>One of the best prizes of a draw, shown off beside its machine. Pressed, it opens the item's preview.</summary>
public class TopPrize : Component
{
    public int m_ItemID;
    public Image m_Icon;
    public Text m_Name;

    public void OnClick() => ItemPreviewButton.Preview(m_ItemID);

    protected override void OnCreated()
    {
        DropItem item = LocalResources.DropItemTable.Get(m_ItemID);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_Name.Value = item.Type == DropItemType.HangWidget ? LocalResources.HangWidgetTable.Get(item.TypeId).Name : item.Name;
    }
}
