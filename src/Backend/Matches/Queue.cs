using Game;
using GameMessages;

namespace Backend;

/// <summary>Matchmaking: where all matching pages wait. It remembers what a player has asked for, which the request to enter doesn't repeat.</summary>
sealed class Queue(World world)
{
    /// <summary>Seconds after which a lineup is forgotten that nobody has entered.</summary>
    const double c_Patience = 60;

    readonly List<Lineup> m_Lineups = [];

    /// <summary>The lineup in which a player waits or plays.</summary>
    public Lineup? Of(uint roleID) =>
        m_Lineups.Find(lineup => lineup.Players.Contains(roleID) && lineup.Match is not { IsOver: true }
            && lineup.Match?.SeatOf(roleID) is not ({ IsFinished: true } or { HasQuit: true }));

    /// <summary>Puts a player with others who want this mode, or leaves them where they wait for it or play already.</summary>
    public Lineup Join(uint roleID, MatchModeInfo mode)
    {
        if (Of(roleID) is { } own && (own.Mode.Id == mode.Id || own.Match?.SeatOf(roleID) is { IsUndecided: false })) return own;
        return Put(roleID, m_Lineups.Find(lineup => lineup.Mode.Id == mode.Id && lineup.IsInviting && !lineup.Players.Contains(roleID)) ?? Open(mode, roleID));
    }

    /// <summary>Puts a party of players and invented people into one team.</summary>
    public Lineup Join(uint[] party, MatchModeInfo mode)
    {
        uint[] players = Array.FindAll(party, static member => !People.Has(member));
        foreach (uint player in players) Of(player)?.Players.Remove(player);
        Lineup lineup = m_Lineups.Find(other => other.Mode.Id == mode.Id && !other.IsFull && other.Fits(party)) ?? Open(mode, players[0]);
        lineup.Players.AddRange(players);
        lineup.Parties.Add(party);
        return lineup;
    }

    /// <summary>Puts a player into a friend's match. An invented friend is just beginning one, unless the player has been watching theirs.</summary>
    public Lineup JoinFriend(uint roleID, uint friend, MatchModeInfo mode)
    {
        if (People.Has(friend))
        {
            Lineup? seen = m_Lineups.Find(watched => watched is { HasRoom: true, Match: { } match } && match.SeatOf(friend) != null
                && match.SeatOf(roleID) == null && match.Viewers.Any(viewer => viewer.RoleID == roleID && viewer.IsWatching));
            return seen == null && mode.TeamSize > 0 ? Join([roleID, friend], mode) : Put(roleID, seen ?? Open(mode, roleID, friend));
        }
        Lineup? lineup = Of(friend);
        if (lineup is { HasRoom: true } && lineup.Match?.SeatOf(roleID) == null) return Put(roleID, lineup);
        // The match of a custom room was never in the queue.
        throw new Refusal((lineup?.Match ?? world.MatchServer.MatchOf(friend)) is { IsOver: false, TimeLeft: >= Lineup.WayIn }
            ? "比赛还在进行，现在不能加入" : "对方的比赛已经结束了");
    }

    /// <summary>Puts a player into a new lineup with these invented people, unless a match of theirs still runs.</summary>
    public void Host(uint roleID, MatchModeInfo mode, uint[] invited)
    {
        if (Of(roleID)?.Match == null) Put(roleID, Open(mode, roleID, invited));
    }

    /// <summary>
    /// A new lineup without players. Its bots are the <paramref name="invited"/>, and then people whom <paramref name="host"/> won't take for themselves,
    /// and whose beans fit a jackpot's room. In a competition those come first who still play in it, and last comes who is offline.
    /// </summary>
    public Lineup Open(MatchModeInfo mode, uint host, params uint[] invited)
    {
        var own = world.Info(host);
        Edition? edition = mode.SpecType == SpecialGameType.OFFICIAL_COMPITITION ? world.Competition.Running : null;
        IEnumerable<uint> strangers = People.Shuffled
            .Where(roleID => world.People[roleID].publicInfo.name != own.publicInfo.name)
            .Where(roleID => mode.PlayMode != GamePlayMode.JACKPOT
                || LocalResources.JackpotRoomsTable.Get(mode.Goal).CompareSugarBean(world.People[roleID].sugarBean) == 0)
            .OrderByDescending(roleID => edition?.MayPlay(roleID))
            .ThenBy(static roleID => People.Status(roleID) == OnlineStatus.OFFLINE)
            .ThenBy(roleID => world.People[roleID].currentSkin.skinID == own.currentSkin.skinID);
        Lineup lineup = new(mode, [.. invited.Union(strangers)]);
        m_Lineups.Add(lineup);
        return lineup;
    }

    /// <summary>With their whole party. False when it is too late: the others count on the player.</summary>
    public bool Leave(uint roleID)
    {
        if (Of(roleID) is not { } lineup) return true;
        if (lineup.IsFull) return false;
        uint[] party = lineup.Parties.Find(party => party.Contains(roleID)) ?? [roleID];
        lineup.Parties.Remove(party);
        lineup.Players.RemoveAll(party.Contains);
        return true;
    }

    public void Advance(double seconds)
    {
        foreach (Lineup lineup in m_Lineups) lineup.Age += seconds;
        m_Lineups.RemoveAll(static lineup => lineup.Match?.IsOver ?? (lineup.Players.Count == 0 || lineup.Age > c_Patience));
    }

    Lineup Put(uint roleID, Lineup lineup)
    {
        Of(roleID)?.Players.Remove(roleID);
        lineup.Players.Add(roleID);
        return lineup;
    }
}
