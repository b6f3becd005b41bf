namespace Game;

/// <summary>Raises an event once, some time after it was asked to.</summary>
public class WaitCallback : Component
{
    public bool m_AutoStart;
    public float m_WaitTime = 1;
    public Signal OnWaitComplete = new();

    /// <summary>Begins to wait, anew if it was waiting.</summary>
    public void StartWait()
    {
        this.Cancel(OnComplete);
        this.After(m_WaitTime, OnComplete);
    }

    protected override void OnStart()
    {
        if (m_AutoStart) StartWait();
    }

    void OnComplete() => OnWaitComplete.Raise();
}
