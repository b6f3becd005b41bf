namespace Game;

/// <summary>The wardrobe's cloths. There are none yet.</summary>
[Unbuilt]
[PerLogin]
public class ClothUI : Component
{
    /// <summary>The one on which the page opens next.</summary>
    public static int m_TryJumpIndex;

    public void JumpToPage(int index) { }
    public void RefreshRedPoint() { }
}
