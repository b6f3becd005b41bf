using GameMessages;

namespace Backend;

sealed partial class Account
{
    /// <summary>Pieces of skins that were used this week.</summary>
    public const string PiecesUsed = "pieces";

    public Dictionary<string, EventRun> events = [];

    /// <summary>The week in which the player was last here, by its beginning.</summary>
    public int eventWeek;

    /// <summary>The same by its number in the schedule.</summary>
    public int eventWeekNumber;

    /// <summary>What the player did this week in an event.</summary>
    public EventRun Run(string name) => Since(name, Calendar.Week.beginDate);

    /// <summary>One of its figures, for whoever only looks: nothing begins by that.</summary>
    public int Count(string run, string what)
    {
        EventRun? known = events.GetValueOrDefault(run);
        if (known?.begin != Calendar.Week.beginDate) known = known?.last;
        return known?.begin == Calendar.Week.beginDate ? known.Count(what) : 0;
    }

    /// <summary>What the player ever did in something that has no runs. The name is saved: a class that is renamed keeps its old one here, as a text.</summary>
    public EventRun Always(string name) => Since(name, 0);

    /// <summary>Grants what was drawn, and remembers it for the list of prizes.</summary>
    public ItemInfo[] Win(EventRun run, IEnumerable<ItemInfo> drawn) => [.. drawn.Select(item =>
    {
        run.Remember(item.itemID, item.itemCount);
        return Grant(item.itemID, item.itemCount);
    })];

    /// <summary>What the player won in a run, as rows of a list of winners; the latest first.</summary>
    public IEnumerable<WheelRewardInfo> Wins(EventRun run) => run.prizes.Select(prize => new WheelRewardInfo
    {
        roleID = roleID, roleName = info.publicInfo.name, itemID = prize.itemID, itemCount = prize.itemCount, time = prize.time,
    });

    /// <summary>Once a week's events are closed, nobody looks back at them.</summary>
    public void ForgetLastRuns()
    {
        foreach (EventRun run in events.Values) run.last = null;
    }

    /// <summary>Whoever has only looked at an event has begun no run of it, and who was asked for coins of a kind may never have had any.</summary>
    internal void DropEmptyEntries()
    {
        foreach ((int item, int count) in counts)
            if (count == 0) counts.Remove(item);
        foreach ((string name, EventRun run) in events)
        {
            if (run.last is { IsEmpty: true }) run.last = null;
            if (!run.IsEmpty) continue;
            if (run.last == null) events.Remove(name);
            else events[name] = run.last;
        }
    }

    EventRun Since(string name, int begin)
    {
        EventRun? run = events.GetValueOrDefault(name);
        if (run == null || run.begin < begin)
        {
            run?.last = null;
            return events[name] = new EventRun { begin = begin, last = run };
        }
        if (run.begin == begin) return run;
        // Looked back at.
        return run.last?.begin == begin ? run.last : run.last = new EventRun { begin = begin };
    }
}
