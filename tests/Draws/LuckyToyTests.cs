/*
 * Draws from the capsule machines in every way a player can pay: tickets, diamonds, coins, free
 * turns and adverts. ToyTest gives the common part: Reveal closes the popups over an opening until
 * its cards lie there, and Won reads the servers' record, against which the cards are checked. The
 * classes differ in their scenario, which sets the player, the event or the shop. Two more classes
 * deal with the panels of the skin event and with the scale of the shared goal, the latter without
 * starting a game.
 */
using Backend;
using Engine;
using Game;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>Base of the journeys through the capsule machines.</summary>
public abstract class ToyTest(Scenario scenario) : DrawTest(scenario)
{
    /// <summary>
    /// Machines are counted from 1 here, and the latest prize comes first, so cards of a ten-draw
    /// compare with the list reversed.
    /// </summary>
    private protected List<Prize> Won(int toy) => Me.Always($"{nameof(LuckyToys)} {toy}").prizes;

    /// <summary>Closes the moments of new looks until all cards lie there; tells the cards, and how many moments there were.</summary>
    protected (int[] Cards, int Moments) Reveal()
    {
        // Hidden buttons tell a draw under way from a finished one. This matters when the next
        // draw is started from the reveal itself, where the page is already active with its old
        // cards.
        Until("the machine shakes", static () => LuckyToyOpenUI.Inst is { Owner.Active: true, m_Buttons.ActiveSelf: false });
        LuckyToyOpenUI page = LuckyToyOpenUI.Inst!;
        int moments = 0;
        // Each look at the condition also closes the page that lies over the reveal, if no answer
        // is pending. New skins and pendants count as moments; other pages are closed uncounted.
        Until("all cards have landed", () =>
        {
            if (Lobby.Top is { } top && top.Owner != page.Owner && !ScreenStage.IsWaitingForServers)
            {
                if (top.Owner.Get<GainNewRoleUI>() != null || top.Owner.Get<CommonHangWidgetPopupUI>() != null) moments++;
                top.GoBack();
            }
            return page.m_Buttons.Active && !DressLevelUpAnimationUI.IsPlaying;
        }, 90);
        // The dress level may start its celebration shortly after the last card, so a pause comes
        // before the second look at it.
        Wait(1);
        Until("nothing is celebrated", static () => !DressLevelUpAnimationUI.IsPlaying);
        return ([.. page.m_Grid.GetAllBelow<DropItemUI>().Select(static card => card.ItemID)], moments);
    }
}

public class LuckyToyTests() : ToyTest(new Scenario { Event = "PendantActivityDown" })
{
    const int c_Play = 30251;

    // Tabs count from 0 while Won counts machines from 1: Tickets(0) belongs with Won(1), the
    // skins, and Tickets(1) with Won(2), the pendants.
    static int Tickets(int tab) => LuckyToyThemes.All[tab].ticketCount;

    LuckyToyUI EnterSkins()
    {
        LuckyToyUI page = Enter<LuckyToyUI>("LuckyToyButton");
        Press("SkinTab");
        return page;
    }

    [Fact]
    public void The_door_goes_on_calling_for_tickets_that_are_left_after_a_visit()
    {
        EnterLobby();
        // Three free capsules are marked as used today, so a red point can come from the tickets
        // alone.
        ChangeAccount(static me => me.CountToday("free capsules", 3));
        SceneObject redPoint = Scenes.GetAll<LuckyToyButton>().Single().m_RedPoint;
        ModuleStatusTip.Inst!.RefreshStatus();
        Until("only tickets call", () => ModuleStatusTip.Inst.GetValue(GameMessages.ModuleType.POINT_LUCKY_TOY, 0) == 2 && redPoint.ActiveSelf);
        Press("LuckyToyButton");
        Top<LuckyToyUI>();
        Wait(.5);
        Lobby.GoHome(true);
        // The visit may not silence the door: tickets are still left, so the point has to be back
        // within the limit.
        Until("the door calls", () => redPoint.ActiveSelf, 3);
    }

    [Fact]
    public void Tickets_pay_before_diamonds_and_the_cards_are_what_was_granted()
    {
        LuckyToyUI page = EnterSkins();
        (int diamonds, int tickets) = (Diamonds, Tickets(0));
        Press("Single");
        // A second draw is asked for right behind the press. One ticket less and one prize won
        // show that it was ignored.
        page.SingleDraw();
        Assert.Equal(Reveal().Cards, Won(1).Select(static prize => prize.itemID));
        Assert.Equal((diamonds, tickets - 1, 1), (Diamonds, Tickets(0), Won(1).Count));
        TakeLook();

        // After a ticket it is asked once whether diamonds are meant.
        Press("Ten");
        // The question alone must cost nothing; payment follows from Yes.
        Assert.Equal(diamonds, Diamonds);
        Press("Yes");
        Reveal();
        // Draws ten more from the reveal without asking again, which is why two prices of ten are
        // due below.
        Press("MultipleBtn");
        (int[] cards, int moments) = Reveal();
        Assert.Equal(Won(1).Take(10).Select(static prize => prize.itemID).Reverse(), cards);
        // Every card that is a skin or a pendant has its own unveiling, so the closed popups must
        // match the count of such cards.
        Assert.Equal(cards.Count(static id => LocalResources.DropItemTable.Get(id).Type is DropItemType.Skin or DropItemType.HangWidget), moments);
        Assert.Equal((diamonds - 2 * LuckyToys.TenPrice, tickets - 1), (Diamonds, Tickets(0)));
        Assert.Equal("同时赠送万能碎片x10", LuckyToyOpenUI.Inst!.m_BuyTip!.Value);
    }

    [Fact]
    public void A_press_that_was_meant_for_what_lay_over_the_machine_buys_nothing()
    {
        LuckyToyUI page = EnterSkins();
        Press("Ten");
        Reveal();
        int diamonds = Diamonds;
        Lobby.GoBack();
        Wait(1);
        Until("nothing is celebrated", static () => !DressLevelUpAnimationUI.IsPlaying);
        // Lays a button of the same size over Ten that hides itself when clicked. Its layout
        // element is ignored so that the cover doesn't shift what it covers.
        SceneObject ten = page.Owner.FindBelow("Ten")!, over = new("Over", ten) { Size = ten.Size };
        over.Add<LayoutElement>().Ignore = true;
        over.Add<Image>().Touchable = true;
        over.Add<Button>().Clicked.Add(() => over.SetActive(false));
        Wait(.1);
        // The pauses add up: presses fall at 0, 0.6 and 1.0. The first removes the cover; the
        // other two reach the bare button so soon after the press before them that they must buy
        // nothing.
        foreach (double pause in new[] { 0, .6, .4 })
        {
            Wait(pause);
            PressAtOnce(ten);
        }
        Wait(1);
        Assert.False(over.Active);
        Assert.Equal((10, diamonds), (Won(1).Count, Diamonds));
        // After a full pause the same button works again, so 10 prizes become 20 for one price.
        Press("Ten");
        Reveal();
        Assert.Equal((20, diamonds - LuckyToys.TenPrice), (Won(1).Count, Diamonds));
    }

    [Theory]
    [InlineData(FaultKind.Delay)]
    [InlineData(FaultKind.Cut)]
    public void Capsules_whose_answer_comes_too_late_or_never_are_paid_once_and_come_with_the_retry(FaultKind fault)
    {
        EnterSkins();
        int diamonds = Diamonds;
        Servers.Faults[c_Play] = new(fault, Seconds: 60);
        Press("Ten");
        // Watches the servers' record, not the page: the capsules must be granted and paid before
        // the fault is lifted, or the retry would be an ordinary first request.
        StepUntil(() => Won(1).Count == 10);
        Servers.Faults.Clear();
        // A delayed answer has to be outwaited until the request's own time limit has passed; a
        // cut one fails without that.
        if (fault == FaultKind.Delay) Step(2, GameHttpManager.Inst!.m_Timeout + 1);
        Until("it is offered to try again", static () => Lobby.HasMessageBox);
        // The button named No is the one that tries again here, as the reveal that follows shows.
        Press("No");
        Assert.Equal(Reveal().Cards, Won(1).Select(static prize => prize.itemID).Reverse());
        Assert.Equal((diamonds - LuckyToys.TenPrice, 10), (Diamonds, Won(1).Count));
    }

    [Fact]
    public void The_free_draw_costs_nothing_and_comes_back_when_its_time_is_up()
    {
        LuckyToyFreeTime free = EnterSkins().Owner.GetBelow<LuckyToyFreeTime>()!;
        // With no gold at all, a draw that isn't free could not be paid for.
        ChangeAccount(static me => me.Spend(Account.Gold, me.Amount(Account.Gold)));
        Press("Coin");
        Reveal();
        Assert.True(LuckyToyOpenUI.Inst!.m_CoinSingleBtn!.Owner.Active);
        Press("OK");
        Until("it counts down", () => free.m_FreeTimeText.Value.StartsWith("29分", StringComparison.Ordinal));
        Assert.Equal("400", free.m_CoinPriceText.Value);

        // Stops 3 before the free time, so that the page has to notice the moment by itself while
        // it is open.
        TurnClockTo(LuckyToyThemes.All[0].coinFreeTime - 3);
        free.MarkDirty();
        Until("it is free again", () => free.m_CoinRedPoint.Active);
    }

    [Fact]
    public void In_the_week_of_pendants_ten_draws_are_cheaper_three_times()
    {
        LuckyToyUI page = Enter<LuckyToyUI>("LuckyToyButton");
        // The second text gives the usual price of 270 and says that three cheaper draws are left.
        Assert.Equal(("190", "原价270，还剩3次"), (page.m_MultiplePriceText.Value, page.m_DiscountText!.Value));
        (int diamonds, int tickets) = (Diamonds, Tickets(1));
        Press("Store");
        LuckyToyStoreUI store = Top<LuckyToyStoreUI>();
        // One purchase more than the offer allows: three at 190 and the fourth at 270 make 840
        // diamonds for 40 tickets, and the page then shows 270.
        for (int i = 0; i < 4; i++)
        {
            Press("Buy", store.Owner.FindBelow("Ten"));
            Assert.Equal([Account.UniversalPieces, LuckyToys.PendantTicket], Reward());
            Press("OK");
        }
        Assert.Equal((diamonds - 3 * 190 - 270, tickets + 40, "270"), (Diamonds, Tickets(1), store.m_MultiplePriceText.Value));
    }

    [Fact]
    public void A_refused_draw_opens_nothing_and_who_is_led_from_a_reveal_is_told_of_its_prizes()
    {
        LuckyToyUI page = EnterSkins();
        Refuse(c_Play);
        Press("Ten");
        Assert.Same(page, Top<LuckyToyUI>());

        Servers.Faults.Clear();
        Press("CoinTen");
        LuckyToyOpenUI reveal = Top<LuckyToyOpenUI>();
        // Leaves while cards are in the air, so that the reveal never gets to its end.
        Until("cards fly", () => reveal.m_ItemsGroup.Children.Count > 1);
        // Such as a room, from which a match follows.
        Lobby.GoToPage(Templates.Find("ComingSoon")!.Get<UIPage>());
        Wait(6);
        Lobby.GoHome(true);
        Assert.Equal(10, Won(1).Count);
        // The prizes were granted before the reveal was left, so they are announced in the lobby
        // instead of being passed over in silence.
        UntilToldAtHome(Won(1).ConvertAll(static prize => prize.itemID));
    }

    [Fact]
    public void Who_skips_the_machine_finds_a_pendant_unwrapped_at_once()
    {
        Enter<LuckyToyUI>("LuckyToyButton");
        Press("PendantTab");
        // The first ten are sure to bring one.
        ChangeAccount(static me => me.Always($"{nameof(LuckyToys)} 2").counts["draws"] = 0);
        Press("Ten");
        Press("Skip");
        // The short limit of 2.5 is part of the test, since skipping must lead to the pendant at
        // once. The popup is still open afterwards, and Reveal closes it.
        Until("a pendant is unwrapped", static () => Lobby.Top?.Owner.Get<CommonHangWidgetPopupUI>() is { m_Buttons.Active: true }, 2.5);
        Reveal();
        Assert.Equal(10, Won(2).Count);
    }

    [Fact]
    public void A_build_in_review_sends_a_player_without_tickets_to_the_store()
    {
        LuckyToyUI page = EnterSkins();
        // The flag is set in the client's settings alone, so the event is raised by hand to make
        // the page draw itself again.
        Settings!.examineStatus = true;
        OnLuckyToyInfoChanged.Raise();
        Wait(.1);
        Assert.Equal((LuckyToyPage.Price.Ticket, false), (page.m_MultiplePriceType.State, page.m_DiamondRedPoint.Active));
        Press("Ten");
        Top<LuckyToyStoreUI>();
        Assert.Empty(Won(1));
    }

    [Fact]
    public void The_catalogue_turns_within_its_pages_and_greys_what_is_missing()
    {
        EnterSkins();
        Press("DexBtn");
        LuckyDexAwardPage skins = Top<LuckyDexAwardPage>();
        LuckyDexAwardItem[] items = [.. skins.Owner.GetAllBelow<LuckyDexAwardItem>()];
        // Compares the whole sequence: the items must stand in the table's order, with grey
        // exactly where the skin isn't owned.
        Assert.Equal(LocalResources.LuckyToyTable.Get(1).SkinArray.Select(static id => !IsSkinOwned(id)), items.Select(static item => item.m_IconImage.Grey));
        Press("NextImg");
        // Asks to turn back right behind the turn forward. Whether or not that is taken, the later
        // turn forward has to end on page 2 of 2 and not beyond.
        skins.OnPre();
        Wait(1);
        skins.OnNext();
        Assert.Equal("2/2", skins.m_TurnPage.m_Text.Value);
    }

    [Fact]
    public void The_list_of_winners_takes_only_new_lines_and_keeps_fifty()
    {
        EnterSkins();
        Press("Winners");
        LuckyToyNoticeUI feed = Top<LuckyToyNoticeUI>();
        int Lines() => feed.Owner.GetAllBelow<LuckyToyNoticeItemUI>().Count;
        Until("the winners are listed", () => Lines() == 12);
        // Neither line may be added: the first is older than those listed, and the second is new
        // but tells of gold.
        feed.ShowData(new() { itemID = 126104, time = 1 });
        feed.ShowData(new() { itemID = Account.Gold, time = UtcTimeStamp.Now + 1 });
        Assert.Equal(12, Lines());
        // Adds 58 lines, each later than the one before, to the 12 already there; of these 70 the
        // list keeps 50. The name holds markup on purpose.
        for (int i = 2; i < 60; i++) feed.ShowData(new() { itemID = 126104, time = UtcTimeStamp.Now + i, roleName = "<b>" });
        Wait(.1);
        Assert.Equal(50, Lines());
    }
}

/// <summary>
/// Starts with a beginner, for whom the second machine is still hidden. Raising the grade to 5
/// reveals it, with a gift of its own and a guide that points at it.
/// </summary>
public class FirstCapsulesTests() : ToyTest(new Scenario { Player = PlayerKind.Beginner, Event = "WishingTree" })
{
    [Fact]
    public void Each_machine_greets_with_ten_tickets_that_bring_a_look_and_the_second_is_pointed_at()
    {
        EnterLobby();
        Lobby.GoHome(true);
        Press("LuckyToyButton");
        Assert.Equal([Account.CapsuleTicket], Reward());
        Press("OK");
        Assert.False(Top<LuckyToyUI>().m_TabPage.Owner.Active);
        Press("Ten");
        Reveal();
        Assert.True(LuckyToyOpenUI.Inst!.getSkin);
        Lobby.GoHome(true);

        // Both the present and the best grade are raised on the servers; the refresh below brings
        // them to the client.
        ChangeAccount(static me => me.info.publicInfo.grade = me.info.bestGrade = 5);
        RefreshPlayerInfo();
        Until("the machine is pointed at", static () => NewPlayerGuideManager.NeedShow(GuideType.LuckyToyPendant_Lobby_Open, null, 1)
            && !DressLevelUpAnimationUI.IsPlaying);
        Lobby.GoHome(true);
        Press("LuckyToyButton");
        Assert.Equal([LuckyToys.PendantTicket], Reward());
        Press("OK");
        LuckyToyUI page = Top<LuckyToyUI>();
        Until("ten draws are pointed at", () => page.Owner.GetAllBelow<NewPlayerGuideCtrl>().Exists(static guide => guide.m_Showing));
        Press("Ten");
        Reveal();
        Press("OK");
        Assert.True(NewPlayerGuideManager.GetMark(GuideType.LuckyToyPendant_LuckyToyOpenUI_GotoUse));
    }
}

public class CapsuleAdvertTests() : ToyTest(new Scenario { Channel = AndroidSDKAdapter.VivoChannel, Event = "WishingTree" })
{
    [Fact]
    public void A_draw_for_coins_is_followed_by_a_gift_for_an_advert()
    {
        LuckyToyUI page = Enter<LuckyToyUI>("LuckyToyButton");
        // Taken before the draw, because the advert uses up one of the day's offers.
        int offers = LuckyToyAdverts.Offer!.tdyDlgShowTimes;
        Assert.True(page.Owner.GetBelow<LuckyToyFreeTime>()!.m_AdButton.Active);
        Press("Coin");
        Reveal();
        Press("OK");
        Press("ConfirmBtn", Top<GetFreeLuckyToyAD_UI>().Owner);
        WatchAdvert();
        Top<BoxOpenUI>();
        Assert.Equal(offers - 1, LuckyToyAdverts.Offer!.tdyDlgShowTimes);
    }
}

/// <summary>This shop has videos, whose gift is a ticket.</summary>
public class CapsuleVideoTests() : ToyTest(new Scenario { Channel = "MI", Event = "WishingTree" })
{
    [Fact]
    public void The_machine_counts_the_ticket_of_a_gift()
    {
        LuckyToyUI page = Enter<LuckyToyUI>("LuckyToyButton");
        int tickets = LuckyToyThemes.All[0].ticketCount;
        Press("Coin");
        Reveal();
        Press("OK");
        Press("ConfirmBtn", Top<GetFreeLuckyToyAD_UI>().Owner);
        WatchAdvert();
        // The box and the reward lie one over the other, so the box is closed first and OK then
        // belongs to the reward.
        Top<BoxOpenUI>().Owner.Get<UIPage>()!.GoBack();
        Press("OK");
        // The draw was for coins and took no ticket, so the count rises by exactly the one from
        // the gift.
        Until("the ticket is counted", () => page.m_TicketText.Value == $"{tickets + 1}");
    }
}

public class CapsuleEventTests() : DrawTest("SkinActivityUp")
{
    /// <summary>
    /// Makes the panel straight from the template named after its type instead of going through a
    /// door. The type must implement IExample, or the cast throws.
    /// </summary>
    T Show<T>() where T : Component
    {
        EnterLobby();
        Lobby.GoHome(true);
        T panel = Templates.Make<T>(typeof(T).Name, Lobby.m_PageContainer)!;
        ((IExample)panel).ShowExample();
        return panel;
    }

    [Fact]
    public void The_pack_is_handed_out_once_it_is_paid_for()
    {
        LuckyToyGiftPage page = Show<LuckyToyGiftPage>();
        Press("Buy", page.Owner);
        Pay();
        Assert.Equal([Account.CapsuleTicket, Account.UniversalPieces, Account.Gold], Reward());
        Assert.Equal((2, 2), (page.m_States.State, SkinActivity!.upFrameInfo.luckyToyGiftState));
    }

    [Fact]
    public void An_award_of_all_players_needs_the_own_share()
    {
        TheServerLuckyToyRestoreProgress goal = Show<TheServerLuckyToyRestoreProgress>();
        ChangeAccount(static me => me.Run(nameof(LuckyToys)).Add(LuckyToys.Capsules, 1000));
        TheServerLuckyToyRestoreAwardItem first = goal.m_AwardItems[0];
        // Gives the item figures by hand with which Receive must do nothing; the empty top of the
        // lobby proves it. ShowExample then sets the panel up again, and the claim goes through.
        first.SetData(0, 1000, 5, 4, 2, Account.Gold, 1000);
        first.Receive();
        Wait(1);
        Assert.Null(Lobby.Top);

        int gold = PlayerInfo!.gold;
        ((IExample)goal).ShowExample();
        Press("Claim", first.Owner);
        Assert.Equal([Account.Gold], Reward());
        Assert.Equal((gold + 1000, 3u), (PlayerInfo.gold, SkinActivity!.upFrameInfo.TheServerLuckyToyRestoreAwardStates[0]));
    }
}

public class CapsuleGoalTests
{
    /// <summary>
    /// The array pairs each mark with a second number, so the marks are 100, 200 and 400. Up to the
    /// first mark the point is 0. Between marks the way is cut into five and rounded down: 150 is
    /// halfway to 200, 2.5, so 2; 399 is 5 + 199 * 5 / 200 = 9.975, so 9. Just past the last mark
    /// the point jumps from 10 to 20.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(100, 0), InlineData(150, 2), InlineData(200, 5), InlineData(399, 9), InlineData(400, 10), InlineData(401, 20)]
    public void The_marker_has_five_points_between_two_marks(uint drawn, int point) =>
        Assert.Equal(point, TheServerLuckyToyRestoreProgress.PointOf([100, 1, 200, 2, 400, 3], drawn));
}
