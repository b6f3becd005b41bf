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

    /// <summary>Whether one of its outermost pixels shows something.</summary>
    internal bool ReachesEdge
    {
        get
        {
            ReadOnlySpan<uint> pixels = Pixels;
            if (pixels.IsEmpty) return false;
            if (pixels[..Width].ContainsAnyExcept(0u) || pixels[^Width..].ContainsAnyExcept(0u)) return true;
            for (int row = 0; row < pixels.Length; row += Width)
                if ((pixels[row] | pixels[row + Width - 1]) != 0) return true;
            return false;
        }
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
