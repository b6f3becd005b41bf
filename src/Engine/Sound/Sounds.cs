using System.Xml;

namespace Engine;

/// <summary>Finds the sounds of content/sounds and keeps all sources going.</summary>
public static class Sounds
{
    /// <summary>Far more than anybody can tell apart. When it is reached, the new sound stays silent.</summary>
    const int c_MostVoices = 64;

    /// <summary>Seconds of music; more comes from a slip in a file.</summary>
    const int c_Longest = 600;

    static readonly Dictionary<string, Sound?> s_Known = [];
    static readonly List<SoundSource> s_Playing = [];
    static bool s_Broken;

    public static string Folder => Content.Folder("sounds");

    /// <summary>Of all that can be played. The folder "bands" has only instruments, for recipes to take over.</summary>
    public static IEnumerable<string> Names => Directory.EnumerateFiles(Folder, "*.*", SearchOption.AllDirectories)
        .Where(static file => Path.GetExtension(file) is ".xml" or ".wav")
        .Select(static file => Path.ChangeExtension(Path.GetRelativePath(Folder, file), null))
        .Where(static name => !name.StartsWith("bands", StringComparison.Ordinal)).Order(StringComparer.Ordinal);

    /// <summary>Holds every source; each goes on where it was.</summary>
    public static bool Paused
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (SoundSource source in s_Playing) source.PauseAll(value);
        }
    }

    /// <summary>The sound of a file NAME.xml or NAME.wav, or null. What is wrong in the file is told as a fault.</summary>
    public static Sound? Find(string name)
    {
        if (!s_Known.TryGetValue(name, out Sound? sound)) s_Known[name] = sound = Load(name);
        return sound;
    }

    internal static void Join(SoundSource source) => s_Playing.Add(source);
    internal static void Leave(SoundSource source) => s_Playing.Remove(source);

    internal static void Run()
    {
        if (Paused) return;
        for (int i = s_Playing.Count - 1; i >= 0; i--) s_Playing[i].Advance();
    }

    /// <summary>Null while the samples are being made, when nobody can hear them, and on a machine without sound.</summary>
    internal static IVoice? TakeVoice(Sound sound, bool loop)
    {
        if (s_Broken || !Renderer.Device.Visible || s_Playing.Count > c_MostVoices) return null;
        try { return sound.TakeVoice(loop); }
        catch (Exception error)
        {
            s_Broken = true;
            Log.Warning($"There will be no sound: {error.GetBaseException().Message}");
            return null;
        }
    }

    internal static void Reset()
    {
        foreach (Sound? sound in s_Known.Values) sound?.DropVoices();
        s_Known.Clear();
        Paused = s_Broken = false;
    }

    static Sound? Load(string name)
    {
        string recipe = Path.Combine(Folder, name + ".xml"), recording = Path.Combine(Folder, name + ".wav");
        try
        {
            if (File.Exists(recipe))
            {
                Recipe read = Recipe.Read(recipe);
                double length = read.Notes.Count == 0 ? 0 : Synthesiser.Length(read);
                if (length is not (> 0 and < c_Longest)) throw new InvalidDataException($"It should last up to {c_Longest} seconds, and lasts {length}.");
                return new Sound(name, (float)length, Synthesiser.Rate, 2, () => Synthesiser.Render(read));
            }
            if (!File.Exists(recording)) return null;
            (short[] samples, int rate, int channels) = WaveFile.Read(File.ReadAllBytes(recording));
            return new Sound(name, samples, rate, channels);
        }
        catch (RecipeException error) { DataFaults.Add(error.At, error.Message); }
        catch (Exception error) when (error is XmlException or FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            DataFaults.Add(File.Exists(recipe) ? recipe : recording, (error as XmlException)?.LineNumber ?? 1, error.Message);
        }
        return null;
    }
}
