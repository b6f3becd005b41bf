namespace Game;

/// <summary>Where a name and an identity number are typed. Neither outlives the form.</summary>
public class IdentityFields : Component
{
    public InputField m_NameTxt, m_ID_Txt;
    public SceneObject m_PromptTxt;

    public string PlayerName => m_NameTxt.Value.Trim();
    public string Number => m_ID_Txt.Value.Trim();

    /// <summary>Points out a wrong number while it is typed.</summary>
    public void Verification() => m_PromptTxt.SetActive(Number != "" && !IdentityNumber.IsValid(Number));

    /// <summary>Has both sent if they are fit for it. A minor's number is asked about: it can't be taken back.</summary>
    public void Submit(UIScope opening, VoidCallback send)
    {
        if (!Check()) return;
        if (IdentityNumber.IsAdult(Number, UtcTimeStamp.NowDateTime)) send();
        else UILobby.Current?.ShowMessageBoxYesNo(Localization.RealNameOfMinor, Localization.MsgBoxConfirm, Localization.MsgBoxCancel,
            Localization.MsgBoxTitle, opening.Guard(send));
    }

    /// <summary>If they aren't fit to be sent, a tip says why.</summary>
    bool Check()
    {
        string? fault = PlayerName == "" || Number == "" ? Localization.RealNameRegisterNone
            : IdentityNumber.IsValid(Number) ? null : Localization.RealNameRegisterVerificationError;
        if (fault != null) UILobby.Current?.ShowTips(fault);
        return fault == null;
    }

    public void Clear()
    {
        m_NameTxt.Value = m_ID_Txt.Value = "";
        Verification();
    }
}
