using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Shows among a match's results the tasks of the season pass that it advanced most.</summary>
public class InGameSummaryTaskController : Component
{
    const int c_MostTasks = 3;
    const string showTaskErrorStr = "结算显示任务异常";

    public SceneObject m_Container;
    public InGameSummaryTaskItem m_Row;
    public float m_AnimationDelay;

    [OutlivesLogin] static InGameSummaryTaskController? s_Inst;
    public static InGameSummaryTaskController? Inst => s_Inst.IfAlive();

    /// <summary>The largest gain first, and of equal ones the later task. In a new season all progress is a gain.</summary>
    public static List<(PTokenTaskItemNew Task, int Before)> CheckTasks(HttpResponsePTokenTask lastTask, HttpResponsePTokenTask newTask)
    {
        PTokenTaskItemNew[] before = lastTask.seasonID == newTask.seasonID ? lastTask.cTasks ?? [] : [];
        return
        [
            .. Enumerable.Reverse(newTask.cTasks ?? [])
                .Select(task => (Task: task, Before: before.Length == 0 ? 0 : Array.Find(before, old => old.taskId == task.taskId)?.value ?? task.value))
                .Where(static pair => pair.Task.progress > 0 && pair.Task.value > pair.Before)
                .OrderByDescending(static pair => (double)(pair.Task.value - pair.Before) / LocalResources.PTokenTaskTableNew.Get(pair.Task.taskId).TargetValue)
                .Take(c_MostTasks),
        ];
    }

    protected override void OnCreated() => s_Inst = this;

    protected override void OnStart()
    {
        if (!GameRuntimeMP.WitnessMode && LocalDataCenter.IsModuleOpen(OpenModuleType.PTokenPanelNew)) this.After(m_AnimationDelay, ShowTask);
    }

    void ShowTask()
    {
        // The question before the match may have gone unanswered.
        if (InGamePTokenTask is not { } last)
        {
            Debugger.Log(showTaskErrorStr);
            return;
        }
        RefreshInGamePTokenTask(() =>
        {
            if (this.Alive())
                m_Container.Fill(m_Row, CheckTasks(last, InGamePTokenTask).Index(), static (row, each) =>
                    row.SetData(each.Index, each.Item.Task, each.Item.Before));
        });
    }
}

/// <summary>On a page of the results that has a place of its own for the tasks.</summary>
public class InGameSummaryTaskChanger : Component
{
    public SceneObject m_Container;

    SceneObject? m_LastContainer;

    protected override void OnEnabled() => this.After(0, ChangeParentIn);
    protected override void OnDisabled() => this.After(0, ChangeParentOut);

    void ChangeParentIn()
    {
        if (!Running || InGameSummaryTaskController.Inst?.Owner is not { } tasks || tasks.Parent == m_Container) return;
        m_LastContainer = tasks.Parent;
        tasks.SetParent(m_Container, keepWorldPlacement: false);
    }

    void ChangeParentOut()
    {
        if (!Running && m_LastContainer is { Active: true } && InGameSummaryTaskController.Inst?.Owner is { } tasks && tasks.Parent == m_Container)
            tasks.SetParent(m_LastContainer, keepWorldPlacement: false);
    }
}
