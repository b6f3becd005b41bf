using System.Numerics;
using Engine;

namespace Tests;

// What pictures do to texts, and what they look like themselves.
static partial class Looks
{
    /// <summary>How much of a line a picture may touch with its outermost curve.</summary>
    const float c_LeastCovered = .05f;

    /// <summary>What is hidden nearly whole is hidden on purpose, such as a name behind its mark of success.</summary>
    const float c_MostCovered = .9f;

    /// <summary>Small pictures of drawings, by name.</summary>
    static readonly Dictionary<string, Picture> s_Outlines = [];

    static IEnumerable<string> PictureFaults(List<Graphic> drawn, List<(int Index, Text Text, Box Box)> lines)
    {
        foreach ((int index, Graphic graphic) in drawn.Index())
        {
            if (graphic is not (Image { Additive: false } or RawImage) || graphic.Color.a < .5f) continue;
            Sprite? sprite = (graphic as Image)?.Sprite;
            if (sprite is { Large.Value: null } && Sprites.Has($"{sprite}-large") && IsEnlarged(graphic.Owner, sprite))
                yield return $"{graphic.Owner}: {sprite} is enlarged, and {sprite}-large is finer";
            // A finger lies on what it points at.
            if (IsPanel(graphic) && !IsFigure(graphic) || sprite?.Name == "hand") continue;
            Box box = Clips(graphic.Owner).Aggregate(Box.Of(graphic.Owner), static (seen, clip) => seen.Cut(Box.Of(clip)));
            foreach ((int at, Text text, Box line) in lines)
            {
                // A stroke through a text is its own.
                if (at >= index || line.Cut(box) is not { IsEmpty: false } shared || graphic.Owner.IsBelow(text.Owner)) continue;
                if (CoveredShare(graphic, line, box) is > c_LeastCovered and < c_MostCovered
                    && !drawn[at..index].Exists(between => IsPanel(between) && between.Owner.Contains(shared.Middle)))
                    yield return $"{graphic.Owner} ({sprite}) covers a part of {Named(text)}";
            }
        }
    }

    /// <summary>However large, it carries nothing and doesn't stretch: what it covers can't be read.</summary>
    static bool IsFigure(Graphic graphic) => graphic is Image { Sprite: { } sprite } && sprite.Border == Vector4.Zero && graphic.Owner.GetBelow<Text>() == null;

    static bool IsEnlarged(SceneObject thing, Sprite sprite)
    {
        const float Coarse = 2;
        Vector2 size = Box.Of(thing).Max - Box.Of(thing).Min;
        return Math.Min(size.X / sprite.Size.X, size.Y / sprite.Size.Y) > Coarse;
    }

    static float CoveredShare(Graphic graphic, Box line, Box visible)
    {
        const int Columns = 12, Rows = 4;
        int covered = 0;
        for (int i = 0; i < Columns * Rows; i++)
        {
            Vector2 at = line.Min + (line.Max - line.Min) * new Vector2((i % Columns + .5f) / Columns, (i / Columns + .5f) / Rows);
            if (visible.Contains(new Box(at, at)) && IsOpaque(graphic, at)) covered++;
        }
        return (float)covered / (Columns * Rows);
    }

    static bool IsOpaque(Graphic graphic, Vector2 scenePoint)
    {
        SceneObject thing = graphic.Owner;
        Vector2 size = thing.Size, at = thing.ToLocal(scenePoint) - thing.Corner;
        if (graphic is Image { Sprite: { } sprite } image && sprite.Border == Vector4.Zero && Sprites.Has(sprite.Name))
        {
            if (image.PreserveAspect)
            {
                size = sprite.Size * Math.Min(size.X / sprite.Size.X, size.Y / sprite.Size.Y);
                at -= (thing.Size - size) * thing.Pivot;
            }
            return IsWithin(at / size) && Opacity(sprite, at / size) > .5f;
        }
        return IsWithin(at / size);
    }

    static bool IsWithin(Vector2 share) => share.X is >= 0 and < 1 && share.Y is >= 0 and < 1;

    /// <summary>Tests draw nothing, so pictures have no pixels unless they are asked for them.</summary>
    static float Opacity(Sprite sprite, Vector2 at)
    {
        if (!s_Outlines.TryGetValue(sprite.Name, out Picture? picture))
        {
            SilentDevice device = (SilentDevice)Renderer.Device;
            device.Visible = true;
            s_Outlines[sprite.Name] = picture = sprite.Render(.25f);
            device.Visible = false;
        }
        return (picture.Pixels[(int)((1 - at.Y) * (picture.Height - 1)) * picture.Width + (int)(at.X * picture.Width)] >> 24) / 255f;
    }
}
