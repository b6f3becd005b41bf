using System.Text;

namespace Engine;

/// <summary>Where a line may end: between Chinese characters, but not before a closing mark or after an opening one; words of letters stay whole.</summary>
static class LineBreaks
{
    const string c_NeverFirst = "，。、；：？！）】》」』〉〕”’…—·～％%,.;:?!)]}°℃", c_NeverLast = "（【《「『〈〔“‘([{￥¥$#@", c_Pauses = "，。；：！？";

    /// <summary>Neighbours within a word that stays whole. Chinese has no spaces, so the words are listed in a file of the texts.</summary>
    static readonly Lazy<HashSet<(int, int)>> s_Joined = new(static () =>
    {
        string words = Path.Combine(Content.Folder("texts"), "Words.txt");
        return File.Exists(words) ? [.. File.ReadLines(words).SelectMany(static word => word.Zip(word.Skip(1), static (a, b) => ((int)a, (int)b)))] : [];
    });

    public static bool IsAllowed(int before, int after)
    {
        if (after == ' ') return false;
        if (before == ' ') return true;
        if (Contains(c_NeverFirst, after) || Contains(c_NeverLast, before)) return false;
        return before == '-' || (IsWide(before) || IsWide(after)) && !s_Joined.Value.Contains((before, after));
    }

    public static bool IsPause(int rune) => Contains(c_Pauses, rune);

    /// <summary>Whether a reader would choose to end a line here: at a pause, or before a number with its unit.</summary>
    public static bool IsGood(int before, int after) => IsAllowed(before, after) && (IsPause(before) || IsWide(before) && after is >= '0' and <= '9');

    /// <summary>Chinese, Japanese and Korean signs and pictures; 0 stands for a picture inside the text.</summary>
    static bool IsWide(int rune) => rune is 0 or >= 0x2E80;

    static bool Contains(string marks, int rune) => Rune.IsValid(rune) && rune <= char.MaxValue && marks.Contains((char)rune);
}
