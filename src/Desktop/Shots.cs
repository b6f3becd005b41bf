using System.Globalization;
using Engine;
using Game;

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
        window.Device.Unwatched = true;
        if (options.Match is { } match) return TakeMatch(window.Device, options, match);
        int missing = 0;
        foreach (string name in options.Names.Count > 0 ? options.Names : Stage.Screens)
        {
            if (Stage.Show(name))
            {
                Step(Frames);
                Save(window.Device, Path.Combine(options.Shots!, name + ".png"));
            }
            else missing++;
            Stage.Clear();
        }
        return missing;
    }

    /// <summary>Plays a match with the computer at the wheel; each name is a second of it.</summary>
    static int TakeMatch(MonoDevice device, Options options, string match)
    {
        ILGameRuntimeSP.StepWithFrames = true;
        Stage.Play(match);
        while (InGameSceneSP.Inst == null) Step(1);
        InGameSceneSP.Inst.Settings.m_ServerParams.testing = true;
        float begun = Clock.RealTime;
        foreach (string second in options.Names)
        {
            while (Clock.RealTime < begun + float.Parse(second, CultureInfo.InvariantCulture)) Step(1);
            Save(device, Path.Combine(options.Shots!, $"match-{match}-{second}.png"));
        }
        return 0;
    }

    /// <summary>Time only passes while no server is being asked.</summary>
    static void Step(int frames)
    {
        for (int frame = 0; frame < frames; frame++)
        {
            Engine.Frames.Step(1 / 60.0);
            for (; WebRequest.RunningCount > 0; Thread.Sleep(1)) Engine.Frames.Step(0);
        }
    }

    static void Save(MonoDevice device, string file)
    {
        device.Unwatched = false;
        Step(1);
        var (width, height) = device.Screen;
        File.WriteAllBytes(file, Pictures.Png(new Picture(width, height, device.Screenshot())));
        device.Unwatched = true;
        Console.WriteLine(file);
    }
}
