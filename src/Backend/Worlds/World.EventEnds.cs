using Engine;
using Game;
using GameMessages;

namespace Backend;

// What a player earned or paid for in an event, and didn't collect, comes by letter once the event's week is over.
sealed partial class World
{
    /// <summary>Called with each login and request of a player. Only the first one of a week has anything to do, and the first after their welcome.</summary>
    public void CloseLastEvents()
    {
        CloseReturn();
        (int week, int number) = (Me.eventWeek, Me.eventWeekNumber);
        (Me.eventWeek, Me.eventWeekNumber) = (Calendar.Week.beginDate, Calendar.WeekNumber);
        if (week == 0 || (week == Me.eventWeek && number == Me.eventWeekNumber)) return;
        // A week may have had several numbers: who plays an event turns the calendar, and turns it back while the week runs.
        Dictionary<string, int> numbers = Me.Since(nameof(Calendar), week).counts;
        numbers[$"{number}"] = number;
        if (week >= Me.eventWeek) return;
        foreach (int each in numbers.Values)
            SendRest(m_Services.Where(static service => service is not Returning), week + Schedule.WeekSeconds - 1, each);
    }

    /// <summary>Sends what was left of a welcome that is over. The next one would forget it.</summary>
    void CloseReturn()
    {
        if (Me.cameBack == Me.closedReturn || Me.IsBack) return;
        Me.closedReturn = Me.cameBack;
        SendRest(m_Services.Where(static service => service is Returning), Me.ReturnEnd - 1, Me.eventWeekNumber);
    }

    /// <summary>Has these events collect what is left, as if it were that second of that week of the schedule.</summary>
    void SendRest(IEnumerable<Service> events, int lastSecond, int weekNumber)
    {
        List<(string Event, ItemInfo[] Items)> left = [];
        UtcTimeStamp.LookBack(lastSecond, () => Calendar.LookAt(weekNumber, () =>
        {
            foreach (Service service in events) left.Add(CollectRest(service));
        }));
        foreach ((string name, ItemInfo[] items) in left)
            if (items.Length > 0) Me.Write($"{name}奖励", $"{name}已经结束，这是你还没有领取的奖励。", items);
    }

    /// <summary>An event that fails here keeps nobody from playing.</summary>
    (string, ItemInfo[]) CollectRest(Service service)
    {
        string name = "";
        ItemInfo[] items = Me.Intercept(() =>
        {
            try { name = service.CollectRest(); }
            catch (Exception error) { Log.Exception(error, service.GetType().Name); }
        });
        return (name == "" ? "活动" : name, items);
    }
}
