namespace Backend;

/// <summary>The lengths with which a snake begins, and how many per cent more its beans, its kills and its ice creams bring.</summary>
readonly record struct Perks(int EnterLength, int RespawnLength, int Eating, int Kills, int IceCreams = 0);

/// <summary>Lets the players' skins, their levels and their families count.</summary>
sealed class SkinPerks : MatchPart
{
    public override void Born(Seat seat)
    {
        float more = (seat.Lives == 1 ? seat.Perks.EnterLength : seat.Perks.RespawnLength) - Match.LengthOf(seat);
        if (more >= 1) seat.Grow(more);
    }

    public override void Tick()
    {
        for (int i = 0; i < Match.Seats.Count; i++) Match.Seats[i].Snake?.EatFactor *= 1 + Match.Seats[i].Perks.Eating / 100f;
    }

    public override void Died(Seat victim, Seat? killer)
    {
        if (killer is { Snake: not null, Perks.Kills: > 0 })
            killer.Eat(Match.LengthOf(victim) * Match.Arena.Params().killBeanScoreRatio * killer.Perks.Kills / 100);
    }
}
