using Game;

namespace Tools.Looks;

/// <summary>
/// Writes the tables that describe one thing from several sides (a skin, its body, its offers, its items) from one short row
/// for each, so that they can't disagree. The short rows lie in the folder Rows; change those, never the result.
/// </summary>
static partial class LookTables
{
    const string c_Sources = "tools/Looks/Rows", c_Target = "content/tables";

    static readonly List<DropItem> s_Items = [];

    public static void Write()
    {
        foreach (ItemRow row in Read<ItemRow>("items"))
            Add(row.Id, row.Type, row.Name, row.Icon, row.Quality, row.TypeId, row.Tips);
        // Card bags and the wheel of the battle royale.
        foreach (DropItem item in s_Items.Where(static item => item.Type == DropItemType.BRSkillPiece)) item.ObtainChannel = [30, 31];
        WriteSkins();
        List<SkinEvolutionInfo> evolution = Evolution();
        Save("Evolution", evolution, "皮肤进化");
        WriteOrnaments([.. evolution.Select(static step => step.ItemId)]);
        WritePendants();
        WriteSocial();
        WriteHomeland();
        Save("DropItem", s_Items.OrderBy(item => item.Id));
    }

    static void Add(int id, DropItemType type, string name, string icon, int quality, int typeId, string tips, string? title = null, int seconds = -1) =>
        s_Items.Add(Item(id, type, name, icon, quality, typeId, tips, title, seconds));

    static void AddTerms(Term[] terms, DropItem look) => s_Items.AddRange(terms.Select(term => term.Item(look)));

    static DropItem Item(int id, DropItemType type, string name, string icon, int quality, int typeId, string tips, string? title = null, int seconds = -1) =>
        new()
        {
            Id = id, Type = type, Name = name, Icon = icon, Frame = Frame(quality), TypeId = typeId, Tips = tips, Title = title, Seconds = seconds,
        };

    static string Frame(int quality) => quality switch
    {
        1 => "GreenFrame",
        2 => "BlueFrame",
        3 => "PurpleFrame",
        4 => "OrangeFrame",
        5 => "RedFrame",
        _ => "",
    };

    static List<T> Read<T>(string name) where T : class, new() => ReadFile<T>($"{c_Sources}/{name}.csv");

    static List<T> ReadFile<T>(string path, int startLine = 0) where T : class, new()
    {
        List<T> rows = [];
        CSVReader.LoadCSVTable(File.ReadAllText(path), ref rows, startLine);
        return rows;
    }

    static void Save<T>(string name, IEnumerable<T> rows, params string[] titles) where T : new() =>
        File.WriteAllText($"{c_Target}/{name}.csv", CSVWriter.Write(rows, titles));

    sealed class ItemRow : IdBased
    {
        public DropItemType Type;
        public string Name = "", Icon = "", Tips = "";
        public int Quality, TypeId;
    }
}
