/*
 * Plays the wishing draw and the wishing tree as a player would: the tests enter a page, press
 * things by name, let time pass and compare the page with the account's data. Waits stand between
 * a press and its check because the answer comes later than the press. Expected amounts of fruit
 * are read from the page beforehand and added up in the test, so they need no fixed starting
 * amount. The level test opens no page and only calls WishingTreeHeadInfo.ProgressOf.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class WishingDrawTests() : DrawTest("WishingDraw")
{
    [Fact]
    public void Wishes_use_up_the_chances_and_the_next_draw_hands_out_what_it_announces_once()
    {
        EnterLobby();
        ChangeAccount(static me => me.Run(nameof(Deed)).counts = new() { [$"{Deed.Flower}"] = 1 });
        Press("WishingDraw");
        WishingDrawUI page = Top<WishingDrawUI>();
        Assert.Equal(("2", 101), (page.m_DrawCount.Value, LocalPlayerDatabase.WishingDrawInfo!.factor));
        WishingDrawAwardItem second = page.Owner.GetAllBelow<WishingDrawAwardItem>()[1];
        second.Join();
        second.Join();
        Wait(1.5);
        Assert.Equal([2, 1, 3, 4, 5], LocalPlayerDatabase.WishingDrawInfo!.awardList.Select(static prize => prize.id));

        // The same button leads to two messages: LastChanceUsed first, then NoChance. The first
        // box has to be closed with Ok before Join can be pressed again.
        Press("Join");
        Assert.Equal(WishingDrawCountEndUI.LastChanceUsed, Top<WishingDrawCountEndUI>().m_StateUI.State);
        Press("Ok");
        Wait(.5);
        Press("Join");
        Assert.Equal(WishingDrawCountEndUI.NoChance, Top<WishingDrawCountEndUI>().m_StateUI.State);

        Later(24);
        Enter<WishingDrawUI>("WishingDraw");
        ReceiveWishingDrawAwardUI offer = Top<ReceiveWishingDrawAwardUI>();
        // The draw may be won or not, and the button's name depends on it. Either way the reward
        // must be exactly the one item that the offer showed.
        Press(offer.m_BtnTextState.State == ReceiveWishingDrawAwardUI.Outcome.Won ? "Receive" : "Accept");
        Assert.Equal([offer.m_Award.ItemID], Reward());
        Press("OK");
        Wait(2);
        Assert.Equal("2", Top<WishingDrawUI>().m_DrawCount.Value);
    }

    [Fact]
    public void An_award_that_waits_when_the_week_is_over_comes_by_letter_once()
    {
        WishingDrawUI page = Enter<WishingDrawUI>("WishingDraw");
        page.Owner.GetBelow<WishingDrawAwardItem>()!.Join();
        // The clock may only jump once the wish is in the list, or the week would end without it.
        Until("the wish is made", static () => LocalPlayerDatabase.WishingDrawInfo!.awardList.Any(static prize => prize.type == 1));
        Later(7 * 24);
        EnterLobby();
        // The second week is there to catch a repeated letter: Assert.Single fails on two letters
        // as well as on none.
        Later(7 * 24);
        EnterLobby();
        MailInfo letter = Assert.Single(Me.mails, static mail => mail.title == "星愿成真奖励");
        Assert.Single(letter.items);
    }
}

public class WishingTreeTests() : DrawTest("WishingTree")
{
    static int Status => ModuleStatusTip.Inst!.GetValue(ModuleType.WISHINGTREE, 0);

    [Fact]
    public void A_tree_is_planted_ripens_is_harvested_and_its_fruit_is_spent()
    {
        WishingTreeUI page = Enter<WishingTreeUI>("WishingTree");
        (int fruit, int ripe, int first) = (page.Info!.harvest, page.m_Trees[1].Output, Status);
        Press("Tree1");
        Press("Tree0");
        Wait(.5);
        Assert.Equal(("2", $"{fruit + ripe}", WishingTreeItem.TreeState.Raw), (page.seedText.Value, page.harvestText.Value, page.m_Trees[0].State));
        Assert.True(Status > first);

        Press("Tree0");
        Assert.True(page.m_Trees[0].m_detailUI.Owner.Active);
        UtcTimeStamp.offset += WishingTreeItem.HarvestTime / 2;
        Step();
        Assert.Equal(WishingTreeItem.TreeState.HalfRaw, page.m_Trees[0].State);
        // The offset only served to show the half-ripe tree. It is taken back so that the 8.1
        // hours below start from the unshifted clock.
        UtcTimeStamp.offset = 0;

        Later(8.1);
        page = Enter<WishingTreeUI>("WishingTree");
        // The expected total so far: with 10 fruit at first, 5 from tree 1 and 7 on tree 0 it is
        // 22. It must be added up before the press, while tree 0 still bears its fruit.
        fruit += ripe + page.m_Trees[0].Output;
        Press("Tree0");
        Wait(.5);
        Assert.Equal(fruit, page.Info!.harvest);
        Assert.Contains("浇了水", string.Concat(page.news.GetAllBelow<Text>().Select(static line => line.Value)));

        ChangeAccount(static me => me.Grant(12, 500));
        // The grant changes the account behind the page's back, so the page has to ask for its
        // numbers again.
        page.RefreshWishingTreePlayerInfo();
        Until("the fruit is counted", () => page.Info.harvest == fruit + 500);
        Press("Store");
        Top<CommonGoodsItem>().OnClickBuy();
        Top<CommonGoodsConfirmUI>().OnClickBuy();
        Reward();
        // The upper bound is one less than the fruit held before, so something was spent, whatever
        // the first goods cost.
        Assert.InRange(page.Info.harvest, 0, fruit + 499);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leaves_before_a_harvest_is_answered_is_told_of_it(bool goesBack)
    {
        WishingTreeItem tree = Enter<WishingTreeUI>("WishingTree").m_Trees[1];
        int fruit = tree.Output;
        // No wait follows the click, so the page is left while the harvest is still unanswered.
        tree.OnClick();
        if (goesBack) Lobby.GoBack();
        else Lobby.GoHome(false);
        UntilToldAtHome(PriceType.WishFruit);
        Assert.EndsWith($"x{fruit}", Tip);
    }

    [Theory]
    [InlineData(WishingTreeFriendsItem.CanHelp, 1)]
    [InlineData(WishingTreeFriendsItem.CanPick, 2)]
    public void A_friends_tree_is_watered_or_picked_once_and_their_mark_goes(int mark, int gain)
    {
        WishingTreeUI page = Enter<WishingTreeUI>("WishingTree");
        WishingTreeFriend friend = page.m_firendsList.Friends.First(friend => friend.roleID != LocalDataCenter.MyRoleID && (friend.status & mark) != 0);
        page.Owner.GetAllBelow<WishingTreeFriendsItem>().Single(row => row.m_RoleID == friend.roleID).OnClick();
        Until("the garden is shown", () => page.m_GoHome.Active);
        // Copied into an array before the first press, because a tree that was helped or picked no
        // longer passes the filter.
        WishingTreeItem[] trees = [.. page.m_Trees.Where(tree => gain == 1 ? tree.CanHelp : tree.CanSteal)];
        int expected = page.Info!.harvest + gain * trees.Length;
        // Goes round twice, but the second round must bring nothing: three picked trees give 2 * 3
        // = 6 fruit, not 12.
        foreach (WishingTreeItem tree in trees.Concat(trees)) Press(tree.Owner.Name);
        Wait(.5);
        Assert.Equal((expected, 0), (page.Info.harvest, friend.status & mark));

        // After a restart the numbers come from the account, not from objects that the page
        // changed.
        Restart();
        page = Enter<WishingTreeUI>("WishingTree");
        Assert.Equal((expected, 0), (page.Info!.harvest, page.m_firendsList.Friends.Single(again => again.roleID == friend.roleID).status & mark));
    }

    [Fact]
    public void A_search_shows_one_friend_at_their_place_and_an_empty_field_all_again()
    {
        WishingTreeFriendsList list = Enter<WishingTreeFriendsList>("WishingTree");
        int count = list.Friends.Count;
        list.m_input.Value = list.Friends[3].player.name;
        Press("Search");
        Until("they are found", () => list.Friends.Count == 1);
        // Friends[3] is fourth in the full list and must still show 4 when it is the only row
        // left.
        Assert.Equal("4", list.Owner.GetBelow<WishingTreeFriendsItem>()!.m_Rank.ActiveText!.Value);

        list.m_input.Value = "没有这个人";
        Press("Search");
        Wait(.5);
        Assert.Empty(list.Friends);
        // Search isn't pressed here: emptying the field is enough to bring all back.
        list.m_input.Value = "";
        Until("all are back", () => list.Friends.Count == count);
    }
}

public class WishingTreeLevelTests
{
    /// <summary>
    /// The third case is one short of a full level, which began at 22598 - 9998 = 12600 and ends at
    /// 12600 + 9999 = 22599. At 22599 the bar doesn't begin anew but stays full, at 100 of 100.
    /// </summary>
    [Theory]
    [InlineData(199, 199, 200)]
    [InlineData(600, 0, 800)]
    [InlineData(22598, 9998, 9999)]
    [InlineData(22599, 100, 100)]
    public void The_harvest_bar_begins_anew_with_each_level(int history, int gathered, int capacity) =>
        Assert.Equal((gathered, capacity), (WishingTreeHeadInfo.ProgressOf(history).Gathered, WishingTreeHeadInfo.ProgressOf(history).Capacity));
}
