using Game;
using GameMessages;

namespace Backend;

/// <summary>Orders for real money. Whoever takes the money calls the order's address; here nobody takes any.</summary>
sealed class Payments : Service
{
    const int c_MostOrders = 20, c_ReportsADay = 3;

    public HttpResponseVerificationPay MayPay(HttpRequestVerificationPay request)
    {
        Me.CheckAllowance(ForMoney(request.goodsID));
        return new();
    }

    public HttpResponseGetCpOrderID Order(HttpRequestGetCpOrderID request)
    {
        GoodsInfo goods = ForMoney(request.goodsID);
        Me.CheckAllowance(goods);
        Order order = new()
        {
            id = $"{Me.roleID}-{Tokens.New()}", goodsID = goods.Id, price = goods.Price, param = request.param ?? "",
        };
        World.SellerOf(goods)?.CheckOrder(order);
        // Or the wait for this order would take an earlier delivery for its own.
        Me.WriteOfDeliveries(olderThan: 0);
        if (Me.orders.Count >= c_MostOrders) Me.orders.RemoveAt(0);
        Me.orders.Add(order);

        // Some shops know an order by another of its names.
        return new()
        {
            cpOrderID = order.id, transNo = order.id, channelProductID = order.id, goodsID = goods.Id, price = goods.Price, count = 1,
            payCallbackURL = World.Address + Site.Payments + order.id, cpOrderInfo = World.Bill(order),
        };
    }

    /// <summary>For a game hall, which only wants a page to open. Without an order of these goods it makes one.</summary>
    public HttpResponseGetPayUrl OrderInHall(HttpRequestGetPayUrl request) => new()
    {
        payUrl = Me.orders.FindLast(order => order.goodsID == request.itemID) is { } open ? World.Bill(open)
            : Order(new() { goodsID = request.itemID, param = request.param }).cpOrderInfo,
    };

    /// <summary>
    /// A shop has found a payment that it never told of. Its product data are the id of the order. The player is told of a success before
    /// the goods are asked for, so what can't be delivered is refused here.
    /// </summary>
    public void Confirm(HttpRequestConfirmRestore request) => World.CheckDelivery(Open(request.productData));

    /// <summary>The receipt of a shop that doesn't call the order's address.</summary>
    public HttpResponseValidateReceipt Validate(HttpRequestPaymentValidate request)
    {
        Order order = Open(request.productData);
        World.Deliver(order);
        return new() { goodsID = order.goodsID };
    }

    /// <summary>The award for the first payment is handed over when its chest is opened, which the client does next.</summary>
    public HttpResponseReceiveFirstCharge FirstCharge(HttpRequestReceiveFirstCharge request)
    {
        Me.CheckFirstAward();
        return new();
    }

    public void Feedback(HttpRequestFeedbackRechargeError request)
    {
        if (Me.Today(nameof(Feedback)) >= c_ReportsADay) throw new Refusal(Problem.NoMoreToday);
        Me.CountToday(nameof(Feedback));
        Me.Write("充值问题已收到", "我们查过了：你的每一笔付款都已经到账，没有付款的订单不会扣钱。");
    }

    Order Open(string? id) => Me.orders.Find(order => order.id == id) ?? throw new Refusal(Problem.AlreadyClaimed);

    static GoodsInfo ForMoney(int goodsID) =>
        LocalResources.GoodsTable.Find(goodsID) is { ModuleType: not 0 } goods ? goods : throw new Refusal("这件商品已经下架了");
}
