namespace Game;

/// <summary>The sizes of the screen that the game draws on, and of the display that shows it.</summary>
public static class ScreenResolution
{
    static readonly Lazy<(int Width, int Height, float Dpi)> s_Native = new(ReadDisplay);

    public static int NativeWidth => s_Native.Value.Width;
    public static int NativeHeight => s_Native.Value.Height;
    public static float NativeDPI => Math.Clamp(s_Native.Value.Dpi, 50, 500);
    public static float NativeAspect => (float)NativeWidth / NativeHeight;

    /// <summary>In pixels.</summary>
    public static Vector2 Size => new(Renderer.Device.Screen.Width, Renderer.Device.Screen.Height);
    public static float Aspect => Size.X / Math.Max(Size.Y, 1);

    public static void SetResolution(int width, int height)
    {
        Application.WindowSize = (width, height);
        Debugger.Log($"Set Resolution:{width}x{height}");
    }

    /// <summary>A window becomes the largest of its proportions that fits into the size.</summary>
    public static void SetResolution(int width, int height, bool fullScreen, float windowAspect)
    {
        Application.FullScreen = fullScreen;
        if (fullScreen) SetResolution(width, height);
        else if ((float)width / height > windowAspect) SetResolution((int)(height * windowAspect), height);
        else SetResolution(width, (int)(width / windowAspect));
    }

    static (int, int, float) ReadDisplay()
    {
        var display = Renderer.Device.Display;
        Debugger.Log($"Native Resolution:{display.Width}x{display.Height}");
        return display;
    }
}
