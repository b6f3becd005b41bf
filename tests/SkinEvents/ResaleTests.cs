/*
 * Follows the resale event through its two stages: SkinResaleActivity:1, in which players vote for
 * a family, and SkinResaleActivity:2, in which the family is back with reels, a points store, a
 * paid draw and an award for the complete family. The journeys enter by the same icon in both
 * stages and compare the pages with SkinResaleActivity, the client's copy of the event's state.
 * Where they edit the account with ChangeAccount, a refresh or Restart brings the edit to that
 * copy if the page depends on it. Some journeys also move the clock or refuse requests to reach
 * the edges of a stage.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

public class ResaleVoteTests() : SkinEventTest("SkinResaleActivity:1")
{
    [Fact]
    public void One_vote_a_day_becomes_a_free_turn_when_the_family_is_back()
    {
        SkinResaleVoteActivity vote = Enter<SkinResaleVoteActivity>("SkinResaleActivityIcon");
        Assert.Equal((0, true, false), (SkinResaleActivity!.residenceID, SkinResaleActivityUI.NeedShowVoteRedPoint,
            SkinResaleActivityUI.NeedShowDiamondDrawRedPoint));
        // The same candidate is pressed twice on one day. The second press must change nothing, so
        // the count stays at x1 and the buttons of both sides are grey.
        for (int i = 0; i < 2; i++)
        {
            Press(vote.m_Candidates[1].m_VoteBtn);
            Wait(3);
        }
        Assert.Equal(("x1", false), (vote.m_AwardCount.Value, SkinResaleActivityUI.RedPoint));
        Assert.All(vote.m_Candidates, static side => Assert.True(side.m_VoteBtn.Get<Image>()!.Grey));

        // The account is carried into the second stage, where the reels tab trades the vote:
        // awardCount drops from 1 to 0 and freeCount stands at 2.
        Restart(new Scenario { Event = "SkinResaleActivity:2" });
        Enter<SkinResaleActivityUI>("SkinResaleActivityIcon");
        Tab<SkinResaleActivityDiamondDrawUI>("ReelsTab");
        Until("the vote is changed", static () => SkinResaleActivity is { voteInfo.awardCount: 0, diamondDrawInfo.freeCount: 2 });
    }

    [Fact]
    public void After_midnight_the_open_page_takes_another_vote()
    {
        SkinResaleVoteActivity vote = Enter<SkinResaleVoteActivity>("SkinResaleActivityIcon");
        Press("VoteBtn", vote.m_Candidates[0].Owner);
        Until("it is counted", () => vote.m_AwardCount.Value == "x1");
        PassMidnight();
        // The vote of today must be seen to fall back to 0 before the second press; until then the
        // press would count as a second vote on the same day.
        Until("the new day has begun", static () => SkinResaleActivity!.voteInfo.voteToday == 0);
        Press("VoteBtn", vote.m_Candidates[0].Owner);
        Until("it is counted too", () => vote.m_AwardCount.Value == "x2");
    }

    [Fact]
    public void Totals_follow_the_servers_but_never_go_down()
    {
        Enter<SkinResaleVoteActivity>("SkinResaleActivityIcon");
        Wait(1);
        // One total is set far too high and the other to -1. The next answer must raise the -1 but
        // leave the 9,000,000, so a lower number from the servers never replaces a higher one on
        // show.
        SkinResaleVoteInfo votes = SkinResaleActivity!.voteInfo;
        (votes.residenc1Votes, votes.residenc2Votes) = (9_000_000, -1);
        Wait(5);
        Until("the totals have come", () => votes.residenc2Votes >= 0);
        Assert.Equal(9_000_000, votes.residenc1Votes);
    }

    [Fact]
    public void A_vote_that_closes_while_it_is_looked_at_shows_the_winner()
    {
        SkinResaleVoteActivity vote = Enter<SkinResaleVoteActivity>("SkinResaleActivityIcon");
        Assert.True(vote.m_Candidates[0].m_VoteBtn.ActiveSelf);
        // One past earlyEndDate the vote is over while its page is still open. The page has to
        // notice this without being entered again, and swap the vote buttons for the winner's
        // mark.
        TurnClockTo(SkinResaleActivity!.voteTime.earlyEndDate + 1);
        Until("the winner is shown", () => Array.Exists(vote.m_Candidates, static side => side.m_WinMark.ActiveSelf));
        Assert.DoesNotContain(vote.m_Candidates, static side => side.m_VoteBtn.ActiveSelf);
    }
}

public class ResaleDrawTests() : SkinEventTest("SkinResaleActivity:2")
{
    const string c_Door = "SkinResaleActivityIcon";

    [Fact]
    public void Ten_turns_narrow_the_list_show_their_combinations_and_then_their_awards()
    {
        SkinResaleActivityUI hub = Enter<SkinResaleActivityUI>(c_Door);
        // Sets the luck counter to Reels.LuckyAt before the ten turns are made.
        ChangeAccount(static me => me.Run(nameof(SkinResale)).Add("luck", Reels.LuckyAt));
        SkinResaleActivityDiamondDrawUI page = Tab<SkinResaleActivityDiamondDrawUI>("ReelsTab");
        int diamonds = Diamonds;
        Press("Ten", page.Owner);
        // The list of possible combinations shrinks while the reels stop, and one entry means that
        // the turns are played out. The blocker is still on then, and must be off once the
        // combinations and the awards have been shown.
        Until("one combination is left", () => page.m_Reels.m_UIScrollView.ItemCount == 1);
        Assert.True(hub.m_Blocker.ActiveSelf);
        Top<SkinResaleActivityDrawTenUI>();
        Press("CloseButton");
        Assert.Equal(10, Reward().Length);
        Assert.Equal((diamonds - Reels.TenPrice, 10, false), (Diamonds, SkinResaleActivity!.diamondDrawInfo.drawPoint, hub.m_Blocker.ActiveSelf));
    }

    [Fact]
    public void The_points_of_the_reels_buy_a_skin_that_is_missing()
    {
        Enter<SkinResaleActivityUI>(c_Door);
        ChangeAccount(static me =>
        {
            // The points pay for the purchase, and without any skins every skin on sale is one
            // that the player lacks. Both refreshes follow because the points belong to the event
            // and the skins to the player.
            me.Run(nameof(SkinResale)).Add("points", 1000);
            me.info.skinsOwned = [];
        });
        RefreshSkinResaleActivityInfo();
        RefreshPlayerInfo();
        Press("Store", Tab<SkinResaleActivityDiamondDrawUI>("ReelsTab").Owner);
        PointsStoreUI store = Top<PointsStoreUI>();
        Until("it has goods", () => store.Owner.GetBelow<PointsStoreItem>() != null);
        Wait(1);
        Press(store.Owner.GetBelow<PointsStoreItem>()!.Owner.GetBelow<Button>()!.Owner);
        Press("Yes");
        int[] bought = Reward();
        Assert.True(Me.Owns(Assert.Single(bought)));
        Until("the points are spent", () => store.m_Points.Value != "1000");
    }

    [Fact]
    public void Only_new_skins_are_presented_after_the_awards()
    {
        Enter<SkinResaleActivityUI>(c_Door);
        bool done = false;
        // Only two of the four items may be presented: gold is no skin, and 108014 carries an
        // exchange, which marks it as owned already and turned into pieces.
        Presentation.Show([Luck.Item(Account.Gold), new() { itemID = 108014, itemCount = 1, exchangeItemID = 108018, exchangeItemCount = 9 },
            Luck.Item(114044), Luck.Item(114034)],
            () => done = true);
        Press("OK");
        foreach (string name in (string[])["忍者", "赛车手"])
        {
            Until(name, () => Lobby.Top?.Owner.Get<GainNewRoleUI>()?.m_SkinName.Value == name);
            // The callback must wait for the last presentation, so it is checked while each skin
            // is on show; GoBack then lets the chain go on.
            Assert.False(done);
            Lobby.GoBack();
        }
        Until("the chain has ended", () => done);
    }

    [Fact]
    public void Votes_that_the_servers_never_clear_are_reported_once_a_visit()
    {
        Enter<SkinResaleActivityUI>(c_Door);
        // The account now keeps its votes unchanged, and the request that would clear them is
        // refused as well. Asked proves that the page did send it once.
        ChangeAccount(static me => me.Run(nameof(SkinResale)).Add("unchanged votes"));
        Refuse(31118);
        RefreshSkinResaleActivityInfo();
        Tab<SkinResaleActivityDiamondDrawUI>("ReelsTab");
        Wait(1);
        Assert.Contains(31118, Servers.Faults.Asked);
        Servers.Faults.Clear();
        // Nothing is refused any more, so a second request could be noticed here. The count of 1
        // shows that the page does not try again within this visit.
        RefreshSkinResaleActivityInfo();
        Wait(2);
        Assert.Equal(1, SkinResaleActivity!.voteInfo.awardCount);
    }

    [Fact]
    public void The_paid_draw_has_the_winners_skins_and_all_of_them_bring_the_award()
    {
        Enter<SkinResaleActivityUI>(c_Door);
        int[] skins = SkinResaleActivityUI.SkinsOf(SkinResaleActivityType.CollectAward);
        Assert.Contains(DrawSkin(Tab<SkinDrawActivityUI>("DrawTab")), skins);

        // All skins of the award are granted at once and the restart makes the client load them,
        // which opens the claim. After it receiveStatus is 2.
        ChangeAccount(me => Array.ForEach(skins, me.GrantSkin));
        Restart();
        Enter<SkinResaleActivityUI>(c_Door);
        SkinResaleActivityCollectAwardUI page = Tab<SkinResaleActivityCollectAwardUI>("CollectTab");
        Press("Claim", page.Owner);
        Assert.Equal([page.m_AwardItem.ItemID], Reward());
        Assert.Equal(2, SkinResaleActivity!.allCollectedInfo.receiveStatus);
    }

    [Fact]
    public void The_paid_draw_brings_a_skin_that_is_missing_when_it_is_made()
    {
        Enter<SkinResaleActivityUI>(c_Door);
        int[] skins = SkinResaleActivityUI.SkinsOf(SkinResaleActivityType.RMBDraw);
        // The missing skin is skins[0] at the payment and skins[1] at the draw. Only a choice made
        // at the draw can bring skins[1]; one made when the money came would bring a duplicate.
        LeaveMissing(skins[0]);
        SkinDrawActivityUI page = Tab<SkinDrawActivityUI>("DrawTab");
        Press(page.m_RechargeBtn);
        Pay();
        LeaveMissing(skins[1]);
        Press("DrawSkinBtn", page.Owner);
        Assert.Equal(skins[1], Top<GainNewRoleUI>().m_SkinID);

        // Rebuilds the collection from nothing, so that a second call also returns the skin which
        // the first one left out.
        void LeaveMissing(int missing) => ChangeAccount(me =>
        {
            me.info.skinsOwned = [];
            foreach (int skin in skins.Where(skin => skin != missing)) me.GrantSkin(skin);
        });
    }

    [Fact]
    public void Who_is_led_home_before_the_answer_is_told_of_the_award_of_the_family()
    {
        EnterLobby();
        ChangeAccount(static me => Array.ForEach(SkinResaleActivityUI.SkinsOf(SkinResaleActivityType.CollectAward), me.GrantSkin));
        Restart();
        Enter<SkinResaleActivityUI>(c_Door);
        SkinResaleActivityCollectAwardUI page = Tab<SkinResaleActivityCollectAwardUI>("CollectTab");
        Wait(1);
        // The handler is called directly and the page is left in the same moment, so the answer
        // arrives when the page that asked is gone.
        page.OnReceiveClicked();
        Lobby.GoHome(false);
        // The player had it already.
        UntilToldAtHome(Account.Gold);
    }
}
