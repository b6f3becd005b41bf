/*
 * Drives the drawn snake, its worn parts and the beans around it frame by frame, and checks what
 * would be seen. A test takes a snake from a template, often through Lay, gives it a skin and a
 * line of points with Sync, then calls Step so that the view can work on them before anything is
 * read. Shapes are judged by the corners that Drawn gathers, the rest by positions, names, orders
 * and counts. Two tests change rows of the shared tables and put them back in a finally block,
 * because later tests read the same rows.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Snakes as a match shows them, fed like a server feeds them: 20 times a second, whatever the frame rate.</summary>
public class SnakeViewTests : GameTest
{
    const double c_SyncSeconds = 0.05;
    /// <summary>
    /// Speed and radius are equal, so the circle of At is run through at 3 / 3 = 1 radian a second
    /// and one round takes about 6.28 seconds.
    /// </summary>
    const float c_Speed = 3, c_Width = 0.6f, c_Radius = 3;

    /// <summary>
    /// xunit builds the class anew for each test case, so each one starts with fresh settings in
    /// this static property; the test of the head figure reads its sorting order from them.
    /// </summary>
    public SnakeViewTests() => LocalPlayerDatabase.Settings = new HttpResponseSettings();

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void Head_glides_evenly_close_to_where_the_server_says(int framesPerSecond)
    {
        Slither snake = Templates.Make<Slither>("OtherSnake", Root)!;
        snake.Body.SetSkinID(10103, TeamType.None);
        // With told at -1 the very first frame already syncs, so the snake has a line before its
        // first Step.
        double step = 1.0 / framesPerSecond, told = -1;
        Vector2 before = default;
        for (int i = 0; i * step < 6; i++)
        {
            double time = i * step;
            // Syncs fall on whole frames: at 144 frames a second the seventh comes after 0.0486 s,
            // which is too early, so the eighth at 0.0556 s sends. The view has to even out this
            // jitter.
            if (time - told >= c_SyncSeconds)
            {
                told = time;
                snake.Sync(new SlitherHeadInfo { id = 1, speed = c_Speed * Heading(time), width = c_Width });
                // The line runs from the head backwards: point k is where the head was k * 0.05 s
                // ago, so neighbours lie 3 * 0.05 = 0.15 apart along the circle.
                snake.Sync([.. Enumerable.Range(0, 40).Select(k => At(time - k * c_SyncSeconds))]);
            }
            Step(1, step);
            Vector2 head = snake.Body.PosList[0];
            // The first second is left out, as the view may still be settling and the first frame
            // has no earlier head to compare with.
            if (time > 1)
            {
                // The way covered in one frame is turned back into a speed, which has to stay
                // between 2.91 and 3.09. The next check allows a distance of 0.15 from the true
                // place, which is the way of one sync interval.
                Assert.InRange(Vector2.Distance(head, before) / (float)step, c_Speed * 0.97f, c_Speed * 1.03f);
                Assert.InRange(Vector2.Distance(head, At(time)), 0, 0.15f);
            }
            before = head;
        }
    }

    /// <summary>
    /// Each number is the length of a run and Next gives the index of the run it is in. [2, 0, 1]
    /// yields 0, 0, then 1 once although its length is 0, then 2, and starts over after four calls.
    /// </summary>
    [Fact]
    public void Runs_of_a_skin_repeat_and_an_empty_one_counts_once()
    {
        CountArray runs = default;
        runs.Begin([2, 0, 1]);
        Assert.Equal([0, 0, 1, 2, 0, 0, 1, 2], Enumerable.Range(0, 8).Select(_ => runs.Next()));
    }

    [Fact]
    public void The_stars_on_a_body_turn_and_the_body_does_not()
    {
        Slither snake = Lay();
        snake.Body.SetSkinID(11202, TeamType.None);
        Step();
        List<Vector3> before = Corners();
        Step(1, 0.5);
        List<Vector3> after = Corners();
        // The body has one square between each two neighbouring points, hence one fewer than there
        // are points.
        int points = snake.Body.PosList.Count - 1;
        // The squares of the body come first, then what lies above it: on every sixth point.
        Assert.Equal((before.Count, before.Count / 4 - points), (after.Count, (points - 1) / 6));
        // Four corners make a square, so i / 4 is the number of the square. Those below points
        // belong to the body and may move by at most 0.06 in the half second; those from there on
        // have to move further.
        for (int i = 0; i < before.Count; i++) Assert.Equal(i / 4 >= points, Vector3.Distance(before[i], after[i]) > c_Width / 10);

        List<Vector3> Corners() => [.. Drawn(snake).Select(static corner => corner.Position)];
    }

    [Fact]
    public void An_ornament_at_the_tail_lies_on_the_snake_s_own_body()
    {
        Game.BodyInfo body = LocalResources.SkinTable.Get(10101).BaseBodyInfo!;
        // This row is shared by whatever wears the skin, so the change has to come before the
        // snake is dressed and be undone even if an assertion throws.
        body.IsTailHigh = 1;
        try
        {
            Slither snake = Lay();
            snake.Body.SetSkinID(10101, TeamType.None);
            Step();
            Vertex[] drawn = Drawn(snake);
            // Squares are drawn from the tail on. If the first one shows the same piece of texture
            // as the second, there is plain body beneath the ornament and no gap.
            Assert.Equal(drawn[4..8].Select(static corner => corner.Uv), drawn[..4].Select(static corner => corner.Uv));
        }
        finally { body.IsTailHigh = 0; }
    }

    /// <summary>Each change of looks brings the figure anew, and one that was still being read may come late.</summary>
    [Fact]
    public void A_skin_s_own_figure_is_there_once_and_goes_above_the_body()
    {
        Game.SkinInfo first = LocalResources.SkinTable.Get(10101), skin = LocalResources.SkinTable.Get(10102);
        (first.SkinHeadPath, skin.SkinHeadPath) = ("ClothCat1", "ClothBunny1");
        try
        {
            Slither snake = Lay();
            snake.Body.SetSkinID(first.Id, TeamType.None);
            // No Step lies between the two skins, so the figure of the first can still be on its
            // way when the second is asked for. It must not replace the newer one when it arrives.
            snake.Body.SetSkinID(skin.Id, TeamType.None);
            Step(3);
            Assert.StartsWith(skin.SkinHeadPath, snake.Body.SlitherSkin!.Owner.Name);
            snake.Body.SetHeadSprite(skin.Id, 0, TeamType.None);
            snake.Body.SortingOrder = 500;
            Step(3);
            // Hidden figures are counted too, otherwise an old one that was merely switched off
            // would go unnoticed.
            SlitherCloth figure = Assert.Single(snake.Body.m_Head!.GetAllBelow<SlitherCloth>(inactiveToo: true));
            Assert.Equal((true, 500 + LocalPlayerDatabase.Settings!.skinHeadSortingOrder), (figure.Owner.Active, figure.SortingOrder));
        }
        finally { first.SkinHeadPath = skin.SkinHeadPath = ""; }
    }

    [Fact]
    public void A_body_brings_its_own_tail_pipe_and_takes_it_along()
    {
        const int Phoenix = 12207, OtherBody = 190001;
        Slither snake = Lay();
        snake.Body.SetSkinID(Phoenix, TeamType.None);
        // With 0 no pipe is chosen, so what is worn comes from the body itself and has to vanish
        // when another body is put on. A pipe that was chosen, as further down, stays through a
        // change of body.
        snake.Body.SetTailPipeID(0);
        Assert.Equal("PipeTrain", Worn());
        snake.Body.SetBodyID(OtherBody, TeamType.None);
        Assert.Null(Worn());
        // Whoever hides the snake beside its pendant doesn't see what it puts on later either.
        snake.Body.m_TailPipe!.Layer = 10;
        snake.Body.SetTailPipeID(22001);
        snake.Body.SetBodyID(0, TeamType.None);
        Assert.Equal("PipeBubbles", Worn());
        Assert.Equal(10, snake.Body.m_TailPipe.Children[^1].Layer);

        // SingleOrDefault throws when two living pipes hang there, so each call also checks that
        // the old one was taken off. Destroyed ones are filtered out because they can still be
        // among the children.
        string? Worn() => snake.Body.m_TailPipe!.Children.SingleOrDefault(static pipe => pipe.Alive())?.Name;
    }

    [Fact]
    public void Wings_sit_alike_whether_they_or_the_body_came_first()
    {
        const int Wings = 21002;
        // A body with another spacing is needed to make the wings move at all; the exact
        // comparison works because .5 has an exact float value.
        int wideBody = LocalResources.BodyTable.First(static body => body.DensityInterval == .5f).Id;
        Slither bodyFirst = Lay(), wingsFirst = Lay();
        bodyFirst.Body.SetBodyID(wideBody, TeamType.None);
        bodyFirst.Body.SetWingsID(Wings);
        wingsFirst.Body.SetWingsID(Wings);
        float before = Height(wingsFirst);
        wingsFirst.Body.SetBodyID(wideBody, TeamType.None);
        // Without this check the test would also pass if the body had no influence on the wings,
        // since both heights would then be equal from the start.
        Assert.NotEqual(before, Height(wingsFirst));
        Assert.Equal(Height(bodyFirst), Height(wingsFirst));

        static float Height(Slither snake) => snake.Body.m_Wings!.Children.Single().Children.First().LocalPosition.Y;
    }

    /// <summary>A clip that begins anew in each frame would stand still.</summary>
    [Fact]
    public void A_head_that_moves_runs_over_the_stage()
    {
        SkillPreviewCamera stage = SkillPreviewCamera.Inst;
        stage.Owner.SetActive(true);
        stage.Preview(0, 12207, 0, 0, 0, 0, 0);
        stage.Play();
        Step(30);
        SceneObject crest = stage.m_MySlither.Body.SlitherSkin!.Owner.FindBelow("Crest")!;
        // The set keeps different angles only, so a crest that stands still leaves a single entry
        // after ten frames.
        HashSet<float> turns = [];
        for (int i = 0; i < 10; i++)
        {
            Step();
            turns.Add(crest.Rotation);
        }
        Assert.InRange(turns.Count, 5, 10);
    }

    [Fact]
    public void Small_corrections_glide_and_large_ones_jump()
    {
        Slither snake = Lay();
        Step();
        // The head lies at 0 before this. A gap of 2.5 may be closed by at most 1 in one frame,
        // while the next one, at least 6 wide, has to be closed at once.
        Assert.InRange(MoveTo(2.5f), 0, 1);
        Assert.InRange(MoveTo(7), 6.9f, 7.1f);

        float MoveTo(float x)
        {
            snake.Sync([.. Enumerable.Range(0, 60).Select(k => new Vector2(x - k * 0.15f, 0))]);
            Step();
            return snake.Body.PosList[0].X;
        }
    }

    /// <summary>
    /// Mode and wanted number decide together: 10132 becomes 10103 in SINGLE, 12001 in TEAM and
    /// 11204 in BIOHAZARD. The mode is read from the running match, so Begin has to come before
    /// For.
    /// </summary>
    [Theory]
    [InlineData(GamePlayMode.SINGLE, 10132, 10103)]
    [InlineData(GamePlayMode.TEAM, 10131, 12003)]
    [InlineData(GamePlayMode.TEAM, 10132, 12001)]
    [InlineData(GamePlayMode.UNIONMATCH, 10133, 12002)]
    [InlineData(GamePlayMode.TEAM, 10135, 10000)]
    [InlineData(GamePlayMode.BIOHAZARD, 10132, 11204)]
    [InlineData(GamePlayMode.JACKPOT, 0, 12205)]
    public void Unknown_skins_are_replaced_by_the_side_s(GamePlayMode mode, int wanted, int shown)
    {
        PlayedMatch.Begin(mode);
        Assert.Equal(shown, SubstituteSkin.For(null, wanted));
    }

    /// <summary>The table answers an empty row for 0 once somebody has asked for it.</summary>
    [Fact]
    public void A_snake_without_looks_is_seen_all_the_same()
    {
        // Asking for 0 first plants the empty row, so that a mere check whether a row exists would
        // find one and leave the snake unseen.
        LocalResources.SkinTable.Get(0);
        Slither snake = Templates.Make<Slither>("OtherSnake", Root)!;
        snake.Body.HandleNoNameInfo();
        Assert.Equal(10103, snake.Body.SkinID);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(144)]
    public void Pendants_stay_on_their_ropes(int framesPerSecond)
    {
        Slither snake = Lay();
        snake.Body.SetHangWidget(30001);
        HangSimulation rope = snake.Body.HangInstance!.Simulation;
        for (int i = 0; i < framesPerSecond * 4; i++)
        {
            // It turns back and forth as fast as a frame allows.
            snake.Body.m_Head!.Rotation = i / 3 % 2 * 180;
            // Whole-number division flips the head every third frame: 0, 0, 0, 180, 180, 180, 0.
            // At 144 frames a second that is 48 flips a second.
            Step(1, 1.0 / framesPerSecond);
            // The factors 0.1 * 2 * 5 come to 1, so the two ends may be no further apart than
            // Scale plus a tolerance of 0.01.
            Assert.InRange(Vector2.Distance(rope.Masses[0].pos, rope.Masses[^1].pos), 0, rope.Scale * 0.1f * 2 * 5 + 0.01f);
        }
        Step(framesPerSecond * 3, 1.0 / framesPerSecond);
        Assert.True(rope.Masses[^1].vel.Length() < 0.05f, "it comes to rest");
    }

    [Fact]
    public void A_pendant_goes_with_the_snake_that_bursts()
    {
        Slither snake = Lay();
        snake.Body.SetHangWidget(30001);
        Step(10);
        Assert.Equal(1, snake.Body.HangInstance!.Opacity);
        snake.Body.Die(isExitView: false);
        Step(40);
        Assert.Equal(0, snake.Body.HangInstance.Opacity);
    }

    [Fact]
    public void Eaten_beans_end_in_the_mouth_and_others_fade()
    {
        Slither snake = Lay();
        BeanManager beans = Templates.Make<BeanManager>("BeanField", Root)!;
        // As far away as a long snake's magnet draws.
        beans.AddBean(1, new Vector2(5, 1), 0.3f);
        beans.AddBean(2, new Vector2(9, 0), 0.3f);
        beans.AddBean(3, new Vector2(-5, 5), 0.3f);
        // An id that is already there adds no second bean, as the counts below show.
        beans.AddBean(3, Vector2.Zero, 9);
        Step(30);
        beans.DevoureBean(1, snake.Body, false);
        beans.DevoureBean(2, snake.Body, false);
        // Too far away to fly.
        Step();
        Assert.Equal(2, beans.BeanCount);
        // The search finds bean 3 alone. Bean 1 is on its way to the mouth: it still counts in
        // BeanCount but can no longer be found, and so not eaten twice.
        BeanManager.Bean flying = beans.FindOverlapBeans(Vector2.Zero, Vector2.UnitX, 100, -1).Single();
        Assert.Equal(3u, flying.id);
        Step(15);
        Assert.Equal(2, beans.BeanCount);
        Step(45);
        Assert.Equal(1, beans.BeanCount);
        BeanInfo other = new() { id = 4, pos = Vector2.One, value = 0.2f };
        // The first list holds what is in sight. Bean 3 is missing from it and starts to fade, but
        // counts until it is gone, hence 2.
        beans.Refresh([other], null);
        Assert.Equal(2, beans.BeanCount);
        // It comes back into sight before it is gone.
        Step(5);
        beans.AddBean(3, new Vector2(-5, 5), 0.3f);
        // Together with the five steps before, this would be 26 steps, longer than the 21 that
        // suffice for a whole fade at the end. Bean 3 is still there only because adding it again
        // has stopped the fading.
        Step(21);
        Assert.Equal(2, beans.BeanCount);
        beans.Refresh([other], null);
        Step(21);
        Assert.Equal(4u, beans.FindOverlapBeans(Vector2.Zero, Vector2.UnitX, 100, -1).Single().id);
    }

    [Theory]
    [InlineData(10103, 1)]
    [InlineData(60103, 3)]
    public void Clothes_leave_beans_of_their_own(int skinID, int looks)
    {
        BeanManager beans = Templates.Make<BeanManager>("BeanField", Root)!;
        uint[] ids = [.. Enumerable.Range(1, 60).Select(static id => (uint)id)];
        foreach (uint id in ids) beans.AddBean(id, new Vector2(id % 7, 1), 0.3f);
        beans.UpdateBean(new BeanFromSlitherInfo { skinID = skinID, beanIDs = [.. ids.Select(static id => (ushort)id)] });
        // Beans are told apart by their piece of texture: sixty beans of the first skin share one,
        // those of the second are spread over three.
        Assert.Equal(looks, beans.FindOverlapBeans(Vector2.Zero, Vector2.UnitX, 100, -1).DistinctBy(static bean => bean.uv).Count());
    }

    [Fact]
    public void Frames_of_a_match_allocate_nothing()
    {
        Slither snake = Lay();
        BeanManager beans = Templates.Make<BeanManager>("BeanField", Root)!;
        // The snake's own list is fed back to it, so the test itself makes no new list in a frame.
        IList<Vector2> line = snake.Body.RawPoints!;
        // More beans fly at a time while it warms up.
        uint next = 0;
        while (next < 400) Play(next++, 80);
        Assert.InRange(Allocations.Of(() => { for (int i = 0; i < 200; i++) Play(next++, 50); }), 0, 500);

        void Play(uint id, uint flying)
        {
            beans.AddBean(id, new Vector2(id % 7 - 3, 1), 0.3f);
            // The ids are unsigned, so without this condition the subtraction would wrap round to
            // a huge number in the first rounds.
            if (id > flying) beans.DevoureBean(id - flying, snake.Body, false);
            snake.Sync(new SlitherHeadInfo { id = 1, speed = new Vector2(id % 40 < 20 ? 5 : 3, 0), width = c_Width });
            snake.Sync(line);
            Step(1, 1 / 60.0);
        }
    }

    /// <summary>A snake that lies to the left of the middle and looks to the right.</summary>
    static Slither Lay()
    {
        Slither snake = Templates.Make<Slither>("OtherSnake", Root)!;
        snake.Body.SetSkinID(10103, TeamType.None);
        // Sixty points 0.15 apart make a body 8.85 long with its head at the origin. The speed is
        // nearly zero but still has a direction, which gives the heading.
        snake.Sync(1, new Vector2(0.01f, 0), c_Width, [.. Enumerable.Range(0, 60).Select(static k => new Vector2(-k * 0.15f, 0))]);
        return snake;
    }

    /// <summary>The corners of its squares, from the tail on.</summary>
    static Vertex[] Drawn(Slither snake)
    {
        // The renderer's own Maker is called on an empty builder, so the test sees the squares of
        // a frame without a screen. Step has to come first, and the result is cut to VertexCount.
        MeshBuilder mesh = new();
        ((SlitherNodeBody)snake.Body).m_BodyObject.Get<MeshRenderer>()!.Maker!(mesh);
        return mesh.Vertices[..mesh.VertexCount];
    }

    static Vector2 At(double time) => c_Radius * Rotated(time);
    /// <summary>
    /// The added time is what a quarter turn takes, here about 1.57 s, so the result is the tangent
    /// of the circle: at time 0 the snake is at (3, 0) and heads for (0, 1).
    /// </summary>
    static Vector2 Heading(double time) => Rotated(time + Math.PI / 2 * c_Radius / c_Speed);

    static Vector2 Rotated(double time)
    {
        double angle = time * c_Speed / c_Radius;
        return new Vector2((float)Math.Cos(angle), (float)Math.Sin(angle));
    }
}
