/*
 * Looks after a player's return, from the welcome at a login to the collection of what was left
 * unclaimed. Welcome dates the return, and TryOpen decides whether the event is open, starting it
 * itself when the calendar is turned to it. Claims, the chosen skin and the purchase are kept in
 * Run, the record since the return. The tasks live in TimedTasks, and the points for the steps are
 * summed from the tasks received there. A purchase goes through Select, CheckOrder and Deliver in
 * that order.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>For players who come back after a while: presents, a week of tasks and a skin for small change.</summary>
sealed class Returning : Service
{
    public const int WeekSkin = 112044;

    /// <summary>The status of the event and of its offer while there is no letter to show.</summary>
    public const int OpenWithoutGreeting = -1;

    /// <summary>No less than the first days last, whose place in the lobby the welcome takes.</summary>
    const int c_DaysAway = 14;

    /// <summary>
    /// The last three are bits that States joins into one number: presents and a task waiting give
    /// 1 | 4 = 5.
    /// </summary>
    const int c_Goods = BackFlowLuckyAwardsUI.GOODSID, c_PresentsWait = 1, c_DayWaits = 2, c_TaskWaits = 4;
    const string c_Got = "presents", c_Chosen = "chosen", c_Bought = "bought", c_Step = "step";

    static readonly ItemInfo[] s_Presents =
        [Luck.Item(Account.Gold, 1500), Luck.Item(Account.Diamonds, 30), Luck.Item(Account.UniversalPieces, 10), Luck.Item(Account.CapsuleTicket, 3)];

    // The page shows off the second, a pendant.
    static readonly (int Points, ItemInfo Award)[] s_Steps =
        [(30, Luck.Item(Account.Gold, 500)), (90, Luck.Item(300251)), (150, Luck.Item(Account.Diamonds, 60))];

    static readonly int[] s_Skins = [106044, 106064, 107024];

    public override IEnumerable<ModuleState> States()
    {
        // Asking for the states can itself open the event, since TryOpen writes to the account.
        if (!TryOpen()) yield break;
        // daysAway is 0 when the calendar opened the event, so there is no greeting then.
        bool presentsWait = Run.Count(c_Got) == 0, greets = Me.daysAway > 0;
        bool stepWaits = s_Steps.Where((step, i) => Points >= step.Points && Run.Count($"{c_Step} {i + 1}") == 0).Any();

        // The letter comes only until its presents are taken.
        yield return new(ModuleType.BACKFLOW_ACTIVITY_NEW, greets && presentsWait ? Me.daysAway : OpenWithoutGreeting);
        // The offer disappears for a player who owns all the skins, but a purchase made here keeps
        // it listed, even if it completed the set.
        if (Run.Count(c_Bought) > 0 || !Array.TrueForAll(s_Skins, Me.Owns))
            yield return new(ModuleType.BACKFLOW_ACTIVITY_GIFT, greets && Run.Count(c_Bought) == 0 ? 1 : OpenWithoutGreeting);
        yield return new(ModuleType.BACKFLOW_ACTIVITY, (presentsWait ? c_PresentsWait : 0) | (TimedTasks.AnyWaits(Me, TimedTasks.ReturnDays) ? c_DayWaits : 0)
            | (stepWaits || TimedTasks.AnyWaits(Me, TimedTasks.ReturnTasks) ? c_TaskWaits : 0));
    }

    public HttpResponseReturnAwards Presents(HttpRequestReturnAwards request) => new() { time = Time(0), got = Run.Count(c_Got) > 0, awards = s_Presents };

    public HttpResponseReceiveReturnAwards Receive(HttpRequestReceiveReturnAwards request)
    {
        MustBeOpen();
        Run.Once(c_Got);
        return new() { items = Me.Grant(s_Presents) };
    }

    public HttpResponseReturn7DayAwards Week(HttpRequestReturn7DayAwards request) => new() { time = Time(TimedTasks.ReturnDays), skinItemID = WeekSkin };

    public HttpResponseReturnTasksInfo Steps(HttpRequestReturnTasksInfo request) => new()
    {
        time = Time(TimedTasks.ReturnTasks), curActivePoint = Points,
        progressInfos = [.. s_Steps.Select((step, i) => new ReturnTaskProInfo
        {
            itemID = step.Award.itemID, itemCount = step.Award.itemCount, needActivePoint = step.Points, isGot = Run.Count($"{c_Step} {i + 1}") > 0,
        })],
    };

    public HttpReponseReceiveTaskProAward ReceiveStep(HttpRequestReceiveTaskProAward request)
    {
        MustBeOpen();
        // Steps count from 1 in requests and in Run, but from 0 in s_Steps, so the range is
        // checked before the index is used.
        if (request.progress < 1 || request.progress > s_Steps.Length) throw new Refusal(Problem.Unreadable);
        if (Points < s_Steps[request.progress - 1].Points) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{c_Step} {request.progress}");
        return new() { info = Me.Grant([s_Steps[request.progress - 1].Award]) };
    }

    public HttpResponseReturnLucky Offer(HttpRequestReturnLucky request) =>
        new() { time = Time(0), skinItemIDs = s_Skins, skinItemIDPurchased = Run.Count(c_Bought) };

    /// <summary>Which skin the payment that follows is for.</summary>
    public void Select(HttpRequestReturnSelectSkin request)
    {
        MustBeOpen();
        if (!s_Skins.Contains(request.skinItemID)) throw new Refusal(Problem.Unreadable);
        // Set rather than added, so a later choice replaces an earlier one. The value is the
        // skin's ID, which CheckOrder and Deliver read back as a count.
        Run.counts[c_Chosen] = request.skinItemID;
    }

    public override bool Sells(GoodsInfo goods) => goods.Id == c_Goods;

    public override void CheckOrder(Order order)
    {
        // An order needs an open event, a chosen skin and no earlier purchase. Without a choice
        // Deliver would have no skin to grant.
        if (!TryOpen() || Run.Count(c_Chosen) == 0 || Run.Count(c_Bought) != 0) throw new Refusal("回归特惠只能购买一次");
    }

    public override int Deliver(Order order)
    {
        int skin = Run.Count(c_Chosen);
        // Holds the skin's ID, not a number of purchases. Other methods only test it for zero, and
        // Offer reports it as the skin bought.
        Run.counts[c_Bought] = skin;
        Me.Grant(skin);
        return 1;
    }

    public override string CollectRest()
    {
        if (Run.Count(c_Got) == 0) Receive(new());
        TimedTasks.Collect(Me, TimedTasks.ReturnDays);
        // Must run before the loop over the steps: receiving these tasks raises Points, which may
        // bring further steps within reach.
        TimedTasks.Collect(Me, TimedTasks.ReturnTasks);
        for (int step = 1; step <= s_Steps.Length; step++)
            if (Points >= s_Steps[step - 1].Points && Run.Count($"{c_Step} {step}") == 0) ReceiveStep(new() { progress = step });
        return "回归活动";
    }

    /// <summary>Called at a login.</summary>
    public static void Welcome(Account account, int now)
    {
        // Whole days only: 13 days and 23 hours count as 13 and bring no welcome. An account
        // without an earlier login gets none either.
        int days = (now - account.LastHere) / UtcTimeStamp.DAYSECOND;
        if (account.lastLogin > 0 && days >= c_DaysAway) (account.cameBack, account.daysAway) = (now, days);
    }

    EventRun Run => Me.SinceReturn;

    /// <summary>
    /// Nothing stores the points; they come from the tasks already received. With the tasks for one
    /// login (30) and one match (10) received, the sum is 40, which reaches the step at 30 but not
    /// the one at 90.
    /// </summary>
    int Points => TimedTasks.Of(Me, TimedTasks.ReturnTasks).Where(static task => task.receiveStatus == (int)TaskTypes.Received)
        .SelectMany(static task => task.awardItems).Where(static item => item.itemID == TimedTasks.ActivePoint).Sum(static item => item.itemCount);

    /// <summary>
    /// An empty time tells that the event is closed. Like States, this may open it.
    /// </summary>
    ActivityTime Time(int module) => TryOpen() ? new(Me.cameBack, Me.ReturnEnd) { moduleID = module } : new();

    /// <summary>The welcome also opens for whoever turns the calendar to it, without a letter.</summary>
    bool TryOpen()
    {
        // Returns true for a player who is already back, and false if neither a return nor the
        // calendar opens the event. Only the remaining case goes on to start one.
        if (Me.IsBack || !World.Calendar.IsTurnedTo(OpenModuleType.BackFlowActivity)) return Me.IsBack;
        (Me.cameBack, Me.daysAway) = (UtcTimeStamp.LocalNow(), 0);
        // Counts the present visit as a login, so the tasks for a first login are met at once.
        Run.Add($"{Deed.LogIn}");
        return true;
    }

    void MustBeOpen()
    {
        if (!TryOpen()) throw new Refusal(Problem.EventClosed);
    }
}
