using System.Numerics;

namespace Engine;

/// <summary>Shows a texture, or a part of it: downloaded pictures and what cameras draw.</summary>
public class RawImage : Graphic
{
    public Texture? Texture { get; set => Set(ref field, value); }

    /// <summary>The part that is shown: x and y of its lower left corner, width and height, as shares of the texture.</summary>
    public Vector4 UvRect { get; set => Set(ref field, value); } = new(0, 0, 1, 1);

    /// <summary>What is drawn for its texture.</summary>
    protected virtual Texture? Shown => Texture;

    protected internal override void Build(MeshBuilder mesh)
    {
        if (Shown is not { Disposed: false } texture) return;
        mesh.Use(texture);
        Vector2 min = Owner.Corner;
        mesh.Picture(min, min + Owner.Size, new(UvRect.X, 1 - UvRect.Y - UvRect.W), new(UvRect.X + UvRect.Z, 1 - UvRect.Y), Vertex.Pack(Tinted));
    }
}
