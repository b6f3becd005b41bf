namespace Game;

/// <summary>Asks how many pieces are wished; still missing.</summary>
[Unbuilt]
public class HomeLandShopAddWishUI : Component
{
    public static HomeLandShopAddWishUI? Show(HomeLandShopAddWishUI? template, int id, IntCallback callback) => null;
}
