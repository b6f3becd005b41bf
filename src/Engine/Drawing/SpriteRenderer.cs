using System.Numerics;

namespace Engine;

/// <summary>A sprite in the scene, placed by its pivot. One with borders keeps its corners when it is stretched.</summary>
public sealed class SpriteRenderer : Graphic, IPictured
{
    Sprite? m_Sprite;
    Vector2 m_Size;

    public Sprite? Sprite { get => m_Sprite; set => Set(ref m_Sprite, value); }

    /// <summary>In scene units; zero is the sprite's own size.</summary>
    public Vector2 Size { get => m_Size; set => Set(ref m_Size, value); }

    protected internal override void Build(MeshBuilder mesh)
    {
        if (m_Sprite is not { } sprite) return;
        Vector2 size = m_Size == Vector2.Zero ? sprite.Size / Sprite.PerSceneUnit : m_Size, min = -size * sprite.Pivot;
        SpriteMesh.AddSliced(mesh, sprite, min, min + size, Vertex.Pack(Color), 1 / Sprite.PerSceneUnit);
    }
}
