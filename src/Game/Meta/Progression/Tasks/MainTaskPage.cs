using GameMessages;

namespace Game;

/// <summary>The tasks of one module. The first that is still to do is recommended.</summary>
public class MainTaskPage : Component
{
    public Text m_Title;
    public UIScrollRect m_ScrollView;
    public MainTaskItem m_Row;

    TimeLimitedTaskInfo[] m_Tasks = [];

    public int RecommandTask { get; private set; }

    /// <summary>Something on it can be claimed.</summary>
    public bool HasReward { get; protected set; }

    /// <summary>Whether two lists have the same tasks in the same order.</summary>
    public static bool TaskInfosEqual(TimeLimitedTaskInfo[]? a, TimeLimitedTaskInfo[]? b) =>
        a == null || b == null ? a == b : a.Select(static task => task.taskID).SequenceEqual(b.Select(static task => task.taskID));

    /// <summary>Draws the last list of a module.</summary>
    public virtual void RefreshContent(int module)
    {
        MainTaskUI.TaskInfo? list = MainTaskUI.GetTaskInfo(module);
        TimeLimitedTaskInfo[] tasks = list?.taskInfos ?? [];
        if (!TaskInfosEqual(tasks, m_Tasks)) m_ScrollView.JumpToStart();
        m_Tasks = tasks;
        HasReward = Array.Exists(tasks, CanReceive);
        RecommandTask = Array.Find(tasks, static task => task.receiveStatus == (int)TaskTypes.NotComplete)?.taskID ?? -1;
        m_Title.Value = list?.title ?? MainTaskUI.GetModuleInfo(module)?.titleName;
        m_ScrollView.Content!.Fill(m_Row, tasks, (row, task) => row.SetInfo(module, task, task.taskID == RecommandTask));
    }

    protected static bool CanReceive(TimeLimitedTaskInfo task) => task.receiveStatus == (int)TaskTypes.CanReceive;
}
