using System.Net;
using System.Net.Sockets;
using Game;

namespace LightNet;

/// <summary>A frame a datagram, and no promise that it arrives. Beside a stream, a frame that was overtaken is dropped.</summary>
public sealed class LightUdpClient : LightSocketClient
{
    uint sendMsgIndex, recvMsgIndex;
    long m_LastReceivePacketMS = Never;

    /// <summary>There is no stream beside it: every frame counts, and a socket that fails is replaced.</summary>
    public bool UdpOnly { get; set; }
    public FrameError LastErrorState { get; private set; } = FrameError.Unknown;
    public long ReceivePacketPassingMS => Since(m_LastReceivePacketMS);

    protected override string Kind => "UDP";
    protected override bool CanSend => m_Client != null;

    public override void Connect(IPAddress ip, int port)
    {
        m_Server = new IPEndPoint(ip, port);
        Socket socket = m_Client = new Socket(ip.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        socket.Connect(m_Server);
        (needReConnect, m_LastConnectingMS) = (false, Now);
        StartReading(socket);
    }

    public void Close()
    {
        if (m_Client == null) return;
        CloseInternal();
        (needReConnect, m_LastClosingMS) = (false, Now);
    }

    public void SetNeedReconnect(bool needRec)
    {
        if (UdpOnly) needReConnect = needRec;
    }

    public override void Run()
    {
        TryReConnect();
        base.Run();
    }

    protected override void Write(ReadOnlySpan<byte> bytes) => SendDatagram(bytes);
    protected override uint NextStamp(BinaryPacket packet) => sendMsgIndex++;

    protected override bool Accepts(uint stamp)
    {
        if (!UdpOnly && stamp < recvMsgIndex) return false;
        (recvMsgIndex, LastErrorState) = (stamp, FrameError.None);
        return true;
    }

    protected override void OnFrameError(FrameError error)
    {
        if (error == FrameError.Old) Debugger.LogWarning("Old data, discard ");
        LastErrorState = error;
    }

    protected override bool OnReceived(ReadOnlySpan<byte> bytes)
    {
        if (!bytes.IsEmpty) m_LastReceivePacketMS = Now;
        // The rest of a datagram that was cut short never comes, and would spoil the next one.
        ResetBuffer();
        AssemblePacket(bytes);
        return true;
    }

    /// <summary>One datagram that was refused says nothing about the next, so the reading goes on.</summary>
    protected override bool OnBroken()
    {
        SetNeedReconnect(true);
        return !UdpOnly;
    }

    void TryReConnect()
    {
        if (!IsTimeToReconnect) return;
        Close();
        (lastTryReconnectTick, sendMsgIndex) = (Now, 0);
        Debugger.LogWarning("TryReConnecting UDP");
        try { Connect(m_Server!.Address, m_Server.Port); }
        catch (SocketException error) { Fail(error); }
    }
}
