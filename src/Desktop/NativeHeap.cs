using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// The heap of the C library, from which the graphics driver and Skia take their memory. Left alone it never shrinks: once a
/// texture was freed, blocks up to that size are cut from the heap instead of being mapped, and each thread keeps a heap of its own.
/// </summary>
static class NativeHeap
{
    const int c_MapThreshold = -3, c_MostHeaps = -8;

    /// <summary>Makes large blocks go back to the system when they are freed. Before the window's threads begin.</summary>
    public static void KeepSmall()
    {
        try
        {
            _ = mallopt(c_MapThreshold, 1 << 17);
            _ = mallopt(c_MostHeaps, 2);
            Engine.Application.MemoryReleased += static () => _ = malloc_trim(0);
        }
        // Other C libraries have neither the habit nor the cure.
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [DllImport("libc")] static extern int mallopt(int option, int value);
    [DllImport("libc")] static extern int malloc_trim(nuint spare);
}
