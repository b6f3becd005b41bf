namespace Game;

/// <summary>On a grid that scrolls up and down: as long as all its cells are in sight, they grow to fill the view, and their rows stand evenly in it.</summary>
public class RoomyCells : Component
{
    /// <summary>For less growth than this the rows aren't broken up.</summary>
    const float c_Least = 1.15f;

    /// <summary>The share of its height by which a cell may grow taller without growing wider.</summary>
    const float c_Taller = .25f;

    public ScrollRect m_View;

    /// <summary>How many times its size a cell may grow to.</summary>
    public float m_Most = 1.6f;

    Vector2 m_Cell, m_Spacing, m_Room;
    Padding m_Padding;
    int m_Count;

    protected override void OnCreated()
    {
        GridGroup grid = Owner.Get<GridGroup>()!;
        (m_Cell, m_Spacing, m_Padding) = (grid.CellSize, grid.Spacing, grid.Padding);
    }

    protected override void OnLateFrame()
    {
        int count = 0;
        foreach (SceneObject cell in Owner.Children) count += cell.ActiveSelf ? 1 : 0;
        Vector2 room = m_View.View.Size;
        if (count == m_Count && room == m_Room) return;
        (m_Count, m_Room) = (count, room);
        if (count > 0) Fit(Owner.Get<GridGroup>()!);
    }

    void Fit(GridGroup grid)
    {
        Padding around = m_View.Content!.Get<LayoutGroup>()!.Padding;
        Vector2 free = m_Room - new Vector2(around.Left + around.Right + m_Padding.Left + m_Padding.Right,
            around.Top + around.Bottom + m_Padding.Top + m_Padding.Bottom);
        float growth = Enumerable.Range(1, m_Count).Max(perLine => GrowthFor(perLine, free));
        grid.CellSize = m_Cell * (growth < c_Least ? 1 : Math.Min(growth, m_Most));

        Vector2 step = grid.CellSize + m_Spacing;
        int fitting = Math.Max((int)((free.X + m_Spacing.X + 1) / step.X), 1), lines = (m_Count + fitting - 1) / fitting;
        float rest = free.Y + m_Spacing.Y - lines * step.Y;
        bool inSight = rest >= 0;
        if (inSight)
        {
            float taller = Math.Min(rest / lines, grid.CellSize.Y * c_Taller);
            grid.CellSize = grid.CellSize with { Y = grid.CellSize.Y + taller };
            rest -= taller * lines;
        }
        // Five stand as three and two, not as four and one.
        grid.PerLine = inSight ? (m_Count + lines - 1) / lines : 0;
        grid.AlignsLastLine = inSight;
        float gap = inSight ? rest / (lines + 1) : 0;
        grid.Spacing = m_Spacing with { Y = m_Spacing.Y + gap };
        grid.Padding = m_Padding with { Top = m_Padding.Top + gap, Bottom = m_Padding.Bottom + gap };
    }

    float GrowthFor(int perLine, Vector2 free)
    {
        int lines = (m_Count + perLine - 1) / perLine;
        Vector2 cell = (free + m_Spacing) / new Vector2(perLine, lines) - m_Spacing;
        return Math.Min(cell.X / m_Cell.X, cell.Y / m_Cell.Y);
    }
}
