using Game;
using GameMessages;

namespace Backend;

// Falling, floating and being revived.
partial class TeamRoyale
{
    /// <summary>With the last of them a seat is out at once.</summary>
    public const int Lives = 3;

    /// <summary>A ghost is safe from foes for the first seconds, and then lasts so many more.</summary>
    public const int SafeSeconds = 5, GhostSeconds = 20;

    readonly Ghosts m_Ghosts = new(SafeSeconds, GhostSeconds) { StartLength = StartLength };

    public bool IsGhost(Seat seat) => m_Ghosts.IsGhost(seat);

    /// <summary>A ghost's own length is no result.</summary>
    protected override float FinalLength(Seat seat) => Math.Max(base.FinalLength(seat), m_Ghosts.LostLength(seat));

    protected override void Fall(Seat victim, Seat? killer)
    {
        if (Winner != null) return;
        Side side = SideOf(victim);
        if (m_Ghosts.Lay(victim, out Seat? felledBy))
        {
            Drop(victim, killer ?? felledBy);
            return;
        }
        victim.Set(ParamKey.LifeCount, victim.Get(ParamKey.LifeCount) - 1);
        bool hasHelp = Array.Exists(side.Seats, IsStanding);
        if (hasHelp && victim.Get(ParamKey.LifeCount) > 0)
        {
            m_Ghosts.Haunt(victim, killer);
            if (killer != null) TellOf(Ghosts.KnockedDownWord, killer, victim);
        }
        else Drop(victim, killer);
        if (hasHelp) return;
        foreach (Seat mate in side.Seats)
            if (IsGhost(mate)) Match.Kill(mate, null);
    }

    void Drop(Seat seat, Seat? killer)
    {
        killer?.Tally.Eliminations += 1;
        seat.Set(ParamKey.SurvivalState, Survival.Out);
        m_WatchesFrom[seat] = Match.Time + c_Farewell;
        Eliminate(seat, killer);
    }

    /// <summary>For their teams alone: a board shows each line for some seconds, and all teams together have more to tell.</summary>
    void TellOf(int wordID, Seat doer, Seat other)
    {
        RpcTeamSurvivalSync news = new() { count = SidesLeft, wordID = wordID, paramList = [doer.Name.name, other.Name.name] };
        foreach (Seat seat in SideOf(doer).Seats.Union(SideOf(other).Seats)) Match.Tell(seat, news);
    }
}
