/*
 * Shortens amounts for display, spells small numbers in Chinese numerals, and cleans or cuts text
 * for the screens. The FormatAmount overloads end in the one for long, which takes off the sign;
 * FormatAmountInternal then scales the number, and FourDigits and RemoveUselessZeroInDecimal write
 * it. Unit words and numerals come from Localization, so they are empty until its texts are
 * loaded.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Numbers as the screens write them, and texts of players and servers made fit to show.</summary>
public static partial class StringUtility
{
    public const string no_breaking_space = "\u00A0";

    /// <summary>
    /// The index is the digit. Each read builds the array anew from the present texts.
    /// </summary>
    public static string[] CharNum =>
    [
        Localization.Zero, Localization.One, Localization.Two, Localization.Three, Localization.Four,
        Localization.Five, Localization.Six, Localization.Seven, Localization.Eight, Localization.Nine,
    ];

    public static string[] CharUnit => ["", Localization.Ten];

    public static bool KeepUselessZero;

    public static string FormatAmount(int amount) => FormatAmount((long)amount);
    /// <summary>
    /// The cast drops the fraction, so 0.9 becomes 0 and -0.9 loses its sign too.
    /// </summary>
    public static string FormatAmount(float amount) => FormatAmount((long)amount);
    public static string FormatAmount(double amount) => FormatAmount((long)amount);
    /// <summary>
    /// Negating long.MinValue would overflow, so long.MaxValue is written in its place.
    /// </summary>
    public static string FormatAmount(long amount) =>
        amount < 0 ? "-" + FormatAmountInternal(amount == long.MinValue ? long.MaxValue : -amount) : FormatAmountInternal(amount);

    public static string FormatAmountX(int amount) => "x" + FormatAmount(amount);
    public static string FormatAmountX(float amount) => "x" + FormatAmount(amount);
    public static string FormatAmountX(double amount) => "x" + FormatAmount(amount);
    public static string FormatAmountX(long amount) => "x" + FormatAmount(amount);
    public static string FormatAmountPlus(int amount) => "+" + FormatAmount(amount);
    public static string FormatPureAmountX(int amount) => "x" + amount.ToString(CultureInfo.CurrentCulture);

    /// <summary>Digits below ten thousand; above, up to four digits and the word for ten thousand or a hundred million.</summary>
    public static string FormatAmountInternal(long amount) =>
        amount < 10000 ? amount.ToString(CultureInfo.CurrentCulture)
        : amount < 100000000 ? FourDigits(amount / 10000.0) + Localization.TenThousand
        : FourDigits(amount / 100000000.0) + Localization.HundredMillion;

    /// <summary>
    /// The decimals shrink as the whole part grows: 1.5 is written as 1.500 and trimmed to 1.5,
    /// while 12.3456 becomes 12.35.
    /// </summary>
    static string FourDigits(double units)
    {
        // Cut off, not rounded, so 99999999 gives 9999 and not the five digits of 10000.
        if (units >= 1000) return ((long)units).ToString(CultureInfo.CurrentCulture);
        string format = units < 10 ? "F3" : units < 100 ? "F2" : "F1";
        return RemoveUselessZeroInDecimal(units.ToString(format, CultureInfo.CurrentCulture));
    }

    public static string RemoveUselessZeroInDecimal(string text)
    {
        int point = text.IndexOf('.');
        // Without a point the zeros count, as in 100, so the text stays whole.
        if (KeepUselessZero || point < 0 || point == text.Length - 1) return text;
        string kept = text.TrimEnd('0');
        // 2.000 is trimmed down to its point and then loses that as well; 1.500 stops at 1.5.
        return kept.Length == point + 1 ? kept[..point] : kept;
    }

    /// <summary>A number below a hundred in Chinese numerals.</summary>
    public static string FormatToCharNum(int num)
    {
        if (num == 0) return Localization.Zero;
        // Keeps the tens within the ten words, and int.MinValue away from Math.Abs, which throws
        // on it.
        if (num is >= 100 or <= -100)
        {
            Log.Error("Unit Unsupported");
            return "";
        }
        (int tens, int ones) = Math.DivRem(Math.Abs(num), 10);
        string[] words = CharNum;
        // A single ten has no digit before it: 15 is ten and five, 35 is three, ten and five.
        return (num < 0 ? Localization.Negative : "")
            + (tens > 1 ? words[tens] : "") + (tens > 0 ? Localization.Ten : "")
            + (ones > 0 ? words[ones] : "");
    }

    public static string AddSpriteToHead(string name) => "Sprite/" + name;

    public static string NoBreakingSpaceString(string? text) =>
        string.IsNullOrEmpty(text) ? "" : text.Replace(" ", no_breaking_space).Replace("\r\n", "");

    /// <summary>Plain text from a piece of HTML.</summary>
    public static string ContentReplace(string input)
    {
        string text = Tag().Replace(input, "");
        text = BreakAndBlanks().Replace(text, "");
        text = Comment().Replace(text.Replace("-->", ""), "");
        text = Quote().Replace(text, "\"");
        text = Ampersand().Replace(text, "&");
        text = LessThan().Replace(text, "<");
        text = GreaterThan().Replace(text, ">");
        text = Blank().Replace(text, " ");
        // Must follow the decoding, or it would delete codes such as &#34; before they became
        // characters.
        text = OtherCode().Replace(text, "");
        // Brackets that were decoded above go too: a &lt; b ends as a b.
        text = text.Replace("<", "").Replace(">", "").Replace("\r\n", "");
        return Blanks().Replace(text.Trim(), " ");
    }

    [GeneratedRegex("<(.[^>]*)>", RegexOptions.IgnoreCase)] private static partial Regex Tag();
    [GeneratedRegex(@"([\r\n])[\s]+")] private static partial Regex BreakAndBlanks();
    [GeneratedRegex("<!--.*")] private static partial Regex Comment();
    [GeneratedRegex("&(quot|#34);", RegexOptions.IgnoreCase)] private static partial Regex Quote();
    [GeneratedRegex("&(amp|#38);", RegexOptions.IgnoreCase)] private static partial Regex Ampersand();
    [GeneratedRegex("&(lt|#60);", RegexOptions.IgnoreCase)] private static partial Regex LessThan();
    [GeneratedRegex("&(gt|#62);", RegexOptions.IgnoreCase)] private static partial Regex GreaterThan();
    [GeneratedRegex("&(nbsp|#160);", RegexOptions.IgnoreCase)] private static partial Regex Blank();
    [GeneratedRegex(@"&#(\d+);")] private static partial Regex OtherCode();
    [GeneratedRegex(@"\s+")] private static partial Regex Blanks();

    /// <summary>Another player's words for a text that reads tags, such as a tip: whatever they hold is shown as it is.</summary>
    public static string AsText(string? words) => words?.Replace('<', '＜') ?? "";

    /// <summary>The longest beginning of a text that is no wider than so many letters. An ideograph is as wide as two.</summary>
    public static string CutToWidth(string text, int width)
    {
        // Starts at no more than width characters, as none is taken to be narrower than one
        // letter, and goes down. Four ideographs at width 5 measure 8, 6, then 4, so two remain.
        // An end between the halves of a surrogate pair is stepped over.
        int length = Math.Min(text.Length, width);
        while (MathUtility.CalculateStringLengthInAscii(text[..length]) > width || length > 0 && char.IsHighSurrogate(text[length - 1])) length--;
        return text[..length];
    }
}
