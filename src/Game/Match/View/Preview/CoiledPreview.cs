namespace Game;

/// <summary>A snake that lies in a coil, breathes, and looks around with its head held high.</summary>
public class CoiledPreview : SlitherPreview
{
    /// <summary>Half the width of the lowest ring, and half its height as it is seen from above; both in widths of the body.</summary>
    public Vector2 m_Ring = new(1.9f, .42f);

    /// <summary>Rings between the lowest and the neck, and how far each lies above the one below and is narrower.</summary>
    public float m_Rings = 1, m_Rise = .88f, m_Narrowing = .3f;

    /// <summary>From the uppermost ring to the head, and how much larger that is than on a snake that moves.</summary>
    public float m_Neck = 2.2f, m_HeadSize = 1.35f;

    /// <summary>Which way the tail leaves the lowest ring behind, and how far it would get in a whole turn.</summary>
    public Vector2 m_Tail = new(2.2f, 5);

    public override bool HangsDown => true;

    protected override void Pose(float time, Vector2[] points)
    {
        const float End = -.75f;
        float breath = 1 + .02f * MathF.Sin(time * 2.2f), look = MathF.Sin(time * .9f) * .6f + MathF.Sin(time * 2.3f) * .15f;
        int neck = points.Length / 4, last = points.Length - 1;
        Vector2 top = OnCoil(m_Rings, breath), head = new(look * .45f, top.Y + m_Neck * breath);
        for (int i = 0; i <= last; i++)
            points[i] = m_Width * (i < neck
                ? Bend(head, head - Vector2.UnitY * 2.2f, top + Vector2.UnitX * 1.7f, top, (float)i / neck)
                : OnCoil(float.Lerp(m_Rings, End, (float)(i - neck) / (last - neck)), breath));
    }

    /// <summary>After so many turns from the front of the lowest ring. It climbs on the right, where it goes back, so that it bends widely there.</summary>
    Vector2 OnCoil(float turn, float breath)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        float level = Math.Max(turn + (1 - cos) / MathF.Tau, 0), tail = Math.Max(-.5f - turn, 0);
        return new Vector2(MathF.Tanh(1.7f * sin) * (m_Ring.X - m_Narrowing * level) * breath, level * m_Rise - cos * m_Ring.Y) + tail * m_Tail;
    }

    /// <summary>From one point to another, setting out and arriving by way of those between.</summary>
    static Vector2 Bend(Vector2 from, Vector2 leave, Vector2 arrive, Vector2 to, float part)
    {
        float left = 1 - part;
        return left * left * left * from + 3 * left * left * part * leave + 3 * left * part * part * arrive + part * part * part * to;
    }

    /// <summary>It tilts its head as it turns.</summary>
    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (SlitherBody?.m_Head is not { } head) return;
        head.Rotation = -14 * head.LocalPosition.X / m_Width;
        head.Scale *= m_HeadSize;
    }
}
