/*
 * Keeps a box as its lowest and highest corner, grows it by points or margins and tests it against
 * points, circles and other boxes. Set stores the corners unchecked, so a caller must pass them in
 * order; IsValid tells whether they are.
 */
namespace Zavur_Uraz;

/// <summary>A flat box with borders that belong to it; empty until it takes in a point.</summary>
public sealed class AABB
{
    public const float FLT_MAX = float.MaxValue;

    /// <summary>
    /// The corners start the wrong way round, so the first point taken in becomes both of them.
    /// </summary>
    public Vector2 min = new(FLT_MAX);
    public Vector2 max = new(-FLT_MAX);

    public AABB() { }
    public AABB(Vector2 _min, Vector2 _max) => Set(_min, _max);
    public AABB(AABB other) => Set(other.min, other.max);

    public void Set(Vector2 _min, Vector2 _max)
    {
        min = _min;
        max = _max;
    }

    public void Clear() => Set(new(FLT_MAX), new(-FLT_MAX));

    public bool IsValid() => max.X >= min.X && max.Y >= min.Y;

    public void Encapuslate(Vector2 pt) => Set(Vector2.Min(min, pt), Vector2.Max(max, pt));

    public bool Contains(Vector2 pt) => pt.X >= min.X && pt.Y >= min.Y && pt.X <= max.X && pt.Y <= max.Y;

    /// <summary>Whether the boxes overlap or touch.</summary>
    public bool Intersect(AABB aabb)
    {
        // Boxes from 0 to 2 and from 2 to 4 have centres 2 apart and half sizes that add up to 2,
        // so they touch and count.
        Vector2 distance = Vector2.Abs(aabb.Center() - Center());
        Vector2 reach = Extents() + aabb.Extents();
        return distance.X <= reach.X && distance.Y <= reach.Y;
    }

    /// <summary>Whether a circle reaches into the box.</summary>
    public bool Intersect(Vector2 pt, float r)
    {
        Vector2 extents = Extents(), d = pt - Center();
        // Clamping finds the box's nearest point, and what remains is the way to it. The
        // comparison is strict: a circle that only touches the border doesn't count.
        return (d - Vector2.Clamp(d, -extents, extents)).LengthSquared() < r * r;
    }

    public void Enlarge(float extent) => Enlarge(new Vector2(extent));
    /// <summary>
    /// Each side moves by the extent, so the size grows by twice as much.
    /// </summary>
    public void Enlarge(Vector2 extent) => Set(min - extent, max + extent);

    public Vector2 Size() => max - min;
    public Vector2 Extents() => Size() * 0.5f;
    public Vector2 Center() => (min + max) * 0.5f;
}
