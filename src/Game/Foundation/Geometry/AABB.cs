/*
 * Axis-aligned boxes in space and in the plane, each held as two corners from which size, extents
 * and center are worked out on every call. To bound a set of points, call Clear and then
 * Encapsulate for each point; Enlarge then adds a margin on both sides. The two types follow the
 * same scheme, so a change in one usually belongs in the other.
 */
namespace Game;

/// <summary>An upright box. A cleared one is inside out, so that the first point gives it both corners.</summary>
public struct AABB(Vector3 min, Vector3 max)
{
    public Vector3 Min = min, Max = max;

    /// <summary>
    /// Large but finite, since infinite corners would make center NaN.
    /// </summary>
    public static AABB Infinite => new(new Vector3(-1000000), new Vector3(1000000));

    public readonly Vector3 size => Max - Min;
    public readonly Vector3 extents => size / 2;
    public readonly Vector3 center => (Min + Max) / 2;
    public readonly bool IsValid => MathUtility.All(size);

    public void Clear() => (Min, Max) = (new Vector3(float.MaxValue), new Vector3(-float.MaxValue));
    public void Encapsulate(Vector3 point) => (Min, Max) = (Vector3.Min(Min, point), Vector3.Max(Max, point));
    public void Enlarge(float e) => Enlarge(new Vector3(e));
    public void Enlarge(Vector3 e) => (Min, Max) = (Min - e, Max + e);

    public readonly bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;
    /// <summary>
    /// Leaves z out, so a point above or below the box counts too. Borders belong to it.
    /// </summary>
    public readonly bool Contains(Vector2 point) => point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;

    public readonly bool Intersect(AABB box)
    {
        // Growing a copy by half the other's size leaves only one point to test. On one axis, 0 to
        // 2 against 2 to 4 grows to -1 to 3, and the center 3 lies on the border: touching counts.
        AABB grown = this;
        grown.Enlarge(box.extents);
        return grown.Contains(box.center);
    }

    public override readonly string ToString() => $"[{Min},{Max}]";
}

/// <summary>An upright rectangle, cleared and grown like <see cref="AABB"/>.</summary>
public struct AABB2D(Vector2 min, Vector2 max)
{
    public Vector2 Min = min, Max = max;

    public readonly Vector2 size => Max - Min;
    public readonly Vector2 extents => size / 2;
    public readonly Vector2 center => (Min + Max) / 2;
    public readonly bool IsValid => MathUtility.All(size);

    public void Clear() => (Min, Max) = (new Vector2(float.MaxValue), new Vector2(-float.MaxValue));
    public void Encapsulate(Vector2 point) => (Min, Max) = (Vector2.Min(Min, point), Vector2.Max(Max, point));
    public void Enlarge(float e) => Enlarge(new Vector2(e));
    public void Enlarge(Vector2 e) => (Min, Max) = (Min - e, Max + e);

    public readonly bool Contains(Vector2 point) => Vector2.Clamp(point, Min, Max) == point;

    public readonly bool Intersect(AABB2D box)
    {
        AABB2D grown = this;
        grown.Enlarge(box.extents);
        return grown.Contains(box.center);
    }
}
