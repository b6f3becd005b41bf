using System.Globalization;

namespace Game;

/// <summary>Whole numbers as texts. Those that a match shows all the time are made once.</summary>
public static class NumberText
{
    static readonly string?[] s_Known = new string?[50000];

    public static string Of(int number) =>
        (uint)number < (uint)s_Known.Length ? s_Known[number] ??= number.ToString(CultureInfo.InvariantCulture) : number.ToString(CultureInfo.InvariantCulture);
}
