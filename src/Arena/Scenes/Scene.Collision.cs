namespace Zavur_Uraz;

public sealed partial class Scene
{
    /// <summary>Who died in the last step, and by whom; 0 for the rim.</summary>
    public Dictionary<uint, uint> Deaths => mCollisionContext.dieMap;

    /// <summary>Ends a life between two steps, as a collision would. <paramref name="killerID"/> may be 0, or dead by now.</summary>
    public void Kill(uint id, uint killerID)
    {
        FindSlither(id)?.Die(GetHistorySlitherInfo(killerID), FindSlither(killerID));
        DeleteSlither(id);
    }

    /// <summary>Takes a snake out between two steps, without remains.</summary>
    public void DeleteSlither(uint id)
    {
        RemoveSlither(id);
        RebuildGrid();
    }

    void UpdateCollision(CollisionContext cc)
    {
        foreach (Slither slither in m_AllSlithers) slither.UpdateCollision(cc);
        if (cc.dieMap.Count == 0) return;

        foreach (uint id in cc.dieMap.Keys) RemoveSlither(id);
        RebuildGrid();
    }

    void RebuildGrid()
    {
        m_SlitherGrid.Clear();
        for (int i = 0; i < m_AllSlithers.Count; i++) m_SlitherGrid.Place(i, m_AllSlithers[i].Bounds());
    }

    void RemoveSlither(uint id)
    {
        if (Table(id).TryRemove(id, out Slither? slither)) m_AllSlithers.Remove(slither);
    }

    /// <summary>Scatters a dead snake's score along its body, and pays the killer a share at once, for which other beans fly to it.</summary>
    internal void GenerateBeanOnSlitherDie(SlitherBase slither, SlitherBase? killer)
    {
        InnerSceneParams p = m_Params;
        ReadOnlySpan<Vector2> points = slither.PointData();
        float width = slither.Width(), scatter = 0.5f * width * p.dieScoreRandOffset;
        var bean = new Bean { valVisual = width * p.dieScoreVisualScale, fromSlither = true, skinID = slither.SkinID() };

        int count = (int)(width * points.Length * p.dieScoreCountRatio);
        bean.valReal = count > 0 ? (p.dieScoreBase + slither.Score() * p.dieScorePercent) / count : 0;
        float carry = 0;
        foreach (Vector2 point in points)
        {
            carry += (float)count / points.Length;
            for (; carry >= 1; carry--)
            {
                bean.position = point + random_in_unitcircle() * scatter;
                AddBean(bean, out _);
            }
        }
        if (killer == null) return;

        float reward = p.killBeanScoreRatio * slither.Score();
        bean.fromSlither = false;
        bean.slitherID = killer.ID();
        bean.valReal = reward / p.killBeanCount;
        for (int i = 0; i < p.killBeanCount; i++)
        {
            int index = (int)(Math.Min(points.Length, p.killBeanMaxPoint) * uniform_random(0, 0.99999f));
            bean.position = points[index] + random_in_unitcircle() * scatter;
            if (AddBean(bean, out Bean added)) m_CacheKillBean.Add(added);
        }
        killer.AddScore(reward);
    }
}
