namespace Game;

/// <summary>The event around clothes. It has no pack to offer yet.</summary>
[Unbuilt]
public static class ClothActivityUpUI
{
    public static void TryShowGiftUI() { }
}
