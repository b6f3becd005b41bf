namespace Game;

/// <summary>Asks before the wishes on the list are lost.</summary>
public abstract class WishQuestion : Component
{
    public VoidCallback? m_Confirm { get; set; }

    public void OnConfirm()
    {
        VoidCallback? confirm = m_Confirm;
        OnCancel();
        confirm.Raise();
    }

    public void OnCancel()
    {
        m_Confirm = null;
        Owner.Get<UIPopup>()?.GoBack();
    }
}
