namespace Engine;

/// <summary>Delayed and repeated calls. They go on while their component is inactive and end when it is destroyed.</summary>
public static class TimedCalls
{
    sealed class Entry(Component owner, Action call, double due, double interval, bool real)
    {
        public readonly Component Owner = owner;
        public readonly Action Call = call;
        public readonly double Interval = interval;
        public readonly bool Real = real;
        public readonly long Number = s_Count++;
        public double Due = due;
        public bool Ended;

        public bool Is(Component owner, Action call) => Owner == owner && !Ended && Call == call;
    }

    static readonly List<Entry> s_Entries = [], s_Due = [];
    static long s_Count;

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
        foreach (Entry entry in s_Entries)
            if (entry.Is(owner, call)) entry.Ended = true;
    }

    public static void CancelAll(this Component owner)
    {
        if (!owner.HasTimedCalls) return;
        owner.HasTimedCalls = false;
        foreach (Entry entry in s_Entries)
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
        foreach (Entry entry in s_Entries)
            if (!entry.Ended && entry.Due <= Now(entry.Real)) s_Due.Add(entry);
        if (s_Due.Count > 1) s_Due.Sort(static (x, y) => (x.Due - Now(x.Real), x.Number).CompareTo((y.Due - Now(y.Real), y.Number)));
        foreach (Entry entry in s_Due)
        {
            double now = Now(entry.Real);
            entry.Due = Math.Max(entry.Due, now - Clock.LongestStep);
            while (!entry.Ended && entry.Due <= now)
            {
                if (entry.Interval == 0) entry.Ended = true;
                entry.Due += entry.Interval;
                try { entry.Call(); }
                catch (Exception error) { Log.Exception(error, $"{entry.Call.Method.Name} of {entry.Owner}"); }
            }
        }
        s_Due.Clear();
        s_Entries.RemoveAll(static entry => entry.Ended);
    }

    internal static void Reset() => s_Entries.Clear();
}
