using System.Net;
using System.Text;
using System.Web;
using Game;

namespace Tests;

/// <summary>A game server that answers what the test says, by message id; records without any field where it says nothing.</summary>
sealed class PlainServer : IDisposable
{
    readonly WebServer m_Server;

    public readonly Dictionary<int, string> Answers = [];

    /// <summary>All requests of <paramref name="manager"/> go here from now on.</summary>
    public PlainServer(GameHttpManager manager)
    {
        m_Server = new WebServer(Answer);
        GameMessageRoute.Clear();
        manager.URL = m_Server.Address;
        manager.DisableBatching = true;
    }

    async Task Answer(HttpListenerContext context)
    {
        using StreamReader reader = new(context.Request.InputStream);
        string? id = HttpUtility.ParseQueryString(await reader.ReadToEndAsync())["msg_id"];
        string answer = id == null ? $"<route name=\"{m_Server.Address}\" />" : Answers.GetValueOrDefault(int.Parse(id), "{}");
        context.Response.Close(Encoding.UTF8.GetBytes(answer), willBlock: false);
    }

    public void Dispose() => m_Server.Dispose();
}
