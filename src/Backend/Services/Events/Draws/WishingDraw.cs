using Game;
using GameMessages;

namespace Backend;

/// <summary>Players put their names down for a prize; every evening names are drawn.</summary>
sealed class WishingDraw : Service
{
    const int c_ADay = 2, c_Hour = 20, c_Met = 111, c_Won = 1;
    const string c_Joined = "joined", c_Received = "received";
    static readonly (ItemInfo Item, int Winners, int Worth)[] s_Prizes =
        [(Luck.Item(Account.Diamonds, 500), 3, 500), (Luck.Item(Account.UniversalPieces, 60), 10, 360), (Luck.Item(10, 10), 20, 270),
            (Luck.Item(Account.Gold, 8000), 50, 80)];

    public override IEnumerable<ModuleState> States() => Waiting != 0 ? [new(ModuleType.WISHINGDRAW, 1)] : [];

    public HttpResponseWishingDrawInfo Info(HttpRequestWishingDrawInfo request) => new()
    {
        WishingDrawRefTime = NextDraw, count = c_ADay - Joined(Draw).Length, factor = c_Met, type = Waiting != 0 ? c_Won : 0,
        joinAward = Luck.Item(Account.Gold, 200),
        awardList = [.. s_Prizes.Select((prize, i) => new WishingDrawAwardData
        {
            id = i + 1, item = prize.Item, num = prize.Winners, worth = prize.Worth, hot = 800 + People.Trait((uint)Draw, $"wish {i}", 3000),
            type = Joined(Draw).Contains(i) ? 1 : 0,
        })],
        luckyList = [.. s_Prizes.Select((prize, i) =>
        {
            uint winner = People.RoleID(People.Trait((uint)(Draw - 1), $"winner {i}", People.Count));
            return new WishingDrawWinnerData
            {
                roleId = [(int)winner], name = [World.Info(winner).publicInfo.name], count = (uint)prize.Item.itemCount, item = prize.Item,
            };
        })],
    };

    public HttpResponseJoinWishingDraw Join(HttpRequestJoinWishingDraw request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.WishingDrawTime));
        if (request.id < 1 || request.id > s_Prizes.Length) throw new Refusal(Problem.Unreadable);
        if (Joined(Draw).Length >= c_ADay) throw new Refusal(Problem.NoMoreToday);
        Run.Once($"{c_Joined} {Draw} {request.id - 1}");
        return new() { type = 1 };
    }

    /// <summary>One name in ten is drawn; the others get something for having joined.</summary>
    public HttpResponseReceiveWishingDrawAward Receive(HttpRequestReceiveWishingDrawAward request)
    {
        int draw = Waiting;
        if (draw == 0) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{c_Received} {draw}");
        return new()
        {
            items = Me.Grant(Joined(draw)
                .Select(index => People.Trait(Me.roleID, $"luck {draw} {index}", 10) == 0 ? s_Prizes[index].Item : Luck.Item(Account.Gold, 200))),
        };
    }

    EventRun Run => Me.Run(nameof(WishingDraw));

    // Draws are counted by the day on which they take place.
    static int Draw => (UtcTimeStamp.LocalNow() + UtcTimeStamp.DEFAULT_TIMEZONE_OFFSET + (24 - c_Hour) * UtcTimeStamp.HOURSECOND) / UtcTimeStamp.DAYSECOND;
    static int NextDraw => (Draw + 1) * UtcTimeStamp.DAYSECOND - (24 - c_Hour) * UtcTimeStamp.HOURSECOND - UtcTimeStamp.DEFAULT_TIMEZONE_OFFSET;

    int[] Joined(int draw) => [.. Enumerable.Range(0, s_Prizes.Length).Where(index => Run.Count($"{c_Joined} {draw} {index}") > 0)];

    /// <summary>A draw that is over and whose award was not received; 0 for none.</summary>
    int Waiting => Enumerable.Range(Draw - 7, 7).FirstOrDefault(draw => Joined(draw).Length > 0 && Run.Count($"{c_Received} {draw}") == 0);
}
