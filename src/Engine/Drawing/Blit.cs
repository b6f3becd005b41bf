using System.Numerics;

namespace Engine;

/// <summary>Draws whole pictures into others.</summary>
public static class Blit
{
    static readonly Vertex[] s_Corners = new Vertex[4];
    static readonly short[] s_Indices = [0, 1, 2, 0, 2, 3];
    static RenderTexture? s_Half, s_Quarter;

    /// <summary>Stretches a picture over a target, or over the screen.</summary>
    public static void Copy(Texture from, RenderTexture? to)
    {
        Renderer.Device.Begin(to?.Handle, null);
        Draw(from, to, Vector2.Zero, 1);
    }

    /// <summary>Softens a picture by drawing it smaller and larger again, as often as asked.</summary>
    public static void Blur(RenderTexture picture, int passes = 1)
    {
        RenderTexture half = Fit(ref s_Half, picture, 2), quarter = Fit(ref s_Quarter, picture, 4);
        for (int pass = 0; pass < passes; pass++)
        {
            Soften(picture, half);
            Soften(half, quarter);
            Soften(quarter, half);
            Soften(half, picture);
        }
    }

    /// <summary>
    /// Draws next to nothing into one picture after another, as a blur does. The driver that stands in for a graphics card has a buffer for each picture
    /// that it was ever behind with, and each keeps hold of what was drawn with it until it is used again: tens of megabytes of screens that were left.
    /// </summary>
    internal static void UseAllBuffers()
    {
        const int Most = 10, Draws = 8;
        // Without a blur it was never behind.
        if (s_Half == null) return;
        // It falls behind with the large one.
        using RenderTexture large = new(1024, 1024), one = new(8, 8), other = new(8, 8);
        for (int i = 0; i < Draws; i++) Copy(one, large);
        for (int i = 0; i < Most; i += 2)
        {
            Copy(one, other);
            Copy(other, one);
        }
        Renderer.Device.Begin(null, null);
    }

    /// <summary>Each point becomes the mean of four around it.</summary>
    static void Soften(RenderTexture from, RenderTexture to)
    {
        Renderer.Device.Begin(to.Handle, Color.Clear);
        Vector2 step = Vector2.One / new Vector2(from.Width, from.Height);
        Draw(from, to, step * new Vector2(-1, -1), 1);
        // Each covers its part of what is there, so that all weigh the same in the end.
        Draw(from, to, step * new Vector2(1, -1), 1 / 2f);
        Draw(from, to, step * new Vector2(-1, 1), 1 / 3f);
        Draw(from, to, step * new Vector2(1, 1), 1 / 4f);
    }

    static void Draw(Texture from, RenderTexture? to, Vector2 shift, float weight)
    {
        var (width, height) = to == null ? Renderer.Device.Screen : (to.Width, to.Height);
        uint color = Vertex.Pack(Color.White.WithAlpha(weight));
        s_Corners[0] = new Vertex(Vector2.Zero, color, shift);
        s_Corners[1] = new Vertex(new Vector2(width, 0), color, shift + Vector2.UnitX);
        s_Corners[2] = new Vertex(new Vector2(width, height), color, shift + Vector2.One);
        s_Corners[3] = new Vertex(new Vector2(0, height), color, shift + Vector2.UnitY);
        Renderer.Device.Draw(from.Handle, new Batch(s_Corners, 0, 4, s_Indices, 0, 6), Matrix3x2.Identity);
    }

    static RenderTexture Fit(ref RenderTexture? kept, Texture picture, int part)
    {
        int width = Math.Max(1, picture.Width / part), height = Math.Max(1, picture.Height / part);
        if (kept is { Disposed: false } && kept.Width == width && kept.Height == height) return kept;
        kept?.Dispose();
        return kept = new RenderTexture(width, height);
    }
}
