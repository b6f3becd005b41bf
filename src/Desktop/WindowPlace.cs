using System.Globalization;
using Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop;

/// <summary>Where the window is while it doesn't fill the screen, and how large. It opens there the next time.</summary>
sealed class WindowPlace
{
    const string c_Key = "Window";

    /// <summary>Nobody can drag the window smaller than this.</summary>
    const int c_LeastWidth = 640, c_LeastHeight = 360;

    /// <summary>So much of the window must lie on a display for the player to get hold of it.</summary>
    const int c_Grip = 200;

    readonly GameWindow m_Window;
    Rectangle m_Bounds;
    bool m_Maximized;

    /// <summary>What the system has drawn around it, at the left and above. In the full screen there is none.</summary>
    (int Left, int Top) m_Frame;

    /// <summary>Whether an earlier run has left a place; if none has, the system places the window.</summary>
    bool m_WasLeft;

    public WindowPlace(GameWindow window)
    {
        m_Window = window;
        m_WasLeft = Read();
        if (!m_WasLeft) m_Bounds = FirstSize(GraphicsAdapter.DefaultAdapter.CurrentDisplayMode);
    }

    public (int Width, int Height) Size => (m_Bounds.Width, m_Bounds.Height);

    /// <summary>Takes the window there, once there is one and whenever it comes back from the full screen.</summary>
    public void Restore()
    {
        Sdl.KeepAtLeast(m_Window.Handle, c_LeastWidth, c_LeastHeight);
        if (m_WasLeft) m_Window.Position = m_Bounds.Location;
        if (m_Maximized) Sdl.Maximize(m_Window.Handle);
    }

    /// <summary>To be called while the window is seen and doesn't fill the screen.</summary>
    public void Follow()
    {
        m_Maximized = Sdl.IsMaximized(m_Window.Handle);
        if (!m_Maximized) (m_Bounds, m_Frame) = (m_Window.ClientBounds, Sdl.Frame(m_Window.Handle));
        m_WasLeft = true;
    }

    /// <summary>A window that had no frame yet is placed by the corner of the one it gets.</summary>
    public void Keep() => Store.Set(c_Key, string.Create(CultureInfo.InvariantCulture,
        $"{m_Bounds.X - m_Frame.Left} {m_Bounds.Y - m_Frame.Top} {m_Bounds.Width} {m_Bounds.Height} {(m_Maximized ? 1 : 0)}"));

    /// <summary>False when nothing was kept, or the display that it was on is gone.</summary>
    bool Read()
    {
        int[] kept = [.. Store.Get(c_Key, "").Split(' ').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        if (kept is not [int x, int y, >= c_LeastWidth and int width, >= c_LeastHeight and int height, int maximized]) return false;
        (m_Bounds, m_Maximized) = (new Rectangle(x, y, width, height), maximized != 0);
        return Sdl.Displays.Exists(display => width <= display.Width && height <= display.Height
            && Rectangle.Intersect(display, m_Bounds) is { Width: >= c_Grip, Height: >= c_Grip });
    }

    /// <summary>Most of a small display, and three quarters of a large one.</summary>
    static Rectangle FirstSize(DisplayMode display)
    {
        int widest = Math.Min(display.Width, display.Height * 16 / 9), width = Math.Max(Math.Min(1920, widest * 9 / 10), widest * 3 / 4);
        return new Rectangle(0, 0, width, width * 9 / 16);
    }
}
