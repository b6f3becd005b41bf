/*
 * Swaps collected items for rewards, with one list of trades for the hall and another, paid in
 * tickets, for the two holiday modules. Exchange and Remind first go through Find, which refuses a
 * closed module or an unknown task. Of builds the view of each trade from the player's items and
 * counters, and List, States and CanExchangeTickets all draw on it. Exchange counts are kept in
 * the event run, reminders in a separate lasting one, both keyed by module and task id.
 */
using GameMessages;

namespace Backend;

/// <summary>Things that were collected for better ones: in the hall of events, and for tickets in the pages of the holidays' offers.</summary>
sealed class ExchangeTasks : WeeklyEvent
{
    const int c_Hall = 301, c_CanExchange = 0, c_CannotYet = 1, c_Done = 2;

    /// <summary>No <paramref name="Times"/> means as often as the player can.</summary>
    sealed record Trade(ItemInfo Award, int Times, params ItemInfo[] Needs);

    /// <summary>Words bring as much as in the event that collects them.</summary>
    static readonly Trade[] s_Hall =
    [
        new(Luck.Item(Account.Diamonds, 20), 5, Luck.Item(Account.Gogok, 30), Luck.Item(Account.RefinedGold, 10), Luck.Item(Account.Sambucus, 10)),
        new(Luck.Item(Account.UniversalPieces, 4), 10, Luck.Item(210001, 2), Luck.Item(210002, 2)),
        new(Luck.Item(Account.CapsuleTicket), 3, Luck.Item(Account.RefinedGold, 10), Luck.Item(Account.Sambucus, 10)),
        new(Luck.Item(Account.Gold, 600), 10, Luck.Item(Account.Gogok, 20)),
        new(Luck.Item(Account.Gold, 500), 0, Luck.Item(210003), Luck.Item(210004)),
    ];

    /// <summary>
    /// Both holiday modules use these trades but count them apart, since the key begins with the
    /// module. A trade's id is its position plus one, so reordering would mix up counts and
    /// reminders.
    /// </summary>
    static readonly Trade[] s_Holiday =
    [
        new(Luck.Item(107044), 1, Tickets(400)), new(Luck.Item(300221), 1, Tickets(180)), new(Luck.Item(Account.UniversalPieces, 5), 5, Tickets(20)),
        new(Luck.Item(Account.CapsuleTicket), 10, Tickets(12)), new(Luck.Item(Account.Gold, 300), 0, Tickets(5)),
    ];

    /// <summary>The hall's red point is for what the player asked to be reminded of.</summary>
    public override IEnumerable<ModuleState> States() => Of(Me, c_Hall).Any(static task => task is { remindStatus: 1, receiveStatus: c_CanExchange })
        ? [new(ModuleType.EXCHANGE_TASK, 1, c_Hall)] : [];

    public HttpResponseExchangeTaskActivityInfos List(HttpRequestExchangeTaskActivityInfos request) => new() { infoList = [.. Of(Me, request.moduleID)] };

    public HttpResponseExchangeTaskActivityReceive Exchange(HttpRequestExchangeTaskActivityReceive request)
    {
        Trade trade = Find(request.moduleID, request.taskID);
        int count = Math.Max(1, request.count);
        string name = $"{request.moduleID} {request.taskID}";
        // Times of 0 skips the limit altogether. Otherwise the whole request must fit: with 10
        // allowed and 8 used, a count of 3 is refused.
        if (trade.Times > 0 && count > trade.Times - Run.Count(name)) throw new Refusal(Problem.NoMoreToday);
        // An unlimited trade leaves the count open, so the product can leave the range of an int:
        // 5 tickets times 500,000,000 is 2,500,000,000. The checked product throws there, where a
        // wrapped one would give a wrong price.
        foreach (ItemInfo need in trade.Needs) Me.Spend(need.itemID, checked(need.itemCount * count));
        Run.Add(name, count);
        return new() { items = [Me.Grant(trade.Award.itemID, checked(trade.Award.itemCount * count))] };
    }

    public HttpResponseExchangeTaskRemindStatus Remind(HttpRequestExchangeTaskRemindStatus request)
    {
        // The result is not needed; the call is there to refuse closed modules and unknown tasks
        // before a key is written for them.
        Find(request.moduleID, request.taskID);
        // Anything but 1 is stored as 0, and States looks for exactly 1.
        Reminders(Me).counts[$"{request.moduleID} {request.taskID}"] = request.remindStatus == 1 ? 1 : 0;
        return new();
    }

    public HttpResponseExchangeTaskActivityTextMessage Texts(HttpRequestExchangeTaskActivityTextMessage request) => new()
    {
        moduleID = [c_Hall], descriptionText = ["家园收获和字糖，换成好礼物"], helpTitleText = ["兑换说明"],
        helpText = ["集字活动时比赛会带来字糖，家园会收获材料。\n勾上“提醒”，攒够时就会亮起红点。"],
    };

    /// <summary>The windows as the settings name them: the hall's, and those of the national day and the anniversary while they run.</summary>
    public static ActivityTime[] Windows(Calendar calendar)
    {
        ActivityTime[] windows =
        [
            calendar.ThisWeek, calendar.Window(nameof(HttpResponseSettings.NationalDayActivityTime)),
            calendar.Window(nameof(HttpResponseSettings.Aniversary3ActivityTime)),
        ];
        // Numbered before the filter below, so the anniversary stays module 303 when the national
        // day is not running. The loop changes the window objects themselves.
        foreach ((int type, ActivityTime window) in windows.Index())
        {
            window.moduleID = c_Hall + type;
            window.moduleType = type;
            window.tabName = window.titleName = "兑换好礼";
        }
        // An end date of 0 marks a window that is not to be listed, and Find then treats its
        // module as closed.
        return Array.FindAll(windows, static window => window.endDate != 0);
    }

    /// <summary>
    /// Static and given the account, so that HolidayOffers can ask for its own red point without an
    /// instance of this service.
    /// </summary>
    public static bool CanExchangeTickets(Account me) => Of(me, c_Hall + 1).Any(static task => task.receiveStatus == c_CanExchange);

    /// <summary>Collecting may take longer than a week.</summary>
    static EventRun Reminders(Account me) => me.Always($"{nameof(ExchangeTasks)} reminders");

    static ItemInfo Tickets(int count) => Luck.Item(HolidayOffers.Ticket, count);
    /// <summary>
    /// Every module but the hall gets the holiday trades, so a caller that needs a valid module has
    /// to check it first, as Find does.
    /// </summary>
    static Trade[] Trades(int module) => module == c_Hall ? s_Hall : s_Holiday;

    Trade Find(int module, int taskID)
    {
        if (!Array.Exists(Windows(World.Calendar), window => window.moduleID == module)) throw new Refusal(Problem.EventClosed);
        // Task id 1 is position 0. An id of 0 or one past the end finds nothing and is refused as
        // unreadable.
        return Trades(module).ElementAtOrDefault(taskID - 1) ?? throw new Refusal(Problem.Unreadable);
    }

    /// <summary>
    /// The sequence is lazy: items and counters are read when it is walked, and Any stops at the
    /// first match. A used-up trade is c_Done even if the items are there, while one with Times of
    /// 0 can never be.
    /// </summary>
    static IEnumerable<ExchangeTaskInfo> Of(Account me, int module) => Trades(module).Select((trade, i) =>
    {
        EventRun run = me.Run(nameof(ExchangeTasks));
        int done = run.Count($"{module} {i + 1}");
        return new ExchangeTaskInfo
        {
            taskID = i + 1, questItems = Array.ConvertAll(trade.Needs, need => Luck.Item(need.itemID, me.Amount(need.itemID))),
            itemRequestCount = Array.ConvertAll(trade.Needs, static need => need.itemCount),
            awardItem = trade.Award, receivedTimes = done, totalTimes = trade.Times, index = i, remindStatus = Reminders(me).Count($"{module} {i + 1}"),
            receiveStatus = trade.Times > 0 && done >= trade.Times ? c_Done
                : Array.TrueForAll(trade.Needs, need => me.Amount(need.itemID) >= need.itemCount) ? c_CanExchange : c_CannotYet,
        };
    });
}
