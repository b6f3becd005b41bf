using Game;

namespace Backend;

/// <summary>What a player did in one run of an event, as numbers by name, and what they won there. The next run begins with nothing.</summary>
sealed class EventRun
{
    const int c_Remembered = 100;

    public int begin;

    /// <summary>The run before. Where the clock was ahead and is right again, that one goes on, and this one waits for its date.</summary>
    public EventRun? last;
    public Dictionary<string, int> counts = [];

    /// <summary>The latest first.</summary>
    public List<Prize> prizes = [];

    internal bool IsEmpty => counts.Count + prizes.Count == 0;

    public int Count(string what) => counts.GetValueOrDefault(what);
    public void Add(string what, int more = 1) => counts[what] = Count(what) + more;

    /// <summary>Refuses what was done before in this run.</summary>
    public void Once(string what)
    {
        if (Count(what) > 0) throw new Refusal(Problem.AlreadyClaimed);
        counts[what] = 1;
    }

    public void Remember(int itemID, int itemCount) =>
        prizes.AddNewest(new Prize { itemID = itemID, itemCount = itemCount, time = UtcTimeStamp.LocalNow() }, c_Remembered);
}

sealed class Prize
{
    public int itemID, itemCount, time;
}
