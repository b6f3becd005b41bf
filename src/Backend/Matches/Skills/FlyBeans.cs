using System.Numerics;
using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// The special beans: ice creams that flutter away from a hungry mouth, props, and whatever other parts put into the arena.
/// Of each kind in <paramref name="stock"/> so many are kept there; one that is eaten comes again somewhere else.
/// </summary>
sealed class FlyBeans(params (int Kind, int Count)[] stock) : MatchPart
{
    const float c_ReturnDelay = 12, c_Size = .45f, c_FromRim = 4;

    /// <summary>They flee faster than a snake glides, and slower than it boosts.</summary>
    const float c_StrollSpeed = .9f, c_FleeSpeed = 3.4f, c_Shyness = 2.4f, c_Agility = 3, c_Whim = .25f;

    /// <summary>The computer goes for one that lies so near, and so straight ahead.</summary>
    const float c_Temptation = 4, c_Ahead = .7f;

    readonly List<Flier> m_All = [];
    readonly Queue<(float At, FlyBeanConfigInfo Kind)> m_Returning = new();
    uint m_LastID;

    /// <summary>The bean is gone by then, and what a flying one is worth was given.</summary>
    public event Action<Seat, Flier>? Eaten;

    /// <summary>Whether a seat has no use for a bean, which then stays where it is.</summary>
    public Func<Seat, Flier, bool>? Refuses { get; set; }

    public IReadOnlyList<Flier> All => m_All;

    public Flier Put(FlyBeanConfigInfo kind, Vector2? at = null, Seat? thrower = null, int level = 0, int skin = 0)
    {
        Flier bean = new(++m_LastID, kind, at ?? Anywhere()) { Thrower = thrower, Level = level, Skin = skin };
        if (kind.IsProps) bean.Duration = (short)Props.SecondsOf(kind);
        if (kind.IsFlyBean) bean.Speed = Turned(Vector2.UnitX, Match.Random.NextSingle() * MathF.Tau) * c_StrollSpeed;
        m_All.Add(bean);
        return bean;
    }

    public void Remove(Flier bean) => m_All.Remove(bean);

    public override void Begin()
    {
        foreach ((int kind, int count) in stock)
            for (int i = 0; i < count; i++) Put(LocalResources.FlyBeanTypeConfigTable.Get(kind));
    }

    public override void Tick()
    {
        while (m_Returning.TryPeek(out var next) && next.At <= Match.Time) Put(m_Returning.Dequeue().Kind);
        // Who eats one may put or remove others.
        for (int i = 0; i < m_All.Count; i++)
        {
            Flier bean = m_All[i];
            bean.Position += bean.Speed * Match.Step;
            if (!bean.IsFood) continue;
            Snake? nearest = Nearest(bean.Position);
            if (nearest != null && Refuses?.Invoke(Match.SeatOf(nearest.ID())!, bean) == true) continue;
            if (nearest != null && Vector2.Distance(nearest.Position(), bean.Position) <= nearest.Width() / 2 + c_Size) Eat(Match.SeatOf(nearest.ID())!, bean);
            else if (bean.Kind.IsFlyBean) Flutter(bean, nearest);
            else if (nearest != null) Tempt(nearest, bean);
        }
    }

    /// <summary>Also when there are none: a client drops what the list leaves out.</summary>
    public override void Sync(Viewer viewer)
    {
        List<Flier> seen = m_All.FindAll(bean => viewer.Bounds.Contains(bean.Position));
        viewer.Send(new RpcFlyBeansSync { flybeans = [.. seen.Select(static bean => Describe(bean, new FlyBeanInfo()))] });
        seen.RemoveAll(static bean => bean.IsFood);
        if (seen.Count == 0) return;
        viewer.Send(new RpcFlyBeansExtraSync
        {
            flybeans = [.. seen.Select(static bean => Describe(bean,
                new FlyBeanInfoExtra { fromID = bean.Thrower?.ID ?? 0, level = bean.Level, skillSkin = bean.Skin, enterDist = bean.Strength }))],
        });
    }

    static T Describe<T>(Flier bean, T info) where T : FlyBeanInfo
    {
        (info.id, info.type, info.duration) = (bean.ID, (byte)bean.Kind.Id, bean.Duration);
        (info.pos, info.speed) = (Vector2.Max(bean.Position, Vector2.Zero), bean.Speed);
        return info;
    }

    void Eat(Seat seat, Flier bean)
    {
        Remove(bean);
        if (Array.Exists(stock, kept => kept.Kind == bean.Kind.Id)) m_Returning.Enqueue((Match.Time + c_ReturnDelay, bean.Kind));
        if (bean.Kind.IsFlyBean)
        {
            int worth = (int)(bean.Kind.MessSkillParam1 * (Match.Part<Talents>()?.FlyBeanFactor(seat) ?? 1));
            seat.Eat(worth);
            Match.TellEaten(seat, bean.Kind, bean.ID, worth);
        }
        Eaten?.Invoke(seat, bean);
    }

    void Flutter(Flier bean, Snake? hunter)
    {
        Vector2 outward = bean.Position - Match.Arena.Center(), away = bean.Position - (hunter?.Position() ?? default);
        Vector2 wish = outward.Length() > Match.Mode.Radius - c_FromRim ? -Vector2.Normalize(outward) * c_FleeSpeed
            : hunter != null && away.Length() < c_Shyness ? Vector2.Normalize(away) * c_FleeSpeed
            : Vector2.Normalize(bean.Speed + new Vector2(1e-4f)) * c_StrollSpeed;
        bean.Speed = Turned(Vector2.Lerp(bean.Speed, wish, c_Agility * Match.Step), (Match.Random.NextSingle() - .5f) * c_Whim);
    }

    static void Tempt(Snake snake, Flier bean)
    {
        Vector2 way = bean.Position - snake.Position();
        if (way.Length() < c_Temptation && Vector2.Dot(Vector2.Normalize(way), snake.Direction()) > c_Ahead) snake.Goal ??= bean.Position;
    }

    /// <summary>The nearest snake that can eat a bean here. Ghosts pass through beans.</summary>
    Snake? Nearest(Vector2 place)
    {
        (Snake? nearest, float least) = (null, c_Temptation * c_Temptation);
        foreach (Snake snake in Match.Arena.AllSlithers())
            if (Vector2.DistanceSquared(snake.Position(), place) is var square && square < least && !snake.Harmless) (nearest, least) = (snake, square);
        return nearest;
    }

    Vector2 Anywhere() => Match.Random.Within(Match.Arena.Center(), Match.Mode.Radius - c_FromRim);

    static Vector2 Turned(Vector2 vector, float radians) => Vector2.Transform(vector, Matrix3x2.CreateRotation(radians));
}
