using System.Globalization;

namespace Game;

/// <summary>Whole numbers as texts. Those that a match shows all the time are made once.</summary>
public static class NumberText
{
    static readonly string?[] s_Known = new string?[50000], s_Grouped = new string?[50000];

    public static string Of(int number) => Write(s_Known, number, "D");

    /// <summary>With the thousands parted, as lengths are shown.</summary>
    public static string Grouped(int number) => Write(s_Grouped, number, "N0");

    static string Write(string?[] known, int number, string format) => (uint)number < (uint)known.Length
        ? known[number] ??= number.ToString(format, CultureInfo.InvariantCulture)
        : number.ToString(format, CultureInfo.InvariantCulture);
}
