/*
 * Checks the sums and choices of the season pass against small tables, or against the game's own
 * with a chosen state of the player. PlayerInfo and MyLobbyPTokenInfosNew are static and filled by
 * entering the lobby, so the constructor does that before a test changes them. Tests that alter a
 * table of LocalResources put it back in a finally block, because others read the same one.
 */
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>What the season pass reckons from its tables.</summary>
public class PassRuleTests : PlayingTest
{
    public PassRuleTests() => EnterLobby();

    [Fact]
    public void The_level_is_the_highest_reached_of_the_season_whatever_the_order_of_the_rows()
    {
        IdBasedList<PTokenAwardTableInfoNew> table = LocalResources.PTokenAwardTableNew;
        LocalResources.PTokenAwardTableNew =
            [new() { Level = 1 }, new() { Level = 3, MinExp = 500 }, new() { Level = 2, MinExp = 200, Season = -1 }, new() { Level = 9, Season = 9999 }];
        try
        {
            // With 300 points level 2 is reached, as its season -1 fits any; level 3 needs 500. A
            // gain of 199 makes 499 and changes nothing, while 200 makes 500 and adds one level.
            // Even 9000 adds just one, since level 9 belongs to another season.
            PlayerInfo!.pTokenExp = 300;
            Assert.Equal((2, 0, 1, 1), (PTokenAwardTableInfoNew.MyLevel(), PTokenAwardTableInfoNew.LevelChange(199),
                PTokenAwardTableInfoNew.LevelChange(200), PTokenAwardTableInfoNew.LevelChange(9000)));
            // Without the row of level 2, the 300 points fall back to level 1, and not on to the
            // next row.
            Assert.Equal(1, PTokenAwardTableInfoNew.MyLevelConfig([.. LocalResources.PTokenAwardTableNew.Where(static row => row.Level != 2)])!.Level);
        }
        finally { LocalResources.PTokenAwardTableNew = table; }
    }

    [Fact]
    public void Awards_that_find_no_room_in_the_preview_come_with_the_next_press()
    {
        // Seven levels at five to a press: the first press shows five, the second the remaining
        // two, and the third moves the preview on to state 2.
        PTokenAwardPreviewInfo row = new() { Id = PlayerInfo!.season, page2Level = [1, 15, 20, 31, 42, 50, 61] };
        row.page2Item = Array.ConvertAll(row.page2Level, static _ => new ItemInfo { itemID = 113044, itemCount = 1 });
        LocalResources.PTokenAwardPreviewTable.UpdateItem(row);
        try
        {
            PTokenAwardPreviewUI preview = UILobby.Show<PTokenAwardPreviewUI>(Templates.Find(nameof(PTokenAwardPreviewUI)))!;
            preview.OnClick();
            Assert.Equal(["1级奖励", "15级奖励", "20级奖励", "31级奖励", "42级奖励"], Shown());
            preview.OnClick();
            Assert.Equal(["50级奖励", "61级奖励"], Shown());
            preview.OnClick();
            Assert.Equal(2, preview.mState);

            IEnumerable<string?> Shown() => preview.page2Container.GetAllBelow<DropItemUI>().Select(static award => award.m_ItemName?.Value);
        }
        finally { LocalResources.PTokenAwardPreviewTable.DeleteItem(row); }
    }

    [Fact]
    public void The_pass_is_offered_ever_more_often_until_it_is_bought()
    {
        // The gaps shrink from 5 to 1 along the list. 31 is in it, so the refusal below comes from
        // the purchase alone.
        Assert.Equal([5, 10, 12, 15, 18, 22, 24, 26, 28, 30, 31, 32], Enumerable.Range(1, 32).Where(PTokenOffers.IsOfferedAt));
        MyLobbyPTokenInfosNew!.isPay = true;
        Assert.False(PTokenOffers.IsOfferedAt(31));
    }

    /// <summary>
    /// 9000 seconds are two and a half hours, so three are paid: 3 x 5 = 15. 3599 and 3600 both
    /// make one hour, and 0 costs nothing.
    /// </summary>
    [Fact]
    public void Each_hour_that_has_begun_is_paid_for() => Assert.Equal([15, 5, 5, 0],
        new[] { 9000, 3599, 3600, 0 }.Select(static left => PTokenTaskItemUINew.SkipCost(new() { nRefTime = UtcTimeStamp.Now + left, refCost = 5 })));

    [Fact]
    public void Results_show_the_three_largest_gains_and_of_equal_ones_the_later_task_first()
    {
        // Their targets are 10, 2, 500, 800 and 2.
        HttpResponsePTokenTask before = Tasks(1, (2, 1), (5, 0), (3, 0), (4, 700)), after = Tasks(1, (2, 6), (5, 1), (3, 100), (4, 700), (6, 2));
        // Gains count as a share of the target. Task 2 went from 1 to 6 of 10 and task 5 from 0 to
        // 1 of 2, both a half, so the later one leads; task 3 gained a fifth. Task 6 is missing
        // from the earlier list and is passed over.
        Assert.Equal([(5, 0), (2, 1), (3, 0)], Picked(before, after));
        after.seasonID++;
        // In a new season the old values count as 0. Task 6 then has 2 of 2, task 4 has 700 of 800
        // and task 2 has 6 of 10.
        Assert.Equal([(6, 0), (4, 0), (2, 0)], Picked(before, after));

        static IEnumerable<(int, int)> Picked(HttpResponsePTokenTask last, HttpResponsePTokenTask now) =>
            InGameSummaryTaskController.CheckTasks(last, now).Select(static pick => (pick.Task.taskId, pick.Before));

        static HttpResponsePTokenTask Tasks(int season, params (int Id, int Value)[] tasks) =>
            new() { seasonID = season, cTasks = [.. tasks.Select(static task => new PTokenTaskItemNew { taskId = task.Id, value = task.Value })] };
    }

    [Fact]
    public void Only_the_rapid_pass_is_promised_more_than_the_usual_experience()
    {
        PTokenTaskItemNew task = new() { taskId = 2, exp = 120 };
        // The task carries 120 in both cases; without the rapid pass 80 is promised instead.
        MyLobbyPTokenInfosNew!.isRapidly = false;
        Assert.Equal(80, PTokenIconTaskProcess.ExpOf(task));
        MyLobbyPTokenInfosNew.isRapidly = true;
        Assert.Equal(120, PTokenIconTaskProcess.ExpOf(task));
    }

    [Fact]
    public void What_the_pass_would_give_is_merged_and_leaves_the_table_alone()
    {
        PlayerInfo!.pTokenExp = 1500;
        // The index in Where is the place in PayAward before filtering, so it matches the entry of
        // Free. Awards marked there are left out of the sum.
        int diamonds = PTokenAwardTableInfoNew.OfSeason.Where(static row => row.Level <= 16).Sum(static row =>
            row.PayAward.Where((award, i) => award.itemID == 2 && row.Free[i] == 0).Sum(static award => award.itemCount));
        // Called twice on purpose: if merging added amounts to the table's own items, the second
        // result would exceed the sum taken beforehand.
        PTokenHideAwardPanel.Awards();
        var awards = PTokenHideAwardPanel.Awards();
        Assert.Equal((2, diamonds), (awards[0].Item.itemID, awards[0].Item.itemCount));
        Assert.DoesNotContain(awards, static award => award.Item.itemID == 300071);
        Assert.Single(PTokenOpenUI.Awards(), static award => award.itemID == 2);
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "已拥有")]
    public void A_portrait_that_came_with_its_skin_is_no_news_of_the_pass(bool hasLion, string note)
    {
        const int Lion = 10703, Portrait = 24002;
        // Both cases start without the skin and without portraits, whatever the account held, and
        // the skin is then granted in one of them. The client learns of it through the refresh
        // below, so the offer must not open earlier.
        ChangeAccount(me =>
        {
            (me.info.pTokenExp, me.info.headIconOwned) = (1800, []);
            me.info.skinsOwned = [.. me.info.skinsOwned.Where(static skin => skin.skinID != Lion)];
            if (hasLion) me.Grant(SkinItems.ForGood(Lion));
        });
        bool known = false;
        RefreshPlayerInfo(() => known = true);
        Until("the portraits are known", () => known);
        PTokenExpirePromptUINew offer = UILobby.Show<PTokenExpirePromptUINew>(Templates.Find(nameof(PTokenExpirePromptUINew)))!;
        Wait(.5);
        // Single also demands that the portrait is listed exactly once, whether owned or not.
        Assert.Equal(note, offer.Owner.GetAllBelow<PTokenHideAwardItem>().Single(static award => award.m_DropItemUI.ItemID == Portrait).m_NumTxt.Value);
    }
}
