/*
 * Shows a reduced month card while its sale runs and the player has not used it, and swaps it with
 * the card's other buttons. ButtonCtrl decides on the display and starts the countdown that hides
 * it; a purchase first refreshes the player's record and then ends in OnBought.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The month card for less, once in each sale. It stands in place of the card's other buttons.</summary>
public class BuyMonthCardSaled : Component
{
    public Text m_Price, m_OriginPrice, m_Time;
    public SceneObject[] m_ControlGos = [];

    /// <summary>
    /// Without a player record there is no offer.
    /// </summary>
    public static bool IsOffered => PlayerInfo is { monthSaleBuyed: false } && TimeWindow.Of(Settings?.monthCardSaleTime, Includes.Begin).IsOpen;

    public void ButtonCtrl(bool show)
    {
        if (!show || !IsOffered || Settings?.monthCardSaleTime is not { } sale)
        {
            Hide();
            return;
        }
        SetShown(true);
        m_Price.Value = LocalResources.GoodsTable.Get(VipCard.SaleGoodsID).PriceText;
        m_OriginPrice.Value = Localization.OldPrice + VipCard.Month.Goods.PriceText;
        m_Time.CountTo(sale.endDate, Hide, UITimeText.GetShortTime);
    }

    /// <summary>Asks first: the card may have been bought on another device.</summary>
    public void OnClickBuy() => this.WhileShown().Once(() => RefreshPlayerInfo(this.WhileShown().Guard(() =>
    {
        // Read after the refresh, so a purchase made elsewhere is seen before paying again.
        if (PlayerInfo is { monthSaleBuyed: false }) VipCard.Buy(VipCard.SaleGoodsID, OnBought);
        else
        {
            Hide();
            UILobby.Current?.ShowTips(Localization.TipsMonthSaleBought);
        }
    })));

    void OnBought()
    {
        // Recorded at once, even if the button is gone by now, so that IsOffered turns false
        // without waiting for a refresh.
        PlayerInfo?.monthSaleBuyed = true;
        if (!this.Alive()) return;
        Hide();
        Owner.GetAbove<VipCardBlock>()?.OnBought.Raise();
    }

    void Hide() => SetShown(false);

    void SetShown(bool shown)
    {
        Owner.SetActive(shown);
        // The other buttons are the exact opposite, so one of the two sets is active.
        foreach (SceneObject other in m_ControlGos) other.SetActive(!shown);
    }
}
