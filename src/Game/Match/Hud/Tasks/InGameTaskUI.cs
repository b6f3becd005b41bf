/*
 * Shows one task with its count against the target. SetInfo takes the task, from MainTaskUI or an
 * example, finds its table row and draws the starting count. Afterwards medal messages reach
 * AddParam through TaskOf, and UpdateDesc redraws when the number differs from m_CompletedTimes. A
 * finished task hides its panel after a delay, except for a length, which can still shrink.
 */
using GameMessages;

namespace Game;

/// <summary>
/// The table's TaskType is cast to this enum, so the order of the members must match the table's
/// numbers.
/// </summary>
public enum BattleTaskType { NONE, LENGTH, KILL, DESTROY, EAT }

/// <summary>The task that the player can advance in this match, and how far it is.</summary>
public class InGameTaskUI : GameNetBehaviour, IHudExample
{
    /// <summary>What is seen; it is hidden without a task.</summary>
    public SceneObject m_Panel;
    public Text m_Desc;

    public enum Progress { Running, Done, Enough }
    public UIState<Progress> m_TitleState;
    public SceneObject m_Tick;

    /// <summary>A task that is done makes way after so many seconds.</summary>
    const float c_DoneSeconds = 6;

    TimeLimitedTaskInfo? m_TaskInfo;
    TimeLimitedTaskTableInfo? m_TaskTableInfo;
    /// <summary>
    /// The count last drawn; -1 forces the next UpdateDesc to draw.
    /// </summary>
    int m_CompletedTimes;

    IEnumerable<ExampleState> IExample.States => [new("done", () => ShowExample(5))];

    /// <summary>
    /// NONE without a table row, so no medal can advance a missing task.
    /// </summary>
    BattleTaskType Kind => (BattleTaskType)(m_TaskTableInfo?.TaskType ?? 0);

    public void SetInfo(TimeLimitedTaskInfo? taskInfo)
    {
        // SetInfo also serves as a callback, which may arrive when this component is already gone.
        if (!this.Alive()) return;
        m_TaskInfo = GameRuntimeMP.WitnessMode ? null : taskInfo;
        m_TaskTableInfo = m_TaskInfo == null ? null : LocalResources.TimeLimiedTaskTable.Find(m_TaskInfo.taskType);
        m_Panel.SetActive(m_TaskTableInfo != null);
        m_CompletedTimes = -1;
        // A hide still pending from the previous task would otherwise close the panel on the new
        // one.
        this.CancelAll();
        AddParam(Kind, 0);
    }

    /// <summary>Tells what this match has brought so far. A length counts alone, all else on top of earlier matches.</summary>
    public void AddParam(BattleTaskType taskType, int param)
    {
        // The param is the match's total, not a step: with 3 from earlier matches, a medal value
        // of 2 gives 5, and the same message again still gives 5.
        if (m_TaskInfo != null && taskType == Kind) UpdateDesc(taskType == BattleTaskType.LENGTH ? param : m_TaskInfo.completedTimes + param);
    }

    public void AddParamIncre(BattleTaskType taskType, int param)
    {
        // Here the param is a step on top of the count last drawn.
        if (taskType == Kind) UpdateDesc(m_CompletedTimes + param);
    }

    public override void OnMedalInfo(RpcMedalInfo msg)
    {
        foreach (MedalCurInfo medal in msg.medalCurInfos ?? [])
            if (TaskOf((MedalType)medal.medalType) is not BattleTaskType.NONE and var kind) AddParam(kind, medal.value);
    }

    protected override void OnStart()
    {
        if (m_TaskInfo == null && LocalPlayerDatabase.Settings is { isMainTaskOpen: true } && !GameRuntimeMP.IsCustomRoom)
            MainTaskUI.GetBattleTaskInfo(SetInfo);
    }

    static BattleTaskType TaskOf(MedalType medal) => medal switch
    {
        MedalType.FinalLength => BattleTaskType.LENGTH,
        MedalType.TotalEat => BattleTaskType.EAT,
        MedalType.TotalKill => BattleTaskType.KILL,
        MedalType.DestroyLength => BattleTaskType.DESTROY,
        _ => BattleTaskType.NONE,
    };

    void UpdateDesc(int completed)
    {
        if (m_TaskInfo is not { targetTimes: var target } || m_TaskTableInfo == null || completed == m_CompletedTimes) return;
        m_CompletedTimes = completed;
        bool isEnough = completed >= target;
        // The count is capped at the target: 7 of 5 reads 5/5.
        m_Desc.Value = StringUtility.Format(m_TaskTableInfo.Task, isEnough ? $"{target}/{target}" : $"<color='#6DF116FF'>{completed}/</color>{target}");
        // The length that counts is the last one, and may be lost again.
        bool isDone = isEnough && Kind != BattleTaskType.LENGTH;
        m_TitleState.State = isDone ? Progress.Done : isEnough ? Progress.Enough : Progress.Running;
        m_Tick.SetActive(isDone);
        // Further progress does not restart the delay while the hide is pending.
        if (isDone && !this.IsWaiting(HidePanel)) this.After(c_DoneSeconds, HidePanel);
    }

    void HidePanel() => m_Panel.SetActive(false);

    void IExample.ShowExample() => ShowExample(3);

    void ShowExample(int completed) => SetInfo(new TimeLimitedTaskInfo
    {
        taskType = LocalResources.TimeLimiedTaskTable.Find(static row => row.TaskType == (int)BattleTaskType.KILL)?.Id ?? 0,
        completedTimes = completed, targetTimes = 5,
    });
}
