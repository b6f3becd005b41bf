/*
 * Awards two portrait frames, one for giving the festival's gift and one for getting it, and
 * limits the sale of a pack to a few each week. Count is told of gifts and adds to the "earned"
 * counters in the run of each side. Frame reads those counters together with a "taken" mark, and
 * Info, States, ReceiveFrame and CollectRest all judge a frame through it.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The lovers' festival: giving its gift earns one frame for the portrait, getting it another. A pack with that gift is sold three times.</summary>
sealed class DoubleSeven : WeeklyEvent
{
    const string c_Window = nameof(HttpResponseSettings.doubleSevenDayActivityTime);
    /// <summary>
    /// c_Sent and c_Received are also the frame types of a request and the ends of the counter
    /// names, so changing them loses what was earned.
    /// </summary>
    const int c_Most = DoubleSevenDayActivityUI.mRemainCount, c_Sent = 1, c_Received = 2;

    public override IEnumerable<ModuleState> States() =>
        World.Calendar.Runs(c_Window) && (Frame(c_Sent).IsReady || Frame(c_Received).IsReady) ? [new(ModuleType.DOUBLE_SEVEN_DAY_ACTIVITY, 1)] : [];

    public HttpResponseDoubleSevenDay Info(HttpRequestDoubleSevenDay request) =>
        new() { remainBuyCount = c_Most - Me.PaidThisWeek(Row.goodsID), sHeadBoxGiftState = Frame(c_Sent).State, rHeadBoxGiftState = Frame(c_Received).State };

    public void ReceiveFrame(HttpRequestReceiveDoubleSevenDay request)
    {
        World.Calendar.MustRun(c_Window);
        Frame(request.type).Take();
    }

    public override string CollectRest()
    {
        foreach (int frame in new[] { c_Sent, c_Received })
            if (Frame(frame).IsReady) ReceiveFrame(new() { type = frame });
        return "鹊桥会";
    }

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.DOUBLE_SEVEN_GIFT_ACTIVITY;

    public override void CheckOrder(Order order)
    {
        if (!World.Calendar.Runs(c_Window) || Me.PaidThisWeek(Row.goodsID) >= c_Most) throw new Refusal("鹊桥会礼盒现在不能购买");
    }

    /// <summary>Called for each gift that changes hands. The invented people answer the festival's gift in kind, once.</summary>
    public static void Count(World world, uint giver, uint receiver, GiftTableInfo gift)
    {
        if (gift.Id != Row.giftID || !world.Calendar.Runs(c_Window)) return;
        // Giver and receiver are looked up separately, so a side without an account is skipped and
        // the other still counts.
        world.Account(receiver)?.Run(nameof(DoubleSeven)).Add($"earned {c_Received}");
        if (world.Account(giver)?.Run(nameof(DoubleSeven)) is not { } run) return;
        run.Add($"earned {c_Sent}");
        // Only an invented receiver answers, and only while the giver has received none. The
        // answer goes to the player, who is not an invented person, so counting it does not start
        // another.
        if (People.Has(receiver) && run.Count($"earned {c_Received}") == 0) GiftWall.Give(world, receiver, giver, gift, 1);
    }

    static DoubleSevenTableInfo Row => LocalResources.DoubleSevenTable[0];

    /// <summary>
    /// One counted gift is enough for the frame; further ones change nothing.
    /// </summary>
    EarnedFrame Frame(int which) =>
        new(Me, Run, $"taken {which}", Run.Count($"earned {which}") > 0, which == c_Sent ? Row.sendHeadBoxID : Row.receiveHeadBoxID);
}
