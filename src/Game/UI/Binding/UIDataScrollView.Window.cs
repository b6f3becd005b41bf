using Game;

namespace LightUI;

// Which rows are in view. The padding of the content's layout stands in for all others, so that it keeps the size of the whole list.
public partial class UIDataScrollView
{
    readonly CommonDataCollection m_ArgsInView = new();

    /// <summary>Of each line where they differ, else empty; and for each the sum of those before it.</summary>
    readonly List<float> m_ItemSizes = [], m_FrontSizes = [0];

    LayoutGroup? m_LayoutGroup;
    Padding? m_OriginalPadding;
    float m_LastContentPosition;
    Vector2 m_LastViewSize;
    bool m_HasMoved;

    /// <summary>-1 while no row is in view.</summary>
    public int FirstIndexInView { get; private set; } = -1;
    public int LastIndexInView { get; private set; } = -1;

    int Axis => m_ScrollRect.Vertical ? 1 : 0;

    /// <summary>The first row stands at the bottom, or at the right.</summary>
    bool IsReversed => m_ScrollRect.Vertical ? !m_ScrollRect.IsTopToBottom : !m_ScrollRect.IsLeftToRight;

    Padding OriginalPadding
    {
        get
        {
            FindLayout();
            return m_OriginalPadding.GetValueOrDefault();
        }
    }

    float Lead => m_ScrollRect.Vertical ? OriginalPadding.Top : OriginalPadding.Left;
    float Trail => m_ScrollRect.Vertical ? OriginalPadding.Bottom : OriginalPadding.Right;

    /// <summary>The length of a line, or their average.</summary>
    float ItemSize
    {
        get
        {
            if (m_ItemSizes.Count > 0) return m_FrontSizes[^1] / m_ItemSizes.Count;
            return m_LayoutGroup is GridGroup grid ? grid.CellSize[Axis] : m_TemplateInitiator.m_Template.Owner.SizeDelta[Axis];
        }
    }

    public float GetLayoutSpacing() => m_LayoutGroup switch
    {
        GridGroup grid => grid.Spacing[Axis],
        LineGroup line => line.Spacing,
        _ => 0,
    };

    public float GetFrontItemSizes(int index) => m_FrontSizes[Math.Clamp(index, 0, m_FrontSizes.Count - 1)];
    public float GetBackItemSizes(int index) => m_FrontSizes[^1] - GetFrontItemSizes(index + 1);

    public void RemoveItemSizes(int start, int count)
    {
        if (count < 1 || start < 0 || start + count > m_ItemSizes.Count) return;
        m_ItemSizes.RemoveRange(start, count);
        SumSizes();
    }

    /// <summary>Draws all rows in view anew.</summary>
    public void UpdateContent()
    {
        FindLayout();
        SumSizes();
        m_TemplateInitiator.Args = m_ArgsInView;
        UpdateWindow(force: true);
    }

    protected override void OnCreated() => FindLayout();

    /// <summary>After the scroll view has moved, so that a fast glide leaves no gap.</summary>
    protected override void OnLateFrame()
    {
        bool moved = m_ScrollRect.ContentPos != m_LastContentPosition;
        m_HasMoved |= moved;
        if (moved || m_ScrollRect.View.Size != m_LastViewSize) UpdateWindow(force: false);
    }

    void FindLayout()
    {
        if (m_OriginalPadding != null) return;
        m_ScrollRect.SetUIDataScrollView(this);
        m_LayoutGroup = m_ScrollRect.Content?.Get<LayoutGroup>();
        m_OriginalPadding = m_LayoutGroup?.Padding ?? default;
        if (m_LayoutGroup == null) Debugger.LogError("UIDataScrollView requires ScrollRect's content to have a LayoutGroup");
    }

    void SumSizes()
    {
        m_FrontSizes.RemoveRange(1, m_FrontSizes.Count - 1);
        foreach (float size in m_ItemSizes) m_FrontSizes.Add(m_FrontSizes[^1] + size);
    }

    /// <summary>How far a line begins behind the first.</summary>
    float LineStart(int line) => (m_ItemSizes.Count > 0 ? GetFrontItemSizes(line) : line * ItemSize) + line * GetLayoutSpacing();

    /// <summary>The last line that begins no later than this; the first where none does.</summary>
    int LineAt(float offset, int lines)
    {
        int low = 0, high = lines - 1;
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            if (LineStart(middle) <= offset) low = middle;
            else high = middle - 1;
        }
        return low;
    }

    void UpdateWindow(bool force)
    {
        (m_LastContentPosition, m_LastViewSize) = (m_ScrollRect.ContentPos, m_ScrollRect.View.Size);
        (int first, int last) = m_ForceDynamic || ItemSize <= 0 ? (Math.Min(0, ItemCount - 1), ItemCount - 1) : FindWindow();
        if (!force && first == FirstIndexInView && last == LastIndexInView) return;
        (FirstIndexInView, LastIndexInView) = (first, last);
        m_ArgsInView.Clear();
        for (int i = Math.Max(first, 0); i <= last; i++) m_ArgsInView.Array.Add(m_Args[i]);
        if (IsReversed) m_ArgsInView.Array.Reverse();
        m_TemplateInitiator.Slide(m_ArgsInView);
        OnIndexInViewChanged?.Invoke();
    }

    /// <summary>The rows that are in view or less than half a row beyond it. It also sets the padding for the others.</summary>
    (int First, int Last) FindWindow()
    {
        if (ItemCount == 0)
        {
            Pad(0, 0);
            return (-1, -1);
        }
        int perLine = m_ScrollRect.GetOneLineCellCount(), lines = (ItemCount + perLine - 1) / perLine;
        float half = ItemSize / 2, start = m_ScrollRect.Scrolled - Lead;
        float view = m_ScrollRect.ViewSize > 0 ? m_ScrollRect.ViewSize : ItemSize * m_NumPerPage;
        // The first line is the one before the first that begins, with the gap between them, behind the view's start.
        int first = LineAt(MathF.BitDecrement(start - half + GetLayoutSpacing()), lines), last = LineAt(start + view + half, lines);
        Pad(LineStart(first), LineStart(lines) - LineStart(last + 1));
        return (first * perLine, Math.Min((last + 1) * perLine, ItemCount) - 1);
    }

    void Pad(float before, float behind)
    {
        (before, behind) = IsReversed ? (behind + Trail, before + Lead) : (before + Lead, behind + Trail);
        m_LayoutGroup?.Padding = m_ScrollRect.Vertical
            ? OriginalPadding with { Top = before, Bottom = behind }
            : OriginalPadding with { Left = before, Right = behind };
    }
}
