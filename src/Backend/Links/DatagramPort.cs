using System.Net;
using System.Net.Sockets;

namespace Backend;

/// <summary>One socket that many clients send datagrams to. Each sender's address is a link.</summary>
sealed class DatagramPort : IDisposable
{
    /// <summary>The link that a stranger's datagram opens; null to ignore it.</summary>
    public delegate Peer? Opener(DatagramPort port, SocketAddress client, ReadOnlySpan<byte> datagram);

    const int c_MostAtOnce = 2000;

    readonly Socket m_Socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
    readonly Dictionary<SocketAddress, Peer> m_Peers = [];
    readonly SocketAddress m_Sender = new(AddressFamily.InterNetwork);
    readonly Opener m_Open;
    uint m_Number;

    public DatagramPort(Opener open)
    {
        m_Socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        Number = ((IPEndPoint)m_Socket.LocalEndPoint!).Port;
        m_Open = open;
    }

    public int Number { get; }

    /// <summary>One count for all links: a client ignores numbers below those it has seen, also when its link here is a new one.</summary>
    public uint NextNumber() => m_Number++;

    public void Forget(SocketAddress client) => m_Peers.Remove(client);

    public void Receive(byte[] buffer, bool deaf = false)
    {
        for (int i = 0; i < c_MostAtOnce && m_Socket.Poll(0, SelectMode.SelectRead); i++)
        {
            ReadOnlySpan<byte> datagram = buffer.AsSpan(0, m_Socket.ReceiveFrom(buffer, SocketFlags.None, m_Sender));
            if (!deaf) (m_Peers.GetValueOrDefault(m_Sender) ?? Open(datagram))?.Arrive(datagram);
        }
    }

    public void Send(ReadOnlySpan<byte> datagram, SocketAddress client)
    {
        try { m_Socket.SendTo(datagram, SocketFlags.None, client); }
        catch (SocketException) { /* It is lost, as datagrams may be. */ }
    }

    public void Dispose() => m_Socket.Dispose();

    Peer? Open(ReadOnlySpan<byte> datagram)
    {
        SocketAddress client = new(m_Sender.Family, m_Sender.Size);
        m_Sender.Buffer[..m_Sender.Size].CopyTo(client.Buffer);
        return m_Open(this, client, datagram) is { } peer ? m_Peers[client] = peer : null;
    }
}
