using System.Buffers.Binary;
using System.Net;
using Game;

namespace LightNet;

/// <summary>
/// One end of a link that carries frames: ten bytes (the protocol id, the whole length, a stamp) and a body. The clients
/// for TCP, KCP and UDP derive from it; they differ in their sockets and in the stamp.
/// </summary>
public abstract partial class LightClient
{
    public const int LENGTH_PACK_HEADER = 10;

    /// <summary>What became of the last frame; the numbers are shown to developers.</summary>
    public enum FrameError { Unknown = -2, None = 0, InvalidLength = 1, Old = 2 }

    /// <summary>Decodes a body, on the thread that received it, and adds the record to the list, which it must lock.</summary>
    public delegate bool DecodePacketCallback(BinaryPacket packet, List<object?> msgList);

    public DecodePacketCallback? OnDecodePacket;

    /// <summary>Takes each record on the main thread; null stands for a frame that held none.</summary>
    public Action<object?>? OnReceiveMessage;

    readonly List<object?> m_ReceiveMsgs = [], m_Dispatching = [];
    CycleBuffer m_CycleReadBuffer = null!;
    BinaryPacket m_PacketCache;

    public virtual void Initialize(int bufferSize, int maxDataLength)
    {
        m_CycleReadBuffer = new CycleBuffer(bufferSize);
        m_PacketCache.data = new byte[maxDataLength];
    }

    public virtual bool IsConnected => false;

    public abstract void Connect(IPAddress ip, int port);

    public virtual void Send(BinaryPacket packet)
    {
        if (!CanSend) return;
        BinaryWriterCache.Writer frame = CreateBuffer(packet);
        try { Write(frame.data.AsSpan(0, frame.Length)); }
        finally { BinaryWriterCache.Release(frame); }
    }

    /// <summary>Sends bytes as they are, without a header.</summary>
    public virtual void SendRaw(byte[] data)
    {
        if (CanSend) Write(data);
    }

    /// <summary>Asked before a frame is built: one that is dropped must not use up a stamp, which the other end may count.</summary>
    protected virtual bool CanSend => true;

    protected abstract void Write(ReadOnlySpan<byte> bytes);

    /// <summary>The last four bytes of the next frame's header.</summary>
    protected abstract uint NextStamp(BinaryPacket packet);

    /// <summary>Whether a frame that came with this stamp still counts.</summary>
    protected virtual bool Accepts(uint stamp) => true;

    protected virtual void OnFrameError(FrameError error) { }

    /// <summary>Hands over what was received since the last frame of the game.</summary>
    public virtual void Run()
    {
        lock (m_ReceiveMsgs)
        {
            m_Dispatching.AddRange(m_ReceiveMsgs);
            m_ReceiveMsgs.Clear();
        }
        foreach (object? message in m_Dispatching) OnReceiveMessage?.Invoke(message);
        m_Dispatching.Clear();
        FlushStatistics();
    }

    public void ResetBuffer() => m_CycleReadBuffer.ResetBuffer();

    /// <summary>Builds a frame in a writer that the caller must release.</summary>
    BinaryWriterCache.Writer CreateBuffer(BinaryPacket packet)
    {
        int total = packet.Length + LENGTH_PACK_HEADER;
        BinaryWriterCache.Writer writer = BinaryWriterCache.Acquire(total);
        Span<byte> frame = writer.data.AsSpan(0, total);
        BinaryPrimitives.WriteUInt16LittleEndian(frame, packet.protocalID);
        BinaryPrimitives.WriteInt32LittleEndian(frame[2..], total);
        BinaryPrimitives.WriteUInt32LittleEndian(frame[6..], NextStamp(packet));
        packet.data.AsSpan(0, packet.Length).CopyTo(frame[LENGTH_PACK_HEADER..]);
        writer.Length = total;
        return writer;
    }

    /// <summary>Takes received bytes, in whatever pieces they come, and pushes each frame that is complete.</summary>
    protected void AssemblePacket(ReadOnlySpan<byte> received)
    {
        m_CycleReadBuffer.WriteBytes(received);
        Span<byte> header = stackalloc byte[LENGTH_PACK_HEADER];
        while (m_CycleReadBuffer.GetBufferLength() >= LENGTH_PACK_HEADER)
        {
            m_CycleReadBuffer.AccessBytes(header);
            int total = BinaryPrimitives.ReadInt32LittleEndian(header[2..]);
            if (total < LENGTH_PACK_HEADER || total - LENGTH_PACK_HEADER > m_PacketCache.data.Length)
            {
                Debugger.LogWarning($"Reset buffer, dataLen {(long)total - LENGTH_PACK_HEADER} invalid");
                m_CycleReadBuffer.ResetBuffer();
                OnFrameError(FrameError.InvalidLength);
                return;
            }
            if (m_CycleReadBuffer.GetBufferLength() < total) break;
            if (!Accepts(BinaryPrimitives.ReadUInt32LittleEndian(header[6..])))
            {
                OnFrameError(FrameError.Old);
                m_CycleReadBuffer.SkipBytes(total);
                continue;
            }
            m_CycleReadBuffer.SkipBytes(LENGTH_PACK_HEADER);
            m_PacketCache.protocalID = BinaryPrimitives.ReadUInt16LittleEndian(header);
            m_PacketCache.Length = total - LENGTH_PACK_HEADER;
            m_CycleReadBuffer.ReadBytes(m_PacketCache.data.AsSpan(0, m_PacketCache.Length));
            PushMessage(m_PacketCache);
        }
        m_CycleReadBuffer.CompactBuffer();
    }

    /// <summary>The packet's bytes are overwritten by the next frame.</summary>
    protected virtual void PushMessage(BinaryPacket packet)
    {
        if (OnDecodePacket == null)
            lock (m_ReceiveMsgs) m_ReceiveMsgs.Add(packet with { data = packet.data[..packet.Length] });
        else if (!OnDecodePacket(packet, m_ReceiveMsgs)) return;
        AddStatFlow(packet.protocalID, packet.Length);
    }
}
