namespace Game;

/// <summary>Asks before a task is exchanged for another.</summary>
public class ConfirmRefreshTaskFree : Component, IConfirmDialog
{
    VoidCallback? m_OnSuccess;

    public virtual void ShowConfirmInfo(Confirmation info) => m_OnSuccess = info.OnSuccess;

    public void OnSuccess()
    {
        VoidCallback? agreed = Events.Take(ref m_OnSuccess);
        Owner.Get<UIPopup>()!.GoBack();
        agreed.Raise();
    }
}
