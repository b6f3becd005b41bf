namespace Game;

public static class CursorUtility
{
    /// <summary>Whether the mouse pointer is seen.</summary>
    public static bool visible
    {
        get => Application.PointerVisible;
        set => Application.PointerVisible = value;
    }
}
