using Engine;

namespace Desktop;

/// <summary>Writes pictures of screens without showing a window.</summary>
static class Shots
{
    public static int Take(Window window, Options options)
    {
        window.RunOneFrame();
        Directory.CreateDirectory(options.Shots!);
        foreach (string name in options.Names) Take(window.Device, Path.Combine(options.Shots!, name + ".png"));
        return 0;
    }

    static void Take(MonoDevice device, string file)
    {
        for (int frame = 0; frame < 60; frame++) Frames.Step(1 / 60.0);
        var (width, height) = device.Screen;
        File.WriteAllBytes(file, Pictures.Png(new Picture(width, height, device.Screenshot())));
        Console.WriteLine(file);
    }
}
