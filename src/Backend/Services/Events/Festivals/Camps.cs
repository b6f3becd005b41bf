/*
 * Runs a weekly contest in which a player is drawn into the red or blue camp, spends energy for
 * points and later claims awards for steps, victory and rank. Choose must come first, since Charge
 * refuses a player without a camp; Buy adds energy for diamonds. Camp, points and claims are
 * counters in the event run, and purchases are counted by the day. Mine derives every award's
 * state from these counters, and States, Receive and CollectRest all go through it, so what is
 * shown and what can be claimed agree. Totals and ranks mix the points of real players with
 * computed ones for invented people.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Red against blue: energy from tasks is spent for one's camp. The larger total wins on Saturday night, and Sunday is for the awards.</summary>
sealed class Camps : WeeklyEvent
{
    public const int EnergyItem = 4037;

    const int c_Red = 1, c_Blue = 2, c_Cards = 3, c_Listed = 20, c_LongestLead = 900;
    const int c_FirstEnergy = 12, c_EnergyPrice = 10, c_EnergyAtOnce = 5, c_PurchasesADay = 10, c_MostCharges = 10;
    const int c_Claimable = 0, c_Ahead = 1, c_Claimed = 2, c_OwnAward = 0, c_WinAward = 1, c_RankAward = 2;
    const string c_Window = nameof(HttpResponseSettings.campAgainstTime), c_Camp = "camp", c_Points = "points", c_Award = "award";

    static readonly ItemInfo[] s_WinAwards = [Luck.Item(Account.Diamonds, 50), Luck.Item(Account.UniversalPieces, 10)];

    /// <summary>
    /// A step's id is its position plus one and becomes part of its claim key, so new steps belong
    /// at the end. With 168 points the steps at 50 and 150 are reached and the one at 300 is not.
    /// </summary>
    static readonly (int Target, ItemInfo Award)[] s_Steps =
    [
        (50, Luck.Item(Account.Gold, 400)), (150, Luck.Item(Account.UniversalPieces, 4)), (300, Luck.Item(Account.CapsuleTicket, 2)),
        (600, Luck.Item(Account.Diamonds, 40)), (750, Luck.Item(410081)),
    ];

    /// <summary>
    /// Must stay in ascending order of rankMin, because Receive takes the last tier whose rankMin
    /// is not above the player's rank: rank 5 gets the tier that starts at 4.
    /// </summary>
    static readonly Awards[] s_Tiers = [Tier(1, 1, 8), Tier(2, 3, 5), Tier(4, 10, 3), Tier(11, 20, 2), Tier(21, -1, 1)];

    /// <summary>The lowest byte tells of energy and awards, what is above it of tasks.</summary>
    public override IEnumerable<ModuleState> States()
    {
        if (!World.Calendar.Runs(c_Window)) return [];
        HttpResponseCampAgainstActivity mine = Mine(new());
        // A missing camp or unspent energy counts only while the race runs, but a claimable award
        // counts for the whole window.
        bool races = World.Calendar.Runs(Schedule.CampRace), waits = races && (Camp == 0 || mine.myEnergy > 0)
            || mine.winAwardsStat == c_Claimable || mine.rankAwardsStat == c_Claimable
                || Array.Exists(mine.myAwards, static award => award.state == c_Claimable);
        // With both kinds waiting the value is 1 + 256 = 257.
        return [new(ModuleType.CAMP_AGAINST_ACTIVITY, (waits ? 1 : 0) | (races && EventTasks.AnyWaits(Me, EnergyItem) ? 1 << 8 : 0))];
    }

    /// <summary>A seasoned player is in the thick of it.</summary>
    public override void AddSampleData()
    {
        (Run.counts[c_Camp], Run.counts[c_Points]) = (c_Red, 168);
        Me.Grant(EnergyItem, c_FirstEnergy);
    }

    public HttpResponseCampAgainstActivity Mine(HttpRequestCampAgainstActivity request) => new()
    {
        myCamp = Camp, myEnergy = Me.Amount(EnergyItem), winAwards = s_WinAwards, winAwardsStat = State(c_WinAward, 0, Camp != 0 && Winner == Camp),
        rankAwardsStat = State(c_RankAward, 0, Points > 0 && Winner != 0), buyDiamonds = c_EnergyPrice, energyPerCount = c_EnergyAtOnce,
        buyProg = Purchases, paticipateTime = Race,
        myAwards = [.. s_Steps.Select((step, i) => new CampAwardInfo
        {
            ID = i + 1, awards = [step.Award], targetProg = step.Target, state = State(c_OwnAward, i + 1, Points >= step.Target),
        })],
    };

    public HttpResponseCampAgainstActivity2 Both(HttpRequestCampAgainstActivitiy2 request) => new()
    {
        redEnergy = Total(c_Red), blueEnergy = Total(c_Blue), myContribute = Points, endTS = Race.endDate, winCamp = Winner, myRank = Rank,
        redRanks = [.. Ranks(c_Red).Take(c_Listed)], blueRanks = [.. Ranks(c_Blue).Take(c_Listed)],
    };

    public HttpResponseCampChoose Choose(HttpRequestCampChoose request)
    {
        World.Calendar.MustRun(Schedule.CampRace);
        if (request.choice is < 0 or >= c_Cards) throw new Refusal(Problem.Unreadable);
        // Camp is 0 until one is drawn. This check keeps a player from changing sides or getting
        // the first energy twice.
        if (Camp != 0) throw new Refusal(Problem.AlreadyClaimed);
        // The chosen card is only checked for its range; the camp comes from the draw, whichever
        // card it was.
        Run.counts[c_Camp] = Luck.Pick([c_Red, c_Blue]);
        Me.Grant(EnergyItem, c_FirstEnergy);
        return new() { result = Camp };
    }

    /// <summary>A held button asks for more than may be left; what is left is spent.</summary>
    public HttpResponseCampChargeEnergy Charge(HttpRequestCampChargeEnergy request)
    {
        World.Calendar.MustRun(Schedule.CampRace);
        if (Camp == 0) throw new Refusal(Problem.NotAllowed);
        // A request for 50 with 7 energy left is clamped to 10 and then cut to 7. With no energy
        // the count is 0, and the reply holds empty lists.
        int count = Math.Min(Math.Clamp(request.count, 1, c_MostCharges), Me.Amount(EnergyItem));
        if (count > 0) Me.Spend(EnergyItem, count);
        // Holds the positions of the lucky charges, not their points. It is stored as an array
        // because the draw must happen once: the points below and the reply have to name the same
        // positions.
        int[] lucky = [.. Enumerable.Range(0, count).Where(static _ => Luck.In100(15))];
        // A lucky charge brings 20 points, another one 5 to 8. Three charges with position 1 lucky
        // might give 6, 20 and 8, which adds 34.
        int[] points = [.. Enumerable.Range(0, count).Select(i => lucky.Contains(i) ? 20 : 5 + Chance.Source.Next(4))];
        Run.Add(c_Points, points.Sum());
        return new() { results = points, criticalIndex = lucky };
    }

    public HttpResponseCampBuyEnergy Buy(HttpRequestCampBuyEnergy request)
    {
        World.Calendar.MustRun(Schedule.CampRace);
        // With 8 purchases made today a count of 3 is refused, as only 2 are left. The limit also
        // keeps the products below small.
        if (request.count < 1 || request.count > c_PurchasesADay - Me.Today(nameof(Camps))) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Diamonds, request.count * c_EnergyPrice);
        Me.CountToday(nameof(Camps), request.count);
        Me.Grant(EnergyItem, request.count * c_EnergyAtOnce);
        return new() { myEnergy = Me.Amount(EnergyItem), buyedProg = Purchases };
    }

    public HttpResponseCampRankAwards Tiers(HttpRequestCampRankAwards request) => new() { awards = s_Tiers };

    public HttpResponseGetCampAwards Receive(HttpRequestGetCampAwards request)
    {
        World.Calendar.MustRun(c_Window);
        // The state is worked out anew on each claim, so nothing the client says about its
        // progress counts.
        HttpResponseCampAgainstActivity mine = Mine(new());
        (int state, ItemInfo[] awards) = request.type switch
        {
            c_WinAward => (mine.winAwardsStat, s_WinAwards),
            c_RankAward => (mine.rankAwardsStat, Array.FindLast(s_Tiers, tier => tier.rankMin <= Rank)?.items ?? []),
            c_OwnAward when Array.Find(mine.myAwards, award => award.ID == request.ID) is { } own => (own.state, own.awards),
            _ => throw new Refusal(Problem.Unreadable),
        };
        // Only awards not yet reached stop here. One already claimed goes on to Run.Once, which
        // uses the same key that State reads.
        if (state == c_Ahead) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{c_Award} {request.type} {(request.type == c_OwnAward ? request.ID : 0)}");
        return new() { awards = Me.Grant(awards) };
    }

    public override string CollectRest()
    {
        if (!World.Calendar.Runs(c_Window)) return "";
        HttpResponseCampAgainstActivity mine = Mine(new());
        // Goes through Receive so that collecting by itself obeys the same checks and leaves the
        // same claim marks as a request.
        foreach (CampAwardInfo own in mine.myAwards.Where(static award => award.state == c_Claimable)) Receive(new() { type = c_OwnAward, ID = own.ID });
        if (mine.winAwardsStat == c_Claimable) Receive(new() { type = c_WinAward });
        if (mine.rankAwardsStat == c_Claimable) Receive(new() { type = c_RankAward });
        return "阵营对抗";
    }

    ActivityTime Race => World.Calendar.Window(Schedule.CampRace);
    int Camp => Run.Count(c_Camp);
    int Points => Run.Count(c_Points);
    int[] Purchases => [Me.Today(nameof(Camps)), c_PurchasesADay];
    /// <summary>
    /// Stays 0 until the results window opens, which keeps the victory and rank awards closed. A
    /// tie goes to red. Both totals start from the larger sum of the invented camps, so they differ
    /// only by their lead and by the points of real players.
    /// </summary>
    int Winner => !World.Calendar.Runs(Schedule.CampResults) ? 0 : Total(c_Red) >= Total(c_Blue) ? c_Red : c_Blue;
    /// <summary>
    /// A place within the player's own camp, 0 without points. It is taken from the full list, so
    /// it can go beyond the 20 that Both shows.
    /// </summary>
    int Rank => Points == 0 ? 0 : 1 + Array.FindIndex(Ranks(Camp), rank => rank.roleID == Me.roleID);

    /// <summary>
    /// All three amounts scale with worth: 8 gives 80 diamonds, 16 universal pieces and 3200 gold.
    /// </summary>
    static Awards Tier(int first, int last, int worth) => new()
    {
        rankMin = first, rankMax = last,
        items = [Luck.Item(Account.Diamonds, 10 * worth), Luck.Item(Account.UniversalPieces, 2 * worth), Luck.Item(Account.Gold, 400 * worth)],
    };

    /// <summary>Supporters who are on no list keep the race close enough for the player to decide it.</summary>
    int Total(int camp) => Math.Max(Others(c_Red).Sum(static rank => rank.contribute), Others(c_Blue).Sum(static rank => rank.contribute))
        + People.Trait((uint)camp, $"lead {Run.begin}", c_LongestLead) + Real(camp).Sum(static rank => rank.contribute);

    /// <summary>
    /// A claim outweighs everything else, so an award stays claimed whatever the points or the
    /// winner. The key must match the one in Receive, such as "award 0 3" for the third step;
    /// victory and rank use id 0.
    /// </summary>
    int State(int type, int id, bool isReached) => Run.Count($"{c_Award} {type} {id}") > 0 ? c_Claimed : isReached ? c_Claimable : c_Ahead;

    /// <summary>
    /// The sort is stable and real players come first, so they stand ahead of invented people with
    /// equal points.
    /// </summary>
    CampRankInfo[] Ranks(int camp) =>
        [.. Real(camp).Concat(Others(camp)).OrderByDescending(static rank => rank.contribute)];

    /// <summary>Everybody who plays here, so that friends read the same totals.</summary>
    IEnumerable<CampRankInfo> Real(int camp) => World.Players.Where(player => player.Count(nameof(Camps), c_Camp) == camp)
        .Select(static player => new CampRankInfo { roleID = player.roleID, contribute = player.Count(nameof(Camps), c_Points) });

    /// <summary>The invented people take turns in joining, and each charges at a pace of their own.</summary>
    IEnumerable<CampRankInfo> Others(int camp)
    {
        // Adds a whole day to the time passed, so invented people have points from the start. The
        // cap at the race's length stops their growth when it ends. Three hours into the week this
        // gives 1440 + 180 = 1620 minutes.
        int minutes = (UtcTimeStamp.DAYSECOND + Math.Min(World.Calendar.SecondsOfWeek, Race.endDate - Race.beginDate)) / UtcTimeStamp.MINUTESECOND;
        // Even positions join red and odd ones blue. At 1620 minutes a trait of 99 makes 1620 *
        // 100 / 1000 = 162 points; dividing last keeps slow paces from rounding to zero.
        return People.Active.Where((_, i) => c_Red + i % 2 == camp)
            .Select(roleID => new CampRankInfo { roleID = roleID, contribute = minutes * (1 + People.Trait(roleID, $"camp {Run.begin}", 150)) / 1000 });
    }
}
