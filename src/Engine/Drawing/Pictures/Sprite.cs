using System.Diagnostics;
using System.Numerics;

namespace Engine;

/// <summary>A picture, or a part of one, with the size at which it is meant to be seen.</summary>
public sealed class Sprite
{
    /// <summary>Outside of canvases a sprite is this many times smaller.</summary>
    public const float PerSceneUnit = 100;

    /// <summary>
    /// The mipmaps: a drawing is rendered in the step that is needed, and so is sharp and smooth at every size. Textures have no smaller steps of their own.
    /// </summary>
    static readonly float[] s_Scales = [1 / 16f, 1 / 8f, 1 / 4f, .5f, 1, 2, 4];

    /// <summary>As wide as a canvas. Of what is larger only a part is seen, and a device takes long to make room for it.</summary>
    const float c_LongestEnlarged = 1920;

    /// <summary>Frames after which nobody wants a drawing any more that was not asked for again.</summary>
    const int c_LongestUnasked = 60;

    /// <summary>Those with drawings under way, which hold their pixels until somebody takes them.</summary>
    static readonly HashSet<Sprite> s_Waiting = [];

    readonly Func<float, Picture>? m_Render;
    readonly Atlas.Part[] m_Parts = new Atlas.Part[s_Scales.Length];
    readonly Task<Picture>?[] m_Pending = new Task<Picture>?[s_Scales.Length];
    Picture? m_Outline;
    int m_Generation;
    long m_AskedAt;

    /// <summary>A texture as a whole, or a part of it between two corners that count from 0 to 1.</summary>
    public Sprite(string name, Texture texture, Vector2? uvMin = null, Vector2? uvMax = null)
    {
        Name = name;
        Array.Fill(m_Parts, new Atlas.Part(texture, uvMin ?? Vector2.Zero, uvMax ?? Vector2.One));
        Size = (Part(1).UvMax - Part(1).UvMin) * new Vector2(texture.Width, texture.Height);
    }

    /// <summary>Rendered when it is first drawn, so many times as large as its size.</summary>
    internal Sprite(string name, Vector2 size, Func<float, Picture> render)
    {
        Name = name;
        Size = size;
        m_Render = render;
    }

    public string Name { get; }

    /// <summary>In canvas units.</summary>
    public Vector2 Size { get; init; }

    /// <summary>How far the corners reach that do not stretch: left, top, right, bottom, in canvas units.</summary>
    public Vector4 Border { get; init; }

    /// <summary>From the lower left corner.</summary>
    public Vector2 Pivot { get; init; } = new(.5f);

    /// <summary>
    /// The same with finer outlines, for an <see cref="Image"/> that shows it enlarged: the drawing NAME-large where there is one of the same
    /// proportions, else its own with outlines half as thick.
    /// </summary>
    public Lazy<Sprite?>? Large { get; init; }

    /// <summary>Light or shade without an edge: it is stretched, and never rendered larger than its size.</summary>
    internal bool Soft { get; init; }

    /// <summary>True if the pixels can be made without the device.</summary>
    internal bool AnyThread { get; init; }

    /// <summary>False while nothing is drawn in its place, because its first pixels are still being made.</summary>
    public bool IsThere => Array.Exists(m_Parts, static part => part.Texture != null);

    public override string ToString() => Name;

    /// <summary>How opaque it is at a place between 0, 0 at the lower left and 1, 1: from 0 to 1, and always 1 when nothing is rendered.</summary>
    public float Opacity(Vector2 at)
    {
        Picture picture = m_Outline ??= Render(.25f);
        if (picture.Pixels.Length == 0) return 1;
        int x = Math.Clamp((int)(at.X * picture.Width), 0, picture.Width - 1), y = Math.Clamp((int)((1 - at.Y) * picture.Height), 0, picture.Height - 1);
        return (picture.Pixels[y * picture.Width + x] >> 24) / 255f;
    }

    /// <summary>Renders it beside the game and keeps the pixels on the disk, from where it is quickly there when it is first drawn.</summary>
    public Task Prepare() => m_Render == null || !Renderer.Device.Visible ? Task.CompletedTask : Task.Run(() => m_Render(1));

    public Picture Render(float scale)
    {
        if (m_Render != null) return m_Render(scale);
        var (texture, from, to, _) = m_Parts[0];
        Vector2 all = new(texture.Width, texture.Height), corner = from * all, size = (to - from) * all;
        return Picture.From(texture).Cut((int)MathF.Round(corner.X), (int)MathF.Round(corner.Y), (int)MathF.Round(size.X), (int)MathF.Round(size.Y));
    }

    /// <summary>The pixels to draw it with so many times as large as its size.</summary>
    internal Atlas.Part Part(float scale)
    {
        if (m_Render == null) return m_Parts[0];
        if (m_Generation != Atlas.Generation) Forget();
        int level = LevelFor(scale);
        if (m_Parts[level].Texture != null) return m_Parts[level];
        float wanted = s_Scales[level];
        Picture? picture = AnyThread ? RenderBudget.Render(m_Render, wanted, ref m_Pending[level]) : m_Render(wanted);
        if (picture == null)
        {
            m_AskedAt = TextureBudget.Frame;
            s_Waiting.Add(this);
            return StandIn();
        }
        long begun = Stopwatch.GetTimestamp();
        m_Parts[level] = AddToAtlas(picture, wanted);
        RenderBudget.Spend(begun);
        return m_Parts[level];
    }

    /// <summary>Lets go of the drawings of screens that were left before they came.</summary>
    internal static void DropUnwanted() => s_Waiting.RemoveWhere(static sprite =>
    {
        if (TextureBudget.Frame - sprite.m_AskedAt < c_LongestUnasked) return false;
        Array.Clear(sprite.m_Pending);
        return true;
    });

    /// <summary>What has lost its place in a texture.</summary>
    void Forget()
    {
        for (int level = 0; level < m_Parts.Length; level++)
            if (!Atlas.Remains(m_Parts[level], m_Generation)) m_Parts[level] = default;
        if (Atlas.HasBegunSince(m_Generation)) Array.Clear(m_Pending);
        m_Generation = Atlas.Generation;
    }

    int LevelFor(float scale)
    {
        float most = Soft ? 1 : Math.Max(1, c_LongestEnlarged / Math.Max(Size.X, Size.Y));
        int level = 0;
        while (level < s_Scales.Length - 1 && s_Scales[level] * 1.1f < scale && s_Scales[level + 1] <= most) level++;
        return level;
    }

    Atlas.Part AddToAtlas(Picture picture, float scale) => Atlas.Add(picture, () => Render(scale));

    /// <summary>Until its pixels are there: those of another size, or nothing.</summary>
    Atlas.Part StandIn() => Array.FindLast(m_Parts, static part => part.Texture != null) is { Texture: not null } other ? other : Atlas.Blank;
}
