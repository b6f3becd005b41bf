namespace Game;

/// <summary>The sines of angles at an even distance, found without computing each.</summary>
struct Wave(float angle, float step)
{
    Vector2 m_At = MathUtility.Direction(angle);
    readonly Vector2 m_Step = MathUtility.Direction(step);

    public float Next()
    {
        float sine = m_At.Y;
        m_At = new Vector2(m_At.X * m_Step.X - m_At.Y * m_Step.Y, m_At.X * m_Step.Y + m_At.Y * m_Step.X);
        return sine;
    }
}
