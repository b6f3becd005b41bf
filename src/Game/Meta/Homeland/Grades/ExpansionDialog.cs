using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells the next step of the home or the plantation, for diamonds, coins or materials.</summary>
public abstract class ExpansionDialog : UIEventListener
{
    /// <summary>Before and after.</summary>
    public Text m_Count1Text, m_Count2Text;

    /// <summary>The offers in diamonds, coins and materials.</summary>
    public HLShopBuyButton m_Item1, m_Item2, m_Item;

    [NonSerialized] public VoidCallback? m_OnSuccess;

    protected ExpansionCost Info { get; private set; } = new();

    public void DiamondBuy()
    {
        if (MayExpand() && ConfirmCtrl.IsDiamondEnough(PlayerInfo!.diamonds, Info.DiamondPrice)) SpendMsg(HomeLandObjectBuyType.DIAMOND);
    }

    public void CoinBuy()
    {
        if (MayExpand() && ConfirmCtrl.IsGoldEnough(PlayerInfo!.gold, Info.CoinPrice)) SpendMsg(HomeLandObjectBuyType.COIN);
    }

    public virtual void Buy() => SpendMsg(HomeLandObjectBuyType.OTHER);

    public abstract void SpendMsg(HomeLandObjectBuyType type);

    /// <summary>Says what is missing, before anybody buys diamonds or coins for a step that is refused.</summary>
    protected virtual bool MayExpand() => true;

    protected void ShowData(ExpansionCost? cost, string before, string after)
    {
        Info = cost ?? new();
        (m_Count1Text.Value, m_Count2Text.Value) = (before, after);
        m_Item1.Owner.SetActive(Info.DiamondPrice > 0);
        m_Item2.Owner.SetActive(Info.CoinPrice > 0);
        m_Item.Owner.SetActive(Info.SambucusPrice > 0 || Info.RefinedGoldPrice > 0 || Info.GogokPrice > 0);
        Show(m_Item1.m_Diamond, Info.DiamondIcon, Info.DiamondPrice);
        Show(m_Item2.m_Coin, Info.CoinIcon, Info.CoinPrice);
        Show(m_Item.m_MaterialA, Info.GogokIcon, Info.GogokPrice);
        Show(m_Item.m_MaterialB, Info.RefinedGoldIcon, Info.RefinedGoldPrice);
        Show(m_Item.m_MaterialC, Info.SambucusIcon, Info.SambucusPrice);

        static void Show(PriceLabel label, string icon, int price) => label.Show(icon, price, StringUtility.FormatAmountX(price));
    }

    /// <summary>A second press while the first is on its way would buy the step after this one, at a price that was never shown.</summary>
    protected void Pay(GameMessages.HttpRequestCommon<GameMessages.HttpResponseBase> request, HomeLandObjectBuyType type, string reportAs, Action onPaid) =>
        Opening.OnceForPlayer(request, _ =>
        {
            if (type == HomeLandObjectBuyType.DIAMOND) DataAnalytics.Buy(reportAs, 1, Info.DiamondPrice);
            onPaid();
            m_OnSuccess.Raise();
        });
}
