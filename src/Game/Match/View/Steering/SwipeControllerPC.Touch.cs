namespace Game;

public partial class SwipeControllerPC
{
    /// <summary>Staying: the finger that steered is gone while another still lies here. It doesn't steer before all are lifted.</summary>
    public new enum State { None, Staying, Moving }

    /// <summary>As shares of the screen's longer side: how far the finger gets from the anchor, and how far it is at first.</summary>
    public float m_RadiusLimit = 0.1f, m_InitRadius = 0.05f;

    /// <summary>The fingers that may steer.</summary>
    readonly List<int> m_PointerDownIDList = [];
    State m_State;
    Vector2 m_LastStayPos;
    int m_TouchFingerID;

    /// <summary>
    /// All fingers but those that came down on something else which is still there. So one that rested on the screen
    /// while the snake was dead, or on a card that has closed, steers without being lifted.
    /// </summary>
    void FindFingers()
    {
        m_PointerDownIDList.Clear();
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            int finger = Input.Touches[i].Finger;
            if (Pointers.PressedBy(finger) is not { Active: true } pressed || pressed.IsBelow(Owner)) m_PointerDownIDList.Add(finger);
        }
    }

    void UpdateMobile(PlayerController player)
    {
        FindFingers();
        if (m_PointerDownIDList.Count == 0)
        {
            // The heading stays until the player takes the mouse.
            Rest();
            return;
        }
        float longer = Math.Max(Renderer.Device.Screen.Width, Renderer.Device.Screen.Height);
        if (m_Stick != null && GameSettings.Inst.SwiperType != SwiperInputType.Arrow)
        {
            m_Stick.m_Fingers = m_PointerDownIDList;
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

    void Rest() => m_State = State.None;
}
