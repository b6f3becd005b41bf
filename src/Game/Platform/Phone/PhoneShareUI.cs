namespace Game;

/// <summary>The simulated phone's share sheet. A desktop has no apps to share with, so a picture goes into a folder and words to the clipboard.</summary>
public class PhoneShareUI : UIEventListener, IExample
{
    public const string Folder = "shared";

    public Text m_Title, m_Words;
    public SceneObject m_Save;

    ShareContent m_Content = new();
    Action<ShareState>? m_Answer;
    ShareState m_State;

    /// <summary>Answers once, whatever becomes of the sheet.</summary>
    public static void Show(ShareContent content, Action<ShareState> answer)
    {
        if (UILobby.Show<PhoneShareUI>(Templates.Find(nameof(PhoneShareUI))) is { } sheet) sheet.Ask(content, answer);
        else answer(ShareState.Fail);
    }

    void Ask(ShareContent content, Action<ShareState>? answer)
    {
        (m_Content, m_Answer, m_State) = (content, answer, ShareState.Cancel);
        (m_Title.Value, m_Words.Value) = (content.title, content.text);
        m_Save.SetActive(content.isImage);
    }

    public void Copy()
    {
        Renderer.Device.Clipboard = $"{m_Content.text} {m_Content.url}".Trim();
        Finish(ShareState.Success, "已复制，粘贴给朋友吧");
    }

    public void Save() => Finish(Keep(m_Content.imagePath) ? ShareState.Success : ShareState.Fail, null);

    /// <summary>Keeps a copy of a picture. File managers and chats take its pasted path; the folder itself is hidden.</summary>
    public static bool Keep(string picture)
    {
        string name = Path.Combine(Folder, $"{UtcTimeStamp.NowDateTime:yyyyMMdd-HHmmss}.jpg");
        try
        {
            Files.Write(name, File.ReadAllBytes(picture));
            Renderer.Device.Clipboard = Path.GetFullPath(Files.Place(name));
            UILobby.Current?.ShowTips("图片已保存，位置已复制，粘贴就能打开");
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return false; }
    }

    void Finish(ShareState state, string? tip)
    {
        m_State = state;
        UILobby.Current?.ShowTips(tip);
        Owner.Get<UIPopup>()!.GoBack();
    }

    public override void OnExitUI()
    {
        m_Answer?.Invoke(m_State);
        m_Answer = null;
    }

    void IExample.ShowExample() => Ask(new() { title = "甜豆蛇", text = "无尽模式3420分，你也来试试！", isImage = true, imagePath = Files.Place("preview.jpg") }, null);
}
