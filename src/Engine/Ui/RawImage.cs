using System.Numerics;

namespace Engine;

/// <summary>Shows a texture, or a part of it: downloaded pictures and what cameras draw.</summary>
public class RawImage : Graphic
{
    Texture? m_Texture;
    Vector4 m_UvRect = new(0, 0, 1, 1);

    public Texture? Texture { get => m_Texture; set => Set(ref m_Texture, value); }

    /// <summary>The part that is shown: x and y of its lower left corner, width and height, as shares of the texture.</summary>
    public Vector4 UvRect { get => m_UvRect; set => Set(ref m_UvRect, value); }

    /// <summary>What is drawn for its texture.</summary>
    protected virtual Texture? Shown => m_Texture;

    protected internal override void Build(MeshBuilder mesh)
    {
        if (Shown is not { Disposed: false } texture) return;
        mesh.Use(texture);
        Vector2 min = Owner.Corner;
        mesh.Quad(min, min + Owner.Size, new(m_UvRect.X, 1 - m_UvRect.Y - m_UvRect.W), new(m_UvRect.X + m_UvRect.Z, 1 - m_UvRect.Y), Vertex.Pack(Tinted));
    }
}
