/*
 * Walks through the grade pages: the road of rewards, the stars and their chests, the season's
 * end, the reminders and the ranking lists. A test prepares the server's account with
 * ChangeAccount or starts a Scenario, and then presses its way through the pages. Restart followed
 * by EnterLobby or ComeIn shows what was really stored, and setting Date or calling TurnClockTo
 * brings a new day or season. OpenRoad and TakeSeasonChest hold the press sequences that several
 * tests share; both expect their first button to be within reach.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.GloryRoadItem.ReceiveStatus;

namespace Tests;

/// <summary>A player climbs the glory road, gathers stars and ends a season. Their grade is the tenth, with its last two rewards waiting.</summary>
public class GradeTests : LobbyTest
{
    /// <summary>
    /// Given to Refuse to make the opening of the season's chest fail until the faults are cleared.
    /// </summary>
    const int c_OpenChest = 30073;

    static HttpResponsePlayerInfo Player => LocalPlayerDatabase.PlayerInfo!;
    /// <summary>
    /// Found anew at each use, because the road and its stations are built again when the season
    /// turns. It needs a road in the scene.
    /// </summary>
    static GloryRoadUI Road => Scenes.GetAll<GloryRoadUI>()[0];

    [Fact]
    public void A_reward_is_claimed_once_and_stays_claimed()
    {
        EnterLobby();
        OpenRoad();
        // Station 1 has no reward, 8 was claimed before, 9 and 10 are waiting and 11 isn't reached
        // yet.
        Assert.Equal([nullReceive, alreadyReceive, notYetReceive, notYetReceive, unableRecive],
            new[] { 1, 8, 9, 10, 11 }.Select(static id => Road.Station(id).Status));
        Press(Road.Station(11).m_AwardItem.Owner);
        Assert.Equal("升到铂金二段就能领取", Tip);

        int diamonds = Player.diamonds;
        // On its label, which stands above the card.
        Press(Road.Station(10).m_AwardItem.m_Bg.GetBelow<Text>()!.Owner);
        // A second claim while the first is under way. It must bring neither an error nor another
        // reward, which the 40 diamonds after the restart confirm.
        Road.Station(10).OnGetRewardClick();
        Until("the reward is shown", static () => CommonRewardPopupUI.Inst?.AllItems.Count == 1);
        Assert.False(GameHttpManager.Inst!.LastError.IsError);
        Press("OK");
        // With the upper reward taken, the road must move by itself until station 9 can be
        // pressed.
        Until("the road shows the other one, which lies below", static () => Looks.CanBePressed(Road.Station(9).m_AwardItem.Owner.Get<Button>()!), 3);

        Restart();
        EnterLobby();
        OpenRoad();
        // After the restart both the diamonds and the claimed mark come from the server.
        Assert.Equal((diamonds + 40, alreadyReceive), (Player.diamonds, Road.Station(10).Status));
    }

    [Fact]
    public void A_limited_award_is_shown_worn_while_the_pointer_is_on_it()
    {
        EnterLobby();
        OpenRoad();
        GloryLimitAwardItem[] cards = [.. Road.m_LimitAwards.GetAllBelow<GloryLimitAwardItem>()];
        // The first card has nothing to wear and leaves the preview hidden; the second one brings
        // it up.
        foreach ((GloryLimitAwardItem card, bool worn) in new[] { (cards[0], false), (cards[1], true) })
        {
            Point(card.m_Item.Owner);
            Step(2);
            Assert.Equal(worn, Road.m_LimitPreview.Owner.Active);
        }
        // The tip's placeholder must have been filled in.
        Assert.DoesNotContain("{0}", cards[1].m_Item.m_UITips!.m_Tips);
        // Moving the pointer to a station takes it off the card, and the preview has to go.
        Point(Road.Station(9).Owner);
        Step(2);
        Assert.False(Road.m_LimitPreview.Owner.Active);
    }

    [Fact]
    public void The_head_climbs_to_a_new_grade_whose_skin_gets_its_own_page()
    {
        EnterLobby();
        // Grade 42 belongs to station 13. The skin is granted in advance, so that the reward of
        // station 12 is a duplicate and turns into 15 fragments.
        ChangeAccount(static me =>
        {
            me.info.bestGrade = me.info.publicInfo.grade = 42;
            me.GrantSkin(10503);
        });
        OpenRoad();
        // The head starts from its old station, so this must be checked before it has climbed.
        Assert.True(Road.Station(10).ShowsPlayer);
        Until("it has landed", static () => Road.Station(13).ShowsPlayer);
        // Exactly one station may carry the head, so it has to be gone from those it passed.
        Assert.Equal([13], Enumerable.Range(1, 25).Where(static id => Road.Station(id).ShowsPlayer));

        // The claim is sent and the page left at once, so the answer arrives when the road is no
        // longer in front.
        Road.Station(12).OnGetRewardClick();
        Lobby.GoHome(true);
        // A slow answer finds the road faded out.
        Road.Owner.SetActive(false);
        Until("the skin is presented, also to who was led away meanwhile", static () => OnTop<GainNewRoleUI>() != null);
        Assert.Equal("已经拥有，换成15片碎片", OnTop<GainNewRoleUI>()!.m_HadSkinTips.Value);
    }

    [Fact]
    public void A_new_grade_opens_the_road_once()
    {
        EnterLobby();
        // The new grade is noted on the server and greets the player at the next start; once seen,
        // neither a match nor another restart may bring it back.
        ChangeAccount(static me => me.newGradeID = 10);
        Restart();
        EnterLobby();
        Until("the road greets", static () => OnTop<GradeRewardUI>() != null);
        Lobby.GoBack();

        // A match that is left early counts for nothing.
        MatchStage.Enter("free");
        Until("the arena is open", static () => InGameScene.Inst != null, 20);
        InGameScene.Inst!.BackToLobby();
        UntilLobby();
        Wait(3);
        Assert.Null(OnTop<GradeRewardUI>());

        Restart();
        EnterLobby();
        Wait(3);
        Assert.Null(OnTop<GradeRewardUI>());
    }

    [Fact]
    public void The_page_opens_on_the_stars_when_only_they_have_a_chest()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // The two waiting rewards of the road count as claimed, which leaves the stars as the
            // only reason to open the page.
            me.gradeRewards.AddRange([9, 10]);
            me.Run(nameof(GradeStars)).Add(GradeStars.Stars, 9);
        });
        Press("GradeRewards");
        Until("the stars are shown", static () => OnTop<GradeRewardUI>()?.m_TabPage.GetSelectedTabIndex() == GradeRewardUI.StarsTab);
        Wait(.5);
        // Read before the claim, as the chest's 600 gold is measured against it.
        int gold = Player.gold;
        Press("Claim");
        Until("the reward is shown", static () => CommonRewardPopupUI.Inst?.AllItems.Count == 2);
        Press("OK");
        Until("the chest is open", static () => GradeActivityUtility.IsReceivedRewards(1));
        Assert.Equal(gold + 600, Player.gold);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void The_days_chest_comes_by_letter_if_it_was_forgotten(bool wasOpened, int letters)
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            me.CountToday(GradeStars.Stars, 3);
            // Counts the day's chest as opened, and then no letter may come.
            if (wasOpened) me.CountToday(nameof(GradeStars));
        });
        // The date moves before the restart, so the account is next loaded on a new day, when the
        // forgotten chest is sent.
        Date = Clock.Utc().AddDays(1);
        Restart();
        EnterLobby();
        ChangeAccount(me => Assert.Equal(letters, me.mails.Count(static mail => mail is { title: "每日宝箱", items: [{ itemCount: 300 }, { itemCount: 5 }] })));
    }

    [Fact]
    public void A_season_ends_with_its_chest_and_a_lower_grade_and_waits_when_the_chest_fails()
    {
        EnterLobby();
        int gold = Player.gold;
        // Puts the account one season back, so the next start has a season to close.
        ChangeAccount(static me => me.gradeSeason--);
        LocalPlayerDatabase.SetPrefValue(LocalPlayerDatabase.GRADE_SUMMARY_JUDGE_TIME_KEY, 1);
        Restart();
        ComeIn();
        Until("the chest is offered", static () => OnTop<GradeSummaryUI>()?.m_OpenBoxButton.Active == true);
        GradeSummaryUI summary = OnTop<GradeSummaryUI>()!;
        // The season isn't left without its chest.
        PressEscape();

        Refuse(c_OpenChest);
        Press("OpenBoxButton");
        Until("it is offered again", () => summary.m_OpenBoxButton.Active);
        // A refused chest must not open the way into the new season, or its contents would be
        // passed over.
        Assert.False(summary.m_OpenNewSeasonButton.Active);
        Assert.True(UILobby.Current!.Top!.Owner.Get<UIDimmerBlocker>() is { Enabled: false }, "A chest that fails holds nobody.");

        // From here the same button succeeds, without the page being opened again.
        Servers.Faults.Clear();
        Wait(.5);
        TakeSeasonChest();
        Until("the new season is offered", () => summary.m_OpenNewSeasonButton.Active);
        Assert.Equal("新赛季从黄金三段开始", summary.m_BubbleTxt!.Value);
        Press("OpenNewSeasonButton");

        Restart();
        EnterLobby();
        Assert.Null(OnTop<GradeSummaryUI>());
        // The lower grade and the chest's 2000 gold are stored, and the season's end isn't told a
        // second time.
        Assert.Equal((18, gold + 2000), (Player.publicInfo.grade, Player.gold));
    }

    [Fact]
    public void A_seasons_end_that_is_open_at_midnight_is_told_once()
    {
        Restart(new Scenario { Event = "SeasonEnd" });
        ComeIn();
        Until("the chest is offered", static () => OnTop<GradeSummaryUI>()?.m_OpenBoxButton.Active == true);
        // Kept to compare references: a different object shows that the new day has fetched the
        // summary again.
        HttpResponseGradeSummary told = LocalPlayerDatabase.GradeSummaryInfo!;
        PassMidnight();
        Until("the new day tells of it again", () => LocalPlayerDatabase.GradeSummaryInfo != told, 400);
        // The page opened before midnight must still hand out its chest after the second summary
        // has come.
        TakeSeasonChest();
        Press("OpenNewSeasonButton");
        // What else greets the player is closed.
        for (int page = 0; page < 5; page++)
        {
            Wait(1);
            Assert.Null(OnTop<GradeSummaryUI>());
            PressEscape();
        }
    }

    /// <summary>
    /// Names come in two styles, with a Chinese numeral or a Roman one. The third case crosses from
    /// one to the other, so the old badge and the new badge must take their names from different
    /// seasons.
    /// </summary>
    [Theory]
    [InlineData("SeasonEnd", "铂金三段", "黄金三段")]
    [InlineData("SeasonEnd:2", "铂金Ⅲ", "黄金Ⅲ")]
    [InlineData("SeasonEnd:3", "铂金Ⅲ", "黄金三段")]
    public void Each_season_calls_its_grades_by_the_names_that_it_had(string end, string last, string next)
    {
        Restart(new Scenario { Event = end });
        ComeIn();
        Until("the season's end is told", static () => OnTop<GradeSummaryUI>() != null);
        GradeSummaryUI summary = OnTop<GradeSummaryUI>()!;
        Assert.Equal((last, next), (NameOn(summary.m_OldGradeItem), NameOn(summary.m_NewGradeItem)));
        // The player's own grade is named after the new season, even where the old badge differs
        // in style.
        Until("the player's own grade is the new one", () => LocalResources.GetGradeInfo(Player.publicInfo.grade).Name == next);

        static string NameOn(SceneObject badge) => badge.Get<GradeItem>()!.m_GradeName!.Value;
    }

    /// <summary>
    /// Grade 20 falls to 9, whereas 7 is already below that and stays as it is.
    /// </summary>
    [Theory]
    [InlineData(7, 7), InlineData(20, 9)]
    public void A_seasons_end_takes_grades_back_to_silver_at_most_and_sends_what_the_last_ones_chest_held(int last, int next)
    {
        const int OldChest = 3005;
        EnterLobby();
        ChangeAccount(me =>
        {
            me.info.publicInfo.grade = last;
            me.gradeSeason = Calendar.Season - 1;
            (me.seasonSummary, me.earnedChests) = (new() { boxID = OldChest }, [OldChest]);
        });
        // Sent directly, without any page, so that only the server's reckoning is tested.
        GameHttpManager.Inst!.Send(new HttpRequestGradeSummary(), static _ => { });
        Until("the season is summed up", () => Me.seasonSummary?.lastGrade == last);
        Assert.Equal(next, Me.info.publicInfo.grade);
        // Just the new season's chest is left; what the old one held has gone out by letter
        // instead of being lost.
        Assert.Equal(Me.seasonSummary!.boxID, Assert.Single(Me.earnedChests));
        Assert.Contains(Me.mails, static mail => mail is { title: "赛季奖励", items.Length: > 0 });
    }

    [Fact]
    public void A_new_season_takes_everybody_back_and_leaves_the_player_their_place()
    {
        const int Eighth = 8;
        // Half a day before the end, so that adding one day later on crosses into the new season.
        TurnClockTo(Calendar.SeasonTime.endDate - UtcTimeStamp.DAYSECOND / 2);
        EnterLobby();
        ChangeAccount(me =>
        {
            // Takes the grade of the ninth-best of the others, counted from zero. At most eight
            // stand strictly above it, so the player's place is ninth or better.
            me.info.publicInfo.grade = People.RoleIDs.Select(other => Servers.World.People[other].publicInfo.grade).OrderDescending().ElementAt(Eighth);
            me.gradeSeason = Calendar.Season;
            // With an earlier summary left in place, the wait below might end too soon.
            me.seasonSummary = null;
        });
        (int grade, int place) = (Me.info.publicInfo.grade, Place());
        Date = Clock.Utc().AddDays(1);
        GameHttpManager.Inst!.Send(new HttpRequestGradeSummary(), static _ => { });
        Until("the season is summed up", () => Me.seasonSummary?.lastGrade == grade);
        Assert.Equal(place, Me.pastSeasons[0].rank);
        Assert.True(Me.info.publicInfo.grade < grade);
        // Everyone else must fall back as well, or the player's lower grade would cost places.
        Assert.InRange(Place(), 1, place);

        // Counts only strictly higher grades, so players of equal grade share a place. It reads
        // the live values, and gives the new place after the season has turned.
        int Place() => 1 + People.RoleIDs.Count(other => Servers.World.People[other].publicInfo.grade > Me.info.publicInfo.grade);
    }

    [Fact]
    public void In_a_seasons_last_days_the_grades_open_by_themselves_once_a_day()
    {
        Restart(new Scenario { Event = "SeasonEnd:1" });
        ComeIn();
        Until("the grades are shown", static () => OnTop<GradeRewardUI>()?.m_TabPage.GetSelectedTabIndex() == GradeRewardUI.GradesTab);
        // The second start falls on the same day, so the grades must stay closed.
        Restart();
        ComeIn();
        Wait(3);
        Assert.Null(OnTop<GradeRewardUI>());
    }

    [Fact]
    public void The_season_button_reminds_of_the_end_until_it_is_pressed_and_again_the_next_day()
    {
        EnterLobby();
        // Whole days only, as the division drops the rest.
        int days = (LocalPlayerDatabase.Settings!.gradeSeasonTime.endDate - UtcTimeStamp.Now) / UtcTimeStamp.DAYSECOND;
        Assert.Equal(Localization.OpenSeason, Reminder());
        Press("GradeButton");
        Assert.Null(Reminder());
        // Leaves four whole days and a part of one, which the button rounds up to five. A day
        // later three and a part remain, told as four.
        Date = Clock.Utc().AddDays(days - 4);
        Assert.Equal("赛季还剩5天", Reminder());
        Press("GradeButton");
        Assert.Null(Reminder());
        Date = Clock.Utc().AddDays(1);
        Assert.Equal("赛季还剩4天", Reminder());

        // Restarts on each call, so an answer of null proves that the press was remembered beyond
        // the running game. It ends on the ranks page, where the button can be pressed next; a new
        // Date must be set before the call.
        string? Reminder()
        {
            Restart();
            EnterLobby();
            Lobby.GoToPage(Templates.Find(nameof(RanksUI))!.Get<UIPage>()!);
            Wait(.5);
            GradeButton button = Scenes.GetAll<GradeButton>()[0];
            return button.m_Tips.Active ? button.m_TipsTxt.Value : null;
        }
    }

    /// <summary>
    /// Needs the season's page with its chest on offer. The first escape skips the show and the
    /// second closes the list of what was in it, which leaves the season's page in front again.
    /// </summary>
    void TakeSeasonChest()
    {
        Press("OpenBoxButton");
        Until("the chest opens", static () => OnTop<BoxOpenUI>() != null);
        PressEscape();
        Until("what was in it is told", static () => OnTop<CommonRewardPopupUI>() is { m_Buttons.Active: true });
        PressEscape();
    }

    /// <summary>As at the start of the game, not as after a match.</summary>
    void ComeIn()
    {
        ScreenStage.LogIn("lobby", static () =>
        {
            // Must be set before the lobby's scene is loaded, because that is when it counts as
            // coming from the start of the game.
            GameRuntimeMP.LoadFromLoading = true;
            Scenes.Replace(UILobby.LobbyName);
        });
        UntilLobby();
    }

    [Fact]
    public void The_hall_of_fame_numbers_its_rows_over_pages_and_keeps_the_own_one_apart()
    {
        EnterLobby();
        OpenRoad();
        Press("ShowFame");
        RankViewUI fame = Scenes.GetAll<RankViewUI>()[0];
        Until("the first page is there", () => fame.m_List.ItemCount >= 10);
        // Reaching the last row of the first ten makes the list ask for its second page.
        fame.m_List.ScrollToItem(9, tween: false);
        Until("the second page is there", () => fame.m_List.ItemCount >= 20);
        fame.m_List.ScrollToItem(9, tween: false);
        Wait(.3);
        // Rows at the seam must read 10, 11, 12 instead of starting over. Intersect drops the
        // other visible rows, and Order sorts the texts, so the rows may be found in any sequence.
        Assert.Equal(["10", "11", "12"], fame.m_List.Owner.GetAllBelow<RankItem>().Select(static row => row.m_Rank.text).Intersect(["10", "11", "12"]).Order());
        // The own row stands outside the list and shows the player whatever is scrolled into view.
        Assert.Equal(LocalDataCenter.MyRoleID, fame.m_SelfItem.m_Head.m_RoleID);
    }

    [Fact]
    public void A_chosen_province_lists_its_own_players()
    {
        EnterLobby();
        Press("MenuButton");
        Press("Ranks");
        Wait(.5);
        Press("ShowLocal");
        RankPageViewUI list = Scenes.Find("Local")!.Get<RankPageViewUI>()!;
        list.m_Dropdown!.Value = 1;
        // Waits for the end of the list, so the count below covers the whole province and not just
        // a first page.
        Until("its rows are there", () => list.m_UIDataScrollView.HasReachedEnd);
        Assert.StartsWith("北京", list.m_LocalRankText!.Value);
        Assert.InRange(list.m_UIDataScrollView.ItemCount, 2, 17);
    }

    [Fact]
    public void The_evening_question_is_answered_once_and_closing_it_is_a_no()
    {
        EnterLobby();
        List<string> answers = [];
        Ask();
        PressEscape();
        Ask();
        Press("Yes");
        Assert.Null(Lobby.CurrentPopup());
        // Exactly two answers: the popup that closes after a yes must not add a no.
        Assert.Equal(["no", "yes"], answers);

        void Ask()
        {
            UILobby.Show<GradeLockedInEveningConfirmUI>(Templates.Find(nameof(GradeLockedInEveningConfirmUI)))!
                .SetInfo("?", "是", "否", () => answers.Add("yes"), () => answers.Add("no"));
            Wait(.5);
        }
    }

    /// <summary>
    /// The three chests stand at thirds of the track, and the bar runs evenly between two of them.
    /// With 45 stars it is halfway from 30 to 60: 2/3 + 1/6 = 5/6. Beyond 60 it stays full.
    /// </summary>
    [Theory]
    [InlineData(5, 1 / 6f)]
    [InlineData(10, 1 / 3f)]
    [InlineData(45, 5 / 6f)]
    [InlineData(70, 1)]
    public void Each_chest_has_an_equal_part_of_the_track(int stars, float filled) => Assert.Equal(filled, ScoreBar.Filled([10, 30, 60], stars), .001);

    void OpenRoad()
    {
        Press("GradeRewards");
        // Status is null until the station has been drawn, which is not the same as nullReceive,
        // the status of a station without a reward.
        Until("the road is drawn", static () => OnTop<GradeRewardUI>() != null && Road.Station(1).Status != null);
        Wait(.6);
    }

    [Fact]
    public void An_open_page_follows_the_turn_of_the_day_and_of_the_season()
    {
        EnterLobby();
        OpenRoad();
        GradeRewardUI page = OnTop<GradeRewardUI>()!;
        (string season, GloryRoadItem station) = (page.m_SeasonName.Value, Road.Station(10));
        TurnClockTo(LocalPlayerDatabase.Settings!.gradeSeasonTime.endDate + 60);
        Until("the new season is shown", () => page.m_SeasonName.Value != season && Road.Station(10) != station && Road.Station(10).Status == notYetReceive);
        Assert.NotNull(LocalPlayerDatabase.GradeActivityInfo);
        // While the player is on this page the season's end must not push in front; it is told
        // after the return to the lobby.
        Assert.Null(OnTop<GradeSummaryUI>());
        PressEscape();
        Until("the old season's end is told at home, before the next star", static () => OnTop<GradeSummaryUI>() != null);
        Assert.Equal(18, Player.publicInfo.grade);
        // Starting the new season lets the next greeting come, so the poster appears only after
        // this call.
        OnTop<GradeSummaryUI>()!.OnOpenNewSeason();
        Until("the new season's poster follows", static () => OnTop<NoticeUI>() != null);
    }

    [Fact]
    public void A_flower_goes_to_the_famous_player_of_its_row()
    {
        EnterLobby();
        OpenRoad();
        Press("ShowFame");
        Until("the rows are there", static () => Scenes.GetAll<RankViewUI>()[0].m_List.ItemCount >= 10);
        Wait(.3);
        // Not every row need offer the button, so the first one that shows it is taken.
        RankItem row = Scenes.GetAll<RankItem>().First(static row => row.m_FlowerButton is { Owner.Active: true });
        Assert.Equal(row.m_Head.m_RoleID, row.m_FlowerButton!.m_ID);
        Press(row.m_FlowerButton.Owner);
        Assert.NotNull(OnTop<FlowerConfirmUI>());
        PressEscape();

        // A double click beside somebody's card closes it, and buys nothing below it.
        Store.Set("FlowerAutoConfirm", 1);
        // With the confirmation turned off, no popup would betray a flower sent by mistake; the
        // gold does.
        int gold = Player.gold;
        Press(row.m_Head.m_PlayerSpaceBtn!.Owner);
        Top<PlayerDetailUI>();
        Wait(1);
        PressAtOnce(row.m_FlowerButton.Owner);
        // The first press closes the card and the second falls where the flower button lies, yet
        // the gold must stay the same.
        PressAtOnce(row.m_FlowerButton.Owner);
        Wait(1);
        Assert.Equal((null, gold), (OnTop<PlayerDetailUI>(), Player.gold));
    }
}
