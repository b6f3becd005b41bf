/*
 * Holds a colour as four floats and converts it from and to packed numbers and hexadecimal text.
 * TryParse hands the number it reads to FromRgba, and ToString writes eight such digits, so a
 * parsed colour survives the round trip. The arithmetic returns new values and clamps nothing.
 */
using System.Globalization;

namespace Engine;

/// <summary>Red, green, blue and alpha from 0 to 1, not premultiplied.</summary>
public struct Color(float r, float g, float b, float a = 1) : IEquatable<Color>
{
    public float r = r, g = g, b = b, a = a;

    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>Reads a number such as 0xFF8000FF as red, green, blue and alpha.</summary>
    public static Color FromRgba(uint rgba) =>
        new((rgba >> 24) / 255f, ((rgba >> 16) & 255) / 255f, ((rgba >> 8) & 255) / 255f, (rgba & 255) / 255f);

    /// <summary>Reads "#RRGGBB", "#RRGGBBAA" or the same without the hash sign.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        text = text.TrimStart('#');
        // The specifier admits hex digits only, neither spaces nor "0x", and more than eight
        // digits overflow and fail. The length check refuses short forms such as "FFF".
        bool read = uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint number)
            && text.Length is 6 or 8;
        // Six digits get an opaque alpha: FF8000 becomes FF8000FF. Unreadable text gives White.
        color = read ? FromRgba(text.Length == 6 ? number << 8 | 255 : number) : White;
        return read;
    }

    public readonly Color WithAlpha(float alpha) => new(r, g, b, alpha);

    /// <summary>Of the same lightness, without colour.</summary>
    public readonly Color ToGrey()
    {
        // The weights add up to 1, so a colour that is already grey keeps its lightness.
        float light = r * .21f + g * .72f + b * .07f;
        return new(light, light, light, a);
    }

    /// <summary>
    /// Values of t outside 0 to 1 extrapolate.
    /// </summary>
    public static Color Lerp(Color from, Color to, float t) =>
        new(from.r + (to.r - from.r) * t, from.g + (to.g - from.g) * t, from.b + (to.b - from.b) * t, from.a + (to.a - from.a) * t);
    public static Color operator *(Color x, Color y) => new(x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a);
    public static bool operator ==(Color x, Color y) => x.Equals(y);
    public static bool operator !=(Color x, Color y) => !x.Equals(y);
    public readonly bool Equals(Color other) => r == other.r && g == other.g && b == other.b && a == other.a;
    public override readonly bool Equals(object? obj) => obj is Color color && Equals(color);
    public override readonly int GetHashCode() => HashCode.Combine(r, g, b, a);
    /// <summary>
    /// Adding a half rounds to the nearest step: .5 becomes 128, written 80.
    /// </summary>
    public override readonly string ToString() => $"#{(byte)(r * 255 + .5f):X2}{(byte)(g * 255 + .5f):X2}{(byte)(b * 255 + .5f):X2}{(byte)(a * 255 + .5f):X2}";
}
