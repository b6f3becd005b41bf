using System.Diagnostics;

namespace Engine;

/// <summary>Seconds since the start and since the last frame. Tests drive it by stepping frames.</summary>
public static class Clock
{
    static long s_FrameBegan;
    static int s_FixedSteps;

    /// <summary>The wall clock; tests put their own here.</summary>
    public static Func<DateTime> Utc { get; set; } = static () => DateTime.UtcNow;

    /// <summary>How fast game time runs: 0 stands still, 1 is real.</summary>
    public static float Scale { get; set; } = 1;

    public static double Time { get; private set; }
    public static float Delta { get; private set; }

    public static double RealTime { get; private set; }
    public static float RealDelta { get; private set; }

    /// <summary>What <see cref="RealTime"/> was in the frame before, to the last digit: <see cref="RealDelta"/> is rounded.</summary>
    public static double RealTimeBefore { get; private set; }

    public static int FrameCount { get; private set; }

    /// <summary>The fixed time step in seconds, see <see cref="Component"/>.</summary>
    public const double FixedDelta = .02;

    /// <summary>After a long stop the game goes on where it was instead of leaping.</summary>
    public const double LongestStep = 1.0 / 3;

    /// <summary>How long this frame has taken until now, by the machine's own clock.</summary>
    internal static TimeSpan FrameAge => Stopwatch.GetElapsedTime(s_FrameBegan);

    internal static void Advance(double seconds)
    {
        s_FrameBegan = Stopwatch.GetTimestamp();
        FrameCount++;
        RealDelta = (float)seconds;
        RealTimeBefore = RealTime;
        RealTime += seconds;
        double step = Math.Min(seconds, LongestStep) * Scale;
        Delta = (float)step;
        Time += step;
    }

    /// <summary>True as often as fixed steps have become due.</summary>
    internal static bool TakeFixedStep()
    {
        // The tiny rest forgives that frame times don't add up exactly.
        if ((s_FixedSteps + 1) * FixedDelta > Time + 1e-7) return false;
        s_FixedSteps++;
        return true;
    }

    internal static void Reset()
    {
        Time = 0;
        RealTime = RealTimeBefore = 0;
        s_FixedSteps = 0;
        FrameCount = 0;
        (Delta, RealDelta, Scale) = (0, 0, 1);
        Utc = static () => DateTime.UtcNow;
    }
}
