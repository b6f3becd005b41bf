namespace Game;

/// <summary>The cells of the floor or of a wall. It stands in the middle of cell 0, 0 and draws the marks of the few that are shown.</summary>
public class HomelandCustomGridLayout : Graphic
{
    /// <summary>How far one step along each axis of the grid leads.</summary>
    public float m_XPaceHori, m_XPaceVert, m_YPaceHori, m_YPaceVert;

    /// <summary>A white square, which is slanted and tinted.</summary>
    public Sprite m_Mark;
    public Color m_Green, m_Red, m_Blue;

    [NonSerialized] public int m_XMax = 2, m_YMax = 2;

    /// <summary>The cells that may have a mark.</summary>
    [NonSerialized] public List<HomelandGridItem> m_Shown = [];

    HomelandGridItem[] m_Cells = [];

    public ReadOnlySpan<HomelandGridItem> Cells => m_Cells;

    /// <summary>Makes empty cells for the present size.</summary>
    public void Reset()
    {
        m_Cells = [.. Enumerable.Range(0, m_XMax * m_YMax).Select(i => new HomelandGridItem(i / m_YMax, i % m_YMax))];
        m_Shown.Clear();
        Changed();
    }

    public HomelandGridItem? GetCustomGridItem(int x, int y) =>
        (uint)x < (uint)m_XMax && (uint)y < (uint)m_YMax && x * m_YMax + y < m_Cells.Length ? m_Cells[x * m_YMax + y] : null;

    /// <summary>The middle of a cell, so many units above the ground, in this object's own coordinates.</summary>
    public Vector2 Point(float x, float y, float height) =>
        new(x * m_XPaceHori - y * m_YPaceHori, -x * m_XPaceVert - y * m_YPaceVert + height * HomelandController.m_HeightPace);

    protected override void Build(MeshBuilder mesh)
    {
        foreach (HomelandGridItem cell in m_Shown)
        {
            if (cell.m_GridStatus == HomelandGridStatus.None) continue;
            // What hangs on a wall has no top to mark.
            int height = cell.m_GridStatus is HomelandGridStatus.Red or HomelandGridStatus.Blue && m_YPaceHori != 0 ? cell.m_Height : 0;
            uint color = Vertex.Pack(cell.m_GridStatus switch { HomelandGridStatus.Green => m_Green, HomelandGridStatus.Blue => m_Blue, _ => m_Red });
            (Vector2 from, Vector2 to) = SpriteMesh.Use(mesh, m_Mark, 1);
            Span<Vertex> corners = mesh.Quad();
            corners[0] = new(Point(cell.X - .5f, cell.Y - .5f, height), color, from);
            corners[1] = new(Point(cell.X + .5f, cell.Y - .5f, height), color, new(to.X, from.Y));
            corners[2] = new(Point(cell.X + .5f, cell.Y + .5f, height), color, to);
            corners[3] = new(Point(cell.X - .5f, cell.Y + .5f, height), color, new(from.X, to.Y));
        }
    }
}
