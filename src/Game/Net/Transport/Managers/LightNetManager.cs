using System.Net;
using System.Net.Sockets;
using Game;

namespace LightNet;

/// <summary>A link to a server: a stream, which is KCP where the server offers it and else TCP, and beside it UDP for what may get lost.</summary>
public abstract class LightNetManager<T> : LightLinkManager<T> where T : LightNetBehaviour
{
    public int MaxTcpPacketSize = 131072;

    bool m_EnableUdpSend;

    public int Port { get; private set; }
    public int PortKcp { get; private set; }
    public LightTcpClient? TcpClient => Stream as LightTcpClient;
    public LightKcpClient? KcpClient => Stream as LightKcpClient;

    public bool EnableUdpSend { get => m_EnableUdpSend && UdpClient != null; set => m_EnableUdpSend = value; }
    public bool IsConnected => Stream is { IsConnected: true };

    public string StatFlow => $"=====TCP=====\n{TcpClient?.StatFlow}=====UDP=====\n{UdpClient?.StatFlow}=====KCP=====\n{KcpClient?.StatFlow}";

    // Milliseconds since something happened: -1 without that client, -2 when it never has.
    public long TCPConnectingPassingMS => TcpClient?.ConnectingPassingMS ?? -1;
    public long TCPLastReconnectPassingMS => TcpClient?.LastReconnectPassingMS ?? -1;
    public long TCPLastReconnectedPassingMS => TcpClient?.LastReconnectedPassingMS ?? -1;
    public long KCPConnectingPassingMS => KcpClient?.ConnectingPassingMS ?? -1;
    public long KCPLastReconnectPassingMS => KcpClient?.LastReconnectPassingMS ?? -1;
    public long KCPLastReconnectedPassingMS => KcpClient?.LastReconnectedPassingMS ?? -1;
    public long UDPConnectingPassingMS => UdpClient?.ConnectingPassingMS ?? -1;
    public long UDPReceivePacketPassingMS => UdpClient?.ReceivePacketPassingMS ?? -1;
    public int UDPLastPacketErrorState => (int?)UdpClient?.LastErrorState ?? -1;

    /// <summary>A port of 0 is not used. With only a UDP port there are no connection events.</summary>
    public virtual void Connect(string host, int portTcp, int portUdp, int portKcp)
    {
        (Port, PortUdp, PortKcp) = (portTcp, portUdp, portKcp);
        Resolve(host);
    }

    /// <summary>Goes on without UDP, also after a reconnection.</summary>
    public void DisconnectUdp()
    {
        CloseUdpClient();
        PortUdp = 0;
    }

    public void TriggerReConnect() => Stream?.TriggerReConnect();

    public virtual void Send<TRecord>(TRecord msg) where TRecord : CmdOrRpc
    {
        if (EnableUdpSend && msg is UdpCmdOrRpc) SendUdp(msg);
        else SendTcp(msg);
    }

    /// <summary>On the stream, whichever kind it is.</summary>
    public void SendTcp<TRecord>(TRecord msg) where TRecord : CmdOrRpc => Stream?.Send(LightMessageEncoder.PackMessage(msg));

    /// <summary>For scripts, which say themselves what may get lost.</summary>
    public void SendObjTcp(object msg) => TcpClient?.Send(LightMessageEncoder.PackMessage(msg));
    public void SendObjUdp(object msg) => UdpClient?.Send(LightMessageEncoder.PackMessage(msg));
    public void SendRawTcp(byte[] data) => TcpClient?.SendRaw(data);

    protected override void OnFrame()
    {
        base.OnFrame();
        TcpClient?.Run();
        UdpClient?.Run();
        KcpClient?.Run();
    }

    protected override void CreateClients(IPAddress ip)
    {
        Stream?.Close(false);
        Stream = PortKcp > 0 ? new LightKcpClient() : Port != 0 ? new LightTcpClient() : null;
        if (Stream == null)
        {
            m_EnableUdpSend = CreateUdpClient(udpOnly: false);
            return;
        }
        (Stream.OnConnected, Stream.OnClosed, Stream.OnReConnected) = (OnConnected, OnDisconnected, OnReConnected);
        int port = PortKcp > 0 ? PortKcp : Port;
        Open(Stream, MaxTcpPacketSize, ip, port);
        Debugger.Log($"{(PortKcp > 0 ? "KCP " : "")}Connecting to {ip}:{port}");
    }

    protected override void OnConnected()
    {
        BeginAnew();
        base.OnConnected();
    }

    protected void OnReConnected()
    {
        Debugger.Log("ReConnected");
        BeginAnew();
        Tell(static listener => listener.OnReConnected());
    }

    void BeginAnew()
    {
        UnkownMsgCount = UnkownMsgFromServerCount = 0;
        try { m_EnableUdpSend = CreateUdpClient(udpOnly: false); }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            // The stream can carry all.
            Debugger.LogWarning(error.Message);
            CloseUdpClient();
        }
    }
}
