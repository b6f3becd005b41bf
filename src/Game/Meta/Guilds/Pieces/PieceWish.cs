namespace Game;

/// <summary>What a wish for a skin's pieces asks for, and what giving one earns. The best skins are rarer and worth more.</summary>
public static class PieceWish
{
    /// <summary>How many pieces a member gives in a day, to all wishes together.</summary>
    public const int GiftsADay = 30;

    const int c_Best = 3;

    public static int Wanted(int quality, bool isDouble = false) => (quality == c_Best ? 20 : 30) * (isDouble ? 2 : 1);
    public static int Coins(int quality) => 100 * Liveness(quality);
    public static int Liveness(int quality) => quality == c_Best ? 2 : 1;

    public static SkinInfo? SkinOf(int piece) => LocalResources.DropItemTable.Find(piece) is { } item ? LocalResources.SkinTable.Find(item.TypeId) : null;
}
