using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// A contest of one week: five days of preliminaries, the final on Saturday, and Sunday for the awards. A few matches a day bring beans
/// by their places; after each stage they turn into coins, and the stage's ranking into a chest.
/// </summary>
sealed class TimedMatch : Service
{
    public const int FinalDay = Schedule.Saturday, MatchesADay = 5, Finalists = 30, Level = 5;
    const int c_Seeded = 10, c_Shown = 4, c_FirstChest = 8201, c_FirstFinalChest = 8211;

    /// <summary>The last place of each band of awards. The final has no use for the last band.</summary>
    static readonly int[] s_Bands = [1, 2, 3, c_Seeded, Finalists, People.Count + 1];

    /// <summary>Outside its week it tells of the next one.</summary>
    public HttpResponseMatchInfo Info(HttpRequestMatchInfo _)
    {
        int week = Array.Find(Schedule.Events, static each => each.Window == Schedule.TimedMatch)!.Week;
        int monday = (week - World.Calendar.WeekNumber + Schedule.Weeks) % Schedule.Weeks * Schedule.DaysAWeek;
        ActivityTime first = World.Calendar.Span(monday, monday + FinalDay - 1), final = World.Calendar.Span(monday + FinalDay, monday + FinalDay);
        int opens = Math.Clamp(Calendar.Midnight, first.beginDate, final.beginDate);
        return new()
        {
            preStartDate = first.beginDate, preEndDate = first.endDate, finalDate = final.endDate, openHour = opens, closeHour = opens
                + UtcTimeStamp.DAYSECOND - 1,
            matchTimes = Me.Today(nameof(TimedMatch)), matchTimesTotal = MatchesADay, matchLevel = Level,
        };
    }

    public HttpResponseMatchRankInfo Ranks(HttpRequestMatchRankInfo _)
    {
        uint[] today = Ranking(roleID => BeansToday(World, roleID)), all = Ranking(roleID => BeansInAll(World, roleID));
        return new()
        {
            beansToday = BeansToday(World, Me.roleID), rankToday = Array.IndexOf(today, Me.roleID) + 1, maxRankToday = today.Length,
            beansTotal = BeansInAll(World, Me.roleID), rankTotal = Array.IndexOf(all, Me.roleID) + 1, maxRank = all.Length,
            topRanks = [.. today.Take(c_Shown).Select(World.Head).Select(static head =>
                new MatchTopRankInfo { roleID = head.roleID, accountName = head.name, iconURL = head.icon, currentHeadBox = head.curHeadBox })],
        };
    }

    public HttpResponseMatchAwardInfo Awards(HttpRequestMatchAwardInfo _) => new()
    {
        awardInfos = Bands(c_FirstChest, s_Bands.Length), myRankIndex = Band(World, final: false), boxId = Chest(World, final: false),
        finalsAwardInfos = Bands(c_FirstFinalChest, s_Bands.Length - 1), finalsMyRankIndex = Band(World, final: true), finalsBoxId = Chest(World, final: true),
    };

    /// <summary>The first question after a stage pays for all beans that were not paid yet.</summary>
    public HttpResponseMatchSummary Summary(HttpRequestMatchSummary _)
    {
        if (Day(World) < FinalDay) return new();
        bool over = Day(World) > FinalDay;
        int place = Place(World, final: false), beans = over ? BeansInAll(World, Me.roleID) : Preliminary(World, Me.roleID);
        int status = over ? MatchUI.Over : place switch
        {
            0 or > Finalists => MatchUI.Failed,
            <= c_Seeded => MatchUI.Seeded,
            _ => MatchUI.Finalist,
        };
        int gold = beans - Run(Me).Count(nameof(Summary));
        if (gold > 0)
        {
            Run(Me).Add(nameof(Summary), gold);
            Me.Grant(Account.Gold, gold);
        }
        return new() { status = status, statusShow = gold > 0, totalBeans = beans, coinsReward = gold };
    }

    public override string CollectRest()
    {
        if (Day(World) <= FinalDay) return "";
        Summary(new());
        foreach (bool final in (bool[])[false, true])
        {
            if (Chest(World, final) is not (> 0 and var chest)) continue;
            SpendChest(World, final, chest);
            Me.Open(LocalResources.BoxTable.Get(chest));
        }
        return "限时赛";
    }

    public override void AddSampleData()
    {
        foreach (int day in (int[])[Schedule.Monday, Schedule.Tuesday]) Run(Me).Add($"{day}", 400);
    }

    /// <summary>The player takes a seat, which uses up one of today's matches.</summary>
    public static void Admit(World world)
    {
        Account me = world.Me;
        if (Day(world) is < 0 or > FinalDay) throw new Refusal(Problem.EventClosed);
        if (me.info.publicInfo.levelInfo.level < Level) throw new Refusal(Problem.LevelTooLow);
        if (Day(world) == FinalDay && !IsFinalist(world, me.roleID)) throw new Refusal(Localization.MatchFailFinal);
        if (me.Today(nameof(TimedMatch)) >= MatchesADay) throw new Refusal("今天的次数用完了");
        me.CountToday(nameof(TimedMatch));
        Run(me).counts[nameof(Admit)] = Day(world);
    }

    /// <summary>The match doesn't count, if its day still runs.</summary>
    public static void GiveBack(World world, Account player)
    {
        if (Run(player).Count(nameof(Admit)) != Day(world) || player.Today(nameof(TimedMatch)) == 0) return;
        player.CountToday(nameof(TimedMatch), -1);
        player.Write("比赛中断", "刚才的限时赛出了问题，没能打完。这场不算进今天的次数。");
    }

    /// <summary>They count for the day on which the match began.</summary>
    public static void Win(World world, int beans) => Run(world.Me).Add($"{Run(world.Me).Count(nameof(Admit))}", beans);

    public static void SpendChest(World world, bool final, int boxID)
    {
        if (boxID == 0 || boxID != Chest(world, final)) throw new Refusal(Problem.NotYetClaimable);
        Run(world.Me).Once($"chest {final}");
    }

    /// <summary>The beans won today; after the final, those of its day.</summary>
    public static int BeansToday(World world, uint roleID) => Beans(world, roleID, Math.Min(Day(world), FinalDay));
    public static int BeansInAll(World world, uint roleID) => Preliminary(world, roleID) + Beans(world, roleID, FinalDay);

    static EventRun Run(Account player) => player.Run(nameof(TimedMatch));

    /// <summary>From 0 for Monday; -1 in other weeks.</summary>
    static int Day(World world) => world.Calendar.Runs(Schedule.TimedMatch) ? world.Calendar.Weekday : -1;

    static int Beans(World world, uint roleID, int day)
    {
        if (day < 0 || day > Day(world)) return 0;
        if (!People.Has(roleID)) return world.Account(roleID)!.Count(nameof(TimedMatch), $"{day}");
        return day == FinalDay && !IsFinalist(world, roleID) ? 0 : 5 * (4 + People.Trait(roleID, $"beans {world.Calendar.ThisWeek.beginDate} {day}", 40));
    }

    static int Preliminary(World world, uint roleID) => Enumerable.Range(0, FinalDay).Sum(day => Beans(world, roleID, day));

    static bool IsFinalist(World world, uint roleID) => Ranking(world, other => Preliminary(world, other)).Take(Finalists).Contains(roleID);

    uint[] Ranking(Func<uint, int> beans) => Ranking(World, beans);

    /// <summary>Of those who have any.</summary>
    static uint[] Ranking(World world, Func<uint, int> beans) => [.. world.Everybody.Select(roleID => (roleID, Beans: beans(roleID)))
        .Where(static row => row.Beans > 0).OrderByDescending(static row => row.Beans).Select(static row => row.roleID)];

    /// <summary>In a stage that is over; else, and for one who didn't play, 0.</summary>
    static int Place(World world, bool final) => Day(world) < (final ? FinalDay + 1 : FinalDay) ? 0
        : Array.IndexOf(Ranking(world, roleID => final ? Beans(world, roleID, FinalDay) : Preliminary(world, roleID)), world.Me.roleID) + 1;

    static int Band(World world, bool final) => Place(world, final) is > 0 and var place ? Array.FindIndex(s_Bands, last => place <= last) : -1;

    /// <summary>The one that waits, or 0.</summary>
    static int Chest(World world, bool final) =>
        Band(world, final) is >= 0 and var band && Run(world.Me).Count($"chest {final}") == 0 ? (final ? c_FirstFinalChest : c_FirstChest) + band : 0;

    static MatchAwardItemInfo[] Bands(int firstChest, int count) => [.. s_Bands.Take(count).Select((last, band) =>
    {
        ItemInfo[] items = LocalResources.BoxTable.Get(firstChest + band).CommonAwards ?? [];
        int first = band == 0 ? 1 : s_Bands[band - 1] + 1;
        return new MatchAwardItemInfo
        {
            numStr = first == last ? $"{last}" : last > Finalists ? "参赛奖" : $"{first}-{last}名",
            itemIds = Array.ConvertAll(items, static item => item.itemID), itemNums = Array.ConvertAll(items, static item => item.itemCount),
        };
    })];
}
