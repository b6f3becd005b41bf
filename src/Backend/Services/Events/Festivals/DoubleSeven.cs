using Game;
using GameMessages;

namespace Backend;

/// <summary>The lovers' festival: giving its gift earns one frame for the portrait, getting it another. A pack with that gift is sold three times.</summary>
sealed class DoubleSeven : Service
{
    const string c_Window = nameof(HttpResponseSettings.doubleSevenDayActivityTime), c_Bought = "bought";
    const int c_Most = 3, c_NotYet = 0, c_Ready = 1, c_Taken = 2, c_Sent = 1, c_Received = 2;

    public override IEnumerable<ModuleState> States() =>
        World.Calendar.Runs(c_Window) && (State(c_Sent) == c_Ready || State(c_Received) == c_Ready) ? [new(ModuleType.DOUBLE_SEVEN_DAY_ACTIVITY, 1)] : [];

    public HttpResponseDoubleSevenDay Info(HttpRequestDoubleSevenDay request) =>
        new() { remainBuyCount = c_Most - Run.Count(c_Bought), sHeadBoxGiftState = State(c_Sent), rHeadBoxGiftState = State(c_Received) };

    public void ReceiveFrame(HttpRequestReceiveDoubleSevenDay request)
    {
        World.Calendar.MustRun(c_Window);
        int state = State(request.type);
        if (state != c_Ready) throw new Refusal(state == c_Taken ? Problem.AlreadyClaimed : Problem.NotYetClaimable);
        Run.Once($"taken {request.type}");
        Me.Grant(Frame(request.type));
    }

    public override string CollectRest()
    {
        foreach (int frame in new[] { c_Sent, c_Received })
            if (State(frame) == c_Ready) ReceiveFrame(new() { type = frame });
        return "七夕";
    }

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.DOUBLE_SEVEN_GIFT_ACTIVITY;

    public override void CheckOrder(Order order)
    {
        if (!World.Calendar.Runs(c_Window) || Run.Count(c_Bought) >= c_Most) throw new Refusal(Problem.NotOnSale, "七夕礼盒现在不能购买");
    }

    public override int Deliver(Order order)
    {
        Run.Add(c_Bought);
        return base.Deliver(order);
    }

    /// <summary>Called for each gift that changes hands. The invented people answer the festival's gift in kind, once.</summary>
    public static void Count(World world, uint giver, uint receiver, GiftTableInfo gift)
    {
        if (gift.Id != Row.giftID || !world.Calendar.Runs(c_Window)) return;
        world.Account(receiver)?.Run(nameof(DoubleSeven)).Add($"earned {c_Received}");
        if (world.Account(giver)?.Run(nameof(DoubleSeven)) is not { } run) return;
        run.Add($"earned {c_Sent}");
        if (People.Has(receiver) && run.Count($"earned {c_Received}") == 0) GiftWall.Give(world, receiver, giver, gift, 1);
    }

    static DoubleSevenTableInfo Row => LocalResources.DoubleSevenTable[0];
    EventRun Run => Me.Run(nameof(DoubleSeven));

    static int Frame(int which) => which == c_Sent ? Row.sendHeadBoxID : Row.receiveHeadBoxID;

    /// <summary>A frame that the player has is no reason to give. Who gives all the same has something instead.</summary>
    int State(int frame)
    {
        if (Run.Count($"taken {frame}") > 0) return c_Taken;
        if (Run.Count($"earned {frame}") > 0) return c_Ready;
        return Me.Owns(Frame(frame)) ? c_Taken : c_NotYet;
    }
}
