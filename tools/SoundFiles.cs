using System.Diagnostics;
using System.Globalization;
using Engine;

namespace Tools;

/// <summary>
/// Renders every sound to a .wav file in artifacts/sounds, to be listened to, and tells how loud each is, and how far it rises
/// above the music that hides it most. loudness.csv beside them has that for each piece.
/// </summary>
static class SoundFiles
{
    /// <summary>Seconds from which on a sound is music.</summary>
    const float c_Music = 30;

    static readonly string s_Folder = Path.GetFullPath(Path.Combine(Content.Root, "..", "artifacts", "sounds"));

    public static void Write()
    {
        Log.Written += static (_, text, _) => Console.WriteLine(text);
        Dictionary<string, Loudness> effects = [], music = [];
        Console.WriteLine($"{"sound",-34}{"seconds",8}{"LUFS",7}{"made in",9}");
        foreach (string name in Sounds.Names)
        {
            if (Sound.Find(name) is not { } sound) continue;
            Stopwatch watch = Stopwatch.StartNew();
            short[] samples = sound.Samples();
            long made = watch.ElapsedMilliseconds;
            Loudness loudness = (sound.Length > c_Music ? music : effects)[name] = new Loudness(samples);
            Console.WriteLine($"{name,-34}{sound.Length,8:0.00}{loudness.Whole,7:0.0}{made,6} ms");
            Files.Write(Path.Combine(s_Folder, name + ".wav"), WaveFile.Write(samples, 44100, 2));
        }
        Compare(effects, music);
    }

    static void Compare(Dictionary<string, Loudness> effects, Dictionary<string, Loudness> music)
    {
        List<string> lines = ["sound,LUFS," + string.Join(',', music.Keys)];
        Console.WriteLine($"\n{"sound",-34}{"rises by",9}  above");
        foreach ((string name, Loudness effect) in effects)
        {
            double[] above = [.. music.Values.Select(effect.Above)];
            Console.WriteLine($"{name,-34}{above.Min(),6:0} dB  {music.Keys.ElementAt(above.IndexOf(above.Min()))}");
            lines.Add(string.Join(',', above.Prepend(effect.Whole).Select(static value => value.ToString("0.0", CultureInfo.InvariantCulture)).Prepend(name)));
        }
        File.WriteAllLines(Path.Combine(s_Folder, "loudness.csv"), lines);
    }
}
