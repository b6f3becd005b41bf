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
        TimeLimitedTaskInfo? daily = InsBoxTemplate(MainTaskModule.DAILY_ACTIVE, m_DailyTemplate, m_DailyBatching);
        TimeLimitedTaskInfo? weekly = InsBoxTemplate(MainTaskModule.WEEKLY_ACTIVE, m_WeeklyTemplate, m_WeeklyBatching);
        m_DailyActiveValue.Value = daily == null ? "" : NumberText.Of(daily.completedTimes);
        m_WeeklyActiveValue.Value = weekly == null ? "" : NumberText.Of(weekly.completedTimes);
        m_ActiveProgress.FillAmount = daily == null ? 0 : UIProgressBar.Share(daily.completedTimes, daily.targetTimes);
    }

    /// <summary>Fills a row of chests, and answers its last: that one knows the player's points and the highest goal.</summary>
    TimeLimitedTaskInfo? InsBoxTemplate(MainTaskModule moduleType, ActiveBoxItem template, SceneObject row)
    {
        TimeLimitedTaskInfo[] chests = MainTaskUI.TryGetModuleID(moduleType, out int module) ? MainTaskUI.GetTaskInfo(module)?.taskInfos ?? [] : [];
        row.Fill(template, chests, (chest, info) => chest.SetInfo(module, info));
        HasReward |= Array.Exists(chests, CanReceive);
        return chests.LastOrDefault();
    }
}
