/*
 * Plays the anniversary through its drawn pages while the test reaches straight into the servers'
 * world, so that what the player sees can be held against what the backend granted. Most tests
 * enter by a lobby door, press named buttons and read fields of the page on top. A few leave the
 * pages out and call the board, the reels or the time check directly. Calendar, clock, faults and
 * account are changed in the middle of a test, and the order matters: a page keeps what it knew
 * when it was opened.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A player goes through the anniversary's hub, its roads and its boards.</summary>
public class AnniversaryTests() : DrawTest(nameof(OpenModuleType.AniversaryActivities))
{
    /// <summary>
    /// The first number is the request that a draw sends, used to have it refused; the second is
    /// the item that a draw costs, which the older birthday board takes as well.
    /// </summary>
    const int c_Draw = 31273, c_Ticket = BirthdayBoard.Ticket;

    /// <summary>
    /// Searches only below the page on top, so the page with the signs must be there already. A
    /// sign without Info matches no type, and Single throws if the type has no sign or two.
    /// </summary>
    static SceneObject Sign<T>(OpenModuleType type) where T : AniversarySign => Lobby.Top!.Owner.GetAllBelow<T>().Single(sign => sign.Info?.type == type).Owner;

    [Fact]
    public void The_hub_has_a_tab_for_each_event_in_the_servers_order_and_keeps_its_pages()
    {
        AniversaryActivitiesUI hub = Enter<AniversaryActivitiesUI>("Anniversary");
        SceneObject draw = hub.SelectedPage!;
        Assert.NotNull(draw.Get<AniversaryLuckyDrawPageUI>());
        // The server's list gives the order, and moduleTypes drops the types that get no tab.
        // Comparing whole sequences catches a missing tab as well as a misplaced one.
        Assert.Equal(AniversaryData.Inst.Info!.activities.Select(static each => each.type).Where(AniversaryData.moduleTypes.Contains),
            hub.m_Tabs.GetAllBelow<AniversaryTab>().Select(static tab => tab.Info!.type));

        Wait(1);
        Press(Sign<AniversaryTab>(OpenModuleType.WishingDraw));
        // The first page is only hidden when another tab is chosen; coming back must show the same
        // object, not a new one.
        Assert.True(Top<WishingDrawUI>().Owner.Active && !draw.Active);
        Wait(1);
        Press(Sign<AniversaryTab>(OpenModuleType.AniversaryLuckyDraw));
        Assert.Same(draw, hub.SelectedPage);

        Press("Road");
        Top<AniversaryRoadUI>();
        Wait(1);
        Press("Container", Sign<AniversaryRoadItem>(OpenModuleType.AniversaryHistory));
        // Finding the hub above the history shows that the road opened it inside the hub and not
        // as a window of its own.
        Assert.NotNull(Top<Aniversary4HistoryUI>().Owner.GetAbove<AniversaryActivitiesUI>());
    }

    [Fact]
    public void The_memories_can_also_be_seen_on_a_later_visit()
    {
        AniversaryActivitiesUI hub = Enter<AniversaryActivitiesUI>("Anniversary");
        Wait(1);
        Type(Key.Escape);
        Press("Anniversary");
        Top<AniversaryActivitiesUI>();
        Press(Sign<AniversaryTab>(OpenModuleType.AniversaryHistory));
        Wait(1);
        // This hub was fetched on the first visit, so the check relies on the same object serving
        // the second one. An alpha of 1 means that the page has faded in completely.
        Assert.Equal(1, hub.SelectedPage!.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Its_doors_go_with_its_last_day_though_the_lobby_stays_open()
    {
        EnterLobby();
        Until("its draw has a door", static () => Scenes.Find("AnniversaryDraw") is { Active: true });
        // The anniversary is over when the weekday count reaches 7: from weekday 2, five midnights
        // pass.
        for (int days = 7 - Servers.World.Calendar.Weekday; days > 0; days--)
        {
            PassMidnight();
            // The lobby is left running after each midnight, as nothing is pressed that would make
            // it look at the calendar.
            Wait(8);
        }
        // The pattern fails both for a door that is gone and for one that is only inactive, so
        // either will do.
        Assert.False(Scenes.Find("AnniversaryDraw") is { Active: true });
        Assert.Null(AniversaryData.Inst.KnownTime(OpenModuleType.AniversaryLuckyDraw));
    }

    [Fact]
    public void A_page_that_is_open_alone_closes_with_the_anniversary()
    {
        EnterLobby();
        Lobby.GoHome(true);
        // The jump opens the gift page without the hub around it, so the page itself has to notice
        // the end.
        AniversaryActivityUI.JumpModule(OpenModuleType.AniversatyGift, 0);
        Top<NationalDayGiftPageUI>();
        for (int days = 7 - Servers.World.Calendar.Weekday; days > 0; days--) PassMidnight();
        // The player must be told and the page must be gone. If nothing is on top, the second half
        // is null as well and counts as closed.
        Until("it is over", static () => Tip == Localization.EventIsOver && Lobby.Top?.Owner.GetBelow<NationalDayGiftPageUI>() == null);
    }

    [Fact]
    public void An_event_that_has_not_begun_counts_down_and_then_shows_its_page()
    {
        AniversaryActivitiesUI hub = Enter<AniversaryActivitiesUI>("Anniversary");
        // The beginning is put four seconds ahead in the client's data. After 1.5 seconds the
        // countdown must stand in place of a page, and the page must then come without another
        // press.
        AniversaryData.Inst.GetAniversaryInfo(OpenModuleType.AniversaryLuckyDraw)!.time.beginDate = UtcTimeStamp.Now + 4;
        hub.OnEnterUI((int)OpenModuleType.AniversaryLuckyDraw);
        Wait(1.5);
        Assert.Equal((null, true), (hub.SelectedPage, hub.m_ActivityWaiting.m_Container.Active));

        Until("the page is made", () => hub.SelectedPage != null);
        Assert.False(hub.m_ActivityWaiting.m_Container.Active);
        Assert.Equal(OpenModuleType.AniversaryHistory, hub.m_Tabs.GetBelow<AniversaryTab>()!.Info!.type);
    }

    [Fact]
    public void Tickets_from_tasks_are_drawn_and_a_failed_draw_costs_nothing()
    {
        AniversaryLuckyDrawPageUI page = Enter<AniversaryLuckyDrawPageUI>("AnniversaryDraw");
        AniversaryActivitiesUI hub = Top<AniversaryActivitiesUI>();
        int tickets = Me.Amount(c_Ticket);
        Assert.True(page.m_RedpointTask.Active && page.m_RedpointOne.Active);
        Press("GetTickets");
        Press("Get");
        Press("OK");
        Press("Close", Top<DivinationTaskUI>().Owner);
        // The colon keeps a longer number from passing: if 1 is expected, a text ending in ":11"
        // does not end in ":1".
        Until("the ticket is counted", () => page.m_Tickets.Value.EndsWith($":{tickets + 1}", StringComparison.Ordinal));

        // The refusal lasts until the faults are cleared below. In between, the mask must be
        // lifted again, or the hub would stay covered after a failed draw.
        Refuse(c_Draw);
        Press("One");
        Wait(1);
        Assert.False(hub.m_Mask.Active);
        Servers.Faults.Clear();

        // One ticket was earned and the count ends where it began, so the single draw paid with it
        // and this press took none.
        Press("Many");
        Press("One");
        Assert.True(hub.m_Mask.Active);
        int[] shown = Reward();
        // The page shows the prizes in the opposite order to that in which the server granted
        // them, hence the Reverse.
        Assert.Equal(Granted(nameof(AnniversaryBoard)).Select(static prize => prize.itemID).Reverse(), shown);
        Assert.Equal((tickets, false), (Me.Amount(c_Ticket), hub.m_Mask.Active));
    }

    [Fact]
    public void A_task_for_tickets_leads_out_of_the_hub_to_the_modes()
    {
        Enter<AniversaryLuckyDrawPageUI>("AnniversaryDraw");
        Press("GetTickets");
        // The task's button must close the way back to the home by itself; nothing here leaves the
        // hub by hand.
        Press("Goto");
        Until("the modes are seen", static () => StartGameUI.Inst!.m_Objects.Active && Lobby.InHome);
    }

    [Fact]
    public void A_draw_that_ends_while_it_is_open_takes_no_ticket_and_says_so()
    {
        AniversaryLuckyDrawPageUI page = Enter<AniversaryLuckyDrawPageUI>("AnniversaryDraw");
        int tickets = Me.Amount(c_Ticket);
        // Only the server turns to another event, so the open page still offers its button and the
        // refusal has to come from the server's answer.
        Servers.World.Calendar.TurnTo(nameof(OpenModuleType.DogAward), null);
        Press("One");
        Until("it is told", static () => Lobby.Owner.GetAllBelow<Text>().Exists(static text => text.Value == "活动未开启！"));
        Assert.Equal((tickets, false), (Me.Amount(c_Ticket), Top<AniversaryActivitiesUI>().m_Mask.Active));
        // A page that still believed it was drawing would take no further press, so the refusal
        // must end that state too.
        Assert.False(page.IsDrawing());
    }

    [Fact]
    public void The_board_gives_each_crown_and_each_prize_of_the_bag_once_and_names_the_cells_of_what_it_grants()
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            // Enough for the 3000 single draws below at one ticket each.
            me.Grant(c_Ticket, 3000);
            // Of its prizes the player has the frame in the last corner.
            me.info.skinsOwned = [me.info.currentSkin];
            me.info.pendants = [];
            me.info.wings = [];
            me.info.bubbleBoxesOwned = [];
            me.info.headBoxesOwned = [];
            me.Grant(410151);
            AnniversaryBoard board = new(me, Servers.World.Calendar);
            // These cells are read before the first draw, so their hadDrew tells what the player
            // owned at the start: cell 13, by the item granted above. Later state needs a new call
            // of Board, as is done further down.
            AniversaryLotteryDrawInfo[] cells = board.Board().items;
            List<HttpResponseAniversary3Draw> draws = [.. Enumerable.Range(0, 3000).Select(_ => board.Draw(many: false))];

            Assert.Equal((16, 1), (cells.Length, cells[13].hadDrew));
            // Counts how often a draw landed first on each cell: cells 0 and 8 give their prize
            // once, cell 5 pays out six times before it is used up, and cell 13, owned already, is
            // never hit.
            Assert.Equal([1, 6, 1, 0], ((int[])[0, 5, 8, 13]).Select(cell => draws.Count(draw => draw.itemIndex[0] == cell)));
            Assert.True(board.Board().items[5].hadDrew == 1 && draws.Exists(static draw => draw.isCritical != -1)
                && draws.Exists(static draw => draw.itemIndex.Length == 2));
            // Special cells are left out, as their rewards do not follow this rule. For the others
            // a second hit is the cell before the first: a draw on 7 with two indices grants cells
            // 7 and 6. An isCritical other than -1 doubles both counts.
            foreach (HttpResponseAniversary3Draw draw in draws.Where(draw => cells[draw.itemIndex[0]].isSpecial == 0))
                Assert.Equal(draw.itemIndex.Select((_, i) => cells[draw.itemIndex[0] - i])
                    .Select(cell => (cell.dropItemID, cell.count * (draw.isCritical == -1 ? 1 : 2))),
                    draw.rewards.Select(static item => (item.itemID, item.itemCount)));
        });
    }

    [Fact]
    public void The_page_of_all_events_leads_to_the_older_board_and_to_the_room_of_unlimited_fire()
    {
        Enter<AniversaryActivitiesUI>("Anniversary");
        int tickets = Me.Amount(c_Ticket);
        Press("AllEvents");
        // Opening by the label that the player reads also checks that the list names this event.
        Open("蛋糕派对");
        Top<Aniversary3LuckyDrawUI>();
        Wait(2);
        Press("One");
        int[] shown = Reward();
        // The older board is paid with the same ticket, and the one item shown must be the one
        // granted under its own name.
        Assert.Equal((Granted(nameof(BirthdayBoard)).Single().itemID, tickets - 1), (shown.Single(), Me.Amount(c_Ticket)));

        Press("OK");
        // Going home closes the board and the hub, so the second event is reached by the same road
        // from the start.
        Lobby.GoHome(true);
        Press("Anniversary");
        Press("AllEvents");
        Open("无限火力");
        Press("Start", Top<AniversaryGamePlayPageUI>().Owner);
        Assert.Equal(SpecialGameType.UNLIMIT_FIRE, Top<TeamBRRoomUI>().GetSpecialType());
    }

    [Fact]
    public void The_reels_are_free_then_half_price_and_their_points_buy_a_skin()
    {
        // A lucky combination would present its skin between two turns.
        LocalResources.GetDrawOdds(nameof(Reels))[0].Weight = 0;
        Enter<AniversaryActivitiesUI>("Anniversary");
        int before = Diamonds;
        Press("AllEvents");
        Open("好运三连");
        Aniversary3SkinResaleUI page = Top<Aniversary3SkinResaleUI>();
        foreach (string button in (string[])["Free", "Half", "Once"])
        {
            Press(button, page.Owner);
            // Only the half-price turn asks before it takes diamonds; the other two go straight to
            // the reward.
            if (button == "Half") Press("Yes");
            Reward();
            SkinResaleDiamondDrawActivityTableInfo won = LocalResources.AniversaryDiamondDrawActivityTable.Get(Granted("AnniversaryReels")[0].itemID);
            // The table counts its symbols from 1 and the reels their states from 0: a combination
            // of 3 stands on state 2.
            Assert.Equal(won.Combination, page.m_Reels.m_SlotMachines.Select(static reel => reel.m_Item.State + 1));
            Lobby.GoBack();
        }
        // A turn costs 30 diamonds: nothing for the first, 15 at half price and 30 for the third
        // make 45.
        Assert.Equal(before - 45, Diamonds);

        ChangeAccount(static me =>
        {
            me.Run("AnniversaryReels").Add("points", 150);
            // The skin is taken away in case the player has it, so that owning it at the end can
            // only come from the purchase.
            me.info.skinsOwned = Array.FindAll(me.info.skinsOwned, static skin => skin.skinID != 12615);
        });
        Press("PointStore");
        Aniversary3PointsStoreUI store = Top<Aniversary3PointsStoreUI>();
        Wait(1);
        // The store takes the item's number, whose last digit is not part of the skin's: 126154 /
        // 10 is 12615.
        store.OnItemClick(126154);
        Press("Yes");
        Reward();
        Until("the points are spent", () => store.m_Points.Value == "3");
        Assert.True(Me.OwnsSkin(12615));
    }

    [Fact]
    public void A_full_bar_of_the_reels_brings_the_skin_that_is_missing()
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            IdBasedList<SkinResaleDiamondDrawActivityTableInfo> table = LocalResources.AniversaryDiamondDrawActivityTable;
            SkinResaleDiamondDrawActivityTableInfo[] skins = [.. table.Where(static row => row.GreatLucky == 1)];
            foreach (SkinResaleDiamondDrawActivityTableInfo row in skins) me.Grant(row.Awards1);
            foreach (SkinResaleDiamondDrawActivityTableInfo missing in skins)
            {
                // With one skin missing and the bar filled to LuckyAt, the next turn leaves no
                // choice, so the row expected is known although turns are drawn by chance. Integer
                // division turns the item's number into the skin's.
                me.info.skinsOwned = Array.FindAll(me.info.skinsOwned, skin => skin.skinID != missing.Awards1[0].itemID / 10);
                me.Run("AnniversaryReels").Add("luck", Reels.LuckyAt);
                Assert.Equal(missing.Id, new Reels(Servers.World, "AnniversaryReels", table, isFirstFamily: true).Turn(1).awards[0].awardID);
            }
        });
    }

    [Fact]
    public void The_reels_winners_are_as_seldom_lucky_as_the_odds_say_and_the_player_is_among_them()
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            // Each name has winners of its own.
            Reels[] draws = [.. Enumerable.Range(0, 100).Select(i =>
                new Reels(Servers.World, $"Reels {i}", LocalResources.AniversaryDiamondDrawActivityTable, isFirstFamily: true))];
            int lucky = draws.Sum(static reels => reels.Winners().awards.Count(static win =>
                LocalResources.AniversaryDiamondDrawActivityTable.Get(win.drawID).GreatLucky == 1));
            // The lucky wins are summed over a hundred lists, as a single list has too few to
            // judge. The range is wide because only the rough rate matters.
            Assert.InRange(lucky, 15, 100);

            // The player turns only after the count above, so that this win cannot add to it; the
            // list is then read anew.
            int won = draws[0].Turn(1).awards[0].awardID;
            Assert.Contains(draws[0].Winners().awards, win => (win.roleID, win.drawID) == (me.roleID, won));
        });
    }

    /// <summary>
    /// The page of all events must be on top. Single makes the test fail if no button, or more than
    /// one, carries the name.
    /// </summary>
    void Open(string name)
    {
        AniversaryActivityUI page = Top<AniversaryActivityUI>();
        Wait(1);
        Press(page.Owner.GetAllBelow<AniversaryActivityBtn>().Single(button => button.m_ActivityName.Value == name).Owner);
    }

    /// <summary>The hours count from a midnight; the window lasts two days more.</summary>
    [Theory]
    [InlineData(20, 22, 45, true), InlineData(20, 22, 44, false), InlineData(20, 22, 47, false), InlineData(20, 22, 93, false)]
    [InlineData(22, 26, 25, true), InlineData(22, 26, 47, true), InlineData(22, 26, 36, false)]
    public void A_mode_is_open_between_the_two_times_of_day_of_its_window(int from, int to, int now, bool isOpen)
    {
        const int Hour = UtcTimeStamp.HOURSECOND;
        // Read before the clock is moved below, as it depends on the present day.
        int midnight = UtcTimeStamp.GetDayBegin(UtcTimeStamp.Now);
        Date = DateTime.UnixEpoch.AddSeconds(midnight + now * Hour);
        // For 20 to 22 the window runs from hour 20 to hour 70. Hour 45 is 21:00 on the second day
        // and open; 44 is 20:00 sharp and still closed, 47 is 23:00, and 93 is 21:00 again but
        // after the window. For 22 to 26 the open time crosses midnight, so hour 25, one in the
        // morning, is open and noon at 36 is not.
        Assert.Equal(isOpen, AniversaryGamePlayPageUI.CheckTime(new(midnight + from * Hour, midnight + (48 + to) * Hour)));
    }

    [Fact]
    public void The_game_halls_number_is_registered_once_and_a_refused_one_can_be_corrected()
    {
        Restart(new Scenario { Channel = "VARIZA" });
        StartGame();
        Wait(2);
        Lobby.GoHome(true);
        Press("MenuButton");
        Press("HallPlayers");
        Press("Prizes", Top<VARizaPlayerUI>().Owner);
        Press("RegisterNow");
        VARizaPlayerMessageUI form = Top<VARizaPlayerMessageUI>();
        // The short number is refused and the form stays, so the second one goes into the same
        // form.
        foreach (string number in (string[])["123", "98765432101"])
        {
            form.m_Input.Value = number;
            Press("Send", form.Owner);
            Wait(.5);
        }
        Press("RegisterNow");
        form = Top<VARizaPlayerMessageUI>();
        // Opened again, the form shows the number that the server kept and cannot be edited, which
        // is how it is registered only once.
        Assert.Equal(("98765432101", "98765432101", false), (Me.hallNumber, form.m_Input.Value, form.m_Input.Interactable));
    }

    [Fact]
    public void Tickets_are_bought_for_what_the_counter_says()
    {
        Enter<AniversaryLuckyDrawPageUI>("AnniversaryDraw");
        (int tickets, int diamonds) = (Me.Amount(c_Ticket), Me.info.diamonds);
        Press("GetTickets");
        DivinationTaskUI counter = Top<DivinationTaskUI>();
        // One step raises the count from 1 to 2, so 40 diamonds are asked, 20 for each ticket.
        counter.m_NumInput!.OnAdd();
        Assert.Equal("40", counter.m_DiamondCount!.Value);
        Press("Buy", counter.Owner);
        // Two tickets of one kind are shown as a single reward; the amount is checked on the
        // account.
        Assert.Equal([c_Ticket], Reward());
        Assert.Equal((tickets + 2, diamonds - 40), (Me.Amount(c_Ticket), Me.info.diamonds));
    }
}
