using Game;

namespace LightUI;

/// <summary>Shows data-bound rows a page at a time. It asks for the rows of a page that it doesn't hold, as soon as it knows the total.</summary>
public class UIDataPageView : UIDataView
{
    public UIPageSelector m_PageSelector;

    readonly Dictionary<int, DataItem> m_ArgsTable = [];
    int m_TotalItemNum;
    bool m_EventInitialized;

    public int CurrentPage => m_PageSelector.CurrentNum;
    public int TotalPage => m_PageSelector.TotalNum;
    public int StartRequestIndex => m_NumPerPage * Math.Max(CurrentPage - 1, 0);
    public int EndRequestIndex => Math.Min(CurrentPage * m_NumPerPage, m_TotalItemNum) - 1;

    public int TotalItemNum
    {
        get => m_TotalItemNum;
        set
        {
            if (m_TotalItemNum == value) return;
            m_TotalItemNum = value;
            if (!UpdatePageSelctor()) OnPageChanged();
        }
    }

    /// <summary>False when the number of pages stays.</summary>
    public bool UpdatePageSelctor()
    {
        InitializeEvent();
        return m_PageSelector.SetPageNum(CurrentPage, (m_TotalItemNum + m_NumPerPage - 1) / m_NumPerPage);
    }

    public void InitializeEvent()
    {
        if (!m_EventInitialized) m_PageSelector.OnPageChanged.Add(OnPageChanged);
        m_EventInitialized = true;
    }

    /// <summary>Until missing rows have come the page shows those that it has, never those of another page.</summary>
    public void OnPageChanged()
    {
        UpdateContent();
        int missing = StartRequestIndex;
        while (missing <= EndRequestIndex && m_ArgsTable.ContainsKey(missing)) missing++;
        if (missing > EndRequestIndex) return;
        EndLoading();
        OnRequestData?.Invoke(missing, EndRequestIndex);
    }

    /// <summary>Takes rows, the first of which has this index among all.</summary>
    public void SetItems(int idx, CommonDataCollection.ArrayWrapper data)
    {
        for (int i = 0; i < data.Count; i++) m_ArgsTable[idx + i] = data[i];
        if (data.Count > 0) TotalItemNum = Math.Max(TotalItemNum, idx + data.Count);
        UpdateContent();
    }

    public override void ClearItems()
    {
        EndLoading();
        m_ArgsTable.Clear();
        TotalItemNum = 0;
        UpdateContent();
    }

    public void UpdateContent()
    {
        CommonDataCollection rows = m_TemplateInitiator.Args;
        rows.Clear();
        for (int i = StartRequestIndex; i <= EndRequestIndex; i++)
            if (m_ArgsTable.TryGetValue(i, out DataItem? row)) rows.Array.Add(row);
        m_TemplateInitiator.Args = rows;
    }

    public void ResetPageIndex() => m_PageSelector.SetPageNum(1, TotalPage);

    public override void OnEnterUI(int param)
    {
        if (m_EnterMode == EnterMode.ResetContentPosition) ResetPageIndex();
    }

    protected override void TakePage(int start, CommonDataCollection.ArrayWrapper rows) => SetItems(start, rows);
}
