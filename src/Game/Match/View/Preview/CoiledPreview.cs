namespace Game;

/// <summary>A snake that lies in a coil, breathes, and looks around with its head held high.</summary>
public class CoiledPreview : SlitherPreview
{
    /// <summary>Half the width of the lowest ring, and half its height as it is seen from above; both in widths of the body.</summary>
    public Vector2 m_Ring = new(2, .64f);

    /// <summary>Rings, and how far each lies above the one below and is narrower.</summary>
    public float m_Rings = 2.4f, m_Rise = .66f, m_Narrowing = .32f;

    /// <summary>From the uppermost ring to the head, and how much larger that is than on a snake that moves.</summary>
    public float m_Neck = 2, m_HeadSize = 1.35f;

    public override bool HangsDown => true;

    protected override void Pose(float time, Vector2[] points)
    {
        float breath = 1 + .02f * MathF.Sin(time * 2.2f), look = MathF.Sin(time * .9f) * .6f + MathF.Sin(time * 2.3f) * .15f;
        int neck = points.Length / 4, last = points.Length - 1;
        // The uppermost ring turns up to the head before its front's middle.
        const float Begin = .06f;
        Vector2 top = OnCoil(Begin, breath), head = new(look * .45f, top.Y + m_Neck * breath);
        for (int i = 0; i <= last; i++)
            points[i] = m_Width * (i < neck
                ? Bend(head, head - Vector2.UnitY * 1.3f, top - Vector2.UnitX * .9f, top, (float)i / neck)
                : OnCoil(Begin + (m_Rings - Begin) * (i - neck) / (last - neck), breath));
    }

    /// <summary>After so many turns, from the front of the uppermost ring to the tail's end. The rings are drawn out to the sides, and round there.</summary>
    Vector2 OnCoil(float turn, float breath)
    {
        float level = m_Rings - turn, width = 1 - m_Narrowing * level / 2;
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau - MathF.PI / 2);
        return new Vector2(((m_Ring.X - m_Ring.Y) * MathF.Tanh(2.5f * cos) + m_Ring.Y * cos) * width * breath, sin * m_Ring.Y + level * m_Rise);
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
