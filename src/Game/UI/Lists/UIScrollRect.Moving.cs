using System.Collections;

namespace Game;

// Scrolling by code.
public partial class UIScrollRect
{
    /// <summary>Stands at the end of the bar in place of its handle, which would jump while a growing list follows its end.</summary>
    SceneObject? m_TransitHandle;
    Vector2 m_TransitHandleTargetSize;
    Tween m_Move;

    /// <summary>At once, and no farther than the end.</summary>
    public void SetContentPos(float target) => MoveTo(Math.Min(-Sign() * target, Range), tween: false);

    /// <summary>The same when the list has been laid out; nothing happens while it is hidden.</summary>
    public void ScrollToPos(float pos, bool tween) => WhenLaidOut(() => MoveTo(Math.Min(-Sign() * pos, Range), tween));

    /// <summary>
    /// Brings an item to the start of the view, clear of the edge that fades. Which way the list runs is known without <paramref name="bottomToTop"/>.
    /// </summary>
    public void ScrollToItem(int idx, bool tween, bool bottomToTop = false) => WhenLaidOut(() =>
    {
        float line = ApproximateItemSize;
        MoveTo(Math.Clamp(line * (idx / GetOneLineCellCount()) - FadingEdge, 0, Range + (tween ? line * Elasticity : 0)), tween);
    });

    public void ScrollToStart()
    {
        if (Range > 0) MoveTo(0, tween: true);
    }

    public void ScrollToEnd()
    {
        ShowTransitHandle();
        this.StopRoutines();
        WhenLaidOut(() =>
        {
            if (Range > 0) MoveTo(Range, tween: true);
        });
    }

    public override void JumpToStart()
    {
        this.StopRoutines();
        MoveTo(0, tween: false);
    }

    public void ResetTransitHandle()
    {
        scrollbar?.Handle?.GetOrAdd<CanvasGroup>().Alpha = 1;
        m_TransitHandle?.GetOrAdd<CanvasGroup>().Alpha = 0;
    }

    /// <summary>
    /// Draws the rows anew. When the player has scrolled down, what they read stays where it is on the screen, whatever has come above it.
    /// </summary>
    /// <param name="shown">What a row shows, by which it is found again.</param>
    /// <param name="draw">Fills the content.</param>
    public void KeepPlace<TRow>(Func<TRow, object> shown, Action draw) where TRow : Component
    {
        List<TRow> rows = Content!.GetAllBelow<TRow>();
        int first = rows.FindIndex(row => PlaceOf(row) >= Scrolled);
        (object? read, float place) = first > 0 ? (shown(rows[first]), PlaceOf(rows[first])) : (null, 0);
        draw();
        if (read != null && Content.GetAllBelow<TRow>().Find(row => shown(row).Equals(read)) is { } again) Scrolled += PlaceOf(again) - place;

        float PlaceOf(TRow row) => Sign() * Content.ToLocal(row.Owner.ToScene(Vector2.Zero))[Axis];
    }

    public override void StopMovement()
    {
        m_Move.Kill();
        base.StopMovement();
    }

    void MoveTo(float scrolled, bool tween)
    {
        StopMovement();
        if (tween && m_ButtonScrollDuration > 0) m_Move = this.Animate(Scrolled, scrolled, m_ButtonScrollDuration, value => Scrolled = value);
        else Scrolled = scrolled;
    }

    /// <summary>Rows that were given in this frame are made and drawn in the next.</summary>
    void WhenLaidOut(Action move)
    {
        this.StartRoutine(Later());

        IEnumerator Later()
        {
            yield return Wait.EndOfFrame;
            yield return Wait.EndOfFrame;
            move();
        }
    }

    void ShowTransitHandle()
    {
        if (scrollbar?.Handle is not { } handle) return;
        handle.GetOrAdd<CanvasGroup>().Alpha = 0;
        if (m_TransitHandle == null)
        {
            m_TransitHandle = handle.Copy(handle.Parent);
            m_TransitHandle.AnchorMin = m_TransitHandle.AnchorMax = m_TransitHandle.Pivot = new Vector2(.5f).WithElement(Axis, Sign() < 0 ? 0 : 1);
            (m_TransitHandle.AnchoredPosition, m_TransitHandle.SizeDelta) = (Vector2.Zero, handle.Size);
        }
        m_TransitHandle.GetOrAdd<CanvasGroup>().Alpha = 1;
        this.Cancel(ResetTransitHandle);
        this.After(m_ButtonScrollDuration, ResetTransitHandle);
    }

    void FitTransitHandle()
    {
        if (m_TransitHandle == null || scrollbar?.Handle is not { } handle || handle.Size == m_TransitHandleTargetSize) return;
        m_TransitHandleTargetSize = handle.Size;
        this.Animate(m_TransitHandle.SizeDelta, handle.Size, m_ButtonScrollDuration, size => m_TransitHandle.SizeDelta = size);
    }
}
