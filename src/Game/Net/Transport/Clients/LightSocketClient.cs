using System.Net;
using System.Net.Sockets;
using Game;

namespace LightNet;

/// <summary>
/// A client with a socket of its own. A pool thread reads and decodes as soon as something arrives. <see cref="Run"/> reads too,
/// so that what is there when a frame of the game begins is handled in that frame, however busy the pool is.
/// </summary>
public abstract class LightSocketClient : LightClient
{
    const int c_ReconnectPause = 999, c_MostReadsAtOnce = 256;

    /// <summary>Bytes that may arrive between two frames of the game. Even a long stall takes a small part of them; the rest is a flood.</summary>
    const int c_MostBetweenFrames = 16 << 20;

    /// <summary>Held while bytes become records, and while the socket is changed. Taken before any other lock.</summary>
    protected readonly Lock m_Reading = new();
    protected volatile Socket? m_Client;
    protected volatile bool needReConnect;

    /// <summary>Where to connect again; null when that is not wanted.</summary>
    protected IPEndPoint? m_Server;
    protected byte[] m_ReadBuffer = [];
    protected long m_LastClosingMS = Never, m_LastConnectingMS = Never, lastTryReconnectTick = Never;
    Socket? m_Listened;
    int m_SinceFrame;

    public long ClosingPassingMS => Since(m_LastClosingMS);
    public long ConnectingPassingMS => Since(m_LastConnectingMS);
    public long LastReconnectPassingMS => Since(lastTryReconnectTick);

    /// <summary>TCP, KCP or UDP.</summary>
    protected abstract string Kind { get; }

    protected bool IsTimeToReconnect => needReConnect && m_Server != null && LastReconnectPassingMS is < 0 or > c_ReconnectPause;

    public override void Initialize(int bufferSize, int maxDataLength)
    {
        m_ReadBuffer = new byte[bufferSize];
        base.Initialize(bufferSize, maxDataLength);
    }

    public override void Run()
    {
        if (m_Listened is { } socket) Read(socket, waited: false);
        base.Run();
    }

    /// <summary>Closes the socket and tells nobody.</summary>
    public void CloseInternal()
    {
        lock (m_Reading)
        {
            m_Client?.Dispose();
            m_Client = m_Listened = null;
        }
    }

    /// <summary>One read's bytes, which are none when the other end has closed. False ends the reading.</summary>
    protected abstract bool OnReceived(ReadOnlySpan<byte> bytes);

    /// <summary>The socket has failed. False ends the reading.</summary>
    protected abstract bool OnBroken();

    protected static void LogException(Exception error) => Debugger.LogWarning(error.Message);

    protected void StartReading(Socket socket)
    {
        Debugger.Log($"========================={Kind} Local===================\n{socket.LocalEndPoint}");
        Debugger.Log($"========================={Kind} Remote===================\n{socket.RemoteEndPoint}");
        socket.Blocking = false;
        m_Listened = socket;
        _ = Task.Run(() => ReceiveAsync(socket));
    }

    /// <summary>A datagram that finds the system's buffer full is lost, like one on its way.</summary>
    protected void SendDatagram(ReadOnlySpan<byte> datagram)
    {
        if (m_Client is not { } socket) return;
        socket.Send(datagram, SocketFlags.None, out SocketError error);
        if (error == SocketError.Success) AddSendCounter(datagram.Length);
        else if (error != SocketError.WouldBlock) Fail(new SocketException((int)error));
    }

    protected bool Fail(Exception error)
    {
        LogException(error);
        return OnBroken();
    }

    async Task ReceiveAsync(Socket socket)
    {
        byte[] glimpse = new byte[1];
        do
        {
            try { await socket.ReceiveAsync(glimpse.AsMemory(), SocketFlags.Peek).ConfigureAwait(false); }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                lock (m_Reading)
                    if (socket == m_Listened && !Fail(error)) m_Listened = null;
            }
        }
        while (Read(socket, waited: true));
    }

    /// <summary>Takes what waits. False for a socket that is of no more use.</summary>
    bool Read(Socket socket, bool waited)
    {
        lock (m_Reading)
        {
            if (!waited) m_SinceFrame = 0;
            for (int i = 0; i < c_MostReadsAtOnce && socket == m_Listened; i++)
            {
                int size = socket.Receive(m_ReadBuffer, SocketFlags.None, out SocketError error);
                if (error == SocketError.WouldBlock) break;
                // A reset is told only once, and reads as an orderly end afterwards. The waiting thread may just have been told.
                if (size == 0 && error == SocketError.Success && !waited && socket.SocketType == SocketType.Stream) break;
                AddRecvCounter(size);
                if (!(error == SocketError.Success ? Take(size) : Fail(new SocketException((int)error)))) m_Listened = null;
            }
            return socket == m_Listened;
        }
    }

    bool Take(int size)
    {
        m_SinceFrame += size;
        try
        {
            if (m_SinceFrame > c_MostBetweenFrames) throw new InvalidDataException("More comes than can be handled");
            return OnReceived(m_ReadBuffer.AsSpan(0, size));
        }
        catch (Exception error) { return Fail(error); }
    }
}
