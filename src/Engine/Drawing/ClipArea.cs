using System.Numerics;

namespace Engine;

/// <summary>An object's rectangle that cuts off what lies outside, with an edge that fades out inwards. Nested areas cut to what all of them show.</summary>
public sealed class ClipArea(SceneObject owner)
{
    Matrix3x2 m_World;
    Vector2 m_Size;
    (Vector2, Vector2, Vector2) m_Softness;
    int m_ParentVersion;

    /// <summary>The area around this one, if any.</summary>
    public ClipArea? Parent { get; set; }

    /// <summary>Width of the fading edge in the owner's units.</summary>
    public Vector2 Softness { get; set; }

    /// <summary>How much lies hidden beyond the lower left and the upper right sides, in the owner's units: no side fades further in.</summary>
    public Vector2 HiddenBefore { get; set; } = new(float.PositiveInfinity);
    public Vector2 HiddenBehind { get; set; } = new(float.PositiveInfinity);

    internal Vector2 Min { get; private set; }
    internal Vector2 Max { get; private set; }

    /// <summary>Distance over which each side fades: zero where a hard side of the parent cuts first.</summary>
    internal Vector2 MinFade { get; private set; }
    internal Vector2 MaxFade { get; private set; }

    internal int Version { get; private set; }

    internal void Refresh()
    {
        Parent?.Refresh();
        Matrix3x2 world = owner.World;
        Vector2 size = owner.Size;
        var softness = (Softness, HiddenBefore, HiddenBehind);
        if (Version > 0 && world == m_World && size == m_Size && softness == m_Softness && m_ParentVersion == (Parent?.Version ?? 0)) return;
        m_World = world;
        m_Size = size;
        m_Softness = softness;
        m_ParentVersion = Parent?.Version ?? 0;
        Version++;

        Vector2 a = Vector2.Transform(owner.Corner, world), b = Vector2.Transform(owner.Corner + size, world);
        Min = Vector2.Min(a, b);
        Max = Vector2.Max(a, b);
        Vector2 scale = Vector2.Abs(new Vector2(world.M11, world.M22)), half = (Max - Min) / 2;
        MinFade = Vector2.Min(Vector2.Min(Softness, HiddenBefore) * scale, half);
        MaxFade = Vector2.Min(Vector2.Min(Softness, HiddenBehind) * scale, half);
        if (Parent == null) return;
        MinFade = new(Parent.Min.X > Min.X ? Parent.MinFade.X : MinFade.X, Parent.Min.Y > Min.Y ? Parent.MinFade.Y : MinFade.Y);
        MaxFade = new(Parent.Max.X < Max.X ? Parent.MaxFade.X : MaxFade.X, Parent.Max.Y < Max.Y ? Parent.MaxFade.Y : MaxFade.Y);
        Min = Vector2.Max(Min, Parent.Min);
        Max = Vector2.Min(Max, Parent.Max);
    }
}
