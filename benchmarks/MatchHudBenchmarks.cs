/*
 * Measures the same frame twice, without and with the HUD, so that the difference is the HUD's
 * share. Both benchmarks call Frame, and only their setups differ: StartWithHud runs Start and
 * then adds the lobby's screens and the HUD. Frame moves the snakes, passes on rankings and maps
 * if there is a lobby, and steps the engine. The messages are made once in Start and sent again
 * and again, so making them doesn't count.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using GameMessages;

namespace Benchmarks;

/// <summary>
/// What the HUD adds to a frame with 50 snakes in view, up to the device: far less than 0.5 ms, and nothing allocated. The snakes
/// move, so every name does; rankings and maps come once in 60 frames, as they do in a match.
/// </summary>
[MemoryDiagnoser]
public class MatchHudBenchmarks
{
    const int Snakes = 50;

    sealed class Arena : InGameScene
    {
        /// <summary>
        /// Two points for each snake, made at its first move and written over afterwards, so later
        /// moves need no new arrays. Ids start at 1, hence the index of ID - 1.
        /// </summary>
        readonly Vector2[]?[] m_Lines = new Vector2[Snakes][];

        public override uint PlayerID => 25;
        public override float Radius => 100;
        public override Vector2 Center => new(100);
        public override float TimeLeft => 200;
        public override void SendSlitherCmd(Vector2 turnDir, bool accelarating) { }
        public override void SetSlitherNameInfo(Slither slither, uint id) => slither.name = "糖果小蛇" + id;

        public void Fill()
        {
            OnSlitherBirthDeathSync(new() { slithers = [.. Enumerable.Range(1, Snakes).Select(static id => new SlitherBirthDeathInfo { id = (uint)id, type = (byte)SlitherBirthDeath.EnterView })] });
            // Gives every snake a head at once. Start reads HeadInfo for the map right after Fill,
            // before any frame has run.
            Move(0);
        }

        /// <summary>Each sways in its place.</summary>
        public void Move(int frame)
        {
            foreach (Slither snake in Slithers)
            {
                float angle = frame * 0.05f + snake.ID;
                Vector2[] line = m_Lines[snake.ID - 1] ??= new Vector2[2];
                // Ten to a row, 1.4 apart: snake 25 stands 7 to the right of the centre and 2.8
                // from it in height. The highest row is at 7, within the camera's half height of
                // 10.
                line[0] = Center + new Vector2(snake.ID % 10 * 1.4f + MathF.Sin(angle) * 0.2f, snake.ID / 10 * 1.4f);
                line[1] = line[0] - Vector2.UnitX;
                snake.Sync(new SlitherHeadInfo { id = snake.ID, head = line[0], speed = new Vector2(MathF.Cos(angle), 0), width = 0.5f });
                snake.Sync(line);
            }
        }
    }

    Arena m_Arena = null!;
    RpcRankSync m_Ranks = null!;
    RpcMiniMapSync m_Map = null!;
    int m_Frame;

    [GlobalSetup(Target = nameof(WithoutHud))]
    public void Start()
    {
        // Errors in the game's log are shown on the console, where they would be noticed beside
        // the results.
        Log.Written += static (level, text, stack) => { if (level >= LogLevel.Error) Console.WriteLine($"{text}\n{stack}"); };
        Frames.Reset();
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        LocalPlayerDatabase.Settings = new HttpResponseSettings();
        SceneObject root = Scenes.Active.Root, camera = new("Camera", root), border = new("Border", root);
        camera.Add<Camera>().HalfHeight = 10;
        camera.Add<PlayerCamera>();
        camera.Position = new Vector3(100, 100, 0);
        m_Arena = new Arena
        {
            m_BeanManager = Templates.Find("BeanField")!.Get<BeanManager>()!, m_PlayerPrefab = Templates.Find("PlayerSnake")!.Get<Slither>()!,
            m_OtherPrefab = Templates.Find("OtherSnake")!.Get<Slither>()!, m_SlitherContainer = root, m_FlyBeanContainer = root, m_Border = border,
            m_Camera = camera.Get<Camera>()!,
        };
        new SceneObject("Arena", root).Add(m_Arena);
        m_Arena.Fill();
        // Scores fall as ids rise, from 4999 for snake 1 to 4950 for snake 50, so the ranks are
        // already in order.
        m_Ranks = new() { topRanks = [.. m_Arena.Slithers.Select(static snake => new RankInfo { id = snake.ID, score = 5000 - snake.ID })] };
        m_Map = new() { slithers = [.. m_Arena.Slithers.Take(10).Select(static snake => new MiniSlitherInfo { id = snake.ID, head = snake.HeadInfo!.Value.head })] };
        for (int i = 0; i < 200; i++) Frame();
    }

    [GlobalSetup(Target = nameof(WithHud))]
    public void StartWithHud()
    {
        Start();
        SceneObject screens = Templates.Make("UILobby", Scenes.Active.Root)!;
        Templates.Make("MatchHud", screens);
        // Warms up again, now with the HUD. The counter stands at 200, so its first rankings and
        // map come at 240, well within these frames.
        for (int i = 0; i < 200; i++) Frame();
        int names = screens.GetAllBelow<InGameNameItem>().Count;
        // Stops the run, as a HUD that lacks names would look cheaper than it is.
        if (names != Snakes) throw new InvalidOperationException($"Only {names} of {Snakes} snakes have a name.");
    }

    [Benchmark(Baseline = true)]
    public void WithoutHud() => Frame();

    [Benchmark]
    public void WithHud() => Frame();

    void Frame()
    {
        // This tests the counter before it goes up, and the move below tests it after. A frame
        // with rankings leaves a remainder of 1 by three, so the two never fall together.
        if (m_Frame++ % 60 == 0 && UILobby.Current is { } lobby)
        {
            lobby.Owner.GetBelow<InGameRankUI>()!.OnRankSync(m_Ranks);
            lobby.Owner.GetBelow<InGameMiniMap>()!.OnMiniMapSync(m_Map);
        }
        if (m_Frame % 3 == 0) m_Arena.Move(m_Frame);
        Frames.Step(1 / 60.0);
    }
}
