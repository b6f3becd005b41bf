namespace Engine;

/// <summary>The tones that a page is painted in: a line of the file hues.txt among the drawings.</summary>
/// <param name="Top">The sky at its upper edge; <paramref name="Middle"/> and <paramref name="Low"/> follow down to the horizon.</param>
/// <param name="Middle">The sky half way down.</param>
/// <param name="Low">The sky at the horizon.</param>
/// <param name="Glow">The light behind what matters most.</param>
/// <param name="Land">What lies below the horizon.</param>
/// <param name="Deep">The darkest tone, for plates and outlines under white text.</param>
/// <param name="Ink">The outline of lettering.</param>
public sealed record Hue(Color Top, Color Middle, Color Low, Color Glow, Color Land, Color Deep, Color Ink)
{
    static readonly Lazy<Dictionary<string, Hue>> s_All = new(Read);

    public static Hue? Find(string name) => s_All.Value.GetValueOrDefault(name);

    /// <summary>That of the nearest backdrop on the object or above it.</summary>
    public static Hue? Of(SceneObject? at)
    {
        for (; at != null; at = at.Parent)
            if (at.Get<Backdrop>()?.Hue is { } hue) return hue;
        return null;
    }

    static Dictionary<string, Hue> Read()
    {
        string path = Path.Combine(Content.Folder("art"), "hues.txt");
        string[] lines = File.ReadAllLines(path);
        Dictionary<string, Hue> hues = [];
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [not "#" and string name, .. string[] words]) continue;
            List<Color> tones = [];
            foreach (string word in words)
                if (Color.TryParse(word, out Color tone)) tones.Add(tone);
            if (tones is [var top, var middle, var low, var glow, var land, var deep, var ink]) hues[name] = new(top, middle, low, glow, land, deep, ink);
            else DataFaults.Add(path, i + 1, $"{name} needs seven colours");
        }
        return hues;
    }
}
