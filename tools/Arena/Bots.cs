using System.Numerics;
using Zavur_Uraz;

namespace Tools.Arena;

/// <summary>Turns at random and sees the rim, but nobody else.</summary>
sealed class Wanderer(Random random) : Bot(random)
{
    const float c_RimDistance = 4;

    Vector2 m_Wish = Vector2.UnitX;
    float m_NextTurn;

    protected override Vector2 Decide(float time, out bool boost)
    {
        boost = false;
        if (NearRim(c_RimDistance)) m_Wish = ToCenter();
        else if (time >= m_NextTurn)
        {
            m_Wish = Game.MathUtility.Direction(Random.NextSingle() * MathF.Tau);
            m_NextTurn = time + 1 + Random.NextSingle() * 2;
        }
        return m_Wish;
    }
}

/// <summary>Eats what is near, keeps away from everybody and never boosts.</summary>
sealed class Eater(Random random) : Bot(random)
{
    const float c_Distance = 4;

    float Width(Slither other) => (Me.Width() + other.Width()) / 2;

    protected override Vector2 Decide(float time, out bool boost)
    {
        boost = false;
        Vector2 fear = Vector2.Zero;
        foreach (Slither other in Seen)
        {
            Vector2 away = Me.Position() - other.Position();
            float distance = MathF.Max(away.Length() - Width(other), 0.1f);
            if (distance < c_Distance) fear += away / away.Length() * (c_Distance / distance - 1);
        }
        Vector2 wish = FindFood(out Vector2 food) ? food : ToCenter();
        return Safest(StaticExternClass.Normalize(wish + fear), 0.6f);
    }
}

/// <summary>Cuts across the way of others that are near, boosts for the last stretch, and eats what they leave.</summary>
sealed class Hunter(Random random) : Bot(random)
{
    const float c_Worth = 20, c_Lead = 1.2f, c_Near = 8, c_Leap = 5;

    protected override Vector2 Decide(float time, out bool boost)
    {
        boost = false;
        Slither? prey = Me.Score() < c_Worth ? null : Seen
            .Where(other => other.Score() >= 2 && Screen.Contains(other.Position()) && Ahead(other) > 0)
            .MinBy(other => (other.Position() - Me.Position()).LengthSquared());
        float distance = prey == null ? float.MaxValue : (prey.Position() - Me.Position()).Length();
        if (prey == null || distance > c_Near) return Safest(FindFood(out Vector2 food) ? food : ToCenter(), 0.4f);
        boost = distance < c_Leap;
        return Safest(StaticExternClass.Normalize(prey.Position() + prey.Speed() * c_Lead - Me.Position()), 0.1f);
    }

    /// <summary>How far this head is before the other's: from behind nobody is cut off.</summary>
    float Ahead(Slither other) => Vector2.Dot(Me.Position() - other.Position(), other.Direction());
}
