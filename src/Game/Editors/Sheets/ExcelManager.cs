using System.Reflection;

namespace Game;

/// <summary>
/// Collects changes to tables and writes them, as files that the game loads. A row's class says which table is meant; one that the folder
/// doesn't have yet begins as the game's own. No file changes before all of them have been read and understood.
/// </summary>
public sealed class ExcelManager
{
    readonly Dictionary<string, Sheet> m_Sheets = [];

    /// <summary>Puts rows in place of those with the same ids, or at the end.</summary>
    public void ExcelWriteDatas(string path, IEnumerable<IdBased> datas)
    {
        foreach (IdBased row in datas) SheetOf(path, row.GetType()).Put(row);
    }

    public void ExcelDeleteRows(string path, IEnumerable<IdBased> datas)
    {
        foreach (IdBased row in datas) SheetOf(path, row.GetType()).Delete(row.Id);
    }

    /// <summary>Each file is replaced as a whole or not at all.</summary>
    public void Save()
    {
        foreach ((string file, Sheet sheet) in m_Sheets)
        {
            Files.Write(file, sheet.ToString());
            Debugger.Log($"Written: {file}");
        }
    }

    /// <summary>The field of <see cref="LocalResources"/> that holds such rows; null for those that only servers have.</summary>
    public static FieldInfo? TableOf(Type row) =>
        Array.Find(typeof(LocalResources).GetFields(), field => field.IsDefined(typeof(TableAttribute)) && field.FieldType.GenericTypeArguments[0] == row);

    Sheet SheetOf(string path, Type row)
    {
        TableAttribute? table = TableOf(row)?.GetCustomAttribute<TableAttribute>();
        string name = table == null ? EditorConfigPath.m_server_rshop_item + EditorConfigPath.csv : Path.GetFileName(table.Source.m_Name);
        string file = Files.Place(Path.Combine(path, name));
        if (m_Sheets.TryGetValue(file, out Sheet? sheet)) return sheet;
        string text = File.Exists(file) ? File.ReadAllText(file) : table?.Source.text ?? nameof(IdBased.Id);
        try { return m_Sheets[file] = new Sheet(text, table?.Startline ?? 0); }
        catch (FormatException error) { throw new FormatException($"{name}: {error.Message}", error); }
    }
}
