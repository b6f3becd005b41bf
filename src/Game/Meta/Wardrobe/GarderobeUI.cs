namespace Game;

/// <summary>The wardrobe. Its tabs are still missing.</summary>
[Unbuilt]
public static class GarderobeUI
{
    public static void JumpToPage(GarderobeTabIndex jumpIndex, int subID) { }
}
