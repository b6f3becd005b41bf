using System.Text.RegularExpressions;
using GameMessages;

namespace Game;

/// <summary>Lets a player in by password, by phone or as a tourist; then the game starts anew for that player.</summary>
public partial class AccountLoginUI : PhoneForm
{
    const float c_TimeToRead = .5f, c_LongestPause = 30;

    /// <summary>For a login by password.</summary>
    public InputField m_Account, m_Password;

    /// <summary>A login by phone sets it.</summary>
    public InputField m_NewPassword;

    /// <summary>One of them is shown.</summary>
    public SceneObject m_PasswordLogin, m_PhoneAuthCodeLogin;

    /// <summary>When the program was paused, in real seconds.</summary>
    [NonSerialized] public double currentTs;

    protected override PhoneAuthCodeReason Reason => PhoneAuthCodeReason.Login;

    /// <summary>0 for a password that is too short, up to 3; from 2 on it is strong enough.</summary>
    public static int GetPwdStrengthGrade(string? pwd)
    {
        if (string.IsNullOrEmpty(pwd) || pwd.Length < GameSettings.Inst.m_MinPasswordDigit) return 0;
        if (!Digit().IsMatch(pwd) || !Small().IsMatch(pwd) || !Capital().IsMatch(pwd)) return 1;
        return Sign().IsMatch(pwd) ? 3 : 2;
    }

    [GeneratedRegex("[0-9]")]
    private static partial Regex Digit();
    [GeneratedRegex("[a-z]")]
    private static partial Regex Small();
    [GeneratedRegex("[A-Z]")]
    private static partial Regex Capital();
    [GeneratedRegex(@"\W")]
    private static partial Regex Sign();

    public override void OnEnterUI(int param)
    {
        Forget();
        UsePasswordLogin();
    }

    public void UsePasswordLogin() => ShowPasswordLogin(true);
    public void UsePhoneAuthCodeLogin() => ShowPasswordLogin(false);

    void ShowPasswordLogin(bool show)
    {
        m_PasswordLogin.SetActive(show);
        m_PhoneAuthCodeLogin.SetActive(!show);
    }

    public void OnConfirmClicked()
    {
        if (m_PasswordLogin.ActiveSelf)
        {
            string password = m_Password.Value.Trim();
            if (password.Length < GameSettings.Inst.m_MinPasswordDigit) Tell(Localization.TipsInvalidPassword);
            else LocalPlayerDatabase.PlatformPasswordLogin(m_Account.Value.Trim(), password, true, OnPlatformLogined);
        }
        else if (m_NewPassword.Value.Trim() is var password && CheckInput(password))
            LocalPlayerDatabase.PlatformPhoneLogin(Phone, Code, password, OnPlatformLogined);
    }

    void OnPlatformLogined() => Leave(StringUtility.Format(Localization.TipsAccountAdded, StringUtility.AsText(LocalPlayerDatabase.LoginInfo?.accountName)));

    public void OnTouristClicked()
    {
        if (LocalPlayerDatabase.LoginInfo != null) DataAnalytics.ClearUserInfo();
        LocalPlayerDatabase.TouristLogin(() => Leave(Localization.MsgBoxTouristLogin));
    }

    void Leave(string tip)
    {
        Tell(tip);
        UILobby.Current?.ShowWait(false);
        this.After(c_TimeToRead, static () => Scenes.Load(IntroUI.SceneName));
    }

    /// <summary>Nobody else is to find what was written.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused) currentTs = Clock.RealTime;
        else if (Clock.RealTime - currentTs > c_LongestPause) Forget();
    }

    void Forget() => m_Account.Value = m_Password.Value = m_NewPassword.Value = "";

    public override void OnExitUI() => Forget();
}
