/*
 * Shows one pendant with up to two renewal offers and buys a single period of the one chosen.
 * ShowConfirmInfo collects the offers in m_Infos, ShowCost prices each, and Renew pays for it
 * through RenewTickets. An index of 0 or 1 ties together the button, the offer and the length in
 * s_Days.
 */
using GameMessages;

namespace Game;

/// <summary>Offers a week and a month for one pendant, each for a ticket if the player has one.</summary>
public class RenewPendantUI : UIEventListener, IConfirmDialog, IExample
{
    /// <summary>States of a price's icon; the tickets follow by quality.</summary>
    const int c_Gold = 0, c_Diamonds = 1, c_GreenTicket = 2;

    /// <summary>
    /// The index is that of m_Infos, which keeps the order of the store table, so the week's offer
    /// has to stand before the month's there.
    /// </summary>
    static readonly int[] s_Days = [7, 30];

    public Image m_PendantIcon;
    public UIStateImage m_Kuang, m_CostIcon1, m_CostIcon2;
    public UIStateItem m_Quality;
    public Text m_NameLable, m_CostNum1, m_CostNum2;
    public List<Color> m_NameColorList;

    HangWidgetInfo m_HangWidgetInfo = new();
    List<HangWidgetStoreInfo> m_Infos = [];
    VoidCallback? m_OnSuccess;

    /// <summary>The confirmation's data is the pendant's id.</summary>
    public void ShowConfirmInfo(Confirmation info)
    {
        (m_OnSuccess, m_Infos) = (info.OnSuccess, []);
        // For an unknown pendant m_Infos stays empty, and both buttons then do nothing.
        if (LocalResources.HangWidgetTable.Find(info.Data as int? ?? 0) is not { } row) return;
        m_HangWidgetInfo = row;
        m_PendantIcon.Sprite = SpriteSource.Inst.FindSprite(row.Icon);
        (m_Kuang.State, m_Quality.State) = (row.Quality, row.Quality - 1);
        (m_NameLable.Value, m_NameLable.Color) = (row.Name, m_NameColorList[Math.Clamp(row.Quality, 1, m_NameColorList.Count) - 1]);
        // Offers with Renew 0 are left out, and those after the second are ignored.
        m_Infos = [.. LocalResources.m_HangWidgetStoreTable.Where(offer => offer.HangWidgetID == row.Id && offer.Renew != 0).Take(s_Days.Length)];
        ShowCost(0, m_CostNum1, m_CostIcon1);
        ShowCost(1, m_CostNum2, m_CostIcon2);
    }

    public void RenewOne() => Renew(0);
    public void RenewTwo() => Renew(1);

    int Tickets(int index) => RenewTickets.GetTicketCount(m_HangWidgetInfo.Quality, s_Days[index]);

    void ShowCost(int index, Text amount, UIStateImage icon)
    {
        // Without an offer at this index, the price and icon stay as they were.
        if (m_Infos.ElementAtOrDefault(index) is not { } offer) return;
        // A ticket goes before diamonds, and diamonds before gold. Green has quality 1, which is
        // the state for diamonds, so it is raised to 2; purple and orange keep 3 and 4.
        if (Tickets(index) > 0) (amount.Value, icon.State) = (StringUtility.FormatAmountX(Tickets(index)), Math.Max(m_HangWidgetInfo.Quality, c_GreenTicket));
        else if (offer.costDiamond > 0) (amount.Value, icon.State) = (NumberText.Of(offer.costDiamond), c_Diamonds);
        else (amount.Value, icon.State) = (NumberText.Of(offer.costCoin), c_Gold);
    }

    void Renew(int index)
    {
        if (m_Infos.ElementAtOrDefault(index) is not { } offer) return;
        // One period needs one ticket at most. The count is taken before the renewal, as the
        // callback uses it to tell whether diamonds were spent.
        int tickets = Math.Min(Tickets(index), 1);
        RenewTickets.Renew(Opening, offer, 1, tickets, () =>
        {
            UILobby.Current?.ShowTips(Localization.RenewSuccess);
            LocalPlayerDatabase.RefreshPlayerInfo();
            Owner.Get<UIPopup>()?.GoBack();
            m_OnSuccess.Raise();
            // Only purchases with diamonds are reported, as "HangwidgetRenew1" for the first offer
            // and "HangwidgetRenew2" for the second.
            if (tickets == 0 && offer.costDiamond > 0) DataAnalytics.Buy("HangwidgetRenew" + (index + 1), 1, offer.costDiamond);
        });
    }

    void IExample.ShowExample() => ShowConfirmInfo(new Confirmation(ConfirmType.RenewPendant, 30008, null, null, null));
}
