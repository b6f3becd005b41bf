/*
 * Listens on the loopback address and hands each request to the test's function, until Dispose
 * stops the loop.
 */
using System.Net;
using System.Net.Sockets;

namespace Tests;

/// <summary>A web server on a free port of this machine, which answers what the test says.</summary>
sealed class WebServer : IDisposable
{
    readonly HttpListener m_Listener = new();

    public WebServer(Func<HttpListenerContext, Task> answer)
    {
        // Port 0 lets the system pick a free port, which is released before the listener takes it.
        using (TcpListener free = new(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://{free.LocalEndpoint}/";
        }
        m_Listener.Prefixes.Add(Address);
        m_Listener.Start();
        _ = Serve(answer);
    }

    public string Address { get; }

    public void Dispose() => m_Listener.Abort();

    async Task Serve(Func<HttpListenerContext, Task> answer)
    {
        // Abort makes the pending wait throw, which ends the loop.
        while (m_Listener.IsListening)
            try { _ = answer(await m_Listener.GetContextAsync()); }
            catch (Exception) { return; }
    }
}
