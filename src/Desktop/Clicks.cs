using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Engine;

namespace Desktop;

/// <summary>
/// The mouse buttons, change by change, and typed text, which the window library tells while it fetches its events. A tap on a touch screen is such
/// a click too, and MonoGame would leave out the rarer characters of a text.
/// </summary>
static class Clicks
{
    const uint c_Text = 0x303, c_ButtonDown = 0x401, c_ButtonUp = 0x402;
    const int c_TextAt = 12;

    /// <summary>The mouse that a finger plays.</summary>
    const uint c_Finger = uint.MaxValue;

    /// <summary>The part of the window library's event that is read.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct Change
    {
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
    static Queue<InputChange> s_Into = new();
    static StringBuilder s_Typed = new();

    /// <summary>To be called once there is a window.</summary>
    public static void Listen(Queue<InputChange> into, StringBuilder typed)
    {
        (s_Into, s_Typed) = (into, typed);
        SDL_AddEventWatch(s_Watch, 0);
    }

    static int Hear(nint data, nint told)
    {
        uint type = (uint)Marshal.ReadInt32(told);
        if (type == c_Text) s_Typed.Append(Marshal.PtrToStringUTF8(told + c_TextAt));
        if (type is not (c_ButtonDown or c_ButtonUp)) return 0;
        Change change = Marshal.PtrToStructure<Change>(told);
        MouseButton? button = change.Button switch { 1 => MouseButton.Left, 2 => MouseButton.Middle, 3 => MouseButton.Right, _ => null };
        if (button is { } pressed)
            s_Into.Enqueue(new InputChange(type == c_ButtonDown, Key.None, pressed, new Vector2(change.X, change.Y), change.Mouse == c_Finger));
        return 0;
    }

    [DllImport("SDL2")] static extern void SDL_AddEventWatch(Watch watch, nint data);
}
