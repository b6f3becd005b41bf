using System.Globalization;
using Engine;
using Game;

namespace Desktop;

/// <summary>Writes pictures of screens and matches without showing a window.</summary>
static class Shots
{
    /// <summary>Long enough for entrances to end.</summary>
    const int c_Frames = 60;
    const int c_LongestOpening = 1800, c_PicturesPerSheet = 6;

    static int s_Missing;

    public static int Take(Window window, Options options)
    {
        window.RunOneFrame();
        Directory.CreateDirectory(options.Shots!);
        window.Device.Unwatched = true;
        ILGameRuntimeSP.StepWithFrames = true;
        DateTime begun = DateTime.UtcNow;
        Clock.Utc = () => begun.AddSeconds(Clock.RealTime);
        List<string> files = options.Match is { } match ? TakeMatch(window.Device, options, match) : TakeScreens(window.Device, options);
        if (options.Sheet) SaveSheets(files, options.Shots!);
        return s_Missing;
    }

    static List<string> TakeScreens(MonoDevice device, Options options)
    {
        s_Missing = options.Names.Count(static name => !Stage.Has(name));
        List<string> files = [];
        string? player = "stage";
        // Who founds a guild has left one for good, and would have no pages of it to show.
        foreach (string view in Stage.Views(options.Names).OrderBy(static view => view.StartsWith(nameof(CreateUnionSystemUI), StringComparison.Ordinal)))
        {
            // A match server leads its players back to the match that they left.
            string? match = ScreenStage.MatchOf(view);
            ScreenStage stage = ScreenStage.Show(view, match == null ? player : $"stage {match}");
            for (int frame = 0; stage.Screen == null && frame < c_LongestOpening; frame++) Step(1);
            if (stage.Screen == null)
            {
                Console.Error.WriteLine($"{view} doesn't open.");
                s_Missing++;
            }
            else
            {
                Step(c_Frames);
                files.Add(Save(device, Path.Combine(options.Shots!, view + ".png")));
            }
            // A state may have changed what the client knows of the player; logging in again forgets it.
            player = view.Contains('.') || match != null ? "stage" : null;
            Stage.Clear();
            device.Present();
        }
        return files;
    }

    /// <summary>Plays a match with the computer at the wheel; each name is a second of it.</summary>
    static List<string> TakeMatch(MonoDevice device, Options options, string match)
    {
        List<string> files = [];
        Stage.Play(match);
        for (int frame = 0; InGameScene.Inst == null && frame < c_LongestOpening; frame++) Step(1);
        if (InGameScene.Inst is { } scene) scene.Owner.Add<SteeringBot>();
        else
        {
            Console.Error.WriteLine($"The match {match} doesn't begin.");
            s_Missing++;
            return files;
        }
        double begun = Clock.RealTime;
        foreach (string second in options.Names)
        {
            while (Clock.RealTime < begun + float.Parse(second, CultureInfo.InvariantCulture)) Step(1);
            files.Add(Save(device, Path.Combine(options.Shots!, $"match-{match}-{second}.png")));
        }
        return files;
    }

    /// <summary>Time only passes while no server is being asked.</summary>
    static void Step(int frames)
    {
        for (int frame = 0; frame < frames; frame++)
        {
            Engine.Frames.Step(1 / 60.0);
            for (; ScreenStage.IsWaitingForServers; Thread.Sleep(1)) Engine.Frames.Step(0);
        }
    }

    static string Save(MonoDevice device, string file)
    {
        device.Unwatched = false;
        Step(1);
        var (width, height) = device.Screen;
        File.WriteAllBytes(file, Pictures.Png(new Picture(width, height, device.Screenshot())));
        device.Unwatched = true;
        Console.WriteLine(file);
        return file;
    }

    static void SaveSheets(List<string> files, string folder)
    {
        foreach ((int index, string[] chunk) in files.Chunk(c_PicturesPerSheet).Index())
        {
            string sheet = Path.Combine(folder, $"sheet-{index + 1}.png");
            File.WriteAllBytes(sheet, Pictures.Png(Sheet.Of([.. chunk.Select(static file =>
                (Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file)))])));
            Console.WriteLine(sheet);
        }
    }
}
