namespace Game;

/// <summary>A form in which the player types the phone's number too.</summary>
public abstract class PhoneForm : CodeForm
{
    public InputField m_Phone;

    protected override string Phone => m_Phone.Value.Trim();

    /// <summary>Whether phone, code and password can be what they should; if not, the player reads why.</summary>
    protected bool CheckInput(string password, bool strong = true) => Passes(PhoneFault ?? CodeFault ?? PasswordFault(password)
        ?? (strong && AccountLoginUI.GetPwdStrengthGrade(password) < 2 ? Localization.TipsWeakPassword : null));
}
