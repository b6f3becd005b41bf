using LightUI;

namespace Game;

/// <summary>A scroll view that knows its items: it measures along its axis, and buttons can step it item by item.</summary>
public partial class UIScrollRect : ScrollRect
{
    /// <summary>Each is shown while there is more on its side.</summary>
    public Button? m_PreButton, m_NextButton;

    /// <summary>Items that a button moves it by.</summary>
    public float m_ButtonScrollAmount = 1;

    /// <summary>Seconds that every animated move takes.</summary>
    public float m_ButtonScrollDuration = .2f;

    /// <summary>Knows the number of items where not all of them have an object.</summary>
    public UIDataScrollView? m_DataScrollView;

    int Axis => Vertical ? 1 : 0;

    public bool IsTopToBottom => Vertical && Content?.Pivot.Y > .5f;
    public bool IsLeftToRight => !Vertical && Content?.Pivot.X < .5f;

    /// <summary>The content's anchored coordinate along the axis.</summary>
    public float ContentPos
    {
        get => Content?.AnchoredPosition[Axis] ?? 0;
        set => Content?.AnchoredPosition = Content.AnchoredPosition.WithElement(Axis, value);
    }

    /// <summary>How far it stands from its start, whichever way it runs.</summary>
    public float Scrolled { get => -Sign() * ContentPos; set => ContentPos = -Sign() * value; }

    public float ContentSize => Content?.Size[Axis] ?? 0;
    public float ViewSize => View.Size[Axis];
    public ScrollBar? scrollbar => Vertical ? VerticalBar : HorizontalBar;

    /// <summary>The length of one line of items.</summary>
    public float ApproximateItemSize => ContentSize / Math.Max(MathF.Ceiling((float)GetActiveChildCount() / GetOneLineCellCount()), 1);

    /// <summary>How much of the view fades out where the list goes on.</summary>
    public float FadingEdge => View.Get<ClipRect>()?.Softness[Axis] ?? 0;

    /// <summary>The farthest that it can be scrolled.</summary>
    float Range => Math.Max(ContentSize - ViewSize, 0);

    public void SetUIDataScrollView(UIDataScrollView scrollView) => m_DataScrollView = scrollView;

    /// <summary>-1 for a list that runs against its axis, from the top or from the right; else 1.</summary>
    public int Sign() => (Vertical ? IsTopToBottom : !IsLeftToRight) ? -1 : 1;

    public bool IsPositive(bool b) => b == Sign() > 0;

    public static float SnapPosition(float pos, float unit) => MathF.Round(pos / unit) * unit;

    public int GetActiveChildCount()
    {
        if (m_DataScrollView.Alive()) return m_DataScrollView.ItemCount;
        int count = 0;
        for (int i = 0; i < Content?.Children.Count; i++)
            if (Content.Children[i].ActiveSelf) count++;
        return count;
    }

    /// <summary>Items side by side across the axis; more than one only in a grid.</summary>
    public int GetOneLineCellCount()
    {
        if (Content?.Get<GridGroup>() is not { } grid) return 1;
        if (grid.PerLine > 0) return grid.PerLine;
        int across = 1 - Axis;
        float room = Content.Size[across] - (Vertical ? grid.Padding.Left + grid.Padding.Right : grid.Padding.Top + grid.Padding.Bottom);
        return Math.Max((int)((room + grid.Spacing[across] + .001f) / (grid.CellSize + grid.Spacing)[across]), 1);
    }

    public void OnPrelClicked() => Step(-m_ButtonScrollAmount);
    public void OnNextClicked() => Step(m_ButtonScrollAmount);

    protected override void OnCreated()
    {
        m_PreButton?.Clicked.Add(OnPrelClicked);
        m_NextButton?.Clicked.Add(OnNextClicked);
    }

    protected override void OnFrame()
    {
        FitTransitHandle();
        if (Content == null || m_PreButton == null && m_NextButton == null) return;
        bool any = GetActiveChildCount() > 0;
        float half = ApproximateItemSize / 2;
        m_PreButton?.Owner.SetActive(any && Scrolled >= half);
        m_NextButton?.Owner.SetActive(any && ContentSize - Scrolled > ViewSize + half);
    }

    /// <summary>From the nearest whole item on; at an end it goes a little beyond and springs back.</summary>
    void Step(float items)
    {
        float unit = ApproximateItemSize, beyond = unit * Elasticity;
        if (unit > 0) MoveTo(Math.Clamp(SnapPosition(Scrolled, unit) + unit * items, -beyond, Range + beyond), tween: true);
    }
}
