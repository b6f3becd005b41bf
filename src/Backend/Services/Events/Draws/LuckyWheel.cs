using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// The wheel of fortune. The first single turn of a day is free, and so is one for each ticket; the next is half as dear. Each turn also gives a lucky coin.
/// The free spins of the carnival's wheel are drawn here too.
/// </summary>
sealed class LuckyWheel : WeeklyEvent
{
    const string c_Window = nameof(HttpResponseSettings.turnTableTime);
    const int c_Ticket = 5, c_TenTurns = 2, c_Page = 20;

    /// <summary>A prize of no more weight than this is a super prize.</summary>
    const int c_Rare = 10;

    public override IEnumerable<ModuleState> States() => World.Calendar.Runs(c_Window) && (SingleTurns == 0 || HasTicket) ? [new(ModuleType.TURNTABLE, 1)] : [];

    public HttpResponseWheelInfo Info(HttpRequestWheelInfo request) => new()
    {
        luckyCoin = Me.Amount(Account.LuckyCoin), type = HasTicket ? 1 : Math.Min(3, 1 + SingleTurns), remainTimes = CarnivalSpins,
        startTime = World.Calendar.Window(Schedule.CarnivalWheel).beginDate, endTime = World.Calendar.Window(Schedule.CarnivalWheel).endDate,
    };

    /// <summary>Ten turns end on the rarest of their prizes.</summary>
    public HttpResponseWheelTurn Turn(HttpRequestWheelTurn request)
    {
        World.Calendar.MustRun(c_Window);
        int turns = request.wheelType == c_TenTurns ? 10 : 1;
        if (turns > 1) Me.Spend(Account.Diamonds, TurnTableActivityUI.TenPrice);
        else if (SingleTurns > 0 && HasTicket) Me.Spend(c_Ticket, 1);
        else
        {
            Me.Spend(Account.Diamonds, SingleTurns switch { 0 => 0, 1 => TurnTableActivityUI.Price / 2, _ => TurnTableActivityUI.Price });
            Me.CountToday(nameof(LuckyWheel));
        }
        DrawOddsInfo[] won = [.. Enumerable.Range(0, turns).Select(static _ => Luck.Draw(nameof(LuckyWheel))).OrderByDescending(static prize => prize.Weight)];
        if (won[^1] is { Weight: <= c_Rare, ItemID: Account.Diamonds } great) World.Chat.TellEverybody(Me.roleID, ChatType.TURNTABLE_AWARD, great.ItemCount);
        return new()
        {
            gridID = GridOf(won[^1], TurnTable.TableType.Activity)?.Grid ?? 0, type = request.wheelType,
            rewardInfo = [Me.Grant(Account.LuckyCoin, turns), .. Me.Win(Run, won.Select(Luck.Item))],
        };
    }

    public HttpResponseWheelClick Spin(HttpRequestWheelClick request)
    {
        World.Calendar.MustRun(Schedule.CarnivalWheel);
        if (CarnivalSpins < 1) throw new Refusal(Problem.NoMoreToday);
        Run.Add(Schedule.CarnivalWheel);
        DrawOddsInfo prize = Luck.Draw(Schedule.CarnivalWheel);
        Me.Win(Run, [Luck.Item(prize)]);
        return new()
        {
            gridID = GridOf(prize, TurnTable.TableType.Carnival)?.Grid ?? 0,
            itemID = prize.ItemID, itemCount = prize.ItemCount, remainTimes = CarnivalSpins,
        };
    }

    public override string CollectRest()
    {
        // Its door is in the timed match.
        while (Me.info.publicInfo.levelInfo.level >= TimedMatch.Level && CarnivalSpins > 0) Spin(new());
        return "嘉年华";
    }

    public HttpResponseWheelFlushRewardPublic Winners(HttpRequestWheelFlushRewardPublic request) => new()
    {
        wheelDiamondsPool = LocalResources.GetDrawOdds(Odds).Where(static prize => prize.ItemID == Account.Diamonds).Max(static prize => prize.ItemCount),
        rewardList = [.. Luck.Winners(World, Odds).Concat(MyPrizes.Take(c_Page)).Select(MarkSuper)],
    };

    public HttpResponseWheelFlushRewardEntity RealPrizes(HttpRequestWheelFlushRewardEntity request) => new()
    {
        rewardList = [.. Luck.Winners(World, Odds, World.Calendar.SecondsOfWeek / Luck.SecondsAWinner).Concat(MyPrizes)
            .Where(static win => LocalResources.GetLotteryItem(win.itemID, win.itemCount) is { Entity: 1 })],
    };

    public HttpResponseWheelFlushRewardMy Mine(HttpRequestWheelFlushRewardMy request) =>
        new() { rewardList = [.. MyPrizes.Skip(request.startIndex).Take(c_Page)] };

    /// <summary>Where a prize goes that has to be sent.</summary>
    public HttpResponseRewardAddress Address(HttpRequestRewardAddress request) => Me.address;

    public void ChangeAddress(HttpRequestChangeRewardAddress request) => Me.address = new()
    {
        name = request.name ?? "", phone = request.phone ?? "", address = request.address ?? "", postcode = request.postcode ?? "", qq = request.qq ?? "",
    };

    /// <summary>The carnival's wheel shares the lists of winners; the two never run in one week.</summary>
    string Odds => World.Calendar.Runs(Schedule.CarnivalWheel) ? Schedule.CarnivalWheel : nameof(LuckyWheel);

    /// <summary>One for each day that the player came, and one for every two matches.</summary>
    int CarnivalSpins => !World.Calendar.Runs(Schedule.CarnivalWheel) ? 0
        : Me.Run(nameof(Deed)).Count($"{Deed.LogIn}") + Me.Run(nameof(Deed)).Count($"{Deed.Match}") / 2 - Run.Count(Schedule.CarnivalWheel);

    int SingleTurns => Me.Today(nameof(LuckyWheel));
    bool HasTicket => Me.Amount(c_Ticket) > 0;
    IEnumerable<WheelRewardInfo> MyPrizes => Me.Wins(Run);

    static LotteryItem? GridOf(DrawOddsInfo prize, TurnTable.TableType wheel) => LocalResources.LotteryTable
        .Find(row => row.Type == (int)wheel && row.ItemID == prize.ItemID && row.ItemCount == prize.ItemCount);

    WheelRewardInfo MarkSuper(WheelRewardInfo win)
    {
        win.isSuperReward = LocalResources.GetDrawOdds(Odds)
            .Exists(prize => prize.Weight <= c_Rare && prize.ItemID == win.itemID && prize.ItemCount == win.itemCount);
        return win;
    }
}
