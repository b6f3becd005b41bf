using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Tells whether other windows hide the game's wholly. X servers know it, unless a compositor keeps a picture of each window.</summary>
sealed class Cover
{
    const int c_VisibilityMask = 1 << 16, c_VisibilityChanged = 15, c_Hidden = 2;

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(40)] public int Visibility;
    }

    /// <summary>A connection of its own, so that the window library misses no event.</summary>
    readonly nint m_Display;
    bool m_Hidden;

    public Cover(nint window)
    {
        if (Sdl.XWindow(window) is not { } xWindow) return;
        try
        {
            m_Display = XOpenDisplay(0);
            if (m_Display == 0) return;
            XSelectInput(m_Display, xWindow, c_VisibilityMask);
            XFlush(m_Display);
        }
        catch (DllNotFoundException) { m_Display = 0; }
    }

    public bool IsHidden
    {
        get
        {
            while (m_Display != 0 && XPending(m_Display) > 0)
            {
                XNextEvent(m_Display, out Event change);
                if (change.Type == c_VisibilityChanged) m_Hidden = change.Visibility == c_Hidden;
            }
            return m_Hidden;
        }
    }

    [DllImport("libX11.so.6")] static extern nint XOpenDisplay(nint name);
    [DllImport("libX11.so.6")] static extern void XSelectInput(nint display, nint window, nint mask);
    [DllImport("libX11.so.6")] static extern void XFlush(nint display);
    [DllImport("libX11.so.6")] static extern int XPending(nint display);
    [DllImport("libX11.so.6")] static extern void XNextEvent(nint display, out Event happened);
}
