using System.Text;
using System.Xml;
using GameMessages;

namespace Game;

/// <summary>
/// Puts a file into the servers' storage, at an address and with a signature that they handed out. The settings say which of the
/// storage's two interfaces is spoken: a form with a JSON answer, or the bare bytes with a status.
/// </summary>
public class GameUploadManager : Component
{
    /// <summary>The older interface's answer.</summary>
    public class Response
    {
        public int code = -1;
        public string? message;
    }

    /// <summary>The wait takes all presses, so it must end even when the storage never answers.</summary>
    const float c_TimeOut = 60;

    public static GameUploadManager? Inst => Singleton.OrCreate(ref field);

    public static bool UseV5 => LocalPlayerDatabase.Settings is { useV5uploadAPI: true };

    /// <summary>The player waits, and is told of a failure. The handle hears of the end after this call, never within it.</summary>
    public GameAsyncCallback Upload(string? url, string? sign, byte[] data)
    {
        GameAsyncCallback handle = new();
        UILobby.Current?.ShowWait(true);
        Send(url, sign, data, problem =>
        {
            UILobby.Current?.HideWait();
            if (handle.IsDisposed) return;
            if (problem == null) handle.onSuccess?.Invoke();
            else ShowError(StringUtility.Format(Localization.MsgBoxHttpError, problem), handle.onFailure);
        });
        return handle;
    }

    /// <summary>A failure is only logged.</summary>
    public void UploadNoWait(string? url, string? sign, byte[] data, Action? onSuccess = null) => Send(url, sign, data, problem =>
    {
        if (problem == null) onSuccess?.Invoke();
    });

    public static void ShowError(string message, VoidCallback? onFailure) =>
        UILobby.Tell(message, onFailure);

    public static byte[] SerializeMultipartForm(string boundary, IEnumerable<(string Name, string Value)> fields, byte[] file)
    {
        StringBuilder head = new();
        foreach ((string name, string value) in fields) head.Append($"\r\n--{boundary}\r\nContent-Disposition: form-data; name=\"{name}\"\r\n\r\n{value}");
        head.Append($"\r\n--{boundary}\r\nContent-Disposition: form-data; name=\"fileContent\"; filename=\"fileContent.dat\"\r\n");
        head.Append("Content-Type: application/octet-stream\r\n\r\n");
        return [.. Encoding.UTF8.GetBytes(head.ToString()), .. file, .. Encoding.ASCII.GetBytes($"\r\n--{boundary}--\r\n")];
    }

    /// <summary>Ends with what went wrong, or with null.</summary>
    void Send(string? url, string? sign, byte[] data, Action<string?> then)
    {
        bool v5 = UseV5;
        if (string.IsNullOrEmpty(sign))
        {
            this.After(0, () => Finish(Localization.ErrorNoSign), real: true);
            return;
        }
        WebRequest request = v5 ? WebRequest.Put(url ?? "", data) : Form(url ?? "", data);
        request.TimeOut = c_TimeOut;
        request.Header("Authorization", sign).Start(this, done => Finish(v5 ? ProblemOfV5(done) : ProblemOfForm(done)));

        void Finish(string? problem)
        {
            if (problem != null) Debugger.LogWarning($"DuvizidUpload{(v5 ? "V5" : "")}:{problem}");
            then(problem);
        }
    }

    static WebRequest Form(string url, byte[] data)
    {
        string boundary = $"---------------{Clock.Utc().Ticks:x}";
        byte[] body = SerializeMultipartForm(boundary, [("op", "upload"), ("insertOnly", "0"), ("sha", MathUtility.SHA1Encode(data))], data);
        return WebRequest.Post(url, body, $"multipart/form-data; boundary={boundary}");
    }

    static string? ProblemOfForm(WebRequest request) => request.Error ?? Json.TryRead<Response>(request.Text) switch
    {
        { code: 0 } => null,
        { message: { Length: > 0 } message } => message,
        _ => Localization.ErrorUnknown,
    };

    static string? ProblemOfV5(WebRequest request)
    {
        if (request.Status is 0 or 200) return request.Error;
        string code = "";
        try { code = new XmlItem(request.Text).FindTextWithTag("Code"); }
        catch (XmlException)
        {
            // Whatever stands before the storage answers in its own way; the status says enough.
        }
        return $"code:{request.Status}, msg:{code}";
    }
}
