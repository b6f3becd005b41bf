using System.Globalization;

namespace Game;

/// <summary>Whole numbers as texts. Those that a match counts through are made before the first is shown, or each would leave garbage.</summary>
public static class NumberText
{
    const int c_Made = 10000;

    static readonly string[] s_Plain = Make("D"), s_Grouped = Make("N0");

    public static string Of(int number) => Read(s_Plain, number, "D");

    /// <summary>With the thousands parted, as lengths are shown.</summary>
    public static string Grouped(int number) => Read(s_Grouped, number, "N0");

    static string Read(string[] made, int number, string format) => (uint)number < (uint)made.Length ? made[number] : Write(number, format);
    static string[] Make(string format) => [.. Enumerable.Range(0, c_Made).Select(number => Write(number, format))];
    static string Write(int number, string format) => number.ToString(format, CultureInfo.InvariantCulture);
}
