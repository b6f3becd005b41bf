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
        public double Due = due;
        public bool Ended;
    }

    static readonly List<Entry> s_Entries = [];

    /// <summary>Calls once, after <paramref name="seconds"/> of game time, or of real time.</summary>
    public static void After(this Component owner, float seconds, Action call, bool real = false) =>
        Add(owner, call, seconds, 0, real);

    /// <summary>Calls after <paramref name="first"/> seconds and then every <paramref name="interval"/> seconds.</summary>
    public static void Every(this Component owner, float first, float interval, Action call, bool real = false) =>
        Add(owner, call, first, Math.Max(interval, 1e-4), real);

    /// <summary>Cancels all calls of this method.</summary>
    public static void Cancel(this Component owner, Action call)
    {
        foreach (Entry entry in s_Entries)
            if (entry.Owner == owner && entry.Call == call) entry.Ended = true;
    }

    public static void CancelAll(this Component owner)
    {
        foreach (Entry entry in s_Entries)
            if (entry.Owner == owner) entry.Ended = true;
    }

    public static bool IsWaiting(this Component owner, Action call) =>
        s_Entries.Exists(entry => entry.Owner == owner && entry.Call == call && !entry.Ended);

    static void Add(Component owner, Action call, double first, double interval, bool real)
    {
        if (owner.Alive()) s_Entries.Add(new Entry(owner, call, Now(real) + first, interval, real));
    }

    static double Now(bool real) => real ? Clock.ExactRealTime : Clock.ExactTime;

    internal static void Run()
    {
        int count = s_Entries.Count;
        for (int i = 0; i < count; i++)
        {
            Entry entry = s_Entries[i];
            double now = Now(entry.Real);
            while (!entry.Ended && entry.Due <= now)
            {
                if (entry.Interval == 0) entry.Ended = true;
                entry.Due += entry.Interval;
                try { entry.Call(); }
                catch (Exception error) { Log.Exception(error, $"{entry.Call.Method.Name} of {entry.Owner.GetType().Name} on {entry.Owner.Owner}"); }
            }
        }
        s_Entries.RemoveAll(static entry => entry.Ended);
    }
}
