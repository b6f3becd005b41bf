using GameMessages;

namespace Backend;

sealed partial class Account
{
    /// <summary>Pieces of skins that were used this week.</summary>
    public const string PiecesUsed = "pieces";

    public Dictionary<string, EventRun> events = [];

    /// <summary>What the player did this week in an event.</summary>
    public EventRun Run(string name) => Since(name, Calendar.Week.beginDate);

    /// <summary>The same, where something may be left of an earlier week: <paramref name="close"/> gets its run before the new one begins.</summary>
    public EventRun Run(string name, Action<EventRun> close)
    {
        if (events.GetValueOrDefault(name) is { } last && last.begin != Calendar.Week.beginDate)
        {
            events.Remove(name);
            close(last);
        }
        return Run(name);
    }

    /// <summary>What the player ever did in something that has no runs.</summary>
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

    EventRun Since(string name, int begin)
    {
        if (!events.TryGetValue(name, out EventRun? run) || run.begin != begin) events[name] = run = new EventRun { begin = begin };
        return run;
    }
}
