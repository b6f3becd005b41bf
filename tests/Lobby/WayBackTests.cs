/*
 * Checks the ways back through the lobby's pages: by GoBack, the escape key and the arrow. Open
 * puts a page on top from its template without going through buttons, so a test can stack pages in
 * any order. Most tests then step back and compare Lobby.Top or Lobby.InHome with what should be
 * left. Short waits between the steps are part of the checks, since quick presses and ones that
 * come later are treated differently.
 */
using Engine;
using Game;

namespace Tests;

/// <summary>From many pages a way leads on to the same page again, with something else on it.</summary>
public class WayBackTests : LobbyTest
{
    [Fact]
    public void A_page_that_stands_twice_on_the_way_back_is_as_it_was_left()
    {
        EnterLobby();
        // A name before the dot is the page's template, one after it a state of its example.
        foreach (string view in new[] { "UnionUI", "UnionUI.other", "UnionUI.members", "ActivityLobby", "DirectStoreUI.skins", "GarderobeUI.ornaments",
            "PlayerDetailUI", "UnionRanksUI", "RanksUI.gifts", "SocialUI.fans", "HomelandUI", "LuckyToyUI" })
        {
            string[] names = view.Split('.');
            UILobbyElement page = Open(names[0]);
            IExample? example = page.Owner.Get<IExample>();
            // Not each page has an example; one that is named with a state must have it, and
            // Single throws if the state is missing.
            example?.ShowExample();
            Wait(.5);
            if (names.Length > 1) example!.States.Single(state => state.Name == names[1]).Show();
            string[] left = Texts(page);
            // The mail lies between the two, so the same page stands on the way back twice. Its
            // second visit shows the plain example, which must not leak into the first.
            Open("MailUI");
            Open(names[0]).Owner.Get<IExample>()?.ShowExample();
            Wait(.5);
            // Once to the mail, once more to the first visit.
            Lobby.GoBack();
            Lobby.GoBack();
            Assert.Equal(page, Lobby.Top);
            string[] now = Texts(page);
            // The comparison heeds order and repeated texts while the two lists in the message
            // don't, so both may be empty when only the order differs.
            Assert.True(left.SequenceEqual(now), $"{view} lacks {string.Join(", ", left.Except(now))}; new is {string.Join(", ", now.Except(left))}");
            Lobby.GoHome(true);
        }
    }

    [Fact]
    public void Escape_pressed_while_the_lobby_comes_doesnt_keep_the_home_away()
    {
        // Only starts the game: the key has to be pressed before the home is there, so EnterLobby
        // would come too late.
        StartGame();
        Device.Input.Keys.Add(Key.Escape);
        Step();
        Device.Input.Keys.Clear();
        Until("the home is there", static () => GameLobbyUI.Inst?.mLobbyHome != null, 5);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Escape_and_the_arrow_close_what_lies_on_a_page_before_the_page(bool byKey)
    {
        EnterLobby();
        UILobbyElement space = Open("MySpaceUI");
        Press("TabGifts");
        Press("RankButton");
        Wait(.5);
        StepBack();
        // The ranks lay on the page. The first step back closes them alone, and their close
        // button, missing or hidden, tells that they are gone.
        Assert.Equal((space, false), (Lobby.Top, space.Owner.FindBelow("CloseRank") is { Active: true }));
        StepBack();
        Assert.True(Lobby.InHome);

        UILobbyElement achievements = Open("BattleRoyaleAchievementsUI");
        Until("they are listed", () => achievements.Owner.GetBelow<BattleRoyaleAchievementsItem>() != null);
        Press(achievements.Owner.GetBelow<BattleRoyaleAchievementsItem>()!.Owner);
        Wait(.5);
        SceneObject detail = achievements.Owner.FindBelow("AchievementDetail")!;
        Assert.True(detail.Active);
        StepBack();
        Assert.Equal((achievements, false), (Lobby.Top, detail.Active));

        // The next visit begins anew, with the tab and with what is listed.
        UITabPage tabs = achievements.Owner.GetBelow<UITabPage>()!;
        string First() => achievements.Owner.GetBelow<BattleRoyaleAchievementsItem>()!.m_Title.Value;
        // The first title identifies the list: it changes when another tab's entries have arrived
        // and is the same again when the teams' are back.
        string ofTeams = First();
        Press("Alone");
        Until("those alone are listed", () => First() != ofTeams);
        Assert.Equal(1, tabs.GetSelectedTabIndex());
        StepBack();
        Open("BattleRoyaleAchievementsUI");
        // Read from the objects of the first visit, so they have to be reset although the player
        // left them on the other tab.
        Assert.Equal(0, tabs.GetSelectedTabIndex());
        Until("the teams' are listed", () => First() == ofTeams);

        void StepBack()
        {
            if (byKey) PressEscape();
            else Press(Lobby.Top!.Owner.FindBelow("Back")!);
            Wait(.5);
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Two_quick_presses_go_back_twice(bool byKey)
    {
        EnterLobby();
        Open("MailUI");
        Open("RanksUI");
        Wait(1);
        // The pointer stays where it is for both presses, so the arrow of the page below has to be
        // at the same place.
        Point(Lobby.Top!.Owner.FindBelow("Back")!);
        for (int press = 0; press < 2; press++)
        {
            if (byKey) Device.Input.Keys.Add(Key.Escape);
            else Device.Input.Left = true;
            // Three short steps down and three up, so both presses together take about a quarter
            // of a second.
            Step(3, .02);
            Device.Input.Keys.Clear();
            Device.Input.Left = false;
            Step(3, .02);
        }
        Assert.True(Lobby.InHome);
    }

    [Fact]
    public void Escape_closes_a_dialog_that_waits_for_a_text_and_drops_none_that_was_written()
    {
        EnterLobby();
        UILobbyElement dialog = Open("CustomRoomCheckPwdPopUI");
        Wait(.5);
        PressEscape();
        Assert.True(Lobby.InHome);
        Wait(1);
        Open("CustomRoomCheckPwdPopUI");
        Wait(.5);
        InputField field = dialog.Owner.GetBelow<InputField>()!;
        // The dialog opened again is the same object, so its field can still be used.
        field.Write("1234");
        PressEscape();
        // With a text in it the first escape only takes the focus away and keeps what was written;
        // the second closes the dialog. When it was empty, one was enough.
        Assert.Equal((dialog, "1234", false), (Lobby.Top, field.Value, field.Focused));
        PressEscape();
        Assert.True(Lobby.InHome);
    }

    [Fact]
    public void Escape_leaves_a_page_whose_chat_waits_for_another_line()
    {
        EnterLobby();
        // Marks the first-time helps as seen, so that none lies over the room and takes the key.
        foreach (string seen in new[] { "TeamplayIntro_680", "FristUseTeamPlayHelp" }) LocalPlayerDatabase.SetPrefValue(seen, true);
        Open("TeamplayRoomUI").Owner.GetBelow<InputField>()!.Focus();
        Wait(.5);
        PressEscape();
        Assert.True(Lobby.InHome);
    }

    [Fact]
    public void Who_presses_escape_until_they_are_home_stays_there()
    {
        EnterLobby();
        Open("MailUI");
        Wait(.5);
        // The first press closes the mail and three are left over at home, where they must do
        // nothing.
        for (int press = 0; press < 4; press++) Type(Key.Escape);
        Assert.True(Lobby.InHome);
        Wait(1);
        // After a second of rest the same key opens the settings, as it does at home.
        PressEscape();
        Assert.NotNull(OnTop<SettingUIPC>());
    }

    [Fact]
    public void Neither_escape_nor_a_press_beside_it_ends_a_countdown_or_reaches_the_room_below()
    {
        EnterLobby();
        UILobbyElement room = Open("MailUI"), count = Open("CustomRoomCountDown");
        Wait(.5);
        PressEscape();
        PressEscape();
        // Nothing may close the countdown, by key or by a press beside it, and the keys must not
        // pass through to the room either.
        Assert.Equal((count, true, false), (Lobby.Top, room.Owner.Active, Lobby.CanDismissPopup));
    }

    [Fact]
    public void Who_presses_once_more_answers_no_question_that_has_only_just_come_up()
    {
        EnterLobby();
        Open("MailUI");
        int answers = 0;
        Ask();
        Wait(.5);
        // The questions come up in the same box, so the pointer stays on the answer from here on.
        // This first one is closed again unanswered.
        Point(Scenes.Find("Yes")!);
        Lobby.GoBack();
        Wait(1.5);
        // The answer brings another question, in the same box.
        foreach ((double read, int given) in new[] { (0, 0), (.6, 0), (1.3, 1), (.6, 1) })
        {
            // The first press comes before there is a question. One .6 seconds after it is asked
            // doesn't count; 1.3 seconds later one does and makes 1. That answer asks anew, and a
            // press .6 seconds later leaves it at 1.
            Wait(read);
            Device.Input.Left = true;
            Step(2);
            Device.Input.Left = false;
            Step(2);
            Assert.Equal(given, answers);
            if (read == 0) Ask();
        }

        // The callback asks again, so a question is up as soon as one has been answered.
        void Ask() => UILobby.Ask("确定吗？", () =>
        {
            answers++;
            Ask();
        });
    }

    static UILobbyElement Open(string name) => Lobby.Open(Templates.Find(name)!.Get<UILobbyElement>())!;

    string[] Texts(UILobbyElement page)
    {
        // A page may still be filling in its texts, so it gets a second before they are read.
        Wait(1);
        return [.. page.Owner.GetAllBelow<Text>().Select(static text => text.Value)];
    }
}
