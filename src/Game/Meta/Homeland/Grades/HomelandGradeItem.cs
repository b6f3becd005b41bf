/*
 * Shows one grade with its gains and the button that fits its award. SetInfo is called for each
 * row by HomelandGradeUI, and a click goes back to that window, which claims the award.
 */
namespace Game;

/// <summary>A row of the list of grades.</summary>
public class HomelandGradeItem : Component
{
    public HomelandGradeGains m_Gains;

    public UIState<HomeLandGradeInfo.Award> m_Buttons;

    HomeLandGradeInfo? m_HomeLandGradeInfo;

    public void SetInfo(HomeLandGradeInfo info)
    {
        m_HomeLandGradeInfo = info;
        // The gains are a difference, so they are filled only if the row with the id just below
        // exists too.
        if (info.m_HomelandGradesTableInfo is { } row && LocalResources.HomelandGradesTable.Find(row.Id - 1) is { } before) m_Gains.Show(row, before);
        m_Buttons.State = info.getState;
    }

    public void OnGetClick()
    {
        if (m_HomeLandGradeInfo?.m_HomelandGradesTableInfo is { } row) HomelandGradeUI.Inst?.Collect(row.Level);
    }
}
