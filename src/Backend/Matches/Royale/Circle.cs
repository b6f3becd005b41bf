using System.Numerics;
using GameMessages;

namespace Backend;

/// <summary>The safe zone, a circle that closes in steps. In the storm outside of it a snake gets shorter each second, whatever shields it.</summary>
sealed class Circle : MatchPart
{
    /// <summary>Seconds that it waits and then closes, and its radius afterwards as a share of the arena's.</summary>
    /// <param name="Damage">Length that a second in the storm takes, besides <paramref name="Percent"/> of all.</param>
    readonly record struct Step(float Wait, float Closing, float Share, int Damage, int Percent);

    /// <summary>Each circle fits into the clients' map, which zooms in by 0.9 after each step.</summary>
    static readonly Step[] s_Steps = [new(40, 40, .52f, 40, 2), new(20, 25, .35f, 80, 4), new(15, 20, .24f, 150, 6), new(15, 15, .13f, 300, 10),
        new(15, 30, 0, 600, 15)];

    /// <summary>Clients take a second less than they are told, so that they are done when the next step is announced.</summary>
    const float c_Rest = 1;

    /// <summary>Clients ignore a step that has begun, so one who comes late is told that it is just about to.</summary>
    const float c_AtOnce = .01f;

    /// <summary>The computer keeps so far from the edge, and from where the edge will be in so many seconds.</summary>
    const float c_Margin = 3, c_Foresight = 4;

    const int c_TicksBetweenHarm = 100;

    int m_Step, m_Ticks;
    float m_StepBegan, m_FromRadius;
    Vector2 m_From;
    bool m_IsClosing;

    /// <summary>The circle begins to close, for the first time with 0.</summary>
    public event Action<int>? Closes;

    public Vector2 Center { get; private set; }
    public float Radius { get; private set; }
    public Vector2 NextCenter { get; private set; }
    public float NextRadius => s_Steps[m_Step].Share * Match.Mode.Radius;

    /// <summary>Whether the storm hurts nobody any more, since the match is decided.</summary>
    public bool IsHarmless { get; set; }

    float ClosesAt => m_StepBegan + s_Steps[m_Step].Wait;
    float ClosedAt => ClosesAt + s_Steps[m_Step].Closing;

    public bool Holds(Vector2 place, float margin = 0) => Vector2.Distance(place, Center) <= Radius - margin;

    public override void Begin()
    {
        (Center, Radius) = (Match.Arena.Center(), Match.Mode.Radius);
        Plan();
    }

    public override void Welcome(Viewer viewer) => viewer.Send(Describe());

    public override void Tick()
    {
        if (Match.Time >= ClosedAt + c_Rest && m_Step < s_Steps.Length - 1)
        {
            m_Step++;
            Plan();
            Match.Broadcast(Describe());
        }
        if (!m_IsClosing && Match.Time >= ClosesAt)
        {
            m_IsClosing = true;
            Closes?.Invoke(m_Step);
        }
        (Center, Radius) = At(Match.Time);
        LeadInside();
        if (++m_Ticks % c_TicksBetweenHarm == 0) Harm();
    }

    void Plan()
    {
        m_From = Center;
        m_FromRadius = Radius;
        m_StepBegan = Match.Time;
        m_IsClosing = false;
        NextCenter = Match.Random.Within(Center, (Radius - NextRadius) * .8f);
    }

    (Vector2 Center, float Radius) At(float time)
    {
        float done = Math.Clamp((time - ClosesAt) / s_Steps[m_Step].Closing, 0, 1);
        return (Vector2.Lerp(m_From, NextCenter, done), float.Lerp(m_FromRadius, NextRadius, done));
    }

    RpcProtectedAreaSync Describe() => new()
    {
        centerFrom = Center, radiusFrom = Radius, centerTo = NextCenter, radiusTo = NextRadius,
        delay = Math.Max(MathF.Round(ClosesAt - Match.Time, 2), c_AtOnce),
        duration = Math.Clamp(ClosedAt - Match.Time, 0, s_Steps[m_Step].Closing) + c_Rest,
    };

    void LeadInside()
    {
        (Vector2 center, float radius) = At(Match.Time + c_Foresight);
        if (radius >= Match.Mode.Radius) return;
        float safe = Math.Max(radius - c_Margin, radius * .7f);
        foreach (Snake snake in Match.Arena.AllSlithers())
            if (Vector2.Distance(snake.Position(), center) > safe) snake.Goal = center;
    }

    /// <summary>The shortest first: of the last two the longer one stays.</summary>
    void Harm()
    {
        Step step = s_Steps[m_Step];
        foreach (Seat seat in Match.Seats.Where(seat => seat.Snake is { } snake && !Holds(snake.Position())).OrderBy(static seat => seat.Life!.score).ToArray())
        {
            if (IsHarmless) return;
            // Who has just fallen here can still float out.
            if (Match.Part<Ghosts>()?.IsSafe(seat) == true) continue;
            seat.Tally.SecondsInStorm++;
            Match.Cut(seat, step.Damage + Match.LengthOf(seat) * step.Percent / 100, by: null);
        }
    }
}
