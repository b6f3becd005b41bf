using System.Runtime.InteropServices;
using CubicSpline;

namespace Game;

/// <summary>How the drawn points follow what was told.</summary>
public partial class SlitherBody
{
    void Move()
    {
        FitPointCount();
        TurnSpeed();
        if (m_LocalSimulation && !ILGameRuntimeSP.StandsStill)
        {
            Vector2 way = m_Speed * Clock.Delta;
            Advance(m_PosList, way);
            // The curve goes on too, so that nothing pulls the body back until the next sync.
            Advance(m_TargetPosList, way);
        }
        Follow();
        Place();
    }

    void Resample(bool snap)
    {
        float length = SampleCurve(m_TargetPosList, AsSpan(m_RawBodyPoints), m_Width, mIsUseDesignLenght ? m_Length : 0);
        if (!mIsUseDesignLenght) m_Length = length;
        if (snap)
        {
            m_PosList.Clear();
            m_PosList.AddRange(m_TargetPosList);
        }
        else if (m_LocalSimulation) Advance(m_TargetPosList, WayAhead());
    }

    /// <summary>
    /// Heads are moved by whole segments, so the real one is up to a segment ahead of what was told. A drawn head within that
    /// segment is where it should be: drawn back to each place that is told, it would run by fits and starts.
    /// </summary>
    Vector2 WayAhead()
    {
        ReadOnlySpan<Vector2> told = AsSpan(m_RawBodyPoints);
        if (told.Length < 2 || m_PosList.Count == 0 || m_TargetSpeed == Vector2.Zero) return Vector2.Zero;
        Vector2 heading = Vector2.Normalize(m_TargetSpeed);
        return heading * Math.Clamp(Vector2.Dot(m_PosList[0] - told[0], heading), 0, Vector2.Distance(told[0], told[1]));
    }

    /// <summary>
    /// Fills a list with points at even distances along a line, and answers the line's
    /// length. A length above 0 says how much of the line counts.
    /// </summary>
    float SampleCurve(List<Vector2> outPos, ReadOnlySpan<Vector2> curve, float width, float length)
    {
        const float Same = 1e-6f;
        outPos.Clear();
        float[] x = FloatArrayCache.Acquire(curve.Length), y = FloatArrayCache.Acquire(curve.Length);
        int knots = 0;
        foreach (Vector2 point in curve)
        {
            if (knots > 0 && Vector2.DistanceSquared(point, new Vector2(x[knots - 1], y[knots - 1])) < Same) continue;
            (x[knots], y[knots]) = (point.X, point.Y);
            knots++;
        }
        float measured = 0;
        if (knots < 2 || m_DensityInterval < 0.01f) outPos.AddRange(curve);
        else
        {
            int samples;
            float[] xs, ys;
            float interval = m_DensityInterval * width;
            if (length > 0) CubicSpline.CubicSpline.FitParametricDt(knots, x, y, interval, length, out samples, out xs, out ys);
            else measured = CubicSpline.CubicSpline.FitParametricDt(knots, x, y, interval, out samples, out xs, out ys);
            if (m_PointCountOffset < 0) samples += m_PointCountOffset;
            for (int i = 0; i < samples; i++) outPos.Add(new Vector2(xs[i], ys[i]));
            if (outPos.Count > 1)
            {
                Vector2 last = outPos[^1], step = last - outPos[^2];
                for (int i = 1; i <= m_PointCountOffset; i++) outPos.Add(last + step * i);
            }
            FloatArrayCache.Release(xs);
            FloatArrayCache.Release(ys);
        }
        FloatArrayCache.Release(x);
        FloatArrayCache.Release(y);
        return length > 0 ? length : measured;
    }

    /// <summary>New points begin at the tail's end; those that are too many draw in one by one.</summary>
    void FitPointCount()
    {
        const float Gone = 0.001f;
        while (m_PosList.Count > 0 && m_PosList.Count < m_TargetPosList.Count) m_PosList.Add(m_PosList[^1]);
        if (m_PosList.Count <= m_TargetPosList.Count) return;
        if (m_TailInterpolation == 0) m_PosList.RemoveRange(m_TargetPosList.Count, m_PosList.Count - m_TargetPosList.Count);
        else if (m_PosList.Count > 2)
        {
            Vector2 way = m_PosList[^2] - m_PosList[^1];
            float length = way.Length(), step = Clock.Delta * m_TailInterpolation * m_Speed.Length() * 0.5f;
            m_PosList[^1] += step < length ? way * (step / length) : way;
            if (Vector2.DistanceSquared(m_PosList[^1], m_PosList[^2]) < Gone) m_PosList.RemoveAt(m_PosList.Count - 1);
        }
    }

    void TurnSpeed()
    {
        if (m_AngularInterpolationNormal <= 0) return;
        float rate = Accelarating ? m_AngularInterpolationFast : m_AngularInterpolationNormal;
        if (m_PredictionFactor > 0) m_Speed = Heading.Between(m_Speed, PredictSpeed, m_PredictionFactor);
        m_Speed = Heading.Between(m_Speed, m_TargetSpeed, rate * Clock.Delta);
    }

    /// <summary>The head goes on, the points follow each other, in steps no longer than the distance between two.</summary>
    void Advance(List<Vector2> line, Vector2 way)
    {
        // No snake is so fast, whatever a server says.
        const float MostSteps = 1000;
        Span<Vector2> points = CollectionsMarshal.AsSpan(line);
        if (points.Length == 0) return;
        float all = Math.Min(way.Length() / Math.Max(m_Width * m_DensityInterval, 0.001f), MostSteps);
        for (float left = all; left > 0; left--)
        {
            float part = Math.Min(left, 1);
            for (int i = points.Length - 1; i > 0; i--) points[i] += (points[i - 1] - points[i]) * part;
            points[0] += way * (part / all);
        }
    }

    /// <summary>Draws near to the curve.</summary>
    void Follow()
    {
        ReadOnlySpan<Vector2> target = CollectionsMarshal.AsSpan(m_TargetPosList);
        if (!m_LocalSimulation && m_LinearInterpolationNormal == 0)
        {
            m_PosList.Clear();
            m_PosList.AddRange(target);
            return;
        }
        float part = Math.Min(Clock.Delta * (Accelarating ? m_LinearInterpolationFast : m_LinearInterpolationNormal), 1);
        Span<Vector2> points = CollectionsMarshal.AsSpan(m_PosList);
        for (int i = Math.Min(points.Length, target.Length) - 1; i >= 0; i--) points[i] += (target[i] - points[i]) * part;
    }
}
