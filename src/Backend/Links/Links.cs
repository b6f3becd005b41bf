using System.Net;
using System.Net.Sockets;
using Engine;
using LightNet;

namespace Backend;

/// <summary>
/// The three ports behind which matches, rooms, chat and pushed news lie, and all links that are open. No socket ever waits, and
/// all of it happens in <see cref="Pump"/>, under the world's lock.
/// </summary>
sealed class Links : IDisposable
{
    public const int LargestBody = 131072;

    const int c_MostLinks = 256;

    /// <summary>After a long stop the servers go on where they were instead of leaping.</summary>
    const double c_LongestStep = .25;

    readonly Socket m_Listener = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { Blocking = false };
    readonly DatagramPort m_Kcp, m_Udp;
    readonly List<Peer> m_Peers = [];
    readonly Service[] m_Services;
    readonly Dictionary<Type, Action<Peer, CmdOrRpc>> m_Receivers;
    DateTime? m_LastPump;

    public Links(Service[] services, LinkFaults faults)
    {
        (m_Services, m_Receivers) = (services, Service.Receivers(services));
        Faults = faults;
        m_Listener.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        m_Listener.Listen();
        TcpPort = ((IPEndPoint)m_Listener.LocalEndPoint!).Port;
        m_Kcp = new DatagramPort((port, client, first) => Kcp.Opens(first) is { } conv && MakeRoom() ? Add(new KcpPeer(this, port, client, conv)) : null);
        m_Udp = new DatagramPort((port, client, _) => MakeRoom() ? Add(new UdpPeer(this, port, client)) : null);
    }

    public string Host { get; } = IPAddress.Loopback.ToString();
    public int TcpPort { get; }
    public int KcpPort => Faults.NoKcp ? 0 : m_Kcp.Number;
    public int UdpPort => m_Udp.Number;

    /// <summary>Seconds that have been pumped. It follows the wall clock, but never back and never in leaps.</summary>
    public double Now { get; private set; }

    internal LinkFaults Faults { get; }

    /// <summary>What any link reads into.</summary>
    internal byte[] Buffer { get; } = new byte[65536];

    /// <summary>Reads all links, lets the services work, and sends what they have said.</summary>
    public void Pump()
    {
        DateTime time = Clock.Utc();
        double seconds = Math.Clamp((time - (m_LastPump ?? time)).TotalSeconds, 0, c_LongestStep);
        (m_LastPump, Now) = (time, Now + seconds);

        if (Faults.CutsAfter(seconds))
            foreach (Peer peer in m_Peers)
                if (!peer.IsDatagram) peer.End(farewell: false);
        Accept();
        m_Kcp.Receive(Buffer);
        m_Udp.Receive(Buffer, deaf: Faults.NoUdp);
        foreach (Peer peer in m_Peers) peer.PumpIn();
        TellOfClosed();
        foreach (Service service in m_Services)
            try { service.Pump(seconds); }
            catch (Exception error) { Log.Exception(error, service.GetType().Name); }
        foreach (Peer peer in m_Peers) peer.PumpOut();
    }

    /// <summary>Gives the record of a link that nobody has claimed to the service that takes it. False when none does.</summary>
    internal bool Route(Peer peer, CmdOrRpc record)
    {
        if (!m_Receivers.TryGetValue(record.GetType(), out var receive)) return false;
        receive(peer, record);
        return true;
    }

    public void Dispose()
    {
        foreach (Peer peer in m_Peers) peer.End(farewell: true);
        m_Listener.Dispose();
        m_Kcp.Dispose();
        m_Udp.Dispose();
    }

    void Accept()
    {
        for (int i = 0; i < c_MostLinks && m_Listener.Poll(0, SelectMode.SelectRead); i++)
        {
            Socket socket = m_Listener.Accept();
            if (MakeRoom()) Add(new TcpPeer(this, socket));
            else socket.Dispose();
        }
    }

    Peer Add(Peer peer)
    {
        m_Peers.Add(peer);
        return peer;
    }

    /// <summary>Strangers must not keep players out: the one that has waited longest goes.</summary>
    bool MakeRoom()
    {
        if (m_Peers.Count < c_MostLinks) return true;
        if (m_Peers.Find(static peer => peer is { OnRecord: null, OnClosed: null }) is not { } stranger) return false;
        stranger.End(farewell: true);
        return m_Peers.Remove(stranger);
    }

    void TellOfClosed()
    {
        foreach (Peer peer in m_Peers)
        {
            if (peer is not { IsOpen: false, OnClosed: { } closed }) continue;
            peer.OnClosed = null;
            try { closed(); }
            catch (Exception error) { Log.Exception(error, "A link has closed"); }
        }
        m_Peers.RemoveAll(static peer => peer is { IsGone: true, OnClosed: null });
    }
}
