namespace Game;

/// <summary>Asks whether the player really wants to apply for the end of the account.</summary>
public class ConfirmogOffUI : Component, IConfirmDialog
{
    VoidCallback? m_OnConfirm;

    public void ShowConfirmInfo(Confirmation info) => m_OnConfirm = info.OnSuccess;

    public void OnSuccess()
    {
        UILobby.Current?.GoBack();
        m_OnConfirm.Raise();
    }
}
