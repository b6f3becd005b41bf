using Game;
using GameMessages;

namespace Backend;

/// <summary>A guild as it is kept.</summary>
sealed class Guild
{
    public const int MostMembers = GuildSigns.MostMembers;
    const int c_MostNews = 100, c_MostTeams = 100;

    public int id, grade = 1, liveness, needReview;
    public string name = "", icon = "0", notice = "";

    /// <summary>The Monday of the week to which <see cref="weekLiveness"/> belongs.</summary>
    public int week;

    /// <summary>What the guild has earned in that week.</summary>
    public int weekLiveness;

    /// <summary>When it reached its later grades.</summary>
    public List<int> risen = [];

    /// <summary>Everybody's job, by player id, in the order in which they joined.</summary>
    public Dictionary<uint, UnionJob> jobs = [];

    /// <summary>Real players who have asked to join, and when; and those who were asked, who need no review.</summary>
    public Dictionary<uint, int> applicants = [];
    public HashSet<uint> invited = [];
    public List<GuildEvent> news = [];

    public List<ContestEntry> contests = [];

    /// <summary>Who could play for it before members came or left, the latest first: what it has done in the contest follows from that.</summary>
    public List<GuildTeam> earlierTeams = [];

    /// <summary>The day on which a player founded it; 0 for those that were always there.</summary>
    public int founded;

    /// <summary>The day up to which its invented members have played.</summary>
    public int livedUntil;

    /// <summary>The day since which its leader has stayed away; 0 while the leader comes.</summary>
    public int leaderLeft;

    public int GradeAt(int time) => grade - risen.Count(rise => rise > time);
    public GuildTeam TeamAt(int time) => earlierTeams.FindLast(team => time < team.until) ?? Team;

    GuildTeam Team => new()
    {
        until = UtcTimeStamp.LocalNow(), bots = Math.Min(jobs.Keys.Count(People.Has), Contest.LargestTeam), hasPlayers = !jobs.Keys.All(People.Has),
    };

    /// <summary>To be called before somebody comes or leaves.</summary>
    public void KeepTeam()
    {
        GuildTeam team = Team;
        if (earlierTeams.FirstOrDefault() is { } last && (last.bots, last.hasPlayers) == (team.bots, team.hasPlayers)) last.until = team.until;
        else earlierTeams.AddNewest(team, c_MostTeams);
    }

    /// <summary>That of a plain member for those who are none.</summary>
    public UnionJob JobOf(uint roleID) => jobs.GetValueOrDefault(roleID, UnionJob.Member);

    public uint Leader() => jobs.FirstOrDefault(static member => member.Value == UnionJob.Leader).Key;

    public bool IsAway(uint roleID) => People.IsGone(roleID) || leaderLeft != 0 && roleID == Leader();

    /// <summary>Who lets players in where bots lead: the leader or, when that one stays away, the deputy. 0 where a player leads.</summary>
    public uint Host() => People.Has(Leader()) ? Officer() : 0;

    /// <summary>The first bot who may decide for the guild; 0 where there is none.</summary>
    public uint Officer() => Regulars().FirstOrDefault(roleID => jobs[roleID] <= UnionJob.SecondLeader);

    /// <summary>The invented members who play.</summary>
    public IEnumerable<uint> Regulars() => jobs.Keys.Where(roleID => People.Has(roleID) && !IsAway(roleID));

    /// <summary>The longer the leader is away, the more may step in.</summary>
    public bool MayImpeach(uint roleID) => leaderLeft != 0 && jobs.TryGetValue(roleID, out UnionJob job) && job != UnionJob.Leader
        && Calendar.Today - leaderLeft >= (job == UnionJob.SecondLeader ? 7 : job == UnionJob.Member ? 13 : 10);

    public void Tell(uint roleID, ChatType type, int first = 0, int second = 0, string voice = "", int? time = null)
    {
        int when = time ?? UtcTimeStamp.LocalNow();
        // What the invented members did in an evening is told the day after, when there may be newer news.
        int newer = news.TakeWhile(told => told.time > when).Count();
        news.Insert(newer, new GuildEvent { roleID = roleID, type = (int)type, first = first, second = second, voice = voice, time = when });
        if (news.Count > c_MostNews) news.RemoveAt(c_MostNews);
    }

    /// <summary>What a member or a day has brought. A week brings no more than the guild's grade allows. Raises the grade where that is due.</summary>
    public void AddLiveness(int amount, int day)
    {
        if (week != Calendar.MondayOf(day)) (week, weekLiveness) = (Calendar.MondayOf(day), 0);
        amount = Math.Clamp(LocalResources.UnionTable.Get(grade).WeekLivenessLimit - weekLiveness, 0, amount);
        weekLiveness += amount;
        liveness = int.CreateSaturating((long)liveness + amount);
        while (LocalResources.UnionTable.Find(grade + 1) != null && liveness >= LocalResources.UnionTable.Get(grade).Liveness)
        {
            risen.Add(UtcTimeStamp.LocalNow());
            Tell(Leader(), ChatType.UNION_DISBAND, 0, ++grade);
        }
    }
}

/// <summary>Something that members read in the news. Its type is that of the chat's line about it.</summary>
sealed class GuildEvent
{
    public uint roleID;
    public int type, time, first, second;
    public string voice = "";
}

/// <summary>Those members who could play in the contest.</summary>
sealed class GuildTeam
{
    public int until;

    /// <summary>No more are counted than the largest team needs.</summary>
    public int bots;
    public bool hasPlayers;
}
