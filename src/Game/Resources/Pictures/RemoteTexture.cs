using System.Globalization;

namespace Game;

/// <summary>Shows a built-in head by its id. Nothing is downloaded yet.</summary>
public class RemoteTexture : Component
{
    public string m_URL;
    public Texture? m_Default;

    public void SetTexture(string? url, Texture? preview)
    {
        m_URL = url ?? "";
        if (Owner.Get<RawImage>() is not { } image) return;
        int id = int.TryParse(m_URL, CultureInfo.InvariantCulture, out int number) ? number : 0;
        image.Texture = LocalResources.HeadIconTable.Find(row => row.Id == id) is { } row ? HeadIcons.LoadHeadIconTexture(row.Texture) : preview ?? m_Default;
    }

    protected override void OnStart()
    {
        if (Owner.Get<RawImage>() is { Texture: null }) SetTexture(m_URL, null);
    }
}
