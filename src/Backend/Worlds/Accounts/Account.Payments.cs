using Game;
using GameMessages;

namespace Backend;

/// <summary>What a payment brought and the client has not been told yet.</summary>
sealed class Delivery
{
    public ModuleType module;
    public int goodsID, status, time;
}

/// <summary>Money that has arrived.</summary>
sealed class Payment
{
    public int time, price, goodsID;
}

sealed partial class Account
{
    public const int FirstAwardWaits = 1, FirstAwardTaken = 2;

    /// <summary>Those of the last weeks.</summary>
    public List<Payment> payments = [];
    public List<Order> orders = [];
    public List<Delivery> deliveries = [];

    /// <summary>How often each of the goods was paid for.</summary>
    public Dictionary<int, int> paid = [];

    /// <summary>How often what was paid for, such as a draw, has been made use of.</summary>
    public Dictionary<int, int> used = [];
    public int monthCardEnd, weekCardEnd;

    /// <summary>The end of the sale in which the month card was last bought for less.</summary>
    public int cardSaleEnd;

    /// <summary>Goods ids of cards whose first gift has not been shown.</summary>
    public List<int> newCards = [];

    public bool HasBoughtCardOnSale => UtcTimeStamp.LocalNow() < cardSaleEnd;

    public decimal YuanPaid(int from) => payments.Where(payment => payment.time >= from).Sum(static payment => payment.price) / 10m;

    /// <summary>How often goods were paid for this week: events limit theirs.</summary>
    public int PaidThisWeek(int goodsID) => payments.Count(payment =>
        payment.goodsID == goodsID && payment.time >= Calendar.Week.beginDate && payment.time < Calendar.Week.endDate);

    public void CountPayment(Order order)
    {
        int now = UtcTimeStamp.LocalNow();
        paid[order.goodsID] = paid.GetValueOrDefault(order.goodsID) + 1;
        payments.RemoveAll(payment => payment.time < now - 32 * UtcTimeStamp.DAYSECOND);
        payments.Add(new Payment { time = now, price = order.price, goodsID = order.goodsID });
    }

    /// <summary>Refuses unless the award for the first payment waits.</summary>
    public void CheckFirstAward()
    {
        if (info.firstChargeStatus != FirstAwardWaits) throw new Refusal(info.firstChargeStatus == 0 ? Problem.NotYetClaimable : Problem.AlreadyClaimed);
    }

    public int Unused(int goodsID) => paid.GetValueOrDefault(goodsID) - used.GetValueOrDefault(goodsID);

    /// <summary>Makes use of something paid for, or refuses.</summary>
    public void Use(int goodsID)
    {
        if (Unused(goodsID) <= 0) throw new Refusal(Problem.NotYetClaimable);
        used[goodsID] = used.GetValueOrDefault(goodsID) + 1;
    }

    /// <summary>Tells by letter of the deliveries that the client has not asked for within so many seconds.</summary>
    public void WriteOfDeliveries(int olderThan)
    {
        foreach (Delivery untold in deliveries.FindAll(one => olderThan == 0 || UtcTimeStamp.LocalNow() - one.time > olderThan))
        {
            deliveries.Remove(untold);
            Write("购买已到账", $"你购买的“{LocalResources.GoodsTable.Get(untold.goodsID).ItemDesc}”已经到账，不需要再付款。");
        }
    }

    /// <summary>Hands over goods that need no more than that.</summary>
    public int Deliver(GoodsInfo goods)
    {
        Grant(Packs.Inside(goods));
        if (Packs.Gift(goods) is > 0 and int gift) gifts[gift] = gifts.GetValueOrDefault(gift) + 1;
        return 1;
    }
}
