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
        int week = Calendar.Week.beginDate;
        EventRun? known = events.GetValueOrDefault(run);
        while (known?.begin > week) known = known.last;
        return known?.begin == week ? known.Count(what) : 0;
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

    /// <summary>Whoever has only looked at an event has begun no run of it, and who was asked for coins of a kind may never have had any.</summary>
    internal void DropEmptyEntries()
    {
        foreach ((int item, int count) in counts)
            if (count == 0) counts.Remove(item);
        foreach ((string name, EventRun run) in events)
        {
            if (run.last is { IsEmpty: true } empty) run.last = empty.last;
            if (!run.IsEmpty) continue;
            if (run.last == null) events.Remove(name);
            else events[name] = run.last;
        }
    }

    /// <summary>The run that began then.</summary>
    internal EventRun Since(string name, int begin)
    {
        EventRun? later = null, run = events.GetValueOrDefault(name);
        for (; run?.begin > begin; run = run.last) later = run;
        if (run?.begin == begin) return run;
        run?.last = null;
        run = new EventRun { begin = begin, last = run };
        if (later != null) later.last = run;
        else events[name] = run;
        return run;
    }
}
