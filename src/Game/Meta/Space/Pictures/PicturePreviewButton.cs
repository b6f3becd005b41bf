namespace Game;

/// <summary>Shows the picture on it large. One that hasn't come yet can't be shown.</summary>
public class PicturePreviewButton : Component
{
    /// <summary>Leaves room for the close button on the lowest screen.</summary>
    static readonly Vector2 s_Largest = new(1600, 720);

    public UIPopup m_PreviewUI;
    public RawImage m_RawImage;

    /// <summary>Zero for the picture's own size.</summary>
    public Vector2 m_PreviewSize;

    public void SetInfo(string url) => m_RawImage.Owner.Get<RemoteTexture>()?.SetTexture(url, null);

    public void OnPreview()
    {
        if (m_RawImage.Texture is not { } texture || UILobby.Current?.Open(m_PreviewUI)?.Owner is not { } popup) return;
        popup.GetBelow<RawImage>()?.Texture = texture;
        Vector2 size = m_PreviewSize == Vector2.Zero ? new(texture.Width, texture.Height) : Vector2.Truncate(m_PreviewSize), room = s_Largest / size;
        popup.Size = size * Math.Min(1, Math.Min(room.X, room.Y));
    }
}
