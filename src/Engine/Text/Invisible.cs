using System.Globalization;

namespace Engine;

/// <summary>Signs that are drawn as nothing.</summary>
public static class Invisible
{
    /// <summary>Controls, joiners, skin tones and selectors of a variant take no room, nor do marks that turn the direction, as some names have them.</summary>
    public static bool Is(int rune) => rune is (>= 0xFE00 and <= 0xFE0F) or (>= 0xE0100 and <= 0xE01EF) or (>= 0x1F3FB and <= 0x1F3FF)
        || CharUnicodeInfo.GetUnicodeCategory(rune) is UnicodeCategory.Control or UnicodeCategory.Format
            or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;

    /// <summary>Two names that differ only in what is taken out look the same.</summary>
    public static string Without(string text) => string.Concat(text.EnumerateRunes().Where(static rune => !Is(rune.Value)));
}
