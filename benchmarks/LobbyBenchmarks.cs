using Backend;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;

namespace Benchmarks;

/// <summary>A frame of the lobby at rest and of its page of modes, up to the device. Budget: 1 ms.</summary>
[MemoryDiagnoser]
public class LobbyBenchmarks
{
    const double Frame = 1 / 60.0;

    BackendServer m_Servers = null!;

    [Params(false, true)]
    public bool Modes { get; set; }

    [GlobalSetup]
    public void Prepare()
    {
        Files.Data = Directory.CreateTempSubdirectory("snake-arena-benchmark").FullName;
        m_Servers = BackendServer.Start(Files.Data, showcase: true);
        GameServer.Address = m_Servers.Address;
        MainThread.Claim();
        Renderer.Device = new SilentDevice { Visible = true };
        GameMessageRoute.Clear();
        LocalPlayerDatabase.Restart();
        new GameSettings().ReLoadLocalResources();
        GameContent.Register();
        ScreenStage.LogIn("benchmark", static () => Scenes.Load(UILobby.LobbyName));
        while (StartGameUI.Inst == null) Step();
        if (Modes) StartGameUI.Inst.Show();
        for (int frame = 0; frame < 300; frame++) Step();
    }

    [GlobalCleanup]
    public void End()
    {
        Frames.Reset();
        m_Servers.Dispose();
        Directory.Delete(Files.Data, true);
    }

    [Benchmark]
    public void AtRest() => Frames.Step(Frame);

    static void Step() => Frames.Step(ScreenStage.IsWaitingForServers ? 0 : Frame);
}
