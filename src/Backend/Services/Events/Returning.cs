/*
 * Serves players whose return Welcome has stamped in cameBack. The stamp opens a window of seven
 * days, given by Time, and names the Run, so every return starts with fresh counters. Within it
 * there are presents to take once, steps to claim with Points, and a skin: Select stores the
 * choice, a payment follows, and the next call of Offer hands the skin over.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>For players who come back after a while: presents, a week of tasks and a skin for small change.</summary>
sealed class Returning : Service
{
    const int c_DaysAway = 7, c_Days = 7, c_Goods = 900004;
    const string c_Got = "presents", c_Skin = "skin";
    /// <summary>
    /// The client numbers these steps from 1, and so do the marks in Run, while the array starts at
    /// 0.
    /// </summary>
    static readonly (int Points, ItemInfo Award)[] s_Steps = [(30, Luck.Item(Account.Gold, 500)), (80, Luck.Item(Account.UniversalPieces, 10)),
        (150, Luck.Item(Account.Diamonds, 60))];

    public HttpResponseReturnAwards Presents(HttpRequestReturnAwards request) => new() { time = Time, got = Run.Count(c_Got) > 0, awards = All };

    public HttpResponseReceiveReturnAwards Receive(HttpRequestReceiveReturnAwards request)
    {
        // Time answers with an endDate of 0 when no window is open.
        if (Time.endDate == 0) throw new Refusal(Problem.EventClosed);
        Run.Once(c_Got);
        return new() { items = Me.Grant(All) };
    }

    public HttpResponseReturn7DayAwards Week(HttpRequestReturn7DayAwards request) => new() { time = Time, skinItemID = Skins[0] };

    public HttpResponseReturnTasksInfo Steps(HttpRequestReturnTasksInfo request) => new()
    {
        time = Time, curActivePoint = Points,
        progressInfos = [.. s_Steps.Select((step, i) => new ReturnTaskProInfo
        {
            itemID = step.Award.itemID, itemCount = step.Award.itemCount, needActivePoint = step.Points, isGot = Run.Count($"{i + 1}") > 0,
        })],
    };

    public HttpReponseReceiveTaskProAward ReceiveStep(HttpRequestReceiveTaskProAward request)
    {
        // Keeps progress - 1 inside the array for the lines below.
        if (request.progress < 1 || request.progress > s_Steps.Length) throw new Refusal(Problem.Unreadable);
        if (Time.endDate == 0 || Points < s_Steps[request.progress - 1].Points) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{request.progress}");
        return new() { info = Me.Grant([s_Steps[request.progress - 1].Award]) };
    }

    public HttpResponseReturnLucky Offer(HttpRequestReturnLucky request)
    {
        // The handover happens when the client asks for the offer. The counter holds the chosen
        // skin's id; without a choice the payment stays unused.
        if (Me.Unused(c_Goods) > 0 && Run.Count(c_Skin) is > 0 and int skin)
        {
            Me.Use(c_Goods);
            Me.Grant(skin);
            Run.counts["bought"] = skin;
        }
        return new() { time = Time, skinItemIDs = Skins, skinItemIDPurchased = Run.Count("bought") };
    }

    /// <summary>Which skin the payment that follows is for.</summary>
    public void Select(HttpRequestReturnSelectSkin request)
    {
        if (!Skins.Contains(request.skinItemID)) throw new Refusal(Problem.Unreadable);
        // Only one choice is kept, so a later one replaces it until the payment is used.
        Run.counts[c_Skin] = request.skinItemID;
    }

    EventRun Run => Me.Always($"{nameof(Returning)} {Me.cameBack}");
    /// <summary>
    /// The window lasts 7 x 86400 = 604800 seconds from the return, its end excluded. Failing that,
    /// a calendar turned to this event lends the current week; otherwise the window is empty.
    /// </summary>
    ActivityTime Time => Me.cameBack > 0 && UtcTimeStamp.LocalNow() < Me.cameBack + c_Days * UtcTimeStamp.DAYSECOND
        ? new(Me.cameBack, Me.cameBack + c_Days * UtcTimeStamp.DAYSECOND)
        : World.Calendar.IsTurnedTo(OpenModuleType.BackFlowActivity) ? World.Calendar.ThisWeek : new ActivityTime();
    /// <summary>
    /// Three matches and two logins make 30 + 40 = 70 points: enough for the step at 30, not for
    /// the one at 80.
    /// </summary>
    int Points => 10 * Me.Run(nameof(Deed)).Count($"{Deed.Match}") + 20 * Me.Run(nameof(Deed)).Count($"{Deed.LogIn}");

    static ItemInfo[] All => [Luck.Item(Account.Gold, 1500), Luck.Item(Account.Diamonds, 30), Luck.Item(Account.UniversalPieces, 10)];
    /// <summary>
    /// At most three, in the order ForGood gives them; Select accepts no others.
    /// </summary>
    static int[] Skins => [.. Luck.ForGood(DropItemType.Skin,
        LocalResources.SkinTable.Where(static skin => skin.ResidenceID == 5).Select(static skin => skin.Id)).Take(3).Select(static skin => skin.itemID)];

    /// <summary>Called at a login.</summary>
    public static void Welcome(Account account, int now)
    {
        // A lastLogin of 0 is not taken for a return, and exactly seven days are not enough. This
        // has to run before lastLogin is set to now, or the gap would be 0.
        if (account.lastLogin > 0 && now - account.lastLogin > c_DaysAway * UtcTimeStamp.DAYSECOND) account.cameBack = now;
    }
}
