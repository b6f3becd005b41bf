/*
 * Tests points against boxes that are stored relative to the object and converted anew by
 * GetWorldBounds on each query, so moving the object needs no refresh.
 */
namespace Game;

/// <summary>Upright boxes that move with an object.</summary>
[Unused("A general part that no template needs so far.")]
public class BoundingBoxGroup : Component
{
    /// <summary>In the object's own coordinates.</summary>
    public List<AABB> m_BoundsGroup = [];

    public AABB GetWorldBounds(AABB box)
    {
        Vector2 center = Owner.ToScene(box.center.AsVector2());
        // TransformNormal leaves out the object's translation, and Abs keeps the half sizes
        // positive where the object is mirrored.
        Vector2 half = MathUtility.Abs(Vector2.TransformNormal(box.extents.AsVector2(), Owner.World));
        // Depth is only shifted by the object's Z, never scaled.
        Vector3 middle = new(center, box.center.Z + Owner.Position.Z), extents = new(half, box.extents.Z);
        return new AABB(middle - extents, middle + extents);
    }

    public bool Contains(Vector3 pos)
    {
        foreach (AABB box in m_BoundsGroup)
            if (GetWorldBounds(box).Contains(pos)) return true;
        return false;
    }

    /// <summary>The nearest point of any box; the point itself when there is none.</summary>
    public Vector3 ClosestPoint(Vector3 pos)
    {
        Vector3 closest = pos;
        float nearest = float.MaxValue;
        foreach (AABB box in m_BoundsGroup)
        {
            AABB bounds = GetWorldBounds(box);
            // A point inside the box is clamped to itself, giving distance 0, which no later box
            // can beat.
            Vector3 point = Vector3.Clamp(pos, bounds.Min, bounds.Max);
            float distance = Vector3.DistanceSquared(point, pos);
            if (distance < nearest) (closest, nearest) = (point, distance);
        }
        return closest;
    }
}
