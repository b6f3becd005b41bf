using System.Net;

namespace LightNet;

/// <summary>A link of datagrams alone, for news that servers push. It counts as connected as soon as there is a socket.</summary>
public abstract class LightUdpNetManager<T> : LightLinkManager<T> where T : LightNetBehaviour
{
    public string StatFlow => $"=====UDP=====\n{UdpClient?.StatFlow}";

    public void Connect(string host, int portUdp)
    {
        PortUdp = portUdp;
        Resolve(host);
    }

    /// <summary>Drops a record that must not get lost.</summary>
    public void Send<TRecord>(TRecord msg) where TRecord : CmdOrRpc
    {
        if (msg is UdpCmdOrRpc) SendUdp(msg);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        UdpClient?.Run();
    }

    protected override void CreateClients(IPAddress ip)
    {
        if (CreateUdpClient(udpOnly: true)) OnConnected();
    }
}
