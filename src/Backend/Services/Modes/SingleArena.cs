/*
 * Runs the arena from entry to prize. Enter takes a ticket or diamonds and starts an ArenaRun;
 * Poll queues for a match, Admit marks the player as playing, and Receive pays by wins once the
 * run has ended and puts an empty run in its place. Everything that reads the run's progress goes
 * through RunOf, which first settles a match that the player is no longer in, so even a question
 * for Info can add a loss.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Runs of matches for a ticket: each win raises the prize and the cups that the next match asks for, and the third loss ends it.</summary>
sealed class SingleArena : Service
{
    public const int Ticket = 4036, Price = 30;
    /// <summary>
    /// Chests go up one step every two wins, and from the seventh win on a prize includes a ticket.
    /// </summary>
    const int c_FirstChest = 8301, c_WinsForChest = 2, c_WinsForTicket = 7;

    /// <summary>By wins.</summary>
    static readonly int[] s_Diamonds = [0, 5, 10, 15, 25, 35, 45, 60, 80, 120];

    /// <summary>The arena opens again every day.</summary>
    public static ActivityTime Hours => new(Calendar.Midnight, Calendar.Midnight + UtcTimeStamp.DAYSECOND - 1);

    public HttpResponseSingleArenaInfo Info(HttpRequestSingleArenaInfo _)
    {
        ArenaRun run = RunOf(World);
        return new()
        {
            enterArenaStatus = run.isEntered ? 1 : 0, matchEndStatus = run.HasEnded ? 1 : 0, ticketCount = Me.Amount(Ticket), costDiamonds = Price,
            awardList = [.. Enumerable.Range(0, ArenaRun.MostWins + 1).Select(Award)], startTime = Hours.beginDate, endTime = Hours.endDate,
            winCount = run.wins, lostCount = run.losses, maxWinCount = ArenaRun.MostWins, maxLostCount = ArenaRun.MostLosses, targetCups = run.TargetCups,
            firstAward = Me.Always(nameof(SingleArena)).Count(nameof(FirstAward)) == 0,
        };
    }

    public HttpResponseSingleArenaFirstAwardReceive FirstAward(HttpRequestSingleArenaFirstAwardReceive _)
    {
        // The mark is set before the ticket is granted, and Info offers the first award only while
        // it is missing.
        Me.Always(nameof(SingleArena)).Once(nameof(FirstAward));
        return new() { items = [Me.Grant(Ticket)] };
    }

    public HttpResponseSingleArenaEnter Enter(HttpRequestSingleArenaEnter _)
    {
        if (Me.info.bestGrade < Gates.Of(GamePlayMode.SINGLEARENA)) throw new Refusal(Problem.GradeTooLow);
        // Entering again during a run costs nothing and changes nothing; the answer just lacks
        // success.
        if (Me.arenaRun.isEntered) return new();
        // A ticket is used if there is one, and diamonds only without. The run below starts after
        // the payment, so a refused payment starts none.
        if (Me.Amount(Ticket) > 0) Me.Spend(Ticket, 1);
        else Me.Spend(Account.Diamonds, Price);
        Me.arenaRun = new ArenaRun { isEntered = true };
        return new() { success = true };
    }

    public HttpResponseSingleArenaReceive Receive(HttpRequestSingleArenaReceive _)
    {
        // RunOf may count the loss that ends the run, so the prize can be fetched right after an
        // abandoned last match.
        if (RunOf(World) is not { HasEnded: true } run) return new();
        // The ended run is replaced before its prize is granted, so a repeated request finds
        // nothing to pay.
        Me.arenaRun = new ArenaRun();
        return new() { success = true, items = Me.Grant(Prizes(run.wins)) };
    }

    public HttpResponseSingleArenaBattle Poll(HttpRequestSingleArenaBattle _)
    {
        // Checked at each poll, not just on entry, so a player whose run has ended can't join the
        // queue.
        MustGoOn(World);
        Lineup lineup = World.MatchServer.Queue.Join(Me.roleID, MatchServer.Mode(GamePlayMode.SINGLEARENA));
        return new()
        {
            roomId = MatchServer.RoomOf(lineup), waitingCount = lineup.Found.Count(), totalCount = lineup.Mode.Seats, waitingMS = MatchServer.PollMilliseconds,
        };
    }

    /// <summary>
    /// Leave runs first, so roomId tells what the queue holds for the player afterwards.
    /// </summary>
    public HttpResponseSingleArenaBattleCancel Cancel(HttpRequestSingleArenaBattleCancel _) =>
        new() { success = World.MatchServer.Queue.Leave(Me.roleID), roomId = MatchServer.RoomOf(World.MatchServer.Queue.Of(Me.roleID)) };

    public override void AddSampleData()
    {
        Me.Always(nameof(SingleArena)).Once(nameof(FirstAward));
        Me.Grant(Ticket, 2);
        Me.arenaRun = new ArenaRun { isEntered = true, wins = 4, losses = 1 };
    }

    /// <summary>The player takes a seat.</summary>
    public static void Admit(World world)
    {
        MustGoOn(world);
        // From here on the match is at stake: RunOf counts a loss if the flag is set while the
        // player is in no arena match.
        world.Me.arenaRun.isPlaying = true;
    }

    static void MustGoOn(World world)
    {
        if (RunOf(world) is not { isEntered: true, HasEnded: false }) throw new Refusal("这次擂台已经打完了");
    }

    /// <summary>A match that went by without the player is lost.</summary>
    static ArenaRun RunOf(World world)
    {
        // The player's current match is compared by mode, so being in a match of another mode
        // counts as having left the arena too.
        ArenaRun run = world.Me.arenaRun;
        if (run.isPlaying && world.MatchServer.MatchOf(world.Me.roleID)?.Mode.PlayMode != GamePlayMode.SINGLEARENA) run.Count(won: false);
        return run;
    }

    /// <summary>
    /// Amounts of zero or less drop out. With 0 wins only 200 gold remains, as the pieces come to
    /// -2; 7 wins give 1600 gold, 60 diamonds, 12 pieces and a ticket. Wins must stay within 0 to
    /// 9, the range of s_Diamonds.
    /// </summary>
    static ItemInfo[] Prizes(int wins) => Array.FindAll(
    [
        Luck.Item(Account.Gold, 200 + 200 * wins), Luck.Item(Account.Diamonds, s_Diamonds[wins]), Luck.Item(Account.UniversalPieces, 2 * (wins - 1)),
        Luck.Item(Ticket, wins >= c_WinsForTicket ? 1 : 0),
    ], static item => item.itemCount > 0);

    /// <summary>What the win before didn't bring at all glows.</summary>
    static SingleArenaAward Award(int wins)
    {
        // Compares with the prize for one win less; 0 wins have nothing before them, so all of it
        // is new. From 6 to 7 wins, addItems holds 200 gold, 15 diamonds, 2 pieces and the ticket,
        // and only the ticket glows. The box is 8301 + 7 / 2 = 8304. Prizes must list an item no
        // more than once, or building the dictionary fails.
        Dictionary<int, int> before = wins == 0 ? [] : Prizes(wins - 1).ToDictionary(static item => item.itemID, static item => item.itemCount);
        return new()
        {
            boxID = c_FirstChest + wins / c_WinsForChest,
            items = Array.ConvertAll(Prizes(wins), item =>
                new SingleArenaAwardItemInfo { itemID = item.itemID, itemCount = item.itemCount, glow = before.ContainsKey(item.itemID) ? 0 : 1 }),
            addItems = [.. Prizes(wins).Select(item => Luck.Item(item.itemID, item.itemCount - before.GetValueOrDefault(item.itemID)))
                .Where(static item => item.itemCount > 0)],
        };
    }
}
