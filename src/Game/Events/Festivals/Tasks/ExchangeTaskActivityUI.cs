/*
 * Lists the exchanges of one event window and carries them out. ReSetInfo asks for the list,
 * OnRefreshInfo takes it from LocalPlayerDatabase, and RefreshUI fills the rows once the texts are
 * there too. A finished exchange calls ReSetInfo again, so counts and buttons come from the
 * servers and are not worked out here.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The hall's page where collected things are exchanged for better ones.</summary>
public class ExchangeTaskActivityUI : HallTaskPage
{
    public ExchangeTaskItem m_RewardItem;
    public ExchangePannel m_ExchangePannel;

    ExchangeTaskInfo[] m_Tasks = [];

    protected override ActivityTime[]? Windows => Settings?.exchangeTaskTime;

    public override void ReSetInfo() => RefreshExchangeTaskInfo(m_moduleID, this.RenewScope().Guard(OnRefreshInfo));

    void OnRefreshInfo()
    {
        m_Tasks = ExchangeTaskActivityInfos?.infoList ?? [];
        // The texts are requested only while none are held; later refreshes draw at once.
        if (MyExchangeTaskActivityTextMessage != null) RefreshUI();
        else RefreshExchangeTaskTextMessage(this.WhileShown().Guard(RefreshUI));
        ModuleStatusTip.Inst?.RefreshStatus();
    }

    void RefreshUI()
    {
        if (!ShowDates()) return;
        m_RewardList.Fill(m_RewardItem, m_Tasks, (row, task) =>
        {
            row.SetTaskInfo(task, m_moduleID);
            // The closures carry the whole task, so the id that the row passes is ignored.
            row.OnGetButtonClick = _ => OnGetBtnClick(task);
            row.OnRemindStateChange = (_, remindSt) => OnRemindStateChange(task, remindSt);
        });
        HttpResponseExchangeTaskActivityTextMessage? texts = MyExchangeTaskActivityTextMessage;
        ShowTexts(texts?.moduleID, texts?.descriptionText, texts?.helpTitleText, texts?.helpText);
    }

    void OnGetBtnClick(ExchangeTaskInfo task)
    {
        // With exactly one exchange possible there is nothing to choose, so the panel is skipped;
        // 0 still opens it.
        if (ExchangePannel.GetMaxExchangeCount(task) == 1) DoExchange(task.taskID, 1);
        else UILobby.Show<ExchangePannel>(m_ExchangePannel.Owner)?.SetInfo(task, DoExchange, null);
    }

    void DoExchange(int taskID, int count) =>
        ExchangeRow.Exchange(this.WhileShown(), new() { moduleID = m_moduleID, taskID = taskID, count = count }, ReSetInfo, null);

    static void OnRemindStateChange(ExchangeTaskInfo task, int remindSt)
    {
        task.remindStatus = remindSt;
        ModuleStatusTip.Inst?.RefreshStatus();
    }
}
