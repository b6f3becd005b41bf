/*
 * Runs a weekly contest between two camps. Choose fixes the player's side, Charge turns energy
 * into points, and Receive pays out the awards whose states Mine reports. The player's own
 * progress is kept as counts in one EventRun, while energy, totals and the winner are worked out
 * anew on each call. The other contestants in Ranks are derived from People.Trait and the hours
 * gone by, so their scores are not stored.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Red against blue: energy from matches is spent for one's camp, and the better one wins at the end of the week.</summary>
sealed class Camps : Service
{
    const int c_Red = 1, c_Blue = 2, c_EnergyPrice = 10, c_EnergyAtOnce = 5, c_Purchases = 20, c_MostCharges = 10, c_Claimable = 0, c_Ahead = 1, c_Claimed = 2;
    const int c_OwnAward = 0, c_WinAward = 1, c_RankAward = 2;
    const string c_Camp = "camp", c_Bought = "bought", c_Given = "given", c_Points = "points", c_Award = "award";
    static readonly int[] s_Targets = [50, 150, 400, 800];

    /// <summary>
    /// The win award also tests Winner != 0, because a player without a camp has 0 there and would
    /// otherwise match a contest that is still undecided.
    /// </summary>
    public HttpResponseCampAgainstActivity Mine(HttpRequestCampAgainstActivity request) => new()
    {
        myCamp = Run.Count(c_Camp), myEnergy = Energy, winAwards = WinAwards, winAwardsStat = State(c_WinAward, 0, Winner == Run.Count(c_Camp) && Winner != 0),
        rankAwardsStat = State(c_RankAward, 0, Winner != 0 && Run.Count(c_Points) > 0), buyDiamonds = c_EnergyPrice, energyPerCount = c_EnergyAtOnce,
        buyProg = [Run.Count(c_Bought), c_Purchases],
        eatProg = Progress(Deed.Eat, 1000), singMVPProg = Progress(Deed.TopTen, 10), teamMVPProg = Progress(Deed.Team, 5),
        brWinProg = Progress(Deed.BattleRoyale, 5), paticipateTime = Time,
        myAwards = [.. s_Targets.Select((target, i) => new CampAwardInfo
        {
            ID = i + 1, awards = OwnAwards(i), targetProg = target, state = State(c_OwnAward, i + 1, Run.Count(c_Points) >= target),
        })],
    };

    /// <summary>
    /// Rank 0 stands for no points yet. The sort in Ranks is stable and the player's row is
    /// appended last, so on equal points the player comes after the others.
    /// </summary>
    public HttpResponseCampAgainstActivity2 Both(HttpRequestCampAgainstActivitiy2 request) => new()
    {
        redEnergy = Total(c_Red), blueEnergy = Total(c_Blue), myContribute = Run.Count(c_Points), endTS = End, winCamp = Winner,
        redRanks = Ranks(c_Red), blueRanks = Ranks(c_Blue),
        myRank = Run.Count(c_Points) == 0 ? 0 : 1 + Array.FindIndex(Ranks(Run.Count(c_Camp)), rank => rank.roleID == Me.roleID),
    };

    /// <summary>
    /// A camp count of 0 means that none was chosen, so a choice is stored only after it is known
    /// to be red or blue, and it can't be changed within the run.
    /// </summary>
    public HttpResponseCampChoose Choose(HttpRequestCampChoose request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.campAgainstTime));
        if (request.choice is not (c_Red or c_Blue)) throw new Refusal(Problem.Unreadable);
        if (Run.Count(c_Camp) != 0) throw new Refusal(Problem.AlreadyClaimed);
        Run.counts[c_Camp] = request.choice;
        return new();
    }

    public HttpResponseCampChargeEnergy Charge(HttpRequestCampChargeEnergy request)
    {
        if (Run.Count(c_Camp) == 0 || Winner != 0) throw new Refusal(Problem.EventClosed);
        // The request is first brought into 1 to 10, then cut to the energy at hand: asking for 50
        // with 7 left charges 7.
        int count = Math.Min(Math.Clamp(request.count, 1, c_MostCharges), Energy);
        if (count == 0) throw new Refusal(Problem.NotEnoughItems);
        Run.Add(c_Given, count);
        // Holds the positions of the lucky charges, counted from 0, as the client gets them in
        // criticalIndex. A lucky charge is worth 20 points, any other 5 to 8.
        int[] lucky = [.. Enumerable.Range(0, count).Where(static _ => Luck.In100(15))],
            points = [.. Enumerable.Range(0, count).Select(i => lucky.Contains(i) ? 20 : 5 + Chance.Source.Next(4))];
        Run.Add(c_Points, points.Sum());
        return new() { results = points, criticalIndex = lucky };
    }

    /// <summary>
    /// Purchases are counted in the run, not by day. Energy reads that count, so four purchases
    /// cost 40 diamonds and add 20 energy without a separate balance.
    /// </summary>
    public HttpResponseCampBuyEnergy Buy(HttpRequestCampBuyEnergy request)
    {
        if (request.count < 1 || Run.Count(c_Bought) + request.count > c_Purchases) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Diamonds, request.count * c_EnergyPrice);
        Run.Add(c_Bought, request.count);
        return new() { myEnergy = Energy, buyedProg = [Run.Count(c_Bought), c_Purchases] };
    }

    public HttpResponseCampRankAwards Tiers(HttpRequestCampRankAwards request) => new()
    {
        awards = [new Awards { rankMin = 1, rankMax = 3, items = RankAwards(3) }, new Awards { rankMin = 4, rankMax = 10, items = RankAwards(2) },
            new Awards { rankMin = 11, rankMax = People.Count, items = RankAwards(1) }],
    };

    public HttpResponseGetCampAwards Receive(HttpRequestGetCampAwards request)
    {
        // Mine is asked for the states, so that claiming follows the same conditions as the page.
        // A rank of 0 would fall into the top tier below, but without points its state is not
        // claimable and the check refuses it.
        HttpResponseCampAgainstActivity mine = Mine(new());
        (int state, ItemInfo[] awards) = request.type switch
        {
            c_WinAward => (mine.winAwardsStat, WinAwards),
            c_RankAward => (mine.rankAwardsStat, RankAwards(Both(new()).myRank switch { <= 3 => 3, <= 10 => 2, _ => 1 })),
            _ => Array.Find(mine.myAwards, award => award.ID == request.ID) is { } own ? (own.state, own.awards) : throw new Refusal(Problem.Unreadable),
        };
        if (state != c_Claimable) throw new Refusal(state == c_Claimed ? Problem.AlreadyClaimed : Problem.NotYetClaimable);
        Run.Once($"{c_Award} {request.type} {(request.type == c_OwnAward ? request.ID : 0)}");
        return new() { awards = Me.Grant(awards) };
    }

    EventRun Run => Me.Run(nameof(Camps));
    ActivityTime Time => World.Calendar.Window(nameof(HttpResponseSettings.campAgainstTime));

    // The last day is for the awards.
    int End => Time.endDate - UtcTimeStamp.DAYSECOND;
    /// <summary>
    /// Stays 0 without a scheduled window and until End; a tie goes to red. From then on the totals
    /// stand still, since Ranks stops the clock at End and Charge refuses once there is a winner.
    /// </summary>
    int Winner => Time.endDate == 0 || UtcTimeStamp.LocalNow() < End ? 0 : Total(c_Red) >= Total(c_Blue) ? c_Red : c_Blue;

    /// <summary>Each match gives some, and what was bought.</summary>
    int Energy => 3 * Me.Run(nameof(Deed)).Count($"{Deed.Match}") + c_EnergyAtOnce * Run.Count(c_Bought) - Run.Count(c_Given);

    int Total(int camp) => Ranks(camp).Sum(static rank => rank.contribute);
    int[] Progress(Deed deed, int target) => [Math.Min(target, Me.Run(nameof(Deed)).Count($"{deed}")), target];
    /// <summary>
    /// A recorded claim outweighs the condition, so an award that was taken stays claimed whatever
    /// isReached says.
    /// </summary>
    int State(int type, int id, bool isReached) => Run.Count($"{c_Award} {type} {id}") > 0 ? c_Claimed : isReached ? c_Claimable : c_Ahead;

    CampRankInfo[] Ranks(int camp)
    {
        // Whole hours from the start of the week, stopped at End. Without a window End is
        // negative, and the Math.Max below turns the negative hours into 0 points. After 50 hours
        // a trait of 7 gives 350.
        int elapsed = (Math.Min(UtcTimeStamp.LocalNow(), Math.Max(End, 0)) - Calendar.Week.beginDate) / UtcTimeStamp.HOURSECOND;
        IEnumerable<CampRankInfo> others = People.RoleIDs.Where(roleID => c_Red + People.Trait(roleID, $"camp {Calendar.Week.beginDate}", 2) == camp)
            .Select(roleID => new CampRankInfo { roleID = roleID, contribute = Math.Max(0, elapsed) * People.Trait(roleID, "energy", 12) });
        if (Run.Count(c_Camp) == camp) others = others.Append(new CampRankInfo { roleID = Me.roleID, contribute = Run.Count(c_Points) });
        return [.. others.OrderByDescending(static rank => rank.contribute)];
    }

    static ItemInfo[] WinAwards => [Luck.Item(Account.Diamonds, 50), Luck.Item(Account.UniversalPieces, 10)];
    static ItemInfo[] RankAwards(int tier) => [Luck.Item(Account.Gold, 800 * tier), Luck.Item(Account.UniversalPieces, 4 * tier)];
    /// <summary>
    /// The step counts from 0 as in s_Targets, while the client's ID is one higher: ID 4 is step 3
    /// and pays 1200 gold.
    /// </summary>
    static ItemInfo[] OwnAwards(int step) => [Luck.Item(Account.Gold, 300 * (step + 1)), Luck.Item(11, step + 1)];
}
