/*
 * Carries a link over a non-blocking stream socket: each pump takes in one read through PumpIn,
 * while outgoing bytes collect in m_Unsent until Flush hands the socket as much as it accepts.
 * What is left over waits for a later pump.
 */
using System.Net.Sockets;
using LightNet;

namespace Backend;

sealed class TcpPeer : Peer
{
    const int c_MostUnsent = 4 << 20;

    readonly Socket m_Socket;
    readonly CycleBuffer m_Unsent = new(8192);

    public TcpPeer(Links links, Socket socket) : base(links, Links.LargestBody, loses: false)
    {
        (socket.Blocking, socket.NoDelay) = (false, true);
        m_Socket = socket;
    }

    protected override bool Owes => m_Unsent.GetBufferLength() > 0;

    internal override void PumpIn()
    {
        if (IsGone) return;
        // One read a pump, so that a flood takes nobody else's turn.
        int size = m_Socket.Receive(m_Links.Buffer, SocketFlags.None, out SocketError error);
        if (size > 0) Arrive(m_Links.Buffer.AsSpan(0, size));
        // Records that have already come are handled before the link ends below; zero bytes
        // without WouldBlock mean that the client has closed or the socket has failed.
        base.PumpIn();
        if (size == 0 && error != SocketError.WouldBlock) End(farewell: true);
    }

    protected override void Write(ReadOnlySpan<byte> bytes) => Emit(bytes);

    protected override void Transmit(ReadOnlySpan<byte> bytes)
    {
        // The check comes before the write, so one write may still carry the buffer past 4 MiB.
        if (m_Unsent.GetBufferLength() > c_MostUnsent) Refuse("the client reads nothing");
        else m_Unsent.WriteBytes(bytes);
    }

    protected override void Flush()
    {
        while (Owes)
        {
            ReadOnlySpan<byte> unsent = m_Unsent.Waiting;
            int sent = m_Socket.Send(unsent, SocketFlags.None, out SocketError error);
            if (error is not (SocketError.Success or SocketError.WouldBlock)) End(farewell: false);
            if (sent <= 0) break;
            m_Unsent.SkipBytes(sent);
        }
        m_Unsent.CompactBuffer();
    }

    protected override void HangUp(bool farewell)
    {
        // Lingering for zero seconds makes Dispose reset the connection.
        if (!farewell) m_Socket.LingerState = new LingerOption(true, 0);
        // Bytes that were left unread would turn the farewell into a reset.
        else for (int i = 0; i < 64 && m_Socket.Receive(m_Links.Buffer, SocketFlags.None, out _) > 0; i++) { }
        m_Socket.Dispose();
    }
}
