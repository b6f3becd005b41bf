/*
 * Plays the journeys of a player through the skin event page, once under the event SkinActivityUp
 * and once under SkinActivityDown, and checks two plain calculations without a lobby. A journey
 * enters the lobby or the page, edits the account with ChangeAccount where it needs a certain
 * state, and lets the client load that edit by Restart or a refresh before the page relies on it.
 * It then presses buttons and compares the page, the local player data and the account. Faults set
 * by Refuse stay until Servers.Faults.Clear, so a journey clears them before it tries the same
 * step again.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

public class NewSkinsTests() : SkinEventTest("SkinActivityUp")
{
    /// <summary>
    /// The refused claim has to leave the step Claimable, or the second press would find nothing to
    /// claim. Gold is read before both presses, so the difference of 1000 also proves that the
    /// refused one paid nothing.
    /// </summary>
    [Fact]
    public void A_ladder_pays_each_award_once_and_after_a_refusal_too()
    {
        Enter<SkinActivityUI>("SkinActivityUpIcon");
        SkinActivityLadder ladder = Tab<SkinActivityLadder>("CollectTab");
        SkinActivityAwardItem first = ladder.m_AwardContent.GetBelow<SkinActivityAwardItem>()!;
        int gold = PlayerInfo!.gold;
        Refuse(30581);
        Press("Claim", first.Owner);
        Wait(1);
        Assert.Equal(RewardStep.Stage.Claimable, first.m_Step.State);

        Servers.Faults.Clear();
        Press("Claim", first.Owner);
        Assert.Equal([Account.Gold], Take());
        Assert.Equal((gold + 1000, RewardStep.Stage.Claimed), (PlayerInfo.gold, first.m_Step.State));
        Assert.Equal([0u], SkinActivity!.upFrameInfo.receivedCollectActivityAwards);
    }

    [Fact]
    public void A_skin_on_the_ladder_that_is_owned_is_announced_as_the_pieces_that_come()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // Granting 112014 beforehand makes the last award of the ladder a duplicate, and the
            // fifty capsules put that award within reach. The reward still carries the ID 112014;
            // only its exchange label names the pieces that replace it.
            me.Grant(112014);
            me.Run(nameof(LuckyToys)).Add(LuckyToys.Capsules, 50);
        });
        Restart();
        Enter<SkinActivityUI>("SkinActivityUpIcon");
        SkinActivityLadder ladder = Tab<SkinActivityLadder>("RestoreTab");
        Press("Claim", ladder.m_AwardContent.Children[^1]);
        Assert.Equal([112014], Reward());
        Assert.Contains("万能碎片", Top<CommonRewardPopupUI>().AllItems[0].Owner.Get<DropItemUI>()!.m_ItemExchange!.Value, StringComparison.Ordinal);
    }

    /// <summary>
    /// Covers two interruptions in a row. After the cancelled payment the roll must still react to
    /// a chosen skin, and after the refused draw the draw button must stay while the hub's blocker
    /// goes, because the next press uses the same payment.
    /// </summary>
    [Fact]
    public void A_cancelled_payment_and_a_failed_draw_leave_the_page_working()
    {
        SkinActivityUI hub = Enter<SkinActivityUI>("SkinActivityUpIcon");
        SkinDrawActivityUI page = Tab<SkinDrawActivityUI>("DrawTab");
        Press(page.m_RechargeBtn);
        Press("PhoneCancel");
        Wait(1);
        Press(page.m_Roll.m_SkinItems.Children[2]);
        Assert.Equal((11203, true), (page.m_Roll.m_Stand.SkinID, page.m_Roll.m_Stand.m_Hero.Owner.Active));

        Press(page.m_RechargeBtn);
        Pay();
        Refuse(30584);
        Press("DrawSkinBtn");
        Wait(1);
        Assert.Equal((true, false), (page.m_DrawSkinBtn.Active, hub.m_Blocker.ActiveSelf));
        Servers.Faults.Clear();
        Press("DrawSkinBtn");
        Top<GainNewRoleUI>();
        // The stand holds a skin ID while draw6_SkinID holds an item ID, so ForGood converts the
        // one before they are compared.
        Assert.Equal(SkinItems.ForGood(page.m_Roll.m_Stand.SkinID), SkinActivity!.upFrameInfo.draw6_SkinID);
    }

    [Fact]
    public void A_gift_that_was_seen_is_no_news_after_the_next_start_of_the_game()
    {
        EnterLobby();
        Assert.True(SkinActivityUI.RedPointUpFrameLuckyToyGift);
        Enter<SkinActivityUI>("SkinActivityUpIcon");
        // The first visit is what marks the gift as seen. Restarting between the visits shows that
        // the mark is kept beyond the running client.
        Restart();
        Enter<SkinActivityUI>("SkinActivityUpIcon");
        Assert.False(SkinActivityUI.RedPointUpFrameLuckyToyGift);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_paid_draw_brings_the_skin_that_is_missing_or_says_before_that_none_is(int missing)
    {
        EnterLobby();
        List<int> family = SkinItems.OfFamily(SkinEvents.NewFamily);
        // The whole family is granted first and then the first skins of it are taken away again.
        // With missing = 1 that removes family[0], which the draw must bring; with 0, Take yields
        // nothing and the family stays complete.
        ChangeAccount(me =>
        {
            me.Grant(Luck.ForGood(DropItemType.Skin, family));
            me.info.skinsOwned = Array.FindAll(me.info.skinsOwned, skin => !family.Take(missing).Contains(skin.skinID));
        });
        RefreshAssetsInfo();
        Enter<SkinActivityUI>("SkinActivityUpIcon");
        SkinDrawActivityUI page = Tab<SkinDrawActivityUI>("DrawTab");

        // The notice must appear exactly when nothing is missing, and it is checked before the
        // payment. The draw is made in both cases, and DrawSkin itself checks the result on the
        // page and in the account.
        Assert.Equal(missing == 0, page.m_Text1.Value == Localization.StoreDrawFamilyComplete);
        int drawn = DrawSkin(page);
        if (missing > 0) Assert.Equal(family[0], drawn);
    }

    [Fact]
    public void The_chosen_ornaments_cost_what_the_page_says()
    {
        EnterLobby();
        // Ornament 20104 is taken away so that it can be bought later; RefreshAssetsInfo then
        // tells the client of the loss before the page is opened.
        ChangeAccount(static me => me.info.ornaments = Array.FindAll(me.info.ornaments, static one => one.ornamentID != 20104));
        RefreshAssetsInfo();
        SkinActivityUI hub = Enter<SkinActivityUI>("SkinActivityUpIcon");
        hub.JumpPage(7);
        SkinActivityDiscountPage page = Top<SkinActivityDiscountPage>();
        Wait(.5);
        // The buy button stays hidden until the reel has stopped, so the journey waits for the
        // button and not for a fixed time.
        Assert.False(page.m_DiscountDecorationBuyBtn.ActiveSelf);
        Press(page.m_DrawBtn);
        Until("the reel has stopped", () => page.m_DiscountDecorationBuyBtn.ActiveSelf);
        // The hat is for a skin that the player lacks, so it waits to be chosen.
        Assert.Equal((false, false), (IsSkinOwned(12611), page.m_AwardContent.Children[2].GetBelow<Toggle>()!.IsOn));
        Press("Toggle", page.m_AwardContent.Children[2]);
        // The choice outlasts a look at something else, after which the page asks anew.
        RefreshSkinActivity();
        Wait(1);
        // The price is worked out before the purchase, from 330 for both ornaments. A Discount of
        // 8 gives 330 * 8 / 10 = 264, and since 330 is a multiple of ten the integer division
        // loses nothing.
        int diamonds = Diamonds, price = (240 + 90) * SkinActivity!.upFrameInfo.Discount / 10;
        Assert.Equal($"{price}", page.m_OriginalPrice.Value);
        Press(page.m_DiscountDecorationBuyBtn);
        Assert.Equal([20012, 20104], Reward());
        Assert.Equal((diamonds - price, true, true), (Diamonds, IsOrnamentOwned(20012), IsOrnamentOwned(20104)));
    }

    [Fact]
    public void An_ornament_that_waits_in_the_evolution_is_not_sold()
    {
        EnterLobby();
        ChangeAccount(static me => Array.Find(me.info.skinsOwned, static skin => skin.skinID == 10103)!.level = 12);
        bool refused = false;
        // The purchase is sent from the answer to the first request, so the two cannot overtake
        // each other. The last callback is the one for a refusal; if the purchase went through,
        // the flag would stay false and the wait would fail.
        GameHttpManager.Inst!.Send(new HttpRequestGetDecoration(), _ =>
            GameHttpManager.Inst.Send(new HttpRequestBuyDiscountDecoration { ids = [20012] }, null, null, () => refused = true));
        Until("it is refused", () => refused);
        // ChangeAccount only reads here: it gives access to the account, to show that the refusal
        // left no ornament behind.
        ChangeAccount(static me => Assert.False(me.Owns(20012)));
    }

    [Fact]
    public void Tabs_follow_a_phase_that_ends_and_without_one_the_page_leaves()
    {
        SkinActivityUI hub = Enter<SkinActivityUI>("SkinActivityUpIcon");
        // An empty time ends the phase in the client's own settings. After the refresh the hub
        // must hide the tabs of that phase and move the selection to the one that is left.
        Settings!.upFrameTime = new();
        RefreshSkinActivity();
        Wait(1);
        Assert.Equal(["ToyTab"], hub.Tabs.m_Buttons.Where(static tab => tab.Owner.ActiveSelf).Select(static tab => tab.Owner.Name));
        Assert.Equal("ToyTab", hub.Tabs.m_SelectedButton!.Owner.Name);

        Lobby.GoHome(true);
        Settings.luckyToyActivityTime = new();
        // The page is shown directly, without its icon in the lobby. With both times empty it has
        // no tab to offer and must lead back home by itself.
        UILobby.Show<SkinActivityUI>(Templates.Find(nameof(SkinActivityUI)));
        Until("the lobby is back", static () => Lobby.InHome);
    }
}

public class LeavingSkinsTests() : SkinEventTest("SkinActivityDown")
{
    const string c_Door = "SkinActivityDownIcon";

    /// <summary>
    /// The opening tab depends on what has been done: the gift on the first visit, the draw on the
    /// second, the gift again once the skin is drawn, and something else once the gift is bought.
    /// The steps must therefore keep this order, and the animation may play on the first visit
    /// only.
    /// </summary>
    [Fact]
    public void The_page_opens_on_the_new_gift_then_on_the_draw_and_on_the_gift_until_it_is_had()
    {
        EnterLobby();
        RefreshSkinActivity();
        Wait(1);
        Assert.True(SkinActivityUI.RedPointUpFrameLuckyToyGift);
        Lobby.GoHome(true);
        Press(c_Door);
        SkinActivityUI hub = Top<SkinActivityUI>();
        Wait(.5);
        Assert.Equal(("GiftTab", true), (hub.Tabs.m_SelectedButton!.Owner.Name, hub.m_NewluckyToyGiftAnimation.Active));
        Assert.False(SkinActivityUI.RedPointUpFrameLuckyToyGift);

        int skin = DrawSkin(OpenAgain().Get<SkinDrawActivityUI>()!);
        Assert.Equal(SkinEvents.LeavingFamily, LocalResources.SkinTable.Get(skin).ResidenceID);

        SceneObject gift = OpenAgain();
        Assert.False(Top<SkinActivityUI>().m_NewluckyToyGiftAnimation.Active);
        Press("Buy", gift);
        Pay();
        Assert.Equal([Account.CapsuleTicket, Account.UniversalPieces, Account.Gold], Take());
        Assert.Equal(2, SkinActivity!.downFrameInfo.luckyToyGiftState);
        Assert.NotEqual("Gift", OpenAgain().Name);
    }

    [Fact]
    public void Capsules_hold_twice_the_pieces_of_the_family_that_leaves()
    {
        EnterLobby();
        List<ItemInfo> pieces = [];
        // Forty draws of ten use up the 400 tickets. The requests go out without waiting for each
        // other, so the answers are gathered in one list and counted until all 400 items are
        // there.
        ChangeAccount(static me => me.Grant(Account.CapsuleTicket, 400));
        for (int i = 0; i < 40; i++)
            GameHttpManager.Inst!.Send(new HttpRequestPlayLuckyToy { luckyToyID = LuckyToyThemes.Skins, drawType = (int)DrawType.TenFree }, answer =>
                pieces.AddRange(answer.items));
        Until("all are opened", () => pieces.Count == 400);
        // A piece's item ID divided by ten gives its skin: 113068 / 10 is 11306. The skin's
        // ResidenceID then sorts the counts into the leaving family and the rest.
        ILookup<bool, int> counts = pieces.Where(static item => LocalResources.DropItemTable.Get(item.itemID).Type == DropItemType.SkinPiece)
            .ToLookup(static item => LocalResources.SkinTable.Get(item.itemID / 10).ResidenceID == SkinEvents.LeavingFamily, static item => item.itemCount);
        // Counts vary from capsule to capsule, so the smallest of each group are compared, 4
        // against 2. Min throws on an empty group, so both kinds must have turned up.
        Assert.Equal((4, 2), (counts[true].Min(), counts[false].Min()));
    }

    /// <summary>Tells the tab that it opens on.</summary>
    SceneObject OpenAgain()
    {
        // Going home can start a celebration. The second GoHome, after it has ended, clears what
        // it left on top, so that the press reaches the icon.
        Lobby.GoHome(true);
        Wait(1);
        Until("nothing is celebrated", static () => !DressLevelUpAnimationUI.IsPlaying);
        Lobby.GoHome(true);
        Press(c_Door);
        SkinActivityUI hub = Top<SkinActivityUI>();
        Until("a tab is chosen", () => hub.Tabs.m_SelectedButton?.m_TabContent?.Active == true);
        Wait(.5);
        return hub.Tabs.m_SelectedButton!.m_TabContent!;
    }
}

public class SkinEventRuleTests
{
    /// <summary>
    /// For a target from 0 to count - 1 the roll takes the first number of steps from 25 on that
    /// leaves the target as remainder: target 3 of 4 gives 27, since 27 % 4 = 3. A target of -1 is
    /// expected to give 36 with six skins.
    /// </summary>
    [Theory]
    [InlineData(0, 6, 30), InlineData(1, 6, 25), InlineData(5, 6, 29), InlineData(3, 4, 27), InlineData(0, 1, 25), InlineData(7, 8, 31), InlineData(-1, 6, 36)]
    public void A_roll_ends_on_the_drawn_skin_of_any_number(int target, int count, int steps) => Assert.Equal(steps, SkinRoll.StepsTo(target, count));

    /// <summary>
    /// Four goals split the rail into quarters and each goal sits in the middle of its own: 10 at
    /// .125, the second 20 at .625. Between goals the rail fills evenly, so 15 lies halfway from
    /// .125 to .375, at .25. Equal goals are reached together, and the last one fills the rail to
    /// 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(5, .0625f), InlineData(10, .125f), InlineData(15, .25f), InlineData(20, .625f), InlineData(40, 1)]
    public void A_ladders_rail_reaches_each_goal_with_its_count(int count, float filled) =>
        Assert.Equal(filled, LadderStep.Progress([10, 20, 20, 40], count), 4);
}
