namespace Game;

/// <summary>A banner that shows for some seconds. Its template has the entrance.</summary>
public abstract class BroadcastItem : Component
{
    public Text m_Message;

    public bool Moving => Owner.ActiveSelf;

    public void StartShow(float duration)
    {
        Owner.SetActive(true);
        this.RenewScope().After(duration, OnTimeOver);
    }

    public void ForceFinishShowing() => Owner.SetActive(false);

    protected virtual void OnTimeOver() => ForceFinishShowing();

    /// <summary>A broadcast's timer ends when whatever it stands in is hidden, so it must not come back with that.</summary>
    protected override void OnDisabled() => ForceFinishShowing();
}
