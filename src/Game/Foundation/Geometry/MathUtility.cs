/*
 * Stateless helpers for vectors, angles, random draws, hashes and text measures, gathered in one
 * static class. Angles are worked out in radians and turned into degrees at the edge, with
 * rotation built on Direction and Turned. The random methods draw from Chance.Source, so each call
 * moves that shared source on. Several methods treat zero vectors and rounding apart, because a
 * division by zero or an Acos beyond 1 would spread NaN through later positions.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Vectors, angles, chances and the few odd measures of texts that the game needs.</summary>
public static partial class MathUtility
{
    /// <summary>
    /// Degrees in one radian: multiply to get degrees, divide to get radians.
    /// </summary>
    const float c_Degrees = 57.29578f;

    public static Vector2 Mul(Vector2 a, Vector2 b) => a * b;
    public static Vector3 Mul(Vector3 a, Vector3 b) => a * b;
    public static Vector2 Div(Vector2 a, Vector2 b) => a / b;
    public static Vector3 Div(Vector3 a, Vector3 b) => a / b;
    public static Vector2 MulFloat(Vector2 v, float s) => v * s;
    public static Vector2 Floor(Vector2 v) => new(MathF.Floor(v.X), MathF.Floor(v.Y));
    public static Vector3 Floor(Vector3 v) => new(MathF.Floor(v.X), MathF.Floor(v.Y), MathF.Floor(v.Z));
    public static Vector2 Ceil(Vector2 v) => new(MathF.Ceiling(v.X), MathF.Ceiling(v.Y));
    public static Vector3 Ceil(Vector3 v) => new(MathF.Ceiling(v.X), MathF.Ceiling(v.Y), MathF.Ceiling(v.Z));
    public static Vector2 Abs(Vector2 v) => Vector2.Abs(v);
    public static Vector3 Abs(Vector3 v) => Vector3.Abs(v);
    public static bool Any(Vector2 v) => v.X != 0 || v.Y != 0;
    public static bool Any(Vector3 v) => v.X != 0 || v.Y != 0 || v.Z != 0;
    /// <summary>
    /// Compares with zero only, so negative components pass.
    /// </summary>
    public static bool All(Vector2 v) => v.X != 0 && v.Y != 0;
    public static bool All(Vector3 v) => v.X != 0 && v.Y != 0 && v.Z != 0;

    public static Vector3 SwapYZ(Vector3 v) => new(v.X, v.Z, v.Y);
    public static Vector3 FlattenY(Vector3 v, float y = 0) => v with { Y = y };
    public static Vector3 FlattenZ(Vector3 v, float z = 0) => v with { Z = z };
    public static Vector3 ExpandZ(Vector2 p, float z = 0) => new(p, z);
    public static Vector3 ToXZ(Vector2 p) => new(p.X, 0, p.Y);

    /// <summary>The direction a quarter turn clockwise.</summary>
    public static Vector2 Right(Vector2 p) => new(p.Y, -p.X);

    /// <summary>
    /// Each axis has its own weight, which is not clamped: t = (0, 1) takes x from a and y from b,
    /// and a weight of 2 runs past b.
    /// </summary>
    public static Vector2 Lerp(Vector2 a, Vector2 b, Vector2 t) => b * t + a * (Vector2.One - t);
    public static Vector3 Lerp(Vector3 a, Vector3 b, Vector3 t) => b * t + a * (Vector3.One - t);

    /// <summary>The direction that lies so many radians counter-clockwise from the right.</summary>
    public static Vector2 Direction(float radians)
    {
        (float sin, float cos) = MathF.SinCos(radians);
        return new Vector2(cos, sin);
    }

    /// <summary>Turned counter-clockwise.</summary>
    public static Vector2 RotateVector2(Vector2 v, float deg) => Turned(v, deg / c_Degrees);

    /// <summary>Turned counter-clockwise by radians.</summary>
    public static Vector2 Turned(Vector2 v, float radians)
    {
        Vector2 x = Direction(radians);
        // The right axis turns into x and the up axis into (-x.Y, x.X); the result is their sum
        // weighted by v. A quarter turn takes (1, 0) to (0, 1).
        return new Vector2(v.X * x.X - v.Y * x.Y, v.X * x.Y + v.Y * x.X);
    }

    /// <summary>The degrees about z that turn the up axis towards a direction.</summary>
    public static float GetRotation(Vector2 dir)
    {
        // Zero has no direction, and normalizing it would give NaN.
        if (dir == Vector2.Zero) return 0;
        dir = Vector2.Normalize(dir);
        // Acos only tells how far from up, 0 to 180, so the side comes from X: (1, 0) gives -90,
        // (-1, 0) gives 90. The clamp catches rounding just past 1, where Acos is NaN.
        return (dir.X > 0 ? -1 : 1) * MathF.Acos(Math.Clamp(dir.Y, -1, 1)) * c_Degrees;
    }

    /// <summary>The degrees from one direction to the other, counter-clockwise seen from above, from 0 to 360.</summary>
    public static float Angle360(Vector3 from, Vector3 to)
    {
        float lengths = from.Length() * to.Length();
        float angle = lengths == 0 ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / lengths, -1, 1)) * c_Degrees;
        // Acos can't tell the two ways round, but the sign of the cross product can: from right to
        // up gives 90, from up to right 360 - 90 = 270. A z of 0 takes the second branch, so
        // opposite directions give 180 and equal ones 360.
        return Vector3.Cross(from, to).Z > 0 ? angle : 360 - angle;
    }

    public static Vector2 ClampMagnitudeMin(Vector2 v, float m)
    {
        float length = v.Length();
        // Only lengthens: (3, 4) with m = 10 becomes (6, 8). A vector of almost no length stays as
        // it is, since its direction is mere rounding and m / length would be huge.
        return length > 1e-6f && length < m ? v * (m / length) : v;
    }

    public static Vector3 ClampMagnitudeMin(Vector3 v, float m)
    {
        float length = v.Length();
        return length > 1e-6f && length < m ? v * (m / length) : v;
    }

    /// <summary>
    /// Counted from the start of year 1, as ticks are, not from the Unix epoch.
    /// </summary>
    public static long NowInMillisecond => Clock.Utc().Ticks / TimeSpan.TicksPerMillisecond;

    public static Vector3 RandomOnUnitCircleXZ => Flat(RandomOnUnitSphere() with { Y = 0 }, Vector3.UnitZ);
    public static Vector3 RandomOnUnitCircleXY => Flat(RandomOnUnitSphere() with { Z = 0 }, Vector3.UnitY);

    /// <summary>
    /// A draw at a pole loses its whole length when flattened, so a fixed direction stands in for
    /// it.
    /// </summary>
    static Vector3 Flat(Vector3 v, Vector3 whenZero) => v == Vector3.Zero ? whenZero : Vector3.Normalize(v);

    static Vector3 RandomOnUnitSphere()
    {
        // Equal slices of height cover equal areas of a sphere, so an even z gives even points;
        // drawing two even angles would crowd them at the poles.
        float z = Chance.Source.NextSingle() * 2 - 1, radius = MathF.Sqrt(1 - z * z);
        (float sin, float cos) = MathF.SinCos(Chance.Source.NextSingle() * MathF.Tau);
        return new Vector3(radius * cos, radius * sin, z);
    }

    public static float GaussianRandom(float sigma)
    {
        // One minus the draw is never 0, whose logarithm is infinite.
        float u1 = 1 - Chance.Source.NextSingle(), u2 = Chance.Source.NextSingle();
        // The Box-Muller transform: two even draws give one normal value with mean 0 and standard
        // deviation sigma.
        return MathF.Sqrt(-2 * MathF.Log(u1)) * MathF.Sin(MathF.Tau * u2) * sigma;
    }

    public static Vector2 GaussianRandom2D(float sigma) => new(GaussianRandom(sigma), GaussianRandom(sigma));

    /// <summary>Whether the way from p1 to p2 touches the sphere around sc.</summary>
    public static bool SphereSegmentIntersect(Vector3 sc, float r, Vector3 p1, Vector3 p2)
    {
        // Also settles a segment wholly inside; from here on both ends lie outside.
        if (Vector3.DistanceSquared(p1, sc) <= r * r || Vector3.DistanceSquared(p2, sc) <= r * r) return true;
        Vector3 d = p2 - p1;
        // With c below, the terms of a·t² + b·t + c = 0, whose roots are where the line through p1
        // and p2 crosses the sphere.
        float a = Vector3.Dot(d, d), b = 2 * Vector3.Dot(d, p1 - sc);
        // A segment shorter than 0.01 counts as a point, and its ends are already tested.
        if (MathF.Abs(a) < 0.0001f) return false;
        // The place on the line nearest to the center. Beyond 0 to 1 the nearest point of the
        // segment is an end, and both ends are outside.
        float t = b * -0.5f / a;
        if (t is < 0 or > 1) return false;
        float c = Vector3.Dot(sc, sc) + Vector3.Dot(p1, p1) - 2 * Vector3.Dot(sc, p1) - r * r;
        // Real roots mean the line reaches the sphere. For r = 1 around the origin, from (-2, 0.5,
        // 0) to (2, 0.5, 0): a = 16, b = -16, c = 3.25, and 256 - 208 = 48, a hit.
        return b * b - 4 * a * c >= 0;
    }

    /// <summary>Keeps numbers short and finite before they are written into a message.</summary>
    public static float JsonPrecision(float v) => MathF.Abs(v) < 0.001f ? 0 : v > 1000000 ? 1000000 : MathF.Max(v, -1000000);
    public static Vector2 JsonPrecision(Vector2 v) => new(JsonPrecision(v.X), JsonPrecision(v.Y));
    public static Vector3 JsonPrecision(Vector3 v) => new(JsonPrecision(v.X), JsonPrecision(v.Y), JsonPrecision(v.Z));

    /// <summary>
    /// Characters outside ASCII become question marks before hashing. Another encoding would change
    /// the sums of such texts.
    /// </summary>
    public static string SHA1Encode(string text) => SHA1Encode(Encoding.ASCII.GetBytes(text));
#pragma warning disable CA5350 // The servers compare such sums.
    /// <summary>
    /// Gives 40 uppercase hex digits.
    /// </summary>
    public static string SHA1Encode(byte[] bytes) => Convert.ToHexString(SHA1.HashData(bytes));
#pragma warning restore CA5350

    /// <summary>The first digits in a text, or nothing.</summary>
    public static string ExtractNumbers(string text) => FirstDigits(text).ToString();

    /// <summary>The same without a text of its own, for what is asked in matches.</summary>
    internal static ReadOnlySpan<char> FirstDigits(string text)
    {
        // Returns at the first match: "ab12c34" gives "12". The span points into the text.
        foreach (ValueMatch digits in Digits().EnumerateMatches(text)) return text.AsSpan(digits.Index, digits.Length);
        return [];
    }

    /// <summary>A text's width, an ideograph counting as two letters.</summary>
    public static int CalculateStringLengthInAscii(string text)
    {
        int width = 0;
        // Everything past ASCII counts double, accented letters too, and a surrogate pair counts
        // 4.
        foreach (char c in text) width += c > 127 ? 2 : 1;
        return width;
    }

    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);
    /// <summary>
    /// Both values are read before either is written, so i may equal j.
    /// </summary>
    public static void ListSwap<T>(IList<T> list, int i, int j) => (list[i], list[j]) = (list[j], list[i]);

    [GeneratedRegex(@"\d+")] private static partial Regex Digits();
}
