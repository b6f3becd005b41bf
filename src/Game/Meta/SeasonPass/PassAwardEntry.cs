using GameMessages;

namespace Game;

/// <summary>An award as the offers list it. The count's words are for a single one, such as how long it lasts.</summary>
public readonly record struct PassAwardEntry(ItemInfo Item, int Quality = 0, string Count = "", bool IsFree = false, string? ShortName = null)
{
    public DropItemType? Kind => LocalResources.DropItemTable.Find(Item.itemID)?.Type;

    /// <summary>For a table that names no qualities.</summary>
    public static PassAwardEntry ByFrame(ItemInfo item) =>
        new(item, PTokenAwardTableInfoNew.GetQualityFromFram(LocalResources.DropItemTable.Find(item.itemID)?.Frame));
}
