using BenchmarkDotNet.Attributes;
using Engine;
using Game;

namespace Benchmarks;

/// <summary>
/// A page of some 170 objects from the click to its second frame, in which it is seen. Budgets: a new one 50 ms, one that was
/// open before two frames of 16 ms.
/// </summary>
[MemoryDiagnoser]
public class ScreenBenchmarks
{
    UILobby m_Lobby = null!;
    UIPage m_Page = null!;

    [GlobalSetup]
    public void Prepare()
    {
        GameContent.Register();
        m_Lobby = Templates.Make<UILobby>("UILobby")!;
        m_Page = Templates.Find("Kit")!.Get<UIPage>()!;
    }

    [Benchmark(Baseline = true)]
    public void Again()
    {
        Open();
        // Without its animation, so that it is really gone.
        m_Lobby.TweenManager.PushDisableTweening(true);
        m_Lobby.GoHome(false);
        m_Lobby.TweenManager.PopDisableTweening();
    }

    [Benchmark]
    public void New()
    {
        Open();
        m_Lobby.Initialize(force: true);
    }

    void Open()
    {
        m_Lobby.GoToPage(m_Page);
        Frames.Step(1 / 60.0);
        Frames.Step(1 / 60.0);
    }
}
