/*
 * Sells sugar beans for diamonds at once, and delivers packs of diamonds that were ordered. The
 * first purchase of some packs is doubled, which Deliver and Doubled both read from Me.paid.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Diamonds for real money, and sugar beans for diamonds.</summary>
sealed class Currencies : Service
{
    public HttpResponseRechargeSugarBean BuyBeans(HttpRequestRechargeSugarBean request)
    {
        // Goods of another store are refused like unknown ones, so this request can't be used to
        // buy them at their diamond price.
        if (LocalResources.GoodsTable.Find(request.goodsID) is not { StoreType: SugarBeanStoreUI.StoreType } goods) throw new Refusal(Problem.Unreadable);
        Me.Spend(Account.Diamonds, goods.Price);
        Me.Grant(goods.ItemId, goods.ItemCount);
        return new() { goodsID = goods.Id, count = goods.ItemCount };
    }

    /// <summary>Which packs of diamonds are doubled still: status 0 for those that are.</summary>
    public HttpResponseRefreshGoodsStatus Doubled(HttpRequestRefreshGoodsStatus request) => new()
    {
        goodsStatus = [.. LocalResources.GetGoodsBy(ModuleType.RECHARGE_DIAMOND)
            .Select(goods => new GoodsStatus { goodsID = goods.Id, status = (byte)(Me.paid.ContainsKey(goods.Id) ? 1 : 0) })],
    };

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.RECHARGE_DIAMOND;

    public override int Deliver(Order order)
    {
        GoodsInfo goods = order.Goods;
        // Needs Me.paid to include this order already: 1 means it is the first. A pack of 60 with
        // a gift of 6 and Double 0 brings 120 the first time and 66 later. The doubling replaces
        // the gift.
        int diamonds = goods.ItemCount + (goods.Double == 0 && Me.paid[goods.Id] == 1 ? goods.ItemCount : goods.GiftCount);
        Me.Grant(Account.Diamonds, diamonds);
        return diamonds;
    }
}
