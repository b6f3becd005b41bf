namespace Game;

/// <summary>Shows one of several sprites.</summary>
public class UIStateImage : Component
{
    public List<Sprite> m_Sprites = [];
    public bool m_UseNativeSize;
    public int m_State;

    [NonSerialized] public Image? m_Image;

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
            if (getImg() is not { } image) return;
            m_State = Math.Clamp(value, 0, m_Sprites.Count - 1);
            image.Sprite = m_Sprites[m_State];
            if (m_UseNativeSize) image.SetNativeSize();
        }
    }

    public void ToggleState() => State = m_Sprites.Count > 0 ? (State + 1) % m_Sprites.Count : State + 1;
    public Image? getImg() => m_Image ??= Owner.Get<Image>();
}
