namespace Game;

/// <summary>The choice of portraits and frames, still without content.</summary>
[Unbuilt]
[PerLogin]
public static class HeadPortraiPanel
{
    /// <summary>The tab on which the panel opens next.</summary>
    public static int m_TryJumpIndex;
}
