using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;

namespace Desktop;

/// <summary>What MonoGame's window library can do besides, and MonoGame doesn't pass on.</summary>
static class Sdl
{
    const uint c_Minimized = 0x40, c_Maximized = 0x80, c_MouseFocus = 0x400;
    const int c_X11 = 2;

    [StructLayout(LayoutKind.Sequential)]
    struct Area { public int X, Y, Width, Height; }

    [StructLayout(LayoutKind.Sequential)]
    struct Mode
    {
        public uint Format;
        public int Width, Height, Rate;
        public nint Driver;
    }

    /// <summary>The part of what the library tells of a window's system that is read.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 128)]
    struct System
    {
        /// <summary>The library's version, as it was built against.</summary>
        [FieldOffset(0)] public byte Major;
        [FieldOffset(4)] public int Kind;
        [FieldOffset(16)] public nint Window;
    }

    [ModuleInitializer]
    internal static void Initialize() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Find);

    /// <summary>The system's; empty when it holds no text.</summary>
    public static string Clipboard
    {
        get
        {
            nint text = SDL_GetClipboardText();
            string copy = Marshal.PtrToStringUTF8(text) ?? "";
            SDL_free(text);
            return copy;
        }
        set => _ = SDL_SetClipboardText(value);
    }

    /// <summary>Pixels to the inch on the first display; the usual number where the system doesn't say.</summary>
    public static float Dpi => SDL_GetDisplayDPI(0, out float diagonal, out _, out _) == 0 ? diagonal : 96;

    /// <summary>Lets input methods show their own list of characters. To be called before there is a window.</summary>
    public static void ShowCharacterLists()
    {
        _ = SDL_SetHint("SDL_IME_SHOW_UI", "1");
        // The letters that a character is chosen by stand there too.
        _ = SDL_SetHint("SDL_IME_INTERNAL_EDITING", "1");
    }

    /// <summary>Turns input methods on, or off.</summary>
    public static void TakeText(bool take)
    {
        if (take) SDL_StartTextInput();
        else SDL_StopTextInput();
    }

    /// <summary>Where that list stands: below a caret, in pixels from the window's upper left corner.</summary>
    public static void PlaceCharacterList(int x, int y, int height)
    {
        Area area = new() { X = x, Y = y, Width = 1, Height = height };
        SDL_SetTextInputRect(ref area);
    }

    /// <summary>Tells the system whose windows and sounds these are, before there are any. A window's class knows only plain letters.</summary>
    public static void Introduce(string name)
    {
        SDL_SetHint("SDL_APP_NAME", name);
        SDL_setenv("SDL_VIDEO_X11_WMCLASS", "snake-arena", 1);
        SDL_setenv("SDL_VIDEO_WAYLAND_WMCLASS", "snake-arena", 1);
    }

    /// <summary>What the displays have room for, beside each other in the order in which the player placed them.</summary>
    public static List<Rectangle> Displays
    {
        get
        {
            List<Rectangle> displays = [];
            for (int i = 0; i < SDL_GetNumVideoDisplays(); i++)
                if (SDL_GetDisplayUsableBounds(i, out Area area) == 0) displays.Add(new Rectangle(area.X, area.Y, area.Width, area.Height));
            return displays;
        }
    }

    /// <summary>The size below which nobody can drag the window.</summary>
    public static void KeepAtLeast(nint window, int width, int height) => SDL_SetWindowMinimumSize(window, width, height);

    /// <summary>Whether the mouse stays inside while the window has the keyboard.</summary>
    public static void KeepPointer(nint window, bool inside) => SDL_SetWindowGrab(window, inside ? 1 : 0);

    /// <summary>The buttons that were pressed in a window of this program (1 is left, 2 middle, 4 right), and where the mouse is in it.</summary>
    public static uint Mouse(out int x, out int y) => SDL_GetMouseState(out x, out y);

    /// <summary>Whether the display stays on, and the computer awake, while nobody presses anything.</summary>
    public static void KeepAwake(bool awake)
    {
        if (awake) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    /// <summary>What stands for the window in its title bar and among the running programs.</summary>
    public static void SetIcon(nint window, Engine.Picture icon)
    {
        GCHandle pixels = GCHandle.Alloc(icon.Pixels, GCHandleType.Pinned);
        nint surface = SDL_CreateRGBSurfaceFrom(pixels.AddrOfPinnedObject(), icon.Width, icon.Height, 32, icon.Width * 4, 0xFF, 0xFF00, 0xFF0000, 0xFF000000);
        SDL_SetWindowIcon(window, surface);
        SDL_FreeSurface(surface);
        pixels.Free();
    }

    public static bool HasMouse(nint window) => (SDL_GetWindowFlags(window) & c_MouseFocus) != 0;
    public static bool IsMinimized(nint window) => (SDL_GetWindowFlags(window) & c_Minimized) != 0;
    public static bool IsMaximized(nint window) => (SDL_GetWindowFlags(window) & c_Maximized) != 0;
    public static void Maximize(nint window) => SDL_MaximizeWindow(window);

    /// <summary>How wide the frame is that the system draws at the left of a window, and how high its title bar.</summary>
    public static (int Left, int Top) Frame(nint window) => SDL_GetWindowBordersSize(window, out int top, out int left, out _, out _) == 0 ? (left, top) : (0, 0);

    /// <summary>Pictures a second, without the fraction, that the window's display can show; 0 where the system doesn't say.</summary>
    public static int DisplayRate(nint window) => SDL_GetCurrentDisplayMode(Math.Max(0, SDL_GetWindowDisplayIndex(window)), out Mode mode) == 0 ? mode.Rate : 0;

    /// <summary>Whether windows are seen by somebody. Without a display the library only pretends to open them.</summary>
    public static bool HasDisplay => Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver()) is not ("offscreen" or "dummy" or "evdev" or null);

    /// <summary>The window's number on an X server, or null on any other system.</summary>
    public static nint? XWindow(nint window)
    {
        System system = new() { Major = 2 };
        return SDL_GetWindowWMInfo(window, ref system) != 0 && system.Kind == c_X11 ? system.Window : null;
    }

    /// <summary>MonoGame brings the library under another name for each system.</summary>
    static nint Find(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != "SDL2") return 0;
        string file = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
        return NativeLibrary.Load(file, assembly, path);
    }

    [DllImport("SDL2")] static extern nint SDL_GetClipboardText();
    [DllImport("SDL2")] static extern int SDL_SetClipboardText([MarshalAs(UnmanagedType.LPUTF8Str)] string text);
    [DllImport("SDL2")] static extern int SDL_GetDisplayDPI(int display, out float diagonal, out float across, out float down);
    [DllImport("SDL2")] static extern int SDL_GetWindowDisplayIndex(nint window);
    [DllImport("SDL2")] static extern int SDL_GetCurrentDisplayMode(int display, out Mode mode);
    [DllImport("SDL2")] static extern void SDL_free(nint memory);
    [DllImport("SDL2")] static extern int SDL_SetHint([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value);
    [DllImport("SDL2")] static extern void SDL_SetWindowMinimumSize(nint window, int width, int height);
    [DllImport("SDL2")] static extern void SDL_SetWindowGrab(nint window, int grabbed);
    [DllImport("SDL2")] static extern uint SDL_GetMouseState(out int x, out int y);
    [DllImport("SDL2")] static extern void SDL_SetWindowIcon(nint window, nint surface);
    [DllImport("SDL2")] static extern void SDL_FreeSurface(nint surface);
    [DllImport("SDL2")] static extern nint SDL_CreateRGBSurfaceFrom(nint pixels, int width, int height, int depth, int pitch, uint r, uint g, uint b, uint a);
    [DllImport("SDL2")] static extern int SDL_GetWindowWMInfo(nint window, ref System system);
    [DllImport("SDL2")] static extern int SDL_setenv([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int replaces);
    [DllImport("SDL2")] static extern int SDL_GetNumVideoDisplays();
    [DllImport("SDL2")] static extern int SDL_GetDisplayUsableBounds(int display, out Area area);
    [DllImport("SDL2")] static extern nint SDL_GetCurrentVideoDriver();
    [DllImport("SDL2")] static extern int SDL_GetWindowBordersSize(nint window, out int top, out int left, out int bottom, out int right);
    [DllImport("SDL2")] static extern void SDL_MaximizeWindow(nint window);
    [DllImport("SDL2")] static extern uint SDL_GetWindowFlags(nint window);
    [DllImport("SDL2")] static extern void SDL_DisableScreenSaver();
    [DllImport("SDL2")] static extern void SDL_EnableScreenSaver();
    [DllImport("SDL2")] static extern void SDL_StartTextInput();
    [DllImport("SDL2")] static extern void SDL_StopTextInput();
    [DllImport("SDL2")] static extern void SDL_SetTextInputRect(ref Area area);
}
