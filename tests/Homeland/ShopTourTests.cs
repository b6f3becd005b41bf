/*
 * Checks the guided tour of the homeland from a fresh account: two purchases, a planting and a
 * harvest, then a second lesson that opens a new plot. Each test first puts the account and the
 * guide marks into a known state, because a lesson that is already marked would not show again.
 * Shop and Follow then play the steps, and Expect holds the test up until the wanted finger is on
 * the screen. The steps build on each other, so one that doesn't show ends the test at that point.
 */
using Engine;
using Game;
using static Game.GuideType;

namespace Tests;

/// <summary>A newcomer follows the finger through the shop and the plantation.</summary>
public class ShopTourTests : RoomTest
{
    /// <summary>
    /// The lessons in the order in which the tour shows them. The same list clears the marks before
    /// the tour and proves afterwards that all were set, so a step left out here would be neither
    /// reset nor checked.
    /// </summary>
    static readonly GuideType[] s_Steps =
    [
        Homeland2_WallDecoTab, Homeland2_FurnitureBuy, Homeland2_ConfirmBuy, Homeland2_CloseStore, Homeland2_OpenPlant, Homeland2_Plant,
        Homeland2_ClosePlant, Homeland2_Harvest, Homeland2_BacktoHomeland, Homeland2_DecTab2, Homeland2_FurnitureBuy2, Homeland2_ConfirmBuy2,
        Homeland2_CloseStore2,
    ];

    [Fact]
    public void The_tour_leads_through_two_purchases_and_a_harvest()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // Drops the furniture sold in the shop and the plantation's items from the account, so
            // that what the tour buys is new to it.
            me.counts = me.counts.Where(static item => HomelandManager.ShopKey(item.Key) == 0
                && LocalResources.HomelandPlantationTable.Find(item.Key) == null).ToDictionary();
            (me.homeSize, me.homeLayout, me.wishes, me.homeGradeAwards) = (HomelandAreaSize.None, "", [], [.. Enumerable.Range(1, 20)]);
            me.OpenHome();
        });
        ModuleStatusTip.Inst!.RefreshStatus();
        Enter();
        NewPlayerGuideManager.ClearMark(s_Steps);
        // Counted after the account was changed. The two purchases must add two kinds to this
        // number, so they have to be of different furniture.
        int kinds = HomelandManager.GetOwnedFurnitureTypeCount();

        Shop(Homeland2_WallDecoTab, "Kind5", Homeland2_FurnitureBuy, Homeland2_ConfirmBuy, Homeland2_CloseStore);
        Press("Plantation");
        Follow(Homeland2_OpenPlant, "ContrlButton");
        Expect(Homeland2_Plant);
        Press(PlantationMainUI.Inst!.Owner.GetBelow<WarehouseItem>()!.Owner);
        Follow(Homeland2_ClosePlant, "Finish");
        Follow(Homeland2_Harvest, "HarvestButton");
        Follow(Homeland2_BacktoHomeland, "GoHome");
        UntilShown(LocalDataCenter.MyRoleID);
        Shop(Homeland2_DecTab2, "Kind6", Homeland2_FurnitureBuy2, Homeland2_ConfirmBuy2, Homeland2_CloseStore2);

        Assert.Equal(kinds + 2, HomelandManager.GetOwnedFurnitureTypeCount());
        Assert.All(s_Steps, static step => Assert.True(NewPlayerGuideManager.GetMark(step), $"{step}"));
    }

    [Fact]
    public void With_enough_materials_the_tour_leads_to_a_new_plot()
    {
        EnterWith();
        // Two plots take the indices 0 and 1, so the plot opened by the lesson is Plots[2] below.
        ChangeAccount(static me => me.plots = [new(), new()]);
        NewPlayerGuideManager.ClearMark([Homeland2_Assart, Homeland2_AssartConfirm]);
        Press("Plantation");
        Follow(Homeland2_Assart, "Offer");
        Follow(Homeland2_AssartConfirm, "Item");
        Until("the plot is open", static () => PlantationMainUI.Inst!.Plots[2].State == GameMessages.HomelandPlantedItemState.Empty);
        Assert.True(NewPlayerGuideManager.GetMark(Homeland2_AssartConfirm));
    }

    /// <summary>
    /// One whole purchase, from opening the shop to leaving it. The buy button is taken from the
    /// shop's leading item and not by name, while the others are pressed by name.
    /// </summary>
    void Shop(GuideType choose, string tab, GuideType buy, GuideType pay, GuideType leave)
    {
        Wait(1);
        Press("Shop");
        Follow(choose, tab);
        Expect(buy);
        Press(OnTop<HomeLandShopMainUI>()!.m_Category.m_Lead.m_BuyButton);
        Follow(pay, "CoinBtn");
        Press("OK");
        Follow(leave, "Back");
        Wait(.5);
    }

    void Follow(GuideType step, string button)
    {
        Expect(step);
        Press(button);
    }

    /// <summary>
    /// Guides can exist without showing, so only those with m_Showing count. Others may show at the
    /// same time, as the step only has to be among them.
    /// </summary>
    void Expect(GuideType step)
    {
        Wait(1);
        Assert.Contains(step, Scenes.GetAll<NewPlayerGuideCtrl>().Where(static guide => guide.m_Showing).Select(static guide => guide.m_GuideType));
    }
}
