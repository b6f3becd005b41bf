/*
 * Gathers transformed vertices and indices in two growing arrays, and notes in a list of runs
 * where the texture or the index base changes. Add moves a mesh into place, drops it when it is
 * out of sight, or sends its triangles through the clipper, which is given this list to add to.
 * Draw then issues one batch for each run that has indices, in the order of adding. A Place
 * returned by Add lets Replace overwrite a mesh without gathering everything again, and holds only
 * until the next Clear.
 */
using System.Numerics;

namespace Engine;

/// <summary>Triangles of many meshes in common coordinates, joined into as few batches as their textures allow.</summary>
sealed class BatchList
{
    /// <summary>
    /// As many vertices as a 16-bit index can tell apart, 0 to 65535.
    /// </summary>
    const int c_MostVertices = 1 << 16;

    /// <summary>Where a mesh went, so that it can be replaced by one of the same shape.</summary>
    public readonly record struct Place(int FirstVertex, int VertexCount, int FirstIndex, int IndexCount, int Base, Texture? Texture);

    /// <summary>
    /// Indices from FirstIndex up to the next run's, or to the end of the list, drawn with one
    /// texture and counted from vertex Base.
    /// </summary>
    struct Run
    {
        public Texture Texture;
        public int Base, FirstIndex;
    }

    readonly Clipper m_Clipper = new();
    readonly List<Run> m_Runs = [];
    /// <summary>
    /// m_Whole holds the moved corners of a mesh while it is being cut.
    /// </summary>
    Vertex[] m_Vertices = new Vertex[256], m_Whole = new Vertex[64];
    short[] m_Indices = new short[384];
    int m_VertexCount, m_IndexCount, m_Base;

    /// <summary>
    /// The arrays keep their size, so that refilling the list seldom allocates.
    /// </summary>
    public void Clear()
    {
        m_VertexCount = m_IndexCount = m_Base = 0;
        m_Runs.Clear();
    }

    public Place Add(MeshBuilder mesh, in Matrix3x2 world, float alpha, ClipArea? clip)
    {
        // The default Place has no vertices and no texture, so Replace refuses to put a visible
        // mesh there later.
        if (mesh.IndexCount == 0 || alpha <= 0) return default;
        int first = m_VertexCount, firstIndex = m_IndexCount;
        // Indices have 16 bits and count from a base, which moves on when they would run out.
        if (first + mesh.VertexCount - m_Base > c_MostVertices) m_Base = first;
        // Must come before the span is taken: growing swaps the arrays, and the span would point
        // into the old one.
        Reserve(mesh.VertexCount, mesh.IndexCount);
        Span<Vertex> moved = m_Vertices.AsSpan(first, mesh.VertexCount);
        Move(mesh, world, alpha, moved);
        if (clip != null)
        {
            var seen = Seen(moved, clip);
            // The vertex count has not moved on yet, so the next mesh overwrites these vertices.
            if (seen == Sight.None) return default;
            if (seen == Sight.Part)
            {
                if (m_Whole.Length < moved.Length) m_Whole = new Vertex[moved.Length * 2];
                // The cut pieces are written from the same position in m_Vertices, so the corners
                // still to be read must be kept elsewhere.
                moved.CopyTo(m_Whole);
                AddCut(mesh, clip);
                return default;
            }
        }
        m_VertexCount += mesh.VertexCount;
        for (int part = 0; part < mesh.Parts.Count; part++)
        {
            Use(mesh.Parts[part].Texture);
            int end = part + 1 < mesh.Parts.Count ? mesh.Parts[part + 1].Start : mesh.IndexCount;
            CopyIndices(mesh, mesh.Parts[part].Start, end, first - m_Base);
        }
        // A mesh with several parts gets no texture in its Place, which makes Replace refuse it.
        return new Place(first, mesh.VertexCount, firstIndex, mesh.IndexCount, m_Base, mesh.Parts.Count == 1 ? mesh.Parts[0].Texture : null);
    }

    /// <summary>Puts a mesh where one of the same size and texture was; false when it does not fit there.</summary>
    public bool Replace(in Place place, MeshBuilder mesh, in Matrix3x2 world, float alpha, ClipArea? clip, bool reshaped)
    {
        if (mesh.VertexCount != place.VertexCount || mesh.IndexCount != place.IndexCount) return false;
        if (mesh.IndexCount == 0) return true;
        if (place.Texture == null || mesh.Parts.Count != 1 || mesh.Parts[0].Texture != place.Texture) return false;
        Span<Vertex> moved = m_Vertices.AsSpan(place.FirstVertex, place.VertexCount);
        Move(mesh, world, alpha, moved);
        // Only a wholly visible mesh fits, since cutting changes the number of triangles. The old
        // vertices are already overwritten here, so after false the list has to be gathered anew.
        if (clip != null && Seen(moved, clip) != Sight.All) return false;
        // Unless told that the shape changed, the old indices stay, and they must suit the new
        // mesh too.
        if (!reshaped) return true;
        int end = m_IndexCount;
        // CopyIndices writes at the end of the list, so the end is set back to the old place for
        // this one call.
        m_IndexCount = place.FirstIndex;
        CopyIndices(mesh, 0, mesh.IndexCount, place.FirstVertex - place.Base);
        m_IndexCount = end;
        return true;
    }

    /// <summary>Adds a convex polygon to the current texture.</summary>
    public void AddPolygon(ReadOnlySpan<Vertex> corners)
    {
        // Needs a run to exist, which AddCut sees to. A moved base calls for a new run with the
        // same texture.
        if (m_VertexCount + corners.Length - m_Base > c_MostVertices)
        {
            m_Base = m_VertexCount;
            Use(m_Runs[^1].Texture);
        }
        Reserve(corners.Length, corners.Length * 3);
        corners.CopyTo(m_Vertices.AsSpan(m_VertexCount));
        int first = m_VertexCount - m_Base;
        // A fan around the first corner: four corners give 0, 1, 2 and 0, 2, 3.
        for (int i = 2; i < corners.Length; i++)
        {
            m_Indices[m_IndexCount++] = (short)first;
            m_Indices[m_IndexCount++] = (short)(first + i - 1);
            m_Indices[m_IndexCount++] = (short)(first + i);
        }
        m_VertexCount += corners.Length;
    }

    public void Draw(in Matrix3x2 view)
    {
        for (int i = 0; i < m_Runs.Count; i++)
        {
            Run run = m_Runs[i];
            int end = i + 1 < m_Runs.Count ? m_Runs[i + 1].FirstIndex : m_IndexCount;
            // Indices reach no further than 65536 vertices from the base, even when later runs
            // have added more.
            int vertices = Math.Min(m_VertexCount - run.Base, c_MostVertices);
            if (end > run.FirstIndex && !run.Texture.Disposed)
                Renderer.Device.Draw(run.Texture.Handle, new Batch(m_Vertices, run.Base, vertices, m_Indices, run.FirstIndex, end - run.FirstIndex), view);
        }
    }

    void Use(Texture texture)
    {
        // The base must match as well, because a run's indices all count from one vertex.
        if (m_Runs.Count > 0 && m_Runs[^1].Texture == texture && m_Runs[^1].Base == m_Base) return;
        m_Runs.Add(new Run { Texture = texture, Base = m_Base, FirstIndex = m_IndexCount });
    }

    void CopyIndices(MeshBuilder mesh, int start, int end, int offset)
    {
        ReadOnlySpan<short> from = mesh.Indices.AsSpan(start, end - start);
        Span<short> to = m_Indices.AsSpan(m_IndexCount, from.Length);
        m_IndexCount += from.Length;
        int i = 0;
        // Adds the offset to a whole vector at a time, and the loop below does the rest. Sums may
        // wrap into negative shorts: 40000 is stored as -25536, which reads as 40000 again when
        // unsigned.
        for (Vector<short> by = new((short)offset); i <= from.Length - Vector<short>.Count; i += Vector<short>.Count)
            (new Vector<short>(from[i..]) + by).CopyTo(to[i..]);
        for (; i < from.Length; i++) to[i] = (short)(from[i] + offset);
    }

    void AddCut(MeshBuilder mesh, ClipArea clip)
    {
        for (int part = 0; part < mesh.Parts.Count; part++)
        {
            Use(mesh.Parts[part].Texture);
            int end = part + 1 < mesh.Parts.Count ? mesh.Parts[part + 1].Start : mesh.IndexCount;
            for (int i = mesh.Parts[part].Start; i < end; i += 3)
                m_Clipper.Cut(m_Whole[(ushort)mesh.Indices[i]], m_Whole[(ushort)mesh.Indices[i + 1]], m_Whole[(ushort)mesh.Indices[i + 2]], clip, this);
        }
    }

    static void Move(MeshBuilder mesh, Matrix3x2 world, float alpha, Span<Vertex> to)
    {
        // A mesh that is neither turned nor scaled lands on whole pixels. At density 2, a shift of
        // 10.3 is 20.6 pixels, rounded to 21, and becomes 10.5. The matrix is a copy, so the
        // caller's stays as it was.
        if (mesh.OnPixels && world is { M11: 1, M12: 0, M21: 0, M22: 1 })
        {
            float pixels = Renderer.Density;
            world.Translation = new Vector2(MathF.Round(world.M31 * pixels), MathF.Round(world.M32 * pixels)) / pixels;
        }
        ReadOnlySpan<Vertex> from = mesh.Vertices.AsSpan(0, to.Length);
        if (world.IsIdentity) from.CopyTo(to);
        else
            for (int i = 0; i < from.Length; i++)
            {
                ref readonly Vertex vertex = ref from[i];
                float x = vertex.Position.X, y = vertex.Position.Y;
                to[i].Position = new Vector3(x * world.M11 + y * world.M21 + world.M31, x * world.M12 + y * world.M22 + world.M32, 0);
                to[i].Color = vertex.Color;
                to[i].Uv = vertex.Uv;
            }
        if (alpha < 1)
            foreach (ref Vertex vertex in to) vertex.Color = Vertex.Fade(vertex.Color, alpha);
    }

    enum Sight { None, Part, All }

    /// <summary>
    /// Judges by the box around all vertices, so Part may also be the answer when no triangle is
    /// inside. With an area from 0 to 100 that fades over 10, a box from 10 to 50 is All, one from
    /// 5 to 50 Part, and one starting at 100 None.
    /// </summary>
    static Sight Seen(ReadOnlySpan<Vertex> vertices, ClipArea clip)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly Vertex vertex in vertices)
        {
            Vector2 at = new(vertex.Position.X, vertex.Position.Y);
            min = Vector2.Min(min, at);
            max = Vector2.Max(max, at);
        }
        if (min.X >= clip.Max.X || min.Y >= clip.Max.Y || max.X <= clip.Min.X || max.Y <= clip.Min.Y) return Sight.None;
        Vector2 from = clip.Min + clip.MinFade, to = clip.Max - clip.MaxFade;
        return min.X >= from.X && min.Y >= from.Y && max.X <= to.X && max.Y <= to.Y ? Sight.All : Sight.Part;
    }

    /// <summary>
    /// Growing at least doubles an array, so that many small meshes cause few copies.
    /// </summary>
    void Reserve(int vertices, int indices)
    {
        if (m_VertexCount + vertices > m_Vertices.Length) Array.Resize(ref m_Vertices, Math.Max(m_Vertices.Length * 2, m_VertexCount + vertices));
        if (m_IndexCount + indices > m_Indices.Length) Array.Resize(ref m_Indices, Math.Max(m_Indices.Length * 2, m_IndexCount + indices));
    }
}
