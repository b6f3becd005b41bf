/*
 * Plays the life of a home from the client's side: furnishing and saving, visiting and sweeping,
 * new days, wishes and prices. EnterWith brings the player into a home with given pieces and
 * EditWith goes on into the editor. Layout is then compared before and after a disturbance, such
 * as a refused request, a late answer, another page or a restart. Faults set on the servers hold
 * until they are cleared, so a test that goes on after a refusal calls DismissError first. Some
 * tests change the client's own copy of the data instead of the account, to reach a check that the
 * client makes itself.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using HomelandSocial;
using LightUI;

namespace Tests;

public class HomeTests : RoomTest
{
    /// <summary>
    /// Numbers of the requests under which Faults are set and looked up.
    /// </summary>
    const int c_FurnitureOwn = 30969, c_Save = 30971, c_Buy = 30972;

    static int Exp => LocalDataCenter.GetParam(LocalPlayerDatabase.PlayerInfo!.publicInfo, PublicParamType.HomelandExp);

    [Fact]
    public void What_is_not_owned_is_bought_on_saving_and_is_there_after_a_restart()
    {
        EditWith();
        int owned = HomelandManager.FurnitureOwnCount(Chair), gold = LocalPlayerDatabase.PlayerInfo!.gold;
        // Places two chairs more than are owned, so exactly two have to be bought on saving.
        for (int i = 0; i < owned + 2; i++) Assert.True(Home.TryAddFurniture(Chair));
        Press("Save");
        string[] edited = Layout;

        // The first payment is refused. The edit must survive it unchanged, so that saving can
        // simply be tried again.
        Servers.Faults[c_Buy] = new(FaultKind.Refuse, Code: (int)Problem.NotAllowed);
        Press("Pay");
        DismissError();
        Assert.Equal(edited, Layout);
        Press("Save");
        Press("Pay");
        Press("OK");
        Until("it is saved", static () => !Home.IsEditing);
        // Two prices are gone and not four, so the refused payment cost nothing.
        Assert.Equal((owned + 2, gold - 2 * LocalResources.HomeLandShopInfoTable.Get(Chair).CoinPrice),
            (HomelandManager.FurnitureOwnCount(Chair), LocalPlayerDatabase.PlayerInfo.gold));

        // First the layout is read back within the running game, then after a restart, when
        // nothing the client remembered can help.
        Lobby.GoHome(true);
        Enter();
        Assert.Equal(edited, Layout);
        Restart();
        EnterLobby();
        Enter();
        Assert.Equal(edited, Layout);
    }

    [Fact]
    public void Back_from_a_friends_home_the_own_one_is_there_again()
    {
        EnterWith(Piece(Bed, 4, 4), Piece(Chair, 8, 2));
        string[] layout = Layout;
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Social);
        // A badge without a role id has not been filled yet and leads nowhere, so the test waits
        // for one above 0.
        Until("friends are listed", static () => Lobby.Top!.Owner.GetBelow<HomeLandRank>() is { m_UID: > 0 });
        HomeLandRank badge = Lobby.Top!.Owner.GetBelow<HomeLandRank>()!;
        Press(badge.Owner);
        UntilShown(badge.m_UID);
        Assert.NotEqual(layout, Layout);
        // The first step back leads from the friend's home to the social page, the second to the
        // own home.
        Lobby.GoBack();
        Lobby.GoBack();
        UntilShown(LocalDataCenter.MyRoleID);
        Assert.Equal(layout, Layout);
        // A visited home cannot be edited, so this also shows that the visit has ended for the
        // editor.
        Press("Decorate");
        Until("it can be furnished", static () => Home.IsEditing);
    }

    [Fact]
    public void The_badge_of_a_friends_home_tells_a_beginner_when_homes_open()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Social);
        Until("friends are listed", static () => Lobby.Top!.Owner.GetBelow<HomeLandRank>() is { m_UID: > 0 });
        SceneObject page = Lobby.Top!.Owner;
        // Changes the client's copy alone. The press must then end in a tip, with the same page
        // still on top.
        LocalPlayerDatabase.PlayerInfo!.bestGrade = 1;
        Press(page.GetBelow<HomeLandRank>()!.Owner);
        Assert.StartsWith("升到", Tip);
        Assert.Same(page, Lobby.Top.Owner);
    }

    [Fact]
    public void A_first_visit_opens_the_home_with_some_furniture_to_place()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // Takes the furniture away and, with size None, the home itself, so that entering
            // counts as the first visit.
            me.counts = me.counts.Where(static item => HomelandManager.ShopKey(item.Key) == 0).ToDictionary();
            (me.homeSize, me.homeLayout) = (HomelandAreaSize.None, "");
            me.SetParam(PublicParamType.HomelandExp, 0);
        });
        // ChangeAccount works on the servers' account, so the client's copy of the experience is
        // reset separately.
        LocalPlayerDatabase.PlayerInfo!.publicInfo.reservedParams[(int)PublicParamType.HomelandExp] = 0;
        Enter();
        while (Lobby.CurrentPopup() != null) Lobby.GoBack();
        Assert.Empty(Layout);
        Press("Decorate");
        Home.TryAddFurniture(Bed);
        // No payment is pressed before it is saved, so the bed must have come with the opening of
        // the home.
        Press("Save");
        Until("it is saved", static () => !Home.IsEditing);
    }

    [Fact]
    public void A_failed_save_keeps_the_edit_and_leaving_it_asks()
    {
        EditWith(Piece(Bed, 6, 6));
        // Nothing was changed yet, so leaving ends the edit without a question.
        Press("Leave");
        Assert.False(Home.IsEditing || Lobby.HasMessageBox);

        Press("Decorate");
        Home.TryAddFurniture(Chair);
        Servers.Faults[c_Save] = new(FaultKind.Refuse, Code: (int)Problem.NotAllowed);
        Press("Save");
        DismissError();
        Press("Leave");
        Press("No");
        // No keeps the edit, with the unsaved chair at the free place 0, 0 where it was put. Yes,
        // further down, throws it away and brings back the saved bed alone.
        Assert.Equal([At(Bed, 6, 6), At(Chair, 0, 0)], Layout);
        Press("Leave");
        Press("Yes");
        UntilShown(LocalDataCenter.MyRoleID);
        Assert.Equal([At(Bed, 6, 6)], Layout);
        Assert.False(Room.IsEditorMode);
    }

    [Fact]
    public void More_than_may_be_owned_is_taken_out_rather_than_saved()
    {
        EditWith();
        int owned = HomelandManager.FurnitureOwnCount(Bed);
        // The loop runs up to and including the owned number, which makes one bed too many. Saving
        // must take that one out and say so, not offer to buy it.
        for (int i = 0; i <= owned; i++) Home.TryAddFurniture(Bed);
        Press("Save");
        Assert.Equal((owned, Localization.HomelandSurplusRemoved), (Layout.Length, Tip));
    }

    [Fact]
    public void A_visitor_sweeps_but_cannot_edit()
    {
        EnterWith(Piece(Bed, 6, 6));
        // Picks a host whose litter today begins with pile 0, because Junk0 is what gets pressed.
        // First throws if nobody has it.
        uint host = People.RoleIDs.First(id => Homes.Junk(id, Me) is [0, ..]);
        HomelandUI.Inst!.OnChangeUser(host);
        // A second change of home right after the first is turned down with a tip, and the first
        // one still arrives.
        HomelandUI.Inst.OnChangeNPC();
        Assert.Equal(Localization.YouOperateTooFast, Tip);
        UntilShown(host);
        Assert.True(Layout.Length > 20);

        int before = Exp;
        Press("Junk0");
        // Sweeping is known to have counted by the experience it brings, whatever the amount.
        Until("it is swept", () => Exp > before);
        Wait(.2);
        Assert.False(HomelandFurnitureJunkManager.Inst!.m_Junks[0].Active);

        // Calls the editor directly, past the buttons. Each call must come to nothing for a
        // visitor, down to the save request, which must not appear among those the servers were
        // asked.
        Home.EnterSelectorMode();
        Home.Save(0);
        Wait(1);
        Assert.False(Home.HomelandShopTryUse(Chair) || Room.IsEditorMode || Servers.Faults.Asked.Contains(c_Save));
        Press("GoHome");
        UntilShown(LocalDataCenter.MyRoleID);
        Assert.Equal([At(Bed, 6, 6)], Layout);
    }

    [Fact]
    public void On_a_new_day_there_is_sweeping_to_do_again()
    {
        EnterLobby();
        // Uses up the 20 sweeps of the day, so the counter starts at 0/20.
        ChangeAccount(static me => me.CountToday("sweeps", 20));
        Enter();
        HomeLandSocialRanksUI homes = HomeLandSocialRanksUI.Inst!;
        homes.Show();
        Assert.Equal("今日可打扫 0/20", homes.m_TodayCleanCount.Value);
        // Raises the change of day by hand, without moving the clock. The open page has to follow
        // at once.
        OverDayChecker.OnOverDay.Raise();
        Assert.Equal("今日可打扫 20/20", homes.m_TodayCleanCount.Value);

        UIDataScrollView list = homes.m_Pages[0].m_UIDataScrollView;
        Until("the homes are listed", () => list.ItemCount > 0);
        list.m_ScrollRect.Scrolled = 150;
        Wait(.5);
        homes.Hide();
        Until("the list is folded", () => !homes.m_Board.Active);
        // Keeps the object of the first entry. A different object in its place later proves that
        // the list was loaded again, even if it reads the same.
        object old = list.Args.Array[0];
        homes.Show();
        Until("what has changed meanwhile is there", () => list.Args.Array[0] != old);
        // The new data must not throw the reader back to the top. Half a unit of difference is
        // allowed.
        Assert.Equal(150, list.m_ScrollRect.Scrolled, .5f);
    }

    [Fact]
    public void A_visitor_who_came_by_a_badge_sees_todays_sweeps_and_tomorrows_litter()
    {
        EnterLobby();
        ChangeAccount(static me => me.CountToday("sweeps", 3));
        // Needs a host with pile 0 today and without it tomorrow, so that midnight has something
        // to take away.
        uint host = People.RoleIDs.First(static id => Trait(id, 0) && !Trait(id, 1));
        // Starts the visit directly, so the page has not been through the own home first. 20 - 3 =
        // 17 sweeps must be known all the same.
        HomelandUI.Start(HomeLandJump.DEFAULT, host);
        UntilShown(host);
        HomeLandSocialRanksUI.Inst!.Show();
        Assert.Equal("今日可打扫 17/20", HomeLandSocialRanksUI.Inst.m_TodayCleanCount.Value);
        Assert.True(HomelandFurnitureJunkManager.Inst!.m_Junks[0].Active);
        PassMidnight();
        Until("yesterday's litter is gone", static () => !HomelandFurnitureJunkManager.Inst!.m_Junks[0].Active);

        // The trait depends on the role, the pile and the day, so tomorrow's litter can be asked
        // for today.
        static bool Trait(uint id, int day) => People.Trait(id, $"junk 0 {Calendar.Today + day}", 2) == 0;
    }

    [Fact]
    public void A_home_that_was_just_opened_had_no_visitors()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // The size goes to None before OpenHome, so that the home counts as opened just now.
            me.homeSize = HomelandAreaSize.None;
            me.wishes = [];
            me.OpenHome();
        });
        Enter();
        Press("Letters");
        Wait(.5);
        Assert.Empty(Scenes.GetAll<HomelandMessageTabPageUI>().Single().GetData());
    }

    [Fact]
    public void What_is_new_is_marked_in_both_drawers_until_it_was_seen()
    {
        EnterWith();
        foreach (string drawer in (string[])["Decorate", "Store"])
        {
            // Each drawer needs a new chair of its own, because looking into the first one uses
            // the mark up.
            ChangeAccount(static me => me.Grant(Chair));
            LocalPlayerDatabase.RefreshWardrobeNewObtain();
            Wait(.5);
            Press(drawer);
            FurnitureSelectorUI shown = drawer == "Store" ? Home.m_WareHouseFurnitureSelectorUI : Home.m_FurnitureSelectorUI;
            Assert.Contains(shown.m_ThemeTabPage.m_Buttons, HasRedPoint);
            // The theme with everything brings the chair into view, which is what clears the marks
            // on the tabs. The chair's own mark stays for as long as the drawer is open.
            Press($"{HomelandManager.AllThemes}");
            Wait(1);
            Assert.DoesNotContain(shown.m_ThemeTabPage.m_Buttons.Concat(shown.m_TypeUITabPage.m_Buttons), HasRedPoint);
            Assert.True(shown.ShowsNew(Chair));
            Press("Leave");
        }

        // Hidden tabs don't count, and a tab without a red point has none to show.
        static bool HasRedPoint(UITabButton tab) => tab.Owner.Active && tab.m_RedPoint?.Active == true;
    }

    [Fact]
    public void A_home_that_comes_late_never_passes_for_the_own()
    {
        EnterWith(Piece(Bed, 6, 6));
        // Holds back the answer about the other home's furniture, so that it can come in after the
        // player has turned back.
        Servers.Faults[c_FurnitureOwn] = new(FaultKind.Delay, .2f);
        HomelandUI.Inst!.OnChangeUser(People.RoleID(3));
        Step(30);
        HomelandUI.Inst.OnBackHome();
        // Long enough for the late answer to arrive. The own layout must still stand afterwards.
        Wait(2);
        Assert.Equal([At(Bed, 6, 6)], Layout);
    }

    [Fact]
    public void The_room_is_whole_behind_other_pages_and_after_them()
    {
        EnterWith(Piece(Bed, 6, 6));
        Lobby.GoToPage(Engine.Templates.Find("Kit")!.Get<UIPage>());
        // It covers the room once it has faded in.
        Wait(.5);
        // Hands the room a new layout while another page covers it. It must be built in full then,
        // not when it is seen again.
        HomelandController.SetInfo([Piece(Bed, 6, 6), Piece(Chair, 0, 0)], false);
        Assert.True(Room.IsComplete);
        Assert.Equal([At(Bed, 6, 6), At(Chair, 0, 0)], Layout);
        Lobby.GoBack();

        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Garderobe);
        // This page makes the client give the room up altogether. It is built anew on return,
        // without the chair, which was never saved.
        Until("the room is let go", static () => HomelandController.Inst == null);
        Lobby.GoBack();
        UntilShown(LocalDataCenter.MyRoleID);
        Assert.Equal([At(Bed, 6, 6)], Layout);
    }

    [Fact]
    public void An_edit_outlasts_a_way_through_another_page()
    {
        EditWith(Piece(Bed, 6, 6));
        Home.TryAddFurniture(Chair);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Garderobe);
        // The controller that held the edit is gone here, so the unsaved chair must have been kept
        // elsewhere to be there on return.
        Until("the room is let go", static () => HomelandController.Inst == null);
        Lobby.GoBack();
        UntilShown(LocalDataCenter.MyRoleID);
        Assert.Equal([At(Bed, 6, 6), At(Chair, 0, 0)], Layout);
        Assert.True(Home.IsEditing && Room.IsEditorMode);
        Press("Save");
        Until("it is saved", static () => !Home.IsEditing);
        Assert.Equal([At(Bed, 6, 6), At(Chair, 0, 0)], Layout);
    }

    [Fact]
    public void Neither_the_window_nor_an_invitation_ends_an_edit_unasked()
    {
        EditWith(Piece(Bed, 6, 6));
        Assert.True(UILobby.MayQuit(), "nothing was changed yet");
        Home.TryAddFurniture(Chair);
        Assert.False(UILobby.MayQuit());
        Press("No");
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Garderobe);
        Until("the room is let go", static () => HomelandController.Inst == null);
        // The room is gone but the edit still counts. The first try to quit is held up, and a
        // second one straight after goes through.
        Assert.False(UILobby.MayQuit());
        Assert.True(UILobby.MayQuit(), "a second try needs no answer");
        Lobby.GoBack();
        // Going back withdraws the unanswered question, so the next try has to ask again and not
        // pass as a second one.
        Assert.False(UILobby.MayQuit(), "the question went without an answer");
        Press("No");
        Lobby.GoBack();
        UntilShown(LocalDataCenter.MyRoleID);

        // The invitation is made on the servers' side, as if another player had sent it.
        Servers.World.Change(() =>
        {
            Servers.World.Rooms.InviteFrom(People.RoleID(12), LocalDataCenter.MyRoleID);
            return 0;
        });
        Press("Envelope");
        Press("ConfirmBtn");
        // No declines to leave the edit but keeps the invitation, which can be opened again and
        // followed with Yes.
        Press("No");
        Assert.True(Home.IsEditing);
        Press("Envelope");
        Press("ConfirmBtn");
        Press("Yes");
        Until("the player sits in the room", static () => Lobby.IsCurrentPage<TeamplayRoomUI>());
    }

    [Fact]
    public void Wishes_follow_the_plan_and_what_is_bought()
    {
        EnterWith();
        // Gives the client's copy exactly one chair, the stock from which the wishes are counted.
        LocalPlayerDatabase.MyFurnitureOwn = new() { furnituresOwned = [new() { itemId = Chair, itemCount = 1 }] };
        HomelandManager.AddRecommendWishList(1, null);
        Until("the plan is wished", static () => HomelandManager.IsInWishList(1, true));
        Assert.Equal((1, 1), (HomelandManager.GetWishObject(Chair)!.count, HomelandManager.GetWishObject(Bed)!.count));

        int wishes = HomelandManager.m_HLWishList!.items.Length;
        // The larger size is set in the client, and ExtendWishedPlan then adds what the plan needs
        // beyond the small home.
        HomelandUI.Inst!.m_MyHomelandInfo!.size = HomelandAreaSize.Middle;
        HomelandManager.ExtendWishedPlan();
        Until("the larger home's pieces are wished too", () => HomelandManager.m_HLWishList.items.Length > wishes);
        Assert.Equal(1, HomelandManager.CheckRecommendId(1, HomelandManager.m_HLWishList.items));

        // The second chair is bought: owned goes from 1 to 2 and the wish from 1 to 0, which
        // strikes it off. The plan stays wished.
        LocalPlayerDatabase.MyFurnitureOwn.furnituresOwned[0].itemCount = 2;
        HomelandManager.ReduceWishListCount(Chair, 1, null);
        Until("the chair is struck off", static () => !HomelandManager.IsInWishList(Chair, false));
        Assert.True(HomelandManager.IsInWishList(1, true));
        // Taking a piece off the list unbought ends the wish for the plan, unlike the purchase
        // above.
        HomelandManager.ClearFurnitureInWishList([Bed], false, null);
        Until("the plan goes with the bed", static () => !HomelandManager.IsInWishList(1, true));
    }

    /// <summary>
    /// Two chairs are priced in each case. DIAMOND takes 2 x 5 = 10 diamonds and falls back to 2 x
    /// 3 = 6 sambucus. OTHER takes sambucus first, then diamonds, and coins, 2 x 9 = 18, when both
    /// are 0. The last number is the buy type that is sent along.
    /// </summary>
    [Theory]
    [InlineData(5, 3, 9, HomeLandObjectBuyType.DIAMOND, 10, 0, 0, 1)]
    [InlineData(5, 3, 9, HomeLandObjectBuyType.OTHER, 0, 6, 0, 3)]
    [InlineData(0, 3, 9, HomeLandObjectBuyType.DIAMOND, 0, 6, 0, 3)]
    [InlineData(5, 0, 9, HomeLandObjectBuyType.OTHER, 10, 0, 0, 1)]
    [InlineData(0, 0, 9, HomeLandObjectBuyType.OTHER, 0, 0, 18, 2)]
    public void Only_what_is_lacking_and_allowed_is_priced_in_one_currency(int diamonds, int sambucus, int coins, HomeLandObjectBuyType preferred,
        int inDiamonds, int inSambucus, int inCoins, int sent)
    {
        HomeLandShopInfo offer = LocalResources.HomeLandShopInfoTable.Get(Chair);
        // Prices are written into the table's row, from which the cost is worked out. The two
        // currencies not under test are set to 0 so that they can't be chosen.
        offer.DiamondPrice = diamonds;
        offer.SambucusPrice = sambucus;
        offer.CoinPrice = coins;
        offer.GogokPrice = 0;
        offer.RefinedGoldPrice = 0;
        // Five chairs are placed, one is owned and three are allowed, so 3 - 1 = 2 can be bought
        // although four are lacking.
        offer.MaxCount = 3;
        LocalPlayerDatabase.MyFurnitureOwn = new() { furnituresOwned = [new() { itemId = Chair, itemCount = 1 }] };
        List<HomelandFurnitureItemInfo> pieces = [.. Enumerable.Range(0, 5).Select(static x => Piece(Chair, x, 0))];
        FurnitureBuyListInfo cost = HomelandManager.GetBuyInfo(pieces, true, preferred);
        Assert.Equal((inDiamonds, inSambucus, inCoins), (cost.diamond, cost.sambucus, cost.coin));
        // GetBuyInfo shortens the list it was given to the pieces to be bought, here the last two.
        // GetPurchase counts that list, so it has to come after.
        Assert.Equal([3, 4], pieces.Select(static piece => piece.m_PosX));
        Assert.Equal([(Chair, 2u, sent)], HomelandManager.GetPurchase(pieces, preferred).Select(static entry => (entry.id, entry.count, entry.buyType)));
    }

    /// <summary>
    /// Closes the error and lifts the faults, so the next request gets a normal answer.
    /// </summary>
    void DismissError()
    {
        Press("Ok");
        Servers.Faults.Clear();
        Wait(.5);
    }
}
