namespace Game;

/// <summary>Debounces quick clicks: counts them, and reports them together when they pause.</summary>
public class UIContinuousClickButton : CountingButton
{
    /// <summary>The pause that ends a batch.</summary>
    public float m_Interval = .5f;

    public void OnClicked()
    {
        if (!MayCount)
        {
            DoSend();
            return;
        }
        this.Cancel(DoSend);
        this.After(m_Interval, DoSend);
        Count();
    }

    public void DoSend() => Finish();

    protected override void OnCreated() => Owner.Get<Button>()?.Clicked.Add(OnClicked);
}
