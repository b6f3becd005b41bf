/*
 * Enters the lobby with a server of its own and measures single frames on the page that the case
 * names. EnterLobby, Step, Settle and Leave also serve other benchmarks: enter first, step or
 * settle until the page is there, and pass the server to Leave.
 */
using Backend;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;

namespace Benchmarks;

/// <summary>A frame of the lobby at rest and of its page of modes, up to the device. Budget: 1 ms, and 2 ms for the wardrobe's carousel as it turns.</summary>
[MemoryDiagnoser]
public class LobbyBenchmarks
{
    const double c_Frame = 1 / 60.0;

    BackendServer m_Servers = null!;

    SlithersSlider? m_Carousel;

    [Params("home", "modes", "carousel")]
    public string Page { get; set; } = "";

    [GlobalSetup]
    public void Prepare()
    {
        m_Servers = EnterLobby();
        if (Page == "modes") StartGameUI.Inst!.Show();
        if (Page == "carousel") JumpModuleManager.Inst!.JumpModule(GameMessages.OpenModuleType.Garderobe);
        Settle();
        // Stays null where the wardrobe wasn't opened, and then OneFrame only steps.
        m_Carousel = GarderobeUI.Instance?.m_WardrobeUI.m_SlithersSlider;
    }

    [GlobalCleanup]
    public void End() => Leave(m_Servers);

    [Benchmark]
    public void OneFrame()
    {
        // From end to end and back, without a rest.
        if (Clock.FrameCount % 36 == 0) m_Carousel?.MoveTo(m_Carousel.SelectedIndex < 3 ? 5 : 0);
        Frames.Step(c_Frame);
    }

    internal static BackendServer EnterLobby()
    {
        Files.Data = Directory.CreateTempSubdirectory("snake-arena-benchmark").FullName;
        BackendServer servers = BackendServer.Start(Files.Data, showcase: true);
        // The client has to know the address and have its old state cleared before it logs in
        // below.
        GameServer.Address = servers.Address;
        MainThread.Claim();
        Renderer.Device = new SilentDevice { Visible = true };
        GameMessageRoute.Clear();
        LocalPlayerDatabase.Restart();
        new GameSettings().ReLoadLocalResources();
        GameContent.Register();
        ScreenStage.LogIn("benchmark", static () => Scenes.Load(UILobby.LobbyName));
        while (StartGameUI.Inst == null) Step();
        return servers;
    }

    internal static void Settle()
    {
        // Five seconds of the game's time, unless some frames wait for the servers.
        for (int frame = 0; frame < 300; frame++) Step();
    }

    internal static void Leave(BackendServer servers)
    {
        Frames.Reset();
        servers.Dispose();
        // The folder goes last, once the server that works in it is disposed.
        Directory.Delete(Files.Data, true);
    }

    /// <summary>
    /// While an answer is awaited, frames run but take no time, so the game's clock doesn't run
    /// ahead of the servers.
    /// </summary>
    internal static void Step() => Frames.Step(ScreenStage.IsWaitingForServers ? 0 : c_Frame);
}
