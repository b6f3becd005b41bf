using System.Diagnostics;
using Backend;
using Desktop;
using Engine;
using Game;

namespace Benchmarks;

/// <summary>
/// The game as fast as the machine can step it, to see what its process takes. Few frames a second: without a graphics card each is slow,
/// and memory goes by what is shown, not by how often.
/// </summary>
static class SteppedGame
{
    const double c_Frame = .1;

    static Window? s_Window;

    public static void Run(Func<string, BackendServer> start, Action<BackendServer> measure)
    {
        Files.Data = Directory.CreateTempSubdirectory("snake-arena-benchmark").FullName;
        BackendServer.StepWithFrames = ILGameRuntimeSP.StepWithFrames = true;
        DateTime began = DateTime.UtcNow;
        Clock.Utc = () => began.AddSeconds(Clock.RealTime);
        using (BackendServer servers = start(Files.Data))
        {
            GameServer.Address = servers.Address;
            MainThread.Claim();
            Log.Written += static (level, text, _) => { if (level >= LogLevel.Error) Console.WriteLine(text); };
            new GameSettings().ReLoadLocalResources();
            measure(servers);
            s_Window?.Dispose();
        }
        Directory.Delete(Files.Data, true);
    }

    public static Window OpenWindow()
    {
        s_Window = new(Options.Read(["--shots", "."]));
        s_Window.RunOneFrame();
        return s_Window;
    }

    /// <summary>The process' size, which is also written.</summary>
    public static long Report(string when)
    {
        using Process process = Process.GetCurrentProcess();
        Console.WriteLine($"{when}: {process.WorkingSet64 >> 20} MB, of it {GC.GetTotalMemory(false) >> 20} MB of objects "
            + $"in {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20} MB, and {TextureBudget.Bytes >> 20} MB of large pictures");
        return process.WorkingSet64;
    }

    public static void Pass(double seconds)
    {
        double end = Clock.RealTime + seconds;
        Until(() => Clock.RealTime >= end);
    }

    /// <summary>Requests wait for the box that tells of an error.</summary>
    public static void Answer()
    {
        for (int i = 0; i < 5 && UILobby.Current?.CurrentPopup()?.Owner.Get<UIMessageBox>() is { Answered: false, m_Info: { } asked } box; i++)
        {
            Console.WriteLine($"A box says: {asked.Message}");
            if (asked.ShowMode == UIMessageBox.Mode.ShowOK) box.OnConfirm();
            else box.OnCancel();
            Pass(.5);
        }
    }

    /// <summary>False when it didn't come about within so many of the game's seconds.</summary>
    public static bool Until(Func<bool> done, double longest = double.PositiveInfinity)
    {
        double end = Clock.RealTime + longest;
        while (!done())
        {
            if (Clock.RealTime > end) return false;
            if (WebRequest.RunningCount > 0) Thread.Sleep(2);
            Frames.Step(WebRequest.RunningCount > 0 ? 0 : c_Frame);
            s_Window?.GraphicsDevice.SetRenderTarget(null);
            s_Window?.GraphicsDevice.Present();
        }
        return true;
    }
}
