/*
 * Follows the stakes of the jackpot mode through matches that are won, lost, left, broken off or
 * never begun. A test opens the rooms, enters one and compares the beans in the account before and
 * after. The ticket is gone once the match is being played, and what a loser owes is noted in the
 * account during the match, so that it outlasts a restart. Decide and FallBehind set the standings
 * directly, and Decide also ends the match.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class JackpotMatchTests : ModeMatchTest
{
    /// <summary>
    /// The tests reckon with the ticket and base score of the first room in the table.
    /// </summary>
    static JackpotRoomInfo Room => LocalResources.JackpotRoomsTable[0];

    void OpenRooms()
    {
        OpenTile("ModeJackpot");
        Press("Go");
        Top<JackpotRoomsUI>();
    }

    void EnterRoom() => Press("RoomItem", Top<JackpotRoomsUI>().Owner);

    /// <summary>The player is to be the longest or the shortest, a second later.</summary>
    void Decide(bool wins) => ChangeAccount(_ =>
    {
        // The comparison picks the player alone when it is to win, and everybody but the player
        // when it is to lose. Wild snakes are left out in both cases.
        foreach (Seat seat in Match.Seats.Where(seat => seat.Kind != SeatKind.Wild && (seat == Own) == wins)) seat.Grow(5000);
        // Counted from the time already played, so two seconds are left at whatever moment this is
        // called.
        Match.Mode.Seconds = (int)Match.Time + 2;
    });

    /// <summary>The others are ahead, whoever dies meanwhile.</summary>
    void FallBehind() => ChangeAccount(_ =>
    {
        // Unlike Decide this leaves the clock alone, so the match is still running when the debt
        // is noted.
        foreach (Seat seat in Match.Seats.Where(seat => seat.Kind != SeatKind.Wild && seat != Own)) seat.SparedScore = 100_000;
    });

    [Fact]
    public void The_ticket_is_taken_once_the_winner_is_paid_and_plays_on()
    {
        double beans = Me.info.sugarBean;
        // A season's end takes grades back, and closes nothing.
        ChangeAccount(static me => me.info.publicInfo.grade = Gates.Of(GamePlayMode.JACKPOT) - 1);
        LocalPlayerDatabase.RefreshPlayerInfo();
        Wait(.5);
        OpenRooms();
        EnterRoom();
        UntilPlaying();
        CutLinks();
        Assert.Equal((beans - Room.Ticket, JackpotHand.Full), (Me.info.sugarBean, Own.Dealt!.Length));
        // Nobody comes to watch what can't be watched.
        Assert.Empty(Match.Part<Audience>()!.Onlookers);
        Seat[] others = [.. Match.Seats.Where(static seat => seat.Kind == SeatKind.Bot)];
        // The bots' beans lie within the room's limits, for which the comparison gives 0.
        Assert.All(others, static seat => Assert.Equal(0, Room.CompareSugarBean(seat.Person.sugarBean)));
        double theirs = others.Sum(static seat => seat.Person.sugarBean);

        Decide(wins: true);
        InGameJackpotSummaryPageUI end = Top<InGameJackpotSummaryPageUI>();
        Settle();
        JackpotSummaryRankInfo[] ranks = GameRuntimeMP.JackportGameOverSummary!.ranks;
        // What the winner gets is what the others lose, so the sum is 0. With a base score of 100
        // and a multiplier of 3 the winner would get 300.
        Assert.Equal((Own.ID, Room.BaseScore * ranks[0].multiplier, 0), (ranks[0].nameInfo.id, ranks[0].sugarBean, ranks.Sum(static rank => rank.sugarBean)));
        Assert.Equal(beans - Room.Ticket + ranks[0].sugarBean, Me.info.sugarBean);
        // The two bots' tickets are still in the sum taken at the start, so they go off it here
        // together with the player's winnings.
        Assert.Equal(theirs - 2 * Room.Ticket - ranks[0].sugarBean, others.Sum(static seat => seat.Person.sugarBean));
        Looks.AssertRight(end.Owner, Device, () => Wait(.5));

        Match first = Match;
        Press("ContinueButton");
        UntilPlaying();
        Assert.NotSame(first, Match);
        // A wild snake has no player's name, so the line must tell of its kind instead.
        ChangeAccount(_ => Match.Kill(Own, Match.Seats.First(static seat => seat is { Kind: SeatKind.Wild, Snake: not null })));
        Until("one reads who it was", static () => Scenes.GetAll<MatchBeats>().Single().m_Cause.Value == "撞上了野生小蛇", 1);
        Until("the player is back", () => Own.Snake != null, 10);
        Decide(wins: false);
        Top<InGameJackpotSummaryPageUI>();
        Settle();
        Press("GoBackLobbyButton");
        UntilLobby();
        Top<JackpotRoomsUI>();
        // The account is settled on the server first, and the client learns of it a little later.
        Until("the client knows its beans", () => LocalPlayerDatabase.PlayerInfo!.sugarBean == Me.info.sugarBean, 3);
    }

    [Fact]
    public void Who_leaves_a_lost_match_is_warned_and_pays_all_the_same()
    {
        OpenRooms();
        EnterRoom();
        UntilPlaying();
        (double beans, Match match) = (Me.info.sugarBean, Match);
        // Match is kept above, because leaving takes the player out of it while the servers play
        // it to its end.
        InGameBackToLobbyUI leave = Scenes.GetAll<InGameBackToLobbyUI>().Single();
        leave.OnButtonClicked();
        Assert.Equal(Localization.TipsBackToLobbyStakes, Tip);
        Decide(wins: false);
        // The first click has only warned. This one leaves, with the match already decided against
        // the player.
        leave.OnButtonClicked();
        Until("it is over", () => match.IsOver, 4);
        // The loser pays by the winner's multiplier. The ticket plays no part, as the beans were
        // read after it was taken.
        Assert.Equal(beans - Room.BaseScore * ((Jackpot)match.Rules).Multipliers.Of(match.Standings.Order[0]), Me.info.sugarBean);
    }

    [Fact]
    public void Who_has_left_is_led_back_by_every_mode_and_reads_why()
    {
        OpenRooms();
        EnterRoom();
        UntilPlaying();
        Match match = Match;
        // Goes straight to the lobby, without the warning that a click on the button brings first.
        Scenes.GetAll<InGameBackToLobbyUI>().Single().OnDoBackToLobby();
        UntilLobby();
        GameLobbyUI.OnStartMessGameClicked();
        Until("it is said why", static () => Tip == LocalResources.PlayModeTable.Get((int)GamePlayMode.JACKPOT).AlreadyInGameTips);
        UntilPlaying();
        Assert.Same(match, Match);
    }

    [Fact]
    public void The_ticket_comes_back_once_when_the_servers_end_in_the_match()
    {
        (double beans, int letters) = (Me.info.sugarBean, Me.mails.Count);
        OpenRooms();
        EnterRoom();
        UntilPlaying();
        Assert.Equal(beans - Room.Ticket, Me.info.sugarBean);
        // The second start must find the ticket already given back: the beans stay the same, and
        // there is still only the one letter.
        for (int start = 0; start < 2; start++)
        {
            Restart();
            Scenes.Replace(IntroUI.SceneName);
            UntilLobby();
            Assert.Equal((beans, beans, letters + 1), (LocalPlayerDatabase.PlayerInfo!.sugarBean, Me.info.sugarBean, Me.mails.Count));
        }
    }

    [Fact]
    public void Who_closes_the_game_when_about_to_pay_pays_all_the_same()
    {
        OpenRooms();
        EnterRoom();
        UntilPlaying();
        double beans = Me.info.sugarBean;
        FallBehind();
        // The debt has to be in the account before the restart, since the match itself doesn't
        // outlive it.
        Until("it is noted", () => Me.jackpot.owed > 0, 70);
        Restart();
        Scenes.Replace(IntroUI.SceneName);
        UntilLobby();
        // At least the base score is gone, whatever the multiplier, and the beans don't fall below
        // zero.
        Assert.InRange(Me.info.sugarBean, 0, beans - Room.BaseScore);
        Assert.Equal((0, 0), (Me.jackpot.ticket, Me.jackpot.owed));
    }

    [Fact]
    public void A_full_disk_ends_no_match()
    {
        OpenRooms();
        EnterRoom();
        UntilPlaying();
        FallBehind();
        // Stands where the next save would be written, which then fails as on a full disk.
        DirectoryInfo inTheWay = Directory.CreateDirectory(Files.Place($"servers/save.json.{Environment.ProcessId}.new"));
        Until("it is noted", () => Me.jackpot.owed > 0, 70);
        // Taken away again so that later saves find their place free. The match must have gone on
        // although one failed.
        inTheWay.Delete();
        Assert.False(Match.IsOver);
    }

    [Fact]
    public void Who_leaves_the_wait_or_the_match_is_led_back_and_pays_one_ticket()
    {
        double beans = Me.info.sugarBean;
        OpenRooms();
        EnterRoom();
        JackpotMatchUI page = Top<JackpotMatchUI>();
        Until("the talents are dealt", () => page.m_CostTipsTxt.Owner.Active, 3);
        Wait(2);
        Lobby.GoHome(false);
        Wait(1);
        OpenTile("ModeJackpot");
        page = Top<JackpotMatchUI>(3);
        // Whoever comes back to a wait sees the talents dealt before, without the drawing and its
        // note on the cost.
        Until("they are shown without the machine", () => page.m_MatchingTipsPanel.Active && !page.m_CostTipsTxt.Owner.Active, 3);
        UntilPlaying();
        Match match = Match;

        InGameSceneMP.Inst!.BackToLobby();
        UntilLobby();
        Wait(1);
        OpenTile("ModeJackpot");
        UntilPlaying();
        Assert.Same(match, Match);
        // Two returns, one to the wait and one to the match, have cost no second ticket.
        Assert.Equal(beans - Room.Ticket, Me.info.sugarBean);
    }

    [Fact]
    public void A_wait_that_another_page_has_covered_goes_on()
    {
        double beans = Me.info.sugarBean;
        OpenRooms();
        EnterRoom();
        JackpotMatchUI page = Top<JackpotMatchUI>();
        Until("the talents are dealt", () => page.m_CostTipsTxt.Owner.Active, 3);
        // Covers the waiting page without leaving the wait, unlike the cancel button.
        Lobby.GoToPage(Templates.Find("ComingSoon")!.Get<UIPage>());
        Wait(1);
        Lobby.GoBack();
        UntilPlaying();
        Assert.Equal(beans - Room.Ticket, Me.info.sugarBean);
    }

    [Fact]
    public void A_matching_server_that_falls_silent_is_given_up()
    {
        OpenRooms();
        EnterRoom();
        JackpotMatchUI page = Top<JackpotMatchUI>();
        Until("the talents are dealt", () => page.m_CostTipsTxt.Owner.Active, 3);
        // The delay is longer than the 30 seconds allowed below, so the page has to give up
        // without an answer.
        Servers.Faults.Links.Delay = 60;
        Top<JackpotRoomsUI>(30);
        Servers.Faults.Links.Clear();
        // The links work again, and for 12 seconds no match may appear for a player who is back at
        // the rooms.
        Wait(12);
        Assert.Empty(Servers.World.MatchServer.Matches);
    }

    [Fact]
    public void Matching_that_is_given_up_costs_nothing_and_brings_no_other_talents()
    {
        double beans = Me.info.sugarBean;
        OpenRooms();
        EnterRoom();
        JackpotMatchUI page = Top<JackpotMatchUI>();
        Until("it may be given up", () => page.m_CancelBtn.Owner.Active, 13);
        // Kept to compare with the hand of the next entry: giving up must not be a way to draw
        // better talents.
        int[] hand = Me.jackpot.hand;
        Press("CancelBtn");
        Top<JackpotRoomsUI>();
        Wait(6);
        Assert.Empty(Servers.World.MatchServer.Matches);
        Assert.Equal(beans, Me.info.sugarBean);

        EnterRoom();
        UntilPlaying();
        Assert.Equal(hand, Own.Dealt);
    }
}
