using System.Numerics;

namespace Engine;

/// <summary>A title as on a poster: its characters dance a little, and shade from light to their colour over a dark outline and a pale rim.</summary>
public sealed class Lettering : Text
{
    /// <summary>In parts of the text's size. The face is a little fatter than the boldest font.</summary>
    const float c_RimWidth = .15f, c_OutlineWidth = .1f, c_FaceWidth = .012f, c_Depth = .04f;

    static readonly (float Turn, float Lift)[] s_Dance = [(5, -.01f), (-3, .035f), (2, -.02f), (-4, .025f), (3, 0)];

    public Color RimColor { get; set => Set(ref field, value); } = Color.White;

    /// <summary>At the upper edge of the characters; their own colour is that of the lower edge.</summary>
    public Color TopColor { get; set => Set(ref field, value); } = Color.White;

    private protected override void AddCharacters(MeshBuilder mesh)
    {
        Color color = Tinted, side = Color.Lerp(color, OutlineColor, .55f);
        AddLayer(mesh, c_RimWidth, c_Depth, RimColor, RimColor);
        AddLayer(mesh, c_OutlineWidth, c_Depth * .6f, OutlineColor, OutlineColor, closed: true);
        AddLayer(mesh, c_FaceWidth, c_Depth, side, side);
        AddLayer(mesh, c_FaceWidth, 0, TopColor, color);
    }

    /// <summary>A closed layer has no gaps between the strokes, through which the rim would shine as specks.</summary>
    void AddLayer(MeshBuilder mesh, float width, float drop, Color top, Color bottom, bool closed = false)
    {
        float pixels = mesh.Zoom * Renderer.Density;
        uint above = Vertex.Pack(top.WithAlpha(Tinted.a)), below = Vertex.Pack(bottom.WithAlpha(Tinted.a));
        Vector2 corner = Owner.Corner + new Vector2(0, Owner.Size.Y);
        int count = 0;
        foreach (ref readonly TextGlyph glyph in Layout.Glyphs)
        {
            if (glyph.Found.Font == null) continue;
            float size = glyph.Size;
            GlyphImages.Image image = GlyphImages.Find(glyph.Found, size * pixels, size * width * pixels, closed);
            if (image.Part.Texture == null) continue;
            Vector2 middle = new(glyph.Advance / 2, size * .38f);
            int first = mesh.VertexCount;
            mesh.Use(image.Part.Texture);
            mesh.Quad(image.Min * size - middle, image.Max * size - middle, image.Part.UvMin, image.Part.UvMax, below);
            mesh.Vertices[first].Color = mesh.Vertices[first + 1].Color = above;
            var (turn, lift) = s_Dance[count++ % s_Dance.Length];
            mesh.Place(first, corner + glyph.At + middle + new Vector2(0, (lift - drop) * size), float.DegreesToRadians(turn));
        }
    }
}
