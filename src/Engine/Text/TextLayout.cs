using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A character in its place: where its base line begins, from the upper left corner of the text's rectangle, y upwards.</summary>
struct TextGlyph
{
    public Vector2 At;
    public float Size, Advance;
    public TextSign Sign;
    public FontFace.Sign Found;
}

/// <summary>Characters from <paramref name="First"/> to before <paramref name="End"/>; its width leaves out spaces at the end.</summary>
public readonly record struct TextLine(int First, int End, float Left, float Width, float Baseline, float Height);

/// <summary>Sets a text into a rectangle. Needs no device, and can be used again for another text.</summary>
public sealed class TextLayout
{
    /// <summary>A line's height and what is above its base line, in text sizes. They put Chinese characters and digits in the middle.</summary>
    const float c_LineHeight = 1.2f, c_Ascent = .98f;

    /// <summary>In text sizes, which are the widths of Chinese characters.</summary>
    const float c_LongLine = 20, c_FewSigns = 4.5f;

    /// <summary>Sizes are sums of rounded numbers: a text fits into the width that was measured for it.</summary>
    const float c_Tolerance = .05f;

    static readonly TextLayout s_Measuring = new();

    readonly List<TextSign> m_Signs = [];
    readonly List<TextGlyph> m_Glyphs = [];
    readonly List<TextLine> m_Lines = [];

    public IReadOnlyList<TextLine> Lines => m_Lines;

    /// <summary>What the lines cover.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>1, or less when a best fit made the text smaller than its style says.</summary>
    public float Scale { get; private set; }

    /// <summary>Something was left out, or reaches beyond the rectangle.</summary>
    public bool Overflows { get; private set; }

    /// <summary>The font of a character was still being looked for, and the text is to be set again.</summary>
    internal bool Awaits { get; private set; }

    internal ReadOnlySpan<TextGlyph> Glyphs => CollectionsMarshal.AsSpan(m_Glyphs);

    /// <summary>The size that a text takes when its lines may be as wide as <paramref name="width"/>.</summary>
    public static Vector2 Measure(string text, in TextStyle style, float width = float.PositiveInfinity)
    {
        s_Measuring.Set(text, style with { Overflow = Overflow.Show, BestFit = false }, new Vector2(width, float.PositiveInfinity));
        return s_Measuring.Size;
    }

    public void Set(string text, in TextStyle style, Vector2 room)
    {
        TextTags.Read(text, style, m_Signs);
        Scale = 1;
        if (style.BestFit) FindScale(style, room);
        else Arrange(style, room.X);
        if (style.Wrap && m_Lines.Count > 1)
        {
            if (style.Alignment.Share().X == .5f) BreakAtPauses(style, room.X);
            // What a player is writing stays where it was written.
            if (style.Rich) AvoidWidows(style, room.X);
        }
        Overflows = Size.X > room.X + c_Tolerance || Size.Y > room.Y + c_Tolerance;
        if (Overflows && style.Overflow != Overflow.Show) Cut(style, room);
        Align(style, room);
    }

    /// <summary>Where the caret stands before the character at an index of the text: on the base line, from the rectangle's upper left corner.</summary>
    public Vector2 CaretAt(int index)
    {
        foreach (ref readonly TextGlyph glyph in Glyphs)
            if (glyph.Sign.Source >= index) return glyph.At;
        if (m_Glyphs.Count == 0 || m_Glyphs[^1].Sign.Rune == '\n') return new Vector2(m_Lines[^1].Left, m_Lines[^1].Baseline);
        return m_Glyphs[^1].At + new Vector2(m_Glyphs[^1].Advance, 0);
    }

    /// <summary>The index in the text of the character whose beginning is nearest to a point.</summary>
    public int IndexAt(Vector2 point, int length)
    {
        TextLine under = m_Lines.Find(line => point.Y > line.Baseline - line.Height * (1 - c_Ascent / c_LineHeight));
        TextLine line = under.Height > 0 ? under : m_Lines[^1];
        for (int i = line.First; i < line.End; i++)
            if (m_Glyphs[i].Sign.Rune == '\n' || point.X < m_Glyphs[i].At.X + m_Glyphs[i].Advance / 2) return m_Glyphs[i].Sign.Source;
        return line.End < m_Glyphs.Count ? m_Glyphs[line.End].Sign.Source : length;
    }

    void FindScale(in TextStyle style, Vector2 room)
    {
        int smallest = (int)MathF.Ceiling(style.SmallestSize), largest = Math.Max((int)style.LargestSize, smallest);
        while (smallest < largest)
        {
            int middle = (smallest + largest + 1) / 2;
            if (Fits(style, room, middle)) smallest = middle;
            else largest = middle - 1;
        }
        Fits(style, room, smallest);
    }

    bool Fits(in TextStyle style, Vector2 room, float size)
    {
        Scale = size / style.Size;
        Arrange(style, room.X);
        return Size.X <= room.X + c_Tolerance && Size.Y <= room.Y + c_Tolerance;
    }

    /// <summary>Lets the lines of a centred text end where a reader takes breath, unless that makes more of them.</summary>
    void BreakAtPauses(in TextStyle style, float width)
    {
        int lines = m_Lines.Count;
        Arrange(style, width, atPauses: true);
        if (m_Lines.Count > lines) Arrange(style, width);
    }

    /// <summary>
    /// No paragraph ends in a lone sign or two: the words after its last pause, or its last number, come along, if they fit into that line.
    /// A long line gives away only a few signs, or the right side of a whole page would look empty; there the last word is enough.
    /// </summary>
    void AvoidWidows(in TextStyle style, float width)
    {
        bool isLong = width > c_LongLine * style.Size * Scale;
        float few = c_FewSigns * style.Size * Scale;
        Span<TextGlyph> glyphs = CollectionsMarshal.AsSpan(m_Glyphs);
        for (int i = 1; i < m_Lines.Count; i++)
        {
            TextLine before = m_Lines[i - 1], last = m_Lines[i];
            bool isEnd = last.End == glyphs.Length || glyphs[last.End - 1].Sign.Rune == '\n';
            if (!isEnd || last.Width > width / 3 || glyphs[before.End - 1].Sign.Rune == '\n' || IsGood(before.End)) continue;
            float end = glyphs[before.End - 1].At.X + glyphs[before.End - 1].Advance;
            int first = before.End - 1;
            while (first > before.First && !IsGood(first)) first--;
            if (isLong && end - glyphs[first].At.X > few)
            {
                if (last.Width > few) continue;
                first = before.End - 1;
                while (first > before.First && (!IsAllowed(first) || end - glyphs[first].At.X + last.Width < few)) first--;
            }
            if (first == before.First) continue;
            float start = glyphs[first].At.X, moved = end - start;
            if (start < width / 3 || moved + last.Width > width + c_Tolerance) continue;
            foreach (ref TextGlyph glyph in glyphs[first..before.End]) glyph.At.X -= start;
            foreach (ref TextGlyph glyph in glyphs[last.First..last.End]) glyph.At.X += moved;
            m_Lines[i - 1] = before with { End = first, Width = start - style.Spacing };
            m_Lines[i] = last with { First = first, Width = moved + last.Width };
        }
        MeasureLines();

        bool IsAllowed(int at) => LineBreaks.IsAllowed(m_Glyphs[at - 1].Sign.Rune, m_Glyphs[at].Sign.Rune);
        bool IsGood(int at) => LineBreaks.IsGood(m_Glyphs[at - 1].Sign.Rune, m_Glyphs[at].Sign.Rune);
    }

    /// <summary>Breaks the text into lines. Until they are aligned, glyphs count from the beginning of their line.</summary>
    void Arrange(in TextStyle style, float width, bool atPauses = false)
    {
        m_Glyphs.Clear();
        m_Lines.Clear();
        Awaits = false;
        if (!style.Wrap) width = float.PositiveInfinity;
        int first = 0, lastBreak = 0, lastPause = 0;
        float x = 0;
        Span<TextSign> signs = CollectionsMarshal.AsSpan(m_Signs);
        for (int i = 0; i < signs.Length; i++)
        {
            TextGlyph glyph = Glyph(signs[i], style);
            if (i > first && LineBreaks.IsAllowed(signs[i - 1].Rune, signs[i].Rune))
            {
                lastBreak = i;
                if (atPauses && x > width / 3 && LineBreaks.IsPause(signs[i - 1].Rune)) lastPause = i;
            }
            if (x + glyph.Advance - style.Spacing > width + c_Tolerance && i > first && signs[i].Rune is not (' ' or '\n'))
            {
                int end = lastPause > first ? lastPause : lastBreak > first ? lastBreak : i;
                AddLine(first, end, style);
                float start = end < i ? m_Glyphs[end].At.X : x;
                for (int moved = end; moved < i; moved++) CollectionsMarshal.AsSpan(m_Glyphs)[moved].At.X -= start;
                x -= start;
                first = end;
            }
            glyph.At.X = x;
            x += glyph.Advance;
            m_Glyphs.Add(glyph);
            if (signs[i].Rune != '\n') continue;
            AddLine(first, i + 1, style);
            first = i + 1;
            x = 0;
        }
        AddLine(first, signs.Length, style);
        MeasureLines();
    }

    TextGlyph Glyph(in TextSign sign, in TextStyle style)
    {
        TextGlyph glyph = new() { Sign = sign, Size = sign.Size * Scale };
        if (sign.Picture is { } picture) glyph.Advance = glyph.Size * picture.Size.X / picture.Size.Y + style.Spacing;
        else if (sign.Rune != '\n')
        {
            glyph.Found = (sign.Bold ? Fonts.Bold : Fonts.Regular).Find(sign.Rune == '\t' ? ' ' : sign.Rune);
            Awaits |= glyph.Found.Font == null;
            glyph.Advance = glyph.Found.Advance * glyph.Size * (sign.Rune == '\t' ? 4 : 1) + (glyph.Found.Advance > 0 ? style.Spacing : 0);
        }
        return glyph;
    }

    void AddLine(int first, int end, in TextStyle style)
    {
        float size = 0, width = 0;
        for (int i = first; i < end; i++)
        {
            ref TextGlyph glyph = ref CollectionsMarshal.AsSpan(m_Glyphs)[i];
            size = Math.Max(size, glyph.Size);
            if (glyph.Sign.Rune is not (' ' or '\n')) width = glyph.At.X + glyph.Advance - style.Spacing;
        }
        if (size == 0) size = style.Size * Scale;
        float height = size * c_LineHeight, distance = m_Lines.Count == 0 ? size * c_Ascent : height * style.LineSpacing;
        m_Lines.Add(new TextLine(first, end, 0, width, (m_Lines.Count == 0 ? 0 : m_Lines[^1].Baseline) - distance, height));
    }

    void MeasureLines()
    {
        float width = 0;
        foreach (TextLine line in m_Lines) width = Math.Max(width, line.Width);
        TextLine last = m_Lines[^1];
        Size = new Vector2(width, last.Height * (1 - c_Ascent / c_LineHeight) - last.Baseline);
    }

    void Cut(in TextStyle style, Vector2 room)
    {
        int fitting = m_Lines.Count;
        while (fitting > 1 && m_Lines[fitting - 1].Height * (1 - c_Ascent / c_LineHeight) - m_Lines[fitting - 1].Baseline > room.Y + c_Tolerance) fitting--;
        bool shortened = fitting < m_Lines.Count;
        m_Lines.RemoveRange(fitting, m_Lines.Count - fitting);
        if (style.Overflow == Overflow.Ellipsis)
            for (int i = 0; i < m_Lines.Count; i++)
                if (m_Lines[i].Width > room.X + c_Tolerance || (shortened && i == m_Lines.Count - 1)) End(i, style, room.X);
        m_Glyphs.RemoveRange(m_Lines[^1].End, m_Glyphs.Count - m_Lines[^1].End);
        MeasureLines();
    }

    /// <summary>Puts "…" behind as much of a line as fits; it takes the place of a character, so that later lines keep theirs.</summary>
    void End(int index, in TextStyle style, float width)
    {
        TextLine line = m_Lines[index];
        Span<TextGlyph> glyphs = CollectionsMarshal.AsSpan(m_Glyphs)[line.First..line.End];
        int last = glyphs.Length - 1;
        while (last >= 0 && glyphs[last].Sign.Rune is '\n' or ' ') last--;
        if (last < 0) return;
        TextGlyph dots = Glyph(glyphs[last].Sign with { Rune = '…', Picture = null }, style);
        if (glyphs[last].At.X + glyphs[last].Advance + dots.Advance <= width && last + 1 < glyphs.Length) last++;
        while (last > 0 && glyphs[last].At.X + dots.Advance > width + c_Tolerance) last--;
        dots.At = glyphs[last].At;
        glyphs[last] = dots;
        for (int i = last + 1; i < glyphs.Length; i++)
            glyphs[i] = new TextGlyph { At = dots.At, Sign = new TextSign { Rune = ' ', Source = glyphs[i].Sign.Source } };
        m_Lines[index] = line with { Width = dots.At.X + dots.Advance };
    }

    void Align(in TextStyle style, Vector2 room)
    {
        Vector2 share = style.Alignment.Share();
        float down = float.IsFinite(room.Y) ? (room.Y - Size.Y) * share.Y : 0;
        Span<TextGlyph> glyphs = CollectionsMarshal.AsSpan(m_Glyphs);
        for (int i = 0; i < m_Lines.Count; i++)
        {
            TextLine line = m_Lines[i];
            Vector2 shift = new(float.IsFinite(room.X) ? (room.X - line.Width) * share.X : 0, line.Baseline - down);
            m_Lines[i] = line with { Left = shift.X, Baseline = shift.Y };
            foreach (ref TextGlyph glyph in glyphs[line.First..line.End]) glyph.At += shift;
        }
    }
}
