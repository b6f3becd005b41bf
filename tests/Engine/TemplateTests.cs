/*
 * Writes small template files, makes objects from them and checks fields, children and reported
 * faults. The Sample classes are the components that the XML names and fills. Write stores the XML
 * in a folder of this test and adds it to Templates, and Make builds the object below Root.
 * Templates and DataFaults are static, so the constructor and Dispose both empty them. Most tests
 * first demand that no fault was found, and those about faults demand exactly one.
 */
using System.Numerics;
using Engine;

namespace Tests;

public class SampleIcon : Component
{
    public string Name = "";
    public Color Color = Color.White;
    public Signal Clicked = new();
    public Signal<float> Counted = new();
}

/// <summary>
/// Not a component: it is written as an item or child element inside its page, and its icon and
/// signal have to lead to objects of the same copy.
/// </summary>
[Serializable]
public class SampleStep
{
    public float Delay;
    public SampleIcon? Icon;
    public Signal? Done;
}

/// <summary>
/// A reference to a child is filled by name: the child Title goes into m_Title without being
/// mentioned. As m_Title may not be null, a page without such a child is a fault, while m_Tip may
/// stay empty.
/// </summary>
public class SamplePage : Component
{
    public SampleIcon m_Title;
    public SampleIcon? m_Tip;
    public SampleIcon[] m_Stars;
    public List<SampleStep> m_Steps;
    public Curve? m_Growth;
    public SceneObject? m_Row;
    public int[] m_Prices;
    public Vector2 m_Step = new(1, 2);
    public SampleStep m_First = new();
    /// <summary>
    /// Kept out of the template's data; it is only the record by which the tests see which page was
    /// called.
    /// </summary>
    [NonSerialized] public List<string> Heard = [];

    /// <summary>
    /// Called by the signals written in the XML. The word can be left out there, as in Choose(5).
    /// </summary>
    public void Choose(int number, string word = "") => Heard.Add($"{number}{word}");
}

public class SampleSpecialPage : SamplePage
{
    /// <summary>
    /// A property, to show that attributes fill these as well as fields.
    /// </summary>
    public int Level { get; set; }
}

public class SampleSky : Component
{
    /// <summary>
    /// The names must match those of the objects or pictures that show the states. None needs
    /// nothing to show.
    /// </summary>
    public enum Weather { None, Sunny, Rainy }

    public Game.UIState<Weather> m_Sky;
}

public sealed class TemplateTests : EngineTest
{
    readonly string m_Folder = Directory.CreateTempSubdirectory("templates").FullName;

    public TemplateTests()
    {
        Types.Register(typeof(TemplateTests).Assembly);
        // The UIState widgets live in the game's own assembly and have to be known by name as
        // well.
        Types.Register(typeof(Game.UIStateItem).Assembly);
        Templates.Forget();
        DataFaults.Forget();
    }

    public override void Dispose()
    {
        Templates.Forget();
        DataFaults.Forget();
        Directory.Delete(m_Folder, true);
        base.Dispose();
    }

    void Write(string xml, string folder = "a")
    {
        Directory.CreateDirectory(Path.Combine(m_Folder, folder));
        File.WriteAllText(Path.Combine(m_Folder, folder, "Screens.xml"), $"<Templates>\n{xml}\n</Templates>");
        Templates.AddFolder(Path.Combine(m_Folder, folder));
    }

    /// <summary>
    /// The names under sets are shortcuts for whoever uses the template: label goes to the icon's
    /// own Name, tint to the Color of its child Light.
    /// </summary>
    const string c_Icon = """<Template name="Icon" is="SampleIcon" size="96 96"><sets label="name" tint="Light.color" /><Object name="Light" is="SampleIcon" /></Template>""";

    [Fact]
    public void A_derived_template_changes_what_it_inherits()
    {
        Write(c_Icon + """
            <style name="Icon.red" color="#FF0000" tint="#00FF00" />
            <Template name="Page" into="Body" m_Step="3 4">
              <Object name="Body"><Icon name="Old" /></Object>
              <is type="SamplePage"><m_First delay="1" icon="#Title" /></is>
              <Icon name="Title" label="plain" />
              <Object name="Extra" />
            </Template>
            <Template name="SpecialPage" from="Page" level="7">
              <is type="SampleSpecialPage"><m_First delay="2" /></is>
              <change name="Title" label="special" style="red" />
              <remove name="Extra" />
              <Icon name="Tip" />
            </Template>
            """);
        var page = Templates.Make<SampleSpecialPage>("SpecialPage", Root)!;
        Assert.Empty(DataFaults.Found);
        // The subclass takes the place of the inherited SamplePage and is not added beside it.
        Assert.Single(page.Owner.Components);
        Assert.Equal((7, new Vector2(3, 4), "special"), (page.Level, page.m_Step, page.m_Title.Name));
        // The style sets the icon's own color and, through tint, that of the child inside it.
        Assert.Equal("#FF0000FF #00FF00FF", $"{page.m_Title.Color} {page.m_Title.Owner.Find("Light")!.Get<SampleIcon>()!.Color}");
        // Title is the template's own child and stands beside Body. Tip comes from the derived
        // template, so "into" puts it inside Body. Extra is removed.
        Assert.Equal(["Body", "Title"], page.Owner.Children.Select(child => child.Name));
        Assert.Same(page.Owner.Find("Body/Tip"), page.m_Tip!.Owner);
        // The nested record is merged field by field: delay is replaced by 2, and the icon set by
        // the first template stays.
        Assert.Equal((2, page.m_Title), (page.m_First.Delay, page.m_First.Icon));
    }

    [Fact]
    public void A_change_inside_an_element_means_that_elements_own_part()
    {
        Write(c_Icon + """
            <Template name="Page">
              <Icon name="Light" />
              <Icon name="Lamp"><change name="Light" size="5 6" /></Icon>
            </Template>
            """);
        SceneObject page = Templates.Make("Page", Root)!;
        // Both are called Light, but the change stands inside Lamp and reaches only Lamp's. The
        // one beside it keeps the 96 by 96 of the template.
        Assert.Equal((new(96), new Vector2(5, 6)), (page.Find("Light")!.Size, page.Find("Lamp/Light")!.Size));
    }

    [Fact]
    public void Data_of_every_shape_leads_to_the_copy_not_to_the_template()
    {
        Write(c_Icon + """
            <Template name="Row" />
            <Template name="Page">
              <is type="SamplePage" m_Stars="#Star*" m_Row="Row" m_Prices="10 20" m_Growth="0:0 2:4">
                <m_Steps>
                  <item delay="0.5" icon="#Title" done="SamplePage.Choose(5)" />
                  <item delay="1" />
                </m_Steps>
              </is>
              <Icon name="Title" clicked="SamplePage.Choose(1, 'a;b'); #Star2:Object.SetActive(false)" counted="SamplePage.Choose($, x)" />
              <Icon name="Star1" /><Icon name="Star2" />
            </Template>
            """);
        var first = Templates.Make<SamplePage>("Page", Root)!;
        // A copy of the made page, so references and signals must now point into the copy and
        // leave the first page alone.
        SamplePage page = first.Copy(Root);
        page.m_Title.Clicked.Raise();
        page.m_Title.Counted.Raise(3);
        page.m_Steps[0].Done!.Raise();

        Assert.Empty(DataFaults.Found);
        // The semicolon inside quotes belongs to the word, while the one outside separates two
        // calls. $ is the value raised, so Counted gives 3 and x. The 5 comes from the first step.
        Assert.Equal(["1a;b", "3x", "5"], page.Heard);
        Assert.Empty(first.Heard);
        Assert.False(page.m_Stars[1].Owner.ActiveSelf);
        Assert.True(first.m_Stars[1].Owner.ActiveSelf);
        Assert.Same(page.m_Title, page.m_Steps[0].Icon);
        // Records are copied one by one, too; a shared step would let one page change the other.
        Assert.NotSame(first.m_Steps[1], page.m_Steps[1]);
        // A template named as a value is not copied: the field holds the template itself.
        Assert.Same(Templates.Find("Row"), page.m_Row);
        Assert.Equal([10, 20], page.m_Prices);
        // Half way between 0:0 and 2:4.
        Assert.Equal(2, page.m_Growth!.Evaluate(1), .001);
    }

    [Theory]
    [InlineData("""<Icn name="A" />""", "no template Icn")]
    [InlineData("""<Object is="Nothing" />""", "no component Nothing")]
    [InlineData("""<Icon label="a" size="1 2 3" />""", "2 numbers")]
    [InlineData("""<Icon colour="#FF0000" />""", "no field colour")]
    [InlineData("""<Icon color="rot" />""", "is no Color")]
    [InlineData("""<Icon clicked="SamplePage.Choose(x)" />""", "no public method Choose that takes x")]
    [InlineData("""<Icon clicked="#Gone:SamplePage.Choose(1)" />""", "called Gone")]
    [InlineData("""<change name="Gone" />""", "no Gone here")]
    [InlineData("""<Icon style="gone" />""", "no style gone")]
    [InlineData("""<Object is="SamplePage" />""", "m_Title is empty")]
    [InlineData("""<Page />""", "contains itself")]
    [InlineData("""<Object is="Image" sprite="gone" />""", "no sprite gone")]
    [InlineData("""<Object is="SampleSky"><Object name="Sky" is="UIStateItem" m_Items="#Sunny"><Object name="Sunny" /></Object></Object>""", "no state Rainy")]
    [InlineData("""<Object is="SampleSky"><Object name="Sky" is="UIStateImage" m_Names="Rainy|Sunny|Snowy" /></Object>""", "Weather has no Snowy")]
    public void A_fault_names_file_and_line_and_the_rest_still_shows(string wrong, string fault)
    {
        Write($"{c_Icon}<Template name=\"Page\">\n\n{wrong}\n<Icon name=\"Last\" />\n</Template>");
        Assert.NotNull(Templates.Make("Page", Root)!.Find("Last/Light"));
        Assert.Contains("Screens.xml:4: ", Assert.Single(DataFaults.Found));
        Assert.Contains(fault, DataFaults.Found.Single());
        Errors.Clear();
    }

    [Fact]
    public void A_state_goes_by_the_name_of_what_it_shows()
    {
        Write("""
            <Template name="Page" is="SampleSky">
              <Object name="Sky" is="UIStateItem" m_Items="#Rainy #Sunny"><Object name="Sunny" /><Object name="Rainy" active="no" /></Object>
            </Template>
            """);
        SampleSky page = Templates.Make<SampleSky>("Page", Root)!;
        Assert.Empty(DataFaults.Found);
        // The items are listed in another order than in the enum and are still found by name. For
        // None no child may be active, not even the one before.
        foreach (SampleSky.Weather weather in new[] { SampleSky.Weather.Rainy, SampleSky.Weather.Sunny, SampleSky.Weather.None })
        {
            page.m_Sky.State = weather;
            Assert.Equal(weather, page.m_Sky.State);
            Assert.Equal(weather == SampleSky.Weather.None ? [] : [$"{weather}"],
                page.m_Sky.m_Widget.Owner.Children.Where(static look => look.ActiveSelf).Select(static look => look.Name));
        }
    }

    /// <summary>
    /// Circles among styles and among the shortcuts of a template. They must end in one fault, with
    /// the page still made, and not in endless calls.
    /// </summary>
    [Theory]
    [InlineData("""<style name="a" style="b" /><style name="b" style="a" /><Template name="Page" style="a" />""")]
    [InlineData("""<Template name="Part"><sets word="Part.word" /></Template><Template name="Page"><Part word="x" /></Template>""")]
    public void What_leads_back_to_itself_is_a_fault(string circle)
    {
        Write(circle);
        Assert.NotNull(Templates.Make("Page", Root));
        Assert.Contains("contains itself", Assert.Single(DataFaults.Found));
        Errors.Clear();
    }

    /// <summary>
    /// The page is 400 by 300, and margins count left, top, right, bottom. In the first case the
    /// size is 400 - 10 - 30 = 360 by 300 - 20 - 40 = 240, with its lower edge at 40. In the last
    /// one the anchors span the right half, so a margin of 12 gives 200 + 12 = 212 and a width of
    /// 200 - 24 = 176.
    /// </summary>
    [Theory]
    [InlineData("""margin="10 20 30 40" """, 10, 40, 360, 240)]
    [InlineData("""anchor="bottom" margin="0 0 0 12" size="100 50" """, 150, 12, 100, 50)]
    [InlineData("""anchor="top right" margin="12" size="100 50" pivot="1 1" """, 288, 238, 100, 50)]
    [InlineData("""anchor="top wide" margin="10 0" height="50" """, 10, 250, 380, 50)]
    [InlineData("""size="100 50" at="5 0" """, 155, 125, 100, 50)]
    [InlineData("""anchor="0.5 0 1 1" margin="12" """, 212, 12, 176, 276)]
    public void Short_words_place_a_rectangle(string words, float left, float bottom, float width, float height)
    {
        // Sized brings a size of 9 by 9 of its own, which the words at the place of use must
        // overrule, also where only a margin is given.
        Write($"""<Template name="Page" size="400 300"><Sized name="A" {words}/></Template><Template name="Sized" size="9 9" />""");
        SceneObject page = Templates.Make("Page", Root)!, a = page.Find("A")!;
        Assert.Empty(DataFaults.Found);
        // The lower left corner measured from that of the page, wherever the pivots are.
        Vector2 corner = new Vector2(a.LocalPosition.X, a.LocalPosition.Y) + a.Corner - page.Corner;
        Assert.Equal((left, bottom, width, height), (corner.X, corner.Y, a.Size.X, a.Size.Y));
    }

    [Fact]
    public void Who_uses_a_template_may_make_its_component_a_subclass()
    {
        Write(c_Icon + """
            <Template name="Plain" is="SamplePage" m_Step="3 4"><Icon name="Title" /></Template>
            <Template name="Page"><Plain name="Special" is="SampleSpecialPage"><Icon name="Tip" /></Plain></Template>
            """);
        var special = Templates.Make("Page", Root)!.Find("Special")!.Get<SampleSpecialPage>()!;
        // The subclass keeps the step and Title set for SamplePage, and the child added at the
        // place of use fills m_Tip.
        Assert.Equal((new Vector2(3, 4), "Title", "Tip"), (special.m_Step, special.m_Title.Owner.Name, special.m_Tip?.Owner.Name));
    }

    [Fact]
    public void Templates_may_refer_to_each_other_in_a_circle()
    {
        Write(c_Icon + """
            <Template name="First" is="SamplePage" m_Row="Second" m_Step="5 6"><Icon name="Title" /></Template>
            <Template name="Second" is="SamplePage" m_Row="First" m_Step="7 8"><Icon name="Title" /></Template>
            """);
        var first = Templates.Make<SamplePage>("First", Root)!;
        // Works because m_Row holds the other template and not a copy inside the page. A template
        // that contains itself is a fault instead.
        Assert.Equal(new Vector2(7, 8), first.m_Row!.Get<SamplePage>()!.m_Step);
        Assert.Same(Templates.Find("First"), first.m_Row.Copy(Root).Get<SamplePage>()!.m_Row);
    }

    /// <summary>In the smallest steps, as between the frames of a slow machine, and also when it is needed half way.</summary>
    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(2)]
    public void What_is_read_ahead_is_the_same_as_on_demand_and_tells_of_a_fault_once(int mostSteps)
    {
        Write(c_Icon + """
            <Template name="Page" is="SamplePage" m_Row="Row" m_Step="3 4">
              <Icon name="Title" tint="#FF0000" clicked="SamplePage.Choose(2)" />
              <is type="SampleIcon" wrong="1" />
            </Template>
            <Template name="Row" is="SamplePage" m_Row="Cell" m_Prices="1 2"><Icon name="Title" /></Template>
            <Template name="Cell" is="SamplePage" m_Row="Page"><Icon name="Title" /></Template>
            """);
        TemplateReading reading = new("Page");
        // Advance returns true once it is done. With one tick at a time it does as little as it
        // can per call; after two calls the reading may be left half way, and Make has to finish
        // it.
        for (int step = 0; step < mostSteps && !reading.Advance(TimeSpan.FromTicks(1)); step++) { }

        var page = Templates.Make<SamplePage>("Page", Root)!;
        page.m_Title.Clicked.Raise();
        SamplePage row = page.m_Row!.Copy(Root).Get<SamplePage>()!;
        Assert.Equal((new Vector2(3, 4), "2"), (page.m_Step, Assert.Single(page.Heard)));
        Assert.Equal([1, 2], row.m_Prices);
        Assert.Same(Templates.Find("Page"), row.m_Row!.Copy(Root).Get<SamplePage>()!.m_Row);
        // Reading ahead and Make both need this template, but its fault may be told only once.
        Assert.Contains("wrong", Assert.Single(DataFaults.Found));
        Assert.Single(Errors);
        Errors.Clear();
    }

    [Fact]
    public void A_later_folder_replaces_templates_by_name()
    {
        Write("""<Template name="Page"><Part /></Template><Template name="Part"><Object name="Old" /></Template>""");
        Write("""<Template name="Part"><Object name="New" /></Template>""", "b");
        // Page comes from the first folder and yet gets the Part of the second, so the name is
        // looked up after both are added.
        Assert.NotNull(Templates.Make("Page", Root)!.Find("Part/New"));
    }
}
