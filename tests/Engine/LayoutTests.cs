/*
 * Checks the sizes and places that groups, fitters and anchors give to scene objects. The group
 * cases are data: the theory builds a group with a case's delegate and compares the text that
 * Places makes of it with the expected one. NewScreen gives a parent of 1000 by 600, and Child
 * hangs sized objects below it. Sizes and places are read straight after a change with no frame
 * step in between, so they have to be up to date at the moment they are asked for.
 */
using System.Numerics;
using Engine;

namespace Tests;

public class LayoutTests : EngineTest
{
    /// <summary>Asks for a width of 200 in one line, or for as many lines of 20 as its width makes of it, as a wrapped text does.</summary>
    sealed class Wrapped : Component, ISized
    {
        /// <summary>
        /// The height is worked out from the width the owner has by then, so widths must be settled
        /// before heights are asked for. At the width of 90 in the nested case, 200 / 90 rounds up
        /// to 3 lines, which is 60 high.
        /// </summary>
        public SizeWish Wish(int axis) => axis == 0 ? new(0, 200) : new(0, MathF.Ceiling(200 / Owner.Size.X) * 20);
    }

    /// <summary>A group of 400 by 200 and where its children stand: x, y, width and height from its upper left corner.</summary>
    static readonly Dictionary<string, (Action<SceneObject> Build, string Expected)> s_Cases = new()
    {
        ["Children keep their own sizes"] = (group =>
        {
            group.Add<VerticalGroup>().Spacing = 10;
            Child(group, 100, 50);
            Child(group, 80, 30);
        }, "0 0 100 50, 0 60 80 30"),
        ["Padding and alignment"] = (group =>
        {
            HorizontalGroup row = group.Add<HorizontalGroup>();
            // The order is left, top, right, bottom. The row of 160 ends at 400 - 40 = 360 and so
            // starts at 200; between 10 and 170 the lower child is centred at 10 + (160 - 50) / 2
            // = 65.
            row.Padding = new Padding(20, 10, 40, 30);
            row.ChildAlignment = Alignment.MiddleRight;
            Child(group, 100, 50);
            Child(group, 60, 160);
        }, "200 65 100 50, 300 10 60 160"),
        ["Expanding shares the space"] = (group =>
        {
            HorizontalGroup row = group.Add<HorizontalGroup>();
            // The children need 300 of 400, and the 100 left over is split evenly, not by size:
            // 100 + 50 and 200 + 50.
            row.ExpandWidth = row.ExpandHeight = true;
            Child(group, 100, 50);
            Child(group, 200, 50);
        }, "0 0 150 200, 150 0 250 200"),
        ["A flexible child takes the rest"] = (group =>
        {
            group.Add<HorizontalGroup>().Spacing = 20;
            Child(group, 100, 50);
            // What the others and two gaps leave goes to this child: 400 - 100 - 60 - 2 * 20 =
            // 200.
            Child(group, 0, 50).Add<LayoutElement>().FlexibleWidth = 1;
            Child(group, 60, 50);
        }, "0 0 100 50, 120 0 200 50, 340 0 60 50"),
        ["Too little space shrinks towards the minimum"] = (group =>
        {
            group.Add<HorizontalGroup>();
            for (int i = 0; i < 2; i++)
            {
                LayoutElement element = Child(group, 0, 50).Add<LayoutElement>();
                element.MinWidth = 100;
                // The minimums add up to 200 and the preferred widths to 200 + 400 = 600. The 400
                // there are lie half way between, so each child gets half of its own span: 100 +
                // 50 and 100 + 150.
                element.PreferredWidth = 200 + i * 200;
            }
        }, "0 0 150 50, 150 0 250 50"),
        ["Inactive and ignoring children are left out"] = (group =>
        {
            group.Add<VerticalGroup>();
            // Places lists these two as well. They stay where a new child stands, in the middle:
            // (400 - 100) / 2 = 150 and (200 - 50) / 2 = 75. The third is placed as if it were
            // alone.
            Child(group, 100, 50).SetActive(false);
            Child(group, 100, 50).Add<LayoutElement>().Ignore = true;
            Child(group, 100, 50);
        }, "150 75 100 50, 150 75 100 50, 0 0 100 50"),
        ["Heights follow widths through nested groups"] = (group =>
        {
            group.Add<HorizontalGroup>();
            SceneObject column = Child(group, 0, 0);
            column.Add<VerticalGroup>();
            // The width of 90 has to reach the wrapped child before the column can tell its
            // height: 3 lines of 20 and the child of 10 make 70.
            column.Add<LayoutElement>().PreferredWidth = 90;
            Child(column, 0, 0).Add<Wrapped>();
            Child(column, 10, 10);
            Child(group, 50, 50);
        }, "0 0 90 70, 90 0 50 50"),
        ["Grid of as many as fit"] = (group =>
        {
            GridGroup grid = group.Add<GridGroup>();
            grid.CellSize = new Vector2(120, 50);
            // Three cells and two gaps fill the width exactly, 3 * 120 + 2 * 20 = 400, so a limit
            // that leaves out equality would put only two on a line. The fourth cell starts at 50
            // + 10 = 60.
            grid.Spacing = new Vector2(20, 10);
            for (int i = 0; i < 4; i++) Child(group, 1, 1);
        }, "0 0 120 50, 140 0 120 50, 280 0 120 50, 0 60 120 50"),
        ["Grid by columns"] = (group =>
        {
            GridGroup grid = group.Add<GridGroup>();
            grid.Columns = true;
            // A line is a column here: two cells go down at x = 200, and the third opens the next
            // one at 300. It stands at the top in spite of the lower alignment, since
            // AlignsLastLine is not set.
            grid.PerLine = 2;
            grid.ChildAlignment = Alignment.LowerRight;
            for (int i = 0; i < 3; i++) Child(group, 1, 1);
        }, "200 0 100 100, 200 100 100 100, 300 0 100 100"),
        ["Grid with its last line centred"] = (group =>
        {
            GridGroup grid = group.Add<GridGroup>();
            grid.PerLine = 3;
            // The full line of 300 starts at (400 - 300) / 2 = 50; the last one, with two cells,
            // is centred by itself and starts at 100.
            grid.AlignsLastLine = true;
            grid.ChildAlignment = Alignment.UpperCenter;
            for (int i = 0; i < 5; i++) Child(group, 1, 1);
        }, "50 0 100 100, 150 0 100 100, 250 0 100 100, 100 100 100 100, 200 100 100 100"),
    };

    /// <summary>
    /// Hands over the key alone; the test looks up the delegate and the expected text by it.
    /// </summary>
    public static IEnumerable<TheoryDataRow<string>> Cases => s_Cases.Keys.Select(name => new TheoryDataRow<string>(name));

    [Theory, MemberData(nameof(Cases))]
    public void Groups_place_their_children(string name)
    {
        SceneObject group = Child(NewScreen(), 400, 200);
        s_Cases[name].Build(group);
        Assert.Equal(s_Cases[name].Expected, Places(group));
    }

    [Fact]
    public void Content_grows_with_its_rows_and_scrolling_it_allocates_nothing()
    {
        SceneObject content = Child(NewScreen(), 300, 0);
        content.Pivot = new Vector2(.5f, 1);
        // 10 + 40 + 40 + 10 gives the 100 expected below. A row of 90 makes it 150, and without
        // that row 10 + 40 + 10 = 60 is left.
        content.Add<VerticalGroup>().Padding = new Padding(0, 10, 0, 10);
        content.Add<SizeFitter>().Height = true;
        SceneObject row = Child(content, 300, 40);
        Child(content, 300, 40);
        Assert.Equal(100, content.Size.Y);

        row.Size = new Vector2(300, 90);
        Assert.Equal(150, content.Size.Y);
        row.SetActive(false);
        Assert.Equal(60, content.Size.Y);
        row.Destroy();
        content.Get<VerticalGroup>()!.Padding = new Padding(0, 500, 0, 0);
        Assert.Equal(540, content.Size.Y);

        // The first run is not measured, so what is allocated only once does not count against the
        // second.
        Scroll();
        Assert.Equal(0, Allocations.Of(Scroll));

        void Scroll()
        {
            for (int i = 0; i < 100; i++)
            {
                content.AnchoredPosition += Vector2.One;
                Layout.SettleAll();
                // Reading the place makes sure that it is really worked out in the measured loop.
                _ = content.Children[0].World;
            }
        }
    }

    [Fact]
    public void A_group_runs_again_when_its_parent_stretches_it()
    {
        SceneObject screen = NewScreen(), group = Child(screen, 0, 0);
        (group.AnchorMin, group.AnchorMax) = (Vector2.Zero, Vector2.One);
        group.Add<HorizontalGroup>().ExpandWidth = true;
        Child(group, 10, 10);
        Assert.Equal("0 0 1000 10", Places(group));
        screen.Size = new Vector2(1200, 600);
        Assert.Equal("0 0 1200 10", Places(group));
    }

    [Theory]
    [InlineData(AspectFitter.Way.HeightFollowsWidth, 100, 50)]
    [InlineData(AspectFitter.Way.InsideParent, 1000, 500)]
    public void Proportions_are_kept(AspectFitter.Way mode, float width, float height)
    {
        SceneObject thing = Child(NewScreen(), 100, 10);
        AspectFitter fitter = thing.Add<AspectFitter>();
        // Width divided by height. Inside the parent of 1000 by 600 the width is the limit, since
        // 1000 / 2 = 500 still fits; the height of 10 given at the start must not matter.
        fitter.Ratio = 2;
        fitter.Mode = mode;
        Assert.Equal(new Vector2(width, height), thing.Size);
    }

    [Fact]
    public void A_new_parent_keeps_the_place_on_screen_also_of_mirrored_objects()
    {
        SceneObject screen = NewScreen(), mirrored = Child(screen, 100, 100), thing = Child(screen, 10, 10);
        // Mirrored, but of the same strength on both axes. Unequal strengths together with the
        // rotations would need a shear, which a scale and a rotation cannot express.
        mirrored.Scale = new Vector3(-2, 2, 1);
        mirrored.Rotation = 30;
        thing.Rotation = 10;
        thing.AnchoredPosition = new Vector2(70, -20);
        Matrix3x2 before = thing.World;
        thing.SetParent(mirrored);
        Matrix3x2 off = thing.World - before;
        Assert.InRange(Math.Abs(off.M11) + Math.Abs(off.M12) + Math.Abs(off.M21) + Math.Abs(off.M22) + off.Translation.Length(), 0, .001f);
        // The new parent mirrors, so the object must mirror too for its look on screen to stay.
        Assert.True(thing.Scale.X < 0);
    }

    static SceneObject NewScreen() => Child(Root, 1000, 600);

    static SceneObject Child(SceneObject parent, float width, float height) =>
        new("Child", parent) { Size = new Vector2(width, height) };

    /// <summary>
    /// Scene heights count upwards while the expected texts count from the top, so y is turned
    /// over: a child of height 30 whose corner is 110 up in a group of 200 gives 200 - 110 - 30 =
    /// 60. Two decimals hide rounding noise. This holds only while the group is neither turned nor
    /// scaled.
    /// </summary>
    static string Places(SceneObject group) => string.Join(", ", group.Children.Select(child =>
    {
        Vector2 at = child.ToScene(child.Corner) - group.ToScene(group.Corner), size = child.Size;
        return $"{at.X:0.##} {group.Size.Y - at.Y - size.Y:0.##} {size.X:0.##} {size.Y:0.##}";
    }));
}
