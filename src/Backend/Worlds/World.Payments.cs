using System.Globalization;
using System.Net;
using Game;

namespace Backend;

// What happens when money arrives.
sealed partial class World
{
    /// <summary>The shop that the players' game came from.</summary>
    public string Channel { get; init; } = AndroidSDKAdapter.OfficialChannel;

    /// <summary>What its adverts are like, which also pay for things.</summary>
    public AdType AdType => BaseAdAdapter.For(Channel).AdType;

    public Service? SellerOf(GoodsInfo goods) => Array.Find(m_Services, service => service.Sells(goods));

    /// <summary>An order's address, with what a payment dialog shows of it.</summary>
    public string Bill(Order order) => string.Create(CultureInfo.InvariantCulture,
        $"{Address}{Site.Payments}{order.id}?subject={Uri.EscapeDataString(order.Goods.ItemDesc)}&amount={order.Goods.Yuan}&icon={order.Goods.IconName}");

    /// <summary>For the shops that know only the order's id; null when none such is open.</summary>
    public string? Bill(string id) => Change(() => Buyer(id)?.orders.Find(order => order.id == id) is { } open ? Bill(open) : null);

    /// <summary>The game hall knows only the player and the goods.</summary>
    public string? Bill(string openID, string goodsID) =>
        Change(() => AccountOf(openID)?.orders.FindLast(order => $"{order.goodsID}" == goodsID) is { } open ? Bill(open) : null);

    /// <summary>An order's id begins with its player's.</summary>
    Account? Buyer(string id) => uint.TryParse(id.Split('-')[0], out uint roleID) ? Account(roleID) : null;

    /// <summary>A payment dialog wants to pay for an order, and takes the money only if this says OK. An order is paid once.</summary>
    public HttpStatusCode Pay(string id)
    {
        try
        {
            return Change(() =>
            {
                Account? account = Buyer(id);
                if (account?.orders.Find(order => order.id == id) is not { } paid) return HttpStatusCode.NotFound;
                if (paid.price != paid.Goods.Price) return HttpStatusCode.PreconditionFailed;
                Me = account;
                // What arrives after the end of a day or a season is for the new one.
                Me.EnterDay();
                Deliver(paid);
                return HttpStatusCode.OK;
            });
        }
        catch (Refusal) { return HttpStatusCode.Conflict; }
    }

    /// <summary>Refuses when <see cref="Me"/> can't have what was ordered any more.</summary>
    public void CheckDelivery(Order order)
    {
        SellerOf(order.Goods)?.CheckOrder(order);
        Me.CheckAllowance(order.Goods);
    }

    /// <summary>Sends <see cref="Me"/> by letter what was paid for and never drawn or collected.</summary>
    public void SendUnclaimed()
    {
        foreach (int goodsID in Me.paid.Keys.Where(id => Me.Unused(id) > 0).ToArray())
        {
            GoodsInfo goods = LocalResources.GoodsTable.Get(goodsID);
            if (SellerOf(goods) is not { } seller || Me.payments.Exists(payment => payment.goodsID == goodsID && payment.time >= seller.ClaimedSince)
                || seller.Unclaimed(goodsID) is not { Length: > 0 } items) continue;
            Me.Use(goodsID);
            Me.Write("付款奖励", $"你买了“{goods.ItemDesc}”，还没有来领。奖励都在这里，请收好。", items);
        }
    }

    /// <summary>Hands <see cref="Me"/> what was paid for, or refuses when it is no longer on sale.</summary>
    public void Deliver(Order order)
    {
        CheckDelivery(order);
        Me.orders.Remove(order);
        Me.CountPayment(order);
        int status = SellerOf(order.Goods)?.Deliver(order) ?? Me.Deliver(order.Goods);
        if (Me.info.firstChargeStatus == 0) Me.info.firstChargeStatus = Backend.Account.FirstAwardWaits;
        Me.deliveries.Add(new Delivery { goodsID = order.goodsID, module = order.Goods.ModuleType, status = status, time = UtcTimeStamp.LocalNow() });
    }
}
