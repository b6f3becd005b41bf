namespace Game;

/// <summary>Puts cells of a snake's atlas into a mesh. Their upper side looks to the head.</summary>
readonly struct AtlasCells
{
    /// <summary>The corners of each cell by kind of atlas and id, from 0 to 1 in the atlas.</summary>
    static readonly Dictionary<GameSettings.TexType, List<(Vector2 Min, Vector2 Max)>> m_CacheUVs = [];

    readonly List<(Vector2 Min, Vector2 Max)> m_Cells;
    readonly Vector2 m_Corner, m_Size;
    readonly GameSettings.TexType m_Type;

    /// <param name="size">How large a cell will be, in the scene.</param>
    public AtlasCells(MeshBuilder mesh, Sprite atlas, GameSettings.TexType type, float size)
    {
        if (!m_CacheUVs.TryGetValue(type, out m_Cells!)) m_CacheUVs[type] = m_Cells = [];
        m_Type = type;
        (m_Corner, Vector2 end) = SpriteMesh.Use(mesh, atlas, size * Nearness / UnitSize(type));
        m_Size = end - m_Corner;
    }

    /// <summary>A square.</summary>
    /// <param name="toTail">From the middle to the side that looks to the tail; <paramref name="across"/> to the one on its right.</param>
    public void Add(MeshBuilder mesh, int cell, Vector2 middle, Vector2 toTail, Vector2 across, uint color) =>
        Add(mesh, cell, (0, 1), (middle - toTail, across), color, (middle + toTail, across), color);

    /// <summary>The part of a cell between two of its rows, from 0 to 1, laid between two places of a body.</summary>
    public void Add(MeshBuilder mesh, int cell, (float Front, float Back) rows, (Vector2 Middle, Vector2 Across) front,
        uint frontColor, (Vector2 Middle, Vector2 Across) back, uint backColor)
    {
        (Vector2 min, Vector2 max) = AcquireCacheUVs(cell);
        min = m_Corner + m_Size * min;
        max = m_Corner + m_Size * max;
        float top = float.Lerp(min.Y, max.Y, rows.Front), bottom = float.Lerp(min.Y, max.Y, rows.Back);
        Span<Vertex> corners = mesh.Quad();
        corners[0] = new Vertex(back.Middle + back.Across, backColor, new Vector2(max.X, bottom));
        corners[1] = new Vertex(back.Middle - back.Across, backColor, new Vector2(min.X, bottom));
        corners[2] = new Vertex(front.Middle - front.Across, frontColor, new Vector2(min.X, top));
        corners[3] = new Vertex(front.Middle + front.Across, frontColor, new Vector2(max.X, top));
    }

    (Vector2 Min, Vector2 Max) AcquireCacheUVs(int cell)
    {
        while (m_Cells.Count <= cell)
        {
            // The settings count texture coordinates upwards.
            Vector2 min = GameSettings.Inst.TransformUV(m_Type, m_Cells.Count, Vector2.Zero),
                max = GameSettings.Inst.TransformUV(m_Type, m_Cells.Count, Vector2.One);
            m_Cells.Add((min with { Y = 1 - min.Y }, max with { Y = 1 - max.Y }));
        }
        return m_Cells[Math.Max(cell, 0)];
    }

    /// <summary>How much larger a match shows everything than it is meant to be seen: its camera goes back as the own snake grows.</summary>
    static float Nearness => PlayerCamera.Inst is { } camera ? Canvas.Width / (2 * Sprite.PerSceneUnit * camera.Camera.HalfSize.X) : 1;

    static float UnitSize(GameSettings.TexType type) => type switch
    {
        GameSettings.TexType.Skin => GameSettings.Inst.m_SkinUnitSize,
        GameSettings.TexType.Glow => GameSettings.Inst.m_GlowUnitSize,
        _ => GameSettings.Inst.m_RopeUnitSize,
    };
}
