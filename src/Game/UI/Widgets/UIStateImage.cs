/*
 * Puts the sprite that the base class has picked into the owner's image, and reports whether there
 * was an image.
 */
namespace Game;

/// <summary>Shows one of several sprites.</summary>
public class UIStateImage : UIStatePicture<Sprite>
{
    [NonSerialized] public Image? m_Image;

    public Image? getImg() => m_Image ??= Owner.Get<Image>();

    protected override bool Show(Sprite picture)
    {
        if (getImg() is not { } image) return false;
        image.Sprite = picture;
        if (m_UseNativeSize) image.SetNativeSize();
        return true;
    }
}
