using System.Numerics;
using System.Runtime.Serialization;

namespace Engine;

/// <summary>
/// Moves a content that is larger than its view, by drag, wheel and bars. It glides on when it is let go and springs back at its ends.
/// A drag that goes sideways to it is left to a scroll view around it.
/// </summary>
public partial class ScrollRect : Component, IDragBegin, IDrag, IDragEnd, IScroll
{
    Vector2 m_Velocity, m_ShownAt, m_ShownSize, m_ShownView;
    Vector2? m_Start;

    public SceneObject? Content;

    /// <summary>The rectangle that shows the content; without one the object itself.</summary>
    public SceneObject? Viewport;
    public bool Horizontal, Vertical = true;
    public ScrollBar? HorizontalBar, VerticalBar;

    /// <summary>Seconds in which it springs back from beyond its ends; 0 stops it there.</summary>
    public float Elasticity = .1f;

    /// <summary>Whether it glides on when it is let go, and how much of its speed is left after a second.</summary>
    public bool Inertia = true;
    public float DecelerationRate = .135f;
    public float ScrollSensitivity = 50;

    /// <summary>The normalised position changed, by whatever reason.</summary>
    public Signal<Vector2> ValueChanged = new();

    public SceneObject View => Viewport ?? Owner;

    /// <summary>Canvas units per second.</summary>
    [IgnoreDataMember]
    public Vector2 Velocity { get => m_Velocity; set => m_Velocity = value; }

    /// <summary>0, 0 shows the content's lower left end, 1, 1 its upper right one. Setting it stops the movement.</summary>
    [IgnoreDataMember]
    public Vector2 NormalizedPosition
    {
        get => new(NormalizedOn(0), NormalizedOn(1));
        set
        {
            StopMovement();
            Move((NormalizedPosition - value) * HiddenSize);
        }
    }

    [IgnoreDataMember]
    public float HorizontalNormalizedPosition { get => NormalizedOn(0); set => NormalizedPosition = new(value, NormalizedOn(1)); }

    [IgnoreDataMember]
    public float VerticalNormalizedPosition { get => NormalizedOn(1); set => NormalizedPosition = new(NormalizedOn(0), value); }

    /// <summary>The hand, the wheel or what is left of both moves it.</summary>
    internal bool IsMoving => m_Dragging != null || m_Velocity != Vector2.Zero || m_WheelRest != Vector2.Zero;

    public virtual void StopMovement() => m_Velocity = m_WheelRest = Vector2.Zero;

    /// <summary>Stands as it did when it was first shown, whatever was moving it.</summary>
    public virtual void JumpToStart()
    {
        StopMovement();
        if (m_Start is { } start && Content.Alive()) Move(start - Content.AnchoredPosition);
    }

    protected override void OnEnabled()
    {
        m_Start ??= Content?.AnchoredPosition;
        HorizontalBar?.ValueChanged.Add(OnHorizontalBar, this);
        VerticalBar?.ValueChanged.Add(OnVerticalBar, this);
        m_ShownAt = new Vector2(float.NaN);
    }

    protected override void OnDisabled()
    {
        HorizontalBar?.ValueChanged.Remove(OnHorizontalBar);
        VerticalBar?.ValueChanged.Remove(OnVerticalBar);
        m_Dragging = null;
        StopMovement();
    }

    protected override void OnLateFrame()
    {
        if (!Content.Alive()) return;
        float seconds = Clock.RealDelta;
        if (m_Dragging != null) Measure(seconds);
        else if (seconds > 0) Glide(seconds);
        ShowPlace();
    }

    void ShowPlace()
    {
        Vector2 at = Content!.AnchoredPosition, size = Content.Size, view = View.Size;
        if (at == m_ShownAt && size == m_ShownSize && view == m_ShownView) return;
        (m_ShownAt, m_ShownSize, m_ShownView) = (at, size, view);
        Vector2 place = NormalizedPosition, all = Vector2.Max(HiddenSize + view, Vector2.One);
        HorizontalBar?.Show(place.X, view.X / all.X);
        VerticalBar?.Show(place.Y, view.Y / all.Y);
        if (View.Get<ClipRect>() is { } clip)
        {
            var (min, max) = Area();
            (clip.Area.HiddenBefore, clip.Area.HiddenBehind) = (Vector2.Max(-min, Vector2.Zero), Vector2.Max(max - view, Vector2.Zero));
        }
        ValueChanged.Raise(place);
    }

    // The bars tell of every change, also of those that were shown by them just now.
    void OnHorizontalBar(float value) { if (Math.Abs(value - Math.Clamp(NormalizedOn(0), 0, 1)) > 1e-4f) HorizontalNormalizedPosition = value; }
    void OnVerticalBar(float value) { if (Math.Abs(value - Math.Clamp(NormalizedOn(1), 0, 1)) > 1e-4f) VerticalNormalizedPosition = value; }

    /// <summary>The content, measured from the view's lower left corner. One that fits is taken as large as the view and rests where its pivot is.</summary>
    (Vector2 Min, Vector2 Max) Area()
    {
        SceneObject view = View, content = Content!;
        Vector2 min = content.ToAbove(view, content.Corner) - view.Corner;
        Vector2 max = content.ToAbove(view, content.Corner + content.Size) - view.Corner;
        Vector2 free = Vector2.Max(view.Size - (max - min), Vector2.Zero);
        return (min - free * content.Pivot, max + free * (Vector2.One - content.Pivot));
    }

    /// <summary>How much longer the content is than its view.</summary>
    Vector2 HiddenSize
    {
        get
        {
            if (!Content.Alive()) return Vector2.Zero;
            var (min, max) = Area();
            return Vector2.Max(max - min - View.Size, Vector2.Zero);
        }
    }

    /// <summary>How far the content stands off its ends: positive to the right and upwards.</summary>
    Vector2 Beyond()
    {
        var (min, max) = Area();
        Vector2 view = View.Size, beyond = Vector2.Zero;
        for (int axis = 0; axis < 2; axis++)
        {
            if (axis == 0 ? !Horizontal : !Vertical) continue;
            float off = min[axis] > 0 ? min[axis] : Math.Min(max[axis] - view[axis], 0);
            if (Math.Abs(off) > .01f) beyond[axis] = off;
        }
        return beyond;
    }

    void Move(Vector2 by)
    {
        if (!Horizontal) by.X = 0;
        if (!Vertical) by.Y = 0;
        if (by != Vector2.Zero && Content.Alive()) Content.AnchoredPosition += by;
    }

    float NormalizedOn(int axis)
    {
        float hidden = HiddenSize[axis];
        return hidden < .01f ? axis : -Area().Min[axis] / hidden;
    }
}
