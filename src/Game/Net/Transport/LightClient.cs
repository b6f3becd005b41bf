using System.Buffers.Binary;
using System.Net;
using Game;

namespace LightNet;

/// <summary>
/// One end of a link that carries frames: ten bytes (the protocol id, the whole length, a stamp) and a body. The clients
/// for TCP, KCP and UDP derive from it; they differ in their sockets and in the stamp.
/// </summary>
public abstract class LightClient
{
    public const int LENGTH_PACK_HEADER = 10;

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
    public abstract void Send(BinaryPacket packet);
    public abstract void SendRaw(byte[] data);

    /// <summary>The last four bytes of the next frame's header.</summary>
    protected abstract uint NextStamp(BinaryPacket packet);

    /// <summary>Whether a frame that came with this stamp still counts.</summary>
    protected virtual bool Accepts(uint stamp) => true;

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
    }

    public void ResetBuffer() => m_CycleReadBuffer.ResetBuffer();

    /// <summary>Builds a frame in a writer that the caller must release.</summary>
    protected BinaryWriterCache.Writer CreateBuffer(BinaryPacket packet)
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
                return;
            }
            if (m_CycleReadBuffer.GetBufferLength() < total) break;
            if (!Accepts(BinaryPrimitives.ReadUInt32LittleEndian(header[6..])))
            {
                Debugger.LogWarning("Old data, discard ");
                m_CycleReadBuffer.SkipBytes(total);
                continue;
            }
            m_CycleReadBuffer.SkipBytes(LENGTH_PACK_HEADER);
            m_PacketCache.protocalID = BinaryPrimitives.ReadUInt16LittleEndian(header);
            m_PacketCache.Length = total - LENGTH_PACK_HEADER;
            m_CycleReadBuffer.ReadBytes(m_PacketCache.data.AsSpan(0, m_PacketCache.Length));
            OnDecodePacket?.Invoke(m_PacketCache, m_ReceiveMsgs);
        }
        m_CycleReadBuffer.CompactBuffer();
    }
}
