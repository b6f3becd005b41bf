using System.Net.Http.Headers;
using System.Text;

namespace Engine;

/// <summary>
/// One request to a server, or for a local file. Any number run side by side; results arrive on the main thread, between frames.
/// A routine can wait for it: <code>yield return WebRequest.Get(address).Start(this);</code>
/// </summary>
public sealed class WebRequest : Wait
{
    static readonly List<WebRequest> s_Running = [];

    readonly HttpRequestMessage m_Message;
    readonly CancellationTokenSource m_Cancel = new();
    readonly Download m_Download = new();
    Task? m_Task;
    Component? m_Owner;
    Action<WebRequest>? m_Then;
    Action<byte[]>? m_Read;
    double m_Begun;
    bool m_Local;

    WebRequest(HttpMethod method, string address, HttpContent? body = null)
    {
        Address = address;
        m_Message = new HttpRequestMessage(method, (string?)null) { Content = body };
    }

    /// <summary>How many are under way; a test lets time pass only when there are none.</summary>
    public static int RunningCount => s_Running.Count;

    /// <summary>No answer is taken in, however fast it came. For tests.</summary>
    public static bool Paused { get; set; }

    /// <summary>How many were sent since the program began.</summary>
    public static int StartedCount { get; private set; }

    /// <summary>Reads a file of this machine. Never for a path that a server named.</summary>
    public static WebRequest FromFile(string path) => new(HttpMethod.Get, path) { m_Local = true };

    /// <summary>Any other address than an http or https one fails.</summary>
    public static WebRequest Get(string address) => new(HttpMethod.Get, address);
    public static WebRequest Post(string address, IEnumerable<KeyValuePair<string, string>> form) =>
        new(HttpMethod.Post, address, new FormUrlEncodedContent(form));
    public static WebRequest Post(string address, byte[] body, string type = "application/octet-stream") => new(HttpMethod.Post, address, Raw(body, type));
    public static WebRequest Put(string address, byte[] body, string type = "application/octet-stream") => new(HttpMethod.Put, address, Raw(body, type));

    public string Address { get; }

    /// <summary>Seconds of real time after which it fails; 0 waits for ever.</summary>
    public float TimeOut { get; set; }

    /// <summary>The most bytes that the answer may have; a longer one fails.</summary>
    public int Limit { get => m_Download.Limit; set => m_Download.Limit = value; }

    public bool Done { get; private set; }

    /// <summary>The server's answer came and says that all is well.</summary>
    public bool Ok => Done && Error == null;

    /// <summary>Why it failed, if it did.</summary>
    public string? Error { get; private set; }

    /// <summary>The server's status, such as 200 or 404; 0 when there was no answer.</summary>
    public int Status { get; private set; }
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);
    public long Received => m_Download.Received;

    /// <summary>From 0 to 1, as far as the server says how much there is.</summary>
    public float Progress => Done ? 1 : m_Download.Progress;

    public WebRequest Header(string name, string value)
    {
        if (!m_Message.Headers.TryAddWithoutValidation(name, value)) m_Message.Content?.Headers.TryAddWithoutValidation(name, value);
        return this;
    }

    /// <summary>Works on a good answer off the main thread, such as decoding a picture. The request is done only after that, and fails if that throws.</summary>
    public WebRequest Read(Action<byte[]> read)
    {
        m_Read = read;
        return this;
    }

    /// <summary>Sends it. When the component is destroyed first, the request ends and <paramref name="then"/> is never called.</summary>
    public WebRequest Start(Component owner, Action<WebRequest>? then = null)
    {
        MainThread.Check();
        if (m_Task != null || !owner.Alive()) return this;
        (m_Owner, m_Then, m_Begun) = (owner, then, Clock.RealTime);
        m_Task = Task.Run(async () =>
        {
            await m_Download.Run(Address, m_Local, m_Message, m_Cancel.Token);
            if (m_Download.Error == null) m_Read?.Invoke(m_Download.Bytes);
        });
        s_Running.Add(this);
        StartedCount++;
        return this;
    }

    /// <summary>Ends it without calling anybody.</summary>
    public void Abort()
    {
        if (m_Task == null || Done) return;
        m_Then = null;
        Finish("Aborted");
    }

    protected internal override bool Over(double begun) => Done;

    internal static void RunFrame()
    {
        if (Paused || s_Running.Count == 0) return;
        for (int i = 0, count = s_Running.Count; i < count; i++) s_Running[i].Poll();
        s_Running.RemoveAll(static request => request.Done);
    }

    internal static void Reset()
    {
        foreach (WebRequest request in s_Running) request.Abort();
        s_Running.Clear();
    }

    void Poll()
    {
        if (Done) return;
        if (!m_Owner.Alive()) Abort();
        else if (m_Task!.IsCompleted) Finish(m_Download.Error ?? m_Task.Exception?.InnerException?.Message);
        else if (TimeOut > 0 && Clock.RealTime - m_Begun >= TimeOut) Finish("Time-out");
    }

    void Finish(string? error)
    {
        (Done, Error) = (true, error);
        if (m_Task!.IsCompleted) (Status, Bytes) = (m_Download.Status, m_Download.Bytes);
        m_Cancel.Cancel();
        try { m_Then?.Invoke(this); }
        catch (Exception thrown) { Log.Exception(thrown, $"Answer of {Address} for {m_Owner}"); }
    }

    static ByteArrayContent Raw(byte[] body, string type)
    {
        ByteArrayContent content = new(body);
        content.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        return content;
    }
}
