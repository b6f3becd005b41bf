/*
 * Checks the smaller festivals, one class for each, and at the end icons that are tested outside
 * their usual places. The scenario named in a class's constructor sets the event that runs at
 * first, and TurnTo moves on to another, which lets a test follow a tribute into the event that
 * repays it. Pages are driven by presses or, where a press would be too slow or blocked, by
 * calling their handlers. Results are compared on the page and in the account.
 */
using Backend;
using Engine;
using Game;

namespace Tests;

public class DogTests() : FestivalTest("DogTribute")
{
    [Fact]
    public void What_the_tributes_show_is_what_the_dog_gives_later()
    {
        DogTributeUI feeding = Enter<DogTributeUI>("Dog");
        int gold = Gold;
        for (int i = 0; i < 2; i++)
        {
            Press("Feed");
            Wait(2);
        }
        // Two feedings cost 100 gold each. The amounts shown now are kept in mind for the second
        // half, where the first day must pay these 1200.
        Assert.Equal((gold - 200, "x1200", "x3天"), (Gold, feeding.m_AwardItem[0].m_Amount.Value, feeding.m_AwardItem[5].m_Amount.Value));
        Assert.Equal(2, feeding.m_DogImages.Count(static part => part.ActiveSelf));

        TurnTo("DogAward");
        DogAwardUI giving = Enter<DogAwardUI>("Dog");
        // Gold is read anew, since the feedings and the change of event lie between, and the sum
        // below must hold the first day's gift alone.
        gold = Gold;
        // The sixth day is still locked, so the press must bring the dog's refusal and no reward.
        Press("Day6", giving.Owner);
        Assert.Equal(Localization.DogCantReceive, giving.m_DogSpeak.GetBelow<Text>()!.Value);
        Press("Day1", giving.Owner);
        Take();

        Assert.Equal(gold + 1200, Gold);
        // The first three days are open on this date, and the first has been taken. Midnight must
        // then open index 3, the fourth day, on the page that is still shown.
        Assert.Equal([DogAwardUI.DayState.Received, DogAwardUI.DayState.Open, DogAwardUI.DayState.Open, DogAwardUI.DayState.Locked, DogAwardUI.DayState.Locked,
            DogAwardUI.DayState.Locked], giving.m_Button.Select(static day => day.State));
        PassMidnight();
        Until("midnight opens the next", () => giving.m_Button[3].State == DogAwardUI.DayState.Open);
    }

    [Fact]
    public void A_refused_tribute_counts_for_nothing_and_a_double_press_for_one()
    {
        // Number of the message that Refuse makes the servers turn down.
        const int Tribute = 30672;
        DogTributeUI page = Enter<DogTributeUI>("Dog");
        Refuse(Tribute);
        Press("Feed");
        Wait(.5);
        // After the refusal all six feedings are left, and the mask is gone again, so the page can
        // be used for another try.
        Assert.Equal(("今天还能喂6次", false), (page.m_TributeTimesText.Value, page.m_Mask.ActiveSelf));

        Servers.Faults.Clear();
        // Two direct calls with no wait between them reach the page before the first answer does.
        // One tribute may count, so six becomes five.
        page.OnClickTribute();
        page.OnClickTribute();
        Wait(2);
        Assert.Equal(("今天还能喂5次", 1), (page.m_TributeTimesText.Value, Me.Today(nameof(DogTribute))));
    }

    [Fact]
    public void The_dog_calls_for_gold_until_it_has_been_looked_at_that_day()
    {
        EnterLobby();
        Assert.True(Calls());
        Enter<DogTributeUI>("Dog");
        Lobby.GoHome(true);
        // The lobby is entered again, so that the red point is worked out afresh and not left over
        // from before the visit.
        EnterLobby();
        Assert.False(Calls());
        PassMidnight();
        EnterLobby();
        Assert.True(Calls());

        static bool Calls() => ModuleStatusTip.Inst!.GetRedPoint(GameMessages.ModuleType.DOG_ACTIVITY, 0);
    }

    [Fact]
    public void Who_never_fed_it_has_no_door_to_its_presents()
    {
        TurnTo("DogAward");
        EnterLobby();
        // Without its record of the tribute the account looks like one that never fed the dog. The
        // lobby is entered again after that, since it was built while the record was there.
        ChangeAccount(static me => me.events.Remove(nameof(DogTribute)));
        EnterLobby();
        Assert.False(HasDoor<DogButton>());
    }
}

public class DoubleSevenTests() : FestivalTest("DoubleSevenDayActivity")
{
    [Fact]
    public void The_pack_holds_the_gift_and_giving_it_earns_both_frames()
    {
        DoubleSevenDayUI page = Enter<DoubleSevenDayUI>("DoubleSeven");
        // An account that never had this gift has no entry for it, so the count falls back to 0.
        // After the purchase the entry must exist and is read directly.
        int bouquets = Me.gifts.GetValueOrDefault(7);
        Press("BuyButton", page.Owner);
        Pay();
        Take();
        // Owning the gift earns nothing yet: the red point stays off until it is given.
        Assert.Equal(("限购 1/3", bouquets + 1, false), (page.m_LimitBuyText.Value, Me.gifts[7], page.m_GetSentGiftRedPoint.ActiveSelf));

        Lobby.GoBack();
        Wait(1);
        // The player is the giver here, with one of the other people as receiver. The next test
        // swaps the two roles.
        ChangeAccount(me => GiftWall.Give(Servers.World, me.roleID, People.RoleID(0), LocalResources.GiftTable.Get(7), 1));
        Press("DoubleSeven");
        page = Shown<DoubleSevenDayUI>();
        Assert.True(page.m_GetSentGiftRedPoint.ActiveSelf);
        Press("Take", page.m_ReceiveHeadBoxGift.m_Widget.Owner);

        Assert.Equal([410101], Reward());
        // One frame is taken, yet the red point stays on because the other is still waiting.
        Assert.Equal((DoubleSevenDayUI.Frame.Taken, true), (page.m_ReceiveHeadBoxGift.State, page.m_GetSentGiftRedPoint.ActiveSelf));
    }

    [Fact]
    public void A_gift_that_comes_while_the_page_is_open_earns_its_frame()
    {
        DoubleSevenDayUI page = Enter<DoubleSevenDayUI>("DoubleSeven");
        // The gift arrives while the page is open, so the button below can be pressed only if the
        // page takes the news in by itself.
        ChangeAccount(me => GiftWall.Give(Servers.World, People.RoleID(0), me.roleID, LocalResources.GiftTable.Get(7), 1));
        Press("Take", page.m_ReceiveHeadBoxGift.m_Widget.Owner);
        Reward();
        Assert.Equal(DoubleSevenDayUI.Frame.Taken, page.m_ReceiveHeadBoxGift.State);
    }

    [Fact]
    public void A_frame_that_the_player_has_is_no_reason_to_give()
    {
        EnterLobby();
        ChangeAccount(static me => me.Grant(410061));
        Press("DoubleSeven");
        DoubleSevenDayUI page = Shown<DoubleSevenDayUI>();
        // The owned frame counts as taken, while the other can be taken although no gift was given
        // or received in this test.
        Assert.Equal((DoubleSevenDayUI.Frame.Taken, DoubleSevenDayUI.Frame.Take), (page.m_SendHeadBoxGift.State, page.m_ReceiveHeadBoxGift.State));

        TurnTo("GiftGivingActivity");
        EnterLobby();
        Until("the next event's frame is known", static () => GiftGivingEntranceIcon.m_Info is { hasAwards: 2 });
    }
}

public class CarnivalTests() : FestivalTest("TimedMatch")
{
    [Fact]
    public void No_door_promises_free_spins_in_the_other_weeks()
    {
        TurnTo("SpringActivity");
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(GameMessages.OpenModuleType.MoreGameMode);
        Press(Shown<MatchButton>().Owner);
        // Before the dates arrive a hidden door would prove nothing, so the check waits for them.
        Until("its dates are known", static () => LocalPlayerDatabase.CarnivalInfo != null);
        Assert.False(Shown<MatchUI>().m_Carnival.Active);
    }

    [Fact]
    public void The_free_spin_of_the_day_gives_what_the_servers_drew_and_no_second_follows()
    {
        EnterLobby();
        // Clears the count of matches played, so that the one spin shown below can't come from a
        // match.
        ChangeAccount(static me => me.Run(nameof(Deed)).counts.Remove($"{Deed.Match}"));
        JumpModuleManager.Inst!.JumpModule(GameMessages.OpenModuleType.MoreGameMode);
        Press(Shown<MatchButton>().Owner);
        Assert.True(Shown<CarnivalButton>().m_Effect.ActiveSelf);
        Press("Carnival");
        CarnivalUI page = Shown<CarnivalUI>();
        Assert.Equal("1", page.m_LotteryTimesText.Value);

        Press("Spin");
        int[] shown = Reward();
        // Calls the handler once more with no spins left. The count must stay at 0 and no drawing
        // may start.
        page.OnLottery();

        // The prizes shown must be those that the servers booked under the wheel, in the same
        // order, so the page can't draw for itself.
        Assert.Equal(Granted(nameof(LuckyWheel)).Select(static prize => prize.itemID), shown);
        Assert.Equal(("0", false), (page.m_LotteryTimesText.Value, page.IsDrawing()));

        Top<CommonRewardPopupUI>().OnOKClicked();
        // A prize that has to be sent asks for an address first.
        if (Lobby.Top!.Owner.Get<RewardAddressUI>() != null) Lobby.GoBack();
        Press("Match", page.Owner);
        Assert.False(Shown<CarnivalButton>().m_Effect.ActiveSelf);
    }
}

/// <summary>Icons that no place of the lobby holds, since their pages have other doors.</summary>
public class FurtherIconTests() : FestivalTest("SpringActivity")
{
    /// <summary>
    /// The rows pair a running event with an icon. A null page ends the test after the check of the
    /// icon, and the false in the last two rows means that the icon must hide while another event
    /// runs.
    /// </summary>
    [Theory]
    [InlineData("SpringActivity", "SpringButton", "SpringActivityUI")]
    [InlineData("Medals", "GradeActivityIcon", "GradeActivityUI")]
    [InlineData("Medals", "MedalActivityIcon", null)]
    [InlineData("DogTribute", "SpringButton", null, false)]
    [InlineData("DogTribute", "MedalActivityIcon", null, false)]
    public void It_is_there_while_its_event_runs_and_leads_to_its_page(string running, string icon, string? page, bool isThere = true)
    {
        TurnTo(running);
        EnterLobby();
        SceneObject door = Templates.Find(icon)!.Copy(GameLobbyUI.Inst!.mLobbyHome!.Owner);
        LocalPlayerDatabase.OnMedalActivityInfo();
        Wait(1);
        Assert.Equal(isThere, door.ActiveSelf);
        if (page == null) return;
        Press(door);
        // The page may be the top object itself or lie somewhere below it, so both are tried. The
        // top's name is compared by its beginning, which allows for a suffix.
        Until("its page is there", () => Lobby.Top!.Owner.FindBelow(page) != null || Lobby.Top.Owner.Name.StartsWith(page));
    }
}
