using System.Numerics;

namespace Engine;

/// <summary>Places its children in cells of one size: row by row, or column by column.</summary>
public sealed class GridGroup : LayoutGroup
{
    Vector2 m_CellSize = new(100), m_Spacing;
    int m_PerLine;
    bool m_Columns, m_AlignsLastLine;

    public Vector2 CellSize { get => m_CellSize; set => Set(ref m_CellSize, value); }
    public Vector2 Spacing { get => m_Spacing; set => Set(ref m_Spacing, value); }

    /// <summary>Cells in a row, or in a column; 0 for as many as fit.</summary>
    public int PerLine { get => m_PerLine; set => Set(ref m_PerLine, value); }

    /// <summary>Fills a column before the next, as a list does that scrolls sideways.</summary>
    public bool Columns { get => m_Columns; set => Set(ref m_Columns, value); }

    /// <summary>Aligns a last line that isn't full by itself, instead of below the first cells.</summary>
    public bool AlignsLastLine { get => m_AlignsLastLine; set => Set(ref m_AlignsLastLine, value); }

    int Along => m_Columns ? 1 : 0;

    protected override SizeWish Measure(int axis)
    {
        if (Members.Count == 0) return new(Padding.Both(axis), Padding.Both(axis));
        int perLine = Math.Min(CellsInLine(Members.Count), Members.Count);
        int cells = axis == Along ? perLine : LinesFor(perLine);
        float length = Length(cells, axis);
        return new(axis == Along && m_PerLine <= 0 ? Length(1, axis) : length, length);
    }

    protected override void Place(int axis, float size)
    {
        int perLine = Math.Max(Math.Min(CellsInLine(Members.Count), Members.Count), 1);
        float free = size - Length(axis == Along ? perLine : LinesFor(perLine), axis);
        float start = Padding.Before(axis) + free * ChildAlignment.Share()[axis], step = (m_CellSize + m_Spacing)[axis];
        int inLastLine = Members.Count % perLine;
        float lastLine = m_AlignsLastLine && axis == Along ? (perLine - inLastLine) * step * ChildAlignment.Share()[axis] : 0;
        for (int i = 0; i < Members.Count; i++)
        {
            int cell = axis == Along ? i % perLine : i / perLine;
            Members[i].Put(axis, start + cell * step + (i >= Members.Count - inLastLine ? lastLine : 0), m_CellSize[axis]);
        }
    }

    float Length(int cells, int axis) => Padding.Both(axis) + cells * (m_CellSize + m_Spacing)[axis] - m_Spacing[axis];

    int LinesFor(int perLine) => (Members.Count + perLine - 1) / perLine;

    /// <summary>The group's length decides, which a column has only after the widths were placed; a group without any takes all in one line.</summary>
    int CellsInLine(int all)
    {
        if (m_PerLine > 0) return m_PerLine;
        float space = Owner.CurrentSize()[Along] - Padding.Both(Along), step = (m_CellSize + m_Spacing)[Along];
        if (space <= 0 || step <= 0) return all;
        return Math.Max((int)((space + m_Spacing[Along] + .001f) / step), 1);
    }
}
