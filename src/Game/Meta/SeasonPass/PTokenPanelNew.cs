namespace Game;

/// <summary>The season pass, still without content.</summary>
public static class PTokenPanelNew
{
    /// <summary>The newer season pass is in use.</summary>
    public static bool IsNewPToken => true;
}
