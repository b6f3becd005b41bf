namespace Zavur_Uraz;

public sealed partial class Scene
{
    const float c_SpawnRange = 0.8f;

    /// <summary>
    /// Looks for room for a new snake: around <paramref name="optimalPos"/> when that isn't (0, 0), else from the rim inward
    /// or anywhere. <paramref name="pos"/> is usable even when no place was free.
    /// </summary>
    public bool FindBestFitPosition(float emptySize, int maxTryCount, bool outsideFirst, Vector2 optimalPos, out Vector2 pos)
    {
        pos = Vector2.Zero;
        float range = m_Params.radius * c_SpawnRange;
        Vector2 first = Vector2.Zero;
        for (int i = 0; i < maxTryCount; i++)
        {
            if (!IsZero(optimalPos))
            {
                float distance = (i + 1f) / maxTryCount * m_Params.radius;
                pos = ConfineInRange(optimalPos + random_on_unitcircle() * distance, m_Center, range);
            }
            else if (outsideFirst) pos = m_Center + random_on_unitcircle() * ((1 - (float)i / maxTryCount) * range);
            else pos = m_Center + random_in_unitcircle() * range;

            if (IsPositionFit(pos, emptySize)) return true;
            if (i == 0) first = pos;
        }
        if (IsZero(optimalPos) && outsideFirst) pos = first;
        return false;
    }

    bool IsPositionFit(Vector2 pos, float emptySize) => SlithersNear(pos, emptySize).Count == 0;

    static Vector2 ConfineInRange(Vector2 pos, Vector2 center, float r)
    {
        Vector2 offset = pos - center;
        return r <= 0 || offset.LengthSquared() <= r * r ? pos : center + Normalize(offset) * r;
    }
}
