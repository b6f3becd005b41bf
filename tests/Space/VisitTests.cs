/*
 * Plays through the player's own space and those of others, with the client's pages on one side
 * and the servers' world on the other. Other players have no client: they are added to the world
 * and act by requests sent in their name, after which the test reads what the pages show. Some
 * tests change an account or a received record directly to reach a state quickly. Answers and news
 * arrive later than the press that caused them, so steps are parted by waiting until something
 * shows or all has settled.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A player looks after the own space, and goes to see others.</summary>
public class VisitTests : SpaceTest
{
    /// <summary>
    /// Looked up anew at each use, so after a visit or a step back it is the home tab of the space
    /// now in front. It can be used only while a space is the current page.
    /// </summary>
    static MySpaceHome Home => Tab<MySpaceHome>();

    [Fact]
    public void What_the_player_has_seen_in_the_space_is_no_news_at_home()
    {
        StartGameWithNews();
        Press("Portrait");
        // Another tab than the first one tested has to be in front, or the flowers would be seen
        // as soon as they come.
        Press("TabHonour");
        Settle();
        ModuleStatusTip home = ModuleStatusTip.Inst!;
        uint guest = AddPlayer();
        // The order matters: each kind of news arrives while the tab before it is still open.
        // Gifts come while the home tab is shown, notes while the gifts are, so each counter can
        // rise before its own tab is pressed.
        foreach ((string tab, LobbyStatusTipContainer counter, Action bring) in (ReadOnlySpan<(string, LobbyStatusTipContainer, Action)>)
        [
            ("TabHome", home.mFlowerTipCon!, () => OnServers(world => world.Bouquets.Give(guest, MyID, 3))),
            ("TabGifts", home.mNewGiftTipCon!, () => OnServers(world => GiftWall.GiveTrifle(world, guest, MyID))),
            ("TabNotes", home.mNewNoteTipCon!, () => AskAs(guest, new HttpRequestWriteNote { masterID = MyID, content = "你好" })),
        ])
        {
            bring();
            Until("home counts it", () => counter.active);
            Press(tab);
            Until($"{tab} has shown it", () => !counter.active);
        }
    }

    [Fact]
    public void Flowers_that_came_since_the_login_are_listed_with_their_givers()
    {
        EnterLobby();
        // The client's record now says that nobody gave flowers. The list must fill nevertheless,
        // and the total of 4321, set only after the login, must reach the page.
        HttpResponsePlayerInfo me = LocalPlayerDatabase.PlayerInfo!;
        (me.flowerSenderNum, me.flowerSenderWeekNum) = (0, 0);
        ChangeAccount(static servers => servers.info.totalReceiveGiftCount = 4321);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MySpace);
        Wait(.1);
        Lobby.Top!.Owner.GetBelow<MySpaceFlower>()!.TogglePanel();
        Until("they are listed", static () => Lobby.Top!.Owner.GetAllBelow<FlowerRankItem>().Count > 0);
        Assert.Equal("4321", Home.m_GiftNums.Value);
    }

    [Fact]
    public void A_visitor_is_announced_in_the_lobby_and_visited_back_and_the_way_back_leads_home()
    {
        EnterLobby();
        uint guest = AddPlayer("小客人"), me = LocalDataCenter.MyRoleID;
        int before = AskAs(guest, new HttpRequestPlayerInfo { requestRoleID = me }).visitorInfo.total;
        // Two openings by the same guest add one visitor, which is why the total is expected to be
        // one more than before.
        for (int again = 0; again < 2; again++) AskAs(guest, new HttpRequestPlayerOnlineStatus { requestID = me, isOpenSpace = 1 });

        // Entering again lets the client learn of the visit that was made behind its back.
        EnterLobby();
        Press("Visitors");
        Until("the visitors are listed", static () => Lobby.CurrentPopup()?.Owner.GetBelow<HeadItem>()?.m_RoleID > 0);
        var list = Lobby.CurrentPopup()!.Owner.Get<MySpaceVisitorDetailUI>()!;
        Assert.Equal((guest, $"{before + 1}", false), (list.Owner.GetBelow<HeadItem>()!.m_RoleID, list.m_TotalVisitor.Value, MySpaceHome.JumpToVisitorPage));

        // The next visit has to reach a list that is already open, without any press. That takes a
        // chat link to the servers, so the test waits for it before the visitor comes.
        Until("news finds the player", () => Servers.World.Chat.LinkOf(me, ConversationType.Peer) != null);
        uint next = AddPlayer("<b>路过的人</b>");
        AskAs(next, new HttpRequestPlayerOnlineStatus { requestID = me, isOpenSpace = 1 });
        Until("the next one is listed", () => list.Owner.GetBelow<HeadItem>()!.m_RoleID == next && list.m_TotalVisitor.Value == $"{before + 2}");

        Settle();
        Press(list, "Return");
        // The name holds markup on purpose: the title has to show the tags as plain text.
        Assert.Equal(("<b>路过的人</b>的空间", $"ID:{next}"), (Space.m_Title.Value, Home.m_RoleID.Value));
        Assert.Equal((false, false, true), (Home.m_VisitorBtn.Active, Home.m_Description.Interactable, Home.m_FollowStatus.Owner.Active));
        // Visiting back leaves a trace as well: the player is now the only visitor of the one just
        // visited.
        Assert.Equal(me, Assert.Single(AskAs(next, new HttpRequestMyVisitorList { end = 9 }).visitors).roleID);

        Lobby.GoBack();
        Lobby.GoBack();
        Settle();
        // The visit to another must leave nothing behind: the title, the visitor button and its
        // red point are those of the own space, with the news already seen.
        Assert.Equal(("我的空间", true, false), (Space.m_Title.Value, Home.m_VisitorBtn.Active, Home.m_NewVisitorRedPoint.Active));
    }

    [Theory]
    [InlineData(AndroidSDKAdapter.OfficialChannel, true)]
    [InlineData(AndroidSDKAdapter.HuaweiChannel, false)]
    public void A_guest_is_called_to_the_account_only_where_a_phone_can_be_bound(string channel, bool isCalled)
    {
        // The channel belongs to the scenario, so the game has to start over with it before the
        // space is opened.
        Restart(new Scenario { Channel = channel });
        OpenSpace();
        Assert.Equal(isCalled, Home.m_RedPointAccount.Active);
    }

    [Fact]
    public void A_description_is_kept_and_following_counts_at_once()
    {
        OpenSpace();
        Press("Description");
        Home.m_Description.Value = "反对外挂";
        Type(Key.Return);
        Settle();
        // The two refused characters become one star each, and the rest of the text stays.
        Assert.Equal("反对**", Home.m_Description.Value);
        Press("Description");
        Home.m_Description.Value = "你好呀";
        Type(Key.Return);
        Settle();
        Assert.Null(Lobby.CurrentPopup());
        // Only a fresh start shows that the servers kept the text, and not merely the input field.
        Restart();
        OpenSpace();
        Assert.Equal("你好呀", Home.m_Description.Value);

        uint other = AddPlayer("邻居");
        Visit(other, SpaceTab.Home);
        Assert.Equal("0", Home.m_Fans.Value);
        Home.m_FollowStatus.OnFollowClicked();
        // The count has to go from 0 to 1 on the open page, without visiting again.
        Until("the fan is counted", static () => Home.m_Fans.Value == "1");
    }

    /// <summary>
    /// Covers two kinds of state: a half-written note in its field, and the tab chosen inside the
    /// honour page.
    /// </summary>
    [Fact]
    public void Back_from_another_page_a_space_is_as_it_was_left()
    {
        OpenSpace("TabNotes");
        Tab<MySpaceNoteBoardPage>().m_InputField.Value = "写到一半";
        LookAtMail();
        Assert.Equal("写到一半", Tab<MySpaceNoteBoardPage>().m_InputField.Value);

        Space.GotoMySpaceTitle();
        LookAtMail();
        Assert.Equal(MySpaceHonour.TitlesTab, Tab<MySpaceHonour>().m_UITabPage.GetSelectedTabIndex());

        // Settles before leaving and after each change of page, so that a late answer can't pass
        // for something restored on return.
        void LookAtMail()
        {
            Settle();
            Lobby.GoToPage(Templates.Find(nameof(MailUI))!.Get<UIPage>());
            Settle();
            Lobby.GoBack();
            Settle();
        }
    }

    [Fact]
    public void The_place_in_ones_province_counts_only_those_who_live_there()
    {
        EnterLobby();
        uint plain = AddPlayer("邻居");
        HttpResponsePlayerInfo info = AskAs(plain, new HttpRequestPlayerInfo { requestRoleID = plain });
        int neighbours = People.RoleIDs.Count(roleID => Servers.World.People[roleID].publicInfo.area == info.publicInfo.area);
        // The two added to the neighbours are the player and the newcomer, who may live in the
        // same province. With 40 neighbours the local place is at most 42.
        Assert.InRange(info.charmLocalRank, 1, neighbours + 2);
        // The rank by dress counts everybody: its lower bound lies just above the highest local
        // place, so the two ranges can't overlap.
        Assert.InRange(LocalDataCenter.GetParam(info.publicInfo, PublicParamType.DressRank), neighbours + 3, People.Count + 2);
    }

    [Fact]
    public void A_season_is_remembered_with_the_grade_it_ended_with()
    {
        const int Reached = 38;
        EnterLobby();
        uint player = AddPlayer("邻居");
        Servers.World.Change(() =>
        {
            // Grade and season are set in one change, so the account looks like one last counted
            // in the season before this.
            Account account = Servers.World.Account(player)!;
            (account.info.publicInfo.grade, account.gradeSeason) = (Reached, Calendar.Season - 1);
            return account;
        });
        // Asking for the summary shows that the new season has begun for this player: the grade is
        // no longer 38. The record read next must still have the old one.
        Assert.NotEqual(Reached, AskAs(player, new HttpRequestGradeSummary()).newGrade);
        SeasonRecordInfo season = Assert.Single(AskAs(player, new HttpRequestSeasonRecords { endID = 9 }).seasonRecords);
        // The past season ends at the very moment the present one begins.
        Assert.Equal((Reached, Calendar.Season - 1, Calendar.SeasonTime.beginDate), (season.grade, season.seasonID, season.endTime));
    }

    /// <summary>
    /// Mode -1 is no match, so there is nothing to watch; mode 0 can be watched, the jackpot can't.
    /// An invitation needs a best grade of 8 here and no guild: 7 fails in the second row, guild 5
    /// in the third.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 8, false, true)]
    [InlineData(0, 0, 7, true, false)]
    [InlineData((int)GamePlayMode.JACKPOT, 5, 8, false, false)]
    public void What_a_visitor_can_do_follows_from_match_guild_and_grade(int mode, int guild, int bestGrade, bool watch, bool invite)
    {
        EnterLobby();
        Visit(Host, SpaceTab.Home);
        HttpResponsePlayerInfo info = Space.OtherPlayerInfo!;
        (info.inGamePlayMode, info.curUnionID, info.bestGrade) = (mode, guild, bestGrade);
        // Hands the altered record to the page as if it had just been received, so no such player
        // has to exist on the servers.
        Space.UseOtherPlayerInfo(Host, info, SpaceTab.Home);
        Settle();
        Assert.Equal((watch, watch, invite, guild > 0), (Home.m_Watch.Active, Home.m_Join.Active, Home.m_InviteJoinUnionBtn.Active, Home.m_UnionInfo.Active));
    }

    [Theory]
    [InlineData(OnlineStatus.OFFLINE, "(离线)", false)]
    [InlineData(OnlineStatus.INGAME, "(在线)", true)]
    public void An_owner_who_plays_is_online(OnlineStatus status, string told, bool watch)
    {
        EnterLobby();
        Visit(People.RoleIDs.First(roleID => People.Status(roleID) == status), SpaceTab.Home);
        // The status comes by an answer of its own, and the text is empty until then.
        Until("it is told", static () => Home.m_Online.Value != "");
        Assert.Equal((told, watch), (Home.m_Online.Value, Home.m_Watch.Active));
    }

    [Fact]
    public void A_voice_counts_each_listener_once_a_day_and_its_owner_hears_of_them()
    {
        EnterLobby();
        uint listener = AddPlayer("听众"), me = LocalDataCenter.MyRoleID;
        // Tries both kinds of speaker, the player with an account and one of the people of the
        // world. Two reports in a row raise each count by one.
        foreach (uint speaker in new[] { me, Host })
        {
            int before = Plays(speaker);
            for (int again = 0; again < 2; again++) AskAs(listener, new HttpRequestReportPlayAudio { audioRoleID = speaker });
            Assert.Equal(before + 1, Plays(speaker));
        }
        EnterLobby();
        // Only the play of the player's own voice is news; the one of the host's isn't counted
        // here.
        Assert.Equal(1, MySpaceHome.SomeoneListenedToYourVoice);

        int Plays(uint speaker) => AskAs(listener, new HttpRequestPlayerInfo { requestRoleID = speaker }).audioPlayNum;
    }

    [Fact]
    public void A_title_is_worn_and_shown_until_it_runs_out()
    {
        const int Passing = 950019;
        OpenSpace();
        Press("WornTitle");
        Settle();
        MySpaceTitlesPage page = Tab<MySpaceTitlesPage>();
        // Titles that are owned come first, which is why the passing one stands fourth in spite of
        // its higher number.
        Assert.Equal([950011, 950012, 950013, Passing, 950014, 950015, 950016], Rows().Select(static row => row.TitleId));
        foreach (string button in new[] { "UseBtn", "ShowBtn" })
        {
            // The row is chosen again for each button, since the list may have been built anew
            // after the first.
            Press(Rows()[3].Owner);
            Press(button);
            Settle();
        }
        // The title takes the third place for show, the first two being filled already.
        Assert.Equal((Passing, Passing, true, false),
            (page.m_UseTitle.TitleId, page.m_ShowTitleList[2].TitleId, Rows()[3].m_InUse.Active, Rows()[1].m_InUse.Active));
        // Four titles are owned and three are shown, so exactly one is left. Its popup has to say
        // that the places are full.
        int left = Rows().Take(4).Select(static row => row.TitleId).Except(LocalPlayerDatabase.PlayerInfo!.showTitleIds).Single();
        Press(Rows().Find(row => row.TitleId == left)!.Owner);
        Assert.True(Lobby.CurrentPopup()!.Owner.Get<MySpaceTitleInfo>()!.m_ShowFull.Active);
        Lobby.GoBack();
        Settle();
        Press(page.m_ShowTitleList[0], "ClearBtn");
        // Clearing the first place leaves a 0 there; the others don't move up.
        Assert.Equal([0, 950012, Passing], LocalPlayerDatabase.PlayerInfo!.showTitleIds);

        // Three days are enough for the title to run out. It then loses both the worn place and
        // the shown one, and its row drops to the end of the list as not owned.
        Skip(3 * UtcTimeStamp.DAYSECOND);
        Until("its places are free again", static () => LocalPlayerDatabase.PlayerInfo.showTitleIds[2] == 0);
        Assert.Equal((0, 0, Passing, MySpaceTitleItem.Possession.NotOwned), (page.m_UseTitle.TitleId, page.m_ShowTitleList[2].TitleId, Rows()[^1].TitleId, Rows()[^1].m_State.State));

        List<MySpaceTitleItem> Rows() => page.Owner.GetAllBelow<MySpaceTitleItem>();
    }

    [Fact]
    public void A_title_that_is_earned_comes_with_a_red_point_until_it_is_looked_at()
    {
        EnterLobby();
        // Twenty wins in teams earn the title on the servers; the client hears of it only by the
        // refresh that follows.
        ChangeAccount(static me => me.info.teamplayWinningTimes = 20);
        LocalPlayerDatabase.RefreshWardrobeNewObtain();
        Press("Portrait");
        Settle();
        Assert.True(Space.m_TitleRedPoint.Active);
        Space.GotoMySpaceTitle();
        Settle();
        // Exactly one row may have the red point. Opening it has to clear the point of the whole
        // space too.
        Press(Assert.Single(Space.Owner.GetAllBelow<MySpaceTitleItem>(), static row => row.m_TitleRedPoint.Active).Owner);
        Settle();
        Assert.Equal(("好队友", false), (Lobby.CurrentPopup()!.Owner.Get<MySpaceTitleInfo>()!.m_NameText.Value, Space.m_TitleRedPoint.Active));
    }

    [Fact]
    public void A_visitor_compares_figures_of_the_battle_royale_in_teams_and_alone()
    {
        EnterLobby();
        Visit(Host, SpaceTab.Home);
        Space.GotoMySpaceMess();
        // Leads away from the figures and back, so the page is checked after it was entered a
        // second time.
        Space.UseOtherPlayerInfo(Host, Space.OtherPlayerInfo, SpaceTab.Honour);
        Space.GotoMySpaceMess();
        Settle();
        MySpaceMessPage page = Tab<MySpaceMessPage>();
        Assert.Equal((6, 0, false), (Shown(), Compared(), page.m_MyFiveDimensionalGraph.Owner.Active));
        Press("Toggle");
        page.m_Dropdown.Value = 1;
        // Alone, two of the six figures don't exist and their cells are hidden. The four that
        // remain each show the player's own value beside the host's.
        Assert.Equal((4, 4, true), (Shown(), Compared(), page.m_MyFiveDimensionalGraph.Owner.Active));

        int Shown() => page.m_CupItems.Count(static cell => cell.Owner.Active);
        int Compared() => page.m_CupItems.Count(static cell => cell.m_MyValue.Owner.Active);
    }

    [Fact]
    public void The_collection_has_what_is_owned_for_good_and_each_thing_once()
    {
        EnterLobby();
        HttpResponsePlayerInfo player = new()
        {
            skinsOwned = [Skin(10103, -1), Skin(10103, -1), Skin(10102, UtcTimeStamp.Now + 100)],
            pendants = [new() { pendantID = 30002 }, new() { pendantID = 30001 }, new() { pendantID = 30002 }, new() { pendantID = 1 }],
        };
        // Of three skins one is a duplicate and one runs out in 100 seconds, which leaves 10103.
        Assert.Equal([10103], Assert.Single(MySpaceDressPage.SkinGroups(player)).Ids);
        LookGroup pendants = Assert.Single(MySpaceDressPage.PendantGroups(player));
        // Two different pendants of a series of 11 are owned, listed in the order in which they
        // came. Pendant 1 is in no series and makes no group.
        Assert.Equal(("糖果系列 2/11", "30002 30001"), (pendants.Name, string.Join(' ', pendants.Ids)));
        Assert.Empty(MySpaceDressPage.SkinGroups(new HttpResponsePlayerInfo()));

        static GameMessages.SkinInfo Skin(int id, int until) => new() { skinID = id, expiredTimeStamp = until };
    }
}
