namespace Game;

/// <summary>The red point of the wish list, still missing.</summary>
[Unbuilt]
public class HomeLandWishListManager : Component
{
    public static HomeLandWishListManager? Inst => null;

    public void OnWishListSave() { }
}
