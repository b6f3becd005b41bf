using System.Globalization;
using System.Numerics;
using Engine;

namespace Tests;

/// <summary>
/// Base of all tests that use the engine: a fresh engine for each, and an error in the log fails the test.
/// A test that provokes errors takes them out of <see cref="Errors"/>.
/// </summary>
public abstract class EngineTest : IDisposable
{
    /// <summary>A Tuesday noon for the game.</summary>
    static readonly DateTime s_Noon = new(2026, 2, 10, 4, 0, 0, DateTimeKind.Utc);
    static readonly TimeSpan s_LongestAnswer = TimeSpan.FromSeconds(30);

    /// <summary>Of all draws. A test that another one breaks hangs on a draw.</summary>
    static readonly int s_Seed = int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1", CultureInfo.InvariantCulture);

    protected readonly List<string> Errors = [];

    /// <summary>The screen, the mouse and the keys.</summary>
    protected readonly SilentDevice Device = new();

    protected EngineTest()
    {
        Files.Data = Path.Combine(Path.GetTempPath(), $"snake-arena-tests-{Environment.ProcessId}");
        // One that failed on its way out has left it.
        if (Directory.Exists(Files.Data)) Directory.Delete(Files.Data, recursive: true);
        Renderer.Device = Device;
        Frames.Reset();
        Chance.Seed(s_Seed);
        Date = s_Noon;
        Log.Written += Keep;
    }

    /// <summary>The time of the wall clock, which goes on with the frames.</summary>
    protected static DateTime Date
    {
        set
        {
            double begun = Clock.RealTime;
            Clock.Utc = () => value.AddSeconds(Clock.RealTime - begun);
        }
    }

    protected static SceneObject Root => Scenes.Active.Root;

    protected static void Step(int frames = 1, double seconds = .02)
    {
        for (int i = 0; i < frames; i++) Frames.Step(seconds);
    }

    /// <summary>Frames that take no time, until another thread or a server has answered.</summary>
    protected static void StepUntil(Func<bool> done) => Assert.True(SpinWait.SpinUntil(() => { Step(1, 0); return done(); }, s_LongestAnswer));

    /// <summary>Puts the mouse on the middle of something.</summary>
    protected void Point(SceneObject thing)
    {
        Vector2 at = Canvas.Of(thing)!.SceneToScreen(new Vector3(thing.ToScene(thing.Center), 0));
        Device.Input.Mouse = at with { Y = Device.Screen.Height - at.Y };
    }

    /// <summary>What a run of frames allocates.</summary>
    protected static long Allocated(int frames) => Allocations.Of(() => Step(frames));

    public virtual void Dispose()
    {
        Frames.Reset();
        Log.Written -= Keep;
        if (Directory.Exists(Files.Data)) Directory.Delete(Files.Data, recursive: true);
        GC.SuppressFinalize(this);
        Assert.Empty(Errors);
    }

    void Keep(LogLevel level, string text, string stack)
    {
        if (level < LogLevel.Error) return;
        // Servers and drawings log from threads of their own.
        lock (Errors) Errors.Add($"{text}\n{stack}");
    }
}
