using System.Runtime.Serialization;

namespace Game;

/// <summary>An item of a carousel, with the object that shows it while it is in sight.</summary>
public abstract class CarouselItem<TPreview>
{
    public TPreview? previewInst;
}

/// <summary>
/// Items on an arc, shown by a few recycled objects. A drag or the wheel turns it step by step, a tap brings an item to the middle, and the one
/// there is selected.
/// </summary>
public abstract class Carousel<TItem, TPreview> : UIPointerBehaviour, IScroll where TItem : CarouselItem<TPreview> where TPreview : Component
{
    public TPreview m_SlitherPreviewPrefab;

    /// <summary>Degrees from one item to the next.</summary>
    public float m_Interval = 10;

    /// <summary>How many items are seen on each side of the selected one.</summary>
    public int m_SideCount = 2;
    public float m_MoveDuration = .3f;

    /// <summary>The drag that makes a step, and how near to an item a tap must be; both as shares of the screen.</summary>
    public float m_MoveThreshold = .05f, m_PointSelectThreshold = .05f;

    protected readonly List<TItem> m_InfoList = [];

    /// <summary>The angle of the first item.</summary>
    protected float m_CurrentPosition;

    /// <summary>The objects that show no item now.</summary>
    readonly Queue<TPreview> m_SlitherPreview = [];
    int m_SelectedIndex = -1, m_TargetIndex;
    float m_PointerPositionDown;
    bool m_CanPointSelect;
    Tween m_Tweener;
    (float Position, int Selected, int SideCount, Vector2 Size) m_LaidOut;

    /// <summary>Setting it jumps there; -1 without items.</summary>
    [IgnoreDataMember]
    public int SelectedIndex
    {
        get => m_SelectedIndex;
        set
        {
            if (Clamped(value) != m_SelectedIndex) JumpTo(value);
        }
    }

    /// <summary>How near the middle the selected item is, from 0.5 to 1.</summary>
    public float SelectedFactor { get; private set; }

    protected TItem? Selected => m_InfoList.ElementAtOrDefault(m_SelectedIndex);

    /// <summary>The angle at which items go out of sight.</summary>
    protected float Arc => m_Interval * (m_SideCount + 1);

    /// <summary>0 when it turns sideways, 1 when it turns upwards.</summary>
    protected virtual int Axis => 0;

    /// <summary>With one below 0 the items run the other way.</summary>
    protected abstract float Radius { get; }

    /// <summary>The pixels of a drag that make a step.</summary>
    protected virtual float DragStep => m_MoveThreshold * ScreenResolution.Size[Axis];

    (float Position, int Selected, int SideCount, Vector2 Size) Layout => (m_CurrentPosition, m_SelectedIndex, m_SideCount, Owner.Size);

    public void MoveTo(int index) => Turn(m_TargetIndex = Clamped(index), m_MoveDuration);
    public void MovePrevious() => MoveTo(m_TargetIndex - 1);
    public void MoveNext() => MoveTo(m_TargetIndex + 1);
    public void SnapToSelected() => m_CurrentPosition = -m_SelectedIndex * m_Interval;

    public void CheckSelectedChange(float selectedFactor, int i)
    {
        if (selectedFactor > .5f) (m_SelectedIndex, SelectedFactor) = (i, selectedFactor);
    }

    /// <summary>A notch of the wheel is a step.</summary>
    public void OnScroll(PointerEvent pointer)
    {
        if (pointer.Wheel > 0) MovePrevious();
        else MoveNext();
    }

    /// <summary>An item has come into sight, and this object is to show it.</summary>
    protected abstract void Show(TItem item, TPreview preview);
    protected abstract void Place(TItem item, TPreview preview, float angle);

    protected void SetItems(IEnumerable<TItem> items)
    {
        m_Tweener.Complete();
        foreach (TItem item in m_InfoList) Release(item);
        m_InfoList.Clear();
        m_InfoList.AddRange(items);
        JumpTo(m_SelectedIndex);
    }

    protected void Turn(int toIndex, float seconds)
    {
        m_Tweener.Kill();
        m_Tweener = this.Animate(m_CurrentPosition, -toIndex * m_Interval, seconds, position => m_CurrentPosition = position);
    }

    protected override void OnCreated()
    {
        // As many as can lie within the arc at once.
        for (int i = 0; i < 2 * m_SideCount + 3; i++) ReleaseSlitherPreview(m_SlitherPreviewPrefab.Copy(Owner));
        UpdateLayout();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        FollowPointer();
        if (m_LaidOut != Layout) UpdateLayout();
    }

    void FollowPointer()
    {
        float at = PointerPosition[Axis];
        if (PointerDown) (m_PointerPositionDown, m_CanPointSelect) = (at, true);
        float dragged = at - m_PointerPositionDown;
        if (PointerPressing && Math.Abs(dragged) > DragStep)
        {
            if (dragged * Radius > 0) MovePrevious();
            else MoveNext();
            (m_PointerPositionDown, m_CanPointSelect) = (at, false);
        }
        if (PointerUp && m_CanPointSelect && Math.Abs(dragged) < m_MoveThreshold * ScreenResolution.Size[Axis]) SelectAt(at);
    }

    void SelectAt(float pointer)
    {
        if (Canvas.Of(Owner) is not { } canvas) return;
        int nearest = -1;
        float least = m_PointSelectThreshold * ScreenResolution.Size[Axis];
        foreach (var (index, item) in m_InfoList.Index())
            if (item.previewInst?.Owner is { ActiveSelf: true } seen && Math.Abs(canvas.SceneToScreen(seen.Position)[Axis] - pointer) is var away && away < least)
                (nearest, least) = (index, away);
        if (nearest >= 0) MoveTo(nearest);
    }

    int Clamped(int index) => Math.Min(Math.Max(index, 0), m_InfoList.Count - 1);

    void JumpTo(int index)
    {
        m_Tweener.Kill();
        m_SelectedIndex = m_TargetIndex = Clamped(index);
        SnapToSelected();
        UpdateLayout();
    }

    void UpdateLayout()
    {
        // A pass that changes the selection is followed by another, which tells the items of it.
        m_LaidOut = Layout;
        for (int i = 0; i < m_InfoList.Count; i++)
            if (Math.Abs(AngleOf(i)) > Arc) Release(m_InfoList[i]);
        for (int i = 0; i < m_InfoList.Count; i++)
            if (Math.Abs(AngleOf(i)) <= Arc) Place(i);
        // From the back to the front.
        for (int away = m_SideCount + 1; away >= 0; away--)
        {
            BringToFront(m_SelectedIndex - away);
            BringToFront(m_SelectedIndex + away);
        }
    }

    float AngleOf(int index) => m_CurrentPosition + index * m_Interval;

    void Place(int index)
    {
        TItem item = m_InfoList[index];
        bool arrives = item.previewInst == null;
        if ((item.previewInst ??= AcquireSlitherPreview()) is not { } preview) return;
        if (arrives)
        {
            preview.Owner.SetActive(true);
            Show(item, preview);
        }
        Place(item, preview, AngleOf(index));
        CheckSelectedChange(1 - Math.Abs(AngleOf(index)) / m_Interval, index);
    }

    void BringToFront(int index) => m_InfoList.ElementAtOrDefault(index)?.previewInst?.Owner.SiblingIndex = Owner.Children.Count;

    void Release(TItem item)
    {
        ReleaseSlitherPreview(item.previewInst);
        item.previewInst = null;
    }

    TPreview? AcquireSlitherPreview() => m_SlitherPreview.TryDequeue(out TPreview? preview) ? preview : null;

    void ReleaseSlitherPreview(TPreview? preview)
    {
        if (preview == null) return;
        preview.Owner.SetActive(false);
        m_SlitherPreview.Enqueue(preview);
    }
}
