/*
 * Lets the player pay for a pull and then pull the reel. RequestInfo fills m_Info, from which Draw
 * picks the buttons and texts. The price buttons and the lever all go through CheckPay: while
 * unpaid it leads to a purchase, which OnPayDrawSucc marks as paid, and once paid it sends the
 * draw, rolls the reel and shows the reward. The draw count is also written to a preference, so
 * that IsUsedUp can answer without a request.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A machine with a lever and a reel of new ornaments. Each of its two pulls is paid for with real money first.</summary>
public class DecorateNewActivity : DecorateDrawPage
{
    public const int c_Draw3PayID = 1500001, c_Draw6PayID = 1500002;
    const int c_Unpaid = 0, c_Paid = 1;
    const string DECORATE_NEW_KEY = "decorate_new_key";
    const float c_WonSeconds = 1;

    public LotteryDraw m_LotteryDraw;
    public SceneObject m_3RmbBtn, m_6RmbBtn, m_DrawDisable, m_FirstDrawTip;

    /// <summary>The price, or the call to pull.</summary>
    public UIStateItem m_3RmbTextItem, m_6RmbTextItem;
    public Text m_3RmbPrice, m_6RmbPrice, m_RemainText;
    public string m_RemainFormat = "", m_PriceFormat = "";
    public SceneObject m_Glow, m_XinPinTeHuiFX, m_Glass, m_Effect;

    HttpResponseNewDecorateDrawInfo? m_Info;

    /// <summary>As far as this device knows.</summary>
    public static bool IsUsedUp => GetPrefValue(HistoryKey, "").Split(',') is [{ } used, { } offered, ..] && used == offered;

    protected override (DecorateInfoType, int, int) About => (DecorateInfoType.DecorateLotteryDraw, 1023, 3);

    /// <summary>
    /// The event's dates are part of the key, so a count saved under one set of dates isn't read
    /// under another.
    /// </summary>
    static string HistoryKey => $"{DECORATE_NEW_KEY}_{DecorateButton.GetActivityDateText()}";

    public void On3RmbClick() => CheckPay(c_Draw3PayID);
    public void On6RmbClick() => CheckPay(c_Draw6PayID);

    public void OnPullRodClick()
    {
        // No draws made leads to the first product and one draw to the second. Any other count
        // gets the tip, and nothing happens until the info has arrived.
        if (m_Info is { drawCount: 0 or 1 }) CheckPay(m_Info.drawCount == 0 ? c_Draw3PayID : c_Draw6PayID);
        else if (m_Info != null) UILobby.Current?.ShowTips(Localization.LotteryTimesEmptyTips);
    }

    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.DecorateActivityUpProbabilityUI, null, null, null);

    // The sparkles rest under other popups.
    public override void OnLeave() => m_XinPinTeHuiFX.SetActive(false);
    public override void OnComeBackUI() => m_XinPinTeHuiFX.SetActive(true);

    public void RequestInfo() => this.WhileShown().Send(new HttpRequestNewDecorateDrawInfo(), answer =>
    {
        m_Info = answer;
        m_LotteryDraw.InitDrawLayer(answer.awardList);
        RecodDrawHist(answer);
        UpdateView();
    });

    public void CheckPay(int goodsId)
    {
        if (this.IsDrawing() || m_Info is not { } info) return;
        Debugger.Log($"CheckPay {goodsId} paidSt={info.paidSt}");
        // A pull that is already paid for is used up here instead of being bought again. Otherwise
        // the purchase starts at once, unless the player has all the prizes and must confirm
        // first.
        if (info.paidSt == c_Paid) this.RunDraw<HttpResponseNewDecorateDraw>(answered => Pull(info, answered), m_Overlay.SetActive, Roll, ShowAward);
        else if (!Ownership.HasAll((info.awardList ?? []).Select(static prize => prize.itemID))) Pay();
        else
            UILobby.AskToPay(Localization.OwnedOrnamentsTip, Pay);

        void Pay() => PaymentUtility.Buy(goodsId, OnPayDrawSucc);
    }

    public void OnPayDrawSucc(int amount)
    {
        UILobby.Current?.ShowTips(Localization.OnPayDrawSuccTip);
        // Only the local copy changes, which is enough for Draw to switch the buttons from the
        // price to the pull without a new request.
        m_Info?.paidSt = c_Paid;
        UpdateView();
    }

    protected override void OnEnabled()
    {
        ShowWon(false);
        m_XinPinTeHuiFX.SetActive(true);
        m_3RmbPrice.Value = StringUtility.Format(m_PriceFormat, LocalResources.GoodsTable.Get(c_Draw3PayID).PriceText);
        m_6RmbPrice.Value = StringUtility.Format(m_PriceFormat, LocalResources.GoodsTable.Get(c_Draw6PayID).PriceText);
        PaymentUtility.RestorePay();
        Draw();
        RequestInfo();
    }

    protected override void Draw()
    {
        base.Draw();
        // With 1 of 2 draws made only the second button shows, and with 2 of 2 only m_DrawDisable.
        // Before the first answer m_Info is null, so all of these stay hidden and the remaining
        // text is empty.
        m_3RmbBtn.SetActive(m_Info is { drawCount: 0 });
        m_6RmbBtn.SetActive(m_Info is { drawCount: 1 });
        m_DrawDisable.SetActive(m_Info != null && m_Info.drawCount == m_Info.totalCount);
        m_FirstDrawTip.SetActive(m_Info is { drawCount: 0, paidSt: c_Unpaid });
        m_3RmbTextItem.State = m_6RmbTextItem.State = m_Info?.paidSt ?? c_Unpaid;
        m_RemainText.Value = m_Info == null ? "" : StringUtility.Format(m_RemainFormat, m_Info.drawCount, m_Info.totalCount);
    }

    /// <summary>
    /// Saved as "1,2" for one draw of two. IsUsedUp compares the two parts as text and turns true
    /// at "2,2", so the order and the comma must match what it splits.
    /// </summary>
    static void RecodDrawHist(HttpResponseNewDecorateDrawInfo info) => SetPrefValue(HistoryKey, $"{info.drawCount},{info.totalCount}");

    /// <summary>
    /// The answer is booked before the reel starts, so the saved count doesn't depend on the
    /// animation reaching its end. The count goes up by one but not past totalCount, and the paid
    /// mark is cleared so that the next pull has to be bought.
    /// </summary>
    static void Pull(HttpResponseNewDecorateDrawInfo info, Action<HttpResponseNewDecorateDraw> answered) =>
        GameHttpManager.Inst?.Send(new HttpRequestNewDecorateDraw(), answer =>
        {
            (info.drawCount, info.paidSt) = (Math.Min(info.totalCount, info.drawCount + 1), c_Unpaid);
            RecodDrawHist(info);
            answered(answer);
        });

    /// <summary>
    /// The reel stops at the place of the won item in the award list. The end is held back for a
    /// second so that the winning effects can be seen before ShowAward takes them down.
    /// </summary>
    void Roll(HttpResponseNewDecorateDraw answer, VoidCallback done) => m_LotteryDraw.StartDraw(
        () => m_LotteryDraw.SetResult(ArrayUtility.FindIndex(m_Info?.awardList, prize => prize.itemID == answer.dropItemID)), () =>
        {
            ShowWon(true);
            UpdateView();
            this.WhileShown().After(c_WonSeconds, () => done());
        }, 1);

    void ShowAward(HttpResponseNewDecorateDraw answer)
    {
        m_LotteryDraw.ResetLottery();
        ShowWon(false);
        UpdateView();
        ShowReward(answer.realRewardList, null);
    }

    /// <summary>
    /// The glass shows whenever the glow and the effect don't. OnEnabled asks for the resting state
    /// too, as the page may have been left while a win was showing.
    /// </summary>
    void ShowWon(bool won)
    {
        m_Glow.SetActive(won);
        m_Effect.SetActive(won);
        m_Glass.SetActive(!won);
    }
}
