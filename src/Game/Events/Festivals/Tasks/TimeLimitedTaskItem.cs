/*
 * Draws one task row and passes its clicks on. Fill is the entry point for whole lists: it sorts
 * the tasks, sets each row's callback and calls SetInfo, which looks up the text, icon and jump
 * target by task type. Its OrderBy is stable, so the constant key used for a calendar leaves the
 * servers' order untouched. Claim is static and takes a scope, so the pages that own a list can
 * share it.
 */
using GameMessages;

namespace Game;

/// <summary>One task of an event: what to do, how far it is, and what it brings.</summary>
public class TimeLimitedTaskItem : Component
{
    /// <summary>The state of the buttons for a task in progress that leads nowhere.</summary>
    const int c_NoWay = 4;

    public Text m_Target;
    public Image m_Icon, m_Progress;
    public DropItemUI[] m_AwardItem;
    public UIStateItem m_Buttons;

    [NonSerialized] public IntCallback? OnGetButtonClick;

    int m_TaskID, m_SubModuleId;
    OpenModuleType m_ModuleType;

    /// <summary>What can be claimed comes first, what was claimed last; otherwise, and for a calendar, the servers' order holds.</summary>
    public static void Fill(SceneObject list, TimeLimitedTaskItem template, TimeLimitedTaskInfo[]? tasks, IntCallback onGet, bool isCalendar = false) =>
        list.Fill(template, tasks?.OrderBy(task => isCalendar ? 0 : task.receiveStatus), (row, task) =>
        {
            row.OnGetButtonClick = onGet;
            row.SetInfo(task.taskID, task.taskType, task.awardItems, task.completedTimes, task.targetTimes, task.receiveStatus);
        });

    public static void Claim(UIScope scope, int moduleID, int taskID, VoidCallback onClaimed, VoidCallback? onTaken) =>
        scope.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestTimeLimitedTaskActivityReceive { moduleID = moduleID, taskID = taskID }, answer =>
        {
            // Here 0 means success; on any other value give isn't called.
            if (answer.success == 0) give(answer.items);
        }), onClaimed, onTaken);

    public void SetInfo(int taskID, int taskType, ItemInfo[]? awardList, int reached, int request, int buttonState)
    {
        m_TaskID = taskID;
        // A task type that the table doesn't know hides the whole row, and nothing below is drawn.
        if (LocalResources.TimeLimiedTaskTable.Find(taskType) is not { } row)
        {
            Owner.SetActive(false);
            return;
        }
        (m_ModuleType, m_SubModuleId) = (row.ModuleType, row.SubModuleId);
        // Only a task that is not complete and has no module to jump to gets state 4; every other
        // task keeps the servers' state.
        m_Buttons.State = buttonState == (int)TaskTypes.NotComplete && m_ModuleType == OpenModuleType.NoneType ? c_NoWay : buttonState;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(row.Icon);
        // The count shown stops at the target: 7 reached of 5 reads 5/5.
        m_Target.Value = StringUtility.Format(row.Task, $"{StringUtility.FormatAmount(Math.Min(reached, request))}/{StringUtility.FormatAmount(request)}");
        m_Progress.FillAmount = UIProgressBar.Share(reached, request);
        // Cells beyond the awards are hidden, and awards beyond the cells are not shown.
        foreach ((int i, DropItemUI tile) in m_AwardItem.Index())
        {
            ItemInfo? award = awardList?.ElementAtOrDefault(i);
            tile.Owner.SetActive(award != null);
            if (award != null) tile.SetInfo(award.itemID, award.itemCount);
        }
    }

    public void OnGetClick() => OnGetButtonClick?.Invoke(m_TaskID);

    public void OnJumpClick() => JumpModuleManager.TaskJumpClick(m_ModuleType, m_SubModuleId);
}
