/*
 * Keeps the season summaries and the glory road answer, each in a static field that its refresh
 * method overwrites through Ask. The two summary refreshes also store a judge time under a
 * preference key of their own. The glory road answer takes one step more: OnHttpGloryRoadInfo
 * derives the unclaimed grades from it and writes them back into the same object, which
 * CanReceivedGloryRoadRewards reads later.
 */
using GameMessages;

namespace Game;

// The seasons' summaries and the rewards on the road of grades.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnGloryRoadInfoChanged;

    const int c_LongestSeason = 90 * UtcTimeStamp.DAYSECOND;

    public static HttpResponseGradeSummary? GradeSummaryInfo;
    public static HttpResponseTeamBattleGradeSummary? TBGradeSummaryInfo;
    public static HttpResponseGloryRoadInfo? GloryRoadInfo;

    public static GameAsyncCallback? RefreshGradeSummary(VoidCallback? onSuccess = null) => Ask(new HttpRequestGradeSummary(), static answer =>
    {
        GradeSummaryInfo = answer;
        KeepJudgeTime(GRADE_SUMMARY_JUDGE_TIME_KEY, answer.isValid, answer.newSeasonEndTS);
        Debugger.Log("OnHttpGradeSummary");
    }, onSuccess);

    public static GameAsyncCallback? RefreshTBGradeSummary(VoidCallback? onSuccess = null) => Ask(new HttpRequestTeamBattleGradeSummary(), static answer =>
    {
        TBGradeSummaryInfo = answer;
        KeepJudgeTime(BR_GRADE_SUMMARY_JUDGE_TIME_KEY, answer.isValid, answer.newSeasonEndTS);
        // Unlike the judge time, this value is overwritten by each answer.
        SetPrefValue(BR_GRADE_SUMMARY_TIME_KEY, answer.newSeasonEndTS);
        Debugger.Log("OnHttpTBGradeSummary");
    }, onSuccess);

    /// <summary>Until that time no login asks for the summary again. It is set once.</summary>
    static void KeepJudgeTime(string key, int isValid, int seasonEnd)
    {
        // A stored value other than 0 stays, so later answers can't move the time. A valid answer
        // stores the season's end less c_LongestSeason, any other the end itself.
        if (GetPrefValueInt(key) == 0) SetPrefValue(key, isValid != 0 ? seasonEnd - c_LongestSeason : seasonEnd);
    }

    public static GameAsyncCallback? RefreshGloryRoadInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        Debugger.Log("RefreshGloryRoadInfo");
        return Ask(new HttpRequestGloryRoadInfo(), static answer =>
        {
            // Stored before the event is raised, so that listeners can already call
            // CanReceivedGloryRoadRewards.
            GloryRoadInfo = answer;
            OnHttpGloryRoadInfo(answer);
        }, onSuccess, onFailure);
    }

    /// <summary>Works out which grades' rewards wait. The first grade has none.</summary>
    public static void OnHttpGloryRoadInfo(HttpResponseGloryRoadInfo info)
    {
        int best = LocalResources.GetGradeInfo(info.bestGrade, out _).Id;
        // Lists table ids from 2 up to the best grade, without those received: with a best id of 4
        // and grade 2 received, it holds 3 and 4.
        info.notYetReceiveGrades = [.. LocalResources.GetGradeTable()
            .Where(row => row.Id > 1 && row.Id <= best && !ArrayUtility.Contains(info.receivedGrades, row.Id)).Select(static row => row.Id)];
        OnGloryRoadInfoChanged.Raise();
        Debugger.Log("OnHttpGloryRoadInfo");
    }

    public static bool CanReceivedGloryRoadRewards() => GloryRoadInfo?.notYetReceiveGrades is { Length: > 0 };

    public static GameAsyncCallback? RequestGradeReward(int grade, Action<HttpResponseGradeReward>? onResponse, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestGradeReward { receiveGrade = grade }, answer => onResponse?.Invoke(answer), onSuccess);
}
