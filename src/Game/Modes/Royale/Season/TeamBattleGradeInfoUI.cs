/*
 * Lists the grades by their index in the table, scrolls to the player's own, and counts the days
 * left in the season. The end comes from a stored preference, or from the season summary when none
 * is stored.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The grades of the battle royale with what each brings at the season's end, and the days until then.</summary>
public class TeamBattleGradeInfoUI : UIEventListener
{
    public UIDataScrollView m_ListDataView;
    public BRGradeItem m_Mine;
    public Text m_Season, m_SummaryLeftDays1, m_SummaryLeftDays2;

    public override void OnEnterUI(int param) => UpdateView();

    public void UpdateView()
    {
        m_Season.Value = StringUtility.Format(Localization.SeasonShortForm, Settings?.seasonID ?? 0);
        m_Mine.SetInfo(LocalDataCenter.GetParam(PlayerInfo?.publicInfo, PublicParamType.BattleRoyaleScores));
        SetSummaryLeftDays();
        m_ListDataView.SetItems(CommonDataCollection.Rows("Id", Enumerable.Range(0, LocalResources.BattleRoyaleGradesTable.Count)));
        // Grade ids count from 1 and rows from 0, so id 4 scrolls to row 3; without a grade the
        // list goes to its top.
        m_ListDataView.ScrollToItem((LocalDataCenter.GetMyBRGrade()?.Id ?? 1) - 1, tween: true);
        Opening.Listen(ref OverDayChecker.OnOverDay, SetSummaryLeftDays);
    }

    public void SetSummaryLeftDays()
    {
        int end = GetPrefValueInt(BR_GRADE_SUMMARY_TIME_KEY);
        // Zero means that no end is stored. An end already past leaves both texts as they are.
        if (end == 0) RefreshTBGradeSummary(Opening.Guard(() => ShowDaysUntil(TBGradeSummaryInfo!.newSeasonEndTS)));
        else if (end > UtcTimeStamp.Now) ShowDaysUntil(end);
    }

    void ShowDaysUntil(int end)
    {
        // Tens and units have a text each: 37 days give 3 and 7, and 5 days give 0 and 5.
        int days = UtcTimeStamp.GetLeftDays(end);
        (m_SummaryLeftDays1.Value, m_SummaryLeftDays2.Value) = (NumberText.Of(days / 10), NumberText.Of(days % 10));
    }
}
