using System.Collections;

namespace Game;

/// <summary>Photographs copies of a book's pages, out of sight, and writes them one below the other into a JPEG file.</summary>
public class AniversarySnapshotManager : Component
{
    public Camera m_Camera;

    /// <summary>The canvas that the camera draws, and the place of the pages on it.</summary>
    public SceneObject m_Content, m_Pages;

    /// <summary>The footer of the last page.</summary>
    public SceneObject m_Label;
    public RemoteTexture m_QrCode;
    public Vector2 m_CameraSize = new(960, 540);

    List<AniversaryHisPageUI> mContent = [];

    /// <summary>Where the picture that is being taken goes.</summary>
    string? m_SavePath;

    public static AniversarySnapshotManager? Inst { get => field.IfAlive(); private set; }

    /// <summary>Copies the pages as they are now.</summary>
    /// <param name="pages">In the order of the picture.</param>
    /// <param name="qrcode">Where a code for the footer can be had.</param>
    public static void Prepare(List<AniversaryHisPageUI> pages, string? qrcode) =>
        (Inst ?? Templates.Find(nameof(AniversarySnapshotManager))?.Copy().Get<AniversarySnapshotManager>())?.SetConent(pages, qrcode);

    /// <summary>Captures what was prepared, tells the player, and hands the file to the phone's album.</summary>
    public static void Save(string path, VoidCallback? onSaved) => Inst?.Capture(path, () =>
    {
        Debugger.Log("capture Ok: " + path);
        UILobby.Current?.ShowTips("保存成功");
        AndroidSDKAdapter.Adapter?.ScanPhotoAlubm(path);
        onSaved?.Invoke();
    });

    /// <param name="path">Where the file is written.</param>
    /// <param name="onComplete">Called only when the file is there.</param>
    public void Capture(string? path, VoidCallback? onComplete)
    {
        if (m_SavePath != null) Debugger.LogWarning($"Now capturing {m_SavePath} , Please try later.");
        else if (string.IsNullOrEmpty(path)) Debugger.LogWarning("CaptureShot Path cannot be null or empty");
        else if (mContent.Count > 0) this.StartRoutine(Photograph(m_SavePath = path, onComplete));
    }

    /// <summary>Lets go of the copies, unless a capture is under way: then the next book or the scene's end does.</summary>
    public void DestroyTexture()
    {
        if (m_SavePath == null) Owner.Destroy();
    }

    protected override void OnCreated()
    {
        Inst = this;
        m_Camera.Target = new RenderTexture((int)m_CameraSize.X, (int)m_CameraSize.Y);
        EnableCamera(false);
    }

    protected override void OnDestroyed() => m_Camera.Target?.Dispose();

    void EnableCamera(bool enable)
    {
        m_Camera.Enabled = enable;
        m_Content.SetActive(enable);
    }

    void SetConent(List<AniversaryHisPageUI> pages, string? qrcode)
    {
        if (m_SavePath != null) return;
        foreach (AniversaryHisPageUI old in mContent) old.Owner.Destroy();
        mContent = pages.ConvertAll(page =>
        {
            AniversaryHisPageUI copy = page.Copy(m_Pages);
            // A page that fills the screen fills the picture; any other lies in its middle.
            bool fills = page.Owner.AnchorMin.X != page.Owner.AnchorMax.X;
            (copy.Owner.AnchorMin, copy.Owner.AnchorMax) = fills ? (Vector2.Zero, Vector2.One) : (new(.5f), new(.5f));
            (copy.Owner.Pivot, copy.Owner.AnchoredPosition) = (new(.5f), default);
            copy.Owner.SetActive(false);
            return copy;
        });
        m_QrCode.SetTexture(RemoteTexture.IsAddress(qrcode) ? qrcode : "", null);
    }

    IEnumerator Photograph(string path, VoidCallback? onComplete)
    {
        var (width, height) = m_Camera.Pixels;
        Picture whole = new(width, height * mContent.Count);
        EnableCamera(true);
        foreach ((int i, AniversaryHisPageUI page) in mContent.Index())
        {
            page.Owner.SetActive(true);
            page.Pose();
            m_Label.SetActive(i == mContent.Count - 1);
            yield return RenderBudget.WholeFrame();
            // A picture's rows count from the bottom.
            TextureUtility.BlitTexture(Picture.From(m_Camera.Target!), 0, 0, whole, 0, height * (mContent.Count - 1 - i), width, height);
            page.Owner.SetActive(false);
        }
        EnableCamera(false);
        m_SavePath = null;
        if (CameraSnapshotManager.Save(path, whole)) onComplete?.Invoke();
        else UILobby.Current?.ShowTips("图片没能保存，看看存储空间还够不够");
    }
}
