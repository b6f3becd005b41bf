namespace Engine;

/// <summary>The running program, as its window sees it.</summary>
public static class Application
{
    /// <summary>Nobody sees the window, so nothing is drawn.</summary>
    public static bool Paused { get; private set; }

    /// <summary>Set once the program ends: the window closes after this frame, and nothing is created on first use any more.</summary>
    public static bool Quitting { get; private set; }

    /// <summary>How many frames a second the window aims at.</summary>
    public static int FrameRate { get; set; } = 60;

    /// <summary>What the game asks of its window, which follows.</summary>
    public static bool FullScreen { get; set; }
    public static bool PointerVisible { get; set; } = true;

    /// <summary>A size in pixels that the window is to take; it clears this when it has.</summary>
    public static (int Width, int Height)? WindowSize { get; set; }

    /// <summary>For the window, which has memory of its own to let go of.</summary>
    public static event Action? MemoryReleased;

    /// <summary>Tells all components that the window was minimised or covered by others, or came back.</summary>
    public static void Pause(bool paused)
    {
        if (Paused == paused) return;
        Paused = paused;
        foreach (Component component in Scenes.GetAll<Component>())
            if (component.Running) component.Pause(paused);
        if (paused) Store.Flush();
    }

    /// <summary>Ends the program; components hear of it at once.</summary>
    public static void Quit()
    {
        if (Quitting) return;
        Quitting = true;
        foreach (Component component in Scenes.GetAll<Component>())
            if (component.Running) component.Quit();
        Store.Flush();
    }

    /// <summary>Lets go of all pictures, most of which belong to screens that were left. What is still shown is made again.</summary>
    public static void ReleasePictures() => Atlas.Clear();

    /// <summary>
    /// Gives back all memory that nothing needs now. For moments when a tenth of a second doesn't show, such
    /// as the end of loading: what was only needed for that goes too.
    /// </summary>
    public static void ReleaseMemory()
    {
        Templates.ReleaseOld();
        Blit.UseAllBuffers();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        MemoryReleased?.Invoke();
    }

    internal static void Reset()
    {
        Paused = false;
        Quitting = false;
        FrameRate = 60;
        FullScreen = false;
        PointerVisible = true;
    }
}
