using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Rendered characters, white so that they can take any colour, at the size in which the screen shows them. A frame never leaves them to
/// the next one, however long it has taken: a box would stand empty.
/// </summary>
static class GlyphImages
{
    /// <summary>The picture, and its lower left and upper right corner around the character's origin, in parts of the text's size.</summary>
    public readonly record struct Image(Atlas.Part Part, Vector2 Min, Vector2 Max, bool Colored);

    /// <summary>The same before it is in a texture; no picture for a character that shows nothing.</summary>
    sealed record Drawn(Picture? Picture, Vector2 Min, Vector2 Max, bool Colored);

    readonly record struct Key(SKTypeface Font, ushort Glyph, int Size, int Outline, bool Closed);

    /// <summary>Sizes and outlines are rounded to parts of a pixel, so that a text that grows does not need a new picture in every frame.</summary>
    const float c_Steps = 4;

    static readonly Dictionary<Key, Image> s_Images = [];
    static readonly HashSet<Key> s_Missing = [];
    static int s_Generation;

    /// <param name="sign">The character.</param>
    /// <param name="size">Size of the text in pixels.</param>
    /// <param name="outline">How far a thickened character reaches beyond the plain one, in pixels; 0 for the plain one.</param>
    /// <param name="closed">Also fills the small gaps between its strokes.</param>
    public static Image Find(in FontFace.Sign sign, float size, float outline, bool closed = false)
    {
        if (s_Generation != Atlas.Generation)
        {
            foreach (var (known, shown) in s_Images)
                if (!Atlas.Remains(shown.Part, s_Generation)) s_Images.Remove(known);
            s_Generation = Atlas.Generation;
        }
        Key key = new(sign.Font!, sign.Glyph, Math.Clamp((int)MathF.Round(size * c_Steps), 4, 2000), (int)MathF.Round(outline * c_Steps), closed);
        if (s_Images.TryGetValue(key, out Image image)) return image;
        s_Missing.Add(key);
        RenderBudget.Miss();
        return default;
    }

    /// <summary>Renders on all cores what was not found. This thread takes part, so that drawings which wait for a core don't hold it up.</summary>
    /// <returns>True when there was something, so that it is worth to build again.</returns>
    public static bool RenderMissing()
    {
        if (s_Missing.Count == 0) return false;
        Key[] keys = [.. s_Missing];
        Drawn[] drawn = new Drawn[keys.Length];
        s_Missing.Clear();
        Parallel.For(0, keys.Length, i => drawn[i] = Render(keys[i]));
        foreach ((int i, (Picture? picture, Vector2 min, Vector2 max, bool colored)) in drawn.Index())
            s_Images[keys[i]] = picture == null ? default : new(Atlas.Add(picture), min, max, colored);
        return true;
    }

    static Drawn Render(Key key)
    {
        float size = key.Size / c_Steps, outline = key.Outline / c_Steps;
        using SKFont font = new(key.Font, size) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
        using SKPath? path = font.GetGlyphPath(key.Glyph);
        bool colored = path == null || path.IsEmpty;
        SKRect bounds = colored ? Bounds(font, key.Glyph) : path!.Bounds;
        if (bounds.IsEmpty) return new Drawn(null, default, default, colored);
        // Whole pixels around the origin, so that a character on a pixel's edge is as sharp as it can be.
        int left = (int)MathF.Floor(bounds.Left - outline) - 1, top = (int)MathF.Floor(bounds.Top - outline) - 1;
        int right = (int)MathF.Ceiling(bounds.Right + outline) + 1, bottom = (int)MathF.Ceiling(bounds.Bottom + outline) + 1;
        bool closed = key.Closed && !colored && Renderer.Device.Visible;
        Picture picture = closed ? WithoutGaps(path!, left, top, right, bottom, outline) : new Picture(right - left, bottom - top);
        ushort glyph = key.Glyph;
        if (Renderer.Device.Visible) Pictures.Draw(picture, canvas =>
        {
            using SKPaint brush = Brush(outline);
            canvas.Translate(-left, -top);
            if (!colored) canvas.DrawPath(path!, brush);
            else if (SKTextBlob.Create([(byte)glyph, (byte)(glyph >> 8)], SKTextEncoding.GlyphId, font) is { } blob)
                canvas.DrawText(blob, 0, 0, brush);
        });
        return new Drawn(picture, new Vector2(left, -bottom) / size, new Vector2(right, -top) / size, colored);
    }

    /// <summary>A still thicker character, taken back to within the outline: its gaps stay closed.</summary>
    static Picture WithoutGaps(SKPath path, int left, int top, int right, int bottom, float outline)
    {
        const float Further = .7f, Back = .9f;
        int back = (int)MathF.Round(outline * Back);
        Picture thick = new(right - left + back * 2, bottom - top + back * 2);
        Pictures.Draw(thick, canvas =>
        {
            using SKPaint brush = Brush(outline * (1 + Further));
            canvas.Translate(back - left, back - top);
            canvas.DrawPath(path, brush);
        });
        TakeLeast(thick.Pixels, back * 2 + 1, 1);
        TakeLeast(thick.Pixels, back * 2 + 1, thick.Width);
        return thick.Cut(0, 0, right - left, bottom - top);
    }

    /// <summary>Gives each pixel the least opaque of so many, from itself on; the pixels are white.</summary>
    static void TakeLeast(uint[] pixels, int count, int step)
    {
        // Each pass joins two neighbouring stretches that are done.
        for (int done = 1, more; done < count; done += more)
        {
            more = Math.Min(done, count - done);
            for (int i = 0, other = more * step; other < pixels.Length; i++, other++) pixels[i] = Math.Min(pixels[i], pixels[other]);
        }
    }

    /// <param name="outline">How far it reaches beyond a path.</param>
    static SKPaint Brush(float outline) => new()
    {
        Color = SKColors.White, IsAntialias = true, StrokeWidth = outline * 2, StrokeJoin = SKStrokeJoin.Round,
        Style = outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
    };

    static SKRect Bounds(SKFont font, ushort glyph)
    {
        font.GetGlyphWidths([glyph], out SKRect[] bounds);
        return bounds[0];
    }
}
