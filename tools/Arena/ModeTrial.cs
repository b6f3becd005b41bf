using Backend;
using Game;

namespace Tools.Arena;

/// <summary>A match that the computer plays alone, in a mode with rules of its own, and how it ended.</summary>
sealed class ModeTrial
{
    public ModeTrial(MatchModeInfo mode, int grade, int seed)
    {
        Match match = new DryRun(mode, grade, seed).Match;
        foreach (Seat seat in match.Seats) seat.Cards = RoyaleSkills.Invent(seat.ID, seat.Person.publicInfo.grade);
        // The client says nothing, so that the computer steers for it too.
        while (!match.IsOver) match.Advance(Match.Step);
        (Seconds, Outcome) = (match.Time, match.Rules switch
        {
            Bio bio => bio.SurvivorsLast ? "survivors" : "infected",
            Gems { Holder: { } holder } => $"held by team {holder.Order}",
            Gems => "time",
            Jackpot jackpot => $"x{jackpot.Multipliers.Of(match.Standings.Order[0])}",
            SkillMess => $"{match.Seats.Average(static seat => seat.Life?.totalKillCount ?? 0):F0} kills each",
            _ => "",
        });
    }

    public float Seconds { get; }

    /// <summary>Who has won, by what, or how much.</summary>
    public string Outcome { get; }
}
