using System.Net;
using System.Net.Sockets;
using Game;

namespace LightNet;

/// <summary>What every link to a server has: a host that may have to be looked up, a UDP client, and figures of its traffic.</summary>
public abstract class LightLinkManager<T> : LightDispatcher<T> where T : LightNetBehaviour
{
    public int NetBufferSize = 8192, MaxUdpPacketSize = 4096;

    protected IPAddress? m_IP;
    Task<IPAddress[]>? m_Lookup;
    bool m_EnableStatFlow;

    /// <summary>Whom the link leads to; null without one.</summary>
    public string? Host { get; protected set; }
    public int PortUdp { get; protected set; }
    public LightUdpClient? UdpClient { get; private set; }

    /// <summary>Switches the counting of the clients that there are now.</summary>
    public bool EnableStatFlow
    {
        get => m_EnableStatFlow;
        set
        {
            m_EnableStatFlow = value;
            Stream?.EnableStatFlow = value;
            UdpClient?.EnableStatFlow = value;
        }
    }

    public int SendRate => (Stream?.SendRate ?? 0) + (UdpClient?.SendRate ?? 0);
    public int SendTotal => (Stream?.SendTotal ?? 0) + (UdpClient?.SendTotal ?? 0);
    public int RecvRate => (Stream?.RecvRate ?? 0) + (UdpClient?.RecvRate ?? 0);
    public int RecvTotal => (Stream?.RecvTotal ?? 0) + (UdpClient?.RecvTotal ?? 0);

    protected LightStreamClient? Stream { get; set; }

    /// <summary>Ends the link. The listeners hear of it when it had a stream.</summary>
    public virtual void Disconnect()
    {
        // A listener may connect anew when it hears.
        LightStreamClient? stream = Stream;
        (Stream, Host, m_Lookup) = (null, null, null);
        CloseUdpClient();
        stream?.Close(true);
    }

    /// <summary>Each way of sending drops the record when its client is not there.</summary>
    public void SendUdp<TRecord>(TRecord msg) where TRecord : CmdOrRpc => UdpClient?.Send(LightMessageEncoder.PackMessage(msg));
    public void SendRawUdp(byte[] data) => UdpClient?.SendRaw(data);

    protected override void OnFrame()
    {
        if (m_Lookup is not { IsCompleted: true } lookup) return;
        m_Lookup = null;
        if (lookup is { IsCompletedSuccessfully: true, Result: [var first, ..] }) OnDNSResolved(first);
        else GiveUp(lookup.Exception?.InnerException?.Message ?? $"{Host} has no address");
    }

    protected override void OnDestroyed() => Disconnect();

    protected abstract void CreateClients(IPAddress ip);

    /// <summary>Creates the clients: at once for an address, for a name in the frame after it is found.</summary>
    protected void Resolve(string host)
    {
        (Host, m_Lookup) = (host, null);
        if (IPAddress.TryParse(host, out IPAddress? ip)) OnDNSResolved(ip);
        else
        {
            Debugger.Log($"Resolving Dns {host}");
            m_Lookup = Task.Run(() => Dns.GetHostAddressesAsync(host));
        }
    }

    /// <summary>False when there is no port for it.</summary>
    protected bool CreateUdpClient(bool udpOnly)
    {
        if (PortUdp == 0 || m_IP == null) return false;
        CloseUdpClient();
        UdpClient = new LightUdpClient { UdpOnly = udpOnly };
        Open(UdpClient, MaxUdpPacketSize, m_IP, PortUdp);
        return true;
    }

    protected void CloseUdpClient()
    {
        UdpClient?.Close();
        UdpClient = null;
    }

    protected void Open(LightClient client, int largestBody, IPAddress ip, int port)
    {
        (client.OnDecodePacket, client.OnReceiveMessage) = (OnDecodePacket, OnReceiveMessage);
        client.Initialize(NetBufferSize, largestBody);
        client.Connect(ip, port);
    }

    void OnDNSResolved(IPAddress ip)
    {
        m_IP = ip;
        try { CreateClients(ip); }
        catch (Exception error) when (error is SocketException or ArgumentException) { GiveUp(error.Message); }
    }

    void GiveUp(string reason)
    {
        Debugger.LogWarning(reason);
        OnDisconnected();
    }
}
