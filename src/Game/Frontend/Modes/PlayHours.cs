using GameMessages;

namespace Game;

/// <summary>When a mode can be played: on the days from its begin to its end, each day from the begin's time of day to the end's.</summary>
public readonly struct PlayHours(ActivityTime time)
{
    DateTime Begin => UtcTimeStamp.GetDate(time.beginDate);
    DateTime End => UtcTimeStamp.GetDate(time.endDate);

    /// <summary>What is open until midnight closes at 24, not at 23.</summary>
    int EndHour => End is { Hour: 23, Minute: 59 } ? 24 : End.Hour;

    public bool IsAllDay => Begin.TimeOfDay == TimeSpan.Zero && EndHour == 24;

    public bool IsOpen => TimeWindow.Of(time, Includes.Begin).IsOpen && SecondsLeft > 0;

    /// <summary>Until it closes: today, or at its very end if it is open round the clock. 0 outside its hours.</summary>
    public int SecondsLeft
    {
        get
        {
            if (IsAllDay) return Math.Max(time.endDate - UtcTimeStamp.Now, 0);
            TimeSpan now = UtcTimeStamp.GetDate(UtcTimeStamp.Now).TimeOfDay;
            return Begin.TimeOfDay <= now && now < End.TimeOfDay ? (int)(End.TimeOfDay - now).TotalSeconds : 0;
        }
    }

    public bool IsOneWeekday => Begin.DayOfWeek == End.DayOfWeek;

    /// <summary>All seven days round the clock, or of one day all hours.</summary>
    bool IsAlways => IsAllDay && (IsOneWeekday || Begin.DayOfWeek == DayOfWeek.Monday && End.DayOfWeek == DayOfWeek.Sunday);

    /// <summary>Days and hours, for a line on the mode's button.</summary>
    public string Text => IsAlways ? Hours : IsOneWeekday ? Localization.ActivityTimeFormat + Hours : $"{DayName(Begin)}-{DayName(End)}  {Hours}";

    /// <summary>The hours alone, for a mode that is open on all days.</summary>
    public string Hours => IsAllDay ? Localization.OpenAllDay : $"{Begin:HH}:{Begin:mm}-{End:HH}:{End:mm}";

    /// <summary>Days and whole hours, and the hours alone, for the mode's page.</summary>
    public string Long => IsAlways ? Hours : IsOneWeekday ? ClosedTip
        : StringUtility.Format(Localization.SkillMessTimeFormat, $"{DayName(Begin)}-", DayName(End), Begin.Hour, EndHour);
    public string Daily => StringUtility.Format(Localization.MessOpenTimeFormat, Begin.Hour, EndHour);

    /// <summary>What a player is told who comes while it is closed.</summary>
    public string ClosedTip => IsOneWeekday ? StringUtility.Format(Localization.TipsWillOpenTime2, Begin.Hour, EndHour)
        : StringUtility.Format(Localization.TipsWillOpenTime, DayName(Begin), DayName(End), Begin.Hour, EndHour);

    static string DayName(DateTime date) => UtcTimeStamp.GetChineseDayOfWeek((int)date.DayOfWeek);
}
