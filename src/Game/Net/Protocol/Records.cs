using System.Reflection;
using LightNet;

namespace Game;

/// <summary>Looks into message records of any type.</summary>
public static class Records
{
    /// <summary>Each text, list and record that a record holds, however deep, and a null for each gap in a list.</summary>
    public static IEnumerable<object?> Within(object record)
    {
        IEnumerable<object?> parts = record switch
        {
            object?[] list => list,
            string or Array => [],
            _ => References(record).Select(field => field.GetValue(record)).Where(static value => value != null),
        };
        return parts.SelectMany(static part => part == null ? [null] : Within(part).Prepend(part));
    }

    /// <summary>
    /// Makes missing lists empty and takes the nulls out of lists of records, so that no reader has to look for them. A list that goes with one
    /// of players' ids keeps its places: a null there belongs to one player, who may be gone, and the next record to the next one.
    /// </summary>
    public static void CloseGaps(object record)
    {
        foreach (FieldInfo field in References(record))
        {
            object? value = field.GetValue(record);
            if (value == null && field.FieldType.IsArray && record is not IPartialRecord)
                field.SetValue(record, Array.CreateInstance(field.FieldType.GetElementType()!, 0));
            else if (value is object?[] list and not string[])
            {
                if (Array.IndexOf(list, null) >= 0 && !GoesWithPlayers(record, list.Length))
                    field.SetValue(record, list = WithoutNulls(list, field.FieldType));
                foreach (object? item in list)
                    if (item != null) CloseGaps(item);
            }
            else if (value is not (null or string or Array)) CloseGaps(value);
        }
    }

    static bool GoesWithPlayers(object record, int count) => References(record).Any(field => field.FieldType == typeof(uint[])
        && field.Name.Contains("roleID", StringComparison.OrdinalIgnoreCase) && field.GetValue(record) is uint[] players && players.Length == count);

    static IEnumerable<FieldInfo> References(object record) => MemberMap.Of(record.GetType()).Fields.Where(static field => !field.FieldType.IsValueType);

    static object?[] WithoutNulls(object?[] list, Type type)
    {
        object?[] items = Array.FindAll(list, static item => item != null);
        var typed = (object?[])Array.CreateInstanceFromArrayType(type, items.Length);
        items.CopyTo(typed, 0);
        return typed;
    }
}
