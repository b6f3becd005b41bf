/*
 * Opens the result pages of a finished match with made-up answers of the server and checks what
 * they show, when the player may go on and where the buttons lead. OpenResults does the
 * groundwork: it opens a match, sets the player, stores rewards and medals in PlayedMatch.Current
 * and goes to the page asked for. What a test wants changed before the pages open goes into its
 * prepare action or is set before the call. Met makes a fulfilled condition for a new grade.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

// The pages of the results, for every kind of answer.
public partial class OnlineSceneTests
{
    /// <summary>For a player of grade 4 and level 3, with gold, none, silver and bronze.</summary>
    InGameSummaryUI OpenResults(HttpResponseGameRewards? rewards, int page = 0, Action? prepare = null, GamePlayMode mode = GamePlayMode.SINGLE,
        SpecialGameType special = SpecialGameType.DEFAULT)
    {
        // The order matters: prepare runs when the match is open but before grade and level are
        // set, so it cannot change those two. Rewards and medals have to be in place before the
        // page opens.
        Open(mode, special: special);
        prepare?.Invoke();
        PlayerPublicInfo player = LocalPlayerDatabase.PlayerInfo!.publicInfo;
        (player.grade, player.levelInfo) = (4, new() { level = 3, curExp = 80, nextExp = 100 });
        PlayedMatch.Current.GameRewards = rewards;
        PlayedMatch.Current.GameOver = new()
        {
            medalCurInfos = [.. new byte[] { 3, 0, 2, 1 }.Select(static (cup, i) =>
                new MedalCurInfo { medalType = i + 1, cup = cup })]
        };
        Lobby.GoToPage(ResourcePrefabsManager.GetUIPage(OpenModuleType.InGameTimeOver));
        Until("a page is open", static () => InGameSummaryUI.Inst?.CurrentPage is { Owner.Active: true }, 2);
        if (page > 0) InGameSummaryUI.Inst!.GotoPage(page);
        Step(2);
        return InGameSummaryUI.Inst!;
    }

    static UpGradeInfo Met(int medal) => new() { ids = [medal], requireValues = [10], completed = true };

    [Theory]
    [InlineData(4, 301, false)]
    [InlineData(5, 301, false)]
    [InlineData(7, 301, true)]
    [InlineData(3, 302, false)]
    public void The_way_on_waits_until_the_badge_shows_the_new_grade(int grade, int condition, bool greeted)
    {
        InGameSummaryUI results = OpenResults(new() { newGrade = grade, upgradeInfos = [Met(condition)] });
        GradeItem badge = results.CurrentPage!.Owner.GetBelow<GradeItem>()!;
        // The badge begins at the old grade 4 with the way on closed. Once that opens, the badge
        // must already show the new grade; a rise to 5 passes without a greeting, one to 7 brings
        // the popup.
        Assert.Equal((4, false), (badge.m_Grade, results.m_RightButton!.Owner.Active));
        Until("the player may go on", () => results.m_RightButton.Owner.Active, 4.5);
        Assert.Equal((grade, greeted), (badge.m_Grade, Lobby.CurrentPopup()?.Owner.Get<InGameSummaryGradeUpUI>() != null));
    }

    /// <summary>Nobody should hear that there was no star because of that.</summary>
    [Fact]
    public void A_lent_skin_that_has_ended_in_the_match_leaves_its_star_to_the_results()
    {
        InGameSummaryUI results = OpenResults(new() { newGrade = 5, upgradeInfos = [Met(301)] },
            prepare: static () => LocalPlayerDatabase.PlayerInfo!.currentSkin.expiredTimeStamp = 1);
        // A time stamp of 1 has long passed, so the box about the ended skin comes up with the
        // results.
        Assert.Contains("到期", Message, StringComparison.Ordinal);
        Until("the servers have answered", static () => !ScreenStage.IsWaitingForServers);
        // The badge is still at 4 although the new grade is 5: the star is already told as gained
        // before the badge changes.
        Assert.Equal((4, InGameSummaryGrade.Star.Gained), (results.CurrentPage!.Owner.GetBelow<GradeItem>()!.m_Grade, Hud<InGameSummaryGrade>().m_TipsItem.State));
    }

    [Theory]
    [InlineData(true, InGameSummaryGrade.Star.AtTop)]
    [InlineData(false, InGameSummaryGrade.Star.NotGained)]
    public void A_goal_that_was_met_at_the_top_is_no_near_miss(bool met, InGameSummaryGrade.Star told)
    {
        // The new grade equals the old 4, so the grade alone tells nothing; whether the goal was
        // completed decides between being at the top and having missed the star.
        UpGradeInfo goal = Met(301);
        goal.completed = met;
        OpenResults(new() { newGrade = 4, upgradeInfos = [goal] });
        Assert.Equal(told, Hud<InGameSummaryGrade>().m_TipsItem.State);
    }

    [Fact]
    public void A_long_show_of_conditions_can_be_skipped()
    {
        InGameSummaryUI results = OpenResults(new() { newGrade = 5, upgradeInfos = [Met(301), Met(3)] });
        Wait(.3);
        Press("SkipButton");
        // Skipping must open the way on within 1.6 seconds although there are two conditions to
        // show; the test with a single one allows 4.5.
        Until("the player may go on", () => results.m_RightButton!.Owner.Active, 1.6);
    }

    [Theory]
    [InlineData(true, false, 0, 0)]
    [InlineData(false, true, 0, 2)]
    [InlineData(false, true, 2, 6)]
    [InlineData(false, false, 1, 5)]
    public void A_grade_that_rests_says_why(bool locked, bool night, int kept, int reason)
    {
        // A lock gives reason 0 and the evening alone gives 2. A value in gradeNotDown goes before
        // the evening and is shown as four more: 2 gives 6, and 1 gives 5.
        InGameSummaryUI results = OpenResults(new() { newGrade = 4, gradeUpLocked = locked, gradeUpLockedInEvening = night, gradeNotDown = kept });
        UIStateItem why = Hud<InGameSummaryGrade>().m_GradeDisable;
        Assert.Equal((reason, true, true), (why.State, why.Owner.Active, results.m_RightButton!.Owner.Active));
    }

    [Fact]
    public void All_badges_of_a_win_unfold_within_the_screen()
    {
        Open(GamePlayMode.BATTLEROYALE);
        Tell(new RpcBattleRoyaleOver { rank = 1, kill = 9, achieves = [1, 2, 4, 8, 9] });
        Until("the results are there", static () => Lobby.CurrentPage()?.Owner.Get<InGameBattleRoyaleOver>() != null);
        // The condition also drives the pages: on each try it presses on if the button is there,
        // until the page with the badges appears.
        Until("their last page is there", () =>
        {
            if (Lobby.CurrentPage()!.Owner.GetBelow<BRAchievementTips>() != null) return true;
            if (Lobby.CurrentPage()!.Owner.FindBelow("ContiueButton") is { Active: true }) Press("ContiueButton");
            return false;
        });
        BRAchievementTips badges = Lobby.CurrentPage()!.Owner.GetBelow<BRAchievementTips>()!;
        badges.ShowAchievementsTips(null);
        Step(3);
        Assert.Equal(5, badges.m_Tips.Children.Count(static badge => badge.Active));
        SceneObject page = Lobby.CurrentPage()!.Owner;
        // The distance of a badge's middle from the page's middle plus half the badge's width must
        // fit into half the page, so neither edge sticks out.
        Assert.All(badges.m_Tips.Children, badge =>
            Assert.InRange(Math.Abs(page.ToLocal(badge.ToScene(badge.Center)).X) + badge.Size.X / 2, 0, page.Size.X / 2));
    }

    [Fact]
    public void Who_watched_is_shown_the_record_of_the_player_and_no_rewards()
    {
        // Watching is switched on in prepare, when the match is open but its results are not;
        // without rewards the coins must be hidden.
        InGameSelfAnalysisUI record = OpenResults(null, page: 2, static () => PlayedMatch.Current.WitnessMode = true).CurrentPage!.Owner.Get<InGameSelfAnalysisUI>()!;
        Assert.Equal((Localization.WatchedPlayerRecord, false), (record.m_Title.Value, record.m_CoinItem.Owner.Active));
    }

    [Fact]
    public void Who_has_watched_a_snake_to_its_end_sees_it_in_its_own_skin_and_no_ghost()
    {
        Open(GamePlayMode.BATTLEROYALE, watches: true);
        Tell(new RpcNameSync { names = [Name(Own, team: 1, ghost: 1)] });
        Tell(new RpcGameOver { allNameInfos = [Name(Own, team: 1, ghost: 1)] });
        SceneObject outcome = Templates.Make("OwnOutcome", Root)!;
        outcome.SetActive(true);
        Step();
        Assert.Equal("mint", outcome.GetBelow<Hero>()!.Skin);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Rewards_that_lack_their_parts_still_lead_out(bool answered)
    {
        InGameSummaryUI results = OpenResults(answered ? new() { newGrade = 4 } : null);
        // NextIdx is negative on the last page, which ends the loop. The two seconds give each
        // page time to offer its button.
        while (results.NextIdx >= 0)
        {
            Wait(2);
            Press("RightButton");
        }
        Assert.True(results.m_GoBackLobbyButton!.Active);
    }

    [Fact]
    public void A_double_click_skips_no_page_of_the_results()
    {
        InGameSummaryUI results = OpenResults(new() { newGrade = 4 });
        Until("the next page is offered", () => results.m_RightButton!.Owner.Active, 6);
        // The target is noted before the clicks, since NextIdx moves on with the page. If the
        // second press counted as well, m_CurrentIdx would lie beyond it.
        int next = results.NextIdx;
        Wait(1);
        PressAtOnce(results.m_RightButton!.Owner);
        PressAtOnce(results.m_RightButton.Owner);
        Assert.Equal(next, results.m_CurrentIdx);
    }

    [Fact]
    public void Who_presses_on_and_on_through_the_results_begins_no_other_match()
    {
        InGameSummaryUI results = OpenResults(new() { newGrade = 4 }, page: 2);
        Until("the next page is offered", () => results.m_RightButton!.Owner.Active, 2);
        SceneObject next = results.m_RightButton!.Owner;
        for (int press = 0; press < 3; press++)
        {
            Point(next);
            // Half of the next page's button for another match lies under it.
            Device.Input.Mouse += new Vector2(60, 0);
            Step(2);
            Device.Input.Left = true;
            Step(2);
            Device.Input.Left = false;
            Wait(.35);
        }
        Assert.Equal((true, -1), (results.Alive(), results.NextIdx));
        Assert.Equal(results.Owner, Lobby.CurrentPage()!.Owner);
        // This shows that the button for another match really lies under the mouse; otherwise the
        // checks above would prove nothing. The height is turned over because the search counts it
        // from the other edge than the input does.
        Assert.Equal("PlayAgainButton", Pointers.Find(Device.Input.Mouse with { Y = Device.Screen.Height - Device.Input.Mouse.Y })?.GetAbove<Button>()?.Owner.Name);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void Coins_and_levels_are_counted_in_whether_the_grade_changed_or_not(int grade)
    {
        OpenResults(new() { newGrade = grade, rewardCoins = 70, addExp = 140, newLevelInfo = new() { level = 5, curExp = 20, nextExp = 100 } }, page: 2);
        InGameExpItem bar = Hud<InGameExpItem>();
        // The player stands at 80 of 100 in level 3. Of the 140 gained, 20 fill that level, 100
        // fill level 4 and 20 are left in level 5, and each level has to be seen on the way.
        foreach (string level in new[] { "3", "4", "5" }) Until($"level {level} is shown", () => bar.m_LevelText.Value == level, 2);
        Wait(1);
        // An empty bar stands at .07 and a full one at 1, so 20 of 100 gives .2 * .93 + .07 =
        // .256.
        Assert.Equal(.2 * .93 + .07, bar.m_ExpBar.FillAmount, .001);
        Assert.Equal(("+140", "x70"), (bar.m_ExpGainText.Value, Hud<InGameSummaryCoinItem>().m_CoinText.Value));
    }

    [Theory]
    [InlineData(6, 0, 1, 3)]
    [InlineData(9, 0, 1, 1)]
    [InlineData(0, 1, 1, 0)]
    [InlineData(0, 0, 2, 6)]
    public void Cups_fly_into_the_days_medals_while_there_is_room(int had, int refresh, uint multiple, int flights)
    {
        // The results hold three cups, and there is room for ten medals. With 6 had, all three
        // fly, with 9 just one; a multiple of 2 makes them six. With nRefTime at 1 none fly,
        // although none were had.
        HttpResponseDailyMedalTaskNew before = LocalPlayerDatabase.DailyMedalsInfoNew = new() { total = 1, nRefTime = refresh, dmTask = new() { value = had } };
        OpenResults(new() { newGrade = 4 }, page: 2);
        LocalPlayerDatabase.MedalActivityInfo = new() { mActivityEveryOne = new() { endDate = UtcTimeStamp.Now + 99, multiple = multiple, residueMedal = 5 } };
        LocalPlayerDatabase.OnRefMedalActivityResidueMedal();
        HashSet<SceneObject> flown = [];
        Until("the servers are asked", () =>
        {
            // Cups may come and go at different times, so they are gathered over the whole wait;
            // the set counts one that is seen in several frames only once.
            flown.UnionWith(Lobby.Owner.GetAllBelow<UIStateImage>().Select(static image => image.Owner).Where(static thing => thing.Name == "cup"));
            return LocalPlayerDatabase.DailyMedalsInfoNew != before;
        }, 6);
        // With a multiple of 2 each of the three cups uses up one of the 5 that remain, leaving 2;
        // otherwise the 5 stay.
        Assert.Equal((flights, multiple > 1 ? 2 : 5), (flown.Count, LocalPlayerDatabase.MedalActivityResidueMedal));
        Assert.Equal($"{InGameSummaryMedal.GetCurrentMedal()}/10", Hud<InGameSummaryMedal>().m_ProgressTxt.Value);
    }

    [Theory]
    [InlineData(GamePlayMode.SINGLE, SpecialGameType.DEFAULT, false, "Won", "PlayRank", "自由赛")]
    [InlineData(GamePlayMode.SINGLE, SpecialGameType.DEFAULT, true, "Room", "PlayRank", "自由赛")]
    [InlineData(GamePlayMode.SINGLE, SpecialGameType.SINGLE_2, false, "Won", "PlayRank", "自由战2.0")]
    [InlineData(GamePlayMode.SINGLE, SpecialGameType.OFFICIAL_COMPITITION, false, "Competition", "CompetitionRank", "官方赛事")]
    [InlineData(GamePlayMode.UNIONMATCH, SpecialGameType.DEFAULT, false, "Guilds", "PlayRank", "团队赛")]
    [InlineData(GamePlayMode.TEAM, SpecialGameType.DEFAULT, false, "Won", "TeamRank", "团队赛")]
    public void Each_kind_of_match_has_its_own_analysis(GamePlayMode mode, SpecialGameType variant, bool room, string awards, string button, string rules)
    {
        InGameSummaryUI results = OpenResults(new() { newGrade = 4, officialScore = 1250, officialPlayedCount = 3 }, mode: mode, special: variant, prepare: () =>
        {
            if (room) GameRuntimeMP.ResponseStartGame!.customRoomInfo = new() { id = 1 };
        });
        InGameSelfAnalysisUI page = Hud<InGameSelfAnalysisUI>();
        results.GotoPage(2);
        Wait(4);
        // The names keep the order of the array, awards before buttons, so the expected pair also
        // shows that none of the other five is on the page.
        Assert.Equal([awards, button], ((string[])["Won", "Room", "Competition", "Guilds", "PlayRank", "CompetitionRank", "TeamRank"])
            .Where(name => page.Owner.FindBelow(name) != null));
        Looks.AssertRight(page.Owner, Device, static () => Step(5));
        Press("Rules");
        Wait(.5);
        Assert.Contains(Lobby.CurrentPopup()!.Owner.GetAllBelow<Text>(), text => text.Value.StartsWith(rules));
    }

    [Fact]
    public void The_match_that_opens_the_season_pass_tells_what_its_medals_bring()
    {
        LocalPlayerDatabase.DailyMedalsInfoNew = null;
        OpenResults(new() { newGrade = 4 }, page: 2);
        // The day's medals are unknown at first, so the text is waited for instead of being read
        // at once.
        Until("the task is known", static () => Hud<InGameSummaryMedal>().m_LevelTxt.Value == "x100", 3);
    }

    [Fact]
    public void Cups_come_to_rest_at_their_size_also_the_empty_one()
    {
        OpenResults(new() { newGrade = 4 }, page: 2);
        // By now each cup must have reached scale 1, also that of the second medal, whose cup is
        // 0.
        Wait(1.5);
        Assert.All(Hud<InGameSelfAnalysisUI>().Owner.GetAllBelow<InGameAnalysisItem>(),
            static card => Assert.Equal((true, 1), (card.medalItem.m_CupItem!.Owner.Active, card.medalItem.m_CupItem.Owner.Scale.X)));
    }

    [Fact]
    public void The_chest_that_was_won_can_be_looked_into()
    {
        OpenResults(new() { newGrade = 4, box = new() { boxPosition = 3, boxID = 1002 } }, page: 2);
        Wait(1.2);
        Press(Hud<InGameSummaryBoxItem>().Owner);
        Wait(.5);
        // The name is looked up with the same 1002 that the rewards carry, so the popup must be
        // about the chest that was won.
        Assert.Equal(LocalResources.BoxTable.Get(1002).Name, Lobby.CurrentPopup()!.Owner.Get<BoxUnLockUI>()!.m_BoxName.Value);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Who_wins_no_chest_reads_whether_there_was_room(int chests, bool full)
    {
        // Places 2 and 3 are locked, so one chest at 0 still leaves room, while two at 0 and 1
        // leave none.
        LocalPlayerDatabase.BoxListInfo = new() { boxList = [.. Enumerable.Range(0, chests).Select(static at => new BoxItemInfo { boxPosition = at })], lockedBoxPositionList = [2, 3] };
        LocalPlayerDatabase.PlayerInfo!.bestGrade = 5;
        OpenResults(new() { newGrade = 4, box = new() { boxPosition = -1 } }, page: 2);
        Wait(.5);
        InGameSummaryBoxItem chest = Hud<InGameSummaryBoxItem>();
        Assert.Equal((full, !full), (chest.m_NoRoom.Active, chest.m_NoChest.Active));
    }

    [Fact]
    public void An_end_screen_without_cups_of_its_own_gets_a_row_of_medals()
    {
        InGameSummaryMedal panel = Templates.Make<InGameSummaryMedal>("ModeMedals", Root)!;
        // Cup 3 comes out as gold and cup 1 as bronze. Only active medals are compared, so the
        // panel must show these two and no more.
        panel.SetMedalType([3, 1], [1, 7], [MedalType.Gem, MedalType.TotalKill]);
        Assert.Equal(["Gold 宝石", "Bronze 击杀"], panel.m_Medals.Where(static medal => medal.Owner.Active)
            .Select(static medal => $"{medal.ActiveObject!.Name} {string.Concat(medal.Owner.GetAllBelow<Text>().Select(static text => text.Value))}"));
    }

    [Fact]
    public void A_medals_card_opens_its_ranking()
    {
        OpenResults(new() { newGrade = 4 }, page: 2);
        Wait(.5);
        Press(Hud<InGameSelfAnalysisUI>().m_CupsLayout.Children[2].Find("TeamRankButton")!);
        Wait(.5);
        Assert.Equal(InGameSummaryRankUI.RankType.KillRank, Lobby.CurrentPopup()!.Owner.GetBelow<InGameSummaryRankUI>()!.m_RankType);
    }
}
