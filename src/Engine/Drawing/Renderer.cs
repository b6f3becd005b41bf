using System.Numerics;

namespace Engine;

/// <summary>Draws what the cameras see, then the canvases.</summary>
public static class Renderer
{
    static readonly List<Camera> s_Cameras = [];
    static readonly List<Canvas> s_Canvases = [];
    static bool s_Ordered = true;
    static int s_Width;
    static double s_ResizedAt = double.NegativeInfinity;

    /// <summary>Pictures and glyphs move along to another device; textures that others made belong to the one that made them.</summary>
    public static IDevice Device
    {
        get;
        set
        {
            if (field == value) return;
            Atlas.Clear(spares: 0);
            field = value;
        }
    } = new SilentDevice();

    /// <summary>Opens the fonts on another thread, while a window comes up for example. Else the first text waits for them.</summary>
    public static void Prepare() => Task.Run(static () => (Fonts.Regular, Fonts.Bold));

    /// <summary>Pixels for each canvas unit, at which pictures and glyphs are made.</summary>
    public static float Density { get; private set; } = 1;

    /// <summary>Counts the changes of what stands in the scenes outside of canvases.</summary>
    internal static int Regrouping { get; private set; }

    /// <summary>Something at or below this object was added, removed, switched, reordered or shaded differently.</summary>
    public static void Regroup(SceneObject at)
    {
        if (Canvas.Of(at) is { } canvas) canvas.Regrouped = true;
        else Regrouping++;
    }

    internal static void Add(Camera camera)
    {
        s_Cameras.Add(camera);
        s_Ordered = false;
    }

    internal static void Add(Canvas canvas)
    {
        s_Canvases.Add(canvas);
        s_Ordered = false;
    }

    internal static void Remove(Camera camera) => s_Cameras.Remove(camera);
    internal static void Remove(Canvas canvas) => s_Canvases.Remove(canvas);
    internal static void Reorder() => s_Ordered = false;

    internal static void Draw()
    {
        if (!s_Ordered) Sort();
        if (Application.Paused)
        {
            TextureBudget.Run();
            return;
        }
        FollowScreen();
        Atlas.Tidy();
        Device.Begin(null, Color.Black);
        foreach (Camera camera in s_Cameras) camera.Draw();
        Device.Begin(null, null);
        DrawCanvases(null);
        TextureBudget.Run();
    }

    /// <summary>A device can't show a frame that ended with drawing into a picture, as one may while nobody sees the window.</summary>
    internal static void ReturnToWindow() => Device.Begin(null, null);

    /// <summary>Draws the canvases of one camera, or with none those that cover the screen.</summary>
    internal static void DrawCanvases(Camera? camera)
    {
        for (int i = 0; i < s_Canvases.Count; i++)
            if (s_Canvases[i].Camera == camera && s_Canvases[i].IsRoot) s_Canvases[i].Draw();
    }

    /// <summary>Makes pictures and glyphs anew for a screen of another width, once nobody drags it any more.</summary>
    static void FollowScreen()
    {
        const float Calm = .2f;
        int width = Device.Screen.Width;
        if (width != s_Width)
        {
            if (s_Width != 0) s_ResizedAt = Clock.RealTime;
            s_Width = width;
        }
        float density = width / Canvas.Width;
        if (density == Density || density <= 0 || Clock.RealTime - s_ResizedAt < Calm) return;
        Density = density;
        Atlas.Clear();
    }

    /// <summary>The topmost graphic of a canvas that catches a pointer at this point of the screen.</summary>
    internal static Graphic? Hit(Vector2 screenPoint)
    {
        for (int pass = 0; pass < 2; pass++)
            for (int i = s_Canvases.Count - 1; i >= 0; i--)
                if (s_Canvases[i] is { IsRoot: true } canvas && canvas.Camera == null == (pass == 0) && canvas.Hit(screenPoint) is { } found)
                    return found;
        return null;
    }

    static void Sort()
    {
        s_Ordered = true;
        Sort(s_Cameras, static camera => camera.Depth);
        Sort(s_Canvases, static canvas => canvas.Order);
    }

    static void Sort<T>(List<T> items, Func<T, float> key)
    {
        // A stable sort: what joined first is drawn first.
        T[] sorted = [.. items.OrderBy(key)];
        items.Clear();
        items.AddRange(sorted);
    }
}
