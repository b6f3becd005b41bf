/*
 * Draws one card of the random shelf with its price, discount or sold mark. A press starts the
 * advert for advert goods and opens the confirmation dialog for the others.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Goods of the random store. Each can be bought once.</summary>
public class RandomGoodsItem : StoreCard
{
    public RandomGoodsConfirmUI m_ConfirmRandomGoodsUI;
    public SceneObject m_DiscountMask;
    public Text m_DiscountText;

    RandomGoodsInfo m_RandomGoodsInfo = new();

    public void SetInfo(RandomGoodsInfo info, bool fadeIn)
    {
        m_RandomGoodsInfo = info;
        ShowItem(LocalResources.DropItemTable.Get(info.id), info.count);
        ShowPrice(info.priceType, info.realPrice);
        // The check for a price above zero also protects the division below.
        bool discounted = info.realPrice != info.price && info.price > 0 && !info.sold;
        m_DiscountMask.SetActive(discounted);
        // The discount is given in tenths of the old price: 60 instead of 80 gives 7.5.
        m_DiscountText.Value = discounted ? StringUtility.Format(Localization.StoreDiscount, 10f * info.realPrice / info.price) : "";
        m_Mark.Value = discounted ? Localization.OldPrice + StringUtility.FormatAmount(info.price) : "";
        if (info.sold) ShowSoldOut(Localization.StoreSoldOut);
        else State = Stock.OnSale;
        if (fadeIn) FadeIn();
    }

    public void OnClickBuy()
    {
        // Held in a local, so the advert's callback buys the goods that were pressed even if the
        // card has been refilled meanwhile.
        RandomGoodsInfo goods = m_RandomGoodsInfo;
        if (goods.sold) return;
        if (goods.IsAdGoods) PriceType.PayWithAdvert(() => BuyRandomGoods(goods.pos, goods.id));
        else UILobby.Show<RandomGoodsConfirmUI>(m_ConfirmRandomGoodsUI.Owner)?.SetInfo(goods);
    }
}
