namespace Game;

/// <summary>The line of a body as something with a width: at each place its middle, and the way from there to its right side.</summary>
readonly ref struct BodyLine
{
    // One for all bodies: it is used as soon as it is filled.
    static Vector2[] s_Across = new Vector2[500];

    readonly ReadOnlySpan<Vector2> m_Points, m_Across;

    public BodyLine(ReadOnlySpan<Vector2> points, float radius)
    {
        if (s_Across.Length < points.Length) s_Across = new Vector2[points.Length * 2];
        Span<Vector2> across = s_Across.AsSpan(0, points.Length);
        for (int i = 0; i < points.Length; i++)
        {
            Vector2 way = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            float length = way.Length();
            across[i] = length > 1e-6f ? new Vector2(way.Y, -way.X) * (radius / length) : Vector2.Zero;
        }
        m_Points = points;
        m_Across = across;
    }

    /// <summary>At a point, or at a part of the way to the next.</summary>
    public (Vector2 Middle, Vector2 Across) At(int i, float part) => part == 0 ? (m_Points[i], m_Across[i])
        : (m_Points[i] + (m_Points[i + 1] - m_Points[i]) * part, m_Across[i] + (m_Across[i + 1] - m_Across[i]) * part);

    /// <summary>Whether the body bends by more than 11 degrees between two points.</summary>
    public bool Bends(int from, int to) => Along(from, to) < 0.98f * m_Across[from].LengthSquared();

    /// <summary>Whether it bends by more than 25 degrees, too sharply to lay a cell around it.</summary>
    public bool Folds(int from, int to) => Along(from, to) < 0.9f * m_Across[from].LengthSquared();

    float Along(int from, int to) => Vector2.Dot(m_Across[from], m_Across[to]);
}
