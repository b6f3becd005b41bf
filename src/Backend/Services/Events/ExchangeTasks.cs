/*
 * Trades collected items for rewards from one fixed table of four tasks, offered alike under
 * module ids 301 to 303. List turns each row into a view of what the player holds and has already
 * traded, while Exchange checks the task, the window and the remaining times before it spends,
 * counts and grants. Both reach the same event run through Run and build the counter key with
 * Name, so each module keeps its own tally of the same task. Windows gives the calendar's windows
 * those module ids, and Exchange accepts only a module that Windows returns.
 */
using GameMessages;

namespace Backend;

/// <summary>Things that were collected for better ones, in the hall of events and in the anniversary's and the national day's pages.</summary>
sealed class ExchangeTasks : Service
{
    public const int FirstModule = 301, Modules = 3;
    const int c_CanExchange = 0, c_CannotYet = 1, c_Done = 2;

    /// <summary>
    /// The position of a row is its identity: the client sees it as position plus one, and the
    /// counters are keyed by it. Moving a row would hand its used-up times to another trade.
    /// </summary>
    static readonly (ItemInfo[] Needs, ItemInfo Award, int Times)[] s_Tasks =
    [
        ([Luck.Item(210001), Luck.Item(210002), Luck.Item(210003), Luck.Item(210004)], Luck.Item(Account.Diamonds, 20), 5),
        ([Luck.Item(210001, 2), Luck.Item(210002, 2)], Luck.Item(Account.UniversalPieces, 3), 10),
        ([Luck.Item(4101, 20)], Luck.Item(Account.Gold, 600), 10),
        ([Luck.Item(4102, 10), Luck.Item(4103, 10)], Luck.Item(10), 3),
    ];

    public HttpResponseExchangeTaskActivityInfos List(HttpRequestExchangeTaskActivityInfos request) =>
        new() { infoList = [.. Enumerable.Range(0, s_Tasks.Length).Select(index => Show(request.moduleID, index))] };

    public HttpResponseExchangeTaskActivityReceive Exchange(HttpRequestExchangeTaskActivityReceive request)
    {
        // Show sends index + 1 as the task id, so id 1 is row 0. A count of zero or less is taken
        // as one.
        int index = request.taskID - 1, count = Math.Max(1, request.count);
        if (index < 0 || index >= s_Tasks.Length) throw new Refusal(Problem.Unreadable);
        if (!Array.Exists(Windows(World.Calendar), window => window.moduleID == request.moduleID)) throw new Refusal(Problem.EventClosed);
        (ItemInfo[] needs, ItemInfo award, int times) = s_Tasks[index];
        // With 5 times allowed and 3 used, a count of 3 exceeds the 2 left and is refused whole,
        // not cut down to 2.
        if (count > times - Run.Count(Name(request.moduleID, index))) throw new Refusal(Problem.NoMoreToday);
        foreach (ItemInfo need in needs) Me.Spend(need.itemID, checked(need.itemCount * count));
        Run.Add(Name(request.moduleID, index), count);
        return new() { items = [Me.Grant(award.itemID, award.itemCount * count)] };
    }

    public HttpResponseExchangeTaskRemindStatus Remind(HttpRequestExchangeTaskRemindStatus request)
    {
        // The key holds the task id without the module, so a reminder set in one module shows in
        // all three.
        Run.counts[$"remind {request.taskID}"] = request.remindStatus;
        return new();
    }

    public HttpResponseExchangeTaskActivityTextMessage Texts(HttpRequestExchangeTaskActivityTextMessage request) => new()
    {
        moduleID = [.. Enumerable.Range(FirstModule, Modules)], descriptionText = Text("用收集到的小东西，换更好的礼物"), helpTitleText = Text("兑换说明"),
        helpText = Text("比赛会带来字糖，家园会收获材料。<br>攒够了就可以在这里兑换，每样奖励次数有限。"),
    };

    /// <summary>The windows as the settings name them: the hall's, and those of the national day and the anniversary while they run.</summary>
    public static ActivityTime[] Windows(Calendar calendar)
    {
        ActivityTime[] windows =
        [
            calendar.ThisWeek, calendar.Window(nameof(HttpResponseSettings.NationalDayActivityTime)),
            calendar.Window(nameof(HttpResponseSettings.Aniversary3ActivityTime)),
        ];
        // Ids are given by position before the filter below, so the third window is 303 even when
        // the second is missing.
        foreach ((int type, ActivityTime window) in windows.Index())
            (window.moduleID, window.moduleType, window.tabName, window.titleName) = (FirstModule + type, type, "兑换好礼", "兑换好礼");
        return Array.FindAll(windows, static window => window.endDate != 0);
    }

    EventRun Run => Me.Run(nameof(ExchangeTasks));
    static string Name(int module, int index) => $"{module} {index}";
    static string[] Text(string text) => [.. Enumerable.Repeat(text, Modules)];

    /// <summary>
    /// Used-up times are tested before the items, so a player with enough items still sees c_Done
    /// once the limit is reached.
    /// </summary>
    ExchangeTaskInfo Show(int module, int index)
    {
        (ItemInfo[] needs, ItemInfo award, int times) = s_Tasks[index];
        int done = Run.Count(Name(module, index));
        return new()
        {
            taskID = index + 1, questItems = Array.ConvertAll(needs, need => Luck.Item(need.itemID, Me.Amount(need.itemID))),
            itemRequestCount = Array.ConvertAll(needs, static need => need.itemCount),
            awardItem = award, receivedTimes = done, totalTimes = times, index = index, remindStatus = Run.Count($"remind {index + 1}"),
            receiveStatus = done >= times ? c_Done : Array.TrueForAll(needs, need => Me.Amount(need.itemID) >= need.itemCount) ? c_CanExchange : c_CannotYet,
        };
    }
}
