using System.Buffers.Binary;

namespace LightNet;

/// <summary>
/// One end of a KCP conversation, which makes an ordered, reliable stream out of datagrams. It runs as the match servers
/// expect it: in stream mode, without delay and without congestion control. Times are milliseconds, and may wrap.
/// </summary>
public sealed class Kcp(uint conv, Action<ReadOnlySpan<byte>> output)
{
    public const int Mtu = 548, Overhead = 24, Mss = Mtu - Overhead, Window = 64;
    public const int OtherConversation = -1, Truncated = -2, UnknownCommand = -3;

    const byte c_Push = 81, c_Ack = 82, c_AskWindow = 83, c_TellWindow = 84;
    const int c_Interval = 10, c_FastResend = 2, c_MostFastResends = 5, c_LeastRto = 30, c_MostRto = 60_000;
    const int c_FirstProbe = 7_000, c_LongestProbe = 120_000;

    sealed class Segment
    {
        public byte[] Data = new byte[Mss];
        public int Length, Rto, SkippedBy, Transmissions;
        public uint Number, ResendAt;

        public Span<byte> Bytes => Data.AsSpan(0, Length);
    }

    readonly Queue<Segment> m_Unsent = new(), m_Readable = new();
    readonly List<Segment> m_Unacknowledged = [], m_Early = [];
    readonly List<(uint Number, uint Time)> m_Acks = [];
    readonly Stack<Segment> m_Spare = new();
    readonly byte[] m_Datagram = new byte[Mtu];
    Segment? m_LastUnsent;
    uint m_NextToSend, m_NextToReceive, m_FlushAt, m_ProbeAt;
    int m_Filled, m_RoundTrip, m_Variation, m_Rto = 200, m_ProbeWait;
    bool m_Updated, m_OwesWindow;

    /// <summary>How many more segments the other end said it can take.</summary>
    public int RemoteWindow { get; private set; } = 32;

    /// <summary>Segments that the other end has not confirmed, sent or not.</summary>
    public int WaitSend => m_Unsent.Count + m_Unacknowledged.Count;

    /// <summary>The size of what <see cref="Receive"/> would give; -1 when nothing waits.</summary>
    public int PeekSize => m_Readable.TryPeek(out Segment? next) ? next.Length : -1;

    /// <summary>The id of the conversation that a datagram opens; null for one from the middle of a conversation, or of another protocol.</summary>
    public static uint? Opens(ReadOnlySpan<byte> datagram) =>
        datagram.Length >= Overhead && datagram[4] == c_Push && Number(datagram, 12) < Window && Number(datagram, 16) == 0 ? Number(datagram, 0) : null;

    public void Send(ReadOnlySpan<byte> bytes)
    {
        while (!bytes.IsEmpty)
        {
            if (m_Unsent.Count == 0 || m_LastUnsent!.Length == Mss) m_Unsent.Enqueue(m_LastUnsent = NewSegment());
            int count = Math.Min(bytes.Length, Mss - m_LastUnsent.Length);
            bytes[..count].CopyTo(m_LastUnsent.Data.AsSpan(m_LastUnsent.Length));
            m_LastUnsent.Length += count;
            bytes = bytes[count..];
        }
    }

    /// <summary>The next piece of the stream, valid until the next call of any kind. Only while <see cref="PeekSize"/> is not negative.</summary>
    public ReadOnlySpan<byte> Receive()
    {
        bool wasFull = m_Readable.Count >= Window;
        Segment segment = m_Readable.Dequeue();
        m_Spare.Push(segment);
        MoveInOrder();
        m_OwesWindow |= wasFull && m_Readable.Count < Window;
        return segment.Bytes;
    }

    /// <summary>Takes a datagram. 0, or a negative code for one that is refused.</summary>
    public int Input(ReadOnlySpan<byte> datagram, uint now, bool ackAtOnce = false)
    {
        if (datagram.Length < Overhead) return OtherConversation;
        uint? highestAck = null;
        while (datagram.Length >= Overhead)
        {
            if (Number(datagram, 0) != conv) return OtherConversation;
            uint time = Number(datagram, 8), number = Number(datagram, 12), length = Number(datagram, 20);
            if (length > datagram.Length - Overhead) return Truncated;
            byte command = datagram[4];
            if (command is < c_Push or > c_TellWindow) return UnknownCommand;

            RemoteWindow = BinaryPrimitives.ReadUInt16LittleEndian(datagram[6..]);
            ConfirmBefore(Number(datagram, 16));
            if (command == c_Push) Keep(number, time, datagram.Slice(Overhead, (int)length));
            else if (command == c_AskWindow) m_OwesWindow = true;
            else if (command == c_Ack)
            {
                if (After(now, time) >= 0) Measure(Math.Min(After(now, time), c_MostRto));
                Confirm(number);
                if (highestAck == null || After(number, highestAck.Value) > 0) highestAck = number;
            }
            datagram = datagram[(Overhead + (int)length)..];
        }
        if (highestAck is { } highest && After(highest, m_NextToSend) < 0)
            foreach (Segment segment in m_Unacknowledged)
                if (After(highest, segment.Number) > 0) segment.SkippedBy++;
        if (ackAtOnce)
        {
            WriteAcks();
            Emit();
        }
        return 0;
    }

    /// <summary>Flushes if the interval is over.</summary>
    public void Update(uint now)
    {
        if (Check(now) != now) return;
        (m_Updated, m_FlushAt) = (true, now + c_Interval);
        Flush(now);
    }

    /// <summary>When <see cref="Update"/> has something to do next.</summary>
    public uint Check(uint now) => m_Updated && After(m_FlushAt, now) is > 0 and <= c_Interval ? m_FlushAt : now;

    /// <summary>Sends what is due: acknowledgements, new segments as far as the window goes, and those that seem lost.</summary>
    public void Flush(uint now)
    {
        WriteAcks();
        Probe(now);
        if (m_OwesWindow) Write(c_TellWindow, 0, 0, []);
        m_OwesWindow = false;

        uint oldest = m_Unacknowledged.Count > 0 ? m_Unacknowledged[0].Number : m_NextToSend;
        while (After(m_NextToSend, oldest) < Math.Min(Window, RemoteWindow) && m_Unsent.TryDequeue(out Segment? next))
        {
            next.Number = m_NextToSend++;
            m_Unacknowledged.Add(next);
        }
        foreach (Segment segment in m_Unacknowledged)
        {
            if (segment.Transmissions == 0) segment.Rto = m_Rto;
            else if (After(now, segment.ResendAt) >= 0) segment.Rto = Math.Min(segment.Rto + segment.Rto / 2, c_MostRto);
            else if (segment.SkippedBy < c_FastResend || segment.Transmissions > c_MostFastResends) continue;
            (segment.SkippedBy, segment.ResendAt) = (0, now + (uint)segment.Rto);
            segment.Transmissions++;
            Write(c_Push, now, segment.Number, segment.Bytes);
        }
        Emit();
    }

    /// <summary>Asks, ever more rarely, whether a window that was shut has opened again.</summary>
    void Probe(uint now)
    {
        if (RemoteWindow > 0) m_ProbeWait = 0;
        else if (m_ProbeWait == 0 || After(now, m_ProbeAt) >= 0)
        {
            if (m_ProbeWait > 0) Write(c_AskWindow, 0, 0, []);
            m_ProbeWait = Math.Clamp(m_ProbeWait + m_ProbeWait / 2, c_FirstProbe, c_LongestProbe);
            m_ProbeAt = now + (uint)m_ProbeWait;
        }
    }

    void Measure(int roundTrip)
    {
        if (m_RoundTrip == 0) (m_RoundTrip, m_Variation) = (roundTrip, roundTrip / 2);
        else
        {
            m_Variation = (3 * m_Variation + Math.Abs(roundTrip - m_RoundTrip)) / 4;
            m_RoundTrip = Math.Max(1, (7 * m_RoundTrip + roundTrip) / 8);
        }
        m_Rto = Math.Clamp(m_RoundTrip + Math.Max(c_Interval, 4 * m_Variation), c_LeastRto, c_MostRto);
    }

    void ConfirmBefore(uint number)
    {
        int count = 0;
        while (count < m_Unacknowledged.Count && After(number, m_Unacknowledged[count].Number) > 0) m_Spare.Push(m_Unacknowledged[count++]);
        m_Unacknowledged.RemoveRange(0, count);
    }

    void Confirm(uint number)
    {
        for (int i = 0; i < m_Unacknowledged.Count; i++)
        {
            if (m_Unacknowledged[i].Number != number) continue;
            m_Spare.Push(m_Unacknowledged[i]);
            m_Unacknowledged.RemoveAt(i);
            return;
        }
    }

    void Keep(uint number, uint time, ReadOnlySpan<byte> bytes)
    {
        if (After(number, m_NextToReceive) >= Window) return;
        // One that we have already is confirmed again: the first acknowledgement may be lost.
        m_Acks.Add((number, time));
        int place = m_Early.Count;
        while (place > 0 && After(m_Early[place - 1].Number, number) > 0) place--;
        if (After(number, m_NextToReceive) < 0 || place > 0 && m_Early[place - 1].Number == number) return;

        Segment segment = NewSegment();
        // The other end may send larger datagrams than we do.
        if (segment.Data.Length < bytes.Length) segment.Data = new byte[bytes.Length];
        bytes.CopyTo(segment.Data);
        (segment.Number, segment.Length) = (number, bytes.Length);
        m_Early.Insert(place, segment);
        MoveInOrder();
    }

    void MoveInOrder()
    {
        int count = 0;
        for (; count < m_Early.Count && m_Early[count].Number == m_NextToReceive && m_Readable.Count < Window; m_NextToReceive++)
            m_Readable.Enqueue(m_Early[count++]);
        m_Early.RemoveRange(0, count);
    }

    void WriteAcks()
    {
        foreach ((uint number, uint time) in m_Acks) Write(c_Ack, time, number, []);
        m_Acks.Clear();
    }

    void Write(byte command, uint time, uint number, ReadOnlySpan<byte> bytes)
    {
        if (m_Filled + Overhead + bytes.Length > Mtu) Emit();
        Span<byte> segment = m_Datagram.AsSpan(m_Filled);
        BinaryPrimitives.WriteUInt32LittleEndian(segment, conv);
        // A stream has no fragments to count.
        (segment[4], segment[5]) = (command, 0);
        BinaryPrimitives.WriteUInt16LittleEndian(segment[6..], (ushort)(Window - m_Readable.Count));
        BinaryPrimitives.WriteUInt32LittleEndian(segment[8..], time);
        BinaryPrimitives.WriteUInt32LittleEndian(segment[12..], number);
        BinaryPrimitives.WriteUInt32LittleEndian(segment[16..], m_NextToReceive);
        BinaryPrimitives.WriteInt32LittleEndian(segment[20..], bytes.Length);
        bytes.CopyTo(segment[Overhead..]);
        m_Filled += Overhead + bytes.Length;
    }

    void Emit()
    {
        int filled = m_Filled;
        m_Filled = 0;
        if (filled > 0) output(m_Datagram.AsSpan(0, filled));
    }

    Segment NewSegment()
    {
        Segment segment = m_Spare.TryPop(out Segment? spare) ? spare : new Segment();
        (segment.Length, segment.SkippedBy, segment.Transmissions) = (0, 0, 0);
        return segment;
    }

    static int After(uint later, uint earlier) => unchecked((int)(later - earlier));
    static uint Number(ReadOnlySpan<byte> segment, int at) => BinaryPrimitives.ReadUInt32LittleEndian(segment[at..]);
}
