using Game;
using GameMessages;

namespace Backend;

// The season pass, and what matches do for it.
sealed partial class Account
{
    public const int MedalsADay = 10, PassCoins = 4031;
    const int c_PassTasks = 4, c_SecondsToNextTask = 4 * UtcTimeStamp.HOURSECOND;

    public int season, nextPassTask;
    public bool hasPass, hasRapidPass;
    public List<int> passLevels = [];
    public List<PTokenRecv> passExtras = [];
    public List<Quest> passTasks = [];

    /// <summary>Days of the season are counted from the epoch, so that nothing has to start one.</summary>
    public void EnterSeason(int current)
    {
        if (season == current) return;
        (season, info.season, info.pTokenExp, hasPass, hasRapidPass, nextPassTask) = (current, current, 0, false, false, 0);
        info.seasonName = $"第{current}赛季";
        (passLevels, passExtras, passTasks) = ([], [], []);
    }

    /// <summary>The tasks; what was received makes room for another a few hours later.</summary>
    public List<Quest> PassTasks()
    {
        int now = UtcTimeStamp.LocalNow();
        bool first = passTasks.Count == 0;
        passTasks.RemoveAll(static task => task.received);
        while (passTasks.Count < c_PassTasks)
        {
            if (!first && nextPassTask == 0) nextPassTask = now + c_SecondsToNextTask;
            if (!first && nextPassTask > now) break;
            nextPassTask = 0;
            if (NewPassTask() is not { } task) break;
            passTasks.Add(task);
        }
        return passTasks;
    }

    public Quest? NewPassTask()
    {
        PTokenTaskTableInfoNew[] others = [.. LocalResources.PTokenTaskTableNew.Where(row => row.Grade <= info.bestGrade
            && IsPossible((Deed)row.TaskType) && !passTasks.Exists(task => task.id == row.Id))];
        if (others.Length == 0) return null;
        PTokenTaskTableInfoNew next = Luck.Pick(others);
        return new Quest { id = next.Id, deed = (Deed)next.TaskType, target = next.TargetValue };
    }

    /// <summary>Tells all tasks what the player did.</summary>
    public void Did(Deed deed, int count = 1)
    {
        foreach (Quest task in passTasks) task.Advance(deed, count);
        foreach (Quest task in dailyTasks.Concat(quests).Concat(longTasks)) task.Advance(deed, count);
        Run(nameof(Deed)).Add($"{deed}", count);
        if (deed == Deed.Match) greeting = Greeting.None;
    }

    // Nobody is asked for what cannot be played yet.
    static bool IsPossible(Deed deed) => deed is not (Deed.BattleRoyale or Deed.Boost);
}
