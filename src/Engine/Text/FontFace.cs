using SkiaSharp;

namespace Engine;

/// <summary>A font in one weight. Measures count in its size, so that they hold for every size.</summary>
sealed class FontFace(SKTypeface typeface)
{
    /// <summary>A character as it is found in this font or in another that has it.</summary>
    public readonly record struct Sign(FontFace Face, ushort Glyph, float Advance);

    const float c_MeasuredSize = 1000;

    readonly Dictionary<int, Sign> m_Signs = [];
    readonly SKFont m_Font = new(typeface, c_MeasuredSize) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None };

    public SKTypeface Typeface => typeface;

    public Sign Find(int rune)
    {
        if (!m_Signs.TryGetValue(rune, out Sign sign)) m_Signs[rune] = sign = Search(rune);
        return sign;
    }

    Sign Search(int rune)
    {
        if (Invisible.Is(rune)) return new Sign(this, 0, 0);
        if (Own(rune) is { } own) return own;
        foreach (FontFace other in Fonts.Others)
            if (other.Own(rune) is { } found) return found;
        // The font's own sign for what it lacks: an empty box.
        return new Sign(this, 0, m_Font.GetGlyphWidths([0])[0] / c_MeasuredSize);
    }

    Sign? Own(int rune)
    {
        ushort glyph = m_Font.GetGlyph(rune);
        return glyph == 0 ? null : new Sign(this, glyph, m_Font.GetGlyphWidths([glyph])[0] / c_MeasuredSize);
    }
}
