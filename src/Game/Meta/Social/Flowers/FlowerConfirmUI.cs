namespace Game;

/// <summary>Names the price of a flower before it is sent, until the player no longer wants to be asked.</summary>
public class FlowerConfirmUI : UIEventListener
{
    const string c_AutoConfirm = "FlowerAutoConfirm";

    public Toggle m_RememberToggle;
    public Text m_Text;

    [NonSerialized] public VoidCallback? OnConfirmed;

    public static bool IsFlowerAutoConfirm() => Store.Get(c_AutoConfirm, 0) != 0;

    public override void OnEnterUI(int param) => m_Text.Value = StringUtility.Format(Localization.FlowerConfirmFormat, FlowerButton.Price);

    public void OnConfirmedClicked()
    {
        if (Opening.Ended) return;
        Store.Set(c_AutoConfirm, m_RememberToggle.IsOn ? 1 : 0);
        Owner.Get<UIPopup>()?.GoBack();
        OnConfirmed.Raise();
    }
}
