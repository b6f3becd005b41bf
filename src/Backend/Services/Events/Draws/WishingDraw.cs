using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// Players put their names down for prizes; every evening names are drawn, each with the same chance. Nobody wins more than one prize
/// in a draw, and who wins none gets something for having joined.
/// </summary>
sealed class WishingDraw : WeeklyEvent
{
    const string c_Window = nameof(HttpResponseSettings.WishingDrawTime), c_Joined = "joined", c_Received = "received";
    const int c_Hour = 20, c_NamesShown = 3;
    static readonly (ItemInfo Item, int Winners, int Worth)[] s_Prizes =
    [
        (Luck.Item(Account.Diamonds, 500), 3, 500), (Luck.Item(Account.UniversalPieces, 60), 10, 360), (Luck.Item(Account.CapsuleTicket, 10), 20, 270),
        (Luck.Item(Account.LuckyCoin, 100), 30, 150), (Luck.Item(Account.Gold, 8000), 50, 80),
    ];

    static ItemInfo Consolation => Luck.Item(Account.Gold, 200);

    public override IEnumerable<ModuleState> States() =>
        World.Calendar.Runs(c_Window) && (Waiting != 0 || Chances > 0) ? [new(ModuleType.WISHINGDRAW, 1), Anniversary.State(OpenModuleType.WishingDraw)] : [];

    /// <summary>While an award waits, the winners are those of its draw.</summary>
    public HttpResponseWishingDrawInfo Info(HttpRequestWishingDrawInfo request) => new()
    {
        WishingDrawRefTime = HasDraw ? NextDraw : 0, count = Chances, type = Waiting != 0 ? 1 : 0, joinAward = Consolation,
        factor = Conditions.Reverse().Aggregate(0, static (digits, met) => 10 * digits + (met ? 1 : 0)),
        awardList = [.. s_Prizes.Select((prize, i) => new WishingDrawAwardData
        {
            id = i + 1, item = prize.Item, num = prize.Winners, worth = prize.Worth, type = Joined(Draw).Contains(i) ? 1 : 0,
            hot = Others(Draw, i) + (Joined(Draw).Contains(i) ? 1 : 0),
        })],
        luckyList = [.. s_Prizes.Select((_, i) => Winners(Waiting != 0 ? Waiting : Draw - 1, i))],
    };

    public HttpResponseJoinWishingDraw Join(HttpRequestJoinWishingDraw request)
    {
        World.Calendar.MustRun(c_Window);
        if (request.id < 1 || request.id > s_Prizes.Length) throw new Refusal(Problem.Unreadable);
        if (Chances == 0) throw new Refusal(Problem.NoMoreToday);
        Run.Once($"{c_Joined} {Draw} {request.id - 1}");
        return new() { type = Chances == 0 ? 1 : 0 };
    }

    public HttpResponseReceiveWishingDrawAward Receive(HttpRequestReceiveWishingDrawAward request)
    {
        int draw = Waiting;
        if (draw == 0) throw new Refusal(World.Calendar.Runs(c_Window) ? "现在没有奖励可以领" : Localization.EventIsOver);
        Run.Once($"{c_Received} {draw}");
        return new() { items = Me.Grant([Award(draw, Joined(draw))]) };
    }

    public override string CollectRest()
    {
        while (Waiting != 0) Receive(new());
        return "星愿成真";
    }

    // Draws are counted by the day on which they take place.
    static int Draw => DrawAfter(UtcTimeStamp.LocalNow());
    static int DrawAfter(int time) => (time + UtcTimeStamp.DEFAULT_TIMEZONE_OFFSET + (24 - c_Hour) * UtcTimeStamp.HOURSECOND) / UtcTimeStamp.DAYSECOND;
    static int NextDraw => (Draw + 1) * UtcTimeStamp.DAYSECOND - (24 - c_Hour) * UtcTimeStamp.HOURSECOND - UtcTimeStamp.DEFAULT_TIMEZONE_OFFSET;

    /// <summary>After the last evening's draw there is nothing to join.</summary>
    bool HasDraw => NextDraw < World.Calendar.Window(c_Window).endDate;

    /// <summary>Each brings a chance in every draw: coming, a match this week, a flower this week.</summary>
    IEnumerable<bool> Conditions => [true, Me.Run(nameof(Deed)).Count($"{Deed.Match}") > 0, Me.Run(nameof(Deed)).Count($"{Deed.Flower}") > 0];
    int Chances => HasDraw ? Math.Max(0, Conditions.Count(static met => met) - Joined(Draw).Length) : 0;

    /// <summary>A draw that is over and whose award was not received; 0 for none.</summary>
    int Waiting => Enumerable.Range(Draw - 7, 7).FirstOrDefault(draw => IsWaiting(Run, draw, Joined(draw)));
    static bool IsWaiting(EventRun run, int draw, int[] joined) => joined.Length > 0 && run.Count($"{c_Received} {draw}") == 0;

    /// <summary>With the calendar turned to the event's second stage, everybody has joined the last draw.</summary>
    int[] Joined(int draw) => draw == Draw - 1 && World.Calendar.IsTurnedTo($"{OpenModuleType.WishingDraw}:2") ? [0] : JoinedIn(Run, draw);
    static int[] JoinedIn(EventRun run, int draw) =>
        [.. Enumerable.Range(0, s_Prizes.Length).Where(index => run.Count($"{c_Joined} {draw} {index}") > 0)];
    static int Others(int draw, int prize) => 90 + People.Trait((uint)draw, $"wish {prize}", 120);

    /// <summary>The best prize for which the player's name was drawn; -1 for none.</summary>
    int Won(int draw, int[] joined) => joined.FirstOrDefault(prize =>
        People.Trait(Me.roleID, $"luck {draw} {prize}", Others(draw, prize) + 1) < s_Prizes[prize].Winners, -1);

    ItemInfo Award(int draw, int[] joined) => Won(draw, joined) is >= 0 and var prize ? s_Prizes[prize].Item : Consolation;

    WishingDrawWinnerData Winners(int draw, int prize)
    {
        IEnumerable<uint> others = People.Active.OrderBy(roleID => People.Trait(roleID, $"winner {draw} {prize}", int.MaxValue));
        uint[] named = [.. (Won(draw, Joined(draw)) == prize ? others.Prepend(Me.roleID) : others).Take(c_NamesShown)];
        return new()
        {
            roleId = [.. named.Select(static roleID => (int)roleID)], name = [.. named.Select(roleID => World.Info(roleID).publicInfo.name)],
            count = (uint)s_Prizes[prize].Winners, item = s_Prizes[prize].Item,
        };
    }
}
