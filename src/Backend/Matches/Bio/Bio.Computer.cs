using System.Numerics;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

// The call to gather, and where the computer goes.
partial class Bio
{
    /// <summary>Between two calls of one seat, which is also how long a call stands.</summary>
    public const int CallSeconds = 10;

    /// <summary>From one invented ghost's call to the next, so that players are not called all the time.</summary>
    const float c_PleaPause = 25;

    /// <summary>So near the infected make a survivor flee, so far one goes for a ghost, and so close mates gather.</summary>
    const float c_Danger = 4, c_HelpingDistance = 9, c_Close = 4;

    /// <summary>One who flees stays within this share of the arena's radius.</summary>
    const float c_Refuge = .8f;

    readonly Dictionary<Seat, float> m_CalledAt = [];
    readonly Dictionary<int, Seat> m_Callers = [];
    float m_NextPlea;

    public override void Command(Viewer from, CmdOrRpc command)
    {
        // A client's rest may end a moment earlier.
        if (command is not CmdTeamBRCommand { wordID: InGameBioCommand.GatherID } || from.Seat is not { Snake: not null } seat
            || SinceCall(seat) < CallSeconds - 1) return;
        m_Callers[seat.Team] = seat;
        Call(seat);
    }

    void Call(Seat seat)
    {
        m_CalledAt[seat] = Match.Time;
        RpcTeamBRCommandSync call = new() { roleID = seat.ID, wordID = InGameBioCommand.GatherID, paramList = [seat.Name.name], cdDuration = CallSeconds };
        foreach (Seat mate in Match.Seats)
            if (mate.Team == seat.Team) Match.Tell(mate, call);
    }

    float SinceCall(Seat seat) => Match.Time - m_CalledAt.GetValueOrDefault(seat, float.NegativeInfinity);

    /// <summary>The infected hunt. Survivors flee from them and from the fumes, help ghosts, and else feed. Both follow a call.</summary>
    Vector2? Aim(Seat seat, Snake snake)
    {
        if (Ghosts.IsGhost(seat))
        {
            Plead(seat);
            return null;
        }
        Vector2? call = m_Callers.GetValueOrDefault(seat.Team) is { Snake: { } first } caller && caller.Team == seat.Team && SinceCall(caller) < CallSeconds
            ? snake.Towards(first.Position(), c_Close) : null;
        if (seat.Team == Infected) return call ?? Nearest(seat, Survivors, ghost: false)?.Snake!.Position();
        if (Nearest(seat, Infected, ghost: false) is { } hunter && Distance(seat, hunter) < c_Danger) return Away(snake, hunter.Snake!.Position());
        if (Fumes.Around(snake.Position(), margin: 1) is { } cloud) return Away(snake, cloud);
        return Nearest(seat, Survivors, ghost: true) is { } ghost && Distance(seat, ghost) < c_HelpingDistance ? ghost.Snake!.Position() : call;
    }

    /// <summary>For players: the computer finds ghosts by itself.</summary>
    void Plead(Seat ghost)
    {
        if (Match.Time < m_NextPlea) return;
        m_NextPlea = Match.Time + c_PleaPause;
        Call(ghost);
    }

    Vector2 Away(Snake snake, Vector2 threat)
    {
        Vector2 center = Match.Arena.Center(), way = snake.Position() - threat;
        Vector2 offset = snake.Position() + way * (c_Danger / Math.Max(way.Length(), .01f)) - center;
        return center + offset * Math.Min(1, Match.Mode.Radius * c_Refuge / Math.Max(offset.Length(), .01f));
    }

    Seat? Nearest(Seat seat, int side, bool ghost)
    {
        (Seat? nearest, float least) = (null, float.MaxValue);
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat other = Match.Seats[i];
            if (other != seat && other.Team == side && other.Snake != null && Ghosts.IsGhost(other) == ghost
                && Distance(seat, other) is var distance && distance < least)
                (nearest, least) = (other, distance);
        }
        return nearest;
    }

    static float Distance(Seat one, Seat other) => Vector2.Distance(one.Snake!.Position(), other.Snake!.Position());
}
