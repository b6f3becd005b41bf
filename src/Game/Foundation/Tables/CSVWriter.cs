using System.Reflection;
using System.Text;
using GameMessages;

namespace Game;

/// <summary>Writes rows as a table that <see cref="CSVReader"/> reads back. A column in which no row says anything is left out.</summary>
public static class CSVWriter
{
    /// <summary>The lines above the header are for authors; their number must be what the table's reader skips.</summary>
    public static string Write<T>(IEnumerable<T> rows, params string[] titles) where T : new()
    {
        T fresh = new();
        T[] all = [.. rows];
        FieldInfo[] columns = [.. MemberMap.Of(typeof(T)).Fields
            .Where(field => Array.Exists(all, row => Cell(field, row) != Cell(field, fresh)))];

        var table = new StringBuilder();
        foreach (string title in titles) table.Append(title).Append('\n');
        table.AppendJoin(',', columns.Select(column => column.Name)).Append('\n');
        foreach (T row in all) table.AppendJoin(',', columns.Select(column => Quoted(Cell(column, row)))).Append('\n');
        return table.ToString();
    }

    internal static string Cell<T>(FieldInfo field, T row) => field.GetValue(row) switch
    {
        ItemInfo item => Item(item),
        ItemInfo[] items => string.Join('|', items.Select(Item)),
        var value => Values.Text(value),
    };

    static string Item(ItemInfo item) => $"{item.itemID}*{item.itemCount}";

    internal static string Quoted(string cell) => cell.Contains(',') || cell.Contains('"') ? $"\"{cell.Replace("\"", "\"\"")}\"" : cell;
}
