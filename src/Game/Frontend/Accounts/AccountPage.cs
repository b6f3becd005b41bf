using System.Globalization;
using GameMessages;
using static Game.LocalPlayerDatabase;
using PlatformID = GameMessages.PlatformID;

namespace Game;

/// <summary>What the account pages of phone and desktop share: who the player is, and a phone and password for a tourist.</summary>
public abstract class AccountPage : PhoneForm
{
    /// <summary>Shut while the password is hidden.</summary>
    public enum Eye { Shut, Open }

    public HeadItem m_Head;
    public Text m_Account, m_BoundPhoneText;
    public Toggle m_ToggleMale, m_ToggleFemale;
    public InputField m_Password;
    public SceneObject m_RedPointAccount;

    /// <summary>For an account that has a phone and a password.</summary>
    public SceneObject m_ChangePhoneNumBtn, m_ChangePasswordBtn;

    public UIState<Eye> m_Eye;

    /// <summary>The values that were last shown or sent, to tell whether the player has changed them.</summary>
    [NonSerialized] public int m_LastSex, m_LastAge;

    protected override PhoneAuthCodeReason Reason => PhoneAuthCodeReason.Register;

    /// <summary>As it is written on the page.</summary>
    protected abstract string Age { get; set; }

    protected static bool IsTourist => LoginPlatformID == PlatformID.Tourist;
    protected static bool Disabled(AccountShowStatus what) => LocalDataCenter.TestAccountShowStatusFlag(what);

    protected override void OnStart()
    {
        UpdateBoundContent();
        UIScope life = new(this);
        life.Listen(ref OnHistoryAccountsChanged, UpdateContent);
        life.Listen(ref OnPlayerInfoChanged, UpdateBoundContent);
    }

    public override void OnEnterUI(int param)
    {
        SetPrefValue(AccountButton.SeenKey, true);
        UpdateContent();
    }

    public override void OnExitUI() => ForgetPassword();

    /// <summary>Shows what this account can do.</summary>
    public virtual void UpdateContent()
    {
        ShowRedPoint();
        m_ChangePhoneNumBtn.SetActive(!IsTourist && !Disabled(AccountShowStatus.DisableAccountBindPhone));
        m_ChangePasswordBtn.SetActive(LoginPlatformID == PlatformID.Official);
    }

    /// <summary>Shows the player's data.</summary>
    public virtual void UpdateBoundContent()
    {
        if (PlayerInfo is not { publicInfo: { } mine } player) return;
        m_Head.SetInfo(LocalDataCenter.MyRoleID, mine);
        m_Account.Value = LoginInfo?.accountName;
        m_BoundPhoneText.Value = player.phone;
        (m_LastSex, m_LastAge) = (mine.sex, mine.age);
        Age = mine.age.ToString();
        (m_LastSex == 0 ? m_ToggleMale : m_ToggleFemale).IsOn = true;
        ShowRedPoint();
    }

    /// <summary>Who has come some way should not lose it.</summary>
    void ShowRedPoint() => m_RedPointAccount.SetActive(AccountButton.IsUnbound);

    public void OnChangeSexOrAge()
    {
        if (Age == "")
        {
            Age = m_LastAge.ToString();
            return;
        }
        int.TryParse(Age, NumberStyles.Integer, CultureInfo.InvariantCulture, out int age);
        (int sex, age) = (m_ToggleMale.IsOn ? 0 : 1, Math.Max(age, 0));
        if ((sex, age) == (m_LastSex, m_LastAge)) return;
        (m_LastSex, m_LastAge) = (sex, age);
        ChangeSexAndAge(sex, age, OnSexOrAgeChanged, UpdateBoundContent);
    }

    protected virtual void OnSexOrAgeChanged() { }

    public void OnToggleShowPassword() => ShowPassword(m_Password.Kind == InputKind.Password);

    void ShowPassword(bool show)
    {
        m_Password.Kind = show ? InputKind.Any : InputKind.Password;
        m_Eye.State = show ? Eye.Open : Eye.Shut;
    }

    /// <summary>The next one at this machine must not find it.</summary>
    protected void ForgetPassword()
    {
        m_Password.Value = m_PhoneAuthCode.Value = "";
        ShowPassword(false);
    }

    protected void Bind(bool strong)
    {
        string password = m_Password.Value.Trim();
        if (!CheckInput(password, strong)) return;
        string id = AndroidSDKAdapter.ChannelName == AndroidSDKAdapter.VivoChannel ? AndroidSDKAdapter.OpenID : VirtualUniqueDeviceID.ID;
        PlatformBind(id, Phone, Code, password, PlatformID.Tourist, () =>
        {
            ForgetPassword();
            Tell(Localization.TipsAccountBound);
            Tell(Localization.RegisterDiamondReward);
        });
    }
}
