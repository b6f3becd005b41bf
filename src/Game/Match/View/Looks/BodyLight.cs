namespace Game;

/// <summary>The light on a body's squares, as the colours of their vertices: a wave that lies still on the body. It goes from a point to the head.</summary>
struct BodyLight
{
    /// <summary>Where the wave is lowest the body loses this much.</summary>
    const float c_Depth = 0.07f;

    readonly float m_Strength, m_Opacity;
    Wave m_Back, m_Front;

    /// <param name="param">Radians for each unit, strength, start.</param>
    /// <param name="interval">Between two points.</param>
    public BodyLight(Vector3 param, float interval, float width, float opacity, int point)
    {
        float at = param.Z + param.X * interval * point, step = -param.X * interval;
        (m_Back, m_Front) = (new Wave(at + param.X * width, step), new Wave(at, step));
        (m_Strength, m_Opacity) = (param.Y, Math.Clamp(opacity, 0, 1));
    }

    /// <summary>The colours at the tail's and at the head's side of a square.</summary>
    public (uint Back, uint Front) Next() => (Color(m_Back.Next()), Color(m_Front.Next()));

    readonly uint Color(float sine)
    {
        float light = 1 - c_Depth * Math.Clamp(m_Strength - m_Strength * sine, 0, 1) / Math.Max(2 * m_Strength, 1e-3f);
        uint level = (uint)(light * m_Opacity * 255 + 0.5f);
        return level | level << 8 | level << 16 | (uint)(m_Opacity * 255 + 0.5f) << 24;
    }
}
