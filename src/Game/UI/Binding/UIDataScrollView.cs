using Game;
using ArrayWrapper = LightUI.CommonDataCollection.ArrayWrapper;

namespace LightUI;

/// <summary>A virtualised list of data-bound rows: only those in view have objects. Near its end it asks for the next page.</summary>
public partial class UIDataScrollView : UIDataView
{
    /// <summary>Frames that the layout gets after a page, before the next may be asked for.</summary>
    const int c_SettleFrames = 2;

    /// <summary>Seconds after a failed page from which scrolling asks for it again.</summary>
    const float c_RetrySeconds = 1;

    public UIScrollRect m_ScrollRect;

    /// <summary>Every row has an object, for rows whose size is only known when they are drawn.</summary>
    public bool m_ForceDynamic;

    /// <summary>The next page is asked for when fewer view sizes than this lie between the view's start and the content's end.</summary>
    public float m_ViewEndThreshold = 1.05f;

    /// <summary>Shown when there are no rows and none are to come.</summary>
    public SceneObject? m_Empty;

    /// <summary>Shown when there are no rows because they couldn't be had, for <see cref="Retry"/>.</summary>
    public SceneObject? m_Retry;

    [NonSerialized] public VoidCallback? OnIndexInViewChanged;

    /// <summary>Tells rows apart, for a list to whose start new ones come while the player reads further down.</summary>
    [NonSerialized] public Func<CommonDataCollection, object>? KeyOf;

    /// <summary>No further page is asked for. A short page sets it.</summary>
    [NonSerialized] public bool HasReachedEnd;

    readonly CommonDataCollection m_Args = new();

    /// <summary>What has come of the rows that are asked for anew. Some servers answer no more than a page at a time.</summary>
    ArrayWrapper? m_Renewed;
    bool m_Requesting;
    int m_SettledFrame;
    double? m_FailedAt;

    public CommonDataCollection Args => m_Args;
    public int ItemCount => m_Args.ArraySize;
    public int StartRequestIndex { get; private set; }
    public int EndRequestIndex { get; private set; }

    public void SetItems(ArrayWrapper data) => SetItems(data, []);

    /// <param name="data">All rows.</param>
    /// <param name="sizes">Their lengths along the list, where they differ.</param>
    public void SetItems(ArrayWrapper data, IEnumerable<float> sizes)
    {
        m_Args.Clear();
        m_ItemSizes.Clear();
        AddItems(data, sizes, -1);
    }

    /// <summary>Adds a page of rows; at the end when <paramref name="start"/> is negative.</summary>
    public void AddItems(ArrayWrapper data, int start = -1) => AddItems(data, [], start);

    public void AddItems(ArrayWrapper data, IEnumerable<float> sizes, int start)
    {
        HasReachedEnd = data.Count < Math.Max(m_NumPerPage, 1);
        if (m_Renewed is { } renewed)
        {
            renewed.Merge(data, -1);
            if (!HasReachedEnd && renewed.Count < ItemCount)
            {
                Renew(renewed);
                return;
            }
            data = renewed;
            KeepPlace(data);
            m_Args.Clear();
            m_ItemSizes.Clear();
        }
        m_Args.Array.Merge(data, start);
        m_ItemSizes.InsertRange(start < 0 || start > m_ItemSizes.Count ? m_ItemSizes.Count : start, sizes);
        EndLoading();
        m_SettledFrame = Clock.FrameCount + c_SettleFrames;
        UpdateContent();
    }

    /// <summary>Empties it; it then asks for its first page again.</summary>
    public override void ClearItems()
    {
        ResetContentPosition();
        EndLoading();
        (HasReachedEnd, m_SettledFrame) = (false, 0);
        m_Args.Clear();
        m_ItemSizes.Clear();
        UpdateContent();
    }

    /// <summary>
    /// Asks anew for the rows that are there, and for a page at least: a short list may have grown. They stay until the answer has come, and
    /// the player's place in them stays too.
    /// </summary>
    public void Renew()
    {
        if (ItemCount == 0) ClearItems();
        else Renew(new CommonDataCollection().Array);
    }

    /// <summary>With <paramref name="stayContentPos"/> the rows behind them stay where they are on the screen.</summary>
    public void RemoveItems(int start, int count, bool stayContentPos)
    {
        float scrolled = m_ScrollRect.Scrolled - (LineStart(start + count) - LineStart(start));
        m_Args.Array.Remove(start, count);
        RemoveItemSizes(start, count);
        if (stayContentPos) m_ScrollRect.Scrolled = Math.Max(scrolled, 0);
        UpdateContent();
    }

    /// <summary>The page that was asked for won't come. It is asked for again when the player scrolls or says so, or the list is shown anew.</summary>
    public void RequestFailed()
    {
        if (m_Requesting) m_FailedAt = Clock.RealTime;
    }

    public void Retry()
    {
        if (m_FailedAt != null) EndLoading();
    }

    public void ResetContentPosition() => m_ScrollRect.JumpToStart();

    public void ScrollToItem(int index, bool tween, float offset = 0)
    {
        if (m_ItemSizes.Count == 0) m_ScrollRect.ScrollToItem(index, tween);
        else m_ScrollRect.ScrollToPos(-Math.Max(Lead + LineStart(index) + offset - m_ScrollRect.FadingEdge, 0) * m_ScrollRect.Sign(), tween);
    }

    public bool CheckReachedEnd() => m_ScrollRect.ContentSize - m_ScrollRect.Scrolled < m_ScrollRect.ViewSize * m_ViewEndThreshold;

    /// <summary>What the player reads stays where it is on the screen, whatever these rows have above it.</summary>
    void KeepPlace(ArrayWrapper renewed)
    {
        int read = LineAt(m_ScrollRect.Scrolled - Lead + ItemSize / 2, ItemCount);
        if (KeyOf == null || read < 1) return;
        object key = KeyAt(m_Args.Array, read);
        int place = Enumerable.Range(0, renewed.Count).FirstOrDefault(i => KeyAt(renewed, i).Equals(key), read);
        m_ScrollRect.Scrolled += LineStart(place) - LineStart(read);

        object KeyAt(ArrayWrapper rows, int i) => KeyOf((CommonDataCollection)rows[i].val!);
    }

    void Renew(ArrayWrapper renewed)
    {
        if (OnRequestData == null) return;
        EndLoading();
        m_Renewed = renewed;
        Request(OnRequestData, renewed.Count, Math.Max(ItemCount, renewed.Count + m_NumPerPage) - 1);
    }

    protected override void TakePage(int start, ArrayWrapper rows) => AddItems(rows);

    protected override void EndLoading()
    {
        base.EndLoading();
        (m_Requesting, m_Renewed, m_FailedAt) = (false, null, null);
    }

    protected override void OnEnabled() => Retry();

    protected override void OnFrame()
    {
        if (m_FailedAt != null && m_HasMoved && Clock.RealTime - m_FailedAt >= c_RetrySeconds) EndLoading();
        m_HasMoved = false;
        m_Empty?.SetActive(ItemCount == 0 && HasReachedEnd);
        m_Retry?.SetActive(ItemCount == 0 && m_FailedAt != null);
        if (OnRequestData == null || m_Requesting || HasReachedEnd || Clock.FrameCount < m_SettledFrame) return;
        // A screen that was closed still has its frames while it fades out.
        if (!CheckReachedEnd() || Opening.Ended) return;
        EndLoading();
        Request(OnRequestData, ItemCount, ItemCount + m_NumPerPage - 1);
    }

    void Request(Action<int, int> request, int start, int end)
    {
        UIScope loading = Loading;
        (m_Requesting, StartRequestIndex, EndRequestIndex) = (true, start, end);
        request(start, end);
        if (GameHttpManager.Inst is { IsIdle: false } servers) servers.WhenIdle(loading.Guard(RequestFailed));
    }
}
