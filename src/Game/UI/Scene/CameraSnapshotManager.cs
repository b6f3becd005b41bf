using System.Collections;

namespace Game;

/// <summary>Makes the picture that a player shares: a camera's view of a hidden card, with further pictures below it, as a JPEG file.</summary>
public class CameraSnapshotManager : Component
{
    [Serializable]
    public class ExtraParam
    {
        public RawImage ExtraRawImage;

        /// <summary>Of its lower left corner, in pixels from that of the saved picture.</summary>
        public Vector2 Position;
    }

    const int Quality = 90;

    static CameraSnapshotManager? s_Inst;
    public static CameraSnapshotManager? Inst => s_Inst.IfAlive();

    public Camera m_Camera;

    /// <summary>The card.</summary>
    public SceneObject m_Content;
    public Vector2 m_CameraSize = new(640, 640);
    public Vector2 m_Size = new(640, 1136);
    public float m_CornerRadius = 70;
    public ExtraParam[] m_ExtraParams = [];
    public RemoteTexture? m_QrCode;

    /// <summary>Where the picture that is being taken goes.</summary>
    string? m_SavePath;

    /// <summary>A snapshot is under way, and no other is taken meanwhile.</summary>
    public bool Busy => m_SavePath != null;

    /// <summary>The card of the last snapshot, with round corners.</summary>
    public Texture? Texture { get; private set; }

    public static void CaptureShot(string path, VoidCallback? onComplete) => Inst?.Capture(path, onComplete);

    /// <param name="path">Where the file is written.</param>
    /// <param name="onComplete">Called only when the file is there.</param>
    public void Capture(string? path, VoidCallback? onComplete)
    {
        if (Busy) Debugger.LogWarning($"Now capturing {m_SavePath} , Please try later.");
        else if (string.IsNullOrEmpty(path)) Debugger.LogWarning("CaptureShot Path cannot be null or empty");
        else
        {
            m_SavePath = path;
            this.StartRoutine(Snapshot(path, onComplete));
        }
    }

    public void EnableCamera(bool enable)
    {
        m_Camera.Enabled = enable;
        m_Content.SetActive(enable);
    }

    public void SetRemoteQrCode(string url) => m_QrCode?.SetTexture(url, m_QrCode.Owner.Get<RawImage>()?.Texture);

    protected override void OnCreated()
    {
        if (!this.BecomeOnly(ref s_Inst, keep: Owner.Parent?.Parent == null)) return;
        m_Camera.Target = new RenderTexture((int)m_CameraSize.X, (int)m_CameraSize.Y);
        EnableCamera(false);
    }

    /// <summary>A snapshot that is broken off must not leave its camera on.</summary>
    protected override void OnDisabled()
    {
        m_SavePath = null;
        EnableCamera(false);
    }

    protected override void OnDestroyed()
    {
        m_Camera.Target?.Dispose();
        Texture?.Dispose();
    }

    IEnumerator Snapshot(string path, VoidCallback? onComplete)
    {
        EnableCamera(true);
        // The card fills itself in its first frame, and its drawings come later still.
        yield return RenderBudget.WholeFrame();
        Picture card = Picture.From(m_Camera.Target!);
        EnableCamera(false);
        Texture?.Dispose();
        Texture = TextureUtility.GenerateRoundCornerTexture(card, m_CornerRadius).ToTexture();
        yield return null;
        bool saved = Save(path, Compose(card));
        m_SavePath = null;
        if (!saved) yield break;
        Debugger.Log($"CaptureShot size = {m_CameraSize} path = {path}");
        onComplete?.Invoke();
    }

    Picture Compose(Picture card)
    {
        Picture whole = new((int)m_Size.X, (int)m_Size.Y);
        Stamp(card, whole, 0, whole.Height - card.Height);
        foreach (ExtraParam extra in m_ExtraParams)
            if (extra.ExtraRawImage.Texture is { Disposed: false } texture) Stamp(Picture.From(texture), whole, (int)extra.Position.X, (int)extra.Position.Y);
        return whole;
    }

    /// <summary>A downloaded picture can have any size: what sticks out is cut off.</summary>
    static void Stamp(Picture part, Picture whole, int x, int y)
    {
        var (left, bottom) = (Math.Max(-x, 0), Math.Max(-y, 0));
        int width = Math.Min(part.Width, whole.Width - x) - left;
        int height = Math.Min(part.Height, whole.Height - y) - bottom;
        if (width > 0 && height > 0) TextureUtility.BlitTexture(part, left, bottom, whole, x + left, y + bottom, width, height);
    }

    /// <summary>As a JPEG file; false where that fails.</summary>
    public static bool Save(string path, Picture picture)
    {
        try
        {
            Files.Write(path, Pictures.Jpeg(picture, Quality));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.LogError($"{path} can't be written: {error.Message}");
            return false;
        }
    }
}
