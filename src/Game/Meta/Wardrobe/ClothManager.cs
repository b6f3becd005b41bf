namespace Game;

/// <summary>No cloths yet: none is owned, and their page stays closed.</summary>
[Unbuilt]
public static class ClothManager
{
    /// <summary>A skin that dresses the snake as a figure.</summary>
    public static bool IsCloth(SkinInfo? skinInfo) => !string.IsNullOrEmpty(skinInfo?.ClothHeadPath);
    public static bool IsCoth(int skinID) => IsCloth(LocalResources.SkinTable.Find(skinID));
    public static int GetClothStarNumber(int clothID) => LocalResources.SkinTable.Find(clothID)?.Star ?? 0;

    public static bool IsClothMaterial(int dropItemID) => LocalResources.DropItemTable.Find(dropItemID) is { Type: DropItemType.ClothMaterial };

    /// <summary>An item that is a cloth for good.</summary>
    public static bool IsForeverCloth(int clothDropItemID) =>
        clothDropItemID is >= 40 and <= 49 && LocalResources.DropItemTable.Find(clothDropItemID) is { Type: DropItemType.Cloth };
    public static int StoreIDToClothID(int storeID) => storeID / 10;

    public static bool IsClothOpen() => false;
    public static bool IsClothOwned(int id, bool containsLowStar) => false;
    public static bool HaveNewCloth() => false;
    public static bool HaveFreeClothStoreGift() => false;
    public static List<int> CanSummonNewCloth() => [];
    public static void ClearNewCloth(int id, VoidCallback? callback) { }
}
