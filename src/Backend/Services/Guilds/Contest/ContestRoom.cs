using Game;
using GameMessages;

namespace Backend;

/// <summary>Where one guild forms its team. It lives in memory; its invented members act when somebody asks about it.</summary>
sealed class ContestRoom(World world, int guildID)
{
    /// <summary>In seconds. A leader who has to be called has a minute to answer.</summary>
    const int c_Application = 30, c_Call = 90, c_Invitation = 60, c_Presence = 40, c_Hesitation = 3, c_Countdown = 15, c_Missed = 10;

    /// <summary>So many invented members are always there for the contest, first of all those who are online anyway.</summary>
    const int c_Keen = 6;

    /// <summary>When each real player was last heard of.</summary>
    readonly Dictionary<uint, int> m_Present = [];

    /// <summary>Invented members who were sent away, and don't ask again.</summary>
    readonly HashSet<uint> m_TurnedDown = [];

    /// <summary>Real players of the team who haven't come back from their match.</summary>
    readonly HashSet<uint> m_AtResults = [];
    int m_NextMove;

    public List<uint> Team { get; } = [];
    public uint Captain { get; set; }

    /// <summary>With the time at which each runs out.</summary>
    public Dictionary<uint, int> Applications { get; } = [];
    public Dictionary<uint, (uint By, int Until, bool AsCaptain, bool Told)> Invitations { get; } = [];

    /// <summary>The leader, who is elsewhere, is to be told that members wait.</summary>
    public bool CallsLeader { get; set; }

    /// <summary>When a full team begins without being asked to; 0 while it isn't full.</summary>
    public int StartsAt { get; private set; }

    /// <summary>While the team waits for its match or plays it.</summary>
    public Lineup? Lineup { get; set; }

    public Guild Guild => world.Guilds.Find(guildID)!;
    public int Size => Contest.TeamSize(world.Contests.ThisWeek().AreaOf(Guild));
    public IEnumerable<uint> Players => m_Present.Keys;
    public bool IsPlaying => Lineup?.Match is { IsOver: false } match && world.MatchServer.Matches.Contains(match);

    /// <summary>A full team with a bot in it takes another real player, unless one is there who can send the bot away.</summary>
    bool BotsMakeRoom => Team.Exists(People.Has) && !Players.Any(IsManager);

    static int Now => UtcTimeStamp.LocalNow();
    IEnumerable<uint> Keen => Guild.Regulars().OrderBy(static roleID => People.Status(roleID) != OnlineStatus.ONLINE).Take(c_Keen);

    public bool IsManager(uint roleID) => Guild.JobOf(roleID) <= UnionJob.SecondLeader;
    public bool IsPresent(uint roleID) => m_Present.ContainsKey(roleID);
    public void Hear(uint roleID) => m_Present[roleID] = Now;
    public bool IsAtResults(uint roleID) => m_AtResults.Contains(roleID);
    public void Return(uint roleID) => m_AtResults.Remove(roleID);
    public void PutOff() => StartsAt = 0;

    public UnionMatchOnlineStatus StatusOf(uint roleID)
    {
        if (Guild.IsAway(roleID)) return UnionMatchOnlineStatus.OFFLINE;
        if (IsAtResults(roleID)) return UnionMatchOnlineStatus.INSUMMARY;
        if (Team.Contains(roleID) && IsPlaying) return UnionMatchOnlineStatus.INBATTLE;
        if (Team.Contains(roleID)) return roleID == Captain ? UnionMatchOnlineStatus.CAPTAIN : UnionMatchOnlineStatus.INTEAM;
        if (Applications.ContainsKey(roleID)) return UnionMatchOnlineStatus.APPLYING;
        return IsPresent(roleID) || Keen.Contains(roleID) ? UnionMatchOnlineStatus.INROOM : (UnionMatchOnlineStatus)world.Presence.Status(roleID);
    }

    public void Apply(uint roleID)
    {
        if (Team.Contains(roleID)) return;
        if (IsManager(roleID)) Join(roleID);
        else (Applications[roleID], m_NextMove) = (Now + (IsPresent(Guild.Leader()) ? c_Application : c_Call), Now + c_Hesitation);
        CallsLeader |= Applications.Count > 0 && !IsPresent(Guild.Leader());
    }

    public void Invite(uint roleID, uint by, bool asCaptain) => Invitations[roleID] = (by, Now + c_Invitation, asCaptain, false);

    public void Join(uint roleID)
    {
        if (Team.Count >= Size && !Team.Contains(roleID) && !People.Has(roleID) && BotsMakeRoom)
        {
            Team.Remove(Team.FindLast(People.Has));
            PutOff();
        }
        if (!Team.Contains(roleID) && Team.Count >= Size) throw new Refusal(Localization.TeamFullTips);
        Applications.Remove(roleID);
        Invitations.Remove(roleID);
        if (!Team.Contains(roleID)) Team.Add(roleID);
        if (!Team.Contains(Captain) || People.Has(Captain) && !People.Has(roleID)) Captain = roleID;
    }

    public void TurnDown(uint roleID)
    {
        m_TurnedDown.Add(roleID);
        Return(roleID);
        Applications.Remove(roleID);
        if (!Team.Remove(roleID)) return;
        if (Lineup is { Match: null }) Disband();
        if (!Team.Exists(static member => !People.Has(member))) Team.Clear();
        if (!Team.Contains(Captain)) Captain = Team.Find(static member => !People.Has(member));
    }

    public void Leave(uint roleID)
    {
        m_Present.Remove(roleID);
        TurnDown(roleID);
    }

    /// <summary>Takes the team out of the queue.</summary>
    public void Disband()
    {
        Lineup?.Players.Clear();
        (Lineup, StartsAt) = (null, 0);
    }

    public void Advance()
    {
        if (Lineup != null && !IsPlaying && (Lineup.Match != null || !Team.Exists(member => world.MatchServer.Queue.Of(member) == Lineup)))
        {
            if (Lineup.Match != null) m_AtResults.UnionWith(Team.Where(static member => !People.Has(member)));
            (Lineup, StartsAt) = (null, 0);
            foreach (uint player in Players.ToList()) Hear(player);
        }
        if (Lineup != null) return;
        foreach (uint gone in Players.Concat(Team).Where(roleID =>
            !Guild.jobs.ContainsKey(roleID) || m_Present.GetValueOrDefault(roleID, Now) + c_Presence < Now).ToList()) Leave(gone);
        foreach (uint late in Applications.Keys.Where(roleID => Applications[roleID] < Now).ToList()) Applications.Remove(late);
        foreach (uint late in Invitations.Keys.Where(roleID => Invitations[roleID].Until < Now).ToList()) Invitations.Remove(late);
        foreach (uint guest in Invitations.Keys.Where(People.Has).ToList())
        {
            if (Team.Count >= Size) break;
            bool asCaptain = Invitations[guest].AsCaptain;
            Join(guest);
            if (asCaptain) Captain = guest;
        }
        if (Now >= m_NextMove && (Team.Count < Size || BotsMakeRoom)) Move();
        // Nobody is sent off before all are back from the last match, and who has missed a start gets another.
        if (Team.Count < Size || m_AtResults.Overlaps(Team)) PutOff();
        else if (StartsAt < Now - c_Missed) StartsAt = Now + c_Countdown;
    }

    /// <summary>
    /// Where a real player manages, bots ask; elsewhere they let the players in and join them. Nobody asks for a match that won't come.
    /// </summary>
    void Move()
    {
        m_NextMove = Now + c_Hesitation;
        if (world.Contests.ThisWeek().IsOut(Guild))
        {
            Applications.Clear();
            return;
        }
        bool managed = Players.Any(IsManager);
        if (!managed && Guild.jobs.Keys.Any(roleID => People.Has(roleID) && IsManager(roleID)) && Applications.Keys.FirstOrDefault(static roleID =>
            !People.Has(roleID)) is not 0 and var waiting)
            Join(waiting);
        else if (Team.Count > 0 && Team.Count + Applications.Count < Size
            && Keen.Except([.. Team, .. Applications.Keys, .. m_TurnedDown]).FirstOrDefault() is not 0 and var keen)
        {
            if (managed) Applications[keen] = Now + c_Application;
            else Join(keen);
        }
    }
}
