/*
 * Plays the camps festival through its pages: choosing a camp by a card, charging, buying energy,
 * claiming awards and the end of the race. The tests press what a player would press and then
 * compare labels and states with the account. CampAgainstUI keeps the camp, the base info and the
 * end time in static members, so they are read from the type and not from the page. A stage is
 * turned to before the lobby is entered, and a change to the account comes before the page opens
 * or is followed by a refresh.
 */
using Backend;
using Engine;
using Game;

namespace Tests;

public class CampTests() : FestivalTest("CampAgainst:1")
{
    [Fact]
    public void A_new_member_turns_a_card_and_is_guided_until_holding_has_spent_the_energy()
    {
        EnterLobby();
        // Without a run of this festival the account is a new member, so the door leads to the
        // choice of a card and not straight to the page as in the other tests.
        ChangeAccount(static me => me.events.Remove(nameof(Camps)));
        Press("Camps");
        Top<CampChooseUI>();
        Press("Card3");
        Press("TurnCard");
        Press("Enter");
        CampAgainstUI page = Top<CampAgainstUI>();
        Assert.NotEqual(CampAgainstUI.Camp.NONE, CampAgainstUI.MyCamp);
        Press("GoOn");

        Point(page.m_ChargeButton);
        Wait(.9);
        // The button stays down because a short press spends one energy only, and this test needs
        // all of it gone. It is let go before the next press.
        Device.Input.Left = true;
        Until("the guide says how to go on", () => page.m_Guide.m_GuideState.State == 3);
        Device.Input.Left = false;
        Press("GoOn");

        Assert.Equal((0, false), (Me.Amount(Camps.EnergyItem), CampAgainstUI.m_ChooseGuideStart));
        Assert.Equal($"我的贡献 {Me.Run(nameof(Camps)).Count("points")}", page.m_ContributeText.Value);
    }

    [Fact]
    public void Each_of_several_quick_beats_spends_one_energy()
    {
        CampAgainstUI page = Enter<CampAgainstUI>("Camps");
        int energy = CampAgainstUI.m_BaseInfo!.myEnergy;
        for (int beat = 0; beat < 5; beat++) Press(page.m_ChargeButton);
        // The info is read anew at each check, so answers may still arrive: 20 energy at the start
        // has to become 15.
        Until("all are counted", () => CampAgainstUI.m_BaseInfo!.myEnergy == energy - 5, 5);
    }

    [Fact]
    public void A_press_spends_one_energy_diamonds_buy_more_and_a_milestone_pays()
    {
        CampAgainstUI page = Enter<CampAgainstUI>("Camps");
        int energy = CampAgainstUI.m_BaseInfo!.myEnergy, diamonds = Diamonds;

        Press("ChargeButton");
        Wait(1);
        SceneObject trail = page.m_Effect.m_TrailStart.Children[0];
        Assert.Equal(0, System.Numerics.Vector3.Distance(trail.Position, page.m_Effect.m_Red.trailEnd.Position), .01);
        // Whoever looked what two cost buys one the next time.
        Press("GetEnergy");
        Top<CampChargeUI>().m_NumInput.OnAdd();
        Lobby.GoBack();
        Press("GetEnergy");
        Press("BuyEnergy");
        Wait(.5);
        Lobby.GoBack();
        CampMyAwardItem milestone = Top<CampAgainstUI>().m_MyAwards.GetBelow<CampMyAwardItem>()!;
        Press("Tile", milestone.Owner);
        Take();

        // One press takes 1 and one purchase adds 5 for 10 diamonds, so 20 energy would read 24.
        // If the count of two were kept from the first visit, these numbers would not hold.
        Assert.Equal(($"按住充能（{energy - 1 + 5}）", diamonds - 10), (page.m_EnergyText.Value, Diamonds));
        Assert.Equal(RewardStep.Stage.Claimed, milestone.m_Step.State);
    }

    [Fact]
    public void On_the_last_day_nothing_is_charged_and_the_winners_claim()
    {
        TurnTo("CampAgainst:2");
        EnterLobby();
        ChangeAccount(static me => me.Run(nameof(Camps)).Add("points", 1_000_000));
        Press("Camps");
        CampAgainstUI page = Top<CampAgainstUI>();
        int diamonds = Diamonds;
        Assert.False(page.m_ChargeButton.Active);

        Press("GetWin");
        Take();
        Press("RankAwards");
        Press("GetRank");
        Take();

        Assert.Equal((diamonds + 50 + 80, 2, 2), (Diamonds, page.m_WinAwardState.State, CampAgainstUI.m_BaseInfo!.rankAwardsStat));
        Lobby.GoBack();
        // With the million added above, this leaves one point more than at the start, so the own
        // tier lies further down the list. The refresh replaces the info loaded with the old
        // points.
        ChangeAccount(static me => me.Run(nameof(Camps)).Add("points", 1 - 1_000_000));
        CampAgainstUI.RefreshAllInfo();
        Press("RankAwards");
        Assert.True(Lobby.Top!.Owner.GetBelow<CampRankAwardUI>()!.m_Scroll.Scrolled > 0, "the second opening shows the own tier as well");
    }

    [Fact]
    public void The_race_is_decided_while_its_page_is_open()
    {
        CampAgainstUI page = Enter<CampAgainstUI>("Camps");
        // Starts 3 before the end, so that the wait of 6 crosses it while the page is open.
        TurnClockTo(CampAgainstUI.m_OtherInfo!.endTS - 3);
        Wait(6);

        Assert.NotEqual(CampAgainstUI.Camp.NONE, CampAgainstUI.Winner);
        Assert.Equal((Localization.CountDownEndTips, false), (page.m_CountDown.Value, page.m_ChargeButton.Active));
    }
}
