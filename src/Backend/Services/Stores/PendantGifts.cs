/*
 * Sells two packs for real money while the calendar runs their sale. OnSale builds them anew at
 * each use, and the list, the order check and the delivery all read it, so they share one set of
 * contents.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Two packs with a pendant, for real money; each once in a sale.</summary>
sealed class PendantGifts : Service
{
    const int c_Box = 300201;

    public HttpResponseHangWidgetGifts List(HttpRequestHangWidgetGifts request) => new() { gifts = OnSale };

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.RECHARGE_HANGWIDGET_GIFT;

    public override void CheckOrder(Order order)
    {
        // Outside the sale OnSale is empty, so every order is refused.
        if (!Array.Exists(OnSale, gift => gift.goodsID == order.goodsID && !gift.purchased)) throw new Refusal("这个礼包已经结束或买过了");
    }

    public override int Deliver(Order order)
    {
        HangWidgetGiftInfo gift = OnSale.First(gift => gift.goodsID == order.goodsID);
        // The pendant isn't among the awards and is added here: pack 1 grants 120 diamonds, 2000
        // gold and item 300211.
        Me.Grant([.. gift.awards, Luck.Item(gift.itemID)]);
        return gift.giftID;
    }

    HangWidgetGiftInfo[] OnSale => !World.Calendar.Runs(nameof(HttpResponseSettings.HangWidgetGiftEndTime)) ? [] :
    [
        Gift(1, goods: 900006, pendant: 300211, Luck.Item(Account.Diamonds, 120), Luck.Item(Account.Gold, 2000)),
        Gift(2, goods: 900005, pendant: 300221, Luck.Item(Account.Diamonds, 300), Luck.Item(Account.UniversalPieces, 10), Luck.Item(Account.Gold, 5000)),
    ];

    /// <summary>
    /// Purchased follows from this week's payments, so delivery marks nothing.
    /// </summary>
    HangWidgetGiftInfo Gift(int id, int goods, int pendant, params ItemInfo[] awards) =>
        new() { giftID = id, goodsID = goods, itemID = pendant, awards = awards, boxID = c_Box, purchased = Me.PaidThisWeek(goods) > 0 };
}
