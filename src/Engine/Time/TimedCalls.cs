using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Delayed and repeated calls. They go on while their component is inactive and end when it is destroyed.</summary>
public static class TimedCalls
{
    record struct Entry(Component Owner, Action Call, double Due, double Interval, bool Real)
    {
        public bool Ended;

        public readonly bool Is(Component owner, Action call) => Owner == owner && !Ended && Call == call;
    }

    /// <summary>In the order in which they were asked for. None is taken out while they are called.</summary>
    static readonly List<Entry> s_Entries = [];
    static readonly List<int> s_Due = [];

    /// <summary>Every call that is still to come.</summary>
    public static IEnumerable<(Component Owner, Action Call)> Waiting =>
        s_Entries.Where(static entry => !entry.Ended).Select(static entry => (entry.Owner, entry.Call));

    /// <summary>Calls once, after <paramref name="seconds"/> of game time, or of real time; never in the same frame.</summary>
    public static void After(this Component owner, float seconds, Action call, bool real = false) =>
        Add(owner, call, seconds, 0, real);

    /// <summary>Calls after <paramref name="first"/> seconds and then every <paramref name="interval"/> seconds.</summary>
    public static void Every(this Component owner, float first, float interval, Action call, bool real = false) =>
        Add(owner, call, first, Math.Max(interval, 1e-3), real);

    /// <summary>Cancels all calls of this method.</summary>
    public static void Cancel(this Component owner, Action call)
    {
        foreach (ref Entry entry in CollectionsMarshal.AsSpan(s_Entries))
            if (entry.Is(owner, call)) entry.Ended = true;
    }

    public static void CancelAll(this Component owner)
    {
        if (!owner.HasTimedCalls) return;
        owner.HasTimedCalls = false;
        foreach (ref Entry entry in CollectionsMarshal.AsSpan(s_Entries))
            if (entry.Owner == owner) entry.Ended = true;
    }

    public static bool IsWaiting(this Component owner, Action call)
    {
        foreach (Entry entry in s_Entries)
            if (entry.Is(owner, call)) return true;
        return false;
    }

    static void Add(Component owner, Action call, double first, double interval, bool real)
    {
        MainThread.Check();
        if (!owner.Alive()) return;
        owner.HasTimedCalls = true;
        s_Entries.Add(new Entry(owner, call, Now(real) + first, interval, real));
    }

    static double Now(bool real) => real ? Clock.RealTime : Clock.Time;

    /// <summary>Calls what is due, the earliest first. Of the repeats that a long frame missed, only those of the last moments are made up for.</summary>
    internal static void Run()
    {
        for (int i = 0; i < s_Entries.Count; i++)
            if (!At(i).Ended && At(i).Due <= Now(At(i).Real)) s_Due.Add(i);
        if (s_Due.Count > 1) s_Due.Sort(static (x, y) => (At(x).Due - Now(At(x).Real), x).CompareTo((At(y).Due - Now(At(y).Real), y)));
        foreach (int i in s_Due)
        {
            double now = Now(At(i).Real);
            At(i).Due = Math.Max(At(i).Due, now - Clock.LongestStep);
            while (!At(i).Ended && At(i).Due <= now)
            {
                Entry entry = At(i);
                if (entry.Interval == 0) At(i).Ended = true;
                At(i).Due += entry.Interval;
                try { entry.Call(); }
                catch (Exception error) { Log.Exception(error, $"{entry.Call.Method.Name} of {entry.Owner}"); }
            }
        }
        s_Due.Clear();
        s_Entries.RemoveAll(static entry => entry.Ended);
    }

    /// <summary>Anew each time: a call that asks for another may move them all.</summary>
    static ref Entry At(int i) => ref CollectionsMarshal.AsSpan(s_Entries)[i];

    internal static void Reset() => s_Entries.Clear();
}
