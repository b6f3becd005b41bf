namespace Game;

/// <summary>A stretch of a hero's body with round ends: a straight drawing of its skin, bent along a smooth line.</summary>
sealed class SnakeTube
{
    /// <summary>The body's radius that the drawing is made for, and the width of its outline, which stays the same where the body tapers.</summary>
    const float c_Radius = 48, c_Edge = 7.5f;

    /// <summary>The part of the drawing's height that each of its two outlines takes.</summary>
    const float c_EdgeShare = 10 / 140f;

    const float c_LongestStep = 9;
    const int c_CapSteps = 7, c_Samples = 24;

    /// <summary>Between two points of a body, in widths; a row may say anything.</summary>
    const float c_Closest = .05f;

    /// <summary>A cut across the body; on a round end its two sides lean towards the tip.</summary>
    readonly record struct Section(Vector2 At, float Radius, Vector2 Left, Vector2 Right);

    readonly List<Section> m_Sections = [];
    readonly int m_StepsPerDrawing;

    /// <param name="course">Points that it passes, from the head's side on: x, y and the radius there.</param>
    /// <param name="drawing">The size of the drawing, which is repeated along it.</param>
    public SnakeTube(Vector3[] course, Vector2 drawing)
    {
        float length = drawing.X / drawing.Y * 2 * (c_Radius + c_Edge);
        m_StepsPerDrawing = (int)MathF.Ceiling(length / c_LongestStep);
        List<Vector3> points = Walk(course, length / m_StepsPerDrawing);
        for (int i = 0; i < points.Count; i++)
        {
            Vector2 along = Vector2.Normalize((points[Math.Min(i + 1, points.Count - 1)] - points[Math.Max(i - 1, 0)]).AsVector2());
            if (i == 0)
                for (int step = c_CapSteps; step > 0; step--) AddSection(points[i], along, -step);
            AddSection(points[i], along, 0);
            if (i == points.Count - 1)
                for (int step = 1; step <= c_CapSteps; step++) AddSection(points[i], along, step);
        }
    }

    /// <summary>Where it ends, and in which direction.</summary>
    public (Vector2 At, Vector2 Along) End => (m_Sections[^1].At, m_Sections[^1].Left);

    /// <summary>As large as one point of this body in a straight drawing of it.</summary>
    public static Vector2 SizeOfPoint(BodyInfo body) => new(Math.Max(body.DensityInterval, c_Closest) * 2 * c_Radius, 2 * (c_Radius + c_Edge));

    /// <summary>From the far end on, so that what is nearer to the head lies on top.</summary>
    public void AddTo(MeshBuilder mesh, Sprite drawing, float scale, uint color)
    {
        var (uvMin, uvMax) = SpriteMesh.Use(mesh, drawing, scale);
        for (int i = m_Sections.Count - 2; i >= 0; i--)
        {
            int first = mesh.VertexCount, step = i % m_StepsPerDrawing;
            for (int side = 0; side < 2; side++)
            {
                var (at, radius, left, right) = m_Sections[i + side];
                float u = float.Lerp(uvMin.X, uvMax.X, (step + side) / (float)m_StepsPerDrawing), edge = (uvMax.Y - uvMin.Y) * c_EdgeShare;
                mesh.Vertex(at + left * (radius + c_Edge), new(u, uvMax.Y), color);
                mesh.Vertex(at + left * radius, new(u, uvMax.Y - edge), color);
                mesh.Vertex(at + right * radius, new(u, uvMin.Y + edge), color);
                mesh.Vertex(at + right * (radius + c_Edge), new(u, uvMin.Y), color);
            }
            for (int corner = first; corner < first + 3; corner++)
            {
                mesh.Triangle(corner, corner + 1, corner + 5);
                mesh.Triangle(corner, corner + 5, corner + 4);
            }
        }
    }

    /// <summary>Lays the cells of a body's pattern along it, as close as its row says for the thickness there.</summary>
    public void AddTo(MeshBuilder mesh, BodyInfo body, Sprite atlas, float scale, uint color)
    {
        (int Cell, bool Raised)[] pattern = body.Pattern;
        AtlasCells cells = new(mesh, atlas, GameSettings.TexType.Skin, 2 * c_Radius * scale);
        List<Section> points = [];
        for (int i = c_CapSteps; i < m_Sections.Count - c_CapSteps; i += Math.Max((int)(m_StepsPerDrawing * m_Sections[i].Radius / c_Radius + .5f), 1))
            points.Add(m_Sections[i]);
        int last = points.Count - 1, flat = body.TailIndex >= 0 ? body.TailIndex : pattern[last % pattern.Length].Cell;
        for (int i = last; i >= 0; i--)
        {
            // Below a raised cell the body goes on.
            if (i < last && !pattern[i % pattern.Length].Raised) flat = pattern[i % pattern.Length].Cell;
            Add(points[i], flat);
        }
        for (int i = last; i >= 0; i--)
            if (pattern[i % pattern.Length] is { Raised: true } raised) Add(points[i], raised.Cell);

        void Add(Section point, int cell) =>
            cells.Add(mesh, cell, point.At, new Vector2(point.Left.Y, -point.Left.X) * point.Radius, point.Left * -point.Radius, color);
    }

    void AddSection(Vector3 point, Vector2 along, int capStep)
    {
        var (sin, cos) = MathF.SinCos(capStep * MathF.PI / 2 / c_CapSteps);
        Vector2 left = new(-along.Y, along.X);
        m_Sections.Add(new(point.AsVector2(), point.Z, along * sin + left * cos, along * sin - left * cos));
    }

    /// <summary>Points at equal distances on a Catmull-Rom spline through the course.</summary>
    static List<Vector3> Walk(Vector3[] course, float step)
    {
        List<Vector3> points = [course[0]];
        Vector3 last = course[0];
        float left = step;
        for (int i = 0; i < course.Length - 1; i++)
        {
            Vector3 b = course[i], c = course[i + 1], a = i > 0 ? course[i - 1] : 2 * b - c, d = i + 2 < course.Length ? course[i + 2] : 2 * c - b;
            for (int sample = 1; sample <= c_Samples; sample++)
            {
                float t = sample / (float)c_Samples;
                Vector3 next = b + .5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
                for (; (next - last).AsVector2().Length() >= left; left = step)
                    points.Add(last = Vector3.Lerp(last, next, left / (next - last).AsVector2().Length()));
                left -= (next - last).AsVector2().Length();
                last = next;
            }
        }
        return points;
    }
}
