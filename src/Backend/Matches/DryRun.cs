using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>A match of invented people with one player who is in its arena already, without world or sockets. For tuning, measuring and tests.</summary>
sealed class DryRun : ILink
{
    readonly Action<CmdOrRpc>? m_Heard;

    /// <param name="heard">Gets every record that the player's client would.</param>
    public DryRun(MatchModeInfo mode, int grade, int seed, Action<CmdOrRpc>? heard = null)
    {
        People people = new();
        m_Heard = heard;
        HttpResponsePlayerInfo person = people[People.RoleID(0)];
        person.publicInfo.grade = grade;
        person.bestGrade = grade;
        Player = new Seat(ClientNeeds.FirstRoleID, SeatKind.Player, person, Seat.StandIn);
        IEnumerable<Seat> bots = People.RoleIDs.Take(mode.Seats).Skip(1)
            .Select((roleID, i) => new Seat(roleID, SeatKind.Bot, people[roleID], Seat.Opponent(grade, i + 1)));
        Match = new Match(1, mode, [Player, .. bots], seed);
        Viewer = Match.Expect(Player.ID, Player.Name.name, Player);
        Match.Greet(Viewer, this, comesBack: false);
        Say(new CmdSceneLoadComplete());
    }

    public Match Match { get; }
    public Seat Player { get; }
    public Viewer Viewer { get; }
    public bool IsOpen { get; private set; } = true;

    public void Say(CmdOrRpc command) => Match.Receive(Viewer, command);

    /// <summary>Step by step, with a client that stays present.</summary>
    public void Play(float seconds)
    {
        for (int step = 0; step < MathF.Round(seconds / Match.Step); step++)
        {
            if (IsOpen) Viewer.Heard();
            Match.Advance(.01);
        }
    }

    void ILink.Send(CmdOrRpc record) => m_Heard?.Invoke(record);
    public void Close() => IsOpen = false;
}
