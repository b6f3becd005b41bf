using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>
/// The mouse buttons, change by change: a click counts although it began and ended between two frames, and counts where it
/// was made. Each frame shows at most one change of a button. A tap on a touch screen is such a click too.
/// </summary>
static class Clicks
{
    const uint c_ButtonDown = 0x401, c_ButtonUp = 0x402;

    /// <summary>The mouse that a finger plays.</summary>
    const uint c_Finger = uint.MaxValue;

    /// <summary>The part of the window library's event that is read.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct Change
    {
        [FieldOffset(0)] public uint Type;
        [FieldOffset(12)] public uint Mouse;

        /// <summary>1 is left, 2 middle, 3 right.</summary>
        [FieldOffset(16)] public byte Button;
        [FieldOffset(20)] public int X;
        [FieldOffset(24)] public int Y;
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate int Watch(nint data, ref Change change);

    // The library keeps only its address.
    static readonly Watch s_Watch = Hear;
    static readonly Queue<Change> s_Changes = new();

    /// <summary>To be called once there is a window.</summary>
    public static void Listen() => SDL_AddEventWatch(s_Watch, 0);

    /// <summary>Puts what happened since the last frame over the buttons' present state.</summary>
    public static void Read(InputState input)
    {
        if (!input.Focused) s_Changes.Clear();
        input.Tapped = false;
        for (uint changed = 0; s_Changes.TryPeek(out Change change) && (changed >> change.Button & 1) == 0; s_Changes.Dequeue())
        {
            changed |= 1u << change.Button;
            bool down = change.Type == c_ButtonDown;
            if (change.Button == 1) input.Left = down;
            else if (change.Button == 2) input.Middle = down;
            else if (change.Button == 3) input.Right = down;
            input.Mouse = new Vector2(change.X, change.Y);
            input.Tapped |= change.Mouse == c_Finger;
        }
    }

    static int Hear(nint data, ref Change change)
    {
        if (change.Type is c_ButtonDown or c_ButtonUp && change.Button < 32) s_Changes.Enqueue(change);
        return 0;
    }

    [DllImport("SDL2")] static extern void SDL_AddEventWatch(Watch watch, nint data);
}
