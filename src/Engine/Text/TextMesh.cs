using System.Numerics;

namespace Engine;

/// <summary>What surrounds the characters of a text; widths are in canvas units.</summary>
public record struct TextEffects
{
    public Color OutlineColor;
    public float Outline;
    public Color ShadowColor;

    /// <summary>Where the shadow falls, y upwards.</summary>
    public Vector2 Shadow;
}

public static class TextMesh
{
    /// <summary>Adds a laid out text: shadows first, then outlines, then the characters, so that none covers its neighbour.</summary>
    /// <param name="mesh">Takes it.</param>
    /// <param name="layout">The text.</param>
    /// <param name="corner">Upper left corner of the rectangle that it was laid out for.</param>
    /// <param name="color">For characters whose tags give none; its alpha holds for all.</param>
    /// <param name="effects">What surrounds them.</param>
    public static void Add(MeshBuilder mesh, TextLayout layout, Vector2 corner, Color color, in TextEffects effects = default)
    {
        if (effects.Shadow != Vector2.Zero) AddLayer(mesh, layout, corner + effects.Shadow, Faded(effects.ShadowColor, color), effects.Outline, plain: false);
        if (effects.Outline > 0) AddLayer(mesh, layout, corner, Faded(effects.OutlineColor, color), effects.Outline, plain: false);
        AddLayer(mesh, layout, corner, color, 0, plain: true);
    }

    static Color Faded(Color layer, Color text) => layer.WithAlpha(layer.a * text.a);

    static void AddLayer(MeshBuilder mesh, TextLayout layout, Vector2 corner, Color color, float outline, bool plain)
    {
        float pixels = mesh.Zoom * Renderer.Density;
        mesh.OnPixels = true;
        for (int row = 0; row < layout.Lines.Count; row++)
        {
            TextLine line = layout.Lines[row];
            // A line that begins on a whole pixel is sharp.
            Vector2 start = corner + new Vector2(line.Left, line.Baseline);
            Vector2 shift = new Vector2(MathF.Round(start.X * pixels), MathF.Round(start.Y * pixels)) / pixels - start;
            AddGlyphs(mesh, layout.Glyphs[line.First..line.End], corner + shift, outline, color, plain);
        }
    }

    static void AddGlyphs(MeshBuilder mesh, ReadOnlySpan<TextGlyph> glyphs, Vector2 corner, float outline, Color color, bool plain)
    {
        float pixels = mesh.Zoom * Renderer.Density;
        uint packed = Vertex.Pack(color), white = Vertex.Pack(Color.White.WithAlpha(color.a));
        foreach (ref readonly TextGlyph glyph in glyphs)
        {
            Vector2 at = corner + glyph.At;
            if (glyph.Sign.Picture is { } picture)
            {
                // A picture stands on the line like a Chinese character, which reaches a little below the base line.
                Vector2 min = at - new Vector2(0, glyph.Size * .12f);
                if (plain) SpriteMesh.Add(mesh, picture, min, min + new Vector2(glyph.Size * picture.Size.X / picture.Size.Y, glyph.Size), white);
                continue;
            }
            if (glyph.Found.Font == null || glyph.Sign.Rune is ' ' or '\t' or 0x3000) continue;
            GlyphImages.Image image = GlyphImages.Find(glyph.Found, glyph.Size * pixels, outline * pixels);
            if (image.Part.Texture == null) continue;
            uint shade = packed;
            if (plain && image.Colored) shade = white;
            else if (plain && glyph.Sign.Color is { } own) shade = Vertex.Pack(own.WithAlpha(own.a * color.a));
            mesh.Use(image.Part.Texture);
            int first = mesh.VertexCount;
            mesh.Quad(at + image.Min * glyph.Size, at + image.Max * glyph.Size, image.Part.UvMin, image.Part.UvMax, shade);
            if (glyph.Sign.Italic) mesh.Lean(first, at.Y, .2f);
        }
    }
}
