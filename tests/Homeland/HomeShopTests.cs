/*
 * Drives the shop, warehouse, wish list, grades and neighbours' list by presses and direct calls,
 * then compares what the client shows with what was paid, owned and kept. Each test but the price
 * tag theory starts with EnterPoor, which sets the account to a known state before the home is
 * entered. Those that shop go on with OpenShopAt, whose result is the position that the shop's
 * click handlers take. Pages and answers arrive over time, so the order of presses, Wait and Until
 * is part of each test.
 */
using Engine;
using Game;
using GameMessages;
using HomelandSocial;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player shops, wishes, collects awards and visits, from the page of the home.</summary>
public class HomeShopTests : RoomTest
{
    const int c_Sofa = 810102, c_Piano = 810115, c_SaveWishes = 30984;

    /// <summary>
    /// Looked up at each use, because the shop is opened more than once within a test. It throws
    /// when no shop is in the scene.
    /// </summary>
    static HomeLandShopMainUI Shop => Scenes.GetAll<HomeLandShopMainUI>()[0];
    /// <summary>
    /// Read anew at each use, so it shows the list as it is after the last answer.
    /// </summary>
    static int[] Wishes => [.. HomelandManager.m_HLWishList!.items.Select(static wish => wish.itemId)];

    [Fact]
    public void A_purchase_is_paid_once_ends_the_wish_and_brings_the_next_grade()
    {
        // With 90 experience the home is still below grade 2, and the purchase itself has to lift
        // it there.
        EnterPoor(exp: 90, me => me.wishes = [new(c_Piano, 1)]);
        HomeLandShopInfo offer = LocalResources.HomeLandShopInfoTable.Get(c_Piano);
        (int wood, int gold) = (PlayerInfo!.gogok, PlayerInfo.gold);
        int place = OpenShopAt(c_Piano);
        Shop.OnClickedBuyItem(place);
        Wait(.5);
        HomeLandShopDetailUI detail = OnTop<HomeLandShopDetailUI>()!;
        // A stray key pays nothing.
        Assert.Null(Lobby.EnterButton);
        // Two clicks without a wait between them stand for a double click. The balance below
        // allows for one price only.
        detail.OnBuyClick((int)HomeLandObjectBuyType.OTHER);
        detail.OnBuyClick((int)HomeLandObjectBuyType.OTHER);
        // The first OK takes the purchase, Receive the award of the new grade, and the second OK
        // closes what that brought.
        Press("OK");
        Press("Receive");
        Press("OK");
        // Seeing the shop is not enough. Balance and wishes change with the servers' answers, so
        // open requests must have ended too.
        Until("the shop is back", static () => OnTop<HomeLandShopMainUI>() != null && GameHttpManager.Inst!.IsIdle);

        // One piano, grade 2, and one price paid. The 10 and the 1000 on top are what the new
        // grade gives.
        Assert.Equal((1, 2, wood - offer.GogokPrice + 10, gold + 1000),
            (HomelandManager.FurnitureOwnCount(c_Piano), HomelandManager.m_HomelandLevel, PlayerInfo.gogok, PlayerInfo.gold));
        Assert.Empty(Wishes);
        Assert.True(Shop.m_Category.m_Lead.m_SoldOut.Active);
    }

    [Fact]
    public void A_second_Escape_for_the_purchase_leaves_the_new_grade_to_be_read()
    {
        EnterPoor(exp: 90);
        int place = OpenShopAt(c_Piano);
        Shop.OnClickedBuyItem(place);
        Wait(.5);
        OnTop<HomeLandShopDetailUI>()!.OnBuyClick((int)HomeLandObjectBuyType.OTHER);
        // The first Escape has to take the purchase, so it waits until the popup shows its
        // buttons.
        Until("the purchase can be taken", static () => OnTop<CommonRewardPopupUI>() is { m_Buttons.Active: true });
        Type(Key.Escape);
        // A quarter of a second later the page of the new grade is only just coming up. The second
        // Escape falls into that moment and must not close it.
        Wait(.25);
        Type(Key.Escape);
        Wait(1);
        Assert.NotNull(OnTop<HomelandGradeUpUI>());
        PressEscape();
        Assert.Null(OnTop<HomelandGradeUpUI>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_tried_stays_only_when_it_is_bought_and_saved(bool buy)
    {
        EnterPoor(exp: 110);
        int place = OpenShopAt(c_Sofa);
        Shop.OnClickedTryItem(place);
        Wait(1);
        Assert.Equal(c_Sofa, Assert.Single(OnTop<HomelandPreviewUI>()!.m_HomelandShoppingCartUI!.m_ItemList).itemID);
        // The buying case confirms four times, up to the final Yes, while the other leaves by Back
        // without paying. Both must end in the shop with the editor off.
        foreach (string button in buy ? ["Buy", "Pay", "OK", "Yes"] : (string[])["Back"]) Press(button);
        Wait(1);
        Assert.Equal(nameof(HomeLandShopMainUI), Lobby.Top?.Owner.Name);
        Assert.False(Room.IsEditorMode);

        // Leaving and entering again builds the room from what was saved, so a piece that merely
        // stood there for the try would be gone.
        Lobby.GoHome(true);
        Enter();
        Assert.Equal(buy ? [c_Sofa] : [], Room.m_FurnitureList.Select(static piece => piece.Row.Id));
    }

    [Fact]
    public void Who_is_led_away_from_a_try_is_asked_nothing_and_finds_the_shop_as_new()
    {
        EnterPoor(exp: 110);
        int place = OpenShopAt(c_Sofa);
        Shop.OnClickedTryItem(place);
        Wait(1);
        Press("Buy");
        Press("Pay");
        Until("the purchase is shown", static () => OnTop<CommonRewardPopupUI>() != null);
        // Leaves while the popup of the purchase is still open, so the steps that would follow it
        // are cut off.
        Lobby.GoHome(true);
        UntilToldAtHome();

        Enter();
        OpenShopAt(c_Sofa);
        // A selection made on one tab must not outlive the change to another: Kind3 has to bring
        // SelectId back to -1 and show the lead card.
        Shop.SelectId = 5;
        Press("Kind3");
        Assert.Equal((-1, true), (Shop.SelectId, Shop.m_Category.m_Lead.Owner.Active));
    }

    [Fact]
    public void A_whole_plan_is_bought_and_the_warehouse_places_it()
    {
        EnterPoor(exp: 12000, static me => me.Grant(Backend.Account.Gold, 200000));
        // The first card of the plans is clicked further down and its pieces are compared with
        // this plan, so it has to be the one that is listed first.
        HomelandRecommendDataInfo plan = LocalResources.HomelandRecommendDataTable.MaxBy(static row => row.ShowPriority)!;
        Press("Store");
        Wait(.5);
        // Before the purchase the first card raises a question, and No must leave the room empty.
        Home.m_WareHouseFurnitureSelectorUI.OnPageItemClicked(0);
        Press("No");
        Assert.Empty(Layout);
        Press("Leave");

        // Opens the detail page straight from its template with the plan for a small home, without
        // the way through the shop.
        HomeLandShopDetailUI.Show(Templates.Find(nameof(HomeLandShopDetailUI))!.Get<HomeLandShopDetailUI>()!, new(plan, HomelandAreaSize.Small), null, 0);
        Press("DiamondFirst");
        Press("OK");
        Until("the home is back", static () => OnTop<HomelandUI>() != null && GameHttpManager.Inst!.IsIdle);
        Wait(1);
        Press("Store");
        Press($"{HomelandManager.RecommendTheme}");
        Wait(.5);
        Home.m_WareHouseFurnitureSelectorUI.OnPageItemClicked(0);
        Wait(1);
        Assert.Equal(HomelandManager.GetRecommendItemList(plan.Id, HomelandAreaSize.Small, false).Count, Room.m_FurnitureInfoList.Count);
    }

    [Fact]
    public void The_warehouse_gives_only_what_is_in_stock_and_the_cart_lists_the_rest()
    {
        // One chair in stock is the number on which the counts below rest.
        EnterPoor(exp: 110, static me => me.counts[Chair] = 1);
        Press("Store");
        Press($"{HomelandManager.AllThemes}");
        Wait(.5);
        var chair = Scenes.GetAll<WareHouseFurnitureSelectorItemTemplate>().Single(static card => card.Owner.Active && card.m_FurnitureID == Chair);
        chair.OnClicked();
        // The second click goes beyond the stock: one chair stays placed, the card counts 0 left
        // and shows its mark for the maximum.
        chair.OnClicked();
        Wait(.3);
        Assert.Equal((1, "0", true), (Room.FurnitureSettingCount(Chair), chair.m_Count.Value, chair.m_MaxCount.Active));

        Home.EnterSelectorMode();
        HomelandShoppingCartUI cart = Home.m_FurnitureSelectorUI.m_HomelandShoppingCartUI!;
        foreach (int piece in (int[])[Chair, c_Sofa, Chair])
        {
            Home.TryAddFurniture(piece);
            Wait(.3);
        }
        // Three chairs now stand in the room and one of them is owned, so 3 - 1 = 2 are to be
        // bought, beside one sofa.
        Assert.Equal([(Chair, 2), (c_Sofa, 1)], cart.m_ItemList.Select(static kind => (kind.itemID, kind.itemCount)));

        // Also while it lists what is owned, it buys only the rest.
        cart.RemoveOwn(false);
        Wait(.3);
        Assert.Equal([(Chair, 3), (c_Sofa, 1)], cart.m_ItemList.Select(static kind => (kind.itemID, kind.itemCount)));
        Press("Checkout");
        Press("Pay");
        Press("OK");
        Until("it is saved", static () => !Home.IsEditing);
        // One chair was owned and two were bought. Had the longer list been paid as it stood,
        // there would be four.
        Assert.Equal(3, HomelandManager.FurnitureOwnCount(Chair));
    }

    [Fact]
    public void A_payable_wish_lights_the_board_until_it_was_seen_and_a_failed_removal_can_be_repeated()
    {
        EnterPoor(exp: 110, static me => me.wishes = [new(c_Piano, 1), new(c_Sofa, 1)]);
        HomeLandWishListManager keeper = HomeLandWishListManager.Inst;
        Assert.True(keeper.HasHomeLandWishListMessage());
        Press("Letters");
        Press("WishesTab");
        Wait(.5);
        // The sofa is the second wish but comes first among the messages.
        Assert.Equal([c_Sofa, c_Piano], Scenes.GetAll<HomelandMessageWishListPageUI>()[0].GetData().Select(static message => message.dropID));
        Press("Close");
        // Opening the tab and closing the page counts as having seen the wishes, so the light goes
        // out.
        Assert.False(keeper.HasHomeLandWishListMessage());

        Press("Wishes");
        Press("Edit");
        OnTop<HomeLandWishListUI>()!.OnItemToggle(c_Sofa, false);
        Refuse(c_SaveWishes);
        Press("SaveWishes");
        Wait(.5);
        // The refused request must leave both wishes in the client's list. The next press of the
        // same button then sends the removal again, without a new toggle.
        Assert.Equal(2, Wishes.Length);
        Servers.Faults.Clear();
        Press("SaveWishes");
        Wait(.5);
        Assert.Equal([c_Piano], Wishes);
        // The changed list lights the board once more, though the piano was among the wishes
        // already seen.
        Assert.True(keeper.HasHomeLandWishListMessage());
    }

    [Theory]
    [InlineData(110, HomelandAreaSize.Small)]
    [InlineData(310, HomelandAreaSize.Middle)]
    public void The_home_grows_only_from_its_grade(int exp, HomelandAreaSize size)
    {
        // Without gogok the offer paid in materials must fail even where the grade would allow the
        // step.
        EnterPoor(exp, static me => me.info.gogok = 0);
        int diamonds = PlayerInfo!.diamonds;
        HomelandUI.Inst!.OnExpandClicked();
        if (size == HomelandAreaSize.Small)
        {
            // Nobody is sent to buy diamonds for a step that is refused.
            PlayerInfo.diamonds = 0;
            // With no diamonds in the client's copy, the tip shows that the grade is checked
            // before the purse. The amount is put back for the comparison at the end.
            Press("Item1");
            Assert.Equal(StringUtility.Format(Localization.TipsNeedHomelandLevel, 3), Tip);
            PlayerInfo.diamonds = diamonds;
        }
        else
        {
            Press("Item");
            Until("it is said why not, and the offers stay", static () => Tip == Localization.InsufficientMaterial);
        }
        Press("Item1");
        Wait(1);
        // With 110 experience the home stays small and nothing is paid. With 310 it becomes Middle
        // for 60 diamonds.
        Assert.Equal((size, diamonds - (size == HomelandAreaSize.Small ? 0 : 60)), (Room.m_HomelandAreaSize, PlayerInfo.diamonds));
    }

    [Fact]
    public void Awards_that_wait_open_the_grades_and_sort_behind_the_rest_once_taken()
    {
        // Grade 3 is reached but just the award of grade 2 is taken, so the page of the grades
        // opens by itself on entering.
        EnterPoor(exp: 350, static me => me.homeGradeAwards = [2]);
        HomelandGradeUI page = OnTop<HomelandGradeUI>()!;
        Assert.Equal("50/400", page.m_Progress.Value);
        // Grades whose award was taken go to the end in ascending order: first 2 alone, then 2 and
        // 3 once the button was pressed.
        Assert.Equal([3, 4, 5, 6, 7, 8, 2], Listed());
        Press("GetButton");
        Press("OK");
        Assert.Equal([4, 5, 6, 7, 8, 2, 3], Listed());

        int[] Listed() => [.. page.gradeInfo.Select(static grade => grade.m_HomelandGradesTableInfo!.Level)];
    }

    [Fact]
    public void A_changed_home_is_marked_until_it_is_visited()
    {
        EnterPoor(exp: 110);
        Press("Neighbours");
        Wait(1);
        // A function rather than a variable, since the row has to be looked up again after the
        // home was left and entered.
        HomeLandSocialRankItem Row() => HomeLandSocialRanksUI.Inst!.Owner.GetAllBelow<HomeLandSocialRankItem>()[0];
        bool IsNew() => Row().m_HomeLandItemStateContentUI.Owner.Children[0].Active;
        uint friend = Row().m_VipInfo.RoleID;
        Assert.False(IsNew());

        Lobby.GoHome(true);
        Wait(.5);
        // Stores another state for this friend between two visits to the page, so the present
        // state of that home differs from the remembered one and gets the mark.
        FileStoreHelper.Save(new HomeLandSocialStateStores { keys = [friend, 6], values = [100] }, HomeLandSocialStateStores.PERSISTENT_FILE_NAME);
        Enter();
        Press("Neighbours");
        Wait(1);
        Assert.True(IsNew());
        Press(Row().Owner);
        UntilShown(friend);
        Assert.Equal((false, HomeLandSocialRankItem.Ground.Shown), (IsNew(), Row().m_SelfBG.State));
    }

    /// <summary>
    /// Prices of zero are left out, and some mixtures lose one more. Coins 900, gogok 3, refined
    /// gold 4 and sambucus 7 show no brick, and diamonds 5, coins 900 and refined gold 4 show no
    /// coins.
    /// </summary>
    [Theory]
    [InlineData(5, 900, 0, 0, 0, "diamond 5, coin 900")]
    [InlineData(0, 0, 3, 0, 7, "timber 3, elderberry 7")]
    [InlineData(0, 900, 3, 4, 7, "coin 900, timber 3, elderberry 7")]
    [InlineData(5, 900, 0, 4, 0, "diamond 5, brick 4")]
    public void A_price_tag_shows_what_fits(int diamonds, int coins, int gogok, int refinedGold, int sambucus, string shown) =>
        Assert.Equal(shown, string.Join(", ", HLShopCoinGroup.PricesOf(new()
        {
            DiamondPrice = diamonds, CoinPrice = coins, GogokPrice = gogok, RefinedGoldPrice = refinedGold, SambucusPrice = sambucus,
        }).Select(static price => $"{price.Icon} {price.Amount}")));

    /// <summary>Comes home to an empty room, with money but without furniture, and with the awards so far taken.</summary>
    void EnterPoor(int exp, Action<Backend.Account>? change = null)
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            // Keeps the items without a shop key, which takes the furniture out. Floor and wall
            // are set afterwards, because this step replaces the whole dictionary.
            me.counts = me.counts.Where(static item => HomelandManager.ShopKey(item.Key) == 0).ToDictionary();
            me.counts[HomelandController.m_DefaultFloorItemID] = me.counts[HomelandController.m_DefaultWallItemID] = 1;
            me.SetParam(PublicParamType.HomelandExp, exp);
            (me.homeSize, me.homeLayout, me.wishes) = (HomelandAreaSize.Small, "", []);
            // Needs the experience set above. Grade 1 gives an empty list and grade 3 gives 2 and
            // 3, so no waiting award opens a page over the home.
            me.homeGradeAwards = [.. Enumerable.Range(2, me.HomeGrade.Level - 1)];
            // Runs last, so a test can overrule what was set here, such as the wishes or the
            // awards taken.
            change?.Invoke(me);
        });
        ModuleStatusTip.Inst!.RefreshStatus();
        Enter();
    }

    /// <summary>
    /// Returns the position within the shop's current page, not an item id. It is -1 when the page
    /// does not list the item.
    /// </summary>
    int OpenShopAt(int id)
    {
        Wait(.5);
        Press("Shop");
        Wait(.5);
        return Shop.m_CurrentPageData.FindIndex(entry => entry.Id == id);
    }
}
