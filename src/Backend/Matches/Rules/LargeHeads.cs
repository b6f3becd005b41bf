using System.Numerics;
using InnerSceneParams = Zavur_Uraz.InnerSceneParams;

namespace Backend;

/// <summary>Short, fat and fast snakes in a small arena. What counts is the length that one has destroyed, so the computer hunts.</summary>
sealed class LargeHeads : Rules
{
    const int c_Leads = 70065;
    const float c_Width = 1.7f, c_Length = .6f, c_Speed = 1.3f, c_StartLength = 600, c_ShieldSeconds = 3;

    /// <summary>The computer goes for a foe within so many units.</summary>
    const float c_Scent = 7;

    /// <summary>Seconds from one word of a new leader to the next.</summary>
    const float c_Quiet = 20;

    Seat? m_Leader;
    float m_QuietUntil = c_Quiet;

    public override IEnumerable<MatchPart> Parts() =>
        [new Props(), new SkinPerks(), new Talents(), new FlyBeans((1, 12), (2, 3), (Props.Shield, 3), (Props.Speed, 6))];

    public override void Tune(InnerSceneParams arena) => MatchArena.Scale(arena, c_Length, c_Width, c_Speed);

    public override void Born(Seat seat)
    {
        seat.Grow(c_StartLength);
        Match.Part<Props>()!.Give(seat, Props.Shield, c_ShieldSeconds);
    }

    public override void Tick()
    {
        for (int i = 0; i < Match.Seats.Count; i++)
            if (Match.Seats[i] is { Kind: SeatKind.Bot, Snake: { } hunter } && Prey(hunter) is { } prey) hunter.Goal ??= prey.Ahead();

        Seat first = Match.Standings.Order[0];
        if (first == m_Leader || Match.Time < m_QuietUntil || Score(first) <= 0) return;
        (m_Leader, m_QuietUntil) = (first, Match.Time + c_Quiet);
        Match.Announce(c_Leads, first.Name.name);
    }

    /// <summary>The longest that is near and can be hurt.</summary>
    Snake? Prey(Snake hunter)
    {
        Snake? prey = null;
        foreach (Snake other in Match.Arena.AllSlithers())
            if (other != hunter && !other.Immune && other.Score() > (prey?.Score() ?? 0)
                && Vector2.DistanceSquared(other.Position(), hunter.Position()) < c_Scent * c_Scent) prey = other;
        return prey;
    }
}
