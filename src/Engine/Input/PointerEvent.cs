using System.Numerics;

namespace Engine;

/// <summary>A finger or the mouse, as it is while its events are told. It changes afterwards, so take from it what you need later.</summary>
public sealed class PointerEvent(int id)
{
    /// <summary>From 0 on for fingers, and -1 for the mouse, which presses with its left button alone.</summary>
    public int Id { get; } = id;

    /// <summary>In pixels from the lower left corner of the screen.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Pixels since the last frame.</summary>
    public Vector2 Moved { get; internal set; }
    public float Wheel { get; internal set; }

    public bool Down { get; internal set; }

    /// <summary>True once the pointer has moved so far since the press that this is no click.</summary>
    public bool Dragging { get; internal set; }

    /// <summary>The topmost object below the pointer.</summary>
    public SceneObject? Over { get; internal set; }

    internal SceneObject? PressedOver, Pressed, Clicked, Dragged;
    internal readonly List<SceneObject> Inside = [];
    internal double PressTime;
    internal bool Held, Seen;

    /// <summary>The <see cref="Input.PressedAt"/> of its press.</summary>
    internal double PressedAt;

    /// <summary>Keeps a press from whatever was pressed, because it meant something else.</summary>
    public void TakePress() => Pressed = Clicked = null;

    /// <summary>The pointer's place in an object's own coordinates.</summary>
    public Vector2 In(SceneObject thing)
    {
        if (Canvas.Of(thing) is not { } canvas) return Vector2.Zero;
        Vector3 at = canvas.ScreenToScene(Position);
        return thing.ToLocal(at.AsVector2());
    }
}
