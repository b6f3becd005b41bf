using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// How data files write the values of fields. Vectors and arrays put "|" between their elements, "&lt;br&gt;" in a text
/// is a line break, a colour is RRGGBBAA or #RRGGBB, an enumeration takes a name or a number.
/// </summary>
public static class Values
{
    static readonly ConcurrentDictionary<Type, Func<string, object?>?> s_Parsers = new()
    {
        [typeof(string)] = static text => text.Contains("<br>", StringComparison.Ordinal) ? text.Replace("<br>", "\n") : text,
        [typeof(int)] = static text => int.Parse(BeforePoint(text), NumberStyles.Integer, CultureInfo.InvariantCulture),
        [typeof(uint)] = static text => uint.Parse(BeforePoint(text), NumberStyles.Integer, CultureInfo.InvariantCulture),
        [typeof(long)] = static text => long.Parse(BeforePoint(text), NumberStyles.Integer, CultureInfo.InvariantCulture),
        [typeof(float)] = static text => Real(text),
        [typeof(double)] = static text => double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture),
        [typeof(bool)] = static text => bool.Parse(text),
        [typeof(Vector2)] = static text => new Vector2(Reals(text, 2)),
        [typeof(Vector3)] = static text => new Vector3(Reals(text, 3)),
        [typeof(Vector4)] = static text => new Vector4(Reals(text, 4)),
        [typeof(Color)] = static text => ParseColor(text),
        [typeof(Padding)] = static text => new Padding(new Vector4(Reals(text, 4))),
    };

    /// <summary>Teaches a type of the game's own, or an array of it that is written in another way than element by element.</summary>
    public static void Register(Type type, Func<string, object?> parse) => s_Parsers[type] = parse;

    /// <summary>Reads a value. A text that isn't one throws, as does a type that no text can write.</summary>
    public static object? Parse(string text, Type type) =>
        (Parser(type) ?? throw new NotSupportedException($"No text is a {type.Name}."))(text);

    /// <summary>Writes a value the way that <see cref="Parse"/> reads it. Types of the game's own write themselves.</summary>
    public static string Text(object? value) => value switch
    {
        null => "",
        string text => text.Replace("\n", "<br>"),
        bool flag => flag ? "true" : "false",
        Vector2 v => FormattableString.Invariant($"{v.X}|{v.Y}"),
        Vector3 v => FormattableString.Invariant($"{v.X}|{v.Y}|{v.Z}"),
        Vector4 v => FormattableString.Invariant($"{v.X}|{v.Y}|{v.Z}|{v.W}"),
        Color color => color.ToString()[1..],
        Array array => string.Join('|', array.Cast<object?>().Select(Text)),
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString() ?? "",
    };

    /// <summary>What reads texts of a type, to keep for many of them; null for a type that no text can write.</summary>
    public static Func<string, object?>? Parser(Type type) => s_Parsers.GetOrAdd(type, static key => Make(key));

    static Func<string, object?>? Make(Type type)
    {
        if (type.IsEnum)
            return type.IsDefined(typeof(FlagsAttribute), inherit: false) ? text => Enum.Parse(type, text.Replace('|', ',')) : text => Enum.Parse(type, text);
        if (type.IsSZArray && type.GetElementType() is { } element && Parser(element) is { } parse) return text => Elements(text, element, parse);
        return null;
    }

    static Array Elements(string text, Type element, Func<string, object?> parse)
    {
        string[] pieces = text.Length == 0 ? [] : text.Split('|');
        Array array = Array.CreateInstance(element, pieces.Length);
        for (int i = 0; i < pieces.Length; i++) array.SetValue(parse(pieces[i]), i);
        return array;
    }

    static ReadOnlySpan<char> BeforePoint(string text)
    {
        int point = text.LastIndexOf('.');
        return point < 0 ? text : text.AsSpan(0, point);
    }

    static float Real(ReadOnlySpan<char> text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    static float[] Reals(string text, int count)
    {
        string[] pieces = text.Split('|');
        if (pieces.Length < count) throw new FormatException($"{count} numbers wanted, not \"{text}\"");
        return Array.ConvertAll(pieces[..count], static piece => Real(piece));
    }

    static Color ParseColor(string text)
    {
        if (text.StartsWith('#')) return Color.TryParse(text, out Color color) ? color : throw new FormatException($"no colour: \"{text}\"");
        return Color.FromRgba(uint.Parse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture));
    }
}
