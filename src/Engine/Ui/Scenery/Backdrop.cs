using System.Numerics;

namespace Engine;

/// <summary>
/// A scene that fills its rectangle, put together from small layers that all scenes share. From the back: sky, light, pattern,
/// silhouettes on the land, a trim along the upper edge, props around the light.
/// </summary>
public sealed partial class Backdrop : Graphic
{
    const float c_PatternOpacity = .085f;

    /// <summary>So far from the upper edge no prop floats: it would lie behind a page's title or currencies.</summary>
    const float c_TitleBar = 104;

    /// <summary>Where props float around the focus, how large they are and by how many degrees they are turned.</summary>
    static readonly (Vector2 At, float Size, float Turn)[] s_Props =
    [
        (new(-330, 190), 132, 12), (new(340, 196), 140, -12), (new(-372, 24), 88, -18),
        (new(360, -10), 104, 16), (new(-214, 244), 64, 20), (new(344, -170), 76, -8),
    ];

    static readonly (Vector2 At, float Size)[] s_Sparkles =
        [(new(-300, 120), 40), (new(290, 100), 48), (new(-430, 160), 26), (new(120, 370), 30), (new(400, -140), 34), (new(-340, -110), 30)];

    /// <summary>Without one nothing is drawn.</summary>
    public Hue? Hue
    {
        get;
        set
        {
            Set(ref field, value);
            if (Running) Owner.GetAllBelow<Hued>().ForEach(static hued => hued.Paint());
        }
    }

    /// <summary>A white motif that is repeated faintly over the sky.</summary>
    public Sprite? Pattern { get; set => Set(ref field, value); }

    /// <summary>A white silhouette that is repeated along the horizon, in two rows.</summary>
    public Sprite? Far { get; set => Set(ref field, value); }

    public Sprite[] Props { get; set => Set(ref field, value); } = [];

    /// <summary>How far to the sides props float: less than 1 beside something that would cover half of them.</summary>
    public float Spread { get; set => Set(ref field, value); } = 1;

    /// <summary>Where the light is, from 0, 0 at the lower left to 1, 1.</summary>
    public Vector2 Focus { get; set => Set(ref field, value); } = new(.5f, .55f);

    /// <summary>How high the land reaches.</summary>
    public float Horizon { get; set => Set(ref field, value); }

    protected internal override void Build(MeshBuilder mesh)
    {
        if (Hue is not { } hue) return;
        Vector2 min = Owner.Corner, size = Owner.Size, max = min + size, focus = min + size * Focus;
        float horizon = min.Y + Horizon, middle = (horizon + max.Y) / 2, reach = Math.Max(size.X, size.Y);
        AddBand(mesh, middle, max.Y, hue.Middle, hue.Top);
        AddBand(mesh, horizon, middle, hue.Low, hue.Middle);
        AddAround(mesh, Sprites.Find("glow"), focus, reach * .85f, hue.Glow.WithAlpha(.8f));
        AddAround(mesh, Sprites.Find("sunburst"), focus, reach * 1.15f, Color.Lerp(hue.Glow, Color.White, .5f).WithAlpha(.3f));
        if (Pattern is { } pattern)
            for (float y = max.Y - pattern.Size.Y; y + pattern.Size.Y > horizon; y -= pattern.Size.Y)
                AddRow(mesh, pattern, new(min.X, y), 1, Color.White.WithAlpha(c_PatternOpacity));
        if (Far is { } far)
        {
            AddRow(mesh, far, new(min.X - far.Size.X * .6f, horizon - 1), 1.3f, Color.Lerp(hue.Low, hue.Land, .42f));
            AddRow(mesh, far, new(min.X, horizon - 1), .85f, hue.Land);
        }
        AddBand(mesh, min.Y, horizon, Color.Lerp(hue.Land, hue.Land * hue.Land * hue.Land, Math.Min(Horizon / 500, .8f)), hue.Land);
        mesh.Crop(0, min, max);
        if (Trim is { } trim) AddTrim(mesh, trim, min, max);
        if (Props.Length > 0) AddProps(mesh, focus);
    }

    void AddBand(MeshBuilder mesh, float bottom, float top, Color below, Color above)
    {
        Vector2 white = mesh.UseWhite();
        int first = mesh.VertexCount;
        mesh.Quad(new(Owner.Corner.X, bottom), new(Owner.Corner.X + Owner.Size.X, top), white, white, Vertex.Pack(below));
        mesh.Vertices[first].Color = mesh.Vertices[first + 1].Color = Vertex.Pack(above);
    }

    /// <summary>Light is soft, so its drawing is stretched instead of being rendered that large.</summary>
    static void AddAround(MeshBuilder mesh, Sprite light, Vector2 at, float size, Color color)
    {
        var (uvMin, uvMax) = SpriteMesh.Use(mesh, light, 1);
        mesh.Quad(at - new Vector2(size / 2), at + new Vector2(size / 2), uvMin, uvMax, Vertex.Pack(color));
    }

    void AddRow(MeshBuilder mesh, Sprite tile, Vector2 from, float scale, Color color)
    {
        var (uvMin, uvMax) = SpriteMesh.Use(mesh, tile, 1);
        Vector2 size = tile.Size * scale;
        for (; from.X < Owner.Corner.X + Owner.Size.X; from.X += size.X) mesh.Quad(from, from + size, uvMin, uvMax, Vertex.Pack(color));
    }

    void AddProps(MeshBuilder mesh, Vector2 focus)
    {
        uint white = Vertex.Pack(Color.White);
        foreach (var (at, size) in s_Sparkles)
            SpriteMesh.Add(mesh, Sprites.Find("sparkle"), focus + at - new Vector2(size / 2), focus + at + new Vector2(size / 2), white);
        for (int i = 0; i < s_Props.Length; i++)
        {
            Sprite prop = Props[i % Props.Length];
            Vector2 half = prop.Size * s_Props[i].Size / Math.Max(prop.Size.X, prop.Size.Y) / 2;
            Vector2 place = focus + s_Props[i].At * new Vector2(Spread, 1), at = place - Owner.Corner;
            if (at.X < half.X || at.X > Owner.Size.X - half.X || at.Y + half.Y > Owner.Size.Y - c_TitleBar) continue;
            int first = mesh.VertexCount;
            SpriteMesh.Add(mesh, prop, -half, half, white);
            mesh.Place(first, place, float.DegreesToRadians(s_Props[i].Turn));
        }
    }
}
