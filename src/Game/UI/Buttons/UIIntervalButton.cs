/*
 * Runs the callback on a press, then refuses presses until a stored end time has passed.
 * UpdateTime redraws the remaining seconds each second and calls Reset at zero; disabling the
 * button also resets it, which ends the wait early.
 */
namespace Game;

/// <summary>After a press the button takes its second look, which counts the seconds until it may be pressed again.</summary>
public class UIIntervalButton : Component
{
    public enum Look { Ready, Waiting }

    public Text m_Countdown;

    VoidCallback? m_OnClicked;
    int m_Interval;
    int m_NextRefreshTimestamp;

    UIState<Look>? m_Look;

    public void SetInfo(int interval, VoidCallback? onClicked)
    {
        m_Interval = interval;
        m_OnClicked = onClicked;
    }

    public void OnClicked()
    {
        if (UtcTimeStamp.Now < m_NextRefreshTimestamp) return;
        m_OnClicked?.Invoke();
        // The callback may have disabled the button, and a wait started now would come after the
        // Reset of OnDisabled.
        if (m_Look == null || !Running) return;
        m_Look.State = Look.Waiting;
        m_NextRefreshTimestamp = UtcTimeStamp.Now + m_Interval;
        if (m_Interval <= 0) return;
        this.Cancel(UpdateTime);
        this.Every(1, 1, UpdateTime);
        UpdateTime();
    }

    public void UpdateTime()
    {
        int left = m_NextRefreshTimestamp - UtcTimeStamp.Now;
        // An interval of 5 shows 5 down to 1, and at 0 the button is ready.
        if (left < 1) Reset();
        else m_Countdown.Value = NumberText.Of(left);
    }

    public void Reset()
    {
        m_NextRefreshTimestamp = 0;
        this.Cancel(UpdateTime);
        m_Look?.State = Look.Ready;
    }

    protected override void OnCreated()
    {
        m_Look = Owner.Get<UIStateItem>()?.By<Look>();
        Owner.Get<Button>()?.Clicked.Add(OnClicked);
    }

    protected override void OnDisabled() => Reset();
}
