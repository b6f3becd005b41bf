namespace Zavur_Uraz;

/// <summary>The arena's vector arithmetic.</summary>
public static partial class StaticExternClass
{
    public const float _PI = 3.1415927f;
    public const float deg2rad = _PI / 180;
    public const float rad2deg = 180 / _PI;

    /// <summary>Cosines nearer to ±1 than this count as this, which keeps the division by the sine sound.</summary>
    const float c_MaxCosine = 0.99f;

    public static float Dot(Vector2 a, Vector2 b) => Vector2.Dot(a, b);
    public static Vector2 Divide(Vector2 a, Vector2 rhs) => a / rhs;
    public static Vector2 Minus(Vector2 a, float scalar) => a - new Vector2(scalar);
    public static Vector2 Add(Vector2 a, float scalar) => a + new Vector2(scalar);
    public static bool IsZero(Vector2 v) => v == Vector2.Zero;
    public static bool IsValid(Vector2 v) => float.IsFinite(v.X) && float.IsFinite(v.Y);

    /// <summary>The unit vector, or (0, 0) for one that is too short or not a number to have a direction.</summary>
    public static Vector2 Normalize(Vector2 v)
    {
        float length = v.Length();
        if (length > 0.00001f && float.IsFinite(length)) return v / length;
        if (!IsValid(v) || length <= 0.00001f) return Vector2.Zero;
        return Vector2.Normalize(v / MathF.Max(MathF.Abs(v.X), MathF.Abs(v.Y)));
    }

    /// <summary>The direction at share <paramref name="t"/> of the way from one unit vector to another.</summary>
    public static Vector2 Slerp(Vector2 vectorA, Vector2 vectorB, float t)
    {
        float cosine = Dot(vectorA, vectorB);
        if (cosine < -c_MaxCosine) return TurnAround(vectorA, vectorB, t * _PI);
        float angle = MathF.Acos(MathF.Min(cosine, c_MaxCosine));
        Vector2 result = (vectorA * MathF.Sin((1 - t) * angle) + vectorB * MathF.Sin(t * angle)) / MathF.Sin(angle);
        return IsValid(result) ? result : vectorA;
    }

    /// <summary>Turns a unit vector toward another by at most so many radians.</summary>
    public static Vector2 RotateTowards(Vector2 rotateFrom, Vector2 rotateTo, float maxDeltaTheta)
    {
        float cosine = Dot(rotateFrom, rotateTo);
        float angle = MathF.Acos(Math.Clamp(cosine, -c_MaxCosine, c_MaxCosine));
        if (maxDeltaTheta >= angle) return rotateTo;
        return cosine < -c_MaxCosine
            ? TurnAround(rotateFrom, rotateTo, maxDeltaTheta)
            : Slerp(rotateFrom, rotateTo, maxDeltaTheta / angle);
    }

    /// <summary>Between opposite directions there is no way that is shorter: without a side chosen, a snake told to turn back would never begin.</summary>
    static Vector2 TurnAround(Vector2 from, Vector2 to, float angle)
    {
        float side = from.X * to.Y - from.Y * to.X < 0 ? -1 : 1;
        (float sin, float cos) = MathF.SinCos(side * angle);
        return new Vector2(from.X * cos - from.Y * sin, from.X * sin + from.Y * cos);
    }
}
