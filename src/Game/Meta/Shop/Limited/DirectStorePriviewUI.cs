/*
 * Fills the dialog for one row of the limited store. ShowConfirmInfo checks the row, and
 * UpdateContent starts with ShowItem, then lays its own description, owned mark and tip over the
 * result. The base's ShowPrice isn't used: price and purchase are left to m_Buttons.
 */
namespace Game;

/// <summary>One item of the limited store before it is bought. It is told the item's row.</summary>
public class DirectStorePriviewUI : GoodsDialog, IConfirmDialog, IExample
{
    public DirectBuyButtons m_Buttons;

    public void ShowConfirmInfo(Confirmation info)
    {
        // Other data, or a row whose item is unknown, leaves the dialog's contents untouched.
        if (info.Data is DirectStoreInfo row && LocalResources.DropItemTable.Find(row.DropItemID) != null) UpdateContent(new(row));
    }

    void UpdateContent(DirectGoods goods)
    {
        DropItem item = goods.Item;
        ShowItem(item, 1);
        string? words = item.Type switch
        {
            DropItemType.BubbleBox => LocalResources.BubbleBoxTable.Find(item.TypeId)?.Desc,
            DropItemType.IconBox => LocalResources.m_HeadBoxTable.Find(item.TypeId)?.Desc,
            _ => null,
        };
        // Only bubble and icon boxes with words of their own replace the text from ShowItem.
        if (!string.IsNullOrEmpty(words)) m_ItemDescText.Value = DropItemUI.OnPaper(words);
        m_Buttons.SetInfo(goods);
        if (goods.IsOwned) ShowOwned();
        // Stands after ShowItem, which writes to the same tip.
        if (item.Type == DropItemType.PENDANT_RENEW_TICKET && !RenewTickets.IsOfUse(item.Id)) m_RepeatDecorationTip.Value = Localization.PendantTicketUseless;
    }

    void IExample.ShowExample() => ShowExample(DropItemType.Skin);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("pendant", () => ShowExample(DropItemType.HangWidget)),
        new("ornament", () => ShowExample(DropItemType.Decoration)),
        new("limited", () => ShowExample(DropItemType.UniversalDebris)),
    ];

    /// <summary>
    /// Takes the last row of that type; Last throws if the table has none.
    /// </summary>
    void ShowExample(DropItemType type) =>
        UpdateContent(LocalResources.DirectStoreTable.Select(static row => new DirectGoods(row)).Last(goods => goods.Item.Type == type));
}
