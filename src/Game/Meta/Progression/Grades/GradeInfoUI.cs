/*
 * Pages through the grade table by filling at most five rows at a time. OnGradeChanged looks up
 * the player's grade; ScrollToItemDirect fills the rows from a table position and marks that
 * grade, then has ShowPlace set the page buttons and OnValueChanged the rows' heights. OnCreated
 * must measure the template first, since those heights are multiples of m_ElementHeight. The
 * season's name and remaining days are written apart from the rows.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>All grades of the season, five at a time, with what each brings at the season's end.</summary>
public class GradeInfoUI : UIEventListener
{
    /// <summary>Rows on the page.</summary>
    const int m_ItemCountInView = 5;

    public ScrollRect? m_ScrollView;
    public SceneObject m_Content, m_Viewport;
    public GradeInfoItem m_GradeInfoItem;
    public Text? m_SeasonNameTxt, m_SummaryLeftDays1, m_SummaryLeftDays2, m_NewSeasonGradeDesc;
    public GradeItem m_CurrentGradeItem;
    public SceneObject m_PreButton, m_NextButton;

    /// <summary>How the rows' heights go from the left to the right, and how far inside of the view that begins.</summary>
    public float m_Offset, m_ScrollLeftHeightScale = 1, m_ScrollRightHeightScale = 1;

    [NonSerialized] public float m_ElementHeight, m_ElementWidth;
    [NonSerialized] public GradeInfo? m_MyGradeInfo;
    [NonSerialized] public int m_LeftItemIdx;

    List<GradeInfoItem> m_GradeItems = [];

    public override void OnEnterUI(int param) => ScrollToMyGrade();

    public void ScrollToMyGrade()
    {
        // Ids are taken to count from 1 and table positions from 0, so grade 8 asks for position 7
        // as the first row.
        if (m_MyGradeInfo != null) ScrollToItemDirect(m_MyGradeInfo.Id - 1);
    }

    public void OnNextPage() => ScrollToItemDirect(m_LeftItemIdx + m_ItemCountInView);
    public void OnPrePage() => ScrollToItemDirect(m_LeftItemIdx - m_ItemCountInView);

    /// <summary>Fills the rows anew, from this place of the table on.</summary>
    public void ScrollToItemDirect(int idx)
    {
        IdBasedList<GradeInfo> grades = LocalResources.GetGradeTable();
        // Keeps the last page full: of 12 grades, paging on from 5 asks for 10 but gets 7, so
        // positions 7 to 11 show. With fewer than five grades the inner Max holds the upper bound
        // at 0, as Clamp throws when it lies below the lower one.
        int first = Math.Clamp(idx, 0, Math.Max(0, grades.Count - m_ItemCountInView));
        m_GradeItems = m_Content.Fill(m_GradeInfoItem, grades.Skip(first).Take(m_ItemCountInView), (row, grade) =>
            row.SetInfo(grade, LocalResources.GetGradeMappingByGradeId(grade.Id) ?? new(), grade.Id == m_MyGradeInfo?.Id));
        ShowPlace(first, grades.Count);
        OnValueChanged();
    }

    /// <summary>Moves the rows that are there.</summary>
    public void ScrollToItem(int idx)
    {
        if (m_ScrollView == null) return;
        int first = Math.Clamp(idx, 0, Math.Max(0, m_GradeItems.Count - m_ItemCountInView));
        m_Content.AnchoredPosition = m_Content.AnchoredPosition with { X = Math.Max(-m_ElementWidth * first, m_Viewport.Size.X - m_Content.Size.X) };
        ShowPlace(first, m_GradeItems.Count);
    }

    void ShowPlace(int first, int count)
    {
        m_LeftItemIdx = first;
        m_PreButton.SetActive(first > 0);
        m_NextButton.SetActive(first < count - m_ItemCountInView);
    }

    /// <summary>The rows grow from one side to the other, like steps.</summary>
    public void OnValueChanged()
    {
        float x = m_Content.AnchoredPosition.X, view = m_Viewport.Size.X;
        // With equal scales, as by default, the rows keep the height they have.
        if (m_ScrollLeftHeightScale == m_ScrollRightHeightScale || x > 0) return;
        for (int i = 0; i < m_GradeItems.Count; i++)
        {
            float at = i * m_ElementWidth + x;
            if (at < -m_ElementWidth || at > view) continue;
            // The row's place between the two insets, from 0 to 1. With a view of 1000, an offset
            // of 100 and rows 200 wide, the third row at 400 gives 300 / 800 = 0.375; scales of 1
            // and 2 then make it 1.375 times the template's height.
            float part = Math.Clamp((at - m_Offset) / (view - 2 * m_Offset), 0, 1);
            SceneObject ground = m_GradeItems[i].BgRectTransform;
            ground.Size = ground.Size with { Y = float.Lerp(m_ScrollLeftHeightScale, m_ScrollRightHeightScale, part) * m_ElementHeight };
        }
    }

    public void SetSummaryLeftDays(int day)
    {
        // 37 gives 3 and 7, 5 gives 0 and 5; from 100 on this text holds two digits.
        m_SummaryLeftDays1?.Value = (day / 10).ToString();
        m_SummaryLeftDays2?.Value = (day % 10).ToString();
    }

    /// <summary>The rows keep what they show until the player turns the page.</summary>
    public void OnGradeChanged()
    {
        if (PlayerInfo?.publicInfo is not { } mine) return;
        // The badge takes the Id of the mapping step, while the rows are compared with the Id of
        // the grade.
        m_MyGradeInfo = LocalResources.GetGradeInfo(mine.grade, out GradeMappingInfo step);
        m_NewSeasonGradeDesc?.Value = m_MyGradeInfo.NewSeasonGradeDesc1;
        m_CurrentGradeItem.SetGrade(step.Id, false);
    }

    protected override void OnCreated()
    {
        m_ElementHeight = m_GradeInfoItem.BgRectTransform.Size.Y;
        m_ElementWidth = m_Viewport.Size.X / m_ItemCountInView;
        // Has to precede the scroll, which does nothing while m_MyGradeInfo is null.
        OnGradeChanged();
        this.After(.1f, ScrollToMyGrade);
        new UIScope(this).Listen(ref OnPlayerInfoChanged, OnGradeChanged);
    }

    protected override void OnEnabled() => this.WhileShown().Follow(ref OverDayChecker.OnOverDay, ShowSeason);

    void ShowSeason()
    {
        m_SeasonNameTxt?.Value = GradeButton.SeasonName;
        SetSummaryLeftDays(UtcTimeStamp.GetLeftDays(Settings?.gradeSeasonTime?.endDate ?? 0));
    }
}
