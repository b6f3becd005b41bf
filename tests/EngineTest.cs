using Engine;

namespace Tests;

/// <summary>
/// Base of all tests that use the engine: a fresh engine for each, one test at a time, and an error in the log fails the test.
/// A test that provokes errors takes them out of <see cref="Errors"/>.
/// </summary>
[Collection("Engine")]
public abstract class EngineTest : IDisposable
{
    protected readonly List<string> Errors = [];

    protected EngineTest()
    {
        Files.Data = Path.Combine(Path.GetTempPath(), $"snake-arena-tests-{Environment.ProcessId}");
        // No key or button of an earlier test is still held.
        Renderer.Device = new SilentDevice();
        Frames.Reset();
        Log.Written += Keep;
    }

    protected static SceneObject Root => Scenes.Active.Root;

    protected static void Step(int frames = 1, double seconds = .02)
    {
        for (int i = 0; i < frames; i++) Frames.Step(seconds);
    }

    /// <summary>What a run of frames allocates.</summary>
    protected static long Allocated(int frames) => Allocations.Of(() => Step(frames));

    /// <summary>Runs frames in which no time passes, until what another thread works on is there.</summary>
    protected static void StepUntil(Func<bool> done) =>
        Assert.True(SpinWait.SpinUntil(() => { Step(1, 0); return done(); }, TimeSpan.FromSeconds(20)));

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
        if (level >= LogLevel.Error) Errors.Add($"{text}\n{stack}");
    }
}
