namespace Game;

/// <summary>A snake that faces the player. A <see cref="Hero"/> draws it; the points only carry its pendant, wings and tail pipe.</summary>
public class HeroPreview : SlitherPreview
{
    /// <summary>From the middle of the head, in the units of poses.</summary>
    static readonly Vector2 s_Chin = new(0, -90), s_Chest = new(0, -240), s_Figure = new(46, 64), s_LyingFigure = new(46, 130);

    const float c_Upright = 200;

    public Hero m_Hero;

    /// <summary>The head is on the ground: nothing hangs below it, and wings spread behind it.</summary>
    public bool IsLying => m_Hero.m_Head.Y < c_Upright;

    public HeroPreview() => m_PointCount = 4;

    public override bool HangsDown => true;

    protected override void Pose(float time, Vector2[] points)
    {
        m_Hero.Time = time;
        var (tail, tip) = m_Hero.Tail;
        // A pendant hangs from the chin; a figure stands where its coat hides the end of the neck.
        Vector2 neck = (m_Hero.Faceless, IsLying) switch
        {
            (true, true) => s_LyingFigure,
            (true, false) => s_Figure,
            (false, true) => Vector2.Zero,
            _ => s_Chin,
        };
        ReadOnlySpan<Vector2> pose = [m_Hero.m_Head + neck, m_Hero.m_Head + s_Chest, tail, tip];
        for (int i = 0; i < points.Length; i++)
            points[i] = m_Hero.Owner.LocalPosition.AsVector2() + m_Hero.Locate(pose[Math.Min(i, pose.Length - 1)]);
    }
}
