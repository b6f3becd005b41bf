/*
 * Fills one row of a task list and answers its clicks. SetInfo draws the task and keeps its
 * numbers; OnClickGet and OnClickGoTo read those later, so a row has to be filled before it can be
 * clicked.
 */
using GameMessages;

namespace Game;

/// <summary>A task: what to do, how far it is, and what it brings.</summary>
public class MainTaskItem : Component
{
    /// <summary>What is left to do, as the servers number it.</summary>
    public enum Step { Get, GoTo, Done }

    public Text m_TaskDesc, m_ProgressText;
    public Image m_Icon, m_Progress;
    public SceneObject m_Awards;
    public DropItemUI m_DropItem;

    public UIState<Step> m_ButtonState;
    public SceneObject m_Recommended;
    public bool m_DescContainsProgress;

    int m_ModuleID, m_TaskID, m_TaskType;

    public void SetInfo(int moduleID, TimeLimitedTaskInfo task, bool recommended)
    {
        m_ModuleID = moduleID;
        m_TaskID = task.taskID;
        m_TaskType = task.taskType;
        // The count is capped for the text: 7 done of 5 reads 5/5.
        string progress = $"{Math.Min(task.completedTimes, task.targetTimes)}/{task.targetTimes}";
        TimeLimitedTaskTableInfo row = LocalResources.TimeLimiedTaskTable.Get(task.taskType);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(row.Icon);
        m_TaskDesc.Value = StringUtility.Format(row.Task, m_DescContainsProgress ? progress : NumberText.Of(task.targetTimes));
        m_ProgressText.Value = progress;
        m_Progress.FillAmount = UIProgressBar.Share(task.completedTimes, task.targetTimes);
        // The cast takes receiveStatus as it comes, so the order of Step has to match the servers'
        // numbers: 0 is Get, 1 GoTo, 2 Done.
        m_ButtonState.State = (Step)task.receiveStatus;
        m_Recommended.SetActive(recommended);
        m_Awards.Fill(m_DropItem, task.awardItems);
    }

    /// <summary>The list is fetched anew when the reward is closed.</summary>
    public void OnClickGet() => Owner.GetAbove<MainTaskUI>()?.Opening.Claim(give => MainTaskUI.Receive(m_ModuleID, m_TaskID, give));

    /// <summary>
    /// Looks the table row up again by the type that SetInfo kept.
    /// </summary>
    public void OnClickGoTo()
    {
        TimeLimitedTaskTableInfo row = LocalResources.TimeLimiedTaskTable.Get(m_TaskType);
        JumpModuleManager.TaskJumpClick(row.ModuleType, row.SubModuleId);
    }
}
