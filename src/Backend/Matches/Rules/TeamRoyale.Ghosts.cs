using System.Numerics;
using Game;
using GameMessages;

namespace Backend;

// Falling, floating and being revived.
sealed partial class TeamRoyale
{
    /// <summary>With the last of them a seat is out at once.</summary>
    public const int Lives = 3;

    /// <summary>A ghost is safe from foes for the first seconds, and then lasts so many more.</summary>
    public const int SafeSeconds = 5, GhostSeconds = 20;

    /// <summary>Seconds before a ghost can be revived, and for which the revived are shielded.</summary>
    public const float Dazed = 2, ShieldSeconds = 3;

    /// <summary>How near a head has to come, and the share of its length that a revived snake has back.</summary>
    const float c_Touch = 1.4f, c_KeptLength = .5f, c_GhostSpeed = 1.15f;
    const int c_KnockedDown = 70051, c_Revived = 70052;

    sealed record Ghost(float Since, float LostLength, Seat? FelledBy);

    readonly Dictionary<Seat, Ghost> m_Ghosts = [];

    public bool IsGhost(Seat seat) => m_Ghosts.ContainsKey(seat);

    protected override void Fall(Seat victim, Seat? killer)
    {
        if (Winner != null) return;
        Side side = SideOf(victim);
        if (m_Ghosts.Remove(victim, out Ghost? ghost))
        {
            Drop(victim, killer ?? ghost.FelledBy);
            return;
        }
        killer?.Tally.Beats += 1;
        victim.Set(ParamKey.LifeCount, victim.Get(ParamKey.LifeCount) - 1);
        bool hasHelp = Array.Exists(side.Seats, IsStanding);
        if (hasHelp && victim.Get(ParamKey.LifeCount) > 0) Haunt(victim, killer);
        else Drop(victim, killer);
        if (hasHelp) return;
        foreach (Seat mate in side.Seats)
            if (IsGhost(mate)) Match.Kill(mate, null);
    }

    void Haunt(Seat seat, Seat? killer)
    {
        m_Ghosts[seat] = new(Match.Time, Match.LengthOf(seat), killer);
        MakeGhostly(Match.Bear(seat, near: seat.Life!.head));
        seat.Set(ParamKey.SurvivalState, Survival.Ghost);
        seat.Set(ParamKey.ProtectionDuration, SafeSeconds);
        seat.Set(ParamKey.GhostDuration, GhostSeconds);
        seat.Set(ParamKey.GhostEndTimeStamp, UtcTimeStamp.LocalNow() + SafeSeconds + GhostSeconds);
        if (killer != null) TellOf(c_KnockedDown, killer, seat);
    }

    void Drop(Seat seat, Seat? killer)
    {
        killer?.Tally.Eliminations += 1;
        seat.Set(ParamKey.SurvivalState, Survival.Out);
        m_WatchesFrom[seat] = Match.Time + c_Farewell;
        Eliminate(seat, killer);
    }

    void TendGhosts()
    {
        // A ghost that ends leaves the list, which its enumerator allows.
        foreach ((Seat seat, Ghost ghost) in m_Ghosts)
        {
            if (seat.Snake is not { } snake) continue;
            MakeGhostly(snake);
            if (Winner != null) continue;
            float age = Match.Time - ghost.Since;
            if (age >= Dazed && Toucher(snake, mate: true) is { } helper) Revive(seat, ghost, helper);
            else if (age >= SafeSeconds && Toucher(snake, mate: false) is { } foe) Match.Kill(seat, foe);
            else if (age >= SafeSeconds + GhostSeconds) Match.Kill(seat, null);
        }
    }

    static void MakeGhostly(Snake snake)
    {
        snake.Immune = snake.Harmless = snake.NoBoost = true;
        (snake.ReachFactor, snake.EatFactor, snake.SpeedFactor) = (0, 0, c_GhostSpeed);
    }

    /// <summary>A living mate or foe whose head is at the ghost.</summary>
    Seat? Toucher(Snake ghost, bool mate)
    {
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            if (seat.Snake is { } snake && (seat.Team == ghost.Team) == mate && !IsGhost(seat)
                && Vector2.Distance(snake.Position(), ghost.Position()) <= c_Touch + seat.Life!.width / 2) return seat;
        }
        return null;
    }

    void Revive(Seat seat, Ghost ghost, Seat helper)
    {
        m_Ghosts.Remove(seat);
        helper.Tally.Rescues++;
        seat.Grow(Math.Max(StartLength, ghost.LostLength * c_KeptLength) - Match.LengthOf(seat));
        seat.Set(ParamKey.SurvivalState, Survival.Alive);
        Match.Part<Props>()!.Give(seat, Props.Shield, ShieldSeconds);
        TellOf(c_Revived, helper, seat);
    }

    void TellOf(int wordID, Seat doer, Seat other) => Match.Broadcast(new RpcSurvivalSync { count = SeatsLeft, wordID = wordID, paramList = [doer.Name.name, other.Name.name] });
}
