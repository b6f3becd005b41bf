using Game;
using GameMessages;

namespace Backend;

/// <summary>Those who are to play one match. Players come first; invented people fill the other seats, one after another.</summary>
sealed class Lineup(MatchModeInfo mode, uint[] bots)
{
    /// <summary>Seconds that it waits for other players.</summary>
    const double c_Gathering = 3;

    /// <summary>Seconds that a match must still last for the way into the arena not to end in one that is over.</summary>
    public const float WayIn = 5;

    /// <summary>Seconds that a match must still last to be worth joining.</summary>
    public const float WorthJoining = 90;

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

    /// <summary>For whoever asks to join. The guilds' contest chooses its players itself.</summary>
    public bool HasRoom => mode.PlayMode != GamePlayMode.UNIONMATCH && Players.Count < mode.Seats && (mode.TeamSize == 0 || Fits([0]))
        && (!IsFull || (mode.Latecomers && Match is not ({ IsOver: true } or { TimeLeft: < WayIn })));

    /// <summary>Nobody is put into a match unasked that is nearly over, or that its players have left.</summary>
    public bool IsInviting => HasRoom && Match is null or { TimeLeft: >= WorthJoining, Deserted: < c_Gathering };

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
