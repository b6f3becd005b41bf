using System.Globalization;

namespace Game;

/// <summary>
/// The clock that the client shares with the servers: Unix seconds, corrected by what the server last told.
/// Days, months and years are those of UTC+8, whatever the device's time zone is.
/// </summary>
public static class UtcTimeStamp
{
    public const int DEFAULT_TIMEZONE_OFFSET = 28800;

    public static readonly DateTime utcStart = DateTime.UnixEpoch;

    /// <summary>Server time minus device time in seconds.</summary>
    public static int offset;

    [ThreadStatic, OutlivesLogin] static int? s_LookedBackTo;

    public const int DAYSECOND = 86400, HOURSECOND = 3600, MINUTESECOND = 60;

    public static int Now
    {
        get => LocalNow() + offset;
        set => offset = value - LocalNow();
    }

    public static TimeSpan NowTimeSpan => Clock.Utc() - utcStart;
    public static DateTime NowDateTime => GetDate(Now, DEFAULT_TIMEZONE_OFFSET);

    /// <summary>Today as eight digits: year, month and day.</summary>
    public static int GetNowDateNumber
    {
        get
        {
            DateTime now = NowDateTime;
            return now.Year * 10000 + now.Month * 100 + now.Day;
        }
    }

    public static int NextDayTimeStampUnix => GetTimestamp(NowDateTime.Date.AddDays(1), -DEFAULT_TIMEZONE_OFFSET);

    public static int NextMonthTimeStampUnix
    {
        get
        {
            DateTime now = NowDateTime;
            return GetTimestamp(new DateTime(now.Year, now.Month, 1).AddMonths(1), -DEFAULT_TIMEZONE_OFFSET);
        }
    }

    public static int LocalNow() => s_LookedBackTo ?? FixTotalSeconds(NowTimeSpan);

    /// <summary>For this thread it is an earlier time while <paramref name="look"/> runs.</summary>
    public static void LookBack(int time, Action look)
    {
        s_LookedBackTo = time;
        try { look(); }
        finally { s_LookedBackTo = null; }
    }

    public static int FixTotalSeconds(TimeSpan span) => (int)(span.Ticks / TimeSpan.TicksPerSecond);

    public static DateTime GetDate(int unixTimeStamp, int timeZoneOffset = DEFAULT_TIMEZONE_OFFSET) =>
        utcStart.AddSeconds((long)unixTimeStamp + timeZoneOffset);

    public static int GetTimestamp(DateTime date, int timeZoneOffset) => FixTotalSeconds(date - utcStart) + timeZoneOffset;

    /// <summary>The Unix time of a date written at UTC+8, whatever the second argument says.</summary>
    public static int GetTimestamp2(DateTime date, int timeZoneOffset = DEFAULT_TIMEZONE_OFFSET) =>
        (int)(date - utcStart).TotalSeconds - DEFAULT_TIMEZONE_OFFSET;

    public static int GetDayBegin(int timeStamp, int timeZoneOffset = DEFAULT_TIMEZONE_OFFSET)
    {
        long sinceMidnight = ((long)timeStamp + timeZoneOffset) % DAYSECOND;
        return (int)(timeStamp - (sinceMidnight < 0 ? sinceMidnight + DAYSECOND : sinceMidnight));
    }

    /// <summary>The first second of the next day.</summary>
    public static int GetDayEnd(int timeStamp, int timeZoneOffset = DEFAULT_TIMEZONE_OFFSET) =>
        GetDayBegin(timeStamp, timeZoneOffset) + DAYSECOND;

    /// <summary>Whether the new stamp lies at least so many calendar days after the old one.</summary>
    public static bool IsCrossDay(int oldServerTimeStamp, int newServerTimeStamp, int days = 1)
    {
        if (newServerTimeStamp < oldServerTimeStamp || days < 1) return false;
        if ((long)newServerTimeStamp - oldServerTimeStamp > (long)days * DAYSECOND) return true;
        DateTime older = GetDate(oldServerTimeStamp), newer = GetDate(newServerTimeStamp);
        for (int i = 0; i < days; i++)
            if (newer.Day == older.AddDays(i).Day) return false;
        return true;
    }

    public static bool IsCrossMonth(int oldServerTimeStamp, int newServerTimeStamp)
    {
        DateTime older = GetDate(oldServerTimeStamp), newer = GetDate(newServerTimeStamp);
        return (older.Year, older.Month) != (newer.Year, newer.Month);
    }

    public static bool IsCrossYear(int oldServerTimeStamp, int newServerTimeStamp) =>
        GetDate(oldServerTimeStamp).Year != GetDate(newServerTimeStamp).Year;

    public static int GetLeftDays(int targetTS) => (int)MathF.Ceiling(MathF.Max(((long)targetTS - Now) / 86400f, 0));

    /// <summary>Days left in this month.</summary>
    public static int GetSummaryLeftDays() => (int)MathF.Ceiling(Math.Clamp((NextMonthTimeStampUnix - Now) / 86400f, 0, 31));

    public static bool TryParseDateTime(string? strDateTime, out DateTime dateTime, string format)
    {
        if (DateTime.TryParseExact(strDateTime, format, CultureInfo.CurrentCulture, DateTimeStyles.AssumeLocal, out dateTime)) return true;
        dateTime = utcStart;
        return false;
    }

    public static string GetChineseDayOfWeek(int dayOfWeek) => dayOfWeek switch
    {
        0 => Localization.Sunday,
        1 => Localization.Monday,
        2 => Localization.Tuesday,
        3 => Localization.Wednesday,
        4 => Localization.Thursday,
        5 => Localization.Friday,
        6 => Localization.Saturday,
        _ => "",
    };

    public static string GetLocalizationTimeStr(int timeStamp, int timeZoneOffset = DEFAULT_TIMEZONE_OFFSET) =>
        formatLocalizationTime(GetDate(timeStamp).Hour);

    public static string formatLocalizationTime(int hour)
    {
        string part = hour switch
        {
            < 6 => Localization.BeforeDawn,
            < 13 => Localization.Morning,
            < 19 => Localization.Afternoon,
            _ => Localization.Night,
        };
        return $"{part}{hour}:00";
    }
}
