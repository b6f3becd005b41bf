namespace Game;

/// <summary>Counts down seconds in brackets while it is shown. A popup ends it, and then nothing completes.</summary>
public class InGameCountdownUI : Component
{
    public Text m_CountdownText;
    public int m_Countdown = 10;

    /// <summary>Seconds from one tick to the next.</summary>
    public float m_TickRate = 1;
    public Signal m_OnComplete = new();

    [NonSerialized] public float m_SecCnt;

    public bool ShouldStop => UILobby.Current?.CurrentPopup() is { Owner.Active: true };

    /// <summary>The player does something: hides the text and counts no more.</summary>
    public void StopCountDown()
    {
        if (!m_CountdownText.Owner.ActiveSelf) return;
        m_CountdownText.Owner.SetActive(false);
        this.CancelAll();
    }

    protected override void OnEnabled()
    {
        if (m_CountdownText.Owner.ActiveSelf) this.Every(m_TickRate, m_TickRate, Tick);
    }

    protected override void OnDisabled() => this.CancelAll();

    void Tick()
    {
        m_SecCnt += m_TickRate;
        if (m_SecCnt < m_Countdown && !ShouldStop)
        {
            m_CountdownText.Value = $"({(int)(m_Countdown - m_SecCnt)})";
            return;
        }
        bool completes = !ShouldStop;
        StopCountDown();
        if (completes) m_OnComplete.Raise();
    }
}
