using System.Runtime.InteropServices;

namespace Game;

public partial class SlitherNodeBody
{
    void BuildBody(MeshBuilder mesh)
    {
        ReadOnlySpan<Vector2> points = CollectionsMarshal.AsSpan(PosList);
        if (m_Atlas == null || points.Length == 0) return;
        LayTiles(points.Length);
        float radius = Radius, interval = m_DensityInterval * Width, behind = radius / interval;
        AtlasCells cells = new(mesh, m_Atlas, GameSettings.TexType.Skin, 2 * radius);
        BodyLine line = new(points, radius);
        AABB seen = Seen;
        BodyLight light = new(m_LightParams, interval, Width, m_Opacity, points.Length - 1);
        int next = m_BodyHighIds.Count - 1, cell = m_BodyIds[LastFlat(points.Length)];
        for (int i = points.Length - 1; i >= (m_UseHeadSprite ? 1 : 0); i--)
        {
            (uint back, uint front) = light.Next();
            // What lies above the body stands on what is beside it, and may turn there.
            float spin = 0;
            if (next >= 0 && m_BodyHighIds[next] == i) next--;
            else (cell, spin) = (m_BodyIds[i], m_BodyAngularVelocitys[i]);
            if (!seen.Contains(points[i])) continue;
            float size = SizeAt(i, points.Length);
            bool lies = size == 1 && !Dead && spin == 0 && i > 0 && i + behind < points.Length - 1 && !line.Folds(i - 1, i + (int)behind);
            if (lies) AddBent(mesh, line, i, behind, cells, cell, back, front);
            else AddSquare(mesh, points, i, radius * size, spin, cells, cell, front);
        }
        for (int k = m_BodyHighIds.Count - 1; k >= 0; k--)
        {
            int i = m_BodyHighIds[k];
            (_, uint front) = new BodyLight(m_LightParams, interval, Width, m_Opacity, i).Next();
            AddSquare(mesh, points, i, radius * SizeAt(i, points.Length), m_BodyAngularVelocitys[i], cells, m_BodyIds[i], front);
        }
    }

    /// <summary>The point nearest to the end that doesn't lie above the others.</summary>
    int LastFlat(int count)
    {
        int last = count - 1;
        while (last > 0 && m_BodyHighIds.Contains(last)) last--;
        return last;
    }

    /// <summary>How thick the body is at a point, from 0 to 1.</summary>
    float SizeAt(int i, int count) => Taper(i, count) * (Dead && m_Motion != null ? m_Motion.SizeAt((float)i / count) : 1);

    /// <summary>A tail of its own needs the full body to sit on, and a short snake keeps its front half.</summary>
    float Taper(int i, int count)
    {
        const float Tip = 0.42f;
        if (m_TailLength <= 0 || m_BodyInfo is { TailSpritePath: not "" }) return 1;
        float left = 1 - (count - 1 - i) / Math.Min(m_TailLength / m_DensityInterval, count * 0.6f);
        return left <= 0 ? 1 : 1 - (1 - Tip) * left * MathF.Sqrt(left);
    }

    /// <summary>A square that lies as the body does, so that lines go on smoothly in bends. It begins at the point before: what is ahead is covered.</summary>
    /// <param name="behind">How many points lie between its middle and its rear.</param>
    static void AddBent(MeshBuilder mesh, in BodyLine line, int i, float behind, in AtlasCells cells, int cell, uint back, uint front)
    {
        int rear = i + (int)behind;
        float part = behind - (int)behind, from = -1;
        var head = line.At(i - 1, 0);
        if (line.Bends(i - 1, rear))
        {
            from = behind - 1;
            var between = line.At(rear - 1, part);
            cells.Add(mesh, cell, (Row(-1, behind), Row(from, behind)), head, front, between, front);
            head = between;
        }
        cells.Add(mesh, cell, (Row(from, behind), 1), head, front, line.At(rear, part), back);
    }

    /// <summary>Which part of a square lies ahead of a place on it, counted in points from its middle.</summary>
    static float Row(float place, float behind) => 0.5f + place / (2 * behind);

    /// <param name="spin">Turns each second.</param>
    void AddSquare(MeshBuilder mesh, ReadOnlySpan<Vector2> points, int i, float radius, float spin, in AtlasCells cells, int cell, uint color)
    {
        Vector2 axis = Axis(points, i);
        if (spin != 0) axis = MathUtility.RotateVector2(Vector2.UnitY, Timer * spin * 360 % 360);
        axis *= radius;
        cells.Add(mesh, cell, points[i], axis, MathUtility.Right(axis), color);
    }
}
