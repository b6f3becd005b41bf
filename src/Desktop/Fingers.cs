using System.Numerics;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>The fingers on a touch screen, which MonoGame doesn't tell of on desktops.</summary>
static class Fingers
{
    [StructLayout(LayoutKind.Sequential)]
    struct Finger
    {
        public long Id;

        /// <summary>From 0 to 1 over the window, from the upper left corner.</summary>
        public float X, Y;
        public float Pressure;
    }

    /// <summary>Pads beside the keyboard are touched too, but move a pointer.</summary>
    const int c_TouchScreen = 0;

    /// <summary>The library's ids can be any; here each finger has the lowest number that is free.</summary>
    static readonly long?[] s_Ids = new long?[10];

    public static void Read(List<(int Finger, Vector2 At)> into, Vector2 window, Vector2 corner)
    {
        into.Clear();
        Span<bool> held = stackalloc bool[s_Ids.Length];
        for (int device = 0; device < SDL_GetNumTouchDevices(); device++)
        {
            long id = SDL_GetTouchDevice(device);
            if (SDL_GetTouchDeviceType(id) != c_TouchScreen) continue;
            for (int i = 0; i < SDL_GetNumTouchFingers(id); i++)
            {
                nint address = SDL_GetTouchFinger(id, i);
                if (address == 0) continue;
                Finger finger = Marshal.PtrToStructure<Finger>(address);
                int number = Array.IndexOf(s_Ids, finger.Id);
                if (number < 0) number = Array.IndexOf(s_Ids, null);
                if (number < 0) continue;
                s_Ids[number] = finger.Id;
                held[number] = true;
                into.Add((number, new Vector2(finger.X, finger.Y) * window - corner));
            }
        }
        for (int i = 0; i < held.Length; i++)
            if (!held[i]) s_Ids[i] = null;
    }

    [DllImport("SDL2")] static extern int SDL_GetNumTouchDevices();
    [DllImport("SDL2")] static extern long SDL_GetTouchDevice(int index);
    [DllImport("SDL2")] static extern int SDL_GetTouchDeviceType(long device);
    [DllImport("SDL2")] static extern int SDL_GetNumTouchFingers(long device);
    [DllImport("SDL2")] static extern nint SDL_GetTouchFinger(long device, int index);
}
