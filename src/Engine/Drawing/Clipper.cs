/*
 * Splits a clip area into a grid of three by three cells, where the outer rows and columns are the
 * fading edges and the middle is fully visible. For each cell the whole triangle is cut anew
 * against the cell's four sides, and what remains goes to the batch list, with its colours faded
 * first unless it is the middle piece. The corner arrays are shared by all cuts, so one instance
 * handles one triangle at a time.
 */
using System.Numerics;

namespace Engine;

/// <summary>Cuts triangles to a clip area. A soft edge is cut off as pieces of its own, whose corners carry the fading.</summary>
sealed class Clipper
{
    /// <summary>
    /// Each of the four cuts adds at most one corner to a convex polygon, so a triangle ends with
    /// at most 3 + 4 = 7.
    /// </summary>
    Vertex[] m_Corners = new Vertex[16], m_Kept = new Vertex[16];
    int m_Count;

    /// <summary>Hands each piece of the triangle to <paramref name="batches"/> as a convex polygon.</summary>
    public void Cut(in Vertex a, in Vertex b, in Vertex c, ClipArea area, BatchList batches)
    {
        Span<float> xs = [area.Min.X, area.Min.X + area.MinFade.X, area.Max.X - area.MaxFade.X, area.Max.X];
        Span<float> ys = [area.Min.Y, area.Min.Y + area.MinFade.Y, area.Max.Y - area.MaxFade.Y, area.Max.Y];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                // A side without fading has two equal lines, so its cells are empty and skipped.
                if (xs[column + 1] <= xs[column] || ys[row + 1] <= ys[row]) continue;
                m_Corners[0] = a;
                m_Corners[1] = b;
                m_Corners[2] = c;
                m_Count = 3;
                Keep(0, xs[column], 1);
                Keep(0, xs[column + 1], -1);
                Keep(1, ys[row], 1);
                Keep(1, ys[row + 1], -1);
                if (m_Count < 3) continue;
                Span<Vertex> piece = m_Corners.AsSpan(0, m_Count);
                if (row != 1 || column != 1) Fade(piece, xs, ys);
                batches.AddPolygon(piece);
            }
    }

    /// <summary>Keeps what lies beyond a line across one axis, on its positive or negative side.</summary>
    void Keep(int axis, float line, float side)
    {
        int kept = 0;
        for (int i = 0; i < m_Count; i++)
        {
            ref Vertex from = ref m_Corners[i], to = ref m_Corners[(i + 1) % m_Count];
            float before = (from.Position[axis] - line) * side, after = (to.Position[axis] - line) * side;
            if (before >= 0) m_Kept[kept++] = from;
            // The signs differ here, so the divisor isn't zero: distances 3 and -1 give 3 / 4,
            // three quarters of the way.
            if (before >= 0 != after >= 0) m_Kept[kept++] = Between(from, to, before / (before - after));
        }
        (m_Corners, m_Kept, m_Count) = (m_Kept, m_Corners, kept);
    }

    static void Fade(Span<Vertex> piece, Span<float> xs, Span<float> ys)
    {
        foreach (ref Vertex corner in piece)
            corner.Color = Vertex.Fade(corner.Color, Seen(corner.Position.X, xs) * Seen(corner.Position.Y, ys));
    }

    static float Seen(float at, Span<float> lines)
    {
        if (at < lines[1]) return Math.Clamp((at - lines[0]) / (lines[1] - lines[0]), 0, 1);
        return at > lines[2] ? Math.Clamp((lines[3] - at) / (lines[3] - lines[2]), 0, 1) : 1;
    }

    static Vertex Between(in Vertex from, in Vertex to, float t) => new()
    {
        Position = Vector3.Lerp(from.Position, to.Position, t),
        Uv = Vector2.Lerp(from.Uv, to.Uv, t),
        Color = from.Color == to.Color ? from.Color : Vertex.Fade(from.Color, 1 - t) + Vertex.Fade(to.Color, t),
    };
}
