namespace Game;

/// <summary>Gathers many small steps into one total, so that the servers are asked once.</summary>
public abstract class CountingButton : Component
{
    /// <summary>Whether one more may be added to this many.</summary>
    public delegate bool CanSend(int count);

    CanSend? m_CanSendDelegate;
    IntCallback? m_OnSend;
    IntCallback? m_FinalSend;

    public int TotalTimes { get; protected set; }

    protected bool MayCount => m_CanSendDelegate?.Invoke(TotalTimes) == true;

    /// <param name="canSendDelegate">Asked before each step.</param>
    /// <param name="onSend">Hears the count as it grows.</param>
    /// <param name="finalSend">Hears the total, also when the button is hidden first.</param>
    public void SetInfo(CanSend canSendDelegate, IntCallback? onSend, IntCallback? finalSend)
    {
        m_CanSendDelegate = canSendDelegate;
        m_OnSend = onSend;
        m_FinalSend = finalSend;
    }

    protected void Count()
    {
        int count = ++TotalTimes;
        Debugger.Log($"TrySend {count}");
        m_OnSend?.Invoke(count);
    }

    protected void Finish()
    {
        this.CancelAll();
        int total = TotalTimes;
        if (total < 1) return;
        // Forgotten first: whoever hears it may hide the button, which would report it again.
        TotalTimes = 0;
        Debugger.Log($"Final Send {total}");
        m_FinalSend?.Invoke(total);
    }

    protected override void OnDisabled() => Finish();
}
