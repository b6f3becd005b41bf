using System.Text.RegularExpressions;

namespace Game;

/// <summary>What a server sent where no record could be made of it.</summary>
public static partial class ServerText
{
    const int c_Longest = 160;

    /// <summary>The beginning of a text without anything that may be a key, fit for the screen and the log.</summary>
    public static string Excerpt(string text) => text.Length > c_Longest ? Secret().Replace(text[..c_Longest], "***") + "…" : Secret().Replace(text, "***");

    // What follows a telling name, and any long run of letters and digits.
    [GeneratedRegex("""(?<=(key|sign|token|openid|password|phone)\w*["'\\\s]*[:=>]["'\\\s]*)[^"'\\\s,&<}]+|[A-Za-z0-9+/=_-]{24,}""", RegexOptions.IgnoreCase)]
    private static partial Regex Secret();
}
