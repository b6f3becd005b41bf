/*
 * Gives furniture, shop offers and recommended plans one shape, so that the shop can list and sort
 * them together. Each constructor copies what its table row offers; ownership is asked of
 * HomelandManager at each read, while a plan relies on the BuyInfo worked out when it was made.
 * CompareTo puts both to use through IsSoldOut.
 */
namespace Game;

/// <summary>An entry of the homeland's shop: furniture, a plant, a sculpture or a whole plan.</summary>
public class HomeLandShopItem : IComparable<HomeLandShopItem>
{
    public int Id, Deluxe, ShowPriority;
    public string Name, Icon = "";
    public ShopItemType ItemType;

    /// <summary>Of a plan: the pieces that are still to be bought.</summary>
    public FurnitureBuyListInfo? BuyInfo;

    /// <summary>
    /// ItemType isn't set here: its default, 0, is Furniture.
    /// </summary>
    public HomeLandShopItem(FurnitureTableInfo row)
    {
        Id = HomelandManager.ShopKey(row);
        Name = row.Name;
        Deluxe = row.Deluxe;
        ShowPriority = HomelandManager.GetFurnitureShopPriority(row);
    }

    public HomeLandShopItem(HomeLandShopInfo row)
    {
        Id = row.Id;
        Name = row.Name;
        ShowPriority = row.ShowPriority;
        ItemType = (ShopItemType)row.Type;
        // An id without a row in the furniture table brings no deluxe, so it gets 0.
        Deluxe = LocalResources.FurnitureInfoTable.Find(row.Id)?.Deluxe ?? 0;
    }

    public HomeLandShopItem(HomelandRecommendDataInfo plan, HomelandAreaSize size)
    {
        Id = plan.Id;
        Name = plan.Name;
        Icon = plan.Icon;
        ShowPriority = plan.ShowPriority;
        ItemType = ShopItemType.Recommond;
        // Takes the whole plan, not just the owned part, and lets GetBuyInfo remove what is owned.
        // Offers that have both prices are counted in materials.
        BuyInfo = HomelandManager.GetBuyInfo(HomelandManager.GetRecommendItemList(plan.Id, size, false), true, HomeLandObjectBuyType.OTHER);
        Deluxe = BuyInfo.deluxe;
    }

    public bool isFurniture => ItemType == ShopItemType.Furniture;
    public bool isPlant => ItemType == ShopItemType.Plant;
    public bool isSculputure => ItemType == ShopItemType.Sculpture;
    public bool isRecommond => ItemType == ShopItemType.Recommond;

    /// <summary>
    /// A plan has no count of its own and gives 0; its pieces are counted in BuyInfo.
    /// </summary>
    public int OwnCount => ItemType switch
    {
        ShopItemType.Furniture => HomelandManager.FurnitureOwnCount(Id),
        ShopItemType.Plant => HomelandManager.PlantOwnCount(Id),
        ShopItemType.Sculpture => HomelandManager.SculptureOwnCount(Id),
        _ => 0,
    };

    /// <summary>
    /// A plan is sold out once no piece is left to buy. Other entries are at their limit, so 3
    /// owned of at most 3 is sold out; without a shop row the comparison with null is false, and
    /// the entry stays on sale.
    /// </summary>
    public bool IsSoldOut => isRecommond ? BuyInfo is not { buyList.Count: > 0 } : OwnCount >= LocalResources.HomeLandShopInfoTable.Find(Id)?.MaxCount;

    /// <summary>What is sold out comes last; before that the higher priority, then the higher id.</summary>
    public virtual int CompareTo(HomeLandShopItem? other) =>
        other == null ? -1 : Id == other.Id ? 0 : (IsSoldOut, other.ShowPriority, other.Id).CompareTo((other.IsSoldOut, ShowPriority, Id));
}
