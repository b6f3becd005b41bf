/*
 * Carries a link over datagrams on a port shared with other clients, so nothing is kept for
 * sending again and hanging up merely forgets the client's address.
 */
using System.Net;
using LightNet;

namespace Backend;

sealed class UdpPeer(Links links, DatagramPort port, SocketAddress client) : Peer(links, LargestBody, loses: true)
{
    /// <summary>What a client takes in one datagram.</summary>
    public const int LargestBody = 4096;

    public override bool IsDatagram => true;

    protected override bool Owes => false;

    protected override void Take(ReadOnlySpan<byte> bytes)
    {
        // A frame cut short in one datagram must not run on into the next.
        ResetBuffer();
        AssemblePacket(bytes);
    }

    protected override uint NextStamp(BinaryPacket packet) => port.NextNumber();
    protected override void Write(ReadOnlySpan<byte> bytes) => Emit(bytes);

    protected override void Transmit(ReadOnlySpan<byte> bytes)
    {
        if (!m_Links.Faults.NoUdp) port.Send(bytes, client);
    }

    protected override void HangUp(bool farewell) => port.Forget(client);
}
