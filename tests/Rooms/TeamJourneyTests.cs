/*
 * Plays the team mode through the real screens, from the room's page over matching, match and
 * results back to the room, and checks each step on the screen and in Servers.World. The
 * constructor enters the lobby and shortens the matches. A test then gets its room either with
 * OpenPage, as a leader, or with Follow, as a guest of a player without a screen or of an invented
 * one. UntilPlaying hands the snake to a bot, so that PlayToLastPage can wait for the end. Page,
 * Seated and Results read static screen objects and are valid only while these are shown.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A team's room and its match, as a player has them.</summary>
public class TeamJourneyTests : TeamTest
{
    /// <summary>
    /// Length of a match in this class. Waits for its end use it too: c_Seconds + 5 gives up after
    /// 17 seconds.
    /// </summary>
    const int c_Seconds = 12;

    public TeamJourneyTests()
    {
        Templates.Make("Lasting");
        EnterLobby();
        LocalPlayerDatabase.SetPrefValue("FristUseTeamPlayHelp", true);
        // The table is shared by the modes' matches, so the length has to be set before a match is
        // made; one test sets a longer one in the same way.
        foreach (MatchModeInfo mode in LocalResources.MatchModeTable) mode.Seconds = c_Seconds;
    }

    static TeamplayRoomUI Page => TeamplayRoomUI.Shown!;
    /// <summary>
    /// Empty seats have the role ID 0 and are left out, the rest stay in seat order. Comparing with
    /// [MyID, friend] therefore also checks who sits first.
    /// </summary>
    static uint[] Seated => [.. Page.m_TeamMembers.Select(static seat => seat.m_RoleID).Where(static roleID => roleID != 0)];
    static string[] Lines => [.. Page.Owner.GetAllBelow<TeamplayChatMessageItem>().Select(static line => line.m_Message.Value)];
    /// <summary>
    /// Looks only at the topmost popup. While something else lies over the matching this is false,
    /// although the matching goes on.
    /// </summary>
    static bool IsMatching => Lobby.CurrentPopup()?.Owner.Get<TeamplayMatchUI>() != null;
    static InGameTeamSummaryNewUI Results => (InGameTeamSummaryNewUI)InGameSummaryUI.Inst!;

    /// <summary>Past the introduction of the first visit.</summary>
    void OpenPage()
    {
        StartGameUIDemo.OnTeamClicked(null);
        Press("Skip");
        // The page may be on top while the servers are still being asked, and a press would then
        // come too early, so both conditions are needed.
        Until("the room is shown", static () => Lobby.Top?.Owner.Get<TeamplayRoomUI>() != null && !ScreenStage.IsWaitingForServers);
    }

    void Say(string words)
    {
        Scenes.Find("InputField")!.Get<InputField>()!.Value = words;
        Press("EnterButton");
        // The line counts as said only when the chat shows it, which takes the whole way to the
        // server and back. The same words said twice would pass at once the second time.
        Until("the line is shown", () => Lines.Contains(words), 3);
    }

    uint MakeFriend() => MakeFriends(1)[0];

    /// <summary>Who is online changes by the hour, so the player follows those who are.</summary>
    uint[] MakeFriends(int count)
    {
        uint[] friends = [.. People.RoleIDs.Where(static person => People.Status(person) == OnlineStatus.ONLINE).Take(count)];
        // The same people go into follows and fans, which makes the friendship mutual.
        // CountFriends has to come after both lists are set, since it works from them.
        ChangeAccount(me =>
        {
            (me.follows, me.fans) = ([.. friends], [.. friends]);
            me.CountFriends();
        });
        return friends;
    }

    /// <summary>Into the room of a player without a screen.</summary>
    void JoinRoomOf(Other leader)
    {
        LocalPlayerDatabase.SetPrefValue("TeamplayIntro_680", true);
        int teamID = OpenRoom(leader);
        Follow(rooms => rooms.Invite(rooms.Find(teamID)!, leader.ID, MyID));
    }

    /// <summary>Takes the invitation in the same turn, since the game at the screen asks for its own too.</summary>
    void Follow(Action<Rooms> invite)
    {
        // Invites and reads the invitation within one Change, so that nothing can fetch it in
        // between. Single also demands that no other invitation is waiting for the player.
        InviterInfo invitation = Servers.World.Change(() =>
        {
            invite(Servers.World.Rooms);
            return Servers.World.Rooms.InvitationsFor(MyID).Single();
        });
        TeamplayRoomContext room = Templates.Find(nameof(TeamplayRoomContext))!.Get<TeamplayRoomContext>()!.Instantiate();
        // The invitation brings the address, the port and the key of the room. Entering is done in
        // the callback, so it begins only after Initiate has taken these in.
        room.Initiate(invitation.teamID, invitation.roleID, invitation.teamServerIP, invitation.teamServerPort, invitation.roomAuthKey, invitation.time, 0,
            () => room.EnterTeamRoom(null, 0));
        // Two are expected, the one who invites and the player, so Follow suits only rooms that
        // had a single member.
        Until("the room is shown", static () => TeamplayRoomUI.Shown != null && Seated.Length == 2, 5);
    }

    InGameSceneMP UntilPlaying(InGameSceneMP? before = null)
    {
        // Inst may still be the scene of the last match, so whoever plays a second time passes
        // that scene as before. A snake counts as moving when the match is not over, the
        // controller exists and the black cover is gone.
        Until("the snake moves", () => InGameSceneMP.Inst is { IsGameOver: false } scene && scene != before && PlayerController.Inst != null
            && !InGameUI.Inst!.IsBlack(), 20);
        InGameSceneMP.Inst!.Owner.Add<SteeringBot>();
        return InGameSceneMP.Inst;
    }

    void PlayToLastPage()
    {
        Until("the results are there", static () => InGameSummaryUI.Inst is { CurrentPage.Owner.Active: true }, c_Seconds + 5);
        // Pages are counted from 0: the third comes by itself, and only the step from there to the
        // last needs a press.
        Until("the first pages lead on by themselves", static () => Results.m_CurrentIdx == 2, 25);
        Press("RightButton");
    }

    /// <summary>A mate's head leads to no page that would lie over the room or the results.</summary>
    void SeeCard(SceneObject mate)
    {
        // The button is searched below the mate given, since others on the page have one of the
        // same name. The card must come to the top within 3 seconds and go away with one step
        // back.
        Press(mate.GetBelow<PlayerSpaceButton>()!.Owner.Name, mate);
        Top<PlayerDetailUI>(3);
        Lobby.GoBack();
        Wait(.5);
    }

    [Fact]
    public void A_team_plays_from_its_room_back_to_its_room()
    {
        uint friend = MakeFriend();
        // Remembered before the first match; the coins of both matches are added to it below and
        // compared with the account at the end.
        int gold = LocalPlayerDatabase.PlayerInfo!.gold;
        OpenPage();
        Assert.Equal([MyID], Seated);
        Press("InviteButton");
        Until("the friend sits", () => Seated.SequenceEqual([MyID, friend]), 5);
        Say("走起");
        SeeCard(Page.m_TeamMembers[1].Owner);

        Press("ConfirmButton");
        InGameSceneMP scene = UntilPlaying();
        int team = scene.PlayerNameInfo!.teamOrderID;
        Assert.Equal(team, scene.GetNameInfo(friend)!.teamOrderID);
        // Three teams of five real names are expected, 15 in all, which leaves out those marked
        // npc.
        Assert.Equal([5, 5, 5], scene.AllNames.Values.Where(static name => !name.npc).CountBy(static name => name.teamOrderID)
            .Select(static each => each.Value));

        // The second key attacks the first of the other teams.
        Wait(1.5);
        Device.Input.Keys.Add(Key.D2);
        Until("the command is on the map", static () => InGameMiniMap.Inst!.m_TeamCommandObj!.Owner.Active, 2);
        // The state follows from the first team that is not the player's own. For team 1 that is
        // team 2, shown by 4; for teams 2 and 3 it is team 1, shown by 3.
        Assert.Equal(team == 1 ? 4 : 3, InGameMiniMap.Inst!.m_TeamCommandObj!.State);
        // The key would otherwise count as held down for the rest of the test.
        Device.Input.Keys.Clear();

        PlayToLastPage();
        Until("free flowers are offered", static () => Results.m_FreeFlower!.Active, 5);
        InGameFlowerButton flower = Results.CurrentPage!.Owner.GetAllBelow<InGameFlowerButton>()[0];
        flower.OnClicked();
        // The button vanishes only once the flower has been given, so its disappearance stands for
        // the answer.
        Until("a mate has one", () => !flower.Owner.Active, 5);
        Assert.Equal(5, Scenes.GetAll<InGameTeamContributionCups>().Count);
        SeeCard(Results.CurrentPage!.Owner.GetAllBelow<InGameOtherResultItem>().First(static mate => mate.m_RoleID != MyID).Owner);
        Looks.AssertRight(Lobby.CurrentPage()!.Owner, Device, () => Wait(.5));
        // GameRewards is static and belongs to the match just played, so its coins are added
        // before the next one begins.
        gold += GameRuntimeMP.GameRewards!.rewardCoins;
        Press("PlayAgainBtn");
        // The first scene is handed over, or the wait could end on it.
        UntilPlaying(scene);
        PlayToLastPage();
        gold += GameRuntimeMP.GameRewards!.rewardCoins;
        Assert.Equal(Localization.GoBackRoom, Results.m_GoBackText!.Value);
        Press("GoBackLobbyButton");
        UntilLobby();
        Until("the team is in its room again", () => TeamplayRoomUI.Shown != null && Seated.SequenceEqual([MyID, friend]), 5);
        // State 1 means ready: after the results both members must be able to start again without
        // doing anything.
        Assert.All(TeamplayRoomContext.instance!.memberLookup.Values, static member => Assert.Equal(1, member.summarizingState));
        Assert.Equal(gold, LocalPlayerDatabase.PlayerInfo.gold);
        Assert.Contains(friend, LocalPlayerDatabase.LoadRecentTeammatesLocal(GamePlayMode.TEAM));

        // Escape acts on whatever is on top. Only when no popup and no waiting sign is left does
        // it reach the room and bring up the question that "Yes" answers.
        Until("nothing covers the room", static () => Lobby.CurrentPopup() == null && Lobby.m_WaitInst is not { IsOver: false }, 5);
        Wait(.5);
        Type(Key.Escape);
        Press("Yes");
        Until("the room is gone", () => TeamplayRoomContext.Current == null && TeamplayRoomUI.Shown == null && Servers.World.Rooms.All.Count == 0, 3);
    }

    /// <summary>The room's lists and its chat lead to the cards of players who have a match, and to things that cost something.</summary>
    [Fact]
    public void What_lies_over_the_room_does_not_take_the_player_away_from_the_team()
    {
        JoinRoomOf(LogIn("ann"));
        uint other = People.RoleID(0);
        PlayerDetailUI card = UILobby.Show<PlayerDetailUI>(Templates.Find(nameof(PlayerDetailUI)))!;
        card.SetInfo(Servers.World.Info(other).publicInfo, other, false, OpenPlayerPublicType.None, 0, "", "", 0);
        card.OnClickWitness();
        // Watching a match from the card would leave the room, so there is only a tip, and no next
        // match has been set.
        Assert.Equal((Localization.TipsFromLobbyOnly, null), (Tip, EnterMainGame.Inst!.Next));
        // "Ok" would lead to a way of getting more gold or diamonds; here the room's page must
        // still be the current one a second later.
        foreach (ConfirmType lacking in (ConfirmType[])[ConfirmType.GoldNotenough, ConfirmType.DiamondNotenough])
        {
            ConfirmCtrl.Inst.ShowConfirmUI(lacking, null, null, null);
            Press("Ok", Lobby.Top!.Owner);
            Wait(1);
            Assert.True(Lobby.IsCurrentPage<TeamplayRoomUI>());
        }
    }

    [Fact]
    public void Who_is_led_home_leaves_the_team_at_once_and_finds_the_page_empty()
    {
        MakeFriend();
        OpenPage();
        Press("InviteButton");
        Until("the friend sits", static () => Seated.Length == 2, 5);
        Lobby.GoHome(true);
        // The friend is invented and cannot keep a room alive, so the server has none left once
        // the player has gone.
        Until("the room is gone", () => TeamplayRoomContext.Current == null && Servers.World.Rooms.All.Count == 0, 2);
        StartGameUIDemo.OnTeamClicked(null);
        Until("the player is alone", static () => TeamplayRoomUI.Shown != null && Seated.SequenceEqual([MyID]), 3);
    }

    [Fact]
    public void A_player_of_the_first_grades_is_matched_alone_into_a_small_team_and_plays_again_with_it()
    {
        ChangeAccount(static me => me.info.publicInfo.grade = Gates.Teams);
        LocalPlayerDatabase.RefreshPlayerInfo();
        OpenPage();
        // The first grades have teams of three, so only three of the page's seats are active.
        Assert.Equal(3, Page.m_TeamMembers.Count(static seat => seat.Owner.Active));
        Press("ConfirmButton");
        InGameSceneMP scene = UntilPlaying();
        // The goal on the screen is compared with the one of the server's own match, since it goes
        // with the size of the teams.
        Assert.Equal((3, Servers.World.MatchServer.Matches[0].Mode.Goal),
            (GameRuntimeMP.ResponseStartGame!.teamMembers.Length, Scenes.GetAll<InGameTeamRankUI>()[0].m_WinSize));

        PlayToLastPage();
        // A team of strangers is one too.
        Assert.Equal(1, Me.Count(nameof(Deed), nameof(Deed.Team)));
        // What it has won may have led to the grades of large teams.
        ChangeAccount(static me => me.info.publicInfo.grade = Gates.LargeTeams);
        LocalPlayerDatabase.RefreshPlayerInfo();
        Press("PlayAgainBtn");
        Until("the team waits", static () => IsMatching, 12);
        // Copied while the team waits, because the next match brings a new state of the manager.
        uint[] agreed = [.. TeamPlayagainMgr.Inst!.Agreed.Select(static member => member.roleID)];
        UntilPlaying(scene);
        Assert.True(agreed.Length > 1);
        // Others may fill up the new team, so those who agreed have to be among its members but
        // need not be all of them.
        Assert.Subset(GameRuntimeMP.ResponseStartGame.teamMembers.Select(static mate => mate.roleID).ToHashSet(), agreed.ToHashSet());
        Assert.Equal(Servers.World.MatchServer.MatchOf(MyID)!.Mode.Goal, Scenes.GetAll<InGameTeamRankUI>()[0].m_WinSize);
    }

    [Fact]
    public void Who_was_never_asked_to_play_again_is_not_told_that_the_mates_stayed_away()
    {
        OpenPage();
        Press("ConfirmButton");
        UntilPlaying();
        Until("the results are there", static () => InGameSummaryUI.Inst is { CurrentPage.Owner.Active: true }, c_Seconds + 5);
        // The condition also asserts: whenever it is looked at, no tip may be there, so one that
        // shows only for a moment is caught as well. It ends when playing again is no longer
        // possible.
        Until("the time to answer is up", static () =>
        {
            Assert.Null(Tip);
            return TeamPlayagainMgr.Inst is { ReplayAvailable: false };
        }, Replay.Seconds + 5);
        Wait(.5);
        Assert.Null(Tip);
    }

    void FollowInventedLeader()
    {
        LocalPlayerDatabase.SetPrefValue("TeamplayIntro_680", true);
        // InviteFrom needs no room made beforehand, unlike the way of JoinRoomOf, where a
        // logged-in player opens one and stays on its link.
        Follow(static rooms => rooms.InviteFrom(People.RoleID(0), MyID));
    }

    [Fact]
    public void An_invented_leader_starts_the_match_for_the_guest()
    {
        FollowInventedLeader();
        // A guest has no button to start with, and nothing is pressed here: the match can only
        // come from the leader.
        Assert.False(Page.m_ConfirmButton.Owner.Active);
        UntilPlaying();
        Assert.Contains(GameRuntimeMP.ResponseStartGame!.teamMembers, static mate => mate.roleID == People.RoleID(0));
    }

    [Fact]
    public void Who_has_missed_the_start_on_another_page_can_start_the_team()
    {
        FollowInventedLeader();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Garderobe);
        // Long enough for the invented leader's start to pass while the player is on another page.
        // After that the button, hidden from a guest at first, has to be there.
        Wait(20);
        Lobby.CurrentPage()!.GoBack();
        Press("ConfirmButton");
        UntilPlaying();
        Assert.Contains(GameRuntimeMP.ResponseStartGame!.teamMembers, static mate => mate.roleID == People.RoleID(0));
    }

    [Theory]
    [InlineData("kick", "你被请出了队伍")]
    [InlineData("expiry", "房间超时关闭了。")]
    [InlineData("a reason without a text", "出了点小问题，请稍后再试。")]
    [InlineData("hang-up", "连接断开了，请再试一次")]
    public void A_room_that_is_lost_says_why_once_and_closes(string how, string words)
    {
        Other ann = LogIn("ann");
        JoinRoomOf(ann);
        Room room = Servers.World.Rooms.All[0];
        // The kick comes from Ann over her link, the other three are caused in the server's room
        // itself. Closing the link alone gives no reason, so the game has to find its own words.
        if (how == "kick") ann.Link.Send(new CmdTeamKick { roleID = MyID });
        else if (how == "expiry") room.Close(Problem.RoomExpired);
        else if (how == "a reason without a text") room.Close(Problem.Explained);
        else room.Find(MyID)!.Link!.Close();

        Until("the player is told", static () => Message != null, 2);
        // A second message would have time to replace the first within this second; then a single
        // "Ok" must be enough to get home.
        Wait(1);
        Assert.Equal(words, Message);
        Press("Ok");
        Until("the player is home", static () => Lobby.InHome && TeamplayRoomContext.Current == null, 2);
    }

    [Fact]
    public void A_cut_link_comes_back_without_repeating_the_line_that_opened_the_room()
    {
        OpenPage();
        Say("有人吗");
        Servers.Faults.Links.Cut();
        // Time for the game to notice the cut and link itself to the room again.
        Wait(6);
        Say("回来了");
        // The first line was said before there was a link and went along with opening the room. If
        // the new link sent it again, it would stand here twice.
        Assert.Equal(["有人吗", "回来了"], Lines);
        Assert.True(Servers.World.Rooms.All.Single().Find(MyID)!.IsReady);
    }

    [Fact]
    public void A_line_that_cannot_go_out_returns_to_its_field()
    {
        const int FindRoom = 30091, CheckText = 30960;
        OpenPage();
        TeamplayChatFrame chat = Page.Owner.GetBelow<TeamplayChatFrame>()!;
        Refuse(FindRoom);
        Fail();
        Servers.Faults.Clear();
        // The refused attempt must be over first, or the next line would be taken for one that
        // still waits for that room.
        Until("no room is waited for", static () => GameTeamNetManager.Link.Room == null, 10);
        Say("有人吗");
        Refuse(CheckText);
        Fail();
        Servers.Faults.Clear();
        // The third way to fail: the room exists and the text is allowed, but there is no link to
        // carry it. The loss has to be noticed before the line is entered.
        Servers.Faults.Links.Cut();
        Until("the link is lost", static () => !GameTeamNetManager.Link.IsConnected, 2);
        Fail();

        // The field is filled and entered as by hand; half a second later the words must stand in
        // it again, so nothing typed is lost.
        void Fail()
        {
            chat.m_InputField.Value = "快开始吧";
            chat.OnEnterClicked();
            Wait(.5f);
            Assert.Equal("快开始吧", chat.m_InputField.Value);
        }
    }

    [Fact]
    public void A_new_room_hears_nothing_of_the_one_before()
    {
        Other bob = LogIn("bob");
        JoinRoomOf(bob);
        // Made while the old room's link is still open. Bob's news may change only the context of
        // that room, so the new one stays at team 0 without members.
        TeamplayRoomContext next = Page.m_TeamplayRoomContext.Instantiate();
        bob.Link.Send(new CmdTeamSubmitSummarizingState { State = 0 });
        Wait(1);
        Assert.Equal((0, 0), (next.teamID, next.memberLookup.Count));
    }

    [Fact]
    public void Who_logs_in_anew_during_the_match_is_offered_it_and_goes_on_in_the_same_team()
    {
        // Twelve seconds would be over before the login is done, and there would be no match left
        // to offer.
        foreach (MatchModeInfo mode in LocalResources.MatchModeTable) mode.Seconds = 120;
        StartGame();
        EnterMainGame.Inst!.StartGame(GamePlayMode.TEAM);
        InGameSceneMP before = UntilPlaying();
        int team = before.PlayerNameInfo!.teamOrderID;
        // The link is cut and the intro loaded without leaving the match, so the server still
        // holds the player's place in it.
        GameNetManager.Inst!.Disconnect();
        Scenes.Replace(IntroUI.SceneName);
        Until("the match is offered", static () => UILobby.Current != null
            && Message == LocalResources.PlayModeTable.Get((int)GamePlayMode.TEAM).AlreadyInGameTips, 20);
        Press("Yes");
        Assert.Equal(team, UntilPlaying(before).PlayerNameInfo!.teamOrderID);
        // One match on the server shows that the player went back into it and was not given a new
        // one.
        Assert.Single(Servers.World.MatchServer.Matches);
    }

    [Fact]
    public void Who_leaves_a_team_s_match_can_be_invited_and_opens_a_custom_room_at_once()
    {
        MakeFriend();
        OpenPage();
        Press("InviteButton");
        Until("the friend sits", static () => Seated.Length == 2, 5);
        Press("ConfirmButton");
        UntilPlaying();
        Scenes.GetAll<InGameBackToLobbyUI>().Single().OnDoBackToLobby();
        UntilLobby();
        Until("invitations are shown", static () => FriendInvitePanel.IsCanShowRoomInvite(), 2);
        // The server learns of the leaving a little later than the screen, and a custom room can
        // be opened only when it no longer counts the player as playing.
        Until("the match is left", () => Servers.World.MatchServer.MatchOf(MyID) == null, 5);
        GameLobbyUI.TryOpenCustomRoomList();
        Press("CreateBtn");
        Lobby.Top!.Owner.FindBelow("RoomNameInput")!.Get<InputField>()!.Value = "来玩";
        Press("CreateButton");
        Until("the room is shown", static () => CustomRoomContext.instance?.Page != null, 5);
        // A popup here would be a refusal or the offer to return to the match.
        Assert.Null(Lobby.CurrentPopup());
    }

    [Fact]
    public void Who_closes_the_game_during_a_match_finds_the_team_on_the_page_at_its_next_start()
    {
        uint friend = MakeFriend();
        OpenPage();
        Press("InviteButton");
        Until("the friend sits", static () => Seated.Length == 2, 5);
        Press("ConfirmButton");
        UntilPlaying();

        RestartGame();
        EnterLobby();
        // RestartGame leaves the match running on the server, so it has to end there before the
        // page is opened.
        Until("the match is over", () => Servers.World.MatchServer.MatchOf(MyID) == null, c_Seconds + 5);
        StartGameUIDemo.OnTeamClicked(null);
        Until("the team is together", () => TeamplayRoomUI.Shown != null && Seated.SequenceEqual([MyID, friend]), 5);
    }

    [Fact]
    public void A_refused_start_and_a_cancelled_matching_both_leave_the_team_in_its_room()
    {
        Other bob = LogIn("bob");
        OpenPage();
        Say("等人");
        Page.InviteOtherPlayer(bob.ID);
        Wait(.5);
        Accept(bob);
        // Bob is not ready, so the start is refused: no matching appears, and the button must be
        // usable again for the next try.
        bob.Link.Send(new CmdTeamSubmitSummarizingState { State = 0 });
        Press("ConfirmButton");
        Wait(1);
        Assert.Equal((false, true), (IsMatching, Page.m_ConfirmButton.Interactable));

        // Bob never joins the matching, so it lasts.
        bob.Link.Send(new CmdTeamSubmitSummarizingState { State = 1 });
        Press("ConfirmButton");
        Press("CancelBtn");
        // The matching has a link of its own, so after the cancel both the room's link and the two
        // ready states have to be back.
        Until("both are ready in the room", () => !IsMatching && GameTeamNetManager.Inst!.IsConnected && TeamOf(bob).SummarizingState is [1, 1], 3);
        Assert.Equal([MyID, bob.ID], Seated);
    }

    [Fact]
    public void Matching_goes_on_below_another_page()
    {
        OpenPage();
        Press("ConfirmButton");
        CoverMatching(seconds: 1);
        UntilPlaying();
    }

    [Fact]
    public void Matching_that_a_mate_has_ended_below_another_page_leads_back_to_the_room()
    {
        Other bob = LogIn("bob");
        OpenPage();
        Page.InviteOtherPlayer(bob.ID);
        Wait(.5);
        Accept(bob);
        bob.Link.Send(new CmdTeamSubmitSummarizingState { State = 1 });
        Wait(.5);
        Press("ConfirmButton");
        // Bob never joins it.
        CoverMatching(seconds: 12);
        // The matching stays on the screen although it has ended, and its button must still lead
        // back to the room.
        Press("CancelBtn");
        Until("both are in the room", () => !IsMatching && GameTeamNetManager.Inst!.IsConnected && TeamOf(bob).SummarizingState is [1, 1], 5);
        Assert.Equal([MyID, bob.ID], Seated);
    }

    void CoverMatching(double seconds)
    {
        Until("the match is sought", static () => IsMatching);
        // A page and a popup are laid over the matching, which takes two steps back below, one for
        // each.
        Lobby.GoToPage(Templates.Find("ComingSoon")!.Get<UIPage>());
        Lobby.Popup(Templates.Find("Help_M")!.Get<UIPopup>());
        Wait(seconds);
        // Neither the running matching nor its end may close what the player is reading.
        Assert.True(Lobby.CurrentPopup()?.Owner.Get<CommonHelpPopupUI>() != null, "what is read above the matching stays open");
        Lobby.GoBack();
        Lobby.GoBack();
        Assert.True(IsMatching);
    }

    [Fact]
    public void A_cancel_that_crosses_the_found_match_comes_to_nothing()
    {
        OpenPage();
        Press("ConfirmButton");
        Until("the match is all but found", () => Servers.World.MatchServer.Queue.Of(MyID)?.Age > 2.5, 5);
        // The cancel leaves when the place in the queue is more than 2.5 seconds old and is held
        // up by another 1.2, so it arrives at about 3.7 at the earliest, after the match has been
        // found.
        Servers.Faults.Links.Delay = 1.2f;
        Lobby.CurrentPopup()!.Owner.Get<TeamplayMatchUI>()!.OnCancelClick();
        Until("the match is entered", () => Servers.World.MatchServer.Matches.Count > 0, 5);
        // The delay is lifted so that the match itself runs at its usual pace.
        Servers.Faults.Links.Clear();
        UntilPlaying();
    }

    [Fact]
    public void A_full_team_leaves_whom_it_has_no_seat_for_free_to_be_invited()
    {
        uint[] friends = MakeFriends(5);
        OpenPage();
        // Four friends and the player fill the five seats. Each has to sit before the next is
        // invited, so the fifth meets a room that is really full.
        foreach (uint friend in friends[..4])
        {
            Page.InviteOtherPlayer(friend);
            Until("the friend sits", () => Seated.Contains(friend), 5);
        }
        TeamplayInvitationItem late = Page.Owner.GetAllBelow<TeamplayInvitationItem>().First(row => row.m_RoleID == friends[4]);
        late.OnInviteClicked();
        // The refusal has to undo the click; a row left at Inviting would block the friend for the
        // length of the countdown.
        Assert.Equal(InviteState.Invitable, late.inviteState);
    }

    [Fact]
    public void A_guest_has_one_status_in_all_tabs_of_the_invitation_list_and_counts_down()
    {
        uint friend = MakeFriend();
        List<uint> invited = [];
        InviteList list = Templates.Make<InviteList>(nameof(InviteList), Lobby.m_PopupContainer)!;
        // The callback stands in for the room: it writes down the guest and then the first seat,
        // so one press gives [friend, 3].
        list.Initialize((roleIDs, seats, _, _) => invited.AddRange([.. roleIDs, (uint)seats[0]]));
        list.SetInviteInfo(7, 3, 0);
        list.ShowInvitePanel();
        Press("InviteButton");
        Assert.Equal([friend, 3], invited);

        list.OnTabButtonClick((int)InviteType.FAN);
        Until("the fans are listed", () => list.Find((int)InviteType.FAN, friend) != null);
        InviteList.ItemStatus status = list.Find((int)InviteType.FAN, friend)!;
        // The press was made among the friends, yet the fans' tab shows the same state for the
        // same person.
        Assert.Equal(InviteState.Inviting, status.m_InviteState);
        // Reading the list anew must not reset an invitation that is still open.
        list.OnRefreshButtonClick();
        Until("the friends are read anew", () => list.Find((int)InviteType.FRIEND, friend) != null);
        Assert.Equal(InviteState.Inviting, list.Find((int)InviteType.FRIEND, friend)!.m_InviteState);
        Wait(14);
        // The status object found before the refresh is looked at again, so it must have gone on
        // counting down.
        Assert.Equal(InviteState.Invitable, status.m_InviteState);
        // The friend is reported as joined, which takes precedence over the Invitable just
        // reached.
        list.ChangeJoinedList(new Dictionary<uint, int> { [friend] = 2 });
        Assert.Equal(InviteState.Joined, list.Owner.GetBelow<TeamplayInvitationItem>()!.inviteState);
    }

    [Fact]
    public void Who_comes_online_is_in_the_invitation_list_when_it_is_opened_again()
    {
        InviteList list = Templates.Make<InviteList>(nameof(InviteList), Lobby.m_PopupContainer)!;
        list.Initialize(static (_, _, _, _) => { });
        list.ShowInvitePanel();
        Wait(1);
        list.OnExitClick();
        // Befriended while the panel is closed. Find still gives null a second later, so the
        // change is seen only because opening the panel reads the list again.
        uint friend = MakeFriend();
        Wait(1);
        Assert.Null(list.Find((int)InviteType.FRIEND, friend));
        list.ShowInvitePanel();
        Until("the friend is listed", () => list.Find((int)InviteType.FRIEND, friend) != null, 1);
    }
}
