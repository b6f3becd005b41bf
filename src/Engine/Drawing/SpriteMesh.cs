using System.Numerics;

namespace Engine;

/// <summary>Along which way a part of a sprite is shown: in a line, or round its centre.</summary>
public enum FillWay { Horizontal, Vertical, Round }

/// <summary>Lays a sprite into a rectangle. Colours are packed by <see cref="Vertex.Pack"/>.</summary>
public static class SpriteMesh
{
    public static void Add(MeshBuilder mesh, Sprite sprite, Vector2 min, Vector2 max, uint color)
    {
        Atlas.Part part = Use(mesh, sprite, min, max);
        mesh.Picture(min, max, part.UvMin, part.UvMax, color, part.HasEdges);
    }

    /// <summary>
    /// What follows is cut from this sprite, for meshes that draw parts of it. Answers its upper left and lower right corner
    /// in the texture; <paramref name="scale"/> says how many times as large as its size it is drawn. In a very small picture the parts would run into each other.
    /// </summary>
    public static (Vector2 Min, Vector2 Max) Use(MeshBuilder mesh, Sprite sprite, float scale)
    {
        Atlas.Part part = sprite.Part(Math.Max(scale * mesh.Zoom, .5f));
        mesh.Use(part.Texture);
        return (part.UvMin, part.UvMax);
    }

    static Atlas.Part Use(MeshBuilder mesh, Sprite sprite, Vector2 min, Vector2 max)
    {
        Vector2 scale = Vector2.Abs(max - min) / sprite.Size;
        Atlas.Part part = sprite.Part(Math.Max(scale.X, scale.Y) * mesh.Zoom);
        mesh.Use(part.Texture);
        return part;
    }

    /// <summary>
    /// Nine-slice scaling keeps the corners as they are drawn and stretches what is between them; in a rectangle too small for them they shrink.
    /// A sprite with borders on two opposite sides only is a bar: its ends take the height it is given, and stay round.
    /// </summary>
    public static void AddSliced(MeshBuilder mesh, Sprite sprite, Vector2 min, Vector2 max, uint color, float scale = 1)
    {
        if (sprite.Border == Vector4.Zero) { Add(mesh, sprite, min, max, color); return; }
        Vector4 border = sprite.Border;
        Vector2 size = Vector2.Max(max - min, new Vector2(1e-6f)), fit = size / Vector2.Max(new(border.X + border.Z, border.Y + border.W), new Vector2(1e-6f));
        if (border is { Y: 0, W: 0 }) scale = size.Y / sprite.Size.Y;
        else if (border is { X: 0, Z: 0 }) scale = size.X / sprite.Size.X;
        scale = Math.Min(scale, Math.Min(fit.X, fit.Y));
        Atlas.Part part = sprite.Part(scale * mesh.Zoom);
        mesh.Use(part.Texture);
        border *= scale;
        Vector2 unit = (part.UvMax - part.UvMin) / sprite.Size;
        float rim = mesh.RimOf(part.HasEdges);
        // From the left, and from the top: texture rows count downwards.
        ReadOnlySpan<float> xs = [min.X - rim, min.X, min.X + border.X, max.X - border.Z, max.X, max.X + rim];
        ReadOnlySpan<float> ys = [max.Y + rim, max.Y, max.Y - border.Y, min.Y + border.W, min.Y, min.Y - rim];
        ReadOnlySpan<float> us = [part.UvMin.X, part.UvMin.X, part.UvMin.X + sprite.Border.X * unit.X, part.UvMax.X - sprite.Border.Z * unit.X, part.UvMax.X, part.UvMax.X];
        ReadOnlySpan<float> vs = [part.UvMin.Y, part.UvMin.Y, part.UvMin.Y + sprite.Border.Y * unit.Y, part.UvMax.Y - sprite.Border.W * unit.Y, part.UvMax.Y, part.UvMax.Y];
        mesh.Grid(xs, ys, us, vs, color);
    }

    /// <summary>Shows the part from one side to <paramref name="amount"/> of the way, or of a full turn around the centre.</summary>
    public static void AddFilled(MeshBuilder mesh, Sprite sprite, Vector2 min, Vector2 max, uint color, FillWay way, Side from, bool clockwise, float amount)
    {
        if (amount <= 0) return;
        if (way != FillWay.Round || amount >= 1)
        {
            int first = mesh.VertexCount, axis = way == FillWay.Vertical ? 1 : 0;
            var (filledMin, filledMax) = Filled(min, max, axis, from, (max - min)[axis] * amount);
            // A bar is made shorter instead of cut, so that its end stays round; a very short one shows a part of its first end.
            bool bar = axis == 0 ? sprite.Border is { Y: 0, W: 0, X: > 0 } : sprite.Border is { X: 0, Z: 0, Y: > 0 };
            if (bar) (min, max) = Filled(min, max, axis, from, Math.Max((max - min)[axis] * amount, Math.Min((max - min)[1 - axis], (max - min)[axis])));
            AddSliced(mesh, sprite, min, max, color);
            mesh.Crop(first, filledMin, filledMax);
        }
        else AddRound(mesh, Use(mesh, sprite, min, max), min, max, color, from, clockwise, amount);
    }

    static (Vector2 Min, Vector2 Max) Filled(Vector2 min, Vector2 max, int axis, Side from, float length)
    {
        if (from is Side.Right or Side.Top) min[axis] = max[axis] - length;
        else max[axis] = min[axis] + length;
        return (min, max);
    }

    static void AddRound(MeshBuilder mesh, in Atlas.Part part, Vector2 min, Vector2 max, uint color, Side from, bool clockwise, float amount)
    {
        // Angles count in eighths of a turn, so that the corners lie at the odd numbers; the square's edge is met on the way.
        float start = from switch { Side.Right => 0, Side.Top => 2, Side.Left => 4, _ => 6 }, turn = clockwise ? -1 : 1, sweep = amount * 8;
        int center = Corner(mesh, part, min, max, color, Vector2.Zero), last = Corner(mesh, part, min, max, color, OnSquare(start));
        for (float at = 1; ; at += 2)
        {
            int next = Corner(mesh, part, min, max, color, OnSquare(start + Math.Min(at, sweep) * turn));
            mesh.Triangle(center, last, next);
            last = next;
            if (at >= sweep) return;
        }
    }

    static Vector2 OnSquare(float eighths)
    {
        var (sin, cos) = MathF.SinCos(eighths * MathF.PI / 4);
        return new Vector2(cos, sin) / Math.Max(Math.Abs(cos), Math.Abs(sin));
    }

    /// <summary>A vertex at a place between -1, -1 at the lower left and 1, 1.</summary>
    static int Corner(MeshBuilder mesh, in Atlas.Part part, Vector2 min, Vector2 max, uint color, Vector2 at)
    {
        Vector2 t = (at + Vector2.One) / 2;
        return mesh.Vertex(min + (max - min) * t, new(float.Lerp(part.UvMin.X, part.UvMax.X, t.X), float.Lerp(part.UvMax.Y, part.UvMin.Y, t.Y)), color);
    }
}
