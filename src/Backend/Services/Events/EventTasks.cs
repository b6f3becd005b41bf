using GameMessages;

namespace Backend;

/// <summary>The week's tasks of an event, which bring its tickets; diamonds buy more of them.</summary>
sealed class EventTasks : Service
{
    const int c_Divination = 0, c_Anniversary = 1, c_FirstDays = 3, c_Camps = 4, c_TicketPrice = 20, c_MostTickets = 99;
    const string c_Bought = "bought";

    // By the number that the client gives an event: the divination house, the anniversary, the jigsaw, the first days and the camps.
    static readonly int[] s_Tickets = [Divination.Ticket, BirthdayBoard.Ticket, 4035, Game.Novice.KeyItemID, Camps.EnergyItem];
    static readonly (Deed Deed, int Target, int Tickets)[] s_Tasks = [(Deed.LogIn, 1, 1), (Deed.Match, 3, 1), (Deed.Match, 10, 2),
        (Deed.Knockout, 20, 1), (Deed.Eat, 10_000, 2), (Deed.TopTen, 3, 2)];

    public override IEnumerable<ModuleState> States() => Runs(c_Divination)
        && s_Tasks.Where((_, i) => Show(Me, c_Divination, i).receiveStatus == (int)TaskTypes.CanReceive).Any()
            ? [new(ModuleType.DIVINATION_ACTIVITY, 1, Part: 1)] : [];

    public HttpResponseDivinationTask List(HttpRequestDivinationTask request) => new()
    {
        taskInfos = [.. s_Tasks.Select((_, i) => Show(Me, request.type, i))], ticketPrice = c_TicketPrice, currentTicket = Run(request.type).Count(c_Bought),
        maxTicket = c_MostTickets,
    };

    public HttpResponseDivinationTaskGet Receive(HttpRequestDivinationTaskGet request)
    {
        if (request.taskID < 1 || request.taskID > s_Tasks.Length) throw new Refusal(Problem.Unreadable);
        if (!Runs(request.type)) throw new Refusal(Problem.EventClosed);
        TimeLimitedTaskInfo task = Show(Me, request.type, request.taskID - 1);
        if (task.receiveStatus == (int)TaskTypes.NotComplete) throw new Refusal(Problem.NotYetClaimable);
        Run(request.type).Once($"{request.taskID}");
        return new() { items = Me.Grant(task.awardItems) };
    }

    public HttpResponseDivinationTicketBuy Buy(HttpRequestDivinationTicketBuy request)
    {
        if (!Runs(request.type)) throw new Refusal(Problem.EventClosed);
        if (request.ticketCount is < 1 or > c_MostTickets) throw new Refusal(Problem.Unreadable);
        if (Run(request.type).Count(c_Bought) + request.ticketCount > c_MostTickets) throw new Refusal(Problem.NoMoreToday);
        Run(request.type).Add(c_Bought, request.ticketCount);
        Me.Spend(Account.Diamonds, request.ticketCount * c_TicketPrice);
        return new() { items = [Me.Grant(Ticket(request.type), request.ticketCount)] };
    }

    /// <summary>Tickets that will be of use: those of events that the player knows, which come back, and keys while the first days go on.</summary>
    public override string CollectRest()
    {
        if (Me.info.bestGrade >= Gates.Events)
        {
            if (Runs(c_Divination)) Collect(c_Divination);
            if (Runs(c_Camps)) Collect(c_Camps);
        }
        if (Runs(c_Anniversary)) Collect(c_Anniversary);
        if (FirstDays.NeedsKeys(Me) && FirstDays.Time(Me, World.Calendar).endDate > Math.Max(Calendar.Week.endDate, Me.lastLogin)) Collect(c_FirstDays);
        return "上周的活动任务";
    }

    /// <summary>Whether the event is open. The first days are each player's own, and their keys open nothing else.</summary>
    bool Runs(int type) => type switch
    {
        c_Divination => World.Calendar.Runs(nameof(HttpResponseSettings.divinationActivityTime)),
        c_Camps => World.Calendar.Runs(nameof(HttpResponseSettings.campAgainstTime)),
        c_Anniversary => new AnniversaryBoard(Me, World.Calendar).IsOpenNow,
        _ => type == c_FirstDays,
    };

    void Collect(int type)
    {
        for (int i = 0; i < s_Tasks.Length; i++)
            if (Show(Me, type, i).receiveStatus == (int)TaskTypes.CanReceive) Receive(new() { type = type, taskID = i + 1 });
    }

    public static bool AnyWaits(Account me, int ticket) => Waiting(me, ticket) > 0;

    /// <summary>How many of these tickets the tasks have ready.</summary>
    public static int Waiting(Account me, int ticket) => s_Tasks.Select((_, i) => Show(me, Array.IndexOf(s_Tickets, ticket), i))
        .Where(static task => task.receiveStatus == (int)TaskTypes.CanReceive).Sum(static task => task.awardItems[0].itemCount);

    static int Ticket(int type) => type >= 0 && type < s_Tickets.Length ? s_Tickets[type] : throw new Refusal(Problem.Unreadable);
    static EventRun Run(Account me, int type) => me.Run($"{nameof(EventTasks)} {Ticket(type)}");
    EventRun Run(int type) => Run(Me, type);

    static TimeLimitedTaskInfo Show(Account me, int type, int index)
    {
        (Deed deed, int target, int tickets) = s_Tasks[index];
        // Energy is spent by the handful.
        if (Ticket(type) == Camps.EnergyItem) tickets *= 10;
        int done = Math.Min(target, me.Run(nameof(Deed)).Count($"{deed}"));
        return new Quest { id = index + 1, deed = deed, target = target, value = done, received = Run(me, type).Count($"{index + 1}") > 0 }
            .Show(Luck.Item(Ticket(type), tickets));
    }
}
