/*
 * Plays through the shops of the lobby by their real pages and compares the player's balances,
 * belongings and labels before and after. A test enters through OpenStore or EnterLobby, finds
 * goods with Card, and buys by pressing a button or calling the page's own handler. TakeReward
 * then has to close the reward popup before the next step, since the popup lies over the store. To
 * set up a case, tests edit the account with ChangeAccount, or overwrite the client's copy of the
 * data, such as PlayerInfo, RandomStoreInfo and the tables in LocalResources.
 */
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player shops.</summary>
public class ShoppingTests : LobbyTest
{
    const int c_UniversalPiece = 4, c_DailyBag = 620003, c_LuckyCoin = 11, c_RealPrize = 622001;

    /// <summary>
    /// Matches the name shown on the card with the item table, so of two goods with one name the
    /// first in the lobby's tree is taken, and First throws if none is there. Look a card up again
    /// after a restart, because the pages are built anew.
    /// </summary>
    static T Card<T>(int itemID) where T : StoreCard =>
        Lobby.Owner.GetAllBelow<T>().First(card => card.m_Name.Value == LocalResources.DropItemTable.Get(itemID).Name);

    [Fact]
    public void Limited_goods_are_bought_once_a_press_up_to_their_limit_which_outlasts_a_restart()
    {
        OpenStore(tab: 1);
        (int diamonds, int pieces) = (Diamonds, PiecesOf(0));
        // The balances are read before this press, so that the later sums cover both purchases: 1
        // piece for 8 diamonds, then the other 9 for 72, which makes 10 for 80.
        Press(Card<LimitStoreTemplate>(c_UniversalPiece).Owner);
        DirectBuyButtons buttons = OnTop<DirectStorePriviewUI>()!.m_Buttons;
        buttons.OnBuySingle();
        // The second call stands for a double press while the first purchase is under way. It must
        // buy nothing: one piece, 8 diamonds, 9 of 10 left.
        buttons.OnBuySingle();
        TakeReward();
        Assert.Equal((diamonds - 8, pieces + 1), (Diamonds, PiecesOf(0)));
        Assert.Equal("今日可购买:9/10", Card<LimitStoreTemplate>(c_UniversalPiece).m_Mark.Value);

        Press(Card<LimitStoreTemplate>(c_UniversalPiece).Owner);
        Wait(.5);
        // The multiple button offers what is left of the day's limit, here 10 - 1 = 9, and not a
        // fixed number.
        Assert.Equal("购买9次", Shown<DirectBuyButtons>().m_MultipleCountText.Value);
        Press(Shown<DirectBuyButtons>().m_MultipleButton);
        TakeReward();
        Restart();
        OpenStore(tab: 1);
        Assert.Equal((diamonds - 80, pieces + 10), (Diamonds, PiecesOf(0)));
        LimitStoreTemplate card = Card<LimitStoreTemplate>(c_UniversalPiece);
        Assert.Equal((GoodsCard.Stock.SoldOut, "明日再来"), (card.State, card.m_SoldOutText.Value));
        // Counted from the sold-out card onwards, no card may be on sale: goods that can still be
        // bought come before it.
        Assert.DoesNotContain(Lobby.Owner.GetAllBelow<LimitStoreTemplate>().SkipWhile(other => other != card), static later =>
            later.State == GoodsCard.Stock.OnSale);
    }

    [Fact]
    public void A_bag_gives_what_it_holds_and_a_refusal_leaves_the_player_in_the_store()
    {
        OpenStore(tab: 1);
        Press(Card<LimitStoreTemplate>(c_DailyBag).Owner);
        Shown<DirectBuyButtons>().OnBuySingle();
        Assert.Equal(3, TakeReward());

        // As if it had been bought on another device.
        int diamonds = Diamonds;
        // Dropping the client's record of sales makes the bag look unsold here, so the purchase is
        // sent and the refusal has to come back from the servers.
        PieceStoreInfo = null;
        Card<LimitStoreTemplate>(c_DailyBag).OnPreivew();
        Shown<DirectBuyButtons>().OnBuySingle();
        Until("the refusal is told", static () => Tip == "已经买到上限了");
        // Leaves time for a wrong page change to happen before the store is checked to be on top
        // still.
        Wait(.5);
        Assert.NotNull(OnTop<DirectStoreUI>());
        Assert.Equal(diamonds, Diamonds);
    }

    /// <summary>
    /// An end of -1 marks a pendant that the ticket can't renew, so the tip appears. With an end of
    /// 1 the pendant counts as renewable and the tip stays empty.
    /// </summary>
    [Theory]
    [InlineData(-1, "你还没有能用它续费的挂件")]
    [InlineData(1, "")]
    public void A_renewal_ticket_says_when_the_player_has_no_pendant_for_it(int end, string told)
    {
        const int EpicTicket = 4063, EpicPendant = 30007;
        OpenStore(tab: 1);
        // The whole list is replaced, so that this pendant is the only one that can decide the
        // tip. It has to be done before the preview opens, as the tip is read right after it.
        PlayerInfo!.pendants = [new() { pendantID = EpicPendant, expiredTimeStamp = end }];
        Card<LimitStoreTemplate>(EpicTicket).OnPreivew();
        Assert.Equal(told, OnTop<DirectStorePriviewUI>()!.m_RepeatDecorationTip.Value);
    }

    [Fact]
    public void What_is_only_lent_can_be_bought_for_good()
    {
        // Two items for the same kind of bubble: holding the lent one must not make the permanent
        // one count as owned, or it could not be bought.
        const int Lent = 450025, ForGood = 450021;
        OpenStore();
        ChangeAccount(static me => me.Grant([new() { itemID = Lent, itemCount = 1 }, new() { itemID = PriceType.Gold, itemCount = 3000 }]));
        // The grant changes the account only. The client learns of it by this request, whose
        // answer comes later, hence the wait for the bubble.
        RefreshAssetsInfo();
        Until("the bubble is lent", static () => IsOwnedBubbleBox(LocalResources.DropItemTable.Get(Lent).TypeId));
        Card<LimitStoreTemplate>(ForGood).OnPreivew();
        Shown<DirectBuyButtons>().OnBuySingle();
        TakeReward();
        Assert.Equal(GoodsCard.Stock.Owned, Card<LimitStoreTemplate>(ForGood).State);
    }

    [Fact]
    public void A_suit_needs_its_skin_and_costs_no_more_than_what_is_missing()
    {
        OpenStore();
        LimitStore store = Shown<LimitStore>();
        store.PrevPage();
        Assert.Equal("1/3", store.m_PageTxt.Value);
        // Read before buying, because the sum paid is checked against it once the suit is
        // complete.
        int diamonds = Diamonds, price = int.Parse(store.m_SuitTemplate.m_SuitPrice.Value);
        Assert.Equal(240, price);
        // Only its crown is missing, which costs as much alone.
        Assert.False(store.m_SuitTemplate.m_Bargain.Active);
        Press(store.m_SuitTemplate.m_Decoration.Owner);
        // Pressing the decoration only asks; the unchanged balance in the tuple proves that
        // nothing is paid before Yes.
        Assert.Equal((diamonds, "用240钻石买下“小橙糖的小皇冠”吗？\n进化到12级也会送"), (Diamonds, Message));
        Press("Yes");
        TakeReward();
        Assert.Equal((diamonds - price, LimitStoreSuitTemplate.Suit.Complete), (Diamonds, store.m_SuitTemplate.m_SuitState.State));

        // Suits follow each other in the table's order, whatever their ids.
        LocalResources.DirectSuitStoreTable.DeleteItem(LocalResources.DirectSuitStoreTable.Get(2));
        for (int i = 0; i < 3; i++) store.NextPage();
        Assert.Equal("2/2", store.m_PageTxt.Value);
        // Takes the skin away in the client's list only. The suit then has more than one part
        // missing, so a bargain and its old price of 840 show, and buying is refused with a tip.
        PlayerInfo!.skinsOwned = [.. PlayerInfo.skinsOwned.Where(static skin => skin.skinID != 11306)];
        Until("the price is known", () => store.m_SuitTemplate.m_SuitPrice.Value != "");
        Assert.Equal(("原价:840", true), (store.m_SuitTemplate.m_SuitOldPrice.Value, store.m_SuitTemplate.m_Bargain.Active));
        store.m_SuitTemplate.OnBuySuit();
        Assert.Equal(Localization.SkinIsNotOwn, Tip);
    }

    [Fact]
    public void What_the_shelf_sold_is_not_offered_again_in_the_suit()
    {
        OpenStore();
        // This item is also the decoration of the suit shown in the same store. Bought from the
        // shelf, it must complete the suit without the store being opened again.
        Card<LimitStoreTemplate>(20012).OnPreivew();
        Shown<DirectBuyButtons>().OnBuySingle();
        TakeReward();
        Assert.Equal((true, LimitStoreSuitTemplate.Suit.Complete), (Shown<LimitStoreSuitTemplate>().m_Decoration.IsOwned, Shown<LimitStoreSuitTemplate>().m_SuitState.State));
    }

    [Fact]
    public void The_stock_of_all_players_counts_down_a_step_a_second()
    {
        OpenStore(tab: 1);
        // It goes on after another page has covered the store.
        UILobby.Show<PieceStore>(Templates.Find(nameof(PieceStore)));
        Wait(1);
        Lobby.GoBack();
        Wait(1);
        LimitStoreTemplate card = Card<LimitStoreTemplate>(620002);
        // The label shows a total of 200 less what is sold. Sales run from 40 to 47 in steps of 3,
        // so 43, 46 and then 47, as the last step is cut at the goal: 157, 154, 153.
        PieceStoreItem sales = SelectOldGlobalLimitPieceStoreInfo(620002)!;
        (sales.oldGlobalLimit, sales.globalLimit, sales.curChange) = (40, 47, 3);
        // Each number gets 1.5 seconds, enough for a step a second but too little for a countdown
        // that has stalled.
        foreach (int left in (int[])[157, 154, 153]) Until($"{left} are left", () => card.m_GlobalLimit.Value == $"今日库存:{left}", 1.5);
    }

    [Fact]
    public void Random_goods_sell_once_and_only_a_paid_refresh_asks()
    {
        OpenStore(tab: 3);
        (RandomGoodsInfo goods, int diamonds) = (RandomStoreInfo!.items[0], Diamonds);
        RandomGoodsItem card = Shown<RandomGoodsItem>();
        Press(card.Owner);
        OnTop<RandomGoodsConfirmUI>()!.OnClickBuy();
        // Another double press: the price may be taken once only, which the next comparison shows.
        OnTop<RandomGoodsConfirmUI>()!.OnClickBuy();
        TakeReward();
        // The subtraction inside the tuple also lowers the local balance, which the refresh checks
        // below start from.
        Assert.Equal((diamonds -= goods.realPrice, GoodsCard.Stock.SoldOut), (Diamonds, card.State));

        Press("Refresh");
        Until("the shelf is new", () => card.State == GoodsCard.Stock.OnSale);
        Wait(.5);
        // The first refresh went through without a question. This one only opens the confirmation,
        // so the balance must be untouched until OnClickRefresh pays the 10 diamonds.
        Press("Refresh");
        Assert.Equal(diamonds, Diamonds);
        OnTop<RandomGoodsRefreshUI>()!.OnClickRefresh();
        Until("it is paid", () => Diamonds == diamonds - 10);
        Assert.Equal("8", Shown<RandomStoreUI>().m_RefreshRemainTimes.Value);
    }

    [Fact]
    public void A_new_shelf_keeps_its_red_point_until_the_player_has_seen_it()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            EnterLobby();
            Until("the shelf is known", static () => RandomStoreInfo != null);
            Assert.NotEqual(RandomStoreInfo!.refreshTime, RandomStoreInfo.localLastRefreshTime);
            // Forgetting the shelf makes the second visit fetch it again. The times must still
            // differ then, which shows that fetching alone doesn't mark a shelf as seen.
            RandomStoreInfo = null;
        }
        OpenStore(tab: 3);
        Until("the shelf is shown", static () => RandomStoreInfo != null);
        // Leaving the store is part of the case: after the shelf was shown and left, the two times
        // must become equal.
        Lobby.GoHome(true);
        Until("it has been seen", static () => RandomStoreInfo!.refreshTime == RandomStoreInfo.localLastRefreshTime);

        // The next one comes while the player stays in the lobby.
        TurnClockTo(RandomStoreInfo!.nextRefreshTime + 1);
        Until("the door calls", static () => GameLobbyUI.Inst!.mLobbyHome!.mLobbyUI.m_RandomStoreRedPoint!.ActiveSelf);
        Wait(.5);
        Press(Shown<DirectStoreBtn>().m_Root);
        Until("its section calls", static () => Lobby.Owner.GetAllBelow<DirectStoreTabItem>()
            .Exists(static tab => tab is { TabItemData.Type: DirectStoreType.RandomStore, m_Button.m_RedPoint.ActiveSelf: true }));
    }

    [Fact]
    public void The_tree_is_free_once_and_then_asks_for_diamonds()
    {
        OpenStore(tab: 6);
        (int gold, int diamonds) = (PlayerInfo!.gold, Diamonds);
        GoldTreeActvityUI tree = Shown<GoldTreeActvityUI>();
        tree.OnOnceBtnClick();
        // Only one of the two calls may shake the tree, so 19 of 20 remain. The free shake leaves
        // the diamonds alone, and the label already gives 2 as the next cost.
        tree.OnOnceBtnClick();
        TakeReward();
        Assert.Equal((diamonds, "19/20", "2", false), (Diamonds, tree.m_TimesText.Value, tree.m_OnceCost.Value, tree.m_RedPoint.Active));
        Assert.InRange(PlayerInfo.gold - gold, 80, 700);
        // The first one that costs diamonds asks until it is paid for; the next doesn't.
        foreach (string answer in (string[])["No", "Yes", ""])
        {
            // The button is blocked while a shake is still playing, and a press in that time would
            // be lost.
            Until("it can be shaken again", () => !tree.m_BlockBtn.Active);
            Press("Once");
            if (answer != "") Press(answer);
            if (answer != "No") TakeReward();
        }
        // No costs nothing, Yes costs 2 and the unasked shake costs 2, so 4 in all.
        Assert.Equal(diamonds - 2 * 2, Diamonds);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_family_that_is_paid_for_is_drawn_and_its_skin_presented_also_to_who_leaves_the_light(bool leaves)
    {
        OpenStore(tab: 2);
        SixSkinStore store = Shown<SixSkinStore>();
        Assert.Equal(Localization.StoreDrawFamilyComplete, store.m_Promise.Value);
        store.m_TabPage.SetSelectedTabIndex(1);
        Assert.Equal(Localization.StoreDrawForGood, store.m_Promise.Value);
        List<int> family = [];
        CollectSkinsOfResidence(SixSkinStoreInfo!.datas[1].residencesId, family);
        int missing = family.First(static skin => !HasForeverOfSkin(skin));
        family.Remove(missing);
        // With all the others of the family granted for good, the missing skin is the one left to
        // draw, which makes the outcome of a random draw predictable.
        ChangeAccount(me => Array.ForEach(Backend.Luck.ForGood(DropItemType.Skin, family), skin => me.Grant(skin.itemID)));
        Press(store.m_Recharge_6Ybtn);
        Pay();
        if (leaves)
        {
            Until("the light runs", store.IsDrawing);
            Wait(1);
            // Goes back while the light is still running; the skin is paid for and must be
            // presented all the same.
            Lobby.GoBack();
        }
        Until("the skin is presented", static () => OnTop<GainNewRoleUI>() != null);
        // The store page has been left in this case, so its tab, button and labels are not looked
        // at.
        if (leaves) return;
        Assert.Equal((missing, true), (SixSkinStoreInfo.datas[1].skinId, HasForeverOfSkin(missing)));
        Assert.Equal((1, false, LocalResources.SkinTable.Get(missing).Name),
            (store.m_TabPage.GetSelectedTabIndex(), store.m_Recharge_6Ybtn.ActiveSelf, store.m_txtSkinName.Value));
    }

    [Theory]
    [InlineData("Carnival", true)]
    [InlineData("Carnival:2", false)]
    public void Who_is_short_of_lucky_coins_is_led_to_the_wheel_while_it_turns(string day, bool turns)
    {
        Restart(new Backend.Scenario { Event = day });
        EnterLobby();
        // The prize costs 125 coins, so with none the purchase can't go ahead: the wheel's dialog
        // opens while the event runs, otherwise a tip refers to the next time.
        AskForRealPrize(coins: 0);
        Assert.Equal(turns, OnTop<TurnTableConfirmLuckCoinUI>() != null);
        if (!turns) Assert.Equal(Localization.StoreLuckyCoinsNextTime, Tip);
    }

    /// <summary>
    /// Opens the coin store, previews the real prize and presses buy, leaving whatever that opened
    /// on top for the caller to check. The coins are what the store takes as its currency, so a
    /// test that means to buy must first grant the account the same number.
    /// </summary>
    CommonStoreUI AskForRealPrize(int coins)
    {
        CommonStoreUI store = UILobby.Show<CommonStoreUI>(Templates.Find(nameof(CommonStoreUI)))!;
        store.Init(CommonStoreType.Lottory, coins, -1, 1);
        Until("the goods are there", static () => Shown<CommonGoodsItem>() != null);
        Card<CommonGoodsItem>(c_RealPrize).OnClickBuy();
        Wait(.5);
        Press("BuyBtn");
        Wait(.5);
        return store;
    }

    [Fact]
    public void The_reward_counts_the_pieces_that_were_just_bought()
    {
        EnterLobby();
        ChangeAccount(static me => me.Grant(c_LuckyCoin, 500));
        CommonStoreUI store = UILobby.Show<CommonStoreUI>(Templates.Find(nameof(CommonStoreUI)))!;
        store.Init(CommonStoreType.Lottory, 500, -1, 1);
        Until("the goods are there", static () => Shown<CommonGoodsItem>() != null);
        DropItem pieces = store.Owner.GetAllBelow<CommonGoodsItem>().Select(static card => LocalResources.DropItemTable.Get(card.Goods.tableID))
            .First(static item => item.Type == DropItemType.SkinPiece && !IsSkinOwned(item.TypeId));
        // Taken before the purchase, since the popup must show this number plus the five pieces of
        // the offer.
        int before = PiecesOf(pieces.TypeId);
        Card<CommonGoodsItem>(pieces.Id).OnClickBuy();
        Press("BuyBtn");
        // The popup is awaited here and not through TakeReward, which would close it before its
        // progress label could be read.
        Until("the reward is shown", static () => OnTop<CommonRewardPopupUI>() is { m_Buttons.Active: true });
        // The servers may take a while to tell the new number.
        Until("it counts them", () => CommonRewardPopupUI.Inst!.AllItems[0].m_ProBar!.m_ProLable.Value == $"{before + 5}/{PiecesNeeded(pieces.TypeId)}");
    }

    [Fact]
    public void A_real_prize_is_bought_only_through_the_address_form_that_it_opened()
    {
        EnterLobby();
        ChangeAccount(static me => me.Grant(c_LuckyCoin, 500));
        CommonStoreUI store = AskForRealPrize(coins: 500);
        OnTop<RewardAddressUI>()!.Owner.Get<UIPopup>()!.GoBack();
        // The form is closed, so its signal must no longer reach the store. If it did, the prize
        // would be bought and the 500 coins would shrink.
        RewardAddressUI.OnRewardAddressSended.Raise();
        Wait(.5);
        Assert.Equal(500, store.Currency);

        Press("BuyBtn");
        Wait(.5);
        RewardAddressUI form = OnTop<RewardAddressUI>()!;
        form.m_SenderField.Value = "小橙";
        form.m_PhoneField.Value = "1380000000";
        form.m_AddressField.Value = "糖果路1号";
        form.m_QQField.Value = "10001";
        form.OnButtonClick();
        Assert.Equal(Localization.TipsInvalidPhone, Tip);
        // Ten digits were refused; the eleventh makes the number valid, and the same form can be
        // sent without filling it in again.
        form.m_PhoneField.Value += "0";
        form.OnButtonClick();
        TakeReward();
        Assert.Equal((375, GoodsCard.Stock.SoldOut, false), (store.Currency, Card<CommonGoodsItem>(c_RealPrize).State, IsRewardAddressEmpty));
        Press("Record");
        Until("it is on record", static () => OnTop<CommonStoreRecord>()!.Owner.GetAllBelow<Text>().Any(static text => text.Value.EndsWith("兑换 小熊抱枕")));
    }

    [Fact]
    public void Only_the_chosen_pieces_are_exchanged_and_no_fewer_than_five()
    {
        EnterLobby();
        ExchangePieceUI page = UILobby.Show<ExchangePieceUI>(Templates.Find(nameof(ExchangePieceUI)))!;
        Wait(1);
        SkinPieceInfo[] held = ExchangePieceUI.Exchangeable;
        (SkinPieceInfo few, SkinPieceInfo many) = (held.First(static one => one.pieceNum < 5), held.First(static one => one.pieceNum > 20));
        (int universal, int count) = (PiecesOf(0), many.pieceNum);
        page.Choose(few.skinID, true);
        Assert.Equal((false, ExchangePieceUI.Tip.ChooseMore), (page.m_ExchangeBtn.Active, page.m_Tips.State));
        page.Choose(few.skinID, false);
        page.Choose(many.skinID, true);
        page.ExchangePieceBtnClickSkip();
        TakeReward();
        int rate = LocalResources.SkinTable.Get(many.skinID).ExchangeNum;
        // Only whole lots are exchanged: 23 pieces at a rate of 5 would give 4 universal ones and
        // leave 3. The pieces that were chosen and then dropped keep their number.
        Assert.Equal((count % rate, few.pieceNum), (PiecesOf(many.skinID), PiecesOf(few.skinID)));
        Assert.Equal(universal + count / rate, PiecesOf(0));
    }

    [Fact]
    public void A_pendant_that_was_just_won_is_sold_by_its_item()
    {
        EnterLobby();
        (int gold, int pendant) = (PlayerInfo!.gold, PlayerInfo.pendants[0].pendantID);
        // The dialog takes the id of the drop item and not of the pendant, so it is looked up
        // first.
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Sell, $"{GetPendantDropItem(pendant)!.Id}|0", null, null);
        OnTop<ConfirmSell>()!.Sell();
        Until("it is paid for", () => PlayerInfo.gold == gold + LocalResources.HangWidgetTable.Get(pendant).Sell);
        Assert.False(IsPendantOwned(pendant));
    }

    [Fact]
    public void A_tab_that_closes_under_the_player_leads_to_the_first()
    {
        OpenStore(tab: 3);
        // Puts the unlock grade out of reach while the tab is open, which closes it under the
        // player.
        Settings.randomStoreUnlockGrade = int.MaxValue;
        Until("the first tab is shown", static () => Shown<LimitStore>() != null, 2);
        Assert.Null(Shown<RandomStoreUI>());
    }

    [Fact]
    public void Locks_name_all_that_is_missing()
    {
        EnterLobby();
        // Without pass data the player counts as having no pass, which the first case relies on.
        MyPTokenInfosNew = null;
        (int[] Conditions, int[] Values, string Tip)[] cases =
        [
            ([1, 2], [0, 999], "购买通行证并达到999级解锁"), ([2], [999], "达到999级解锁"), ([2], [0], ""), ([2], [], ""), ([1, 3], [0], ""),
        ];
        foreach ((int[] conditions, int[] values, string tip) in cases)
            Assert.Equal(tip, CommonGoodsItem.GetLockTip(new() { conditions = conditions, extraParams = values }));
    }

    /// <summary>
    /// Tab 0 goes through the lobby's own button, any other straight to its section by a jump. The
    /// closing wait lets the section build its cards before a test looks for them.
    /// </summary>
    void OpenStore(int tab = 0)
    {
        EnterLobby();
        if (tab == 0) Press(Shown<DirectStoreBtn>().m_Root);
        else JumpModuleManager.Inst!.JumpModule(OpenModuleType.DirectStore, subModule: tab);
        Until("the store is open", static () => OnTop<DirectStoreUI>() != null);
        Wait(1.5);
    }

    /// <summary>Answers how many things it showed.</summary>
    int TakeReward()
    {
        // The buttons become active later than the popup appears, and OK can't be pressed before.
        // The count is read before OK closes the popup, and an animation may still follow it.
        Until("the reward is shown", static () => OnTop<CommonRewardPopupUI>() is { AllItems.Count: > 0, m_Buttons.Active: true });
        int count = CommonRewardPopupUI.Inst!.AllItems.Count;
        Wait(.5);
        Press("OK");
        Wait(.5);
        Until("nothing covers the store", static () => !DressLevelUpAnimationUI.IsPlaying);
        return count;
    }
}
