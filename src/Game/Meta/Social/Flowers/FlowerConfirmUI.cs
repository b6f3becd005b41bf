namespace Game;

/// <summary>Asks before a small price is paid, and can be told not to ask again on this device.</summary>
public abstract class SmallPriceQuestion : UIEventListener
{
    public Toggle m_RememberToggle;
    public Text m_Text;

    [NonSerialized] public VoidCallback? OnConfirmed;

    protected abstract string SettingKey { get; }
    protected abstract string Question { get; }

    /// <summary>A tick that was set in a question with no for an answer is not there in the next.</summary>
    public override void OnEnterUI(int param) => (m_Text.Value, m_RememberToggle.IsOn) = (Question, false);

    public void OnConfirmedClicked()
    {
        if (Opening.Ended) return;
        Store.Set(SettingKey, m_RememberToggle.IsOn ? 1 : 0);
        Owner.Get<UIPopup>()?.GoBack();
        OnConfirmed.Raise();
    }
}

/// <summary>Names the price of a flower before it is sent.</summary>
public class FlowerConfirmUI : SmallPriceQuestion
{
    const string c_AutoConfirm = "FlowerAutoConfirm";

    protected override string SettingKey => c_AutoConfirm;
    protected override string Question => StringUtility.Format(Localization.FlowerConfirmFormat, FlowerButton.Price);

    public static bool IsFlowerAutoConfirm() => Store.Get(c_AutoConfirm, 0) != 0;
}
