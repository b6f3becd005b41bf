/*
 * Shows the offers, the daily gift and the exchange from one server answer, kept in a static field
 * that the offer cards and the exchange list read too. RefreshInfo stores the answer and raises
 * m_Refresh, on which the page redraws itself. OnEnabled therefore subscribes before it asks.
 * While there is something to sell, UpdateContent also schedules the next request. The red points
 * come from the module's status instead.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A holiday's small offers and daily gift, and on a second tab the exchange for what they bring.</summary>
[PerLogin]
public class NationalDayMicroPayUI : Component, IExample
{
    public enum NationalDayExchangeType { NONE, DEFAULT, ANNIVERSARY }

    public enum FreeGift { Available, Taken, TakenForGood }

    const int c_ExchangeTab = 1;

    /// <summary>
    /// Null until an answer has come, so readers test it first.
    /// </summary>
    public static HttpResponseNationalMicroPay? m_MicroPayInfo;
    public static VoidCallback? m_Refresh;

    /// <summary>Whose exchange it shows, as a <see cref="NationalDayExchangeType"/>; the way to the page says so.</summary>
    public static int m_ExchangeType = (int)NationalDayExchangeType.DEFAULT;

    public SceneObject m_MicroPayButton, m_Offers, m_RedPoint, m_FreeGiftRedPoint;
    public UITabPage m_TabPage;
    public NationalDayMicroPayItem m_MicroPayPrefab;
    public Text m_ActivityTime, m_ExchangeTime, m_LuckyValue;
    public UIState<FreeGift> m_FreeState;

    static ActivityTime? ExchangeWindow => NationalDayMicroPayIcon.GetExchangeActivityTime(m_ExchangeType);

    public static void RefreshInfo() => GameHttpManager.Inst?.Send(new HttpRequestNationalMicroPay(), static answer =>
    {
        m_MicroPayInfo = answer;
        // The window of the shown exchange type decides the module, and the server's value stays
        // if there is no window. This must precede the raise, because the exchange list reads
        // exchangeModule when it is told.
        answer.exchangeModule = ExchangeWindow?.moduleID ?? answer.exchangeModule;
        m_Refresh.Raise();
    });

    public void OnClickFree()
    {
        // The pattern fails on null as well, so a click before the first answer gets the tip and
        // sends nothing.
        if (m_MicroPayInfo is not { isFreeGot: false }) UILobby.Current?.ShowTips(Localization.Lead);
        else this.WhileShown().Claim(new HttpRequestNationalMicroPayFree(), static answer => answer.awards, RefreshInfo);
    }

    public void ClearExchangeRedPoint()
    {
        NationalDayMicroPayIcon.GetRedPoint(out _, out bool exchange);
        if (!exchange) return;
        NationalDayMicroPayIcon.m_IsRedPointShowed = true;
        // Raised by hand because the flag is local: the module's state hasn't changed, but the red
        // points that depend on the flag must be drawn again.
        ModuleStatusTip.OnModuleStatusRefreshed.Raise();
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref m_Refresh, UpdateContent);
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, OnRedPointRefresh);
        RefreshInfo();
    }

    void OnRedPointRefresh()
    {
        NationalDayMicroPayIcon.GetRedPoint(out bool free, out bool exchange);
        m_RedPoint.SetActive(exchange && !NationalDayMicroPayIcon.m_IsRedPointShowed);
        m_FreeGiftRedPoint.SetActive(free);
    }

    void UpdateContent()
    {
        if (m_MicroPayInfo is not { } info) return;
        // Without a window the end is int.MaxValue, so the offers count as still running.
        int now = UtcTimeStamp.Now, end = Settings?.microPay2Time?.endDate ?? int.MaxValue;
        m_Offers.Fill(m_MicroPayPrefab, info.infos?.Index(), static (card, offer) => card.SetInfo(offer.Item, offer.Index));
        // A window that ends at midnight has its last day before it.
        m_FreeState.State = !info.isFreeGot ? FreeGift.Available : UtcTimeStamp.IsCrossDay(now, end - 1) ? FreeGift.Taken : FreeGift.TakenForGood;
        m_LuckyValue.Value = $"{info.luckyValue}";
        m_ActivityTime.Value = StringUtility.Format(Localization.BuyTime, (Settings?.microPay2Time).Days());
        m_ExchangeTime.Value = StringUtility.Format(Localization.ExchangeTime, ExchangeWindow.Days());
        OnRedPointRefresh();

        bool sells = info.infos is { Length: > 0 } && now < end;
        m_MicroPayButton.SetActive(sells);
        // Asks one second after the renewal or the end, whichever is nearer. At 100, with a
        // renewal at 160 and the end at 500, that is 161; a renewal at 90 is past, so it is 501.
        // The 1L keeps the sum from overflowing when the end is int.MaxValue.
        if (sells) this.RenewScope().At(1L + Math.Min(end, info.refreshTS > now ? info.refreshTS : end), RefreshInfo);
        else
        {
            // With nothing to sell the player lands on the exchange, which then counts as seen.
            m_TabPage.SetSelectedTabIndex(c_ExchangeTab);
            ClearExchangeRedPoint();
        }
    }

    IEnumerable<ExampleState> IExample.States => [new("exchange", () => m_TabPage.SetSelectedTabIndex(c_ExchangeTab))];
}
