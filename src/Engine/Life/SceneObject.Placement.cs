using System.Numerics;

namespace Engine;

/// <summary>Where the rectangle lies: anchored to the parent's rectangle, y upwards, turned and scaled around its pivot.</summary>
public sealed partial class SceneObject
{
    const float c_Radians = MathF.PI / 180;

    Vector2 m_AnchorMin = new(.5f), m_AnchorMax = new(.5f), m_Pivot = new(.5f), m_AnchoredPosition, m_SizeDelta;
    Vector3 m_Scale = Vector3.One, m_Angles;
    float m_Z, m_Squash = 1;

    // Right while the flag beside it is false. Below a stale matrix all are stale; a stale size makes those that stretch with it stale.
    Vector2 m_Size;
    Matrix3x2 m_World = Matrix3x2.Identity;
    bool m_SizeStale = true, m_WorldStale = true;

    public Vector2 AnchorMin { get => m_AnchorMin; set => Place(ref m_AnchorMin, value, resizes: true); }
    public Vector2 AnchorMax { get => m_AnchorMax; set => Place(ref m_AnchorMax, value, resizes: true); }
    public Vector2 Pivot { get => m_Pivot; set => Place(ref m_Pivot, value, resizes: true); }

    /// <summary>From the anchor to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get { Layout.Settle(this); return m_AnchoredPosition; }
        set => Place(ref m_AnchoredPosition, value);
    }

    /// <summary>How much larger it is than the rectangle between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get { Layout.Settle(this); return m_SizeDelta; }
        set
        {
            if (OwnSize == value && m_SizeDelta == value) return;
            OwnSize = value;
            Place(ref m_SizeDelta, value, resizes: true);
            Layout.Changed(this);
        }
    }

    /// <summary>From the lower left corner of the rectangle between its anchors to its own.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * m_Pivot;
        set
        {
            Vector2 grown = OffsetMin - value;
            SizeDelta += grown;
            AnchoredPosition -= grown * (Vector2.One - m_Pivot);
        }
    }

    /// <summary>From the upper right corner of the rectangle between its anchors to its own.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - m_Pivot);
        set
        {
            Vector2 grown = value - OffsetMax;
            SizeDelta += grown;
            AnchoredPosition += grown * m_Pivot;
        }
    }

    public Vector3 Scale { get => m_Scale; set => Place(ref m_Scale, value); }

    /// <summary>How large it is because it is pressed or pointed at. The game animates <see cref="Scale"/>, perhaps at the same time.</summary>
    internal float Squash { get => m_Squash; set => Place(ref m_Squash, value); }

    /// <summary>Degrees around the three axes. Nothing has depth: a turn around x or y only narrows the object.</summary>
    public Vector3 Angles { get => m_Angles; set => Place(ref m_Angles, value); }

    public float Rotation { get => m_Angles.Z; set => Angles = m_Angles with { Z = value }; }

    /// <summary>The pivot's place in the parent, measured from the parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get { Layout.Settle(this); return new(AnchorPoint() + m_AnchoredPosition, m_Z); }
        set
        {
            m_Z = value.Z;
            Layout.Settle(this);
            AnchoredPosition = value.AsVector2() - AnchorPoint();
        }
    }

    /// <summary>The pivot's place in the scene.</summary>
    public Vector3 Position
    {
        get => new(World.Translation, m_Z);
        set
        {
            Vector2 at = value.AsVector2();
            LocalPosition = new Vector3(Parent?.ToLocal(at) ?? at, value.Z);
        }
    }

    public Vector2 Size
    {
        get { Layout.Settle(this); return CurrentSize(); }
        // The parent is asked only when it matters: its size may take a layout to find out.
        set => SizeDelta = m_AnchorMin == m_AnchorMax || Parent == null ? value : value - Parent.Size * (m_AnchorMax - m_AnchorMin);
    }

    /// <summary>From the object's own coordinates, whose origin is its pivot, to those of the scene.</summary>
    public Matrix3x2 World
    {
        get { Layout.Settle(this); return CurrentWorld(); }
    }

    /// <summary>The lower left corner, in coordinates of the object.</summary>
    public Vector2 Corner => -Size * m_Pivot;

    /// <summary>The middle, in coordinates of the object.</summary>
    public Vector2 Center => Size * (new Vector2(.5f) - m_Pivot);

    public Vector2 ToScene(Vector2 local) => Vector2.Transform(local, World);

    /// <summary>A point of the scene in the object's own coordinates; one that was scaled to nothing sees it at its pivot.</summary>
    public Vector2 ToLocal(Vector2 scenePoint) =>
        Matrix3x2.Invert(World, out Matrix3x2 inverse) ? Vector2.Transform(scenePoint, inverse) : Vector2.Zero;

    /// <summary>
    /// A point in the coordinates of something that this lies below. Only what stands between the two counts, so it holds good while all of it
    /// is folded to nothing.
    /// </summary>
    public Vector2 ToAbove(SceneObject above, Vector2 local)
    {
        Layout.Settle(this);
        for (SceneObject at = this; at != above; at = at.Parent)
        {
            local = Vector2.Transform(local, at.LocalMatrix());
            if (at.Parent == null) return above.ToLocal(local);
        }
        return local;
    }

    /// <summary>A point of the scene lies in the rectangle.</summary>
    public bool Contains(Vector2 scenePoint)
    {
        if (!Matrix3x2.Invert(World, out Matrix3x2 inverse)) return false;
        Vector2 at = Vector2.Transform(scenePoint, inverse) - Corner, size = Size;
        return at.X >= 0 && at.Y >= 0 && at.X <= size.X && at.Y <= size.Y;
    }

    Vector2 AnchorPoint()
    {
        Vector2 size = Parent?.CurrentSize() ?? Vector2.Zero;
        if (size == Vector2.Zero) return Vector2.Zero;
        return size * (m_AnchorMin + (m_AnchorMax - m_AnchorMin) * m_Pivot - Parent!.m_Pivot);
    }

    void Place<T>(ref T field, T value, bool resizes = false) where T : struct, IEquatable<T>
    {
        if (Destroyed || field.Equals(value)) return;
        field = value;
        if (resizes) SizeChanged();
        else Moved();
    }

    /// <summary>Called when the object has another parent, or was switched on or off.</summary>
    void PlacementChanged()
    {
        SizeChanged();
        Parent?.ChildrenChanged();
    }

    void ChildrenChanged()
    {
        if (Group != null) Layout.Changed(this);
        Renderer.Regroup(this);
    }

    void Moved()
    {
        if (m_WorldStale) return;
        m_WorldStale = true;
        foreach (SceneObject child in m_Children) child.Moved();
    }

    void SizeChanged()
    {
        Moved();
        if (m_SizeStale) return;
        m_SizeStale = true;
        foreach (Component component in m_Components) component.Resized();
        foreach (SceneObject child in m_Children)
            if (child.m_AnchorMin != child.m_AnchorMax || child.Fitter != null) child.SizeChanged();
    }

    Matrix3x2 CurrentWorld()
    {
        if (!m_WorldStale) return m_World;
        m_World = LocalMatrix() * (Parent?.CurrentWorld() ?? Matrix3x2.Identity);
        m_WorldStale = false;
        return m_World;
    }

    Matrix3x2 LocalMatrix()
    {
        Vector2 scale = m_Scale.AsVector2() * m_Squash;
        if (m_Angles.Y != 0) scale.X *= MathF.Cos(m_Angles.Y * c_Radians);
        if (m_Angles.X != 0) scale.Y *= MathF.Cos(m_Angles.X * c_Radians);
        Matrix3x2 matrix = Matrix3x2.CreateScale(scale);
        if (m_Angles.Z != 0) matrix *= Matrix3x2.CreateRotation(m_Angles.Z * c_Radians);
        matrix.Translation = AnchorPoint() + m_AnchoredPosition;
        return matrix;
    }

    (Matrix3x2 World, float Z) WorldPlacement() => (World, m_Z);

    /// <summary>Turns and scales it so that it stands in the scene as it did; a slant that the new parent brings remains.</summary>
    void PlaceInWorld((Matrix3x2 World, float Z) place)
    {
        if (!Matrix3x2.Invert(Parent?.World ?? Matrix3x2.Identity, out Matrix3x2 inverse)) return;
        Matrix3x2 local = place.World * inverse;
        // A mirrored object is one whose x scale is negative: that is how the game mirrors.
        float side = local.GetDeterminant() < 0 ? -1 : 1;
        Vector2 scale = new Vector2(side * new Vector2(local.M11, local.M12).Length(), new Vector2(local.M21, local.M22).Length()) / m_Squash;
        Rotation = MathF.Atan2(side * local.M12, side * local.M11) / c_Radians;
        float narrowX = MathF.Cos(m_Angles.Y * c_Radians), narrowY = MathF.Cos(m_Angles.X * c_Radians);
        Scale = new Vector3(scale.X / (narrowX == 0 ? 1 : narrowX), scale.Y / (narrowY == 0 ? 1 : narrowY), m_Scale.Z);
        Position = new Vector3(place.World.Translation, place.Z);
    }
}
