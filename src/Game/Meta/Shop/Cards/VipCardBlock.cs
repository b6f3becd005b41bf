/*
 * Draws one card's offer, month or week by m_IsWeekCard. OnEnabled fills the parts that stay fixed
 * while shown, namely prices, privileges and awards, and subscribes RefreshUI for those that
 * change: remaining time, buttons and the sale. Buying and collecting go through VipCard.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One card on sale: what it brings, how long it still runs, and the one button that fits.</summary>
public class VipCardBlock : Component
{
    public bool m_IsWeekCard;

    public UIState<VipCard.Offer> m_Buttons;
    public Caption m_RemainTime;
    public Text m_BuyText, m_RenewText;
    public SceneObject m_Privileges, m_AtOnce, m_EveryDay;
    public PrivilegeItem m_Privilege;
    public DropItemUI m_Tile;
    public BuyMonthCardSaled? m_MonthCardSaled;

    /// <summary>Follows a purchase, before the card's award is shown.</summary>
    public Signal OnBought = new();

    VipCard Card => m_IsWeekCard ? VipCard.Week : VipCard.Month;

    public void OnGet() => Card.Collect(this.WhileShown());

    public void OnBuy()
    {
        ReportClickEvent(m_IsWeekCard ? "35" : "36");
        VipCard.Buy(Card.GoodsID, OnBought.Raise);
    }

    protected override void OnEnabled()
    {
        GoodsInfo goods = Card.Goods;
        (m_BuyText.Value, m_RenewText.Value) = ($"{goods.PriceText} 开通", $"{goods.PriceText} 续费");
        m_Privileges.Fill(m_Privilege, Card.Row.Privilege, static (row, text) => row.m_PrivilegeTxt.Value = text);
        m_AtOnce.Fill(m_Tile, [new() { itemID = DiamondStoreUI.ItemID, itemCount = goods.GiftCount }]);
        m_EveryDay.Fill(m_Tile, Card.DailyAwards);
        this.WhileShown().Listen(ref OnMyVipInfoChanged, RefreshUI);
        this.WhileShown().Listen(ref OverDayChecker.OnOverDay, static () => GetMyVipInfo(VipCard.RefreshRedPoint));
        // A missing sale date counts as 0 and gives a negative wait, so no timer starts. The extra
        // second puts the redraw after the sale's beginning.
        int untilSale = (Settings?.monthCardSaleTime?.beginDate ?? 0) - UtcTimeStamp.Now;
        if (untilSale > 0) this.WhileShown().After(untilSale + 1, RefreshUI);
        RefreshUI();
    }

    public void RefreshUI()
    {
        VipCard card = Card;
        // Rounds up to whole days: one second left shows 1, exactly one day shows 1, and a second
        // more shows 2.
        m_RemainTime.Value = card.SecondsLeft > 0 ? StringUtility.Format(Localization.VipRemainTime, (card.SecondsLeft - 1) / UtcTimeStamp.DAYSECOND + 1) : "";
        m_Buttons.State = card.State;
        // The sale's button gets false while today's award waits to be collected.
        m_MonthCardSaled?.ButtonCtrl(card.State != VipCard.Offer.Collect);
        // Redraws at the expiry, when the state becomes Buy.
        if (card.SecondsLeft > 0) this.RenewScope().At(card.ExpireTime, RefreshUI);
    }
}
