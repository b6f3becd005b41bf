namespace Game;

/// <summary>Gives its object the proportions of the picture that it shows, whichever that is.</summary>
[Unused("A general part that no template needs so far.")]
public class ImageSizeCropper : Component
{
    /// <summary>The width follows the height; else the other way round.</summary>
    public bool m_Horizontal;

    protected override void OnLateFrame()
    {
        Vector2 picture = PictureSize();
        if (picture.X <= 0 || picture.Y <= 0) return;
        float ratio = picture.X / picture.Y;
        Vector2 size = Owner.Size;
        Owner.Size = m_Horizontal ? size with { X = size.Y * ratio } : size with { Y = size.X / ratio };
    }

    Vector2 PictureSize()
    {
        if (Owner.Get<Image>()?.Sprite is { } sprite) return sprite.Size;
        return Owner.Get<RawImage>()?.Texture is { } texture ? new Vector2(texture.Width, texture.Height) : Vector2.Zero;
    }
}
