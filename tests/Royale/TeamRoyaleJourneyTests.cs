/*
 * Plays team battle royales through the client's own screens and checks what the player sees
 * against the state of the servers, which the tests can reach directly. The constructor leaves the
 * player in an open team room of the default mode, and tests of another mode first get out of it
 * with LeaveRoom. The usual path from there is Invite, a press on ConfirmButton, UntilPlaying,
 * KillFoes and GoToLastPage. Buttons are pressed as a player would, while deaths, revivals and
 * skills are set on the server's Match inside ChangeAccount. The client learns of such changes
 * later, so steps are joined by Until, which waits for a visible result.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A battle royale in a team, from its room to its end and back, as a player has it.</summary>
public class TeamRoyaleJourneyTests : TeamTest
{
    /// <summary>
    /// xunit makes a new instance for each fact and each InlineData row, so this whole way into the
    /// room is walked before every case.
    /// </summary>
    public TeamRoyaleJourneyTests()
    {
        Templates.Make("Lasting");
        EnterLobby();
        LocalPlayerDatabase.SetPrefValue(MessLobbyMainUI.FristKey, true);
        // The number of seats is held per mode: it covers the default variant alone, and tests
        // that play another one set it again for that mode.
        TeamRoyale.ModeFor(SpecialGameType.DEFAULT).Seats = 9;
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MessLobby);
        Press("StartTeam");
        // The room being on screen is not enough: presses that follow need the servers' answers,
        // so pending requests must be finished too.
        Until("the room is shown", static () => TeamplayRoomUI.Shown is TeamBRRoomUI && !ScreenStage.IsWaitingForServers);
    }

    /// <summary>
    /// True when the match runs, the player's own snake is visible and alive, and the screen is no
    /// longer black. The order matters, because InGameUI.Inst is dereferenced without a check and
    /// is reached after the scene and the snake have been found.
    /// </summary>
    static bool IsMoving => InGameSceneMP.Inst is { IsGameOver: false } && PlayerController.Inst is { SlitherBody: { Visible: true, Dead: false } }
        && !InGameUI.Inst!.IsBlack();
    /// <summary>
    /// Null while another page is on top, which lets Until wait for the result page by comparing
    /// with null.
    /// </summary>
    static InGameTeamBROver? End => UILobby.Current?.CurrentPage()?.Owner.Get<InGameTeamBROver>();
    static OfficialCompetitionUI? CompetitionPage => UILobby.Current?.CurrentPage()?.Owner.Get<OfficialCompetitionUI>();
    static SlitherGhost Ghost => PlayerController.Inst!.Owner.GetBelow<SlitherGhost>()!;
    static int Points => LocalDataCenter.GetParam(LocalPlayerDatabase.PlayerInfo!.publicInfo, PublicParamType.BattleRoyaleScores);
    /// <summary>
    /// A role ID of 0 marks an empty seat and is dropped. The rest keep the order of the seats, on
    /// which the SequenceEqual after a restart relies.
    /// </summary>
    static uint[] Seated => [.. TeamplayRoomUI.Shown!.m_TeamMembers.Select(static seat => seat.m_RoleID).Where(static roleID => roleID != 0)];
    /// <summary>
    /// Looked up anew at each use as the last match of the server. After a rematch the same
    /// expression means the new match, so a test that needs the old one must keep it in a local, as
    /// `first` does.
    /// </summary>
    Match Match => Servers.World.MatchServer.Matches[^1];
    TeamRoyale Rules => (TeamRoyale)Match.Rules;
    Seat Own => Match.SeatOf(LocalDataCenter.MyRoleID)!;

    /// <summary>
    /// Takes the first person who is online and whose best grade reaches Gates.Royale, invites them
    /// by the room's page and returns once they hold a seat there. It needs an open room, and First
    /// throws if nobody qualifies.
    /// </summary>
    uint Invite()
    {
        uint friend = Servers.World.Change(() =>
            People.RoleIDs.First(person => People.Status(person) == OnlineStatus.ONLINE && Servers.World.Info(person).bestGrade >= Gates.Royale));
        TeamplayRoomUI.Shown!.InviteOtherPlayer(friend);
        Until("the friend has come", () => Seated.Contains(friend), 10);
        return friend;
    }

    /// <summary>On its day.</summary>
    void OpenVariant(SpecialGameType variant)
    {
        // The server's calendar is turned first and the client's settings are read after it; in
        // the other order the client would still hold the hours of the day before the turn.
        Servers.World.Calendar.TurnTo(GameMode.Find(GamePlayMode.BATTLEROYALE, variant).Name, null);
        LocalPlayerDatabase.RefreshSettings();
        // Jumping earlier would meet a mode whose hours are unknown or count as over, so both are
        // waited for. The variant then travels as the number in the last argument of the jump.
        Until("the day's hours are known", () => GameMode.Find(GamePlayMode.BATTLEROYALE, variant, inTeam: true) is { Hours: not null, IsOver: false });
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.TeamBRRoom, null, null, (int)variant);
    }

    void LeaveRoom()
    {
        // Whether a confirmation will come up depends on there being a room context, and leaving
        // clears that context, so it is read before Back is pressed.
        bool asks = TeamBRRoomContext.instance != null;
        Press("Back", TeamplayRoomUI.Shown!.Owner);
        if (asks) Press("Yes");
        // Leaving is complete when the client has dropped its context, the server has no room for
        // the player and the mode's lobby is back. It would time out for a room opened from
        // another page, such as the competition's.
        Until("the room is left", () => TeamBRRoomContext.instance == null && Servers.World.Rooms.Of(LocalDataCenter.MyRoleID) == null
            && Lobby.IsCurrentPage<MessLobbyMainUI>(), 5);
    }

    /// <summary>Nobody dies but by the test's hand.</summary>
    void UntilPlaying()
    {
        // Bot and shields are put on the present scene and match, so this must be called once for
        // each match, and not before the snake moves.
        Until("the snake moves", static () => IsMoving, 20);
        InGameSceneMP.Inst!.Owner.Add<SteeringBot>();
        ChangeAccount(_ =>
        {
            // Every seat is shielded, foes and mates alike, so that bites between the snakes don't
            // disturb the course of a test; Match.Kill still works on them.
            foreach (Seat seat in Match.Seats) Match.Part<Props>()!.Give(seat, Props.Shield, 300);
        });
    }

    /// <summary>
    /// Kills each seat outside the player's team in the player's name, which leaves that team as
    /// the last one and ends the match. The player need not be alive for it, as the test of
    /// watching shows.
    /// </summary>
    void KillFoes() => ChangeAccount(_ =>
    {
        foreach (Seat seat in Match.Seats.Where(seat => seat.Team != Own.Team)) Match.Kill(seat, Own);
    });

    /// <summary>
    /// Clicks through the result pages until the button back to the lobby is there. A popup is
    /// closed before the next Continue, since it lies over the page. After 40 rounds it returns in
    /// any case, and the caller's next press or assertion decides.
    /// </summary>
    void GoToLastPage()
    {
        Until("the end is shown", static () => End != null, 10);
        for (int second = 0; second < 40 && !End!.m_BackToLobbyBtn.Active; second++)
        {
            if (Lobby.CurrentPopup() is { } prize) prize.GoBack();
            else if (End.m_ContiueButton.Active) Press("ContiueButton");
            Wait(1);
        }
    }

    [Fact]
    public void Who_closes_the_game_during_a_match_finds_the_team_in_its_room_at_the_next_start()
    {
        uint friend = Invite();
        Press("ConfirmButton");
        UntilPlaying();
        // The match is decided on the server just before the client goes away, so it can end
        // without the player, and the room has to be restored from what the server kept.
        KillFoes();

        RestartGame();
        EnterLobby();
        Until("the match is over", () => Servers.World.MatchServer.MatchOf(LocalDataCenter.MyRoleID) == null, 10);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.TeamBRRoom);
        // Order counts here: the player must hold the first seat and the friend the next, with
        // nobody else.
        Until("the team is together", () => TeamplayRoomUI.Shown != null && Seated.SequenceEqual([LocalDataCenter.MyRoleID, friend]), 5);
    }

    [Fact]
    public void With_a_friend_a_player_falls_is_revived_wins_plays_again_and_comes_back_to_the_room()
    {
        (uint friend, int points) = (Invite(), Points);
        Press("ConfirmButton");
        UntilPlaying();
        Assert.True(GameRuntimeMP.IsTeamMate(friend));
        InGameNameItem tag = Scenes.Active.Root.GetAllBelow<InGameNameItem>().Single(static tag => tag.SlitherID == LocalDataCenter.MyRoleID);
        // The picture's states count from 0 and the order in the team from 1, so the member with
        // order 1 must show state 0.
        Assert.Equal((true, GameRuntimeMP.TeamMemDict[LocalDataCenter.MyRoleID].orderID - 1), (tag.m_OrderImage!.Owner.Active, tag.m_OrderImage.State));

        ChangeAccount(_ => Match.Kill(Own, Match.Seats[^1]));
        Until("the player is a ghost", static () => Ghost.IsGhost && InGameBattleRoyaleWarningUI.Inst!.m_IsDying, 2);
        // With a skill in the slot, the refusal that Q brings must come from being a ghost and not
        // from an empty slot.
        ChangeAccount(_ => Rules.Skills.Give(Own, SkillSlots.ActiveSkills.First()));
        Until("a skill is there", static () => Scenes.GetAll<InGameActiveSkillSlots>().Single().m_SkillItems[0].SkillInfo != null, 2);
        Type(Key.Q);
        Assert.StartsWith("幽灵不能用技能", Tip);
        Press("SosBtn");
        Until("a mate has come", () =>
        {
            // The condition also acts: at each poll, as long as the server counts the player as a
            // ghost, the friend is placed at the player's snake again. One placing might not do,
            // as both go on moving. The wait ends when the client, too, shows no ghost.
            if (Rules.IsGhost(Own)) ChangeAccount(_ => Match.Bear(Match.SeatOf(friend)!, near: Own.Snake!.Position()));
            return !Ghost.IsGhost;
        }, 15);
        Assert.Equal((1f, false), (PlayerController.Inst!.SlitherBody.m_Opacity, InGameBattleRoyaleWarningUI.Inst!.m_IsDying));

        KillFoes();
        Until("the end is shown", static () => End != null, 10);
        Wait(1);
        Assert.Equal(3, End!.m_List.GetAllBelow<InGameTeamBROverRankItem>().Count);
        (Match first, int won) = (Match, GameRuntimeMP.GameRewards!.newBRScores);
        // `won` and `first` were read before this press, because the rematch replaces the match
        // and its rewards.
        Press("PlayAgainBtn");
        // From the first page: those of the grades are never seen.
        Until("the player reads what the grades have won", () => Match == first && Tip?.StartsWith("段位升了一颗星") == true, 20);
        // The gain is told as a difference: with 100 points before and 130 after, the tip would
        // name 30, followed by the grade that belongs to 130.
        Assert.EndsWith($"逃杀积分加了{won - points}，现在是{LocalResources.GetBRGrade(won)!.gradeInfo.name}", Tip);
        Until("the winner's prize is told before the next match", () => Match == first && Lobby.Top?.Owner.Get<CommonRewardPopupUI>() != null, 20);
        // The server may list the new match before the client has entered it, so a moving snake is
        // required as well.
        Until("the next match begins", () => Match != first && IsMoving, 40);
        Assert.Equal(won, Points);
        Assert.True(GameRuntimeMP.IsTeamMate(friend));

        UntilPlaying();
        // A rescue is written straight into the tally, so that the summary of the second match has
        // a count of 1 to show.
        ChangeAccount(_ => Own.Tally.Rescues++);
        KillFoes();
        GoToLastPage();
        Assert.EndsWith("救援  1", End!.Owner.GetBelow<InGameSummaryBRGrade>()!.m_KillTitle!.Value);
        ShareResult();
        Press("Room");
        UntilLobby();
        Until("the team is back in its room", () => TeamplayRoomUI.Shown != null && Seated.Contains(friend), 10);
        Assert.True(Points > points);
        // Both matches of this test must have entered the week's career, the one followed by a
        // rematch as well as the one left for the room.
        Assert.Equal(2, RoyaleCareer.Week(Me).Count($"{RoyaleCareer.Count.TeamMatches}"));
    }

    /// <summary>
    /// Staying lets KillFoes finish the match, so the team comes first. Leaving happens while no
    /// foe has been killed, and place 3 is expected whether the way out is the button or the Escape
    /// key.
    /// </summary>
    [Theory]
    [InlineData(false, false, 1), InlineData(true, false, 3), InlineData(true, true, 3)]
    public void Who_is_out_watches_the_team_to_its_end_or_leaves_with_the_place_of_now(bool leaves, bool byEscape, int place)
    {
        Press("ConfirmButton");
        UntilPlaying();
        // It takes two deaths to be out: the first turns the player into a ghost who could be
        // revived, the second ends that. The wait between them makes sure that the client has seen
        // the first.
        ChangeAccount(_ => Match.Kill(Own, null));
        Until("the player is a ghost", static () => Ghost.IsGhost, 2);
        ChangeAccount(_ => Match.Kill(Own, null));
        Until("the player reads why", static () => Scenes.GetAll<MatchBeats>().Single() is { m_Death.Active: true } beats
            && beats.m_Cause.Value == Localization.NobodyCameTip, 1);
        Until("a mate is watched", static () => GameRuntimeMP.WitnessMode && Scenes.Find("QuitWatching") is { Active: true } && !InGameUI.Inst!.IsBlack(), 15);
        if (leaves)
        {
            Wait(2);
            if (byEscape)
            {
                Type(Key.Escape);
                Type(Key.Escape);
            }
            else Press("QuitWatching");
            Press("Yes", UILobby.Current!.Top!.Owner);
        }
        else KillFoes();
        GoToLastPage();
        Assert.Equal(place, GameRuntimeMP.TeamBROver!.rank);
        // A rematch is offered to those who saw the match to its end, and not to those who left.
        Assert.Equal(!leaves, End!.m_TeamBRPlayAgain.Owner.Active);
        // It is the player's result, whoever was watched last.
        Assert.All(End.Owner.GetAllBelow<HeroPreview>(inactiveToo: true).Select(static snake => snake.SlitherBody?.SkinID ?? 0).Where(static skin => skin > 0),
            static skin => Assert.Equal(LocalPlayerDatabase.PlayerInfo!.currentSkin.skinID, skin));
        Assert.True(GameRuntimeMP.GameRewards!.newBRScores > 0);
        Press("Lobby");
        UntilLobby();
        Until("the mode's lobby is shown", static () => Lobby.IsCurrentPage<MessLobbyMainUI>());
    }

    [Theory]
    [InlineData(SpecialGameType.JOY), InlineData(SpecialGameType.UNLIMIT_FIRE)]
    public void A_variant_for_fun_hands_out_skills_and_leaves_the_grade_alone(SpecialGameType variant)
    {
        // The constructor opened a room of the default mode, which must be given up before one of
        // the variant can be entered.
        LeaveRoom();
        int points = Points;
        TeamRoyale.ModeFor(variant).Seats = 9;
        OpenVariant(variant);
        Press("ConfirmButton");
        UntilPlaying();
        Assert.Equal(variant, GameRuntimeMP.ResponseStartGame!.specType);
        ChangeAccount(_ =>
        {
            Match.Part<FlyBeans>()!.Refuses = static (_, _) => true;
            // The slots are emptied, so a count above 0 afterwards shows a skill that was handed
            // out since.
            Rules.Skills.Of(Own).Skills.Clear();
        });
        Until("a skill is handed out", () => Rules.Skills.Of(Own).Skills.Count > 0, 8);
        if (variant == SpecialGameType.UNLIMIT_FIRE) Assert.Equal((int)SkillKind.FireBall, Rules.Skills.Of(Own).Skills[0].TypeId);

        KillFoes();
        Until("the winner's prize is shown", static () => Lobby.CurrentPopup()?.Owner.Get<CommonRewardPopupUI>() != null, 15);
        GoToLastPage();
        // The score after the win must equal the one read before the room was opened: winning here
        // moves no points.
        Assert.Equal((points, true), (GameRuntimeMP.GameRewards!.newBRScores, End!.m_BackToLobbyBtn.Active));
    }

    [Fact]
    public void The_competition_is_played_in_teams_too_and_brings_each_member_the_points_of_the_place()
    {
        LeaveRoom();
        Servers.World.Calendar.TurnTo(Schedule.TeamCompetition, null);
        LocalPlayerDatabase.RefreshSettings();
        TeamRoyale.ModeFor(SpecialGameType.OFFICIAL_COMPITITION).Seats = 9;
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.OfficialCompetition);
        // The name 团队逃杀, team royale, tells that the page has taken in the edition to which the
        // calendar was turned.
        Until("the edition is known", static () => CompetitionPage is { m_GameTypeName.Value: "团队逃杀" });
        Press("EnterGame");
        Until("the room is shown", static () => TeamplayRoomUI.Shown is TeamBRRoomUI && !ScreenStage.IsWaitingForServers);
        uint friend = Invite();
        Press("ConfirmButton");
        UntilPlaying();
        Assert.True(GameRuntimeMP.IsOfficialCompetition && GameRuntimeMP.IsTeamMate(friend));
        PlayerPublicInfo player = LocalPlayerDatabase.PlayerInfo!.publicInfo;
        (int, int) grades = (player.grade, LocalDataCenter.GetParam(player, PublicParamType.BattleRoyaleScores));
        KillFoes();
        GoToLastPage();
        Assert.Equal(Edition.PointsFor(1), GameRuntimeMP.GameRewards!.officialScore);
        Assert.Equal(grades, (GameRuntimeMP.GameRewards.newGrade, GameRuntimeMP.GameRewards.newBRScores));
        Press("Room");
        UntilLobby();
        Until("the team is back in its room", () => TeamplayRoomUI.Shown != null && Seated.Contains(friend), 10);
        // LeaveRoom would not do here, since it waits for the mode's lobby, while this room was
        // entered from the competition page and leads back there.
        Press("Back", TeamplayRoomUI.Shown!.Owner);
        Press("Yes");
        Until("the page shows the points", static () => CompetitionPage?.m_Score.Value == $"{Edition.PointsFor(1)}");
    }

    [Fact]
    public void A_matching_that_is_called_off_leads_back_into_the_room_which_can_start_again()
    {
        uint friend = Invite();
        Press("ConfirmButton");
        Press("CloseButton");
        // The room can start again when the matching popup is closed, the team's connection stands
        // and each member's summarizingState is 1. The server's queue is then checked on its own,
        // since the client's view doesn't prove that the entry is gone.
        Until("all are ready again", () => Lobby.CurrentPopup() == null && GameTeamNetManager.Inst!.IsConnected
            && TeamBRRoomContext.instance!.memberLookup.Values.All(static member => member.summarizingState == 1), 10);
        Assert.Null(Servers.World.MatchServer.Queue.Of(LocalDataCenter.MyRoleID));
        Wait(3);
        Press("ConfirmButton");
        UntilPlaying();
        Assert.True(GameRuntimeMP.IsTeamMate(friend));
    }

    [Fact]
    public void A_room_at_rest_takes_no_start_and_leaving_frees_the_seat()
    {
        Invite();
        TeamplayRoomUI page = TeamplayRoomUI.Shown!;
        // The state is handed to the context as if it had come from the server. State 1 must lock
        // both the start and the kick button of the second seat, and state 0, tried last, must
        // free them again before the room is left.
        foreach (int state in (int[])[1, 0])
        {
            TeamBRRoomContext.instance!.OnTeamRoomState(new() { state = state });
            Step(2);
            Assert.Equal((state == 0, state == 0), (page.m_ConfirmButton.Interactable, page.m_TeamMembers[1].m_KickButton.Interactable));
        }
        LeaveRoom();
    }

    [Fact]
    public void Who_is_alone_in_the_room_of_a_variant_is_led_out_when_its_day_is_over()
    {
        LeaveRoom();
        // 16:00 UTC is midnight at UTC+8, where the variant's day ends, so the clock stands at
        // 23:59:40 there. After the Wait(3) the room must still be open; it closes when the
        // remaining seconds have passed.
        Date = Clock.Utc().Date.AddHours(16).AddSeconds(-20);
        OpenVariant(SpecialGameType.JOY);
        Wait(3);
        Assert.True(TeamplayRoomUI.Shown is TeamBRRoomUI);
        Until("the room is left", static () => TeamplayRoomUI.Shown == null);
        Assert.Equal(Localization.ActivityTooLate, Tip);
    }

    [Fact]
    public void Who_wants_to_play_a_variant_again_after_its_last_midnight_reads_that_its_day_is_over()
    {
        LeaveRoom();
        TeamRoyale.ModeFor(SpecialGameType.JOY).Seats = 9;
        // Two minutes are left before midnight at UTC+8, enough to get into a match on the
        // variant's own day. PassMidnight then ends that day during the match, which may still be
        // won but not repeated.
        Date = Clock.Utc().Date.AddHours(16).AddMinutes(-2);
        OpenVariant(SpecialGameType.JOY);
        Press("ConfirmButton");
        UntilPlaying();
        PassMidnight();
        KillFoes();
        Until("the winner's prize is shown", static () => Lobby.CurrentPopup()?.Owner.Get<CommonRewardPopupUI>() != null, 15);
        Press("OK");
        Wait(1);
        Press("PlayAgainBtn");
        Until("the player is told", static () => Tip == Localization.MessTimeOver, 20);
    }

    /// <summary>
    /// Unlike a lone player, who is led out, a team keeps its room past midnight and merely loses
    /// the start button. Popup and invitation must be done within the 20 seconds before it, as the
    /// button is first checked to be usable.
    /// </summary>
    [Fact]
    public void The_room_of_a_variant_rests_when_its_day_is_over()
    {
        LeaveRoom();
        Date = Clock.Utc().Date.AddHours(16).AddSeconds(-20);
        OpenVariant(SpecialGameType.JOY);
        Press("UpdateButton");
        Assert.Contains("技能用完过一会儿就送一个", string.Join("", Lobby.CurrentPopup()!.Owner.GetAllBelow<Text>().Select(static text => text.Value)));
        Lobby.GoBack();
        Invite();
        TeamplayRoomUI page = TeamplayRoomUI.Shown!;
        Assert.True(page.m_ConfirmButton.Interactable);
        Until("the room rests", () => !page.m_ConfirmButton.Interactable, 25);
        LeaveRoom();
    }
}
