/*
 * Plays the plantation page by presses, drags and taps, then compares the plots shown and the
 * player's counts with the tables. Most tests start with Open, which writes the plots into the
 * account before the page is opened. Growth is therefore set up by putting plantedAt into the
 * past, with only the last seconds waited for. Until waits for a state to come about, while Wait
 * lets a fixed time pass where an answer or a movement has to finish.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;
using static GameMessages.HomelandPlantedItemState;

namespace Tests;

/// <summary>A player sows, waits, harvests and arranges.</summary>
public class PlantationTests : RoomTest
{
    /// <summary>
    /// The first three are item IDs as used in plots and tables; c_Harvest is no item but what
    /// Refuse takes to make the harvest fail.
    /// </summary>
    const int c_Tulip = 820002, c_Sunflower = 820003, c_Sculpture = 821001, c_Harvest = 31003;

    static PlantationMainUI Page => PlantationMainUI.Inst!;
    /// <summary>
    /// Only the first three of the nine plots, the ones that Open makes usable; 0 stands for an
    /// empty one.
    /// </summary>
    static int[] Plants => [.. Page.Plots.Take(3).Select(static plot => plot.DataInfo.itemID)];

    [Fact]
    public void What_ripens_while_the_player_stays_in_the_lobby_is_told_of_on_the_door()
    {
        EnterLobby();
        ChangeAccount(static me => me.plots.ForEach(static plot => plot.plantedAt = UtcTimeStamp.LocalNow()));
        EnterLobby();
        SceneObject badge = Scenes.GetAll<HomelandButton>().Single().m_Tips[1];
        Assert.False(badge.Active);
        // Seven days are taken off one plot in the account alone. The player does nothing, so the
        // badge has to light up without a press or a change of page.
        ChangeAccount(static me => me.plots[0].plantedAt -= UtcTimeStamp.DAYSECOND * 7);
        Until("the door tells of the harvest", () => badge.Active, seconds: 180, frame: .1);
    }

    [Fact]
    public void A_missing_seed_is_bought_and_sown_into_the_chosen_plot()
    {
        Open(static me => me.counts.Remove(c_Tulip));
        Press(Page.Plots[1].Owner);
        Press(Page.m_Seeds.GetAllBelow<QuickPlantButton>().Single(static seed => seed.ItemID == c_Tulip).Owner);
        Press("CoinBtn");
        Press("OK");
        Until("it is sown", static () => Page.Plots[1].State == Initial);
        Assert.Equal([0, c_Tulip, 0], Plants);
        // The stock was removed beforehand, so one used out of a total of one means that a single
        // seed was bought and that it is the one in the ground.
        Assert.Equal((1, 1), (GetPlantedItem(c_Tulip)!.usedItemCount, GetPlantedItem(c_Tulip)!.totalItemCount));
    }

    [Fact]
    public void A_seed_from_the_shop_is_in_stock_and_paid_for()
    {
        Open(static me => me.counts.Remove(c_Tulip));
        int gold = PlayerInfo!.gold;
        Press(Page.Plots[1].Owner);
        Page.OnShopClicked();
        HomeLandShopMainUI shop = Top<HomeLandShopMainUI>();
        // The shop wants the place in the current page's list, not the item ID. FindIndex yields
        // -1 if the tulip is not on that page.
        shop.OnClickedBuyItem(shop.m_CurrentPageData.FindIndex(static entry => entry.Id == c_Tulip));
        Press("CoinBtn");
        Press("OK");
        // The shop being on top is not enough: the gold is compared next, so requests still under
        // way must have ended.
        Until("the shop is back", static () => OnTop<HomeLandShopMainUI>() != null && GameHttpManager.Inst!.IsIdle);
        Assert.Equal(gold - LocalResources.HomeLandShopInfoTable.Get(c_Tulip).CoinPrice, PlayerInfo.gold);
        PressEscape();
        Assert.False(Page.m_Seeds.GetAllBelow<QuickPlantButton>().Single(static seed => seed.ItemID == c_Tulip).m_Buy.ActiveSelf);
    }

    [Fact]
    public void A_plant_ripens_by_itself_and_is_harvested_also_after_a_failure()
    {
        HomelandPlantationItemInfo tulip = LocalResources.HomelandPlantationTable.Get(c_Tulip);
        // Leaves 8 seconds until ripeness. Sculpture 0 means that nothing shortens the growth, so
        // the table's MaturationTime holds as it is and the plant starts out past its half.
        Open(me => (me.sculpture, me.plots[2]) = (0, new Plot { itemID = c_Tulip, plantedAt = UtcTimeStamp.LocalNow() - tulip.MaturationTime + 8 }));
        Assert.Equal(Metaphase, Page.Plots[2].State);
        Until("it is ripe", static () => Page.Plots[2].State == Mature);

        int wood = PlayerInfo!.gogok;
        // The first press meets a refusal and the second, after the faults are cleared, must work.
        // The yield is expected once, so the failed try may neither use up the plant nor add wood.
        Refuse(c_Harvest);
        Press("HarvestButton");
        Wait(.5);
        Servers.Faults.Clear();
        Press("HarvestButton");
        Wait(1.5);
        Assert.Equal((wood + tulip.TurnoutMax, Initial, false), (PlayerInfo.gogok, Page.Plots[2].State, Page.m_HarvestButton.Active));
    }

    [Fact]
    public void What_is_ripe_stays_ripe_beside_another_sculpture()
    {
        HomelandPlantationItemInfo tulip = LocalResources.HomelandPlantationTable.Get(c_Tulip);
        // The sculpture that shortens growth the most. One plant is just ripe and one just half
        // grown by its reckoning; under a sculpture that shortens less, the same plantedAt would
        // fall short of both, yet the states must stay.
        HomelandPlantationSulptureInfo fountain = LocalResources.PlantationSulptureTable.MaxBy(static row => row.CdWeaken)!;
        int half = tulip.SecondsToHalf(fountain);
        Open(me =>
        {
            me.sculpture = fountain.Id;
            me.plots[0] = new Plot { itemID = c_Tulip, plantedAt = UtcTimeStamp.LocalNow() - tulip.SecondsToRipe(fountain) };
            me.plots[1] = new Plot { itemID = c_Tulip, plantedAt = UtcTimeStamp.LocalNow() - half };
        });
        Page.SetSculpture(c_Sculpture);
        Until("it stands", static () => HomePlantInfo!.sculputureInfo.itemID == c_Sculpture);
        Wait(.5);
        Assert.Equal([Mature, Metaphase], Page.Plots.Take(2).Select(static plot => plot.State));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void The_task_to_harvest_leads_to_the_plants(int pages)
    {
        EnterLobby();
        // The home may be open already, with others above it.
        foreach (OpenModuleType page in new[] { OpenModuleType.Homeland, OpenModuleType.MySpace, OpenModuleType.Garderobe }.Take(pages))
        {
            JumpModuleManager.Inst!.JumpModule(page);
            Wait(1);
        }
        TimeLimitedTaskTableInfo task = LocalResources.TimeLimiedTaskTable.Get((int)Deed.Harvest);
        JumpModuleManager.TaskJumpClick(task.ModuleType, task.SubModuleId);
        // The current page is asked for first, because Page has no instance to read before the
        // plantation has been opened.
        Until("the plants are there", static () => Lobby.IsCurrentPage<PlantationMainUI>() && Page.Plots.Count > 0);
    }

    [Fact]
    public void A_plant_grows_while_the_computer_sleeps()
    {
        Open(static me => me.plots[0] = new Plot { itemID = c_Tulip, plantedAt = UtcTimeStamp.LocalNow() });
        Assert.Equal(Initial, Page.Plots[0].State);
        // The clock leaps a day in one go instead of running there frame by frame, so growth must
        // follow the time of day and not the frames played.
        Date = Engine.Clock.Utc().AddDays(1);
        Until("it is ripe", static () => Page.Plots[0].State == Mature);
    }

    [Fact]
    public void A_plant_that_is_more_than_half_grown_loses_no_time_by_a_harvest()
    {
        HomelandPlantationItemInfo tulip = LocalResources.HomelandPlantationTable.Get(c_Tulip);
        int half = tulip.SecondsToHalf(null);
        Open(me => (me.sculpture, me.plots[2]) = (0, new Plot { itemID = c_Tulip, plantedAt = UtcTimeStamp.LocalNow() - half - 100 }));
        int wood = PlayerInfo!.gogok;
        Press("HarvestButton");
        Wait(1.5);
        Assert.Equal((wood + tulip.Turnout, Initial), (PlayerInfo.gogok, Page.Plots[2].State));
        // The plant was 100 seconds past its half. Harvesting sets it back to a seedling but
        // credits those 100, so half - 100 remain until the next half; the further 10 allow for
        // the time the test itself takes.
        Assert.InRange(Page.Plots[2].DataInfo.timeLeft, half - 110, half - 100);
    }

    [Fact]
    public void Plants_are_moved_by_dragging_and_removing_one_spares_the_sculpture()
    {
        Open(static me => me.plots[0] = new Plot { itemID = c_Sunflower, plantedAt = UtcTimeStamp.LocalNow() });
        Press("ContrlButton");
        // Plot 8 is shown but not among the three opened ones, so the plant has to stay where it
        // was. The next drag, to the open plot 2, must succeed.
        Drag(0, 8);
        Assert.Equal([c_Sunflower, 0, 0], Plants);
        Drag(0, 2);
        Assert.Equal([0, 0, c_Sunflower], Plants);

        // The sculpture is selected first, so that removing a plant right afterwards would show if
        // it took the sculpture instead.
        Press(Page.m_SulptureUI.Owner);
        Assert.True(Page.m_SulptureClearButton.Active);
        Press("Finish");
        Press("Eliminate");
        Press(Page.Plots[2].Owner);
        Wait(.5);
        Assert.Equal([0, 0, 0], Plants);
        Assert.Equal(c_Sculpture, HomePlantInfo!.sculputureInfo.itemID);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_a_removed_plant_bore_is_harvested_with_it(bool leaves)
    {
        Open(static me =>
        {
            me.sculpture = 0;
            // plantedAt keeps its default; the yield expected at the end is TurnoutMax, that of a
            // ripe plant.
            me.plots[0] = new Plot { itemID = c_Tulip };
        });
        int wood = PlayerInfo!.gogok;
        Press("Eliminate");
        PlantationItem plant = Page.Plots[0];
        if (leaves)
        {
            // The fruit is read while the plot still holds the plant, for comparison with the tip
            // shown after leaving. GoHome follows the selection with no frame between, so the
            // harvest has to be told of outside the page.
            ItemInfo fruit = plant.Fruit;
            plant.OnSelect();
            Lobby.GoHome(true);
            UntilToldAtHome(fruit.itemID);
            Assert.EndsWith($"x{fruit.itemCount}", Tip);
        }
        else Press(plant.Owner);
        Wait(.5);
        // Plants reads the open page, so it can be compared only where the player has stayed. The
        // wood must have arrived either way.
        if (!leaves) Assert.Equal([0, 0, 0], Plants);
        Assert.Equal(wood + LocalResources.HomelandPlantationTable.Get(c_Tulip).TurnoutMax, PlayerInfo.gogok);
    }

    [Fact]
    public void Plots_are_opened_as_far_as_the_grade_allows()
    {
        // These points allow a fourth plot and no more: index 3 opens, and the second offer only
        // answers with a tip naming 4.
        Open(static me => me.SetParam(PublicParamType.HomelandExp, 300));
        Press("Offer");
        Press("Item2");
        Until("it is open", static () => Page.Plots[3].State == Empty);
        Wait(4);
        Press("Offer");
        Assert.Equal(StringUtility.Format(Localization.ExpandNone, 4), Tip);
    }

    [Fact]
    public void A_seedling_counts_the_time_until_it_is_ripe_and_escape_ends_a_mode_first()
    {
        HomelandPlantationItemInfo tulip = LocalResources.HomelandPlantationTable.Get(c_Tulip);
        Open(me =>
        {
            me.sculpture = 0;
            me.plots[0] = new Plot { itemID = c_Tulip, plantedAt = UtcTimeStamp.LocalNow() };
        });
        // A seedling's timeLeft runs only to its half, so the other half of MaturationTime is
        // added to get the time until it is ripe.
        string name = LocalResources.DropItemTable.Get(c_Tulip).Name, left = UITimeText.GetFormatTime(Page.Plots[0].DataInfo.timeLeft + tulip.MaturationTime / 2, "");
        Assert.Equal($"{name}\n{StringUtility.Format(Localization.PlantationTipTime, left)}", PlantationItemTips.Describe(Page.Plots[0].DataInfo));

        foreach (string mode in (string[])["ContrlButton", "Eliminate"])
        {
            Press(mode);
            PressEscape();
            // Escape may end the mode only; the page itself must still be on top, as it must after
            // the seed list is closed below.
            Assert.False(PlantationMainUI.m_ContrlModel || PlantationMainUI.m_EliminateSelect);
            Assert.Same(Page.Owner, Lobby.Top!.Owner);
        }
        Page.ShowQuickPlant(Page.Plots[1]);
        PressEscape();
        Assert.False(Page.m_QuickPlant.ActiveSelf);
        Assert.Same(Page.Owner, Lobby.Top!.Owner);
    }

    [Fact]
    public void What_a_finger_taps_tells_of_itself_until_something_else_is_tapped()
    {
        Open(static me =>
        {
            me.sculpture = c_Sculpture;
            me.plots[0] = new Plot { itemID = c_Tulip, plantedAt = UtcTimeStamp.LocalNow() };
        });
        Assert.Equal((true, false), Tap(Page.Plots[0].Owner));
        Assert.Equal((false, true), Tap(Page.m_SulptureUI.Owner));
        // Plot 8 is not open and has nothing to tell, so tapping it only closes the tip before it.
        Assert.Equal((false, false), Tap(Page.Plots[8].Owner));

        (bool Plant, bool Sculpture) Tap(Engine.SceneObject thing)
        {
            // The pointer finds the spot on the screen, the touch takes it over, and the mouse is
            // then moved off the screen so that a hovering mouse cannot be what shows the tip.
            Point(thing);
            Device.Input.Touches.Add((0, Device.Input.Mouse));
            Device.Input.Mouse = new(-50, -50);
            Step(4);
            Device.Input.Touches.Clear();
            Wait(.5);
            return (Page.m_Tips.Owner.Active, Page.m_SulptureUI.m_Tips.Owner.Active);
        }
    }

    [Fact]
    public void A_sculpture_lists_only_what_it_improves()
    {
        EnterLobby();
        // Shares become percentages, .125 giving 12.5% and .1 giving 10%. The fields left at their
        // default get no line.
        Assert.Equal("小蛇\n产量+12.5%\n成熟加快10%", SulptureItemTips.Describe("小蛇", new() { TurnoutAddition = .125f, CdWeaken = .1f }));
    }

    /// <summary>With three empty plots.</summary>
    void Open(Action<Account> change)
    {
        // The change runs after the three empty plots are set, so it may replace any of them, and
        // before the page is opened, so the page shows the result. The page has nine plots in any
        // case.
        EnterWith();
        ChangeAccount(me =>
        {
            me.plots = [new(), new(), new()];
            change(me);
        });
        Press("Plantation");
        Until("the plots are there", static () => PlantationMainUI.Inst?.Plots.Count == 9);
        Wait(.6);
    }

    void Drag(int from, int to)
    {
        Point(Page.Plots[from].Owner);
        // A step passes before and after the button goes down, so that the press is seen on the
        // first plot and not on the way to the second.
        Step();
        Device.Input.Left = true;
        Step();
        Point(Page.Plots[to].Owner);
        Step(2);
        LetGo();
    }
}
