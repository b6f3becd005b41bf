using System.Globalization;

namespace Game;

/// <summary>The number on a Chinese identity card (GB 11643): 18 characters, or 15 on the older cards.</summary>
public static class IdentityNumber
{
    const int c_AdultAge = 18;
    const string c_CheckCharacters = "10X98765432";

    public static bool IsValid(string id) => id.Length is 15 or 18 && id.Take(17).All(char.IsAsciiDigit) && IsRegion(int.Parse(id[..2])) && Birthday(id) != null
        && (id.Length == 15 || char.ToUpperInvariant(id[^1]) == CheckCharacter(id));

    public static DateTime? Birthday(string id) => id.Length is 15 or 18 && (id.Length == 18 ? "yyyyMMdd" : "yyMMdd") is var format
        && DateTime.TryParseExact(id.AsSpan(6, format.Length), format, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime day) ? day : null;

    /// <summary>The day of the month doesn't count.</summary>
    public static bool IsAdult(string id, DateTime today) => Birthday(id) is { } born && Month(today) - Month(born) >= c_AdultAge * 12;

    /// <summary>Counts months since the year 0.</summary>
    public static int Month(DateTime date) => date.Year * 12 + date.Month - 1;

    static bool IsRegion(int code) =>
        code is >= 11 and <= 15 or >= 21 and <= 23 or >= 31 and <= 37 or >= 41 and <= 46 or >= 50 and <= 54 or >= 61 and <= 65 or 71 or 81 or 82 or 91;

    /// <summary>ISO 7064, MOD 11-2.</summary>
    static char CheckCharacter(string id) => c_CheckCharacters[id.Take(17).Aggregate(0, static (sum, digit) => (sum + digit - '0') * 2 % 11)];
}
