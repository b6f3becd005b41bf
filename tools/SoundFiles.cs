using System.Diagnostics;
using Engine;

namespace Tools;

/// <summary>Renders every sound to a .wav file in artifacts/sounds, to be listened to, and tells how loud each is.</summary>
static class SoundFiles
{
    public static void Write()
    {
        string folder = Path.Combine(Content.Root, "..", "artifacts", "sounds");
        Log.Written += static (_, text, _) => Console.WriteLine(text);
        Console.WriteLine($"{"sound",-34}{"seconds",8}{"peak",7}{"loudness",10}{"made in",9}");
        foreach (string name in Sounds.Names)
        {
            if (Sound.Find(name) is not { } sound) continue;
            Stopwatch watch = Stopwatch.StartNew();
            short[] samples = sound.Samples();
            double loudness = Math.Sqrt(samples.Average(static sample => (double)sample * sample)) / short.MaxValue;
            Console.WriteLine($"{name,-34}{sound.Length,8:0.00}{samples.Max(static sample => Math.Abs((float)sample)) / short.MaxValue,7:0.00}"
                + $"{20 * Math.Log10(loudness),7:0.0} dB{watch.ElapsedMilliseconds,6} ms");
            Files.Write(Path.GetFullPath(Path.Combine(folder, name + ".wav")), WaveFile.Write(samples, 44100, 2));
        }
    }
}
