namespace Game;

/// <summary>Makes room for the notch of very long screens, on the channels whose phones have one.</summary>
[Unused("A general part that no template needs so far.")]
[OutlivesLogin]
public class AlienScreenAdapter : Component
{
    public enum AlienWidthAnchor { DontAdaptWidth, Left, Middle, Right, OffsetY }

    const float c_LongScreen = 2;

    public static bool EnableAlien { get; set; }

    /// <summary>Which side grows by the offset; the first and the last only move it, sideways or up.</summary>
    public AlienWidthAnchor m_AlienWidthAnchor;
    public float m_AlienOffset = 90;
    public bool m_EveryFrame;

    (Vector2 Position, Vector2 SizeDelta)? m_Default;

    public static void Initialize() => Initialize((int)ScreenResolution.Size.X, (int)ScreenResolution.Size.Y);

    /// <summary>The size only goes into the log: the screen itself decides.</summary>
    public static void Initialize(int deviceWidth, int deviceHeight)
    {
        Debugger.Log($"AlienScreenAdapter Initialize {deviceWidth}x{deviceHeight}");
        EnableAlien = ScreenResolution.Aspect >= c_LongScreen;
    }

    public void Refresh()
    {
        if (!EnableAlien) return;
        m_Default ??= (Owner.AnchoredPosition, Owner.SizeDelta);
        Restore();
        Vector2 sideways = new(m_AlienOffset, 0);
        switch (m_AlienWidthAnchor)
        {
            case AlienWidthAnchor.Left: Owner.OffsetMin -= sideways; break;
            case AlienWidthAnchor.Middle: Owner.SizeDelta += sideways; break;
            case AlienWidthAnchor.Right: Owner.OffsetMax += sideways; break;
            case AlienWidthAnchor.OffsetY: Owner.AnchoredPosition += new Vector2(0, m_AlienOffset); break;
            default: Owner.AnchoredPosition += sideways; break;
        }
    }

    protected override void OnEnabled() => Refresh();
    protected override void OnDisabled() => Restore();

    protected override void OnFrame()
    {
        if (m_EveryFrame) Refresh();
    }

    void Restore()
    {
        if (m_Default is { } before) (Owner.AnchoredPosition, Owner.SizeDelta) = before;
    }
}
