namespace Game;

/// <summary>Tells its owner when the widget begins to be pressed or pointed at, and when both have ended.</summary>
public class UITipsCommonController : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    [NonSerialized] public int m_ShowCounter;
    [NonSerialized] public Delegates.VoidCallback? onEnterCallBack, onExitCallBack;

    public virtual void OnPointerEnter(PointerEvent pointer) => IncrementShowCounter();
    public virtual void OnPointerExit(PointerEvent pointer) => DecrementShowCounter();
    public virtual void OnPointerDown(PointerEvent pointer) => IncrementShowCounter();
    public virtual void OnPointerUp(PointerEvent pointer) => DecrementShowCounter();

    public void IncrementShowCounter()
    {
        if (m_ShowCounter++ == 0) Begin();
    }

    public void DecrementShowCounter()
    {
        if (m_ShowCounter > 0 && --m_ShowCounter == 0) End();
    }

    protected virtual void Begin() => onEnterCallBack?.Invoke();
    protected virtual void End() => onExitCallBack?.Invoke();

    protected override void OnPaused(bool paused) => DecrementShowCounter();

    /// <summary>While it is hidden it hears neither that it is let go nor that the pointer leaves.</summary>
    protected override void OnDisabled()
    {
        m_ShowCounter = Math.Min(m_ShowCounter, 1);
        DecrementShowCounter();
    }
}
