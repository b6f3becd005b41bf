using SkiaSharp;

namespace Engine;

/// <summary>A font in one weight. Measures count in its size, so that they hold for every size.</summary>
sealed class FontFace(SKTypeface typeface)
{
    /// <summary>A character as it is found in this font or in another that has it; without a font while it is still looked for.</summary>
    public readonly record struct Sign(SKTypeface? Font, ushort Glyph, float Advance);

    const float c_MeasuredSize = 1000;

    /// <summary>As wide as an emoji.</summary>
    static readonly Sign s_Awaited = new(null, 0, 1.25f);

    readonly Dictionary<int, Task<Sign>> m_Signs = [];

    /// <summary>The frame in which a character was last asked for before it was found.</summary>
    readonly Dictionary<int, int> m_AwaitedIn = [];
    readonly SKFont m_Font = new(typeface, c_MeasuredSize) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None };

    public SKTypeface Typeface => typeface;

    /// <summary>
    /// In a game that somebody watches, what only another font has comes a little later. It never comes within a frame: a text that was
    /// measured without it is set without it too, and knows that it has to be measured again.
    /// </summary>
    public Sign Find(int rune)
    {
        if (!m_Signs.TryGetValue(rune, out Task<Sign>? sign)) m_Signs[rune] = sign = Search(rune);
        if (RenderBudget.PerFrame == null) return sign.Result;
        if (sign.IsCompleted && m_AwaitedIn.GetValueOrDefault(rune, -1) != Clock.FrameCount) return sign.Result;
        m_AwaitedIn[rune] = Clock.FrameCount;
        return s_Awaited;
    }

    Task<Sign> Search(int rune)
    {
        if (Invisible.Is(rune)) return Task.FromResult(new Sign(typeface, 0, 0));
        if (m_Font.ContainsGlyph(rune)) return Task.FromResult(Own(rune));
        // Where no font has it, this one's sign for what it lacks: an empty box.
        return Task.Run(() => (Fonts.With(rune) is { } other ? new FontFace(other) : this).Own(rune));
    }

    Sign Own(int rune)
    {
        ushort glyph = m_Font.GetGlyph(rune);
        return new Sign(typeface, glyph, m_Font.GetGlyphWidths([glyph])[0] / c_MeasuredSize);
    }
}
