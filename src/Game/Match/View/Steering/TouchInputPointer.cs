namespace Game;

/// <summary>Tells whether a finger steers. The side of the boost button is left out.</summary>
public class TouchInputPointer : Component
{
    /// <summary>The width of the side that doesn't steer, as a share of the screen.</summary>
    public float m_XBorder = 0.26f;
    public bool m_CheckWholeScreen;

    /// <summary>The fingers that may steer; null for all.</summary>
    [NonSerialized] public List<int>? m_Fingers;

    Vector2 m_LastPosition;
    bool m_OnPointerUpEvent, m_OnPointerDownEvent, m_OnPointerPressing;

    public bool PointerPressing => m_OnPointerPressing;

    /// <summary>True in the one frame in which it happens.</summary>
    public bool PointerUp => m_OnPointerUpEvent;
    public bool PointerDown => m_OnPointerDownEvent;

    /// <summary>In pixels; where the finger was last.</summary>
    public Vector2 PointerPosition => m_LastPosition;

    protected static Vector2 ScreenSize => new(Renderer.Device.Screen.Width, Renderer.Device.Screen.Height);

    /// <summary>The first finger that steers, or -1.</summary>
    public int GetFirstTouch()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            if (!TouchInRange(Input.Touches[i].Position) || m_Fingers?.Contains(Input.Touches[i].Finger) == false) continue;
            m_LastPosition = Input.Touches[i].Position;
            return Input.Touches[i].Finger;
        }
        return -1;
    }

    public bool TouchInRange(Vector2 position)
    {
        float border = m_XBorder * ScreenSize.X;
        return m_CheckWholeScreen || (GameSettings.Inst.HandStatus ? position.X > border : position.X < ScreenSize.X - border);
    }

    protected override void OnDisabled() => m_OnPointerPressing = m_OnPointerUpEvent = m_OnPointerDownEvent = false;

    protected override void OnFrame()
    {
        bool found = GetFirstTouch() >= 0;
        if (found == m_OnPointerPressing) return;
        m_OnPointerPressing = found;
        if (found) m_OnPointerDownEvent = true;
        else m_OnPointerUpEvent = true;
    }

    protected override void OnLateFrame() => m_OnPointerUpEvent = m_OnPointerDownEvent = false;
}
