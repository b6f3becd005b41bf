using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using GameMessages;

namespace Benchmarks;

/// <summary>
/// A frame of a crowded match up to the device: 50 snakes of 300 points, 1,500 beans, the ground and the HUD, all in view. It must
/// take less than 2 ms and allocate nothing. The bodies alone may take twice as long as the same number of squares drawn as plain
/// sprites, the HUD far less than 0.5 ms. Body points arrive in every third frame, rankings and maps once in 60, as in a match.
/// </summary>
[MemoryDiagnoser]
public class MatchBenchmarks
{
    const int c_Points = 300, c_Beans = 1500;

    CrowdedArena m_Arena = null!;
    RpcRankSync m_Ranks = null!;
    RpcMiniMapSync m_Map = null!;
    int m_Frame;

    [GlobalSetup(Target = nameof(PlainSprites))]
    public void StartSprites()
    {
        int squares = CountBodies() / CrowdedArena.Snakes;
        Frames.Reset();
        SceneObject root = Scenes.Active.Root;
        new SceneObject("Camera", root).Add<Camera>();
        for (int i = 0; i < CrowdedArena.Snakes; i++)
        {
            MeshRenderer mesh = new SceneObject("sprites", root).Add<MeshRenderer>();
            mesh.EveryFrame = true;
            mesh.Maker = builder =>
            {
                Sprite sprite = Sprites.Find("circle");
                for (int k = 0; k < squares; k++) SpriteMesh.Add(builder, sprite, new Vector2(k), new Vector2(k + 1), uint.MaxValue);
            };
        }
        for (int i = 0; i < 200; i++) PlainSprites();
    }

    [GlobalSetup(Target = nameof(Bodies))]
    public void StartBodies() => CountBodies();

    [GlobalSetup(Target = nameof(View))]
    public void StartView()
    {
        m_Arena = CrowdedArena.Open(c_Points);
        Templates.Make("Ground", Scenes.Active.Root);
        Random random = new(1);
        for (uint i = 1; i <= c_Beans; i++) BeanManager.Inst!.AddBean(i, m_Arena.Center + new Vector2(random.Next(-40, 40), random.Next(-22, 22)), 0.3f);
        Check(CrowdedArena.Snakes * c_Points + c_Beans);
    }

    [GlobalSetup(Target = nameof(ViewAndHud))]
    public void StartViewAndHud()
    {
        StartView();
        SceneObject screens = Templates.Make("UILobby", Scenes.Active.Root)!;
        Templates.Make("MatchHud", screens);
        m_Ranks = new() { topRanks = [.. m_Arena.Slithers.Select(static snake => new RankInfo { id = snake.ID, score = 5000 - snake.ID })] };
        m_Map = new()
        {
            slithers = [.. m_Arena.Slithers.Take(10)
            .Select(static snake => new MiniSlitherInfo { id = snake.ID, head = snake.HeadInfo!.Value.head })]
        };
        for (int i = 0; i < 200; i++) ViewAndHud();
        int names = screens.GetAllBelow<InGameNameItem>().Count;
        if (names != CrowdedArena.Snakes) throw new InvalidOperationException($"Only {names} of {CrowdedArena.Snakes} snakes have a name.");
    }

    [Benchmark(Baseline = true)]
    public void PlainSprites() => Frames.Step(1 / 60.0);

    [Benchmark]
    public void Bodies() => Frames.Step(1 / 60.0);

    [Benchmark]
    public void View()
    {
        if (m_Frame++ % 3 == 0) m_Arena.Move(m_Frame);
        Frames.Step(1 / 60.0);
    }

    [Benchmark]
    public void ViewAndHud()
    {
        if (m_Frame % 60 == 0)
        {
            UILobby.Current!.Owner.GetBelow<InGameRankUI>()!.OnRankSync(m_Ranks);
            UILobby.Current.Owner.GetBelow<InGameMiniMap>()!.OnMiniMapSync(m_Map);
        }
        View();
    }

    int CountBodies()
    {
        m_Arena = CrowdedArena.Open(c_Points);
        foreach (Slither snake in m_Arena.Slithers) snake.Owner.Get<SlitherNodeBody>()!.m_ShadowOpacity = 0;
        return Check(CrowdedArena.Snakes * c_Points);
    }

    /// <summary>Warms up, and makes sure that the camera sees as much as it should. Answers how many squares are drawn.</summary>
    int Check(int squares)
    {
        for (int i = 0; i < 200; i++) View();
        SilentDevice device = (SilentDevice)Renderer.Device;
        long before = device.Triangles;
        View();
        int drawn = (int)(device.Triangles - before) / 2;
        return drawn >= squares * 0.98 ? drawn : throw new InvalidOperationException($"Only {drawn} of {squares} squares are in view.");
    }
}
