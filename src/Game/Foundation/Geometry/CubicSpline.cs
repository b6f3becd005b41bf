using Game;

namespace CubicSpline;

/// <summary>The pooled arrays of splines; a body's splines hold many at once, which is no leak.</summary>
public static class FloatArrayCache
{
    public static int UsingCount => ArrayCache<float>.UsingCount;
    public static float[] Acquire(int n) => ArrayCache<float>.Take(n);
    public static void Release(float[] a) => ArrayCache<float>.Release(a);
}

/// <summary>
/// A smooth curve through knots of increasing x. Its main use resamples a line of points at a fixed step. An end's
/// slope that is NaN is free. All arrays are pooled, those handed out too: the caller releases them.
/// </summary>
public struct CubicSpline
{
    /// <summary>More than any line needs: a step of almost nothing must not ask for all memory.</summary>
    const int c_MostPoints = 10_000;

    float[] a, b, xOrig, yOrig;
    int OringN, _lastIndex;

    /// <summary>Points every dt along the line from its start; the last lies less than dt before its end. Gives the line's length.</summary>
    public static float FitParametricDt(int count, float[] x, float[] y, float dt, out int nOutputPoints, out float[] xs, out float[] ys,
        float firstDx = float.NaN, float firstDy = float.NaN, float lastDx = float.NaN, float lastDy = float.NaN)
    {
        float[] s = Along(count, x, y);
        float total = s[count - 1];
        nOutputPoints = (int)MathF.Min(total / dt, c_MostPoints);
        Resample(count, s, x, y, dt, total, nOutputPoints, out xs, out ys, firstDx, firstDy, lastDx, lastDy);
        return total;
    }

    /// <summary>Points every dt over the given length, at most the line's, and one exactly at its end. Gives the whole line's length.</summary>
    public static float FitParametricDt(int count, float[] x, float[] y, float dt, float length, out int nOutputPoints, out float[] xs, out float[] ys,
        float firstDx = float.NaN, float firstDy = float.NaN, float lastDx = float.NaN, float lastDy = float.NaN)
    {
        float[] s = Along(count, x, y);
        float total = s[count - 1];
        length = MathF.Min(MathF.Max(length, dt), total);
        nOutputPoints = (int)MathF.Min(MathF.Ceiling(length / dt), c_MostPoints) + 1;
        Resample(count, s, x, y, dt, length, nOutputPoints, out xs, out ys, firstDx, firstDy, lastDx, lastDy);
        return total;
    }

    /// <summary>How far along the line each point lies.</summary>
    static float[] Along(int count, float[] x, float[] y)
    {
        float[] s = FloatArrayCache.Acquire(count);
        s[0] = 0;
        for (int i = 1; i < count; i++)
        {
            float dx = x[i] - x[i - 1], dy = y[i] - y[i - 1];
            s[i] = s[i - 1] + MathF.Sqrt(dx * dx + dy * dy);
        }
        return s;
    }

    static void Resample(int count, float[] s, float[] x, float[] y, float dt, float end, int points, out float[] xs, out float[] ys,
        float firstDx, float firstDy, float lastDx, float lastDy)
    {
        if (s[count - 1] <= 0)
        {
            // All points are one: there is no direction to fit.
            xs = FloatArrayCache.Acquire(1);
            ys = FloatArrayCache.Acquire(1);
            (xs[0], ys[0]) = (x[0], y[0]);
        }
        else
        {
            float[] at = FloatArrayCache.Acquire(points);
            for (int j = 0; j < points; j++) at[j] = MathF.Min(j * dt, end);
            FitParametric(count, s, x, y, points, at, dt, out xs, out ys, firstDx, firstDy, lastDx, lastDy);
            FloatArrayCache.Release(at);
        }
        FloatArrayCache.Release(s);
    }

    /// <summary>Fits x and y each against s and reads both at the given places; the directions at the ends need no particular length.</summary>
    public static void FitParametric(int count, float[] s, float[] x, float[] y, int points, float[] at, float dt, out float[] xs, out float[] ys,
        float firstDx, float firstDy, float lastDx, float lastDy)
    {
        float first = dt * MathF.Sqrt(firstDx * firstDx + firstDy * firstDy), last = dt * MathF.Sqrt(lastDx * lastDx + lastDy * lastDy);
        xs = FitAndEval(count, s, x, points, at, firstDx / first, lastDx / last);
        ys = FitAndEval(count, s, y, points, at, firstDy / first, lastDy / last);
    }

    public static float[] FitAndEval(int count, float[] x, float[] y, int points, float[] at, float startSlope = float.NaN, float endSlope = float.NaN)
    {
        var spline = new CubicSpline();
        spline.Fit(count, x, y, startSlope, endSlope);
        float[] values = spline.Eval(points, at);
        spline.Release();
        return values;
    }

    public void Fit(int count, float[] x, float[] y, float startSlope = float.NaN, float endSlope = float.NaN)
    {
        if (float.IsInfinity(startSlope) || float.IsInfinity(endSlope)) throw new ArgumentException("startSlope and endSlope cannot be infinity.");
        xOrig = x;
        yOrig = y;
        OringN = count;
        _lastIndex = 0;

        var m = new TriDiagonalMatrixF(count);
        float[] k = FloatArrayCache.Acquire(count);
        float before = 0, rise = 0;
        for (int i = 0; i < count; i++)
        {
            // Each knot's row joins the halves that the intervals before and after it give.
            float inverse = i < count - 1 ? 1 / (x[i + 1] - x[i]) : 0;
            float nextRise = i < count - 1 ? 3 * (y[i + 1] - y[i]) * inverse * inverse : 0;
            m.A[i] = before;
            m.B[i] = 2 * (before + inverse);
            m.C[i] = inverse;
            k[i] = rise + nextRise;
            (before, rise) = (inverse, nextRise);
        }
        if (!float.IsNaN(startSlope)) (m.B[0], m.C[0], k[0]) = (1, 0, startSlope);
        if (!float.IsNaN(endSlope)) (m.A[count - 1], m.B[count - 1], k[count - 1]) = (0, 1, endSlope);
        m.Solve(k);
        m.Release();

        a = FloatArrayCache.Acquire(count);
        b = FloatArrayCache.Acquire(count);
        for (int j = 0; j < count - 1; j++)
        {
            float dx = x[j + 1] - x[j], dy = y[j + 1] - y[j];
            a[j] = k[j] * dx - dy;
            b[j] = -k[j + 1] * dx + dy;
        }
        FloatArrayCache.Release(k);
    }

    /// <summary>The curve's values at places in increasing order.</summary>
    public float[] Eval(int count, float[] x)
    {
        float[] values = FloatArrayCache.Acquire(count);
        for (int i = 0; i < count; i++)
        {
            while (_lastIndex < OringN - 2 && x[i] > xOrig[_lastIndex + 1]) _lastIndex++;
            int j = _lastIndex;
            if (x[i] < xOrig[j]) throw new ArgumentException("The X values to evaluate must be sorted.");
            float t = (x[i] - xOrig[j]) / (xOrig[j + 1] - xOrig[j]);
            values[i] = (1 - t) * yOrig[j] + t * yOrig[j + 1] + t * (1 - t) * (a[j] * (1 - t) + b[j] * t);
        }
        return values;
    }

    public readonly void Release()
    {
        FloatArrayCache.Release(a);
        FloatArrayCache.Release(b);
    }
}

/// <summary>Equations in which each unknown meets only its two neighbours.</summary>
public readonly struct TriDiagonalMatrixF(int n)
{
    public readonly float[] A = FloatArrayCache.Acquire(n), B = FloatArrayCache.Acquire(n), C = FloatArrayCache.Acquire(n);
    public readonly int N = n;

    /// <summary>Turns the right-hand sides into the unknowns, and uses the matrix up.</summary>
    public void Solve(float[] d)
    {
        for (int i = 1; i < N; i++)
        {
            float factor = A[i] / B[i - 1];
            B[i] -= factor * C[i - 1];
            d[i] -= factor * d[i - 1];
        }
        d[N - 1] /= B[N - 1];
        for (int i = N - 2; i >= 0; i--) d[i] = (d[i] - C[i] * d[i + 1]) / B[i];
    }

    public void Release()
    {
        FloatArrayCache.Release(A);
        FloatArrayCache.Release(B);
        FloatArrayCache.Release(C);
    }
}
