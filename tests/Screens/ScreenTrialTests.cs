/*
 * Puts a page with one known fault behind a button and checks that ScreenTrial reports it. Each
 * case writes a template file, registers this assembly so that the template can name FaultyPage,
 * loads the folder and logs in, all before the trial runs. Markup faults come from the hidden
 * text, and faults of behaviour from m_Fault, which FaultyPage reads on entering.
 */
using Engine;
using Game;

namespace Tests;

/// <summary>A page with a fault of behaviour for each number.</summary>
public class FaultyPage : UIEventListener
{
    public int m_Fault;

    public override void OnEnterUI(int param)
    {
        // At 0 no branch is taken, so the markup cases get a page that behaves. Number 3 leaves
        // {1} without an argument.
        if (m_Fault == 1) this.Every(1, 1, Tick);
        if (m_Fault == 2) LocalPlayerDatabase.OnSettingsChanged += Ask;
        if (m_Fault == 3) StringUtility.Format("{0} {1}", 1);
    }

    void Tick() { }
    void Ask() => LocalPlayerDatabase.HeartBeat();
}

/// <summary>The test of screens finds what it promises to find.</summary>
public class ScreenTrialTests : PlayingTest
{
    /// <summary>
    /// This is a plain string, so {0} stays as written until the test replaces it with the markup
    /// of the case.
    /// </summary>
    const string c_Second = """<Object name="Second" active="no" margin="0">{0}</Object><Button anchor="bottom" text="换" click="#Second:Object.SetActive(true)" />""";

    /// <summary>
    /// The first row is the counterpart of the rest: a page in order must yield an empty list, or
    /// the trial cries wolf.
    /// </summary>
    [Theory]
    [InlineData(0, """<Text text="好" /><Text text="很好" at="0 100" />""", null)]
    [InlineData(0, """<Text text="还剩{0}天" />""", "nobody filled")]
    [InlineData(0, """<Text text="上面的字" /><Text text="下面的字" at="20 10" />""", "overlap")]
    [InlineData(0, """<Text text="下面的字" /><Image sprite="star" size="96 96" />""", "covers a part")]
    [InlineData(0, """<Text text="下面的字" /><Image sprite="coin" size="300 300" at="170 0" />""", "covers a part")]
    [InlineData(0, """<Text text="好" at="0 -200" /><Image sprite="red-packet" size="288 288" />""", "red-packet-large is finer")]
    [InlineData(0, """<Text text="外面的字" at="940 0" />""", "leaves the screen")]
    [InlineData(0, """<Text text="小字" font="12" />""", "letters of 12")]
    [InlineData(0, """<Button text="按" />""", "does nothing")]
    [InlineData(1, "", "still ticks")]
    [InlineData(2, "", "asks the servers")]
    [InlineData(3, "", "Warning: {0} {1}")]
    public void What_is_wrong_behind_a_button_is_found(int fault, string hidden, string? found)
    {
        string folder = Directory.CreateDirectory(Path.Combine(Files.Data, "screens")).FullName;
        File.WriteAllText(Path.Combine(folder, "Faulty.xml"),
            $"""<Template name="Faulty" from="Page" title="试" is="FaultyPage" m_Fault="{fault}">{c_Second.Replace("{0}", hidden)}</Template>""");
        Types.Register(typeof(FaultyPage).Assembly);
        Templates.AddFolder(folder);
        LogIn();

        List<string> faults = new ScreenTrial("Faulty", Device, Press).Run();

        // A fragment of one message is enough here, so further faults in the list don't fail the
        // case.
        if (found == null) Assert.Empty(faults);
        else Assert.Contains(faults, each => each.Contains(found));
    }

    public override void Dispose()
    {
        // Loaded templates outlive the test unless they are forgotten.
        Templates.Forget();
        base.Dispose();
    }
}
