/*
 * Plays the NationalDay pages through the test lobby and compares what they show with the account
 * behind them. A test changes the account where it must, opens a page by its door, presses named
 * buttons, clears the reward popups with Take or Reward, and then compares. Account changes come
 * before the door is pressed, so the page opens on the changed state. Balances are read before the
 * presses, so the expected sums are differences and don't depend on what the account began with.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class NationalDayTests() : FestivalTest("NationalDayActivity")
{
    /// <summary>
    /// Marks pieces "0" to "34" as unlocked and gives 73 stars, so that one more unlock finishes
    /// both a block and the picture. Counts are written straight into the run, so no reward is paid
    /// for these pieces.
    /// </summary>
    static void LeaveOnePiece(Account me)
    {
        EventRun run = me.Run(nameof(NationalDay));
        for (int piece = 0; piece < 35; piece++) run.counts[$"{piece}"] = 1;
        run.counts["Stars"] = 73;
    }

    [Fact]
    public void The_last_piece_pays_its_block_and_then_the_whole_picture()
    {
        EnterLobby();
        ChangeAccount(LeaveOnePiece);
        Press("NationalDay");
        NationalDayPuzzlePageUI page = Top<NationalDayPuzzlePageUI>();
        int diamonds = Diamonds;

        Press("UnLockBtn");
        Assert.Equal([Account.Diamonds], Take());
        Press("ReceiveBtn");
        Reward();

        // The balance was read before the unlock, so 30 is the sum of the diamonds that the block
        // and the picture pay together.
        Assert.Equal((diamonds + 30, true, true), (Diamonds, page.m_Received.ActiveSelf, Me.Owns(300281)));
    }

    [Fact]
    public void A_box_whose_thresholds_are_passed_opens_once()
    {
        Enter<NationalDayActivityUI>("NationalDay");
        Press("GiftTab");
        NationalDayGiftPageUI page = Top<NationalDayGiftPageUI>();
        int gold = Me.Amount(Account.Gold);

        // The press is limited to the first box's own object, since the other boxes may hold a
        // button of the same name.
        Press("BoxImg", page.m_Boxs[0].Owner);
        Top<BoxOpenUI>();
        Lobby.GoBack();
        Top<NationalDayGiftPageUI>();

        Assert.Equal((gold + 300, NationalDayBox.Lid.Open, true), (Me.Amount(Account.Gold), page.m_Boxs[0].m_BoxImg.State, page.m_Boxs[1].m_Tips.ActiveSelf));
    }

    [Fact]
    public void Who_is_led_home_before_the_answers_is_told_of_the_finished_block_and_the_box()
    {
        EnterLobby();
        ChangeAccount(LeaveOnePiece);
        Press("NationalDay");
        Wait(1);
        NationalDayPuzzlePageUI puzzle = Top<NationalDayPuzzlePageUI>();
        // The handler is called directly and the page is left in the next statement, so that the
        // answer finds nobody on the page and the news has to reach the player at home.
        puzzle.UnlockClick();
        Leave(puzzle);
        UntilToldAtHome(Account.Diamonds);

        Press("NationalDay");
        Press("GiftTab");
        Wait(1);
        NationalDayGiftPageUI gifts = Top<NationalDayGiftPageUI>();
        gifts.m_Boxs[0].Receive();
        Leave(gifts);
        UntilToldAtHome(Account.Gold);

        // The answers come while the page still fades, unless it is hidden at once.
        static void Leave(Component page)
        {
            Lobby.GoHome(false);
            page.Owner.SetActive(false);
        }
    }

    [Fact]
    public void Three_right_answers_sign_a_day_in_and_wrong_ones_do_not_count()
    {
        Enter<NationalDayActivityUI>("NationalDay");
        Press("QuizTab");
        NationalDaySignPageUI page = Top<NationalDaySignPageUI>();
        NationalDayQNAAwardItem day = page.m_Days.GetBelow<NationalDayQNAAwardItem>()!;

        // An answer that is lost leaves the question open.
        Refuse(31224);
        Press("Answer1");
        Press("Submit");
        Wait(.5);
        Servers.Faults.Clear();

        // Two right answers and a wrong one must leave the effect off: it is checked before each
        // answer, so the last check sees a score of two.
        foreach (bool right in (bool[])[true, false, true, true])
        {
            Assert.False(day.m_Effect.ActiveSelf);
            int answer = LocalResources.ActivityQnaInfoTable.Find(row => page.m_QuestTxt.Value.EndsWith(row.Question))!.Answer;
            // Turns a right answer into a wrong one that is still among the four buttons: 2 gives
            // 3, and 4 wraps round to 1.
            Press($"Answer{(right ? answer : answer % 4 + 1)}");
            Press("Submit");
            Wait(2);
        }
        Press(day.Owner);

        Assert.Equal([Account.Gold], Take());
        Assert.True(day.m_Mask.ActiveSelf);
    }

    [Fact]
    public void Offers_and_the_daily_gift_bring_tickets_for_the_exchange()
    {
        NationalDayMicroPayUI page = Enter<NationalDayMicroPayUI>("HolidayOffers");
        int tickets = Me.Amount(HolidayOffers.Ticket);
        Press("Free", page.Owner);
        Take();
        Press("BuyOffer");
        Pay();
        Take();
        Assert.Equal(($"{tickets + 5 + 10}", Stock.SoldOut), (page.m_LuckyValue.Value, page.Owner.GetBelow<NationalDayMicroPayItem>()!.m_ButtonState.State));

        Press("ExchangeTab");
        NationalDayExchangeItem row = Top<NationalDayExchangeUI>().Owner.GetAllBelow<NationalDayExchangeItem>()[3];
        Press("Exchange", row.Owner);

        Assert.Equal([10], Take());
        // The free gift and the offer brought 15 tickets and the exchange takes 12, so the page
        // must show 3 more than at the start.
        Assert.Equal(($"{tickets + 15 - 12}", 1), (page.m_LuckyValue.Value, row.m_Buttons.State));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_gift_of_the_girls_day_is_for_girls(int sex, bool given)
    {
        TurnTo(nameof(OpenModuleType.AniversatyGift));
        EnterLobby();
        ChangeAccount(me => me.info.publicInfo.sex = sex);
        // Brings the client's player info up to date with the changed account before the page is
        // opened.
        LocalPlayerDatabase.RefreshPlayerInfo();
        Press("GirlsDay");
        NationalDayGiftPageUI page = Top<NationalDayGiftPageUI>();

        Press("GirlsGift");
        Wait(1);

        Assert.Equal(given ? NationalDayGiftPageUI.GirlsGift.Taken : NationalDayGiftPageUI.GirlsGift.Waiting, page.m_GirlsDayBtnSt.State);
    }
}
