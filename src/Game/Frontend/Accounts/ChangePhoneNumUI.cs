using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Moves the account to another phone: the player proves the old number, then the new one.</summary>
public class ChangePhoneNumUI : PhoneForm, IExample
{
    /// <summary>The captions of the two steps.</summary>
    public SceneObject m_TextOldPhone, m_TextNewPhone;

    /// <summary>Null until it is proven. The servers check it again with the new one.</summary>
    (string Phone, string Code)? m_Old;

    protected override PhoneAuthCodeReason Reason => m_Old == null ? PhoneAuthCodeReason.VerifyOldPhone : PhoneAuthCodeReason.VerifyNewPhone;

    /// <summary>The old number isn't a new one. It gets no second code either, which would replace the one that proves it.</summary>
    protected override string? PhoneFault => Phone == m_Old?.Phone ? Localization.TipsSamePhone : base.PhoneFault;

    public override void OnEnterUI(int param) => BeginStep(null);
    public override void OnExitUI() => BeginStep(null);

    public void OnClickOKBtn()
    {
        if (Passes(PhoneFault ?? CodeFault)) VerifyPhoneNum(Phone, Code);
    }

    public void VerifyPhoneNum(string phoneNum, string authCode)
    {
        PlatformRequestVerifyChangePhoneNum request = new() { authCodeReason = (int)Reason, roleID = LocalDataCenter.MyRoleID };
        (request.phoneOld, request.phoneAuthCodeOld) = m_Old ?? (phoneNum, authCode);
        if (m_Old == null)
        {
            Opening.Send(request, _ =>
            {
                BeginStep((phoneNum, authCode));
                Tell(Localization.TipsVerifyOldPhoneSucc);
            });
            return;
        }
        (request.phoneNew, request.phoneAuthCodeNew) = (phoneNum, authCode);
        GameHttpManager.Inst?.Send(request, _ => UILobby.Tell(Localization.TipsVerifyNewPhoneSucc, () => OnChanged(phoneNum)));
    }

    void OnChanged(string phone)
    {
        PlayerInfo?.phone = phone;
        OnPlayerInfoChanged.Raise();
        Owner.Get<UIPopup>()?.GoBack();
    }

    void BeginStep((string, string)? old)
    {
        m_Old = old;
        m_TextOldPhone.SetActive(old == null);
        m_TextNewPhone.SetActive(old != null);
        m_Phone.Value = m_PhoneAuthCode.Value = "";
        AllowNewCode();
    }

    IEnumerable<ExampleState> IExample.States => [new("new", () => BeginStep(("", "")))];
}
