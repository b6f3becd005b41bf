/*
 * Plays the guided tour of a new home step by step and checks at each that the finger shows the
 * right one. EnterNewHome sets the stage by taking the home away, opening it again and clearing
 * the marks of the tour. Follow, PressUnderFinger and Shop then each wait for a step through
 * Expect before they press, so the order of the calls is the order of the tour. A finished step
 * leaves a mark in NewPlayerGuideManager, and other tests set or clear those marks to start in the
 * middle.
 */
using Engine;
using Game;
using GameMessages;
using static Game.GuideType;

namespace Tests;

/// <summary>A newcomer follows the finger through the room, the shop, the plantation and a neighbour's garden.</summary>
public class HomeTourTests : RoomTest
{
    /// <summary>
    /// The range leaves out Homeland2_Open itself and takes in Homeland2_Help. The six steps taken
    /// out again are not walked through here, so they must not be expected among the marks at the
    /// end.
    /// </summary>
    static readonly GuideType[] s_Steps = [.. Enum.GetValues<GuideType>().Where(static step => step is > Homeland2_Open and <= Homeland2_Help).Except(
        [Homeland2_AddWishList, Homeland2_ConfirmAddWishList, Homeland2_FurnitureTab, Homeland2_WishList, Homeland2_Expand, Homeland2_ConfirmExpand])];

    [Fact]
    public void The_tour_leads_through_furnishing_two_purchases_a_harvest_and_a_visit()
    {
        EnterNewHome();
        // Counted before the first purchase. Each of the two visits to the shop has to add one new
        // kind.
        int kinds = HomelandManager.GetOwnedFurnitureTypeCount();

        Follow(Homeland2_WareHouse, "Store");
        PressUnderFinger(Homeland2_ThemeTab);
        PressUnderFinger(Homeland2_PutFurniture);
        // This step asks for a move, not a press, so it is only expected, and MoveTo fulfils it.
        Expect(Homeland2_PutFurniture_2);
        MoveTo(6, 6);
        Follow(Homeland2_PutFurniture_3, "PutButton");
        Follow(Homeland2_Save, "Save");
        Shop(Homeland2_OpenStore, Homeland2_WallDecoTab, "Kind5", Homeland2_FurnitureBuy, Homeland2_ConfirmBuy, Homeland2_CloseStore);
        Follow(Homeland2_GotoPlant, "Plantation");
        Follow(Homeland2_OpenPlant, "ContrlButton");
        Expect(Homeland2_Plant);
        Press(PlantationMainUI.Inst!.Owner.GetBelow<WarehouseItem>()!.Owner);
        Follow(Homeland2_ClosePlant, "Finish");
        Follow(Homeland2_Harvest, "HarvestButton");
        Follow(Homeland2_BacktoHomeland, "GoHome");
        UntilShown(LocalDataCenter.MyRoleID);
        // LoseHome set gogok to 0, so whatever is there now came from the harvest.
        Assert.True(LocalPlayerDatabase.PlayerInfo!.gogok > 0, "the first harvest is something to furnish with");
        Shop(Homeland2_OpenStore2, Homeland2_DecTab2, "Kind6", Homeland2_FurnitureBuy2, Homeland2_ConfirmBuy2, Homeland2_CloseStore2);
        Follow(Homeland2_WareHouse2, "Store");
        PressUnderFinger(Homeland2_PutFurniture2);
        Follow(Homeland2_PutFurniture2_2, "PutButton");
        Follow(Homeland2_Save2, "Save");

        Follow(Homeland2_SocialList, "Neighbours");
        Follow(Homeland2_ClickNPC, "Npc");
        UntilShown(HomelandUI.NpcRoleID);
        // A pile that is swept out of turn doesn't hold the tour up.
        Press("Junk1");
        // Pile 1 is already gone, so the finger goes from pile 0 straight to pile 2.
        PressUnderFinger(Homeland2_Sweep0);
        PressUnderFinger(Homeland2_Sweep2);
        Follow(Homeland2_BackHome, "GoHome");
        UntilShown(LocalDataCenter.MyRoleID);
        Follow(Homeland2_Help, "Help");

        // What the neighbour's thanks bring is kept.
        int experience = LocalDataCenter.GetParam(LocalPlayerDatabase.PlayerInfo!.publicInfo, PublicParamType.HomelandExp);
        // Changes nothing. It is the way to look into the servers' account, which must agree with
        // the client's number.
        ChangeAccount(me => Assert.Equal(experience, me.Param(PublicParamType.HomelandExp)));
        Assert.Equal(kinds + 2, HomelandManager.GetOwnedFurnitureTypeCount());
        Assert.All(s_Steps, static step => Assert.True(NewPlayerGuideManager.GetMark(step), $"{step}"));
    }

    [Fact]
    public void An_interrupted_tour_begins_again_at_the_last_door()
    {
        // Each row marks some steps as done and names the step at which the tour goes on after
        // leaving and entering. Marks are not cleared between rows, so they add up and the order
        // of the rows matters. Furniture put down without Save, for instance, leads back to the
        // warehouse, while a confirmed purchase leads on to the plantation.
        EnterNewHome();
        (GuideType[] Done, GuideType Next)[] interruptions =
        [
            ([Homeland2_WareHouse, Homeland2_ThemeTab, Homeland2_PutFurniture, Homeland2_PutFurniture_2, Homeland2_PutFurniture_3], Homeland2_WareHouse),
            ([Homeland2_Save, Homeland2_OpenStore, Homeland2_WallDecoTab], Homeland2_OpenStore),
            ([Homeland2_FurnitureBuy, Homeland2_ConfirmBuy], Homeland2_GotoPlant),
            ([Homeland2_GotoPlant, Homeland2_OpenPlant], Homeland2_GotoPlant),
            ([Homeland2_GotoPlant, Homeland2_Plant, Homeland2_Harvest], Homeland2_OpenStore2),
            ([Homeland2_OpenStore2, Homeland2_DecTab2, Homeland2_FurnitureBuy2], Homeland2_OpenStore2),
            ([Homeland2_ConfirmBuy2, Homeland2_WareHouse2, Homeland2_ThemeTab2, Homeland2_PutFurniture2, Homeland2_PutFurniture2_2], Homeland2_WareHouse2),
            ([Homeland2_Save2, Homeland2_SocialList, Homeland2_ClickNPC, Homeland2_Sweep0], Homeland2_SocialList),
        ];
        foreach ((GuideType[] done, GuideType next) in interruptions)
        {
            foreach (GuideType step in done) NewPlayerGuideManager.SetMark(step);
            Lobby.GoHome(true);
            Enter();
            Expect(next);
        }
    }

    [Fact]
    public void Whoever_leaves_the_tours_neighbour_by_the_arrow_finds_all_friends_in_the_list()
    {
        EnterNewHome();
        // Marks the tour as done up to the neighbour's part, so it starts at the list of
        // neighbours. That part and the help stay open.
        foreach (GuideType step in s_Steps.Where(static step => step is not (>= Homeland2_SocialList and <= Homeland2_BackHome or Homeland2_Help)))
            NewPlayerGuideManager.SetMark(step);
        Follow(Homeland2_SocialList, "Neighbours");
        Follow(Homeland2_ClickNPC, "Npc");
        UntilShown(HomelandUI.NpcRoleID);
        Assert.All(Home.m_OwnerDoors, static door => Assert.False(door.Active, door.Name));
        Assert.False(HomelandUI.Inst!.m_PlayerSpaceButton.Owner.Get<Button>()!.Enabled);
        int sweeps = HomelandUI.Inst!.SweepsLeft!.Value;
        Press("Junk1");
        Wait(.5);
        // On the tour a pile swept out of turn must not use up one of the day's sweeps.
        Assert.Equal(sweeps, HomelandUI.Inst.SweepsLeft);
        // Leaves by the arrow instead of the step that leads home. The list must not stay narrowed
        // to the tour's neighbour.
        Press("Back");
        Enter();
        Press("Neighbours");
        Wait(.5);
        Assert.True(HomelandSocial.HomeLandSocialRanksUI.Inst!.m_FriendList.Active);
    }

    [Fact]
    public void With_enough_materials_the_tour_leads_to_a_new_plot()
    {
        EnterWith();
        // With two plots there already, the new one is at index 2.
        ChangeAccount(static me => me.plots = [new(), new()]);
        NewPlayerGuideManager.ClearMark([Homeland2_Assart, Homeland2_AssartConfirm]);
        Press("Plantation");
        Follow(Homeland2_Assart, "Offer");
        Follow(Homeland2_AssartConfirm, "Item");
        Until("the plot is open", static () => PlantationMainUI.Inst!.Plots[2].State == GameMessages.HomelandPlantedItemState.Empty);
        Assert.True(NewPlayerGuideManager.GetMark(Homeland2_AssartConfirm));
    }

    [Fact]
    public void Who_moves_in_by_the_task_to_harvest_is_welcomed_and_shown_around()
    {
        LoseHome();
        // Homeland2_Open is cleared as well, since this test begins before the home is opened.
        NewPlayerGuideManager.ClearMark([Homeland2_Open, .. s_Steps]);
        LocalPlayerDatabase.RefreshPlayerInfo();
        // The client has to learn of the loss before the jump, or it would go to a home that it
        // still believes open.
        Until("the player knows of no home", static () => !LocalPlayerDatabase.IsOpenHomeland);
        JumpModuleManager.TaskJumpClick(OpenModuleType.Homeland, 2);
        // The welcome comes first and has to be closed before the finger can show the warehouse.
        Top<HomelandFirstRewardUI>();
        Lobby.GoBack();
        Expect(Homeland2_WareHouse);
    }

    /// <summary>As somebody who was given a home a moment ago.</summary>
    void EnterNewHome()
    {
        LoseHome();
        // OpenHome comes after LoseHome, so the player has just what a new home brings.
        ChangeAccount(static me => me.OpenHome());
        ModuleStatusTip.Inst!.RefreshStatus();
        Enter();
        NewPlayerGuideManager.ClearMark(s_Steps);
    }

    void LoseHome()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // Drops the furniture and also what the plantation table knows, so that neither
            // earlier purchases nor earlier harvests get into the counts.
            me.counts = me.counts.Where(static item => HomelandManager.ShopKey(item.Key) == 0
                && LocalResources.HomelandPlantationTable.Find(item.Key) == null).ToDictionary();
            me.homeSize = HomelandAreaSize.None;
            me.homeLayout = "";
            me.wishes = [];
            // Grades 1 to 20 count as taken, so that no waiting award opens a page in the tour's
            // way.
            me.homeGradeAwards = [.. Enumerable.Range(1, 20)];
            me.info.gogok = 0;
            me.SetParam(PublicParamType.HomelandExp, 0);
        });
    }

    /// <summary>
    /// One round through the shop: enter, choose the tab, buy the lead card, pay in coins, take the
    /// purchase and leave. The steps differ between the first and second round, so they are passed
    /// in.
    /// </summary>
    void Shop(GuideType enter, GuideType choose, string tab, GuideType buy, GuideType pay, GuideType leave)
    {
        Follow(enter, "Shop");
        Follow(choose, tab);
        Expect(buy);
        Press(OnTop<HomeLandShopMainUI>()!.m_Category.m_Lead.m_BuyButton);
        Follow(pay, "CoinBtn");
        Press("OK");
        Follow(leave, "Back");
        Wait(.5);
    }

    /// <summary>
    /// Presses a button by its name once the step is shown. PressUnderFinger instead takes the
    /// target from the guide itself, for things without a fixed name.
    /// </summary>
    void Follow(GuideType step, string button)
    {
        Expect(step);
        Press(button);
    }

    void PressUnderFinger(GuideType step)
    {
        Expect(step);
        // Single fails when the step has no guide in the scene or more than one.
        Press(Scenes.GetAll<NewPlayerGuideCtrl>().Single(guide => guide.m_GuideType == step).m_Target!);
    }

    void Expect(GuideType step)
    {
        // Gives the finger a second to appear after the last press. Other guides may be showing
        // beside the expected one.
        Wait(1);
        Assert.Contains(step, Scenes.GetAll<NewPlayerGuideCtrl>().Where(static guide => guide.m_Showing).Select(static guide => guide.m_GuideType));
    }
}
