namespace Game;

/// <summary>Points along a line or in a disc, for patterns of beans. The shape stands in the object's own coordinates.</summary>
public class ShapeSampler : Component
{
    public enum ShapeType { CubicSpline, Disc, DirectLine }

    public ShapeType m_Shape;

    /// <summary>The step along the curve, or the area that each point of the disc has.</summary>
    public float m_Interval = 0.1f;

    /// <summary>The corners of the line, or the disc's radius.</summary>
    public Vector2[] m_Points = [];
    public float m_Radius;

    readonly List<Vector3> m_CacheSamples = [];

    /// <summary>Points of the scene, in a list that the next call refills.</summary>
    public List<Vector3> Sample()
    {
        m_CacheSamples.Clear();
        float step = Math.Max(0.001f, m_Interval);
        switch (m_Shape)
        {
            case ShapeType.CubicSpline when m_Points.Length > 1: AddCurve(step); break;
            case ShapeType.Disc:
                for (int i = (int)(m_Radius * m_Radius / step); i > 0; i--)
                    Add(m_Radius * MathF.Sqrt(Chance.Source.NextSingle()) * MathUtility.Direction(Chance.Source.NextSingle() * MathF.Tau));
                break;
            case ShapeType.DirectLine:
                foreach (Vector2 point in m_Points) Add(point);
                break;
        }
        return m_CacheSamples;
    }

    void AddCurve(float step)
    {
        float[] x = Array.ConvertAll(m_Points, static point => point.X), y = Array.ConvertAll(m_Points, static point => point.Y);
        CubicSpline.CubicSpline.FitParametricDt(m_Points.Length, x, y, step, out int count, out float[] xs, out float[] ys);
        for (int i = 0; i < count; i++) Add(new Vector2(xs[i], ys[i]));
        CubicSpline.FloatArrayCache.Release(xs);
        CubicSpline.FloatArrayCache.Release(ys);
    }

    void Add(Vector2 local) => m_CacheSamples.Add(new Vector3(Owner.ToScene(local), 0));
}
