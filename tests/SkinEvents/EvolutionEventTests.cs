/*
 * Plays the skin evolution event from its lobby icon: the level track, the award of all players,
 * and the gifts for diamonds and money. Tests open a page with Enter and a section with Tab, act
 * there, and compare the red points, balances and labels that follow.
 */
using Backend;
using Game;
using static Game.LocalPlayerDatabase;

namespace Tests;

public class EvolutionEventTests() : SkinEventTest("SkinEvolutionActivityUp")
{
    const string c_Door = "SkinEvolutionActivityIcon";

    [Fact]
    public void Levels_of_the_family_open_the_track_and_the_next_goal_leads_to_the_wardrobe()
    {
        EnterLobby();
        // Level 2 is enough for the first step of the track but not for the second, which
        // therefore offers a jump to the wardrobe instead of a claim.
        ChangeAccount(static me => me.info.skinsOwned.First(static skin => skin.skinID == 11301).level = 2);
        RefreshAssetsInfo();
        Lobby.GoHome(true);
        Press(c_Door);
        SkinEvolutionMyAwardUI track = Top<SkinEvolutionMyAwardUI>();
        Press("Claim", track.m_Steps.Children[0]);
        Assert.Equal([Account.Gold], Take());
        Assert.False(SkinEvolutionActivityUpUI.NeedShowMyAwardRedPoint());
        Press("Jump", track.m_Steps.Children[1]);
        Assert.Equal(GarderobeTabIndex.Evolution, Top<GarderobeUI>().m_NowSelecting);
    }

    [Fact]
    public void An_award_of_all_players_asks_for_the_own_share()
    {
        Enter<SkinEvolutionActivityUpUI>(c_Door);
        Tab<SkinEvolutionServerAwardUI>("ServerTab").OnReceiveClicked(SkinEvolutionActivityUpUI.Rows(SkinEvolutionActivityType.ServerAward)[^1]);
        Assert.True(Lobby.HasMessageBox);
        // Gives a wrongly sent request time to show up in the record, as the message box alone
        // should answer the press.
        Wait(1);
        Assert.DoesNotContain(30912, Servers.Faults.Asked);
    }

    [Fact]
    public void A_gift_that_was_looked_at_is_no_news_after_the_next_start_of_the_game()
    {
        Enter<SkinEvolutionActivityUpUI>(c_Door);
        Assert.True(SkinEvolutionActivityUpUI.NeedShowDiamondGiftRedPoint());
        Tab<SkinEvolutionDiamondGiftUI>("DiamondTab");
        // The gift was looked at just before, so the red point can only stay away if that was
        // saved beyond the running game.
        RestartGame();
        Enter<SkinEvolutionActivityUpUI>(c_Door);
        Assert.False(SkinEvolutionActivityUpUI.NeedShowDiamondGiftRedPoint());
    }

    [Fact]
    public void Gifts_are_bought_up_to_their_limit_and_the_draw_has_this_family()
    {
        Enter<SkinEvolutionActivityUpUI>(c_Door);
        SkinEvolutionDiamondGiftUI gift = Tab<SkinEvolutionDiamondGiftUI>("DiamondTab");
        int diamonds = Diamonds;
        for (int i = 0; i < 3; i++)
        {
            Press("ForDiamonds", gift.Owner);
            Take();
        }
        // Three gifts at 80 diamonds each make 240 and use up the limit.
        Assert.Equal(diamonds - 240, Diamonds);
        Assert.Equal(SkinEvolutionDiamondGiftUI.Sale.Bought, gift.m_BuyState.State);
        Assert.Equal("8折", gift.m_Desc02.Value);

        SkinEvolutionRMBGiftUI paid = Tab<SkinEvolutionRMBGiftUI>("PaidTab");
        int gold = PlayerInfo!.gold;
        Press("Buy", paid.m_ButtonState2.m_Widget.Owner);
        Pay();
        // Paying doesn't hand over the gift: it becomes claimable once the red point shows, and
        // only the claim brings the 9000 gold.
        Until("a red dot tells of the gift", SkinEvolutionActivityUpUI.NeedShowRMBGiftRedPoint, 3);
        Press("Claim", paid.m_ButtonState2.m_Widget.Owner);
        Take();
        Assert.Equal((gold + 9000, "限购次数:0/3", "限购次数:1/3"), (PlayerInfo.gold, paid.m_Desc01.Value, paid.m_Desc02.Value));

        Assert.Contains(DrawSkin(Tab<SkinDrawActivityUI>("DrawTab")), SkinEvolutionActivityUpUI.ThemeSkins);
    }
}
