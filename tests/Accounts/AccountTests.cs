/*
 * Follows one tourist account through its binding to a phone and through the ways back into it: by
 * the remembered key, by a phone code, and after the game has run with other data or other
 * servers. The tests note the role at the start, restart the game or load the intro scene again,
 * and compare the role afterwards. Restarts change files and addresses only while the game is off.
 * The waits for idle requests keep one login from running into the next step.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using PlatformID = GameMessages.PlatformID;

namespace Tests;

/// <summary>A tourist binds a phone, and finds back by it.</summary>
public class AccountTests() : PlayingTest(Backend.Scenario.Beginner)
{
    const int c_AutoLogin = 50002;
    const string c_Phone = "13800000001", c_Password = "Sweet1bean";

    /// <summary>In the last message that the simulated phone got.</summary>
    internal static string LastCode => string.Concat(SimulatedPhone.LastMessage.Where(char.IsAsciiDigit));

    static void Write(PhoneForm form, string phone, string code) => (form.m_Phone.Value, form.m_PhoneAuthCode.Value) = (phone, code);

    /// <summary>
    /// Binds without the page, for tests that only need the result. The code must have arrived
    /// before it is read. The phone may show in the player's data while the login still runs, so
    /// some callers wait for that too.
    /// </summary>
    void BindPhone()
    {
        LocalPlayerDatabase.PlatformPhoneAuthCode(c_Phone, PhoneAuthCodeReason.Register);
        Wait(1);
        LocalPlayerDatabase.PlatformBind(VirtualUniqueDeviceID.ID, c_Phone, LastCode, c_Password, PlatformID.Tourist);
        Until("the account is bound", static () => LocalPlayerDatabase.PlayerInfo?.phone == c_Phone);
    }

    [Fact]
    public void A_bound_account_comes_back_by_itself_and_by_its_phone()
    {
        StartGame();
        uint role = LocalPlayerDatabase.LoginInfo!.roleID;

        Lobby.GoToPage(Templates.Find(nameof(AccountManageUIPC))!.Get<UIPage>());
        AccountManageUIPC page = Lobby.CurrentPage()!.Owner.Get<AccountManageUIPC>()!;
        Assert.True(page.m_Become.Active);
        page.OnBecomeButtonClicked();
        Wait(.5);
        // Escape closes only the form for binding; the page with the account stays.
        Type(Key.Escape);
        Until("the account is shown again", () => page.m_Bound.Active, 1);
        page.OnBecomeButtonClicked();
        // Ten digits are one too few, so no code is sent and the button stays usable.
        Write(page, "1380000000", "");
        page.OnPhoneAuthCodeClicked();
        Wait(1);
        Assert.True(page.m_AuthCodeButton.Interactable);
        Write(page, c_Phone, "0000");
        page.OnPhoneAuthCodeClicked();
        Until("the code is sent", () => !page.m_AuthCodeButton.Interactable);
        page.m_Password.Value = c_Password;
        // Makes the password readable, so that the check after the binding can prove that it is
        // hidden again as well as emptied.
        page.OnToggleShowPassword();
        page.OnBindButtonClicked();
        Until("the wrong code is refused", static () => GameHttpManager.Inst!.IsIdle);
        // After a wrong code the form is still there, with the page on top, and can be sent again.
        Assert.True(Lobby.Top!.Owner == page.Owner && page.m_Password.Owner.Active);
        Write(page, c_Phone, LastCode);
        page.OnBindButtonClicked();
        Until("the account is bound", static () => LocalPlayerDatabase.LoginPlatformID == PlatformID.Official
            && LocalPlayerDatabase.PlayerInfo?.phone == c_Phone);
        Assert.True(page.m_Bound.Active && !page.m_Become.Active && page.m_BoundPhoneText.Value == c_Phone);
        Until("the login is over", static () => GameHttpManager.Inst!.IsIdle);
        Assert.Equal(("", InputKind.Password), (page.m_Password.Value, page.m_Password.Kind));
        // The button was dead since the code was sent, and comes back by itself after the waiting
        // time.
        Wait(62, frame: .25);
        Assert.True(page.m_AuthCodeButton.Interactable);
        GameLobbyUI lobby = GameLobbyUI.Inst!;
        Lobby.GoBack();
        // Comparing with the lobby noted before shows that it was really built anew and not just
        // uncovered.
        Until("the home opens anew, with all that the login has cleared", () => GameLobbyUI.Inst is { mLobbyHome: not null } now && now != lobby);

        // From the intro scene the game logs in by the key it remembers, with no form in between.
        Scenes.Replace(IntroUI.SceneName);
        UntilLobby();
        Assert.Equal((role, PlatformID.Official), (LocalPlayerDatabase.LoginInfo!.roleID, LocalPlayerDatabase.LoginPlatformID));

        // A key that the server no longer takes.
        Servers.Faults[c_AutoLogin] = new Fault(FaultKind.Refuse, Code: 1234);
        Scenes.Replace(IntroUI.SceneName);
        Press("Close");
        Until("the player is asked again", static () => Lobby.CurrentPopup()?.Owner.Get<AccountLoginUI>() is { Running: true });
        // Has to go before the login below, as the game then starts anew and logs in by its key
        // again.
        Servers.Faults.Clear();
        AccountLoginUI login = Lobby.CurrentPopup()!.Owner.Get<AccountLoginUI>()!;
        login.UsePhoneAuthCodeLogin();
        Write(login, c_Phone, LastCode);
        login.m_NewPassword.Value = c_Password;
        login.OnConfirmClicked();
        Until("the game starts anew", static () => Scenes.Active.Name == IntroUI.SceneName);
        UntilLobby();
        Assert.Equal(role, LocalPlayerDatabase.LoginInfo!.roleID);
    }

    [Fact]
    public void Whose_world_is_gone_reads_so_before_the_account_is_asked_for()
    {
        StartGame();
        BindPhone();
        // Requests still under way could write to the server's files or fail once these are
        // deleted.
        Until("the login is over", static () => GameHttpManager.Inst!.IsIdle && WebRequest.RunningCount == 0);
        // Deletes the servers' worlds but not what the device remembers, so the game comes back
        // with a login that no world knows.
        Restart(whileOff: static () => Array.ForEach(Directory.GetFiles(Files.Place("servers")), File.Delete));
        Scenes.Replace(IntroUI.SceneName);
        Until("the player is told", static () => Message == Localization.SaveMissing);
        Press("Ok");
        Top<AccountLoginUI>();
    }

    [Fact]
    public void Who_has_looked_into_an_editor_is_still_logged_in()
    {
        StartGame();
        BindPhone();
        uint role = LocalPlayerDatabase.LoginInfo!.roleID;

        // With its data kept apart the game doesn't find the remembered login, so the editor runs
        // under another role.
        Restart(whileOff: static () => Files.KeepApart());
        EditorStage.Open("config");
        Until("the editor is open", static () => UILobby.Current?.Top?.Owner.Get<ConfigMakerUI>() != null);
        Assert.NotEqual(role, LocalPlayerDatabase.LoginInfo!.roleID);

        // The data folder is put back while the game is off, so that the next start reads the old
        // login.
        Restart(whileOff: static () => Files.Data = Files.Home);
        Scenes.Replace(IntroUI.SceneName);
        UntilLobby();
        Assert.Equal((role, PlatformID.Official), (LocalPlayerDatabase.LoginInfo!.roleID, LocalPlayerDatabase.LoginPlatformID));
    }

    [Fact]
    public void A_visit_to_other_servers_gives_away_no_account_and_changes_nothing_at_home()
    {
        StartGame();
        BindPhone();
        (uint role, string device) = (LocalPlayerDatabase.LoginInfo!.roleID, VirtualUniqueDeviceID.ID);

        using BackendServer others = BackendServer.Start(Files.Place("others"), scenario: Backend.Scenario.Beginner);
        // Address and data folder change together: with the home folder, the other servers would
        // be offered the home account and its device.
        RestartGame(() =>
        {
            GameServer.Address = others.Address;
            Files.KeepApart("visits");
        });
        StartGame();
        Assert.NotEqual(device, VirtualUniqueDeviceID.ID);

        // Both go back together as well, and the login at home must work as if there had been no
        // visit.
        RestartGame(() =>
        {
            GameServer.Address = Servers.Address;
            Files.Data = Files.Home;
        });
        Scenes.Replace(IntroUI.SceneName);
        UntilLobby();
        Assert.Equal((role, PlatformID.Official), (LocalPlayerDatabase.LoginInfo!.roleID, LocalPlayerDatabase.LoginPlatformID));
    }

    /// <summary>
    /// Five characters give 0 whatever their mixture. With six, small letters and digits give 1,
    /// and capitals added give 2. The underscore adds nothing, while the hyphen lifts the grade to
    /// 3.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("Ab1cd", 0)]
    [InlineData("abc123", 1)]
    [InlineData("Abc123", 2)]
    [InlineData("Abc_123", 2)]
    [InlineData("Abc-123", 3)]
    public void Passwords_are_as_strong_as_their_mixture(string password, int grade) => Assert.Equal(grade, AccountLoginUI.GetPwdStrengthGrade(password));
}
