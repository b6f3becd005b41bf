namespace Engine;

/// <summary>Seconds since the start and since the last frame. Tests drive it by stepping frames.</summary>
public static class Clock
{
    /// <summary>The wall clock; tests put their own here.</summary>
    public static Func<DateTime> Utc { get; set; } = static () => DateTime.UtcNow;

    /// <summary>How fast game time runs: 0 stands still, 1 is real.</summary>
    public static float Scale { get; set; } = 1;

    public static float Time => (float)ExactTime;
    public static double ExactTime { get; private set; }
    public static float Delta { get; private set; }

    public static float RealTime => (float)ExactRealTime;
    public static double ExactRealTime { get; private set; }
    public static float RealDelta { get; private set; }

    public static int FrameCount { get; private set; }

    internal static void Advance(double seconds)
    {
        FrameCount++;
        RealDelta = (float)seconds;
        ExactRealTime += seconds;
        // After a long stop the game goes on where it was instead of leaping.
        double step = Math.Min(seconds, 1.0 / 3) * Scale;
        Delta = (float)step;
        ExactTime += step;
    }
}
