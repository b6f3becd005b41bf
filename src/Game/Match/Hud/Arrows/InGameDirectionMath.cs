namespace Game;

/// <summary>Turns a direction smoothly between its updates, and finds where it meets a rectangle inside the screen's edge.</summary>
public class InGameDirectionMath : Component
{
    /// <summary>How far inside the edge.</summary>
    public float m_Radius = 50;

    float m_FromAngle, m_Turn, m_Duration;

    /// <summary>When the last direction came; null before the first.</summary>
    double? m_LastTime;

    /// <summary>Degrees against the clock from the right, up to and with 360.</summary>
    public float CurrentAngle { get; private set; }

    public void SetDirection(Vector2 from, Vector2 to, bool everyFrame)
    {
        float angle = MathUtility.Angle360(Vector3.UnitX, new Vector3(to - from, 0));
        m_Duration = everyFrame ? 0 : (float)(Clock.Time - m_LastTime ?? 0);
        if (m_Duration <= 0) CurrentAngle = angle;
        // The shorter way round.
        (m_FromAngle, m_Turn, m_LastTime) = (CurrentAngle, float.Ieee754Remainder(angle - CurrentAngle, 360), Clock.Time);
    }

    public void UpdateLocation()
    {
        if (m_LastTime is not { } begun || m_Duration <= 0) return;
        float angle = m_FromAngle + m_Turn * Math.Min((float)(Clock.Time - begun) / m_Duration, 1);
        CurrentAngle = angle > 360 ? angle - 360 : angle <= 0 ? angle + 360 : angle;
    }

    /// <summary>From the middle of a screen of this size; <paramref name="aside"/> is added to the angle.</summary>
    public Vector2 PositionIn(Vector2 screen, float aside = 0)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(CurrentAngle + aside));
        Vector2 way = new(cos, sin), edge = (screen / 2 - new Vector2(m_Radius)) / Vector2.Abs(way);
        return way * Math.Min(edge.X, edge.Y);
    }

    /// <summary>The next direction is taken at once.</summary>
    public void Clear() => m_LastTime = null;
}
