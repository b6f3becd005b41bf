namespace Engine;

/// <summary>Draws what the cameras see, then the canvases.</summary>
public static class Renderer
{
    public static IDevice Device { get; set; } = new SilentDevice();

    internal static void Join(Graphic graphic) { }
    internal static void Leave(Graphic graphic) { }
    internal static void Changed(Graphic graphic) { }
    internal static void OrderChanged() { }
    internal static void Draw() { }
}
