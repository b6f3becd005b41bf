using GameMessages;

namespace Backend;

/// <summary>The task centre: what to do today, and chests for the points of a day and of a week.</summary>
sealed class DailyTasks : Service
{
    public readonly record struct Task(Deed Deed, int Target, int Points, int Gold, int Diamonds = 0);

    // A row has room for two awards beside the button, the points among them.
    public static readonly Task[] All =
    [
        new(Deed.LogIn, 1, 10, 50), new(Deed.Match, 1, 10, 80), new(Deed.Match, 3, 20, 150), new(Deed.Eat, 3000, 15, 100), new(Deed.Knockout, 5, 20, 150),
        new(Deed.TopTen, 1, 15, 120), new(Deed.OpenChest, 1, 10, 80), new(Deed.Flower, 1, 10, 60), new(Deed.Length, 600, 20, 0, 10),
    ];

    // The ids of the modules; their kinds are the client's.
    const int c_Daily = 1, c_DayChests = 2, c_WeekChests = 3;
    const int c_OrdinaryKind = 1, c_NewPlayerKind = 2, c_DailyKind = 3, c_DayChestKind = 4, c_WeekChestKind = 5;

    static readonly (int Points, ItemInfo[] Awards)[] s_DayChests =
    [
        (30, [Luck.Item(Account.Gold, 200)]),
        (60, [Luck.Item(Account.UniversalPieces)]),
        (100, [Luck.Item(Account.Diamonds, 10), Luck.Item(Account.Gold, 300)]),
    ];

    static readonly (int Points, ItemInfo[] Awards)[] s_WeekChests =
    [
        (200, [Luck.Item(Account.Diamonds, 20)]),
        (500, [Luck.Item(Account.UniversalPieces, 10), Luck.Item(Account.Diamonds, 30)]),
    ];

    public HttpResponseMainTaskModule Modules(HttpRequestMainTaskModule request) => new()
    {
        mainTasksTime =
        [
            Module(LongTasks.FirstSteps, c_NewPlayerKind, "新手任务"), Module(c_Daily, c_DailyKind, "每日任务"), .. Growth,
            Module(c_DayChests, c_DayChestKind, "今日活跃"), Module(c_WeekChests, c_WeekChestKind, "本周活跃"),
        ],
    };

    /// <summary>None once all of it is done.</summary>
    ActivityTime[] Growth =>
        LongTasks.Of(Me, LongTasks.Growth).All(static task => task.received) ? [] : [Module(LongTasks.Growth, c_OrdinaryKind, "成长之路")];

    public HttpResponseTimeLimitedTaskActivityInfos Infos(HttpRequestTimeLimitedTaskActivityInfos request)
    {
        TimeLimitedTaskInfo[] tasks = request.moduleID switch
        {
            c_Daily => [.. Me.dailyTasks.Where(CanBeDone).Select(static task => task.Show(Awards(All[task.id - 1])))],
            LongTasks.FirstSteps or LongTasks.Growth => [.. LongTasks.Of(Me, request.moduleID).Select(static task => task.Show(LongTasks.Awards(task)))],
            c_DayChests => Chests(s_DayChests, Me.dayPoints, Me.openedDayChests),
            c_WeekChests => Chests(s_WeekChests, Me.weekPoints, Me.openedWeekChests),
            _ => TimedTasks.Of(Me, request.moduleID),
        };
        return new() { infoList = request.taskIDs is { Length: > 0 } wanted ? Array.FindAll(tasks, task => wanted.Contains(task.taskID)) : tasks };
    }

    public HttpResponseBatchTLTaskInfos SeveralInfos(HttpRequestBatchTLTaskInfos request) => new() { infos = Array.ConvertAll(request.batches ?? [], Infos) };

    public HttpResponseTimeLimitedTaskActivityReceive Receive(HttpRequestTimeLimitedTaskActivityReceive request)
    {
        TimeLimitedTaskInfo task = Infos(new() { moduleID = request.moduleID }).infoList.FirstOrDefault(task => task.taskID == request.taskID)
            ?? throw new Refusal(TimedTasks.Has(request.moduleID) ? Problem.EventClosed : Problem.Unreadable);
        if (task.receiveStatus == (int)TaskTypes.Received) throw new Refusal(Problem.AlreadyClaimed);
        if (task.receiveStatus != (int)TaskTypes.CanReceive) throw new Refusal(Problem.NotYetClaimable);
        if (TimedTasks.Has(request.moduleID)) TimedTasks.MarkReceived(Me, request.moduleID, task.taskID);
        else if (request.moduleID == c_DayChests) Me.openedDayChests.Add(task.targetTimes);
        else if (request.moduleID == c_WeekChests) Me.openedWeekChests.Add(task.targetTimes);
        else if (request.moduleID != c_Daily) Me.longTasks.Find(one => one.id == task.taskID)!.received = true;
        else return new() { items = ReceiveTask(Me, Me.dailyTasks.Find(one => one.id == task.taskID)!) };
        return new() { items = Me.Grant(task.awardItems) };
    }

    /// <summary>Claims what a player has earned and forgotten: the tasks of the day that is over, and the chests that their points open.</summary>
    public static void ReceiveLeft(Account player, bool weekIsOver)
    {
        foreach (Quest task in player.dailyTasks.Where(static task => task.State == TaskTypes.CanReceive)) ReceiveTask(player, task);
        OpenLeft(s_DayChests, player.dayPoints, player.openedDayChests);
        if (weekIsOver) OpenLeft(s_WeekChests, player.weekPoints, player.openedWeekChests);

        void OpenLeft((int Points, ItemInfo[] Awards)[] chests, int points, List<int> opened)
        {
            foreach ((int goal, ItemInfo[] awards) in chests)
                if (points >= goal && !opened.Contains(goal)) player.Grant(awards);
        }
    }

    /// <summary>Before free play goes online, a match has only computer snakes, and they take no flowers.</summary>
    bool CanBeDone(Quest task) => task.deed != Deed.Flower || Me.info.bestGrade >= Gates.OnlinePlay;

    static ItemInfo[] ReceiveTask(Account player, Quest task)
    {
        task.received = true;
        ItemInfo[] awards = Awards(All[task.id - 1]);
        player.dayPoints += awards[0].itemCount;
        player.weekPoints += awards[0].itemCount;
        // The points are told, but not kept as items: those are the points of a player who has come back.
        return [awards[0], .. player.Grant(awards.Skip(1))];
    }

    /// <summary>The client reads the status in two parts: its hundreds count new players' tasks, and a remainder lights the red point.</summary>
    public override IEnumerable<ModuleState> States()
    {
        int[] modules = [c_Daily, c_DayChests, c_WeekChests, LongTasks.FirstSteps, LongTasks.Growth];
        bool waits = modules.SelectMany(module => Infos(new() { moduleID = module }).infoList)
            .Any(static task => task.receiveStatus == (int)TaskTypes.CanReceive);
        int firstSteps = LongTasks.Of(Me, LongTasks.FirstSteps).Count(static task => !task.received);
        return [new(ModuleType.MAIN_TASK_STATE, 100 * firstSteps + (waits ? 1 : 0))];
    }

    /// <summary>The first steps lie behind a seasoned player, and the day is half done.</summary>
    public override void AddSampleData()
    {
        foreach (Quest task in LongTasks.Of(Me, LongTasks.FirstSteps)) (task.value, task.received) = (task.target, true);
        // The player's history has more matches and victims than these ask for.
        foreach (Quest task in LongTasks.Of(Me, LongTasks.Growth))
        {
            task.received = task.deed is Deed.Match or Deed.Knockout;
            task.value = task.received ? task.target : task.target * 2 / 3;
        }
        (Me.dayPoints, Me.weekPoints) = (65, 240);
        Me.openedDayChests.Add(s_DayChests[0].Points);
    }

    static ItemInfo[] Awards(in Task task) => [Luck.Item(TimedTasks.ActivePoint, task.Points), .. Awards(task.Gold, task.Diamonds)];

    public static ItemInfo[] Awards(int gold, int diamonds) =>
        Array.FindAll([Luck.Item(Account.Gold, gold), Luck.Item(Account.Diamonds, diamonds)], static award => award.itemCount > 0);

    static TimeLimitedTaskInfo[] Chests((int Points, ItemInfo[] Awards)[] chests, int points, List<int> opened) => Array.ConvertAll(chests, chest =>
        new Quest { id = chest.Points, target = chest.Points, value = points, received = opened.Contains(chest.Points) }.Show(chest.Awards));

    static ActivityTime Module(int id, int kind, string name)
    {
        ActivityTime always = Calendar.ThisSeason;
        (always.moduleID, always.moduleType) = (id, kind);
        always.tabName = always.titleName = name;
        return always;
    }
}
