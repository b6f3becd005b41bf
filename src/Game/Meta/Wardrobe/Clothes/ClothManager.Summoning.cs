using static Game.LocalPlayerDatabase;

namespace Game;

// The way to a cloth's next star.
public static partial class ClothManager
{
    const string CANSUMMMONNEWCLOTHSTR = "CanSummonNewCloth";

    public static int MaterialsHeld(int itemID) => Array.Find(PlayerInfo?.clothMaterialOwned ?? [], item => item.itemID == itemID)?.itemCount ?? 0;

    /// <summary>What summoning it takes; nothing for a cloth that can't be summoned.</summary>
    public static (int ItemID, int Count)[] MaterialsOf(int clothID) =>
        LocalResources.ClothStoreTable.Find(GetClothForeverStoreID(clothID)) is { } offer ? [.. offer.MaterialID.Zip(offer.MaterialCount)] : [];

    /// <summary>A material of clothes that the player has summoned already.</summary>
    public static bool IsUnneeded(int itemID) => IsClothMaterial(itemID) && !LocalResources.SkinTable.Exists(cloth =>
        IsCloth(cloth) && cloth.Star > GetSummonedClothMaxStar(cloth.Id) && Array.Exists(MaterialsOf(cloth.Id), need => need.ItemID == itemID));

    /// <summary>Exactly 0 with nothing and exactly 1 with everything. A surplus of one material doesn't make up for another.</summary>
    public static float GetClothSummonProgress(int clothID)
    {
        (int ItemID, int Count)[] materials = MaterialsOf(clothID);
        int collected = materials.Sum(static need => Math.Min(MaterialsHeld(need.ItemID), need.Count)), needed = materials.Sum(static need => need.Count);
        if (collected <= 0) return 0;
        return collected >= needed ? 1 : Math.Clamp((float)collected / needed, .001f, .999f);
    }

    /// <summary>Of each type on offer the star that comes next; the last where all are summoned.</summary>
    public static List<SkinInfo> GetSummonClothList() =>
    [
        .. LocalResources.SkinTable.Where(static skin => skin.Star == 1 && IsOnOffer(skin.Id)).DistinctBy(static skin => skin.ClothTypeID)
            .Select(static skin => LocalResources.SkinTable.Find(WithStar(skin.Id, GetSummonedClothMaxStar(skin.Id) + 1))).OfType<SkinInfo>(),
    ];

    /// <summary>Those that can be summoned now, and of which the player hasn't seen that.</summary>
    public static List<int> CanSummonNewCloth() => GetSummonClothList().ConvertAll(static cloth => cloth.Id).FindAll(static id =>
        GetClothSummonProgress(id) >= 1 && GetSummonedClothMaxStar(id) < MaxStar && GetPrefValueInt(CANSUMMMONNEWCLOTHSTR + id) < 1);

    public static void ClearCanSummonNewClothMark(int clothID) => SetPrefValue(CANSUMMMONNEWCLOTHSTR + clothID, 1);

    /// <summary>As in "45.7%".</summary>
    public static string FormatProgress(float progress) => progress.ToString("0.0%", System.Globalization.CultureInfo.InvariantCulture);

    static bool IsOnOffer(int clothID) => !LocalResources.ClothStoreTable.Exists(offer =>
        offer.ClothID == clothID && (UtcTimeStamp.Now > offer.endTimeStamp || UtcTimeStamp.Now < offer.startTimeStamp));
}
