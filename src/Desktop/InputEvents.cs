using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>
/// Keys, mouse buttons and typed text in the order in which they came, which the window library tells while it fetches its events. A tap on a touch
/// screen is a click too. MonoGame would tell of text apart from the keys, and leave out its rarer characters.
/// </summary>
static class InputEvents
{
    const uint c_KeyDown = 0x300, c_KeyUp = 0x301, c_Text = 0x303, c_ButtonDown = 0x401, c_ButtonUp = 0x402;
    const int c_TextAt = 12;

    /// <summary>The mouse that a finger plays.</summary>
    const uint c_Finger = uint.MaxValue;

    /// <summary>Added to the place of a key that writes nothing, it is the key's sign.</summary>
    const int c_ByPlace = 1 << 30;

    /// <summary>The parts of the window library's events that are read: of a key its place on the keyboard and the sign on it, else a mouse button.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct Change
    {
        [FieldOffset(0)] public uint Type;
        [FieldOffset(16)] public int Place;
        [FieldOffset(20)] public int Sign;
        [FieldOffset(12)] public uint Mouse;

        /// <summary>1 is left, 2 middle, 3 right.</summary>
        [FieldOffset(16)] public byte Button;
        [FieldOffset(20)] public int X;
        [FieldOffset(24)] public int Y;
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate int Watch(nint data, nint change);

    // The library keeps only its address.
    static readonly Watch s_Watch = Hear;

    public static readonly Queue<InputChange> Changes = new();

    /// <summary>The keys that are down once all changes have been made.</summary>
    public static readonly HashSet<Key> Held = [];

    /// <summary>To be called once there is a window.</summary>
    public static void Listen() => SDL_AddEventWatch(s_Watch, 0);

    static int Hear(nint data, nint told)
    {
        Change change = Marshal.PtrToStructure<Change>(told);
        switch (change.Type)
        {
            case c_KeyDown or c_KeyUp:
                Key key = KeyOf(change.Place, change.Sign);
                bool down = change.Type == c_KeyDown;
                // A held key tells of itself again and again.
                if (key != Key.None && (down ? Held.Add(key) : Held.Remove(key))) Changes.Enqueue(new InputChange(down, key));
                break;
            case c_Text: Changes.Enqueue(new InputChange(Text: Marshal.PtrToStringUTF8(told + c_TextAt))); break;
            case c_ButtonDown or c_ButtonUp:
                MouseButton? button = change.Button switch { 1 => MouseButton.Left, 2 => MouseButton.Middle, 3 => MouseButton.Right, _ => null };
                if (button != null)
                    Changes.Enqueue(new InputChange(change.Type == c_ButtonDown, Key.None, button, new Vector2(change.X, change.Y), change.Mouse == c_Finger));
                break;
        }
        return 0;
    }

    /// <summary>
    /// A key goes by the letter or digit that is written on it. Where the layout has others, as in Greece, or digits only with Shift, as in France,
    /// it goes by its place.
    /// </summary>
    static Key KeyOf(int place, int sign) => sign switch
    {
        >= 'a' and <= 'z' => Key.A + (sign - 'a'),
        >= '0' and <= '9' => Key.D0 + (sign - '0'),
        '\b' => Key.Back,
        '\t' => Key.Tab,
        '\r' => Key.Return,
        '\e' => Key.Escape,
        ' ' => Key.Space,
        '\x7F' => Key.Delete,
        > c_ByPlace => KeyAt(sign - c_ByPlace),
        _ => KeyAt(place),
    };

    /// <summary>USB keyboards number the places of their keys so: the window library calls them scancodes.</summary>
    static Key KeyAt(int place) => place switch
    {
        >= 4 and <= 29 => Key.A + (place - 4),
        >= 30 and <= 38 => Key.D1 + (place - 30),
        39 => Key.D0,
        >= 58 and <= 69 => Key.F1 + (place - 58),
        74 => Key.Home,
        75 => Key.PageUp,
        77 => Key.End,
        78 => Key.PageDown,
        79 => Key.Right,
        80 => Key.Left,
        81 => Key.Down,
        82 => Key.Up,
        88 => Key.PadEnter,
        >= 89 and <= 97 => Key.Pad1 + (place - 89),
        98 => Key.Pad0,
        224 => Key.LeftControl,
        225 => Key.LeftShift,
        226 => Key.LeftAlt,
        228 => Key.RightControl,
        229 => Key.RightShift,
        230 => Key.RightAlt,
        _ => Key.None,
    };

    [DllImport("SDL2")] static extern void SDL_AddEventWatch(Watch watch, nint data);
}
