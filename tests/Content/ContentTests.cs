using System.Reflection;
using System.Text;
using Engine;
using Game;

namespace Tests;

/// <summary>Holds what artists and designers edit to what the code expects of it. Each fault names its file and line.</summary>
public class ContentTests : EngineTest
{
    public ContentTests()
    {
        DataFaults.Forget();
        GameContent.Register();
        Errors.Clear();
    }

    [Fact]
    public void Every_template_resolves()
    {
        foreach (string name in Templates.Names.ToList()) Templates.Find(name);
        AssertNoFaults();
    }

    [Fact]
    public void Every_state_graph_and_every_sound_can_be_read()
    {
        StateGraph.CheckAll();
        foreach (string name in Sounds.Names) Sounds.Find(name);
        AssertNoFaults();
    }

    void AssertNoFaults()
    {
        Errors.Clear();
        Assert.True(DataFaults.Found.Count == 0, "\n" + string.Join('\n', DataFaults.Found));
    }

    /// <summary>Two drawings of one name would hide each other, and what can't be read is seen as a grey box.</summary>
    [Fact]
    public void Every_drawing_has_its_own_name_and_can_be_read()
    {
        string[] drawings = [.. Directory.EnumerateFiles(Content.Folder("art"), "*.svg", SearchOption.AllDirectories)];
        string[] names = [.. drawings.Select(static file => Path.GetFileNameWithoutExtension(file))];
        string[] further = [.. File.ReadLines(Path.Combine(Content.Folder("art"), "names.txt")).Select(static line => line.Split(' ')[0])];
        Assert.Empty(names.Concat(further).GroupBy(static name => name).Where(static same => same.Count() > 1).Select(static same => same.Key));
        Assert.All(further, static name => Assert.True(Sprites.Has(name), name));
        foreach (string name in names) Sprites.Find(name);
        Assert.Empty(Errors);
        Sources.AssertNone(Sprites.Faults(), "These can't be drawn:");
    }

    /// <summary>Columns are spelt as their fields, cells can be read, ids and drawings exist.</summary>
    [Fact]
    public void Every_table_fits_the_others()
    {
        List<string> faults = [];
        CSVReader.ColumnIgnored = (type, column) => faults.Add($"{type.Name} has no column {column}");
        new GameSettings().ReLoadLocalResources();
        CSVReader.ColumnIgnored = null;
        faults.AddRange(Errors);
        Errors.Clear();
        faults.AddRange(TableCheck.Faults(Sprites.Has));
        Assert.True(faults.Count == 0, "\n" + string.Join('\n', faults));
    }

    /// <summary>Screens fill in names and numbers; a stray brace would keep them from opening.</summary>
    [Fact]
    public void Every_text_is_there_and_can_be_filled()
    {
        new GameSettings().ReLoadLocalization();
        foreach (FieldInfo field in typeof(Localization).GetFields())
        {
            string text = (string)field.GetValue(null)!;
            Assert.NotEqual("", text);
            Assert.False(text.Contains("\\n", StringComparison.Ordinal), $"{field.Name}: in a table a line ends with <br>.");
            CompositeFormat.Parse(text);
        }
        Assert.Empty(Errors);
    }
}
