namespace Zavur_Uraz;

/// <summary>Who died in the current step, and by whom; 0 for the rim.</summary>
public sealed class CollisionContext
{
    public readonly Dictionary<uint, uint> dieMap = [];
}

public partial class SlitherBase
{
    /// <summary>Collision detection: decides whether this snake dies. A death takes effect at once for the snakes tested after it.</summary>
    public void UpdateCollision(CollisionContext cc)
    {
        if (!m_PointsDirty) return;
        if (OverlapBorder())
        {
            cc.dieMap[ID()] = m_SlitherInfo.lastKillerID = 0;
            return;
        }

        if (OverlapAnyOtherSlither(cc) is not { } killer) return;
        Die(killer.Info(), killer);
        cc.dieMap[ID()] = killer.ID();
    }

    /// <summary>Leaves the remains and counts the kill. Only a <paramref name="killer"/> that still lives gets its share.</summary>
    internal void Die(InnerSlitherInfo? victor, SlitherBase? killer)
    {
        m_SlitherInfo.lastKillerID = victor?.id ?? 0;
        if (victor != null)
        {
            victor.continueKillCount++;
            victor.totalKillCount++;
            victor.killTotalLength += Score();
        }
        m_pScene.GenerateBeanOnSlitherDie(this, killer);
    }

    bool OverlapBorder()
    {
        InnerSceneParams p = m_pScene.Params();
        float distance = (m_Points[0] - m_pScene.Center()).Length();
        return p.radius >= 0.01f && distance + Width() * (p.collisionThreshold - 0.5f) >= p.radius;
    }

    void KeepInside()
    {
        const float Gap = .01f;
        InnerSceneParams p = m_pScene.Params();
        float farthest = p.radius - Width() * (p.collisionThreshold - 0.5f) - Gap;
        Vector2 fromCenter = m_Points[0] - m_pScene.Center();
        if (p.radius >= 0.01f && fromCenter.Length() > farthest) m_Points[0] = m_pScene.Center() + Normalize(fromCenter) * farthest;
    }

    Slither? OverlapAnyOtherSlither(CollisionContext cc)
    {
        Vector2 head = m_Points[0];
        foreach (Slither other in m_pScene.SlithersNear(head, Width() / 2))
            if (Fears(other) && !cc.dieMap.ContainsKey(other.ID()) && OverlapSlither(head, Width(), other))
                return other;
        return null;
    }

    /// <summary>The first killing point that the head touches decides alone; between two heads the thinner snake dies.</summary>
    bool OverlapSlither(Vector2 center, float width, SlitherBase other)
    {
        InnerSceneParams p = m_pScene.Params();
        float reach = (other.Width() + width) / 2 * p.collisionThreshold;
        ReadOnlySpan<Vector2> points = other.PointData()[..Math.Min(other.PointCount(), other.EndPointIndex())];
        for (int i = 0; i < points.Length; i++)
        {
            float distance2 = (points[i] - center).LengthSquared();
            if (distance2 < reach * reach) return i >= p.headTestStart || width < other.Width();
            i += m_pScene.PointsWithin(MathF.Sqrt(distance2) - reach);
        }
        return false;
    }

    /// <summary>The end of the tail kills nobody: finds the first point that belongs to it.</summary>
    void UpdateEndPointIndex()
    {
        float harmless = Width() * m_pScene.Params().headTestEndFactor, length = 0;
        for (int i = m_Points.Count - 2; i >= 0; i--)
        {
            length += (m_Points[i] - m_Points[i + 1]).Length();
            if (length <= harmless) continue;
            m_EndPointIndex = i + 1;
            return;
        }
    }
}
