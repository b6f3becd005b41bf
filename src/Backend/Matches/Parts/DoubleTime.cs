namespace Backend;

/// <summary>Toward the end beans count twice or more, so that a late death can still be made up for. Clients announce it by their own clocks.</summary>
sealed class DoubleTime : MatchPart
{
    const float c_ShareBefore = .8f;

    int m_Factor;

    public override void Begin()
    {
        m_Factor = Match.Mode.Mode.LateBeans;
        Match.Description.doubleTimeFromStart = (int)(Match.Mode.Seconds * c_ShareBefore);
    }

    public override void Tick()
    {
        if (Match.Time < Match.Description.doubleTimeFromStart) return;
        foreach (Snake snake in Match.Arena.AllSlithers()) snake.EatFactor *= m_Factor;
    }
}
