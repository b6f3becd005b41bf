using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Web;
using Game;

namespace Tests;

/// <summary>A game server that answers what the test says, by message id; records without any field where it says nothing.</summary>
sealed class PlainServer : IDisposable
{
    readonly HttpListener m_Listener = new();

    public readonly Dictionary<int, string> Answers = [];

    /// <summary>All requests of <paramref name="manager"/> go here from now on.</summary>
    public PlainServer(GameHttpManager manager)
    {
        using TcpListener free = new(IPAddress.Loopback, 0);
        free.Start();
        string address = $"http://{free.LocalEndpoint}/";
        free.Stop();
        m_Listener.Prefixes.Add(address);
        m_Listener.Start();
        _ = Serve($"<route name=\"{address}\" />");
        GameMessageRoute.Clear();
        manager.URL = address;
        manager.DisableBatching = true;
    }

    async Task Serve(string route)
    {
        while (m_Listener.IsListening)
            try
            {
                HttpListenerContext context = await m_Listener.GetContextAsync();
                using StreamReader reader = new(context.Request.InputStream);
                string? id = HttpUtility.ParseQueryString(await reader.ReadToEndAsync())["msg_id"];
                string answer = id == null ? route : Answers.GetValueOrDefault(int.Parse(id), "{}");
                context.Response.Close(Encoding.UTF8.GetBytes(answer), willBlock: false);
            }
            catch (Exception) { return; }
    }

    public void Dispose() => m_Listener.Abort();
}
