namespace Game;

/// <summary>The photos of a space, still without content.</summary>
[Unbuilt]
[PerLogin]
public static class MyPhotoUI
{
    /// <summary>How many looked at the player's photos, and liked them, since the last look.</summary>
    public static int SomeoneHasBrowsedYourPhotos, SomeonePraisedYourPicture;

    /// <summary>The photo that is selected when the album is drawn next; -1 for none.</summary>
    public static int TargetSelectedIndex = -1;
}
