using System.Numerics;
using Engine;
using Microsoft.Xna.Framework.Input;

namespace Desktop;

/// <summary>Keyboard, mouse, fingers and typed text of one window.</summary>
sealed class MonoInput
{
    readonly Microsoft.Xna.Framework.Game m_Game;
    int m_Wheel;

    public MonoInput(Microsoft.Xna.Framework.Game game)
    {
        m_Game = game;
        InputEvents.Listen();
    }

    /// <param name="input">Where it goes.</param>
    /// <param name="corner">The upper left corner of what is drawn on, from which all positions count.</param>
    public void Read(InputState input, Vector2 corner)
    {
        input.Focused = m_Game.IsActive;
        while (InputEvents.Changes.TryDequeue(out InputChange change)) input.Changes.Enqueue(change with { At = change.At - corner });
        input.Keys.Clear();
        foreach (Key key in InputEvents.Held) input.Keys.Add(key);

        // MonoGame's mouse is that of the whole screen: pressed over an input method's characters, and at rest while the window keeps it.
        MouseState free = Mouse.GetState(m_Game.Window);
        uint held = Sdl.Mouse(out int x, out int y);
        if (!input.Focused) held = 0;
        if (!Sdl.HasMouse(m_Game.Window.Handle)) (x, y) = (free.X, free.Y);
        input.Mouse = new Vector2(x, y) - corner;
        (input.Left, input.Middle, input.Right) = ((held & 1) != 0, (held & 2) != 0, (held & 4) != 0);
        Fingers.Read(input.Touches, new Vector2(m_Game.Window.ClientBounds.Width, m_Game.Window.ClientBounds.Height), corner);
        // One notch of a wheel counts 120.
        input.Wheel = (free.ScrollWheelValue - m_Wheel) / 120f;
        m_Wheel = free.ScrollWheelValue;
    }
}
