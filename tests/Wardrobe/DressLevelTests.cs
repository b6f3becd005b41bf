/*
 * Plays the client through what follows from owning looks: the dialog with the ways to get them,
 * the dress level with its told rise, awards and guide, and the notices when looks run out. A test
 * typically enters the lobby, alters the account with ChangeAccount, then refreshes and waits,
 * because the client reads its own PlayerInfo and only learns of the change from that refresh.
 * Grant bundles these steps for items. Some tests write to PlayerInfo directly instead, where only
 * the client's reaction matters. DressLevelManager decides whether a rise is told, and
 * DressLevelUpAnimationUI then plays it.
 */
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;
using State = Game.DressLevelUpAnimationUI.State;

namespace Tests;

/// <summary>What new looks bring: their page, the dress level with its awards and guide, and a word when they run out.</summary>
public class DressLevelTests : PlayingTest
{
    /// <summary>
    /// Numbers of the requests that Refuse makes the server turn down, so that a test can see how
    /// the client goes on without an answer.
    /// </summary>
    const int c_RanksNearMe = 30872, c_ReceiveAward = 30236;

    static DressLevelManager Manager => DressLevelManager.Inst;

    [Fact]
    public void A_way_that_is_still_closed_says_when_it_opens()
    {
        EnterLobby();
        LocalPlayerDatabase.PlayerInfo!.bestGrade = 1;
        ObtainChannel.Show()!.ShowObtainChannelInfo([2], 1, null);
        ObtainChannelItem way = Lobby.Top!.Owner.GetBelow<ObtainChannelItem>()!;
        Assert.Equal((false, "青铜二段2星解锁"), (way.m_Btn.Active, way.m_AshBtnTxt.Value));
        // Clothes also open with the first thing of theirs.
        LocalPlayerDatabase.PlayerInfo.isClothOpen = true;
        ObtainChannel.Show()!.ShowObtainChannelInfo([9], 1, null);
        Assert.True(Lobby.Top!.Owner.GetBelow<ObtainChannelItem>()!.m_Btn.Active);
    }

    [Fact]
    public void Evolution_is_no_way_to_a_hat_and_a_capsule_none_to_a_skin_that_it_never_gives()
    {
        const int Shark = 10704;
        EnterLobby();
        // Takes the first decoration that CanEvoluton turns down, so the list must leave evolution
        // out and hold just the two shops.
        int hat = LocalResources.DecorationTable.Find(static row => !ObtainChannel.CanEvoluton(row.Id))!.Id;
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ObtainChannel, ObtainChannelType.Ornament, null, null, hat);
        Assert.Equal(["饰品商店", "神秘商店"], Lobby.Top!.Owner.GetAllBelow<ObtainChannelItem>().Select(static way => way.m_Name.Value));
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ObtainChannel, ObtainChannelType.Piece, null, null, LocalPlayerDatabase.GetSkinForeverDropItem(Shark)!.Id);
        Assert.DoesNotContain(Lobby.Top!.Owner.GetAllBelow<ObtainChannelItem>(), static way => way.m_Name.Value == "幸运扭蛋");
    }

    [Fact]
    public void A_rise_is_told_once_step_by_step_and_a_tap_hurries_it()
    {
        EnterLobby();
        int done = 0, hidden = 0;
        // Counts how often the overlay reports that it has closed, apart from the callback of the
        // one who asked for it, which done counts.
        DressLevelManager.OnHide.Add(() => hidden++, Lobby);
        // With no rise to tell the manager returns false, and a caller has to go on by itself.
        Assert.False(Manager.TryShowLevelUpAnimation());
        // The player was far behind when last told.
        LocalDataCenter.SetParam(PlayerInfo!.publicInfo, PublicParamType.DressRank, 50);
        Manager.TryShowLevelUpAnimation();
        Grant(603034, 606034);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Evolution);
        Wait(1);

        // True means that the callback will be called later. The second call returns false while
        // the first is under way, so a rise is not told twice.
        Assert.True(Manager.TryShowLevelUpAnimation(() => done++));
        Assert.False(Manager.TryShowLevelUpAnimation());
        // The overlay does not play at once when the call returns, so its instance is fetched only
        // after this wait.
        Until("it plays", static () => DressLevelUpAnimationUI.IsPlaying);
        DressLevelUpAnimationUI overlay = DressLevelUpAnimationUI.Inst!;
        overlay.OnBgClick();
        Assert.Equal(State.ShowAddValue, overlay.CurrentState);
        Until("levels climb", () => overlay.CurrentState == State.LevelUpAnimate, 3.2);
        // The key does the same, and leaves the page below alone.
        Type(Key.Escape);
        // Hurrying the climb does not skip its result: the label of the old level already shows
        // the level that the player has now.
        Assert.Equal((State.LevelRankGap, $"{Manager.CurLevel}"), (overlay.CurrentState, overlay.m_LevelOld.Value));
        overlay.OnBgClick();
        // The callback still has not run here; it belongs to the end of the whole telling, not to
        // any of its steps.
        Assert.Equal((State.ShowRankAnimate, 0), (overlay.CurrentState, done));
        overlay.OnBgClick();
        Wait(3);
        // Both counters stand at one, and the wardrobe is still the current page, which shows that
        // Escape went to the overlay alone.
        Assert.Equal((false, 1, 1, true), (DressLevelUpAnimationUI.IsPlaying, done, hidden, Lobby.IsCurrentPage<GarderobeUI>()));
    }

    [Fact]
    public void The_players_row_rises_from_below_all_that_it_has_overtaken()
    {
        EnterLobby();
        // The rank list is taken out of a freshly made overlay, so it can be shown with chosen
        // rows and without a real rise.
        DressLevelRankUI ranks = Templates.Make<DressLevelUpAnimationUI>(nameof(DressLevelUpAnimationUI), Lobby.Owner)!.m_RankUp;
        ranks.Owner.SetActive(true);
        RankMsgInfo Row(int rank, HeadInfo head) => new() { rank = rank, headInfo = head };
        ranks.Show([Row(54, LocalDataCenter.MyHeadInfo!), Row(55, new HeadInfo()), Row(56, new HeadInfo())], new(1, 0, 55), static () => { });
        // The rows are handed in as they end up. At first the player's row stands second and reads
        // 55, while the row given as 55 reads 54 above it; after the move these two have changed
        // places and 56 has stayed.
        Assert.Equal([("第54名", false), ("第55名", true), ("第56名", false)], Places());
        Wait(2);
        Assert.Equal([("第54名", true), ("第55名", false), ("第56名", false)], Places());

        // Sorts by height on the screen, highest first, since the order of the objects in the
        // scene need not change when a row moves. The lit background marks the player's row.
        IEnumerable<(string, bool Mine)> Places() => ranks.Owner.GetAllBelow<DressLevelRankAnimatItemUI>()
            .OrderByDescending(static row => row.Owner.AnchoredPosition.Y).Select(static row => (row.m_RankText.Value, row.m_UpBg.ActiveSelf));
    }

    [Fact]
    public void Callers_go_on_when_the_rank_cannot_be_had()
    {
        EnterLobby();
        Grant(603014);
        // Comes after the grant and before the call, so there is a rise to tell and just the
        // question for the ranks fails.
        Refuse(c_RanksNearMe);
        int done = 0;
        // Still true, as the refusal arrives later. The callback has to run all the same, or
        // whoever waits for it would be stuck.
        Assert.True(Manager.TryShowLevelUpAnimation(() => done++));
        Wait(1);
        Assert.Equal((1, false), (done, DressLevelUpAnimationUI.IsPlaying));
    }

    [Fact]
    public void An_award_is_claimed_once_and_stays_claimed()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.DressLevelGuides);
        Press("Awards");
        Wait(1);
        // Both are read before the claim: afterwards the first level that can be received is
        // another one, and the gold has already grown.
        int level = Manager.FirstLevelCanReceive(), gold = PlayerInfo!.gold;
        DressLevelAwardItem row = Lobby.Top!.Owner.GetAllBelow<DressLevelAwardItem>().Single(row => row.m_DressLevelText.Value == $"{level}");
        Press("Receive", row.Owner);
        Press("OK");
        // Asks for the awards anew, so that the row's state and CanReceive rest on the server's
        // answer and not just on the tap.
        Manager.RefreshAwards();
        Wait(.5);
        // An award is worth a hundred gold for each level, so level 3 would bring 300.
        Assert.Equal((gold + level * 100, DressLevelAwardItem.Claim.Received, false), (PlayerInfo.gold, row.m_Button.State, Manager.CanReceive(level)));
    }

    /// <summary>
    /// The first weight counts for looks on sale, and those off sale get no more than what it
    /// leaves of 1. In the first case .7 * .5 + .3 * 1 = .65, although .5 was given as the second
    /// weight. A first weight above 1 counts as 1, and without weights only looks on sale count.
    /// </summary>
    [Theory]
    [InlineData(new[] { .7f, .5f }, new[] { 30, 60, 90, 100 }, 50, 100, .65f, 3)]
    [InlineData(new[] { 1.3f }, new[] { 30, 60, 90, 100 }, 100, 100, 1, 4)]
    [InlineData(new float[0], new[] { 50 }, 50, 0, .5f, 2)]
    [InlineData(new[] { 1f, 0 }, new[] { 30, 60, 90 }, 20, 100, .2f, 1)]
    public void A_kind_of_look_is_rated_by_its_weighted_share(float[] weights, int[] steps, int onSale, int offSale, float share, int grade)
    {
        CharmModel model = new(new DressLevelGuidInfo { Weights = weights, TipLevels = steps })
        {
            // Both totals are 100, so the numbers in the cases can be read as percentages.
            currentCharmNormal = onSale, totalCharm = 100, currentCharmOp = offSale, totalCharmOp = 100,
        };
        Assert.Equal(share, model.charmProgress, .0001f);
        // The grade begins at 1 and rises with each step that is reached, even exactly: 50 of 50
        // gives 2, and 65 passes 30 and 60 for 3. Reaching all four steps still gives 4.
        Assert.Equal(grade, model.charLevel);
    }

    [Fact]
    public void The_guide_counts_what_stays_and_leads_to_more()
    {
        EnterLobby();
        Assert.True(DressLevelGuidesUI.GenCharmModel(3, out int owned, out _, out int total, out _));
        Assert.Equal((360 + 120, 6 * 360), (owned, total));
        DressLevelGuidesUI.GenCharmModel(1, out owned, out _, out _, out _);
        // A negative time stamp marks a skin without an end. Lent ones are left out of the sum, as
        // they add nothing to the dress value.
        Assert.Equal(PlayerInfo!.skinsOwned.Where(static skin => skin.expiredTimeStamp < 0)
            .Sum(static skin => LocalResources.SkinTable.Get(skin.skinID).Charm), owned);

        JumpModuleManager.Inst!.JumpModule(OpenModuleType.DressLevelGuides);
        Wait(1);
        Lobby.Top!.Owner.GetAllBelow<DressLevelGuideItem>().Single(static row => row.m_Name.Value == "云装").OnUpgradeClick();
        Wait(.5);
        Press(Lobby.Top!.Owner.GetAllBelow<ObtainChannelItem>().Single(static way => way.m_Name.Value == "云装商店").m_Btn);
        Until("the store is open", static () => ClothStoreUI.Instance is { Running: true });

        // Back from there it counts anew.
        PlayerInfo.clothOwned = [];
        while (Lobby.Top?.Owner.Get<DressLevelGuidesUI>() == null) Lobby.GoBack();
        // The page was not made anew but lay below the store, so it has to count again when it
        // comes back to the top.
        Assert.Equal("0", Lobby.Top.Owner.GetAllBelow<DressLevelGuideItem>().Single(static row => row.m_Name.Value == "云装").m_DressValueText.Value);
    }

    [Fact]
    public void The_guide_leads_to_the_stores_bubbles_and_not_to_all_that_it_sells()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.DressLevelGuides);
        Wait(1);
        Lobby.Top!.Owner.GetAllBelow<DressLevelGuideItem>().Single(static row => row.m_Name.Value == "气泡").OnUpgradeClick();
        Wait(.5);
        Press(Lobby.Top!.Owner.GetAllBelow<ObtainChannelItem>().Single(static way => way.m_Name.Value == "聊天气泡").m_Btn);
        Until("the store is open", static () => Lobby.IsCurrentPage<DirectStoreUI>());
        Wait(.5);
        LimitStore store = Lobby.Top!.Owner.GetBelow<LimitStore>()!;
        Assert.Equal("气泡", store.m_TabPage.m_SelectedButton!.m_TextNormal!.Value);
        // The expected number comes from the store's table, so the test holds when goods are
        // added, and fails if the tab shows goods of another type.
        Assert.Equal(LocalResources.DirectStoreTable.Count(static row => LocalResources.DropItemTable.Get(row.DropItemID).Type == DropItemType.BubbleBox),
            store.m_Cards.GetAllBelow<LimitStoreTemplate>().Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_skin_claims_the_awards_that_its_family_has_reached(bool refused)
    {
        EnterLobby();
        ResidenceInfo family = LocalResources.ResidenceTable.Get(2);
        int[] skins = [.. LocalResources.SkinTable.Where(skin => skin.ResidenceID == family.Id).Select(static skin => skin.Id)];
        ChangeAccount(static me => me.residenceAwards.Clear());
        RefreshResidenceAwardStatus();
        // A skin's id times ten plus 4 is the item that gives it for good: skin 10502 comes with
        // item 105024.
        Grant([.. skins.Select(static skin => skin * 10 + 4)]);
        // Set only after the grant and the refresh, so that the skins arrive and just the claiming
        // of the awards fails.
        if (refused) Refuse(c_ReceiveAward);
        int done = 0;
        GainNewRoleUI.ShowGainNewRole(null, skins[^1], () => done++);
        Wait(7);
        // One row for each of the family's four awards. A row is stamped only if the server has
        // granted the claim.
        Assert.Equal(Enumerable.Repeat(!refused, 4), GainNewRoleUI.Inst!.Owner.GetAllBelow<GainAwardRow>().Select(static row => row.m_Stamp.Active));
        Assert.Equal(!refused, family.Awards.All(static award => IsReceiveResidenceAward(award, true)));
        Press(GainNewRoleUI.Inst.m_Bottom.GetBelow<Button>()!.Owner);
        // Leaving the page leads on to the rise and runs the callback once, whether or not the
        // awards could be claimed.
        Until("the rise is told", static () => DressLevelUpAnimationUI.IsPlaying);
        Assert.Equal(1, done);
    }

    [Fact]
    public void Looks_that_run_out_lower_the_dress_value_but_not_the_level_and_the_player_is_told()
    {
        EnterLobby();
        // Leaves the worn skin as the only look and then adds ten frames that last a week, so that
        // much of the dress value has an end. The stored level is set to 0, so the level found
        // below comes from these looks.
        ChangeAccount(static me =>
        {
            HttpResponsePlayerInfo own = me.info;
            own.skinsOwned = [own.currentSkin];
            own.clothOwned = [];
            own.ornaments = [];
            own.pendants = [];
            own.wings = [];
            own.tailPipes = [];
            own.bodysOwned = [];
            own.bubbleBoxesOwned = [];
            own.headBoxesOwned = [];
            me.SetParam(PublicParamType.DressLevel, 0);
            foreach (HeadBoxTableInfo frame in LocalResources.m_HeadBoxTable.Where(static frame => frame.Charm > 0).Take(10)) me.Grant(frame.Id * 10 + 5);
        });
        RefreshPlayerInfo();
        Wait(.5);
        int level = Manager.CurLevel;
        Assert.True(level > 1);
        // The first pass checks the state while the frames last, then turns the clock; the second
        // finds the same level, now with the warning.
        foreach (bool over in (bool[])[false, true])
        {
            JumpModuleManager.Inst!.JumpModule(OpenModuleType.DressLevelGuides);
            Wait(1);
            Assert.Equal((level, over), (Manager.CurLevel, Lobby.Top!.Owner.GetBelow<DressLevelHeader>()!.m_DressValueDownWarning.Active));
            // The guide's six kinds, each with its looks on sale and off sale, must add up to the
            // value that the server reports.
            Assert.Equal(PlayerInfo!.charmValue, Enumerable.Range(1, 6).Sum(static kind =>
                DressLevelGuidesUI.GenCharmModel(kind, out int onSale, out int offSale, out _, out _) ? onSale + offSale : 0));
            Lobby.GoHome(false);
            // Eight days are safely past the week for which the frames were granted.
            TurnClockTo(UtcTimeStamp.Now + 8 * UtcTimeStamp.DAYSECOND);
            RefreshPlayerInfo();
            Wait(.5);
        }
    }

    [Fact]
    public void A_cloth_for_some_days_is_presented_and_raises_no_dress_value()
    {
        const int PirateForAWeek = 604022;
        EnterLobby();
        ChangeAccount(static me => me.info.clothOwned = []);
        RefreshAssetsInfo();
        Wait(.5);
        int value = PlayerInfo!.charmValue;
        Grant(PirateForAWeek);
        CommonRewardPopupUI.Show(null, [new ItemInfo { itemID = PirateForAWeek, itemCount = 1 }], null);
        Wait(2);
        // The popup with the reward has to be closed first; the page that presents the cloth
        // follows it.
        Lobby.GoBack();
        Until("it is presented", static () => Lobby.IsCurrentPage<GainNewClothUI>());
        Assert.Equal(value, PlayerInfo.charmValue);
    }

    [Fact]
    public void A_skin_that_has_run_out_is_announced_once_and_the_notices_go_by_themselves()
    {
        EnterLobby();
        int skin = 0;
        // Notes the id of the last skin and lets it end one second after the epoch, which is long
        // past on any date.
        ChangeAccount(me => (skin, me.info.skinsOwned[^1].expiredTimeStamp) = (me.info.skinsOwned[^1].skinID, 1));
        ModuleStatusTip.Inst!.RefreshStatus();
        SceneObject panel = ExpireTipsPanelUI.m_ExpireTipsPanelTransform!;
        Until("it is announced", () => panel.GetBelow<ExpireConfirm>() != null, 60);
        Assert.Contains(LocalResources.SkinTable.Get(skin).Name, panel.GetBelow<ExpireConfirm>()!.m_ExpireText.Value);
        Wait(4.2);
        // The short notice has left by now, and the dialog about the skin counts down in its
        // title.
        Assert.Equal((null, "6秒后自动关闭"), (panel.GetBelow<ExpireConfirm>(), panel.GetBelow<SkinExpireConfirm_UI>()!.m_Title.Value));
        Wait(5);
        Assert.Empty(panel.Children);
        // Without the red point gone, the same skin would still count as news.
        Assert.False(ModuleStatusTip.Inst.GetRedPoint(ModuleType.SKIN_TIME_OUT, 0));
    }

    [Fact]
    public void A_skin_that_ran_out_while_the_player_was_away_is_told_of_after_what_greets_them()
    {
        StartGame();
        Wait(1);
        // The end lies an hour ahead, so the skin is still valid in this session and runs out in
        // the day that passes before the restart.
        ChangeAccount(static me => me.info.skinsOwned[^1].expiredTimeStamp = UtcTimeStamp.LocalNow() + UtcTimeStamp.HOURSECOND);
        Date = Clock.Utc().AddDays(1);
        Restart();
        Scenes.Replace(IntroUI.SceneName);
        Top<Login7DayAwardUI>();
        // Longer than until the first heartbeat.
        Wait(10);
        // Closes the greeting. The notice is expected within five seconds from here, and not while
        // the greeting is on top.
        Lobby.GoBack();
        Until("it is told of", static () => ExpireTipsPanelUI.m_ExpireTipsPanelTransform?.GetBelow<ExpireConfirm>() != null, 5);
    }

    /// <summary>
    /// Gives items on the account, then lets the client fetch them. The short wait is for the
    /// answer; without it PlayerInfo would still hold the old looks.
    /// </summary>
    void Grant(params int[] items)
    {
        ChangeAccount(me => Array.ForEach(items, item => me.Grant(item)));
        RefreshAssetsInfo();
        Wait(.2);
    }
}
