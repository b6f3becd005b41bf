namespace Game;

/// <summary>Asks a server again and again, one question at a time, until it is stopped or its scope ends. Throttled to one a second.</summary>
public sealed class Poller
{
    const float c_ShortestInterval = 1;

    /// <summary>A question that nobody finishes counts as lost after this, which is longer than any request may take.</summary>
    const float c_LostAfter = 35;

    readonly UIScope m_Scope;
    readonly float m_Interval;
    readonly Action<Poller> m_Ask;
    bool m_Stopped;

    internal Poller(UIScope scope, float first, float interval, Action<Poller> ask)
    {
        (m_Scope, m_Interval, m_Ask) = (scope, interval, ask);
        AskIn(first);
    }

    public bool Stopped => m_Stopped || m_Scope.Ended;

    /// <summary>The question is over, well or badly. The next follows after these seconds, or after the usual interval.</summary>
    public void Next(float? seconds = null) => AskIn(Math.Max(seconds ?? m_Interval, c_ShortestInterval));

    public void Stop()
    {
        m_Stopped = true;
        m_Scope.Cancel(Ask);
    }

    void AskIn(float seconds)
    {
        m_Scope.Cancel(Ask);
        if (!m_Stopped) m_Scope.After(seconds, Ask);
    }

    void Ask()
    {
        AskIn(Math.Max(c_LostAfter, m_Interval));
        m_Ask(this);
    }
}
