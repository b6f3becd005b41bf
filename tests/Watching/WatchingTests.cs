/*
 * Drives the client through watching a running match, with the server's side within reach in the
 * same process. The constructor starts the game, then Watch goes from the menu to a card in the
 * list and into the match, and returns the player seen first. The tests go on from there with
 * words, flowers, gifts, switching, joining and the ways a match ends. What the player would do
 * goes through presses and keys, while deaths and grants are made on the server through
 * ChangeAccount. The screen follows later, so the tests wait with Until or Wait before they look.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>From the list of matches into one, as a spectator.</summary>
public class WatchingTests : PlayingTest
{
    public WatchingTests()
    {
        // xUnit makes a new instance for every test and theory case, so each begins with a freshly
        // started game.
        StartGame();
    }

    static uint Watched => WitnessSwitch.WitnessRoleID;
    /// <summary>
    /// Read anew at each use, from the rows on the screen at that moment. Lines run by and vanish,
    /// so it is polled in Until and not read once.
    /// </summary>
    static string[] Bullets => [.. Scenes.Active.Root.GetAllBelow<InGameBulletSreenItem>().Select(static row => row.Owner.GetBelow<Text>()!.Value)];
    /// <summary>
    /// The newest match on the server is taken for the one that is watched. It is looked up at each
    /// use, so a test that compares matches later has to keep the object, as the joining test does.
    /// </summary>
    Match Match => Servers.World.MatchServer.Matches[^1];

    /// <summary>Nobody dies but by the test's hand, and no invented spectator speaks.</summary>
    uint Watch(int option)
    {
        Press("MenuButton");
        Press("WitnessEntry");
        Until("cards are shown", static () => Lobby.CurrentPage()!.Owner.GetBelow<WitnessItem>() != null);
        // The option is an index into the dropdown: the tests pass 2 for a team match, 3 for a
        // battle royale and 5 for a match of guilds. The card is looked up only after the wait,
        // because the list changes with the choice.
        Lobby.CurrentPage()!.Owner.GetBelow<Dropdown>()!.Value = option;
        Wait(.5);
        WitnessItem card = Lobby.CurrentPage()!.Owner.GetBelow<WitnessItem>()!;
        uint player = card.m_OtherPlayerID;
        Press("Watch", card.Owner);
        // The mode alone is not enough: the right player must be watched and the black cover gone
        // before anything can be pressed.
        Until("the match is seen", () => GameRuntimeMP.WitnessMode && Watched == player && !InGameUI.Inst!.IsBlack(), 20);
        ChangeAccount(_ =>
        {
            Match.Part<Audience>()!.Onlookers.Clear();
            foreach (Seat seat in Match.Seats) Match.Part<Props>()!.Give(seat, Props.Shield, 300);
        });
        Wait(3);
        return player;
    }

    void SwitchToAnother()
    {
        // The list is opened twice, first to see what Escape does to it and then to choose from
        // it. The last row that is not the watched player is taken, so the view must change.
        Press("SwitchPanelBtn");
        // Escape closes the list, and is no first step out of the match.
        Type(Key.Escape);
        Assert.Empty(Scenes.GetAll<InGameSwitchItem>());
        Assert.Equal(0, Scenes.GetAll<InGameBackToLobbyUI>().Single().m_Counter);
        Press("SwitchPanelBtn");
        InGameSwitchItem row = Scenes.Active.Root.GetAllBelow<InGameSwitchItem>().Last(static row => row.m_RoleID != Watched);
        uint next = row.m_RoleID;
        Press(row.Owner);
        Until("the other is watched", () => Watched == next, 3);
        Wait(1.5);
    }

    [Fact]
    public void A_spectator_cheers_switches_and_joins_the_same_match()
    {
        uint first = Watch(option: 1);
        Match match = Match;
        // Gold is read before the quick word, so the sum below also shows that of the two lines
        // sent only one costs WordsPrice.
        int gold = Gold;
        Press("QuickWords");
        Press("QuickWord");
        Until("the words run", static () => Bullets.Any(static line => line.Contains("加油加油")), 5);

        Scenes.Find("CustomWords")!.Get<InputField>()!.Value = "<b>冲";
        Press("SendWords");
        Press("Send", Lobby.Top!.Owner);
        // The typed tag must not reach the screen as a tag: the line still ends with "b>冲", but
        // "<b>" is no longer in it.
        Until("the own line runs, as text", static () => Bullets.Any(static line => line.EndsWith("b>冲") && !line.Contains("<b>")), 5);

        Press("Flower");
        // The first flower asks for confirmation. With the toggle set, the five that follow are
        // sent without a question, which makes 1 + 5 = 6.
        Press("RememberToggle");
        Press("Send", Lobby.Top!.Owner);
        for (int i = 0; i < 5; i++) Press("Flower");
        Until("six flowers are counted", static () => Scenes.Active.Root.GetBelow<InGameFlowerItem>()?.m_NumText.Value == "6", 5);
        Assert.Equal(gold - ServerSettings.WordsPrice - 6 * ServerSettings.FlowerPrice, Gold);

        SwitchToAnother();
        // The count of flowers does not follow the spectator to another player.
        Assert.Null(Scenes.Active.Root.GetBelow<InGameFlowerItem>());

        uint second = Watched;
        Press(Scenes.Find("FollowNext")!);
        ChangeAccount(_ => Match.Kill(Match.SeatOf(second)!, null));
        Until("the next is watched", () => Watched != second, 3);
        Wait(1.5);

        Press("JoinGameButton");
        Wait(.4);
        // Too late to go home instead.
        Press(Scenes.Find("QuitWatching")!);
        Until("the spectator plays", static () => !GameRuntimeMP.WitnessMode && Watched == LocalDataCenter.MyRoleID && !InGameUI.Inst!.IsBlack(), 20);
        Wait(2);
        // The press on QuitWatching came after the one on JoinGameButton, so it may neither open a
        // box nor lead out of the match.
        Assert.Null(Lobby.CurrentPopup());
        // Joining puts the player into the very match that was watched, where the player seen
        // first still has a seat.
        Assert.Same(match, Servers.World.MatchServer.MatchOf(LocalDataCenter.MyRoleID));
        Assert.NotNull(match.SeatOf(first));
    }

    [Fact]
    public void A_second_gift_is_counted_on_the_screen_and_the_bullet_screen_can_be_switched_off()
    {
        ChangeAccount(static me => me.Grant(Account.Diamonds, 100000));
        // The grant is made on the server, so the client has to fetch its player again before it
        // can spend the diamonds.
        LocalPlayerDatabase.RefreshPlayerInfo();
        Watch(option: 1);
        Press("Gift", Scenes.Find("CtrlUI"));
        Wait(1);
        Press(Lobby.Top!.Owner.GetBelow<MySpaceSendGiftChooseItem>()!.Owner);
        Wait(1);
        var send = Lobby.Top!.Owner.Get<MySpaceSendGiftUI>()!;
        // The same gift is sent twice from the open box, and the screen must count 2 and not start
        // again at 1.
        for (int i = 0; i < 2; i++)
        {
            send.OnClickSendGiftButton();
            Wait(1);
        }
        Assert.Equal("2", Scenes.Active.Root.GetBelow<InGameFlowerItem>()?.m_NumText.Value);
        // Closes whatever boxes are still open, since the switch lies on the match below them. The
        // limit of five keeps a box that won't close from hanging the test.
        for (int open = 0; open < 5 && Lobby.CurrentPopup() is { } popup; open++)
        {
            popup.GoBack();
            Wait(.5);
        }
        Press("BulletSwitch");
        Assert.Null(Scenes.Active.Root.GetBelow<BulletData>());
        Press("BulletSwitch");
        Assert.NotNull(Scenes.Active.Root.GetBelow<BulletData>());
    }

    [Fact]
    public void A_team_match_is_watched_from_two_seats_to_its_end_pays_nothing_and_a_refusal_leaves_its_results()
    {
        // The time is shortened before the match is entered, so that the results come within the
        // 20 seconds waited for below.
        foreach (MatchModeInfo mode in LocalResources.MatchModeTable.FindAll(static mode => mode.PlayMode == GamePlayMode.TEAM)) mode.Seconds = 15;
        int gold = Gold;
        Watch(option: 2);
        SwitchToAnother();
        // A running match is covered by no box, and neither are its results.
        Servers.Faults[30002] = new Fault(FaultKind.Refuse, Code: (int)Problem.NotAllowed);
        GameHttpManager.Inst!.Send(new HttpRequestPlayerInfo());
        Until("it is refused", static () => Tip == ErrorInfo.TextOf((int)Problem.NotAllowed));
        // The fault is lifted as soon as the refusal has been seen, so that the requests after it
        // are answered again.
        Servers.Faults.Clear();
        Until("the results are shown", static () => InGameSummaryUI.Inst != null, 20);
        // The results must be the topmost thing, with no box left over them by the refusal.
        Assert.Equal(InGameSummaryUI.Inst!.Owner, Lobby.Top!.Owner);
        InGameSummaryUI.Inst.BackToLobdy();
        UntilLobby();
        Assert.Equal(gold, Gold);
    }

    [Fact]
    public void Return_writes_and_sends_a_line_a_held_button_sends_flowers_and_a_death_leads_to_the_team_s_captain()
    {
        // With both settings on, words and flowers are sent at once, so no Send button is pressed
        // in this test.
        Store.Set("CustomWordsAutoConfirm", 1);
        Store.Set("FlowerAutoConfirm", 1);
        Watch(option: 2);
        // The first Return opens the input field, the second sends the line and closes the field
        // again.
        Type(Key.Return);
        InputField.Current!.Value = "冲";
        Type(Key.Return);
        Until("the own line runs", static () => Bullets.Any(static line => line.EndsWith('冲')), 5);
        Assert.Null(InputField.Current);

        int gold = Gold;
        Point(Scenes.Find("Flower")!);
        Device.Input.Left = true;
        // A held button spends nothing in the first 1.9 seconds. After 1.5 more and the release it
        // has paid for 3 to 8 flowers, a range wide enough for differences in timing.
        Wait(1.9);
        Assert.Equal(gold, Gold);
        Wait(1.5);
        Device.Input.Left = false;
        Wait(1);
        Assert.InRange(gold - Gold, 3 * ServerSettings.FlowerPrice, 8 * ServerSettings.FlowerPrice);

        SwitchToAnother();
        uint second = Watched;
        Press(Scenes.Find("FollowNext")!);
        ChangeAccount(_ => Match.Kill(Match.SeatOf(second)!, null));
        Until("the captain is watched", () => Watched != second && Watched == InGameTeamSwitchPanel.FindCurLeaderRoleID(), 4);
        Wait(1);

        // Somebody of another team, who isn't its captain.
        uint chosen = InGameTeamSwitchPanel.MembersOf(InGameSceneMP.Inst!.PlayerNameInfo!.teamOrderID % 3 + 1).Last();
        ChangeAccount(_ => Match.Kill(Match.SeatOf(Watched)!, null));
        Wait(.6);
        Scenes.GetAll<InGameTeamSwitchPanel>().Single().SwitchWitness(chosen);
        // Longer than the choice needs, so that the death just before has time to move the view.
        // The chosen player must still be watched afterwards.
        Wait(2);
        Assert.Equal(chosen, Watched);
    }

    [Fact]
    public void In_a_battle_royale_the_server_chooses_who_is_next()
    {
        uint first = Watch(option: 3);
        Press("SwitchWitnessButton");
        // The test names nobody here, it only asks that the view leaves the first player.
        Until("another is watched", () => Watched != first, 3);
        Wait(1.5);
        Press("QuitWatching");
        UntilLobby();
    }

    [Fact]
    public void A_match_of_guilds_ends_on_its_own_results()
    {
        // The calendar is turned before the list is opened, as the match of guilds is to be found
        // there.
        Servers.World.Calendar.TurnTo("UnionMatch:1", null);
        foreach (MatchModeInfo mode in LocalResources.MatchModeTable.FindAll(static mode => mode.PlayMode == GamePlayMode.UNIONMATCH)) mode.Seconds = 10;
        Watch(option: 5);
        Until("the results are shown", static () => Lobby.CurrentPage()?.Owner.GetBelow<InGameUnionMatchOver>() != null, 20);
        // Nothing is pressed: the results have to give way to the lobby on their own.
        Until("they lead back by themselves", static () => Scenes.Active.Name == UILobby.LobbyName, 60);
    }
}
