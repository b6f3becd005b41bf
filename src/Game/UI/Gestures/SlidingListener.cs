namespace Game;

/// <summary>A swipe to the left on its object means "next", one to the right "previous".</summary>
public class SlidingListener : Component, IDragBegin, IDrag, IDragEnd
{
    /// <summary>Pixels that a swipe must exceed.</summary>
    public float m_Sensibility = 2;

    public Signal OnPre = new();
    public Signal OnNext = new();

    Vector2 beginDragPoint;
    Vector2 endDragPoint;

    public void OnBeginDrag(PointerEvent pointer) => beginDragPoint = endDragPoint = pointer.Position;
    public void OnDrag(PointerEvent pointer) => endDragPoint = pointer.Position;

    public void OnEndDrag(PointerEvent pointer)
    {
        Vector2 delta = endDragPoint - beginDragPoint;
        if (delta.Length() <= m_Sensibility || Math.Abs(delta.X) <= Math.Abs(delta.Y)) return;
        (delta.X < 0 ? OnNext : OnPre).Raise();
    }
}
