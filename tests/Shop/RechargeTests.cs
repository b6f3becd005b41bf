/*
 * Buys what the shop offers for money, and a few things for diamonds, and checks what the player
 * sees, receives and can buy again. Most tests enter the lobby, prepare the account with
 * ChangeAccount, press their way to an offer and pay. They then compare the client's diamonds with
 * the amount noted before. TakeChest clears away the pages of a reward, so that the lobby can be
 * judged after it. Time is moved by Date together with a restart, or by TurnClockTo within a
 * running session.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player buys with real money: diamonds, cards and packs.</summary>
public class RechargeTests() : LobbyTest(new Scenario { Week = 5 })
{
    // c_Moon is a skin of the first payment's reward, c_Whale the pendant that one of the packs
    // brings.
    const int c_Day = UtcTimeStamp.DAYSECOND, c_Moon = 11203, c_Whale = 30022;

    // Tests pick from the result by position, so they depend on the order in which the items lie
    // below the lobby.
    static List<T> AllShown<T>() where T : Component => Lobby.Owner.GetAllBelow<T>();

    /// <summary>Taps through whatever shows the reward. Answers what is told outside the chest.</summary>
    List<int> TakeChest()
    {
        // The chest may be covered by pages of its own reward. They are closed first, until the
        // chest itself is on top.
        Until("the chest is there", static () => OnTop<BoxOpenUI>() != null);
        BoxOpenUI chest = OnTop<BoxOpenUI>()!;
        Wait(1);
        while (Lobby.Top?.Owner != chest.Owner) Lobby.GoBack();
        // What it hadn't shown is told now, and a new look gets a page.
        List<int> told = [];
        // The first step back leaves the chest, so the body has to run once before there is a
        // popup to test for. A round without a list of rewards adds nothing.
        do
        {
            Lobby.GoBack();
            Wait(1);
            told.AddRange(OnTop<CommonRewardPopupUI>()?.AllItems.Select(static tile => tile.Owner.Get<DropItemUI>()!.ItemID) ?? []);
        }
        while (OnTop<CommonRewardPopupUI>() != null || OnTop<GainNewRoleUI>() != null || OnTop<CommonHangWidgetPopupUI>() != null);
        return told;
    }

    /// <summary>The seasoned player has the skins that the first payment offers.</summary>
    void LoseTheMoon() => ChangeAccount(static me => me.info.skinsOwned = Array.FindAll(me.info.skinsOwned, static skin => skin.skinID != c_Moon));

    void Open(OpenModuleType module)
    {
        JumpModuleManager.Inst!.JumpModule(module);
        Wait(1);
    }

    [Fact]
    public void Diamonds_are_doubled_once_and_the_first_payment_brings_the_chosen_skin_once()
    {
        EnterLobby();
        LoseTheMoon();
        // The client still believes that the skin is owned until this brings the changed account.
        RefreshAssetsInfo();
        int before = Diamonds;
        Press("GiftBag");
        // The wardrobe sends here who lacks one of these skins.
        Assert.Equal(LocalResources.SkinTable.Where(static skin => skin.SpecialObtainChannel == (int)ObtainChannelType.NewPlayerSkin)
            .Select(static skin => skin.Id).Order(), OnTop<GiftBagUI>()!.m_Awards.Select(static award => award.skinId).Order());
        Press("Recharge");
        Wait(1);
        GoodsItem pack = AllShown<GoodsItem>()[1];
        // The pack holds 180 and promises 180 more at the first purchase, which gives the 360
        // below. After that the mark is gone and the extra is 10.
        Assert.Equal(("¥18", "首次双倍", "多送180"), (pack.m_Price.Value, pack.m_Mark.Value, pack.m_Gift.Value));
        Press(pack.Owner);
        Pay();
        Press("OK");
        Wait(3);
        Assert.Equal((before + 360, "", "多送10"), (Diamonds, pack.m_Mark.Value, pack.m_Gift.Value));

        Lobby.GoBack();
        Press("Collect");
        // Collecting without a chosen skin must be turned down before a chest is opened.
        Assert.Equal(Localization.SelectSkinFirst, Tip);
        Press(AllShown<GiftSkinItem>()[0].Owner);
        // A chest that fails to open is not lost.
        Servers.Faults[30073] = new Fault(FaultKind.Refuse, Code: (int)Problem.Explained);
        Press("Collect");
        Wait(1);
        Servers.Faults.Clear();
        // Going home and returning shows that the reward is still to be had after the failure. The
        // skin is chosen anew on the page.
        Lobby.GoHome(true);
        Press("GiftBag");
        Wait(1);
        // Once the chest is open, the rest of the reward may take a while: the page waits, and speaks of no event that is over.
        PlayerInfo!.firstChargeStatus = 5;
        Wait(3);
        Assert.NotNull(OnTop<GiftBagUI>());
        PlayerInfo!.firstChargeStatus = 4;
        Press(AllShown<GiftSkinItem>()[0].Owner);
        Press("Collect");
        TakeChest();

        Restart();
        EnterLobby();
        Assert.True(HasForeverOfSkin(c_Moon));
        Assert.Null(Shown<GiftBagButton>());
        // Asks for a chest directly, past the button that is gone by now. The refusal shows that
        // the reward is given once, whichever way it is asked for.
        BoxOpenUI.OpenBoxByTypeID(null, 300002, BoxType.FIRSTCHANGE, null);
        Until("the other chest is refused", static () => Lobby.HasMessageBox);
    }

    [Fact]
    public void A_month_card_is_cheaper_once_pays_each_day_and_warns_before_it_ends()
    {
        EnterLobby();
        int before = Diamonds;
        Press("MonthCardDoor");
        Press("BuyOnSale");
        Pay();
        Press("Open");
        TakeChest();
        Assert.True(Lobby.InHome && PlayerInfo!.monthSaleBuyed);
        // The purchase itself brings 150, and the first day's 20 are collected separately below.
        Assert.Equal(before + 150, Diamonds);

        Press("MonthCardDoor");
        Press("OK");
        Press("MonthCardDoor");
        Wait(1);
        // The second visit collected 20, which makes 170. The third finds the card already
        // collected and must add nothing.
        Assert.Equal((before + 170, VipCard.Offer.Collected), (Diamonds, VipCard.Month.State));
        // The reduced price is for one purchase. Asking for it again must leave the player at home
        // without an order.
        PaymentUtility.Buy(VipCard.SaleGoodsID, null);
        Wait(1);
        Assert.True(Lobby.InHome);

        Date = Clock.Utc().AddDays(28);
        Restart();
        EnterLobby();
        Assert.Equal("月卡不到3天就到期", Shown<VipSoonExpireConfirm>().m_ExpireTxt.Value);
        Assert.Equal(VipCard.Offer.Collect, VipCard.Month.State);
        // Entering the lobby again in the same session must not repeat the warning.
        EnterLobby();
        Assert.Null(Shown<VipSoonExpireConfirm>());

        Date = Clock.Utc().AddDays(1);
        Restart();
        EnterLobby();
        // The day before was left at Collect, and its goods now lie in a single letter.
        // ChangeAccount serves here just to look into the account.
        ChangeAccount(static me => Assert.Single(me.mails, static mail => mail is { title: "月卡礼盒", items: [{ itemCount: 20 }, { itemCount: 500 }] }));

        // Ten seconds before the end. After five the door still offers the card's goods, after
        // thirteen the card is over and the door must change without a restart.
        TurnClockTo((int)VipCard.Month.ExpireTime - 10);
        Wait(5);
        MonthlyAwardButton door = Lobby.Owner.GetBelow<MonthlyAwardButton>()!;
        Assert.Equal("领月卡", door.m_Label.Value);
        Wait(8);
        Assert.Equal((Localization.MonthCardStr, false), (door.m_Label.Value, door.m_RedPoint.ActiveSelf));
    }

    [Fact]
    public void A_card_whose_purchase_was_cut_short_greets_at_the_next_start()
    {
        EnterLobby();
        int before = Diamonds;
        VipCard.Buy(VipCard.Week.GoodsID);
        Press("PhonePay");
        // The payment is made but not yet delivered when the game ends, so the next start has to
        // show the card. The start after that must neither greet nor pay again.
        Until("the payment is made", static () => PaymentUtility.Querying);
        Restart();
        EnterLobby();
        Assert.Equal((Localization.WeekCardOpenLableStr, before + 40), (OnTop<VipAwardUI>()?.m_VipOpenLable.Value, Diamonds));
        Restart();
        EnterLobby();
        Assert.Equal((true, before + 40), (Lobby.InHome, Diamonds));
    }

    [Fact]
    public void Who_is_led_home_from_the_greeting_of_a_card_is_told_what_it_brought()
    {
        EnterLobby();
        // The page is opened without a purchase, as the test is about how it is left: led home,
        // the player still has to be told of the 40 diamonds.
        VipAwardUI.Show(VipCard.Week.GoodsID);
        Lobby.GoHome(false);
        UntilToldAtHome(Account.Diamonds);
        Assert.EndsWith("x40", Tip);
    }

    // A collected card can be renewed while seven days or less are left. One second more makes it
    // Collected, and an uncollected one is offered for collecting. The days are no plain rounding:
    // 5 hours give 0, seven days and a second 7, seven days and an hour 8.
    [Theory]
    [InlineData(0, false, VipCard.Offer.Buy, 0)]
    [InlineData(5 * 3600, true, VipCard.Offer.Renew, 0)]
    [InlineData(7 * c_Day, true, VipCard.Offer.Renew, 7)]
    [InlineData(7 * c_Day + 1, true, VipCard.Offer.Collected, 7)]
    [InlineData(7 * c_Day + 3600, false, VipCard.Offer.Collect, 8)]
    public void A_card_offers_one_thing_by_the_time_that_is_left(int left, bool collected, VipCard.Offer offer, int days)
    {
        // The state is worked out from this alone, so no lobby has to be entered.
        MyVipInfo = new() { monthCardExpireTime = UtcTimeStamp.Now + left, isReceiveMonthCard = collected };
        Assert.Equal((offer, days), (VipCard.Month.State, MonthCardButton.DaysLeft(left)));
    }

    [Fact]
    public void An_offer_comes_wrapped_waits_in_the_lobby_and_is_sold_once()
    {
        EnterLobby();
        ChangeAccount(static me => me.info.firstChargeStatus = Account.FirstAwardTaken);
        RefreshPlayerInfo();
        int before = Diamonds;
        CheckDirectionalGift(DirectionalGiftEnum.RandomStore, static () => ShowDirectionalGift(DirectionalGiftEnum.RandomStore));
        // Asked for while the first offer is on its way. It must not open beside the other.
        CheckDirectionalGift(DirectionalGiftEnum.Evolution);
        Press("Unwrap");
        Assert.False(IsOpen(EvolutionGift));
        PressEscape();

        Restart();
        EnterLobby();
        // As after a new name.
        OnLoginInfoChanged.Raise();
        Until("the offer is known", static () => IsOpen(RandomStoreGift));
        Press("StoreOffer");
        Press("Buy");
        Pay();
        Press("OK");
        // The same offer is asked for again after its purchase, and has to stay away.
        CheckDirectionalGift(DirectionalGiftEnum.RandomStore);
        Wait(1);
        Assert.Equal((before + 60, true), (Diamonds, Lobby.InHome));
        Assert.Null(Shown<DirectionalGiftIcon>());
    }

    [Fact]
    public void An_offer_that_ends_soon_is_told_of_once_however_often_the_home_is_made_anew()
    {
        EnterLobby();
        ChangeAccount(static me => me.info.firstChargeStatus = Account.FirstAwardTaken);
        CheckDirectionalGift(DirectionalGiftEnum.RandomStore);
        Until("it is offered", static () => Shown<DirectionalGiftIcon>() != null);
        // The client's own copy is changed to end in half an hour, and the event makes the lobby
        // look at it again.
        RandomStoreGift!.expiredTimeStamp = UtcTimeStamp.Now + 1800;
        OnDirectionalGiftDataChanged.Raise();
        Until("it is told", static () => Shown<DirectionalGiftSoonExpireUI>() != null, 3);
        Until("the warning goes", static () => Shown<DirectionalGiftSoonExpireUI>() == null, 40);
        SceneObject icon = Shown<DirectionalGiftIcon>()!.Owner;
        // A second icon beside the first stands for a home that is made anew. It must not repeat
        // the warning.
        icon.Copy(icon.Parent);
        Wait(3);
        Assert.Null(Shown<DirectionalGiftSoonExpireUI>());
    }

    [Fact]
    public void Nobody_is_sold_an_evolution_before_skins_can_evolve()
    {
        EnterLobby();
        // One grade below the limit. The single step up further down then hits the limit exactly.
        ChangeAccount(static me => (me.info.firstChargeStatus, me.info.bestGrade) = (Account.FirstAwardTaken, Settings!.openEvolutionGrade - 1));
        CheckDirectionalGift(DirectionalGiftEnum.Evolution);
        Wait(1);
        Assert.False(IsOpen(EvolutionGift));
        ChangeAccount(static me => me.info.bestGrade++);
        CheckDirectionalGift(DirectionalGiftEnum.Evolution);
        Until("it is offered", static () => IsOpen(EvolutionGift));
    }

    [Fact]
    public void An_offer_waits_until_all_of_a_chest_is_taken()
    {
        EnterLobby();
        // Without the skin in the account its card counts as new, which brings up the page that
        // the offer must not interrupt.
        LoseTheMoon();
        ChangeAccount(static me => me.info.firstChargeStatus = Account.FirstAwardTaken);
        CheckDirectionalGift(DirectionalGiftEnum.Evolution);
        Until("there is an offer", static () => IsOpen(EvolutionGift));
        // The chest is opened with chosen contents: the skin first, then gold, so that something
        // is left to take after the skin's page.
        BoxOpenUI.Show(null, 300001, [Luck.Item(SkinItems.ForGood(c_Moon)), Luck.Item(Account.Gold, 1000)], null);
        BoxOpenUI chest = OnTop<BoxOpenUI>()!;
        chest.ShowItem();
        Until("the skin is presented", static () => OnTop<GainNewRoleUI>() != null);
        Lobby.GoBack();
        Wait(1);
        Assert.NotNull(OnTop<BoxOpenUI>());
        Until("the offer follows the last card", () =>
        {
            // The condition does the tapping itself at each poll, and stops once the chest is no
            // longer on top.
            if (OnTop<BoxOpenUI>() == chest) chest.ShowItem();
            return OnTop<DirectionalGiftUI>() != null;
        });
    }

    [Fact]
    public void An_offer_that_ends_at_the_till_takes_no_money_and_says_so()
    {
        EnterLobby();
        ChangeAccount(static me => me.info.firstChargeStatus = Account.FirstAwardTaken);
        int before = Diamonds;
        CheckDirectionalGift(DirectionalGiftEnum.LuckyToy, static () => ShowDirectionalGift(DirectionalGiftEnum.LuckyToy));
        Press("Unwrap");
        Press("Buy");
        Until("the phone asks", static () => OnTop<PhonePaymentUI>() != null);
        // The offer runs out while the phone is already asking, so the payment itself has to be
        // turned down, not the press on Buy.
        Date = Clock.Utc().AddHours(4);
        Press("PhonePay");
        Wait(.5);
        Assert.Contains("没有扣款", Tip);
        RefreshAssetsInfo();
        // Refreshed and given time, the client would show diamonds that came after all.
        Wait(20);
        Assert.Equal(before, Diamonds);
        Assert.NotNull(OnTop<DirectionalGiftUI>());
    }

    [Fact]
    public void The_bag_for_small_change_brings_the_skin_that_was_chosen_before_paying()
    {
        EnterLobby();
        LoseTheMoon();
        // Clears the record of this offer, so that it can be made to the player again. The restart
        // lets the client start from the changed account.
        ChangeAccount(static me => me.Always("DirectionalGifts FirstRecharge").counts.Clear());
        Restart();
        EnterLobby();
        EnterLobby();
        Press("Look");
        Wait(1);
        // The choice has to be made before the purchase, because the chest opens afterwards
        // without asking.
        Press(AllShown<GiftSkinItem>()[0].Owner);
        int before = Diamonds;
        Press("BuyOffer");
        Pay();
        Assert.Contains(Account.Diamonds, TakeChest());
        Assert.Equal(before + 30, Diamonds);
        Assert.True(HasForeverOfSkin(c_Moon) && Lobby.InHome);
    }

    [Fact]
    public void A_pack_brings_its_pendant_and_is_then_sold_out()
    {
        EnterLobby();
        int before = Diamonds;
        Assert.False(IsPendantOwned(c_Whale));
        Press("HangWidgetGiftButton");
        Wait(1);
        List<GiftHangWidgetItem> packs = AllShown<GiftHangWidgetItem>();
        // The second pack is selected at first. Once it is bought, the selection has to move to
        // the one still for sale.
        Assert.Equal([false, true], packs.Select(static pack => pack.m_SelectImg.Active));
        Press(packs[1].m_BuyBtnText.Owner);
        Pay();
        TakeChest();
        Assert.Equal((before + 300, true, GiftHangWidgetItem.Pack.Bought), (Diamonds, IsPendantOwned(c_Whale), packs[1].m_BtnState.State));
        Assert.True(packs[0].m_SelectImg.Active);
    }

    [Fact]
    public void The_track_counts_what_is_paid_during_its_week_and_gives_each_tier_once()
    {
        EnterLobby();
        // Paid before the track's week begins, so it must not be counted. Of both payments the
        // track shows just the 30 of the second one.
        PaymentUtility.Buy(100004, null);
        Pay();
        Date = Clock.Utc().AddDays(7);
        Restart(new Scenario { Week = 2 });
        EnterLobby();
        PaymentUtility.Buy(100003, null);
        Pay();
        Wait(1);
        Assert.True(ModuleStatusTip.Inst!.GetRedPoint(ModuleType.CUMULATION_RECHARGE, 0));
        Open(OpenModuleType.CumulationRecharge);
        CumulationRechargeUI track = Shown<CumulationRechargeUI>();
        // 30 fills .3 of the bar, so the whole bar stands for 100.
        Assert.Equal(("30", .3f), (track.m_MyRechargeAmountText.Value, track.m_Process.FillAmount));
        int gold = PlayerInfo!.gold;
        foreach (int tier in (int[])[0, 1])
        {
            track.m_Award[tier].OnClick();
            // The second click comes at once, before the first is settled. Together the two tiers
            // must bring 4000 gold, no matter how often they are clicked.
            track.m_Award[tier].OnClick();
            Press("OK");
            Wait(1);
        }
        Assert.Equal((gold + 4000, false), (PlayerInfo.gold, ModuleStatusTip.Inst.GetRedPoint(ModuleType.CUMULATION_RECHARGE, 0)));
        // This tier is not reached yet, so the click shows what it holds instead of giving it.
        track.m_Award[2].OnClick();
        Assert.NotNull(OnTop<CumulationAwardDetial>());
    }

    [Fact]
    public void A_report_needs_a_time_and_two_pictures_and_only_the_contact_outlasts_it()
    {
        EnterLobby();
        Open(OpenModuleType.IOSRechargeFeedback);
        RechargeFeedbackUI form = OnTop<RechargeFeedbackUI>()!;
        (form.m_QQInfo.Value, form.m_Time.Value) = ("10001", "2026010112000");
        // The time has thirteen digits, one more than the one accepted below, and is marked as
        // wrong.
        Press("Submit");
        Assert.True(form.m_TimeTips.Active);
        // Blanks around the time do no harm. It is not typed again after the form was closed and
        // reopened, so it has to be kept until the report is sent.
        form.m_Time.Value = " 202601011200 ";
        PressEscape();
        Open(OpenModuleType.IOSRechargeFeedback);
        Wait(4);
        Press("Submit");
        Assert.Equal(Localization.InvalidFeedbackTips, Tip);

        // Both places for pictures are filled through the callback of the upload, without any
        // file.
        form.OnUploadSuccess(0, "first");
        form.OnUploadSuccess(1, "second");
        Press("Submit");
        Until("the form is closed", static () => Lobby.InHome);
        Open(OpenModuleType.IOSRechargeFeedback);
        // After sending, the contact remains and the time is empty.
        Assert.Equal(("10001", ""), (form.m_QQInfo.Value, form.m_Time.Value));
    }

    [Fact]
    public void Lacking_beans_are_offered_and_the_caller_hears_whether_they_were_bought()
    {
        EnterLobby();
        (int diamonds, double beans) = (Diamonds, PlayerInfo!.sugarBean);
        List<string> heard = [];
        // Asks for 15000 beans and notes which of the two callbacks is called. Buying and leaving
        // must each call one, once.
        void Lack() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.SugarBeanNotenough, 15000L, () => heard.Add("bought"), () => heard.Add("declined"));
        Lack();
        Press("Buy");
        Press("OK");
        Wait(1);
        Lack();
        PressEscape();
        Assert.Equal(["bought", "declined"], heard);
        // One pack of 50000 beans for 48 diamonds, so the declined offer has cost nothing.
        Assert.Equal((diamonds - 48, beans + 50000), (Diamonds, PlayerInfo.sugarBean));
    }

    // For each room's minimum there must be an offer, and it must hold at least that many beans. A
    // new room or a changed pack can break this.
    [Fact]
    public void One_pack_of_beans_is_enough_for_each_room() => Assert.All(LocalResources.JackpotRoomsTable, static room =>
        Assert.InRange(SugarBeanNotEnoughUI.OfferFor(room.MinSugarBean)!.ItemCount, room.MinSugarBean, int.MaxValue));

    [Fact]
    public void A_pack_of_beans_that_is_pressed_to_look_at_it_costs_nothing_yet()
    {
        EnterLobby();
        (int diamonds, double beans) = (Diamonds, PlayerInfo!.sugarBean);
        Lobby.GoToPage(Templates.Find(nameof(SugarBeanStoreUI))!.Get<UIPage>());
        Wait(1);
        GoodsItem pack = AllShown<GoodsItem>()[0];
        // The press asks first. No must leave both amounts as they were, and Yes takes exactly the
        // price on the pack.
        Press(pack.Owner);
        Press("No");
        Wait(1);
        Assert.Equal((diamonds, beans), (Diamonds, PlayerInfo.sugarBean));
        Press(pack.Owner);
        Press("Yes");
        Press("OK");
        Until("the beans are there", () => PlayerInfo.sugarBean == beans + pack.Info.ItemCount);
        Assert.Equal(diamonds - pack.Info.Price, Diamonds);
    }

    [Fact]
    public void A_card_that_is_renewed_early_keeps_the_days_that_were_left()
    {
        EnterLobby();
        int end = UtcTimeStamp.LocalNow() + 2 * c_Day;
        ChangeAccount(me => me.weekCardEnd = end);
        VipCard.Buy(VipCard.Week.GoodsID);
        Pay();
        // Two days were left and seven are added to the old end, which makes nine from now.
        // Counting from the day of purchase would lose the two.
        Assert.Equal(end + 7 * c_Day, Me.weekCardEnd);
    }
}
