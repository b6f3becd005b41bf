/*
 * Drives the game client against the test's own servers through one week of the guild contest:
 * preliminary on Friday and Saturday, knockout rounds on Sunday, awards on Monday. Apart from the
 * theory on group winners, a test first calls Begin or TurnTo, which set the clock, restart and
 * enter the lobby. It then works the pages by button presses, waits with Until and Settle, and
 * compares what the client shows with what the servers hold. OnServers reaches into the server
 * world, Ask sends a request as the client would, and setting Date moves time on without a
 * restart. Matches follow a fixed path: FormTeam, then PlayToTheEnd, which goes through
 * PlayToTheResults and BackToTheRoom.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>The guilds' contest through its week.</summary>
public class ContestTests : GuildTest
{
    /// <summary>
    /// Days counted from s_Thursday, so that Friday is 1 and the Friday of the following week is 8.
    /// They are constants because the InlineData attributes need compile-time values.
    /// </summary>
    const int c_Friday = 1, c_Saturday = 2, c_Sunday = 3, c_Monday = 4, c_NextFriday = 8;

    /// <summary>The midnight with which a Thursday begins.</summary>
    static readonly DateTime s_Thursday = new(2031, 3, 5, 16, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Looked up on every use, since the client's room context holds whatever the servers told it
    /// last.
    /// </summary>
    static UnionMatchRoomContext Room => UnionMatchRoomContext.Inst;

    /// <summary>
    /// Asks the servers afresh at each use, so the answer follows the current Date. A test that
    /// compares several values of one contest keeps it in a local first.
    /// </summary>
    Contest Week => OnServers(static world => world.Contests.ThisWeek());

    /// <summary>
    /// Puts the whole test at a moment of the week. The hour may be a fraction or negative:
    /// Begin(c_Friday, -.005) is 18 seconds before Friday's midnight. A test may call it again to
    /// jump ahead, and bets or awards from before are still expected afterwards.
    /// </summary>
    void Begin(int day, double hour)
    {
        // The date has to be set before the restart, so that servers and client come up at that
        // moment and not at the previous one.
        Date = s_Thursday.AddDays(day).AddHours(hour);
        Restart();
        Templates.Make("Lasting");
        EnterLobby();
        // Shortens the matches to eight seconds, which keeps them within the 40 seconds that the
        // helpers wait for results. A test that needs longer matches sets Seconds again after
        // Begin, because this loop would overwrite an earlier value.
        foreach (MatchModeInfo mode in LocalResources.MatchModeTable) mode.Seconds = 8;
        Lobby.GoHome(true);
        Settle();
    }

    /// <summary>
    /// For situations that the clock alone does not bring about, such as a rematch or a group
    /// without a winner. The stage is applied to servers that already run on Sunday at 15:00, so
    /// the client has to refresh its settings afterwards to learn of it.
    /// </summary>
    void TurnTo(string stage)
    {
        Begin(c_Sunday, 15);
        Servers.TurnTo(stage);
        RefreshSettings();
        Settle();
    }

    /// <summary>
    /// T must be the page that the module leads to. The jump is only a request, so the wait for the
    /// current page is what tells that it has arrived.
    /// </summary>
    void Open<T>(OpenModuleType module) where T : Component
    {
        JumpModuleManager.Inst!.RequestAndJump(module);
        Until("the page is open", static () => Lobby.IsCurrentPage<T>());
        Settle();
    }

    /// <summary>What the rooms answer another real player.</summary>
    static T Answer<T>(World world, uint player, Func<ContestRooms, T> ask)
    {
        // The rooms answer whoever is world.Me, so the account is swapped before asking. It is not
        // put back here: code that follows in the same callback still acts as that player.
        world.Me = world.Account(player)!;
        return ask(world.ContestRooms);
    }

    /// <summary>
    /// Needs the room page open and a player whose role offers the join button. It lets in one
    /// applicant at a time until the team is full, waiting before each press because the applicants
    /// come in one by one.
    /// </summary>
    void FormTeam()
    {
        Press("JoinButton");
        Until("the player is in the team", static () => Room.InTeam);
        while (!Room.TeamFull)
        {
            Until("somebody applies", static () => Screen.GetBelow<UnionApplyItem>() != null);
            PressIn(Screen.GetBelow<UnionApplyItem>()!, "Agree");
        }
    }

    /// <summary>
    /// The turn is the number of matches that the guild has played in its series, this one
    /// included. Waiting for exactly that count keeps the result of an earlier match from passing
    /// for the new one.
    /// </summary>
    void PlayToTheEnd(int seats, int turn = 1)
    {
        PlayToTheResults(seats);
        Press("RightButton");
        Until("the guild's result is known", () => GameRuntimeMP.ResponseUMMatchGameResult?.unionMatchPlayedCount == turn);
        Settle();
        BackToTheRoom();
    }

    /// <summary>
    /// Stops at the first page of the results, for tests that look at the player while still there.
    /// The seats are those of all teams in the match together.
    /// </summary>
    void PlayToTheResults(int seats)
    {
        Until("the snake moves", static () => InGameSceneMP.Inst != null && PlayerController.Inst != null, 40);
        // Single also demands that just one match is still running, so a stray second one fails
        // here.
        Assert.Equal(seats, Servers.World.MatchServer.Matches.Single(static match => !match.IsOver).Seats.Count);
        Wait(1.5);
        Assert.Contains(Scenes.Active.Root.GetAllBelow<Text>(), static text => text.Value == PlayerInfo!.curUnionName);
        // The title names the stage, and one helper serves them all, so any of the three stage
        // names is accepted.
        Assert.Contains(InGameUI.Inst!.UnionMatchTitle!.Value, (string[])[$"{Localization.UnionMatch}{Localization.HaiXuanSai}",
            $"{Localization.UnionMatch}{Localization.RankingMatch}", $"{Localization.UnionMatch}{Localization.JueSai}"]);
        Until("the results are shown", static () => InGameSummaryUI.Inst != null, 40);
        Settle();
        // Steps without a guild name are left out of the count, so this holds that exactly two of
        // them are filled.
        Assert.Equal(2, InGameSummaryUI.Inst!.Owner.GetAllBelow<InGameTeamCupItem>().Count(static step => step.m_GuildName.Value != ""));
        Until("the page can be turned", static () => InGameSummaryUI.Inst!.m_RightButton!.Owner.Active);
    }

    /// <summary>
    /// Works from either page of the results, as it calls the way back directly instead of pressing
    /// a button.
    /// </summary>
    void BackToTheRoom()
    {
        InGameSummaryUI.Inst!.BackToLobdy();
        Until("the room is back", static () => Scenes.Active.Name == UILobby.LobbyName && UnionMatchRoomNewUI.Inst != null);
        Settle();
    }

    [Fact]
    public void Who_closes_the_call_to_a_round_stays_at_home()
    {
        Begin(c_Sunday, 8);
        // Called by hand, so that the test does not depend on when the lobby would show the call
        // by itself.
        UnionMatchButton.TryShowBeginTips();
        Settle();
        Assert.NotNull(Lobby.CurrentPopup()?.Owner.Get<UIMessageBox>());
        Type(Key.Escape);
        Settle();
        Assert.True(Lobby.InHome);
    }

    [Fact]
    public void A_new_guild_plays_a_match_and_gets_its_award_once()
    {
        // Founds a guild, since one without a past must still get into the contest, play, be
        // ranked and be paid. The second half jumps to Monday and relies on the match that was
        // played here.
        Begin(c_Friday, 20);
        LeaveGuild();
        Ask(new HttpRequestCreateUnion { name = "甜甜圈", icon = "3" });
        // With review switched on, newcomers turn up in the review list, and the loop below
        // accepts each of them to give the guild enough members.
        Ask(new HttpRequestUnionNeedReview { needReview = 1 });
        foreach (ReviewPlayerInfo applicant in Ask(new HttpRequestUnionReviewList()).reviewList)
            Ask(new HttpRequestUnionReviewStatus { playerID = applicant.playerInfo.roleID, status = 1 });
        RefreshPlayerInfo();
        Settle();

        Press("UMacthIcon");
        Until("the room is open", static () => UnionMatchRoomNewUI.Inst != null && Room.RoomInfo != null);
        Settle();
        // Remembered so that the end of the match can show that the guild is counted once, and not
        // a second time after playing.
        int guilds = Room.RoomInfo!.curUnionNums;
        FormTeam();
        Press("StartButton");
        // SingleOrDefault gives null while there is no match yet, which keeps the wait going, and
        // throws if there is more than one.
        Until("the king comes", () => Servers.World.MatchServer.Matches.SingleOrDefault()?.SeatOf(King.ID) != null, 40);
        OnServers(static world =>
        {
            // The kill is dealt on the servers, with the player's own seat as the killer, so the
            // count of slain kings does not hang on how the snakes happen to move.
            Match match = world.MatchServer.Matches.Single();
            match.Kill(match.SeatOf(King.ID)!, match.SeatOf(world.Me.roleID));
        });
        int kings = Me.kingsSlain;
        PlayToTheEnd(seats: 10);
        Assert.Equal(kings + 1, Me.kingsSlain);
        Assert.Equal(guilds, Room.RoomInfo!.curUnionNums);
        // A minute passes in quarter-second steps, to show that the player still counts as online
        // after sitting in the room for that long.
        Wait(60, frame: .25);
        Assert.Equal(OnlineStatus.ONLINE, OnServers(static world => world.Presence.Status(LocalDataCenter.MyRoleID)));
        int place = Assert.Single(Room.RoomInfo!.cups);
        // Places count from one, hence the minus one: a second place reads index 1 and must have
        // brought 60 points.
        Assert.Equal(new[] { 100, 60, 30 }[place - 1], Room.MyUnionScores);

        Begin(c_Monday, 9);
        // Read before the icon is clicked, because the click is what fetches the award.
        int gold = Gold;
        Scenes.GetAll<UMacthIcon>()[0].OnClick();
        Until("the award is shown", static () => Lobby.CurrentPopup()?.Owner.Get<CommonRewardPopupUI>() != null);
        int rank = Ask(new HttpRequestUnionMatchInfos()).rank;
        // The rank is asked for instead of fixed, as it depends on the other guilds. Rank 3 pays
        // 2000, rank 4 pays 1200 and rank 11 pays 500.
        Assert.Equal(gold + (rank <= 3 ? 2000 : rank <= 10 ? 1200 : 500), Gold);
        Assert.False(Ask(new HttpRequestUnionMatchBasicInfos()).mAwardRef);
    }

    [Fact]
    public void A_full_team_of_the_knockout_starts_by_itself_until_its_series_has_a_winner()
    {
        Begin(c_Sunday, 9);
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        // The ids keep the order of the room's groups. The first one stands for the player's own
        // guild further down, and the points are asked for in this same order, so indexes into
        // both arrays match.
        int[] group = Array.ConvertAll(Room.RoomInfo!.groups, static guild => guild.unionInfo.unionID);
        Assert.Equal(3, group.Length);
        // The player's own guild plays nowhere yet, but the others do.
        Assert.NotEqual(0, Ask(new HttpRequestUnionMatchTryWitness { unionID = PlayerInfo!.curUnionID }).roleID);
        FormTeam();
        int[] points = [];
        // Ends once a guild has 15 points or after four matches. DefaultIfEmpty turns the empty
        // array of the first pass into a maximum of 0, where Max alone would throw. Only the first
        // match needs a team formed by hand; the next ones start by themselves.
        for (int turn = 1; points.DefaultIfEmpty().Max() < 15 && turn <= 4; turn++)
        {
            PlayToTheEnd(seats: 15, turn);
            points = Array.ConvertAll(Ask(new HttpRequestUnionMatchKnockoutGroup { unionIds = group, matchType = (int)UnionMatchType.Knockout81In27 }).detail,
                LocalDataCenter.TotalScore);
            Settle();
        }

        // The winner needs 15 points and must be alone at the top. With 18, 9 and 5 the first
        // guild wins; with 16, 16 and 0 two share the best score, so the winner is 0, meaning
        // nobody.
        int best = points.Max(), winner = best >= 15 && points.Count(each => each == best) == 1 ? group[Array.IndexOf(points, best)] : 0;
        // A popup of its own would congratulate on the match that has just ended.
        HttpResponseUnionMatchAwardInfo awards = Ask(new HttpRequestUnionMatchAwardInfo());
        Assert.True(awards is { preliminaryAwardIndex: > 0, preliminaryReceive: false }, "the preliminary's award waits among the others");
        HttpResponseUMKnockout bracket = Ask(new HttpRequestUMKnockout());
        // Three neighbours in the list of 81 form a group, and the group's number is its place in
        // the list of 27. A guild at index 40 belongs to group 13.
        int slot = Array.FindIndex(bracket.top81, guild => guild.unionID == group[0]) / 3;
        Assert.Equal(winner, bracket.top27[slot].unionID);
        // Three outcomes: without a winner the room must show a fourth round with finalRounds at
        // -1, after a win of the own guild both values are 0, and if another guild has won there
        // is nothing more to wait for.
        Until("the room has what comes next", () => Room.RoomInfo!.finalRounds == (winner == 0 ? -1 : 0) && Room.RoomInfo.curRound == (winner == 0 ? 4 : 0)
            || winner != 0 && winner != group[0]);
    }

    [Fact]
    public void After_a_round_its_results_are_added_up_and_the_room_goes_on()
    {
        TurnTo("UnionMatch:Summary");
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        // Kept to recognise the next round: its matches have a later finish, so the wait below
        // cannot be met by the old data.
        int ended = Room.RoomInfo!.finishTimestamp;
        Assert.Equal(2, Room.RoomInfo.curRound);
        Assert.Contains(Screen.GetAllBelow<Text>(), static text =>
            text.Owner.Active && text.Value.StartsWith(Localization.SummaryCountDown, StringComparison.Ordinal));
        // Ten minutes take the room past the time in which results are added up, while the page
        // stays open. The page has to notice the change without being opened again.
        Date = Clock.Utc().AddMinutes(10);
        Until("the next matches are told", () => Room.RoomInfo!.finishTimestamp > ended);
        Settle();
        Assert.True(Lobby.IsCurrentPage<UnionMatchRoomUI>());
        Assert.DoesNotContain(Screen.GetAllBelow<Text>(), static text =>
            text.Owner.Active && text.Value.StartsWith(Localization.SummaryCountDown, StringComparison.Ordinal));
    }

    /// <summary>A match that began just before eleven still changes the ranks.</summary>
    [Theory]
    [InlineData(23.1, false)]
    [InlineData(23.2, true)]
    public void The_preliminarys_award_comes_once_its_results_are_added_up(double hour, bool comes)
    {
        // The two cases lie on either side of the moment at which the results are final: 23.1 is
        // 23:06, when the award must not be offered yet, and 23.2 is 23:12, when it must.
        Begin(c_Saturday, hour);
        // Marks the player as having a share in what this guild has won, without playing a match.
        // Other tests prepare their awards in the same way.
        OnServers(static world => world.Contests.Share.guild = world.Guilds.Mine!.id);
        Assert.Equal(comes, Ask(new HttpRequestUnionMatchBasicInfos()).mAwardRef);
    }

    [Fact]
    public void Who_has_changed_guilds_since_reads_the_place_that_the_award_is_for()
    {
        Begin(c_Sunday, 9);
        // The share is set before the player moves to another guild. The expected place is that of
        // the guild played for, so an answer that went by the present membership would give the
        // wrong rank.
        int place = OnServers(static world =>
        {
            Guild played = world.Guilds.Mine!;
            world.Contests.Share.guild = played.id;
            world.Guilds.Dismiss(played, world.Me.roleID);
            world.Guilds.Admit(world.Guilds.InOrder.First(guild => guild != played), world.Me.roleID);
            return world.Contests.ThisWeek().RankOf(played);
        });
        Assert.Equal(place, Ask(new HttpRequestUnionMatchAwardInfo()).preliminaryRank);
    }

    [Fact]
    public void A_group_without_a_winner_plays_once_more_and_the_first_goes_on()
    {
        TurnTo("UnionMatch:Rematch");
        HttpResponseUnionMatchBaseInfo times = Ask(new HttpRequestUnionMatchBaseInfo());
        // Both are needed for a rematch: the time window must be open and the own guild must be
        // among those called to it.
        Assert.True(IsDuringActivity(times.reMatch) && times.reMatchId.Any(LocalDataCenter.IsMyUnion));
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        FormTeam();
        // The rematch follows the three regular matches of the series, hence turn 4.
        PlayToTheEnd(seats: 15, turn: 4);
        UMMatchRecord record = Ask(new HttpRequestUMMatchRecord()).records[0];
        // Ties the two answers together, whatever place the match brought: the guild is among the
        // 27 exactly if its newest record says first.
        Assert.Equal((2, record.rank == 1),
            (record.type, Ask(new HttpRequestUMKnockout()).top27.Any(static guild => LocalDataCenter.IsMyUnion(guild.unionID))));
        // Once played, the rematch must not call the guild again.
        Assert.DoesNotContain(Ask(new HttpRequestUnionMatchBaseInfo()).reMatchId, LocalDataCenter.IsMyUnion);
    }

    [Fact]
    public void A_rematch_to_which_nobody_comes_leaves_a_place_empty()
    {
        TurnTo("UnionMatch:NoWinner");
        Open<KnockoutNewUI>(OpenModuleType.UnionMatchKnockout);
        // The index among the 81 divided by three gives the group. The 27 groups are spread over
        // three views of nine, so group 13 is found under ViewB.
        int group = Array.FindIndex(UMKnockout!.top81, static guild => LocalDataCenter.IsMyUnion(guild.unionID)) / 3;
        // The state tells a place that stays empty from one that is still open; the id alone would
        // be 0 in both cases.
        Assert.Equal((2, 0), (UMKnockout.top27State[group], UMKnockout.top27[group].unionID));
        Press("View" + "ABC"[group / 9]);
        Assert.Contains(Screen.GetAllBelow<Text>(), static text => text.Owner.Active && text.Value == "无人晋级");
        Assert.Equal(UnionMatchMainUI.DoneForToday, Ask(new HttpRequestUnionMatchBasicInfos()).status);
    }

    [Fact]
    public void Members_in_the_lobby_hear_that_a_round_begins()
    {
        // Eighteen seconds before the contest opens, so that the announcement has to come while
        // the player is already in the lobby.
        Begin(c_Friday, -.005);
        Until("the contest is announced", static () => Lobby.CurrentPopup() != null);
        Settle();
        Press("Ok", Lobby.Top!.Owner);
        Until("the contest is open", static () => Lobby.IsCurrentPage<UnionMatchMainUI>());
    }

    [Fact]
    public void A_match_that_the_player_leaves_counts_for_the_guild_and_pays_nothing()
    {
        Begin(c_Friday, 20);
        // Long enough for the player to leave while the match still runs; the eight seconds from
        // Begin could be over too soon.
        foreach (MatchModeInfo mode in LocalResources.MatchModeTable) mode.Seconds = 25;
        // Liveness and gold are added into one number, which is enough to show that neither has
        // been paid when the sum stays the same.
        int earned = OnServers(static world => world.Me.guildLiveness + world.Me.info.gold);
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        FormTeam();
        Press("StartButton");
        Until("the snake moves", static () => InGameSceneMP.Inst != null && PlayerController.Inst != null, 40);
        // Leaves by swapping the scene, without going through the results, while the match
        // continues on the servers.
        Scenes.Replace(UILobby.LobbyName);
        Until("the match has counted", () => OnServers(static world => world.Guilds.Mine!.contests.Any(static week => week.played.Count == 1)), 60);
        Assert.Equal(earned, OnServers(static world => world.Me.guildLiveness + world.Me.info.gold));
    }

    [Fact]
    public void Mates_see_who_has_not_come_back_from_the_results()
    {
        Begin(c_Friday, 20);
        uint mate = AddMate(UnionJob.Member);
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        FormTeam();
        Press("StartButton");
        PlayToTheResults(seats: 15);
        // The mate is asked while the player still looks at the results, and again once back. Both
        // the list of members and the team must tell the change.
        Assert.Equal((UnionMatchOnlineStatus.INSUMMARY, TeamMemberStatus.InSummary), SeenBy(mate));
        BackToTheRoom();
        Assert.Equal((UnionMatchOnlineStatus.CAPTAIN, TeamMemberStatus.InTeam), SeenBy(mate));

        (UnionMatchOnlineStatus, TeamMemberStatus) SeenBy(uint member) => OnServers(world => Answer(world, member, static rooms =>
            (rooms.Members(new()).members.Single(static each => LocalDataCenter.IsMyRoleID(each.roleID)).status,
                rooms.Team(new()).members.Single(static each => LocalDataCenter.IsMyRoleID(each.head.roleID)).status)));
    }

    [Fact]
    public void Nobody_asks_for_a_match_when_the_day_has_none_left()
    {
        Begin(c_Friday, 20);
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        Press("JoinButton");
        // Somebody has to be waiting first, or the empty list at the end would prove nothing.
        Until("somebody applies", static () => Room.Waiting.Any());
        // Settles the contest on the servers, which leaves the guild no match to play today. The
        // ten seconds after it give those who wait time to withdraw.
        OnServers(static world => WinTheContest(world));
        Wait(10);
        Assert.Empty(Room.Waiting);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_leader_who_is_elsewhere_is_called_when_a_member_wants_to_play(bool watches)
    {
        Begin(c_Friday, 20);
        // A real account in the same guild, through which the test applies. Run twice: with the
        // leader in the lobby, and with the leader watching a match.
        uint mate = AddMate(UnionJob.Member);
        if (watches)
        {
            // The watched match has to outlast the wait of up to 35 seconds for the call, so it
            // gets two minutes.
            foreach (MatchModeInfo mode in LocalResources.MatchModeTable) mode.Seconds = 120;
            FriendsMatch.Watch((uint)OnServers(static world => world.ContestRooms.Running(new()).infos[0].roleID));
            Until("the match is seen", static () => InGameSceneMP.Inst != null);
        }
        OnServers(world =>
        {
            // Invented officers would let the member in themselves.
            foreach (uint roleID in world.Guilds.Mine!.jobs.Keys)
                world.Guilds.Mine.jobs[roleID] = roleID == world.Me.roleID ? UnionJob.Leader : UnionJob.Member;
            return Answer(world, mate, static rooms =>
            {
                rooms.Apply(new());
                return 0;
            });
        });
        Until("the row comes", static () => FriendInvitePanel.Inst!.Owner.GetBelow<UnionMatchApplyCallItem>() != null, 35);
        Settle();
        OnServers(world => Answer(world, mate, static rooms => rooms.Members(new())));
        Press("Envelope");
        PressIn(FriendInvitePanel.Inst!.Owner.GetBelow<UnionMatchApplyCallItem>()!, "Accept");
        // Accepting must lead the leader out of the lobby or the watched match into the room,
        // where this very member is found waiting.
        Until("the applicant waits in the room", () => UnionMatchRoomNewUI.Inst != null && Room.Waiting.Any(member => member.roleID == mate));
    }

    [Fact]
    public void Where_bots_lead_one_makes_room_for_a_second_member_until_that_one_plays_on_elsewhere()
    {
        Begin(c_Friday, 20);
        uint mate = AddMate(UnionJob.Member);
        // As a plain member the player cannot simply join and has to apply, which leaves the
        // decision to the bots that lead the guild.
        OnServers(static world => world.Guilds.Mine!.jobs[world.Me.roleID] = UnionJob.Member);
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        Press("ApplyButton");
        Until("bots have filled the team", static () => Room is { InTeam: true, TeamFull: true }, 30);
        OnServers(world => Answer(world, mate, static rooms =>
        {
            rooms.Apply(new());
            return 0;
        }));
        // The team is full before and after the mate gets in, so somebody else must have given up
        // a place for the mate.
        Until("both are in it", () => Room is { InTeam: true, TeamFull: true } && HasMate(), 10);

        // The condition acts as well as looks: every poll sends the mate's request for news, so
        // the mate stays in touch with the servers without being in the room. Even so the place
        // must become free within a minute.
        Until("the place is free again", () =>
        {
            // The news that every page asks for.
            OnServers(world => Answer(world, mate, static rooms => rooms.Tell(new())));
            return !HasMate();
        }, 60);

        bool HasMate() => OnServers(world => world.ContestRooms.Team(new()).members.Any(member => member.head.roleID == mate));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_asked_into_the_team_gets_there_from_the_lobby(bool asCaptain)
    {
        Begin(c_Friday, 20);
        uint mate = AddMate(UnionJob.SecondLeader);
        OnServers(world =>
        {
            // The player's id is read before world.Me becomes the mate, since afterwards it would
            // name the mate and the invitation would go to its own sender.
            uint me = world.Me.roleID;
            world.ContestRooms.Enter(new());
            world.Me = world.Account(mate)!;
            world.ContestRooms.Apply(new());
            // Both ways lead into the team; only the appointment makes the player its captain,
            // which the last line checks.
            if (asCaptain) world.ContestRooms.Appoint(new() { targetRoleID = me });
            else world.ContestRooms.Invite(new() { targetRoleID = me });
        });
        Until("the row comes", static () => FriendInvitePanel.Inst!.Owner.GetBelow<ContestNotice>() != null, 35);
        Settle();
        Press("Envelope");
        PressIn(FriendInvitePanel.Inst!.Owner.GetBelow<ContestNotice>()!, "Accept");
        Until("the player is in the team", static () => UnionMatchRoomNewUI.Inst != null && Room.InTeam);
        Assert.Equal(asCaptain, Room.IsCaptain);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Bots_want_the_player_in_the_contest_once_a_day(bool leads)
    {
        Begin(c_Friday, 12);
        // The old leader steps down first, while Leader still finds them. In the other order the
        // lookup could hit the player who has just been promoted.
        if (leads) OnServers(static world => world.Guilds.Mine!.jobs[world.Guilds.Mine.Leader()] = UnionJob.Member);
        if (leads) OnServers(static world => world.Guilds.Mine!.jobs[world.Me.roleID] = UnionJob.Leader);
        Date = Clock.Utc().AddMinutes(11);
        Until("somebody calls", static () => FriendInvitePanel.Inst!.Owner.GetBelow<ContestNotice>() != null, 35);
        Settle();
        Press("Envelope");
        PressIn(FriendInvitePanel.Inst!.Owner.GetBelow<ContestNotice>()!, "Accept");
        // A leader finds applicants waiting for an answer, while a member is put into the team at
        // once.
        Until("the room is open", () => UnionMatchRoomNewUI.Inst != null && (leads ? Room.Waiting.Any() : Room.InTeam));
        Lobby.GoHome(true);
        // After the call has been answered, a further minute in the lobby must bring no second
        // one.
        Wait(60, frame: .25);
        Assert.Null(FriendInvitePanel.Inst!.Owner.GetBelow<ContestNotice>());
    }

    [Fact]
    public void A_look_at_the_ranks_leaves_the_room_s_chat_as_it_was()
    {
        Begin(c_Friday, 12);
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        UnionMatchChat chat = Screen.GetBelow<UnionMatchChat>()!;
        Until("somebody talks", () => chat.m_Lines.Children.Count > 0, 600);
        // The chat may grow while the ranks are open, so the count is a lower limit later on:
        // fewer lines would mean that the list was rebuilt and had lost some.
        int lines = chat.m_Lines.Children.Count;
        chat.m_InputField.Value = "我来";
        Press("Sessions");
        Settle();
        Lobby.GoBack();
        Settle();
        Assert.Equal("我来", chat.m_InputField.Value);
        Assert.InRange(chat.m_Lines.Children.Count, lines, 100);
        // Going back keeps the draft, but going home closes the room, and then the field must be
        // empty.
        Lobby.GoHome(true);
        Settle();
        Assert.Equal("", chat.m_InputField.Value);
    }

    [Fact]
    public void What_cannot_be_said_in_the_room_returns_to_the_field()
    {
        Begin(c_Friday, 12);
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        UnionMatchChat chat = Screen.GetBelow<UnionMatchChat>()!;
        Say();
        Until("it is said", () => chat.m_Lines.GetAllBelow<Text>().Exists(static line => line.Value.Contains("我来")));
        Assert.Equal("", chat.m_InputField.Value);

        // First the servers refuse the message, later the connection is gone. In both cases the
        // text must return to the field, so that the player can send it again.
        Refuse(30960);
        Say();
        Assert.Equal("我来", chat.m_InputField.Value);
        // The refusal has to be lifted before the second try, or it could hide what the broken
        // connection does.
        Servers.Faults.Clear();
        GameIRCUnionManager.instance!.InvalidateConnection();
        Say();
        Assert.Equal("我来", chat.m_InputField.Value);

        void Say()
        {
            chat.m_InputField.Value = "我来";
            chat.OnEnterButtonClick();
            // The answer comes later than the click, so the field is judged only after five
            // seconds.
            Wait(5);
        }
    }

    [Fact]
    public void A_manager_names_a_captain_in_the_list_of_members()
    {
        Begin(c_Friday, 12);
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        Press("JoinButton");
        Until("the player is in the team", static () => Room.InTeam);
        // The list of members may be open already; the pattern also covers a button that does not
        // exist.
        if (Screen.FindBelow("ShowMemberBtn") is { Active: true }) Press("ShowMemberBtn");
        Settle();
        PressIn(Screen.GetAllBelow<UnionMatchRoomMemberItem>().First(static row => row.m_AppointButton.Active), "AppointButton");
        // An id above 0 is required too, so that a team which has merely lost its captain does not
        // pass.
        Until("somebody else leads the team", static () => Room is { IsCaptain: false, CaptainRoleID: > 0 });
    }

    [Theory]
    [InlineData(7, UnionMatchType.Knockout81In27)]
    [InlineData(19.9, UnionMatchType.Knockout3In1)]
    public void A_bet_is_taken_once_a_group_and_paid_once(double hour, UnionMatchType round)
    {
        // One bet before the first round and one before the last. Both hours lie shortly before a
        // round, at 7:00 and 19:54, while bets are still open.
        Begin(c_Sunday, hour);
        Open<UnionMatchMainUI>(OpenModuleType.UnionMatch);
        Press("KnockoutButton", Screen);
        Settle();
        int diamonds = Diamonds;
        foreach (string button in new[] { "GambleBtn", "SupportButton", "SupportTicket50Toggle", "SupportBtn", "BuyFifty" })
        {
            Press(button, Screen);
            Settle();
        }
        UnionMatchGambleRecord bet = Assert.Single(UnionMatchGambleRecords!.records);
        // The fifty are gone, and the page no longer offers to back a guild of this group.
        Assert.Equal((diamonds - 50, null), (Diamonds, Screen.Get<UnionMatchGambleUI>()!.Owner.FindBelow("SupportButton")));
        Assert.Equal((int)round, bet.type);

        Ask(new HttpRequestBuySupportTicket { amount = 10 });
        // Any guild of the same group will do for the second bet, even the one already backed,
        // because only one bet is allowed for each group.
        int other = Week.GroupsOf(round).Single(series => series.Guilds.Any(guild => guild.id == bet.unionId)).Guilds[^1].id;
        Assert.NotEqual(0, Ask(new HttpRequestUnionMatchGamble { unionID = other, amount = 10 }).res);
        Assert.Equal(diamonds - 50, OnServers(static world => world.Me.info.diamonds));

        // Done for the first round only: at 12:54 its result is known and the page of bets can
        // tell it, while the final has not been played yet.
        if (round == UnionMatchType.Knockout81In27)
        {
            Begin(c_Sunday, 12.9);
            Open<KnockoutNewUI>(OpenModuleType.UnionMatchKnockout);
            Press("GambleRankBtn", Screen);
            Settle();
            Assert.Contains(Screen.GetAllBelow<Text>(), text => text.Owner.Active && text.Value.Contains(bet.name) && text.Value.Contains("81进27"));
        }

        Begin(c_Monday, 9);
        bool won = Week.GroupsOf(round).Any(series => series.Winner?.id == bet.unionId);
        // Asked twice, because reading the records is what settles them: the second reading must
        // give the same result and, as the count of letters shows, pay nothing more.
        for (int i = 0; i < 2; i++) Assert.Equal(won ? 2 : 3, Ask(new HttpRequestUnionMatchGambleRecord()).records.Single().result);
        Assert.Equal(won ? 1 : 0, Letters("公会赛竞猜"));
    }

    [Fact]
    public void A_session_that_begins_joins_the_open_list_and_the_reader_stays_with_theirs()
    {
        // Seventy-two seconds before midnight, when the new session does not exist yet.
        Begin(c_Friday, -.02);
        Open<UnionMatchNewRanksUI>(OpenModuleType.UnionMatchNewRanks);
        Dropdown sessions = Screen.Get<UnionMatchNewRanksUI>()!.m_Dropdown;
        Until("there are sessions", () => sessions.Options.Count > 0);
        (int before, string chosen) = (sessions.Options.Count, sessions.Options[sessions.Value].Text);
        Date = s_Thursday.AddDays(c_Friday).AddSeconds(1);
        Until("the new one is there", () => sessions.Options.Count > before);
        // Compares the text and not the index, since a session added at the front would move the
        // others along.
        Assert.Equal(chosen, sessions.Options[sessions.Value].Text);
    }

    [Fact]
    public void Open_bets_close_when_the_round_begins()
    {
        Begin(c_Sunday, 7.9);
        Open<KnockoutNewUI>(OpenModuleType.UnionMatchKnockout);
        Press("GambleBtn", Screen);
        Until("a guild can be backed", static () => Screen.FindBelow("SupportButton") is { Active: true });
        // The clock jumps to the start of the round with the page left open. The button must go,
        // but the page itself must stay.
        Date = s_Thursday.AddDays(c_Sunday).AddHours(8);
        Until("none can", static () => Screen.FindBelow("SupportButton") == null);
        Assert.NotNull(Screen.Get<UnionMatchGambleUI>());
    }

    [Fact]
    public void Who_reads_the_preliminarys_ranks_stays_there_when_a_round_ends()
    {
        Begin(c_Sunday, 15.9);
        Open<UnionMatchMainUI>(OpenModuleType.UnionMatch);
        Press("Stages");
        UnionMatchUI page = Screen.Get<UnionMatchUI>()!;
        // Finds the tab again at each call, so a list of tabs that is rebuilt meanwhile does no
        // harm.
        UnionMatchTabButton Tab(UnionMatchType round) => page.m_Tabs.Find(tab => tab.m_type == round)!;
        Press(Tab(UnionMatchType.Preliminary).Owner.Name, Screen);
        Until("the round is played", () => Tab(UnionMatchType.Knockout27In9).IsMatching);
        Date = s_Thursday.AddDays(c_Sunday).AddHours(16);
        Until("it is over", () => !Tab(UnionMatchType.Knockout27In9).IsMatching);
        // The end of a round may refresh the page, but it must not move the reader to another tab.
        Assert.True(Tab(UnionMatchType.Preliminary).m_select.ActiveSelf && page.m_preliminaryUI.Active);
    }

    [Fact]
    public void Open_records_take_in_what_the_mates_play_at_the_end_of_the_day()
    {
        Begin(c_Saturday, 22.9);
        Open<UnionMatchMainUI>(OpenModuleType.UnionMatch);
        Press("Records");
        Settle();
        LightUI.UIDataScrollView list = Screen.Get<UnionMatchRecordListUI>()!.m_List;
        int before = list.ItemCount;
        // Scrolled down a little, to show that rows added at 23:00 leave the reader's position
        // alone; it is compared to one decimal.
        list.m_ScrollRect.Scrolled = 50;
        Date = s_Thursday.AddDays(c_Saturday).AddHours(23);
        Until("the day's matches are there", () => list.ItemCount > before);
        Assert.Equal(50, list.m_ScrollRect.Scrolled, 1);
    }

    [Fact]
    public void A_bet_on_a_group_without_a_winner_is_paid_back_once()
    {
        TurnTo("UnionMatch:NoWinner");
        Ask(new HttpRequestUnionMatchBasicInfos());
        // The bet is written straight into the account, as the group is already decided and would
        // take none. The odds of 2 matter: a win would bring 100, so the 50 in the letter show a
        // refund of the stake.
        ChangeAccount(static me => me.contest.bets.Add(new() { type = (int)UnionMatchType.Knockout81In27, unionId = me.info.curUnionID, amount = 50, odds = 2 }));
        for (int i = 0; i < 2; i++) Ask(new HttpRequestUnionMatchGambleRecord());
        MailInfo letter = Assert.Single(OnServers(static world => world.Me.mails), static mail => mail.title == "公会赛竞猜");
        Assert.Equal((Account.Diamonds, 50), (letter.items.Single().itemID, letter.items.Single().itemCount));
    }

    [Fact]
    public void The_odds_allow_for_a_guild_that_may_yet_come()
    {
        Begin(c_Sunday, 12.2);
        // Takes groups with at least two guilds whose members are all found in People. The test
        // below shows that the odds in the player's own group follow a different rule.
        Series[] groups = [.. Week.GroupsOf(Week.Current.UnionMatchType).Where(static series =>
            series.Guilds.Length > 1 && series.Guilds.All(static guild => guild.jobs.Keys.All(People.Has)))];
        // Makes sure that the case in question occurs at all: two guilds are known and a third is
        // still to come.
        Assert.Contains(groups, static series => series is { AwaitsGuilds: true, Guilds.Length: 2 });
        Assert.All(groups, group =>
        {
            // Who backs each guild of a full group gets nine tenths back.
            float[] odds = Ask(new HttpRequestUnionMatchGambleInfo { unionID = [.. group.Guilds.Select(static guild => guild.id)] }).odds;
            // To get 1 back from a guild one must stake 1 divided by its odds. For three guilds
            // these stakes add up to 1.11, for two to 0.74, the rest being kept for the guild that
            // may still come.
            Assert.Equal(group.Guilds.Length / 3f / .9f, odds.Sum(static each => 1 / each), .05f);
        });
    }

    [Fact]
    public void Nobody_gains_by_a_bet_against_the_own_guild()
    {
        TurnTo("UnionMatch:Final");
        Guild[] group = Week.GroupOf(Servers.World.Guilds.Find(PlayerInfo!.curUnionID)!, Week.Current.UnionMatchType);
        float[] odds = Ask(new HttpRequestUnionMatchGambleInfo { unionID = [.. group.Select(static guild => guild.id)] }).odds;
        Assert.Equal(3, odds.Length);
        // Between 1 and 1.5, a stake of 50 comes back as 50 to 75 whichever guild of the group
        // wins.
        Assert.All(odds, static each => Assert.InRange(each, 1, 1.5f));
    }

    [Fact]
    public void The_bracket_gives_every_place_once_and_an_award_that_was_left_comes_by_letter()
    {
        Begin(c_Monday, 9);
        Contest week = Week;
        // Place and FinalOrder have to agree: the guild at index 0 has place 1, the last one place
        // 81, with no gap and no place given twice.
        Assert.Equal(Enumerable.Range(1, 81), week.FinalOrder().Select(week.Place));
        Assert.Equal(week.Champion, week.FinalOrder()[0]);
        int[] final = [.. week.FinalOrder().Take(3).Select(static guild => guild.id)];
        UnionMatchKnockoutDetail[] points =
            Ask(new HttpRequestUnionMatchKnockoutGroup { unionIds = final, matchType = (int)UnionMatchType.Knockout3In1 }).detail;
        // The ids were sent in final order, so the answer must already be sorted by points. The
        // sort is stable, which lets guilds with equal points keep their order.
        Assert.Equal(points.OrderByDescending(LocalDataCenter.TotalScore), points);

        OnServers(static world => world.Contests.Share.guild = world.Me.info.curUnionID);
        // By the next Friday the award has not been fetched, so it must come by letter. The two
        // requests show that it is sent once.
        Begin(c_NextFriday, 9);
        for (int i = 0; i < 2; i++) Ask(new HttpRequestUnionMatchBasicInfos());
        Assert.Equal(1, Letters("公会赛奖励"));
    }

    [Fact]
    public void A_guild_that_rises_on_the_last_day_changes_nothing_in_the_bracket()
    {
        Begin(c_Sunday, 9);
        int[] places = OnServers(static world =>
        {
            // One point of liveness short of the next grade, so that the single point added below
            // lifts the guild to grade 3.
            Guild guild = world.Guilds.Mine!;
            (guild.grade, guild.liveness, guild.week) = (2, LocalResources.UnionTable.Get(2).Liveness - 1, 0);
            return Places(world);
        });
        // The point is added only after the field has been read once; the rise in grade must not
        // change who has which place.
        Assert.Equal(places, OnServers(static world =>
        {
            world.Guilds.AddLiveness(world.Me, 1);
            Assert.Equal(3, world.Guilds.Mine!.grade);
            return Places(world);
        }));

    }

    /// <summary>
    /// The ids in the order of the bracket. An empty place counts as 0, so a guild that vanished
    /// from it would show up in the comparison.
    /// </summary>
    static int[] Places(World world) => [.. world.Contests.ThisWeek().Field(UnionMatchType.Knockout81In27).Select(static guild => guild?.id ?? 0)];

    [Fact]
    public void Members_who_leave_on_the_last_day_change_nothing_in_the_bracket_even_when_the_guild_ends()
    {
        Begin(c_Sunday, 12.5);
        OnServers(static world =>
        {
            (Guild guild, int[] bracket) = (world.Guilds.Mine!, Bracket(world));
            Assert.Contains(guild.id, bracket);
            // Copied first, because each dismissal takes a member out of the same collection. When
            // the last one has left, the guild itself is gone, and the bracket must still list its
            // id.
            foreach (uint member in guild.jobs.Keys.ToArray())
            {
                world.Guilds.Dismiss(guild, member);
                Assert.Equal(bracket, Bracket(world));
            }
            Assert.Null(world.Guilds.Find(guild.id));
        });

        // Places come first and then the winners of the groups, with 0 for a group without one, so
        // a single comparison covers both.
        static int[] Bracket(World world) =>
            [.. Places(world), .. world.Contests.ThisWeek().GroupsOf(UnionMatchType.Knockout81In27).Select(static series => series.Winner?.id ?? 0)];
    }

    [Fact]
    public void A_guild_has_played_nothing_before_it_was_founded()
    {
        Begin(c_Sunday, 9);
        LeaveGuild();
        Ask(new HttpRequestCreateUnion { name = "甜甜圈", icon = "3" });
        OnServers(static world =>
        {
            Guild guild = world.Guilds.Mine!;
            // These members have a past of their own, which must not be counted for a guild that
            // is only now founded.
            foreach (uint member in People.RoleIDs.TakeLast(5)) world.Guilds.Admit(guild, member);
            foreach (int weeks in (int[])[0, 1])
            {
                // Builds the contest of this week and of the one before by moving the beginning
                // back by whole weeks. A rank of 0 stands for a guild that has none.
                Contest week = new(world, world.Contests.ThisWeek().Begin - weeks * Schedule.WeekSeconds);
                Assert.Equal((0, 0), (week.Bouts(guild).Count(), week.RankOf(guild)));
            }
        });
    }

    [Fact]
    public void A_founder_who_waits_in_the_room_plays_as_soon_as_enough_have_joined()
    {
        Begin(c_Friday, 12);
        LeaveGuild();
        Ask(new HttpRequestCreateUnion { name = "甜甜圈", icon = "3" });
        Ask(new HttpRequestUnionNeedReview { needReview = 1 });
        RefreshPlayerInfo();
        Settle();
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        Press("JoinButton");
        Settle();
        // Alone in the guild, the founder is turned away with a tip. With two more members, three
        // in all, the same button works, and the page is not opened again in between.
        Assert.Equal((false, Localization.NoEnoughtUnionActive), (Room.InTeam, Tip));
        OnServers(static world =>
        {
            foreach (uint member in People.RoleIDs.TakeLast(2)) world.Guilds.Admit(world.Guilds.Mine!, member);
        });
        Press("JoinButton");
        Until("the founder is in the team", static () => Room.InTeam);
    }

    [Fact]
    public void Who_joins_a_guild_finds_the_matches_that_it_has_played_today()
    {
        Begin(c_Friday, 12);
        OnServers(static world =>
        {
            // A guild made up of People only, which by Friday noon already has points. Letting the
            // player in must neither change that score nor bar the guild from playing.
            Guild guild = world.Guilds.InOrder.First(static each => each.jobs.Keys.All(People.Has));
            int score = world.Contests.ThisWeek().Score(guild);
            Assert.NotEqual(0, score);
            world.Guilds.Admit(guild, world.Me.roleID);
            Assert.Equal((score, true), (world.Contests.ThisWeek().Score(guild), world.Contests.ThisWeek().CanPlay(guild)));
        });
    }

    [Theory]
    [InlineData(c_Monday, 9), InlineData(c_Sunday, 23.3)]
    public void Who_is_due_two_awards_hears_of_them_on_coming_in_one_after_the_other(int day, double hour)
    {
        Begin(day, hour);
        // One share makes two awards due, both on Monday and on Sunday at 23:18.
        OnServers(static world => world.Contests.Share.guild = world.Guilds.Mine!.id);
        Scenes.GetAll<UMacthIcon>()[0].OnClick();
        // The order of the titles is part of the test: each popup has to be confirmed before the
        // next can come up.
        foreach (RewardPopupTitleType title in (RewardPopupTitleType[])[RewardPopupTitleType.UnionMatchNewResultWin, RewardPopupTitleType.UnionMatchNewResultOver])
        {
            Until($"the popup says {title}", () => Lobby.Top?.Owner.Get<CommonRewardPopupUI>()?.m_TitleState?.State == title, 5);
            Settle();
            Lobby.Top!.Owner.Get<CommonRewardPopupUI>()!.OnOKClicked();
        }
        Until("nothing is left", static () => UmBasicInfo is { mAwardRef: false });
    }

    [Fact]
    public void A_team_that_is_not_full_when_a_round_begins_stays_in_its_room()
    {
        // Just over a minute before the first round. The player joins but lets nobody else in, so
        // the team is not full when the round begins.
        Begin(c_Sunday, 7.98);
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        Press("JoinButton");
        Until("the player is in the team", static () => Room.InTeam);
        int begin = Room.RoomInfo!.startTimestamp;
        Assert.True(UtcTimeStamp.Now < begin);
        // Looks every half second until six seconds after the start, because a tip may be gone
        // again by the time a single look at the end came.
        while (UtcTimeStamp.Now < begin + 6)
        {
            Wait(.5);
            Assert.NotEqual(Localization.MatchCancelledTips, Tip);
        }
    }

    [Fact]
    public void On_the_evening_before_the_knockout_the_room_counts_down_to_its_first_round()
    {
        Begin(c_Saturday, 23.05);
        // The day begins at 16:00 UTC, and s_Thursday is marked as UTC, so the offset is zero and
        // 8:00 in the contest's time converts to the right second.
        Assert.Equal(new DateTimeOffset(s_Thursday.AddDays(c_Sunday).AddHours(8)).ToUnixTimeSeconds(), Ask(new HttpRequestUnionMatchRoomInfo()).nextStartTime);
    }

    [Fact]
    public void A_guild_s_honours_are_its_places_in_the_earlier_sessions()
    {
        Begin(c_Monday, 9);
        int guild = PlayerInfo!.curUnionID;
        HttpresponseUnionHonour honours = Ask(new HttpRequestUnionHonour { end = 9 });
        Assert.Equal(Ask(new HttpUnionMatchGameDataRequest()).totalSession, honours.session[0]);
        // Pairs each session with the guild's rank in it and looks the rank up in that session's
        // own list. Ranks count from one, hence the index one lower.
        Assert.All(honours.session.Zip(honours.rank), honour =>
        {
            HttpResponseNewRanks session = Ask(new HttpRequestNewRanks
            {
                rankType = (int)RankType.UNION_MATCH_KING_GAME_RANK, tabType = 2, param1 = honour.First, endID = 80,
            });
            Assert.Equal(guild, session.infos[honour.Second - 1].unionInfo.unionID);
        });
    }

    [Fact]
    public void Who_has_played_for_the_champions_hears_of_it_once_and_has_their_title_while_a_member()
    {
        const int Title = 950019;
        Begin(c_Monday, 9);
        OnServers(static world =>
        {
            WinTheContest(world);
            return world.Contests.Share.guild = world.Guilds.Mine!.id;
        });
        // The first question brings the news and also uses it up, so the second must get None.
        Assert.Equal(UnionMatchType.Knockout3In1, Ask(new HttpRequestBeInvitedStatus()).promotionType);
        Assert.Equal(UnionMatchType.None, Ask(new HttpRequestBeInvitedStatus()).promotionType);

        Ask(new HttpRequestUnionMatchAward { type = 2 });
        Assert.True(IsOwnedTitle(Title, Ask(new HttpRequestPlayerInfo { requestRoleID = LocalDataCenter.MyRoleID })));
        // The title depends on membership: leaving the guild takes it away, and it must not be
        // left among the titles marked as new.
        Ask(new HttpRequestQuitUnion());
        Assert.False(IsOwnedTitle(Title, Ask(new HttpRequestPlayerInfo { requestRoleID = LocalDataCenter.MyRoleID })));
        Assert.DoesNotContain(Title, Ask(new HttpRequestGetGarderobeNewObtain()).newTitles);
    }

    [Fact]
    public void Energy_that_is_held_down_goes_as_one_request_and_no_further_than_it_reaches()
    {
        Begin(c_Saturday, 12);
        Open<UnionMatchRoomUI>(OpenModuleType.UnionMatchRoom);
        Press("Buff");
        Settle();
        // Read before the button is held, as the reference for both checks that follow.
        int before = Ask(new HttpRequestUMMatchBuff()).progress;
        Settle();
        Point(Screen.FindBelow("Charge")!);
        Step(2);
        Device.Input.Left = true;
        Wait(2);
        // While the button is down the servers must not have heard anything; the sum goes out when
        // it is released.
        Assert.Equal(before, Ask(new HttpRequestUMMatchBuff()).progress);
        Device.Input.Left = false;
        Settle();
        HttpResponseUMMatchBuff after = Ask(new HttpRequestUMMatchBuff());
        // Holding on for two seconds gives no more than the energy at hand: five points arrive and
        // none are left.
        Assert.Equal((before + 5, 0), (after.progress, after.myEnergy));
    }

    [Fact]
    public void A_match_of_other_guilds_can_be_watched()
    {
        Begin(c_Saturday, 12);
        Open<UnionMatchMainUI>(OpenModuleType.UnionMatch);
        Press("WitnessBtn");
        Settle();
        // The name has to be read before the match opens, because the list of matches disappears
        // with its page.
        string guild = Screen.GetBelow<UnionMatchWitnessItem>()!.m_name.Value;
        Press("Watch", Screen);
        Until("its name is on the board", () => InGameSceneMP.Inst != null && Scenes.Active.Root.GetAllBelow<Text>().Exists(text => text.Value == guild));
        Assert.True(GameRuntimeMP.WitnessMode && GameRuntimeMP.UnionMatchMode);
    }

    [Fact]
    public void Refused_requests_use_up_nobody_who_can_be_watched()
    {
        Begin(c_Saturday, 12);
        int guild = OnServers(static world => world.Guilds.InOrder.First(each => each != world.Guilds.Mine && each.jobs.Keys.All(People.Has)).id);
        for (int tries = 0; tries < 20; tries++)
        {
            Assert.NotEqual(0, Ask(new HttpRequestUnionMatchTryWitness { unionID = guild }).roleID);
            // A request that fails after looking at the guild must leave nothing behind. Repeated
            // twenty times, it shows that somebody to watch is still found after many refusals.
            Assert.Throws<Refusal>(() => OnServers<int>(world => throw new Refusal(Problem.NotAllowed, world.Guilds.Find(guild)!.name)));
        }
    }

    [Theory]
    [InlineData(15, 15, 18, 2)]
    [InlineData(18, 15, 18, -1)]
    [InlineData(15, 13, 0, 0)]
    [InlineData(13, 13, 10, -1)]
    public void A_group_is_won_with_fifteen_points_and_the_most(int first, int second, int third, int winner) =>
        Assert.Equal(winner, KnockoutGroupDetail.TryGetWinnerIdx(new()
        {
            detail = [.. new[] { first, second, third }.Select(static points =>
            new UnionMatchKnockoutDetail { rank = [.. Enumerable.Repeat(1, points / 5), points % 5 == 3 ? 2 : 3] })],
        }));

    /// <summary>
    /// Counts letters with exactly this title, which lets a test show that something was paid once
    /// and not twice.
    /// </summary>
    int Letters(string title) => OnServers(world => world.Me.mails.Count(mail => mail.title == title));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_midnight_puts_the_result_in_place_of_the_open_contest(bool readsRecords)
    {
        // Run from the main page and from the records opened over it, since midnight has to clear
        // away both.
        Begin(c_Sunday, 23.9);
        Open<UnionMatchMainUI>(OpenModuleType.UnionMatch);
        if (readsRecords) Press("Records");
        Date = s_Thursday.AddDays(c_Monday);
        Until("the result is there", IsResult);
        // Three more seconds, in which another popup could still push itself over the result.
        Wait(3);
        Assert.True(IsResult(), "nothing greets the player over it");
        // A single step back must reach the home page, which shows that the result took the place
        // of the contest's pages and was not laid on top of them.
        Lobby.GoBack();
        Assert.True(Lobby.InHome);

        static bool IsResult() => Lobby.Top?.Owner.Name.StartsWith("UnionMatchResult", StringComparison.Ordinal) == true;
    }
}
