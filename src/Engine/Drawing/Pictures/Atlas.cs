using System.Numerics;

namespace Engine;

/// <summary>
/// Packs small pictures and glyphs into common textures, so that most of a screen is drawn at once.
/// Each takes the highest free place; its outermost pixels are repeated around it, so that no neighbour shines through.
/// </summary>
static class Atlas
{
    /// <summary>Of 8 MB each, on a screen 1920 pixels wide; a larger screen needs more for the same pictures.</summary>
    const int c_MostPages = 12;

    /// <summary>So many more may come with a screen that is just appearing.</summary>
    const int c_MostBeyond = 2;

    /// <summary>When all pictures are let go, so many pages stay to be filled again: each match needs more at once.</summary>
    const int c_MostSpares = 3;

    /// <summary>Pictures with a longer side than this, in pixels, get a texture of their own.</summary>
    const int c_LongestPacked = 512;

    /// <param name="HasEdges">Whether something is seen where its rectangle ends.</param>
    public readonly record struct Part(Texture Texture, Vector2 UvMin, Vector2 UvMax, bool HasEdges = true);

    static readonly List<AtlasPage> s_Pages = [];
    static Part s_White, s_Blank;

    /// <summary>Empty ones, to be taken first: making room for another takes the device longer than all else.</summary>
    static readonly Stack<AtlasPage> s_Spares = [];

    static int s_LastAdded;
    static uint[] s_Edged = [];

    /// <summary>Counts how often something was forgotten. Whoever holds a part of an earlier generation asks whether it <see cref="Remains"/>.</summary>
    public static int Generation { get; private set; } = 1;

    /// <summary>The generation that began with nothing.</summary>
    static int s_Begun = 1;

    /// <summary>Whether all was forgotten since a generation, as when the screen changes its size. What is still being rendered for it is of no use.</summary>
    public static bool HasBegunSince(int generation) => generation < s_Begun;

    /// <summary>Whether a part that was added in an earlier generation can still be drawn; if not it must be added again.</summary>
    public static bool Remains(in Part part, int generation) => !HasBegunSince(generation) && part.Texture is { Disposed: false };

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
        if (Math.Max(picture.Width, picture.Height) > c_LongestPacked)
            return new Part(picture.ToTexture(source ?? (() => picture)), Vector2.Zero, Vector2.One, picture.ReachesEdge);
        s_LastAdded = Clock.FrameCount;
        foreach (AtlasPage page in s_Pages)
            if (AddTo(page, picture) is { } part) return part;
        return AddTo(AddPage(), picture)!.Value;
    }

    static Part? AddTo(AtlasPage page, Picture picture)
    {
        int width = picture.Width + 2, height = picture.Height + 2;
        if (page.Place(width, height) is not var (x, y)) return null;
        if (Renderer.Device.Visible) page.Texture.Upload(x, y, width, height, WithEdges(picture));
        Vector2 size = new(AtlasPage.Width, AtlasPage.Height);
        return new Part(page.Texture, new Vector2(x + 1, y + 1) / size, new Vector2(x + width - 1, y + height - 1) / size, picture.ReachesEdge);
    }

    /// <summary>
    /// Between frames. Once a screen stands it makes ready the page that the next one will need, since that can take longer than
    /// all else that a screen does to appear. When there are enough pages, it is one that was not drawn for long.
    /// </summary>
    public static void Tidy()
    {
        int most = (int)(c_MostPages * Math.Max(1, Renderer.Density * Renderer.Density));
        bool grows = s_LastAdded == Clock.FrameCount - 1;
        if (s_Pages.Count > most + c_MostBeyond) MakeRoom(most);
        else if (grows || s_Spares.Count > 0 || s_Pages.Count == 0) return;
        else if (s_Pages.Count < most) s_Spares.Push(new AtlasPage());
        else MakeRoom(most);
    }

    /// <summary>Lets go of the pages that were drawn longest ago. The first one has what all screens share, and the white spot.</summary>
    static void MakeRoom(int most)
    {
        List<AtlasPage> unused = s_Pages.FindAll(static page => page != s_Pages[0] && page.Texture.LastUsed < TextureBudget.Frame - 1);
        if (unused.Count > 0) Generation++;
        else if (s_Pages.Count > most + c_MostBeyond) Clear();
        foreach (AtlasPage page in unused.OrderBy(static page => page.Texture.LastUsed).Take(s_Pages.Count - most + 1))
        {
            s_Pages.Remove(page);
            Empty(page, 1);
        }
    }

    /// <param name="spares">Pages whose memory stays for what follows; none when the device is about to change.</param>
    public static void Clear(int spares = c_MostSpares)
    {
        s_Begun = ++Generation;
        RenderBudget.Waive();
        foreach (AtlasPage page in s_Pages) Empty(page, spares);
        s_Pages.Clear();
        while (s_Spares.Count > spares) s_Spares.Pop().Dispose();
        TextureBudget.GiveUpAll();
    }

    /// <summary>The page's memory serves the next one, unless there are enough spare ones.</summary>
    static void Empty(AtlasPage page, int mostSpares)
    {
        if (s_Spares.Count < mostSpares) s_Spares.Push(new AtlasPage(page));
        else page.Dispose();
    }

    static AtlasPage AddPage()
    {
        AtlasPage page = s_Spares.TryPop(out AtlasPage? spare) ? spare : new AtlasPage();
        s_Pages.Add(page);
        if (s_Pages.Count > 1) return page;
        Picture white = new(2, 2);
        Array.Fill(white.Pixels, uint.MaxValue);
        Part part = Add(white);
        Vector2 middle = (part.UvMin + part.UvMax) / 2;
        s_White = new Part(part.Texture, middle, middle);
        s_Blank = Add(new Picture(2, 2));
        return page;
    }

    /// <summary>Valid until the next call: new memory for each picture would take longer than all else.</summary>
    static uint[] WithEdges(Picture picture)
    {
        int width = picture.Width, wide = width + 2, count = wide * (picture.Height + 2);
        if (s_Edged.Length < count) s_Edged = new uint[Math.Max(count, 1 << 16)];
        uint[] pixels = s_Edged;
        for (int y = 0; y < picture.Height + 2; y++)
        {
            Span<uint> from = picture.Pixels.AsSpan(Math.Clamp(y - 1, 0, picture.Height - 1) * width, width), to = pixels.AsSpan(y * wide, wide);
            from.CopyTo(to[1..]);
            (to[0], to[^1]) = (from[0], from[^1]);
        }
        return pixels;
    }
}
