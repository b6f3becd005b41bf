/*
 * Hands the pointer events of an object on to plain callbacks, which code sets on the listener
 * that Get returns.
 */
namespace Game;

/// <summary>Tells code what pointers do to an object that need not be a button.</summary>
public class EventTriggerListener : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    /// <summary>
    /// Shared by all who listen to this object: assigning with = drops earlier handlers, += keeps
    /// them.
    /// </summary>
    [NonSerialized] public VoidCallback? onClick;
    [NonSerialized] public VoidCallback? onDown;
    [NonSerialized] public VoidCallback? onEnter;
    [NonSerialized] public VoidCallback? onExit;
    [NonSerialized] public VoidCallback? onUp;

    /// <summary>For templates; it follows <see cref="onClick"/>.</summary>
    public Signal OnClickEvent = new();

    /// <summary>
    /// Adds the listener only where none exists, so repeated calls for one object reach the same
    /// callbacks.
    /// </summary>
    public static EventTriggerListener Get(SceneObject thing) => thing.GetOrAdd<EventTriggerListener>();

    public virtual void OnPointerDown(PointerEvent pointer) => onDown?.Invoke();
    public virtual void OnPointerUp(PointerEvent pointer) => onUp?.Invoke();
    public virtual void OnPointerEnter(PointerEvent pointer) => onEnter?.Invoke();
    public virtual void OnPointerExit(PointerEvent pointer) => onExit?.Invoke();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        // If a handler throws here, OnClickEvent is not raised.
        onClick?.Invoke();
        OnClickEvent.Raise();
    }
}
