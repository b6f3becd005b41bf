using SkiaSharp;

namespace Engine;

/// <summary>The game's font, Noto Sans CJK SC, in two weights, and the installed ones that are its fallbacks.</summary>
static class Fonts
{
    const string c_Family = "Noto Sans CJK SC";

    static readonly Lazy<FontFace> s_Regular = new(static () => Load("NotoSansCJK-Regular.ttc", SKFontStyle.Normal));
    static readonly Lazy<FontFace> s_Bold = new(static () => Load("NotoSansCJK-Bold.ttc", SKFontStyle.Bold));

    /// <summary>Lists all fonts when it is first asked, which can take seconds.</summary>
    static readonly Lazy<SKFontManager> s_Installed = new(SKFontManager.CreateDefault);

    /// <summary>
    /// Skia's usual font manager would begin with the same list, which the system's fontconfig makes, before the first drawing. It only needs to open
    /// files, so fontconfig is led to a folder without settings meanwhile, and finds nothing.
    /// </summary>
    static Fonts()
    {
        const string Settings = "FONTCONFIG_FILE";
        string usual = Environment.GetEnvironmentVariable(Settings) ?? "fonts.conf";
        LibrarySettings.Set(Settings, Content.Root);
        _ = SKFontManager.Default;
        LibrarySettings.Set(Settings, usual);
    }

    public static FontFace Regular => s_Regular.Value;
    public static FontFace Bold => s_Bold.Value;

    /// <summary>An installed font that has a character which the game's own lacks, coloured emoji before plain ones. No frame may wait for it.</summary>
    public static SKTypeface? With(int rune) => s_Installed.Value.MatchCharacter("emoji", rune) ?? s_Installed.Value.MatchCharacter(rune);

    static FontFace Load(string file, SKFontStyle style)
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
        // Elsewhere, or in a file of another name.
        if (s_Installed.Value.MatchFamily(c_Family, style) is { } installed) return new FontFace(installed);
        Log.Warning($"The font {c_Family} is missing: texts will look different.");
        return new FontFace(s_Installed.Value.MatchFamily(null!, style) ?? SKTypeface.Empty);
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
