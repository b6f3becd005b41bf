/*
 * Joins the colours of one texture and the brightness of another into a third, made when first
 * shown and kept until either source is exchanged. While either is missing or disposed, the plain
 * texture is shown.
 */
namespace Game;

/// <summary>Shows a texture as opaque as a second one is bright.</summary>
[Unused("A general part that no template needs so far.")]
public class UIRawImageAlpha : RawImage
{
    public Texture? m_Alpha;

    (Texture? Colours, Texture? Alpha) m_JoinedFrom;
    Texture? m_Joined;

    protected override Texture? Shown
    {
        get
        {
            if (Texture is not { Disposed: false } || m_Alpha is not { Disposed: false }) return Texture;
            if (m_JoinedFrom != (Texture, m_Alpha)) Join(Texture, m_Alpha);
            return m_Joined;
        }
    }

    protected override void OnDestroyed() => m_Joined?.Dispose();

    void Join(Texture colours, Texture alpha)
    {
        Picture mask = Picture.From(alpha);
        // Copies the lowest byte into all four, so 0x80 there gives 0x80808080.
        foreach (ref uint pixel in mask.Pixels.AsSpan()) pixel = (pixel & 0xFF) * 0x01010101;
        m_Joined?.Dispose();
        m_Joined = TextureUtility.GenerateAlphaMaksedTexture(Picture.From(colours), mask).ToTexture();
        m_JoinedFrom = (colours, alpha);
    }
}
