/*
 * Answers whether tasks, medals or levels of the earlier pass have something to claim, for the red
 * points and for the choice of the first tab. The methods only read the shared player data and
 * compare end times with the present, so their answers can change as time passes without any
 * event. Missing data counts as nothing to claim.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What waits to be claimed in the earlier pass.
public partial class PTokenPanel
{
    const int c_OfWeek = 1, c_OfSeason = 2;

    /// <summary>
    /// Without settings the end is 0, which has long passed, so the season's tasks count as over.
    /// </summary>
    public static int SeasonEnd => Settings?.pTokenTime?.endDate ?? 0;

    /// <summary>
    /// A task missing from the table gets a blank row, so callers need no test for null.
    /// </summary>
    public static PTokenTaskTableInfo RowOf(PTokenTaskItem task) => LocalResources.PTokenTaskTable.Find(task.taskId) ?? new();

    /// <summary>A task of a week lasts for that week, or for the season.</summary>
    public static bool IsOver(PTokenTaskItem task, PTokenWeekTask week) =>
        UtcTimeStamp.Now >= RowOf(task).PTokenType switch { c_OfWeek => week.end, c_OfSeason => SeasonEnd, _ => int.MaxValue };

    public static bool HasWeekTaskReward() => (MyPTokenInfos?.wTasks ?? []).Any(HasReward);
    public static bool HasWeekTaskReward(int index) => MyPTokenInfos?.wTasks?.At(index) is { } week && HasReward(week);

    /// <summary>Of this kind, or of any.</summary>
    public static bool HasChallengeTaskReward(string? challengeType = null) => UtcTimeStamp.Now < SeasonEnd
        && (MyPTokenInfos?.cTasks ?? []).Any(task => task.tType == TaskTypes.CanReceive
            && (challengeType == null || RowOf(task).ChallengeType == challengeType));

    public static bool HasDailyMedalsReward() => DailyMedalsInfo is { dailyMedalNum: >= PTokenIconNew.MedalTotal, hadReceive: false };
    public static bool HasTaskReward() => HasWeekTaskReward() || HasChallengeTaskReward() || HasDailyMedalsReward();
    public static bool HasLevelAward() => PTokenAwardTableInfo.OfSeason.Any(static row => row.Claimable > 0);

    /// <summary>
    /// Each task is tested by its own end: after the week is over its weekly tasks no longer count,
    /// while a season task in the same list still does.
    /// </summary>
    static bool HasReward(PTokenWeekTask week) => (week.tasks ?? []).Any(task => task.tType == TaskTypes.CanReceive && !IsOver(task, week));
}
