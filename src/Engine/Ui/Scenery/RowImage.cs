using System.Numerics;

namespace Engine;

/// <summary>Lays a bar under each row of its object's grid, such as the board of a shelf.</summary>
public sealed class RowImage : Graphic
{
    public Sprite? Sprite;

    /// <summary>How far the bar reaches up behind the cells.</summary>
    public float Overlap;

    protected internal override void Build(MeshBuilder mesh)
    {
        if (Sprite == null || Owner.Get<GridGroup>() is not { Cell.Y: > 0 } grid) return;
        Vector2 min = Owner.Corner, max = min + Owner.Size;
        float step = grid.Cell.Y + Math.Max(grid.Spacing.Y, 0);
        for (float y = max.Y - grid.Padding.Before(1) - grid.Cell.Y + Overlap; y > min.Y; y -= step)
            SpriteMesh.AddSliced(mesh, Sprite, new(min.X, y - Sprite.Size.Y), new(max.X, y), Vertex.Pack(Tinted));
    }
}
