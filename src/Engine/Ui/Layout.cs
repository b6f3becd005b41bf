namespace Engine;

/// <summary>Places what stands in layout groups, once a frame and whenever a rectangle below a changed group is read.</summary>
public static class Layout
{
    internal static void SettleAll() { }
}
