using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// The heap of the C library, from which the graphics driver and Skia take their memory. Left alone it never shrinks: once a
/// texture was freed, blocks up to that size are cut from the heap instead of being mapped, and each thread keeps a heap of its own.
/// </summary>
static class NativeHeap
{
    const int c_MapThreshold = -3, c_MostHeaps = -8, c_SmallPages = 15;

    /// <summary>Makes large blocks go back to the system when they are freed. Before the window's threads begin.</summary>
    public static void KeepSmall()
    {
        try
        {
            _ = mallopt(c_MapThreshold, 1 << 17);
            _ = mallopt(c_MostHeaps, 2);
            nint page = Environment.SystemPageSize, begin = sbrk(0) + page - 1 & -page;
            Engine.Application.MemoryReleased += () => GiveBack(begin);
        }
        // Other C libraries have neither the habit nor the cure.
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// <summary>
    /// The heap's free pages. Large pages, which textures are quicker with, would take them again after some seconds: the system
    /// joins small ones to a large one wherever a single one is in use.
    /// </summary>
    static void GiveBack(nint begin)
    {
        _ = madvise(begin, sbrk(0) - begin, c_SmallPages);
        _ = malloc_trim(0);
    }

    [DllImport("libc")] static extern int mallopt(int option, int value);
    [DllImport("libc")] static extern int malloc_trim(nuint spare);
    [DllImport("libc")] static extern nint sbrk(nint more);
    [DllImport("libc")] static extern int madvise(nint begin, nint length, int advice);
}
