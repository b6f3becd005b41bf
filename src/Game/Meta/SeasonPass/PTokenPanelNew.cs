namespace Game;

/// <summary>The season pass, still without content.</summary>
[Unbuilt]
public static class PTokenPanelNew
{
    /// <summary>The newer season pass is in use.</summary>
    public static bool IsNewPToken => true;
}
