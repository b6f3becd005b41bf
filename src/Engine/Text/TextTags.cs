using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>A character, or a picture that stands in its place, with what the tags around it ask for.</summary>
struct TextSign
{
    public int Rune;

    /// <summary>Where it stands in the text as it was written.</summary>
    public int Source;
    public float Size;
    public bool Bold, Italic;
    public Color? Color;
    public Sprite? Picture;
}

/// <summary>Reads tags: color, size, b, i and sprite, with or without quotes around their values. Anything else stays as it is written.</summary>
static partial class TextTags
{
    static readonly Dictionary<string, Color> s_Names = new()
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["red"] = Color.FromRgba(0xFF0000FF), ["green"] = Color.FromRgba(0x008000FF),
        ["lime"] = Color.FromRgba(0x00FF00FF), ["blue"] = Color.FromRgba(0x0000FFFF), ["yellow"] = Color.FromRgba(0xFFFF00FF),
        ["orange"] = Color.FromRgba(0xFFA500FF), ["purple"] = Color.FromRgba(0x800080FF), ["grey"] = Color.FromRgba(0x808080FF),
        ["cyan"] = Color.FromRgba(0x00FFFFFF), ["brown"] = Color.FromRgba(0xA52A2AFF),
    };

    [GeneratedRegex("""\G<(?:(?<name>color|size|sprite)=(?<quote>["']?)(?<value>[^<>"']*)\k<quote>|(?<name>b|i)|/(?<end>color|size|b|i))>""")]
    private static partial Regex Tag();

    [GeneratedRegex(@"\G\[[A-Za-z0-9]+\]")]
    private static partial Regex PictureWord();

    public static void Read(string text, in TextStyle style, List<TextSign> signs)
    {
        signs.Clear();
        TextSign now = new() { Size = style.Size, Bold = style.Bold, Italic = style.Italic };
        Stack<TextSign>? outer = null;
        int at = 0;
        while (at < text.Length)
        {
            now.Source = at;
            if (style.Rich && text[at] == '<' && Tag().Match(text, at) is { Success: true } tag && Follow(tag, ref now, ref outer, signs))
            {
                at += tag.Length;
                continue;
            }
            if (PictureAt(text, at, style) is var (picture, word))
            {
                signs.Add(now with { Picture = picture });
                at += word;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(at), out Rune rune, out int length);
            at += length;
            if (rune.Value != '\r') signs.Add(now with { Rune = rune.Value });
        }
    }

    /// <summary>The picture that stands in the place of a word in square brackets, and the length of the word.</summary>
    public static (Sprite Picture, int Length)? PictureAt(string text, int at, in TextStyle style) =>
        text[at] == '[' && style.Pictures != null && PictureWord().Match(text, at) is { Success: true } word
            && style.Pictures(word.Value) is { } picture ? (picture, word.Length) : null;

    static bool Follow(Match tag, ref TextSign now, ref Stack<TextSign>? outer, List<TextSign> signs)
    {
        string name = tag.Groups["name"].Value, value = tag.Groups["value"].Value;
        if (tag.Groups["end"].Success)
        {
            // The end of a tag that was never opened is just left out.
            if (outer is { Count: > 0 }) now = outer.Pop() with { Source = now.Source };
            return true;
        }
        if (name == "sprite")
        {
            signs.Add(now with { Picture = Sprites.Find(value) });
            return true;
        }
        TextSign inner = now;
        if (name == "b") inner.Bold = true;
        else if (name == "i") inner.Italic = true;
        else if (name == "size" && float.TryParse(value, CultureInfo.InvariantCulture, out float size)) inner.Size = Math.Clamp(size, 1, 500);
        else if (name == "color" && (s_Names.TryGetValue(value, out Color color) || Color.TryParse(value, out color))) inner.Color = color;
        else return false;
        (outer ??= new()).Push(now);
        now = inner;
        return true;
    }
}
