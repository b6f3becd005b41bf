namespace Game;

/// <summary>Follows the one finger or mouse button that was pressed on its object first.</summary>
public class UIPointerBehaviour : Component, IPointerDown, IPointerUp
{
    /// <summary>Seconds between two measurements of the speed; below 0.01 it is not measured.</summary>
    public float m_SpeedMonitorInterval;

    public Signal OnDown = new();
    public Signal OnUp = new();

    bool m_TouchMode;
    int m_PointerID;
    Vector2 m_Position;
    Vector2 m_LastPosition;
    double m_LastUpdateSpeedTime;

    public bool PointerPressing { get; private set; }

    /// <summary>The finger or button went down in this frame.</summary>
    public bool PointerDown { get; private set; }

    /// <summary>The finger or button went up in this frame.</summary>
    public bool PointerUp { get; private set; }

    /// <summary>Pixels a second, known once it is let go.</summary>
    public Vector2 PointerSpeed { get; private set; }

    /// <summary>In pixels; for a finger that was lifted, where that happened.</summary>
    public Vector2 PointerPosition
    {
        get
        {
            if (!m_TouchMode) return Input.Mouse;
            for (int i = 0; i < Input.Touches.Count; i++)
                if (Input.Touches[i].Finger == m_PointerID) return Input.Touches[i].Position;
            return m_Position;
        }
    }

    public int GetPointerID(PointerEvent pointer) => m_TouchMode ? pointer.Id : (int)MouseButton.Left;

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (PointerPressing) return;
        m_Position = pointer.Position;
        m_TouchMode = pointer.Id >= 0;
        m_PointerID = GetPointerID(pointer);
        PointerPressing = PointerDown = true;
        OnDown.Raise();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (!PointerPressing || GetPointerID(pointer) != m_PointerID) return;
        m_Position = pointer.Position;
        PointerPressing = false;
        PointerUp = true;
        OnUp.Raise();
    }

    public void UpdateSpeed()
    {
        if (m_SpeedMonitorInterval < .01f) return;
        if (PointerDown) m_LastPosition = m_Position;
        float passed = (float)(Clock.Time - m_LastUpdateSpeedTime);
        bool due = PointerUp || PointerPressing && passed >= m_SpeedMonitorInterval;
        if (!due || passed <= 0) return;
        PointerSpeed = (m_Position - m_LastPosition) / passed;
        m_LastPosition = m_Position;
        m_LastUpdateSpeedTime = Clock.Time;
    }

    protected override void OnFrame() => UpdateSpeed();

    protected override void OnLateFrame()
    {
        PointerUp = PointerDown = false;
        // A release doesn't come here while the object is hidden.
        if (!PointerPressing || Input.AnyHeld) return;
        PointerPressing = false;
        PointerUp = true;
    }
}
