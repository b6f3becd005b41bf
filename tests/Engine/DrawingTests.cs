/*
 * Checks what the engine hands to a graphics device, by building small scenes, stepping frames and
 * reading back recorded triangle corners, draw counts and texture bytes. The constructor makes
 * m_Device the renderer's device before a test body runs, so a step leaves its corners there.
 * Drawn and Box step a frame themselves and reduce the corners to a list of colours or a bounding
 * box, so changes to the scene must come before the call. Recorded corners are in pixels with y
 * pointing down, while y in the scene points up.
 */
using System.Numerics;
using Engine;

namespace Tests;

public class DrawingTests : EngineTest
{
    /// <summary>Fills its rectangle, or a square of one unit outside of canvases, with its colour.</summary>
    sealed class Block : Graphic
    {
        protected override void Build(MeshBuilder mesh)
        {
            // The pivot is the share of the size that lies left of and below the origin. A size of
            // 40 by 20 with a pivot of .5 gives a quad from (-20, -10) to (20, 10), so turning and
            // scaling happen about the pivot.
            Vector2 uv = mesh.UseWhite(), size = Owner.Size == Vector2.Zero ? Vector2.One : Owner.Size;
            mesh.Quad(-size * Owner.Pivot, size * (Vector2.One - Owner.Pivot), uv, uv, Vertex.Pack(Color));
        }
    }

    /// <summary>
    /// Fades or clips what lies below its object. The fields are plain, so setting one tells the
    /// renderer nothing: a test that changes them after a frame was drawn has to call
    /// Renderer.Regroup.
    /// </summary>
    sealed class Shaded : Component, IShade
    {
        public float Alpha = 1;
        public float Softness;
        public bool Clips;

        public void Apply(ref Shade shade)
        {
            // Multiplying keeps the fade that came from above: .5 within .5 gives .25. Likewise
            // the new clip takes the clip so far as its parent, so that nested clips intersect and
            // the inner one does not replace the outer.
            shade.Alpha *= Alpha;
            if (Clips) shade.Clip = new ClipArea(Owner) { Parent = shade.Clip, Softness = new Vector2(Softness) };
        }
    }

    sealed class Painter : Component
    {
        public Action Paint = static () => { };
        protected override void OnFrame() => Paint();
    }

    readonly RecordingDevice m_Device = new();

    public DrawingTests() => Renderer.Device = m_Device;

    /// <summary>
    /// The colour is six hex digits without a sign, and its text also becomes the name of the
    /// object. Tests that only look at colours can leave out the size, because Block draws a zero
    /// size as one unit.
    /// </summary>
    static Block Add(SceneObject parent, string color, float x = 0, float y = 0, float width = 0, float height = 0)
    {
        _ = Color.TryParse(color, out Color parsed);
        Block block = new SceneObject(color, parent) { SizeDelta = new(width, height), AnchoredPosition = new(x, y) }.Add<Block>();
        block.Color = parsed;
        return block;
    }

    static SceneObject AddCanvas(int order = 0)
    {
        SceneObject canvas = new("Canvas", Root);
        canvas.Add<Canvas>().Order = order;
        return canvas;
    }

    /// <summary>The colours in the order in which they were drawn.</summary>
    string Drawn()
    {
        Step();
        List<string> colors = [];
        // Red sits in the lowest byte, so a packed 0xFF0000AA reads "AA0000"; alpha is dropped.
        // Equal neighbours collapse, which turns the six corners of a quad into one entry. Two
        // blocks of one colour drawn in a row would also look like one, so blocks whose order
        // matters need different colours.
        foreach (uint color in m_Device.Corners.Select(static corner => corner.Color))
        {
            string text = $"{color & 0xFF:X2}{color >> 8 & 0xFF:X2}{color >> 16 & 0xFF:X2}";
            if (colors.LastOrDefault() != text) colors.Add(text);
        }
        return string.Join(' ', colors);
    }

    (Vector2 Min, Vector2 Max) Box()
    {
        Step();
        // Aggregate without a seed throws on an empty sequence, so Box needs at least one thing
        // drawn. A test that expects nothing asks Corners itself.
        return (m_Device.Corners.Select(corner => corner.At).Aggregate(Vector2.Min), m_Device.Corners.Select(corner => corner.At).Aggregate(Vector2.Max));
    }

    [Fact]
    public void Painters_order_holds_through_every_change()
    {
        new SceneObject("Camera", Root).Add<Camera>();
        SceneObject upper = AddCanvas(order: 2), lower = AddCanvas(order: 1);
        Add(upper, "0000AA");
        Block red = Add(lower, "AA0000"), green = Add(lower, "00AA00");
        Add(red.Owner, "AAAA00");
        Add(Root, "111111");
        // The block outside of canvases comes first, then the canvases by Order although the upper
        // one was created first. Within a canvas a parent comes before its child, and siblings
        // follow in their sequence.
        Assert.Equal("111111 AA0000 AAAA00 00AA00 0000AA", Drawn());

        // Order lifts only the block itself above the rest of its canvas: its child AAAA00 stays
        // where it was and is now drawn before it.
        red.Order = 1;
        Assert.Equal("111111 AAAA00 00AA00 AA0000 0000AA", Drawn());
        green.Owner.SetActive(false);
        red.Order = 0;
        Assert.Equal("111111 AA0000 AAAA00 0000AA", Drawn());
        green.Owner.SetActive(true);
        green.Owner.SiblingIndex = 0;
        Assert.Equal("111111 00AA00 AA0000 AAAA00 0000AA", Drawn());
        // The child moves along with red, and both come after the block that was already in the
        // upper canvas. Raising the other canvas from 1 to 3 then puts what is left in it, green,
        // on top.
        red.Owner.SetParent(upper);
        lower.Get<Canvas>()!.Order = 3;
        Assert.Equal("111111 0000AA AA0000 AAAA00 00AA00", Drawn());
        red.Owner.Destroy();
        red = Add(green.Owner, "BB0000");
        // A canvas within a canvas is sorted inside the outer one. With -1 it goes below its own
        // parent, green, but not below 0000AA, which belongs to a canvas of lower order.
        red.Owner.Add<Canvas>().Order = -1;
        Assert.Equal("111111 0000AA BB0000 00AA00", Drawn());
    }

    [Fact]
    public void What_moves_recolours_or_fades_is_seen_in_the_next_frame()
    {
        SceneObject canvas = AddCanvas(), group = new("Group", canvas);
        Shaded shade = group.Add<Shaded>();
        Block block = Add(group, "FF0000", 100, 50, 40, 20);
        // The centre of a 1920 by 1080 screen is (960, 540). The block's centre is 100 to the
        // right and 50 up, at (1060, 490), and half its size is 20 by 10.
        Assert.Equal((new Vector2(1040, 480), new Vector2(1080, 500)), Box());
        group.AnchoredPosition = new(-100, -50);
        block.Owner.Scale = new(2, 2, 1);
        // Moving the group cancels the block's own offset, so the centre is (960, 540) again, and
        // the doubled scale makes the halves 40 by 20.
        Assert.Equal((new Vector2(920, 520), new Vector2(1000, 560)), Box());
        block.Color = Color.White;
        shade.Alpha = .5f;
        Renderer.Regroup(group);
        Step();
        // Half of 255 is cut to 127, or 7F. The colour channels carry it as well as alpha, because
        // corners hold colours already multiplied by their alpha.
        Assert.All(m_Device.Corners, corner => Assert.Equal(0x7F7F7F7Fu, corner.Color));
        m_Device.Screen = (960, 540);
        // Half the screen in each direction halves everything: the centre is at (480, 270) and the
        // block is 40 by 20 pixels, without any change to the scene.
        Assert.Equal((new Vector2(460, 260), new Vector2(500, 280)), Box());
    }

    [Fact]
    public void Clips_cut_what_is_below_them_and_fade_at_soft_edges()
    {
        SceneObject outer = new("Outer", AddCanvas()) { SizeDelta = new(200, 200) }, inner = new("Inner", outer) { SizeDelta = new(100, 400) };
        outer.Add<Shaded>().Clips = true;
        Block block = Add(inner, "FFFFFF", 0, 0, 600, 600);
        // The block of 600 is cut to the 200 by 200 of outer around (960, 540). Inner does not
        // clip yet, so its width of 100 has no effect.
        Assert.Equal((new Vector2(860, 440), new Vector2(1060, 640)), Box());
        Shaded soft = inner.Add<Shaded>();
        (soft.Clips, soft.Softness) = (true, 10);
        Renderer.Regroup(inner);
        Assert.Equal((new Vector2(910, 440), new Vector2(1010, 640)), Box());
        // Only the left and right edges come from the soft clip, since inner is 400 high and its
        // top and bottom lie beyond outer's. So the corners at 910 and 1010 are fully transparent,
        // while those on outer's hard edges between them keep some colour.
        Assert.All(m_Device.Corners, corner => Assert.Equal(corner.At.X is 910 or 1010, corner.Color == 0));
        inner.AnchoredPosition = new(130, 0);
        // Inner now spans 1040 to 1140 and outer ends at 1060, which leaves a strip 20 wide.
        Assert.Equal((new Vector2(1040, 440), new Vector2(1060, 640)), Box());
        // The block's centre goes to y = 540 - 900 = -360 and its lower edge to -60, far above the
        // clip. It must then add no corners at all, not empty triangles.
        block.Owner.AnchoredPosition = new(0, 900);
        Step();
        Assert.Empty(m_Device.Corners);
    }

    [Fact]
    public void A_screen_at_rest_costs_no_memory_and_few_draws()
    {
        SceneObject canvas = AddCanvas();
        for (int i = 0; i < 20_000; i++) Add(canvas, "123456", i % 100, i / 100, 5, 5);
        // The recording device is swapped for the test's own Device, which counts draws and
        // triangles. The first step builds the meshes, and five more let things settle before
        // allocations are measured.
        Renderer.Device = Device;
        Step();
        (int draws, long triangles) = (Device.Draws, Device.Triangles);
        Assert.InRange(draws, 1, 4);
        Assert.Equal(20_000 * 2, triangles);
        Step(5);
        Assert.Equal(0, Allocated(10));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_frame_ends_at_the_window_whatever_was_drawn_last(bool minimized)
    {
        Application.Pause(minimized);
        RenderTexture picture = new(8, 8);
        // Painter runs this in OnFrame, and the blur draws into a picture. If the frame left that
        // as the target, the window would miss what follows, so the device must be back on the
        // window both when paused and when not.
        Root.Add<Painter>().Paint = () => Blit.Blur(picture);
        Step();
        Assert.True(m_Device.DrawsOnWindow);
    }

    [Fact]
    public void Points_lead_from_the_screen_into_the_scene_and_back()
    {
        m_Device.Screen = (2000, 1000);
        SceneObject at = new("Camera", Root) { LocalPosition = new(10, 20, 0) };
        Camera camera = at.Add<Camera>();
        camera.HalfHeight = 5;
        // A half height of 5 on a screen twice as wide as high shows 20 by 10 units around (10,
        // 20). Here y counts from the bottom, so screen point zero is the lower left corner, (10 -
        // 10, 20 - 5).
        Assert.Equal(new Vector3(0, 15, 0), camera.ScreenToScene(Vector2.Zero));
        Assert.Equal(new Vector2(1000, 500), camera.SceneToScreen(new(10, 20, 0)));
        Assert.Equal(new Vector2(1, 0), camera.SceneToViewport(new(20, 15, 0)));
        Assert.Equal(new Vector3(20, 15, 0), camera.ViewportToScene(new(1, 0)));
        Canvas canvas = AddCanvas().Get<Canvas>()!;
        // 2000 pixels become 1920 units, a factor of .96, and 1000 pixels become 960. The canvas
        // has its origin in the middle, which puts the lower left corner at (-960, -480).
        Assert.Equal(new Vector2(1920, 960), canvas.Owner.Size);
        Assert.Equal(0, Vector3.Distance(new(-960, -480, 0), canvas.ScreenToScene(Vector2.Zero)), .01f);
    }

    [Fact]
    public void Missing_and_damaged_pictures_are_logged_once_and_replaced()
    {
        string folder = Directory.CreateDirectory(Path.Combine(Files.Data, "art")).FullName;
        File.WriteAllText(Path.Combine(folder, "broken-drawing.svg"), "<svg width='10'");
        File.WriteAllText(Path.Combine(folder, "broken-picture.png"), "no picture");
        File.WriteAllText(Path.Combine(folder, "bar.svg"),
            "<svg xmlns='http://www.w3.org/2000/svg' width='60' height='30' data-border='10 0 20 0' data-pivot='0 .2'/>");
        Sprites.AddFolder(folder);
        foreach (string name in new[] { "nowhere", "broken-drawing", "broken-picture" })
        {
            // The replacement is remembered under the name: both calls return the same object, and
            // only the first logs. Clearing the errors below lets Single count afresh for the next
            // name.
            Assert.Same(Sprites.Find(name), Sprites.Find(name));
            Assert.Contains(name, Assert.Single(Errors));
            Errors.Clear();
        }
        Sprite bar = Sprites.Find("bar");
        // The file gives the pivot from the top and Sprite has it from the bottom, so .2 becomes 1
        // - .2 = .8. The border keeps its order.
        Assert.Equal((new Vector2(60, 30), new Vector4(10, 0, 20, 0), new Vector2(0, .8f)), (bar.Size, bar.Border, bar.Pivot));
    }

    [Theory]
    [InlineData(FillWay.Horizontal, Side.Left, .25f)]
    [InlineData(FillWay.Vertical, Side.Top, .6f)]
    [InlineData(FillWay.Round, Side.Top, .1f)]
    [InlineData(FillWay.Round, Side.Left, .625f)]
    public void A_filled_sprite_shows_its_share(FillWay way, Side from, float amount)
    {
        foreach (bool clockwise in new[] { false, true })
        {
            MeshBuilder mesh = new();
            // The full sprite covers 10 by 10 units, so the triangles' areas must add up to amount
            // * 100. Cross products count either winding as positive, and overlapping triangles
            // would count twice and fail the test.
            SpriteMesh.AddFilled(mesh, new Sprite("", new Texture(8, 8)), Vector2.Zero, new(10), uint.MaxValue, way, from, clockwise, amount);
            float area = 0;
            for (int i = 0; i < mesh.IndexCount; i += 3)
            {
                Vector3 a = mesh.Vertices[mesh.Indices[i]].Position, b = mesh.Vertices[mesh.Indices[i + 1]].Position,
                    c = mesh.Vertices[mesh.Indices[i + 2]].Position;
                area += Vector3.Cross(b - a, c - a).Length() / 2;
            }
            // A tenth of a turn covers a little less of a square than of a circle.
            Assert.Equal(amount * 100, area, way == FillWay.Round ? 1f : .01f);
        }
    }

    /// <summary>
    /// Upright and at a quarter turn the picture is one quad of 6 corners. At 5 degrees it becomes
    /// nine quads, whose outer corners are transparent to smooth the slanted edges. Starting at 30
    /// degrees proves that the extra quads are also dropped again.
    /// </summary>
    [Theory]
    [InlineData(0, 6)]
    [InlineData(90, 6)]
    [InlineData(5, 9 * 6)]
    public void The_straight_edges_of_what_is_turned_fade_out(float turn, int corners)
    {
        SceneObject picture = new("Picture", AddCanvas()) { Size = new(100) };
        picture.Add<Image>().Sprite = new Sprite("", new Texture(8, 8));
        Step();
        picture.Rotation = 30;
        Step(2);
        Assert.Contains(m_Device.Corners, static corner => corner.Color == 0);
        picture.Rotation = turn;
        Step(3);
        Assert.Equal(corners, m_Device.Corners.Count);
    }

    [Fact]
    public void The_trim_of_a_backdrop_keeps_clear_of_a_title_unless_it_covers_that()
    {
        SceneObject canvas = AddCanvas(), page = new("Page", canvas) { Size = new(1920, 1080) };
        Backdrop backdrop = page.Add<Backdrop>();
        (backdrop.Hue, backdrop.Trim) = (Hue.Find("sky"), new Sprite("", new Texture(480, 100)));
        Assert.True(HasTrim(200));
        Text title = new SceneObject("Title", page) { Size = new(400, 80), AnchoredPosition = new(-760, 490) }.Add<Text>();
        (title.Value, title.FontSize, title.Color) = ("豆豆", 60, Color.Black);
        // The title is 400 wide around -760, which is 0 to 400 on the screen, so x = 200 runs
        // through it and 1200 is well clear of it. The trim may vanish only at the first.
        Assert.False(HasTrim(200));
        Assert.True(HasTrim(1200));
        // The popup comes later in the canvas and so is drawn over the title. It has nothing to
        // keep clear of, and its trim shows at 200 again.
        Backdrop popup = new SceneObject("Popup", canvas) { Size = page.Size }.Add<Backdrop>();
        (popup.Hue, popup.Trim) = (backdrop.Hue, backdrop.Trim);
        Assert.True(HasTrim(200), "It covers the title.");

        bool HasTrim(float x)
        {
            Step(2);
            // Corners come three to a triangle. Only a triangle that is plain white in all its
            // corners counts as trim, which is why the title is black.
            return m_Device.Corners.Chunk(3).Any(corners => corners.All(static corner => corner.Color == uint.MaxValue)
                && corners.Min(static corner => corner.At.X) < x && corners.Max(static corner => corner.At.X) > x);
        }
    }

    [Fact]
    public void A_drawing_has_the_pixels_that_are_seen_and_an_entrance_calls_for_few_more()
    {
        // Textures come in whole pages of 8,388,608 bytes, and the remainder after dividing by
        // Page is what lies outside of them. The full drawing takes 4,000,000 bytes, less than a
        // page, so the remainder shows it.
        const int Side = 1000, Page = 4 * 2048 * 1024;
        string folder = Directory.CreateDirectory(Path.Combine(Files.Data, "art")).FullName;
        File.WriteAllText(Path.Combine(folder, "large.svg"),
            $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {Side} {Side}"><circle cx="500" cy="500" r="400"/></svg>""");
        Sprites.AddFolder(folder);
        try
        {
            SceneObject picture = new("Picture", AddCanvas()) { Size = new(Side), Scale = new(.1f) };
            Image image = picture.Add<Image>();
            image.Sprite = Sprites.Find("large");
            Step(3);
            // At a tenth of its size the drawing fits into a shared page and leaves no remainder.
            Assert.Equal(0, m_Device.TextureBytes % Page);
            for (float scale = .1f; scale <= 1; scale += .05f)
            {
                picture.Scale = new(scale);
                image.Color = Color.White.WithAlpha(scale);
                Step();
            }
            // The drawing grew in steps of .05, yet only one texture of the full size remains. One
            // left behind for a size in between would add to the remainder.
            Assert.Equal(4 * Side * Side, m_Device.TextureBytes % Page);
        }
        finally { Sprites.Restore(); }
    }

    [Fact]
    public void A_text_is_there_with_its_box_even_when_the_frame_has_no_time_left()
    {
        // The budget is static and would starve later tests too, so the finally block sets it
        // back. With no time at all, a text must still have one quad for each character in its
        // first frame.
        RenderBudget.PerFrame = TimeSpan.Zero;
        try
        {
            Text text = new SceneObject("Text", AddCanvas()).Add<Text>();
            foreach (string value in new[] { "豆豆", "豆瓜果" })
            {
                text.Value = value;
                Step();
                Assert.Equal(value.Length * 6, m_Device.Corners.Count);
            }
        }
        finally { RenderBudget.PerFrame = null; }
    }

    [Fact]
    public void A_character_of_another_font_comes_by_itself_and_gets_its_room()
    {
        RenderBudget.PerFrame = TimeSpan.Zero;
        try
        {
            Text text = new SceneObject("Text", AddCanvas()).Add<Text>();
            text.Owner.Add<SizeFitter>().Width = true;
            text.Value = "豆🂡";
            // The second character is a surrogate pair, so Value.Length would be 3; the count of
            // quads is therefore written out as 2. Its picture may take several frames to come,
            // and one more step lets the SizeFitter take over the new width.
            StepUntil(() => m_Device.Corners.Count == 2 * 6);
            Step();
            Assert.Equal(MathF.Ceiling(TextLayout.Measure(text.Value, new TextStyle { Size = text.FontSize }).X), text.Owner.Size.X);
        }
        finally { RenderBudget.PerFrame = null; }
    }

    /// <summary>
    /// Draws 300 different large characters, one per frame, while one text stays in view and
    /// another is hidden. Room must come from pictures not in use: the peak stays within 128 MiB,
    /// and the lower bound of 64 MiB shows that enough was drawn to put this to the test.
    /// </summary>
    [Fact]
    public void Pictures_that_were_not_seen_for_long_make_room_for_others_and_come_back()
    {
        SceneObject canvas = AddCanvas();
        Text Add(string value)
        {
            Text text = new SceneObject("Text", canvas) { Size = new(500) }.Add<Text>();
            (text.FontSize, text.Value) = (400, value);
            Step();
            return text;
        }
        Text seen = Add("甜"), hidden = Add("豆"), others = Add("蛇");
        hidden.Owner.SetActive(false);
        long most = 0;
        for (char sign = '一'; sign < '一' + 300; sign++)
        {
            others.Value = $"{sign}";
            Step();
            Assert.NotEmpty(m_Device.Corners);
            most = Math.Max(most, m_Device.TextureBytes);
        }
        Assert.InRange(most, 64 << 20, 128 << 20);
        hidden.Owner.SetActive(true);
        // Three texts of one character make three quads, so the hidden one is drawn again in the
        // very frame in which it returns.
        Assert.Equal(3 * 6, Count());
        seen.Owner.SetActive(false);
        Assert.Equal(2 * 6, Count());

        int Count()
        {
            Step();
            return m_Device.Corners.Count;
        }
    }
}
