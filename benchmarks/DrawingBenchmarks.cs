/*
 * Times the engine's drawing against a plain sprite batch, then a screen at rest without a
 * graphics library, and prints both results next to their goals. Run opens one hidden window,
 * which CompareCrowds draws to. MeasureRest swaps Renderer.Device for a silent one and doesn't put
 * it back, so it has to come last. Each of them begins with Open, which clears the frames and
 * gives an empty canvas.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Desktop;
using Engine;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Benchmarks;

/// <summary>
/// Drawing, on its own: a graphics library is bound to the main thread, and the two sides of a comparison take turns,
/// frame by frame, so that whatever else the machine does slows both.
/// </summary>
static class DrawingBenchmarks
{
    /// <summary>
    /// A label such as "分数 10000" shows seven signs, as the space draws nothing. The plain side
    /// therefore draws 5000 + 200 * 7 = 6400 quads.
    /// </summary>
    const int c_Pictures = 5000, c_Labels = 200, c_Changing = 20, c_SignsInLabel = 7, c_Rounds = 300;

    public static void Run()
    {
        // The drivers are chosen when the window starts up, so both variables must be set before
        // it is made.
        Environment.SetEnvironmentVariable("SDL_VIDEODRIVER", "offscreen");
        Environment.SetEnvironmentVariable("ALSOFT_DRIVERS", "null");
        using Window window = new(Options.Read(["--shots", "."]));
        // One frame brings the graphics device to life, which the comparison needs for its batch
        // and its page.
        window.RunOneFrame();
        CompareCrowds(window);
        MeasureRest();
    }

    /// <summary>Mixed pictures and labels, next to a plain sprite batch of as many quads. The goal is at most 1.5 times its time.</summary>
    static void CompareCrowds(Window window)
    {
        SceneObject canvas = Open();
        string[] names = [.. Directory.GetFiles(Content.Folder("art/icons")).Order().Take(60).Select(static file => Path.GetFileNameWithoutExtension(file))];
        for (int i = 0; i < c_Pictures; i++) Place(canvas, i, 20).Add<Image>().Sprite = Sprites.Find(names[i % names.Length]);
        // Every 25th place, so that four labels of width 200 share a row and all 200 spread over
        // the same 50 rows as the pictures.
        Text[] labels = [.. Enumerable.Range(0, c_Labels).Select(i => Place(canvas, i * 25, 200).Add<Text>())];
        foreach (Text label in labels) label.Value = "分数 10000";
        int count = 0;

        using SpriteBatch batch = new(window.GraphicsDevice);
        using Texture2D page = new(window.GraphicsDevice, 2048, 2048);
        page.SetData(Enumerable.Repeat(0x40404040u, 2048 * 2048).ToArray());

        List<double> plain = [], own = [];
        for (int round = 0; round < c_Rounds; round++)
        {
            plain.Add(Time(() =>
            {
                window.Device.Begin(null, Color.Black);
                batch.Begin();
                for (int i = 0; i < c_Pictures; i++) batch.Draw(page, Place(i, 20, 20), Cut(i, 40, 40), Xna.Color.White);
                for (int i = 0; i < c_Labels * c_SignsInLabel; i++) batch.Draw(page, Place(i, 24, 30), Cut(i, 24, 30), Xna.Color.White);
                // By default a sprite batch only collects its quads and sends them off here, so
                // the end belongs inside the measured time.
                batch.End();
            }));
            // Presenting stays outside the measured time on both sides.
            Show(window);
            own.Add(Time(() =>
            {
                // The number stays between 10000 and 99999, so a label keeps its seven signs and
                // the count of quads holds.
                for (int i = 0; i < c_Changing; i++) labels[i].Value = string.Create(CultureInfo.InvariantCulture, $"分数 {10000 + count++ % 90000}");
                Frames.Step(1 / 60.0);
            }));
            Show(window);
        }
        Console.WriteLine($"{c_Pictures} pictures and {c_Labels} labels: {Median(own):0.00} ms, a plain sprite batch {Median(plain):0.00} ms, "
            + $"{Median(own) / Median(plain):0.00} times (at most 1.5)");
    }

    /// <summary>A screen where nothing happens, without the graphics library.</summary>
    static void MeasureRest()
    {
        Renderer.Device = new SilentDevice();
        SceneObject canvas = Open();
        for (int i = 0; i < 1000; i++) Place(canvas, i, 100).Add<Image>().Sprite = Sprites.Find("panel");
        Action frame = static () => Frames.Step(1 / 60.0);
        // Lets the first frames do their one-time work before anything is counted.
        for (int i = 0; i < 100; i++) frame();
        // Room for all rounds from the start: a list that grew would show up in the allocated
        // bytes.
        List<double> times = new(c_Rounds);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int round = 0; round < c_Rounds; round++) times.Add(Time(frame));
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Console.WriteLine($"1000 objects at rest: {Median(times):0.000} ms (at most 0.3), {allocated} bytes in {c_Rounds} frames");
    }

    static SceneObject Open()
    {
        Frames.Reset();
        SceneObject canvas = new("Canvas", Scenes.LoadBeside("Benchmark").Root);
        canvas.Add<Canvas>();
        return canvas;
    }

    /// <summary>
    /// A hundred to a row, 18 apart, with rows 20 apart. Index 250 is column 50 of row 2, at (0,
    /// -460).
    /// </summary>
    static SceneObject Place(SceneObject canvas, int index, float width) => new("Thing", canvas)
    {
        SizeDelta = new Vector2(width, 20),
        AnchoredPosition = new Vector2(index % 100 * 18 - 900, index / 100 * 20 - 500),
    };

    static Xna.Rectangle Place(int index, int width, int height) => new(index % 100 * 18, index / 100 * 20, width, height);
    /// <summary>
    /// Walks over a grid of 48 by 48 cells, so quads next to each other read different parts of the
    /// page. The last cell starts at 1974 and a cut of 40 ends at 2014, within the 2048 of the
    /// page.
    /// </summary>
    static Xna.Rectangle Cut(int index, int width, int height) => new(index % 48 * 42, index / 48 % 48 * 42, width, height);

    /// <summary>Hands the frame to the graphics library, as a window does.</summary>
    static void Show(Window window)
    {
        window.GraphicsDevice.SetRenderTarget(null);
        window.GraphicsDevice.Present();
    }

    static double Time(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>
    /// Of an even count this takes the upper of the two middle values: element 150 of 300. The list
    /// must not be empty.
    /// </summary>
    static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
