using GameMessages;

namespace Game;

/// <summary>A pack on the store's shelf.</summary>
public class ClothStoreTemplate : Component
{
    public GoodsCard m_Card;
    public Text m_Discount, m_OriginalPrice;

    /// <summary>How much of its first material is in it, which packs of one name differ by.</summary>
    public Text m_Count;
    public Caption m_LimitText, m_Time;
    public SceneObject m_DiscountObj, m_NewMark, m_RedPoint;

    ClothPack m_Pack;

    public void SetInfo(ClothGiftStoreInfo info)
    {
        m_Pack = new ClothPack(info);
        RefreshUI();
    }

    public void OnBuyClicked() => ClothStoreItemPreviewUI.Show(null, m_Pack.Info);

    /// <summary>Times run on, and a discount may end while it is looked at.</summary>
    protected override void OnEnabled() => this.WhileShown().Every(1, 1, RefreshUI);

    void RefreshUI()
    {
        if (m_Pack.Info is not { } info) return;
        DropItem item = m_Pack.Item;
        m_Card.Quality = item.Quality;
        m_Card.m_Name.Value = item.Name;
        m_Card.m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_Count.Value = info is { ClothTypeID: not 0, items: [var first, ..] } ? first.Amount : "";
        m_Card.State = m_Pack.SoldOut ? GoodsCard.Stock.SoldOut : GoodsCard.Stock.OnSale;
        m_Card.m_Currency.Owner.SetActive(m_Pack.Price > 0);
        m_Card.m_Price.Value = m_Pack.Price > 0 ? NumberText.Of(m_Pack.Price) : Localization.FreeRefresh;
        m_OriginalPrice.Owner.SetActive(info.IsDiscount && m_Pack.Price > 0);
        m_OriginalPrice.Value = NumberText.Of(info.price);
        m_DiscountObj.SetActive(info.IsDiscount && !m_Pack.SoldOut);
        m_Discount.Value = m_Pack.Discount;
        m_LimitText.Value = m_Pack.LimitText;
        m_Time.Value = m_Pack.TimeText;
        m_NewMark.SetActive(info.isNew);
        m_RedPoint.SetActive(m_Pack.IsGift);
    }
}
