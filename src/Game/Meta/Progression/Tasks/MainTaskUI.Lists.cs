using GameMessages;

namespace Game;

/// <summary>Kinds of task modules; any other number is an ordinary one. The last two hold chests for points, and have no tab.</summary>
public enum MainTaskModule { NEW_PLAYER = 2, DAILY = 3, DAILY_ACTIVE = 4, WEEKLY_ACTIVE = 5 }

// The last list of each module, which the pages and the match share.
public partial class MainTaskUI
{
    /// <param name="moduleID">Whose list it is.</param>
    /// <param name="title">Stands above it.</param>
    /// <param name="taskInfos">In the order in which they are shown.</param>
    public sealed record TaskInfo(int moduleID, string title, TimeLimitedTaskInfo[] taskInfos);

    [PerLogin] static readonly List<TaskInfo> m_TaskInfo = [];

    static ActivityTime[] Modules => MainTaskButton.m_MainTasksTime ?? [];

    public static bool IsSpecialType(int type) => (MainTaskModule)type is MainTaskModule.DAILY_ACTIVE or MainTaskModule.WEEKLY_ACTIVE;
    public static ActivityTime[] RemoveSpecialType(ActivityTime[] times) => Array.FindAll(times, static time => !IsSpecialType(time.moduleType));

    public static ActivityTime? GetModuleInfo(int module) => Array.Find(Modules, time => time.moduleID == module);
    public static TaskInfo? GetTaskInfo(int module) => m_TaskInfo.Find(list => list.moduleID == module);

    public static bool TryGetModuleID(MainTaskModule moduleType, out int id)
    {
        ActivityTime? found = Array.Find(Modules, time => time.moduleType == (int)moduleType);
        id = found?.moduleID ?? 0;
        return found != null;
    }

    /// <summary>Fetches the lists of some modules in one request. One that the answer lacks stays as it was.</summary>
    public static void RequestTaskInfoNoRefresh(int[] modules, VoidCallback? callback) =>
        GameHttpManager.Inst?.Send(Batch(modules), answer => Store(modules, answer), callback);

    /// <summary>Tells the first unfinished task that a match advances, or null. It asks in silence, since a match is beginning.</summary>
    public static void GetBattleTaskInfo(ObjectCallback<TimeLimitedTaskInfo?> callback)
    {
        if (MainTaskButton.m_MainTasksTime != null) RequestLists();
        else GameHttpManager.Inst?.SendNoWait(new HttpRequestMainTaskModule(), static answer =>
            MainTaskButton.m_MainTasksTime = answer.mainTasksTime, RequestLists);

        void RequestLists()
        {
            int[] running = [.. RemoveSpecialType(Modules).Where(LocalPlayerDatabase.IsDuringActivity).Select(static time => time.moduleID)];
            m_TaskInfo.RemoveAll(list => !running.Contains(list.moduleID));
            if (running.Length == 0) callback(null);
            else GameHttpManager.Inst?.SendNoWait(Batch(running), answer => Store(running, answer), () => callback(GetBattleTaskInfo()));
        }
    }

    public static TimeLimitedTaskInfo? GetBattleTaskInfo() => m_TaskInfo.SelectMany(static list => list.taskInfos).FirstOrDefault(static task =>
        task.receiveStatus == (int)TaskTypes.NotComplete && LocalResources.TimeLimiedTaskTable.Find(task.taskType)?.TaskType > 0);

    /// <summary>Claims a task or a chest of points; <paramref name="onReward"/> hears of what was granted.</summary>
    public static void Receive(int module, int taskID, Action<ItemInfo[]> onReward) =>
        GameHttpManager.Inst?.Send(new HttpRequestTimeLimitedTaskActivityReceive { moduleID = module, taskID = taskID }, answer =>
        {
            if (answer is { success: 0, items: { } items }) onReward(items);
            else UILobby.Current?.ShowTips(Localization.CannotRecevie);
        });

    static HttpRequestBatchTLTaskInfos Batch(int[] modules) =>
        new() { batches = Array.ConvertAll(modules, static module => new HttpRequestTimeLimitedTaskActivityInfos { moduleID = module }) };

    static void Store(int[] modules, HttpResponseBatchTLTaskInfos answer)
    {
        foreach ((int module, HttpResponseTimeLimitedTaskActivityInfos list) in modules.Zip(answer.infos ?? []))
            if (list.infoList is { } tasks) AddTaskInfoToList(CreateTaskInfo(tasks, module));
    }

    /// <summary>What can be claimed comes first and what was claimed last; chests keep the servers' order.</summary>
    static TaskInfo CreateTaskInfo(TimeLimitedTaskInfo[] infos, int moduleID)
    {
        for (int i = 0; i < infos.Length; i++) infos[i].index = i;
        ActivityTime? module = GetModuleInfo(moduleID);
        bool chests = module != null && IsSpecialType(module.moduleType);
        return new TaskInfo(moduleID, module?.titleName ?? "", chests ? infos : [.. infos.OrderBy(static task => task.receiveStatus)]);
    }

    static void AddTaskInfoToList(TaskInfo info)
    {
        int at = m_TaskInfo.FindIndex(list => list.moduleID == info.moduleID);
        if (at >= 0) m_TaskInfo[at] = info;
        else m_TaskInfo.Add(info);
    }
}
