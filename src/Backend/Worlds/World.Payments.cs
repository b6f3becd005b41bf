using System.Net;
using Game;

namespace Backend;

// What happens when money arrives.
sealed partial class World
{
    public Service? SellerOf(GoodsInfo goods) => Array.Find(m_Services, service => service.Sells(goods));

    /// <summary>A till wants to pay for an order, and takes the money only if this says OK. An order is paid once.</summary>
    public HttpStatusCode Pay(string id)
    {
        try
        {
            return Change(() =>
            {
                Account? account = uint.TryParse(id.Split('-')[0], out uint roleID) ? Account(roleID) : null;
                if (account?.orders.Find(order => order.id == id) is not { } paid) return HttpStatusCode.NotFound;
                if (paid.price != paid.Goods.Price) return HttpStatusCode.PreconditionFailed;
                Me = account;
                Deliver(paid);
                return HttpStatusCode.OK;
            });
        }
        catch (Refusal) { return HttpStatusCode.Conflict; }
    }

    /// <summary>Hands <see cref="Me"/> what was paid for, or refuses when it is no longer on sale.</summary>
    public void Deliver(Order order)
    {
        Service? seller = SellerOf(order.Goods);
        seller?.CheckOrder(order);
        Me.CheckAllowance(order.Goods);
        Me.orders.Remove(order);
        Me.CountPayment(order);
        int status = seller?.Deliver(order) ?? Me.Deliver(order.Goods);
        if (Me.info.firstChargeStatus == 0) Me.info.firstChargeStatus = Backend.Account.FirstAwardWaits;
        Me.deliveries.Add(new Delivery { goodsID = order.goodsID, module = order.Goods.ModuleType, status = status, time = UtcTimeStamp.LocalNow() });
    }
}
