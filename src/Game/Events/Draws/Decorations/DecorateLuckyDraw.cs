/*
 * Runs a ring of prizes from the server's answers. RequestInfo loads, refreshes or resets the ring
 * and stores its cells, the next price and the number of reset cards, from which Draw decides what
 * buttons are shown. A press on the draw button goes through RunDraw, which sends the request,
 * spins the ring and ends in OnAnimateEnd; that books the result and shows either the prize or a
 * refund. Both ways lead to CheckExtraResetCard once the reward is taken, so cards gained with a
 * draw are announced last.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A ring of prizes. Each draw takes one of the cells that are left, and costs more than the one before.</summary>
public class DecorateLuckyDraw : DecorateDrawPage
{
    const int c_Load = 0, c_Refresh = 1, c_Reset = 2, c_Diamonds = 2;
    const float c_ResetSeconds = .5f, c_RunSeconds = 1.5f;

    public LuckyDraw m_LuckyDraw;
    public SceneObject m_DrawBtn, m_RefreshBtn, m_ResetBtn, m_ResetEffect, m_MessageBox;
    public Text m_CostText, m_MessageText;

    DecorateLotteryDrawInfo[] items = [];
    /// <summary>
    /// The reset button goes by resetCards. The count that comes with a draw waits in
    /// extraResetCards until the reward is taken, and the gap between the two is what gets
    /// announced.
    /// </summary>
    int resetCards, extraResetCards, m_LastUesdDiamonds;

    /// <summary>What the next draw costs; 0 when the ring has to be dealt anew, -1 when it won't be.</summary>
    int m_Diamonds = -1;

    protected override (DecorateInfoType, int, int) About => (DecorateInfoType.DecorateLuckyDraw, 1024, 4);

    public void OnRefreshBtnClick() => Opening.Once(() => RequestInfo(c_Refresh));
    public void OnReSetBtnClick() => Opening.Once(() => RequestInfo(c_Reset));

    public void OnDrawBtnClick()
    {
        if (this.IsDrawing() || !ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, m_Diamonds)) return;
        // Kept before the draw, because OnAnimateEnd overwrites m_Diamonds with the next price
        // before it refunds or reports this one.
        int price = m_Diamonds;
        this.RunDraw(new HttpRequestDecorateDraw(), m_Overlay.SetActive,
            (answer, stopped) => m_LuckyDraw.StartDraw(() => this.WhileShown().After(c_RunSeconds, () => m_LuckyDraw.SetResult(answer.itemIndex)), stopped, 1),
            answer => OnAnimateEnd(answer, price));
    }

    public void OnMessageBoxClick()
    {
        m_MessageBox.SetActive(false);
        ShowAward();
    }

    /// <summary>A draw that brought nothing gives its price back.</summary>
    public void ShowRefund(int diamonds)
    {
        // ShowAward reads this later, when the message box is clicked, or at once if the page
        // isn't running.
        m_LastUesdDiamonds = diamonds;
        m_MessageText.Value = $"{diamonds}";
        if (Running) m_MessageBox.SetActive(true);
        else ShowAward();
    }

    public void RequestInfo(int reset)
    {
        // A draw in progress refuses a new ring, since its answer holds an index into the present
        // items.
        if (this.IsDrawing()) return;
        UIScope scope = this.RenewScope();
        scope.Send(new HttpRequestDecorateLotteryInfo { isReset = reset }, answer =>
        {
            (resetCards, m_Diamonds, items) = (answer.resetCards, answer.diamonds, answer.items ?? []);
            Debugger.Log(string.Concat(items.Select(static cell => $"({cell.dropItemID},{cell.count},{cell.hadDrew}), ")));
            UpdateView();
            // A second press would spend another card before this ring is seen.
            ShowDealing(reset == c_Reset);
            // After a reset the effect and the overlay stay for half a second before the cells are
            // laid out, and they go when InitDrawLayer calls back.
            scope.After(reset == c_Reset ? c_ResetSeconds : 0, () => m_LuckyDraw.InitDrawLayer(items, () => ShowDealing(false)));
        });
    }

    void ShowDealing(bool deals)
    {
        m_ResetEffect.SetActive(deals);
        m_Overlay.SetActive(deals);
    }

    protected override void OnEnabled()
    {
        m_MessageBox.SetActive(false);
        ShowDealing(false);
        Draw();
        RequestInfo(c_Load);
        this.WhileShown().At(UtcTimeStamp.NextDayTimeStampUnix, () =>
        {
            Debugger.Log("RequestInfo at dayEnd");
            RequestInfo(c_Load);
        });
    }

    protected override void Draw()
    {
        base.Draw();
        m_CostText.Value = $"{m_Diamonds}";
        // A price of 30 shows the draw button and 0 the refresh button; -1, which also stands
        // before the first answer, shows neither.
        m_DrawBtn.SetActive(m_Diamonds >= 1);
        m_RefreshBtn.SetActive(m_Diamonds == 0);
        m_ResetBtn.SetActive(resetCards > 0);
    }

    void OnAnimateEnd(HttpResponseDecorateDraw answer, int price)
    {
        (m_Diamonds, extraResetCards) = (answer.nextDiamonds, answer.resetCards);
        items.ElementAtOrDefault(answer.itemIndex)?.hadDrew = 1;
        m_LuckyDraw.UpdateItemAt(answer.itemIndex);
        UpdateView();
        if (answer.isFailed)
        {
            ShowRefund(price);
            return;
        }
        DataAnalytics.Buy("DecorateDraw", 1, price);
        ShowReward(answer.rewards, CheckExtraResetCard);
    }

    void ShowAward() => ShowReward([new ItemInfo { itemID = c_Diamonds, itemCount = m_LastUesdDiamonds }], CheckExtraResetCard);

    void CheckExtraResetCard()
    {
        Debugger.Log($"extra :{extraResetCards}  ori:{resetCards}");
        // With 1 card known and 2 from the draw, the tip appears and the count becomes 2. If a
        // reload has already brought the 2, nothing is announced.
        if (resetCards >= extraResetCards) return;
        resetCards = extraResetCards;
        UILobby.Current?.ShowTips(Localization.DecorateActivityGetExtraResetCard);
        UpdateView();
    }
}
