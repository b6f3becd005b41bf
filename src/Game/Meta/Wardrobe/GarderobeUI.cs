namespace Game;

/// <summary>The wardrobe. Its tabs are still missing.</summary>
public static class GarderobeUI
{
    public static void JumpToPage(GarderobeTabIndex jumpIndex, int subID) { }
}
