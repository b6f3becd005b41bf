using System.Numerics;

namespace Engine;

/// <summary>Where the rectangle lies: anchored to the parent's rectangle, y upwards, turned and scaled around its pivot.</summary>
public sealed partial class SceneObject
{
    Vector2 m_AnchorMin = new(.5f), m_AnchorMax = new(.5f), m_Pivot = new(.5f), m_AnchoredPosition, m_SizeDelta;
    Vector3 m_Scale = Vector3.One, m_Angles;
    float m_Z;

    // Both are right while m_Stale is false; a stale object has only stale ones below it.
    Matrix3x2 m_World = Matrix3x2.Identity;
    Vector2 m_Size;
    bool m_Stale = true;

    public Vector2 AnchorMin { get => m_AnchorMin; set => Place(ref m_AnchorMin, value); }
    public Vector2 AnchorMax { get => m_AnchorMax; set => Place(ref m_AnchorMax, value); }
    public Vector2 Pivot { get => m_Pivot; set => Place(ref m_Pivot, value); }

    /// <summary>From the anchor to the pivot.</summary>
    public Vector2 AnchoredPosition { get => m_AnchoredPosition; set => Place(ref m_AnchoredPosition, value); }

    /// <summary>How much larger it is than the rectangle between its anchors.</summary>
    public Vector2 SizeDelta { get => m_SizeDelta; set => Place(ref m_SizeDelta, value); }

    public Vector3 Scale { get => m_Scale; set => Place(ref m_Scale, value); }

    /// <summary>Degrees around the three axes. Nothing has depth: a turn around x or y only narrows the object.</summary>
    public Vector3 Angles { get => m_Angles; set => Place(ref m_Angles, value); }

    public float Rotation { get => m_Angles.Z; set => Angles = m_Angles with { Z = value }; }

    /// <summary>The pivot's place in the parent, measured from the parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get => new(AnchorPoint() + m_AnchoredPosition, m_Z);
        set
        {
            m_Z = value.Z;
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint();
        }
    }

    /// <summary>The pivot's place in the scene.</summary>
    public Vector3 Position
    {
        get => new(World.Translation, m_Z);
        set
        {
            Vector2 at = new(value.X, value.Y);
            if (Parent != null && Matrix3x2.Invert(Parent.World, out Matrix3x2 inverse)) at = Vector2.Transform(at, inverse);
            LocalPosition = new Vector3(at, value.Z);
        }
    }

    public Vector2 Size
    {
        get { Settle(); return m_Size; }
        set => SizeDelta = value - ParentSize() * (m_AnchorMax - m_AnchorMin);
    }

    /// <summary>From the object's own coordinates, whose origin is its pivot, to those of the scene.</summary>
    public Matrix3x2 World
    {
        get { Settle(); return m_World; }
    }

    /// <summary>Its lower left corner in its own coordinates.</summary>
    public Vector2 Corner => -Size * m_Pivot;

    Vector2 ParentSize() => Parent?.Size ?? Vector2.Zero;

    Vector2 AnchorPoint()
    {
        Vector2 size = ParentSize();
        if (size == Vector2.Zero) return Vector2.Zero;
        return size * (m_AnchorMin + (m_AnchorMax - m_AnchorMin) * m_Pivot - Parent!.m_Pivot);
    }

    void Place<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (Destroyed || field.Equals(value)) return;
        field = value;
        PlacementChanged();
    }

    void PlacementChanged()
    {
        if (m_Stale) return;
        m_Stale = true;
        foreach (SceneObject child in m_Children) child.PlacementChanged();
    }

    void ChildrenChanged() { }

    void Settle()
    {
        if (!m_Stale) return;
        Matrix3x2 parent = Parent?.World ?? Matrix3x2.Identity;
        m_Size = ParentSize() * (m_AnchorMax - m_AnchorMin) + m_SizeDelta;
        m_World = LocalMatrix() * parent;
        m_Stale = false;
    }

    Matrix3x2 LocalMatrix()
    {
        const float Radians = MathF.PI / 180;
        Vector2 scale = new(m_Scale.X, m_Scale.Y);
        if (m_Angles.Y != 0) scale.X *= MathF.Cos(m_Angles.Y * Radians);
        if (m_Angles.X != 0) scale.Y *= MathF.Cos(m_Angles.X * Radians);
        Matrix3x2 matrix = Matrix3x2.CreateScale(scale);
        if (m_Angles.Z != 0) matrix *= Matrix3x2.CreateRotation(m_Angles.Z * Radians);
        matrix.Translation = AnchorPoint() + m_AnchoredPosition;
        return matrix;
    }

    (Vector3 Position, float Rotation, Vector2 Scale) WorldPlacement()
    {
        Matrix3x2 world = World;
        return (Position, MathF.Atan2(world.M12, world.M11), new Vector2(new Vector2(world.M11, world.M12).Length(), new Vector2(world.M21, world.M22).Length()));
    }

    void PlaceInWorld((Vector3 Position, float Rotation, Vector2 Scale) place)
    {
        var parent = Parent?.WorldPlacement() ?? (default, 0, Vector2.One);
        Rotation = (place.Rotation - parent.Rotation) * 180 / MathF.PI;
        if (parent.Scale.X != 0 && parent.Scale.Y != 0)
            Scale = new Vector3(place.Scale / parent.Scale, m_Scale.Z);
        Position = place.Position;
    }
}
