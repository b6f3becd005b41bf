using System.Numerics;

namespace Engine;

/// <summary>A smooth way through points, walked at an even pace.</summary>
sealed class SmoothPath
{
    const int c_Pieces = 10;

    readonly SceneObject m_Walker;
    readonly Vector3[] m_Points;
    // How far it is to each piece's end.
    readonly float[] m_Lengths;

    public SmoothPath(SceneObject walker, ReadOnlySpan<Vector3> points)
    {
        m_Walker = walker;
        m_Points = [walker.LocalPosition, .. points];
        m_Lengths = new float[(m_Points.Length - 1) * c_Pieces + 1];
        for (int i = 1; i < m_Lengths.Length; i++)
            m_Lengths[i] = m_Lengths[i - 1] + Vector3.Distance(At((i - 1f) / c_Pieces), At((float)i / c_Pieces));
    }

    /// <summary>Puts the walker at a part of the way, from 0 to 1.</summary>
    public void Place(float part)
    {
        float length = part * m_Lengths[^1];
        int i = 1;
        while (i < m_Lengths.Length - 1 && m_Lengths[i] < length) i++;
        float piece = i < m_Lengths.Length ? m_Lengths[i] - m_Lengths[i - 1] : 0;
        m_Walker.LocalPosition = piece > 0 ? At((i - 1 + (length - m_Lengths[i - 1]) / piece) / c_Pieces) : m_Points[^1];
    }

    /// <summary>A Catmull-Rom curve: it passes each point in the direction from the one before to the one after.</summary>
    Vector3 At(float place)
    {
        int i = Math.Clamp((int)place, 0, Math.Max(0, m_Points.Length - 2));
        float t = place - i, t2 = t * t, t3 = t2 * t;
        Vector3 a = Point(i - 1), b = Point(i), c = Point(i + 1), d = Point(i + 2);
        return .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t2 + (3 * b - a - 3 * c + d) * t3);
    }

    /// <summary>Before the first and after the last the way goes straight on.</summary>
    Vector3 Point(int i)
    {
        if (i < 0) return 2 * m_Points[0] - Point(1);
        if (i < m_Points.Length) return m_Points[i];
        return m_Points.Length > 1 ? 2 * m_Points[^1] - m_Points[^2] : m_Points[0];
    }
}
