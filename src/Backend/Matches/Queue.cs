using Engine;
using Game;

namespace Backend;

/// <summary>Those who are to play one match. Players come first; invented people fill the other seats, one after another.</summary>
sealed class Lineup(MatchModeInfo mode, uint[] bots)
{
    /// <summary>Seconds that it waits for other players, and that a match must still last to be worth joining.</summary>
    const double c_Gathering = 3, c_WorthJoining = 90;

    public MatchModeInfo Mode => mode;
    public List<uint> Players { get; } = [];

    /// <summary>Seconds since the first player came.</summary>
    public double Age { get; set; }

    /// <summary>Made when the first of them asks to enter.</summary>
    public Match? Match { get; set; }

    public bool IsFull => Age >= c_Gathering || Match != null;

    /// <summary>In the order of the seats.</summary>
    public IEnumerable<uint> Everybody => Players.Concat(bots).Take(mode.Seats);

    /// <summary>Whom a matching page shows by now.</summary>
    public IEnumerable<uint> Found => IsFull ? Everybody : Everybody.Take(Math.Max(Players.Count, (int)(mode.Seats * Age / c_Gathering)));

    public bool HasRoom => Players.Count < mode.Seats && (!IsFull || (mode.Latecomers && Match is not { IsOver: true }));

    /// <summary>Nobody is put into a match unasked that is nearly over, or that its players have left.</summary>
    public bool IsInviting => HasRoom && Match is null or { TimeLeft: >= (float)c_WorthJoining, Deserted: < c_Gathering };
}

/// <summary>Where all matching pages wait. It remembers what a player has asked for, which the request to enter doesn't repeat.</summary>
sealed class Queue(World world)
{
    /// <summary>Seconds after which a lineup is forgotten that nobody has entered.</summary>
    const double c_Patience = 60;

    readonly List<Lineup> m_Lineups = [];

    /// <summary>The lineup in which a player waits or plays.</summary>
    public Lineup? Of(uint roleID) =>
        m_Lineups.Find(lineup => lineup.Players.Contains(roleID) && lineup.Match is not { IsOver: true } && lineup.Match?.SeatOf(roleID) is not { IsFinished: true });

    /// <summary>Puts a player with others who want this mode, or leaves them where they wait for it or play already.</summary>
    public Lineup Join(uint roleID, MatchModeInfo mode)
    {
        if (Of(roleID) is { } own && (own.Mode.Id == mode.Id || own.Match?.SeatOf(roleID) != null)) return own;
        return Put(roleID, m_Lineups.Find(lineup => lineup.Mode.Id == mode.Id && lineup.IsInviting && !lineup.Players.Contains(roleID)) ?? Open(mode, roleID));
    }

    /// <summary>Puts a player into a friend's match. An invented friend is always just beginning one.</summary>
    public Lineup JoinFriend(uint roleID, uint friend, MatchModeInfo mode)
    {
        if (People.Has(friend)) return Put(roleID, Open(mode, roleID, friend));
        return Of(friend) is { HasRoom: true } lineup && lineup.Match?.SeatOf(roleID) == null ? Put(roleID, lineup) : throw new Refusal(Problem.MatchOver);
    }

    /// <summary>A new lineup without players. Its bots are the <paramref name="invited"/>, and then people whom <paramref name="host"/> won't take for themselves.</summary>
    public Lineup Open(MatchModeInfo mode, uint host, params uint[] invited)
    {
        var own = world.Info(host);
        IEnumerable<uint> strangers = People.RoleIDs.OrderBy(static _ => Chance.Source.Next()).Where(roleID => world.People[roleID].publicInfo.name != own.publicInfo.name)
            .OrderBy(roleID => world.People[roleID].currentSkin.skinID == own.currentSkin.skinID);
        Lineup lineup = new(mode, [.. invited.Union(strangers)]);
        m_Lineups.Add(lineup);
        return lineup;
    }

    /// <summary>False when it is too late: the others count on the player.</summary>
    public bool Leave(uint roleID)
    {
        if (Of(roleID) is not { } lineup) return true;
        return !lineup.IsFull && lineup.Players.Remove(roleID);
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
