namespace Game;

/// <summary>Acts while it is held, as the button that records a voice; a swipe upwards calls it off. It keeps that swipe from lists around it.</summary>
public sealed class UIHoldButton : Selectable, IDragHandler
{
    const float c_MostSideways = .9f;

    public float m_MinHoldTime = .5f;
    public float m_MaxHoldTime = 60;

    /// <summary>In pixels.</summary>
    public int m_MinSwipeDistance = 200;

    /// <summary>The hold begins and ends; a shorter tap raises neither.</summary>
    public Signal onPointerDown = new();
    public Signal onPointerUp = new();

    /// <summary>In each frame from the press on.</summary>
    public Signal onPointerHold = new();
    public Signal onPointerSwipe = new();

    /// <summary>The finger was lifted after a swipe.</summary>
    public Signal onPointerSwipeUp = new();

    PointerEvent? m_Pointer;
    Vector2 m_SwipeStartPos;
    float m_HoldDownTime;
    bool m_HoldDown;
    bool m_IsSwipe;

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (!IsInteractable || m_Pointer != null) return;
        base.OnPointerDown(pointer);
        m_Pointer = pointer;
        m_SwipeStartPos = pointer.Position;
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        if (pointer != m_Pointer) return;
        base.OnPointerUp(pointer);
        bool held = m_HoldDown;
        bool swiped = m_IsSwipe;
        m_Pointer = null;
        m_HoldDownTime = 0;
        m_HoldDown = m_IsSwipe = false;
        if (held) onPointerUp.Raise();
        if (swiped) onPointerSwipeUp.Raise();
    }

    public void OnHold()
    {
        if (m_Pointer == null) return;
        Vector2 swipe = m_Pointer.Position - m_SwipeStartPos;
        float length = swipe.Length();
        if (!m_IsSwipe && length >= m_MinSwipeDistance && swipe.Y > 0 && Math.Abs(swipe.X) < c_MostSideways * length)
        {
            m_IsSwipe = true;
            onPointerSwipe.Raise();
        }
        onPointerHold.Raise();
    }

    protected override void OnFrame()
    {
        if (m_Pointer is not { } pointer) return;
        m_HoldDownTime += Clock.Delta;
        if (!m_HoldDown && m_HoldDownTime >= m_MinHoldTime)
        {
            m_HoldDown = true;
            onPointerDown.Raise();
        }
        OnHold();
        if (m_HoldDown && m_HoldDownTime >= m_MaxHoldTime) OnPointerUp(pointer);
    }

    protected override void OnDisabled()
    {
        if (m_Pointer != null) OnPointerUp(m_Pointer);
        base.OnDisabled();
    }
}
