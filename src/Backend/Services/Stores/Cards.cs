/*
 * Sells the month card and the week card and pays out their daily awards. Deliver moves the card's
 * end, grants the diamonds and notes the goods in Me.newCards, from which States greets the player
 * until Show takes them out. Collect pays once a day while the card runs; a daily count under Key
 * remembers that.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The month card and the week card: diamonds at once, and an award on each of their days.</summary>
sealed class Cards : Service
{
    public HttpResponseMyVipInfo Membership(HttpRequestGetMyVipInfo request) => new()
    {
        monthCardExpireTime = Me.monthCardEnd, weekCardExpireTime = Me.weekCardEnd,
        isReceiveMonthCard = IsCollected(VipCard.Month), isReceiveWeekCard = IsCollected(VipCard.Week),
    };

    /// <summary>Tells what a card has brought at once, by the id of its goods; it greets the player no more.</summary>
    public HttpResponseVipOpenByTypeID Show(HttpRequestVipOpenByTypeID request)
    {
        // Goods of other services are refused too, not just unknown ids.
        if (LocalResources.GoodsTable.Find(request.vipType) is not { } goods || !Sells(goods)) throw new Refusal(Problem.Unreadable);
        Me.newCards.Remove(goods.Id);
        // Only tells the amount; Deliver has granted it already.
        return new() { itemList = [Luck.Item(Account.Diamonds, goods.GiftCount)] };
    }

    public void Collect(HttpRequestReceiveVipInfo request)
    {
        // Any type but 1 is taken for the month card.
        VipCard card = request.type == 1 ? VipCard.Week : VipCard.Month;
        if (!Runs(card)) throw new Refusal(card.IsWeek ? "周卡已经到期了" : "月卡已经到期了");
        if (IsCollected(card)) throw new Refusal(Problem.AlreadyClaimed);
        Me.CountToday(Key(card));
        Me.Grant(card.DailyAwards);
    }

    /// <summary>
    /// With no new card the first state is 0. The second is 1 while an award of either card can be
    /// collected.
    /// </summary>
    public override IEnumerable<ModuleState> States() =>
    [
        new(ModuleType.RECHARGE_VIP, Me.newCards.FirstOrDefault()),
        new(ModuleType.WEEKMONTH_CARD, Waits(VipCard.Month) || Waits(VipCard.Week) ? 1 : 0),
    ];

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.RECHARGE_VIP;

    public override void CheckOrder(Order order)
    {
        // The card on sale can be bought once, and only while its sale runs.
        if (order.goodsID == VipCard.SaleGoodsID && (Me.HasBoughtCardOnSale || !World.Calendar.Runs(nameof(HttpResponseSettings.monthCardSaleTime))))
            throw new Refusal("月卡特惠已经结束或买过了");
    }

    /// <summary>A card that is renewed early loses none of its days.</summary>
    public override int Deliver(Order order)
    {
        // A reference into the account, so the assignment below changes the stored end of the
        // right card.
        ref int end = ref End(VipCard.OfGoods(order.goodsID));
        // Five days left and 30 bought make 35; a card that ran out last week gets 30 days from
        // now, not from its old end.
        end = Math.Max(end, UtcTimeStamp.LocalNow()) + order.Goods.ItemCount * UtcTimeStamp.DAYSECOND;
        // Must follow the new end. The public date is the later of the two cards' ends.
        Me.info.publicInfo.vipExpireTime = Math.Max(Me.monthCardEnd, Me.weekCardEnd);
        Me.Grant(Account.Diamonds, order.Goods.GiftCount);
        Me.newCards.Add(order.goodsID);
        if (order.goodsID == VipCard.SaleGoodsID) Me.cardSaleEnd = Calendar.Week.endDate;
        return order.goodsID;
    }

    public static string Key(VipCard card) => $"{(RechargeType)card.GoodsID}";

    ref int End(VipCard card) => ref card.IsWeek ? ref Me.weekCardEnd : ref Me.monthCardEnd;
    bool Runs(VipCard card) => End(card) > UtcTimeStamp.LocalNow();
    bool IsCollected(VipCard card) => Me.Today(Key(card)) > 0;
    bool Waits(VipCard card) => Runs(card) && !IsCollected(card);
}
