/*
 * Keeps a state within the list of textures and puts the matching one into the owner's raw image,
 * which is looked up on first use.
 */
namespace Game;

/// <summary>Shows one of several textures.</summary>
public class UIStateRawImage : Component
{
    public List<Texture> m_Sprites = [];
    public bool m_UseNativeSize;
    public int m_State;

    [NonSerialized] public RawImage? m_image;

    public RawImage? m_Image => m_image ??= Owner.Get<RawImage>();

    public int State
    {
        get => m_State;
        set
        {
            if (m_Sprites.Count == 0)
            {
                m_State = 0;
                return;
            }
            // Without an image the state stays as it was, so that it never names a texture that
            // wasn't put up.
            if (m_Image is not { } image) return;
            m_State = Math.Clamp(value, 0, m_Sprites.Count - 1);
            image.Texture = m_Sprites[m_State];
            if (m_UseNativeSize) Owner.Size = new(m_Sprites[m_State].Width, m_Sprites[m_State].Height);
        }
    }

    public void ToggleState() => State = m_Sprites.Count > 0 ? (State + 1) % m_Sprites.Count : State + 1;
}
