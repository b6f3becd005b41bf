using System.Numerics;
using Zavur_Uraz;

namespace Tools.Arena;

/// <summary>Steers the player's snake by what a person would see on the screen, a few times a second.</summary>
abstract class Bot(Random random)
{
    /// <summary>A person's time to react.</summary>
    public const float Reaction = 0.25f;
    const int c_Headings = 16;
    const int c_LookSteps = 8;
    const float c_LookTime = 0.15f;

    protected readonly Random Random = random;
    readonly List<Slither> m_Seen = [];
    readonly AABB m_Screen = new();

    /// <summary>Where it must stay, if that is less than the arena.</summary>
    public (Vector2 Center, float Radius)? Circle { get; set; }

    /// <summary>A skill that lies near, for which a person makes a detour.</summary>
    public Vector2? Treasure { get; set; }

    protected Scene Scene { get; private set; } = null!;
    protected Slither Me { get; private set; } = null!;
    protected IReadOnlyList<Slither> Seen => m_Seen;
    protected AABB Screen => m_Screen;

    /// <summary>Some part of another snake was on the screen at the last look.</summary>
    public bool HasCompany => m_Seen.Exists(other => other.PointData().ToArray().Any(m_Screen.Contains));

    public void Steer(Scene scene, Slither me, float time)
    {
        (Scene, Me) = (scene, me);
        float height = scene.WidthToView(me.Width());
        var half = new Vector2(height * 16 / 9, height);
        m_Screen.Set(me.Position() - half, me.Position() + half);
        m_Seen.Clear();
        m_Seen.AddRange(scene.FindSlithersInView(m_Screen).Where(other => other != me));
        Vector2 wish = Decide(time, out bool boost);
        if (Treasure is { } place) (wish, boost) = (Safest(StaticExternClass.Normalize(place - me.Position()), 0.4f), false);
        if (Circle is var (center, radius) && Vector2.Distance(me.Position(), center) > radius * .8f)
            (wish, boost) = (Safest(StaticExternClass.Normalize(center - me.Position()), 0.4f), false);
        scene.SetSlitherPlayerCmd(me.ID(), wish, boost);
    }

    protected abstract Vector2 Decide(float time, out bool boost);

    protected Vector2 ToCenter() => StaticExternClass.Normalize(Scene.Center() - Me.Position());
    protected bool NearRim(float distance) => (Me.Position() - Scene.Center()).Length() > Scene.Params().radius - distance;

    /// <summary>The heading nearest to the wish on which nothing is hit for as long as can be foreseen.</summary>
    protected Vector2 Safest(Vector2 wish, float margin)
    {
        Vector2 best = wish;
        float bestWorth = float.MinValue;
        for (int i = 0; i < c_Headings; i++)
        {
            (float sin, float cos) = MathF.SinCos(2 * MathF.PI * i / c_Headings);
            var heading = new Vector2(wish.X * cos - wish.Y * sin, wish.X * sin + wish.Y * cos);
            float worth = FreeSteps(heading, margin) * 4 + Vector2.Dot(heading, wish);
            if (worth <= bestWorth) continue;
            bestWorth = worth;
            best = heading;
        }
        return best;
    }

    int FreeSteps(Vector2 heading, float margin)
    {
        Vector2 place = Me.Position(), direction = Me.Direction();
        float speed = Me.Speed().Length(), turn = Scene.TurnSpeed(Scene.Params(), Me.Width(), 0) * c_LookTime;
        for (int step = 0; step < c_LookSteps; step++)
        {
            direction = StaticExternClass.Normalize(StaticExternClass.RotateTowards(direction, heading, turn));
            place += direction * (speed * c_LookTime);
            if ((place - Scene.Center()).Length() > Scene.Params().radius - Me.Width() - margin) return step;
            foreach (Slither other in m_Seen)
                if (Hits(place, other, margin, (step + 1) * c_LookTime)) return step;
        }
        return c_LookSteps;
    }

    bool Hits(Vector2 place, Slither other, float margin, float time)
    {
        float reach = (Me.Width() + other.Width()) / 2 + margin;
        if ((other.Position() + other.Speed() * time - place).LengthSquared() < reach * reach) return true;
        if (!other.Bounds().Intersect(place, reach)) return false;
        ReadOnlySpan<Vector2> points = other.PointData();
        for (int i = 0; i < points.Length; i++)
        {
            float distance = (points[i] - place).Length();
            if (distance < reach) return true;
            i += Scene.PointsWithin(distance - reach);
        }
        return false;
    }

    /// <summary>The way to the best food on the screen; beans of the dead count more, as does what lies ahead.</summary>
    protected bool FindFood(out Vector2 way)
    {
        way = Me.Direction();
        float best = 0;
        foreach (Bean bean in Scene.Beans().FindInRange(m_Screen.min, m_Screen.max, new FixedSpatialItemContainer<Bean>.DefaultFilter()))
        {
            Vector2 toBean = bean.position - Me.Position();
            float distance = toBean.Length();
            if (distance < Me.Width()) continue;
            float ahead = 1.5f + Vector2.Dot(toBean / distance, Me.Direction());
            float worth = (bean.fromSlither ? 1 : bean.valReal) * ahead / (distance + 1);
            if (worth <= best) continue;
            best = worth;
            way = toBean / distance;
        }
        return best > 0;
    }
}
