using System.Reflection;
using System.Text;

namespace Game;

/// <summary>
/// Collects changes to tables and writes them, as files that the game loads. A row's class says which table is meant; one that the folder
/// doesn't have yet begins as the game's own. No file changes before all of them have been read and understood.
/// </summary>
public sealed class ExcelManager
{
    readonly Dictionary<string, Sheet> m_Sheets = [];
    readonly List<(string File, byte[] Bytes)> m_Attached = [];

    /// <summary>Puts rows in place of those with the same ids, or at the end.</summary>
    public void ExcelWriteDatas(string path, IEnumerable<IdBased> datas)
    {
        foreach (IdBased row in datas) SheetOf(path, row.GetType()).Put(row);
    }

    /// <summary>Throws a <see cref="FormatException"/> for the game's own rows: its stores, draws and season passes name them.</summary>
    public void ExcelDeleteRows(string path, IEnumerable<IdBased> datas)
    {
        foreach (IdBased row in datas)
        {
            TableAttribute table = TableOf(row.GetType())!.GetCustomAttribute<TableAttribute>()!;
            if (new Sheet(table.Source.Own!, table.Startline).Has(row.Id)) throw new FormatException($"{row.Id}是游戏自带的，不能删除");
            SheetOf(path, row.GetType()).Delete(row.Id);
        }
    }

    /// <summary>A file of another kind that is saved with the tables.</summary>
    public void Attach(string file, byte[] bytes) => m_Attached.Add((file, bytes));

    /// <summary>Where one file can't be written, those before it become again what they were.</summary>
    public void Save()
    {
        List<(string File, byte[]? Before)> written = [];
        try
        {
            foreach ((string file, byte[] bytes) in m_Sheets.Select(static sheet => (sheet.Key, Encoding.UTF8.GetBytes(sheet.Value.ToString())))
                .Concat(m_Attached))
            {
                byte[]? before = Files.Read(file);
                Files.Write(file, bytes);
                written.Add((file, before));
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            foreach ((string file, byte[]? before) in written)
                if (before == null) File.Delete(file);
                else Files.Write(file, before);
            throw;
        }
        foreach ((string file, _) in written) Debugger.Log($"Written: {file}");
    }

    /// <summary>The field of <see cref="LocalResources"/> that holds such rows; null for those that only servers have.</summary>
    public static FieldInfo? TableOf(Type row) =>
        Array.Find(typeof(LocalResources).GetFields(), field => field.IsDefined(typeof(TableAttribute)) && field.FieldType.GenericTypeArguments[0] == row);

    Sheet SheetOf(string path, Type row)
    {
        TableAttribute? table = TableOf(row)?.GetCustomAttribute<TableAttribute>();
        string name = table == null ? EditorConfigPath.m_server_rshop_item + EditorConfigPath.csv : Path.GetFileName(table.Source.m_Name);
        string file = Path.Combine(Files.Home, path, name);
        if (m_Sheets.TryGetValue(file, out Sheet? sheet)) return sheet;
        string text = File.Exists(file) ? DynamicTextAsset.Read(file) : table?.Source.text ?? nameof(IdBased.Id);
        try { return m_Sheets[file] = new Sheet(text, table?.Startline ?? 0); }
        catch (FormatException error) { throw new FormatException($"{name}: {error.Message}", error); }
    }
}
