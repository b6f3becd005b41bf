using System.Net;

namespace Tests;

/// <summary>A web server on this machine that answers as a test wants.</summary>
sealed class WebServer : IDisposable
{
    const int c_FirstPort = 20000, c_Ports = 12000, c_Tries = 100;

    readonly HttpListener m_Listener;

    /// <summary>Ends with a slash.</summary>
    public readonly string Address;

    public WebServer(Func<HttpListenerContext, Task> answer)
    {
        for (int tries = 1; ; tries++)
        {
            m_Listener = new HttpListener();
            Address = $"http://127.0.0.1:{Random.Shared.Next(c_FirstPort, c_FirstPort + c_Ports)}/";
            m_Listener.Prefixes.Add(Address);
            // Somebody else may have the port.
            try { m_Listener.Start(); break; }
            catch (HttpListenerException) when (tries < c_Tries) { }
        }
        _ = Serve(answer);
    }

    async Task Serve(Func<HttpListenerContext, Task> answer)
    {
        while (true)
        {
            HttpListenerContext context;
            try { context = await m_Listener.GetContextAsync(); }
            catch (Exception) { return; }
            _ = answer(context);
        }
    }

    public void Dispose() => m_Listener.Abort();
}
