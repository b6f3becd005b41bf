namespace Game;

/// <summary>The price tag of an offer: its main price, and what else it can be had for.</summary>
public class HLShopCoinGroup : Component
{
    public const int Default = 0, Diamond = 1, Coins = 2, Gogok = 4, RefinedGold = 8, Sambucus = 16;

    public PriceLabel[] m_Prices;

    /// <summary>Stands after the first price where the others are another way to pay.</summary>
    public SceneObject m_SeprateAObject;

    HomeLandShopInfo? m_Info;

    public void SetInfo(HomeLandShopInfo info)
    {
        m_Info = info;
        UpdateUI();
    }

    /// <summary>A bit for each currency in which it is priced.</summary>
    public int GetBuyType() => m_Info is not { } info ? Default
        : (info.DiamondPrice > 0 ? Diamond : 0) | (info.CoinPrice > 0 ? Coins : 0) | (info.GogokPrice > 0 ? Gogok : 0)
        | (info.RefinedGoldPrice > 0 ? RefinedGold : 0) | (info.SambucusPrice > 0 ? Sambucus : 0);

    public void UpdateUI()
    {
        if (m_Info == null) return;
        List<(string Icon, int Amount)> prices = PricesOf(m_Info);
        foreach ((int i, PriceLabel label) in m_Prices.Index())
            if (i < prices.Count) label.Show(prices[i].Icon, prices[i].Amount);
            else label.Owner.SetActive(false);
        m_SeprateAObject.SetActive(prices.Count > 1 && (GetBuyType() & (Diamond | Coins)) != 0);
    }

    /// <summary>The tag has room for both kinds of money, or for one of them and two materials.</summary>
    public static List<(string Icon, int Amount)> PricesOf(HomeLandShopInfo info)
    {
        List<(string Icon, int Amount)> money = [(PriceLabel.Diamond, info.DiamondPrice), (PriceLabel.Coin, info.CoinPrice)];
        List<(string Icon, int Amount)> materials =
            [(PriceLabel.Gogok, info.GogokPrice), (PriceLabel.RefinedGold, info.RefinedGoldPrice), (PriceLabel.Sambucus, info.SambucusPrice)];
        money.RemoveAll(static price => price.Amount < 1);
        materials.RemoveAll(static price => price.Amount < 1);
        if (materials.Count == 3) materials.RemoveAt(1);
        return materials.Count == 0 ? money : [.. money.Take(1), .. materials];
    }
}
