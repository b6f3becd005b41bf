/*
 * Follows a player through the guild screens, from searching, founding and joining to wishes,
 * chests, handing over and leaving. OpenGuild presses the guild button in the lobby, which leads
 * to the guild or, for a player without one, to search and founding; Go then presses buttons one
 * after another. OnServers and ChangeAccount set up states that would take days to reach, and a
 * refresh or Until brings the client up to date. Assertions read the screen as well as the world,
 * so the two must agree.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player finds or founds a guild, lives in it and leaves it.</summary>
public class GuildTests : GuildTest
{
    const int c_Open = 1004, c_Reviewing = 1002;

    static List<UnionMemberItem> Members => Screen.GetAllBelow<UnionMemberItem>();

    /// <summary>
    /// Leaves on the server, past the quit button, and then refreshes the client, which would
    /// otherwise still believe it is in the guild.
    /// </summary>
    void Leave()
    {
        LeaveGuild();
        RefreshPlayerInfo();
        Settle();
    }

    /// <summary>
    /// A button may appear only through the one before it, so the screen settles after every press.
    /// </summary>
    void Go(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            Press(button, Lobby.Top?.Owner);
            Settle();
        }
    }

    void OpenGuild(params string[] buttons)
    {
        if (GameLobbyUI.Inst == null) EnterLobby();
        Settle();
        Press(UnionButton.Inst!.Owner);
        Settle();
        Go(buttons);
    }

    /// <summary>
    /// Needs a player without a guild, since the guild button then leads to the search.
    /// </summary>
    void AskToJoin(int id)
    {
        OpenGuild();
        Screen.GetBelow<SearchUnionUI>()!.m_SearchUnionName.Value = $"{id}";
        Go("Find", "Join");
    }

    [Fact]
    public void A_guild_is_founded_led_and_handed_over()
    {
        EnterLobby();
        Leave();
        int diamonds = PlayerInfo!.diamonds;
        OpenGuild("TabCreate", "ChangeIconBtn");
        Press(Screen.GetAllBelow<UnionIconItem>()[7].Owner);
        Settle();
        // The crest's place in the list is also its icon number: index 7 is saved as "7" and,
        // further down, index 2 as "2".
        Assert.Equal(7, Screen.GetAllBelow<UnionIconItem>().FindIndex(static crest => crest.m_Chosen.Active));
        Go("Confirm");
        CreateUnionUI form = Screen.GetBelow<CreateUnionUI>()!;
        form.m_UnionNameField.Value = "彩虹桥";
        Go("Found");
        // This name is refused, so there is no guild and no diamonds are spent. The form stays
        // open below, and the loop goes back to it.
        Assert.Equal((false, diamonds), (LocalDataCenter.InUnion, PlayerInfo!.diamonds));
        while (!Lobby.IsCurrentPage<CreateUnionSystemUI>() || Lobby.CurrentPopup() != null) Lobby.GoBack();
        // The blanks around the name are dropped, and founding costs 200 diamonds.
        form.m_UnionNameField.Value = " 甜甜圈 ";
        Settle();
        Go("Found");
        Assert.Equal(("甜甜圈", "7", diamonds - 200, UnionJob.Leader), (PlayerInfo!.curUnionName, PlayerInfo.curUnionIcon, PlayerInfo.diamonds, UnionUI.MyJob));
        Assert.Empty(Ask(new HttpRequestUnionPieceRank()).rankPlayer);

        // A second account shows that the new crest reaches other members too. It is dismissed
        // again to stay out of the counts below.
        uint mate = AddMate(UnionJob.Member);
        Go("ChangeUnionIconBtn");
        Press(Screen.GetAllBelow<UnionIconItem>()[2].Owner);
        Go("Confirm");
        Until("the new crest is worn", static () => PlayerInfo!.curUnionIcon == "2");
        OnServers(world =>
        {
            Assert.Equal("2", world.Account(mate)!.info.curUnionIcon);
            world.Guilds.Dismiss(world.Guilds.Mine!, mate);
        });

        Go("UnionSettingBtn", "NeedReviewToggle", "Close", "UnionReviewBtn");
        // Refusing and admitting each take their row away, so row 0 is another request the second
        // time; one left means there were three.
        PressIn(Screen.GetAllBelow<UnionReviewItem>()[0], "DisagreeBtn");
        PressIn(Screen.GetAllBelow<UnionReviewItem>()[0], "AgreeBtn");
        Assert.Single(Screen.GetAllBelow<UnionReviewItem>());
        Go("Close", "ShowMembers", "QuitUnionBtn");
        // The leader has pressed quit and is still in, because another member is there. The two
        // are the player and the one just admitted.
        Assert.Equal((2, true), (Members.Count, LocalDataCenter.InUnion));

        // Passing on the leader's job makes the player a plain member, without admin buttons and
        // now free to quit.
        Go("AdminBtn", "Leader", "Yes");
        Assert.Equal(UnionJob.Member, UnionUI.MyJob);
        Assert.DoesNotContain(Members, static member => member.m_AdminBtn.Active);
        Go("QuitUnionBtn", "Yes");
        Assert.False(LocalDataCenter.InUnion || Lobby.IsCurrentPage<UnionUI>());
    }

    [Fact]
    public void A_new_guild_has_nothing_of_one_that_has_ended()
    {
        EnterLobby();
        Leave();
        int ended = Ask(new HttpRequestCreateUnion { name = "甜甜圈", icon = "3" }).unionID;
        Ask(new HttpRequestQuitUnion());
        // The first guild ended when its only member quit. A greater id shows that its number is
        // not used again.
        Assert.True(Ask(new HttpRequestCreateUnion { name = "棉花糖", icon = "3" }).unionID > ended);
    }

    [Fact]
    public void An_open_guild_is_joined_at_once()
    {
        EnterLobby();
        Leave();
        AskToJoin(c_Open);
        Assert.True(Lobby.IsCurrentPage<UnionUI>());
        Assert.Equal(c_Open, UnionUI.CurUnionInfo!.unionPublicinfo.id);
        Assert.Null(Screen.FindBelow("UnionSettingBtn"));
    }

    [Fact]
    public void Who_is_let_in_after_a_review_hears_of_it_in_the_lobby()
    {
        StartGame();
        Leave();
        AskToJoin(c_Reviewing);
        Assert.False(LocalDataCenter.InUnion);
        Lobby.GoHome(true);
        Until("the guild answers", static () => FriendInvitePanel.Inst!.Owner.GetBelow<UnionPassJoinReviewItem>() != null, 120);
        Settle();
        Press("Envelope");
        Press("Visit");
        Settle();
        Assert.Equal(c_Reviewing, UnionUI.CurUnionInfo!.unionPublicinfo.id);
    }

    [Fact]
    public void Three_a_day_come_into_a_new_guild_that_reviews_nobody()
    {
        StartGame();
        Leave();
        Ask(new HttpRequestCreateUnion { name = "甜甜圈", icon = "3" });
        // Four jobs are the founder and three newcomers. Waiting another 120 shows that no fourth
        // newcomer arrives.
        Until("three have joined", () => OnServers(static world => world.Guilds.Mine!.jobs.Count == 4), 400, frame: .25);
        Wait(120, frame: .25);
        Assert.Equal(4, OnServers(static world => world.Guilds.Mine!.jobs.Count));
    }

    [Fact]
    public void Who_is_removed_is_told_and_loses_the_page()
    {
        StartGame();
        OpenGuild();
        // Dismiss takes the player out and guildNews carries the reason. The client must find out
        // by itself, as the test calls no refresh.
        OnServers(static world =>
        {
            world.Guilds.Dismiss(world.Guilds.Mine!, world.Me.roleID);
            return world.Me.guildNews = new JoinUnionInfo { type = GuildHall.Removed };
        });
        Until("the page closes", static () => !Lobby.IsCurrentPage<UnionUI>(), 120);
        Assert.False(LocalDataCenter.InUnion);
        Assert.NotNull(FriendInvitePanel.Inst!.Owner.GetBelow<UnionBeQuitTipsItem>());
    }

    [Fact]
    public void An_open_page_shows_who_joins_and_who_leads_now()
    {
        StartGame();
        OpenGuild("ShowMembers");
        int members = Members();
        uint mate = AddMate(UnionJob.Member);
        Until("the new member is counted", () => Members() == members + 1);
        // The jobs are written straight into the guild, so ShowChange is called to tell the open
        // page.
        OnServers(world =>
        {
            world.Guilds.Mine!.jobs[world.Guilds.Mine.Leader()] = UnionJob.Member;
            world.Guilds.Mine.jobs[mate] = UnionJob.Leader;
            world.Guilds.ShowChange(world.Guilds.Mine);
        });
        Until("the new leader comes first", () => Screen.GetBelow<UnionMemberItem>()!.m_Person.m_RoleID == mate);

        static int Members() => PlayerUnionInfo!.unionPublicinfo.members;
    }

    [Fact]
    public void Who_asks_to_join_is_added_to_the_requests_that_are_open()
    {
        StartGameWithNews();
        // The player needs a job that may review, and the guild must ask for reviews, or the guest
        // would be let in at once.
        OnServers(static world =>
        {
            world.Guilds.Mine!.jobs[world.Me.roleID] = UnionJob.SecondLeader;
            world.Guilds.Mine.needReview = 1;
        });
        OpenGuild("UnionReviewBtn");
        uint guest = AddPlayer();
        // Below this grade guilds are closed to the guest, and the request would be refused.
        OnServers(world => world.Account(guest)!.info.bestGrade = Gates.Guilds);
        AskAs(guest, new HttpRequestJionUnion { unionID = PlayerInfo!.curUnionID });
        Until("the request is listed", () => Request() != null);
        // The others stay under the pointer.
        Assert.Equal(Request(), Screen.GetAllBelow<UnionReviewItem>()[^1]);
        Request()!.Decide(1);
        Until("it is decided", () => Request() == null);
        Assert.Contains(guest, OnServers(static world => world.Guilds.Members.ToArray()));

        UnionReviewItem? Request() => Screen.GetAllBelow<UnionReviewItem>().Find(row => row.m_Person.m_RoleID == guest);
    }

    [Fact]
    public void What_a_member_gives_to_the_players_wish_is_counted_at_once_there_and_among_the_pieces()
    {
        StartGameWithNews();
        uint mate = AddMate(UnionJob.Member);
        int piece = Ask(new HttpRequestUnionPieceDonateList()).unionDonatePieceList[0].pieceID;
        Ask(new HttpRequestUnionPiece { pieceID = piece });
        OpenGuild("ShowPieces");
        UnionPieceDonateItem wish = Screen.GetBelow<UnionPieceDonateItem>()!;
        OnServers(world => world.Account(mate)!.Grant(piece, 2));
        // A wish is known by the time it was made, which is what donatePieceID takes here.
        AskAs(mate, new HttpRequestUnionPieceDonate { playerID = MyID, donatePieceID = Me.wish!.time, count = 2 });
        Until("the pieces are counted", () => wish.m_PiecePro.Value.StartsWith("2/", StringComparison.Ordinal)
            && wish.m_PieceLable.Value == $"我有 {Me.Amount(piece)}");
    }

    [Fact]
    public void Pieces_are_given_for_gold_and_liveness_and_one_wish_is_made_a_day()
    {
        OpenGuild("ShowPieces");
        int gold = Gold;
        UnionDonatePieceInfo wish = UnionDonatePieceList!.unionDonatePieceList[0];
        int skin = PieceWish.SkinOf(wish.pieceID)!.Id, quality = PieceWish.SkinOf(wish.pieceID)!.Quality, had = PiecesOf(skin);
        UnionPieceDonateItem row = Screen.GetBelow<UnionPieceDonateItem>()!;
        Press("Donate", row.Owner);
        Press("Donate", row.Owner);
        // The button gathers presses and sends them later, so gold and pieces change only after a
        // while.
        Wait(2);
        Settle();
        Assert.Equal((had - 2, gold + 2 * PieceWish.Coins(quality)), (PiecesOf(skin), Gold));
        // The page is left for the mail while the stock grows on the server. On return the row
        // must show had - 2 + 5, which is had + 3.
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Mail);
        ChangeAccount(me => me.Grant(wish.pieceID, 5));
        RefreshAssetsInfo();
        Settle();
        Lobby.GoBack();
        Assert.Equal($"我有 {had + 3}", row.m_PieceLable.Value);
        // Giving also earns liveness, by quality for each piece, and the server and the grade page
        // must agree on it.
        int liveness = 2 * PieceWish.Liveness(quality);
        Assert.Equal(liveness, OnServers(static world => world.Me.guildLiveness));
        Go("ShowGrade");
        Assert.Contains($" {liveness}/", Screen.GetBelow<UnionGradeBoxUI>()!.m_OwnLiveness.Value);
        Go("ShowPieces");

        Go("Wish");
        Press(Screen.GetBelow<UnionWishPieceItem>()!.Owner);
        Settle();
        Go("Confirm");
        Assert.True(Screen.GetBelow<UnionPieceDonateItem>()!.m_Own.Active);
        Assert.NotNull(Screen.FindBelow("Wishing"));

        UnionDonatePieceInfo own = UnionDonatePieceList.unionDonatePieceList[0];
        int before = OnServers(world => world.Me.Amount(own.pieceID));
        // Changing pages must not lose the wish or start another: fifty minutes later it has the
        // same id and three pieces, and the player's stock has grown by as many.
        Go("ShowHome", "ShowPieces", "ShowHome");
        Date = Clock.Utc().AddMinutes(50);
        Go("ShowPieces");
        Assert.Equal((own.pieceDonateId, 3),
            (UnionDonatePieceList.unionDonatePieceList[0].pieceDonateId, UnionDonatePieceList.unionDonatePieceList[0].getPieces));
        Assert.Equal(before + 3, OnServers(world => world.Me.Amount(own.pieceID)));
        // Counts the two pieces given, not the three received.
        Assert.Equal(2, Ask(new HttpRequestUnionPieceRank()).rankPlayer.Single(static row => LocalDataCenter.IsMyRoleID(row.player.roleID)).param);

        string[] wishes = Wishes();
        // The day's end must bring the others new wishes while the page is open, without pressing
        // anything.
        TurnClockTo(Settings!.serverOverDayTimeStamp);
        Until("the others have new wishes", () => !Wishes().SequenceEqual(wishes));

        static string[] Wishes() => [.. Screen.GetAllBelow<UnionPieceDonateItem>().Select(static row => row.m_SkinName.Value)];
    }

    [Fact]
    public void A_greeting_that_is_deleted_is_gone_from_the_guilds_news_too()
    {
        EnterLobby();
        string voice = Ask(new HttpRequestAudioUploadInfo()).uploadUrl;
        Ask(new HttpRequestSaveAudioInfo { type = (int)AudioTypes.Space, uploadUrl = voice, timeSec = 3 });
        Assert.Contains(voice, Voices());
        Ask(new HttpRequestClearSpaceAudio());
        Assert.DoesNotContain(voice, Voices());

        IEnumerable<string> Voices() => Ask(new HttpRequestUnionNews()).unionNews.Select(static news => news.voiceUrl);
    }

    [Fact]
    public void Pieces_that_are_given_to_a_real_member_arrive_and_end_with_the_wish()
    {
        EnterLobby();
        int piece = Ask(new HttpRequestUnionPieceDonateList()).unionDonatePieceList[0].pieceID;
        uint mate = AddMate(UnionJob.Member);
        // Written straight to the mate's account, with room for two pieces. The third press below
        // must therefore give nothing.
        OnServers(world => world.Account(mate)!.wish = new() { piece = piece, wanted = 2, time = UtcTimeStamp.LocalNow() });
        OpenGuild("ShowPieces");
        for (int i = 0; i < 3; i++) Press("Donate", Screen.GetBelow<UnionPieceDonateItem>()!.Owner);
        Wait(2);
        Settle();
        Assert.Equal(2, OnServers(world => world.Account(mate)!.Amount(piece)));
        Assert.NotNull(Screen.GetBelow<UnionPieceDonateItem>()!.Owner.FindBelow("Fulfilled"));
        Assert.Contains(Screen.GetBelow<UnionDonatePieceRank>()!.m_Content.GetAllBelow<UnionPieceDonateRankItem>(inactiveToo: true),
            static row => !row.m_FlowerButton.Owner.ActiveSelf);
    }

    [Fact]
    public void A_plain_member_may_impeach_once_the_leader_has_been_away_for_thirteen_days()
    {
        EnterLobby();
        OnServers(static world => world.Guilds.Mine!.jobs[world.Me.roleID] = UnionJob.Member);
        OpenGuild("ShowMembers");
        Assert.Null(Screen.FindBelow("ImpeachBtn"));

        // leaderLeft holds a day, not a time in seconds, and the client learns of it only through
        // the refresh.
        OnServers(static world => world.Guilds.Mine!.leaderLeft = Calendar.Today - 13);
        RefreshPlayerUnionInfo(0);
        Settle();
        Go("ImpeachBtn", "Yes");
        Assert.Equal((UnionJob.Leader, null), (UnionUI.MyJob, Screen.FindBelow("ImpeachBtn")));
    }

    /// <summary>
    /// The rows stand on both sides of the limits: seven days for a second leader, thirteen for a
    /// plain member.
    /// </summary>
    [Theory]
    [InlineData(UnionJob.SecondLeader, 6, false)]
    [InlineData(UnionJob.SecondLeader, 7, true)]
    [InlineData(UnionJob.Member, 12, false)]
    [InlineData(UnionJob.Member, 13, true)]
    public void A_real_leader_who_stays_away_is_replaced(UnionJob job, int days, bool replaced)
    {
        EnterLobby();
        uint leader = AddMate(UnionJob.Leader);
        OnServers(world =>
        {
            world.Guilds.Mine!.jobs[world.Guilds.Mine.Leader()] = UnionJob.Member;
            (world.Guilds.Mine.jobs[leader], world.Guilds.Mine.jobs[world.Me.roleID]) = (UnionJob.Leader, job);
            // For a real leader the absence is set through the account's own times, not
            // leaderLeft. They are in seconds, so days are multiplied by DAYSECOND.
            Account away = world.Account(leader)!;
            return away.lastLogin = away.tasksDay = UtcTimeStamp.LocalNow() - days * UtcTimeStamp.DAYSECOND;
        });
        OpenGuild("ShowMembers");
        Assert.Equal(replaced, Screen.FindBelow("ImpeachBtn") != null);
        if (!replaced) return;
        Go("ImpeachBtn", "Yes");
        Assert.Equal((UnionJob.Leader, UnionJob.Member), (UnionUI.MyJob, OnServers(world => world.Guilds.Mine!.JobOf(leader))));
    }

    [Fact]
    public void A_week_brings_a_guild_no_more_liveness_than_its_grade_allows()
    {
        EnterLobby();
        // The others have brought some already, also after a week.
        int before = With(0), left = OnServers(static world =>
            LocalResources.UnionTable.Get(world.Guilds.Mine!.grade).WeekLivenessLimit - world.Guilds.Mine.weekLiveness), full = before + left;
        // Adding left - 1 stops one short of the limit. With before at 400 and left at 600, full
        // is 1000 and this gives 999; the first 50 after it adds 1 and the second nothing.
        Assert.Equal(full, With(left - 1) + 1);
        Assert.Equal((full, full), (With(50), With(50)));
        Date = Clock.Utc().AddDays(7);
        // With(0) runs first and takes in what the others brought in the new week. The limit has
        // started again, so all 50 are added.
        Assert.Equal(With(0) + 50, With(50));

        int With(int amount) => OnServers(world =>
        {
            world.Guilds.AddLiveness(world.Me, amount);
            return world.Guilds.Mine!.liveness;
        });
    }

    [Fact]
    public void Who_talked_to_the_guild_over_its_page_sees_the_new_liveness()
    {
        OpenGuild("ShowGrade");
        Text shown = Screen.GetBelow<UnionGradeBoxUI>()!.m_OwnLiveness;
        // The blank before the number matters: without it "0/" would also match "10/".
        Assert.Contains(" 0/", shown.Value);
        Press("OpenChat");
        Settle();
        Ask(new HttpRequestUnionChatLiveness());
        Lobby.GoBack();
        Settle();
        // Chatting has brought 5, and coming back must be enough to show it, with no refresh
        // called.
        Assert.Contains(" 5/", shown.Value);
    }

    /// <summary>
    /// Liveness is 9000 both times. Grade 4 shows it against the 15000 of the next grade; grade 5
    /// is the last, and the text says so instead.
    /// </summary>
    [Theory]
    [InlineData(4, "9000/15000")]
    [InlineData(5, "已满级")]
    public void Members_see_how_far_the_next_grade_is_while_there_is_one(int grade, string shown)
    {
        OpenGuild("ShowGrade");
        OnServers(world => (world.Guilds.Mine!.grade, world.Guilds.Mine.liveness) = (grade, 9000));
        RefreshPlayerUnionInfo(0);
        Settle();
        Assert.Equal(shown, Screen.GetBelow<UnionGradeBoxUI>()!.m_ProcessText.Value);
    }

    [Fact]
    public void The_chest_opens_only_for_a_lively_member()
    {
        // Without liveness the chest has the button Early, which opens nothing; 50 liveness brings
        // OpenBox.
        OpenGuild("ShowGrade", "Early");
        Assert.Null(Screen.Get<BoxOpenUI>());
        ChangeAccount(static me => me.guildLiveness = 50);
        RefreshPlayerUnionInfo(0);
        Settle();
        Go("OpenBox");
        Assert.NotNull(Screen.Get<BoxOpenUI>());
        Assert.Equal(1, OnServers(static world => world.Me.openedGuildBoxes));
    }

    [Fact]
    public void A_chest_that_was_left_comes_by_letter_when_the_season_ends()
    {
        OpenGuild("ShowGrade");
        ChangeAccount(static me =>
        {
            me.guildLiveness = 50;
            // Sets the account's season and clockSeason back by one together, so that the servers
            // find the season over when they next look.
            me.clockSeason = --me.season;
        });
        // Single fails on none and on two letters, so the chest comes exactly once, and it must
        // hold items.
        Assert.NotEmpty(Assert.Single(OnServers(static world => world.Me.mails), static mail => mail.title == "公会宝箱").items);
        Assert.Equal(0, OnServers(static world => world.Me.guildLiveness));
    }

    [Fact]
    public void A_chest_that_was_left_comes_by_letter_once_when_the_player_leaves_the_guild()
    {
        EnterLobby();
        ChangeAccount(static me => me.guildLiveness = 50);
        Leave();
        Ask(new HttpRequestCreateUnion { name = "甜甜圈", icon = "3" });
        // Leaving a second guild, with no liveness earned in it, must not send the chest again.
        Leave();
        Assert.NotEmpty(Assert.Single(OnServers(static world => world.Me.mails), static mail => mail.title == "公会宝箱").items);
    }
}
