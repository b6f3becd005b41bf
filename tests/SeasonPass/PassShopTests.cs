/*
 * Plays a shopper against the pass's purchase, claim, store and draw screens and compares what
 * they show with what the servers' account holds. Tests enter the lobby, or go through OpenPass,
 * which enters it when needed and jumps to the pass page; then they press controls by name and
 * wait with Until for the answer. ChangeAccount reaches the same player on the servers, to prepare
 * a state as well as to check the outcome. A state prepared there reaches the client's copy by a
 * refresh, so the order is change, refresh, then open the page. Where a season has to end, the
 * test moves the end date in Settings instead of waiting for it.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player buys in and around the season pass, in the week of its events. The seasoned one is at level 8, with 523 of its coins.</summary>
public class PassShopTests() : DrawTest(nameof(OpenModuleType.PTokenActivities))
{
    /// <summary>
    /// Handed to Refuse to have the batch claims turned down, until Servers.Faults.Clear takes that
    /// back.
    /// </summary>
    const int c_Batch = 31506;

    /// <summary>
    /// Read anew from the client's copy at each use. It throws while the pass infos are not loaded,
    /// so a page or a refresh has to come first.
    /// </summary>
    static int Coins => MyPTokenInfosNew!.battlePassCoin;

    /// <summary>
    /// Three purchases on one account, where each sum builds on the one before: 760 after the pass,
    /// 1160 after four levels, 3340 after the step. The order of the stages can't be changed
    /// without new numbers.
    /// </summary>
    [Fact]
    public void The_pass_is_bought_then_levels_then_the_step_to_the_rapid_one()
    {
        PTokenPanelNew page = OpenPass();
        Press("BuyPtoken");
        // The search is kept to the part named Plain, so that a Buy button elsewhere in the shop
        // is not taken.
        PressIn(Top<PTokenBuyTokenUINew>().Owner.FindBelow("Plain")!, "Buy");
        // Some of its looks are the player's already.
        Assert.Equal("你已经有星光环等13件了，重复的会换成金币x3600、万能碎片x55，确定吗？", Top<UIMessageBox>().m_Message.Value);
        Press("Yes");
        Pay();
        PressIn(Top<PTokenOpenUI>().Owner, "Ok");
        Until("the badge has flown in", static () => SeasonMark.PassBadge.IsSet);
        // The plain pass brings no experience of its own, so the seasoned player still has 760.
        Assert.Equal(760, PlayerInfo!.pTokenExp);

        // Taken after the pass is paid for, so that the difference further down comes from the
        // levels alone.
        int diamonds = Diamonds;
        Press("BuyExp");
        PTokenBuyExpUINew shop = Top<PTokenBuyExpUINew>();
        // The shop opens on five levels, 8 to 13. One step down makes it 12, which is four levels
        // at 60 diamonds, 240 in all.
        PressIn(shop.Owner, "DecBtn");
        Assert.Equal(("12", "240"), (shop.m_BuyToLvlLabel.Value, shop.m_Diamond.Value));
        // Confirmed twice in a row, as by a double press. The second has to change nothing: 760 +
        // 4 x 100 = 1160, and the 240 diamonds are gone once.
        shop.OnConfirm();
        shop.OnConfirm();
        Assert.Equal("12", Top<PTokenLevelUpUI>().m_LevelTxt.Value);
        Assert.Equal(diamonds - 240, Diamonds);
        ChangeAccount(me => Assert.Equal((1160, diamonds - 240), (me.info.pTokenExp, me.info.diamonds)));
        PressIn(Lobby.Top!.Owner, "Ok");
        Wait(1);

        // The step brings 2000, and the 180 that were kept for it.
        Press("BuyExp");
        PressIn(Top<PTokenBuyExpUINew>().Owner, "Speed");
        Pay();
        Until("the bonus is announced", static () => Lobby.CurrentPopup() != null && SeasonMark.RapidBadge.IsSet);
        PressIn(Lobby.Top!.Owner, "Ok");
        // The result is dropped; the call is there to see that the page of the bonus is what the
        // OK has led to.
        Top<PTokenServerBuffUI>();
        CloseAllAbove(page);
        // 3340 is level 32 and not 34: up to level 18 a level takes 100, and further up the
        // average is higher. The bar runs behind the experience, so its text is waited for.
        Until("the bar has shown it", () => page.m_ExpBar.m_LevelTxt.Value == "32");
        Assert.Equal((1160 + 2000 + 180, true), (PlayerInfo.pTokenExp, MyPTokenInfosNew!.isRapidly));
    }

    [Fact]
    public void Late_in_a_season_the_player_is_told_when_the_pass_ends_before_paying_for_it()
    {
        OpenPass();
        // The end is moved after the page has opened, so the question has to be worked out at the
        // moment of buying. Nine whole days ahead give the 9 in the text.
        Settings!.pTokenTime!.endDate = UtcTimeStamp.Now + 9 * UtcTimeStamp.DAYSECOND;
        PTokenPurchase.Buy(PTokenPurchase.TokenGoodsId, null);
        Assert.Equal("通行证只用到本赛季结束，还剩9天，确定购买吗？", Top<UIMessageBox>().m_Message.Value);
        Press("Yes");
        Pay();
        Top<PTokenOpenUI>();
    }

    [Fact]
    public void Who_is_near_the_last_level_is_told_how_little_the_rapid_pass_still_brings()
    {
        OpenPass();
        // The end of the draw is put one second into the past, so that it is over when the
        // question is asked.
        Settings!.PTokenDrawTime.endDate = UtcTimeStamp.Now - 1;
        // The experience counts up to 15400. From 15000 that leaves 400 of the 2000, and the other
        // 1600 would bring no level.
        PlayerInfo!.pTokenExp = 15000;
        PTokenPurchase.Buy(PTokenPurchase.AccelerateTokenGoodsId, null);
        Assert.Equal("进阶送2000经验，到满级只用得上400，确定购买吗？", Top<UIMessageBox>().m_Message.Value);
    }

    /// <summary>
    /// Gives the pass on the servers and returns once the client has heard of it. Without the wait
    /// a test could go on with the infos from before the gift.
    /// </summary>
    void EnterLobbyWithPass()
    {
        EnterLobby();
        ChangeAccount(static me => me.hasPass = true);
        bool known = false;
        RefreshLobbyPTokenInfosNew(() => known = true);
        Until("the pass is known", () => known);
    }

    /// <summary>
    /// The second round has to start from the level that the first one reached, so a shop that kept
    /// the old level would show 8 again. Ten levels in all make 760 + 1000 = 1760, which is level
    /// 18.
    /// </summary>
    [Fact]
    public void Levels_bought_twice_from_the_lobby_follow_each_other()
    {
        EnterLobbyWithPass();
        // After a purchase this mark is set when the badge has flown in. Here the pass was given
        // without one, so the mark is set by hand.
        SeasonMark.PassBadge.Set();
        foreach ((string from, string to) in new[] { ("8", "13"), ("13", "18") })
        {
            Scenes.GetAll<PTokenIconNew>()[0].BuyToken();
            PTokenBuyExpUINew shop = Top<PTokenBuyExpUINew>();
            Assert.Equal((from, to), (shop.m_MyLvlLabel.Value, shop.m_BuyToLvlLabel.Value));
            shop.OnConfirm();
            // The closing shop is waited out, so that Top finds the new one in the next round and
            // not this one.
            Until("the shop is closed", () => !shop.Owner.Active);
        }
        ChangeAccount(static me => Assert.Equal((18, 1760), (me.PassLevel, me.info.pTokenExp)));
    }

    /// <summary>
    /// The tip depends on both the skin and the pass: the skin of level 50 is named to a player who
    /// has the pass, the one of level 15 also to a player without it. A null tip stands for the
    /// skin's own description.
    /// </summary>
    [Theory]
    [InlineData(true, 113024, "通行证50级就送，不用买")]
    [InlineData(false, 113024, null)]
    [InlineData(false, 108024, "通行证15级就送，不用买")]
    public void Who_would_buy_a_skin_reads_on_which_level_the_pass_brings_it(bool hasPass, int skin, string? tip)
    {
        if (hasPass) EnterLobbyWithPass();
        else EnterLobby();
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Buy, skin, null, null);
        // The skin table is keyed by the number without its last digit: 113024 / 10 = 11302.
        Assert.Equal(tip ?? LocalResources.SkinTable.Get(skin / 10).Desc, Top<ConfirmBuy>().m_Desc.Value);
    }

    [Fact]
    public void A_pass_offered_before_the_seasons_end_is_not_sold_after_it()
    {
        OpenPass();
        Settings!.pTokenTime.endDate = UtcTimeStamp.Now + 3;
        Press("BuyPtoken");
        PTokenBuyTokenUINew shop = Top<PTokenBuyTokenUINew>();
        // The season ends while the shop is open, so the confirmation itself has to look at the
        // time, not just the button that opened the shop.
        Wait(3);
        shop.OnConfirm();
        // Neither the shop nor a question that the confirmation may have put above it can stay.
        Until("the offer is closed", static () => Lobby.Top?.Owner.Get<PTokenBuyTokenUINew>() == null && Lobby.Top?.Owner.Get<UIMessageBox>() == null);
        Assert.Equal(Localization.ActivityTooLate, Tip);
    }

    [Fact]
    public void A_mystery_box_holds_no_look_that_the_player_has()
    {
        EnterLobby();
        int[] looks = [23012, 450041, 410091, 300211, 21003, 410151, 107044];
        // The looks are owned before the first draw, and the 8000 coins come on top of the
        // player's own, to pay for all twenty draws.
        ChangeAccount(me =>
        {
            foreach (int look in looks) me.Grant(look);
            me.Grant(Account.PassCoins, 8000);
        });
        List<int> won = [];
        // The requests go out without waiting for one another. Each answer holds ten items, so the
        // list is complete at 20 x 10 = 200, and comparing earlier would miss some.
        for (int i = 0; i < 20; i++)
            GameHttpManager.Inst!.Send(new HttpRequestDrawMysteryBox { type = 1 }, answer => won.AddRange(answer.itemInfos.Select(static item => item.itemID)));
        Until("all are opened", () => won.Count == 200);
        Assert.Empty(won.Intersect(looks));
    }

    [Fact]
    public void The_track_stands_where_it_was_left_when_the_player_comes_back()
    {
        PTokenPanelNew page = OpenPass();
        // Moves the track away from where it opens; otherwise a track that was reset on return
        // would go unnoticed.
        page.m_AwardPanel.GoToGreatPrize();
        Wait(1);
        // The place is compared exactly at the end, so it is read after the movement has had its
        // second, as are the later ones.
        float place = page.m_AwardPanel.m_AwardItemContent.AnchoredPosition.X;
        Press("BuyPtoken");
        Top<PTokenBuyTokenUINew>();
        Lobby.GoBack();
        // The store asks for the coins anew, and so for the whole pass.
        page.OnPTokenStore();
        Top<PTokenStoreUI>();
        Lobby.GoBack();
        Wait(1);
        // The third way to lose the place, after the shop and the store: leaving for another tab
        // and coming back.
        page.m_UITabPage.SetSelectedTabIndex(PTokenPanelNew.TaskTab);
        Wait(1);
        page.m_UITabPage.SetSelectedTabIndex(PTokenPanelNew.AwardTab);
        Wait(1);
        Assert.Equal((place, PTokenAwardPanelNew.KeyLevel),
            (page.m_AwardPanel.m_AwardItemContent.AnchoredPosition.X, PTokenAwardPayItemNew.CurrPayAwardConfigDataItem!.Level));
    }

    /// <summary>
    /// Ten medals fill the day and bring 100 experience with one letter; nine bring neither.
    /// </summary>
    [Theory]
    [InlineData(10, 100, 1)]
    [InlineData(9, 0, 0)]
    public void A_days_medals_that_nobody_received_still_count_the_day_after(int won, int gained, int letters)
    {
        EnterLobby();
        // Wins what is missing to the wanted sum, whatever the player has today: with 4 medals and
        // a goal of 10 it would be 6.
        ChangeAccount(me => me.WinMedals(won - me.MedalsToday(), Servers.World.Calendar));
        int before = PlayerInfo!.pTokenExp;
        // Nobody presses the medals' button before the day is over, so what comes has to come from
        // the change of day.
        Later(hours: 24);
        EnterLobby();
        ChangeAccount(me => Assert.Equal((before + gained, letters), (me.info.pTokenExp, me.mails.Count(static mail => mail.title == "每日奖牌"))));
    }

    [Fact]
    public void Levels_offered_before_the_seasons_end_are_not_sold_after_it()
    {
        EnterLobby();
        ChangeAccount(static me => me.hasPass = true);
        RefreshLobbyPTokenInfosNew();
        SeasonMark.PassBadge.Set();
        OpenPass();
        int diamonds = Diamonds;
        Settings!.pTokenTime.endDate = UtcTimeStamp.Now + 3;
        Press("BuyExp");
        PTokenBuyExpUINew shop = Top<PTokenBuyExpUINew>();
        // As with the pass itself, the end comes while the shop is open, and the confirmation has
        // to notice it.
        Wait(3);
        shop.OnConfirm();
        Until("the offer is closed", static () => Lobby.IsCurrentPage<PTokenPanelNew>());
        // Asked of the servers, since an unchanged number on the client could also mean that it
        // was not told of a payment.
        ChangeAccount(me => Assert.Equal(diamonds, me.info.diamonds));
    }

    /// <summary>
    /// The claim runs in batches. The first gets through, the next is refused, and the receipt has
    /// to list just what came while the rest stays open for a second claim.
    /// </summary>
    [Fact]
    public void A_claim_of_many_that_fails_half_way_keeps_what_came_and_offers_the_rest()
    {
        EnterLobby();
        ChangeAccount(static me => (me.hasPass, me.info.pTokenExp) = (true, 3050));
        // Both copies are renewed before the page opens: this one brings the experience, the next
        // the pass.
        RefreshAssetsInfo();
        RefreshLobbyPTokenInfosNew();
        SeasonMark.PassBadge.Set();
        PTokenPanelNew page = OpenPass();
        int open = Open();

        GameHttpManager.Inst!.Send(new HttpRequestBatchReceiveLvlRewardNew(), first =>
        {
            // Set inside the answer, so that the first batch has already passed and the refusal
            // meets the ones that the receipt asks for.
            Refuse(c_Batch);
            ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenBatchBuyPromptUINew, first, null, null);
        });
        // One batch is 20 awards. The servers must have given away exactly those that are listed,
        // hence open - 20.
        Assert.Equal(20, ListedAndClosed());
        Assert.Equal(open - 20, Open());

        Servers.Faults.Clear();
        // The button is of use when the page is on top again and no celebration of a new look is
        // running.
        Until("the rest is offered", () => Lobby.Top?.Owner == page.Owner && page.m_AwardPanel.m_BatchReceiveBtn.Active && !DressLevelUpAnimationUI.IsPlaying);
        page.m_AwardPanel.OnBatchReceive();
        Assert.Equal(open - 20, ListedAndClosed());
        Assert.Equal(0, Open());
        Assert.False(HasPTokenLevelAward());

        int Open() => Me.OpenPassAwards().Count();

        int ListedAndClosed()
        {
            PTokenBatchBuyPromptUINew receipt = Top<PTokenBatchBuyPromptUINew>();
            // Rows are added while batches come in, so they are counted when the OK is there and
            // no request is under way, and before closing takes the receipt away.
            Until("receiving has ended", () => receipt.m_OK_Btn.ActiveSelf && GameHttpManager.Inst!.IsIdle);
            int listed = receipt.m_AwardItemContent.GetAllBelow<PTokenAwardPayItem>().Count;
            CloseAllAbove(page);
            return listed;
        }
    }

    /// <summary>
    /// 900 experience is level 10, so several free awards are open for a player who has no pass.
    /// Returns the receipt while its items are still coming up.
    /// </summary>
    PTokenBuyPromptUINew2 ClaimManyWithoutPass()
    {
        EnterLobby();
        ChangeAccount(static me => me.info.pTokenExp = 900);
        RefreshAssetsInfo();
        OpenPass();
        Press("BatchReceiveBtn");
        return Top<PTokenBuyPromptUINew2>();
    }

    [Fact]
    public void Without_the_pass_a_claim_of_many_plays_its_items_and_leads_to_the_offer()
    {
        PTokenBuyPromptUINew2 receipt = ClaimManyWithoutPass();
        // Fewer than the five rows may be there at first: they come up one after another, and the
        // progress text tells when it is 5/5.
        Assert.InRange(receipt.AllItems.Count, 0, 4);
        Until("all have come up", () => receipt.m_ReceiveProgress.Value == "5/5" && receipt.m_OK!.Owner.Active);
        Assert.Equal(113044, receipt.m_AwardView.GetBelow<DropItemUI>()!.ItemID);
        // A stray key takes what was given, and buys nothing.
        Assert.Equal("OK", UILobby.Current!.EnterButton?.Owner.Name);
        Press("BuyBtn");
        Top<PTokenBuyTokenUINew>();
    }

    /// <summary>
    /// The receipt is covered while it still plays. Back in view it has to close within two
    /// seconds, though its play was broken off.
    /// </summary>
    [Fact]
    public void A_claim_of_many_that_a_page_has_covered_keeps_nobody()
    {
        PTokenBuyPromptUINew2 receipt = ClaimManyWithoutPass();
        Lobby.GoToPage(Templates.Find("ComingSoon")!.Get<UIPage>());
        Wait(1);
        Lobby.GoBack();
        Until("the receipt is closed", () => Lobby.Top?.Owner != receipt.Owner, 2);
    }

    [Fact]
    public void The_store_and_the_box_pay_from_the_same_coins()
    {
        PTokenPanelNew page = OpenPass();
        Assert.True(page.m_FirstMysterboxTips.Active);
        PressIn(page.Owner, "Store");
        PTokenStoreUI store = Top<PTokenStoreUI>();
        Wait(1);
        Assert.Equal(GoodsCard.Stock.Owned, Card(22005).State);
        PressIn(Card(21006).Owner, "Press");
        Assert.True(Top<CommonGoodsConfirmUI>().m_PreviewUI.m_UnownedSkinTip.Active);
        PressIn(Top<CommonGoodsConfirmUI>().Owner, "BuyBtn");
        Assert.Equal([21006], Reward());
        TakeLook();
        // 523 - 260 = 263, seen both in the pass's coins and in the store's own label.
        Assert.Equal((263, 263), (Coins, store.Currency));

        PressIn(store.Owner, "Box");
        PTokenMysteryBoxUI box = Top<PTokenMysteryBoxUI>();
        Until("the prices are known", () => box.Data != null);
        // With 263 coins this larger draw doesn't start.
        box.Buy(1);
        Assert.False(box.IsDrawing());
        // Two presses within one draw count once: a single prize, and 263 - 40 = 223.
        box.Buy(0);
        box.Buy(0);
        int won = Assert.Single(Reward());
        CloseAllAbove(store);
        Assert.Equal((223, false, false), (store.Currency, box.m_Mask.Active, PTokenMysteryBoxUI.IsWorthATip));
        Press("Record");
        PTokenMysteryBoxAwardUI record = Top<PTokenMysteryBoxAwardUI>();
        Until("it is on record", () => record.m_MyAwardDataView.GetBelow<DropItemUI>()?.ItemID == won);

        // Finds a card by its goods, and throws when the number of matches isn't one.
        CommonGoodsItem Card(int goods) => store.m_Cards.GetAllBelow<CommonGoodsItem>().Single(card => card.Goods.id == goods);
    }

    /// <summary>
    /// The requests are sent past the store's page, so the refusal has to come from the servers.
    /// The unchanged 523 coins show that nothing was paid.
    /// </summary>
    [Fact]
    public void The_servers_keep_goods_that_are_locked_or_owned_from_a_client_that_asks_anyway()
    {
        EnterLobby();
        foreach (int goods in new[] { 105064, 22005 })
        {
            bool refused = false;
            GameHttpManager.Inst!.Send(new HttpRequestBuyCommonGoods { id = goods, type = 6 }, null, null, () => refused = true);
            Until("it is refused", () => refused);
        }
        ChangeAccount(static me => Assert.Equal(523, me.Amount(Account.PassCoins)));
    }

    [Fact]
    public void Experience_brings_tickets_and_gifts_and_full_luck_a_corner_prize()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // The 280 experience ends as 14 tickets with 0 left towards the next.
            me.GainPassExp(280);
            me.Run(nameof(PassDraw)).Add("luck", 20);
        });
        // Asked twice on purpose: the gift has to come by one letter, and Single throws if there
        // are two.
        RefreshPTokenDrawActivityInfo();
        RefreshPTokenDrawActivityInfo();
        Until("the tickets are told", static () => PTokenDrawActivityInfo is { num: 14, exp: 0 } && GameHttpManager.Inst!.IsIdle);
        ChangeAccount(static me => Assert.Equal(30, me.mails.Single(static mail => mail.title == "赛季秘宝").items[0].itemCount));

        Lobby.GoHome(true);
        PressIn(Scenes.GetAll<PTokenIconNew>()[0].Owner, "Activities");
        Aniversary3LuckyDrawUI draw = Top<Aniversary3LuckyDrawUI>();
        Until("the board is dealt", () => draw.m_TicketsText.Value == "14");
        PressIn(draw.Owner, "Many");
        Until("the prizes are shown", static () => Lobby.Top?.Owner.Get<MultiCommonRewardPopupUI>() != null, 20);
        int[] prizes = Reward();
        // The servers' list runs the other way round, so it is reversed before it is compared with
        // the order shown.
        Assert.Equal(Granted(nameof(PassDraw)).Select(static prize => prize.itemID).Reverse(), prizes);
        Assert.Equal(1, Array.Find(draw.m_Board.m_Infos, cell => cell.dropItemID == prizes[0])!.hadDrew);
        // The draw of many takes ten tickets: 14 - 10 = 4.
        Assert.Equal("4", draw.m_TicketsText.Value);
    }

    /// <summary>
    /// The award flag can be true although the page closes at once. The batches come as 0, 3, 0:
    /// nothing before the calendar has the earlier pass, then three awards, then nothing, as they
    /// were given.
    /// </summary>
    [Fact]
    public void The_earlier_pass_leaves_at_once_and_gives_each_award_once_while_the_calendar_has_it()
    {
        EnterLobby();
        bool closed = false;
        JumpModuleManager.Inst!.RequestAndJump(OpenModuleType.PTokenPanel, () => closed = true);
        Until("it has closed itself", () => closed);
        Assert.Equal((8, true), (PTokenAwardTableInfo.MyLevel(), PTokenPanel.HasLevelAward()));

        List<int> batches = [];
        for (int i = 0; i < 3; i++)
        {
            GameHttpManager.Inst!.Send(new HttpRequestBatchReceiveLvlReward(), answer => batches.Add(answer.rewards.Length));
            Until("it is answered", () => batches.Count > i);
            // Turned after the answer, so the first round runs without the earlier pass and the
            // later two with it.
            Servers.World.Calendar.TurnTo("EarlierPass", null);
        }
        Assert.Equal([0, 3, 0], batches);
    }

    [Fact]
    public void The_earlier_track_shows_a_pressed_award_until_the_player_presses_beside_it()
    {
        EnterLobby();
        PTokenAwardPanel track = Templates.Make<PTokenAwardPanel>(nameof(PTokenAwardPanel), Lobby.Owner)!;
        track.RefreshUI();
        Wait(.5);
        string main = track.m_PreviewName.Value;
        // The content moves to the left as the track scrolls. Its offset divided by the width of
        // an item, rounded up, is the first item that is wholly in view; the one after it is
        // pressed.
        int first = (int)MathF.Ceiling(-track.m_ScrollContent.AnchoredPosition.X / PTokenAwardPanel.ScrollItemW);
        PTokenAwardItem level = track.m_ScrollContent.GetAllBelow<PTokenAwardItem>().ElementAt(first + 1);
        level.OnClickDrop(1);
        Assert.NotEqual(main, track.m_PreviewName.Value);
        Press(level.m_LevlelTxt.Owner);
        Assert.Equal(main, track.m_PreviewName.Value);
    }

    /// <summary>
    /// Groups that can be received come first, then open ones, then finished ones. The open task
    /// stands before a received one of its type, the first open before the next (2 before 3), and
    /// among received ones the last leads (5 before 4).
    /// </summary>
    [Fact]
    public void Earlier_tasks_of_one_type_stand_behind_the_one_that_matters()
    {
        EnterLobby();
        List<PTokenSortTaskData> groups = PTokenTaskPanel.Group(
        [
            Task(4, TaskTypes.Received), Task(5, TaskTypes.Received), Task(1, TaskTypes.Received), Task(2, TaskTypes.NotComplete), Task(3,
                TaskTypes.NotComplete),
            Task(6, TaskTypes.CanReceive),
        ]);
        Assert.Equal(["6:", "2:3,1", "5:4"], groups.Select(static group =>
            $"{group.mainItem.taskId}:{string.Join(',', group.tasks.Select(static task => task.taskId))}"));

        static PTokenTaskItem Task(int id, TaskTypes state) => new() { taskId = id, tType = state };
    }

    /// <summary>
    /// Enters the lobby when there is none yet, and goes home first so that the page isn't opened
    /// above one left by an earlier step.
    /// </summary>
    PTokenPanelNew OpenPass()
    {
        if (UILobby.Current == null) EnterLobby();
        Lobby.GoHome(true);
        JumpModuleManager.Inst!.RequestAndJump(OpenModuleType.PTokenPanelNew);
        PTokenPanelNew page = Top<PTokenPanelNew>();
        Wait(1);
        return page;
    }

    /// <summary>
    /// The half second lets a part that has just opened settle before it is pressed.
    /// </summary>
    void PressIn(SceneObject inside, string name)
    {
        Wait(.5);
        Press(name, inside);
    }

    /// <summary>With whatever a new look has celebrated on top.</summary>
    void CloseAllAbove(Component page)
    {
        // Closes one thing per round, as closing it may bring up the next. The body runs at least
        // once, so even with the page on top it waits until requests and celebrations have ended.
        do
        {
            Until("nothing plays", static () => GameHttpManager.Inst!.IsIdle && !DressLevelUpAnimationUI.IsPlaying, 20);
            if (Lobby.Top?.Owner != page.Owner) Lobby.GoBack();
            Wait(1);
        }
        while (Lobby.Top?.Owner != page.Owner);
    }
}
