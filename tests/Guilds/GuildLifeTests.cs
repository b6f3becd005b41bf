/*
 * Checks that guild matters stay consistent across midnight, a week's start, two pages, two
 * guilds, and client and server. A test usually enters the lobby, moves the clock or Date, lets
 * things settle, and then compares what Ask returns with the world read through OnServers.
 * OpenWishes and Go drive the screens where buttons matter. What is changed straight on the server
 * needs a refresh before the client can show it.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>What two pages, two days or two guilds say of one thing.</summary>
public class GuildLifeTests : GuildTest
{
    /// <summary>
    /// c_Open admits at once, c_Reviewing after a while, and c_Rival takes nobody in. c_Give is the
    /// key under which a fault slows down giving.
    /// </summary>
    const int c_Open = 1004, c_Reviewing = 1002, c_Rival = 900001, c_Give = 30522;

    [Fact]
    public void A_wish_made_late_comes_true_after_midnight_and_in_another_guild()
    {
        EnterLobby();
        // Half an hour before the next midnight, so the hour added below crosses it: 23:30 becomes
        // 00:30. The wish must still count as made.
        TurnClockTo(Calendar.Midnight + UtcTimeStamp.DAYSECOND - 1800);
        Settle();
        int piece = Ask(new HttpRequestUnionPieceDonateList()).unionDonatePieceList[0].pieceID, had = Pieces();
        Ask(new HttpRequestUnionPiece { pieceID = piece });
        Date = Clock.Utc().AddHours(1);
        Settle();
        Assert.Equal(1, Ask(new HttpRequestPlayerUnionInfo()).hadRequestPiece);

        Ask(new HttpRequestQuitUnion());
        // The hour has brought four pieces, which stay after quitting; the rest arrive while the
        // player is in another guild.
        Assert.Equal(had + 4, Pieces());
        Ask(new HttpRequestJionUnion { unionID = c_Open });
        Date = Clock.Utc().AddHours(8);
        Settle();
        Assert.Equal(0, Ask(new HttpRequestPlayerUnionInfo()).hadRequestPiece);
        // The full number for the skin's quality and no more, so changing guilds neither cut the
        // wish short nor paid it twice.
        Assert.Equal(had + PieceWish.Wanted(PieceWish.SkinOf(piece)!.Quality), Pieces());

        int Pieces() => OnServers(world => world.Me.Amount(piece));
    }

    [Fact]
    public void A_leader_who_stays_away_is_away_everywhere_and_after_the_impeachment()
    {
        EnterLobby();
        OnServers(static world =>
        {
            world.Guilds.Live();
            foreach (Guild guild in world.Guilds.InOrder.Where(static guild => guild.leaderLeft != 0))
            {
                Assert.Equal(OnlineStatus.OFFLINE, world.Presence.Status(guild.Leader()));
                Assert.DoesNotContain(guild.Leader(), guild.Regulars());
                Assert.NotEqual(guild.Leader(), guild.Host());
            }
            world.Guilds.Mine!.leaderLeft = Calendar.Today - 13;
        });
        // Noted before the impeachment, since Leader() names somebody else afterwards. Single
        // below also proves that the old leader is still a member.
        uint gone = OnServers(static world => world.Guilds.Mine!.Leader());
        Ask(new HttpRequestUnionImpeach());
        Assert.Equal(OnlineStatus.OFFLINE,
            Ask(new HttpRequestUnionMembersList { endID = 50 }).unionMembersList.Single(member => member.player.roleID == gone).status);
    }

    [Fact]
    public void Members_and_their_guild_begin_each_week_together()
    {
        EnterLobby();
        TurnClockTo(Calendar.Week.endDate + 60);
        Settle();
        Ask(new HttpRequestUnionChatLiveness());
        Compare(0);
        Date = Clock.Utc().AddHours(20);
        Settle();
        Assert.NotEmpty(Ask(new HttpRequestUnionPieceRank()).rankPlayer);
        Date = Clock.Utc().AddDays(2);
        Settle();
        Compare(1);

        // least is both the lower limit and a switch: 0 expects an empty piece rank, as in the
        // week's first minute, and 1 a filled one. Either way the members' weekly liveness must
        // add up to the guild's.
        void Compare(int least)
        {
            int guild = Ask(new HttpRequestPlayerUnionInfo()).perWeekUnionLiveness;
            Assert.True(guild >= least);
            Assert.Equal(guild, Ask(new HttpRequestUnionMembersList { endID = 50 }).unionMembersList.Sum(static member => member.weekPerLiveness));
            Assert.Equal(least > 0, Ask(new HttpRequestUnionPieceRank()).rankPlayer.Length > 0);
        }
    }

    [Fact]
    public void A_guild_has_the_same_grade_in_a_list_and_on_its_page()
    {
        EnterLobby();
        Date = Clock.Utc().AddDays(6);
        Settle();
        foreach (UnionRecommendInfo row in Ask(new HttpRequestUnionItemList { showNeedReview = 1 }).unionItemList)
            Assert.Equal(row.unionInfo.grade, Ask(new HttpRequestPlayerUnionInfo { requestUnionID = row.unionInfo.id }).unionPublicinfo.grade);
    }

    [Fact]
    public void The_day_s_last_gifts_are_shared_by_all_wishes()
    {
        // Three gifts are left while two rows are clicked three times each, so six are tried and
        // only three may count, without a popup.
        OpenWishes(givenToday: PieceWish.GiftsADay - 3);
        UnionPieceDonateItem[] rows = [.. Screen.GetAllBelow<UnionPieceDonateItem>().Take(2)];
        foreach (UnionPieceDonateItem row in rows)
            for (int i = 0; i < 3; i++) row.m_ContinuousButton.OnClicked();
        Settle();
        Settle();
        Assert.Equal(PieceWish.GiftsADay, OnServers(static world => world.Me.Today("given")));
        Assert.Null(Lobby.CurrentPopup());
    }

    [Fact]
    public void What_is_given_while_the_last_gift_is_on_its_way_waits_for_what_is_left_to_give()
    {
        OpenWishes();
        Wait(1.25);
        UnionPieceDonateItem row = Screen.GetAllBelow<UnionPieceDonateItem>().First(static row => row.m_ContinuousButton.Owner.Active);
        Servers.Faults[c_Give] = new Fault(FaultKind.Delay, .3f);
        for (int i = 0; i < 3; i++) Press(row.m_ContinuousButton.Owner);
        // Steps until the button has handed over its three presses, for sixty frames at most, so
        // that four more come while the delayed answer is out. Of seven presses at least four must
        // count, or the second batch was lost.
        for (int frame = 0; row.m_ContinuousButton.TotalTimes > 0 && frame < 60; frame++) Step();
        for (int i = 0; i < 4; i++) Press(row.m_ContinuousButton.Owner);
        Settle();
        Settle();
        // Nobody takes more than five a day from the same player.
        Assert.InRange(OnServers(static world => world.Me.Today("given")), 4, 5);
    }

    [Fact]
    public void Who_looks_around_finds_lists_and_forms_as_they_were_left()
    {
        StartGame();
        LeaveGuild();
        RefreshPlayerInfo();
        Settle();
        Press(UnionButton.Inst!.Owner);
        Settle();
        int[] offered = Offered();
        Screen.GetBelow<SearchUnionUI>()!.m_SearchUnionName.Value = $"{c_Reviewing}";
        foreach (string button in new[] { "Find", "DetailButton", "Join" }) Go(button);
        Lobby.GoBack();
        Settle();
        Assert.NotNull(Screen.FindBelow("Asked"));
        Go("DetailButton");
        Assert.NotNull(Screen.FindBelow("Asked"));
        Lobby.GoBack();
        Lobby.GoBack();
        Settle();
        // The search must not have replaced or reordered the guilds offered first.
        Assert.Equal(offered, Offered());

        Go("TabCreate");
        InputField name = Screen.GetBelow<CreateUnionUI>()!.m_UnionNameField;
        name.Value = "甜甜圈";
        Go("TabSearch");
        Go("TabCreate");
        Assert.Equal("甜甜圈", name.Value);

        // Nothing is sent again here: the request made with Join above is what lets the player in.
        Until("the guild lets the player in", static () => LocalDataCenter.InUnion, 120);
        Settle();
        Assert.Null(Screen.FindBelow("Join"));
        Assert.Null(Screen.FindBelow("Found"));

        static int[] Offered() => [.. UnionItemList!.unionItemList.Select(static row => row.unionInfo.id)];
    }

    [Fact]
    public void Guilds_of_the_contest_say_that_they_take_nobody_in()
    {
        EnterLobby();
        LeaveGuild();
        SendJoinUnion(c_Rival);
        Settle();
        Assert.Contains("不招人", Tip);
        Assert.Null(OnServers(static world => world.Guilds.Mine));
        HashSet<uint> leaders = OnServers(static world => world.Guilds.InOrder.Select(static guild => guild.Leader()).ToHashSet());
        Assert.DoesNotContain(OnServers(static world => world.Guilds.Find(c_Rival)!.Leader()), leaders);
    }

    [Fact]
    public void A_newcomer_hears_when_guilds_open_and_joins_none_before()
    {
        EnterLobby();
        OnServers(static world =>
        {
            world.Guilds.Dismiss(world.Guilds.Mine!, world.Me.roleID);
            // One below the grade at which guilds open, so even c_Open refuses.
            return world.Me.info.bestGrade = Gates.Guilds - 1;
        });
        SendJoinUnion(c_Open);
        Settle();
        Assert.Contains("开放公会", Tip);
        Assert.Null(OnServers(static world => world.Guilds.Mine));
    }

    /// <summary>
    /// Opens the piece page with gifts already counted for today and nine of each skin piece in
    /// hand, so that stock does not stop the presses. Both are set on the server, hence the refresh
    /// first.
    /// </summary>
    void OpenWishes(int givenToday = 0)
    {
        EnterLobby();
        OnServers(world =>
        {
            world.Me.CountToday("given", givenToday);
            foreach (DropItem piece in LocalResources.DropItemTable.Where(static item => item.Type == DropItemType.SkinPiece)) world.Me.Grant(piece.Id, 9);
        });
        RefreshAssetsInfo();
        Settle();
        Press(UnionButton.Inst!.Owner);
        Settle();
        Press("ShowPieces");
        Settle();
    }

    /// <summary>
    /// Presses inside Lobby.Top when there is one, so that a button of the same name elsewhere is
    /// not hit.
    /// </summary>
    void Go(string button)
    {
        Press(button, Lobby.Top?.Owner);
        Settle();
    }
}
