using System.Diagnostics;
using Backend;
using Desktop;
using Engine;
using Game;

namespace Benchmarks;

/// <summary>
/// Memory must level off. "memory": twenty matches of ten seconds in a window, from the lobby and back; the last may leave the
/// process a tenth larger than the second. "memory screens": every screen once and then a match, on the counting device, below 400 MB.
/// </summary>
static class MemoryBenchmarks
{
    const int c_Matches = 20;
    const double c_PlayFor = 10;

    /// <summary>Few frames a second: without a graphics card each is slow, and memory goes by what is shown, not by how often.</summary>
    const double c_Frame = .1;

    static Window? s_Window;

    public static void Run(bool screens)
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") == null) Environment.SetEnvironmentVariable("SDL_VIDEODRIVER", "offscreen");
        Files.Data = Directory.CreateTempSubdirectory("snake-arena-benchmark").FullName;
        BackendServer.StepWithFrames = ILGameRuntimeSP.StepWithFrames = true;
        using (BackendServer servers = BackendServer.Start(Files.Data, showcase: true))
        {
            GameServer.Address = servers.Address;
            MainThread.Claim();
            Log.Written += static (level, text, _) => { if (level >= LogLevel.Error) Console.WriteLine(text); };
            new GameSettings().ReLoadLocalResources();
            if (screens) WalkScreens(servers);
            else PlayMatches();
        }
        Directory.Delete(Files.Data, true);
    }

    static void PlayMatches()
    {
        using Window window = s_Window = new(Options.Read(["--shots", "."]));
        window.RunOneFrame();
        ScreenStage.LogIn("benchmark", static () => Templates.Make("Lasting"));
        Until(static () => EnterMainGame.Inst != null);
        long second = 0, last = 0;
        for (int match = 1; match <= c_Matches; match++)
        {
            Scenes.Load(UILobby.LobbyName);
            Pass(3);
            Play();
            last = Report($"Match {match}");
            if (match == 2) second = last;
        }
        Console.WriteLine($"The last is {100.0 * last / second - 100:+0;-0} % on the second (at most +10)");
    }

    static void WalkScreens(BackendServer servers)
    {
        // Visible, so that all pixels are made as for a window.
        SilentDevice device = new() { Visible = true };
        Renderer.Device = device;
        GameContent.Register();
        MatchArena.Read();
        ScreenStage.TurnCalendar = servers.TurnTo;
        List<string> screens = ScreenStage.Screens;
        long most = 0;
        foreach (string name in screens)
        {
            ScreenStage stage = ScreenStage.Show(name, name == screens[0] ? "benchmark" : null);
            Until(() => stage.Screen != null);
            most = Math.Max(most, device.TextureBytes);
        }
        Play();
        long all = Report($"A match after {screens.Count} screens") + device.TextureBytes;
        Console.WriteLine($"With {device.TextureBytes >> 20} MB of textures ({most >> 20} among the screens): {all >> 20} MB (at most 400)");
    }

    static void Play()
    {
        MatchStage.Enter("free");
        Until(static () => PlayerController.Inst != null);
        Pass(c_PlayFor);
    }

    static long Report(string when)
    {
        using Process process = Process.GetCurrentProcess();
        Console.WriteLine($"{when}: {process.WorkingSet64 >> 20} MB, of it {GC.GetTotalMemory(false) >> 20} MB of objects");
        return process.WorkingSet64;
    }

    static void Pass(double seconds)
    {
        double end = Clock.ExactRealTime + seconds;
        Until(() => Clock.ExactRealTime >= end);
    }

    static void Until(Func<bool> done)
    {
        while (!done())
        {
            if (WebRequest.RunningCount > 0) Thread.Sleep(2);
            Frames.Step(WebRequest.RunningCount > 0 ? 0 : c_Frame);
            s_Window?.GraphicsDevice.SetRenderTarget(null);
            s_Window?.GraphicsDevice.Present();
        }
    }
}
