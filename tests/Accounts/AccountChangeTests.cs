/*
 * Plays the account pages of the running game against simulated servers, and checks both what the
 * player sees and what the server keeps. Most tests enter the lobby, open a page, press its
 * buttons by name and let the answer arrive with Settle before they look. Prove, Bind, Rename and
 * Apply hold the steps that several of them share. A press counts on the page that the step before
 * it has opened, so the order of the steps matters. Restart puts another scenario in place before
 * the game is entered.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;
using Progress = Game.DuvizidLogOffUI.Progress;

namespace Tests;

/// <summary>An account gets another name, password and phone, and ends.</summary>
public class AccountChangeTests : LobbyTest
{
    const string c_Phone = "13800000001", c_NewPhone = "13900000002", c_Adult = "11010519491231002X", c_Minor = "110105201801010019";

    /// <summary>
    /// Lets answers and page changes arrive. What reads their result has to come after it.
    /// </summary>
    void Settle() => Wait(1);

    void Prove(CodeForm form)
    {
        Press(form.m_AuthCodeButton.Owner);
        // The button goes dead once the code is sent. Read before that, LastCode could still be
        // the code of an earlier message.
        Until("the code is sent", () => !form.m_AuthCodeButton.Interactable);
        form.m_PhoneAuthCode.Value = AccountTests.LastCode;
    }

    void OpenAccount()
    {
        Lobby.GoToPage(Templates.Find(nameof(AccountManageUIPC))!.Get<UIPage>());
        Settle();
    }

    /// <summary>
    /// Ties the tourist to c_Phone without going through the page. The code has to arrive before it
    /// is handed on, hence the first wait; after the second, the account counts as an official one.
    /// </summary>
    void Bind()
    {
        PlatformPhoneAuthCode(c_Phone, PhoneAuthCodeReason.Register);
        Settle();
        PlatformBind("lobby", c_Phone, AccountTests.LastCode, "Sweet1bean", GameMessages.PlatformID.Tourist);
        Settle();
    }

    /// <summary>
    /// Needs a page with the rename button in front. It doesn't check that the name was taken: a
    /// refused one leaves the form on top, as the last step of the first test expects.
    /// </summary>
    void Rename(string name)
    {
        Press("ChangeAccountNameButton");
        Settle();
        OnTop<ChangeAccountNameUI>()!.m_NewAccount.Value = name;
        Press("Confirm");
        Settle();
    }

    [Fact]
    public void The_first_new_name_is_free_and_later_ones_cost_diamonds()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MySpace);
        Settle();
        ChangeAccountNameButton button = Lobby.Owner.GetBelow<ChangeAccountNameButton>()!;
        Assert.True(button.m_RedPoint.Active && button.m_Tips.Active);
        int diamonds = PlayerInfo!.diamonds;

        // Seven characters go in and six come out, as a name is cut to its greatest length. This
        // first change leaves the diamonds alone and puts out the red point.
        Rename("一二三四五六七");
        Assert.Equal(("一二三四五六", diamonds, false), (PlayerInfo.publicInfo.name, PlayerInfo.diamonds, button.m_RedPoint.Active));
        // Twelve Latin letters pass whole where only six Chinese characters did. From here on a
        // change costs 50 diamonds, in the game's copy of the account and in the server's.
        Rename("abcdefghijkl");
        Assert.Equal(("abcdefghijkl", diamonds - 50), (LoginInfo!.accountName, PlayerInfo.diamonds));
        ChangeAccount(me => Assert.Equal(diamonds - 50, me.info.diamonds));
        // The remembered login follows the new name. Single also proves that renaming has not
        // added a second tourist entry.
        Assert.Equal("abcdefghijkl", Assert.Single(HistoryAccounts, static account => account.pfID == GameMessages.PlatformID.Tourist).accountName);

        // The name is taken: the form stays.
        Rename("abcdefghijkl");
        // The refused name costs nothing: the diamonds are still down by 50 and not by 100.
        Assert.Equal((diamonds - 50, true), (PlayerInfo.diamonds, OnTop<ChangeAccountNameUI>() != null));
    }

    [Fact]
    public void Another_account_finds_the_same_events_in_the_lobby()
    {
        Restart(new Scenario { Event = "Medals" });
        EnterLobby();

        // The event has to show for the account that logs in second, not only for the one that
        // entered the lobby first.
        DoTouristLogin("another");

        Until("its home tells of the medals", static () => Scenes.Find("MedalActivityMultiple") is { Active: true });
    }

    [Fact]
    public void Who_comes_from_a_game_hall_sees_its_badge_and_is_asked_once_for_another_name()
    {
        Restart(new Scenario { Channel = "VARIZA", Player = PlayerKind.Beginner });
        StartGame();
        Settle();
        CheckPF badges = Lobby.Owner.GetBelow<CheckPF>()!;
        Assert.Equal((GameMessages.PlatformID.VARiza, true, false), (LoginPlatformID, badges.BlueVip.Active, badges.YellowVip.Active));

        // Earlier greetings have had their turn.
        ChangeAccount(me => me.greeting = Greeting.NameTaken);
        // Loads the lobby anew, so that it greets the player by the greeting just set on the
        // server.
        Scenes.Replace(UILobby.LobbyName);
        Until("the player hears of it", () => OnTop<CancelNickNameConfirmUI>() != null);
        Press("Ok");
        Settle();
        OnTop<ChangeAccountNameUI>()!.m_NewAccount.Value = "大厅来客";
        Press("Confirm");
        Settle();
        Assert.Equal(("大厅来客", true), (PlayerInfo!.publicInfo.name, Lobby.InHome));
        Scenes.Replace(UILobby.LobbyName);
        // There is no event to wait for when something must not happen, so the question gets ample
        // time to turn up before its absence is checked.
        Wait(3);
        Assert.Null(OnTop<CancelNickNameConfirmUI>());
    }

    [Fact]
    public void Who_has_taken_another_name_before_the_first_match_is_not_asked_for_one_at_the_next_login()
    {
        Restart(new Scenario { Player = PlayerKind.New });
        uint guest = LogInFromHall();
        Assert.True(IsAsked());
        // Goes straight to the server in the player's name, with no form involved: taking a name
        // has to end the question by itself.
        AskAs(guest, new HttpRequestResetAccountName { newAccountName = "大厅来客" });
        LogInFromHall();
        Assert.False(IsAsked());

        // Both logins use the same openID and so reach the same account; the second shows what the
        // new name has changed in it.
        uint LogInFromHall() => Json.Read<HttpResponseLogin>(Servers.World.Answer(
            new HttpRequestLogin { openID = "guest", pfID = (int)GameMessages.PlatformID.VARiza }))!.roleID;
        bool IsAsked() => Servers.World.AccountOf("guest")!.isNameTaken;
    }

    [Fact]
    public void Who_brings_friends_to_a_game_hall_gets_a_chest()
    {
        Restart(new Scenario { Channel = "QQZONE" });
        StartGame();
        Settle();
        Lobby.GoHome(true);
        Press("MenuButton");
        Press("HallInvitations");
        Press("ReceiveBtn");
        Until("the chest opens", static () => OnTop<BoxOpenUI>() != null);
    }

    [Fact]
    public void A_new_player_is_invited_to_take_a_name_until_the_portrait_is_pressed()
    {
        Restart(Scenario.Beginner);
        EnterLobby();
        SceneObject tip = Lobby.Owner.GetBelow<ChangeAccountNameTips>()!.m_ChangeAccountNameTips;
        // One level above the player's the tip stays away; lowered by one, to exactly the player's
        // level, it shows. The limit itself therefore counts as reached.
        Settings!.remindChangeNameLevel = PlayerInfo!.publicInfo.levelInfo.level + 1;
        // Raised by hand after each change, so that the tip is judged by the new setting.
        ModuleStatusTip.OnModuleStatusRefreshed.Raise();
        Settle();
        Assert.False(tip.ActiveSelf);
        Settings.remindChangeNameLevel--;
        ModuleStatusTip.OnModuleStatusRefreshed.Raise();
        Settle();
        Assert.True(tip.ActiveSelf);
        // The tip hangs below the portrait's button. After this click it must stay away, although
        // the level still suffices.
        tip.Parent!.Get<Button>()!.Clicked.Raise();
        ModuleStatusTip.OnModuleStatusRefreshed.Raise();
        Settle();
        Assert.False(tip.ActiveSelf);
    }

    [Fact]
    public void After_a_new_password_phone_and_name_only_those_lead_in()
    {
        EnterLobby();
        // Kept to show at the end that the new ways in lead to the same account and not to a fresh
        // one.
        uint role = LocalDataCenter.MyRoleID;
        Bind();
        OpenAccount();
        Press("ChangePassword");
        ChangePasswordUI password = OnTop<ChangePasswordUI>()!;
        Settle();
        Prove(password);
        // The blanks at both ends are not part of the password: the login further down succeeds
        // without them.
        password.m_NewPassword.Value = " 甜甜的豆蛇呀 ";
        Press("Confirm");
        Settle();

        Press("ChangePhone");
        ChangePhoneNumUI phone = OnTop<ChangePhoneNumUI>()!;
        Settle();
        // The form is gone through twice: first the old phone is proved, then the new one is, and
        // takes its place.
        foreach (string number in (string[])[c_Phone, c_NewPhone])
        {
            // In the second round the old number is tried first. It is refused with a tip, and the
            // button stays usable because no code went out.
            if (number != c_Phone)
            {
                phone.m_Phone.Value = c_Phone;
                Press(phone.m_AuthCodeButton.Owner);
                Assert.Equal((Localization.TipsSamePhone, true), (Tip, phone.m_AuthCodeButton.Interactable));
            }
            phone.m_Phone.Value = number;
            Prove(phone);
            Press("Confirm");
            Settle();
        }
        // Turns down what the box offers, which leaves the account page on top with the new
        // number.
        OnTop<UIMessageBox>()!.OnCancel();
        Settle();
        Assert.Equal(c_NewPhone, OnTop<AccountManageUIPC>()!.m_BoundPhoneText.Value);
        ChangeAccountName("新名字");
        Settle();

        HistoryAccount remembered = Assert.Single(HistoryAccounts, static account => account.pfID == GameMessages.PlatformID.Official);
        List<string> ways = [];
        PlatformAutoLogin(remembered.accountName, remembered.loginKey, () => ways.Add(remembered.accountName));
        // The old phone, the old password and a wrong password each fail. Only the remembered key
        // and the last pair may add to the list, in this order.
        foreach ((string number, string secret) in new[] { (c_Phone, "甜甜的豆蛇呀"), (c_NewPhone, "Sweet1bean"), (c_NewPhone, "六个别的汉字"), (c_NewPhone, "甜甜的豆蛇呀") })
        {
            // Lets the login before it end, so that two of them don't overlap and the order of the
            // list is certain.
            Settle();
            PlatformPasswordLogin(number, secret, true, () => ways.Add($"{number} {secret}"));
        }
        Settle();
        Assert.Equal(["新名字", $"{c_NewPhone} 甜甜的豆蛇呀"], ways);
        Assert.Equal(role, LocalDataCenter.MyRoleID);
    }

    [Fact]
    public void A_change_on_the_page_that_came_back_keeps_the_rest()
    {
        EnterLobby();
        // Older than one can choose.
        ChangeAccount(static me => me.info.publicInfo.age = 120);
        RefreshPlayerInfo();
        Settle();
        OpenAccount();
        // Going to another page and back is the point here: the account page has to fill itself
        // again before something is changed on it.
        Press("CloseAccount");
        Settle();
        Lobby.GoBack();
        Settle();
        AccountManageUIPC page = OnTop<AccountManageUIPC>()!;
        (int sex, int age) = (PlayerInfo!.publicInfo.sex, PlayerInfo.publicInfo.age);
        (sex == 0 ? page.m_ToggleFemale : page.m_ToggleMale).IsOn = true;
        Settle();
        // The sex is 0 or 1, so 1 - sex is the other one. The age of 120 must come through
        // unchanged, though the page can't offer it.
        Assert.Equal((1 - sex, age), (PlayerInfo.publicInfo.sex, PlayerInfo.publicInfo.age));
    }

    /// <summary>
    /// Takes an application from its first button to the end of the review. The first button is
    /// "Begin" for a new one and "Again" after a refusal. The page returned is the one from before
    /// it was left, and the tests read the verdict from it.
    /// </summary>
    DuvizidLogOffUI Apply(string first, string id)
    {
        Press(first);
        Press("Understood");
        DuvizidLogOffUI page = OnTop<DuvizidLogOffUI>()!;
        // Pressed before the box is ticked, the button must not lead on to the form.
        Press("Agreed");
        Assert.False(page.m_NameInput.Owner.Active);
        Press("AgreeCheck");
        Press("Agreed");
        (page.m_NameInput.Value, page.m_IDInput.Value) = ("王小明", "1234");
        // The form has to hold back the four-digit number and stay open, so that the full one can
        // be entered and sent.
        Press("Submit");
        page.m_IDInput.Value = id;
        Press("Submit");
        Settle();
        Assert.Equal(Progress.UnderReview, page.mProgressSt.State);
        Lobby.GoBack();
        // The review ends while the page is closed; opening it again brings the result.
        Wait(60, frame: .25);
        Press("CloseAccount");
        Settle();
        return page;
    }

    [Fact]
    public void An_account_ends_after_a_review_and_a_last_word()
    {
        EnterLobby();
        uint role = LocalDataCenter.MyRoleID;
        OpenAccount();
        Press("CloseAccount");
        // The first application is refused with a text that speaks of a guardian, so the second
        // has to start from "Again".
        Assert.Contains("监护人", Apply("Begin", c_Minor).m_VerifiFailedTip.Value);
        DuvizidLogOffUI page = Apply("Again", c_Adult);
        Press("Finish");
        Press("Sure");
        Settle();
        // Once the account is closed there is no way back from the page, only the exit from the
        // game.
        Assert.Equal((Progress.Closed, false), (page.mProgressSt.State, page.m_CloseBtn.Active));
        Press("Exit");
        Assert.True(Application.Quitting);
        Restart();
        EnterLobby();
        // The same device gets a new account. The old one is still found by its role, but with its
        // name, description and photos wiped.
        Assert.NotEqual(role, LocalDataCenter.MyRoleID);
        Account left = Servers.World.Change(() => Servers.World.Account(role)!);
        Assert.Equal((Localization.PlayerGone, "", 0), (left.info.publicInfo.name, left.info.description, left.space.photos.Count));
    }

    [Fact]
    public void Who_has_withdrawn_waits_a_month()
    {
        EnterLobby();
        OpenAccount();
        Press("CloseAccount");
        DuvizidLogOffUI page = Apply("Begin", c_Adult);
        Press("Withdraw");
        OnTop<UIMessageBox>()!.OnConfirm();
        // Another attempt right after withdrawing is turned down: the state stays Withdrawn, and
        // the text names the 30 days.
        Press("Again");
        Settle();
        Assert.Equal(Progress.Withdrawn, page.mProgressSt.State);
        Assert.Contains("30", page.m_VerifiCancelTip.Value);
    }

    [Fact]
    public void On_trial_the_page_answers_itself_and_the_account_stays()
    {
        EnterLobby();
        DuvizidLogOffUI page = UILobby.Show<DuvizidLogOffUI>(Templates.Find(nameof(DuvizidLogOffUI)))!;
        Settle();
        // Has to be set before the page is entered again in the next line, so that it begins as a
        // trial.
        page.isTest = true;
        page.OnEnterUI(0);
        Press("Begin");
        Press("Understood");
        Press("AgreeCheck");
        Press("Agreed");
        (page.m_NameInput.Value, page.m_IDInput.Value) = ("王小明", c_Adult);
        Press("Submit");
        Press("Withdraw");
        OnTop<UIMessageBox>()!.OnConfirm();
        Assert.Contains("34", page.m_VerifiCancelTip.Value);
        page.ComfirmLogoff();
        Assert.Equal(Progress.Closed, page.mProgressSt.State);
        // The whole course ran on the page alone: the server's account holds no record of a
        // cancellation.
        ChangeAccount(static me => Assert.Equal(0, me.Always(nameof(Cancellations)).Count("state")));
    }

    /// <summary>
    /// The width has to be above 300: at 300 the photo is refused, at 301 it is taken. The height
    /// is 200 both times.
    /// </summary>
    [Theory]
    [InlineData(300, false)]
    [InlineData(301, true)]
    public void A_photo_must_be_large_enough_and_is_forgotten_with_its_form(int width, bool taken)
    {
        EnterLobby();
        DuvizidLogOffUI page = UILobby.Show<DuvizidLogOffUI>(Templates.Find(nameof(DuvizidLogOffUI)))!;
        Settle();
        Files.Write("card.png", Pictures.Png(new Picture(width, 200)));
        page.UploadPhoto();
        // The page is left before the picker answers, so the photo must find it even then.
        Lobby.GoBack();
        NativeBridge.Answer(nameof(AndroidImagePicker), "OnImageLoadCallByPlugin", Files.Place("card.png"));
        // A taken photo shows a preview and a refused one a message box; either ends the wait.
        Until("the photo is judged", () => page.m_PreviewImg.Owner.ActiveSelf || Lobby.HasMessageBox, 600);
        Assert.Equal(taken, page.m_PreviewImg.Owner.ActiveSelf);
        page.m_AgreeCheck.IsOn = true;
        page.ToLogoffSubmitPage();
        Assert.False(page.m_PreviewImg.Owner.ActiveSelf);
    }

    [Fact]
    public void Advice_comes_back_by_letter_and_its_page_leads_to_the_report_of_a_payment()
    {
        EnterLobby();
        Press("MenuButton");
        Press("AdviceEntry");
        Press("FeedbackButton");
        Until("the form is open", static () => OnTop<RechargeFeedbackUI>() != null);
        Lobby.GoBack();
        AdviceUI page = OnTop<AdviceUI>()!;
        // Of the two numbers in the text, the click copies only the first.
        NoticeInfo!.contact1 = "群 123，或者 456";
        page.Owner.GetBelow<ContactText>()!.OnClicked();
        Assert.Equal("123", Renderer.Device.Clipboard);

        // Advice of blanks alone isn't sent. The page stays, so the next text can go in.
        page.m_Advice.Value = "  ";
        Press("AdviceButton");
        page.m_Advice.Value = "多一点<i>糖";
        Press("AdviceButton");
        Settle();
        Assert.True(Lobby.InHome);
        // The opening bracket comes back in its full width, so that the player's text can't act as
        // markup in the letter.
        ChangeAccount(static me => Assert.EndsWith("多一点＜i>糖", me.mails[0].content));
    }
}
