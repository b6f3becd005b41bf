/*
 * Turns the prize wheel through its page and compares what is shown with what the servers granted.
 * The grant is made when a turn is asked for and the spin only presents it, so the tests break off
 * spins, restart and refuse turns to see that the two never part. Won reads the servers' record,
 * newest first, while LocalPlayerDatabase holds the client's view. The odds tests turn no wheel:
 * they compare the draw and the prize tables with what players are told.
 */
using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>A player turns the wheel; it also stands for the course that all draws share.</summary>
public class TurnTableTests() : DrawTest("Carnival")
{
    const int c_Turn = 30118, c_Ticket = 5, c_LuckyCoin = 11;

    List<Prize> Won => Granted(nameof(LuckyWheel));
    /// <summary>
    /// Item 2 is diamonds. A prize may raise the very balance that a price lowers, so tests add
    /// this sum before they compare.
    /// </summary>
    int WonDiamonds => Won.Where(static prize => prize.itemID == 2).Sum(static prize => prize.itemCount);

    [Fact]
    public void Turns_are_free_then_by_ticket_then_at_half_and_full_price_and_stop_on_what_was_granted()
    {
        TurnTableActivityUI page = Enter<TurnTableActivityUI>("TurnTable");
        // Spends all tickets but one, so that the turns after it have to be paid for in diamonds.
        ChangeAccount(static me => me.Spend(c_Ticket, me.Amount(c_Ticket) - 1));
        int before = Diamonds;
        foreach (string button in (string[])["FreeTurn", "FreeTurn", "HalfTurn", "FullTurn"])
        {
            Press(button);
            if (button == "HalfTurn")
            {
                // After free turns it is asked whether diamonds are meant.
                Assert.Equal(2, Won.Count);
                Press("Yes");
            }
            // A click during the spin must not start another turn. The total of four at the end
            // would show it.
            page.OnClickSingleLotteryBtn();
            int[] shown = Reward();
            Assert.Equal([c_LuckyCoin, Won[0].itemID], shown);
            (int grid, WheelItem cell) = page.m_TurnTable.m_WheelItemDict.MaxBy(static cell => cell.Value.m_Icon.Owner.Position.Y);
            Assert.Equal((LocalResources.GetLotteryItem(Won[0].itemID, Won[0].itemCount)!.Grid, true), (grid, cell.m_EffectSelected!.Active));
            Press("OK");
        }
        Wait(1);
        // The 45 is 15 for the turn at half price and 30 for the one at full price.
        Assert.Equal((4, before - 45 + WonDiamonds), (Won.Count, Diamonds));
        Assert.Equal($"{LocalPlayerDatabase.CarnivalInfo!.luckyCoin}", page.m_LuckyCoins.m_Text!.Value);

        Press("Tab2");
        Until("the turns are listed", () => page.m_MyRewardPage.m_List.ItemCount == 4);
    }

    [Fact]
    public void Ten_turns_ask_until_the_player_says_not_to_and_can_be_repeated_from_the_reward()
    {
        Enter<TurnTableActivityUI>("TurnTable");
        int before = Diamonds;
        Press("Ten");
        // Ticking this before agreeing is what lets MoreBtn go straight to the next ten below,
        // with no further question.
        Press("Toggle");
        Press("Yes");
        Assert.Equal(11, Reward().Length);
        Press("MoreBtn");
        Top<TurnTableActivityUI>();
        // Won has the newest prize first, so the last ten are taken, the coin is added and the
        // whole is reversed: the coin leads, then the prizes in the order drawn.
        Assert.Equal(Won.Take(10).Select(static prize => prize.itemID).Append(c_LuckyCoin).Reverse(), Reward());
        Assert.Equal((20, before - 600 + WonDiamonds, 1), (Won.Count, Diamonds, LocalPlayerDatabase.CarnivalInfo!.type));
    }

    [Fact]
    public void A_failed_turn_costs_nothing_and_a_page_left_in_mid_spin_still_shows_its_prize()
    {
        TurnTableActivityUI page = Enter<TurnTableActivityUI>("TurnTable");
        Refuse(c_Turn);
        Press("FreeTurn");
        Wait(1);
        // A refused turn must also lift the blocker and leave the wheel unturned, or the player
        // couldn't try again.
        Assert.Equal((0, false, 0f), (Won.Count, page.m_BlockButton.Active, page.m_TurnTable.m_Wheel.Rotation));

        Servers.Faults.Clear();
        Press("FreeTurn");
        Wait(1);
        Assert.True(IsHeard("wheel-spin"));
        Press(page.Owner.Find("Back")!);
        Wait(1);
        Assert.False(IsHeard("wheel-spin"));
        Assert.Equal([c_LuckyCoin, Won[0].itemID], Reward());
        Press("OK");
        // The rest of the spin would have ended by now, and nothing of it may pull the player out
        // of the lobby's home.
        Wait(8);
        Assert.True(Lobby.InHome);

        static bool IsHeard(string sound) => Scenes.GetAll<SoundSource>().Exists(source => source.Playing && source.Sound?.Name == sound);
    }

    [Fact]
    public void A_prize_outlasts_a_game_that_ends_in_mid_spin()
    {
        Enter<TurnTableActivityUI>("TurnTable");
        int coins = LocalPlayerDatabase.CarnivalInfo!.luckyCoin;
        Press("FreeTurn");
        Wait(1);
        Restart();
        TurnTableActivityUI page = Enter<TurnTableActivityUI>("TurnTable");
        Press("Tab2");
        Until("the turn is listed", () => page.m_MyRewardPage.m_List.ItemCount == 1);
        // The spin never reached its end, so the coins can only come from the grant made at its
        // start.
        Assert.True(LocalPlayerDatabase.CarnivalInfo!.luckyCoin > coins);
    }

    [Fact]
    public void The_store_is_new_once_and_leads_back_to_the_wheel_when_coins_are_short()
    {
        EnterLobby();
        // With no coins left, confirming a purchase has to offer the way to the wheel instead of
        // buying.
        ChangeAccount(static me => me.Spend(c_LuckyCoin, me.Amount(c_LuckyCoin)));
        Press("TurnTable");
        Assert.True(Top<TurnTableActivityUI>().m_NewHangWidgetTips.Active);
        Press("LuckyStoreDoor");
        Top<CommonGoodsItem>().OnClickBuy();
        Top<CommonGoodsConfirmUI>().OnClickBuy();
        Press("ToWheel");
        Assert.False(Top<TurnTableActivityUI>().m_NewHangWidgetTips.Active);
    }
}

public class OddsTests : CanvasTest
{
    [Fact]
    public void The_servers_draw_as_often_as_the_page_says()
    {
        const int Draws = 100_000;
        OddsList page = Templates.Find("TurnTableProbabilityUI")!.GetBelow<OddsList>()!.Copy(Screen);
        double[] shown = [.. page.Owner.GetAllBelow<OddsListRow>().Select(static row => double.Parse(row.m_Odds.Value[..^1], null))];
        // The frequencies are sorted and matched to the rows by place, so the page must list its
        // odds from low to high. A prize that is never drawn would be missing here and make the
        // lengths differ.
        double[] drawn = [.. Enumerable.Range(0, Draws).CountBy(static _ => Luck.Draw(nameof(LuckyWheel)))
            .Select(static each => 100.0 * each.Value / Draws).Order()];
        // The tolerance grows with the root of the chance, as chance scatter does: .2 points at 1
        // percent, 1 point at 25. Over 100,000 draws that is more than six standard deviations, so
        // a fair draw practically never fails.
        Assert.Equal(shown, drawn, static (a, b) => Math.Abs(a - b) < Math.Sqrt(a) / 5);
    }

    /// <summary>
    /// Both lists are sorted and compared as pairs of item and count, so a prize missing on either
    /// side or listed twice on one is found.
    /// </summary>
    [Fact]
    public void The_wheel_shows_just_the_prizes_that_can_be_drawn() => Assert.Equal(
        LocalResources.GetDrawOdds(nameof(LuckyWheel)).Select(static row => (row.ItemID, row.ItemCount)).Order(),
        LocalResources.LotteryTable.Where(static row => row.Type == (int)TurnTable.TableType.Activity)
            .Select(static row => (row.ItemID, row.ItemCount)).Order());
}
