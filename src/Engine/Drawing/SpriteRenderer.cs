using System.Numerics;

namespace Engine;

/// <summary>A sprite in the scene, placed by its pivot. One with borders keeps its corners when it is stretched.</summary>
public sealed class SpriteRenderer : Graphic, IPictured
{
    public Sprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>In scene units; zero is the sprite's own size.</summary>
    public Vector2 Size { get; set => Set(ref field, value); }

    /// <summary>What it lies on, as eyes do on a face: while that is still being rendered, they would hang in the air.</summary>
    public SpriteRenderer? Base { get; set => Set(ref field, value); }

    protected internal override void Build(MeshBuilder mesh)
    {
        if (Sprite is not { } sprite) return;
        if (Base?.Sprite is { IsThere: false })
        {
            RenderBudget.Miss();
            return;
        }
        Vector2 size = Size == Vector2.Zero ? sprite.Size / Sprite.PerSceneUnit : Size, min = -size * sprite.Pivot;
        SpriteMesh.AddSliced(mesh, sprite, min, min + size, Vertex.Pack(Color), 1 / Sprite.PerSceneUnit);
    }
}
