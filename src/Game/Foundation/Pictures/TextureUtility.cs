namespace Game;

/// <summary>Cuts, shrinks and masks pictures. Places in them count from the lower left corner.</summary>
public static class TextureUtility
{
    /// <summary>A square from the middle, as wide as a part of the shorter side; the same picture when that is all of it.</summary>
    public static Picture CropTexture(Picture tex, float scale = 1)
    {
        int side = (int)(Math.Min(tex.Width, tex.Height) * scale);
        return side == tex.Width && side == tex.Height ? tex : tex.Cut((tex.Width - side) / 2, (tex.Height - side) / 2, side, side);
    }

    /// <summary>The same picture when neither side is longer than allowed.</summary>
    public static Picture RescaleAndKeepAspect(Picture tex, int maxSize)
    {
        if (tex.Width <= maxSize && tex.Height <= maxSize) return tex;
        float aspect = (float)tex.Width / tex.Height;
        return aspect > 1
            ? TextureScale.Bilinear(tex, maxSize, Math.Max(1, (int)(maxSize / aspect)))
            : TextureScale.Bilinear(tex, Math.Max(1, (int)(maxSize * aspect)), maxSize);
    }

    /// <summary>A copy whose corners are cut off by quarter circles.</summary>
    public static Picture GenerateRoundCornerTexture(Picture tex, float roundRaidus) => Masked(tex, (x, y) =>
    {
        Vector2 at = new(x + .5f, y + .5f), center = Vector2.Clamp(at, new Vector2(roundRaidus), new Vector2(tex.Width, tex.Height) - new Vector2(roundRaidus));
        float share = Math.Clamp(roundRaidus + .5f - Vector2.Distance(at, center), 0, 1);
        return new Vector4(share);
    });

    /// <summary>A copy multiplied by a mask that is stretched over it; with rounded corners only a quarter of each side at the corners.</summary>
    public static Picture GenerateAlphaMaksedTexture(Picture tex, Picture? mask, bool roundedCorner = false) => mask == null ? tex : Masked(tex, (x, y) =>
    {
        bool inCorner = (x <= tex.Width / 4 || x >= tex.Width - tex.Width / 4) && (y <= tex.Height / 4 || y >= tex.Height - tex.Height / 4);
        if (roundedCorner && !inCorner) return Vector4.One;
        return TextureScale.Unpack(TextureScale.Sample(mask, (float)x / tex.Width * mask.Width, (float)y / tex.Height * mask.Height)) / 255;
    });

    /// <summary>Copies a block from one picture into another.</summary>
    public static void BlitTexture(Picture src, int x0, int y0, Picture dst, int x1, int y1, int w, int h)
    {
        int from = src.Height - y0 - h, to = dst.Height - y1 - h;
        for (int row = 0; row < h; row++)
            src.Pixels.AsSpan((from + row) * src.Width + x0, w).CopyTo(dst.Pixels.AsSpan((to + row) * dst.Width + x1, w));
    }

    public static void ClearTexture(Picture src, Color color) => Array.Fill(src.Pixels, Vertex.Pack(color));

    /// <summary>Multiplies one picture by another of the same size.</summary>
    public static void MulTexture(Picture src, Picture dst)
    {
        for (int i = 0; i < dst.Pixels.Length; i++)
            dst.Pixels[i] = TextureScale.Pack(TextureScale.Unpack(src.Pixels[i]) * TextureScale.Unpack(dst.Pixels[i]) / 255);
    }

    /// <summary>A block of a picture, stretched smoothly.</summary>
    public static Picture BlitGradientTexture(Picture src, int x0, int y0, int w, int h, float scaledwidth, float scaledheight) =>
        ScaleTextureBilinear(src.Cut(x0, src.Height - y0 - h, w, h), scaledwidth, scaledheight);

    /// <summary>A side of 0 stays as it is.</summary>
    public static Picture ScaleTextureBilinear(Picture tex, float scaledWidth, float scaledHeight) => TextureScale.Bilinear(tex,
        scaledWidth == 0 ? tex.Width : (int)MathF.Ceiling(scaledWidth), scaledHeight == 0 ? tex.Height : (int)MathF.Ceiling(scaledHeight));

    static Picture Masked(Picture tex, Func<int, int, Vector4> share)
    {
        Picture masked = new(tex.Width, tex.Height);
        Parallel.For(0, tex.Height, y =>
        {
            for (int i = y * tex.Width, x = 0; x < tex.Width; x++, i++)
                masked.Pixels[i] = TextureScale.Pack(TextureScale.Unpack(tex.Pixels[i]) * share(x, y));
        });
        return masked;
    }
}
