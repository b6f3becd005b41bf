namespace Game;

/// <summary>The wardrobe's cloths. There are none yet.</summary>
[Unbuilt]
[PerLogin]
public static class ClothUI
{
    /// <summary>The one on which the page opens next.</summary>
    public static int m_TryJumpIndex;
}
