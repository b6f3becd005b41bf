using System.Numerics;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>A team keeps together: its members call each other, and the computer follows its leader, comes when called and goes to help ghosts.</summary>
sealed class RoyaleCalls(TeamRoyale rules) : MatchPart
{
    /// <summary>Seconds between two calls of one member, which is also how long a call to gather stands; and between two for help.</summary>
    public const int Seconds = 10, SosSeconds = 4;

    /// <summary>So far the computer strays from its leader, and from one who has called.</summary>
    const float c_Loose = 14, c_Close = 4;

    readonly Dictionary<(Seat, bool Sos), float> m_CalledAt = [];
    readonly Predicate<Seat> m_IsGhost = rules.IsGhost, m_IsStanding = rules.IsStanding;
    readonly Dictionary<int, Seat> m_Gathering = [];

    public override void Command(Viewer from, CmdOrRpc command)
    {
        if (command is CmdTeamBRCommand { wordID: >= InGameTeamBRCommand.GatherID and <= InGameTeamBRCommand.SosID } call
            && from.Seat is { Snake: not null } seat
            && rules.IsGhost(seat) == (call.wordID == InGameTeamBRCommand.SosID)) Call(seat, call.wordID);
    }

    public override void Tick()
    {
        for (int i = 0; i < rules.Sides.Count; i++)
        {
            Seat[] team = rules.Sides[i].Seats;
            Seat? caller = m_Gathering.GetValueOrDefault(team[0].Team) is { } by && Since(by, sos: false) < Seconds && rules.IsStanding(by) ? by : null;
            Seat? leader = caller ?? Array.Find(team, m_IsStanding);
            foreach (Seat seat in team)
                if (seat is { Snake: { } snake, IsSteeredByComputer: true }) Lead(seat, snake, leader, caller != null ? c_Close : c_Loose);
        }
    }

    /// <summary>The way out of the storm, which the circle has shown, goes before keeping together.</summary>
    void Lead(Seat seat, Snake snake, Seat? leader, float slack)
    {
        if (rules.IsGhost(seat))
        {
            snake.Goal = rules.NearestMate(seat, m_IsStanding)?.Snake!.Position();
            if (Since(seat, sos: true) > TeamRoyale.GhostSeconds) Call(seat, InGameTeamBRCommand.SosID);
        }
        else if (rules.NearestMate(seat, m_IsGhost)?.Snake is { } ghost && rules.Circle.Holds(ghost.Position())) snake.Goal = ghost.Position();
        else if (leader?.Snake is { } first && Vector2.Distance(first.Position(), snake.Position()) > slack) snake.Goal ??= first.Position();
    }

    float Since(Seat seat, bool sos) => Match.Time - m_CalledAt.GetValueOrDefault((seat, sos), float.NegativeInfinity);

    void Call(Seat seat, int wordID)
    {
        bool sos = wordID == InGameTeamBRCommand.SosID;
        // A client's rest may end a moment earlier.
        if (Since(seat, sos) < (sos ? SosSeconds : Seconds - 1)) return;
        m_CalledAt[(seat, sos)] = Match.Time;
        if (wordID == InGameTeamBRCommand.GatherID) m_Gathering[seat.Team] = seat;
        else if (m_Gathering.GetValueOrDefault(seat.Team) == seat) m_Gathering.Remove(seat.Team);
        RpcTeamBRCommandSync news = new() { roleID = seat.ID, wordID = wordID, paramList = [seat.Name.name], cdDuration = Seconds };
        foreach (Seat mate in rules.SideOf(seat).Seats) Match.Tell(mate, news);
    }
}
