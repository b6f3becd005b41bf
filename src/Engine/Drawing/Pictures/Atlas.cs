using System.Numerics;

namespace Engine;

/// <summary>
/// Packs small pictures and glyphs into common textures, so that most of a screen is drawn at once.
/// Pictures lie in rows of similar height; their outermost pixels are repeated around them, so that no neighbour shines through.
/// </summary>
static class Atlas
{
    /// <summary>Making a larger page could be seen as a jerk where the driver clears it first.</summary>
    const int PageWidth = 2048, PageHeight = 1024;

    /// <summary>Of 8 MB each, on a screen 1920 pixels wide; a larger screen needs more for the same pictures.</summary>
    const int MostPages = 12;

    /// <summary>Pictures with a longer side than this, in pixels, get a texture of their own.</summary>
    const int LongestPacked = 512;

    public readonly record struct Part(Texture Texture, Vector2 UvMin, Vector2 UvMax);

    sealed class Row(Texture page, int top, int height)
    {
        public readonly Texture Page = page;
        public readonly int Top = top, Height = height;
        public int End;
    }

    static readonly List<Row> s_Rows = [];
    static readonly List<Texture> s_Pages = [];
    static Part s_White, s_Blank;
    static int s_Bottom;

    /// <summary>Counts how often everything was forgotten. Whoever holds parts of an earlier generation must add them again.</summary>
    public static int Generation { get; private set; } = 1;

    /// <summary>A white spot, for shapes that are only coloured.</summary>
    public static Part White
    {
        get
        {
            if (s_Pages.Count == 0) AddPage();
            return s_White;
        }
    }

    /// <summary>A spot that shows nothing.</summary>
    public static Part Blank
    {
        get
        {
            if (s_Pages.Count == 0) AddPage();
            return s_Blank;
        }
    }

    /// <param name="picture">What is to be drawn.</param>
    /// <param name="source">Makes a large picture again, so that it need not be kept.</param>
    public static Part Add(Picture picture, Func<Picture>? source = null)
    {
        if (Math.Max(picture.Width, picture.Height) > LongestPacked) return new Part(picture.ToTexture(source ?? (() => picture)), Vector2.Zero, Vector2.One);
        int width = picture.Width + 2, height = picture.Height + 2;
        Row row = s_Rows.Find(row => height <= row.Height && row.Height <= height * 5 / 4 + 4 && row.End + width <= PageWidth) ?? NewRow(height);
        int x = row.End;
        row.End += width;
        if (Renderer.Device.Visible) row.Page.Upload(x, row.Top, width, height, WithEdges(picture));
        Vector2 page = new(PageWidth, PageHeight);
        return new Part(row.Page, new Vector2(x + 1, row.Top + 1) / page, new Vector2(x + width - 1, row.Top + height - 1) / page);
    }

    /// <summary>Between frames: begins anew when so much was added that most of it can't be in use any more.</summary>
    public static void Tidy()
    {
        if (s_Pages.Count > MostPages * Math.Max(1, Renderer.Density * Renderer.Density)) Clear();
    }

    public static void Clear()
    {
        Generation++;
        RenderBudget.Waive();
        foreach (Texture texture in s_Pages) texture.Dispose();
        s_Pages.Clear();
        TextureBudget.GiveUpAll();
        s_Rows.Clear();
    }

    static Row NewRow(int height)
    {
        // A little more than asked for, so that later ones of nearly the same height fit too.
        int room = Math.Min(height + height / 8, PageHeight);
        if (s_Pages.Count == 0 || s_Bottom + room > PageHeight) AddPage();
        Row row = new(s_Pages[^1], s_Bottom, room);
        s_Bottom += room;
        s_Rows.Add(row);
        return row;
    }

    static void AddPage()
    {
        s_Pages.Add(new Texture(PageWidth, PageHeight) { Name = $"Atlas {s_Pages.Count}" });
        s_Bottom = 0;
        if (s_Pages.Count > 1) return;
        Picture white = new(2, 2);
        Array.Fill(white.Pixels, uint.MaxValue);
        Part part = Add(white);
        Vector2 middle = (part.UvMin + part.UvMax) / 2;
        s_White = new Part(part.Texture, middle, middle);
        s_Blank = Add(new Picture(2, 2));
    }

    static uint[] WithEdges(Picture picture)
    {
        int width = picture.Width, wide = width + 2;
        var pixels = new uint[wide * (picture.Height + 2)];
        for (int y = 0; y < picture.Height + 2; y++)
        {
            Span<uint> from = picture.Pixels.AsSpan(Math.Clamp(y - 1, 0, picture.Height - 1) * width, width), to = pixels.AsSpan(y * wide, wide);
            from.CopyTo(to[1..]);
            (to[0], to[^1]) = (from[0], from[^1]);
        }
        return pixels;
    }
}
