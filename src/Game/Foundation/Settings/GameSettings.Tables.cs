using System.Reflection;

namespace Game;

// Loads the texts and the tables.
public partial class GameSettings
{
    public DynamicTextAsset m_LocalizationTable = new("texts/Localization.csv");
    public DynamicTextAsset m_Aniversary4Config = new("texts/Aniversary4Config.json");

    /// <summary>All tables have been loaded once.</summary>
    public static bool HasTables { get; private set; }

    /// <summary>Loads the texts. A text that a newer table lacks stays as it was.</summary>
    public void ReLoadLocalization()
    {
        try { CSVReader.LoadCSVObjectStatic<Localization>(m_LocalizationTable.text ?? "", 0); }
        catch (Exception error) { Log.Exception(error, m_LocalizationTable.m_Name); }
    }

    /// <summary>Loads the texts and all tables. A table that can't be read is logged and keeps its former rows.</summary>
    public void ReLoadLocalResources()
    {
        ReLoadLocalization();
        foreach (FieldInfo field in typeof(LocalResources).GetFields().OrderBy(static field => field.MetadataToken))
            if (field.GetCustomAttribute<TableAttribute>() is { } table) Load(field, table);

        for (int i = LocalResources.HangWidgetTable.Count - 1; i >= 0; i--)
            if (!LocalResources.HangWidgetTable[i].JudgePlatform) LocalResources.HangWidgetTable.DeleteItem(LocalResources.HangWidgetTable[i]);
        foreach (DirectStoreInfo offer in LocalResources.DirectStoreTable) offer.GlobalLimit = offer.GlobalLimitPhone;
        HasTables = true;
    }

    /// <summary>One table, for who needs it before the others.</summary>
    public static void Load(string name)
    {
        FieldInfo field = typeof(LocalResources).GetField(name)!;
        Load(field, field.GetCustomAttribute<TableAttribute>()!);
    }

    static void Load(FieldInfo field, TableAttribute table)
    {
        string reader = field.FieldType.GetGenericTypeDefinition() == typeof(List<>) ? nameof(ReadRows) : nameof(ReadRowsWithIds);
        MethodInfo read = typeof(GameSettings).GetMethod(reader, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(field.FieldType.GenericTypeArguments);
        try
        {
            object?[] arguments = [table.Source.text ?? "", field.GetValue(null), table.Startline];
            field.SetValue(null, read.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null));
        }
        catch (Exception error) { Log.Exception(error, table.Source.m_Name); }
    }

    static IdBasedList<T> ReadRowsWithIds<T>(string text, IdBasedList<T> rows, int startline) where T : IdBased, new()
    {
        CSVReader.LoadCSVTable(text, ref rows, startline);
        return rows;
    }

    static List<T> ReadRows<T>(string text, List<T> rows, int startline) where T : class, new()
    {
        CSVReader.LoadCSVTable(text, ref rows, startline);
        return rows;
    }
}
