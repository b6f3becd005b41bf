/*
 * Builds ready-made templates and sprites in a scene and reads back what they show: poses, hats,
 * hues, reward stages, dropdown rows and drawn corners. A test makes its objects with
 * Templates.Make, changes them through their components, and calls Step where the result needs a
 * frame. The last three tests set RenderBudget.PerFrame to zero, so that large drawings arrive
 * late, and watch the frames in between. That budget is static, so each of them sets it back to
 * null in a finally block.
 */
using System.Numerics;
using System.Xml.Linq;
using Engine;
using Game;

namespace Tests;

/// <summary>What pages get their faces from.</summary>
public class KitTests : CanvasTest
{
    /// <summary>Notes which part of a texture it was last given for its drawing.</summary>
    sealed class Poster : Graphic
    {
        /// <summary>
        /// Stays zero until the first Build. One in both directions means that the drawing spans a
        /// whole texture.
        /// </summary>
        public Vector2 Share;

        protected override void Build(MeshBuilder mesh)
        {
            var (min, max) = SpriteMesh.Use(mesh, Sprites.Find("machine-large"), 1);
            Share = max - min;
        }
    }

    /// <summary>
    /// Takes style elements at any depth of the file. The null-forgiving mark only quiets the
    /// compiler, so a style without a name would come through as null.
    /// </summary>
    static IEnumerable<string> StylesIn(string file) =>
        XDocument.Load(Path.Combine(Content.Folder("screens"), "base", file)).Descendants("style").Select(static style => (string)style.Attribute("name")!);

    /// <summary>The check of the content reads only the styles that some screen uses.</summary>
    [Fact]
    public void Every_ready_face_and_every_pose_can_be_used()
    {
        // The list comes from the content itself, so a style that is added to the file is tried
        // without a change here.
        IEnumerable<string> faces = StylesIn("Faces.xml").Select(static face => $"<EventFace style='{face}' />");
        // The range cuts off the five characters of "Hero.", so a style named "Hero.Sad" is used
        // as style='Sad'.
        IEnumerable<string> poses = StylesIn("Scenery.xml").Where(static name => name.StartsWith("Hero."))
            .Select(static name => $"<Hero style='{name[5..]}' />");
        // Templates are read from folders, so the made-up one has to be written to disk before
        // AddFolder can find it.
        string folder = Directory.CreateDirectory(Path.Combine(Files.Data, "faces")).FullName;
        File.WriteAllText(Path.Combine(folder, "Faces.xml"), $"<Template name=\"AllFaces\" size='1920 1080'>{string.Concat(faces.Concat(poses))}</Template>");
        Templates.AddFolder(folder);

        SceneObject all = Templates.Make("AllFaces", Screen)!;
        Step(2);
        Assert.Empty(Errors);
        // Each face or pose is one child and should bring one Hero. An element that was made
        // without its figure would leave fewer heroes than children.
        Assert.Equal(all.Children.Count, all.GetAllBelow<Hero>().Count);
        // Templates is static, so the folder added above would otherwise still count for whatever
        // runs next.
        Templates.Forget();
    }

    [Fact]
    public void Every_head_of_the_tables_has_a_front_and_every_decoration_a_hat()
    {
        Hero hero = Templates.Make<Hero>("Hero", Screen)!;
        // Rows with an empty path name no head to wear and are passed over. The path is also the
        // message, so a failure tells which row is wrong.
        Assert.All(LocalResources.SkinTable.Where(static skin => skin.HeadSpritePath != ""), skin =>
            Assert.True(hero.Wear(skin.HeadSpritePath), skin.HeadSpritePath));
        Assert.All(LocalResources.DecorationTable, decoration =>
            Assert.True(hero.Wear(decoration.DecorationSpritePath) && hero.Hat != null, decoration.DecorationSpritePath));
    }

    /// <summary>
    /// Body 0 leaves the hide to the skin: 10102 gives "berry" for both head and hide. Body 190001
    /// replaces only the hide, so the head stays "classic" over "rainbow".
    /// </summary>
    [Theory]
    [InlineData(10103, 0, 0, "classic", "classic", null)]
    [InlineData(10102, 20004, 0, "berry", "berry", "hat-crown")]
    [InlineData(10103, 0, 190001, "classic", "rainbow", null)]
    public void A_preview_wears_skin_decoration_and_body(int skin, int decoration, int body, string head, string hide, string? hat)
    {
        SlitherPreview preview = Templates.Make<SlitherPreview>("CoiledSnake", Root)!;
        // Another skin goes on first, so the next call has to replace what is worn and not merely
        // fill an empty figure.
        preview.SetSkinID(10501, 0, 0, 0, 0);
        preview.SetSkinID(skin, 0, 0, 0, body);
        preview.SlitherBody.SetDecorationID(decoration);
        Hero hero = preview.Owner.GetBelow<Hero>()!;
        Assert.Equal((head, hide, hat, false), (hero.Skin, hero.BodySkin, hero.Hat?.Name, hero.Faceless));
        // The Hero shows the head here. If the body's own head sprite stayed enabled, two heads
        // would be drawn over each other.
        Assert.False(preview.SlitherBody.m_Head!.Get<SpriteRenderer>()!.Enabled);
    }

    [Fact]
    public void Titles_and_plates_follow_the_hue_of_their_page()
    {
        SceneObject page = Templates.Make("EventPage", Screen)!;
        Hue night = Hue.Find("night")!;
        // The hue changes after the page is made and no frame passes before the checks, so the
        // colors must follow at once.
        page.Get<Backdrop>()!.Hue = night;
        Assert.Equal(night.Deep, page.Find("Title")!.Get<Text>()!.OutlineColor);
        Assert.Equal(night.Ink, page.GetBelow<Lettering>()!.OutlineColor);
        // The plate may be translucent, so its alpha is set to 1 to compare the color alone.
        Assert.Equal(night.Deep, page.FindBelow("Time")!.Get<Image>()!.Color.WithAlpha(1));
    }

    /// <summary>
    /// The second value lists the names of the active parts, in the order of the array in the test
    /// and not of the scene.
    /// </summary>
    [Theory]
    [InlineData(RewardStep.Stage.Locked, "Locked Ahead")]
    [InlineData(RewardStep.Stage.Claimable, "Light Claimable Reached")]
    [InlineData(RewardStep.Stage.Claimed, "Claimed Reached")]
    public void A_step_of_a_track_shows_its_stage_alone(RewardStep.Stage stage, string shown)
    {
        RewardStep step = Templates.Make<RewardStep>("TrackStep", Screen)!;
        // Starting from Claimable makes the other stages prove that they switch off the light and
        // shrink the prize again.
        step.State = RewardStep.Stage.Claimable;
        Step();
        step.State = stage;
        Step();
        SceneObject[] parts = [step.m_Light, step.m_Locked, step.m_Claimed, step.m_Claimable, step.m_Ahead, step.m_Reached];
        Assert.Equal(shown, string.Join(' ', parts.Where(static part => part.Active).Select(static part => part.Name)));
        Assert.Equal(stage == RewardStep.Stage.Claimable, step.m_Prize.Scale.X > 1);
    }

    [Fact]
    public void A_narrow_dropdown_opens_at_its_choice_with_rows_that_fit()
    {
        Dropdown ages = Templates.Make<Dropdown>("Dropdown", Screen)!;
        ages.Owner.Size = new Vector2(200, 96);
        // The options run from "0" to "98", far more than the list shows at once, so it must
        // scroll by itself to reach the choice.
        ages.SetOptions(Enumerable.Range(0, 99).Select(static age => age.ToString()));
        ages.Value = 40;
        Click(ages.Owner);
        // Row itself is also a child of the list, so option n is looked up at child n + 1: value
        // 40 is child 41.
        SceneObject row = ages.Row!.Owner.Parent!.Children[41], view = ages.List!.Get<ScrollRect>()!.View;
        Assert.True(view.Contains(row.ToScene(row.Center)));
        // The dropdown was narrowed to 200 above, and a row that kept its template's width would
        // differ from the view.
        Assert.Equal(view.Size.X, row.Size.X);
    }

    [Fact]
    public void A_large_drawing_that_is_rendered_beside_the_frame_comes_by_itself()
    {
        Step();
        RenderBudget.PerFrame = TimeSpan.Zero;
        try
        {
            Poster poster = Add(new SceneObject("Poster", Screen), new Poster());
            // Nothing here asks the poster to build again. The wait can only end if the arrival of
            // the finished drawing causes another Build by itself.
            StepUntil(() => poster.Share == Vector2.One);
        }
        finally { RenderBudget.PerFrame = null; }
    }

    [Fact]
    public void The_figure_of_a_cloth_shows_no_eyes_before_its_face()
    {
        RecordingDevice device = new();
        Renderer.Device = device;
        Templates.Make("Hero", Screen);
        // This frame still has the normal budget, so that what the figures share can be rendered
        // before the budget drops to zero.
        Step();
        RenderBudget.PerFrame = TimeSpan.Zero;
        try
        {
            SceneObject figure = Templates.Make("ClothRobot1", Screen)!;
            // Pure red marks the corners of the eyes, so they can be told from the rest of the
            // figure in the recorded frame.
            Color red = new(1, 0, 0);
            figure.Scale = new(100);
            figure.FindBelow("Eyes")!.Get<SpriteRenderer>()!.Color = red;
            StepUntil(() =>
            {
                bool isThere = Sprites.Find("hero-robot").IsThere;
                // Both directions count in each frame: red corners too early are eyes without a
                // face, and none once the sprite is there are lost eyes.
                Assert.Equal(isThere, device.Corners.Exists(corner => corner.Color == Vertex.Pack(red)));
                return isThere;
            });
        }
        finally { RenderBudget.PerFrame = null; }
    }

    [Fact]
    public void A_hero_shows_no_eyes_before_its_head_and_body()
    {
        RecordingDevice device = new();
        Renderer.Device = device;
        Hero hero = Templates.Make("Hero", Screen)!.Get<Hero>()!;
        Step();
        RenderBudget.PerFrame = TimeSpan.Zero;
        try
        {
            // The eyes are there from the first one on.
            foreach (string skin in new[] { "cactus", "cloud" })
            {
                hero.Skin = skin;
                StepUntil(() =>
                {
                    // Head and body are separate drawings and may arrive in different frames. One
                    // of them alone must not be shown yet.
                    bool isWhole = Sprites.Find("hero-" + skin).IsThere && Sprites.Find("hero-body-" + skin).IsThere;
                    // The check is for any corner at all. After the change to "cloud" the frame
                    // must be empty again, although "cactus" was drawn just before.
                    Assert.Equal(isWhole, device.Corners.Count > 0);
                    return isWhole;
                });
            }
        }
        finally { RenderBudget.PerFrame = null; }
    }
}
