using System.Globalization;

namespace Game;

/// <summary>What the editors do with the columns of any table's rows.</summary>
public static class Columns
{
    public const string ForEver = "永久";

    /// <summary>A new row with these columns of another, which may be of another class; with all of its own class, where none are named.</summary>
    public static T Copy<T>(object source, string? names = null) where T : new()
    {
        T row = new();
        foreach (string name in names?.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries) ?? typeof(T).GetFields().Select(static field => field.Name))
            typeof(T).GetField(name)!.SetValue(row, MemberMap.Of(source.GetType()).Field(name)!.GetValue(source));
        return row;
    }

    /// <summary>Reads "0", "-1" or a date on the game's calendar. Throws a <see cref="FormatException"/> for anything else.</summary>
    public static int Time(string text) => text.Trim() switch
    {
        "0" => 0,
        "-1" or ForEver => -1,
        var date when DateTime.TryParse(date, CultureInfo.InvariantCulture, out DateTime time) && time.Year is >= 1970 and < 2038 =>
            UtcTimeStamp.GetTimestamp2(time),
        _ => throw new FormatException($"“{text}”不是时间"),
    };

    public static string TimeText(int time) => time < 0 ? ForEver : UtcTimeStamp.GetDate(time).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Throws where the content check would not accept these rows.</summary>
    public static void Check(IReadOnlyList<IdBased> rows)
    {
        if (TableCheck.FaultsOf(rows).FirstOrDefault() is { } fault) throw new FormatException(fault);
    }
}
