/*
 * Turns the state of fingers and mouse into events for scene objects. Run gives each pointer to
 * Follow, which hit-tests its place, updates what it hovers over, and picks Press, Move or Release
 * by comparing the button with the pointer's Down. What a press met is remembered in the
 * PointerEvent, so later frames answer to that and not to what lies there now. Handler looks
 * upwards for the object that gets an event, and Send calls that object's running components.
 */
using System.Numerics;

namespace Engine;

/// <summary>Tells the objects of the canvases what fingers and mouse do to them.</summary>
public static partial class Pointers
{
    const float c_HoldSeconds = .5f;

    const int c_Mouse = -1;

    /// <summary>
    /// The mouse stays at index 0, where Run looks for it; fingers are added behind it and removed
    /// when they lift.
    /// </summary>
    static readonly List<PointerEvent> s_Pointers = [new(c_Mouse)];

    /// <summary>Pixels that a pressed pointer may stray before it drags.</summary>
    public static int DragThreshold { get; set; } = 10;

    /// <summary>The hit test: the topmost object at a point of the screen that catches pointers.</summary>
    public static SceneObject? Find(Vector2 screenPoint)
    {
        SceneObject? found = Renderer.Hit(screenPoint)?.Owner;
        // Goes on up to the root, so the outermost deaf group decides. With a button in a deaf
        // panel on a canvas the result is the canvas, not what lies behind the panel.
        for (SceneObject? at = found; at != null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Deaf: true }) found = at.Parent;
        return found;
    }

    /// <summary>What a finger came down on, for as long as it touches.</summary>
    public static SceneObject? PressedBy(int finger)
    {
        foreach (PointerEvent pointer in s_Pointers)
            if (pointer.Id == finger && pointer.Down) return pointer.PressedOver;
        return null;
    }

    internal static void Run()
    {
        // Follow sets the mark again; a finger still without it has no touch in this frame and is
        // lifted.
        foreach (PointerEvent pointer in s_Pointers) pointer.Seen = false;
        for (int i = 0; Input.Fingers && i < Input.Touches.Count; i++)
            Follow(Of(Input.Touches[i].Finger), Input.Touches[i].Position, true);
        // Without a finger the mouse hovers. Only its left button presses.
        Follow(s_Pointers[0], Input.Mouse, Input.Held(MouseButton.Left) && !Input.Fingers);
        // Backwards, since Lift removes from the list, and stopping before the mouse at 0.
        for (int i = s_Pointers.Count - 1; i > 0; i--)
            if (!s_Pointers[i].Seen) Lift(s_Pointers[i]);
    }

    internal static void Reset()
    {
        s_Pointers.Clear();
        s_Pointers.Add(new PointerEvent(c_Mouse));
        DragThreshold = 10;
        ForgetMouse();
        InputField.PressedOn(null);
    }

    static PointerEvent Of(int finger)
    {
        foreach (PointerEvent pointer in s_Pointers)
            if (pointer.Id == finger) return pointer;
        s_Pointers.Add(new PointerEvent(finger));
        return s_Pointers[^1];
    }

    static void Lift(PointerEvent pointer)
    {
        // Released where it was last, so a click can still come of it; only then do the objects it
        // was in hear of its exit.
        Follow(pointer, pointer.Position, false);
        Hover(pointer, null);
        s_Pointers.Remove(pointer);
    }

    static void Follow(PointerEvent pointer, Vector2 at, bool down)
    {
        pointer.Seen = true;
        pointer.Moved = at - pointer.Position;
        pointer.Position = at;
        pointer.Over = Find(at);
        Hover(pointer, pointer.Over);
        // Has to come before Press, which overwrites the press position and time that are read
        // here as those of the earlier press.
        if (pointer.Id == c_Mouse) WatchMouse(pointer);
        if (down && !pointer.Down) Press(pointer);
        else if (!down && pointer.Down) Release(pointer);
        else if (down) Move(pointer);
        pointer.Wheel = pointer.Id == c_Mouse ? Input.Wheel : 0;
        if (pointer.Wheel == 0) return;
        // One willing component is enough to choose the object; OnScroll then goes to all its
        // running IScroll components.
        SceneObject? scrolled = Handler<IScroll, PointerEvent>(pointer.Over, pointer, static (to, e) => to.TakesScroll(e));
        Send<IScroll>(scrolled, pointer, static (to, e) => to.OnScroll(e));
    }

    /// <summary>
    /// Exits come before enters, and parents common to both places hear nothing: from one button to
    /// its neighbour in a panel, only the two buttons do.
    /// </summary>
    static void Hover(PointerEvent pointer, SceneObject? over)
    {
        List<SceneObject> inside = pointer.Inside;
        for (int i = inside.Count - 1; i >= 0; i--)
        {
            if (over != null && over.IsBelow(inside[i])) continue;
            SceneObject left = inside[i];
            inside.RemoveAt(i);
            Send<IPointerExit>(left, pointer, static (to, e) => to.OnPointerExit(e));
        }
        for (SceneObject? at = over; at != null; at = at.Parent)
        {
            if (inside.Contains(at)) continue;
            inside.Add(at);
            Send<IPointerEnter>(at, pointer, static (to, e) => to.OnPointerEnter(e));
        }
    }

    static void Press(PointerEvent pointer)
    {
        (pointer.Down, pointer.Dragging, pointer.Held) = (true, false, false);
        (pointer.PressPosition, pointer.PressTime, pointer.PressedAt) = (pointer.Position, Clock.RealTime, Input.PressedAt);
        pointer.PressedOver = pointer.Over;
        InputField.PressedOn(pointer.Over);
        pointer.Clicked = Handler<IPointerClick>(pointer.Over);
        // Without a handler for the press, the clickable object stands in, so that its OnPointerUp
        // is still called.
        pointer.Pressed = Handler<IPointerDown>(pointer.Over) ?? pointer.Clicked;
        pointer.Dragged = null;
        // All objects up to the root hear of it, not just the nearest. It precedes OnPointerDown,
        // so a handler that calls TakePress here keeps that from being sent.
        for (SceneObject? at = pointer.Over; at != null; at = at.Parent)
            Send<IDragHandler>(at, pointer, static (to, e) => to.OnBeforeDrag(e));
        Send<IPointerDown>(pointer.Pressed, pointer, static (to, e) => to.OnPointerDown(e));
    }

    static void Move(PointerEvent pointer)
    {
        if (!pointer.Dragging && HasStrayed(pointer)) BeginDrag(pointer);
        if (pointer.Dragging && pointer.Moved != Vector2.Zero) Send<IDrag>(pointer.Dragged, pointer, static (to, e) => to.OnDrag(e));
        if (pointer.Dragging || pointer.Held || Clock.RealTime - pointer.PressTime < c_HoldSeconds) return;
        // Set even if nobody takes the hold, so it is tried once a press.
        pointer.Held = true;
        // What is held around a button leaves the button its click.
        if (Handler<IPointerHold>(pointer.Over) is not { } held || pointer.Clicked != null && !held.IsBelow(pointer.Clicked)) return;
        pointer.Clicked = null;
        Send<IPointerHold>(held, pointer, static (to, e) => to.OnPointerHold(e));
    }

    /// <summary>A fingertip rolls by a millimetre and a half, which may be many pixels.</summary>
    static bool HasStrayed(PointerEvent pointer)
    {
        float way = Vector2.Distance(pointer.Position, pointer.PressPosition);
        // At 480 dpi a finger has to go more than 30 pixels; at 96 dpi that would be 6, so the
        // threshold of 10 decides.
        return way > DragThreshold && (pointer.Id == c_Mouse || way > Renderer.Device.Display.Dpi / 16);
    }

    static void BeginDrag(PointerEvent pointer)
    {
        SceneObject? dragged = Handler<IDragHandler, PointerEvent>(pointer.PressedOver, pointer, static (to, e) => to.TakesDrag(e));
        // The press stays whole and can still click; Move asks again in the next frame.
        if (dragged == null) return;
        pointer.Dragging = true;
        pointer.Dragged = dragged;
        // A button in a list lets go as soon as the list is dragged.
        if (pointer.Pressed != dragged)
        {
            Send<IPointerUp>(pointer.Pressed, pointer, static (to, e) => to.OnPointerUp(e));
            // Keeps Release from sending a second OnPointerUp, or a click.
            pointer.Pressed = pointer.Clicked = null;
        }
        Send<IDragBegin>(dragged, pointer, static (to, e) => to.OnBeginDrag(e));
    }

    static void Release(PointerEvent pointer)
    {
        pointer.Down = false;
        Send<IPointerUp>(pointer.Pressed, pointer, static (to, e) => to.OnPointerUp(e));
        // Read after OnPointerUp, whose handler may have taken the click away. Without a Counts
        // delegate the comparison with false lets the click through.
        if (pointer.Clicked != null && Input.HasFocus && Handler<IPointerClick>(pointer.Over) == pointer.Clicked
            && Counts?.Invoke(pointer.Clicked, pointer.PressedAt) != false)
        {
            // Before the handlers run, because one of them may call Answered, which checks it.
            s_HasClicked = true;
            Send<IPointerClick>(pointer.Clicked, pointer, static (to, e) => to.OnPointerClick(e));
        }
        Send<IDragEnd>(pointer.Dragged, pointer, static (to, e) => to.OnEndDrag(e));
        pointer.Dragging = false;
        pointer.Pressed = pointer.Clicked = pointer.Dragged = null;
    }

    /// <summary>The nearest object, from this one upwards, with a running component for the event.</summary>
    static SceneObject? Handler<T>(SceneObject? from) where T : class => Handler<T, object?>(from, null, static (_, _) => true);

    /// <summary>
    /// The state is handed through to the test, so callers can pass static lambdas that capture
    /// nothing.
    /// </summary>
    static SceneObject? Handler<T, TState>(SceneObject? from, TState state, Func<T, TState, bool> takes) where T : class
    {
        for (SceneObject? at = from; at != null; at = at.Parent)
            for (int i = 0; i < at.Components.Count; i++)
                if (at.Components[i] is T handler && at.Components[i].Running && Component.Ask(handler, state, takes)) return at;
        return null;
    }

    static void Send<T>(SceneObject? to, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        // There may be no target, as when nothing was dragged, or it may have gone since the
        // press.
        if (!to.Alive()) return;
        // By index: handlers may add and remove components.
        for (int i = 0; i < to.Components.Count; i++)
        {
            Component component = to.Components[i];
            if (component is not T handler || !component.Running) continue;
            // One failing handler stops neither the others nor the caller, which still has pointer
            // state to clear.
            try { call(handler, pointer); }
            catch (Exception error) { Log.Exception(error, component.ToString()); }
        }
    }
}
