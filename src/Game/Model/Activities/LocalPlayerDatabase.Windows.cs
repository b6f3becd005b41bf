using GameMessages;

namespace Game;

// Whether events run. At the very second at which one begins or ends it neither runs nor has ended.
public static partial class LocalPlayerDatabase
{
    public static bool IsDuringActivity(ActivityTime? info) => TimeWindow.Of(info, Includes.Neither).IsOpen;
    public static bool HasActivityNotStarted(ActivityTime? info) => info != null && UtcTimeStamp.Now < info.beginDate;
    public static bool HasActivityEnded(ActivityTime? info) => info != null && info.endDate < UtcTimeStamp.Now;

    /// <summary>Whether a mode's hours run. Those of a whole day are today's too, where the settings are still yesterday's.</summary>
    public static bool AreHoursRunning(int begin, int seconds) =>
        seconds >= UtcTimeStamp.DAYSECOND || begin <= UtcTimeStamp.Now && UtcTimeStamp.Now < begin + seconds;

    /// <summary>Some events stop their draws before they end.</summary>
    public static bool IsActivityEarlyEnd(ActivityTime? info) => info != null && info.earlyEndDate < UtcTimeStamp.Now;

    /// <summary>From the start of the first day to the end of the last.</summary>
    public static bool IsDuringActivityDay(ActivityTime? info) =>
        info != null && UtcTimeStamp.GetDayBegin(info.beginDate) < UtcTimeStamp.Now && UtcTimeStamp.Now < UtcTimeStamp.GetDayEnd(info.endDate);

    /// <summary>From the start of the first day on, for as long as the event lasts.</summary>
    public static bool IsDuringActivityDay(ActivityTime2? info) => info != null && UtcTimeStamp.GetDayBegin(info.beginDate) is var begin
        && begin < UtcTimeStamp.Now && UtcTimeStamp.Now < (long)begin + info.continuedTime;

    /// <summary>Whether the timed match can be entered now. If not, a tip says why.</summary>
    public static bool CheckMatchDateTime()
    {
        string? closed = WhyMatchIsClosed(UtcTimeStamp.Now);
        UILobby.Current?.ShowTips(closed);
        return closed == null;
    }

    static string? WhyMatchIsClosed(int now)
    {
        if (MatchInfo is not { } match) return Localization.MatchNotOpen;
        DateTime opens = UtcTimeStamp.GetDate(match.openHour);
        if (now < match.preStartDate) return StringUtility.Format(Localization.MatchDateTooEarly, UtcTimeStamp.GetDate(match.preStartDate), opens);
        if (now >= match.finalDate) return Localization.MatchEnd;
        if (now < match.openHour) return StringUtility.Format(Localization.MatchHourTooEarly, opens);
        return now > match.closeHour ? Localization.MatchHourTooLate : null;
    }

    public static bool IsHangWidgetGiftSelling => Settings is { isOpenHangWidgetGift: true } settings && UtcTimeStamp.Now < settings.HangWidgetGiftEndTime;
}
