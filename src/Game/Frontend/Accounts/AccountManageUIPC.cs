using GameMessages;
using static Game.LocalPlayerDatabase;
using PlatformID = GameMessages.PlatformID;

namespace Game;

/// <summary>The account page on a desktop, where the player changes between the accounts that this device remembers.</summary>
public class AccountManageUIPC : AccountPage
{
    const int c_Youngest = 3, c_Oldest = 99;

    /// <summary>One is shown: the account, or the form that binds it to a phone.</summary>
    public SceneObject m_Bind, m_Bound;

    /// <summary>Leads a tourist to that form.</summary>
    public SceneObject m_Become;

    /// <summary>The remembered accounts, the present one first; the last option adds one.</summary>
    public Dropdown m_AccountDropdown;

    /// <summary>Around them, and what stands there where a shop or hall logs in with its own account alone.</summary>
    public SceneObject m_Switch, m_Locked;
    public Dropdown m_Dropdown;

    /// <summary>What the choice of ages shows.</summary>
    public Text m_Age;
    public UIPopup m_AccountLogin;

    /// <summary>Shown to each player once.</summary>
    public SceneObject m_Tips;

    protected override string Age
    {
        get => m_Age.Value;
        set
        {
            // An age from elsewhere may not be among those that one can choose.
            int index = m_Dropdown.Options.FindIndex(option => option.Text == value);
            if (index < 0) m_Dropdown.Options.Insert(index = 0, new() { Text = value });
            m_Dropdown.SetSilently(index);
        }
    }

    protected override void OnCreated() => m_Dropdown.SetOptions(Enumerable.Range(c_Youngest, c_Oldest - c_Youngest + 1).Select(static age => age.ToString()));

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        string told = LocalDataCenter.MyRoleID + "_ChangeAccountNameTips";
        m_Tips.SetActive(!Disabled(AccountShowStatus.DisableSwitchAccount) && Store.Get(told, "") == "");
        Store.Set(told, "true");
        Store.Flush();
    }

    public override void UpdateContent()
    {
        base.UpdateContent();
        ShowBinding(false);
        m_Become.SetActive(IsTourist && !Disabled(AccountShowStatus.DisableAccountBindPhone));
        m_Locked.SetActive(Disabled(AccountShowStatus.DisableSwitchAccount));
        m_Switch.SetActive(!m_Locked.ActiveSelf);
        ShowAccounts();
    }

    /// <summary>The present account comes first, even when it isn't remembered, as a renamed tourist's isn't.</summary>
    static List<string> Accounts => [.. HistoryAccounts.Select(static account => account.accountName).Prepend(LoginInfo?.accountName ?? "").Distinct()];

    void ShowAccounts()
    {
        Sprite? delete = m_AccountDropdown.Row?.Picture?.Sprite;
        m_AccountDropdown.SetOptions([.. Accounts, Localization.AddAccount]);
        for (int i = 1; i < Accounts.Count; i++) m_AccountDropdown.Options[i].Image = delete;
    }

    void ShowBinding(bool show)
    {
        m_Bind.SetActive(show);
        m_Bound.SetActive(!show);
    }

    public void OnBecomeButtonClicked() => ShowBinding(true);
    public void OnBindButtonClicked() => Bind(strong: false);
    protected override void OnSexOrAgeChanged() => Tell(Localization.ChangeSuccess);

    public void OnBackClicked()
    {
        ForgetPassword();
        ShowBinding(false);
    }

    public void OnSwitchAccount()
    {
        int chosen = m_AccountDropdown.Value;
        if (chosen == 0) return;
        if (chosen >= Accounts.Count)
        {
            m_AccountDropdown.SetSilently(0);
            UILobby.Current?.Popup(m_AccountLogin);
            return;
        }
        string name = Accounts[chosen];
        UILobby.Ask(StringUtility.Format(Localization.MsgBoxSwitchAccount, StringUtility.AsText(name)), () => SwitchAccount(name), () => m_AccountDropdown.SetSilently(0));
    }

    public void SwitchAccount(string accountName)
    {
        if (FindHistoryAccount(accountName) is not { } account) return;
        if (account.pfID == PlatformID.Official) PlatformAutoLogin(account.accountName, account.loginKey, TellWho, ShowAccounts);
        else if (account.pfID == PlatformID.Tourist) TouristLogin(TellWho, ShowAccounts);
    }

    static void TellWho() => Tell(StringUtility.Format(Localization.TipsAccountSwitched, StringUtility.AsText(LoginInfo?.accountName)));

    /// <summary>The mark in an account's row; the present account has none.</summary>
    public void OnDeleteAccount(string text)
    {
        if (Accounts[0] == text) return;
        m_AccountDropdown.Close();
        UILobby.Ask(StringUtility.Format(Localization.MsgBoxDeleteAccount, StringUtility.AsText(text)), () => DeleteHistoryAccount(text));
    }
}
