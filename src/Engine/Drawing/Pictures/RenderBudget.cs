using System.Collections;
using System.Diagnostics;

namespace Engine;

/// <summary>Keeps drawings from stalling a frame: large ones, and all beyond a frame's share of time, are rendered on other threads.</summary>
public static class RenderBudget
{
    const float LargePixels = 300 * 300;

    /// <summary>Seconds of each frame. On a machine with long frames half of one, or its screens would stay empty for minutes.</summary>
    const float LeastShare = 0.016f, ShareOfFrame = 0.5f;

    static TimeSpan s_Spent;
    static int s_Frame, s_Waived = -1;

    /// <summary>For a game that somebody watches. Without it every drawing is there in its first frame, however long that takes.</summary>
    public static bool Holds { get; set; }

    /// <summary>Counts how often a drawing was not ready. Whoever sees it change while building must build again.</summary>
    public static int Missed { get; private set; }

    static bool Limits => Holds && s_Waived != Clock.FrameCount;
    static bool HasTime => !Limits || s_Frame != Clock.FrameCount || s_Spent.TotalSeconds < Math.Max(LeastShare, Clock.RealDelta * ShareOfFrame);

    /// <summary>For whoever keeps a picture of a frame: waits for the end of a later one in which no drawing was missing, but not for ever.</summary>
    public static IEnumerator WholeFrame()
    {
        const float LongestWait = 10;
        float end = Clock.RealTime + LongestWait;
        int missed;
        do
        {
            missed = Missed;
            yield return null;
            yield return Wait.EndOfFrame;
        }
        while (Missed != missed && Clock.RealTime < end);
    }

    /// <summary>For the frame in which all that is on the screen is made anew: one long frame is better than a screen that blinks.</summary>
    internal static void Waive() => s_Waived = Clock.FrameCount;

    /// <summary>For what only this thread can render, such as a character. False puts it off until a later frame.</summary>
    internal static bool Allows()
    {
        if (!HasTime) Missed++;
        return HasTime;
    }

    /// <summary>Counts the time since a timestamp against this frame's share.</summary>
    internal static void Spend(long since)
    {
        if (s_Frame != Clock.FrameCount) (s_Frame, s_Spent) = (Clock.FrameCount, TimeSpan.Zero);
        s_Spent += Stopwatch.GetElapsedTime(since);
    }

    /// <summary>The pixels, or null while <paramref name="pending"/> is still at work on them.</summary>
    internal static Picture? Render(Func<float, Picture> render, float scale, float pixels, ref Task<Picture>? pending)
    {
        if (pending == null && (!Limits || pixels < LargePixels && HasTime)) return render(scale);
        Task<Picture> task = pending ??= Start(render, scale);
        if (!task.IsCompleted || !HasTime)
        {
            Missed++;
            return null;
        }
        pending = null;
        return task.Result;
    }

    static Task<Picture> Start(Func<float, Picture> render, float scale) => Task.Run(() => render(scale));
}
