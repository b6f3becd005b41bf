/*
 * Keeps a current page and a total, and redraws the pager whenever SetPageNum accepts a new pair.
 * The two buttons go through the same method, so each page change ends in InvokePageChanged, which
 * draws first and raises OnPageChanged last. A listener therefore reads the new CurrentNum and
 * TotalNum.
 */
namespace Game;

/// <summary>The pager under a paged list: two buttons, the page's number and a dot for each page. Pages count from 1.</summary>
public class UIPageSelector : Component
{
    [Serializable]
    public class ImagePageBreak
    {
        /// <summary>Without it there are no dots.</summary>
        public SceneObject? m_Container;
        public SceneObject? m_Selected, m_Normal;
    }

    public Button m_PreButton, m_NextButton;
    public Text? m_CurPageText;
    public ImagePageBreak? m_ImagePageBreak;

    /// <summary>Hides a button that leads nowhere, and the number of an only page.</summary>
    public bool m_HideButtonWhenPossible, m_HideTextWhenPossible;
    public string m_PageFormat = "{0}/{1}";
    public Signal OnPageChanged = new();

    readonly List<SceneObject> m_ImagePageBreakList = [];

    public int CurrentNum { get; private set; } = 1;
    public int TotalNum { get; private set; }

    /// <summary>False when nothing changed.</summary>
    public bool SetPageNum(int current, int total)
    {
        if (current == CurrentNum && total == TotalNum) return false;
        (CurrentNum, TotalNum) = (current < 1 ? 1 : Math.Min(current, total), total);
        InvokePageChanged();
        return true;
    }

    public void NextPage()
    {
        // Without this check a press on the last page would ask for 6 of 5, which differs from the
        // stored 5 and would raise OnPageChanged again.
        if (CurrentNum < TotalNum) SetPageNum(CurrentNum + 1, TotalNum);
    }

    public void PrevPage()
    {
        if (CurrentNum > 1) SetPageNum(CurrentNum - 1, TotalNum);
    }

    public void InvokePageChanged()
    {
        Owner.SetActive(TotalNum > 0);
        m_CurPageText?.Owner.SetActive(!m_HideTextWhenPossible || TotalNum > 1);
        m_CurPageText?.Value = StringUtility.Format(m_PageFormat, CurrentNum, TotalNum);
        DrawDots();
        if (m_HideButtonWhenPossible)
        {
            m_PreButton.Owner.SetActive(CurrentNum > 1);
            m_NextButton.Owner.SetActive(CurrentNum < TotalNum);
        }
        OnPageChanged.Raise();
    }

    public void ClearImagePageBreaks()
    {
        foreach (SceneObject dot in m_ImagePageBreakList) dot.Destroy();
        m_ImagePageBreakList.Clear();
    }

    protected override void OnCreated()
    {
        m_PreButton.Clicked.Add(PrevPage);
        m_NextButton.Clicked.Add(NextPage);
        // A total set before creation keeps the pager shown; otherwise it stays hidden until
        // InvokePageChanged sees a total above 0.
        if (TotalNum == 0) Owner.SetActive(false);
    }

    void DrawDots()
    {
        if (m_ImagePageBreak is not { m_Container: { } container, m_Selected: { } selected, m_Normal: { } normal }) return;
        // Both serve only as templates, so they are hidden and each copy is switched on by itself.
        selected.SetActive(false);
        normal.SetActive(false);
        ClearImagePageBreaks();
        for (int page = 1; page <= Told.Count(TotalNum); page++)
        {
            SceneObject dot = (page == CurrentNum ? selected : normal).Copy(container);
            dot.SetActive(true);
            m_ImagePageBreakList.Add(dot);
        }
    }
}
