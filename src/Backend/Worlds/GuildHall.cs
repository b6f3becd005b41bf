using Game;
using GameMessages;

namespace Backend;

/// <summary>All guilds: six that the invented players keep, and those that players found.</summary>
sealed class GuildHall(World world)
{
    /// <summary>What a player is told about their membership.</summary>
    public const int Removed = 1, Admitted = 2;

    const int c_FirstID = 1001, c_MostEnded = 50, c_Female = 1;

    static readonly (string Name, string Notice)[] s_First =
    [
        ("糖果守护者", "每天都来看看，糖果吃不完。"), ("深夜食堂", "晚上十点以后，我们还在。"), ("慢慢来小队", "不抢不急，一起慢慢变长。"),
        ("彩虹桥", "新手友好，有问必答。"), ("星星收集者", "一起把星星都摘下来！"), ("小蛇幼儿园", "请排好队，手拉手。"),
    ];

    List<Guild> All
    {
        get
        {
            if (world.State.guilds.Count == 0) world.State.guilds = Found();
            return world.State.guilds;
        }
    }

    public IEnumerable<Guild> InOrder => All.OrderByDescending(static guild => guild.grade).ThenByDescending(static guild => guild.liveness);

    public RivalGuilds Rivals => field ??= new();
    public IEnumerable<Guild> WithRivals => All.Concat(Rivals.All);

    /// <summary>Also those that have ended since: the places of the others go by theirs.</summary>
    public IEnumerable<Guild> Contestants => WithRivals.Concat(world.State.endedGuilds);

    public Guild? Find(int id) => (RivalGuilds.Has(id) ? Rivals.All : All).FirstOrDefault(guild => guild.id == id);
    public Guild? Find(string name) => WithRivals.FirstOrDefault(guild => guild.name == name);
    public Guild? FindContestant(int id) => Contestants.FirstOrDefault(guild => guild.id == id);

    /// <summary>The guild of the player who asks.</summary>
    public Guild? Mine => Find(world.Me.info.curUnionID);

    public IEnumerable<uint> Members => Mine?.jobs.Keys ?? Enumerable.Empty<uint>();

    public Guild Create(uint founder, string name, string icon, string notice)
    {
        world.State.lastGuild = Math.Max(world.State.lastGuild, All.Max(static other => other.id)) + 1;
        Guild guild = new()
        {
            id = world.State.lastGuild, name = name, icon = icon, notice = notice, founded = Calendar.Today, livedUntil = Calendar.Today,
            earlierTeams = [new() { until = UtcTimeStamp.LocalNow() }], jobs = { [founder] = UnionJob.Leader },
        };
        All.Add(guild);
        return guild;
    }

    public Guild? Of(uint roleID) => All.Find(guild => guild.jobs.ContainsKey(roleID));

    /// <summary>Nobody is in two guilds, and who is in one has no requests left with others.</summary>
    public void Admit(Guild guild, uint roleID)
    {
        if (Of(roleID) is { } former && former != guild) Dismiss(former, roleID);
        foreach (Guild each in All)
        {
            each.applicants.Remove(roleID);
            each.invited.Remove(roleID);
        }
        guild.KeepTeam();
        guild.jobs.TryAdd(roleID, UnionJob.Member);
        if (world.Account(roleID) is not { } member) guild.Tell(roleID, ChatType.JOIN_UNION);
        else
        {
            member.WearBadge(guild);
            world.Chat.TellGuild(member, ChatType.JOIN_UNION);
        }
        ShowChange(guild);
    }

    /// <summary>A guild ends with its last member. What it has given to their wish until now is theirs, and so are the boxes that they earned.</summary>
    public void Dismiss(Guild guild, uint roleID)
    {
        if (world.Account(roleID) is { } leaving)
        {
            world.PieceWishes.CatchUp(leaving);
            leaving.MailGuildBoxes();
        }
        guild.KeepTeam();
        guild.jobs.Remove(roleID);
        guild.Tell(roleID, ChatType.EXIT_UNION);
        world.Account(roleID)?.LeaveGuild();
        if (guild.jobs.Count == 0 && All.Remove(guild)) world.State.endedGuilds.AddNewest(guild, c_MostEnded);
        ShowChange(guild);
    }

    /// <summary>Who has the guild's page open sees at once who has come or gone, and what was changed.</summary>
    public void ShowChange(Guild guild)
    {
        foreach (uint member in guild.jobs.Keys) world.Pushes.Tell(member, GameMsgUdpService.GuildChanged);
    }

    public void Invite(Guild guild, uint host, Account guest)
    {
        if (guest.info.curUnionID == 0 && guild.invited.Add(guest.roleID)) guest.guildInvitations.Add(new InviteUnionInfo
        {
            playerName = world.Head(host).name, unionID = guild.id, unionName = guild.name, unionIcon = guild.icon, unionGrade = guild.grade,
        });
    }

    /// <summary>Counts for a member and for their guild.</summary>
    public void AddLiveness(Account member, int amount)
    {
        if (Find(member.info.curUnionID) is not { } guild) return;
        // The days before come first: on a Monday they belong to another week.
        Live(guild);
        member.guildLiveness += amount;
        member.Run(nameof(Guild)).Add(nameof(Guild.liveness), amount);
        int grade = guild.grade;
        guild.AddLiveness(amount, Calendar.Today);
        member.WearBadge(guild);
        ShowGrade(guild, grade);
    }

    /// <summary>All of them, before somebody compares them: else a guild would rise only when it is looked at.</summary>
    public void Live() => All.ForEach(Live);

    /// <summary>Lets the invented members catch up with the last days: they play, and one of them has news each day.</summary>
    void Live(Guild guild)
    {
        const int Longest = 7, Evening = 20 * UtcTimeStamp.HOURSECOND;
        if (world.Account(guild.Leader()) is { } leader) guild.leaderLeft = DayOfLeaving(leader);
        else if (!People.IsGone(guild.Leader())) guild.leaderLeft = 0;
        else if (guild.leaderLeft == 0) guild.leaderLeft = Calendar.Today;
        uint[] people = [.. guild.Regulars()];
        (int grade, int leaderAway) = (guild.grade, 0);
        for (int day = Math.Max(guild.livedUntil, Calendar.Today - Longest); day < Calendar.Today && people.Length > 0; day++)
        {
            uint busy = people[People.Trait((uint)guild.id, $"busy {day}", people.Length)];
            int time = Calendar.Midnight - (Calendar.Today - day) * UtcTimeStamp.DAYSECOND + Evening + People.Trait(busy, $"minute {day}", 7200);
            ChatType type = (day % 4) switch { 0 => ChatType.NEW_GRADE, 1 => ChatType.NEW_SKIN, 2 => ChatType.NEW_PICTURE, _ => ChatType.NEW_FEELING };
            int thing = type == ChatType.NEW_SKIN ? People.NewestSkin(world.Info(busy)) : world.Info(busy).publicInfo.grade;
            guild.Tell(busy, type, thing, 1 + day % 2, time: time);
            if (guild.leaderLeft != 0 && day + 1 - guild.leaderLeft is (7 or 10 or 13) and var away)
                guild.Tell(guild.Leader(), ChatType.UNION_IMPEACH, leaderAway = away, time: time);
            guild.AddLiveness(people.Sum(roleID => Liveness(roleID, day)), day);
        }
        if (guild.livedUntil != Calendar.Today) guild.livedUntil = Calendar.Today;
        if (leaderAway > 0) world.Chat.ShowToGuild(guild, ChatType.UNION_IMPEACH, leaderAway);
        ShowGrade(guild, grade);
    }

    /// <summary>What an invented member has brought from one day until yesterday.</summary>
    public static int LivenessSince(uint roleID, int day) => Enumerable.Range(day, Calendar.Today - day).Sum(each => Liveness(roleID, each));

    /// <summary>Some play more than others.</summary>
    static int Liveness(uint roleID, int day) => People.IsGone(roleID) ? 0 : People.Trait(roleID, $"plays {day}", 4 + People.Trait(roleID, "is keen", 17));

    /// <summary>A guild that has risen says so in its chat.</summary>
    void ShowGrade(Guild guild, int before)
    {
        if (guild.grade > before) world.Chat.ShowToGuild(guild, ChatType.UNION_DISBAND, 0, guild.grade);
    }

    /// <summary>0 for a player who has been here within a week.</summary>
    int DayOfLeaving(Account player) => (UtcTimeStamp.LocalNow() - player.LastHere) / UtcTimeStamp.DAYSECOND is >= 7 and var days
        && player != world.Me && world.Presence.Status(player.roleID) == OnlineStatus.OFFLINE ? Calendar.Today - days : 0;

    /// <summary>Every other one is led by somebody who has been away for a week.</summary>
    List<Guild> Found()
    {
        List<Guild> guilds = [];
        for (int i = 0; i < s_First.Length; i++)
        {
            Guild guild = new()
            {
                id = c_FirstID + i, name = s_First[i].Name, notice = s_First[i].Notice, icon = $"{i}", grade = 1 + (i + 2) % 5, needReview = i % 3 == 1 ? 1 : 0,
                leaderLeft = i % 2 == 0 ? Calendar.Today - 7 : 0,
            };
            guild.liveness = LocalResources.UnionTable.Get(guild.grade).Liveness * (50 + 5 * i) / 100;
            uint[] members = [.. People.RoleIDs.Where((_, at) => at % s_First.Length == i).OrderByDescending(People.IsGone)];
            foreach (uint roleID in members) guild.jobs[roleID] = UnionJob.Member;
            (guild.jobs[members[0]], guild.jobs[members[1]]) = (UnionJob.Leader, UnionJob.SecondLeader);
            uint goddess = members.Skip(2).First(roleID => world.Info(roleID).publicInfo.sex == c_Female);
            (guild.jobs[goddess], guild.jobs[members.Skip(2).First(roleID => roleID != goddess)]) = (UnionJob.Girl, UnionJob.Master);
            guilds.Add(guild);
        }
        return guilds;
    }
}
