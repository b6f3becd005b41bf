using GameMessages;

namespace Game;

/// <summary>A screen on which the player proves a phone number by the code that is sent to it.</summary>
public abstract class PhoneForm : UIEventListener
{
    const int c_SecondsBetweenCodes = 60;

    public InputField m_Phone, m_PhoneAuthCode;
    public Button m_AuthCodeButton;

    /// <summary>Says when the next code can be sent.</summary>
    public Text? m_TimeLimit;
    [NonSerialized] public int timeIndex = c_SecondsBetweenCodes;

    protected string Phone => m_Phone.Value.Trim();
    protected string Code => m_PhoneAuthCode.Value.Trim();
    protected abstract PhoneAuthCodeReason Reason { get; }

    public void OnPhoneAuthCodeClicked()
    {
        if (Phone.Length != GameSettings.Inst.m_PhoneDigit) Tell(Localization.TipsInvalidPhone);
        else LocalPlayerDatabase.PlatformPhoneAuthCode(Phone, Reason, () =>
        {
            Tell(Localization.TipsPhoneAuthCodeSent);
            m_AuthCodeButton.Interactable = false;
            this.Every(0, 1, CountDown);
        });
    }

    /// <summary>Whether phone, code and password can be what they should; if not, the player reads why.</summary>
    protected bool CheckInput(string password, bool strong = true)
    {
        GameSettings settings = GameSettings.Inst;
        string? fault = Phone.Length != settings.m_PhoneDigit ? Localization.TipsInvalidPhone
            : Code.Length != settings.m_PhoneAuthDigit ? Localization.TipsInvalidPhoneAuthCode
            : password.Length < settings.m_MinPasswordDigit ? Localization.TipsInvalidPassword
            : strong && AccountLoginUI.GetPwdStrengthGrade(password) < 2 ? Localization.TipsWeakPassword
            : null;
        if (fault != null) Tell(fault);
        return fault == null;
    }

    protected static void Tell(string tip) => UILobby.Current?.ShowTips(tip);

    void CountDown()
    {
        if (timeIndex > 0)
        {
            m_TimeLimit?.Value = $"{timeIndex}{Localization.Second}";
            timeIndex--;
            return;
        }
        this.Cancel(CountDown);
        m_AuthCodeButton.Interactable = true;
        timeIndex = c_SecondsBetweenCodes;
        m_TimeLimit?.Value = Localization.TipsGetAutoCode;
    }
}
