using System.Runtime.InteropServices;
using Desktop;
using Engine;
using Game;

namespace Benchmarks;

static partial class PlayingBenchmarks
{
    const int c_ThreadProcessorTime = 3;

    [StructLayout(LayoutKind.Sequential)]
    struct Timespec
    {
        public long Seconds, Nanoseconds;
    }

    /// <summary>
    /// The lobby at rest may take 1 ms a frame. A page with all its scenery must be whole in 100 ms once its drawings are in the cache,
    /// and stall no frame for more than 50 ms while they are not: give XDG_CACHE_HOME an empty folder to see that.
    /// </summary>
    public static void RunPages(string[] names) => InLobby(window =>
    {
        RenderBudget.PerFrame = Window.DrawingTime;
        ResourcePrefabsManager.ReadBehindDoors();
        // A graphics driver gets ready with the first picture, which a player has seen by now.
        window.Device.Unwatched = false;
        Watch(window, 3);
        window.Device.Unwatched = true;
        Console.WriteLine($"The lobby at rest: {Watch(window, 300).Order().ElementAt(150):0.00} ms a frame (at most 1)");
        foreach (string name in names.Length > 0 ? names : ["KitEvent", "KitDraw", "KitStore", "KitPeople"])
        {
            double pressed = s_Watch.Elapsed.TotalMilliseconds, worked = ProcessorTime();
            UILobby.Current!.GoToPage(Templates.Find(name)!.Get<UIPage>());
            double made = s_Watch.Elapsed.TotalMilliseconds - pressed;
            List<double> frames = [];
            do frames.AddRange(Watch(window, 1));
            while (!RenderBudget.Whole || frames.Count < 2);
            Console.WriteLine($"{name}: made in {made:0} ms, whole after {s_Watch.Elapsed.TotalMilliseconds - pressed:0} ms, in which the game worked "
                + $"{ProcessorTime() - worked:0} ms, longest frame {frames.Max():0} ms, then {Watch(window, 120).Order().ElementAt(60):0.00} ms a frame");
            UILobby.Current.GoBack();
            Watch(window, 30);
        }
    });

    /// <summary>What this thread has had of the processor, in milliseconds: on a busy machine more telling than the clock.</summary>
    static double ProcessorTime() => clock_gettime(c_ThreadProcessorTime, out Timespec time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : 0;

    [DllImport("libc")] static extern int clock_gettime(int clock, out Timespec time);

    /// <summary>The game's own work in each of so many frames, in milliseconds.</summary>
    static List<double> Watch(Window window, int frames)
    {
        List<double> times = [];
        bool first = true;
        FramesUntil(window, () =>
        {
            if (!first) times.Add(s_LastWork * 1000);
            first = false;
            return times.Count == frames;
        });
        return times;
    }
}
