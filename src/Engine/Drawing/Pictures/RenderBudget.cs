using System.Collections;
using System.Diagnostics;

namespace Engine;

/// <summary>
/// Keeps drawings from stalling a frame: other threads render them. A frame waits for them a little,
/// since most are there at once, and so a screen appears whole; what takes longer comes in a later frame.
/// </summary>
public static class RenderBudget
{
    static readonly List<Task> s_Begun = [];
    static TimeSpan s_Spent;
    static int s_Frame, s_Waived = -1, s_Holed = -1;

    /// <summary>
    /// For a game that somebody watches: a frame that has taken so long leaves what is missing to the next one.
    /// Without it every drawing is there in its first frame, however long that takes.
    /// </summary>
    public static TimeSpan? PerFrame { get; set; }

    /// <summary>Counts how often a drawing or a character was not ready. Whoever sees it change while building must build again.</summary>
    public static int Missed { get; private set; }

    /// <summary>Whether the frame that was drawn last lacked nothing.</summary>
    public static bool Whole => s_Holed != Clock.FrameCount;

    static bool Limits => PerFrame != null && s_Waived != Clock.FrameCount;

    static bool HasTime => !Limits || Clock.FrameAge < PerFrame || s_Frame != Clock.FrameCount || s_Spent < Least;

    /// <summary>
    /// For drawings in each frame in any case: a quarter, and about half of a slow machine's frames, or its screens would stay empty for minutes.
    /// </summary>
    static TimeSpan? Least => PerFrame / 4 * Math.Max(1, Clock.RealDelta * 60);

    /// <summary>For whoever keeps a picture of a frame: waits for the end of a later one in which no drawing was missing, but not for ever.</summary>
    public static IEnumerator WholeFrame()
    {
        const float LongestWait = 10;
        double end = Clock.RealTime + LongestWait;
        do
        {
            yield return null;
            yield return Wait.EndOfFrame;
        }
        while (!Whole && Clock.RealTime < end);
    }

    /// <summary>For the frame in which all that is on the screen is made anew: one long frame is better than a screen that blinks.</summary>
    internal static void Waive() => s_Waived = Clock.FrameCount;

    internal static void Miss() => Missed++;

    /// <summary>Counts the time since a timestamp against this frame's share.</summary>
    internal static void Spend(long since)
    {
        if (s_Frame != Clock.FrameCount) (s_Frame, s_Spent) = (Clock.FrameCount, TimeSpan.Zero);
        s_Spent += Stopwatch.GetElapsedTime(since);
    }

    /// <summary>What another thread renders, or null while <paramref name="pending"/> is still at work on it.</summary>
    internal static T? Render<TWhat, T>(Func<TWhat, T> render, TWhat what, ref Task<T>? pending) where T : class
    {
        if (pending == null && PerFrame == null) return render(what);
        pending ??= Begin(render, what);
        if (pending.IsCompleted && HasTime)
        {
            T rendered = pending.Result;
            pending = null;
            return rendered;
        }
        Miss();
        return null;
    }

    /// <summary>Waits for what was begun since the last call. True when some of it came, so that it is worth to build again.</summary>
    internal static bool Await()
    {
        TimeSpan from = Clock.FrameAge;
        bool came = false;
        foreach (Task task in s_Begun) came |= Task.WaitAny([task], TimeLeft(from)) == 0;
        s_Begun.Clear();
        if (!came) s_Holed = Clock.FrameCount;
        return came;
    }

    static TimeSpan TimeLeft(TimeSpan from)
    {
        if (!Limits) return Timeout.InfiniteTimeSpan;
        TimeSpan left = TimeSpan.FromTicks(Math.Max(PerFrame!.Value.Ticks, (from + Least!.Value).Ticks)) - Clock.FrameAge;
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    static Task<T> Begin<TWhat, T>(Func<TWhat, T> render, TWhat what)
    {
        Task<T> task = Task.Run(() => render(what));
        s_Begun.Add(task);
        return task;
    }
}
