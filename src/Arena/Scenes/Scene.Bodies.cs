namespace Zavur_Uraz;

/// <summary>How a score becomes a body.</summary>
public sealed partial class Scene
{
    const int c_MinPoints = 2;

    float m_SegmentLength;
    int m_MaxPointCount;

    /// <summary>Piecewise linear between the keys (x, y), flat before the first and after the last.</summary>
    public static float ValueToValue(Vector2[] v, uint count, float value)
    {
        if (count == 0) return 0;
        uint i = 0;
        while (i < count - 1 && value > v[i].X) i++;
        if (i == 0) return v[0].Y;
        Vector2 from = v[i - 1], to = v[i];
        return from.Y + (to.Y - from.Y) * Math.Clamp((value - from.X) / (to.X - from.X), 0, 1);
    }

    public float ScroreToWidth(float score) => ValueToValue(m_Params.scoreWidth, m_Params.scoreWidthCount, score);
    public float ScoreToLength(float score) => ValueToValue(m_Params.scoreLength, m_Params.scoreLengthCount, score);
    public float WidthToView(float width) => ValueToValue(m_Params.widthView, m_Params.widthViewCount, width);

    /// <summary>Radians a second by which a snake turns. Clients steer by it too.</summary>
    /// <param name="boost">From 0 at the usual speed to 1 at the full boost.</param>
    public static float TurnSpeed(InnerSceneParams p, float width, float boost)
    {
        float normal = ValueToValue(p.widthRotateNormal, p.widthRotateNormalCount, width);
        float fast = ValueToValue(p.widthRotateFast, p.widthRotateFastCount, width);
        return (normal + (fast - normal) * boost) / width;
    }

    public float SegmentLength() => m_SegmentLength;

    /// <summary>A head and a neck at least, since growth follows the direction of the last two points.</summary>
    public int PointCount(float length) => (int)Math.Clamp(MathF.Ceiling(length / m_SegmentLength), c_MinPoints, ushort.MaxValue);

    /// <summary>The points of the longest body there can be.</summary>
    public int MaxPointCount() => m_MaxPointCount;

    /// <summary>How many further points of a body can't come nearer than a distance, since none is further than a segment from the one before.</summary>
    public int PointsWithin(float distance) => distance > 0 ? (int)(distance / (m_SegmentLength * 1.001f)) : 0;

    void MeasureBodies()
    {
        m_SegmentLength = MathF.Max(m_Params.physicsTimeStep * m_Params.linearSpeedNormal / m_Params.frameStep, 0.01f);
        float longest = 0;
        for (int i = 0; i < m_Params.scoreLengthCount; i++) longest = MathF.Max(longest, m_Params.scoreLength[i].Y);
        m_MaxPointCount = PointCount(longest);
    }
}
