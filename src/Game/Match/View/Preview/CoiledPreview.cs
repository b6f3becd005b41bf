namespace Game;

/// <summary>A snake that lies in a coil, breathes, and looks around with its head held high.</summary>
public class CoiledPreview : SlitherPreview
{
    /// <summary>Half the width of the lowest ring, and how high it lies when it is seen from the side; both in widths of the body.</summary>
    public Vector2 m_Ring = new(1.9f, .42f);

    /// <summary>Rings, and how far each lies above the one below and is narrower.</summary>
    public float m_Rings = 2.4f, m_Rise = .62f, m_Narrowing = .36f;

    /// <summary>From the uppermost ring to the head, and how much larger that is than on a snake that moves.</summary>
    public float m_Neck = 2, m_HeadSize = 1.35f;

    public override bool HangsDown => true;

    protected override void Pose(float time, Vector2[] points)
    {
        float breath = 1 + .02f * MathF.Sin(time * 2.2f), look = MathF.Sin(time * .9f) * .6f + MathF.Sin(time * 2.3f) * .15f;
        int neck = points.Length / 4, last = points.Length - 1;
        Vector2 top = OnCoil(0, breath);
        for (int i = 0; i <= last; i++)
        {
            Vector2 at = OnCoil(Math.Max(0, (float)(i - neck) / (last - neck)), breath);
            if (i < neck)
            {
                // An S that leads up from the coil's middle.
                float up = 1 - (float)i / neck;
                at = top + new Vector2(-top.X * MathF.Min(1, up * 1.4f) + MathF.Sin(up * 5) * .22f * (1 - up) + look * up * up * .45f, up * m_Neck * breath);
            }
            points[i] = at * m_Width;
        }
    }

    /// <summary>From the uppermost ring at 0 to the tail's end at 1.</summary>
    Vector2 OnCoil(float part, float breath)
    {
        float turn = part * m_Rings, level = m_Rings - turn, angle = turn * MathF.Tau - MathF.PI / 2, width = 1 - m_Narrowing * level / 2;
        return new Vector2(MathF.Cos(angle) * m_Ring.X * width * breath, MathF.Sin(angle) * m_Ring.Y * width + level * m_Rise);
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
