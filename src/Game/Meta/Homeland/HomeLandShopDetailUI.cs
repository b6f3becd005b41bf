namespace Game;

/// <summary>A piece of furniture in the shop, still without content.</summary>
[Unbuilt]
public class HomeLandShopDetailUI : Component
{
    /// <summary>It is furniture that the player can pay for and is about to buy.</summary>
    public bool CanBuyFurniture => false;
}
