using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// What of the <see cref="Schedule"/> runs now. Everything follows from the date, so that seasons and events change even while nobody
/// plays. The calendar can be turned to another week and day of it; the clock stays as it is.
/// </summary>
sealed class Calendar
{
    const int c_SeasonDays = 35;

    /// <summary>1970 began on a Thursday.</summary>
    const int c_DaysSinceMonday = Schedule.Thursday;

    /// <summary>By how many days it is turned.</summary>
    int m_Turned;

    /// <summary>By how many seconds the contest begins later than on other weeks.</summary>
    int m_ContestDelay;
    string? m_Event;

    public static int Today => (UtcTimeStamp.LocalNow() + UtcTimeStamp.DEFAULT_TIMEZONE_OFFSET) / UtcTimeStamp.DAYSECOND;

    /// <summary>When the day began: days change at midnight of UTC+8.</summary>
    public static int Midnight => UtcTimeStamp.GetDayBegin(UtcTimeStamp.LocalNow());

    public static int Season => Today / c_SeasonDays - 580;

    /// <summary>The day with which the season began.</summary>
    public static int SeasonBegin => Today / c_SeasonDays * c_SeasonDays;

    /// <summary>The part of the season that is over by tonight: 1 on its last day.</summary>
    public static float SeasonProgress => (Today - SeasonBegin + 1) / (float)c_SeasonDays;

    /// <summary>Until the next one begins.</summary>
    public static ActivityTime SeasonTime => Days(SeasonBegin, c_SeasonDays);

    /// <summary>The season as the client is told of it: to its last second, which is the date that it shows.</summary>
    public static ActivityTime ThisSeason => new(SeasonTime.beginDate, SeasonTime.endDate - 1);

    /// <summary>From the clock's Monday to the next, however the calendar is turned. An event's own week is its <see cref="Window(string)"/>.</summary>
    public static ActivityTime Week => Days(MondayOf(Today), Schedule.DaysAWeek);

    public static int MondayOf(int day) => day - (day + c_DaysSinceMonday) % Schedule.DaysAWeek;

    /// <summary>How often the schedule has begun anew since 1970.</summary>
    public static int Round => (Today + c_DaysSinceMonday) / (Schedule.Weeks * Schedule.DaysAWeek);

    /// <summary>Which of the schedule's weeks runs, from 1.</summary>
    public int WeekNumber => Day / Schedule.DaysAWeek % Schedule.Weeks + 1;

    /// <summary>From 0 for Monday.</summary>
    public int Weekday => Day % Schedule.DaysAWeek;

    /// <summary>The whole of the week that runs.</summary>
    public ActivityTime ThisWeek => Span(Schedule.Monday, Schedule.Sunday);

    /// <summary>The guilds' contest that runs or comes next: it is announced on Thursday and ends with its results on Monday.</summary>
    public ActivityTime Contest
    {
        get
        {
            ActivityTime time = Weekday == Schedule.Monday ? Span(Schedule.Thursday - Schedule.DaysAWeek, Schedule.Monday)
                : Span(Schedule.Thursday, Schedule.DaysAWeek);
            return new(time.beginDate + m_ContestDelay, time.endDate + m_ContestDelay);
        }
    }

    /// <summary>How much of <see cref="ThisWeek"/> is over.</summary>
    public int SecondsOfWeek => UtcTimeStamp.LocalNow() - ThisWeek.beginDate;

    int Day => Today + c_DaysSinceMonday + m_Turned;

    /// <summary>Turns to where an event runs, or else to a week; with neither, back to today.</summary>
    public void TurnTo(string? name, int? week)
    {
        (int? ownWeek, int? day) = name == null ? default : Schedule.Places[name];
        (m_Turned, m_ContestDelay, m_Event) = (0, 0, name);
        m_Turned = ((ownWeek ?? week ?? WeekNumber) - WeekNumber) * Schedule.DaysAWeek + (day ?? Weekday) - Weekday;
        if (name != null && Schedule.ContestMoments.TryGetValue(name, out int moment)) m_ContestDelay = UtcTimeStamp.LocalNow() - moment - Contest.beginDate;
    }

    /// <summary>In this week of the schedule while <paramref name="look"/> runs; the day is the clock's.</summary>
    public void LookAt(int weekNumber, Action look)
    {
        int turned = m_Turned;
        m_Turned = 0;
        m_Turned = (weekNumber - WeekNumber) * Schedule.DaysAWeek;
        try { look(); }
        finally { m_Turned = turned; }
    }

    /// <summary>Whether the calendar was turned to this very module.</summary>
    public bool IsTurnedTo(OpenModuleType module) => IsTurnedTo($"{module}");
    public bool IsTurnedTo(string name) => m_Event == name;

    /// <summary>When an event runs this week, by its name in the schedule; one that does not has no length.</summary>
    public ActivityTime Window(string name)
    {
        if (Array.Exists(Schedule.Always, each => each.Window == name)) return ThisSeason;
        int week = WeekNumber;
        return Array.Find(Schedule.Events, each => each.Week == week && each.Window == name) is { } found ? Span(found.FirstDay, found.LastDay) : new();
    }

    public bool Runs(string name) => Window(name) is var window && window.beginDate <= UtcTimeStamp.LocalNow() && UtcTimeStamp.LocalNow() <= window.endDate;

    /// <summary>Refuses while none of these events runs.</summary>
    public void MustRun(params string[] names)
    {
        if (!Array.Exists(names, Runs)) throw new Refusal(Problem.EventClosed);
    }

    /// <summary>When a mode of the day is open; null while it is not.</summary>
    public ActivityTime? Window(GameMode mode) =>
        mode.Anniversary && WeekNumber == Schedule.Weeks ? ThisWeek : mode.Day - 1 == Weekday ? Span(Weekday, Weekday) : null;

    /// <summary>How long a mode is still open, in seconds: 0 when it is closed, a day for one that never is.</summary>
    public int SecondsLeft(GameMode mode) => mode.Day == 0 ? UtcTimeStamp.DAYSECOND
        : Window(mode) is { } open ? Math.Max(open.endDate - UtcTimeStamp.LocalNow(), 0) : 0;

    /// <summary>
    /// From the morning of one day of this week to the last second of another, which is the date that the client shows; days before Monday
    /// and after Sunday count on.
    /// </summary>
    public ActivityTime Span(int firstDay, int lastDay)
    {
        ActivityTime days = Days(Today - Weekday + firstDay, lastDay - firstDay + 1);
        return new(days.beginDate, days.endDate - 1) { earlyEndDate = days.endDate - 1 };
    }

    /// <summary>The second with which a day begins.</summary>
    public static int MidnightOf(int day) => day * UtcTimeStamp.DAYSECOND - UtcTimeStamp.DEFAULT_TIMEZONE_OFFSET;

    static ActivityTime Days(int first, int count)
    {
        int begin = MidnightOf(first), end = begin + count * UtcTimeStamp.DAYSECOND;
        // Draws and votes end with the event; an earlier end of 0 would close them from the start.
        return new(begin, end) { earlyEndDate = end };
    }
}
