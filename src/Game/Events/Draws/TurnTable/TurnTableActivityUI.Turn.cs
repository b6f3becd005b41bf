/*
 * Takes a single or tenfold turn from the pressed button to the reward popup. A turn passes
 * CanTurn, then Draws.Pay or the confirm popup, then OnLottery, which checks again and sends the
 * request through RunDraw. OnLotteryResponse turns the wheel to the answered grid, and
 * DoLotteryResult afterwards resets the effects, refreshes the lists and shows the prizes.
 * m_HaveLuckCoins spans these steps: set from the answer, it holds the coin counter still until
 * the popup closes and ShowLuckyCoinFx lets it grow.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// A turn, from the button to the reward.
public partial class TurnTableActivityUI
{
    /// <summary>What the next single turn costs, as the servers say it.</summary>
    public enum SingleTurn { Free = 1, HalfPrice, FullPrice }

    /// <summary>In diamonds. The labels of the buttons repeat them.</summary>
    public const int Price = 30, TenPrice = 300;

    /// <summary>
    /// c_Single and c_Ten are sent to the servers as wheelType, so their numbers can't be changed
    /// on this side alone.
    /// </summary>
    const int c_Single = 1, c_Ten = 2, c_MostInPopup = 6;
    const string m_Key = "TURNTABLECONFIRM";

    public int m_SingleLotteryDiamonds = Price, m_SingleLotteryHalfDiamonds = Price / 2, m_MultiLotteryDiamonds = TenPrice, m_LuckyCoinId = 11;
    public AudioItem m_ClickLotteryAudio, m_WheelStopAudio, m_LuckyCopinFxSound;
    public SceneObject m_BlockButton, m_EffectIdle, m_EffectStart, m_EffectStop, m_FXGroup, m_LuckyCoinFx;
    public CommonRewardPopupUI m_RewardPopupUI;
    public MultiCommonRewardPopupUI m_MultiRewardPopupUI;
    public TurnTableConfirmUI m_MultiLotteryConfirmUI;

    /// <summary>Lucky coins were won, which the counter shows only after the reward.</summary>
    bool m_HaveLuckCoins;

    /// <summary>
    /// Built on first use and then kept, so replacing one of these fields later would not reach it.
    /// </summary>
    PrizeWheel Wheel => field ??= new(m_TurnTable, m_RewardPages, m_BlockButton, m_EffectIdle, m_EffectStart, m_EffectStop, m_WheelStopAudio);

    public void OnClickSingleLotteryForFreeBtn()
    {
        // A free turn needs the servers' word that the next one is free. Otherwise, also while
        // CarnivalInfo is missing, a press only shows a tip, and during a draw nothing at all.
        if (CarnivalInfo is { type: (int)SingleTurn.Free }) PaySingle(0);
        else if (!this.IsDrawing()) UILobby.Current?.ShowTips(Localization.LotteryTimesEmptyTips);
    }

    /// <summary>
    /// The price serves the checks, Draws.Pay and the analytics; the request itself carries only
    /// the wheel type.
    /// </summary>
    public void OnClickSingleLotteryHalfCost() => PaySingle(m_SingleLotteryHalfDiamonds);
    public void OnClickSingleLotteryBtn() => PaySingle(m_SingleLotteryDiamonds);

    public void OnClickMultiLotteryBtn()
    {
        if (!CanTurn(m_MultiLotteryDiamonds)) return;
        if (TurnTableConfirmUI.IsAutoConfirm(m_Key)) MultiLottery();
        else
            UILobby.Show<TurnTableConfirmUI>(m_MultiLotteryConfirmUI.Owner)?.SetMsg(Localization.MsgBoxTitle,
                StringUtility.Format(Localization.TipsConfirmTurnTable, m_MultiLotteryDiamonds), m_Key, Opening.Guard(MultiLottery), null);
    }

    public void MultiLottery() => OnLottery(c_Ten, m_MultiLotteryDiamonds);

    void PaySingle(int price)
    {
        if (CanTurn(price)) Draws.Pay(nameof(TurnTable), price, Opening.Guard(() => OnLottery(c_Single, price)));
    }

    bool CanTurn(int price)
    {
        // Refuses without a tip while a draw runs or CarnivalInfo is missing. The first and last
        // second of the period still count as open.
        if (this.IsDrawing() || CarnivalInfo == null) return false;
        if (UtcTimeStamp.Now < DrawTime.beginDate) UILobby.Current?.ShowTips(Localization.ActivityTooEarly);
        else if (UtcTimeStamp.Now > DrawTime.endDate) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else return ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, price);
        return false;
    }

    void OnLottery(int type, int price)
    {
        // Time can pass in the confirm popup or in Draws.Pay after the first check, and by now the
        // period may be over, the diamonds spent or another draw running.
        if (!CanTurn(price)) return;
        SoundManager.PlayOnce(m_ClickLotteryAudio);
        // Clears the status that TurnTableActivityButton.HasNews reads. Free and tenfold turns
        // leave it as it is.
        if (type == c_Single && price > 0) ModuleStatusTip.Inst?.ClearStatus(ModuleType.TURNTABLE, 0);
        this.RunDraw(new HttpRequestWheelTurn { wheelType = type }, SetBlockBtn, OnLotteryResponse, answer =>
        {
            DataAnalytics.Buy($"TurnTable{type}", 1, price);
            if (price > 0) DataAnalytics.CalculationEvent("TurnTable_TurnDiamond", price, "", "");
            DoLotteryResult(answer.rewardInfo ?? []);
        });
    }

    void SetBlockBtn(bool active)
    {
        Wheel.SetBlockBtn(active);
        mPageEventHandler?.ToggleMaskVisible(active);
    }

    void OnLotteryResponse(HttpResponseWheelTurn answer, VoidCallback done)
    {
        // Has to come before RefreshCarnivalInfo: with the flag still unset,
        // OnTurnTableInfoChanged would write the new coin count and give the result away while the
        // wheel turns.
        m_HaveLuckCoins = answer.rewardInfo?.Any(item => item.itemID == m_LuckyCoinId) == true;
        RefreshCarnivalInfo();
        Debugger.Log($"Lottery gridID={answer.gridID}");
        Wheel.Turn(answer.gridID, done);
    }

    void DoLotteryResult(ItemInfo[] items)
    {
        Wheel.SetEffectActive(true);
        Wheel.ShowStopEffect(false);
        OnRefreshRewards();
        if (!Opening.Ended) OnTabChanged();
        // Six items still fit the ordinary popup; seven or more go to the multiple one.
        CommonRewardPopupUI? reward = CommonRewardPopupUI.Show(items.Length > c_MostInPopup ? m_MultiRewardPopupUI : m_RewardPopupUI, items, null);
        if (reward == null) return;
        // The cast gives null for the ordinary popup, so only the multiple one gets the button for
        // another tenfold turn.
        if (!Opening.Ended) (reward as MultiCommonRewardPopupUI)?.OnSetMoreBtnFuntion(Opening.Guard(OnClickMultiLotteryBtn), Localization.PlayeTurnTableAgain);
        // However it is closed.
        reward.Owner.Get<UILobbyElement>()!.OnCloseOnce += Opening.Guard(ShowLuckyCoinFx);
    }

    void ShowLuckyCoinFx()
    {
        if (!m_HaveLuckCoins) return;
        // From here on OnTurnTableInfoChanged may write the counter again.
        m_HaveLuckCoins = false;
        m_LuckyCoinFx.Copy(m_FXGroup);
        SoundManager.PlayOnce(m_LuckyCopinFxSound);
        m_LuckyCoins.GrowTo(CarnivalInfo?.luckyCoin ?? 0);
    }

    void OnRefreshRewards()
    {
        foreach (TurnTableRewardPageUI list in m_RewardPages) list.RequestRewards();
    }
}
