using System.Numerics;
using Game;
using GameMessages;

namespace Backend;

/// <summary>Who falls may float on as a ghost, until a mate's touch revives them. A foe's touch, or the end of their time, is a death like any other.</summary>
/// <param name="safeSeconds">For so long neither foe, storm nor rim ends it; then it lasts <paramref name="seconds"/> more.</param>
sealed class Ghosts(int safeSeconds, int seconds) : MatchPart
{
    /// <summary>Seconds before a ghost comes round, also if a mate has touched it by then, and for which the revived are shielded.</summary>
    public const float Dazed = 2, ShieldSeconds = 3;

    /// <summary>The lines that tell of it, with the doer and the other.</summary>
    public const int KnockedDownWord = 70051, RevivedWord = 70052;

    /// <summary>How near a head has to come. A mate touches from a little further; a foe has to reach what is drawn of the ghost.</summary>
    const float c_MatesTouch = 1.4f, c_FoesTouch = .8f;

    /// <summary>The share of its length that a revived snake has back.</summary>
    const float c_KeptLength = .5f;
    const float c_Speed = 1.15f;

    sealed record Ghost(float Since, Seat? FelledBy)
    {
        public Seat? Helper { get; set; }
    }

    readonly Dictionary<Seat, Ghost> m_Ghosts = [];
    readonly Dictionary<Seat, float> m_LostLengths = [];

    /// <summary>The least that a revived snake has.</summary>
    public float StartLength { get; init; }

    /// <summary>The match is decided: ghosts stay as they are.</summary>
    public bool AreAtRest { get; set; }

    /// <summary>The helper, and the revived.</summary>
    public event Action<Seat, Seat>? Revived;

    public bool IsGhost(Seat seat) => m_Ghosts.ContainsKey(seat);
    public bool IsSafe(Seat seat) => m_Ghosts.TryGetValue(seat, out Ghost? ghost) && Match.Time - ghost.Since < safeSeconds;

    /// <summary>How long it was when it fell, also after the ghost's end; 0 for who was revived or never fell.</summary>
    public float LostLength(Seat seat) => m_LostLengths.GetValueOrDefault(seat);

    public override void Begin()
    {
        foreach (Seat seat in Match.Seats)
        {
            seat.Set(ParamKey.SurvivalState, Survival.Alive);
            seat.Set(ParamKey.GhostSkinID, seat.Looks.ghostSkinID);
        }
    }

    /// <summary>Turns a snake that has just died into a ghost.</summary>
    public void Haunt(Seat seat, Seat? killer)
    {
        m_LostLengths[seat] = Match.LengthOf(seat);
        m_Ghosts[seat] = new(Match.Time, killer);
        MakeGhostly(seat, Match.Bear(seat, near: seat.Life!.head));
        seat.Set(ParamKey.SurvivalState, Survival.Ghost);
        seat.Set(ParamKey.ProtectionDuration, safeSeconds);
        seat.Set(ParamKey.GhostDuration, seconds);
        seat.Set(ParamKey.GhostEndTimeStamp, UtcTimeStamp.LocalNow() + safeSeconds + seconds);
    }

    /// <summary>Right at a death: whether it was a ghost's, and who had made it one.</summary>
    public bool Lay(Seat seat, out Seat? felledBy)
    {
        felledBy = m_Ghosts.Remove(seat, out Ghost? ghost) ? ghost.FelledBy : null;
        return ghost != null;
    }

    public override void Tick()
    {
        // A ghost that ends leaves the list, which its enumerator allows.
        foreach ((Seat seat, Ghost ghost) in m_Ghosts)
        {
            if (seat.Snake is not { } snake) continue;
            MakeGhostly(seat, snake);
            if (AreAtRest) continue;
            float age = Match.Time - ghost.Since;
            ghost.Helper ??= Toucher(snake, mate: true);
            if (age >= Dazed && ghost.Helper is { } helper) Revive(seat, helper);
            else if (age >= safeSeconds && Toucher(snake, mate: false) is { } foe) Match.Kill(seat, foe);
            else if (age >= safeSeconds + seconds) Match.Kill(seat, null);
        }
    }

    void MakeGhostly(Seat seat, Snake snake)
    {
        // Who has just run into the rim still steers that way.
        snake.StaysInside = IsSafe(seat);
        snake.Immune = snake.Harmless = snake.NoBoost = true;
        (snake.ReachFactor, snake.EatFactor, snake.SpeedFactor) = (0, 0, c_Speed);
    }

    /// <summary>A living mate or foe whose head is at the ghost.</summary>
    Seat? Toucher(Snake ghost, bool mate)
    {
        float reach = mate ? c_MatesTouch : c_FoesTouch;
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            if (seat.Snake is { } snake && (seat.Team == ghost.Team) == mate && !IsGhost(seat)
                && Vector2.Distance(snake.Position(), ghost.Position()) <= reach + seat.Life!.width / 2) return seat;
        }
        return null;
    }

    void Revive(Seat seat, Seat helper)
    {
        m_Ghosts.Remove(seat);
        m_LostLengths.Remove(seat, out float lost);
        helper.Tally.Rescues++;
        seat.Grow(Math.Max(StartLength, lost * c_KeptLength) - Match.LengthOf(seat));
        seat.Set(ParamKey.SurvivalState, Survival.Alive);
        Match.Part<Props>()!.Give(seat, Props.Shield, ShieldSeconds);
        Revived?.Invoke(helper, seat);
    }
}
