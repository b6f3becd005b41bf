/*
 * Shows the home's grade, its progress and a sorted list of awards. Entering draws the header with
 * an empty list, then asks which grades were taken; the answer builds the list and draws again.
 * HomeLandGradeInfo reads m_GotGrades through Inst, so a claim only has to reload that array and
 * refresh.
 */
using GameMessages;

namespace Game;

/// <summary>The home's grade, how far the next is, and the awards of all grades.</summary>
[PerLogin]
public class HomelandGradeUI : UIEventListener, IExample
{
    public Text m_Level, m_Desc, m_Progress;
    public Image m_ProgressBar;
    public SceneObject m_Rows;
    public HomelandGradeItem m_Row;
    public UITabPage m_Tabs;

    /// <summary>The grades whose awards were taken.</summary>
    [NonSerialized] public int[] m_GotGrades = [];
    [NonSerialized] public List<HomeLandGradeInfo> gradeInfo = [];

    public static HomelandGradeUI? Inst { get => field.IfAlive(); private set; }

    public static void Show() => UILobby.Show<HomelandGradeUI>(Templates.Find(nameof(HomelandGradeUI)));

    public override void OnEnterUI(int param)
    {
        m_Tabs.SetSelectedTabIndex(0);
        gradeInfo = [];
        RefreshUI();
        ResetUI();
    }

    public override void OnComeBackUI() => RefreshUI();

    /// <summary>Everyone starts at the first grade, so it isn't listed.</summary>
    public void ResetUI() => ReloadGetInfo(() =>
        gradeInfo = [.. LocalResources.HomelandGradesTable.Where(static row => row.Level > 1).Select(static row => new HomeLandGradeInfo(row.Id))]);

    public void ReloadGetInfo(VoidCallback? callBack) => HomelandManager.GetGotGrade(Opening.Guard<int[]>(grades =>
    {
        // Has to be set before the callback and the refresh, because the state of each grade is
        // worked out from it.
        m_GotGrades = grades;
        callBack.Raise();
        RefreshUI();
    }));

    public void RefreshUI()
    {
        // A next value below 1 stands for the highest grade: the bar is full, and the division by
        // it is avoided. Otherwise 300 of 400 shows "300/400", a bar of 0.75 and 100 still to go.
        int now = HomelandManager.m_NowHomelandExp, next = HomelandManager.m_NextHomelandExp;
        m_Level.Value = HomelandManager.m_HomelandLevel.ToString();
        m_Desc.Value = next < 1 ? Localization.HomelandGradeMax : StringUtility.Format(Localization.HomelandGradeNext, next - now);
        m_Progress.Value = next < 1 ? now.ToString() : $"{now}/{next}";
        m_ProgressBar.FillAmount = next < 1 ? 1 : (float)now / next;
        // Sorts by the order of the Award enum, then by level. With grade 2 received, 3
        // collectable and 4 not attained, the rows are 3, 4, 2.
        gradeInfo = [.. gradeInfo.OrderBy(static grade => grade.getState).ThenBy(static grade => grade.m_HomelandGradesTableInfo?.Level)];
        m_Rows.Fill(m_Row, gradeInfo, static (row, grade) => row.SetInfo(grade));
    }

    /// <summary>
    /// Asks the server again for the taken grades instead of marking this one here. The null
    /// callback keeps gradeInfo, which is only sorted anew.
    /// </summary>
    public void Collect(int grade) =>
        Opening.Claim(new HttpRequestHomelandGetGradeAward { grade = grade }, static answer => answer.awards, () => ReloadGetInfo(null));

    protected override void OnEnabled() => Inst = this;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("claimable", () => GradeExample.ReachNext(RefreshUI)),
        new("history", () => m_Tabs.SetSelectedTabIndex(1)),
    ];
}
