/*
 * Shows the buy buttons for one row of limited goods. SetInfo keeps the goods, and both press
 * handlers go through Buy, which needs a dialog above to pay from.
 */
namespace Game;

/// <summary>Buys limited goods once, or as often as is still allowed.</summary>
public class DirectBuyButtons : Component
{
    public Button m_BuyBtn;
    public SceneObject m_MultipleButton;
    public Text m_BuyText, m_PriceText, m_PriceText2, m_MultipleCountText;
    public Image m_PriceType, m_PriceType2;

    DirectGoods? m_Goods;

    public void SetInfo(DirectGoods goods)
    {
        // The goods hold only their row and look up the purchases on each reading, so the same
        // value can be shown again after a change.
        m_Goods = goods;
        Owner.SetActive(!goods.IsOwned);
        m_BuyBtn.Interactable = !goods.IsSoldOut;
        m_BuyText.Value = goods.IsSoldOut ? goods.SoldOutText : Localization.StoreBuy;
        m_PriceType.Sprite = m_PriceType2.Sprite = PriceType.Icon(goods.Currency);
        m_PriceText.Value = $"{goods.Row.Price}";
        // With a limit of 10 and 4 bought, AllAtOnce is 6, and a price of 30 shows 180. With three
        // or fewer left it is 0 and the button is hidden.
        m_MultipleButton.SetActive(goods.AllAtOnce > 0);
        m_PriceText2.Value = $"{goods.AllAtOnce * goods.Row.Price}";
        m_MultipleCountText.Value = StringUtility.Format("购买{0}次", goods.AllAtOnce);
        // At midnight more can be bought again.
        this.RenewScope().Listen(ref LocalPlayerDatabase.OnPieceStoreInfoChange, () => SetInfo(goods));
    }

    public void OnBuySingle() => Buy(1);
    /// <summary>
    /// Without goods nothing is bought.
    /// </summary>
    public void OnBuyMultiple() => Buy(m_Goods?.AllAtOnce ?? 0);

    void Buy(int count)
    {
        if (Owner.GetAbove<UIEventListener>() is { } dialog) m_Goods?.Buy(dialog, count);
    }
}
