/*
 * Checks the arithmetic behind festival pages by calling their static methods directly, without
 * opening a page. Each row of data is one case with its expected result.
 */
using Game;
using GameMessages;

namespace Tests;

public class FestivalRuleTests : GameTest
{
    /// <summary>
    /// The first row allows min(10 / 2, 7 / 3) = 2, and the second only 10 - 9 = 1. A limit of 0
    /// means no limit: 40 / 5 = 8. A need of 0 gives 0 in the last place, but in the first place it
    /// leaves 10 / 2 = 5.
    /// </summary>
    [Theory]
    [InlineData(new[] { 10, 7 }, new[] { 2, 3 }, 5, 10, 2)]
    [InlineData(new[] { 10, 7 }, new[] { 2, 3 }, 9, 10, 1)]
    [InlineData(new[] { 10, 4 }, new[] { 2, 0 }, 0, 10, 0)]
    [InlineData(new[] { 4, 10 }, new[] { 0, 2 }, 0, 10, 5)]
    [InlineData(new[] { 1, 10 }, new[] { 2, 2 }, 0, 10, 0)]
    [InlineData(new[] { 40 }, new[] { 5 }, 3, 0, 8)]
    public void An_exchange_is_bounded_by_the_scarcest_item_and_by_its_limit(int[] held, int[] needed, int made, int limit, int most) =>
        Assert.Equal(most, ExchangePannel.GetMaxExchangeCount(new()
        {
            questItems = Array.ConvertAll(held, static count => new ItemInfo { itemCount = count }), itemRequestCount = needed,
            receivedTimes = made, totalTimes = limit,
        }));

    /// <summary>
    /// With 0 decimals four digits are kept in all, and an exact multiple has no fraction. 12999
    /// with one decimal is 1.2999万 and gives 1.2万, where rounding would give 1.3万.
    /// </summary>
    [Theory]
    [InlineData(9999, 0, "9999")]
    [InlineData(10000, 0, "1万")]
    [InlineData(10001, 0, "1.000万")]
    [InlineData(12999, 1, "1.2万")]
    [InlineData(123456, 0, "12.34万")]
    [InlineData(12345678, 0, "1234万")]
    [InlineData(123456789, 0, "1.234亿")]
    [InlineData(123456789012, 0, "1234亿")]
    public void Large_amounts_are_cut_and_never_rounded(long amount, int decimals, string written) =>
        Assert.Equal(written, NationalDayGiftPageUI.FormatAmount(amount, decimals));

    /// <summary>
    /// The part is the way to the next tier: 30 gives (30 - 10) / (50 - 10) = .5. Past the last
    /// tier it is 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 1, .5f)]
    [InlineData(75, 2, .5f)]
    [InlineData(500, 3, 0)]
    public void A_pack_costs_the_price_of_the_last_tier_that_is_reached(int joined, int tier, float part) =>
        Assert.Equal((tier, part), GroupBuyItemTemplate.Reached([0, 10, 50, 100], joined));

    /// <summary>
    /// Four times the full 1000 still gives 19, the last of 20 points counted from 0.
    /// </summary>
    [Theory]
    [InlineData(190, 3)]
    [InlineData(220, 5)]
    [InlineData(4000, 19)]
    public void The_plane_stays_on_its_way(int total, int point) => Assert.Equal(point, GroupBuyUI.CaculatePoint(total, 1000, 20));

    /// <summary>
    /// 10 is read as 010, so only the middle digit, the gift's, is set.
    /// </summary>
    [Theory]
    [InlineData(10, false, true, false)]
    [InlineData(101, true, false, true)]
    public void Each_tab_of_the_national_day_has_a_digit(int state, bool puzzle, bool gift, bool quiz) =>
        Assert.Equal([puzzle, gift, quiz], NationalDayActivityUI.RedPoints(state));
}
