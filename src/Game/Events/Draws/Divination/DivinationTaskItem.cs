/*
 * Shows one task as a row and passes its clicks on. The row keeps the task's ID, not its record,
 * and looks the record up in DivinationTaskUI at each update; claims go through that page as well.
 */
namespace Game;

/// <summary>One task of an event.</summary>
public class DivinationTaskItem : Component
{
    /// <summary>Claimable, to do, claimed.</summary>
    public UIStateItem m_BtnState;
    public Text m_TaskName, m_ProgressText;
    public Image m_Icon, m_ProgressBar;
    public SceneObject m_Awards;
    public DropItemUI m_DropItemTemplate;

    DivinationTaskUI? m_EventHandler;
    int m_ID, m_TaskType;

    public void SetInfo(int ID, DivinationTaskUI handler)
    {
        (m_ID, m_EventHandler) = (ID, handler);
        UpdateContent();
    }

    public void UpdateContent()
    {
        // Without a handler, or with an ID no longer in the list, the row stays as it was.
        if (m_EventHandler?.GetTLInfoByID(m_ID) is not { } task) return;
        m_TaskType = task.taskType;
        m_BtnState.State = task.receiveStatus;
        m_Awards.Fill(m_DropItemTemplate, task.awardItems);
        TimeLimitedTaskTableInfo row = LocalResources.TimeLimiedTaskTable.Get(m_TaskType);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(row.Icon);
        m_TaskName.Value = StringUtility.Format(row.Task, StringUtility.FormatAmount(task.targetTimes));
        // Surplus progress is cut off: 12 of 10 reads 10/10.
        m_ProgressText.Value = $"{Math.Min(task.completedTimes, task.targetTimes)}/{task.targetTimes}";
        m_ProgressBar.FillAmount = UIProgressBar.Share(task.completedTimes, task.targetTimes);
    }

    public void OnClickGet() => m_EventHandler?.Claim(m_ID);

    public void OnClickGoto()
    {
        // m_TaskType stems from the last UpdateContent; if the table has no such row, the click
        // does nothing.
        if (LocalResources.TimeLimiedTaskTable.Find(m_TaskType) is { } row) JumpModuleManager.TaskJumpClick(row.ModuleType, row.SubModuleId);
    }
}
