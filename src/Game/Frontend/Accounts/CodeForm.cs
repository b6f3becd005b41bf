/*
 * Holds what the forms with a phone code share: sending the code, the wait before the next one and
 * the checks of the input. A subclass supplies Phone and Reason. When a code has been sent, the
 * button is locked and CountTime ticks until AllowNewCode unlocks it; subclasses call AllowNewCode
 * too when they are left or start over.
 */
using GameMessages;

namespace Game;

/// <summary>A screen on which the player proves a phone number by the code that is sent to it.</summary>
public abstract class CodeForm : UIEventListener
{
    const int c_SecondsBetweenCodes = 60;

    public InputField m_PhoneAuthCode;
    public Button m_AuthCodeButton;

    /// <summary>Says when the next code can be sent.</summary>
    public Text? m_TimeLimit;
    [NonSerialized] public int timeIndex = c_SecondsBetweenCodes;

    protected abstract string Phone { get; }
    protected abstract PhoneAuthCodeReason Reason { get; }
    protected string Code => m_PhoneAuthCode.Value.Trim();

    protected virtual string? PhoneFault => Phone.Length == GameSettings.Inst.m_PhoneDigit ? null : Localization.TipsInvalidPhone;
    protected string? CodeFault => Code.Length == GameSettings.Inst.m_PhoneAuthDigit ? null : Localization.TipsInvalidPhoneAuthCode;
    protected static string? PasswordFault(string password) => password.Length >= GameSettings.Inst.m_MinPasswordDigit ? null
        : Localization.TipsInvalidPassword;

    public void OnPhoneAuthCodeClicked()
    {
        if (!Passes(PhoneFault)) return;
        LocalPlayerDatabase.PlatformPhoneAuthCode(Phone, Reason, () =>
        {
            Tell(Localization.TipsPhoneAuthCodeSent);
            m_AuthCodeButton.Interactable = false;
            this.Every(0, 1, CountTime);
        });
    }

    protected void AllowNewCode()
    {
        // The ticking stops first; a tick left over would write seconds over the caption and count
        // down a wait that has ended.
        this.Cancel(CountTime);
        m_AuthCodeButton.Interactable = true;
        timeIndex = c_SecondsBetweenCodes;
        m_TimeLimit?.Value = Localization.TipsGetAutoCode;
    }

    /// <summary>The player reads the fault, if there is one.</summary>
    protected static bool Passes(string? fault)
    {
        if (fault != null) Tell(fault);
        return fault == null;
    }

    protected static void Tell(string tip) => UILobby.Current?.ShowTips(tip);

    void CountTime()
    {
        // Counts from 60: the first tick shows 60, the 60th shows 1, and the one after it finds 0
        // and allows a new code.
        if (timeIndex < 1)
        {
            AllowNewCode();
            return;
        }
        m_TimeLimit?.Value = $"{timeIndex}{Localization.Second}";
        timeIndex--;
    }
}
