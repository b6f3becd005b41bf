namespace Game;

/// <summary>Turns directions and velocities of snakes.</summary>
public static class Heading
{
    /// <summary>The direction, of length 1, turned towards another by at most so many radians. One of length 0 stays.</summary>
    public static Vector2 Turned(Vector2 from, Vector2 to, float most)
    {
        if (from == Vector2.Zero) return from;
        float angle = to == Vector2.Zero ? 0 : Math.Clamp(Between(from, to), -most, most);
        return Vector2.Normalize(MathUtility.Turned(from, angle));
    }

    /// <summary>Part of the way from one velocity to another, by angle and by length.</summary>
    public static Vector2 Between(Vector2 from, Vector2 to, float part)
    {
        part = Math.Clamp(part, 0, 1);
        float length = from.Length(), end = to.Length();
        if (length < 1e-5f || end < 1e-5f) return Vector2.Lerp(from, to, part);
        return MathUtility.Turned(from, Between(from, to) * part) * (float.Lerp(length, end, part) / length);
    }

    /// <summary>The radians from one direction to another, counter-clockwise.</summary>
    static float Between(Vector2 from, Vector2 to) => MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to));
}
