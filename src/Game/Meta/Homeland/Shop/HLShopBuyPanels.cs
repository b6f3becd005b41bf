namespace Game;

/// <summary>A button for each way in which so many pieces of an offer can be paid.</summary>
public class HLShopBuyPanels : Component
{
    public HLShopBuyButton m_MaterialBtn, m_DiamondBtn, m_CoinBtn;
    public SceneObject m_SeparatorA, m_SeparatorB, m_EmptyCountTip;

    /// <summary>Called with the way to pay that was chosen.</summary>
    [NonSerialized] public IntCallback? m_OnButtonClick;

    int m_Id, m_Scale = 1;

    /// <summary>The price in each currency, of which one way is paid.</summary>
    public FurnitureBuyListInfo Totals { get; private set; } = new();

    public void SetInfo(int id, int scale)
    {
        (m_Id, m_Scale) = (id, scale);
        UpdateFuturePanel();
    }

    public void OnButtonClick(int index) => m_OnButtonClick?.Invoke(index);

    public void UpdateFuturePanel()
    {
        if (LocalResources.HomeLandShopInfoTable.Find(m_Id) is not { } offer) return;
        Totals = new()
        {
            diamond = offer.DiamondPrice * m_Scale, coin = offer.CoinPrice * m_Scale, gogok = offer.GogokPrice * m_Scale,
            refinedGold = offer.RefinedGoldPrice * m_Scale, sambucus = offer.SambucusPrice * m_Scale,
        };
        bool diamonds = Totals.diamond > 0, coins = Totals.coin > 0, materials = Totals.gogok > 0 || Totals.refinedGold > 0 || Totals.sambucus > 0;
        m_DiamondBtn.Owner.SetActive(diamonds);
        m_CoinBtn.Owner.SetActive(coins);
        m_MaterialBtn.Owner.SetActive(materials);
        m_SeparatorA.SetActive(coins && diamonds);
        m_SeparatorB.SetActive(materials && (coins || diamonds));
        m_DiamondBtn.SetDiamond(Totals.diamond);
        m_CoinBtn.SetCoin(Totals.coin);
        m_MaterialBtn.SetMaterial(Totals.gogok, Totals.refinedGold, Totals.sambucus);
        m_EmptyCountTip.SetActive(m_Scale == 0);
    }
}
