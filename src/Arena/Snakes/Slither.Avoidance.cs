/*
 * Turns the direction that a strategy wishes for into one the snake can take without running into
 * a body or the rim. Update calls Avoidance first and SmoothSteering after it, so a hunter's
 * smoothing also covers the evasive turns. FindMostThreateningPos refreshes m_AHeadPos and
 * m_AvoidRadiusRT on each probe, and Avoidance weighs its result with that same radius.
 */
namespace Zavur_Uraz;

public sealed partial class Slither
{
    /// <summary>Bends a wish away from bodies and the rim. A desperate snake takes no such care.</summary>
    void Avoidance(ref Vector2 bestDir)
    {
        if (m_Strategy == Strategy.Desperated) return;
        Vector2 candidate = bestDir, sum = Vector2.Zero;
        for (int i = 0; i < AVOID_ITERATION; i++)
        {
            // Probes halfway between the present heading and the candidate, since the snake can't
            // turn at once. The first candidate without a threat wins; otherwise the next one
            // points straight away from the threat.
            if (!FindMostThreateningPos(Slerp(m_Direction, candidate, 0.5f), out Vector2 threat))
            {
                bestDir = Normalize(candidate);
                return;
            }
            Vector2 away = Position() - threat;
            float distance = away.Length();
            if (distance <= 0.0001f) continue;
            candidate = away / distance;
            // Near threats count more: with a radius of 2, one at distance 1 weighs about 2 and
            // one at distance 4 about 0.5.
            sum += m_AvoidRadiusRT / (distance + 0.0001f) * candidate;
        }
        bestDir = Normalize(sum);
    }

    bool FindMostThreateningPos(Vector2 dir, out Vector2 pos)
    {
        InnerSceneParams p = m_pScene.Params();
        // The root softens the effect of speed: at four times the normal speed the snake looks
        // twice as far ahead.
        float haste = MathF.Sqrt(Speed().Length() / p.linearSpeedNormal);
        float look = haste * m_AIParams.aHeadDist * Width();
        m_AHeadPos = Position() + dir * look;
        m_AvoidRadiusRT = haste * m_AIParams.avoidRadius * Width();

        pos = Vector2.Zero;
        bool found = false;
        foreach (Slither other in m_pScene.SlithersNear(Position(), look + m_AvoidRadiusRT))
            if (Fears(other)) found |= FindSlitherPoint(other, m_AvoidRadiusRT, m_AHeadPos, ref pos, float.PositiveInfinity);
        if (found) return true;

        // The rim matters only when no body threatens. With a radius of 50 and an avoid radius of
        // 3, it starts to count beyond 46 from the center. The threat is set straight outward from
        // the head, which makes the way out lead to the center.
        Vector2 fromCenter = Position() - m_pScene.Center();
        float safe = p.radius - m_AvoidRadiusRT - 1;
        if (fromCenter.LengthSquared() <= safe * safe) return false;
        pos = Position() + Normalize(fromCenter) * m_AvoidRadiusRT;
        return true;
    }

    /// <summary>The nearest point of another body on the way. The head of a thinner snake is no threat: it would lose that meeting.</summary>
    bool FindSlitherPoint(SlitherBase other, float avoidRadius, Vector2 ahead, ref Vector2 pos, float mostThreateningDist)
    {
        bool found = false;
        float otherRadius = other.Width() / 2, reach = avoidRadius + otherRadius;
        ReadOnlySpan<Vector2> points = other.PointData();
        for (int i = 0; i < points.Length; i++)
        {
            float distance2 = (points[i] - Position()).LengthSquared();
            if (!WayIntersects(Position(), avoidRadius, ahead, points[i], otherRadius))
            {
                // Skips points that can't matter. If the nearer of head and look-ahead point is 9
                // away and the reach is 3, the next 6 units of body can't come into reach. The gap
                // is never negative, since a point closer than the reach would have passed the
                // test above.
                float nearer = MathF.Min(distance2, (points[i] - ahead).LengthSquared());
                i += m_pScene.PointsWithin(MathF.Sqrt(nearer) - reach);
            }
            else if (distance2 < mostThreateningDist)
            {
                mostThreateningDist = distance2;
                pos = points[i];
                found |= i >= m_pScene.Params().headTestStart || Width() <= other.Width();
            }
        }
        return found;
    }

    static bool WayIntersects(Vector2 pos, float radius, Vector2 ahead, Vector2 otherPos, float otherRaidus)
    {
        float reach = radius + otherRaidus;
        return (otherPos - pos).LengthSquared() < reach * reach || (otherPos - ahead).LengthSquared() < reach * reach;
    }

    /// <summary>A hunter ignores small changes of its wish and follows large ones step by step.</summary>
    void SmoothSteering(ref Vector2 dir)
    {
        if (IsZero(m_SmoothTargetDirection) || m_Strategy != Strategy.Attacking)
        {
            m_SmoothTargetDirection = dir;
            return;
        }
        // Both are directions of length 1, so the limit of 0.1 lies near 37 degrees. A change of
        // 30 degrees gives 0.067 and is ignored; one of 90 gives 0.5 and is followed by a fifth,
        // 18 degrees, in this step.
        if ((1 - Dot(m_SmoothTargetDirection, dir)) / 2 > 0.1f) m_SmoothTargetDirection = Slerp(m_SmoothTargetDirection, dir, 0.2f);
        dir = m_SmoothTargetDirection;
    }
}
