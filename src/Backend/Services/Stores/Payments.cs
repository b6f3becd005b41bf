using System.Globalization;
using System.Security.Cryptography;
using Game;
using GameMessages;

namespace Backend;

/// <summary>Orders for real money. Whoever takes the money calls the order's address; here nobody takes any.</summary>
sealed class Payments : Service
{
    const int c_FirstChargeChest = 300001, c_MostOrders = 20;

    public HttpResponseGetCpOrderID Order(HttpRequestGetCpOrderID request)
    {
        if (LocalResources.GoodsTable.Find(request.goodsID) is not { ModuleType: not 0 } goods) throw new Refusal(Problem.NotOnSale, "这件商品已经下架了");
        Order order = new()
        {
            id = $"{Me.roleID}-{RandomNumberGenerator.GetHexString(16)}", goodsID = goods.Id, price = goods.Price, param = request.param ?? "",
        };
        World.SellerOf(goods)?.CheckOrder(order);
        // Or the wait for this order would take an earlier delivery for its own.
        Me.WriteOfDeliveries(olderThan: 0);
        if (Me.orders.Count >= c_MostOrders) Me.orders.RemoveAt(0);
        Me.orders.Add(order);

        string address = $"{World.Address}{Site.Payments}{order.id}", amount = goods.Yuan.ToString(CultureInfo.InvariantCulture);
        return new()
        {
            cpOrderID = order.id, goodsID = goods.Id, price = goods.Price, count = 1, payCallbackURL = address,
            cpOrderInfo = $"{address}?subject={Uri.EscapeDataString(goods.ItemDesc)}&amount={amount}&icon={goods.IconName}",
        };
    }

    /// <summary>A shop has found a payment that it never told of. Its product data are the id of the order.</summary>
    public void Confirm(HttpRequestConfirmRestore request) => Open(request.productData);

    /// <summary>The receipt of a shop that doesn't call the order's address.</summary>
    public HttpResponseValidateReceipt Validate(HttpRequestPaymentValidate request)
    {
        Order order = Open(request.productData);
        World.Deliver(order);
        return new() { goodsID = order.goodsID };
    }

    Order Open(string? id) => Me.orders.Find(order => order.id == id) ?? throw new Refusal(Problem.AlreadyClaimed);

    public HttpResponseMyVipInfo Membership(HttpRequestGetMyVipInfo request) => new()
    {
        monthCardExpireTime = Me.monthCardEnd, weekCardExpireTime = Me.weekCardEnd,
        isReceiveMonthCard = Me.Today($"{RechargeType.MonthCard}") > 0, isReceiveWeekCard = Me.Today($"{RechargeType.WeekCard}") > 0,
    };

    /// <summary>What a card brings at once, by the id of its goods.</summary>
    public HttpResponseVipOpenByTypeID OpenCard(HttpRequestVipOpenByTypeID request)
    {
        if (!Me.newCards.Remove(request.vipType)) throw new Refusal(Problem.AlreadyClaimed);
        return new() { itemList = [Me.Grant(Account.Diamonds, LocalResources.GoodsTable.Get(request.vipType).GiftCount)] };
    }

    /// <summary>What a card brings every day: type 0 is that for a month, 1 that for a week.</summary>
    public void CardOfTheDay(HttpRequestReceiveVipInfo request)
    {
        bool week = request.type == 1;
        string today = $"{(week ? RechargeType.WeekCard : RechargeType.MonthCard)}";
        if ((week ? Me.weekCardEnd : Me.monthCardEnd) <= UtcTimeStamp.LocalNow()) throw new Refusal(Problem.NotAllowed);
        if (Me.Today(today) > 0) throw new Refusal(Problem.AlreadyClaimed);
        Me.CountToday(today);
        foreach (string award in LocalResources.VipConfigsTable.Get((int)(week ? VipTypes.Week : VipTypes.Month)).AwardsOfEveryDay)
            if (award.Split('=') is [var item, var count]) Me.Grant(int.Parse(item), int.Parse(count));
    }

    /// <summary>The chest for the first payment; it is opened next.</summary>
    public HttpResponseReceiveFirstCharge FirstCharge(HttpRequestReceiveFirstCharge request)
    {
        if (Me.info.firstChargeStatus != 1) throw new Refusal(Me.info.firstChargeStatus == 0 ? Problem.NotYetClaimable : Problem.AlreadyClaimed);
        Me.info.firstChargeStatus = 2;
        Me.earnedChests.Add(c_FirstChargeChest);
        return new();
    }

    /// <summary>Gold and sugar beans for diamonds.</summary>
    public HttpResponseRechargeSugarBean BuyBeans(HttpRequestRechargeSugarBean request)
    {
        GoodsInfo goods = LocalResources.GoodsTable.Find(request.goodsID) ?? throw new Refusal(Problem.Unreadable);
        if (goods.ItemId is not (> 0 and not Account.Diamonds)) throw new Refusal(Problem.NotAllowed);
        Me.Spend(Account.Diamonds, goods.Price);
        Me.Grant(goods.ItemId, goods.ItemCount);
        return new() { goodsID = goods.Id, count = goods.ItemCount };
    }

    /// <summary>Which offers of diamonds are doubled still: status 0 for those that are.</summary>
    public HttpResponseRefreshGoodsStatus Doubled(HttpRequestRefreshGoodsStatus request) => new()
    {
        goodsStatus = [.. LocalResources.GetGoodsBy(ModuleType.RECHARGE_DIAMOND).Select(goods => new GoodsStatus
        {
            goodsID = goods.Id, status = (byte)(goods.Double == 0 && !Me.paid.ContainsKey(goods.Id) ? 0 : 1),
        })],
    };
}
