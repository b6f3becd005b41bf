using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Reads and writes picture files.</summary>
public static class Pictures
{
    /// <summary>No device takes a larger texture.</summary>
    internal const int LongestSide = 8192;

    /// <summary>One large picture at a time: each takes some 500 MB while it is made smaller.</summary>
    static readonly Lock s_Large = new();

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
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) <= longest) return file;
        lock (s_Large)
        {
            if (Decode(file) is not { } picture) return file;
            float scale = (float)longest / Math.Max(picture.Width, picture.Height);
            Picture smaller = new(Math.Max((int)(picture.Width * scale), 1), Math.Max((int)(picture.Height * scale), 1));
            Use(picture, from => Use(smaller, to => from.ScalePixels(to, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))));
            return Png(smaller);
        }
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
