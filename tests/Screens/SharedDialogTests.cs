/*
 * Drives the popups of a lobby through their buttons, simulated keys and presses beside them, and
 * checks which callbacks ran and in what order. Hear makes callbacks that note a word in m_Heard,
 * Top fetches the popup that is open, and Tap strikes a key afresh. Steps between actions matter:
 * dialogs ignore input for a while after they open, and closing takes time. The later tests do the
 * same for tips, confirmation types and reward popups, with Item and Show building the rewards.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Questions and rewards that all screens share.</summary>
public class SharedDialogTests : GameTest
{
    const int c_MintForThreeDays = 101011;

    /// <summary>
    /// Holds the answers in the order in which they came; comparing the whole list also catches a
    /// callback that ran twice.
    /// </summary>
    readonly List<string> m_Heard = [];
    readonly UILobby m_Lobby;

    /// <summary>
    /// The test framework builds the class anew for each case, so lobby and list start fresh.
    /// </summary>
    public SharedDialogTests()
    {
        m_Lobby = Templates.Make<UILobby>("Stage", Root)!;
    }

    Delegates.VoidCallback Hear(string what) => () => m_Heard.Add(what);

    /// <summary>
    /// Throws if no popup is open, which fails the test as well as an assertion would.
    /// </summary>
    T Top<T>() where T : Component => m_Lobby.CurrentPopup()!.Owner.Get<T>()!;

    [Fact]
    public void Only_a_yes_stops_a_question_from_being_asked_again()
    {
        // A tick followed by no is not kept, so the second question comes up unticked. A tick
        // followed by yes is kept, so the third call opens nothing and runs yes at once: that is
        // the second "yes" in the list.
        void Ask() => ConfirmCtrl.Inst.ShowConfirmUI("?", "yes", Hear("yes"), Hear("no"), notRemindPrefs: "key", cancel: "no");
        Ask();
        Top<CommonConfirm>().m_NotRemind.IsOn = true;
        Top<CommonConfirm>().OnCancelClick();
        Ask();
        Assert.False(Top<CommonConfirm>().m_NotRemind.IsOn);
        Top<CommonConfirm>().m_NotRemind.IsOn = true;
        Top<CommonConfirm>().OnConfirmClick();
        Ask();
        Assert.Null(m_Lobby.CurrentPopup());
        Assert.Equal(["no", "yes", "yes"], m_Heard);
    }

    [Fact]
    public void A_question_may_lead_to_the_next_one()
    {
        // The second question is asked from within the first one's answer and has neither title
        // nor cancel. Both must be hidden then, and not left standing from the first.
        ConfirmCtrl.Inst.ShowConfirmUI("first", "yes", () => ConfirmCtrl.Inst.ShowConfirmUI("second", "yes", Hear("end")), title: "title", cancel: "no");
        Top<CommonConfirm>().OnConfirmClick();
        Step(30);
        CommonConfirm second = Top<CommonConfirm>();
        Assert.Equal(("second", false, false), (second.m_Content.Value, second.m_Title.Owner.Active, second.m_Cancel.Owner.Active));
        second.OnConfirmClick();
        Assert.Equal(["end"], m_Heard);
    }

    [Fact]
    public void Enter_gives_the_golden_answer_and_escape_the_other_but_a_key_that_was_held_before_gives_none()
    {
        void Ask() => m_Lobby.ShowMessageBoxYesNo("?", "yes", "no", "title", Hear("yes"), Hear("no"));
        // Return is down before the question opens and stays down for 60 steps without answering
        // it. The Tap below lets go first, and so counts.
        Device.Input.Keys.Add(Key.Return);
        Step();
        Ask();
        Step(60);
        Assert.Empty(m_Heard);
        Tap(Key.Return);
        Ask();
        Step(60);
        // Another window had the keyboard when the key went down.
        Device.Input.Focused = false;
        Step();
        Device.Input.Keys.Add(Key.Return);
        // The key is already down when the focus returns, which must not pass for a fresh press.
        // The list therefore still holds the one "yes" from before.
        Device.Input.Focused = true;
        Step(2);
        Assert.Equal(["yes"], m_Heard);
        Tap(Key.Escape);
        Assert.Equal(["yes", "no"], m_Heard);

        UILobby.Show<PhonePaymentUI>(Templates.Find("PhonePaymentUI"));
        Step(60);
        // Money is paid by hand alone, in whatever words the question is asked,
        Assert.Null(m_Lobby.EnterButton);
        UILobby.AskToPay("要换一批吗？", Hear("paid"));
        Step(60);
        Assert.Null(m_Lobby.EnterButton);

        // and so is a golden button with a price on it.
        UILobby.Show<DivinationTaskUI>(Templates.Find("AniversaryTaskUI"));
        Step(60);
        // A golden button is found, so the missing EnterButton below is due to the price and not
        // to a lack of buttons.
        Assert.Equal("Buy", Assert.Single(UILobby.GoldenButtons(m_Lobby.Top!.Owner)).Owner.Name);
        Assert.Null(m_Lobby.EnterButton);
    }

    [Fact]
    public void A_question_that_is_closed_from_outside_is_cancelled_and_one_that_leads_home_is_not()
    {
        m_Lobby.ShowMessageBoxYesNo("?", "yes", "no", "title", Hear("yes"), Hear("no"));
        // Closing the yes-no box from outside runs its no. The notice told by hand is closed the
        // same way, yet its callback stays silent.
        m_Lobby.GoHome(true);
        UILobby.Tell("!", Hear("into another match"), byHand: true);
        m_Lobby.GoHome(true);
        Assert.Equal(["no"], m_Heard);
        // Here the yes itself closes all popups, its own box among them. That must not count as a
        // cancel, or "no" would be heard a second time.
        m_Lobby.ShowMessageBoxYesNo("?", "yes", "no", "title", () => m_Lobby.GoHome(true), Hear("no"));
        Top<UIMessageBox>().OnConfirm();
        Step(60);
        Assert.Equal(["no"], m_Heard);
    }

    [Fact]
    public void A_press_beside_a_dialog_first_leaves_its_field_and_keeps_what_was_typed()
    {
        UILobby.Show<ChangeUnionNoticeUI>(Templates.Find(nameof(ChangeUnionNoticeUI)));
        InputField notice = Top<ChangeUnionNoticeUI>().m_UnionNoticeField;
        Step(60);
        notice.Focus();
        notice.Value = "new";
        // The first press takes the focus away and leaves the dialog open with its text; the
        // second closes it.
        PressBeside();
        Assert.Equal((false, "new"), (notice.Focused, Top<ChangeUnionNoticeUI>().m_UnionNoticeField.Value));
        PressBeside();
        Assert.Null(m_Lobby.CurrentPopup());
    }

    [Fact]
    public void A_dialog_that_comes_up_under_a_press_is_not_closed_unseen()
    {
        UILobby.Show<PTokenLevelUpUI>(Templates.Find(nameof(PTokenLevelUpUI)));
        // Ten steps after opening is too soon for a press beside the dialog to close it; after 60
        // steps it does.
        Step(10);
        PressBeside();
        Assert.NotNull(m_Lobby.CurrentPopup());
        Step(60);
        // The second dialog opens in the course of the press. Neither it nor the one below may be
        // closed by that press, so two more presses are needed, the upper dialog going first.
        PressBeside(static () => UILobby.Show<ChangeUnionNoticeUI>(Templates.Find(nameof(ChangeUnionNoticeUI))));
        Assert.NotNull(Top<ChangeUnionNoticeUI>());
        Step(60);
        PressBeside();
        Assert.NotNull(Top<PTokenLevelUpUI>());
        Step(60);
        PressBeside();
        Assert.Null(m_Lobby.CurrentPopup());
    }

    [Fact]
    public void Escape_presses_a_way_back_that_stands_in_the_scene_itself_while_nothing_is_open_and_is_heard_as_a_click_is()
    {
        Button back = new SceneObject("Back", m_Lobby.m_Home) { Size = new(100) }.Add<Button>();
        back.Owner.Add<Image>().Touchable = true;
        back.Clicked.Add(() => m_Heard.Add("back"));
        // The general click is heard before the button's own handler, also when Escape does the
        // pressing. With the box open, the second Escape goes to its no, and "back" is not heard
        // again.
        Selectable.AnyClicked.Add(() => m_Heard.Add("click"), back);
        back.Owner.Add<BackKeyButton>();
        Tap(Key.Escape);
        m_Lobby.ShowMessageBoxYesNo("?", "yes", "no", "title", Hear("yes"), Hear("no"));
        Step(60);
        Tap(Key.Escape);
        Assert.Equal(["click", "back", "click", "no"], m_Heard);
    }

    [Fact]
    public void Enter_does_nothing_while_the_servers_are_asked_and_the_second_of_two_answers_no_question_that_the_first_has_brought()
    {
        void Ask(string what, Delegates.VoidCallback? then = null) =>
            m_Lobby.ShowMessageBoxYesNo("?", "yes", "no", "title", () => { m_Heard.Add(what); then?.Invoke(); }, Hear("no"));
        // Answering first starts a wait and asks the second question beneath it, as a request to
        // the servers might.
        Ask("first", () =>
        {
            m_Lobby.ShowWait(false);
            Ask("second");
        });
        Step(60);
        m_Lobby.ShowWait(false);
        Tap(Key.Return);
        Assert.Empty(m_Heard);
        m_Lobby.HideWait();
        // The Return struck during the wait is dropped and not saved up: nothing is answered when
        // the wait ends, and a new stroke is needed.
        Step(50);
        Assert.Empty(m_Heard);
        Tap(Key.Return);
        Assert.Equal(["first"], m_Heard);
        Tap(Key.Return);
        m_Lobby.HideWait();
        Step(60);
        Assert.Equal(["first"], m_Heard);
        Tap(Key.Return);
        Assert.Equal(["first", "second"], m_Heard);

        Ask("third", () => Ask("fourth"));
        Step(60);
        Tap(Key.Return);
        // Twelve steps are too few for the fourth question to take an answer, so a hasty double
        // stroke ends with the third.
        Step(12);
        Tap(Key.Return);
        Assert.Equal(["first", "second", "third"], m_Heard);
    }

    [Fact]
    public void Enter_leads_through_a_form_and_sends_it()
    {
        SceneObject form = UILobby.Show<AccountLoginUI>(Templates.Find("AccountLoginUI"))!.Owner;
        Step(60);
        Button confirm = form.GetAllBelow<Button>().Find(static button => button.Owner.Name == "Confirm")!;
        // The form's own handlers are taken off, so that no login is sent and the press is merely
        // noted.
        confirm.Clicked.Clear();
        confirm.Clicked.Add(() => m_Heard.Add("sent"));
        List<InputField> fields = form.GetAllBelow<InputField>();
        fields[0].Focus();
        // Return moves the focus on from field to field, in the order GetAllBelow lists them, and
        // presses Confirm on the last. At the head of each turn nothing may have been sent yet.
        foreach (InputField field in fields)
        {
            Assert.True(field.Focused && m_Heard.Count == 0);
            Tap(Key.Return);
        }
        Assert.Equal(["sent"], m_Heard);
    }

    /// <summary>
    /// The keys are cleared for one step first, because a key that stays down is no new stroke.
    /// They are cleared again at the end, so that the next Tap or dialog starts with none held.
    /// </summary>
    void Tap(Key key)
    {
        Device.Input.Keys.Clear();
        Step();
        Device.Input.Keys.Add(key);
        Step(2);
        Device.Input.Keys.Clear();
        Step();
    }

    [Fact]
    public void A_tip_goes_with_the_widget_that_it_explains_and_comes_back_once_the_mouse_moves()
    {
        SceneObject widget = new("Widget", m_Lobby.m_PopupContainer) { Size = new(200) }, tip = m_Lobby.m_TipsDialog!.Owner;
        widget.Add<TouchArea>();
        widget.Add<UITipsDialogController>().SetTips("what it is", "");
        Step();
        Point(widget);
        Device.Input.Left = true;
        Step(2);
        Assert.True(tip.Active);
        widget.SetActive(false);
        // No step lies between, so the tip has to vanish together with its widget.
        Assert.False(tip.Active);
        Device.Input.Left = false;
        Step();
        widget.SetActive(true);
        // The widget is back under a mouse that hasn't moved, and the tip stays away. It returns
        // after the mouse has left and come again.
        Step(2);
        Assert.False(tip.Active);
        Device.Input.Mouse = default;
        Step();
        Point(widget);
        Step(2);
        Assert.True(tip.Active);
    }

    [Fact]
    public void Each_type_of_confirmation_opens_its_dialog_or_nothing()
    {
        // Some dialogs mark what the player owns.
        LocalPlayerDatabase.PlayerInfo = Backend.Reply.Complete(new HttpResponsePlayerInfo());
        // Runs from -1 to 85, which may include numbers that the enum doesn't name. Going home
        // after each keeps one dialog from lying over the next.
        foreach (int type in Enumerable.Range(-1, 87))
        {
            ConfirmCtrl.Inst.ShowConfirmUI((ConfirmType)type, 1001, null, null);
            m_Lobby.GoHome(false);
        }
        // The wishing draw's dialog has no award to show here, and says so.
        Assert.Equal(1, Errors.RemoveAll(static error => error.StartsWith("许愿抽奖")));
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Help_S, 1001, null, null);
        Assert.NotEqual("", Top<CommonHelpPopupUI>().m_ContentText.Value);
        m_Lobby.GoHome(false);
        // Having exactly the price is enough and opens nothing; one short also brings up a dialog.
        Assert.True(ConfirmCtrl.IsGoldEnough(5, 5) && m_Lobby.CurrentPopup() == null);
        Assert.False(ConfirmCtrl.IsGoldEnough(4, 5));
        Assert.NotNull(m_Lobby.CurrentPopup());
    }

    [Fact]
    public void Rewards_come_one_after_the_other_and_the_way_on_last()
    {
        // The first delay is .15 and each further item adds .12, which gives .51 for the fourth.
        // The values are rounded since they are floats.
        CommonRewardPopupUI popup = Show(Hear("taken"), Item(DropItemType.Gold, 3), Item(DropItemType.Skin, 3), Item(DropItemType.Decoration, 2),
            new() { itemID = c_MintForThreeDays, itemCount = 3 });
        Assert.Equal([.15f, .27f, .39f, .51f], popup.AllItems.Select(static item => MathF.Round(item.Owner.Get<TweenScale>()!.m_Delay, 2)));
        DropItemUI[] shown = [.. popup.AllItems.Select(static item => item.Owner.Get<DropItemUI>()!)];
        Assert.Equal(["x3", "", "", "x3"], shown.Select(static item => item.m_Amount!.Value));
        // A skin can be owned once: the others become pieces. One that is lent lasts longer.
        Assert.Equal(["", "x3", "", ""], shown.Select(static item => item.m_ItemExchange!.Value is { Length: > 0 } text ? text[^2..] : ""));
        // The buttons are still hidden after 30 steps and shown by the 34th, once the last item
        // has had its turn.
        Step(30);
        Assert.False(popup.m_Buttons.Active);
        Step(4);
        Assert.True(popup.m_Buttons.Active);
        popup.OnOKClicked();
        Assert.Equal(["taken"], m_Heard);
    }

    /// <summary>Rewards in a row use the same popup, which is still on its way out when the next one comes.</summary>
    [Fact]
    public void The_next_reward_may_follow_at_once()
    {
        // The second popup is filled while the first is closing. Clearing away the old item must
        // not touch the two new ones, hence the check that all are alive.
        Show(() => Show(Hear("second"), Item(DropItemType.Diamond, 1), Item(DropItemType.Gold, 1)), Item(DropItemType.Gold, 1)).OnOKClicked();
        Step(60);
        CommonRewardPopupUI second = Top<CommonRewardPopupUI>();
        Assert.True(second.AllItems.Count == 2 && second.AllItems.TrueForAll(static item => item.Alive()) && second.m_Buttons.Active);
        second.OnOKClicked();
        Step(60);
        Assert.True(m_Lobby.CurrentPopup() == null && second.AllItems.Count == 0);
        Assert.Equal(["second"], m_Heard);
    }

    [Fact]
    public void What_waits_for_a_reward_follows_also_after_a_notice_that_came_over_it()
    {
        // The notice lies over the reward and GoBack is called once, yet both are gone in the end.
        // The reward's callback must run exactly once on the way.
        Show(Hear("taken"), Item(DropItemType.Gold, 1));
        Step(60);
        UILobby.Tell("网络断开了");
        Step(60);
        m_Lobby.GoBack();
        Step(60);
        Assert.Null(m_Lobby.CurrentPopup());
        Assert.Equal(["taken"], m_Heard);
    }

    [Fact]
    public void A_reward_that_comes_while_another_is_shown_joins_it()
    {
        Show(Hear("drawn"), Item(DropItemType.Gold, 1));
        Step(60);
        // The same popup takes the second item in. One OK then runs both callbacks, in the order
        // in which the rewards came.
        Show(Hear("delivered"), Item(DropItemType.Diamond, 1));
        Step(60);
        Assert.Equal(2, Top<CommonRewardPopupUI>().AllItems.Count);
        Top<CommonRewardPopupUI>().OnOKClicked();
        Step(60);
        Assert.Null(m_Lobby.CurrentPopup());
        Assert.Equal(["drawn", "delivered"], m_Heard);

        // One that is closed with all else is followed by the same, which may open another.
        Show(() => Show(Hear("next"), Item(DropItemType.Gold, 1)), Item(DropItemType.Gold, 1));
        // Closing runs the callback, which opens the next reward in the middle of going home. That
        // reward has to survive, as it is confirmed below.
        m_Lobby.GoHome(true);
        Step(60);
        Top<CommonRewardPopupUI>().OnOKClicked();
        Assert.Equal(["drawn", "delivered", "next"], m_Heard);
    }

    [Fact]
    public void A_page_of_rewards_can_be_left_after_another_page_lay_over_it()
    {
        MultiCommonRewardPopupUI page = MultiCommonRewardPopupUI.Show(null, Hear("taken"))!;
        page.AddDropItem(Item(DropItemType.Gold, 1));
        Step(60);
        Assert.True(page.m_Buttons.Active);
        // Another page covers the rewards, and coming back must neither drop nor double the item,
        // nor hide the buttons that lead on.
        GainNewRoleUI.ShowGainNewRole(null, 10103, null);
        Step(60);
        m_Lobby.GoBack();
        Step(60);
        Assert.Equal((1, true), (page.AllItems.Count, page.m_Buttons.Active));
        page.OnOKClicked();
        Assert.Null(m_Lobby.CurrentPage());
        Assert.Equal(["taken"], m_Heard);
    }

    /// <summary>
    /// Takes the first row of the type without a time limit, as lent items are shown differently.
    /// First throws if the table has none.
    /// </summary>
    static ItemInfo Item(DropItemType type, int count) => new() { itemID = LocalResources.DropItemTable.First(row => row.Type == type && row.Seconds <= 0).Id, itemCount = count };

    static CommonRewardPopupUI Show(Delegates.VoidCallback taken, params ItemInfo[] items) =>
        CommonRewardPopupUI.Show(null, items, taken)!;
}
