/*
 * Plays the smaller draws, which are chests, a shooting game, a gold tree and fish bags, from the
 * lobby to the reward. ChangeAccount sets up the server's side, such as keys, shots or today's
 * count, and the pages are then used as a player would use them. Balances are noted just before
 * the step under test, so the later comparison covers only that step. Several tests click twice,
 * leave early or restart, because a draw must then be neither paid twice nor lost.
 */
using System.Numerics;
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class BoxActivityTests() : DrawTest("BoxActivity")
{
    [Fact]
    public void Keys_open_the_chests_in_their_order_and_matches_bring_five_a_day()
    {
        EnterLobby();
        ChangeAccount(static me => me.Run(nameof(ChestLadder)).counts["keys"] = 3);
        Assert.True(Lobby.Owner.GetBelow<BoxActivityButton>()!.m_CanOpen.Active);
        Press("BoxActivity");
        BoxActivityUI page = Top<BoxActivityUI>();
        page.OnClickOpenBox();
        // The second click comes while the first chest is opening and must not open another. Three
        // keys less the two chests opened in this test leave the 1 asserted below.
        page.OnClickOpenBox();
        Top<BoxOpenUI>();
        // Going back during the opening must not swallow the reward, whose OK is pressed next.
        Lobby.GoBack();
        Press("OK");
        Until("the next chest waits", () => page.m_BoxNameText.Value == "三星活动宝箱");
        Press("Open");
        Wait(.5);
        Assert.Equal(("1", "3"), (Top<BoxActivityUI>().m_OwnedKeys.Value, page.m_NeedKeys.Value));

        Later(24);
        EnterLobby();
        // Seven matches are played but only five bring a key, so the one key left from the day
        // before becomes 6 and the limit sign shows.
        for (int match = 0; match < 7; match++) ChangeAccount(static me => me.Did(Deed.Match));
        Restart();
        page = Enter<BoxActivityUI>("BoxActivity");
        Wait(.2);
        Assert.Equal(("6", true), (page.m_OwnedKeys.Value, page.m_MaxLimit.Active));
    }
}

public class DiamondShootTests() : DrawTest("DiamondShoot")
{
    [Fact]
    public void A_shot_hits_the_target_whose_diamonds_it_pays_and_the_last_one_ends_the_game()
    {
        EnterLobby();
        // With nine shots counted, the next one is the last, and the end button replaces the shoot
        // button after it.
        ChangeAccount(static me => me.Run(nameof(DiamondShoot)).Add("shots", 9));
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.DiamondShoot);
        DiamondShootActivityUI page = Top<DiamondShootActivityUI>();
        // Counts the digits lit in each target's number, so leading places that aren't used must
        // be switched off.
        Assert.Equal([2, 2, 2, 3, 3, 4], page.m_Award_Nums.Select(static number => number.Children.Count(static digit => digit.Active)));
        int before = Diamonds;
        Press("Shoot");
        // This click falls into the running shot. Only one price of 60 may be taken.
        page.OnClickShoot();
        Until("it has hit", () => page.m_BulletHole.Active);
        // The target hit is the one nearest to the bullet hole. Its award must be what was paid,
        // so the picture and the balance agree.
        int hit = page.m_Pos.Index().MinBy(target => Vector3.Distance(target.Item.Position, page.m_BulletHole.Position)).Index;
        Assert.Equal([2], Reward());
        Assert.Equal(before - 60 + LocalPlayerDatabase.MyDiamondShootInfo!.awardArray[hit], Diamonds);
        Press("OK");
        Assert.Equal((false, true, false), (page.m_btn_shoot.Active, page.m_btn_shoot_end.Active, page.m_BlockBtn.Active));
    }

    [Fact]
    public void Who_shoots_after_the_end_is_told_that_it_is_over()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.DiamondShoot);
        DiamondShootActivityUI page = Top<DiamondShootActivityUI>();
        // The clock moves while the page is open, so the page still offers the shot and the
        // refusal comes on the click.
        TurnClockTo(LocalPlayerDatabase.Settings!.diamondShootTime.endDate);
        page.OnClickShoot();
        Wait(.1);
        Assert.Equal(Localization.ActivityTooLate, Tip);
    }
}

public class GoldTreeTests() : DrawTest(new Scenario())
{
    [Fact]
    public void A_tree_that_is_left_during_its_lucky_sign_still_tells_of_its_coins()
    {
        GoldTreeActvityUI tree = Open();
        int gold = LocalPlayerDatabase.PlayerInfo!.gold;
        List<DrawOddsInfo> plain = LocalResources.GetDrawOdds(nameof(GoldTree)).FindAll(static row => row.Prize == 0);
        int weight = plain[0].Weight;
        // With no weight on the plain rows only a lucky prize can be drawn. The rows belong to the
        // shared odds table, so they are put back even if the wait fails. One weight is restored
        // to them all, which requires that they were equal before.
        plain.ForEach(static row => row.Weight = 0);
        try
        {
            Press("Once");
            Until("it was lucky", () => tree.m_LuckySign.Active);
        }
        finally
        {
            plain.ForEach(row => row.Weight = weight);
        }
        // The page is left while the lucky sign is still showing, so the coins have to be told of
        // at home.
        Lobby.GoHome(true);
        UntilToldAtHome(Account.Gold);
        Assert.Equal(gold + 550, LocalPlayerDatabase.PlayerInfo.gold);
    }

    [Fact]
    public void A_shake_that_is_refused_costs_nothing_and_lifts_the_blocker()
    {
        GoldTreeActvityUI tree = Open();
        // The count is raised after the page has opened, so the page still offers a shake that the
        // server then refuses.
        ChangeAccount(static me => me.CountToday(nameof(GoldTree), 30));
        int diamonds = Diamonds;
        Press("Once");
        Until("it rests", () => !tree.m_BlockBtn.ActiveSelf);
        Assert.Equal((diamonds, false, false), (Diamonds, tree.m_OnceEffect.ActiveSelf, tree.IsDrawing()));
    }

    [Fact]
    public void Ten_shakes_at_once_are_paid_for_and_leave_the_free_one()
    {
        Open();
        int diamonds = Diamonds;
        Press("Multi");
        Press("Yes");
        Reward();
        Until("the shakes are counted", static () => LocalPlayerDatabase.GoldTreeInfo!.residueTimes == 10);
        // Ten shakes cost 20 diamonds and leave ten for the day. One of those is the free one, so
        // its price is 0 and the other button offers 9.
        Assert.Equal((diamonds - 20, 0, 9), (Diamonds, LocalPlayerDatabase.GoldTreeInfo!.oncePrice, LocalPlayerDatabase.GoldTreeInfo.multipleTimes));
    }

    [Fact]
    public void The_last_shake_of_the_day_is_free_by_either_button()
    {
        EnterLobby();
        // With 19 shakes counted, one of the day's 20 is left. The button for many then takes just
        // that one, with no price to confirm.
        ChangeAccount(static me => me.CountToday(nameof(GoldTree), 19));
        Open();
        int diamonds = Diamonds;
        Press("Multi");
        Assert.Equal([1], Reward());
        Assert.Equal(diamonds, Diamonds);
    }

    [Fact]
    public void A_price_that_was_declined_by_a_press_beside_the_question_can_be_asked_for_again()
    {
        SceneObject ten = Open().Owner.FindBelow("Multi")!;
        Press("Multi");
        // The first press lands beside the open question and only closes it. The second, at the
        // same place, must bring the question up again.
        foreach (bool asked in new[] { false, true })
        {
            Wait(1.1);
            PressAtOnce(ten);
            Wait(.1);
            Assert.Equal(asked, Lobby.Top!.Owner.Get<UIMessageBox>() != null);
        }
    }

    GoldTreeActvityUI Open()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.GoldTree);
        return Top<GoldTreeActvityUI>();
    }
}

public class KoiFishTests() : DrawTest("KoiFishActivity")
{
    [Fact]
    public void Three_bags_are_bought_and_opened_in_turn_and_a_paid_one_waits_over_a_restart()
    {
        KoiFishActivityUI page = Enter<KoiFishActivityUI>("KoiFish");
        for (int bag = 0; bag < 3; bag++)
        {
            // No tabs show for the first bag. From the second on they show as many as the bags
            // reached, so 2 and then 3.
            Assert.Equal(bag == 0 ? 0 : bag + 1, page.m_TabHolders.Count(static holder => holder.Active));
            Press("Buy");
            Pay();
            // The second bag is paid for but not opened when the game restarts. Receive must work
            // on the new page without paying again.
            if (bag == 1)
            {
                Restart();
                page = Enter<KoiFishActivityUI>("KoiFish");
            }
            int before = Diamonds;
            Press("Receive");
            Assert.Equal([2], Reward());
            Press("OK");
            Wait(3);
            Assert.Equal(($"{Diamonds - before}", bag < 2), (page.m_ReceiveTxt.Value, page.m_OpenNext.Active));
            // The gain must be one of the amounts in this bag's own odds, as each of the three
            // bags has its own table.
            Assert.Contains(Diamonds - before, LocalResources.GetDrawOdds($"KoiFish{bag}").Select(static row => row.ItemCount));
            if (bag < 2) Press("OpenNext");
            Wait(.5);
        }
    }
}
