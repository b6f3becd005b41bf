namespace Game;

/// <summary>Stretches a texture over the screen after its camera has drawn.</summary>
public class ScreenQuad : Component
{
    public Texture? m_Texture;

    protected override void OnCreated() => Owner.Get<Camera>()?.Drawn.Add(Show);

    void Show()
    {
        if (Running && m_Texture is { Disposed: false }) Blit.Copy(m_Texture, null);
    }
}
