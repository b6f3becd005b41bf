namespace Game;

/// <summary>Asks before a task is exchanged for another.</summary>
public class ConfirmRefreshTaskFree : Component, IConfirmDialog
{
    VoidCallback? m_OnSuccess;

    public virtual void ShowConfirmInfo(Confirmation info) => m_OnSuccess = info.OnSuccess;

    public void OnSuccess()
    {
        VoidCallback? agreed = m_OnSuccess;
        m_OnSuccess = null;
        Owner.Get<UIPopup>()!.GoBack();
        agreed.Raise();
    }
}
