using System.Numerics;
using System.Text;
using Engine;
using Microsoft.Xna.Framework.Input;
using Key = Engine.Key;

namespace Desktop;

/// <summary>Keyboard, mouse, fingers and typed text of one window.</summary>
sealed class MonoInput
{
    static readonly Dictionary<Keys, Key> s_Keys = Table();

    readonly Microsoft.Xna.Framework.Game m_Game;
    readonly StringBuilder m_Typed = new();
    readonly Keys[] m_Pressed = new Keys[256];
    readonly HashSet<Key> m_Down = [];
    readonly Queue<InputChange> m_Changes = new();
    int m_Wheel;

    public MonoInput(Microsoft.Xna.Framework.Game game)
    {
        m_Game = game;
        game.Window.KeyDown += (_, change) => Add(change.Key, true);
        game.Window.KeyUp += (_, change) => Add(change.Key, false);
        Clicks.Listen(m_Changes, m_Typed);
    }

    /// <param name="input">Where it goes.</param>
    /// <param name="corner">The upper left corner of what is drawn on, from which all positions count.</param>
    public void Read(InputState input, Vector2 corner)
    {
        input.Focused = m_Game.IsActive;
        while (m_Changes.TryDequeue(out InputChange change)) input.Changes.Enqueue(change with { At = change.At - corner });
        input.Keys.Clear();
        KeyboardState keyboard = Keyboard.GetState();
        int count = Math.Min(keyboard.GetPressedKeyCount(), m_Pressed.Length);
        if (count > 0) keyboard.GetPressedKeys(m_Pressed);
        for (int i = 0; i < count; i++)
            if (s_Keys.TryGetValue(m_Pressed[i], out Key key)) input.Keys.Add(key);
        Sdl.AddByPlace(input.Keys);
        m_Down.IntersectWith(input.Keys);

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
        input.Typed = m_Typed.Length == 0 ? "" : m_Typed.ToString();
        m_Typed.Clear();
    }

    /// <summary>A held key tells of itself again and again.</summary>
    void Add(Keys of, bool down)
    {
        if (s_Keys.TryGetValue(of, out Key key) && (down ? m_Down.Add(key) : m_Down.Remove(key))) m_Changes.Enqueue(new InputChange(down, key));
    }

    /// <summary>Most keys have the same name on both sides.</summary>
    static Dictionary<Keys, Key> Table()
    {
        Dictionary<Keys, Key> keys = new()
        {
            [Keys.Enter] = Key.Return, [Keys.LeftControl] = Key.LeftControl, [Keys.RightControl] = Key.RightControl,
        };
        foreach (Key key in Enum.GetValues<Key>())
        {
            string name = key.ToString().Replace("Pad", "NumPad");
            if (key != Key.None && Enum.TryParse(name, out Keys same)) keys.TryAdd(same, key);
        }
        return keys;
    }
}
