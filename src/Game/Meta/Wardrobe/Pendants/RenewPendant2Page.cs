/*
 * Sells renewals of one length, set by m_Type, for the quality picked with the radio buttons. Each
 * change of quality goes through OnRadioSelect, which sets the number back to 1 and lets
 * OnNumChange work out price, days and kind of payment. OnRenewClick reads the same choice again,
 * checks that a pendant can profit, and leaves payment to RenewTickets. m_Selected is the shared
 * state and indexes s_Qualities.
 */
namespace Game;

/// <summary>The choice of a quality and of so many periods. Tickets pay first, diamonds the rest.</summary>
public class RenewPendant2Page : UIEventListener
{
    public enum RenewType { NONE, DAY_7, DAY_30 }
    public enum Payment { ByTickets, ByDiamonds }

    const int c_MostPeriods = 99;

    /// <summary>The quality that each choice renews, in the order of the choices.</summary>
    static readonly int[] s_Qualities = [RenewTickets.Green, RenewTickets.Purple, RenewTickets.Orange];

    public RenewType m_Type = RenewType.DAY_7;
    public UIRadioButton m_Radios;
    public Text[] m_Nums;
    public NumInputWidget m_NumInput;
    public Text m_Diamonds, m_RenewDays, m_UsedTicket;

    public UIState<Payment> m_BuyBtnState;

    VoidCallback? m_OnSuccess;
    int m_Selected;

    /// <summary>
    /// Every type other than DAY_7 counts as 30 days, NONE included.
    /// </summary>
    int Days => m_Type == RenewType.DAY_7 ? 7 : 30;
    int Quality => s_Qualities[m_Selected];
    int Tickets => RenewTickets.GetTicketCount(Quality, Days);

    /// <param name="type">The quality, counted from 0.</param>
    /// <param name="owned">Only offers for the player's own pendants count.</param>
    public static HangWidgetStoreInfo? FindFirstHWStoreInfo(int type, int day, bool owned) => LocalResources.m_HangWidgetStoreTable.Find(offer =>
        offer.Renew != 0 && UITimeText.GetDay(offer.expiredTime) == day && LocalResources.HangWidgetTable.Find(offer.HangWidgetID)?.Quality == type + 1
        && (!owned || LocalPlayerDatabase.IsPendantOwned(offer.HangWidgetID)));

    public void SetInfo(VoidCallback? onSuccess) => m_OnSuccess = onSuccess;

    /// <summary>One that has no renewal leaves the choice as it is.</summary>
    public void ChooseQuality(int quality)
    {
        int index = Array.IndexOf(s_Qualities, quality);
        if (index < 0) return;
        m_Selected = index;
        // A hidden page only remembers the choice; OnEnabled draws it when the page is shown.
        if (Owner.Active) RefreshUI();
    }

    public void RefreshUI()
    {
        // Paired by position, so m_Nums must have the order of s_Qualities.
        foreach ((Text count, int quality) in m_Nums.Zip(s_Qualities))
            count.Value = StringUtility.Format(Localization.TipsRemainTime2, RenewTickets.GetTicketCount(quality, Days));
        m_Radios.SetToggleOn(m_Selected);
        // Called directly, so that the prices are redrawn even if the radio button was already on
        // and reports no change.
        OnRadioSelect(m_Selected);
    }

    public void OnRadioSelect(int index)
    {
        m_Selected = index;
        m_NumInput.init(1, c_MostPeriods, 1);
        OnNumChange(1);
    }

    public void OnNumChange(int num)
    {
        // FindFirstHWStoreInfo counts qualities from 0, hence the - 1. Offers for pendants the
        // player lacks serve too, so a price can be shown to everyone.
        int tickets = Tickets, price = FindFirstHWStoreInfo(Quality - 1, Days, owned: false)?.costDiamond ?? 0;
        // For 5 periods at 100 diamonds with 2 tickets, 3 are left to pay: 300 diamonds, and the
        // note says that 2 tickets are used. With 5 tickets the price is 0 and the note is hidden.
        m_Diamonds.Value = NumberText.Of(price * Math.Max(num - tickets, 0));
        m_RenewDays.Value = StringUtility.Format(Localization.TipsRenewDays, Days * num);
        m_BuyBtnState.State = tickets < num ? Payment.ByDiamonds : Payment.ByTickets;
        m_UsedTicket.Owner.SetActive(tickets > 0 && tickets < num);
        m_UsedTicket.Value = StringUtility.Format(Localization.RenewTicketsUsedCount, Math.Min(tickets, num));
    }

    public void OnRenewClick()
    {
        if (FindFirstHWStoreInfo(Quality - 1, Days, owned: true) is not { } offer)
        {
            UILobby.Current?.ShowTips(Localization.TipsPendantTypeNotGot);
            return;
        }
        // An owned pendant may have an offer and still need none, for example because it never
        // expires; IsOfUse looks at the player's pendants themselves.
        if (!RenewTickets.IsOfUse(RenewTickets.ItemOf(Quality, Days)))
        {
            UILobby.Current?.ShowTips("这种挂件没有需要续费的");
            return;
        }
        // The number and the message are fixed now, because the choice may change before the
        // renewal succeeds.
        int periods = m_NumInput.CurNum;
        string done = StringUtility.Format(Localization.RenewTypeSuccess, RenewTickets.NameOf(Quality), Days * periods);
        // Tickets are capped at the number of periods, so that the rest to be paid can't fall
        // below 0.
        RenewTickets.Renew(Opening, offer, periods, Math.Min(Tickets, periods), () =>
        {
            m_OnSuccess.Raise();
            UILobby.Current?.ShowTips(done);
            Owner.GetAbove<UIPopup>()?.GoBack();
        });
    }

    protected override void OnEnabled()
    {
        (m_Radios.m_OnToggleChange, m_NumInput.OnNumChange) = (OnRadioSelect, OnNumChange);
        RefreshUI();
    }
}
