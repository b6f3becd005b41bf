/*
 * Shows the return tasks, the points they brought and the award steps. RequestInfos runs when the
 * page is enabled and is also the task list's callback, so that points and steps can be fetched
 * again from there; UpdateContent draws them.
 */
using GameMessages;

namespace Game;

/// <summary>Tasks that bring points, and steps of awards for the points.</summary>
public class BackFlowTaskAwardsUI : Component
{
    /// <summary>Shows the pendant of the second step.</summary>
    public SlitherPreviewUI m_PreviewUI;

    public Text m_TimeText, m_ProgressText;
    public Image m_Progress;
    public BackFlowProgressItem[] m_ProgressItems;
    public TimeLimitedTaskListUI m_TaskListUI;

    protected override void OnEnabled() => RequestInfos();

    void RequestInfos() => this.RenewScope().Send(new HttpRequestReturnTasksInfo(), answer =>
    {
        m_TaskListUI.SetModuleID(answer.time?.moduleID ?? 0, RequestInfos);
        m_TimeText.Value = BackFlowActivityContext.Dates(answer.time);
        UpdateContent(answer.progressInfos ?? [], answer.curActivePoint);
    });

    void UpdateContent(ReturnTaskProInfo[] steps, int points)
    {
        foreach ((int i, BackFlowProgressItem item) in m_ProgressItems.Index())
        {
            item.Owner.SetActive(i < steps.Length);
            // The claim's progress number counts from 1, so the first item gets 1.
            if (i < steps.Length) item.SetInfo(steps[i], points, i + 1);
        }
        if (steps is [_, var second, ..] && LocalResources.DropItemTable.Find(second.itemID) is { Type: DropItemType.HangWidget } pendant)
            m_PreviewUI.PreviewHangWidget(pendant.TypeId);
        // Without steps there is no goal to measure by, so the text and the bar stay as they are.
        // Otherwise the last step's goal is the whole: 30 points towards 120 read 30/120.
        if (steps is not [.., var last]) return;
        m_ProgressText.Value = $"{points}/{last.needActivePoint}";
        m_Progress.FillAmount = UIProgressBar.Share(points, last.needActivePoint);
    }
}
