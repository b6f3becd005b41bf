using Engine;

namespace Desktop;

/// <summary>Writes pictures of screens without showing a window.</summary>
static class Shots
{
    /// <summary>Long enough for entrances to end.</summary>
    const int Frames = 90;

    public static int Take(Window window, Options options)
    {
        window.RunOneFrame();
        Directory.CreateDirectory(options.Shots!);
        int missing = 0;
        foreach (string name in options.Names.Count > 0 ? options.Names : Stage.Screens)
        {
            if (Stage.Show(name)) Save(window.Device, Path.Combine(options.Shots!, name + ".png"));
            else missing++;
            Stage.Clear();
        }
        return missing;
    }

    static void Save(MonoDevice device, string file)
    {
        for (int frame = 0; frame < Frames; frame++)
        {
            Engine.Frames.Step(1 / 60.0);
            // Time only passes while no server is being asked.
            for (; WebRequest.RunningCount > 0; Thread.Sleep(1)) Engine.Frames.Step(0);
        }
        var (width, height) = device.Screen;
        File.WriteAllBytes(file, Pictures.Png(new Picture(width, height, device.Screenshot())));
        Console.WriteLine(file);
    }
}
