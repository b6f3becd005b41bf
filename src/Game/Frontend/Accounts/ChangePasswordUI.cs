using GameMessages;

namespace Game;

/// <summary>Sets a new password, for a code that is sent to the account's phone.</summary>
public class ChangePasswordUI : CodeForm, IExample
{
    public Text m_Phone;
    public InputField m_NewPassword;

    protected override string Phone => m_Phone.Value;
    protected override PhoneAuthCodeReason Reason => PhoneAuthCodeReason.ChangePassword;

    /// <summary>The servers have taken this number before, whatever its length.</summary>
    protected override string? PhoneFault => Phone == "" ? Localization.TipsInvalidPhone : null;

    public override void OnEnterUI(int param) => m_Phone.Value = LocalPlayerDatabase.PlayerInfo?.phone ?? "";

    public override void OnExitUI()
    {
        m_NewPassword.Value = m_PhoneAuthCode.Value = "";
        AllowNewCode();
    }

    public void OnConfirmClicked()
    {
        // The login trims it too.
        string password = m_NewPassword.Value.Trim();
        if (!Passes(PasswordFault(password) ?? CodeFault)) return;
        LocalPlayerDatabase.ChangePassword(password, Phone, Code, () =>
        {
            Tell(Localization.TipsPasswordChanged);
            Owner.Get<UIPopup>()?.GoBack();
        });
    }

    void IExample.ShowExample() => m_Phone.Value = "13800000001";
}
