/*
 * Runs Scene by itself and checks what its snakes, beans and views do after a given time. Run
 * moves a scene on in steps of 0.01 and keeps its clock in m_Time, so several runs in a test
 * follow on from each other. Play fills an arena with computer snakes and reckons the time from
 * the step number instead. The test framework makes a new object for each case, so the clock
 * starts at zero and the random pool is seeded afresh.
 */
using System.Numerics;
using Zavur_Uraz;

namespace Tests;

public class ArenaTests
{
    const uint c_Player = 1000001, c_Other = 1000002;
    const float c_Step = 0.01f;

    float m_Time;

    public ArenaTests() => SeedRandom();

    /// <summary>
    /// Each generator gets its index as seed, so that a case draws the same numbers on every run.
    /// The pool is static and a used generator has moved on, hence a new pool for each case.
    /// </summary>
    static void SeedRandom() => StaticExternClass.SetCachePool([.. Enumerable.Range(0, StaticExternClass.MAX_SIZE).Select(seed => new Random(seed))]);

    /// <summary>Bodies of its own, so that nobody who tunes the game's arena moves these tests.</summary>
    static InnerSceneParams Params(uint beans) => new()
    {
        initialBeanCount = beans,
        compensateBeanCount = beans > 0 ? 2 : 0,
        scoreWidth = [new(0.2f, 0.32f), new(30, 0.8f), new(300, 2)], scoreWidthCount = 3,
        scoreLength = [new(0.2f, 1.6f), new(30, 13), new(300, 40)], scoreLengthCount = 3,
        widthView = [new(0.32f, 4), new(2, 10)], widthViewCount = 2,
        widthRotateNormal = [new(0.32f, 1.6f), new(2, 4)], widthRotateNormalCount = 2,
        widthRotateFast = [new(0.32f, 1.9f), new(2, 4.5f)], widthRotateFastCount = 2,
    };

    static InnerAIParams Mind(int agressive) => new()
    {
        aHeadDist = 6, avoidRadius = 3, agressive = agressive * 0.2f, agile = 0.3f, findBeanDist = 1, desperateFactor = 1, eatBeanFactor = 1,
        minThinkInterval = 1, maxThinkInterval = 4, minWanderInterval = 1, maxWanderInterval = 3,
    };

    static Scene EmptyScene()
    {
        InnerSceneParams sceneParams = Params(0);
        var scene = new Scene();
        scene.Initialize(sceneParams);
        return scene;
    }

    void Run(Scene scene, float seconds)
    {
        // The scene is given the time at the end of the step. Adding 0.01 as a float gathers
        // rounding errors, so a long run may take a step more or less than expected.
        for (float end = m_Time + seconds; m_Time < end;) scene.UpdateScene(m_Time += c_Step);
    }

    /// <summary>Plays on in a crowded arena, with <paramref name="check"/> after each step. Answers how much the steps allocated.</summary>
    static long Play(Scene scene, int snakes, int from, int steps, Action<int>? check = null)
    {
        long allocated = 0;
        for (int step = from; step < from + steps; step++)
        {
            if (scene.GetAICount() < snakes)
            {
                scene.FindBestFitPosition(5, 30, step % 3 > 0, Vector2.Zero, out Vector2 place);
                scene.CreateSlitherAI(step % 50, 1, Mind(step % 5), place, Vector2.UnitX);
            }
            // Only UpdateScene is measured; what creating a snake or the check allocates stays out
            // of the sum.
            long before = GC.GetAllocatedBytesForCurrentThread();
            scene.UpdateScene(step * c_Step);
            allocated += GC.GetAllocatedBytesForCurrentThread() - before;
            check?.Invoke(step);
        }
        return allocated;
    }

    [Fact]
    public void Snake_told_to_turn_straight_back_does()
    {
        Scene scene = EmptyScene();
        scene.CreateSlitherPlayer(c_Player, 1, 1, scene.Center(), Vector2.UnitX);
        // Straight back is the case where neither side is nearer, so the turn must pick one by
        // itself. Below -0.99 is within about 8 degrees of the way asked for.
        scene.SetSlitherPlayerCmd(c_Player, -Vector2.UnitX, false);
        Run(scene, 2);
        Assert.True(scene.FindSlither(c_Player)!.Direction().X < -0.99f);
    }

    /// <summary>
    /// NaN, infinity and zero give no direction; 3e38 fits a float but its square doesn't, so its
    /// length comes out infinite. None of them may turn the snake or spoil its position.
    /// </summary>
    [Theory]
    [InlineData(float.NaN, 0)]
    [InlineData(0, float.PositiveInfinity)]
    [InlineData(0, 0)]
    [InlineData(3e38f, 0)]
    public void Snake_with_an_impossible_heading_goes_straight_on(float x, float y)
    {
        Scene scene = EmptyScene();
        scene.CreateSlitherPlayer(c_Player, 1, 1, scene.Center(), Vector2.UnitX);
        scene.SetSlitherPlayerCmd(c_Player, new Vector2(x, y), false);
        // Nobody with this id was created; the command must pass without an exception.
        scene.SetSlitherPlayerCmd(c_Other, Vector2.UnitY, true);
        Run(scene, 1);
        Vector2 way = scene.FindSlither(c_Player)!.Position() - scene.Center();
        Assert.InRange(way.X, 2.5f, 3.1f);
        Assert.Equal(0, way.Y, 0.01f);
    }

    [Theory]
    [InlineData(20, 20, true, true)]
    [InlineData(20, 60, false, true)]
    public void Thinner_snake_dies_when_heads_meet(float score, float otherScore, bool lives, bool otherLives)
    {
        // The heads start 6 apart and meet at the centre. The loop stops when one dies or the
        // first is 0.1 short of the centre, before the heads pass on into the bodies. Equal scores
        // spare both; at 20 against 60 the wider one lives.
        Scene scene = EmptyScene();
        scene.CreateSlitherPlayer(c_Player, score, 1, scene.Center() - new Vector2(3, 0), Vector2.UnitX);
        scene.CreateSlitherPlayer(c_Other, otherScore, 1, scene.Center() + new Vector2(3, 0), -Vector2.UnitX);
        while (m_Time < 2 && scene.GetPlayerCount() == 2 && scene.FindSlither(c_Player)!.Position().X < scene.Center().X - 0.1f) Run(scene, c_Step);
        Assert.Equal((lives, otherLives), (scene.IsPlayerAlive(c_Player), scene.IsPlayerAlive(c_Other)));
    }

    [Fact]
    public void Death_pays_the_killer_and_leaves_beans()
    {
        Scene scene = EmptyScene();
        scene.CreateSlitherPlayer(c_Other, 100, 1, scene.Center(), Vector2.UnitX);
        Run(scene, 5);
        Vector2 flank = scene.FindSlither(c_Other)!.PointData()[20];
        scene.CreateSlitherPlayer(c_Player, 50, 1, flank - new Vector2(0, 3), Vector2.UnitY);
        Run(scene, 1);

        Assert.False(scene.IsPlayerAlive(c_Player));
        Assert.Equal(c_Other, scene.GetHistorySlitherInfo(c_Player)!.lastKillerID);
        scene.QueryKillAndBeanDevouredInfo(c_Other, out int killed, out int eaten, out int kills);
        // The first two sums are in hundredths: the victim's 50 is 5000, and the killer's tenth of
        // it, 5, is 500 and takes its score from 100 to 105.
        Assert.Equal((5000, 500, 1), (killed, eaten, kills));
        Assert.Equal(105, scene.FindSlither(c_Other)!.Score(), 0.01f);
        float left = scene.Beans().FindInRange(Vector2.Zero, new Vector2(100), new FixedSpatialItemContainer<Bean>.DefaultFilter()).Sum(bean => bean.valReal);
        Assert.Equal(2.5f + 50 * 0.6f, left, 0.5f);
    }

    [Fact]
    public void View_learns_of_each_bean_once_and_of_new_beans_under_old_ids()
    {
        Scene scene = EmptyScene();
        uint view = scene.CreateView(0);
        for (int i = 0; i < 26; i++) scene.GenerateBean(new Vector2(10 + i), 1, 1);
        Assert.Equal(26u, scene.QueryPlayerBeanSpawnData(view, out RpcBeanSpawned? spawned));
        // The array is longer than what it holds: the answer, 26, tells how many of the 50 places
        // count.
        Assert.Equal(50, spawned!.beans.Length);
        Assert.Equal(0u, scene.QueryPlayerBeanSpawnData(view, out _));

        scene.DeleteAllBeans();
        // The new bean gets id 1 again before the view has asked about the old one. A view that
        // went by ids alone would take it for known and never show it.
        scene.GenerateBean(new Vector2(10), 1, 1);
        scene.UpdateScene(1);
        RpcBeanDevoured? eaten = null;
        Assert.Equal(0u, scene.QueryPlayerBeanDevouredData(view, false, ref eaten));
        Assert.Equal(1u, scene.QueryPlayerBeanSpawnData(view, out spawned));
        Assert.Equal(1, spawned!.beans[0].id);
    }

    [Fact]
    public void Beans_end_where_their_ids_do()
    {
        Scene scene = EmptyScene();
        for (int i = 0; i < 60000; i++) scene.GenerateBean(new Vector2(i % 100), 1, 1);
        // 10,001 of the 60,000 calls find no free id and add nothing. The later demand for 70,000
        // must stop at the same limit.
        Assert.Equal(49999, scene.GetBeanCount());
        scene.AdjustSceneParams(new InnerSceneAdjustableParams { initialBeanCount = 70000 });
        Assert.Equal(49999, scene.GetBeanCount());
    }

    [Fact]
    public void Searches_by_cell_and_by_leaps_miss_nobody()
    {
        Scene scene = new();
        scene.Initialize(Params(1000));
        var box = new AABB();
        Play(scene, 100, 1, 3000, step =>
        {
            if (step % 50 != 0) return;
            foreach (Slither slither in scene.AllSlithers())
            {
                ReadOnlySpan<Vector2> points = slither.PointData();
                // Neighbours at most one segment apart mean that points n places apart are at most
                // n segments apart, on which leaping along a body relies.
                for (int i = 1; i < points.Length; i++)
                    Assert.True((points[i] - points[i - 1]).Length() <= scene.SegmentLength() * 1.001f);

                box.Set(slither.Position() - new Vector2(3), slither.Position() + new Vector2(3));
                Assert.Equal(scene.AllSlithers().Where(other => box.Intersect(other.Bounds())), scene.FindSlithersInView(box));
            }
        });
    }

    [Fact]
    public void Warm_steps_allocate_nothing()
    {
        Scene scene = new();
        scene.Initialize(Params(1000));
        // The first 20,000 steps let buffers grow to their full size. The rounds go on with the
        // step numbers, 20001 to 24000 and so on, because Play takes its time from them. One round
        // without allocation is enough.
        Play(scene, 50, 1, 20000);
        // A collection on the way adds to a round.
        Assert.Contains(0, Enumerable.Range(0, 3).Select(round => Play(scene, 50, 20001 + 4000 * round, 4000)));
    }

    [Theory]
    [InlineData("nothing", false)]
    [InlineData("mates", true)]
    [InlineData("immune", true)]
    [InlineData("harmless", true)]
    public void A_head_passes_a_body_only_where_the_rules_say_so(string rule, bool survives)
    {
        Scene scene = EmptyScene();
        // After 3 seconds this body lies across x = 52 at y = 50, and the second snake, starting 3
        // below, comes to it about a second later. Immune is set on the head that hits, Harmless
        // on the body that is hit.
        scene.CreateSlitherPlayer(c_Other, 100, 1, new Vector2(45, 50), Vector2.UnitX);
        Run(scene, 3);
        scene.CreateSlitherPlayer(c_Player, 1, 1, new Vector2(52, 47), Vector2.UnitY);
        Slither head = scene.FindSlither(c_Player)!, body = scene.FindSlither(c_Other)!;
        head.Team = 1;
        body.Team = rule == "mates" ? 1 : 2;
        head.Immune = rule == "immune";
        body.Harmless = rule == "harmless";
        Run(scene, 2);
        Assert.Equal(survives, scene.IsPlayerAlive(c_Player));
    }

    [Theory]
    [InlineData(1, false, 5.3f)]
    [InlineData(1.5f, false, 7.95f)]
    [InlineData(1, true, 3)]
    [InlineData(0.5f, true, 1.5f)]
    public void Rules_change_the_speed_but_not_the_body(float factor, bool noBoost, float speed)
    {
        Scene scene = EmptyScene();
        scene.CreateSlitherPlayer(c_Player, 10, 1, new Vector2(30, 50), Vector2.UnitX);
        Slither snake = scene.FindSlither(c_Player)!;
        (snake.SpeedFactor, snake.NoBoost) = (factor, noBoost);
        // Boost is asked for in every case, so NoBoost has to overrule it: 5.3 with boost and 3
        // without, each times the factor, as in 1.5 * 5.3 = 7.95.
        snake.SetSlitherCmd(Vector2.UnitX, true);
        Run(scene, 2);
        Assert.Equal(speed, snake.Speed().Length(), 0.05f);
        // A faster snake takes more steps of the same length, so steps times segment length is
        // still the way from x = 30.
        Assert.Equal(snake.Steps * scene.SegmentLength(), snake.Position().X - 30, 0.01f);
    }

    [Fact]
    public void A_computer_snake_heads_for_its_goal()
    {
        Scene scene = EmptyScene();
        Slither snake = scene.FindSlither(scene.CreateSlitherAI(1, 1, Mind(0), new Vector2(50), Vector2.UnitX))!;
        // The goal is about 18 away and behind the snake, some 6 seconds at speed 3; within 10 it
        // must arrive and stay near.
        snake.Goal = new Vector2(35, 60);
        Run(scene, 10);
        Assert.True(Vector2.Distance(snake.Goal.Value, snake.Position()) < 1);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(3, true)]
    public void Eaten_beans_grow_again_where_the_arena_says_so(float regrowTime, bool grows)
    {
        InnerSceneParams sceneParams = Params(5000);
        (sceneParams.beanRegrowTime, sceneParams.compensateBeanCount) = (regrowTime, 0);
        var scene = new Scene();
        scene.Initialize(sceneParams);
        scene.CreateSlitherPlayer(c_Player, 1, 1, new Vector2(50), Vector2.UnitX);
        Run(scene, 2);
        scene.DeleteSlither(c_Player);
        int left = scene.GetBeanCount();
        // Just over the regrow time of 3, so that even a bean eaten right before the snake was
        // removed is due.
        Run(scene, 3.1f);
        Assert.True(left < 5000);
        Assert.Equal(grows ? 5000 : left, scene.GetBeanCount());
    }
}
