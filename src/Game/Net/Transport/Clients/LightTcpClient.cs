using System.Net.Sockets;

namespace LightNet;

public sealed class LightTcpClient : LightStreamClient
{
    /// <summary>A server that takes nothing for so long must not hold up the game any longer.</summary>
    static readonly TimeSpan s_LongestWrite = TimeSpan.FromSeconds(1);

    protected override string Kind => "TCP";

    /// <summary>Takes over a socket that is connected already.</summary>
    public void SetExternalClient(Socket client) => Adopt(Tune(client));

    protected override Socket CreateClient(AddressFamily addressFamily) =>
        Tune(new Socket(addressFamily, SocketType.Stream, ProtocolType.Tcp) { LingerState = new LingerOption(true, 1) });

    protected override void Input(ReadOnlySpan<byte> bytes) => AssemblePacket(bytes);

    protected override void Write(ReadOnlySpan<byte> bytes)
    {
        // If it is the write that learns of a reset, the reader must not take what follows for an orderly end.
        using Lock.Scope reading = m_Reading.EnterScope();
        while (!bytes.IsEmpty && m_Client is { } socket)
        {
            int sent = socket.Send(bytes, SocketFlags.None, out SocketError error);
            if (error == SocketError.WouldBlock) error = socket.Poll(s_LongestWrite, SelectMode.SelectWrite) ? SocketError.Success : SocketError.TimedOut;
            if (error != SocketError.Success)
            {
                Fail(new SocketException((int)error));
                return;
            }
            AddSendCounter(sent);
            bytes = bytes[sent..];
        }
    }

    Socket Tune(Socket socket)
    {
        socket.NoDelay = true;
        socket.ReceiveBufferSize = socket.SendBufferSize = m_ReadBuffer.Length;
        return socket;
    }
}
