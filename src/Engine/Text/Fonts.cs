using SkiaSharp;

namespace Engine;

/// <summary>The game's font, Noto Sans CJK SC, in two weights, and the installed ones that help out.</summary>
static class Fonts
{
    const string c_Family = "Noto Sans CJK SC";

    static readonly Lazy<FontFace> s_Regular = new(static () => Load("NotoSansCJK-Regular.ttc")), s_Bold = new(static () => Load("NotoSansCJK-Bold.ttc"));
    static List<FontFace>? s_Others;

    public static FontFace Regular => s_Regular.Value;
    public static FontFace Bold => s_Bold.Value;

    /// <summary>Every installed family, for characters that the game's font lacks; coloured emoji before plain ones.</summary>
    public static IReadOnlyList<FontFace> Others =>
        s_Others ??= [.. SKFontManager.Default.FontFamilies.OrderByDescending(IsEmoji).Select(static family => SKFontManager.Default.MatchFamily(family))
            .OfType<SKTypeface>().Select(static face => new FontFace(face))];

    static bool IsEmoji(string family) => family.Contains("Emoji", StringComparison.Ordinal);

    static FontFace Load(string file)
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders = [Content.Cache("fonts"), "/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts")];
        foreach (string folder in folders.Where(Directory.Exists))
            if (Directory.EnumerateFiles(folder, file, SearchOption.AllDirectories).FirstOrDefault() is { } path)
            {
                if (Open(path) is { } face) return new FontFace(face);
                // What lies in the game's own folder is fetched again at the next start.
                if (folder == folders[0]) Files.SetAside(path, "it is no font");
            }
        Log.Warning($"The font {c_Family} is missing: texts will look different.");
        return new FontFace(SKFontManager.Default.MatchFamily(c_Family) ?? SKTypeface.Default);
    }

    /// <summary>The file holds the same font for several countries, which write some characters differently.</summary>
    static SKTypeface? Open(string path)
    {
        for (int index = 0; SKTypeface.FromFile(path, index) is { } face; index++)
        {
            if (face.FamilyName == c_Family) return face;
            face.Dispose();
        }
        return null;
    }
}
