namespace Game;

/// <summary>Tells a tap from a long press, which repeats its event until it ends.</summary>
public class UIPressedBtn : Component, IPointerDown, IPointerUp
{
    public float m_TimeTorecognizePress = .3f;

    /// <summary>Seconds between the repeats; 0 repeats in each frame.</summary>
    public float m_TriggerInterval;

    public Signal m_OnPressed = new();
    public Signal m_OnClicked = new();
    public Signal m_OnPressedUp = new();

    bool m_IsPressed;

    /// <summary>When the long press is told next; none while nothing is held.</summary>
    double? m_Due;

    public void OnPointerDown(PointerEvent pointer) => m_Due ??= Clock.Time + m_TimeTorecognizePress;

    public void OnPointerUp(PointerEvent pointer)
    {
        // A press that became the drag of a list was no tap.
        bool tapped = m_Due != null && !m_IsPressed && !pointer.Dragging;
        LetGo();
        if (tapped) m_OnClicked.Raise();
    }

    protected override void OnFrame()
    {
        if (m_Due == null || Clock.Time < m_Due) return;
        m_IsPressed = true;
        m_Due = Clock.Time + m_TriggerInterval;
        m_OnPressed.Raise();
    }

    protected override void OnDisabled() => LetGo();

    void LetGo()
    {
        m_Due = null;
        if (!m_IsPressed) return;
        m_IsPressed = false;
        m_OnPressedUp.Raise();
    }
}
