/*
 * Covers the offers that sell a skin, or something beside it, directly: the ghost skin, the
 * limited skin made of pieces, the gift event, the small offers and the skin lent for an advert.
 * Each journey first brings the account into the state that the offer depends on, then buys with
 * diamonds or Pay and checks both the page's state and what the player owns. Purchases that would
 * be a waste must ask first, so several journeys stop at the confirmation and compare the
 * diamonds. The tests for the lent skin also follow the match that begins when the offer is
 * answered.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

public class GhostAndLimitedSkinTests() : SkinEventTest("GhostSkinActivity")
{
    [Fact]
    public void The_ghost_is_bought_and_leads_to_where_it_is_put_on()
    {
        EnterLobby();
        // The ghosts are removed so that the offer is open, whatever the account began with.
        ChangeAccount(static me => me.ghosts = []);
        Restart();
        GhostSkinActivityUI page = Enter<GhostSkinActivityUI>("GhostSkinActivityIcon");
        Press("BuyBtn", page.Owner);
        Pay();
        Assert.Equal([180000, Account.Diamonds], Take());
        Assert.True(IsOwnedGhostSkin(180000) && page.m_Go2Tip.ActiveSelf);
        // No store takes money for it again.
        ChangeAccount(static me => Assert.Throws<Refusal>(() => me.CheckForSale(180000)));
        Press("GotoBtn");
        Top<MessGhostSkinPanelUI>();
    }

    [Fact]
    public void Packs_fill_the_pieces_up_and_after_the_exchange_they_ask_first()
    {
        EnterLobby();
        // Granting the difference sets the pieces to exactly 145, whatever was there before. The
        // packs bought below then have 35 to bring, up to the 180 that the exchange takes.
        ChangeAccount(static me => me.Grant(113068, 145 - me.Amount(113068)));
        Restart();
        VARizaLimitSkinUI page = Enter<VARizaLimitSkinUI>("VARizaLimitSkinEntrance");
        int diamonds = Diamonds;
        Press("LimitBuy");
        Take();
        Press("MultiBuy");
        Press("Count3");
        Press("Buy", Lobby.Top!.Owner);
        Take();
        // Both packs together cost 90 diamonds. The same sum is compared again at the end, to show
        // that the purchase which only asks has taken nothing.
        Assert.Equal(diamonds - 90, Diamonds);
        Assert.Equal("碎片 180/180", page.m_Progress.Value);
        Assert.Equal(VARizaLimitSkinUI.Daily.Bought, page.m_LimitBuySt.State);
        Press("Exchange", page.Owner);
        Top<GainNewRoleUI>();
        Assert.True(HasForeverOfSkin(11306));

        // The purchase is called directly because the journey checks the question itself: with the
        // skin already exchanged, more pieces must not be bought without a confirmation.
        page.DoSkinPicesBuy(VARizaLimitSkinUI.MultiPack, 1);
        Top<CommonConfirm>();
        Assert.Equal(diamonds - 90, Diamonds);
    }

    [Fact]
    public void Who_is_led_home_before_the_answer_is_told_of_the_skin()
    {
        EnterLobby();
        ChangeAccount(static me => me.Grant(113068, 180 - me.Amount(113068)));
        Restart();
        VARizaLimitSkinUI page = Enter<VARizaLimitSkinUI>("VARizaLimitSkinEntrance");
        // The exchange is called without its button, so the journey itself must wait until the
        // page knows that the pieces suffice.
        Until("it can be exchanged", () => page.m_ExchangeSt.State == VARizaLimitSkinUI.Exchange.Ready);
        Wait(1);
        page.ExchangeClick();
        // Leaving right after the call lets the answer arrive at home, where the tip must name the
        // skin in place of the page.
        Lobby.GoHome(false);
        UntilToldAtHome();
        Assert.Contains(LocalResources.SkinTable.Get(11306).Name, Tip);
    }

    [Fact]
    public void Who_has_the_skin_from_elsewhere_is_asked_before_buying_its_pieces_and_keeps_them()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // The skin and a full set of pieces are granted together. Owned must win over Ready,
            // or the page would offer an exchange for a skin that the player has.
            me.Grant(113064);
            me.Grant(113068, 180);
        });
        Restart();
        VARizaLimitSkinUI page = Enter<VARizaLimitSkinUI>("VARizaLimitSkinEntrance");
        Until("the state is known", () => page.m_ExchangeSt.State == VARizaLimitSkinUI.Exchange.Owned);
        int diamonds = Diamonds;
        Press("LimitBuy");
        Top<CommonConfirm>();
        Assert.Equal(diamonds, Diamonds);
    }
}

public class GiftEventTests() : SkinEventTest("GiftGivingActivity")
{
    [Fact]
    public void A_gift_given_brings_the_frame_and_one_comes_back_as_a_box()
    {
        GiftGivingAwardActivityUI page = Enter<GiftGivingAwardActivityUI>("GiftGivingEntranceIcon");
        // The boxes that wait at the start are counted, so that later checks need not assume an
        // empty store.
        uint boxes = GiftGivingEntranceIcon.m_Info!.hasGifts;
        for (int i = 0; i < GiftGivingAwardActivityUI.MaxBuyCount; i++)
        {
            Press("BuyBtn");
            Pay();
            Take();
        }
        Assert.Equal("已购买 3/3", page.m_BuyCountText.Value);
        Assert.Equal(GiftGivingAwardActivityUI.Stock.SoldOut, page.m_BuyButtonSt.State);

        // The gift is given on the servers, past the client, so the event is raised by hand to
        // make the client look. The person who got the gift answers with one, which adds a box.
        ChangeAccount(me => GiftWall.Give(Servers.World, me.roleID, People.RoleID(1), LocalResources.GiftTable.Get(7), 1));
        OnMyOwnedGiftsChanged.Raise();
        Until("the frame is earned", () => page.m_SendRedPoint.ActiveSelf);
        Assert.Equal(boxes + 1, GiftGivingEntranceIcon.m_Info.hasGifts);
        Press("OpenButton");
        Assert.Equal([Account.Gold, Account.UniversalPieces], Take());
        Press("ReceiveButton");
        Assert.Equal([410061], Reward());
        // Opening the box brings hasGifts back to its first value, and hasAwards is 2 once the
        // frame has been received.
        Assert.Equal((boxes, 2), (GiftGivingEntranceIcon.m_Info.hasGifts, GiftGivingEntranceIcon.m_Info.hasAwards));
    }

    [Fact]
    public void A_small_offer_is_sold_once()
    {
        Enter<ActivityLobby>("Activities");
        ActivityLobbyTabItem tab = Lobby.Top!.Owner.GetAllBelow<ActivityLobbyTabItem>()
            .First(static tab => tab.m_ActivityType == ActivityLobby.ActivityType.MICRO_PAYMENT);
        // The hall moves in, and a press on a tab that cannot be pressed yet would be lost.
        Until("the hall has come in", () => Looks.CanBePressed(tab.Owner.GetBelow<Selectable>()!) && tab.m_RedPoint.ActiveSelf);
        Press(tab.Owner);
        MicroPaymentActivityItem offer = Top<MicroPaymentActivityUI>().m_Container.Children[2].Get<MicroPaymentActivityItem>()!;
        Press("Buy", offer.Owner);
        // The player has its skin already, which will become pieces.
        Press("Yes");
        Pay();
        Assert.Equal([114034, Account.Diamonds, Account.CapsuleTicket], Reward());
        Assert.Equal(MicroPaymentActivityItem.Sale.Bought, offer.m_Btns.State);
        Assert.True(HasForeverOfSkin(11403));
        Assert.False(tab.m_RedPoint.ActiveSelf);
    }
}

public class TrialSkinTests() : DrawTest(new Scenario { Channel = "MI" })
{
    // The offer is built inside the callback of RefreshBoxList because getAdAwardItem reads what
    // that answer brings. The given action stands for the start of the match.
    GetFreeSkinAD_UI Offer(Action start)
    {
        EnterLobby();
        Lobby.GoHome(true);
        RefreshBoxList(() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.GetFreeSkinAD, getAdAwardItem(1), null, () => start()));
        return Top<GetFreeSkinAD_UI>();
    }

    [Fact]
    public void One_advert_lends_the_skin_even_when_the_first_request_fails()
    {
        int starts = 0;
        GetFreeSkinAD_UI offer = Offer(() => starts++);
        // The request fails after the advert has been watched. The second press is not followed by
        // WatchAdvert, so the offer must remember that it was seen.
        Refuse(30904);
        Press("ConfirmBtn");
        WatchAdvert();
        Wait(2);
        Servers.Faults.Clear();
        Press("ConfirmBtn");
        Until("the match starts", () => starts == 1);
        Assert.Equal((offer.m_Stand.SkinID, 0), (PlayerInfo!.currentSkin.skinID, getAdAwardItem(1)!.tdyDlgShowTimes));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Turned_down_it_starts_the_match_and_stays_away_for_the_day(bool byEscape)
    {
        StartGame();
        Press("Free");
        SceneObject offer = Top<GetFreeSkinAD_UI>().Owner;
        Wait(1);
        // The popup may not be dismissed like others, because turning it down has to start the
        // match. Escape and the close button must both lead there.
        Assert.False(Lobby.CanDismissPopup);
        if (byEscape) Type(Key.Escape);
        else Press("Close", offer);
        Until("the match runs", static () => InGameScene.Inst != null);
        Assert.Equal(0, getAdAwardItem(1)!.tdyDlgShowTimes);
    }
}
