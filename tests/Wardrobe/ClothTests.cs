/*
 * Drives the running game through its own pages and buttons, against an account that can be
 * changed on the backend, and checks what the wardrobe, the lobby snake and the match then show.
 * Steps that need a reply, a load or an animation are followed by Until or Wait, so the order of
 * the calls matters. Most tests start through Open or EnterLobby and reach the interface through
 * Page, Shown, Row and Cards, which look it up afresh at each use. The expected values lean on the
 * starting account: it owns Bunny, Dragon and 60402, and holds the materials for Panda.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;
using Move = Game.SlitherCloth.AnimationType;

namespace Tests;

/// <summary>A player buys materials, summons a cloth, wears it, and finds it in the lobby and in a match.</summary>
public class ClothTests : PlayingTest
{
    /// <summary>
    /// A cloth id is its type id times ten plus the star: 60103 is type 6010 at star three, and
    /// c_Dragon - 1 is the same cloth at star two. Leaves and Thread are material ids, and c_Store
    /// is the obtain channel that leads to the store tab.
    /// </summary>
    const int c_Panda = 60501, c_Bunny = 60201, c_Dragon = 60103, c_Leaves = 4205, c_Thread = 4221, c_Store = 9;

    static ClothUI Page => ClothUI.Instance!;
    static SlitherBody LobbySnake => LobbySkinPanel.Instance!.m_SlitherPreview!.SlitherBody;

    [Fact]
    public void A_cloth_whose_materials_are_there_is_the_one_that_can_be_summoned_then()
    {
        const int Ninja = 60501;
        EnterLobby();
        GainNewClothUI.Show(null, Ninja, GainNewClothUI.SummonType.ProMax, null);
        Press("GotoSummon");
        Until("the wardrobe is open", static () => Scenes.GetAll<BuyClothUI>().Count > 0);
        Wait(1);
        // Types are compared, not ids, so the star on the stage does not matter; 60501 gives 6050.
        Assert.Equal(ClothManager.ClothIDToTypeID(Ninja), ClothManager.ClothIDToTypeID(ClothUI.Instance!.m_NowShowingClothID));
    }

    [Fact]
    public void The_store_shows_packs_for_the_cloth_on_the_stage_and_with_the_material_that_was_asked_for()
    {
        Open(ClothUI.Tab.Store);
        ClothStoreTypeFilter filter = Page.Owner.GetBelow<ClothStoreTypeFilter>()!;
        // The filter is put on Dragon first, so that finding it on Panda's type later proves that
        // the stage moved it.
        filter.SelectedId = ClothManager.ClothIDToTypeID(c_Dragon);
        Page.JumpToPage((int)ClothUI.Tab.Summon);
        Wait(.5);
        Press(Row<BuyClothTemplate>(c_Panda).Owner);
        Page.JumpToPage((int)ClothUI.Tab.Store);
        Wait(.5);
        Assert.Equal((ClothManager.ClothIDToTypeID(c_Panda), c_Panda), (filter.SelectedId, Page.m_NowShowingClothID));

        // Coming for a material sets the filter to General, but the cloth on the stage has to stay
        // Panda.
        ObtainChannel.Show()!.ShowObtainChannelInfo([c_Store], c_Thread, null);
        Wait(1.5);
        Press(Lobby.CurrentPopup()!.Owner.GetBelow<ObtainChannelItem>()!.m_Btn);
        Wait(1);
        Assert.Equal((ClothStoreTypeFilter.General, c_Panda), (filter.SelectedId, Page.m_NowShowingClothID));
    }

    [Fact]
    public void A_cloth_is_summoned_once_presented_celebrated_and_worn_for_good()
    {
        Open(ClothUI.Tab.Summon);
        Assert.Equal([c_Panda], ClothManager.CanSummonNewCloth());
        // Both are read before the summon because the checks below are differences: 30 leaves
        // spent and 120 charm gained.
        int leaves = ClothManager.MaterialsHeld(c_Leaves), value = PlayerInfo!.charmValue;
        Press(Row<BuyClothTemplate>(c_Panda).Owner);
        // Pressing the row is what clears the mark, and that comes before any summon; an empty
        // list here does not mean that the cloth was bought.
        Until("its mark is seen", static () => ClothManager.CanSummonNewCloth().Count == 0);
        Press(Row<BuyClothTemplate>(c_Panda).m_SummonButton);
        Until("the ring is there", static () => Lobby.IsCurrentPage<SummonClothUI>());
        // The second click lands while the first is still under way. It must neither spend another
        // 30 leaves nor leave an error from the backend, which the two checks after the
        // presentation confirm.
        Shown<SummonClothUI>().OnSummonClick();
        Shown<SummonClothUI>().OnSummonClick();
        Until("it is presented", static () => Lobby.IsCurrentPage<GainNewClothUI>());
        Assert.Equal((GainNewClothUI.SummonType.FirstSummon, leaves - 30), (Shown<GainNewClothUI>().m_SummonType, ClothManager.MaterialsHeld(c_Leaves)));
        Assert.False(GameHttpManager.Inst!.LastError.IsError);

        // Leaving the presentation is what starts the charm animation, and the wardrobe page is
        // checked after that has ended.
        Lobby.GoBack();
        Until("the rise is told", static () => DressLevelUpAnimationUI.IsPlaying);
        Assert.Equal(("+120", value + 120), (DressLevelUpAnimationUI.Inst!.m_AddValueText.Value, PlayerInfo.charmValue));
        Until("it is over", static () => !DressLevelUpAnimationUI.IsPlaying);
        Assert.Equal((true, c_Panda), (Lobby.IsCurrentPage<GarderobeUI>(), Page.m_NowShowingClothID));
        // The buttons of a row go by star, counted from zero, so index 0 is star one, the star of
        // 60501.
        Press(Row<MyClothTemplate>(c_Panda).m_Buttons[0].ActiveObject!);
        Until("it is worn", static () => ClothManager.Worn == c_Panda);

        // After a restart the worn cloth has to come from the stored account and not from what the
        // client still held.
        Restart();
        EnterLobby();
        Assert.Equal((c_Panda, "1_LobbyRun"), (LobbySnake.SkinID, LobbySnake.SlitherCloth!.SkeletonAnimationName));
    }

    [Fact]
    public void Who_leaves_the_ring_while_it_whirls_is_shown_the_cloth_all_the_same()
    {
        Open(ClothUI.Tab.Summon);
        Press(Row<BuyClothTemplate>(c_Panda).m_SummonButton);
        Until("the ring is there", static () => Lobby.IsCurrentPage<SummonClothUI>());
        Shown<SummonClothUI>().OnSummonClick();
        // Escape is pressed only after ownership has arrived, so the summon is already settled
        // when the player leaves the ring.
        Until("it is the player's", static () => ClothManager.IsClothForeverOwned(c_Panda));
        Type(Key.Escape);
        Until("it is presented", static () => Lobby.IsCurrentPage<GainNewClothUI>());
        // The pause gives a late end of the whirl time to close or replace the presentation, which
        // must not happen.
        Wait(1.5);
        Assert.True(Lobby.IsCurrentPage<GainNewClothUI>());
        Lobby.GoBack();
        Until("it is on the stage", static () => Lobby.IsCurrentPage<GarderobeUI>() && Page.m_NowShowingClothID == c_Panda);
        // A second presentation would turn up during this wait if the ring left behind still
        // reported its result.
        Wait(3);
        Assert.True(Lobby.IsCurrentPage<GarderobeUI>());
    }

    [Fact]
    public void What_comes_over_the_whirl_is_read_first_and_then_leads_back_to_the_wardrobe()
    {
        Open(ClothUI.Tab.Summon);
        Press(Row<BuyClothTemplate>(c_Panda).m_SummonButton);
        Until("the ring is there", static () => Lobby.IsCurrentPage<SummonClothUI>());
        Shown<SummonClothUI>().OnSummonClick();
        Until("it whirls", static () => ClothManager.IsClothForeverOwned(c_Panda));
        // This popup opens above the whirling ring. The presentation then goes on top of it, so
        // the first step back uncovers the same popup and the second reaches the wardrobe, without
        // passing the ring again.
        ObtainChannel news = ObtainChannel.Show()!;
        Until("the cloth is presented", static () => Lobby.IsCurrentPage<GainNewClothUI>());
        Lobby.GoBack();
        Assert.Same(news.Owner, Lobby.Top!.Owner);
        Lobby.GoBack();
        Assert.True(Lobby.IsCurrentPage<GarderobeUI>());
    }

    [Fact]
    public void A_lower_star_can_be_worn_and_taken_off_again()
    {
        Open(ClothUI.Tab.Mine);
        Assert.Equal([c_Bunny, c_Dragon, 60402], Page.Owner.GetAllBelow<MyClothTemplate>().Select(static row => row.m_ClothID));
        MyClothTemplate row = Row<MyClothTemplate>(c_Dragon);
        // Index 1 is star two, which the owner of a three-star Dragon may also wear.
        Press(row.m_Buttons[1].ActiveObject!);
        // The figure is loaded after the id has changed, so both are awaited before the worn cloth
        // is checked.
        Until("it is on the stage", static () => Page.m_NowShowingClothID == c_Dragon - 1 && Page.m_Stage.Figure != null);
        Assert.Equal((c_Dragon - 1, "出战二星"), (ClothManager.Worn, row.m_Time.Value));
        Press("Undress");
        Until("it is off", static () => ClothManager.Worn == 0);
    }

    [Fact]
    public void Packs_cost_what_they_say_and_the_free_one_comes_once_a_day()
    {
        Open(ClothUI.Tab.Store);
        int diamonds = PlayerInfo!.diamonds, thread = ClothManager.MaterialsHeld(c_Thread);
        // The one mark belongs to the free pack, and it goes out once that pack has been taken.
        Assert.Equal(1, MarkedTypes());
        Buy(card: 0, "Count1");
        Assert.Equal(0, MarkedTypes());
        Assert.InRange(ClothManager.MaterialsHeld(c_Thread) - thread, 2, 4);
        Assert.Equal((diamonds, GoodsCard.Stock.SoldOut, false), (PlayerInfo.diamonds, Cards[0].m_Card.State, ClothManager.HaveFreeClothStoreGift()));

        // This is a type id, not a cloth id; choosing it also moves the stage to 60301.
        Shown<ClothStoreTypeFilter>().SelectedId = 6030;
        Wait(.2);
        Assert.Equal((1, 60301), (Cards.Count, Page.m_NowShowingClothID));
        // Five packs at the discounted 64 come to 320 diamonds. They use up the discount, so the
        // card then shows 80.
        Buy(card: 0, "Count2");
        // Five were cheap; it goes on at its full price.
        Assert.Equal((diamonds - 5 * 64, "80"), (PlayerInfo.diamonds, Cards[0].m_Card.m_Price.Value));
        Assert.Equal("", Cards[0].m_LimitText.Value);
        // Division by ten gives the type, 6010. The account already has this cloth at its last
        // star, and the limit text says so.
        Shown<ClothStoreTypeFilter>().SelectedId = c_Dragon / 10;
        Wait(.2);
        Assert.Equal("已经是最高星", Cards[0].m_LimitText.Value);

        // The discount ends before the player's eyes.
        Assert.Equal((true, "64"), (Cards[0].m_DiscountObj.Active, Cards[0].m_Card.m_Price.Value));
        // One past the latest end among the packs, so no discount is left running whichever card
        // is on show. The card has to change by itself, without the tab being opened again.
        TurnClockTo(MyClothStoreInfo!.infos.Max(static pack => pack.discountExpiredTimeStamp) + 1);
        Until("it has its full price", static () => !Cards[0].m_DiscountObj.Active && Cards[0].m_Card.m_Price.Value == "80", 3);

        static int MarkedTypes() => Scenes.GetAll<ClothTypeButton>().Count(static type => type.m_RedPoint.Active);
    }

    /// <summary>
    /// Panda needs 30 leaves and 10 thread, 40 pieces in all, and each material counts up to its
    /// own need. So 500 leaves alone give 30 / 40 = .75, 30 and 9 give 39 / 40 = .975, and 31 and
    /// 10 give exactly 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(3, 0, .075f)]
    [InlineData(500, 0, .75f)]
    [InlineData(30, 9, .975f)]
    [InlineData(31, 10, 1)]
    public void A_surplus_of_one_material_does_not_make_up_for_another(int leaves, int thread, float progress)
    {
        EnterLobby();
        // This replaces the whole list in the client's copy of the player, so materials not named
        // here count as none.
        PlayerInfo!.clothMaterialOwned = [new() { itemID = c_Leaves, itemCount = leaves }, new() { itemID = c_Thread, itemCount = thread }];
        Assert.Equal(progress, ClothManager.GetClothSummonProgress(c_Panda));
    }

    [Fact]
    public void Progress_is_shown_unasked_only_when_it_has_risen_and_never_for_a_last_star()
    {
        EnterLobby();
        // With 0 the method picks the cloth itself, here the next star of Bunny. The same call
        // right after returns false, because nothing has risen since it was shown.
        Assert.True(GainNewClothUI.TryShowClothPro(null, null, 0));
        Assert.Equal(c_Bunny + 1, Shown<GainNewClothUI>().m_ClothID);
        Lobby.GoBack();
        Assert.False(GainNewClothUI.TryShowClothPro(null, null, 0));
        // Dragon is at its last star and has no progress to show, even when asked for by id.
        Assert.False(GainNewClothUI.TryShowClothPro(null, null, c_Dragon));
        Assert.True(GainNewClothUI.TryShowClothPro(null, null, c_Panda));
        Assert.Equal(GainNewClothUI.SummonType.ProMax, Shown<GainNewClothUI>().m_SummonType);
    }

    [Fact]
    public void A_material_shows_the_progress_of_the_cloth_that_needs_it_and_not_of_one_further_on()
    {
        EnterLobby();
        CommonRewardPopupUI.Show(null, [new() { itemID = c_Leaves, itemCount = 1 }], null);
        Press("OK");
        Until("the progress is shown", static () => Lobby.IsCurrentPage<GainNewClothUI>());
        Assert.Equal(c_Panda, Shown<GainNewClothUI>().m_ClothID);
    }

    [Fact]
    public void A_loan_takes_nothing_away_and_comes_off_when_it_ends()
    {
        EnterLobby();
        Change(static me =>
        {
            // The granted id is built from the cloth id: 60203 becomes 602031. It puts an entry
            // for 60203 into clothOwned, yet the summoned star of Bunny stays 1, because a loan
            // does not count as summoned.
            me.Grant((c_Bunny + 2) * 10 + 1);
            me.info.currentCloth = c_Bunny + 2;
            Assert.Equal([4201], me.Grant(601011).paramItemList);
        });
        Assert.Equal((1, c_Bunny + 2), (ClothManager.GetSummonedClothMaxStar(c_Bunny), LobbySnake.SkinID));

        // A time stamp of 1 is long past, so the loan has run out by the next refresh. The lobby
        // snake then falls back to the current skin and has no cloth figure.
        Change(static me => Array.Find(me.info.clothOwned, static cloth => cloth.clothID == c_Bunny + 2)!.expiredTimeStamp = 1);
        Assert.Equal((PlayerInfo!.currentSkin.skinID, null), (LobbySnake.SkinID, LobbySnake.SlitherCloth));

        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Cloth, subModule: (int)ClothUI.Tab.Mine);
        Wait(1);
        // The row's id is passed straight to the handler, and the use button must offer no more
        // than a preview for the ended loan.
        Page.m_MyClothUI.OnTemplateClicked(c_Bunny + 2);
        Until("it can only be looked at", static () => Page.m_UseButtonState.State == ClothUI.UseButton.Preview);
    }

    [Fact]
    public void In_a_match_a_long_snake_becomes_its_figure_which_walks_runs_and_cheers()
    {
        EnterLobby();
        Change(static me => me.info.currentCloth = c_Dragon);
        MatchStage.Enter("free");
        Until("the snake moves", static () => PlayerController.Inst is { SlitherBody.Visible: true });
        SlitherBody body = PlayerController.Inst!.SlitherBody;
        Assert.Null(body.SlitherCloth);
        // Only a little more than a snake begins with.
        InGameSceneSP.Inst!.Settings.m_SceneParams.clothChangeScore = 100;
        // The bot steers the snake so that it grows past the lowered score; without that the
        // figure would not appear within the 15 allowed.
        InGameSceneSP.Inst.Owner.Add<SteeringBot>();
        Until("it has changed", () => body.SlitherCloth != null, 15);
        InGameSceneSP.Inst.Owner.Get<SteeringBot>()!.Destroy();
        SlitherCloth figure = body.SlitherCloth!;
        Assert.Equal("2_1Walk", figure.SkeletonAnimationName);

        // The cheer starts at once and is not looped, so the figure returns to walking without
        // another command.
        InGameSceneSP.Inst.SendCustomCmd(Move.Kill, false);
        Assert.Equal("3_Kill", figure.SkeletonAnimationName);
        Until("it walks on", () => figure.SkeletonAnimationName == "2_1Walk", 1.5);
        // Looping a run begins with its getting-ready clip, while SetAnimation goes straight to
        // the run itself.
        figure.SetLoopAnimation(Move.Run);
        Assert.Equal("2_2Run_Ready", figure.SkeletonAnimationName);
        figure.SetAnimation(Move.Run, true);
        Assert.Equal("2_2Run", figure.SkeletonAnimationName);
    }

    [Fact]
    public void A_cloth_that_is_not_owned_can_be_tried_in_an_arena()
    {
        Open(ClothUI.Tab.Summon);
        Templates.Make("Lasting");
        // Another star than the one that comes next.
        Page.OnRightButtonClicked();
        // Kept for the comparisons in the arena and after the return, as the page is left in
        // between.
        int shown = Page.m_NowShowingClothID;
        Press("TryCloth");
        Until("its goal is shown", static () => Scenes.GetAll<InGameTrialUI>() is [{ m_ClothTrial.Active: true }], 10);
        InGameTrialUI goal = Scenes.GetAll<InGameTrialUI>()[0];
        // The trial begins as a plain snake with the bar below full; the cloth comes when the
        // length reaches the goal.
        Assert.Equal((null, true), (PlayerController.Inst!.SlitherBody!.SlitherCloth, goal.m_Bar.FillAmount < 1));
        // The controller is looked up on each try and may be null for a while, hence the
        // null-tolerant pattern.
        Until("the snake wears it", () => PlayerController.Inst?.SlitherBody is { SlitherCloth: not null } body && body.SkinID == shown, 20);
        Assert.Equal(goal.m_Goal.Value, goal.m_Length.Value);
        InGameScene.Inst!.BackToLobby();
        Until("the wardrobe is back", static () => InGameScene.Inst == null && Page.Running);
        Wait(.5);
        // Trying a cloth must not count as wearing it, and the page comes back with the star that
        // was tried.
        Assert.Equal((0, shown), (ClothManager.Worn, Page.m_NowShowingClothID));
    }

    [Fact]
    public void On_the_stage_a_cloth_runs_in_turns_cheers_and_comes_again()
    {
        Open(ClothUI.Tab.Summon);
        Page.ShowClothPreview(c_Panda);
        Until("it is on stage", static () => SkillPreviewCamera.Inst.m_IsPreview);
        SkillPreviewCamera stage = SkillPreviewCamera.Inst;
        foreach (SlitherCloth.AnimationType clip in (SlitherCloth.AnimationType[])[SlitherCloth.AnimationType.Run, SlitherCloth.AnimationType.Kill])
            Until($"it plays {clip}", () => stage.m_MySlither.Body.SlitherCloth?.SkeletonAnimationName == SlitherCloth.GetAnimationName(clip), 10);
        // The head has to pass 9 before the check for below 5 means anything, since that would
        // already hold before the figure has left.
        Until("it has left", () => stage.Head.X > 9, 10);
        Until("it is back", () => stage.Head.X < 5, 10);
    }

    [Fact]
    public void A_figure_is_read_once_for_all_who_wait_and_every_cloth_has_one()
    {
        EnterLobby();
        ClothLoader loader = ClothLoader.Inst!;
        List<SceneObject?> got = [];
        loader.PreloadCloths([c_Panda]);
        loader.TryAcquire(c_Panda, got.Add);
        loader.TryAcquire(c_Panda, got.Add);
        // This id has no cloth figure, so its callback gets null at once, while the two for Panda
        // wait for the read. That puts null first in the list and Panda's figure at 1 and 2, the
        // same object both times.
        loader.TryAcquire(10103, got.Add);
        Assert.Equal([null], got);
        Until("it is read", () => got.Count == 3);
        Assert.Same(got[1], got[2]);

        // Goes through the whole skin table, so a cloth row whose path leads to no prefab with a
        // SlitherCloth keeps this waiting until it fails.
        Game.SkinInfo[] clothes = [.. LocalResources.SkinTable.Where(ClothManager.IsCloth)];
        loader.PreloadCloths(clothes.Select(static cloth => cloth.Id));
        Until("all are read", () => clothes.All(cloth => loader.GetClothPrefab(cloth.ClothHeadPath)?.Get<SlitherCloth>() != null));
    }

    [Fact]
    public void A_discount_that_ends_while_a_pack_is_looked_at_is_promised_no_longer()
    {
        Open(ClothUI.Tab.Summon);
        // The summon tab is open, not the store, so the packs are requested here and the reply is
        // awaited.
        GetClothStoreInfo();
        Until("the packs are known", static () => MyClothStoreInfo != null);
        ClothGiftStoreInfo pack = Array.Find(MyClothStoreInfo!.infos, static pack => new ClothPack(pack).Kind == ClothPack.Limit.WhileCheap)!;
        // Set on the client's own pack before the popup opens. The end passes during the wait of
        // 4, and the open popup has to change its price from 64 to 80 unasked.
        pack.discountExpiredTimeStamp = UtcTimeStamp.Now + 2;
        ClothStoreItemPreviewUI popup = ClothStoreItemPreviewUI.Show(null, pack)!;
        Assert.Equal("64", popup.m_ButtonText.Value);
        Wait(4);
        Assert.Equal("80", popup.m_ButtonText.Value);
        // The pack itself stays on sale.
        Assert.Equal("", new ClothPack(pack).TimeText);
    }

    /// <summary>
    /// Searched again at each access, so after a change of filter or a purchase an index refers to
    /// the cards now on the page.
    /// </summary>
    static List<ClothStoreTemplate> Cards => Page.Owner.GetAllBelow<ClothStoreTemplate>();
    /// <summary>
    /// Looks below the topmost page or popup alone, so what is wanted has to be on top by then.
    /// </summary>
    static T Shown<T>() where T : Component => Lobby.Top!.Owner.GetBelow<T>()!;
    /// <summary>
    /// Single throws when there is no such row or more than one, so the tab must have built its
    /// rows first.
    /// </summary>
    static T Row<T>(int clothID) where T : ClothRow => Page.Owner.GetAllBelow<T>().Single(row => row.m_ClothID == clothID);

    void Open(ClothUI.Tab tab)
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Cloth, subModule: (int)tab);
        Wait(1);
    }

    /// <summary>
    /// Leaves the player back in the store. It expects the purchase to bring up the reward popup
    /// and then the progress page, and fails if either stays away.
    /// </summary>
    void Buy(int card, string count)
    {
        Press(Cards[card].Owner);
        Press(count);
        // Clicked twice on purpose: the callers' sums for diamonds and materials hold only if one
        // purchase is made.
        Shown<ClothStoreItemPreviewUI>().OnBuyClicked();
        Shown<ClothStoreItemPreviewUI>().OnBuyClicked();
        Press("OK");
        Until("the progress is shown", static () => Lobby.IsCurrentPage<GainNewClothUI>());
        Lobby.GoBack();
        Wait(1);
    }

    /// <summary>
    /// Changes the account on the backend first and then has the client fetch it again; the wait
    /// lets the reply reach PlayerInfo and the lobby snake before the caller checks them.
    /// </summary>
    void Change(Action<Account> change)
    {
        ChangeAccount(change);
        RefreshPlayerInfo();
        Wait(.5);
    }
}
