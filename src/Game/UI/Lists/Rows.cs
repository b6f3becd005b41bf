using GameMessages;

namespace Game;

/// <summary>Fills an object with a row for each of a few things. Long lists belong into a <see cref="LightUI.UIDataScrollView"/>.</summary>
public static class Rows
{
    /// <summary>Rows are used again. One whose drawing throws is logged and hidden, and the others go on. Answers the rows, in order.</summary>
    public static List<TRow> Fill<TRow, TData>(this SceneObject container, TRow template, IEnumerable<TData>? items, Action<TRow, TData> draw)
        where TRow : Component
    {
        TData[] data = [.. items ?? []];
        List<TRow> rows = container.Fill(template, data.Length);
        for (int i = 0; i < rows.Count; i++)
        {
            try { draw(rows[i], data[i]); }
            catch (Exception error)
            {
                Log.Exception(error, $"Row {i} of {container}");
                rows[i].Owner.SetActive(false);
            }
        }
        return rows;
    }

    /// <summary>So many rows, for the caller to draw. The container holds nothing else, but may begin with the template.</summary>
    public static List<TRow> Fill<TRow>(this SceneObject container, TRow template, int count) where TRow : Component
    {
        UIBlockBatching pool = container.GetOrAdd<UIBlockBatching>();
        pool.m_HaveTemplate = template.Owner.Parent == container;
        return pool.ArrangeT(Told.Count(count), template);
    }

    /// <summary>A tile for each item.</summary>
    public static List<DropItemUI> Fill(this SceneObject container, DropItemUI tile, IEnumerable<ItemInfo>? items) =>
        container.Fill(tile, items, static (row, item) => row.SetInfo(item));
}
