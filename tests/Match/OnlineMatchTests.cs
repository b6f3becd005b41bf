/*
 * Plays free matches of the client against the match server and compares both ends: what the pages
 * show and what Servers.World holds. Enter starts a match and waits through UntilPlaying for a
 * moving snake, which it hands to a SteeringBot; PlayToResults goes on to the last page of the
 * results and answers the coins, which tests add to the gold from before. Servers.Faults spoils
 * single messages by their number, and Servers.Faults.Links the connection itself. Tests set a
 * fault just before the step that should suffer from it and lift it before the step that should
 * recover. The length of a match lies in the shared LocalResources.MatchModeTable and has to be
 * set before the match starts.
 */
using System.Numerics;
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Free play against the match server, over real sockets, as a player has it: also when the way there is bad.</summary>
public class OnlineMatchTests : ModeMatchTest
{
    /// <summary>
    /// PlayToResults waits this long and five seconds more, so a test that sets a longer match
    /// can't call it right after the start.
    /// </summary>
    const int c_Seconds = 25;

    /// <summary>
    /// xUnit makes a new instance for each test, so this also undoes a length that an earlier test
    /// of this class has written into the static table.
    /// </summary>
    public OnlineMatchTests() => LocalResources.MatchModeTable[0].Seconds = c_Seconds;

    /// <summary>The player was the best of a match, and shared that.</summary>
    bool m_Shared;

    /// <summary>Past the matching page.</summary>
    InGameSceneMP Enter()
    {
        EnterMainGame.Inst!.StartGame(GamePlayMode.SINGLE);
        return UntilPlaying(8);
    }

    /// <summary>
    /// The bot sits on the scene's owner, so each new scene needs its own, and another match has to
    /// pass through here again. Tests that steer by themselves start without this method or destroy
    /// the bot.
    /// </summary>
    InGameSceneMP UntilPlaying(double seconds)
    {
        Until("the snake moves", static () => IsMoving, seconds);
        InGameSceneMP.Inst!.Owner.Add<SteeringBot>();
        return InGameSceneMP.Inst;
    }

    /// <summary>To the last page of the results; answers the coins that they tell of.</summary>
    int PlayToResults()
    {
        Until("the results are there", static () => InGameSummaryUI.Inst is { CurrentPage: not null }, c_Seconds + 5);
        // NextIdx is negative on the last page, so the loop stops there and leaves the choice
        // between another match and the lobby to the caller.
        while (InGameSummaryUI.Inst!.NextIdx >= 0)
        {
            Wait(3);
            Until("the page has come to rest", static () => InGameSummaryUI.Inst.CurrentPage!.ReadyShowNextButton, 6);
            // A greeting that pops up would lie over the button that is pressed below.
            if (Lobby.CurrentPopup() is { } greeting) greeting.GoBack();
            // The pattern also fails on pages without this component, so the result is shared
            // where the button for it is shown. m_Shared then stays true for the rest of the test.
            if (InGameSummaryUI.Inst.CurrentPage!.Owner.Get<InGameBestAndTopScorerUI>() is { m_ShareButton.Owner.Active: true })
            {
                ShareResult();
                m_Shared = true;
            }
            Press("RightButton");
        }
        return GameRuntimeMP.GameRewards!.rewardCoins;
    }

    [Fact]
    public void A_match_that_is_entered_while_the_player_is_asked_about_a_lost_answer_covers_no_box_that_it_waits_for()
    {
        Servers.Faults.Add("0=cut");
        // Any request would do: it is cut off so that the box about a lost answer stands open
        // before the match is entered.
        GameHttpManager.Inst!.Send(new HttpRequestWitnessList());
        Until("the player is asked", static () => Message != null);
        // Lifted before the match is entered, as the fault would go on to spoil requests of the
        // entry.
        Servers.Faults.Clear();
        FriendsMatch.Watch(People.RoleIDs.First(static roleID => People.Status(roleID) == OnlineStatus.INGAME));
        Wait(2);
        // The box has stayed unanswered for two seconds while the match was being entered. The key
        // must still reach it, and the match can open after that.
        Type(Key.Return);
        Until("the match is there", static () => InGameSceneMP.Inst != null, 10);
    }

    [Fact]
    public void From_its_button_through_two_matches_back_to_the_lobby_each_is_paid_once()
    {
        // Grows by the coins of each match and is compared once at the end, so a reward that was
        // paid twice or not at all shows as a difference.
        int gold = Gold;
        Press("Free");
        Until("the match is full", static () => Scenes.Find("MyRankGroup") is { Active: true }, 10);
        InGameSceneMP scene = UntilPlaying(14);
        // Every seat must have a name that isn't marked as npc, whoever plays there.
        Assert.Equal(LocalResources.MatchModeTable[0].Seats, scene.AllNames.Count(static name => !name.Value.npc));
        Assert.Equal(c_Seconds, scene.TimeLeft, 3.0);
        Wait(6);
        Assert.Equal(LocalPlayerDatabase.PlayerInfo!.currentSkin.skinID, PlayerController.Inst!.SlitherBody.SkinID);
        Assert.InRange(InGameReport.Inst!.Delay, 1, 100);
        int medals = LocalPlayerDatabase.DailyMedalsInfoNew!.dmTask.value;
        gold += PlayToResults();
        // Each medal with a cup adds one, up to the day's total. Were that total 10, then 8 before
        // the match and 3 cups would give 10 and not 11.
        medals = Math.Min(medals + GameRuntimeMP.GameOver!.medalCurInfos.Count(static medal => medal.cup > 0), PTokenIconNew.MedalTotal);
        Until("the cups are medals of the day", () => InGameSummaryMedal.GetCurrentMedal() == medals, 3);
        Assert.Contains(Scenes.GetAll<InGameOtherResultItem>(), static row => row.m_RoleID == LocalDataCenter.MyRoleID && row.m_Bg is { State: Whose.Own });
        Looks.AssertRight(Lobby.CurrentPage()!.Owner, Device, () => Wait(.5));

        Press("PlayAgainButton");
        // Playing again must bring a new scene. The longer limit leaves room for the matching that
        // comes first.
        Assert.NotSame(scene, UntilPlaying(24));
        ChangeAccount(me =>
        {
            // The newest match is the last in the list. All other snakes are killed in the
            // player's name, which makes the player the best, so that the results offer to share
            // it; m_Shared is checked for that below.
            Match match = Servers.World.MatchServer.Matches[^1];
            foreach (Seat seat in match.Seats.Where(seat => seat.ID != me.roleID)) match.Kill(seat, match.SeatOf(me.roleID));
        });
        gold += PlayToResults();
        Assert.True(m_Shared);
        Press("GoBackLobbyButton");
        UntilLobby();
        Assert.Equal(gold, Gold);
        Assert.False(GameNetManager.Inst!.IsConnected);
    }

    [Fact]
    public void With_a_full_disk_a_match_ends_with_its_results()
    {
        // No file can be written where a folder of its name is.
        string inTheWay = Files.Place($"servers/save.json.{Environment.ProcessId}.new");
        // Not while the servers save.
        Servers.World.Change(() => Directory.CreateDirectory(inTheWay), canWait: true);
        Enter();
        Assert.True(PlayToResults() > 0);
        Directory.Delete(inTheWay);
        // The failed saves have left errors that name this file. They are expected here; other
        // errors stay in the list.
        Errors.RemoveAll(static error => error.Contains(".new'"));
    }

    [Fact]
    public void In_another_window_the_player_steers_on_for_a_second_and_then_the_computer_does_for_a_while()
    {
        LocalResources.MatchModeTable[0].Seconds = 60;
        // Started without Enter, whose bot would steer the snake and hide whether the mouse or the
        // computer does.
        EnterMainGame.Inst!.StartGame(GamePlayMode.SINGLE);
        Until("the snake moves", static () => IsMoving, 8);
        Match match = Servers.World.MatchServer.Matches[^1];
        Seat own = match.SeatOf(LocalDataCenter.MyRoleID)!;
        // Without the shield the snake could die on the long way through this test, and own.Snake
        // is read until late in it.
        ChangeAccount(_ => match.Part<Props>()!.Give(own, Props.Shield, 60));
        Vector2 left = new(200, 540), right = new(1700, 540);
        Device.Input.Mouse = left;
        Wait(1.2);
        Device.Input.Focused = false;
        // The mouse moves to the other side after the focus is lost. A snake that goes right has
        // therefore followed the mouse from another window.
        Device.Input.Mouse = right;
        Wait(1.2);
        Assert.False(own.IsSteeredByComputer);
        Assert.True(own.Snake!.Direction().X > .5f, "It still follows the mouse.");
        Device.Input.Focused = true;
        Wait(2);
        Assert.False(own.IsSteeredByComputer);

        Device.Input.Focused = false;
        Wait(4);
        // The client now wants the opposite of where the computer leads. This makes the check
        // after the return mean something: the snake must take on its present heading and not this
        // old wish.
        PlayerController.Inst!.SetTargetDirection(-own.Snake!.Direction());
        Assert.True(own.IsSteeredByComputer);
        Servers.Faults.Links.Cut();
        // Both ends are asked, as the client may know of its new login before the server counts it
        // as watching again.
        Until("the link is back", () => GameRuntimeMP.GameLogin!.reconnect && own.Viewer!.IsWatching, 8);
        Wait(.3);
        Assert.True(own.IsSteeredByComputer);
        Device.Input.Focused = true;
        Step();
        // Taken one step after the focus is back and compared .3 seconds later. A product above
        // .95 allows a turn of about 18 degrees.
        Vector2 heading = PlayerController.Inst.SlitherBody.HeadDirection;
        Wait(.3);
        Assert.False(own.IsSteeredByComputer);
        Assert.True(Vector2.Dot(heading, own.Snake.Direction()) > .95f, "It goes on as the computer has led it.");

        Application.Pause(true);
        // Together with the two seconds below this brackets the limit: the computer still steers
        // 19 seconds after the pause began, and no longer after 21.
        Wait(19);
        Assert.True(own.IsSteeredByComputer);
        Wait(2);
        Assert.False(own.IsSteeredByComputer, "Else it would win the match for who isn't there.");
        Application.Pause(false);

        // The machine sleeps, and with it the servers.
        Date = Clock.Utc().AddMinutes(3);
        // The clock has jumped by more than the whole match lasts. What counts is that client and
        // server still agree on the time left, to within a second.
        Wait(.5);
        Assert.Equal(match.TimeLeft, InGameSceneMP.Inst!.TimeLeft, 1.0);
    }

    [Theory]
    [InlineData("")]
    [InlineData("delay:0.15 drop:0.1")]
    [InlineData("noudp")]
    public void Snakes_move_smoothly_and_the_match_ends_properly(string faults)
    {
        // One case can hold several faults, split at the blanks. The empty case adds none and is
        // the plain run to compare with.
        foreach (string fault in faults.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Assert.True(Servers.Faults.Links.Add(fault));
        int gold = Gold;
        InGameSceneMP scene = Enter();
        Assert.Equal(faults != "noudp", GameNetManager.Inst!.EnableUdpSend);

        // How far each head in view goes in a frame, as a share of what its speed says.
        Dictionary<Slither, Vector3> heads = [];
        List<float> strides = [];
        double last = Clock.Time;
        Until("the time is up", () =>
        {
            float passed = (float)(Clock.Time - last);
            last = Clock.Time;
            // Without time passed the stride would be divided by zero. The last positions are kept
            // for the next poll.
            if (passed == 0) return false;
            foreach (Slither snake in scene.Slithers)
            {
                Vector3 head = snake.Body.m_Head!.Position;
                // Remove hands out the last position and forgets it, and it is stored again just
                // for snakes in view. One that was hidden in between gives no stride, so its jump
                // to a new place doesn't count as a rough move.
                if (heads.Remove(snake, out Vector3 before) && snake.Body.Visible)
                    strides.Add(Vector3.Distance(head, before) / (snake.Body.Speed.Length() * passed));
                if (snake.Body.Visible) heads[snake] = head;
            }
            return scene.TimeLeft < 1;
        }, c_Seconds);
        strides.Sort();
        // Also keeps the indices below valid: with fewer than 100 strides the share would be 0,
        // and ^0 lies beyond the end of the list.
        Assert.True(strides.Count > 1000);
        // The slowest and the fastest hundredth are left out. With 2000 strides these are the
        // entries 20 from either end, and a stride of 1 is just what the speed says.
        Assert.InRange(strides[strides.Count / 100], 0.5, 1);
        Assert.InRange(strides[^(strides.Count / 100)], 1, 1.7);

        gold += PlayToResults();
        Press("GoBackLobbyButton");
        UntilLobby();
        Assert.Equal(gold, Gold);
    }

    [Theory]
    [InlineData("delay:6")]
    [InlineData("refuse:7")]
    [InlineData("cut")]
    public void With_rewards_that_are_late_or_fail_the_player_gets_out_and_is_paid(string fault)
    {
        int gold = Gold;
        LocalResources.MatchModeTable[0].Seconds = 8;
        InGameSceneMP scene = Enter();
        Servers.Faults.Add("30003=" + fault);
        Until("the match is over", () => scene.IsGameOver || Lobby.HasMessageBox, 20);
        // Boxes, greetings and result pages come in an order that depends on the fault, so each
        // second the loop deals with whatever lies on top, until the match is left. After 40
        // rounds it gives up, and UntilLobby decides.
        for (int second = 0; second < 40 && InGameScene.Inst != null; second++)
        {
            if (Lobby.HasMessageBox)
            {
                // Lifted before the button is pressed, so that a request repeated by "No" gets its
                // answer.
                Servers.Faults.Clear();
                Press(fault == "cut" ? "No" : "Ok");
            }
            else if (Lobby.CurrentPopup() is { } greeting) greeting.GoBack();
            else if (InGameSummaryUI.Inst is { CurrentPage.ReadyShowNextButton: true } results)
                Press(results.NextIdx >= 0 ? "RightButton" : "GoBackLobbyButton");
            Wait(1);
        }
        UntilLobby();
        // The amount isn't checked, just that something was paid, since this test doesn't read
        // what the rewards came to.
        Assert.True(Gold > gold);
    }

    [Fact]
    public void A_link_that_was_cut_comes_back_into_the_same_match()
    {
        InGameSceneMP scene = Enter();
        Wait(2);
        PlayerController before = PlayerController.Inst!;
        // Turns the setting over and keeps the new value. The server has to know it after the new
        // login too, which is checked below.
        bool hears = GameSettings.Inst.VoiceChatStatus = !GameSettings.Inst.VoiceChatStatus;
        Servers.Faults.Links.Cut();
        // The old controller and the old login could pass for success right after the cut, so the
        // wait asks for a new controller, a moving snake and a login marked as reconnected.
        Until("the snake is shown anew", () => PlayerController.Inst != before && IsMoving && GameRuntimeMP.GameLogin!.reconnect, 8);
        Assert.Same(scene, InGameSceneMP.Inst);
        Wait(4);
        Assert.InRange(InGameReport.Inst!.Delay, 1, 100);
        Assert.Equal(hears, Servers.World.MatchServer.MatchOf(LocalDataCenter.MyRoleID)!.Viewers.Single().HearsVoices);
        Assert.True(PlayToResults() > 0);
    }

    [Fact]
    public void A_spectator_whose_link_was_cut_sees_the_match_again()
    {
        LocalResources.MatchModeTable[0].Seconds = 100;
        uint player = People.RoleIDs.First(roleID => Servers.World.MatchServer.ModeOf(roleID) == LocalResources.MatchModeTable[0]);
        EnterMainGame.Inst!.StartGame(player, JoinType.JOIN_WITNESS);
        Until("the player is watched", () => InGameSceneMP.Inst?.FindSlither(player) != null, 10);
        Wait(2);
        Press(Scenes.Find("FollowNext")!);
        InGameSceneMP before = InGameSceneMP.Inst!;
        Servers.Faults.Links.Cut();
        // Unlike a player, who keeps the scene, a spectator gets a new one. The old scene still
        // knows the watched player, so it is ruled out before the next wait.
        Until("the match opens anew", () => InGameSceneMP.Inst is { } scene && scene != before, 10);
        Until("the player is watched again", () => InGameSceneMP.Inst is { } scene && scene.PlayerID == player && scene.FindSlither(player) != null, 10);
        Assert.True(GameRuntimeMP.AutoSwitchWitnessOn && Scenes.GetAll<InGameAutoSwitchButton>().Single().m_TextOn.ActiveSelf);
    }

    [Fact]
    public void Who_has_lost_a_match_is_led_back_into_it()
    {
        LocalResources.MatchModeTable[0].Seconds = 100;
        Enter();
        int room = GameRuntimeMP.GameLogin!.room;
        // With a minute of delay the link is as good as dead, but it isn't closed, so the client
        // has to notice by itself. The delay goes before "Ok", or the way back would suffer from
        // it too.
        Servers.Faults.Links.Delay = 60;
        Until("the player is told", static () => Lobby.HasMessageBox, 30);
        Servers.Faults.Links.Delay = 0;
        Press("Ok");
        UntilLobby(5);
        Until("the player is asked", static () => Lobby.HasMessageBox, 5);
        Press("Yes");
        // Less than 97 of the 100 seconds shows that the match ran on meanwhile; the same room
        // below shows that it is no new one.
        Assert.True(UntilPlaying(8).TimeLeft < 97);
        Assert.Equal(room, GameRuntimeMP.GameLogin.room);
    }

    /// <summary>The servers hear of such a client until it leaves.</summary>
    [Theory]
    [InlineData(.2)]
    [InlineData(3)]
    public void Who_is_led_out_since_their_snake_never_came_may_go_back(double hesitation)
    {
        LocalResources.MatchModeTable[0].Seconds = 100;
        Enter();
        // Shortens the time after which a missing snake is reported, and the controller is
        // destroyed right after it, so that the message comes within the three seconds waited for.
        Scenes.GetAll<InGameAnomalyCheck>().Single().m_MaxPlayerCreateDelayNormal = 1;
        PlayerController.Inst!.Owner.Destroy();
        Until("the player is told", static () => Message == Localization.MsgBoxPlayerNotCreated, 3);
        // The box is left open for a short and for a longer while, and the way back must be
        // offered after both.
        Wait(hesitation);
        Press("Ok");
        UntilLobby(5);
        Until("the player is asked", static () => Lobby.HasMessageBox, 5);
        Press("Yes");
        Assert.True(UntilPlaying(8).TimeLeft < 97);
    }

    [Fact]
    public void Who_leaves_a_match_is_warned_and_can_play_another_mode()
    {
        InGameSceneMP scene = Enter();
        Scenes.GetAll<InGameBackToLobbyUI>().Single().OnButtonClicked();
        Assert.Equal(Localization.TipsBackToLobbyForfeit, Tip);
        // The question that may follow has its buttons where the tip stands in a match.
        UILobby.Tell("现在离开，这场比赛就没有奖励。");
        Assert.Equal("TipsOverPages", Lobby.m_TipsBox!.m_Items[0].Parent!.Name);
        Press("Ok");
        scene.BackToLobby();
        UntilLobby(5);
        Wait(2);
        // The player has left a match that is still running; starting another mode must lead into
        // that mode and not back.
        GameLobbyUI.OnStartBattleRoyaleClicked();
        UntilPlaying(8);
        Assert.True(GameRuntimeMP.SingleBattleRoyaleMode);
    }

    [Fact]
    public void Who_joins_a_far_better_friend_is_asked_and_plays_with_them()
    {
        uint friend = People.RoleIDs.First();
        Servers.World.Change(() => Servers.World.People[friend].publicInfo.grade = LocalPlayerDatabase.PlayerInfo!.publicInfo.grade + 11);
        // "No" comes first, so the second round also shows that a refusal isn't remembered: the
        // same question has to come again.
        foreach (string answer in new[] { "No", "Yes" })
        {
            FriendsMatch.Join(friend);
            Until("the question is asked", static () => Message == Localization.InviteOverlvl);
            Press(answer);
            Wait(1);
        }
        Assert.NotNull(UntilPlaying(8).GetNameInfo(friend));
    }

    [Fact]
    public void A_dead_player_comes_back()
    {
        LocalResources.MatchModeTable[0].Seconds = 100;
        InGameSceneMP scene = Enter();
        scene.Owner.Get<SteeringBot>()!.Destroy();
        PlayerController player = PlayerController.Inst!;
        // From the centre through the head and on outwards, so the snake runs to the rim and dies
        // there. The bot was destroyed before, as it would steer away.
        player.SetTargetDirection(Vector2.Normalize(player.Slither.HeadInfo!.Value.head - scene.Center));
        Until("the snake has died", () => player.SlitherBody.Dead, 60);
        // A new life has a new controller, so the one from before must be gone as well as a snake
        // moving.
        Until("the snake is back", () => PlayerController.Inst != player && IsMoving, 4);
    }

    [Theory]
    [InlineData("ends")]
    [InlineData("falls silent")]
    public void A_server_that_dies_leaves_the_player_in_the_lobby_with_a_word_about_it(string how)
    {
        LocalResources.MatchModeTable[0].Seconds = 100;
        Enter();
        // A request that is cut off would bring a box of its own.
        Wait(2);
        Until("no request is out", static () => !ScreenStage.IsWaitingForServers);
        // In one case the servers are shut down, in the other they run on but nothing gets
        // through. The second has no closed connection to tell of it, and the limit of 22 seconds
        // leaves time to notice the silence.
        if (how == "ends") Servers.Dispose();
        else Servers.Faults.Links.Loss = 1;
        Until("the player is told", static () => Message != null, 22);
        Assert.Equal(Localization.MsgBoxRoomClosed, Message);
        Press("Ok");
        UntilLobby(5);
    }

    [Fact]
    public void The_matching_can_be_cancelled_until_the_match_is_full()
    {
        // The servers refuse this message, and the page must close all the same.
        Servers.Faults[31019] = new Fault(FaultKind.Refuse, Code: 7);
        Press("Free");
        Wait(4);
        Press(Scenes.GetAll<GameMatchUI>()[0].m_Close);
        Until("the page has gone", static () => Lobby.CurrentPopup() == null, 3);

        Servers.Faults.Clear();
        Press("Free");
        // By now the match is full. Closing comes too late, and the match has to start in spite of
        // it.
        Wait(3.1);
        GameMatchUI page = Scenes.GetAll<GameMatchUI>()[0];
        page.OnClose();
        UntilPlaying(18);
    }

    [Fact]
    public void A_match_that_cannot_be_entered_leads_home_also_while_a_box_lies_over_the_matching()
    {
        Press("Free");
        Until("the match is full", static () => Scenes.Find("StartNow") is { Active: true }, 10);
        // The link fails before the button is pressed, so the entry can't succeed, and the box is
        // opened after it, to lie on top when the matching page has to go.
        Servers.Faults.Links.Loss = 1;
        Press("StartNow");
        UILobby.Tell("网络不太稳定");
        Until("the home is free", static () => Lobby.CurrentPopup() == null, 8);
    }

    [Fact]
    public void A_refusal_that_was_read_is_not_told_again_at_the_next_start()
    {
        bool told = false;
        Servers.Faults[30007] = new Fault(FaultKind.Refuse, Code: (int)Problem.MatchOver);
        EnterMainGame.Inst!.StartGame(GamePlayMode.BATTLEROYALE, () => told = true);
        Until("it is refused", static () => Message != null);
        Press("Ok");
        // The first entry has to be over before the second start, or the check would say nothing
        // about what is left of it.
        Until("the entry is over", static () => EnterMainGame.Inst!.Next == null);
        EnterMainGame.Inst.StartSingleFree();
        Assert.False(told);
    }

    [Fact]
    public void Who_plays_against_computers_alone_can_skip_the_countdown()
    {
        Press("Free");
        Press("StartNow");
        UntilPlaying(5);
    }

    [Fact]
    public void The_countdown_cannot_be_skipped_while_another_player_waits_too()
    {
        uint other = LogIn("ann").ID;
        // The other player joins the queue before the button is pressed, so both wait in one
        // group, in the order in which they joined.
        Servers.World.Change(() => Servers.World.MatchServer.Queue.Join(other, MatchServer.Mode(GamePlayMode.SINGLE)));
        Press("Free");
        Until("the match is full", static () => Scenes.Find("MyRankGroup") is { Active: true }, 10);
        Assert.Equal([other, LocalDataCenter.MyRoleID], Servers.World.MatchServer.Queue.Of(other)!.Players);
        Assert.Null(Scenes.Find("StartNow"));
    }

    [Fact]
    public void A_found_player_gets_a_free_flower_and_then_a_follower()
    {
        int gold = Gold;
        LocalPlayerDatabase.Settings!.freeFlowers = 1;
        Press("Free");
        Until("the match is full", static () => Scenes.Find("MyRankGroup") is { Active: true }, 10);
        // Assert.Single fails on none and on several, so exactly one running row may hold rank 1,
        // and it has to be the player's own.
        Assert.Equal(LocalDataCenter.MyRoleID, Assert.Single(Scenes.GetAll<GameMatchItem>(),
            static row => row.Running && row.m_DressLevelAndRankItemUI.m_RankText.Value == "1").m_HeadItem.m_RoleID);
        GameMatchItem row = Scenes.GetAll<GameMatchItem>().First(static row => row.Running && row.m_FollowState.State == 0);
        // The button goes from 0 to 1 when the flower is sent and from 1 to 2 when the player is
        // followed. With the free flower spent, no other row may still offer state 0.
        foreach (int state in new[] { 1, 2 })
        {
            Wait(.5);
            Press(row.m_FollowState.ActiveObject!);
            Until("the button has changed", () => row.m_FollowState.State == state, 1);
            // It was the last free one of the day.
            Assert.DoesNotContain(Scenes.GetAll<GameMatchItem>(), static other => other.Running && other.m_FollowState.State == 0);
        }
        LocalPlayerDatabase.RefreshFollowList();
        Until("the server knows of it", () => LocalPlayerDatabase.IsInFollowList(row.m_HeadItem.m_RoleID), 1);
        // The flower was free and following costs nothing, so the gold must be what it was.
        Assert.Equal(gold, Gold);
    }

    [Fact]
    public void A_minor_is_told_in_the_last_hour_that_grades_rest_and_keeps_the_grade()
    {
        // Who ticks the question's box isn't asked again until the program ends, and this one has run other tests.
        GradeLockedInEveningConfirmUI.CanWarning = true;
        // Five past nine, where the servers are.
        Date = new DateTime(2026, 2, 10, 13, 5, 0, DateTimeKind.Utc);
        Restart();
        Scenes.Replace(IntroUI.SceneName);
        UntilLobby();
        ChangeAccount(static me => me.RegisterAge(12));
        LocalResources.MatchModeTable[0].Seconds = c_Seconds;
        int grade = LocalPlayerDatabase.PlayerInfo!.publicInfo.grade;
        EnterMainGame.Inst!.StartGame(GamePlayMode.SINGLE);
        Until("the question is asked", static () => Lobby.Top?.Owner.Get<GradeLockedInEveningConfirmUI>() != null);
        // The refusal must leave no match at the server, and the second start must ask again,
        // since the question was answered without being switched off.
        Press("No");
        Assert.Null(Servers.World.MatchServer.MatchOf(LocalDataCenter.MyRoleID));
        EnterMainGame.Inst!.StartGame(GamePlayMode.SINGLE);
        Until("the question is asked again", static () => Lobby.Top?.Owner.Get<GradeLockedInEveningConfirmUI>() != null);
        Press("Yes");
        UntilPlaying(8);
        PlayToResults();
        // The rewards say that the grade was held, and the new grade is the one from before the
        // match, whatever place the player came in.
        Assert.Equal((true, grade), (GameRuntimeMP.GameRewards!.gradeUpLockedInEvening, GameRuntimeMP.GameRewards.newGrade));
    }

    [Fact]
    public void The_results_count_the_days_free_flowers_down_and_then_sell_them()
    {
        // Counts all but two of the day's free flowers as given, so that the first two clicks are
        // free and the third is not.
        ChangeAccount(static me => me.CountToday(nameof(Flowers), Flowers.FreeADay - 2));
        LocalPlayerDatabase.RefreshSettings();
        Wait(.5);
        Enter();
        Until("the results are there", static () => InGameSummaryUI.Inst is { CurrentPage: not null }, c_Seconds + 5);
        InGameSummaryUI results = InGameSummaryUI.Inst!;
        results.GotoPage(results.m_Pages.FindIndex(static page => page.m_ShowFreeFlower));
        Wait(1);
        InGameSummaryPageUI page = results.CurrentPage!;
        // Whoever was best, three of them are other players.
        List<InGameFlowerButton> buttons = page.Owner.GetAllBelow<InGameFlowerButton>(inactiveToo: true);
        // The results can hold any mix of players and computers, so the first three buttons are
        // given to known players and the others are marked as npc.
        foreach ((int i, InGameFlowerButton button) in buttons.Index()) button.SetFlowerInfo(People.RoleIDs.ElementAt(i), "", npc: i >= 3);
        Assert.Equal("2", results.m_FreeFlowerText!.Value);
        // The number is both the button to click and the flowers left afterwards: button 1 leaves
        // 1, button 0 leaves 0, and with that the display of free flowers goes.
        foreach (int left in (int[])[1, 0])
        {
            // A double click is still one flower.
            buttons[left].OnClicked();
            buttons[left].OnClicked();
            Until("the flower is sent", () => !buttons[left].Owner.Active);
            // One that comes late doesn't lead on.
            Press(buttons[left].Owner);
            // The press on the place of the vanished button must neither turn the page nor leave
            // its countdown showing.
            Assert.Same(page, results.CurrentPage);
            Assert.False(page.m_CountDown!.m_CountdownText.Owner.Active);
            Assert.Equal(($"{left}", left > 0), (results.m_FreeFlowerText!.Value, results.m_FreeFlower!.Active));
            if (left > 0) Looks.AssertRight(Lobby.CurrentPage()!.Owner, Device, () => Wait(.5));
        }
        buttons[2].OnClicked();
        Until("the third has a price", static () => Lobby.CurrentPopup()?.Owner.Get<FlowerConfirmUI>() != null, 2);
    }
}
