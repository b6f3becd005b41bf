/*
 * Plays the pendant event through its pages against the test servers: paying for a single chance
 * and drawing with it, or buying the whole group at once. Press, Pay, Until and Reward act as the
 * player and wait for the replies, after which the tests compare the pages with the player's own
 * data. The rule tests at the end need no servers, as they call the pages' static methods for the
 * opening tab and the row layout directly.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

public class PendantFarewellTests() : DrawTest("PendantActivityDown")
{
    /// <summary>
    /// A negative time stamp marks a pendant owned for good, so lent ones are left out. The query
    /// runs anew at each use and follows PlayerInfo as it changes.
    /// </summary>
    static IEnumerable<int> ForGood => PlayerInfo!.pendants.Where(static pendant => pendant.expiredTimeStamp < 0).Select(static pendant => pendant.pendantID);

    [Fact]
    public void A_paid_chance_waits_over_a_restart_and_the_light_stops_on_a_new_pendant()
    {
        PendantDrawUI tab = Enter<PendantDrawUI>("PendantFarewell");
        // The copy is needed because ForGood is evaluated late. Without it the comparison after
        // the draw would set the new list against itself and find nothing.
        int[] owned = [.. ForGood];
        int pieces = PiecesOf(0);
        Press("Pay", tab.Owner);
        Pay();
        Until("the chance is there", () => tab.m_drawState.State == PendantDrawUI.Look.Draw && PiecesOf(0) == pieces + 6);

        // It would be worth nothing after all the others were bought; who lacks the diamonds isn't sent for them first.
        PlayerInfo!.diamonds = 0;
        Press("BuyAllTab");
        Press("BuyButton");
        Assert.StartsWith("先用掉买好的", Tip);

        Restart();
        // The page is fetched again after the restart, where the paid chance must still be offered
        // without another payment.
        tab = Enter<PendantDrawUI>("PendantFarewell");
        Press("Go", tab.Owner);
        // A second click while the draw is running must not start another, which the single new
        // pendant below proves.
        tab.OnDrawClick();
        Top<CommonHangWidgetPopupUI>();
        int won = Assert.Single(ForGood.Except(owned));
        Assert.Equal(won, Assert.Single(tab.Owner.GetAllBelow<PendantItemInfo>(), static cell => cell.m_Selected.Active).ID);
        Press("OkBtn");
        Until("the draw is counted", () => tab.m_BuyTimesText.Value.EndsWith("1/3 次", StringComparison.Ordinal));
        tab.OnCommonAwardShowClick();
        CommonAwardsNoticeUI winners = Top<CommonAwardsNoticeUI>();
        string name = LocalResources.HangWidgetTable.Get(won).Name;
        // The win must be in the last line of the list, with both the player's name and the
        // pendant's.
        Until("the own win is the latest", () => winners.m_Scrollview.Content!.Children is [.., var last]
            && last.GetBelow<Text>()!.Value is var line && line.Contains(PlayerInfo!.publicInfo.name, StringComparison.Ordinal) && line.Contains(name, StringComparison.Ordinal));
    }

    [Fact]
    public void Buying_all_completes_the_group_and_the_page_then_leads_to_the_machine()
    {
        PendantActivityDownUI page = Enter<PendantActivityDownUI>("PendantFarewell");
        Assert.False(PendantActivityDownIcon.Instance!.m_RedPoint.ActiveSelf);
        Press("BuyAllTab");
        PendantBuyAllUI tab = Top<PendantBuyAllUI>();
        // What is lent is missing too, and paid for.
        string missing = tab.m_RemainText.Value;
        int lent = page.m_PendantList.First(static pendant => !IsPendantOwned(pendant.Id)).Id;
        // The drop item with a time limit is granted, so the pendant counts as owned but not for
        // good. The number still missing, read before this, must stay the same.
        ChangeAccount(me => me.Grant(LocalResources.DropItemTable.First(item => item.Type == DropItemType.HangWidget && item.TypeId == lent && item.Seconds > 0).Id));
        RefreshAssetsInfo(page.Reload);
        Until("it is lent", () => IsPendantOwned(lent));
        Wait(.5);
        Assert.Equal(missing, tab.m_RemainText.Value);
        Point(tab.m_Grid.Owner.Children[0]);
        Wait(.1);
        Assert.Equal((true, page.m_PendantList[0].Name + "(永久)"), (tab.m_TipsUI.Owner.Active, tab.m_TipsUI.m_NameText.Value));

        // Worked out before the purchase, as the balance has changed by the time the reward shows.
        int expected = Diamonds - PendantDownActivityInfo!.buyAllPendantInfo.buyCost;
        Press("BuyButton");
        Press("Yes");
        Assert.Contains(LuckyToys.PendantTicket, Reward());
        TakeLook();
        Assert.Equal((expected, "0个未拥有", false), (Diamonds, tab.m_RemainText.Value, tab.m_BuyButton.ActiveSelf));

        Lobby.GoHome(true);
        // With the group complete, the same entrance opens another page, whose button leads to the
        // machine.
        Press("PendantFarewell");
        Press("ToMachine", Top<PendantDrawProbabilityUpUI>().Owner);
        Assert.Equal(2, Top<LuckyToyUI>().m_CurPageIndex);
    }
}

public class PendantRuleTests : GameTest
{
    /// <summary>
    /// Each letter opens one window. While d is open tab 0 leads, unless the group is full and p is
    /// open too, which gives 2. Without d, an open c gives 3 as long as a discount is left: "bpc"
    /// gives 3 with one discount and 2 with none. Then b alone gives 1, and nothing open gives 2.
    /// </summary>
    [Theory]
    [InlineData("dbpc", false, 1, 0), InlineData("dbpc", true, 1, 2), InlineData("bpc", false, 1, 3), InlineData("bpc", false, 0, 2)]
    [InlineData("dbc", true, 1, 0), InlineData("bc", true, 1, 3), InlineData("b", false, 1, 1), InlineData("", false, 1, 2)]
    public void The_page_opens_on_the_tab_that_has_most_to_offer(string open, bool isFull, int discounts, int tab)
    {
        // A default ActivityTime stands for a closed window, and one from 1 to the highest int for
        // an open one.
        ActivityTime Window(char name) => open.Contains(name) ? new(1, int.MaxValue) : new();
        Assert.Equal(tab, PendantActivityDownUI.FirstTab(new()
        {
            isFull = isFull, pendantDrawTime = Window('d'), pendantBuyAllPendantTime = Window('b'), PendantDrawProbabilityUpTime = Window('p'),
            pendantDrawDiscountTime = Window('c'), pendantDrawDiscount = new() { discountTimes = discounts },
        }));
    }

    /// <summary>
    /// The three rows add up to the count, as in 13 = 5 + 5 + 3. The middle row may be the
    /// shortest, as in 10 = 4 + 2 + 4, and three pendants stay in one row.
    /// </summary>
    [Theory]
    [InlineData(3, 3, 0, 0), InlineData(10, 4, 2, 4), InlineData(11, 4, 4, 3), InlineData(13, 5, 5, 3), InlineData(17, 6, 6, 5)]
    public void A_group_is_spread_over_three_rows(int count, int upper, int middle, int lower) =>
        Assert.Equal([upper, middle, lower], PendantDrawUI.RowsOf(count));
}
