namespace Game;

// The spin without a tween: it speeds up, holds its speed, brakes evenly, and creeps the last degrees.
public partial class TurnTable
{
    public enum State { READY, SPEEDUP, SPEEDDOWN }

    /// <summary>Degrees a second.</summary>
    public int m_MaxSpeed = 720, m_MinSpeed = 5;

    /// <summary>Seconds from the start to the top speed, and to the braking.</summary>
    public float m_ToMaxDuration = 2, m_SpeedUpDuration = 4;
    public float m_SpeedDownCircles = 6;

    /// <summary>The creeping is between so many degrees long.</summary>
    public Vector2 m_MinRoadAngle = new(10, 30);

    State m_State;

    // Speeds and ways are counted in the direction of the turn.
    float m_LastSpeed, m_SpeedDownAcc, m_WayLeft;
    double m_StartTime;

    protected override void OnFrame()
    {
        if (m_State == State.SPEEDUP && Clock.RealTime - m_StartTime >= m_SpeedUpDuration) SpeedDown();
        if (m_State == State.SPEEDUP) Move(Math.Min(m_LastSpeed + Clock.RealDelta * m_MaxSpeed / m_ToMaxDuration, m_MaxSpeed));
        if (m_State != State.SPEEDDOWN) return;
        if (m_WayLeft > 0) Move(Math.Max(m_LastSpeed - Clock.RealDelta * m_SpeedDownAcc, m_MinSpeed));
        else OnTurnComplete();
    }

    void SpeedUp()
    {
        m_State = State.SPEEDUP;
        m_StartTime = Clock.RealTime;
        m_LastSpeed = 0;
        m_WayLeft = float.PositiveInfinity;
    }

    void SpeedDown()
    {
        m_WayLeft = Direction * (m_TargetAngle - m_Wheel.Rotation % 360) + 360 * (m_SpeedDownCircles + 1);
        float creep = float.Lerp(m_MinRoadAngle.X, m_MinRoadAngle.Y, Chance.Source.NextSingle());
        m_SpeedDownAcc = m_LastSpeed * m_LastSpeed / 2 / Math.Max(m_WayLeft - creep, 1);
        m_State = State.SPEEDDOWN;
    }

    void Move(float speed)
    {
        float way = Math.Min(Clock.RealDelta * (speed + m_LastSpeed) / 2, m_WayLeft);
        (m_LastSpeed, m_WayLeft) = (speed, m_WayLeft - way);
        ShowAngle(m_Wheel.Rotation + Direction * way);
    }
}
