/*
 * Plays a whole life with the pass on the client while the servers run beside it: tasks, awards,
 * the card in the lobby, the change of season and the first guidance. A test usually enters the
 * lobby and goes through Open, which presses a part of the card and waits for the page; Page,
 * Card, Cells and Row then look the controls up anew at each use. ChangeAccount prepares or checks
 * the servers' account, and a refresh brings such a change to the client. Waiting is done on
 * conditions, because bars, flights and popups run after the answer that caused them. Tests of the
 * season's end turn the clock and, where the client has to start anew, restart it and enter the
 * lobby again.
 */
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player lives with the season pass: the seasoned one is at level 8, with 760 experience and a task that is done.</summary>
public class SeasonPassTests : PlayingTest
{
    /// <summary>
    /// Ids of tasks as the servers' account keeps them; the rows on the page are found by their
    /// text instead.
    /// </summary>
    const int c_MatchesTask = 1, c_KnockoutsTask = 2, c_FlowersTask = 7;

    /// <summary>
    /// Null until the page has been made, so Open has to come before the first use.
    /// </summary>
    static PTokenPanelNew Page => PTokenPanelNew.Inst!;
    static PTokenIconNew Card => Scenes.GetAll<PTokenIconNew>()[0];
    /// <summary>
    /// Cells in view or near it. The track deals them out as it scrolls, so a far level has none
    /// here.
    /// </summary>
    static List<PTokenAwardItemNew> Cells => Page.Owner.GetAllBelow<PTokenAwardItemNew>();
    static int Exp => PlayerInfo!.pTokenExp;
    /// <summary>
    /// The level whose award is chosen on the track, kept as one static value for all cells.
    /// </summary>
    static int SelectedLevel => PTokenAwardPayItemNew.CurrPayAwardConfigDataItem!.Level;
    static string[] CardRows => [.. Card.Owner.GetAllBelow<PTokenIconTaskProcess>().Select(static row => row.m_Describe.Value)];

    /// <summary>
    /// The task brings 60: 760 + 60 = 820, which is level 9 with 20 of 100. Half of it, 30, is also
    /// kept for the rapid pass, so 180 becomes 210.
    /// </summary>
    [Fact]
    public void A_task_raises_the_level_once_and_its_awards_stay_claimed()
    {
        EnterLobby();
        Assert.Equal(["完成3场比赛", "今日奖牌", "淘汰10名对手"], CardRows);
        Open("Card");
        Assert.Equal(PTokenPanelNew.TaskTab, Page.m_UITabPage.GetSelectedTabIndex());

        // Twice within one frame; and the servers' word on the experience comes before the bar has shown it.
        PTokenTaskItemUINew row = Row("完成3场比赛");
        // The second call comes before the first is answered. It may neither add the 60 again nor
        // leave an error behind.
        row.ReceiveTask();
        row.ReceiveTask();
        // This answer can overtake the growing bar, and the new level has to be announced all the
        // same.
        RefreshAssetsInfo();
        Until("the new level is announced", static () => Lobby.CurrentPopup()?.Owner.Get<PTokenLevelUpUI>()?.m_LevelTxt.Value == "9");
        Assert.Equal((820, "20/100", 210), (Exp, Page.m_ExpBar.m_ExpLabel.Value, MyPTokenInfosNew!.extraExp));
        Assert.False(GameHttpManager.Inst!.LastError.IsError);

        Press("Ok");
        Wait(1);
        // Read before the press, since the award of level 8 is 800 gold and is told by the
        // difference.
        int gold = PlayerInfo!.gold;
        Press(Cell(8).m_NomalItem.Owner);
        Until("the coins are there", () => PlayerInfo.gold == gold + 800);

        // After the restart the client has to learn the states from the servers: level 8 is
        // received, while level 9, reached by the task, is still open.
        Restart();
        EnterLobby();
        Open("Card");
        Assert.Equal((820, AwardReceived, AwardClaimable), (Exp, ReceivedNormalAwardStateNew(8), ReceivedNormalAwardStateNew(9)));
        Assert.False(Cell(8).m_NomalItem.Owner.Active);
    }

    /// <summary>
    /// The receipt ignores the key until it has been up long enough, so that a hasty press doesn't
    /// close it unread.
    /// </summary>
    [Fact]
    public void An_award_above_the_offer_stays_until_it_could_be_read()
    {
        EnterLobby();
        // Level 10 begins at 900, and the levels 1 to 9 are noted as claimed, so the award of
        // level 10 is the one left to claim.
        ChangeAccount(static me => (me.info.pTokenExp, me.passLevels) = (900, [.. Enumerable.Range(1, 9)]));
        RefreshAssetsInfo();
        Until("the level is known", static () => Exp == 900);
        Open("AwardItem");
        Until("the award can be claimed", static () => ReceivedNormalAwardStateNew(10) == AwardClaimable);
        Cell(10).ReceivePTokenNormalAward();
        PTokenBuyPromptUINew2 receipt = Top<PTokenBuyPromptUINew2>();
        Type(Key.Escape);
        // A tenth of a second after the key the popup still has to be there.
        Wait(.1);
        Assert.NotNull(Lobby.CurrentPopup());
        Until("it can be taken", () => receipt.m_OK!.Owner.Active);
        Wait(.4);
        Type(Key.Escape);
        Until("it is closed", () => Lobby.CurrentPopup() == null);
    }

    /// <summary>
    /// The first replacement is free, the second costs 10 and hurrying the next task 15, so 25
    /// diamonds are gone at the end.
    /// </summary>
    [Fact]
    public void Tasks_are_replaced_and_hurried_for_the_prices_shown()
    {
        EnterLobby();
        Open("TaskUI");
        int diamonds = PlayerInfo!.diamonds;
        PTokenTaskItemUINew row = Row("淘汰10名对手");
        // Each number is the sum paid so far, not the price of that round.
        foreach (int paid in new[] { 0, 10 })
        {
            string before = row.m_Describe.Value;
            Press(row.m_RefreshBtn!);
            Press("Ok");
            Until("another task is there", () => row.m_Describe.Value != before);
            Assert.Equal(diamonds - paid, PlayerInfo.diamonds);
            Wait(.5);
        }

        // The ids from before the hurried task, so that the one that comes can be told from them.
        int[] known = [.. MyPTokenInfosNew!.cTasks.Select(static task => task.taskId)];
        Assert.Equal("15", Scenes.Find("Skip")!.GetBelow<Text>()!.Value);
        // On the last level nothing is sold that only brings experience.
        int exp = Exp;
        // Raised on the client's copy alone, and put back below before the real purchase, so the
        // servers still know the old experience.
        PlayerInfo.pTokenExp = PTokenAwardTableInfoNew.OfSeason.Max(static level => level.MinExp);
        Press("Skip");
        Assert.Equal(Localization.MaxLvl, Tip);
        Press(row.m_RefreshBtn!);
        Assert.Null(Lobby.CurrentPopup());
        PlayerInfo.pTokenExp = exp;
        Press("Skip");
        Press("Yes");
        // No waiting time is left when the task is there. It then stands third in the list.
        Until("the next task has come", static () => MyPTokenInfosNew!.refInfo.nRefTime == 0);
        Wait(1);
        Assert.DoesNotContain(MyPTokenInfosNew.cTasks[2].taskId, known);
        Assert.Equal(diamonds - 25, PlayerInfo.diamonds);
        ChangeAccount(me => Assert.Equal(diamonds - 25, me.info.diamonds));
    }

    /// <summary>
    /// Two tasks are taken away and the next is due in three seconds. The card has to ask for it by
    /// itself, as the test sends no further refresh.
    /// </summary>
    [Fact]
    public void The_card_fetches_a_task_whose_time_has_come()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            me.passTasks.RemoveAll(static task => task.id is c_MatchesTask or c_KnockoutsTask);
            me.nextPassTask = UtcTimeStamp.LocalNow() + 3;
        });
        RefreshLobbyPTokenInfosNew();
        Until("the wait is shown", static () => CardRows is ["今日奖牌", "下一个任务"]);
        Until("the task has come", static () => CardRows is ["今日奖牌", not "下一个任务"], 8);
    }

    /// <summary>
    /// The next task is an hour away, so the row can change for no other reason than the three
    /// flowers sent.
    /// </summary>
    [Fact]
    public void The_card_shows_at_once_that_a_task_was_done_in_the_lobby()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            me.passTasks = [new() { id = c_FlowersTask, deed = Backend.Deed.Flower, target = 3 }];
            me.nextPassTask = UtcTimeStamp.LocalNow() + UtcTimeStamp.HOURSECOND;
        });
        RefreshLobbyPTokenInfosNew();
        Until("the task is shown", static () => CardRows.Contains("赛后送出3朵鲜花"));
        // Checked before the flowers go out, so that the award seen afterwards comes from them.
        Assert.False(MyLobbyPTokenInfosNew!.HasAwardCanReceive());
        SendFlower(Backend.People.RoleID(1), false, "", count: 3);
        Until("it can be received", static () => MyLobbyPTokenInfosNew!.HasAwardCanReceive(), 5);
    }

    /// <summary>
    /// Pressing the award on the card opens the track at that level. The cells are few and are
    /// reused, so their number stays between 8 and 20 while the track runs through all levels.
    /// </summary>
    [Fact]
    public void The_track_goes_to_the_award_pressed_in_the_lobby_and_has_cells_only_near_the_view()
    {
        EnterLobby();
        // The preview counts from 0 and the levels from 1. It is read before the page opens, as
        // the lobby's award may change.
        int level = Card.m_AwardItem.PreviewIndex + 1;
        Open("AwardItem");
        Assert.Equal((15, 15), (level, SelectedLevel));
        Assert.Equal($"升到{level}级领取", Page.m_AwardPanel.m_LockText.Value);

        // A pendant flies from its cell to the snake.
        Press("Filter");
        Wait(1);
        Press(Cell(5).Owner.GetBelow<PTokenAwardPayItemNew>()!.Owner);
        // Right after the press nothing is worn yet, which shows that the pendant comes with the
        // end of its flight.
        Assert.Equal(0, Page.m_AwardPanel.m_Preview.Look.Pendant);
        Until("the snake wears it", static () => Page.m_AwardPanel.m_Preview.Look.Pendant > 0, 2);
        // Also when something covered the page on its way.
        Press(Cell(8).Owner.GetBelow<PTokenAwardPayItemNew>()!.Owner);
        // The track goes there first.
        Wait(1);
        Press(Cell(5).Owner.GetBelow<PTokenAwardPayItemNew>()!.Owner);
        // Hiding the page breaks the flight off. When the page is shown again the pendant still
        // has to be on the snake.
        Page.Owner.SetActive(false);
        Wait(1);
        Page.Owner.SetActive(true);
        Until("the snake wears it again", static () => Page.m_AwardPanel.m_Preview.Look.Pendant > 0, 2);
        Assert.All(Page.Owner.GetAllBelow<PTokenAwardPayItemNew>(), static cell => Assert.True(cell.m_UIStateQualityBg.State > 0));

        Press("Filter");
        Wait(1);
        // Sixteenths are exact in binary, so the last of the 17 steps is exactly 1 and the track
        // reaches its end. With a step like 0.1 rounding could leave it short.
        for (float at = 0; at <= 1; at += 1 / 16f)
        {
            Page.m_AwardPanel.m_AwardScroll.HorizontalNormalizedPosition = at;
            Wait(.05);
        }
        Assert.Equal(PTokenAwardPanelNew.LimitLevel, Cells.Max(static cell => cell.ConfigInfo!.Level));
        Assert.InRange(Page.Owner.GetAllBelow<PTokenAwardItemNew>(inactiveToo: true).Count, 8, 20);
        Press("CloseAwardTipUI");
        // Closing the tip brings the choice back to the player's own level, 8.
        Assert.Equal(8, SelectedLevel);
    }

    /// <summary>
    /// The act has to begin anew by itself: in two rounds the sign comes and goes. When the popup
    /// is closed, the small preview on the page has to go on with its own picture.
    /// </summary>
    [Fact]
    public void A_talent_is_acted_out_in_full_again_and_again_in_front_of_the_page_that_shows_it_small()
    {
        EnterLobby();
        Open("AwardItem");
        Press("SkillPreview");
        Until("the popup is open", static () => Lobby.CurrentPopup()?.Owner.Get<SkillPreviewUI>() != null);
        SceneObject sign = Lobby.CurrentPopup()!.Owner.Get<SkillPreviewUI>()!.m_SkillPreviewPropsItem.Owner;
        for (int round = 0; round < 2; round++)
        {
            Until("the snake gets its sign", () => sign.Active);
            Until("it begins anew without", () => !sign.Active);
        }
        Lobby.GoBack();
        Wait(.5);
        Assert.True(SkillPreviewCamera.Inst.m_IsPreview);
        Assert.NotNull(Page.m_AwardPanel.m_PTokenSkillPreview.m_RawImage.Texture);
    }

    /// <summary>
    /// 760 + 2000 + 180 = 2940: the 2000 of the step and the 180 kept for it. The badge, the box
    /// and the popup follow one another, and a second visit shows none of them.
    /// </summary>
    [Fact]
    public void The_rapid_pass_brings_what_was_kept_and_is_celebrated_once()
    {
        EnterLobby();
        // The medal bonus is asked for after the assets, inside their callback, and the wait below
        // needs both to have come.
        PaymentUtility.Buy(2200003, static _ => RefreshAssetsInfo(static () => OnMedalActivityInfo()));
        Pay();
        Until("the experience has come", static () => Exp == 760 + 2000 + 180 && RunningMedalActivity != null);
        Press("TaskUI");
        Until("the badge flies", static () => PTokenPanelInfosNew.IsPlayFlyEffect);
        Until("the box opens", static () => PTokenPanelInfosNew.IsShowBoxEffect);
        Until("the bonus is announced", static () => Lobby.CurrentPopup() != null);
        Press("Ok");
        Until("its page is open", static () => Lobby.CurrentPage()?.Owner.GetBelow<PTokenServerBuffUI>() != null);

        Lobby.GoHome(true);
        Open("TaskUI");
        // The flags have to be down and no popup open, or the celebration would run again on this
        // visit.
        Assert.Equal((false, false, null), (PTokenPanelInfosNew.IsPlayFlyEffect, PTokenPanelInfosNew.IsShowBoxEffect, Lobby.CurrentPopup()));
        Assert.False(Row("完成5场比赛").m_Lock!.Active);
    }

    /// <summary>
    /// The player goes elsewhere while the locks are still being taken off, and on the way back
    /// they have to be off even so.
    /// </summary>
    [Fact]
    public void The_pass_takes_the_locks_off_also_for_who_looks_elsewhere_first()
    {
        EnterLobby();
        Open("AwardItem");
        PTokenPurchase.Buy(PTokenPurchase.AccelerateTokenGoodsId, null, listAwards: false);
        Pay();
        Until("the locks are shown", static () => Locks.Count > 0);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.StartGameUI);
        Wait(1);
        Lobby.GoBack();
        // The count is tested first, because TrueForAll is true for an empty list and would pass
        // before the locks are made.
        Until("the locks are off", static () => Locks is { Count: > 0 } locks && locks.TrueForAll(static each => !each.m_LockImage.ActiveSelf), 5);
    }

    /// <summary>
    /// The pass is kept with the season it was given in. A clock set back by a day, by 200 or by
    /// 9999 may not take it, nor may a pass given in that time reach into the season after.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(200)]
    [InlineData(9999)]
    public void A_clock_that_was_set_back_takes_no_pass_also_none_bought_then_and_the_next_season_begins_all_the_same(int days)
    {
        EnterLobby();
        // The season's first day.
        TurnClockTo(Settings!.pTokenTime.endDate + 60);
        Restart();
        EnterLobby();
        int season = PlayerInfo!.season;
        ChangeAccount(static me => me.GivePass(rapid: false));
        // The time to come back to; GoTo moves the clock away from it and the test returns to it
        // twice or more.
        DateTime now = Clock.Utc();
        GoTo(now.AddDays(-days));
        ChangeAccount(static me =>
        {
            Assert.True(me.hasPass);
            me.GivePass(rapid: true);
        });
        GoTo(now);
        ChangeAccount(me => Assert.Equal((season, true, true), (me.season, me.hasPass, me.hasRapidPass)));
        // Nor does it bring one for the season after that.
        foreach (int later in new[] { 1, 0, 1 })
        {
            // 35 days on is the next season. The clock goes there, back and there again: without
            // the pass, with it, and without it once more.
            GoTo(now.AddDays(35 * later));
            ChangeAccount(me => Assert.Equal((season + later, later == 0), (me.season, me.hasPass)));
        }

        // The clock is turned before the restart, so that the client begins in the new time and
        // asks the servers for everything again.
        void GoTo(DateTime time)
        {
            Date = time;
            Restart();
            EnterLobby();
        }
    }

    /// <summary>
    /// The page stays open over the season's end. It has to show the new season by itself, and the
    /// awards nobody claimed have to arrive by one letter.
    /// </summary>
    [Fact]
    public void The_season_ends_under_the_open_page_and_what_was_left_comes_by_mail()
    {
        EnterLobby();
        Open("Card");
        // From now to 200 seconds past the end, which is 100 seconds before the client asks for
        // the new day.
        int season = PlayerInfo!.season, left = Settings!.pTokenTime.endDate - UtcTimeStamp.Now + 200;
        // Not all clients ask for the new day at once; this one does so after five minutes.
        (Settings.serverOverDayTimeStamp, ServerOverDayTimeStampRandomOffest) = (Settings.pTokenTime.endDate + 300, 300);
        Date = Clock.Utc().AddSeconds(left);
        // Date may or may not have moved Now already. Adding what is missing puts it at the end +
        // 200 in both cases.
        UtcTimeStamp.offset += Settings.pTokenTime.endDate + 200 - UtcTimeStamp.Now;
        // The wait allows 400 seconds, enough for the 100 that remain until the client asks.
        Until("the new season is shown", () => Page.m_SeasonTxt.Value == $"第{season + 1}赛季", 400);
        Assert.Equal("1", Page.m_ExpBar.m_LevelTxt.Value);
        // The free awards of levels 7 to 9, the last reached by the task that was done, and the paid one that needs no pass.
        ChangeAccount(static me => Assert.Equal([(10, 1), (23010, 1), (1, 800), (4, 2)],
            me.mails.Single(static mail => mail.title == "通行证奖励").items.Select(static item => (item.itemID, item.itemCount))));
    }

    /// <summary>
    /// Each step waits for the mask, presses through its opening and then waits for the mark, since
    /// the next mask can be looked for when the last one has gone.
    /// </summary>
    [Fact]
    public void A_new_player_is_led_from_the_card_to_the_tasks_and_the_offer()
    {
        EnterLobby();
        NewPlayerGuideManager.ClearMark([GuideType.Lobby_PToken, GuideType.PToken_Start, GuideType.PToken_Buy]);
        // Counts the lobby's other guide as done, so that it doesn't put its own mask before this
        // one.
        NewPlayerGuideManager.SetMark(GuideType.Lobby_Glory_Start);
        PlayerInfo!.publicInfo.grade = Settings!.pTokenGradeNew;
        foreach (GuideType step in new[] { GuideType.Lobby_PToken, GuideType.PToken_Start, GuideType.PToken_Buy })
        {
            Until($"{step} shows", static () => Scenes.GetAll<HoleMaskUI>().Exists(static mask => mask.Running));
            Wait(1);
            // The tasks are running at the last step and not before. While the page has not been
            // made, the comparison with null gives false.
            Assert.Equal(step == GuideType.PToken_Buy, PTokenPanelNew.Inst?.m_TaskPanel.Running == true);
            Press(Scenes.GetAll<HoleMaskUI>().Single(static mask => mask.Running).m_Button.Owner);
            Until($"{step} is done", () => NewPlayerGuideManager.GetMark(step));
        }
        Wait(1);
        Assert.DoesNotContain(Scenes.GetAll<HoleMaskUI>(), static mask => mask.Running);
    }

    /// <summary>
    /// The mask leaves after a while but the finger stays, and it must follow the offer's button
    /// when another tab is chosen.
    /// </summary>
    [Fact]
    public void The_finger_stays_with_the_offer_when_the_player_looks_at_the_awards()
    {
        EnterLobby();
        NewPlayerGuideManager.ClearMark([GuideType.PToken_Buy]);
        Open("Card");
        Press("Tasks");
        NewPlayerGuideCtrl guide = Page.Owner.GetAllBelow<NewPlayerGuideCtrl>(inactiveToo: true).Single(static guide => guide.m_GuideType == GuideType.PToken_Buy);
        Until("the screen is free again", () => guide.m_HoleMaskUI is { Running: false }, 6);
        Press("Awards");
        Wait(.5);
        SceneObject finger = guide.m_FingerObj!, offer = guide.m_CallBackButton!.Owner;
        Assert.True(finger.Active);
        // The finger's origin is taken into the scene and then into the button's own measures, so
        // the comparison holds wherever the button stands. It has to lie between the button's left
        // and right edges.
        Assert.InRange(offer.ToLocal(finger.ToScene(default)).X, offer.Corner.X, offer.Corner.X + offer.Size.X);
    }

    /// <summary>
    /// The experience has come but the bar is still growing when the player goes home. The popup
    /// must not be lost with the page; it comes in the lobby, and its OK leads to the awards.
    /// </summary>
    [Fact]
    public void Who_leaves_while_the_bar_grows_hears_of_the_new_level_at_home()
    {
        EnterLobby();
        Open("Card");
        Row("完成3场比赛").ReceiveTask();
        Until("the bar grows", static () => MyLobbyPTokenInfosNew != null && Exp == 820, 5);
        Wait(.5);
        Assert.Null(Lobby.CurrentPopup());
        Lobby.GoHome(true);
        Until("the new level is announced", static () => Lobby.CurrentPopup()?.Owner.Get<PTokenLevelUpUI>()?.m_LevelTxt.Value == "9", 3);
        Press("Ok");
        Until("the awards are there", static () => Lobby.CurrentPage()?.Owner.Get<PTokenPanelNew>()?.m_UITabPage.GetSelectedTabIndex() == PTokenPanelNew.AwardTab, 5);
    }

    /// <summary>
    /// Four medals fly for a count of four. The three gains make 180, so 760 becomes 940: levels 9
    /// and 10 are passed, one popup tells of 10, and the bar stands at 40 of 100.
    /// </summary>
    [Fact]
    public void Medals_and_experience_fly_to_the_card()
    {
        EnterLobby();
        AddMedalCount = 4;
        GameLobbyUI.Inst!.TryPlayButtonEffects();
        Pass_MadelFly flight = Card.Owner.GetBelow<Pass_MadelFly>()!;
        Assert.Equal(4, flight.m_MadelList.Count(static medal => medal.Active));
        Until("they have landed", () => !flight.Alive(), 2);

        foreach (int gain in new[] { 100, 50, 30 }) PTokenIconNew.AddExpChangeQueue(gain);
        Until("one popup tells of both levels", static () => Lobby.CurrentPopup()?.Owner.Get<PTokenLevelUpUI>()?.m_LevelTxt.Value == "10");
        Assert.Equal("40/100", Card.m_ExpBar.m_ExpLabel.Value);
    }

    /// <summary>
    /// The client's number is from the day before and is larger than today's. The difference would
    /// be today - (today + 5) = -5; all of today's medals have to count as new instead.
    /// </summary>
    [Fact]
    public void After_a_match_over_midnight_the_new_days_medals_count()
    {
        EnterLobby();
        int today = DailyMedalsInfoNew!.dmTask.value;
        (MedalActivityDevelop, DailyMedalsInfoNew.dmTask.value) = (true, today + 5);
        bool told = false;
        RefreshDailyMedalInfoNew(() => told = true, record: true);
        Until("the servers have told", () => told);
        Assert.True(today > 0);
        Assert.Equal(today, AddMedalCount);
    }

    /// <summary>
    /// Two bonuses run at once, and the player's own goes first. From 6 medals, 3 more are won and
    /// 1 of the bonus fits up to 10, so the bonus falls by 1, from 38 to 37.
    /// </summary>
    [Fact]
    public void A_bonus_adds_medals_until_the_day_is_full()
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            Backend.Calendar calendar = Servers.World.Calendar;
            // The smaller bonus of all, which runs in this week, waits for the player's own.
            calendar.TurnTo(null, 2);
            Assert.Equal(2u, me.MedalBonuses(calendar).mActivityEveryOne.multiple);
            me.GiveMedalBonus();
            me.WinMedals(1, calendar);
            Assert.Equal((6, 38u), (me.MedalsToday(), me.MedalBonuses(calendar).mActivityPersonal.residueMedal));
            me.WinMedals(3, calendar);
            Assert.Equal((10, 37u), (me.MedalsToday(), me.MedalBonuses(calendar).mActivityPersonal.residueMedal));
        });
        RefreshDailyMedalInfoNew();
        Open("Card");
        Press(Page.m_TaskPanel.m_MedalTaskItem.m_ReceiveBtn);
        // The full day brings 100: 760 + 100 = 860. The row then waits for tomorrow.
        Until("the row waits for tomorrow", static () => Exp == 860 && Page.m_TaskPanel.m_MedalTaskItem.m_UiState.State == PTokenTaskItemUINew.Row.Wait);
    }

    /// <summary>
    /// The order is made before the end and paid 60 seconds after it. The time of the payment
    /// decides, so the new season gets the pass.
    /// </summary>
    [Fact]
    public void A_pass_that_is_paid_for_after_the_seasons_end_is_the_next_seasons()
    {
        EnterLobby();
        int season = Me.season;
        string order = AskAs(MyID, new HttpRequestGetCpOrderID { goodsID = PTokenPurchase.TokenGoodsId }).cpOrderID;
        TurnClockTo(Settings!.pTokenTime.endDate + 60);
        Assert.Equal(System.Net.HttpStatusCode.OK, Servers.World.Pay(order));
        ChangeAccount(me => Assert.Equal((season + 1, true), (me.season, me.hasPass)));
    }

    /// <summary>
    /// Goes in through the part of the card with that name. It returns when the page is the current
    /// one and no request is under way, with a further second for what comes up on it.
    /// </summary>
    void Open(string door)
    {
        Wait(.5);
        Press(Card.Owner.FindBelow(door)!);
        Until("the page is open", static () => Lobby.IsCurrentPage<PTokenPanelNew>() && GameHttpManager.Inst!.IsIdle);
        Wait(1);
    }

    static List<PTokenAwardEffectUnLock> Locks => Page.Owner.GetAllBelow<PTokenAwardEffectUnLock>();
    /// <summary>
    /// Throws when the level has no cell just now, so the track has to stand near it first.
    /// </summary>
    static PTokenAwardItemNew Cell(int level) => Cells.Single(cell => cell.ConfigInfo!.Level == level);
    /// <summary>
    /// Found by the text the player reads, so a row can't be found again by the old text once its
    /// task was replaced; tests keep the row itself for that.
    /// </summary>
    static PTokenTaskItemUINew Row(string task) => Page.Owner.GetAllBelow<PTokenTaskItemUINew>().First(row => row.m_Describe.Value == task);
}
