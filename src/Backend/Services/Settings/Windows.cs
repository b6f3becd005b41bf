using Engine;
using Game;
using GameMessages;

namespace Backend;

/// <summary>The calendar as the settings tell it.</summary>
static class Windows
{
    const int c_LastMatchHour = 23;

    public static void Set(HttpResponseSettings set, Calendar calendar, Account player)
    {
        SetEvents(set, calendar);
        SetModes(set, calendar);
        SetContest(set, calendar);
        set.pTokenNoticeTime = EarlierPass.NoticeTime(calendar);
        set.noviceNew = FirstDays.Time(player, calendar);
        // As for all events, the date that the client shows is the last day.
        if (set.noviceNew.endDate > 0) set.noviceNew.endDate--;
        set.isNewPlayer = UtcTimeStamp.LocalNow() < set.noviceNew.endDate;
        if (player.ComesFromHall) set.qqBigGamePlayerTimeNew = calendar.ThisWeek;
        ClientNeeds.HaveEveryWindow(set);
    }

    static void SetEvents(HttpResponseSettings set, Calendar calendar)
    {
        foreach (Schedule.Event each in Schedule.Always.Concat(Schedule.Events))
            if (MemberMap.Of(typeof(HttpResponseSettings)).Field(each.Window) is { } field && field.FieldType == typeof(ActivityTime))
                field.SetValue(set, calendar.Window(each.Window));

        set.newThemeTime = set.luckyToyActivityTime.endDate;
        // When they come for the second time, the words that are collected are others.
        set.wordBeanReplaceTime = calendar.WeekNumber == Schedule.Weeks ? set.collectActivityTime.endDate : 0;

        // Older events have plain numbers for their windows.
        ActivityTime week = calendar.ThisWeek, chests = calendar.Window(nameof(set.boxActivityStartTime));
        (set.gradeActivityStartTime, set.gradeActivityEndTime) = (week.beginDate, week.endDate);
        (set.boxActivityStartTime, set.boxActivityEndTime) = (chests.beginDate, chests.endDate);
        set.HangWidgetGiftEndTime = calendar.Window(nameof(set.HangWidgetGiftEndTime)).endDate;
        set.isOpenHangWidgetGift = set.HangWidgetGiftEndTime != 0;

        set.timeLimitedTaskTime = [new(week.beginDate, week.endDate) { moduleID = TimedTasks.Weekly }];
        set.exchangeTaskTime = ExchangeTasks.Windows(calendar);
    }

    /// <summary>The client shows a tile for every play time that it is told, so only those of today are.</summary>
    static void SetModes(HttpResponseSettings set, Calendar calendar)
    {
        List<GamePlayTime> open = [];
        foreach (GameMode each in Schedule.Modes)
        {
            if (calendar.Window(each) is not { } time) continue;
            if (each.PlayMode == GamePlayMode.MESS) set.skillMessTime = time;
            else open.Add(new() { mode = (int)each.PlayMode, specType = (int)each.SpecialType, time = time });
        }
        // The skill mess and the biohazard take turns in one place.
        set.isBioOpen = set.skillMessTime == null;
        if (Competition.PlayTime(calendar) is { } competition)
            open.Add(new() { mode = (int)GamePlayMode.OFFICIAL_COMPITITION, time = competition });
        set.gamePlayTimes = [.. open];

        set.teamTime = set.teamBRTime = set.messTime =
            new() { beginDate = Calendar.Midnight, endDate = Calendar.Midnight + UtcTimeStamp.DAYSECOND, continuedTime = UtcTimeStamp.DAYSECOND };
        set.singleArenaTime = SingleArena.Hours;
    }

    static void SetContest(HttpResponseSettings set, Calendar calendar)
    {
        ActivityTime contest = calendar.Contest;
        int stage = UtcTimeStamp.LocalNow() < contest.beginDate ? -1 : (UtcTimeStamp.LocalNow() - contest.beginDate) / UtcTimeStamp.DAYSECOND;
        int opens = contest.beginDate + UtcTimeStamp.DAYSECOND, matches = stage is >= 1 and <= 3 ? contest.beginDate + stage * UtcTimeStamp.DAYSECOND : opens;

        set.unionMatchUnlockUnionGrade = 1;
        (set.umActivity, set.unionMatchTime, set.unionMatchModeNeedShow) = (contest, contest, stage >= 0);
        // Sunday's first hours are for the bets on the first round.
        int knockout = contest.beginDate + Contest.Row(UnionMatchType.Knockout81In27).StartTime;
        set.umTime = new()
        {
            umSeason = set.unionMatchNum = Contest.SeasonOf(contest.beginDate), type = Math.Max(0, stage), time = opens,
            umSTime = stage == 3 ? knockout : matches, umETime = matches + c_LastMatchHour * UtcTimeStamp.HOURSECOND,
            umNextSTime = stage == 2 ? knockout : matches + UtcTimeStamp.DAYSECOND,
        };
    }
}
