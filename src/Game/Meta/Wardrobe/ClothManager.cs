namespace Game;

/// <summary>No cloths yet: none is owned, and their page stays closed.</summary>
public static class ClothManager
{
    public static bool IsClothOpen() => false;
    public static bool IsClothOwned(int id, bool containsLowStar) => false;
    public static void ClearNewCloth(int id, VoidCallback? callback) { }
}
