/*
 * Runs the backend and the client in one process, logs in to the lobby and measures from there.
 * InLobby does the setup and the cleaning up around the measurement it is given, such as Play.
 * FramesUntil is the loop beneath both: it steps the game until a condition holds and leaves the
 * figures of the latest step in static fields, where a condition can read them before the next
 * step overwrites them.
 */
using System.Diagnostics;
using System.Numerics;
using Backend;
using Desktop;
using Engine;
using Game;

namespace Benchmarks;

/// <summary>
/// Free play as a player has it, in real time: the snake must move 2.5 s after the button at the latest, and the client stay below
/// 400 MB. The window isn't drawn, since that is up to the graphics card; where there is none, its pictures count as memory.
/// </summary>
static partial class PlayingBenchmarks
{
    const double c_PlayFor = 30;

    static readonly Stopwatch s_Watch = Stopwatch.StartNew();
    /// <summary>
    /// Both in seconds: when the latest step began by s_Watch, and how long it took without
    /// presenting and sleeping.
    /// </summary>
    static double s_LastFrame, s_LastWork;
    static long s_LastGarbage;

    public static void Run() => InLobby(Play);

    static void InLobby(Action<Window> measure)
    {
        // Set before the window is made, because SDL and OpenAL Soft look at these variables when
        // they start.
        Environment.SetEnvironmentVariable("SDL_VIDEODRIVER", "offscreen");
        Environment.SetEnvironmentVariable("ALSOFT_DRIVERS", "null");
        // The process id keeps the data of runs at the same time apart. The folder is deleted only
        // after the measurement returns normally.
        Files.Data = Path.Combine(Path.GetTempPath(), $"snake-arena-benchmark-{Environment.ProcessId}");
        using BackendServer servers = BackendServer.Start(Files.Data);
        GameServer.Address = servers.Address;
        MainThread.Claim();
        Log.Written += static (level, text, stack) => { if (level >= LogLevel.Error) Console.WriteLine($"{text}\n{stack}"); };
        using Window window = new(Options.Read(["--shots", "."]));
        window.RunOneFrame();
        window.Device.Unwatched = true;
        new GameSettings().ReLoadLocalResources();

        ScreenStage.LogIn("benchmark", static () =>
        {
            Templates.Make("Lasting");
            Scenes.Load("Lobby");
        });
        FramesUntil(window, static () => GameLobbyUI.Inst != null);
        double lobby = s_Watch.Elapsed.TotalSeconds;
        FramesUntil(window, () => s_Watch.Elapsed.TotalSeconds > lobby + 3);
        measure(window);
        Directory.Delete(Files.Data, true);
    }

    static void Play(Window window)
    {
        double pressed = s_Watch.Elapsed.TotalSeconds;
        EnterMainGame.Inst!.StartSingleFree();
        FramesUntil(window, static () => PlayerController.Inst != null);
        Vector3 born = PlayerController.Inst!.SlitherBody.m_Head!.Position;
        // While there is no InGameUI the comparison gives null == false, which doesn't hold, so
        // the wait goes on. Both the black screen and the first 0.1 units of movement count toward
        // the time.
        FramesUntil(window, () => InGameUI.Inst?.IsBlack() == false && PlayerController.Inst is { } snake
            && Vector3.Distance(snake.SlitherBody.m_Head!.Position, born) > 0.1f);
        Console.WriteLine($"From the button to a moving snake: {s_Watch.Elapsed.TotalSeconds - pressed:0.00} s (at most 2.5)");

        double playing = s_Watch.Elapsed.TotalSeconds;
        int frames = FramesUntil(window, () => s_Watch.Elapsed.TotalSeconds > playing + c_PlayFor);
        using Process process = Process.GetCurrentProcess();
        // Shifting by 20 divides bytes by 1,048,576. Passing false forces no collection, so
        // garbage not yet collected counts too. 1800 frames in 30 s are written as 60.
        Console.WriteLine($"Memory after {c_PlayFor} s: {process.WorkingSet64 >> 20} MB (at most 400), "
            + $"of it {GC.GetTotalMemory(false) >> 20} MB of objects; {frames / c_PlayFor:0} of 60 frames a second");
    }

    /// <summary>
    /// Returns the number of steps, 0 if the condition holds at once. There is no time limit.
    /// </summary>
    static int FramesUntil(Window window, Func<bool> done)
    {
        int frames = 0;
        for (; !done(); frames++)
        {
            // The pause below is counted from here: a step that took 10 ms with its presenting
            // leaves about 6.7 ms to sleep, one over 16.7 ms none.
            double now = s_Watch.Elapsed.TotalSeconds;
            long garbage = GC.GetAllocatedBytesForCurrentThread();
            // s_LastFrame begins at 0, so the first step is given all the time since s_Watch
            // started.
            Frames.Step(now - s_LastFrame);
            s_LastGarbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
            (s_LastFrame, s_LastWork) = (now, s_Watch.Elapsed.TotalSeconds - now);
            window.GraphicsDevice.SetRenderTarget(null);
            window.GraphicsDevice.Present();
            // As a display would.
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, 1 / 60.0 - (s_Watch.Elapsed.TotalSeconds - now))));
        }
        return frames;
    }
}
