using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Game;

namespace LightNet;

/// <summary>
/// What TCP and KCP share: frames in order, and a link that mends itself. After an error it reconnects, once a second, and
/// drops what is sent meanwhile. A link that the server has closed, or that never stood, stays closed.
/// </summary>
public abstract class LightStreamClient : LightSocketClient
{
    static int s_Connecting;

    /// <summary>Called on the main thread, after the records that came before.</summary>
    public VoidCallback? OnConnected, OnClosed, OnReConnected;

    /// <summary>The sockets that have connected; null for the end of the link.</summary>
    readonly ConcurrentQueue<Socket?> m_Events = new();
    volatile bool reconnecting;

    /// <summary>Whether the present socket was told of, and whether any was. Nothing is sent before, or a ping would overtake the login.</summary>
    bool m_Stands, m_HasStood;
    long lastReconnectedTime = Never;
    byte sendMsgIndex;

    /// <summary>How many clients of this program wait for a connection.</summary>
    public static int ConnectingCount => Volatile.Read(ref s_Connecting);

    public override bool IsConnected => m_Stands && m_Client is { Connected: true };
    public long LastReconnectedPassingMS => Since(lastReconnectedTime);

    protected override bool CanSend => m_Stands && !needReConnect && m_Client != null;

    public override void Connect(IPAddress ip, int port)
    {
        m_Server = new IPEndPoint(ip, port);
        m_LastConnectingMS = Now;
        Open(m_Server);
    }

    public void TriggerReConnect()
    {
        if (!reconnecting) needReConnect = true;
    }

    public void Close(bool invokeOnClosed)
    {
        CloseInternal();
        m_Server = null;
        m_Stands = m_HasStood = reconnecting = needReConnect = false;
        m_LastClosingMS = Now;
        m_Events.Clear();
        if (invokeOnClosed) OnClosed?.Invoke();
    }

    public override void Run()
    {
        TryReConnect();
        TryUpdate();
        // An event that comes later must wait for the records that came with it.
        int events = m_Events.Count;
        base.Run();
        while (events-- > 0 && m_Events.TryDequeue(out Socket? connected)) InvokeEvent(connected);
    }

    protected abstract Socket CreateClient(AddressFamily addressFamily);

    /// <summary>The bytes of one read; never none.</summary>
    protected abstract void Input(ReadOnlySpan<byte> bytes);

    protected virtual void TryUpdate() { }

    protected override uint NextStamp(BinaryPacket packet) => CRC.crc32(packet.data, packet.Length, true, sendMsgIndex++);

    /// <summary>Nobody can tell where the next frame begins, so the link is made anew.</summary>
    protected override void OnFrameError(FrameError error) => throw new InvalidDataException("The stream of frames is broken");

    protected override bool OnReceived(ReadOnlySpan<byte> bytes)
    {
        if (!bytes.IsEmpty) Input(bytes);
        else if (!needReConnect) m_Events.Enqueue(null);
        return !bytes.IsEmpty;
    }

    protected override bool OnBroken()
    {
        needReConnect = true;
        return false;
    }

    protected void Adopt(Socket socket)
    {
        (m_Client, m_Stands) = (socket, true);
        StartReading(socket);
    }

    void InvokeEvent(Socket? connected)
    {
        if (connected == null) Close(true);
        if (connected == null || connected != m_Client) return;
        VoidCallback? tell = m_HasStood ? OnReConnected : OnConnected;
        m_Stands = m_HasStood = true;
        tell?.Invoke();
    }

    void TryReConnect()
    {
        if (reconnecting || !IsTimeToReconnect) return;
        (lastTryReconnectTick, reconnecting) = (Now, true);
        Debugger.LogWarning("TryReConnecting");
        try { Open(m_Server!); }
        catch (SocketException error)
        {
            LogException(error);
            reconnecting = false;
        }
    }

    void Open(IPEndPoint server)
    {
        CloseInternal();
        (m_Stands, sendMsgIndex) = (false, 0);
        ResetBuffer();
        Socket socket = m_Client = CreateClient(server.AddressFamily);
        _ = ConnectAsync(socket, server);
    }

    async Task ConnectAsync(Socket socket, IPEndPoint server)
    {
        Interlocked.Increment(ref s_Connecting);
        try
        {
            await socket.ConnectAsync(server).ConfigureAwait(false);
            ConnectCallback(socket, null);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException) { ConnectCallback(socket, error); }
        finally { Interlocked.Decrement(ref s_Connecting); }
    }

    void ConnectCallback(Socket socket, Exception? error)
    {
        lock (m_Reading)
        {
            if (socket != m_Client) return;
            if (error != null)
            {
                LogException(error);
                if (!reconnecting) m_Events.Enqueue(null);
            }
            else
            {
                needReConnect = false;
                StartReading(socket);
                if (reconnecting) lastReconnectedTime = Now;
                m_Events.Enqueue(socket);
            }
            reconnecting = false;
        }
    }
}
