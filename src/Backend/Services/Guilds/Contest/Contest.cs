using Game;
using GameMessages;
using Round = Game.UnionMatchInfo;

namespace Backend;

/// <summary>Matches, and between which times they can be played.</summary>
readonly record struct Fixture(UnionMatchType Round, int From, int Until)
{
    public bool IsOpen => From <= UtcTimeStamp.LocalNow() && UtcTimeStamp.LocalNow() < Until;
}

/// <summary>What a guild has really done in one week's contest.</summary>
sealed class ContestEntry
{
    public int begin, area, energy;
    public List<Bout> played = [];
}

/// <summary>
/// One week's contest as it stands now. The matches that players have played count as they ended; all others follow from the week, the
/// clock, and who was in a guild at the time, so nothing of them is kept.
/// </summary>
sealed partial class Contest(World world, int begin)
{
    public const int Normal = 1, King = 2, MatchesADay = 5, LargestTeam = 5;

    /// <summary>Seconds after a day or round in which its last matches end and the results are added up.</summary>
    public const int Summary = 600;

    const int c_KingsGrade = 3, c_Days = 2, c_WeeksKept = 52;

    /// <summary>Weeks from 1970 until the first session.</summary>
    const int c_WeeksBefore = 2963;

    readonly Dictionary<int, Guild[]> m_Rankings = [];

    public int Begin => begin;
    public int Season => SeasonOf(begin);

    /// <summary>The round that runs or comes next.</summary>
    public Round Current => LocalResources.UnionMatchTable.Find(round => Elapsed < round.EndTime) ?? Row(UnionMatchType.MatchOver);

    /// <summary>0 until Saturday begins.</summary>
    public int Day => Math.Clamp(Elapsed / UtcTimeStamp.DAYSECOND - 1, 0, c_Days - 1);

    /// <summary>What is played now, or next. After a round that is its rematches.</summary>
    public Fixture Next
    {
        get
        {
            UnionMatchType last = Array.Find(Knockouts[..^1], round => HasEnded(round) && Now < RematchOf(round).Until);
            return last != UnionMatchType.None ? RematchOf(last) : WindowOf(Current.UnionMatchType);
        }
    }

    /// <summary>What a guild can play now, or next. The day that has just ended is kept for its summary.</summary>
    public Fixture NextOf(Guild guild)
    {
        if (Current.UnionMatchType == UnionMatchType.Preliminary || Now < WindowOf(UnionMatchType.Preliminary).Until + Summary)
            return WindowOf(UnionMatchType.Preliminary);
        if (IsOut(guild)) return WindowOf(Current.UnionMatchType);
        UnionMatchType round = RoundOf(guild);
        return SeriesOf(guild, round) is { AwaitsRematch: true } ? RematchOf(round) : WindowOf(round);
    }

    /// <summary>When a guild plays again after a day of the preliminary; 0 for one that is out.</summary>
    public int NextDayOf(Guild guild)
    {
        if (Day == 0) return DayBegin(1);
        return Field(Knockouts[0]).Contains(guild) ? WindowOf(Knockouts[0]).From : 0;
    }

    public bool IsUnderWay => HasBegun(UnionMatchType.Preliminary) && Champion == null;
    public bool CanPlay(Guild guild) => NextOf(guild).IsOpen && !IsOut(guild);

    static int Now => UtcTimeStamp.LocalNow();
    int Elapsed => Now - begin;

    /// <summary>Though the week may have been turned by some hours.</summary>
    public static int SeasonOf(int begin) => Math.Max(1, (begin - Schedule.WeekSeconds / 2) / Schedule.WeekSeconds - c_WeeksBefore);
    public static Round Row(UnionMatchType type) => LocalResources.GetUnionMatchInfo(type) ?? throw new Refusal(Problem.Unreadable);
    public static UnionBaseInfo Badge(Guild? guild) => new() { unionID = guild?.id ?? 0, icon = guild?.icon ?? "", name = guild?.name ?? "" };
    public static int TeamSize(int area) => area == King ? LargestTeam : 3;

    public int KindOf(UnionMatchType round) => round switch { UnionMatchType.Preliminary => Day, UnionMatchType.Knockout3In1 => 3, _ => 2 };
    public bool HasBegun(UnionMatchType round) => Elapsed >= Row(round).StartTime;
    public bool HasEnded(UnionMatchType round) => Elapsed >= Row(round).EndTime;

    /// <summary>The last matches have ended too, so that nothing moves any more.</summary>
    public bool IsSummedUp(UnionMatchType round) => Elapsed >= Row(round).EndTime + Summary;

    /// <summary>A guild stays in the court in which it has begun the week.</summary>
    public int AreaOf(Guild? guild) => guild == null ? 0 : Find(guild)?.area ?? (GradeOf(guild) >= c_KingsGrade ? King : Normal);

    public ContestEntry? Find(Guild guild) => guild.contests.Find(entry => entry.begin == begin);

    public ContestEntry Enter(Guild guild)
    {
        if (Find(guild) == null) guild.contests.AddNewest(new ContestEntry { begin = begin, area = AreaOf(guild) }, c_WeeksKept);
        return Find(guild)!;
    }

    /// <summary>
    /// While no real player was a member, the others have played by the clock; elsewhere they play what is left when the day ends. It counts
    /// who was there at that time: who comes or leaves later changes nothing.
    /// </summary>
    public List<Bout> Preliminaries(Guild guild, int day)
    {
        (int begin, int end, int size) = (DayBegin(day), DayEnd(day), TeamSize(AreaOf(guild)));
        List<Bout> bouts = [.. Find(guild)?.played.Where(bout => bout.kind == day) ?? []];
        for (int turn = 0; turn < MatchesADay; turn++)
        {
            int due = begin + turn * (end - begin) / (MatchesADay - 1), before = bouts.Count(bout => bout.time <= due);
            if (due <= Now && before <= turn && guild.TeamAt(due) is { hasPlayers: false } team && team.bots >= size)
                bouts.Insert(before, Imagine(guild, day, before, due));
        }
        while (end <= Now && bouts.Count < MatchesADay && guild.TeamAt(end).bots >= size) bouts.Add(Imagine(guild, day, bouts.Count, end));
        return bouts;
    }

    public IEnumerable<Bout> Preliminaries(Guild guild) => Enumerable.Range(0, c_Days).SelectMany(day => Preliminaries(guild, day));
    public int Score(Guild guild) => Preliminaries(guild).Sum(bout => bout.PointsOf(guild));

    /// <summary>The guilds of a court that have played, by points and then by the time they took.</summary>
    public Guild[] Ranking(int area) => m_Rankings.GetValueOrDefault(area) ?? (m_Rankings[area] =
    [
        .. world.Guilds.Contestants.Where(guild => AreaOf(guild) == area).Select(guild => (Guild: guild, Bouts: Preliminaries(guild).ToList()))
            .Where(static each => each.Bouts.Count > 0)
            .OrderByDescending(static each => each.Bouts.Sum(bout => bout.PointsOf(each.Guild)))
                .ThenBy(static each => each.Bouts.Sum(static bout => bout.seconds))
            .Select(static each => each.Guild),
    ]);

    /// <summary>0 for a guild that hasn't played.</summary>
    public int RankOf(Guild? guild) => guild == null ? 0 : Array.IndexOf(Ranking(AreaOf(guild)), guild) + 1;

    /// <summary>Two guilds of the same court, for one match of the preliminary.</summary>
    public Guild[] Opponents(Guild guild, int day, int turn)
    {
        Guild[] court = world.Guilds.Rivals.Of(AreaOf(guild));
        int first = Dice(guild, $"meets {day} {turn}", court.Length);
        return [.. Enumerable.Range(0, 3).Select(step => court[(first + 7 * step) % court.Length]).Where(other => other != guild).Take(2)];
    }

    public int Dice(Guild guild, string question, int limit) => People.Trait((uint)guild.id, $"{begin} {question}", limit);

    /// <summary>As the matches began: one that a guild reaches later would change the ranks, and the bracket with them.</summary>
    int GradeOf(Guild guild) => guild.GradeAt(DayBegin(0));

    int DayBegin(int day) => begin + Row(UnionMatchType.Preliminary).StartTime + day * UtcTimeStamp.DAYSECOND;
    int DayEnd(int day) => begin + Row(UnionMatchType.Preliminary).EndTime - (c_Days - 1 - day) * UtcTimeStamp.DAYSECOND;

    /// <summary>When the matches of a round can be played, in the preliminary those of the present day.</summary>
    Fixture WindowOf(UnionMatchType round) => round switch
    {
        UnionMatchType.Preliminary => new(round, DayBegin(Day), DayEnd(Day)),
        UnionMatchType.MatchOver => WindowOf(UnionMatchType.Knockout3In1),
        _ => new(round, begin + Row(round).StartTime, begin + Row(round).EndTime),
    };

    /// <summary>Higher grades win more often, and so do the guilds that a player can join.</summary>
    Bout Imagine(Guild guild, int day, int turn, int time)
    {
        List<int> order = [.. Opponents(guild, day, turn).Select(static other => other.id)];
        order.Insert((Dice(guild, $"plays {day} {turn}", 90) + 6 * GradeOf(guild)
            + (RivalGuilds.Has(guild.id) ? 0 : 12)) switch
        { >= 75 => 0, >= 45 => 1, _ => 2 }, guild.id);
        return new() { kind = day, round = UnionMatchType.Preliminary, order = [.. order], time = time, seconds = 200 + Dice(guild, $"takes {day} {turn}", 101) };
    }
}
