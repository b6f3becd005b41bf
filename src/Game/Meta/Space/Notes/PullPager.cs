namespace Game;

/// <summary>Asks for the next page when the scroll view on its object nears its end: one page at a time, with a pause after each.</summary>
public class PullPager : Component
{
    const float c_Pause = 2;

    /// <summary>So much of the view's height before the end.</summary>
    public float m_PullThreshold = .1f;
    public UIScrollRect m_ScrollRect;

    Action? m_Pull;
    double m_NextPull;

    /// <summary>From so many seconds on <paramref name="pull"/> is called; it answers with <see cref="Pause"/> or <see cref="Stop"/>.</summary>
    public void Begin(float seconds, Action pull) => (m_Pull, m_NextPull) = (pull, Clock.Time + seconds);

    /// <summary>The page has come or failed, and there may be more.</summary>
    public void Pause() => m_NextPull = Clock.Time + c_Pause;

    public void Stop() => m_Pull = null;

    /// <summary>An answer that came while it was hidden was dropped.</summary>
    protected override void OnEnabled() => Pause();

    protected override void OnFrame()
    {
        if (m_Pull == null || Clock.Time < m_NextPull) return;
        if (m_ScrollRect.Scrolled < m_ScrollRect.ContentSize - m_ScrollRect.ViewSize * (1 + m_PullThreshold)) return;
        m_NextPull = float.MaxValue;
        m_Pull();
    }
}
