namespace Game;

public partial class SwipeControllerPC
{
    /// <summary>Staying: the finger that steered is gone while another still lies here. It doesn't steer before all are lifted.</summary>
    public new enum State { None, Staying, Moving }

    /// <summary>As shares of the screen's longer side: how far the finger gets from the anchor, and how far it is at first.</summary>
    public float m_RadiusLimit = 0.1f, m_InitRadius = 0.05f;

    readonly List<int> m_PointerDownIDList = [];
    State m_State;
    Vector2 m_LastStayPos;
    int m_TouchFingerID;

    /// <summary>A finger steered last. The heading stays until the mouse moves from where it was then.</summary>
    bool m_Touched;
    Vector2 m_MouseThen;

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Id >= 0 && !m_PointerDownIDList.Contains(pointer.Id)) m_PointerDownIDList.Add(pointer.Id);
        base.OnPointerDown(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        m_PointerDownIDList.Remove(pointer.Id);
        if (m_PointerDownIDList.Count == 0 && pointer.Id >= 0) Rest();
        base.OnPointerUp(pointer);
    }

    void UpdateMobile(PlayerController player)
    {
        float longer = Math.Max(Renderer.Device.Screen.Width, Renderer.Device.Screen.Height);
        (m_Touched, m_MouseThen) = (true, Input.Mouse);
        if (m_Stick != null && GameSettings.Inst.SwiperType != SwiperInputType.Arrow)
        {
            m_Stick.Owner.SetActive(true);
            m_Arrow.SetActive(false);
        }
        else if (m_State == State.None)
        {
            if (!FindTouch(m_PointerDownIDList[0], out Touch first)) return;
            Vector2 heading = player.GetTargetDirection();
            (m_State, m_TouchFingerID) = (State.Moving, first.Finger);
            m_LastStayPos = first.Position - longer * m_InitRadius * heading;
        }
        else if (!FindTouch(m_TouchFingerID, out Touch touch)) m_State = State.Staying;
        else if (m_State == State.Moving)
        {
            Vector2 way = touch.Position - m_LastStayPos;
            float farthest = m_RadiusLimit * longer;
            if (way.Length() > farthest)
            {
                way *= farthest / way.Length();
                m_LastStayPos = touch.Position - way;
            }
            if (way != Vector2.Zero) player.SetTargetDirection(Vector2.Normalize(way));
            UpdateArrow(way);
        }
    }

    static bool FindTouch(int fingerID, out Touch touch)
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            touch = Input.Touches[i];
            if (touch.Finger == fingerID) return true;
        }
        touch = default;
        return false;
    }

    void ForgetFingers()
    {
        m_PointerDownIDList.Clear();
        m_Touched = false;
        Rest();
    }

    void Rest() => m_State = State.None;
}
