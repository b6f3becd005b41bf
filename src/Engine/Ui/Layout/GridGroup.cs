using System.Numerics;

namespace Engine;

/// <summary>Places its children in cells of one size: row by row, or column by column.</summary>
public sealed class GridGroup : LayoutGroup
{
    public Vector2 CellSize { get; set => Set(ref field, value); } = new(100);
    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>Cells in a row, or in a column; 0 for as many as fit.</summary>
    public int PerLine { get; set => Set(ref field, value); }

    /// <summary>Fills a column before the next, as a list does that scrolls sideways.</summary>
    public bool Columns { get; set => Set(ref field, value); }

    /// <summary>Aligns a last line that isn't full by itself, instead of below the first cells.</summary>
    public bool AlignsLastLine { get; set => Set(ref field, value); }

    /// <summary>So many lines are to fill the scroll view around it: its cells get lower or higher for that, as far as <see cref="Stretch"/> lets them.</summary>
    public int Lines { get; set => Set(ref field, value); }

    /// <summary>The least and the greatest share of their height. Cells never grow where further lines would be pushed out of sight.</summary>
    public Vector2 Stretch { get; set => Set(ref field, value); } = new(.76f, 1.3f);

    /// <summary>The size that its cells have.</summary>
    public Vector2 Cell
    {
        get
        {
            if (Lines <= 0 || Owner.GetAbove<ScrollRect>() is not { } list) return CellSize;
            float around = Padding.Both(1);
            if (Owner != list.Content && Owner.Parent?.Get<LayoutGroup>() is { } column) around += column.Padding.Both(1);
            float room = (list.View.CurrentSize().Y - around + Spacing.Y) / Lines - Spacing.Y;
            float most = LinesFor(CellsInLine(Members.Count)) > Lines ? 1 : Stretch.Y;
            return CellSize with { Y = Math.Clamp(room, Stretch.X * CellSize.Y, most * CellSize.Y) };
        }
    }

    int Along => Columns ? 1 : 0;

    protected override SizeWish Measure(int axis)
    {
        if (Members.Count == 0) return new(Padding.Both(axis), Padding.Both(axis));
        int perLine = Math.Min(CellsInLine(Members.Count), Members.Count);
        int cells = axis == Along ? perLine : LinesFor(perLine);
        float length = Length(cells, axis);
        return new(axis == Along && PerLine <= 0 ? Length(1, axis) : length, length);
    }

    protected override void Place(int axis, float size)
    {
        int perLine = Math.Max(Math.Min(CellsInLine(Members.Count), Members.Count), 1);
        float length = Cell[axis], step = length + Spacing[axis];
        float free = size - Length(axis == Along ? perLine : LinesFor(perLine), axis);
        float start = Padding.Before(axis) + free * ChildAlignment.Share()[axis];
        int inLastLine = Members.Count % perLine;
        float lastLine = AlignsLastLine && axis == Along ? (perLine - inLastLine) * step * ChildAlignment.Share()[axis] : 0;
        for (int i = 0; i < Members.Count; i++)
        {
            int cell = axis == Along ? i % perLine : i / perLine;
            Members[i].Put(axis, start + cell * step + (i >= Members.Count - inLastLine ? lastLine : 0), length);
        }
    }

    float Length(int cells, int axis) => Padding.Both(axis) + cells * (Cell + Spacing)[axis] - Spacing[axis];

    int LinesFor(int perLine) => (Members.Count + perLine - 1) / perLine;

    /// <summary>The group's length decides, which a column has only after the widths were placed; a group without any takes all in one line.</summary>
    int CellsInLine(int all)
    {
        if (PerLine > 0) return PerLine;
        float space = Owner.CurrentSize()[Along] - Padding.Both(Along), step = (CellSize + Spacing)[Along];
        if (space <= 0 || step <= 0) return all;
        return Math.Max((int)((space + Spacing[Along] + .001f) / step), 1);
    }
}
