/*
 * Follows a purchase of diamonds through double presses, cancellations, refused requests, restarts
 * and reports that come from a shop's own software. The constructor enters the lobby and notes the
 * diamonds, and each test then compares up to three records: Gained for the account, m_Delivered
 * for what the buyer's callback heard, and Letters for what was told by mail. Faults put on
 * Servers stay until they are cleared, so the tests clear them at the point where the client may
 * hear the truth.
 */
using Backend;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>The road for real money: whatever goes wrong, a payment is delivered once or not at all.</summary>
public class PaymentTests : PlayingTest
{
    /// <summary>
    /// c_Sixty is the goods that bring 60 diamonds, or c_Doubled at the first purchase. The last
    /// three are requests that tests make fail.
    /// </summary>
    const int c_Sixty = 100001, c_Doubled = 120, c_ModuleStatus = 30031, c_Order = 30200, c_Receipt = 30202;

    /// <summary>
    /// Filled by the success callback alone, so goods that arrive without it leave the list empty.
    /// </summary>
    readonly List<int> m_Delivered = [];
    readonly int m_Before;

    public PaymentTests()
    {
        EnterLobby();
        m_Before = PlayerInfo!.diamonds;
    }

    /// <summary>
    /// Taken from the account and not from PlayerInfo, so it also counts diamonds the client has
    /// not heard of.
    /// </summary>
    int Gained => Me.info.diamonds - m_Before;
    int Letters => Me.mails.Count(static mail => mail.title == "购买已到账");

    void Buy() => DoPay(c_Sixty, "", onSuc: m_Delivered.Add);

    /// <summary>
    /// Unlike Buy, which returns at once, this waits until the phone shows its question and the
    /// order can be paid or cancelled.
    /// </summary>
    void Order()
    {
        Buy();
        Until("the phone asks", static () => Lobby.Top?.Owner.Get<PhonePaymentUI>() != null);
    }

    [Fact]
    public void A_double_press_buys_once_and_only_the_first_purchase_is_doubled()
    {
        Buy();
        // The second press comes before the first order is answered, and must not leave a second
        // one in the account.
        Order();
        string order = Assert.Single(Me.orders).id;
        Pay();
        // The order was used up by Pay, so paying it again finds nothing.
        Assert.Equal(System.Net.HttpStatusCode.NotFound, Servers.World.Pay(order));
        Buy();
        Pay();
        Wait(40);
        // The first purchase brings 2 x 60 = 120 and the next one 60, which makes 180 in the
        // account.
        Assert.Equal([c_Doubled, 60], m_Delivered);
        Assert.Equal((c_Doubled + 60, 0), (Gained, Letters));
    }

    [Fact]
    public void A_cancelled_payment_brings_nothing_and_waits_unseen()
    {
        Buy();
        Press("PhoneCancel");
        Wait(1);
        Assert.False(RechargeRecordQuerier.Existing!.m_Waiting.Active);
        // Time enough for a late callback or message to show itself.
        Wait(20);
        Assert.Empty(m_Delivered);
        Assert.Equal((0, false), (Gained, Lobby.HasMessageBox));
    }

    [Fact]
    public void A_purchase_is_told_also_to_who_turns_to_another_before_it_arrives()
    {
        Order();
        Press("PhonePay");
        Wait(1.2);
        // An order that overtook the last question for the first one would have it told by letter.
        Refuse(c_Order);
        // This purchase gets no order because of the refusal above. The one entry in m_Delivered
        // therefore belongs to the first.
        Buy();
        Wait(3);
        Assert.Equal([c_Doubled], m_Delivered);
    }

    [Fact]
    public void A_price_that_changes_at_the_till_is_not_paid()
    {
        Order();
        // Changed after the phone has shown its price, so that the two no longer agree when the
        // player pays.
        ChangeAccount(static me => me.orders[0].price--);
        Pay();
        Assert.Empty(m_Delivered);
        Assert.Equal(0, Gained);
    }

    [Fact]
    public void A_delivery_that_nobody_heard_of_is_told_by_letter_and_is_no_later_purchases_success()
    {
        Order();
        Servers.Faults[c_ModuleStatus] = new Fault(FaultKind.Refuse, Code: 1);
        Pay();
        Assert.True(Lobby.HasMessageBox);
        Press("Ok");
        Wait(1);
        Servers.Faults.Clear();
        // A second purchase is begun and cancelled to see that the first one's late news does not
        // call its callback.
        Buy();
        Press("PhoneCancel");
        Wait(20);
        Assert.Empty(m_Delivered);
        Assert.Equal((c_Doubled, 1), (Gained, Letters));
        Assert.Equal(m_Before + c_Doubled, PlayerInfo!.diamonds);
    }

    [Fact]
    public void A_game_that_ends_while_it_waits_finds_the_goods_and_a_letter()
    {
        Buy();
        Press("PhonePay");
        // The restart has to fall between payment and delivery, which takes the waiting callback
        // away with the old session.
        Until("the payment is made", static () => PaymentUtility.Querying);
        Restart();
        EnterLobby();
        Assert.Equal(m_Before + c_Doubled, PlayerInfo!.diamonds);
        Until("the letter comes", () => Letters == 1, 60);
        Assert.Equal(c_Doubled, Gained);
    }

    /// <summary>
    /// {0} becomes the id of the player's order. Goods come for a first field of 0, a number in the
    /// second, the right id and all five fields. Where the second field is 1 the player is also
    /// asked to log in, where it is 2 not.
    /// </summary>
    [Theory]
    [InlineData("0&1&{0}&sign&alg", c_Doubled, true)]
    [InlineData("0&2&{0}&sign&alg", c_Doubled, false)]
    [InlineData("0&1&another&sign&alg", 0, false)]
    [InlineData("1&1&{0}&sign&alg", 0, false)]
    [InlineData("0&x&{0}&sign&alg", 0, false)]
    [InlineData("0&1&{0}", 0, false)]
    public void A_shops_report_of_an_order_is_delivered_once(string report, int gained, bool asksToLogIn)
    {
        Buy();
        Press("PhoneCancel");
        Wait(20);
        report = report.Replace("{0}", Me.orders[0].id);
        // The same report is sent twice, and the gain must stay at one delivery.
        for (int i = 0; i < 2; i++)
        {
            PaymentUtility.RestorePay();
            AndroidSDKAdapter.Instance!.OnPaymentCallServer(report);
            Wait(1);
        }
        ModuleStatusTip.Inst!.SetValue(ModuleType.GOLD_TREE, 7, 7);
        Wait(1);
        Assert.Equal((gained, asksToLogIn), (Gained, Lobby.HasMessageBox));
        Assert.Empty(m_Delivered);
    }

    [Fact]
    public void A_shop_that_has_forgotten_the_player_logs_in_first_and_the_purchase_goes_on()
    {
        Restart(new Scenario { Channel = AndroidSDKAdapter.HuaweiChannel });
        EnterLobby();
        // On this channel the game starts without a login, so it is the purchase that has to bring
        // it about.
        Assert.False(AndroidSDKAdapter.Logined);
        Buy();
        Pay();
        Assert.Equal([c_Doubled], m_Delivered);
        Assert.True(AndroidSDKAdapter.Logined);
    }

    [Fact]
    public void A_lost_receipt_is_reported_again_when_the_player_is_back()
    {
        Restart(new Scenario { Channel = AndroidSDKAdapter.HuaweiChannel });
        EnterLobby();
        Servers.Faults[c_Receipt] = new Fault(FaultKind.Refuse, Code: 1);
        Buy();
        Pay();
        // The order is still in the account and nothing was credited, which leaves something to
        // report again.
        Assert.Equal((0, 1), (Gained, Me.orders.Count));
        Servers.Faults.Clear();
        Press("Ok");

        // While another payment is being made, the report would pass for that one's.
        Order();
        PaymentUtility.RestorePay();
        Wait(2);
        Assert.Equal(0, Gained);
        Press("PhoneCancel");
        Wait(20);
        // The other payment is cancelled by now, so the same call that did nothing above brings
        // the goods.
        PaymentUtility.RestorePay();
        Until("the goods come", () => Gained == c_Doubled);
        ModuleStatusTip.Inst!.SetValue(ModuleType.GOLD_TREE, 7, 7);
        Until("the player is asked to log in again", static () => Lobby.HasMessageBox);
        Assert.Empty(m_Delivered);
    }
}
