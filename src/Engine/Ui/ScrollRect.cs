using System.Numerics;
using System.Runtime.Serialization;

namespace Engine;

/// <summary>
/// Moves a content that is larger than its view, by drag, wheel and bars. It glides on when it is let go and springs back at its ends.
/// A drag that goes sideways to it is left to a scroll view around it.
/// </summary>
public class ScrollRect : Component, IDragBegin, IDrag, IDragEnd, IScroll
{
    /// <summary>How quickly the wheel's distance is covered, and how quickly the ends slow a glide down, per second.</summary>
    const float c_WheelPace = 18, c_EndBrake = 20;

    /// <summary>Canvas units per second at which nobody aims at a row.</summary>
    const float c_FastGlide = 300;

    /// <summary>Desktops move three lines for each notch of the wheel.</summary>
    const float c_StepsPerNotch = 3;

    Vector2 m_Velocity, m_WheelRest, m_DragStart, m_PointerStart, m_LetAt, m_Before, m_ShownAt, m_ShownSize, m_ShownView;
    PointerEvent? m_Dragging;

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

    public virtual void StopMovement() => m_Velocity = m_WheelRest = Vector2.Zero;

    /// <summary>A press stops a list that glides, and then isn't meant for the row that happens to be there.</summary>
    public void OnBeforeDrag(PointerEvent pointer)
    {
        if (m_Velocity.Length() > c_FastGlide) pointer.TakePress();
        StopMovement();
    }

    public bool TakesDrag(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left || Content == null) return false;
        Vector2 way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        return Horizontal && Vertical || (way.X > way.Y ? Horizontal : Vertical);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (m_Dragging != null || !Content.Alive()) return;
        m_Dragging = pointer;
        StopMovement();
        m_DragStart = m_LetAt = m_Before = Content.AnchoredPosition;
        m_PointerStart = pointer.In(View);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (pointer != m_Dragging || !Content.Alive()) return;
        FollowContent();
        Vector2 wanted = m_DragStart + (pointer.In(View) - m_PointerStart);
        Move(wanted - Content.AnchoredPosition);
        Vector2 beyond = Beyond(), view = View.Size;
        // Beyond an end it follows ever less.
        Vector2 give = Elasticity > 0 ? beyond / (Vector2.One + Vector2.Abs(beyond) / Vector2.Max(view * .55f, Vector2.One)) : Vector2.Zero;
        Move(give - beyond);
        m_LetAt = Content.AnchoredPosition;
    }

    /// <summary>A list that took rows away, or moved otherwise below the hand, is dragged on from there.</summary>
    void FollowContent()
    {
        Vector2 moved = Content!.AnchoredPosition - m_LetAt;
        m_DragStart += moved;
        m_Before += moved;
        m_LetAt += moved;
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (pointer == m_Dragging) m_Dragging = null;
    }

    /// <summary>The wheel belongs to what scrolls up and down; a sideways list takes it only when nothing around it does.</summary>
    public bool TakesScroll(PointerEvent pointer) =>
        Content != null && (Vertical ? HiddenSize.Y > 0 : HiddenSize.X > 0 && Owner.Parent?.GetAbove<ScrollRect>() is not { Vertical: true });

    public void OnScroll(PointerEvent pointer)
    {
        float way = -pointer.Wheel * ScrollSensitivity * c_StepsPerNotch;
        m_Velocity = Vector2.Zero;
        m_WheelRest += Vertical ? new Vector2(0, way) : new Vector2(way, 0);
    }

    protected override void OnEnabled()
    {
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

    /// <summary>The speed with which the hand moves it, for the moment it lets go.</summary>
    void Measure(float seconds)
    {
        if (seconds <= 0) return;
        FollowContent();
        Vector2 at = Content!.AnchoredPosition;
        m_Velocity = Vector2.Lerp(m_Velocity, Inertia ? (at - m_Before) / seconds : Vector2.Zero, Math.Min(seconds * 10, 1));
        m_Before = at;
    }

    void Glide(float seconds)
    {
        if (m_WheelRest != Vector2.Zero)
        {
            Vector2 step = m_WheelRest.LengthSquared() < 1 ? m_WheelRest : m_WheelRest * (1 - MathF.Exp(-c_WheelPace * seconds));
            m_WheelRest -= step;
            Move(step);
            Move(-Beyond());
            return;
        }
        Vector2 beyond = Beyond();
        if (m_Velocity == Vector2.Zero && beyond == Vector2.Zero) return;
        Vector2 by = m_Velocity * seconds;
        for (int axis = 0; axis < 2; axis++)
        {
            if (beyond[axis] == 0) m_Velocity[axis] *= MathF.Pow(DecelerationRate, seconds);
            else if (Elasticity <= 0 || Math.Abs(beyond[axis]) < .5f) (by[axis], m_Velocity[axis]) = (-beyond[axis], 0);
            else
            {
                m_Velocity[axis] *= MathF.Exp(-c_EndBrake * seconds);
                by[axis] -= beyond[axis] * (1 - MathF.Exp(-seconds / Elasticity));
            }
            if (Math.Abs(m_Velocity[axis]) < 5) m_Velocity[axis] = 0;
        }
        Move(by);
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
