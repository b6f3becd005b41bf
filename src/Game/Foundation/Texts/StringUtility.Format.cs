namespace Game;

public static partial class StringUtility
{
    /// <summary>Fills in the places of a text that came from a table or a server. One with wrong places stays as it is.</summary>
    public static string Format(string? format, params object?[] values)
    {
        try { return string.Format(format ?? "", values); }
        catch (FormatException error)
        {
            Debugger.LogWarning($"{format}: {error.Message}");
            return format!;
        }
    }
}
