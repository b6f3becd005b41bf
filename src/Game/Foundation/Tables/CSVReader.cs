using System.Reflection;
using GameMessages;

namespace Game;

/// <summary>
/// Reads tables: lines of cells between commas, below a header that names the fields of a row's class. Columns that name
/// no field, or say "[Skip]", are notes for authors, as are the lines above the header. A cell that can't be read is logged
/// and leaves its field as it was; a table whose shape is wrong throws before anything has changed. Main thread only.
/// </summary>
public static class CSVReader
{
    static readonly List<string> s_Cells = [];

    /// <summary>Told of columns that are neither a field nor marked as a note, for checks: most are misspelt.</summary>
    public static Action<Type, string>? ColumnIgnored;

    static CSVReader()
    {
        Values.Register(typeof(ItemInfo), static text =>
        {
            string[] pair = text.Split('*');
            return new ItemInfo { itemID = int.Parse(pair[0]), itemCount = int.Parse(pair[1]) };
        });
        Values.Register(typeof(ItemInfo[]), static text => Array.ConvertAll(text.Split('|'), LenientItem));
    }

    // In lists, what isn't a number counts as 0.
    static ItemInfo LenientItem(string text)
    {
        string[] pair = text.Split('*');
        _ = int.TryParse(pair[0], out int id);
        int count = 0;
        if (pair.Length > 1) _ = int.TryParse(pair[1], out count);
        return new ItemInfo { itemID = id, itemCount = count };
    }

    /// <summary>The cells of a line, still in their quotes. The list is used again by the next call.</summary>
    public static List<string> SplitCsvLineFast(string csvText)
    {
        s_Cells.Clear();
        int last = -1;
        bool quoted = false;
        for (int i = 0; i < csvText.Length; i++)
        {
            if (csvText[i] == '"') quoted = !quoted;
            if (csvText[i] != ',' || quoted) continue;
            s_Cells.Add(csvText.AsSpan(last + 1, i - last).Trim(" ,").ToString());
            last = i;
        }
        if (last + 1 < csvText.Length) s_Cells.Add(csvText.AsSpan(last + 1).Trim().ToString());
        return s_Cells;
    }

    /// <summary>All cells by column and line, as wide as the line <paramref name="startline"/>. Empty cells are null, empty lines don't count.</summary>
    public static string?[,] SplitCsvGrid(string csvText, int startline)
    {
        string[] lines = csvText.Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length <= startline) throw new FormatException("The table has no header.");
        int width = SplitCsvLineFast(lines[startline]).Count;
        var grid = new string?[width, lines.Length];
        for (int line = 0; line < lines.Length; line++)
        {
            List<string> cells = SplitCsvLineFast(lines[line]);
            for (int column = 0; column < cells.Count; column++)
            {
                if (cells[column].Length == 0) continue;
                if (column >= width) throw new FormatException($"Row {line + 1} is wider than the header.");
                grid[column, line] = Unquoted(cells[column]);
            }
        }
        return grid;
    }

    static string Unquoted(string cell)
    {
        if (!cell.Contains('"')) return cell;
        cell = cell.Replace("\"\"", "\"");
        if (cell.Length > 1 && cell[0] == '"') cell = cell[1..];
        if (cell.Length > 1 && cell[^1] == '"') cell = cell[..^1];
        return cell;
    }

    /// <summary>A cell's value, or null for a type that no cell can write.</summary>
    public static object? ParseTypeValue(Type field_type, string val)
    {
        if (Values.Parser(field_type) is { } parse) return parse(val);
        LogUtility.LogWarning("Unknonw field type:" + field_type.Name);
        return null;
    }

    public static object? ParseTypeValue(Type field_type, CSVAttribute attribute, string val)
    {
        if (field_type != typeof(int)) return null;
        if (!attribute.objType.IsEnum) return Values.Parse(val, typeof(int));
        int flags = 0;
        if (val.Length > 0)
            foreach (string piece in val.Split('|')) flags |= Convert.ToInt32(Enum.Parse(attribute.objType, piece));
        return flags;
    }

    public static void LoadCSVTable<T>(string csvTable, ref List<T> result, int startline) where T : class, new() =>
        result = Load<List<T>, T>(csvTable, startline);

    public static void LoadCSVTable<T>(string csvTable, ref IdBasedList<T> result, int startline) where T : IdBased, new() =>
        result = Load<IdBasedList<T>, T>(csvTable, startline);

    /// <summary>One line, strictly: a cell that can't be read, or a column that names no field, throws. Null for an empty line.</summary>
    public static T? ReadRow<T>(string header, string line) where T : class, new()
    {
        if (line.AsSpan().Trim(" ,").IsEmpty) return null;
        string?[,] grid = SplitCsvGrid($"{header}\n{line}", 0);
        T row = new();
        for (int i = 0; i < grid.GetLength(0); i++)
        {
            if (grid[i, 0] is not { } name || name.Contains("[Skip]")) continue;
            FieldInfo field = MemberMap.Of(typeof(T)).Field(name) ?? throw new FormatException($"{name}?");
            try
            {
                if (grid[i, 1] is { } cell) new CSVColumn(i, field).Set(row, cell);
            }
            catch (Exception error) { throw new FormatException($"{name} = {grid[i, 1]}?", error); }
        }
        return row;
    }

    static TList Load<TList, T>(string csvTable, int startline) where TList : List<T>, new() where T : class, new()
    {
        string?[,] grid = SplitCsvGrid(csvTable, startline);
        List<CSVColumn> columns = Bind(grid, startline, typeof(T));
        int height = grid.GetLength(1);
        var rows = new TList { Capacity = height - startline - 1 };
        for (int line = startline + 1; line < height; line++)
        {
            var row = new T();
            if (Fill(row, columns, grid, line, csvTable)) rows.Add(row);
        }
        return rows;
    }

    static List<CSVColumn> Bind(string?[,] grid, int startline, Type type)
    {
        var columns = new List<CSVColumn>();
        for (int i = 0; i < grid.GetLength(0); i++)
        {
            if (grid[i, startline] is not { } name || name.Contains("[Skip]")) continue;
            if (MemberMap.Of(type).Field(name) is { } field) columns.Add(new CSVColumn(i, field));
            else ColumnIgnored?.Invoke(type, name);
        }
        return columns;
    }

    /// <summary>Tells whether the line held anything.</summary>
    static bool Fill(object row, List<CSVColumn> columns, string?[,] grid, int line, string csvTable)
    {
        bool any = false;
        foreach (CSVColumn column in columns)
        {
            if (grid[column.Index, line] is not { } cell)
            {
                column.SetEmpty(row);
                continue;
            }
            any = true;
            try { column.Set(row, cell); }
            catch (Exception error)
            {
                string title = csvTable.Split('\n', 2)[0];
                LogUtility.LogWarning($"{title}\r\nRow {line + 1}, Col {column.Index + 1} : {error.Message}");
            }
        }
        return any;
    }

    /// <summary>Fills the public static fields of a class from a table of two columns, name and value. A field without a value keeps its own.</summary>
    public static void LoadCSVObjectStatic<T>(string csvTable, int startline)
    {
        string?[,] grid = SplitCsvGrid(csvTable, startline);
        if (grid.GetLength(0) < 2) throw new FormatException("The table has no second column.");
        var values = new Dictionary<string, string?>();
        for (int line = startline; line < grid.GetLength(1); line++)
            if (grid[0, line] is { } key) values.Add(key, grid[1, line]);

        foreach (FieldInfo field in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static).OrderBy(field => field.MetadataToken))
        {
            if (values.GetValueOrDefault(field.Name) is { } value) field.SetValue(null, ParseTypeValue(field.FieldType, value));
            else LogUtility.LogWarning($"{typeof(T).Name}:Can't find filed:{field.Name}");
        }
    }
}
