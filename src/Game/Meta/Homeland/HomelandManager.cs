namespace Game;

/// <summary>What the player owns for the homeland. It isn't asked for yet.</summary>
[Unbuilt]
public static class HomelandManager
{
    public static int GetOwnedFurnitureTypeCount() => 0;
}
