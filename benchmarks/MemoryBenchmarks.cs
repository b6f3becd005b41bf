using Backend;
using Engine;
using Game;
using static Benchmarks.SteppedGame;

namespace Benchmarks;

/// <summary>
/// Memory must level off. "memory": twenty matches of ten seconds in a window, from the lobby and back; the last may leave the
/// process a tenth larger than the second. "memory screens": every screen once and then a match, on the counting device, below 400 MB.
/// </summary>
static class MemoryBenchmarks
{
    const int c_Matches = 20;
    const double c_PlayFor = 10;

    public static void Run(bool screens)
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") == null) Environment.SetEnvironmentVariable("SDL_VIDEODRIVER", "offscreen");
        SteppedGame.Run(static data => BackendServer.Start(data, showcase: true), servers =>
        {
            if (screens) WalkScreens(servers);
            else PlayMatches();
        });
    }

    static void PlayMatches()
    {
        OpenWindow();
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
            Answer();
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
}
