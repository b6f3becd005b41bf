/*
 * Plays purchases through the lobby and disturbs them on the way: the goods are owned already, the
 * player leaves the store, a match begins or the game restarts. A test places an order with a
 * button or a direct call, pays, and then polls with Until, because the client learns of a
 * delivery some time after the payment. ChangeAccount edits the account and Me reads it, while
 * Lobby, OnTop and Shown look at the client's pages. An edit made behind the client's back
 * therefore needs a refresh or a restart before the pages are judged.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>What was paid for comes whatever the player does meanwhile, and under its right name.</summary>
public class PaidForTests() : LobbyTest(new Scenario { Week = 5 })
{
    // c_ModuleStatus is the request that tests refuse in order to keep a payment that was made
    // from being heard of. The other three are things that are granted to the account.
    const int c_WhaleForGood = 300221, c_WhaleForAWeek = 300223, c_Dragon = 11306, c_ModuleStatus = 30031;

    // Reads the mails anew at each use, so that a condition polled by Until sees letters as they
    // arrive.
    string[] Letters => [.. Me.mails.Select(static mail => mail.title)];

    // Of the three cases just the pendant owned for good counts as a duplicate. Owning nothing, or
    // the pendant for a week, brings neither a warning nor gold.
    [Theory]
    [InlineData(0, false)]
    [InlineData(c_WhaleForAWeek, false)]
    [InlineData(c_WhaleForGood, true)]
    public void A_pack_warns_of_a_pendant_that_is_owned_for_good_and_tells_what_came_instead(int owned, bool isDuplicate)
    {
        EnterLobby();
        if (owned > 0) ChangeAccount(me => me.Grant(owned));
        bool known = false;
        // The grant changed the account alone. Without waiting for this answer, the press below
        // would be judged by the old belongings.
        RefreshAssetsInfo(() => known = true);
        Until("the pendant is known", () => known);
        Press("HangWidgetGiftButton");
        Wait(1);
        Press(Lobby.Owner.GetAllBelow<GiftHangWidgetItem>()[1].m_BuyBtnText.Owner);
        Wait(.5);
        Assert.Equal(isDuplicate, Lobby.HasMessageBox);
        if (isDuplicate) Press("Yes");
        Pay();
        Until("the chest is there", static () => OnTop<BoxOpenUI>() != null);
        BoxOpenUI chest = OnTop<BoxOpenUI>()!;
        List<string> said = [];
        // Each step shows one more item. The tip can stay visible over several steps and is then
        // noted more than once, hence the Distinct below.
        while (chest.Owner.Active && OnTop<BoxOpenUI>() != null)
        {
            chest.ShowItem();
            Wait(1);
            if (chest.m_HaveSkinTip.m_Widget.Owner.Active) said.Add(chest.m_HaveSkinTipsText.Value);
        }
        Assert.Equal(isDuplicate ? ["已拥有，自动换成金币x400"] : [], said.Distinct());
        // The first payment of all, whatever it was for, has the bag ready.
        Assert.Equal(FirstRecharge.Stage.Waiting, FirstRecharge.State);
    }

    [Fact]
    public void A_small_pack_with_an_owned_skin_asks_first_and_shows_the_pieces()
    {
        EnterLobby();
        ChangeAccount(static me => me.Grant(SkinItems.ForGood(c_Dragon)));
        // The new start makes the client load the account with the skin that was just granted.
        Restart();
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MicroPayment);
        Until("the packs are there", static () => Shown<MicroPaymentActivityItem>() != null);
        Wait(1);
        Lobby.Owner.GetAllBelow<MicroPaymentActivityItem>()[1].OnClickBuy();
        Press("Yes");
        Pay();
        // An open popup may still be empty, so the wait is also for its first item.
        Until("the reward is shown", static () => OnTop<CommonRewardPopupUI>() is { AllItems.Count: > 0 });
        Assert.Contains(Lobby.Top!.Owner.GetAllBelow<Text>(), static text => text.Value.Contains("自动换成\n万能碎片x20"));
    }

    // True leaves the store for home, false merely turns to another tab of it. The skin has to be
    // presented in both cases.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_family_skin_comes_to_who_has_left_the_store(bool isAtHome)
    {
        EnterLobby();
        Assert.NotNull(OpenSkins());
        Press("PhonePay");
        Until("the payment is made", static () => PaymentUtility.Querying);
        // This escape is pressed while the payment is being asked after, and the store has to be
        // still on top afterwards.
        PressEscape();
        Assert.NotNull(OnTop<DirectStoreUI>());
        if (isAtHome) Lobby.GoHome(false);
        else OnTop<DirectStoreUI>()!.Select(DirectStoreType.GoldStore);
        Until("the skin is presented", static () => GainNewRoleUI.Inst != null);
        Assert.True(HasForeverOfSkin(GainNewRoleUI.Inst!.m_SkinID));
    }

    [Fact]
    public void A_family_skin_comes_by_letter_when_the_game_ends_while_it_is_on_its_way()
    {
        EnterLobby();
        OpenSkins();
        Press("PhonePay");
        Until("the payment is made", static () => PaymentUtility.Querying);
        // The order of steps matters: the payment is made, eleven minutes pass, and then the game
        // starts anew, so that no page of the old session is left to present the skin.
        Date = Clock.Utc().AddMinutes(11);
        Restart();
        EnterLobby();
        Until("the letter comes", () => Letters.Contains("付款奖励"), 60);
        // Leaves time for a second letter, which Assert.Single would then catch.
        Wait(40);
        MailInfo letter = Assert.Single(Me.mails, static mail => mail.title == "付款奖励");
        Assert.Equal(DropItemType.Skin, LocalResources.DropItemTable.Get(Assert.Single(letter.items).itemID).Type);
    }

    [Fact]
    public void Nothing_that_was_paid_for_covers_a_match_that_has_begun_meanwhile()
    {
        EnterLobby();
        VipCard.Buy(VipCard.Week.GoodsID);
        // Refused before the payment, so that Querying stays true until the match runs. Otherwise
        // the card could be delivered while the lobby is still there.
        Refuse(c_ModuleStatus);
        Press("PhonePay");
        Until("the payment is made", static () => PaymentUtility.Querying);
        MatchStage.Enter("free");
        // A scene alone is not enough: the match must not be over, and the player must have a body
        // in it.
        Until("the match runs", static () => InGameScene.Inst is { IsGameOver: false } && PlayerController.Inst?.SlitherBody != null);
        Wait(1);
        Assert.True(PaymentUtility.Querying);
        Assert.False(RechargeRecordQuerier.Existing!.m_Waiting.Active);
        // From here the question about the delivery is answered. Querying ends during the match,
        // but the card's page has to wait for the lobby.
        Servers.Faults.Clear();
        Until("the delivery is known", static () => !PaymentUtility.Querying);
        Wait(2);
        Assert.Null(OnTop<VipAwardUI>());
        InGameScene.Inst!.BackToLobby();
        Until("the card is shown", static () => UILobby.Current != null && OnTop<VipAwardUI>() != null);
    }

    [Fact]
    public void A_card_whose_delivery_was_not_heard_of_is_shown_after_the_message_and_not_sold_again()
    {
        EnterLobby();
        VipCard.Buy(VipCard.Week.GoodsID);
        // With this refused, Pay ends at a message box instead of the card's page.
        Refuse(c_ModuleStatus);
        Pay();
        Assert.True(Lobby.HasMessageBox);
        Servers.Faults.Clear();
        Press("Ok");
        Until("the card is shown", static () => OnTop<VipAwardUI>() != null);
        // Collect rather than Buy shows that the client counts the card as bought, although it
        // missed the first news of it.
        Assert.Equal((VipCard.Offer.Collect, FirstRecharge.Stage.Waiting), (VipCard.Week.State, FirstRecharge.State));
    }

    // With 0 the card ends at the very moment of the edit, with 20 it is still running. The price
    // on the page must be the same.
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void The_month_card_costs_no_more_in_the_diamond_store_than_on_its_own_page(int daysLeft)
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            me.monthCardEnd = UtcTimeStamp.LocalNow() + daysLeft * UtcTimeStamp.DAYSECOND;
            me.CountToday(Cards.Key(VipCard.Month));
        });
        GetMyVipInfo();
        Wait(.5);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.DirectStore, subModule: 5);
        Press("MonthCard", OnTop<DirectStoreUI>()!.Owner);
        Until("the card's page is open", static () => OnTop<BuyMonthCardUI>() != null);
        Assert.Equal("¥18.8", Lobby.Top!.Owner.GetBelow<BuyMonthCardSaled>()!.m_Price.Value);
    }

    [Fact]
    public void The_store_for_points_sells_a_skin_once()
    {
        Servers.TurnTo("SkinResaleActivity:2");
        EnterLobby();
        ChangeAccount(static me => me.Run(nameof(SkinResale)).counts["points"] = 5000);
        RefreshSkinResaleActivityInfo();
        PointsStoreUI store = UILobby.Show<PointsStoreUI>(Templates.Find(nameof(PointsStoreUI)))!;
        // Both the points and the cards have to be there: cards alone could be pressed while the
        // points are still unknown.
        Until("the goods are there", () => store.m_Points.Value == "5000" && store.m_Cards.GetBelow<PointsStoreItem>() != null);
        PointsStoreItem card = store.m_Cards.GetAllBelow<PointsStoreItem>().First(static card => card.State == GoodsCard.Stock.OnSale);
        card.OnClickBuy();
        Press("Yes");
        Press("OK");
        Until("it is the player's", () => card.State == GoodsCard.Stock.Owned);
        // 5000 points less 150 for one skin. A second sale would show here.
        Assert.Equal("4850", store.m_Points.Value);
    }

    [Fact]
    public void A_family_that_is_complete_tells_how_many_pieces_came()
    {
        EnterLobby();
        SixSkinStore store = OpenSkins(complete: true);
        Pay();
        Until("the skin is presented", static () => GainNewRoleUI.Inst != null);
        Assert.Matches("^已经拥有，换成(5|10|15|20|25)片碎片$", GainNewRoleUI.Inst!.m_HadSkinTips.Value);
        // The store has to outlive the page that presents the skin over it.
        Assert.True(store.Alive());
    }

    [Fact]
    public void What_an_event_leaves_unclaimed_comes_by_letter_once()
    {
        // The class starts in week 5. This test walks through weeks 2, 3 and 4 instead, moving the
        // clock by seven days along with each change of scenario.
        Restart(new Scenario { Week = 2 });
        EnterLobby();
        PaymentUtility.Buy(100003, null);
        Pay();
        Wait(1);
        // The red point proves that there is something to claim, which the test then leaves lying.
        Assert.True(ModuleStatusTip.Inst!.GetRedPoint(ModuleType.CUMULATION_RECHARGE, 0));
        Date = Clock.Utc().AddDays(7);
        Restart(new Scenario { Week = 3 });
        EnterLobby();
        PaymentUtility.Buy(SkinDraws.Goods, null);
        Pay();
        Wait(40);
        // During week 3 nothing is overdue for that week's payment, so its letter must not be
        // there yet.
        Assert.DoesNotContain("付款奖励", Letters);
        Date = Clock.Utc().AddDays(7);
        Restart(new Scenario { Week = 4 });
        EnterLobby();
        Wait(60);
        // One letter for what week 2 left and one for week 3. Counting instead of searching
        // reveals a letter that was sent twice.
        Assert.Equal((1, 1), (Letters.Count(static title => title == "累计充值奖励"), Letters.Count(static title => title == "付款奖励")));
    }

    /// <summary>Chooses a family in the store, and orders a draw from it.</summary>
    SixSkinStore OpenSkins(bool complete = false)
    {
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.DirectStore, subModule: 2);
        Until("the store is open", static () => Shown<SixSkinStore>() != null);
        Wait(1);
        SixSkinStore store = Shown<SixSkinStore>();
        // The tab has to be chosen before the press, since it decides which family is drawn from:
        // 0 is the complete one, 1 is another. The order is left unpaid, and the caller goes on
        // with Pay or PhonePay.
        store.m_TabPage.SetSelectedTabIndex(complete ? 0 : 1);
        Press(store.m_Recharge_6Ybtn);
        return store;
    }
}
