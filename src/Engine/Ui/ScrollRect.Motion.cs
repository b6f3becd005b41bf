using System.Numerics;

namespace Engine;

// What sets the content in motion: the hand, the wheel, and what is left of both when they let go.
public partial class ScrollRect
{
    /// <summary>How quickly the wheel's distance is covered, and how quickly the ends slow a glide down, per second.</summary>
    const float c_WheelPace = 18, c_EndBrake = 20;

    /// <summary>Canvas units per second at which nobody aims at a row.</summary>
    const float c_FastGlide = 300;

    /// <summary>Desktops move three lines for each notch of the wheel.</summary>
    const float c_StepsPerNotch = 3;

    Vector2 m_WheelRest, m_DragStart, m_PointerStart, m_LetAt, m_Before;
    PointerEvent? m_Dragging;

    /// <summary>A press stops a list that glides, and then isn't meant for the row that happens to be there.</summary>
    public void OnBeforeDrag(PointerEvent pointer)
    {
        if (m_Velocity.Length() > c_FastGlide) pointer.TakePress();
        StopMovement();
    }

    public bool TakesDrag(PointerEvent pointer)
    {
        if (Content == null) return false;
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
        m_WheelRest += Vertical ? new Vector2(0, way) : new Vector2(-way, 0);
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
}
