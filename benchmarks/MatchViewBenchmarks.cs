using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using GameMessages;

namespace Benchmarks;

/// <summary>
/// A frame of a crowded match: 50 snakes of 300 points and 1,500 beans, all in view, up to the device. It must take less than 2 ms.
/// Body points arrive in every third frame, as they do at 60 frames a second. The bodies alone may take twice as long as the same
/// number of squares drawn as plain sprites.
/// </summary>
[MemoryDiagnoser]
public class MatchViewBenchmarks
{
    const int Snakes = 50, Points = 300, Beans = 1500;
    const float Width = 0.6f, Interval = Width * 0.25f;

    readonly List<Slither> m_Snakes = [];
    readonly List<Vector2[]> m_Lines = [];
    int m_Frame;

    [GlobalSetup(Target = nameof(Match))]
    public void StartMatch()
    {
        SceneObject root = Start();
        Templates.Make("Ground", root);
        BeanManager beans = Templates.Make<BeanManager>("BeanField", root)!;
        Random random = new(1);
        for (uint i = 1; i <= Beans; i++) beans.AddBean(i, new Vector2(random.Next(-40, 40), random.Next(-22, 22)), 0.3f);
        AddSnakes(root);
        Check(Snakes * Points + Beans);
    }

    [GlobalSetup(Target = nameof(Bodies))]
    public void StartBodies() => CountBodies();

    int CountBodies()
    {
        AddSnakes(Start());
        foreach (Slither snake in m_Snakes) snake.Owner.Get<SlitherNodeBody>()!.m_ShadowOpacity = 0;
        return Check(Snakes * Points);
    }

    void AddSnakes(SceneObject root)
    {
        for (int i = 0; i < Snakes; i++)
        {
            Slither snake = Templates.Make<Slither>("OtherSnake", root)!;
            SlitherBody body = snake.Owner.Get<SlitherBody>()!;
            body.SortingOrder = 10 + 10 * i;
            body.SetSkinID(10103, TeamType.None);
            m_Snakes.Add(snake);
            // A spiral, so that a long one stays in view.
            Vector2 middle = new(i % 10 * 8 - 36, i / 10 * 8 - 16);
            m_Lines.Add([.. Enumerable.Range(0, Points + 1).Select(k => middle + Spiral(k * Interval))]);
        }
    }

    /// <summary>Warms up, and makes sure that the camera sees as much as it should. Answers how many squares are drawn.</summary>
    int Check(int squares)
    {
        for (int i = 0; i < 200; i++) Match();
        SilentDevice device = (SilentDevice)Renderer.Device;
        long before = device.Triangles;
        Match();
        int drawn = (int)(device.Triangles - before) / 2;
        return drawn >= squares * 0.98 ? drawn : throw new InvalidOperationException($"Only {drawn} of {squares} squares are in view.");
    }

    [GlobalSetup(Target = nameof(PlainSprites))]
    public void StartSprites()
    {
        int squares = CountBodies() / Snakes;
        SceneObject root = Start();
        for (int i = 0; i < Snakes; i++)
        {
            MeshRenderer mesh = new SceneObject("sprites", root).Add<MeshRenderer>();
            mesh.EveryFrame = true;
            mesh.Maker = builder =>
            {
                Sprite sprite = Sprites.Find("circle");
                for (int k = 0; k < squares; k++) SpriteMesh.Add(builder, sprite, new Vector2(k), new Vector2(k + Width), uint.MaxValue);
            };
        }
        for (int i = 0; i < 200; i++) PlainSprites();
    }

    [Benchmark(Baseline = true)]
    public void PlainSprites() => Frames.Step(1 / 60.0);

    [Benchmark]
    public void Bodies() => Frames.Step(1 / 60.0);

    [Benchmark]
    public void Match()
    {
        if (m_Frame++ % 3 == 0)
            for (int i = 0; i < Snakes; i++)
            {
                m_Snakes[i].Sync(new SlitherHeadInfo { id = (uint)i + 1, speed = new Vector2(0.01f, 0), width = Width });
                m_Snakes[i].Sync(m_Lines[i]);
            }
        Frames.Step(1 / 60.0);
    }

    SceneObject Start()
    {
        Frames.Reset();
        m_Snakes.Clear();
        m_Lines.Clear();
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        LocalPlayerDatabase.Settings = new HttpResponseSettings();
        SceneObject camera = new("Camera", Scenes.Active.Root);
        camera.Add<Camera>().HalfHeight = 24;
        camera.Add<PlayerCamera>();
        return Scenes.Active.Root;
    }

    static Vector2 Spiral(float length)
    {
const float Pitch = 0.7f;
        float angle = MathF.Sqrt(4 * MathF.PI * length / Pitch), radius = angle * Pitch / MathF.Tau;
        return radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }
}
