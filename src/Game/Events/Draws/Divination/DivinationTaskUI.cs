/*
 * Lists an event's tasks, claims their awards and sells tickets for diamonds. One class serves
 * several events, told apart by m_Type, which goes into the task, claim and purchase requests.
 * RefreshData stores the sorted answer in m_TaskData, and UpdateContent fills the rows and the
 * counter from it; the rows come back through GetTLInfoByID and Claim. Buying and claiming both
 * pass on RefreshEvent, which has the event's own record fetched and tells whoever opened the
 * page.
 */
using GameMessages;

namespace Game;

/// <summary>The tasks of an event, which bring its tickets, and a counter where diamonds buy more. A template may leave the counter out.</summary>
public class DivinationTaskUI : UIEventListener, IExample
{
    const int c_Divination = 0, c_Anniversary = 1, c_Jigsaw = 2, c_FirstDays = 3, c_MostTickets = 9999, c_MostJigsawTickets = 600;

    /// <summary>The event, as the servers number it.</summary>
    public int m_Type;
    public SceneObject m_Tasks;
    public DivinationTaskItem m_Task;
    public CommonRewardPopupUI m_CommonRewardUI;

    public NumInputWidget? m_NumInput;
    public Text? m_DiamondCount, m_CountTxt, m_MaxCountTipTxt;
    public string m_CountFormat = "", maxCountTipFormat = "";

    public UIState<Stock>? m_LimitState;

    /// <summary>Set by who opens it; the first is forgotten when it closes.</summary>
    [NonSerialized] public VoidCallback? m_OnTicketBuyCallback, m_OnTaskExitCall;

    HttpResponseDivinationTask? m_TaskData;

    string IExample.Event => m_Type == c_Anniversary ? nameof(OpenModuleType.AniversaryLuckyDraw) : nameof(OpenModuleType.DivinationActivity);

    public override void OnEnterUI(int param)
    {
        // A provisional range, since the real limit is known only once UpdateContent has the
        // server's answer.
        m_NumInput?.init(1, m_Type == c_Jigsaw ? c_MostJigsawTickets : c_MostTickets, 1);
        Opening.Listen(ref OverDayChecker.OnOverDay, () => RefreshData(null));
        RefreshData(null);
    }

    public override void OnComeBackUI() => RefreshData(null);

    public override void OnExitUI()
    {
        ModuleStatusTip.Inst?.RefreshStatus();
        m_OnTaskExitCall?.Invoke();
        m_OnTicketBuyCallback = null;
    }

    /// <summary>What can be claimed comes first, what was claimed last.</summary>
    public void RefreshData(VoidCallback? OnRefresh) => Opening.Send(new HttpRequestDivinationTask { type = m_Type }, answer =>
    {
        // The sort is stable, so tasks of equal status keep the server's order. A missing list
        // becomes an empty one, which GetTLInfoByID needs in order not to fail.
        answer.taskInfos = [.. (answer.taskInfos ?? []).OrderBy(static task => task.receiveStatus)];
        m_TaskData = answer;
        OnRefresh?.Invoke();
        UpdateContent();
    });

    public void UpdateContent()
    {
        if (m_TaskData is not { } data) return;
        m_Tasks.Fill(m_Task, data.taskInfos, (row, task) => row.SetInfo(task.taskID, this));
        bool limited = data.maxTicket > 0;
        // The chosen number is handed back in while the range changes: a limit of 20 with 15 held
        // leaves 5 to buy, and 25 held leaves 0, not -5. A limit of 0 means none, and
        // c_MostTickets applies.
        m_NumInput?.init(m_NumInput.CurNum, limited ? Math.Max(0, data.maxTicket - data.currentTicket) : c_MostTickets, 1);
        // Called directly because the price may be new even where the number is not.
        OnValueChange(m_NumInput?.CurNum ?? 0);
        m_CountTxt?.Owner.SetActive(limited);
        m_CountTxt?.Value = StringUtility.Format(m_CountFormat, data.currentTicket, data.maxTicket);
        m_MaxCountTipTxt?.Owner.SetActive(limited);
        m_MaxCountTipTxt?.Value = StringUtility.Format(maxCountTipFormat, data.maxTicket);
        m_LimitState?.State = limited && data.currentTicket >= data.maxTicket ? Stock.SoldOut : Stock.OnSale;
    }

    public TimeLimitedTaskInfo? GetTLInfoByID(int taskID) => m_TaskData?.taskInfos.FirstOrDefault(task => task.taskID == taskID);

    /// <summary>
    /// Until the first answer arrives the price counts as 0.
    /// </summary>
    public void OnValueChange(int num) => m_DiamondCount?.Value = NumberText.Of(num * (m_TaskData?.ticketPrice ?? 0));

    public void OnTicketBuy()
    {
        // Nothing is sent without a counter, without data, or when the diamonds do not cover
        // number times price.
        if (m_NumInput is not { } count || m_TaskData == null
            || !ConfirmCtrl.IsDiamondEnough(LocalPlayerDatabase.PlayerInfo?.diamonds ?? 0, count.CurNum * m_TaskData.ticketPrice)) return;
        HttpRequestDivinationTicketBuy request = new() { type = m_Type, ticketCount = count.CurNum };
        Opening.Claim(give => GameHttpManager.Inst?.Send(request, answer => give(answer.items)), null, () =>
        {
            RefreshEvent();
            count.CurNum = count.MinNum;
        }, m_CommonRewardUI);
    }

    public void Claim(int taskID) =>
        Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestDivinationTaskGet { type = m_Type, taskID = taskID }, answer =>
    {
        // An answer without items hands out nothing: a tip says so, and the list is fetched again
        // to show the task's true status.
        if (answer.items is { Length: > 0 }) give(answer.items);
        else
        {
            UILobby.Current?.ShowTips(Localization.CannotRecevie);
            RefreshData(null);
        }
    }), null, RefreshEvent, m_CommonRewardUI);

    protected override void OnCreated() => m_NumInput?.OnNumChange += OnValueChange;

    /// <summary>The page below counts the tickets.</summary>
    protected void RefreshEvent()
    {
        // Only these two events have a record fetched here; for the others the callback alone
        // passes on the news.
        if (m_Type == c_Divination) LocalPlayerDatabase.RefreshDivinationActivityEntranceInfo();
        if (m_Type == c_FirstDays) LocalPlayerDatabase.ReqNoviceImprovesBasicsData();
        m_OnTicketBuyCallback?.Invoke();
    }
}
