namespace Game;

/// <summary>Durations, dates and clock times as the screens write them. On a text it shows a countdown that its owner sets.</summary>
public class UITimeText : Component
{
    public const int minute = UtcTimeStamp.MINUTESECOND, hour = UtcTimeStamp.HOURSECOND, day = UtcTimeStamp.DAYSECOND;

    static readonly string[] s_Clock = [.. Enumerable.Range(0, 10 * minute).Select(WriteClock)];

    [NonSerialized] public Text? m_Text;

    public void SetTime(int seconds)
    {
        m_Text ??= Owner.Get<Text>();
        m_Text?.Value = GetFormatTime(seconds, "");
    }

    public static int GetDay(int seconds) => seconds / day;
    public static int GetHour(int seconds) => seconds % day / hour;
    public static int GetHourPure(int seconds) => seconds / hour;
    public static int GetMinute(int seconds) => seconds % hour / minute;
    public static int GetMinutePure(int seconds) => seconds / minute;
    public static int GetSecond(int seconds) => seconds % minute;

    // Durations. Nothing is shorter than no time at all.

    /// <summary>
    /// The two largest units, without those that are 0; the numbers in a colour such as FF0000 when one is given. Rounded, so that a gift of
    /// 3 days says so a moment later, and not 2 days and 23 hours.
    /// </summary>
    public static string GetFormatTime(int seconds, string color)
    {
        int smaller = seconds >= day ? hour : seconds >= hour ? minute : 1;
        (int d, int h, int m, int s) = Split((int)Math.Min(seconds + smaller / 2L, int.MaxValue) / smaller * smaller);
        return Piece(d, Localization.Day) + Piece(h, Localization.Hour)
            + (d > 0 ? "" : Piece(m, Localization.Minute))
            + (d > 0 || h > 0 ? "" : Piece(s, Localization.Second));

        string Piece(int number, string unit) =>
            number < 1 ? "" : string.IsNullOrEmpty(color) ? $"{number}{unit}" : $"<color=#{color}>{number}</color>{unit}";
    }

    public static string GetFormatTimeMinuteSecond(int seconds)
    {
        seconds = Math.Max(0, seconds);
        return (seconds >= minute ? $"{GetMinutePure(seconds)}{Localization.Minute}" : "") + $"{GetSecond(seconds)}{Localization.Second}";
    }

    /// <summary>Days, hours and minutes, or hours, minutes and seconds.</summary>
    public static string GetFormatTime3Unit(int seconds)
    {
        (int d, int h, int m, int s) = Split(seconds);
        string middle = $"{h}{Localization.Hour}{m}{Localization.Minute}";
        return d > 0 ? $"{d}{Localization.Day}{middle}" : $"{middle}{s}{Localization.Second}";
    }

    /// <summary>As a clock shows how long something takes. Those of a match are made beforehand, as its numbers are (<see cref="NumberText"/>).</summary>
    public static string MinutesAndSeconds(int seconds) => (uint)seconds < s_Clock.Length ? s_Clock[seconds] : WriteClock(seconds);

    static string WriteClock(int seconds) => $"{seconds / minute:00}:{seconds % minute:00}";

    /// <summary>The largest unit; "just now" below a minute.</summary>
    public static string GetFormatTimeShort(int seconds, bool withAgo) =>
        seconds < minute ? Localization.JustNowTxt : Largest(seconds, GetDay(seconds), withAgo);

    /// <summary>The same, but a day that has begun counts from its second hour on, and seconds are counted.</summary>
    public static string GetFormatTimeShort2(int seconds, bool withAgo)
    {
        if (seconds < minute) return $"{Math.Max(0, seconds)}{Localization.Second}";
        return Largest(seconds, GetDay(seconds) + (seconds >= day && seconds % day >= hour ? 1 : 0), withAgo);
    }

    /// <summary>The same for a countdown.</summary>
    public static string GetShortTime(int seconds) => GetFormatTimeShort2(seconds, false);

    static string Largest(int seconds, int days, bool withAgo) =>
        (days > 0 ? $"{days}{Localization.Day}"
            : seconds >= hour ? $"{GetHour(seconds)}{Localization.Hour}"
            : $"{GetMinute(seconds)}{Localization.Minute}")
        + (withAgo ? Localization.Ago : "");

    static (int Days, int Hours, int Minutes, int Seconds) Split(int seconds)
    {
        seconds = Math.Max(0, seconds);
        return (GetDay(seconds), GetHour(seconds), GetMinute(seconds), GetSecond(seconds));
    }

    // Dates of server time stamps.

    /// <summary>As short as it is clear today: with the year, the date, the day of the week, "yesterday" or only the time.</summary>
    public static string GetFormatTime2(int timestamp)
    {
        int now = UtcTimeStamp.Now;
        DateTime date = UtcTimeStamp.GetDate(timestamp);
        string time = FormatTime(timestamp);
        if (UtcTimeStamp.IsCrossYear(timestamp, now)) return $"{FormatYearMonthDayDate(timestamp)} {time}";
        if (UtcTimeStamp.IsCrossDay(timestamp, now, 7)) return $"{FormatDate(timestamp, true)} {time}";
        if (UtcTimeStamp.IsCrossDay(timestamp, now, 2)) return $"{UtcTimeStamp.GetChineseDayOfWeek((int)date.DayOfWeek)} {time}";
        return UtcTimeStamp.IsCrossDay(timestamp, now) ? $"{Localization.Yesterday} {time}" : time;
    }

    public static string FormatTime(int timeStamp)
    {
        DateTime date = UtcTimeStamp.GetDate(timeStamp);
        return $"{date.Hour:00}:{date.Minute:00}";
    }

    public static string FormatDateTime(int timeStamp) => FormatDate(timeStamp, true) + FormatTime(timeStamp);

    public static string FormatDate(int timeStamp, bool forceXXFormat) =>
        FormatDate(timeStamp, forceXXFormat ? Localization.MonthDayFormat : Localization.MonthDayFormatX);

    public static string FormatDate(int timeStamp, string format)
    {
        DateTime date = UtcTimeStamp.GetDate(timeStamp);
        return StringUtility.Format(format, date.Month, date.Day);
    }

    /// <summary>The days on which an event begins and ends.</summary>
    public static string FormatDays(GameMessages.ActivityTime? time) =>
        time == null ? "" : $"{FormatDate(time.beginDate, "{0}月{1}日")} - {FormatDate(time.endDate, "{0}月{1}日")}";

    public static string FormatYearMonthDayDate(int timeStamp) => YearMonthDay(Localization.YearMonthDayFormat, timeStamp);
    public static string Format2YearMonthDayDate(int timeStamp) => YearMonthDay(Localization.YearMonthDayFormat2, timeStamp);

    public static string FormatTimeFull(int timeStamp)
    {
        DateTime date = UtcTimeStamp.GetDate(timeStamp);
        return $"{FormatYearMonthDayDate(timeStamp)} {date.Hour}{Localization.Hour}{date.Minute}{Localization.Minute}";
    }

    public static string FormatTimeFull2(int timeStamp)
    {
        DateTime date = UtcTimeStamp.GetDate(timeStamp);
        return $"{FormatYearMonthDayDate(timeStamp)} {date.Hour}:{date.Minute}";
    }

    static string YearMonthDay(string format, int timeStamp)
    {
        DateTime date = UtcTimeStamp.GetDate(timeStamp);
        return StringUtility.Format(format, date.Year, date.Month, date.Day);
    }
}
