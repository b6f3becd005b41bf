namespace Game;

/// <summary>Tells code when the pointer comes onto its object and when it leaves.</summary>
public class UIPointerEvent : Component, IPointerEnter, IPointerExit
{
    [NonSerialized] public ObjectCallback<PointerEvent>? m_EnterEvent;
    [NonSerialized] public ObjectCallback<PointerEvent>? m_ExitEvent;

    public virtual void OnPointerEnter(PointerEvent pointer) => m_EnterEvent?.Invoke(pointer);
    public virtual void OnPointerExit(PointerEvent pointer) => m_ExitEvent?.Invoke(pointer);
}
