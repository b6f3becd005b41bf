namespace Backend;

// The tasks of a day, and the points that they bring for the chests of the day and of the week.
sealed partial class Account
{
    public int tasksDay, tasksWeek, dayPoints, weekPoints;
    public List<Quest> dailyTasks = [];
    public List<Quest> longTasks = LongTasks.Begin();

    /// <summary>Points at which a chest was opened.</summary>
    public List<int> openedDayChests = [], openedWeekChests = [];

    /// <summary>Begins the season and the day, if they are new to the player. All that a player does comes after it, also where no request brings it.</summary>
    public void EnterDay()
    {
        EnterSeason();
        if (tasksDay == Calendar.Midnight) return;
        int week = Calendar.Week.beginDate;
        Send("每日任务", "上次做完的任务忘了领奖，奖励都在这里。", () => DailyTasks.ReceiveLeft(this, weekIsOver: tasksWeek != week));

        tasksDay = Calendar.Midnight;
        dailyTasks = [.. DailyTasks.All.Select(static (task, i) => new Quest { id = i + 1, deed = task.Deed, target = task.Target })];
        (dayPoints, openedDayChests) = (0, []);
        if (tasksWeek != week) (tasksWeek, weekPoints, openedWeekChests) = (week, 0, []);
        Did(Deed.LogIn);
        // The day counts also for who does nothing else on it.
        CountToday(nameof(Deed.LogIn));
    }
}
