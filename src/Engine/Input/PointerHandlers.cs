namespace Engine;

/// <summary>
/// What a component can do with pointers. An event goes to the nearest object, from the one below the pointer upwards,
/// that has a running component for it; all such components there hear it.
/// </summary>
public interface IPointerHandler;

public interface IPointerDown : IPointerHandler { void OnPointerDown(PointerEvent pointer); }

/// <summary>Comes to whoever heard the press, wherever the pointer is by then, also when the press becomes somebody else's drag.</summary>
public interface IPointerUp : IPointerHandler { void OnPointerUp(PointerEvent pointer); }

/// <summary>Pressed and released on the same object without being dragged away.</summary>
public interface IPointerClick : IPointerHandler { void OnPointerClick(PointerEvent pointer); }

/// <summary>Held in place for half a second; no click follows.</summary>
public interface IPointerHold : IPointerHandler { void OnPointerHold(PointerEvent pointer); }

/// <summary>The pointer came onto the object or something below it in the hierarchy.</summary>
public interface IPointerEnter : IPointerHandler { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExit : IPointerHandler { void OnPointerExit(PointerEvent pointer); }

public interface IScroll : IPointerHandler
{
    /// <summary>False leaves the wheel to the next object above.</summary>
    bool TakesScroll(PointerEvent pointer) => true;
    void OnScroll(PointerEvent pointer);
}

public interface IDragHandler : IPointerHandler
{
    /// <summary>Pressed here or on something below, which hears of it afterwards: a drag may follow.</summary>
    void OnBeforeDrag(PointerEvent pointer) { }

    /// <summary>False leaves the drag to the next object above, for example because it goes sideways.</summary>
    bool TakesDrag(PointerEvent pointer) => true;
}

public interface IDragBegin : IDragHandler { void OnBeginDrag(PointerEvent pointer); }
public interface IDrag : IDragHandler { void OnDrag(PointerEvent pointer); }
public interface IDragEnd : IDragHandler { void OnEndDrag(PointerEvent pointer); }

/// <summary>Decides for its object and everything below it where pointers are let through to what lies behind.</summary>
public interface IHitFilter
{
    bool Catches(System.Numerics.Vector2 scenePoint);
}
