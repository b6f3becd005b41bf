using Game;

namespace Backend;

/// <summary>Those who are to play one match. Players come first; invented people fill the other seats, one after another.</summary>
sealed class Lineup(MatchModeInfo mode, uint[] bots)
{
    /// <summary>Seconds that it waits for other players, and that a match must still last to be worth joining.</summary>
    const double c_Gathering = 3, c_WorthJoining = 90;

    public MatchModeInfo Mode => mode;
    public List<uint> Players { get; } = [];

    /// <summary>Those who came together and stay in one team, with the invented people among them.</summary>
    public List<uint[]> Parties { get; } = [];

    /// <summary>Seconds since the first player came.</summary>
    public double Age { get; set; }

    /// <summary>Made when the first of them asks to enter.</summary>
    public Match? Match { get; set; }

    /// <summary>Tells the match what its mode alone doesn't say, before anybody is born.</summary>
    public Action<Match>? OnOpened { get; set; }

    public bool IsFull => Age >= c_Gathering || Match != null;

    /// <summary>In the order of the seats; in a mode with teams, one team after the other.</summary>
    public IEnumerable<uint> Everybody => mode.TeamSize == 0 ? Players.Concat(bots).Take(mode.Seats) : InTeams();

    /// <summary>Whom a matching page shows by now.</summary>
    public IEnumerable<uint> Found => IsFull ? Everybody : Everybody.Take(Math.Max(Players.Count, (int)(mode.Seats * Age / c_Gathering)));

    public bool HasRoom => Players.Count < mode.Seats && (mode.TeamSize == 0 || Fits([0])) && (!IsFull || (mode.Latecomers && Match is not { IsOver: true }));

    /// <summary>Nobody is put into a match unasked that is nearly over, or that its players have left.</summary>
    public bool IsInviting => HasRoom && Match is null or { TimeLeft: >= (float)c_WorthJoining, Deserted: < c_Gathering };

    /// <summary>Whether one team has room for all of these, and none of them is here already.</summary>
    public bool Fits(uint[] party) => !Parties.Exists(other => other.Intersect(party).Any()) && Seat([.. Groups, party]) != null;

    /// <summary>The parties without those who have gone, and each player who came alone.</summary>
    IEnumerable<uint[]> Groups => Parties.Select(party => Array.FindAll(party, member => People.Has(member) || Players.Contains(member)))
        .Concat(Players.Except(Parties.SelectMany(static party => party)).Select(static alone => new[] { alone }));

    /// <summary>Each group in the first team that has room for it, the largest first; null when one finds none.</summary>
    List<uint>[]? Seat(IEnumerable<uint[]> groups)
    {
        List<uint>[] teams = [.. Enumerable.Range(0, mode.Seats / mode.TeamSize).Select(static _ => new List<uint>())];
        foreach (uint[] group in groups.OrderByDescending(static group => group.Length))
        {
            if (Array.Find(teams, team => team.Count + group.Length <= mode.TeamSize) is not { } free) return null;
            free.AddRange(group);
        }
        return teams;
    }

    IEnumerable<uint> InTeams()
    {
        List<uint>[] teams = Seat(Groups)!;
        Queue<uint> strangers = new(bots.Except(teams.SelectMany(static team => team)));
        foreach (List<uint> team in teams)
            while (team.Count < mode.TeamSize) team.Add(strangers.Dequeue());
        return teams.SelectMany(static team => team);
    }
}

/// <summary>Where all matching pages wait. It remembers what a player has asked for, which the request to enter doesn't repeat.</summary>
sealed class Queue(World world)
{
    /// <summary>Seconds after which a lineup is forgotten that nobody has entered.</summary>
    const double c_Patience = 60;

    readonly List<Lineup> m_Lineups = [];

    /// <summary>The lineup in which a player waits or plays.</summary>
    public Lineup? Of(uint roleID) =>
        m_Lineups.Find(lineup => lineup.Players.Contains(roleID) && lineup.Match is not { IsOver: true }
            && lineup.Match?.SeatOf(roleID) is not ({ IsFinished: true } or { IsGivenUp: true }));

    /// <summary>Puts a player with others who want this mode, or leaves them where they wait for it or play already.</summary>
    public Lineup Join(uint roleID, MatchModeInfo mode)
    {
        if (Of(roleID) is { } own && (own.Mode.Id == mode.Id || own.Match?.SeatOf(roleID) != null)) return own;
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
        return Of(friend) is { HasRoom: true } lineup && lineup.Match?.SeatOf(roleID) == null ? Put(roleID, lineup) : throw new Refusal(Problem.MatchOver);
    }

    /// <summary>Puts a player into a new lineup with these invented people, unless a match of theirs still runs.</summary>
    public void Host(uint roleID, MatchModeInfo mode, uint[] invited)
    {
        if (Of(roleID)?.Match == null) Put(roleID, Open(mode, roleID, invited));
    }

    /// <summary>A new lineup without players. Its bots are the <paramref name="invited"/>, and then
    /// people whom <paramref name="host"/> won't take for themselves.</summary>
    public Lineup Open(MatchModeInfo mode, uint host, params uint[] invited)
    {
        var own = world.Info(host);
        IEnumerable<uint> strangers = People.Active.OrderBy(static _ => Chance.Source.Next())
            .Where(roleID => world.People[roleID].publicInfo.name != own.publicInfo.name)
            .OrderBy(roleID => world.People[roleID].currentSkin.skinID == own.currentSkin.skinID);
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
