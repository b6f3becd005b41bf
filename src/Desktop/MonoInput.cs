using System.Text;
using Engine;
using Microsoft.Xna.Framework.Input;
using Key = Engine.Key;

namespace Desktop;

/// <summary>Keyboard, mouse and typed text of one window.</summary>
sealed class MonoInput
{
    static readonly Dictionary<Keys, Key> s_Keys = Table();

    readonly Microsoft.Xna.Framework.Game m_Game;
    readonly StringBuilder m_Typed = new();
    readonly Keys[] m_Pressed = new Keys[256];
    // Keys that went down since the last frame, and may be up again.
    readonly HashSet<Keys> m_Struck = [];
    int m_Wheel;

    public MonoInput(Microsoft.Xna.Framework.Game game)
    {
        m_Game = game;
        game.Window.TextInput += (_, typed) => { if (!char.IsControl(typed.Character)) m_Typed.Append(typed.Character); };
        game.Window.KeyDown += (_, key) =>
        {
            m_Struck.Add(key.Key);
            // A shortcut may be over before the frame is: Control still belongs to the letter.
            AddPressed();
        };
        Clicks.Listen();
    }

    public void Read(InputState input)
    {
        input.Focused = m_Game.IsActive;
        input.Keys.Clear();
        AddPressed();
        foreach (Keys struck in m_Struck)
            if (input.Focused && s_Keys.TryGetValue(struck, out Key key)) input.Keys.Add(key);
        m_Struck.Clear();

        MouseState mouse = Mouse.GetState(m_Game.Window);
        input.Mouse = new System.Numerics.Vector2(mouse.X, mouse.Y);
        input.Left = input.Focused && mouse.LeftButton == ButtonState.Pressed;
        input.Right = input.Focused && mouse.RightButton == ButtonState.Pressed;
        input.Middle = input.Focused && mouse.MiddleButton == ButtonState.Pressed;
        Clicks.Read(input);
        Fingers.Read(input.Touches, new System.Numerics.Vector2(m_Game.Window.ClientBounds.Width, m_Game.Window.ClientBounds.Height));
        // One notch of a wheel counts 120.
        input.Wheel = (mouse.ScrollWheelValue - m_Wheel) / 120f;
        m_Wheel = mouse.ScrollWheelValue;
        input.Typed = m_Typed.Length == 0 ? "" : m_Typed.ToString();
        m_Typed.Clear();
    }

    void AddPressed()
    {
        KeyboardState keyboard = Keyboard.GetState();
        int count = Math.Min(keyboard.GetPressedKeyCount(), m_Pressed.Length);
        if (count > 0) keyboard.GetPressedKeys(m_Pressed);
        for (int i = 0; i < count; i++) m_Struck.Add(m_Pressed[i]);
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
