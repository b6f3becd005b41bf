using GameMessages;

namespace Game;

/// <summary>From skins to the items that give them.</summary>
public static class SkinItems
{
    /// <summary>The skin that everybody begins with. It also stands in for one that has run out or isn't known.</summary>
    public const int FirstSkin = 10103;

    public static int ForGood(int skinID) => skinID * 10 + 4;
    public static int Piece(int skinID) => skinID * 10 + 8;

    /// <summary>The skins of a family; none if it is not shown.</summary>
    public static List<int> OfFamily(int residenceID) => LocalResources.ResidenceTable.Find(residenceID) is { IsCanShow: 1 }
        ? [.. LocalResources.SkinTable.Where(skin => skin.ResidenceID == residenceID).Select(static skin => skin.Id)] : [];

    /// <summary>Items from two lists of a table's row.</summary>
    public static ItemInfo[] Zip(int[] ids, int[] counts) => [.. ids.Zip(counts, static (id, count) => new ItemInfo { itemID = id, itemCount = count })];
}
