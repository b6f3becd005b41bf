/*
 * Carries one request or one file read from start to end and leaves status, bytes and error text
 * behind. Run chooses between ReadFile and Ask, and both pour their stream through Gather, which
 * counts the bytes and keeps to Limit. Run turns exceptions into Error, so WebRequest looks there
 * to learn how it went. Received and Progress may be read while the task runs; the other results
 * wait for its end.
 */
using System.Net;

namespace Engine;

/// <summary>Sends a request and gathers its answer, away from the main thread.</summary>
sealed class Download
{
    /// <summary>
    /// One client serves all requests. It has no time limit of its own, because WebRequest measures
    /// TimeOut and cancels through the token.
    /// </summary>
    static readonly HttpClient s_Client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        Proxy = new OutsideProxy(),
        UseCookies = false,
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>
    /// Written by the task and read by the main thread meanwhile, hence the Volatile calls.
    /// </summary>
    long m_Received, m_Expected;

    // Read by the main thread once the task has ended.
    public int Status { get; private set; }
    public byte[] Bytes { get; private set; } = [];
    public string? Error { get; private set; }

    /// <summary>The most bytes that it takes, as they are once unpacked.</summary>
    public int Limit { get; set; } = 16 << 20;

    public long Received => Volatile.Read(ref m_Received);
    /// <summary>
    /// An expected length of 0 means that it is unknown, and the progress then stays 0.
    /// </summary>
    public float Progress => Volatile.Read(ref m_Expected) is > 0 and long expected ? Math.Min(1, (float)Received / expected) : 0;

    public async Task Run(string address, bool local, HttpRequestMessage message, CancellationToken cancel)
    {
        try
        {
            if (local) await ReadFile(address, cancel);
            else if (Uri.TryCreate(address, UriKind.Absolute, out Uri? place) && place.Scheme is "http" or "https") await Ask(place, message, cancel);
            else Error = $"No address: {address}";
        }
        catch (Exception error) { Error = error.Message; }
        finally { message.Dispose(); }
    }

    async Task ReadFile(string path, CancellationToken cancel)
    {
        // A file gets the status that a server would give, so callers can treat both alike.
        Status = File.Exists(path) ? 200 : 404;
        if (Status == 200) await Gather(File.OpenRead(path), new FileInfo(path).Length, cancel);
        else Error = $"There is no file {path}";
    }

    async Task Ask(Uri place, HttpRequestMessage message, CancellationToken cancel)
    {
        message.RequestUri = place;
        using HttpResponseMessage answer = await s_Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel);
        Status = (int)answer.StatusCode;
        // The body of a refusal is still gathered, so Bytes can hold the server's explanation
        // beside the Error.
        if (!answer.IsSuccessStatusCode) Error = $"{Status} {answer.ReasonPhrase}";
        await Gather(await answer.Content.ReadAsStreamAsync(cancel), answer.Content.Headers.ContentLength ?? 0, cancel);
    }

    async Task Gather(Stream stream, long expected, CancellationToken cancel)
    {
        await using var _ = stream;
        Volatile.Write(ref m_Expected, expected);
        using MemoryStream gathered = new();
        byte[] part = new byte[32 * 1024];
        int count;
        while ((count = await stream.ReadAsync(part, cancel)) > 0)
        {
            // Checked before the write, so no more than Limit bytes are kept; exactly Limit still
            // passes.
            if (gathered.Length + count > Limit) throw new InvalidDataException($"More than {Limit} bytes");
            gathered.Write(part, 0, count);
            Volatile.Write(ref m_Received, gathered.Length);
        }
        // Set only at the stream's end: a cancelled or too long answer leaves Bytes empty.
        Bytes = gathered.ToArray();
    }

    /// <summary>The machine's proxy, but never for servers on this machine.</summary>
    sealed class OutsideProxy : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set { } }
        /// <summary>
        /// Null makes the client connect directly.
        /// </summary>
        public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : HttpClient.DefaultProxy.GetProxy(destination);
        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
