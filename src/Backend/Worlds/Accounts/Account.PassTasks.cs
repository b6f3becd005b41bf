using Game;
using GameMessages;

namespace Backend;

// The tasks of the season pass. An ordinary one that was received makes room for another a few hours later; those of the rapid pass come
// anew each day.
sealed partial class Account
{
    const int c_PassTasks = 3, c_ExclusiveTasks = 2, c_SecondsToNextTask = 4 * UtcTimeStamp.HOURSECOND;

    /// <summary>The table's groups from this one on are for the rapid pass.</summary>
    const int c_FirstExclusiveGroup = 900;

    public List<Quest> passTasks = [];

    /// <summary>When the next task comes; 0 while none is missing.</summary>
    public int nextPassTask;

    /// <summary>The day on which tasks were last dealt; 0 before the first of a season.</summary>
    public int passTasksDay;

    /// <summary>One was finished of which the lobby has not been told.</summary>
    public bool HasNewlyDonePassTask { get; set; }

    public static bool IsExclusive(Quest task) => LocalResources.PTokenTaskTableNew.Get(task.id).TaskGroupId >= c_FirstExclusiveGroup;

    /// <summary>What a task brings, and what it brings besides with the rapid pass.</summary>
    public static (int Plain, int Extra) PassExpOf(Quest task)
    {
        int exp = LocalResources.PTokenTaskTableNew.Get(task.id).AwardExp;
        return (exp, exp / 2);
    }

    /// <summary>Deals the tasks that are due, and answers all.</summary>
    public List<Quest> DealPassTasks()
    {
        int now = UtcTimeStamp.LocalNow(), missing = c_PassTasks - passTasks.Count(static task => !IsExclusive(task));
        // After a clock that was ahead the next one is no further than a whole wait.
        nextPassTask = Math.Min(nextPassTask, now + c_SecondsToNextTask);
        int due = nextPassTask == 0 ? missing : Math.Min(missing, (now - nextPassTask + c_SecondsToNextTask) / c_SecondsToNextTask);
        nextPassTask = due == missing ? 0 : nextPassTask + due * c_SecondsToNextTask;
        Deal(due, exclusive: false);
        if (passTasksDay != Calendar.Today) Deal(c_ExclusiveTasks - passTasks.Count(IsExclusive), exclusive: true);
        passTasksDay = Calendar.Today;
        return passTasks;

        void Deal(int count, bool exclusive)
        {
            for (int i = 0; i < count; i++)
                if (NewPassTask(exclusive) is { } task) passTasks.Add(task);
        }
    }

    public Quest? NewPassTask(bool exclusive)
    {
        Quest[] others =
        [
            .. LocalResources.PTokenTaskTableNew.Where(row => row.Grade <= info.bestGrade)
                .Select(static row => new Quest { id = row.Id, deed = (Deed)row.TaskType, target = row.TargetValue, value = DoneWhenDealt(row) })
                .Where(task => IsExclusive(task) == exclusive && !passTasks.Exists(had => had.id == task.id)),
        ];
        return others.Length == 0 ? null : Luck.Pick(others);
    }

    /// <summary>Who gets a task has logged in today.</summary>
    static int DoneWhenDealt(PTokenTaskTableInfoNew task) => task.TaskType == (int)Deed.LogIn ? 1 : 0;

    public bool CanReceivePassTask(Quest task) => task.State == TaskTypes.CanReceive && (hasRapidPass || !IsExclusive(task));

    public void ReceivePassTask(Quest task)
    {
        (int plain, int extra) = PassExpOf(task);
        GainPassExp(plain + (hasRapidPass ? extra : 0));
        keptPassExp += hasRapidPass ? 0 : extra;
        passTasks.Remove(task);
        if (!IsExclusive(task) && nextPassTask == 0) nextPassTask = UtcTimeStamp.LocalNow() + c_SecondsToNextTask;
    }
}
