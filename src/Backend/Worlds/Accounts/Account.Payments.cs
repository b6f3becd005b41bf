using Game;
using GameMessages;

namespace Backend;

/// <summary>Something ordered for real money.</summary>
sealed class Order
{
    public string id = "", param = "";
    public int goodsID, price;

    public GoodsInfo Goods => LocalResources.GoodsTable.Get(goodsID);
}

/// <summary>What a payment brought and the client has not been told yet.</summary>
sealed class Delivery
{
    public ModuleType module;
    public int goodsID, status, time;
}

sealed partial class Account
{
    public List<Order> orders = [];
    public List<Delivery> deliveries = [];

    /// <summary>How often each of the goods was paid for.</summary>
    public Dictionary<int, int> paid = [];

    /// <summary>How often what was paid for, such as a draw, has been made use of.</summary>
    public Dictionary<int, int> used = [];
    public int monthCardEnd, weekCardEnd;

    /// <summary>Goods ids of cards whose first gift has not been taken.</summary>
    public List<int> newCards = [];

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

    /// <summary>Hands over what was paid for. What the result means depends on the module.</summary>
    public int Deliver(GoodsInfo goods)
    {
        bool first = paid[goods.Id] == 1;
        int status = 1, now = UtcTimeStamp.LocalNow();
        switch (goods.ModuleType)
        {
            case ModuleType.RECHARGE_DIAMOND:
                status = goods.ItemCount + (first && goods.Double == 0 ? goods.ItemCount : goods.GiftCount);
                Grant(Diamonds, status);
                break;
            case ModuleType.RECHARGE_VIP:
                ref int end = ref goods.Id == (int)RechargeType.WeekCard ? ref weekCardEnd : ref monthCardEnd;
                end = Math.Max(end, now) + goods.ItemCount * UtcTimeStamp.DAYSECOND;
                info.publicInfo.vipExpireTime = Math.Max(monthCardEnd, weekCardEnd);
                newCards.Add(goods.Id);
                status = goods.Id;
                break;
            case ModuleType.TRAFFIC_PERMIT_BUY_NEW:
                // The plain pass, the rapid one, and the step from one to the other.
                (hasPass, hasRapidPass) = (true, hasRapidPass || goods.Id != 2200001);
                break;
        }
        Grant(Packs.Inside(goods));
        if (Packs.Gift(goods) is > 0 and int gift) gifts[gift] = gifts.GetValueOrDefault(gift) + 1;
        return status;
    }
}
