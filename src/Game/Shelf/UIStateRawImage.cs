/*
 * Puts the chosen texture into its object's RawImage, which is looked up on first use and kept;
 * Show returns false where there is none.
 */
namespace Game;

/// <summary>Shows one of several textures.</summary>
[Unused("A general part that no template needs so far.")]
public class UIStateRawImage : UIStatePicture<Texture>
{
    [NonSerialized] public RawImage? m_image;

    public RawImage? m_Image => m_image ??= Owner.Get<RawImage>();

    protected override bool Show(Texture picture)
    {
        if (m_Image is not { } image) return false;
        image.Texture = picture;
        if (m_UseNativeSize) Owner.Size = new(picture.Width, picture.Height);
        return true;
    }
}
