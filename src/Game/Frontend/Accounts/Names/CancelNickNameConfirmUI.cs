namespace Game;

/// <summary>Says that the player's name is taken, and leads to a new one. It closes together with that popup.</summary>
public class CancelNickNameConfirmUI : UIEventListener
{
    public UIPopup m_ChangeAccountNameUI;

    public override void OnEnterUI(int param) => Owner.Get<CanvasGroup>()?.Alpha = 1;

    public void OnConfirm()
    {
        Owner.Get<CanvasGroup>()?.Alpha = 0;
        UILobby.Current?.Open(m_ChangeAccountNameUI)?.OnCloseOnce = () => Owner.Get<UIPopup>()?.GoBack();
    }
}
