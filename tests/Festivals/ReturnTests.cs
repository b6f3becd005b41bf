/*
 * Follows a returning player through the greetings that come one at a time: the letter, the skin
 * offer and the rebate. ComeFromAMatch moves on to the next greeting, so a test must close or use
 * up the current one before it calls that. The tests also cover what shortens the sequence, such
 * as skins already owned, and what is left over when the player goes away again.
 */
using Backend;
using Game;

namespace Tests;

public class ReturnTests() : FestivalTest(new Scenario { Player = PlayerKind.Returning, Week = 2 })
{
    [Fact]
    public void The_letter_leads_to_the_presents_and_the_other_greetings_follow_one_a_match()
    {
        EnterLobby();
        Assert.Contains("30天", Top<BackFlowLetterUI>().m_ContentText.Value);
        Press("ReceiveButton");
        Press("TakeAll");
        Assert.Equal(4, Take().Length);
        Assert.True(Top<BackFlowActivityUI>().m_TabPage.m_Buttons[3].Owner.Active, "the skins are on offer before their greeting");

        Press("TasksTab");
        Press("GetTask");
        Take();
        Press("Tile", Top<BackFlowTaskAwardsUI>().m_ProgressItems[0].Owner);
        Assert.Equal([Account.Gold], Take());

        ComeFromAMatch();
        Top<BackFlowLuckyGiftUI>();
        Press("Look");
        Press("Skin2");
        Press("BuySkin");
        Pay();
        Top<GainNewRoleUI>();
        // The second of the offered skins was bought, and the other one checked here must not come
        // with it.
        Assert.Equal((true, false), (Me.Owns(106064), Me.Owns(106044)));
        Lobby.GoHome(true);
        Wait(1);
        // Buying a skin starts the dress level animation, which has to end before the next
        // greeting is awaited.
        Until("the dress level is shown", static () => !DressLevelUpAnimationUI.IsPlaying);

        ComeFromAMatch();
        UpdateRebateUI rebate = Shown<UpdateRebateUI>();
        int gold = Gold;
        Press("ReceiveRebate");
        Take();
        Assert.True(Gold > gold);
        // The text must name the very sum that the balance rose by, and taking it must have
        // removed the popup from the top.
        Assert.Equal(($"金币 +{Gold - gold}", false), (rebate.m_GoldText.Value, Lobby.Top?.Owner == rebate.Owner));

        PassMidnight();
        Assert.False(BackFlowActivityContext.TestFlag(BackFlowActivityContext.BackFlowModule.LuckyAward), "a red point for skins that are sold out");
    }

    [Fact]
    public void A_letter_that_was_closed_greets_no_more_and_what_it_led_to_comes_by_mail_at_the_next_return()
    {
        EnterLobby();
        Top<BackFlowLetterUI>();
        Lobby.GoBack();
        ComeFromAMatch();
        Top<BackFlowLuckyGiftUI>();
        Lobby.GoBack();
        Assert.True(HasDoor<BackFlowActivityIcon>());

        // 20 times 24 hours makes 480, which the account counts as 20 days away, enough for a new
        // return that settles the old one by a single mail.
        Later(hours: 20 * 24);
        EnterLobby();
        Assert.Equal(20, Me.daysAway);
        Assert.Single(Me.mails, static mail => mail.title == "回归活动奖励");
    }

    [Fact]
    public void Skins_that_the_player_has_are_not_on_offer()
    {
        EnterLobby();
        Top<BackFlowLetterUI>();
        Lobby.GoBack();
        // With these skins granted there is nothing left to sell, so the next greeting is the
        // rebate and the skin offer is skipped.
        ChangeAccount(static me => me.Grant([Luck.Item(106044), Luck.Item(106064), Luck.Item(107024)]));
        ComeFromAMatch();
        Shown<UpdateRebateUI>();
        Assert.False(BackFlowActivityContext.IsBackFlowGiftExist());
    }

    // Records a match on the account without playing one, then enters the lobby again, where the
    // next greeting is due.
    void ComeFromAMatch()
    {
        ChangeAccount(static me => me.Did(Deed.Match));
        EnterLobby();
    }
}
