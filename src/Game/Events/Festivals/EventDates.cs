using GameMessages;

namespace Game;

/// <summary>An event's window as its page writes it. One that isn't set has no words.</summary>
public static class EventDates
{
    public static string Days(this ActivityTime? time) => time.Written(static at => UITimeText.FormatDate(at, true));

    /// <summary>A day with its year, such as 2026.4.1.</summary>
    public static string WithYear(int at) => FormattableString.Invariant($"{UtcTimeStamp.GetDate(at):yyyy.M.d}");

    public static string Written(this ActivityTime? time, Func<int, string> write) =>
        time is { endDate: > 0 } ? $"{write(time.beginDate)}-{write(time.endDate)}" : "";

    /// <summary>For a page that several events share: the first of their windows that is set.</summary>
    public static ActivityTime? FirstSet(params ActivityTime?[] windows) => Array.Find(windows, static time => time is { endDate: > 0 });
}
