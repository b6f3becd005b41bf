/*
 * Keeps three task lists and works out each player's progress in them. Of turns the goals of a
 * list into tasks by reading the deed counters and received marks of the run that RunOf picks.
 * AnyWaits and Collect build on Of, and MarkReceived writes the mark that Of reads next time. The
 * static methods take the account as an argument, so Returning can use them for its own lists.
 */
using GameMessages;

namespace Backend;

/// <summary>The task lists of events: the hall's of the week, and the two of a player who has come back. <see cref="DailyTasks"/> hands them out.</summary>
sealed class TimedTasks : Service
{
    /// <summary>
    /// The first three name lists, while ActivePoint is the item ID of the points given by
    /// ReturnTasks.
    /// </summary>
    public const int Weekly = 201, ReturnDays = 202, ReturnTasks = 203, ActivePoint = 14;

    /// <summary>
    /// Goals with the same Deed share one counter: three logins meet the first three goals of
    /// ReturnDays.
    /// </summary>
    sealed record Goal(Deed Deed, int Target, params ItemInfo[] Awards);

    /// <summary>
    /// A goal's place in its list gives its task ID, counted from 1, and received marks use that
    /// ID. Inserting or reordering goals would tie old marks to other tasks.
    /// </summary>
    static readonly Dictionary<int, Goal[]> s_Lists = new()
    {
        [Weekly] =
        [
            new(Deed.LogIn, 1, Gold(200)), new(Deed.Match, 5, Gold(400), Luck.Item(Account.CapsuleTicket)), new(Deed.Eat, 30_000, Gold(500)),
            new(Deed.Knockout, 30, Gold(600), Luck.Item(Account.UniversalPieces, 3)), new(Deed.TopTen, 8, Luck.Item(Account.Diamonds, 20)),
            new(Deed.OpenChest, 5, Luck.Item(Account.UniversalPieces, 4)),
            new(Deed.LogIn, 5, Luck.Item(Account.Diamonds, 30), Luck.Item(Account.CapsuleTicket, 2)),
        ],
        [ReturnDays] =
        [
            new(Deed.LogIn, 1, Gold(500)), new(Deed.LogIn, 2, Luck.Item(Account.CapsuleTicket, 2)), new(Deed.LogIn, 3, Luck.Item(Account.Diamonds, 20)),
            new(Deed.LogIn, 4, Luck.Item(Account.UniversalPieces, 8)), new(Deed.LogIn, 5, Gold(1500)), new(Deed.LogIn, 6, Luck.Item(Account.Diamonds, 40)),
            new(Deed.LogIn, 7, Luck.Item(Returning.WeekSkin)),
        ],
        [ReturnTasks] =
        [
            new(Deed.LogIn, 1, Points(30), Gold(100)), new(Deed.Match, 1, Points(10), Gold(200)), new(Deed.Match, 8, Points(30), Gold(500)),
            new(Deed.Eat, 20_000, Points(30), Gold(300)), new(Deed.Knockout, 15, Points(30), Gold(400)), new(Deed.TopTen, 5, Points(30), Gold(400)),
            new(Deed.Flower, 3, Points(10), Gold(200)),
        ],
    };

    /// <summary>
    /// Announces the weekly list only; Returning reports the other two in its own state.
    /// </summary>
    public override IEnumerable<ModuleState> States() => AnyWaits(Me, Weekly) ? [new(ModuleType.TIME_LIMITED_TASK, 1, Weekly)] : [];

    public override string CollectRest()
    {
        Collect(Me, Weekly);
        return "上周限时任务";
    }

    /// <summary>Hands out what a list still has, but for points, which only count while it runs.</summary>
    public static void Collect(Account me, int module)
    {
        // Of returns a finished array, so marking tasks inside the loop doesn't disturb it.
        foreach (TimeLimitedTaskInfo task in Of(me, module).Where(static task => task.receiveStatus == (int)TaskTypes.CanReceive))
        {
            // The mark also makes a task's points count, since Returning sums them from received
            // tasks. That is why they can be left out of the grant below.
            MarkReceived(me, module, task.taskID);
            me.Grant(task.awardItems.Where(static item => item.itemID != ActivePoint));
        }
    }

    public HttpResponseTimeLimitedTaskActivityTextMessage Texts(HttpRequestTimeLimitedTaskActivityTextMessage request) => new()
    {
        moduleID = [Weekly], descriptionText = ["一周七件事，件件有奖励"], helpTitleText = ["任务说明"],
        helpText = ["任务每周一零点更新。\n完成以后，记得在本周内领取奖励。"],
    };

    public static bool Has(int module) => s_Lists.ContainsKey(module);

    /// <summary>A list that doesn't run for this player is empty.</summary>
    public static TimeLimitedTaskInfo[] Of(Account me, int module)
    {
        // The weekly list is open to everyone, the other two only while the player is back. An
        // unknown module gives an empty list too.
        if (!s_Lists.TryGetValue(module, out Goal[]? goals) || module != Weekly && !me.IsBack) return [];
        EventRun run = RunOf(me, module);
        return [.. goals.Select((goal, i) => new Quest
        {
            id = i + 1, deed = goal.Deed, target = goal.Target, value = run.Count($"{goal.Deed}"), received = run.Count($"{module} {i + 1}") > 0,
        }.Show(goal.Awards))];
    }

    public static bool AnyWaits(Account me, int module) => Array.Exists(Of(me, module), static task => task.receiveStatus == (int)TaskTypes.CanReceive);

    /// <summary>
    /// Doesn't look at progress, so the caller must know that the task can be received, as Collect
    /// does by filtering.
    /// </summary>
    public static void MarkReceived(Account me, int module, int taskID) => RunOf(me, module).Once($"{module} {taskID}");

    /// <summary>
    /// Weekly deeds and those since the return are counted in separate runs, so a list sees only
    /// the deeds of its own period.
    /// </summary>
    static EventRun RunOf(Account me, int module) => module == Weekly ? me.Run(nameof(Deed)) : me.SinceReturn;
    static ItemInfo Gold(int count) => Luck.Item(Account.Gold, count);
    static ItemInfo Points(int count) => Luck.Item(ActivePoint, count);
}
