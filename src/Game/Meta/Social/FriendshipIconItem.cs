namespace Game;

/// <summary>The heart that tells how close two friends are, still without a look.</summary>
[Unbuilt]
public class FriendshipIconItem : Component
{
    public void SetInfo(int value, uint roleID, bool canClicked, bool showBG) { }
}
