/*
 * Shows one article with its price and buys it on a second press. SetInfo remembers the goods
 * together with the shelf they came from, and OnClickBuy compares that shelf with the current one
 * before it pays by advert or by price.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Asks before goods of the random store are bought. The store closes it when they have come.</summary>
public class RandomGoodsConfirmUI : GoodsDialog, IExample
{
    /// <summary>
    /// Marked as sold so that OnClickBuy does nothing before SetInfo has run.
    /// </summary>
    RandomGoodsInfo m_RandomGoodsInfo = new() { sold = true };
    /// <summary>
    /// The refreshTime of the shelf at the moment of SetInfo, or 0 without a shelf.
    /// </summary>
    int m_Shelf;

    public void SetInfo(RandomGoodsInfo info)
    {
        (m_RandomGoodsInfo, m_Shelf) = (info, RandomStoreInfo?.refreshTime ?? 0);
        DropItem item = LocalResources.DropItemTable.Get(info.id);
        ShowItem(item, info.count);
        // Sold goods show only the item, without price, repeat warning or pieces.
        if (info.sold) return;
        ShowPrice(info.priceType, info.realPrice);
        WarnOfRepeat(item);
        if (item.Type == DropItemType.SkinPiece) ShowPieces(item.TypeId, HasForeverOfSkin(item.TypeId));
    }

    /// <summary>
    /// Borrows the sold mark to show an item that can't be bought here.
    /// </summary>
    public void OnPreviewOnly(int itemID) => SetInfo(new() { id = itemID, type = (int)DropItemType.HangWidget, count = 1, sold = true });

    public void OnClickBuy()
    {
        RandomGoodsInfo goods = m_RandomGoodsInfo;
        if (goods.sold || !IsOnTop) return;
        // The same item may stand in the same place of a new shelf, at another price.
        if (RandomStoreInfo?.refreshTime != m_Shelf)
        {
            Close();
            UILobby.Current?.ShowTips(Localization.SellEnd);
        }
        else if (goods.IsAdGoods) PriceType.PayWithAdvert(() => BuyRandomGoods(goods.pos, goods.id));
        else if (PriceType.CanPay(goods.priceType, goods.realPrice)) Opening.Once(() => BuyRandomGoods(goods.pos, goods.id, () => OnBought(goods)));
    }

    /// <summary>
    /// Handed over only by the purchase with a price, not by the advert. Diamond purchases alone
    /// are recorded, under names such as "RandomStoreSkinPiece".
    /// </summary>
    static void OnBought(RandomGoodsInfo goods)
    {
        CheckDirectionalGift(DirectionalGiftEnum.RandomStore);
        if (goods.priceType != PriceType.Diamonds) return;
        var type = (DropItemType)goods.type;
        DataAnalytics.Buy(type == DropItemType.UniversalDebris ? "RandomStoreUniver" : $"RandomStore{type}", goods.count, goods.realPrice);
    }

    void IExample.ShowExample() => ShowExample(DropItemType.SkinPiece);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("pendant", () => ShowExample(DropItemType.HangWidget)),
        new("ornament", () => ShowExample(DropItemType.Decoration)),
    ];

    /// <summary>Who owns all of a kind is offered another.</summary>
    void ShowExample(DropItemType type) => RequestRandomStore(Opening.Guard(() => SetInfo(RandomStoreInfo!.items.MaxBy(goods => goods.type == (int)type)!)));
}
