/*
 * Runs the wheel's page: buttons, periods, coin counter, tabs and the way to the store. Entering
 * or selecting the page calls Refresh, which resets it and asks for new CarnivalInfo. Changes to
 * that reach OnTurnTableInfoChanged through the listener set in OnEnabled, and the method redraws
 * what depends on them. It leaves the coin counter alone while m_HaveLuckCoins is set, since a
 * turn then still has its reward to show.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The wheel of fortune: turned once or ten times for diamonds, with the lists of its winners and a store for its lucky coins.</summary>
public partial class TurnTableActivityUI : AniversaryActivityPageUI, IExample
{
    const string m_EnterStoreTipsKey = "HasEnteredLuckyStore";
    const int c_HistoryTab = 1;

    public TurnTable m_TurnTable;
    public TurnTable.TableType m_TurnType = TurnTable.TableType.Activity;

    public UIState<SingleTurn> m_SingleLotteryBtn;
    public UINumberGrow m_LuckyCoins;
    public Text m_ActivityTime, m_AwardTime;
    public SceneObject m_ActivityTimeGO, m_AwardTimeGO;

    /// <summary>Switched off when the wheel can no longer be turned; the marks on its buttons go.</summary>
    public CanvasGroup m_Turns;
    public SceneObject[] m_RedPoints;
    public UIPage m_LuckyStore;
    public SceneObject m_NewHangWidgetTips;
    public UITabPage m_TabPage;
    public TurnTableRewardPageUI[] m_RewardPages;
    public TurnMyRewardPage m_MyRewardPage;

    /// <summary>
    /// Without settings a new, empty ActivityTime stands in, so the callers need no null check.
    /// </summary>
    static ActivityTime DrawTime => Settings?.turnTableTime ?? new();
    /// <summary>
    /// The stored number is the beginDate of the last wheel whose store was opened. After a visit
    /// during a wheel that began at 1000, one that begins at 2000 makes the store new again.
    /// </summary>
    static bool IsStoreNew => GetPrefValueInt(m_EnterStoreTipsKey) < DrawTime.beginDate;

    public override void OnEnterUI(int param) => Refresh();

    public override void OnSelected()
    {
        Refresh();
        // The lists are started by hand here: each empties itself, asks anew and sets its timers.
        // OnEnterUI of this page does not do so.
        foreach (TurnTableRewardPageUI list in m_RewardPages) list.OnEnterUI(0);
    }

    public void OnTabChanged()
    {
        // DoLotteryResult calls this too, so a history that is open after a turn is loaded again
        // with the new win.
        if (m_TabPage.GetSelectedTabIndex() == c_HistoryTab) m_MyRewardPage.RefreshMyRewardList();
    }

    public void OnClickLuckyStore()
    {
        if (CarnivalInfo is not { } wheel) return;
        UILobby.Show<CommonStoreUI>(m_LuckyStore.Owner)?.Init(CommonStoreType.Lottory, wheel.luckyCoin, -1, 1);
        if (IsStoreNew) SetPrefValue(m_EnterStoreTipsKey, DrawTime.beginDate);
        m_NewHangWidgetTips.SetActive(false);
    }

    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.TurnTableProbabilityUI, null, null, null);

    protected override void OnCreated() => m_TurnTable.LoadTurnTable(m_TurnType);

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnCarnivalInfoChanged, OnTurnTableInfoChanged);
        this.WhileShown().Listen(ref OverDayChecker.OnOverDay, static () => RefreshCarnivalInfo());
        // Catches up with changes that came while the page was hidden and not listening.
        OnTurnTableInfoChanged();
    }

    void Refresh()
    {
        // Lifts the hold on the coin counter that a turn may have left, so that the next change of
        // CarnivalInfo is shown.
        m_HaveLuckCoins = false;
        Wheel.SetEffectActive(true);
        Wheel.ShowStopEffect(false);
        m_TabPage.SetSelectedTabIndex(0);
        m_NewHangWidgetTips.SetActive(IsStoreNew);
        RefreshCarnivalInfo();
        ReportClickEvent("39");
    }

    void OnTurnTableInfoChanged()
    {
        if (CarnivalInfo is not { } wheel) return;
        // Once the period is over the single button shows FullPrice whatever the servers said.
        // Until then the type is clamped to 1 to 3, so 0 shows as Free and 5 as FullPrice.
        bool isOver = UtcTimeStamp.Now > DrawTime.endDate;
        // What is left of a free turn then is not to be promised.
        m_SingleLotteryBtn.State = isOver ? SingleTurn.FullPrice : (SingleTurn)Math.Clamp(wheel.type, (int)SingleTurn.Free, (int)SingleTurn.FullPrice);
        m_Turns.Interactable = !isOver;
        if (!m_HaveLuckCoins) m_LuckyCoins.SetNumberPure(wheel.luckyCoin);
        (m_ActivityTime.Value, m_AwardTime.Value) = (Span(DrawTime), Span(Settings?.turnTableAwardTime ?? new()));
        foreach (SceneObject mark in m_RedPoints) mark.SetActive(!isOver);
        // One of the two periods is shown at a time: that of the turns while it runs, and that of
        // the awards otherwise, even before the turns begin.
        m_ActivityTimeGO.SetActive(IsDuringActivity(DrawTime));
        m_AwardTimeGO.SetActive(!IsDuringActivity(DrawTime));
    }

    /// <summary>
    /// Gives text such as 6.1 09:05-6.30 23:59, the same in every language because the format is
    /// invariant.
    /// </summary>
    static string Span(ActivityTime time) =>
        FormattableString.Invariant($"{UtcTimeStamp.GetDate(time.beginDate):M.d HH:mm}-{UtcTimeStamp.GetDate(time.endDate):M.d HH:mm}");

    void IExample.ShowExample() => OnRefreshRewards();

    IEnumerable<ExampleState> IExample.States =>
    [
        new("history", () => m_TabPage.SetSelectedTabIndex(c_HistoryTab)),
        new("real-prizes", () => m_TabPage.SetSelectedTabIndex(2)),
        new("won", () =>
        {
            CarnivalInfo!.type = (int)SingleTurn.HalfPrice;
            OnTurnTableInfoChanged();
            Wheel.ShowStopEffect(true);
            m_TurnTable.m_WheelItemDict.GetValueOrDefault(m_TurnTable.m_GridCount - 1)?.Selected(true);
        }) { MadeUp = true },
        new("over", () =>
        {
            // One second back is enough, as the test for the end is a strict comparison.
            DrawTime.endDate = UtcTimeStamp.Now - 1;
            OnTurnTableInfoChanged();
        }),
    ];
}
