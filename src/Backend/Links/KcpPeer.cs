/*
 * Carries one client's link over KCP, which confirms and repeats what plain datagrams may lose.
 * Arriving datagrams pass through Take into m_Kcp, which gives back whole messages; Write only
 * queues, and Flush makes KCP send and also decides whether the client has gone.
 */
using System.Net;
using LightNet;

namespace Backend;

sealed class KcpPeer : Peer
{
    const int c_MostUnsent = (4 << 20) / Kcp.Mss;

    /// <summary>A client never says that it goes. One that confirms nothing for so long, or says nothing, has gone.</summary>
    const double c_LongestUnconfirmed = 10, c_LongestSilence = 60;

    readonly DatagramPort m_Port;
    readonly SocketAddress m_Client;
    readonly Kcp m_Kcp;
    double m_NothingOwedAt;

    public KcpPeer(Links links, DatagramPort port, SocketAddress client, uint conv) : base(links, Links.LargestBody, loses: true)
    {
        (m_Port, m_Client) = (port, client);
        m_Kcp = new Kcp(conv, Emit);
        m_NothingOwedAt = links.Now;
    }

    protected override bool Owes => m_Kcp.WaitSend > 0;

    /// <summary>
    /// Milliseconds that wrap around after about 49 days; the cast goes through long because a
    /// double too large for uint has no defined result.
    /// </summary>
    uint KcpTime => unchecked((uint)(long)(m_Links.Now * 1000));

    protected override void Take(ReadOnlySpan<byte> bytes)
    {
        m_Kcp.Input(bytes, KcpTime);
        while (m_Kcp.PeekSize >= 0) AssemblePacket(m_Kcp.Receive());
    }

    protected override void Write(ReadOnlySpan<byte> bytes)
    {
        if (m_Kcp.WaitSend > c_MostUnsent) Refuse("the client reads nothing");
        else m_Kcp.Send(bytes);
    }

    protected override void Flush()
    {
        if (!Owes) m_NothingOwedAt = m_Links.Now;
        // The short limit needs both silence and something unconfirmed: 12 seconds of silence end
        // the link only if data has been owed for over 10.
        if (Silence > c_LongestSilence || Math.Min(Silence, m_Links.Now - m_NothingOwedAt) > c_LongestUnconfirmed) End(farewell: false);
        else m_Kcp.Flush(KcpTime);
    }

    protected override void Transmit(ReadOnlySpan<byte> bytes) => m_Port.Send(bytes, m_Client);

    /// <summary>The client takes an empty datagram for the end.</summary>
    protected override void HangUp(bool farewell)
    {
        if (farewell) m_Port.Send([], m_Client);
        m_Port.Forget(m_Client);
    }
}
