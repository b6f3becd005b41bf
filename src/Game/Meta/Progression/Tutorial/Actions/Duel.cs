using Game;

namespace GameActions;

/// <summary>The player's snake and the scripted guide snake, as the steering actions see and command them.</summary>
static class Duel
{
    public static bool GuideIsPresent => InGameSceneSP.m_GuideSlither != null;
    public static bool GuideIsAlive => GuideIsPresent && ILGameRuntimeSP.Inst?.IsPlayerAlive(InGameSceneSP.m_GuideSlitherId) == true;

    public static Vector2 GuideHead => InGameSceneSP.m_GuideSlither?.HeadInfo().head ?? Vector2.Zero;
    public static Vector2? PlayerHead => Player?.HeadInfo?.head;

    /// <summary>Null while one of them is missing; an action then steers nobody by it and finds nothing within reach.</summary>
    public static Vector2? GuideToPlayer => GuideIsPresent ? PlayerHead - GuideHead : null;

    static Slither? Player => InGameSceneSP.Inst is { } scene ? scene.FindSlither(scene.PlayerID) : null;

    /// <summary>Whether the player's head, or if asked any point of its body, is nearer to the guide's head than the vector is long.</summary>
    public static bool IsWithin(Vector2 distance, bool body = false)
    {
        float reach = distance.Length();
        if (GuideToPlayer?.Length() < reach) return true;
        if (!body || Player?.Body.PosList is not { } points) return false;
        for (int i = 0; i < points.Count; i++)
            if (Vector2.Distance(points[i], GuideHead) < reach) return true;
        return false;
    }

    /// <summary>The guide's own mind stays off afterwards.</summary>
    public static void SteerGuide(Vector2? direction, bool boost)
    {
        if (direction is not { } way || InGameSceneSP.m_GuideSlither is not { } guide) return;
        guide.EnableAI(false);
        guide.SetSlitherCmd(way, boost);
    }

    public static void CircleGuide(float halfTurnsPerSecond, bool boost) =>
        SteerGuide(MathUtility.Direction((float)(Clock.RealTime * Math.PI * halfTurnsPerSecond % Math.Tau)), boost);

    /// <summary>
    /// Steers the player's snake and locks the player's own steering. Without <paramref name="force"/> it is dropped when that is locked already.
    /// </summary>
    public static void SteerPlayer(Vector2? direction, bool boost, bool force)
    {
        if (force) InGameSceneSP.m_AutoGuide = false;
        if (direction is { } way) InGameSceneSP.Inst?.SendSlitherCmd(way, boost);
        InGameSceneSP.m_AutoGuide = true;
    }

    public static void ReleasePlayer() => InGameSceneSP.m_AutoGuide = false;
}
