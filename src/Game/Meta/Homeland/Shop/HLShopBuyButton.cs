namespace Game;

/// <summary>Totals that are paid together, each in its currency.</summary>
public class HLShopTotals : Component
{
    public PriceLabel m_Diamond, m_Coin, m_MaterialA, m_MaterialB, m_MaterialC;

    public void SetDiamond(int diamonds) => m_Diamond.Show(PriceLabel.Diamond, diamonds);
    public void SetCoin(int coins) => m_Coin.Show(PriceLabel.Coin, coins);

    public void SetMaterial(int gogoks, int refindGolds, int sambucus)
    {
        m_MaterialA.Show(PriceLabel.Gogok, gogoks);
        m_MaterialB.Show(PriceLabel.RefinedGold, refindGolds);
        m_MaterialC.Show(PriceLabel.Sambucus, sambucus);
    }

    public void SetInfo(FurnitureBuyListInfo cost)
    {
        SetDiamond(cost.diamond);
        SetCoin(cost.coin);
        SetMaterial(cost.gogok, cost.refinedGold, cost.sambucus);
    }
}

/// <summary>The totals on the button that pays them.</summary>
public class HLShopBuyButton : HLShopTotals;
