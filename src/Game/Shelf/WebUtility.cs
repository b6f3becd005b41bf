namespace Game;

public static class WebUtility
{
    public static string UrlEncode(string text) => System.Net.WebUtility.UrlEncode(text);

    /// <summary>The two halves that write a character above U+FFFF.</summary>
    public static string ConvertSmpToUtf16(int smpChar) => char.ConvertFromUtf32(smpChar);
}
