using GameMessages;

namespace Game;

/// <summary>Today's tasks, and the chests that their points open in a day and in a week.</summary>
public class DailyTaskPage : MainTaskPage
{
    public SceneObject m_DailyBatching, m_WeeklyBatching;
    public ActiveBoxItem m_DailyTemplate, m_WeeklyTemplate;
    public Image m_ActiveProgress;
    public Text m_DailyActiveValue, m_WeeklyActiveValue;

    public override void RefreshContent(int module)
    {
        base.RefreshContent(module);
        TimeLimitedTaskInfo[] daily = InsBoxTemplate(MainTaskModule.DAILY_ACTIVE, m_DailyTemplate, m_DailyBatching);
        TimeLimitedTaskInfo[] weekly = InsBoxTemplate(MainTaskModule.WEEKLY_ACTIVE, m_WeeklyTemplate, m_WeeklyBatching);
        m_DailyActiveValue.Value = PointsOf(daily);
        m_WeeklyActiveValue.Value = PointsOf(weekly);
        m_ActiveProgress.FillAmount = ProgressBelow(daily);
    }

    /// <summary>The last chest knows them.</summary>
    static string PointsOf(TimeLimitedTaskInfo[] chests) => chests is [.., var last] ? NumberText.Of(last.completedTimes) : "";

    /// <summary>The chests stand equally far apart, whatever their goals are, and the bar below reaches a chest with its goal.</summary>
    public static float ProgressBelow(TimeLimitedTaskInfo[] chests) =>
        LadderStep.Progress(Array.ConvertAll(chests, static chest => chest.targetTimes), chests.LastOrDefault()?.completedTimes ?? 0);

    /// <summary>Fills a row of chests, and answers them.</summary>
    TimeLimitedTaskInfo[] InsBoxTemplate(MainTaskModule moduleType, ActiveBoxItem template, SceneObject row)
    {
        TimeLimitedTaskInfo[] chests = MainTaskUI.TryGetModuleID(moduleType, out int module) ? MainTaskUI.GetTaskInfo(module)?.taskInfos ?? [] : [];
        row.Fill(template, chests, (chest, info) => chest.SetInfo(module, info));
        HasReward |= Array.Exists(chests, CanReceive);
        return chests;
    }
}
