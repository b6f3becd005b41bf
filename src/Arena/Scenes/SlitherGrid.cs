namespace Zavur_Uraz;

/// <summary>
/// The broad phase, which snakes can be near a place: a coarse grid over the arena with one bit a snake in each cell that its box touches.
/// Answers come in the order of the scene's list, on which the outcome of a step depends.
/// </summary>
sealed class SlitherGrid
{
    const int c_MaxCells = 64;
    const float c_CellSize = 8;
    const int c_WordBits = 64;

    readonly record struct Area(int MinX, int MinY, int MaxX, int MaxY);

    readonly List<Area> m_Areas = [];
    /// <summary>Cells along each side.</summary>
    int m_Cells;
    float m_CellSize;
    int m_Words = 1;
    ulong[] m_Bits = [];

    public void Initialize(float arenaSize)
    {
        m_Cells = (int)Math.Clamp(arenaSize / c_CellSize, 1, c_MaxCells);
        m_CellSize = MathF.Max(arenaSize / m_Cells, 0.01f);
        m_Bits = new ulong[m_Cells * m_Cells * m_Words];
        m_Areas.Clear();
    }

    public void Clear()
    {
        m_Areas.Clear();
        Array.Clear(m_Bits);
    }

    /// <summary>Notes where the snake at this place of the list is now.</summary>
    public void Place(int index, AABB box)
    {
        Area area = Cover(box.min, box.max);
        if (index == m_Areas.Count) m_Areas.Add(area);
        else if (m_Areas[index] == area) return;
        else Mark(index, m_Areas[index], false);

        if (index >= m_Words * c_WordBits) Widen();
        m_Areas[index] = area;
        Mark(index, area, true);
    }

    /// <summary>Refills <paramref name="found"/> with the snakes whose cells the box touches.</summary>
    public void Find(Vector2 min, Vector2 max, List<Slither> slithers, List<Slither> found)
    {
        found.Clear();
        Area area = Cover(min, max);
        for (int word = 0; word * c_WordBits < slithers.Count; word++)
        {
            ulong bits = 0;
            for (int y = area.MinY; y <= area.MaxY; y++)
                for (int x = area.MinX; x <= area.MaxX; x++)
                    bits |= m_Bits[(x + y * m_Cells) * m_Words + word];
            for (; bits != 0; bits &= bits - 1) found.Add(slithers[word * c_WordBits + BitOperations.TrailingZeroCount(bits)]);
        }
    }

    Area Cover(Vector2 min, Vector2 max) => new(Cell(min.X), Cell(min.Y), Cell(max.X), Cell(max.Y));

    int Cell(float coordinate) => (int)Math.Clamp(coordinate / m_CellSize, 0, m_Cells - 1);

    void Mark(int index, Area area, bool present)
    {
        ulong bit = 1UL << index % c_WordBits;
        for (int y = area.MinY; y <= area.MaxY; y++)
            for (int x = area.MinX; x <= area.MaxX; x++)
            {
                ref ulong word = ref m_Bits[(x + y * m_Cells) * m_Words + index / c_WordBits];
                if (present) word |= bit;
                else word &= ~bit;
            }
    }

    void Widen()
    {
        m_Words *= 2;
        m_Bits = new ulong[m_Cells * m_Cells * m_Words];
        for (int i = 0; i < m_Areas.Count; i++) Mark(i, m_Areas[i], true);
    }
}
