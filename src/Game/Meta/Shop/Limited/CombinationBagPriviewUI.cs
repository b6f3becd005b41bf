namespace Game;

/// <summary>What a bag holds, before it is bought. It is told the id of the store's row.</summary>
public class CombinationBagPriviewUI : UIEventListener, IConfirmDialog, IExample
{
    public DropItemUI m_Bag, m_Tile;
    public SceneObject m_Drops;
    public DirectBuyButtons m_Buttons;

    public void ShowConfirmInfo(Confirmation info)
    {
        if (LocalResources.DirectStoreTable.Find(info.Data as int? ?? 0) is { } row) Show(new(row));
        else Owner.Get<UIPopup>()?.GoBack();
    }

    void Show(DirectGoods goods)
    {
        m_Bag.SetInfo(goods.Item);
        m_Drops.Fill(m_Tile, LocalResources.CombinationBagTable.Find(goods.Item.TypeId)?.Drops);
        m_Buttons.SetInfo(goods);
    }

    void IExample.ShowExample() =>
        Show(LocalResources.DirectStoreTable.Select(static row => new DirectGoods(row)).Last(static goods => goods.Item.Type == DropItemType.CombinationBag));
}
