/*
 * Opens the lobby's doors in each week of the scenario and checks that they lead somewhere and
 * that Escape leads back. Try does this for one door: it presses, looks for a new page or a tip,
 * and goes back. The other tests cover the red points of the menu, the order in which Escape
 * closes things, and the entrance of the mascot. Most of them begin with a scenario and
 * EnterLobby, and then read the state of the home straight from its objects.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The lobby's doors through the six weeks. An error in the log fails the test.</summary>
public class DoorTests : LobbyTest
{
    /// <summary>
    /// One case for each week, from 1 to Scenario.Weeks, so a longer scenario is covered without a
    /// change here.
    /// </summary>
    public static TheoryData<int> Weeks => [.. Enumerable.Range(1, Scenario.Weeks)];

    [Theory]
    [MemberData(nameof(Weeks))]
    public void Every_door_has_its_place_and_leads_somewhere_and_back(int week)
    {
        // Each week on another day, so that the modes of the day and the guild contest come up too.
        Date = new DateTime(2026, 2, 8 + week, 4, 0, 0, DateTimeKind.Utc);
        Restart(new Scenario { Week = week });
        EnterLobby();
        Looks.AssertRight(Lobby.Owner, Device, () => Wait(.2));
        SceneObject home = LobbyHomeManager.Inst!.Owner;
        // Zero is allowed, as a week may have nothing to offer. The upper bounds are what these
        // two zones may hold at once.
        Assert.InRange(Shown(home, "Strip"), 0, 5);
        Assert.InRange(Shown(home, "Offers"), 0, 4);

        LobbyMenu menu = home.GetBelow<LobbyMenu>()!;
        // The start page's buttons are left out, and so is the menu button, which is pressed on
        // its own below. The list is made before the first press, so a door in it may be gone by
        // its turn, which Try allows for.
        List<Button> doors = home.GetAllBelow<Button>().FindAll(static door => door.Owner.GetAbove<StartGameUI>() == null && door.Owner.Name != "MenuButton");
        Assert.True(doors.Count > 12);
        foreach (Button door in doors) Try(door.Owner);

        Press("MenuButton");
        Wait(.5);
        // The button on menu.m_Outside is no entry of the menu, so it is skipped.
        foreach (Button entry in menu.Owner.GetAllBelow<Button>().FindAll(entry => entry.Owner != menu.m_Outside))
        {
            // A look at the entry before can have folded the menu, and an entry can only be
            // pressed while it is unfolded.
            if (!menu.IsUnfolded) Press("MenuButton");
            Wait(.5);
            Try(entry.Owner);
        }
    }

    [Theory]
    [MemberData(nameof(Weeks))]
    public void A_beginner_finds_an_event_that_costs_nothing(int week)
    {
        Restart(new Scenario { Week = week, Player = PlayerKind.Beginner });
        EnterLobby();
        // Assert.Single also fails when the strip holds more than one button, so the beginner has
        // exactly one event to choose.
        Press(Assert.Single(LobbyHomeManager.Inst!.Owner.FindBelow("Strip")!.GetAllBelow<Button>()).Owner);
        Wait(2);
        Assert.False(Lobby.InHome);
        Assert.DoesNotContain(Lobby.Owner.GetAllBelow<Text>(), static text => text.Value.Contains('¥'));
    }

    /// <summary>
    /// The cases don't say whether the point is lit. The menu button's point is read while the menu
    /// is shut and must then agree with the entries, whether it is on or off, so a point lit for
    /// nothing fails as well as a missing one.
    /// </summary>
    [Theory]
    [InlineData(PlayerKind.Beginner, 0)]
    [InlineData(PlayerKind.Beginner, 1)]
    [InlineData(PlayerKind.Seasoned, 0)]
    public void The_menu_has_a_red_point_while_something_in_it_has_one(PlayerKind player, int loginAward)
    {
        Restart(new Scenario { Player = player });
        EnterLobby();
        ModuleStatusTip.Inst!.SetValue(ModuleType.LOGIN_AWARD, loginAward, 0);
        Wait(1.2);
        SceneObject home = LobbyHomeManager.Inst!.Owner, menu = home.GetBelow<LobbyMenu>()!.Owner;
        bool lit = home.FindBelow("MenuButton")!.FindBelow("RedPoint")!.ActiveSelf;

        Press("MenuButton");
        Wait(.5);
        Assert.Equal(menu.GetAllBelow<Button>().Exists(static entry => entry.Owner.FindBelow("RedPoint") is { Active: true }), lit);
    }

    [Fact]
    public void A_guest_who_knows_the_account_page_sees_by_the_menu_whether_mail_is_new()
    {
        EnterLobby();
        // The menu hasn't been opened yet, so inactive objects are included in the search.
        AccountButton account = LobbyHomeManager.Inst!.Owner.GetBelow<AccountButton>(inactiveToo: true)!;
        Assert.True(account.HasNews);
        UILobby.Show<AccountManageUIPC>(Templates.Find(nameof(AccountManageUIPC)));
        Lobby.GoHome(true);
        Press("MenuButton");
        Wait(.5);
        // Opening the account page has used up the button's own news, yet its effect is still on.
        // The light must therefore come from something else than HasNews.
        Assert.Equal((false, true), (account.HasNews, account.m_Effect.Active));
    }

    [Fact]
    public void Escape_closes_one_thing_at_a_time_before_it_leaves_the_full_screen()
    {
        EnterLobby();
        // Alt and Return held for two steps switch to the full screen. They are released before
        // the test goes on, or they would mix with the Escape presses.
        Device.Input.Keys.UnionWith([Key.LeftAlt, Key.Return]);
        Step(2);
        Device.Input.Keys.Clear();
        Press("StartButton");
        Press("More");
        bool cancelled = false;
        int clicks = 0;
        // Added only after the start button and More were pressed, so just the clicks made by
        // Escape are counted.
        Selectable.AnyClicked.Add(() => clicks++, Lobby);
        Lobby.ShowMessageBoxYesNo("好吗？", "好", "不", "", null, () => cancelled = true, true);

        // Six presses follow, and each may undo one layer only: the question, the reward, the page
        // of more modes, the start page's objects, the full screen, and at last the settings open.
        // Five of the six click.
        PressEscape();
        Assert.True(cancelled && OnTop<MoreGameMode>() != null);
        CommonRewardPopupUI.Show(null, [new ItemInfo { itemID = 1, itemCount = 50 }], null);
        Wait(1);
        PressEscape();
        Assert.True(OnTop<MoreGameMode>() != null && Application.FullScreen);
        PressEscape();
        Assert.True(Lobby.InHome && StartGameUI.Inst!.m_Objects.Active);
        PressEscape();
        Assert.True(!StartGameUI.Inst!.m_Objects.Active && Application.FullScreen);
        PressEscape();
        Assert.True(Lobby.InHome && !Application.FullScreen);
        PressEscape();
        Assert.NotNull(OnTop<SettingUIPC>());
        // Only leaving the full screen makes no sound.
        Assert.Equal(5, clicks);
    }

    /// <summary>
    /// The clock's offset stands in for the time out of view, so nothing has to be waited for.
    /// After 3 seconds the mascot goes on idling, and after 5 it appears anew, so the limit lies
    /// between the two.
    /// </summary>
    [Theory]
    [InlineData(3, "Idle")]
    [InlineData(5, "appear")]
    public void The_snake_makes_its_entrance_again_only_after_a_while_out_of_view(int seconds, string clip)
    {
        EnterLobby();
        MascotCtrl mascot = Lobby.Owner.GetBelow<MascotCtrl>()!;
        Assert.True(mascot.m_IdleEff.Active);
        mascot.Owner.SetActive(false);
        UtcTimeStamp.offset += seconds;
        mascot.Owner.SetActive(true);
        Assert.Equal(clip, mascot.m_SkeletonAnimation!.Current);
    }

    /// <summary>
    /// Counts the direct children that are active and have a button, so empty or hidden places in a
    /// zone don't count.
    /// </summary>
    static int Shown(SceneObject home, string zone) => home.FindBelow(zone)!.Children.Count(static icon => icon.Active && icon.GetBelow<Button>() != null);

    void Try(SceneObject door)
    {
        // An offer may have gone with a look at another.
        if (!door.Active) return;
        // A tip left from the door before would pass for the answer of this one.
        Until("earlier tips are gone", static () => Tip == null);
        Press(door);
        Wait(1.5);
        Assert.True(!Lobby.InHome || Tip != null, $"{door} leads nowhere.");
        // Pages can lie on top of each other, so up to six presses are allowed before the door
        // counts as one without a way back.
        for (int back = 0; back < 6 && !Lobby.InHome; back++) PressEscape();
        Assert.True(Lobby.InHome, $"There is no way back from {door}.");
        Wait(.4);
    }

    [Fact]
    public void Escape_takes_a_reward_as_its_button_does()
    {
        EnterLobby();
        bool taken = false;
        // The callback is what the button of the popup would run. Escape must run it too and close
        // the popup, or the reward would vanish untaken.
        CommonRewardPopupUI.Show(null, [new ItemInfo { itemID = 1, itemCount = 50 }], () => taken = true);
        Wait(2);
        PressEscape();
        Assert.Equal((true, null), (taken, OnTop<CommonRewardPopupUI>()));
    }
}
