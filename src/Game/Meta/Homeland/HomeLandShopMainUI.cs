namespace Game;

/// <summary>The shop, still missing.</summary>
[Unbuilt]
public class HomeLandShopMainUI : Component
{
    public void Init(FurnitureShopType type, VoidCallback? dataChanged) { }
}
