using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Pixels as they lie in a texture: premultiplied, red in the lowest byte, top row first.</summary>
public sealed record Picture(int Width, int Height, uint[] Pixels)
{
    public Picture(int width, int height) : this(width, height, new uint[width * height]) { }

    /// <param name="source">Makes the picture again: see <see cref="Texture.Source"/>.</param>
    public Texture ToTexture(Func<Picture?>? source = null)
    {
        Texture texture = new(Width, Height) { Source = source };
        texture.Upload(0, 0, Width, Height, Pixels);
        return texture;
    }

    /// <summary>The same without colour, as bright as the eye takes each colour to be.</summary>
    public Picture ToGrey()
    {
        Picture grey = new(Width, Height, new uint[Pixels.Length]);
        for (int i = 0; i < Pixels.Length; i++)
        {
            uint pixel = Pixels[i], light = ((pixel & 255) * 54 + (pixel >> 8 & 255) * 183 + (pixel >> 16 & 255) * 19) >> 8;
            grey.Pixels[i] = light | light << 8 | light << 16 | pixel & 0xFF000000;
        }
        return grey;
    }

    public Picture Cut(int x, int y, int width, int height)
    {
        Picture part = new(width, height);
        for (int row = 0; row < height; row++) Pixels.AsSpan((y + row) * Width + x, width).CopyTo(part.Pixels.AsSpan(row * width));
        return part;
    }

    /// <summary>Cameras write the pixels as they hold them, and beside them how they were held.</summary>
    internal Picture Upright(SKEncodedOrigin origin)
    {
        if (origin == SKEncodedOrigin.TopLeft) return this;
        bool lies = origin >= SKEncodedOrigin.LeftTop;
        bool fromRight = origin is SKEncodedOrigin.TopRight or SKEncodedOrigin.BottomRight or SKEncodedOrigin.RightTop or SKEncodedOrigin.RightBottom;
        bool fromBelow = origin is SKEncodedOrigin.BottomRight or SKEncodedOrigin.BottomLeft or SKEncodedOrigin.RightBottom or SKEncodedOrigin.LeftBottom;
        Picture upright = lies ? new(Height, Width) : new(Width, Height);
        int right = lies ? Width : 1, down = lies ? 1 : Width;
        int first = (fromRight ? right * (upright.Width - 1) : 0) + (fromBelow ? down * (upright.Height - 1) : 0);
        if (fromRight) right = -right;
        if (fromBelow) down = -down;
        for (int y = 0, to = 0; y < upright.Height; y++)
            for (int x = 0, from = first + y * down; x < upright.Width; x++, from += right) upright.Pixels[to++] = Pixels[from];
        return upright;
    }

    public static Picture From(Texture texture) => new(texture.Width, texture.Height, texture.Read());
}

/// <summary>Reads and writes picture files.</summary>
public static class Pictures
{
    /// <summary>No device takes a larger texture.</summary>
    internal const int LongestSide = 8192;

    /// <summary>Reads PNG, JPEG, GIF or WebP; null when the bytes are none of these, damaged or too large a picture.</summary>
    public static Picture? Decode(byte[] file)
    {
        using SKCodec? codec = SKCodec.Create(new MemoryStream(file));
        if (codec == null || codec.Info.IsEmpty || Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide) return null;
        Picture picture = new(codec.Info.Width, codec.Info.Height);
        SKCodecResult result = SKCodecResult.InternalError;
        Use(picture, pixels => result = codec.GetPixels(pixels.Info, pixels.GetPixels()));
        return result == SKCodecResult.Success ? picture.Upright(codec.EncodedOrigin) : null;
    }

    /// <summary>
    /// The file itself, or one with a smaller picture where a side has more pixels than <paramref name="longest"/>. The largest take
    /// seconds to read and to hand to a device, so this belongs on another thread, and before anything is kept.
    /// </summary>
    public static byte[] Within(byte[] file, int longest)
    {
        using SKCodec? codec = SKCodec.Create(new MemoryStream(file));
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) <= longest || Decode(file) is not { } picture) return file;
        float scale = (float)longest / Math.Max(picture.Width, picture.Height);
        Picture smaller = new(Math.Max((int)(picture.Width * scale), 1), Math.Max((int)(picture.Height * scale), 1));
        Use(picture, from => Use(smaller, to => from.ScalePixels(to, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))));
        return Png(smaller);
    }

    /// <summary>Packed lightly: packing tightly takes several times as long.</summary>
    public static byte[] Png(Picture picture)
    {
        byte[] bytes = [];
        Use(picture, pixels =>
        {
            using SKData? data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 2));
            bytes = data?.ToArray() ?? [];
        });
        return bytes;
    }

    /// <param name="picture">What it does not cover becomes black.</param>
    /// <param name="quality">From 1 to 100.</param>
    public static byte[] Jpeg(Picture picture, int quality = 85)
    {
        byte[] bytes = [];
        Use(picture, pixels =>
        {
            using SKData? data = pixels.Encode(SKEncodedImageFormat.Jpeg, quality);
            bytes = data?.ToArray() ?? [];
        });
        return bytes;
    }

    /// <summary>Lets Skia draw into the picture.</summary>
    internal static void Draw(Picture picture, Action<SKCanvas> draw) => Use(picture, pixels =>
    {
        using SKSurface surface = SKSurface.Create(pixels);
        draw(surface.Canvas);
        surface.Canvas.Flush();
    });

    static void Use(Picture picture, Action<SKPixmap> use)
    {
        SKImageInfo info = new(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        GCHandle pinned = GCHandle.Alloc(picture.Pixels, GCHandleType.Pinned);
        try
        {
            using SKPixmap pixels = new(info, pinned.AddrOfPinnedObject());
            use(pixels);
        }
        finally { pinned.Free(); }
    }
}
