/*
 * Spends tickets on one or ten turns of the wheel and shows what they bring. OnLotteryClick
 * compares the tickets with the turns, sends the request and turns the wheel to the cell in the
 * answer. DoLotteryResult then asks for the winners' lists again and opens the reward popup. The
 * ticket count is brought up to date when that popup closes, so a ticket among the prizes doesn't
 * show before it has been seen.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The wheel of the battle royale, turned once or ten times for its tickets.</summary>
public class TeamBattleTurnTableUI : UIEventListener, IExample
{
    const int c_HistoryTab = 1, c_MostInPopup = 6, c_Description = 2;

    /// <summary>The ticket, which can be won too.</summary>
    public int m_CouponId = 4021;
    public TeamBattleTurnTable m_TurnTable;
    public AudioItem m_ClickLotteryAudio, m_WheelStopAudio, m_LuckyCopinFxSound;
    public SceneObject m_BlockButton, m_EffectIdle, m_EffectStart, m_EffectStop, m_FXGroup, m_LuckyCoinFx, m_RedPoint;
    public MultiCommonRewardPopupUI m_MultiRewardPopupUI;
    public UINumberGrow m_LuckyCoins;
    public Text m_Description;
    public UITabPage m_TabPage;
    public TBTurnTableRewardPageUI[] m_RewardPages;
    public TBTurnMyRewardPage m_MyRewardPage;

    /// <summary>
    /// Reads as 0 while there is no PlayerInfo as well as when none are left, which is why
    /// OnEnterUI asks for the assets again on 0.
    /// </summary>
    static int Tickets => PlayerInfo?.royaleTicketValue ?? 0;

    /// <summary>
    /// Built on first use and then kept, so the fields handed over here must be set before anything
    /// touches Wheel.
    /// </summary>
    PrizeWheel Wheel => field ??= new(m_TurnTable, m_RewardPages, m_BlockButton, m_EffectIdle, m_EffectStart, m_EffectStop, m_WheelStopAudio);

    public override void OnEnterUI(int param)
    {
        ShowIdleEffectActive(true);
        Wheel.ShowStopEffect(false);
        m_TabPage.SetSelectedTabIndex(0);
        SetTicket();
        if (Tickets == 0) RefreshAssetsInfo(Opening.Guard(SetTicket));
    }

    public void OnTabChanged()
    {
        if (m_TabPage.GetSelectedTabIndex() == c_HistoryTab) m_MyRewardPage.RefreshMyRewardList();
    }

    /// <param name="type">0 for one turn, anything else for ten.</param>
    public void OnLotteryClick(int type)
    {
        if (this.IsDrawing()) return;
        int turns = type == 0 ? 1 : 10;
        if (Tickets < turns)
        {
            UILobby.Current?.ShowTips(Localization.NotEnoughCoupon);
            return;
        }
        SoundManager.PlayOnce(m_ClickLotteryAudio);
        // Worked out before the request goes out: 12 tickets and ten turns show 2 when the answer
        // comes, without any tickets just won.
        int left = Tickets - turns;
        this.RunDraw(new HttpRequestTBWheelTurn { type = type }, Wheel.SetBlockBtn, (answer, done) =>
        {
            m_LuckyCoins.SetNumberPure(left);
            DataAnalytics.CalculationEvent("BattleRoyale_TurnTicket", turns, "", "");
            // gridID counts from 1 and the cells from 0. An unknown cell is logged, but the wheel
            // is still told to turn, since it holds the callback that ends the draw.
            if (!m_TurnTable.m_WheelItemDict.ContainsKey(answer.gridID - 1)) Debugger.LogError($"Lottery gridID={answer.gridID}");
            Wheel.Turn(answer.gridID - 1, done);
        }, answer => DoLotteryResult(answer.rewardInfo ?? []));
    }

    public void SetTicket()
    {
        m_LuckyCoins.SetNumberPure(Tickets);
        m_RedPoint.SetActive(Tickets > 0);
    }

    protected override void OnCreated()
    {
        m_TurnTable.LoadTurnTable();
        if (LocalResources.SpecialTextTable.Find(c_Description) is { } row) m_Description.Value = row.Text;
    }

    void DoLotteryResult(ItemInfo[] items)
    {
        Wheel.ShowStopEffect(false);
        foreach (TBTurnTableRewardPageUI list in m_RewardPages) list.RequestRewards();
        // Loads the player's own list again if the history tab is the one selected, and only while
        // this opening of the screen lasts.
        if (!Opening.Ended) OnTabChanged();
        if (items.Length == 0)
        {
            Debugger.LogError("Lottery result error");
            SetTicket();
            return;
        }
        // Seven or more items go to the popup for many; up to six pass null instead.
        CommonRewardPopupUI? reward = CommonRewardPopupUI.Show(items.Length > c_MostInPopup ? m_MultiRewardPopupUI : null, items, null);
        // However it is closed.
        reward?.Owner.Get<UILobbyElement>()?.OnCloseOnce += Opening.Guard(Array.Exists(items, item => item.itemID == m_CouponId) ? ShowLuckyCoinFx : SetTicket);
    }

    /// <summary>
    /// Takes the place of SetTicket when a ticket is among the prizes: the number grows to the new
    /// count instead of being set.
    /// </summary>
    void ShowLuckyCoinFx()
    {
        m_LuckyCoinFx.Copy(m_FXGroup);
        SoundManager.PlayOnce(m_LuckyCopinFxSound);
        m_LuckyCoins.GrowTo(Tickets);
        m_RedPoint.SetActive(Tickets > 0);
    }

    void ShowIdleEffectActive(bool idle) => Wheel.SetEffectActive(idle);

    void IExample.ShowExample() => m_RewardPages[0].RequestRewards();

    IEnumerable<ExampleState> IExample.States => [new("history", () => m_TabPage.SetSelectedTabIndex(c_HistoryTab))];
}
