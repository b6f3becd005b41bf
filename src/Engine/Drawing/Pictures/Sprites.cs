using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The game's drawings by name, which is the file's name without folder and extension.</summary>
public static class Sprites
{
    static Dictionary<string, string> s_Files = Index(Content.Folder("art"));
    static readonly Dictionary<string, Sprite> s_Found = [];

    /// <summary>Ends with the coloured one, which may be a downloaded picture.</summary>
    static readonly ConditionalWeakTable<Sprite, Sprite> s_Grey = [];

    /// <summary>Keeps drawings as pixels, in each size that was asked for.</summary>
    public static string Cache => Art.Folder;

    public static bool Has(string name) => s_Files.ContainsKey(name);

    /// <summary>A drawing's pixels at its own size, for use outside the scenes. Any thread may ask.</summary>
    public static Picture Render(string name) => Art.Render(s_Files[name], 1);

    /// <summary>Takes the pictures of a further folder, before those of the same name that were there.</summary>
    public static void AddFolder(string folder)
    {
        foreach (var (name, file) in Index(folder))
        {
            s_Files[name] = file;
            s_Found.Remove(name);
        }
    }

    /// <summary>Goes back to the pictures that were there before <see cref="AddFolder"/>.</summary>
    public static void Restore()
    {
        Dictionary<string, string> own = Index(Content.Folder("art"));
        foreach (var (name, file) in s_Files)
            if (own.GetValueOrDefault(name) != file) s_Found.Remove(name);
        s_Files = own;
    }

    /// <summary>Never null: in place of a missing or damaged picture a neutral one is shown, and the fault is logged once.</summary>
    public static Sprite Find(string name)
    {
        if (!s_Found.TryGetValue(name, out Sprite? sprite)) s_Found[name] = sprite = Load(name);
        return sprite;
    }

    /// <summary>A picture of a folder that replaces nothing here; null where it has none of that name.</summary>
    public static Sprite? Read(string folder, string name) => Index(folder).TryGetValue(name, out string? file) ? Load(name, file) : null;

    /// <summary>Tries to draw every drawing, and says what is wrong with each that fails or shows nothing.</summary>
    public static List<string> Faults() =>
        [.. s_Files.Values.Distinct().AsParallel()
            .Select(static file => Art.Fault(file) is { } fault ? $"{DataFaults.Shown(file)}: {fault}" : null).OfType<string>()];

    /// <summary>The same sprite without colour.</summary>
    public static Sprite Grey(Sprite sprite) => s_Grey.GetValue(sprite, static sprite =>
        new Sprite(sprite.Name, sprite.Size, scale => sprite.Render(scale).ToGrey())
        { Border = sprite.Border, Pivot = sprite.Pivot, Soft = sprite.Soft, AnyThread = sprite.AnyThread });

    static Dictionary<string, string> Index(string folder)
    {
        Dictionary<string, string> files = [];
        if (!Directory.Exists(folder)) return files;
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (Path.GetExtension(file) is ".svg" or ".png" or ".jpg") files[Path.GetFileNameWithoutExtension(file)] = file;
        string further = Path.Combine(folder, "names.txt");
        if (File.Exists(further))
            foreach (string line in File.ReadLines(further))
                if (line.Split(' ') is [string name, string drawing] && files.TryGetValue(drawing, out string? file)) files[name] = file;
        return files;
    }

    static Sprite Load(string name)
    {
        if (s_Files.TryGetValue(name, out string? file)) return Load(name, file);
        Log.Error($"There is no picture \"{name}\".");
        return Neutral(name);
    }

    static Sprite Load(string name, string file)
    {
        try
        {
            ArtFacts facts = Art.ReadFacts(file);
            return new Sprite(name, facts.Size, scale => Render(file, scale))
            { Border = facts.Border, Pivot = facts.Pivot, Soft = facts.Soft, AnyThread = true, Large = new(() => LargeOf(name, file, facts)) };
        }
        catch (Exception error)
        {
            Log.Exception(error, file);
            return Neutral(name);
        }
    }

    /// <summary>What stretches has its outline between its borders, and light has none.</summary>
    static Sprite? LargeOf(string name, string file, ArtFacts facts)
    {
        string large = $"{name}-large";
        if (Has(large)) return Find(large) is var own && own.Size.X * facts.Size.Y == own.Size.Y * facts.Size.X ? own : null;
        return facts.Soft || facts.Border != Vector4.Zero ? null
            : new Sprite(large, facts.Size, scale => Render(file, scale, fine: true)) { Pivot = facts.Pivot, AnyThread = true };
    }

    static Picture Render(string file, float scale, bool fine = false)
    {
        try { return Art.Render(file, scale * Renderer.Density, fine); }
        catch (Exception error)
        {
            Log.Exception(error, file);
            return Plain();
        }
    }

    static Sprite Neutral(string name) => new(name, new Vector2(96), _ => Plain());

    static Picture Plain()
    {
        Picture picture = new(8, 8);
        Array.Fill(picture.Pixels, Vertex.Pack(new Color(.85f, .81f, .75f)));
        return picture;
    }
}
