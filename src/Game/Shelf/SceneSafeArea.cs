namespace Game;

/// <summary>Keeps its object inside the safe area, which nothing covers. A window is free to its edges, so the insets are 0.</summary>
[Unused("A general part that no template needs so far.")]
[OutlivesLogin]
public class SceneSafeArea : Component
{
    public static int safeAreaOffsetXmax;
    public static int safeAreaOffsetYmax;
    public static int safeAreaOffsetXmin;
    public static int safeAreaOffsetYmin;

    /// <summary>The rectangle reaches out again instead, as a background below an inset parent does.</summary>
    public bool m_IsReverse;

    protected override void OnStart()
    {
        int inwards = m_IsReverse ? -1 : 1;
        Owner.OffsetMax = -inwards * new Vector2(safeAreaOffsetXmax, safeAreaOffsetYmax);
        Owner.OffsetMin = inwards * new Vector2(safeAreaOffsetXmin, safeAreaOffsetYmin);
    }
}
