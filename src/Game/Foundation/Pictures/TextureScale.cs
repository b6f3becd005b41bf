namespace Game;

/// <summary>Makes pictures larger or smaller, on all processors at once.</summary>
public static class TextureScale
{
    /// <summary>Takes the nearest pixel, so that edges stay hard.</summary>
    public static Picture Point(Picture tex, int newWidth, int newHeight) => ThreadedScale(tex, newWidth, newHeight, false);
    public static Picture Bilinear(Picture tex, int newWidth, int newHeight) => ThreadedScale(tex, newWidth, newHeight, true);

    public static Picture ThreadedScale(Picture tex, int newWidth, int newHeight, bool useBilinear)
    {
        Picture scaled = new(newWidth, newHeight);
        // Blended pixels reach from the first to the last; hard ones each have their own share.
        int less = useBilinear ? 1 : 0;
        float ratioX = (tex.Width - less) / (float)newWidth, ratioY = (tex.Height - less) / (float)newHeight;
        Parallel.For(0, newHeight, y =>
        {
            Span<uint> row = scaled.Pixels.AsSpan(y * newWidth, newWidth);
            for (int x = 0; x < newWidth; x++)
                row[x] = useBilinear ? Sample(tex, x * ratioX, y * ratioY) : tex.Pixels[(int)(y * ratioY) * tex.Width + (int)(x * ratioX)];
        });
        return scaled;
    }

    /// <summary>The colour between four pixels.</summary>
    public static uint Sample(Picture tex, float x, float y)
    {
        int left = Math.Clamp((int)x, 0, tex.Width - 1), right = Math.Min(left + 1, tex.Width - 1);
        int top = Math.Clamp((int)y, 0, tex.Height - 1) * tex.Width, bottom = Math.Min(top + tex.Width, tex.Pixels.Length - tex.Width);
        float across = x - left, down = y - top / tex.Width;
        return Pack(Vector4.Lerp(
            Vector4.Lerp(Unpack(tex.Pixels[top + left]), Unpack(tex.Pixels[top + right]), across),
            Vector4.Lerp(Unpack(tex.Pixels[bottom + left]), Unpack(tex.Pixels[bottom + right]), across), down));
    }

    /// <summary>Channels from 0 to 255.</summary>
    internal static Vector4 Unpack(uint pixel) => new(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255, pixel >> 24);

    internal static uint Pack(Vector4 color)
    {
        color = Vector4.Clamp(color + new Vector4(.5f), Vector4.Zero, new Vector4(255));
        return (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | (uint)color.W << 24;
    }
}
