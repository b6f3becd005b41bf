namespace Game;

/// <summary>
/// Makes a scroll view go page by page. It stands below the scroll view's object, on its content for example, so that drags come to it first.
/// Page 0 is at the top, or at the right.
/// </summary>
public class PageScrollView : Component, IDragBegin, IDrag, IDragEnd
{
    const float c_SlowestGlide = .1f;
    const float c_CloseEnough = .001f, c_Exactly = .00001f;

    public ScrollRect m_ScrollRect;

    /// <summary>A glide takes one divided by this many seconds at most.</summary>
    public float m_ScrollSpeed = 1;

    /// <summary>Hears the new page and the one before, once for each glide.</summary>
    [NonSerialized] public ObjectCallback2<int, int>? OnPageChanged;

    int mPageNum;
    bool mIsHorizontal;
    int curIndex;
    int lastIndex;
    bool isDrag;
    bool snapedAfterDrag = true;
    bool isPageChanged;
    float startTime;
    float startDragPos;

    public bool CanDrag { get; set; }
    public int currentPage => curIndex;

    float Position
    {
        get => mIsHorizontal ? m_ScrollRect.HorizontalNormalizedPosition : m_ScrollRect.VerticalNormalizedPosition;
        set
        {
            if (mIsHorizontal) m_ScrollRect.HorizontalNormalizedPosition = value;
            else m_ScrollRect.VerticalNormalizedPosition = value;
        }
    }

    public void Init(bool isHorizontal, int pages, int first = 0)
    {
        mPageNum = pages;
        mIsHorizontal = isHorizontal;
        (curIndex, lastIndex) = (first, 0);
        snapedAfterDrag = isPageChanged = isDrag = false;
    }

    /// <summary>Does nothing while the view is dragged or glides.</summary>
    public void SetPage(int page)
    {
        if (snapedAfterDrag) GlideTo(page);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!CanDrag || IsAcross(pointer.Position - pointer.PressPosition)) return;
        isDrag = true;
        snapedAfterDrag = false;
        startDragPos = Position;
        m_ScrollRect.OnBeginDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (isDrag && CanDrag) m_ScrollRect.OnDrag(pointer);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!isDrag) return;
        isDrag = false;
        GlideTo(curIndex + (startDragPos > Position ? 1 : -1));
        m_ScrollRect.OnEndDrag(pointer);
    }

    protected override void OnDisabled() => isDrag = false;

    protected override void OnFrame()
    {
        if (isDrag) return;
        bool single = mPageNum < 2;
        float target = single ? Position : 1 - (float)curIndex / (mPageNum - 1);
        if (snapedAfterDrag)
        {
            // It rests exactly on its page, also after the window has changed its shape.
            if (Math.Abs(Position - target) > c_Exactly) Position = target;
            return;
        }
        startTime += Clock.Delta;
        float position = float.Lerp(Position, target, Math.Min(Math.Max(c_SlowestGlide, m_ScrollSpeed) * startTime, 1));
        if (!single) Position = position;
        float left = Math.Abs(position - target);
        snapedAfterDrag = left < c_CloseEnough;
        if (isPageChanged || left >= 1) return;
        isPageChanged = true;
        OnPageChanged?.Invoke(curIndex, lastIndex);
        lastIndex = curIndex;
    }

    /// <summary>A swipe to the side of the pages' way turns none of them.</summary>
    bool IsAcross(Vector2 way) => Math.Abs(mIsHorizontal ? way.Y : way.X) > Math.Abs(mIsHorizontal ? way.X : way.Y);

    void GlideTo(int page)
    {
        curIndex = Math.Clamp(page, 0, Math.Max(mPageNum - 1, 0));
        startTime = 0;
        snapedAfterDrag = isPageChanged = false;
    }
}
