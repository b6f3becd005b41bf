using System.Numerics;
using Zavur_Uraz;

namespace Tools.Arena;

/// <summary>
/// Plays like a person in the first hour: late, not quite where it wanted, blind to what is behind. It eats, shies from others,
/// and now and then goes for one, holding the boost too long. After some twenty matches it is no longer late, and mostly foresees
/// what it would hit.
/// </summary>
sealed class Beginner(Random random, float boldness = 1, bool practised = false) : Bot(random)
{
    /// <summary>Radians, which misses by some 20 degrees.</summary>
    const float c_Aim = 0.55f;
    const float c_RimDistance = 4, c_Shyness = 7, c_Boost = 2;

    /// <summary>The share of its looks at which a practised one looks ahead, and the room that it then leaves.</summary>
    const float c_Foresight = 0.6f, c_Margin = 0.3f;

    /// <summary>How often a second somebody in view tempts it.</summary>
    const float c_Temptation = 0.05f;

    (Vector2 Way, bool Boost) m_Intended = (Vector2.UnitX, false);
    float m_HuntsUntil;

    protected override Vector2 Decide(float time, out bool boost)
    {
        (Vector2 Way, bool Boost) last = m_Intended;
        Vector2 wish = Wish(time);
        float miss = c_Aim * (Random.NextSingle() + Random.NextSingle() - Random.NextSingle() - Random.NextSingle());
        (float sin, float cos) = MathF.SinCos(miss);
        var aimed = new Vector2(wish.X * cos - wish.Y * sin, wish.X * sin + wish.Y * cos);
        m_Intended = (practised && Random.NextSingle() < c_Foresight ? Safest(aimed, c_Margin) : aimed, time < m_HuntsUntil);
        // What a beginner does now it decided at its last look.
        (Vector2 way, boost) = practised ? m_Intended : last;
        return way;
    }

    Vector2 Wish(float time)
    {
        if (NearRim(c_RimDistance)) return ToCenter();
        Slither? nearest = Seen.Where(other => Screen.Contains(other.Position())).MinBy(other => Vector2.DistanceSquared(other.Position(), Me.Position()));
        if (nearest != null && time >= m_HuntsUntil && Random.NextSingle() < c_Temptation * boldness * Reaction) m_HuntsUntil = time + c_Boost;
        if (nearest != null && time < m_HuntsUntil) return StaticExternClass.Normalize(nearest.Position() + nearest.Speed() - Me.Position());
        Vector2 wish = FindFood(out Vector2 food) ? food : ToCenter();
        return StaticExternClass.Normalize(wish + Fear());
    }

    /// <summary>Away from each body that is near and before it.</summary>
    Vector2 Fear()
    {
        Vector2 fear = Vector2.Zero;
        foreach (Slither other in Seen)
        {
            Vector2 away = Vector2.Zero;
            float nearest = c_Shyness / boldness + (Me.Width() + other.Width()) / 2;
            foreach (Vector2 point in other.PointData())
            {
                Vector2 fromPoint = Me.Position() - point;
                if (fromPoint.Length() >= nearest || Vector2.Dot(fromPoint, Me.Direction()) > 0) continue;
                nearest = fromPoint.Length();
                away = fromPoint;
            }
            if (away != Vector2.Zero) fear += 4 * StaticExternClass.Normalize(away);
        }
        return fear;
    }
}
