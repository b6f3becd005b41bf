/*
 * Tests masks, holes, blur, snapshots, popup effects, pooled blocks, text filtering and layout
 * helpers. Each test builds a small tree on the canvas and lets frames pass with Step or Pass, as
 * many helpers do their work only then. It then reads the objects' state or, where drawing
 * matters, the corners that a RecordingDevice received. Several expected numbers rest on the 1920
 * by 1080 screen with its centre at 960, 540 and on a plain Box being 200 wide.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests;

/// <summary>What is shown, cut, hidden and placed by the small helpers of screens.</summary>
public class DisplayTests : CanvasTest
{
    [Theory]
    [InlineData(140, UIMaskItem.MaskState.Visible)]
    [InlineData(150, UIMaskItem.MaskState.Visible)]
    [InlineData(151, UIMaskItem.MaskState.Invisible)]
    public void An_item_is_seen_while_it_touches_all_masks_around_it(float y, UIMaskItem.MaskState state)
    {
        SceneObject inner = Box(200, 800, Box().Add<UIMask>().Owner);
        inner.Add<UIMask>().m_ContentRect = inner;
        UIMaskItem item = Box(100, 100, inner).Add<UIMaskItem>();
        item.Owner.AnchoredPosition = new Vector2(0, y);
        Step();
        Assert.Equal((state, state == UIMaskItem.MaskState.Visible), (item.maskState, item.m_Alpha.Alpha == 1));
    }

    [Fact]
    public void A_mask_cuts_all_below_it_but_what_it_is_to_ignore()
    {
        RecordingDevice device = Record();
        SceneObject wide = White(Box(600, 100, Box().Add<UIMask>().Owner));
        Step();
        // The mask ends at 960 + 100 = 1060, though the box below it is 600 wide. Once the box is
        // to be ignored, its own edge shows at 960 + 300 = 1260.
        Assert.Equal(1060, device.Corners.Max(static corner => corner.At.X));
        wide.Add<UIMaskIgnorable>();
        Step();
        Assert.Equal(1260, device.Corners.Max(static corner => corner.At.X));
    }

    [Fact]
    public void A_hole_is_clear_and_lets_presses_through()
    {
        SceneObject below = Box(1000, 1000), hole = Templates.Make("GuideHole", Screen)!;
        Step();
        // The hole has a radius of 120: a press 110 beside the centre goes through to the box
        // below, one at 130 is caught by the dark part.
        Assert.Equal(below, Pointers.Find(new Vector2(960 + 110, 540)));
        Assert.Equal("Dark", Pointers.Find(new Vector2(960 + 130, 540))!.Name);

        RecordingDevice device = Record();
        hole.AnchoredPosition = new Vector2(300, 0);
        Step();
        // The hole was moved by 300, so its centre is at 1260. The nearest corner that has a
        // colour must lie on its edge, 120 away.
        Assert.Equal(120, device.Corners.Where(static corner => corner.Color != 0).Min(static corner => Vector2.Distance(corner.At, new(1260, 540))), .1);
        hole.Get<UIHole>()!.Enabled = false;
        Step();
        Assert.DoesNotContain(device.Corners, static corner => corner.Color == 0);
    }

    [Fact]
    public void A_frozen_blur_is_drawn_in_place_of_what_it_shows()
    {
        RecordingDevice device = Record();
        SceneObject home = Box();
        White(Box(parent: home));
        White(Box(parent: home));
        Step();
        int sharp = device.Corners.Count;
        SceneCameraBlur blur = Add(Screen, new SceneCameraBlur { m_Included = [home], m_Picture = Box().Add<RawImage>() });
        Pass(.3);
        // The texture is a quarter of the screen, 1920 / 4 = 480. Six corners are one picture made
        // of two triangles, so the two boxes are no longer drawn themselves.
        Assert.Equal((false, 480, 6), (blur.CanUpdate, blur.BlurTexture!.Width, device.Corners.Count));
        // A frozen picture doesn't fit a screen of another size, so the blur must be taken again,
        // now 1280 / 4 = 320 wide.
        device.Screen = (1280, 720);
        Step();
        Assert.Equal((true, 320), (blur.CanUpdate, blur.BlurTexture.Width));
        Pass(.3);
        blur.Enabled = false;
        Step();
        // Switched off, the blur lets go of its texture and the boxes are drawn as before.
        Assert.Equal((null, sharp), (blur.BlurTexture, device.Corners.Count));
    }

    [Fact]
    public void A_snapshot_that_cannot_be_written_leaves_room_for_the_next()
    {
        RawImage code = Box().Add<RawImage>();
        code.Texture = new Texture(900, 100);
        CameraSnapshotManager camera = Add(new SceneObject("Snapshots", Root), new CameraSnapshotManager
        {
            m_Camera = Box().Add<Camera>(),
            m_Content = Box(),
            m_ExtraParams = [new() { ExtraRawImage = code }],
        });
        int done = 0;
        // A plain file now stands where the next path needs a folder, which makes the writing
        // fail.
        Files.Write("file", "");
        CameraSnapshotManager.CaptureShot(Files.Place("file/preview.jpg"), () => done++);
        Step(4);
        // RemoveAll both counts the expected complaint and takes it out of Errors. The callback is
        // not called for a picture that wasn't written.
        Assert.Equal((0, 1), (done, Errors.RemoveAll(static error => error.Contains("can't be written"))));

        CameraSnapshotManager.CaptureShot(Files.Place("preview.jpg"), () => done++);
        // Asked for while the first is still being taken, so it is dropped: done stays at 1. That
        // the first succeeds shows that the failed one before it left nothing blocked.
        CameraSnapshotManager.CaptureShot(Files.Place("second.jpg"), () => done++);
        Step(4);
        Assert.Equal((1, 640, 1136, false), (done, camera.Texture!.Height, Pictures.Decode(Files.Read("preview.jpg")!)!.Height, camera.m_Content.Active));
    }

    [Fact]
    public void Effects_rest_while_a_popup_covers_them()
    {
        UILobby lobby = Templates.Make<UILobby>("Stage", Root)!;
        SceneObject atHome = Effect(lobby.m_Home!);
        SceneObject inPopup = Effect(lobby.Open(Templates.Find("KitPopup")!.Get<UIPopup>())!.Owner);
        Step();
        Assert.Equal((false, true), (atHome.ActiveSelf, inPopup.ActiveSelf));
        lobby.Open(Templates.Find("KitGuide")!.Get<UIPopup>());
        // Once a second popup lies on top, the effects in the first rest as well. Going back wakes
        // them one layer at a time.
        Pass(.5);
        Assert.False(inPopup.ActiveSelf);
        lobby.GoBack();
        Pass(.5);
        Assert.Equal((false, true), (atHome.ActiveSelf, inPopup.ActiveSelf));
        lobby.GoBack();
        Pass(.5);
        Assert.True(atHome.ActiveSelf);

        // The controller sits on a box of its own and the particles on a box below it, which is
        // the one switched on and off.
        SceneObject Effect(SceneObject parent) => Box(parent: Box(parent: parent).Add<UIEffectController>().Owner).Add<Particles>().Owner;
    }

    [Fact]
    public void A_guide_slides_one_page_at_a_time_and_closes_after_the_last()
    {
        UIGuidePanel guide = Templates.Make<UILobby>("Stage", Root)!.Open(Templates.Find("KitGuide")!.Get<UIPopup>())!.Owner.GetBelow<UIGuidePanel>()!;
        Pass(.5);
        guide.Next();
        // Comes while the first slide still runs and is ignored, so the content has moved by only
        // one page, 720.
        guide.Next();
        Pass(.5);
        Assert.Equal((-720f, true, false), (guide.m_Content.AnchoredPosition.X, guide.m_PrevBtn.Active, guide.m_NextBtn.Active));
        Assert.Equal([0, 1], guide.m_IndicatorUI!.Owner.GetAllBelow<UIStateImage>().Select(static dot => dot.State));
        // There are two pages and the second is shown, so one more step closes the popup.
        guide.Next();
        Assert.Null(UILobby.Current!.CurrentPopup());
    }

    [Fact]
    public void Blocks_are_used_again_and_their_template_is_left_alone()
    {
        UIBlockBatching pool = Box().Add<UIBlockBatching>();
        SceneObject template = Box(parent: pool.Owner);
        template.SetActive(false);
        SceneObject[] made = [.. pool.Arrange(3, template)];
        // Asking for fewer keeps the first block and sets the other two aside for later use.
        Assert.Equal([made[0]], pool.Arrange(1, template));
        pool.InsertRange(2, template);
        // Both blocks set aside are used again, each put before the blocks in use: first made[1],
        // then made[2] in front of it.
        Assert.Equal([template, made[2], made[1], made[0]], pool.Owner.Children);
        pool.AddRange(1, template);
        // 1 + 2 + 1 blocks are in use. Nine are asked for without a template, so no new ones can
        // be made and it stays at 4.
        Assert.Equal((4, 4, false), (pool.Count, pool.Arrange(9, null).Count, template.ActiveSelf));
    }

    [Theory]
    [InlineData(UIMultiBlockBatching.MultiType.NONE, "00011")]
    [InlineData(UIMultiBlockBatching.MultiType.ONE_BY_ONE, "01010")]
    public void Blocks_are_spread_over_columns(UIMultiBlockBatching.MultiType type, string columns)
    {
        // The pools are made first, so that their places on the screen are 0 and 1 and can serve
        // as column numbers.
        UIBlockBatching[] pools = [Add(Box(), new UIBlockBatching { m_HaveTemplate = false }), Add(Box(), new UIBlockBatching { m_HaveTemplate = false })];
        UIMultiBlockBatching spread = new() { m_BlockBatchings = pools, m_Type = type };
        // NONE fills column after column, 3 and 2 of five blocks. ONE_BY_ONE takes the columns in
        // turn.
        Assert.Equal(columns, string.Concat(spread.Arrange(5, Box()).Select(static block => block.Parent!.SiblingIndex)));
    }

    [Fact]
    public void Typed_words_are_filtered_once_whatever_replaces_them()
    {
        // The spaces around "ab" don't count, a blank word matches nothing, and the replacement is
        // itself on the list, so filtering what was put in would never come to rest.
        LocalResources.SensitiveWordTable = [new() { Name = " ab " }, new() { Name = "  " }, new() { Name = Localization.SensitiveReplacement }];
        InputField field = Templates.Make<InputField>("Input", Screen)!;
        field.Owner.Add<SensitiveWordFilter>();
        field.Value = "xabAB";
        // Case matters, so "AB" stays. The caret must stand at the end of the changed text, which
        // may have another length than the typed one.
        Assert.Equal(($"x{Localization.SensitiveReplacement}AB", field.Value.Length), (field.Value, field.CaretPosition));
    }

    [Fact]
    public void Only_the_last_change_of_an_image_happens()
    {
        UIImageChangeEffect effect = Add(Box(), new UIImageChangeEffect { m_Image = [Box().Add<Image>()], m_IconChangeTime = .2f, m_FinishTime = .4f });
        string heard = "";
        effect.SetImage([Sprites.Find("coin")], 0, () => heard += "first");
        // Replaces the first change before it is finished, whose callback is then never called.
        effect.SetImage([Sprites.Find("star")], 0, () => heard += "second");
        Pass(.5);
        effect.SetImage([Sprites.Find("coin")], 0, () => heard += "stopped");
        // Stopping a change just begun leaves the star in place and its callback unheard.
        effect.Stop();
        Pass(.5);
        Assert.Equal(("star", "second"), (effect.m_Image[0].Sprite!.Name, heard));
    }

    [Fact]
    public void A_notch_is_made_room_for_once_and_given_back()
    {
        Device.Screen = (2160, 1080);
        AlienScreenAdapter.Initialize();
        AlienScreenAdapter adapter = Add(Box(), new AlienScreenAdapter { m_AlienWidthAnchor = AlienScreenAdapter.AlienWidthAnchor.Left });
        adapter.Refresh();
        // The switch is static and outlives the test, so it is turned off before the asserts,
        // which could end the test early.
        AlienScreenAdapter.EnableAlien = false;
        // The box reaches from -100 to 100. Only its left edge moves, by 90, and only once
        // although Refresh was called on top of adding the adapter.
        Assert.Equal((-190f, 100f), (adapter.Owner.OffsetMin.X, adapter.Owner.OffsetMax.X));
        adapter.Enabled = false;
        Assert.Equal(-100, adapter.Owner.OffsetMin.X);
    }

    [Fact]
    public void Pinned_objects_defy_their_parents()
    {
        SceneObject wheel = Box(), cabin = Box(parent: wheel), ball = Box();
        Add(cabin, new FixedRotation());
        Add(cabin, new FixedPosY { m_PosY = 7 });
        Add(ball, new FixedBallInCircle { m_Radius = 100, m_BallRadius = 20 });
        (wheel.Rotation, wheel.AnchoredPosition, ball.AnchoredPosition) = (30, new Vector2(0, 300), new Vector2(150, 0));
        Step();
        Assert.Equal(0, cabin.World.M12, .001);
        Assert.Equal(7, cabin.Position.Y, .001);
        // The centre of the ball may go as far as the radius of the circle less its own, 100 - 20
        // = 80, and is brought back from 150.
        Assert.Equal(80, ball.AnchoredPosition.X);
    }

    [Theory]
    [InlineData(2, 160, 200, 2, 100)]
    [InlineData(5, 160, 200, 3, 0)]
    [InlineData(40, 100, 100, 0, 0)]
    public void Few_cells_fill_the_view_that_many_scroll_in(int count, float width, float height, int perLine, float above)
    {
        ScrollRect view = Templates.Make<ScrollRect>("Scroll", Screen)!;
        view.Owner.Size = new(600, 424);
        SceneObject cells = new("Cells", view.Content);
        GridGroup grid = Add(cells, new GridGroup());
        Add(cells, new RoomyCells { m_View = view });
        for (int i = 0; i < count; i++) Box(parent: cells);
        Step(2);
        Assert.Equal((new Vector2(width, height), perLine, above), (grid.CellSize, grid.PerLine, grid.Padding.Top));
    }

    [Fact]
    public void A_delayed_object_stays_hidden_when_its_wait_is_cut_short()
    {
        ActivateOtherDelay delay = Add(Box(), new ActivateOtherDelay { m_Target = Box() });
        // Ends the wait before the target was shown. Switched on again, it waits anew and then
        // shows it.
        delay.Enabled = false;
        Pass(2);
        Assert.False(delay.m_Target.ActiveSelf);
        delay.Enabled = true;
        Pass(1.1);
        Assert.True(delay.m_Target.ActiveSelf);
    }

    /// <summary>
    /// Takes the place of the shared device, so it has to be called before the frames that are
    /// looked at. Corners holds the last frame only.
    /// </summary>
    static RecordingDevice Record() => (RecordingDevice)(Renderer.Device = new RecordingDevice());

    static SceneObject White(SceneObject box) => Add(box, new Image { Sprite = Sprites.Find("white") }).Owner;
}
