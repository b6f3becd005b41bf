namespace Game;

/// <summary>Raises an event again and again while its object is active.</summary>
public class TimerCallback : Component
{
    public float m_Period = 1;
    public readonly Signal m_Event = new();

    protected override void OnEnabled() => this.Every(m_Period, m_Period, OnTimer);
    protected override void OnDisabled() => this.Cancel(OnTimer);

    void OnTimer() => m_Event.Raise();
}
