using System.Globalization;

namespace Game;

/// <summary>Shows a picture from the net, or a built-in head by its id.</summary>
public class RemoteTexture : Component
{
    /// <summary>The head of players without one.</summary>
    const string c_Anybody = "头像";

    public string m_URL;

    /// <summary>Shown until the picture is here, and where there is none.</summary>
    public Texture? m_Default;

    /// <summary>Cuts pictures round.</summary>
    public bool m_UseAlphaMask = true;

    /// <summary>Fills its rectangle with the middle of a picture of another shape, in place of stretching it.</summary>
    public bool m_Cover;

    [NonSerialized] public RawImage? m_RawImage;

    /// <summary>Called after a picture from the net is shown.</summary>
    [NonSerialized] public VoidCallback? OnCompleted;

    /// <summary>Called when it can't be had.</summary>
    [NonSerialized] public VoidCallback? OnFailed;

    public static bool IsAddress(string? url) => url != null && url.StartsWith("http", StringComparison.OrdinalIgnoreCase);

    public Texture? GetTexture() => m_RawImage?.Texture;

    /// <param name="url">An address or a head's id; empty for none.</param>
    /// <param name="preview">Shown meanwhile, in place of the default.</param>
    public void SetTexture(string? url, Texture? preview)
    {
        m_URL = url ?? "";
        m_RawImage = Owner.Get<RawImage>();
        if (IsAddress(m_URL))
        {
            Show(preview ?? m_Default);
            string asked = m_URL;
            // A row of a list may show somebody else by the time it comes.
            RemoteTextureManager.Inst.Acquire(asked, m_UseAlphaMask, texture => { if (this.Alive() && m_URL == asked) OnComplete(texture); },
                () => { if (this.Alive() && m_URL == asked) OnFailed?.Invoke(); });
        }
        else Show(int.TryParse(m_URL, CultureInfo.InvariantCulture, out int id) ? Head(id) : preview ?? m_Default);
    }

    public void OnComplete(Texture texture)
    {
        Show(texture);
        OnCompleted?.Invoke();
    }

    protected override void OnStart()
    {
        if (Owner.Get<RawImage>() is { Texture: null }) SetTexture(m_URL, null);
    }

    void Show(Texture? texture)
    {
        if (!m_RawImage.Alive()) return;
        (m_RawImage.Texture, m_RawImage.Enabled) = (texture, texture != null);
        if (!m_Cover || texture == null || Owner.Size is not { X: > 0, Y: > 0 } size) return;
        float wider = texture.Width * size.Y / (texture.Height * size.X), width = Math.Min(1, 1 / wider), height = Math.Min(1, wider);
        m_RawImage.UvRect = new((1 - width) / 2, (1 - height) / 2, width, height);
    }

    static Texture? Head(int id)
    {
        HeadIconInfo? row = LocalResources.HeadIconTable.Find(id);
        // Servers may know newer heads.
        if (row == null) Debugger.LogWarning($"ErrorIconURL {id}");
        return HeadIcons.LoadHeadIconTexture(row?.Texture ?? c_Anybody);
    }
}
