/*
 * Counts down to a deadline once a second; expiry and a press both end in OnComplete, a press
 * after its own callback.
 */
namespace Game;

/// <summary>A button that counts the seconds of something pending. It ends when they are over or when it is pressed.</summary>
public class UIApplyingButton : Component
{
    public Text m_Time;

    int m_FinishTimestamp;
    VoidCallback? m_OnClicked;
    VoidCallback? m_OnCompelte;

    public void SetInfo(int interval, VoidCallback? onClick, VoidCallback? onComplete)
    {
        m_OnClicked = onClick;
        m_OnCompelte = onComplete;
        // A fixed end time keeps late ticks from stretching the wait.
        m_FinishTimestamp = UtcTimeStamp.Now + interval;
        this.CancelAll();
        this.Every(1, 1, UpdateTime);
        // Shows the number at once; an interval of 0 completes before SetInfo returns.
        UpdateTime();
    }

    public void UpdateTime()
    {
        int left = m_FinishTimestamp - UtcTimeStamp.Now;
        m_Time.Value = NumberText.Of(Math.Max(left, 0));
        if (left < 1) OnComplete();
    }

    public void OnClick()
    {
        m_OnClicked?.Invoke();
        OnComplete();
    }

    public void OnComplete()
    {
        // Timers stop first, so the callback may call SetInfo again and keep its new timer.
        this.CancelAll();
        m_OnCompelte?.Invoke();
    }

    /// <summary>
    /// Stops the count without calling either callback.
    /// </summary>
    public void ReSet()
    {
        this.CancelAll();
        m_Time.Value = "";
    }

    protected override void OnCreated() => Owner.Get<Button>()?.Clicked.Add(OnClick);
}
