using System.Buffers;
using System.Net.Sockets;
using Game;

namespace LightNet;

/// <summary>
/// A stream over datagrams. There is no handshake, so it is connected at once, and a server that has fallen silent is not noticed here.
/// </summary>
public sealed class LightKcpClient : LightStreamClient
{
    /// <summary>Guards the conversation. Always taken last.</summary>
    readonly Lock updateLock = new();
    readonly ArrayBufferWriter<byte> mRecvBuffer = new(32768);
    Kcp mKCP = null!;

    /// <summary>Lets frames gather until the next update, as long as the windows have room.</summary>
    public bool WriteDelay { get; set; }
    public bool AckNoDelay { get; set; } = true;

    protected override string Kind => "KCP";

    /// <summary>While the windows are full, frames are lost rather than late.</summary>
    protected override bool CanSend => base.CanSend && HasRoom;

    bool HasRoom
    {
        get
        {
            lock (updateLock) return mKCP.WaitSend < Math.Min(Kcp.Window, mKCP.RemoteWindow);
        }
    }

    static uint KcpTime => unchecked((uint)Now);

    /// <summary>The system's own buffer stays: one of the size of ours would not hold a window of datagrams.</summary>
    protected override Socket CreateClient(AddressFamily addressFamily)
    {
        lock (updateLock) mKCP = new Kcp((uint)Chance.Source.Next(1, int.MaxValue), SendDatagram);
        return new Socket(addressFamily, SocketType.Dgram, ProtocolType.Udp);
    }

    protected override void Write(ReadOnlySpan<byte> bytes)
    {
        lock (updateLock)
        {
            mKCP.Send(bytes);
            if (!WriteDelay || !HasRoom) mKCP.Flush(KcpTime);
        }
    }

    protected override void Input(ReadOnlySpan<byte> bytes)
    {
        int result;
        mRecvBuffer.ResetWrittenCount();
        lock (updateLock)
        {
            result = mKCP.Input(bytes, KcpTime, AckNoDelay);
            while (mKCP.PeekSize >= 0) mRecvBuffer.Write(mKCP.Receive());
        }
        if (result < 0) Debugger.LogWarning($"kcp input return error{result}:");
        if (mRecvBuffer.WrittenCount > 0) AssemblePacket(mRecvBuffer.WrittenSpan);
    }

    protected override void TryUpdate()
    {
        if (!base.CanSend) return;
        lock (updateLock) mKCP.Update(KcpTime);
    }
}
