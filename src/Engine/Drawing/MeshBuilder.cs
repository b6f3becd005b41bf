using System.Buffers;
using System.Numerics;

namespace Engine;

/// <summary>Collects textured triangles in an object's own coordinates, y upwards. Its arrays are kept and used again.</summary>
public sealed class MeshBuilder
{
    /// <summary>Triangles that share a texture: indices from <paramref name="Start"/> on.</summary>
    public readonly record struct Part(Texture Texture, int Start);

    /// <summary>Vertices or indices that a mesh has room for once it has any: the least that the pool gives.</summary>
    const int c_Fewest = 16;

    public Vertex[] Vertices { get; private set; } = [];

    /// <summary>Unsigned, three for each triangle.</summary>
    public short[] Indices { get; private set; } = [];
    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }

    /// <summary>Usually one. It has its place from the beginning, or the frame that first draws a snake or a spark would make it.</summary>
    public List<Part> Parts { get; } = new(1);

    /// <summary>About how many canvas units one unit of the mesh will cover, so that pictures and glyphs of the right size are taken.</summary>
    public float Zoom { get; set; } = 1;

    /// <summary>How wide a pixel of the screen is for what is turned, whose edges would have steps; else 0.</summary>
    internal float Rim { get; set; }

    /// <summary>Whether a picture reached the edge of its rectangle.</summary>
    internal bool HasEdges { get; private set; }

    /// <summary>In a canvas, and while it is neither scaled nor turned, it is moved to the nearest whole pixel.</summary>
    public bool OnPixels { get; set; }

    public void Clear()
    {
        OnPixels = HasEdges = false;
        VertexCount = IndexCount = 0;
        Parts.Clear();
    }

    /// <summary>Gives its memory back.</summary>
    internal void Release()
    {
        Clear();
        ArrayPool<Vertex>.Shared.Return(Vertices);
        ArrayPool<short>.Shared.Return(Indices);
        (Vertices, Indices) = ([], []);
        Parts.Capacity = 0;
    }

    /// <summary>What follows is cut from this texture.</summary>
    public void Use(Texture texture)
    {
        if (Parts.Count > 0 && Parts[^1].Texture == texture) return;
        Parts.Add(new Part(texture, IndexCount));
    }

    public int Vertex(Vector2 at, Vector2 uv, uint color)
    {
        if (VertexCount == Vertices.Length) Vertices = Grown(Vertices);
        Vertices[VertexCount] = new Vertex(at, color, uv);
        return VertexCount++;
    }

    public void Triangle(int a, int b, int c)
    {
        if (IndexCount + 3 > Indices.Length) Indices = Grown(Indices);
        Indices[IndexCount++] = (short)a;
        Indices[IndexCount++] = (short)b;
        Indices[IndexCount++] = (short)c;
    }

    /// <summary>What follows is only coloured; every vertex has the texture coordinates that it answers.</summary>
    public Vector2 UseWhite()
    {
        Atlas.Part white = Atlas.White;
        Use(white.Texture);
        return white.UvMin;
    }

    /// <summary>An upright rectangle; <paramref name="uvMin"/> belongs to its upper left corner.</summary>
    public void Quad(Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, uint color)
    {
        int first = Vertex(new(min.X, max.Y), uvMin, color);
        Vertex(max, new(uvMax.X, uvMin.Y), color);
        Vertex(new(max.X, min.Y), uvMax, color);
        Vertex(min, new(uvMin.X, uvMax.Y), color);
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    /// <summary>A quad whose edges are smooth also when it is turned (antialiasing), unless the picture shows nothing there.</summary>
    public void Picture(Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, uint color, bool hasEdges = true)
    {
        float rim = RimOf(hasEdges);
        if (rim == 0) Quad(min, max, uvMin, uvMax, color);
        else
            Grid([min.X - rim, min.X, max.X, max.X + rim], [max.Y + rim, max.Y, min.Y, min.Y - rim],
                [uvMin.X, uvMin.X, uvMax.X, uvMax.X], [uvMin.Y, uvMin.Y, uvMax.Y, uvMax.Y], color);
    }

    internal float RimOf(bool hasEdges)
    {
        HasEdges |= hasEdges;
        return hasEdges ? Rim : 0;
    }

    /// <summary>Quads between lines from the left and from the top. The outermost cells are the rim, which fades out.</summary>
    internal void Grid(ReadOnlySpan<float> xs, ReadOnlySpan<float> ys, ReadOnlySpan<float> us, ReadOnlySpan<float> vs, uint color)
    {
        for (int row = 0; row < ys.Length - 1; row++)
            for (int column = 0; column < xs.Length - 1; column++)
            {
                if (xs[column + 1] <= xs[column] || ys[row] <= ys[row + 1]) continue;
                int first = VertexCount;
                Quad(new(xs[column], ys[row + 1]), new(xs[column + 1], ys[row]), new(us[column], vs[row]), new(us[column + 1], vs[row + 1]), color);
                bool left = column == 0, right = column == xs.Length - 2, top = row == 0, bottom = row == ys.Length - 2;
                if (left || top) Vertices[first].Color = 0;
                if (right || top) Vertices[first + 1].Color = 0;
                if (right || bottom) Vertices[first + 2].Color = 0;
                if (left || bottom) Vertices[first + 3].Color = 0;
            }
    }

    /// <summary>Room for one more quad of any shape, whose four corners the caller sets, going around it.</summary>
    public Span<Vertex> Quad()
    {
        int first = VertexCount;
        if (first + 4 > Vertices.Length) Vertices = Grown(Vertices);
        if (IndexCount + 6 > Indices.Length) Indices = Grown(Indices);
        Span<short> indices = Indices.AsSpan(IndexCount, 6);
        indices[0] = indices[3] = (short)first;
        indices[1] = (short)(first + 1);
        indices[2] = indices[4] = (short)(first + 2);
        indices[5] = (short)(first + 3);
        VertexCount += 4;
        IndexCount += 6;
        return Vertices.AsSpan(first, 4);
    }

    /// <summary>Cuts off what lies outside of a rectangle, from the quads that follow vertex <paramref name="first"/>; nothing else may follow it.</summary>
    public void Crop(int first, Vector2 min, Vector2 max)
    {
        for (int i = first; i + 3 < VertexCount; i += 4)
        {
            Vertex upperLeft = Vertices[i], lowerRight = Vertices[i + 2];
            for (int corner = 0; corner < 4; corner++)
            {
                ref Vertex vertex = ref Vertices[i + corner];
                Vector2 at = Vector2.Clamp(new(vertex.Position.X, vertex.Position.Y), min, max);
                vertex.Uv.X = Between(upperLeft.Position.X, lowerRight.Position.X, upperLeft.Uv.X, lowerRight.Uv.X, at.X);
                vertex.Uv.Y = Between(upperLeft.Position.Y, lowerRight.Position.Y, upperLeft.Uv.Y, lowerRight.Uv.Y, at.Y);
                vertex.Position = new Vector3(at, vertex.Position.Z);
            }
        }

        static float Between(float from, float to, float uvFrom, float uvTo, float at) =>
            from == to ? uvFrom : uvFrom + (uvTo - uvFrom) * (at - from) / (to - from);
    }

    /// <summary>Turns what was added since a vertex around the origin, by an angle in radians, and moves it.</summary>
    public void Place(int firstVertex, Vector2 at, float turn)
    {
        var (sin, cos) = MathF.SinCos(turn);
        foreach (ref Vertex vertex in Vertices.AsSpan(firstVertex, VertexCount - firstVertex))
            vertex.Position = new Vector3(vertex.Position.X * cos - vertex.Position.Y * sin + at.X,
                vertex.Position.X * sin + vertex.Position.Y * cos + at.Y, 0);
    }

    /// <summary>Leans what was added since a vertex to the right, the more the higher it is above a line.</summary>
    public void Lean(int firstVertex, float line, float slope)
    {
        foreach (ref Vertex vertex in Vertices.AsSpan(firstVertex, VertexCount - firstVertex)) vertex.Position.X += (vertex.Position.Y - line) * slope;
    }

    /// <summary>Snakes come and go all the time, each with meshes that grow, so arrays are pooled.</summary>
    static T[] Grown<T>(T[] array)
    {
        T[] larger = ArrayPool<T>.Shared.Rent(Math.Max(array.Length * 2, c_Fewest));
        array.CopyTo(larger, 0);
        ArrayPool<T>.Shared.Return(array);
        return larger;
    }
}
