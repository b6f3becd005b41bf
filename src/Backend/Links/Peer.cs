using Engine;
using Game;
using LightNet;

namespace Backend;

/// <summary>
/// The servers' end of one link: TCP, KCP or UDP. Its records go to the service that takes them, until somebody claims the link
/// by setting <see cref="OnRecord"/>. Whatever is wrong with what comes in ends this link and nothing else.
/// </summary>
abstract class Peer : LightClient, ILink
{
    const int c_MostRecordsASecond = 1000;
    const double c_LongestUnclaimed = 5, c_LongestFarewell = 2;

    protected readonly Links m_Links;
    readonly Line m_In, m_Out;
    readonly double m_Opened;
    double m_HeardAt, m_ClosedAt, m_SecondBegun;
    int m_RecordsThisSecond;
    uint m_Stamp;
    byte m_Sent, m_Received;

    protected Peer(Links links, int largestBody, bool loses)
    {
        m_Links = links;
        m_Opened = m_HeardAt = m_SecondBegun = links.Now;
        m_In = new Line(links, loses, Take);
        m_Out = new Line(links, loses, Transmit);
        Initialize(1024, largestBody);
    }

    public Action<CmdOrRpc>? OnRecord { get; set; }

    /// <summary>Called once, in the pump after the link has ended, whoever ended it.</summary>
    public Action? OnClosed { get; set; }

    public bool IsOpen { get; private set; } = true;

    /// <summary>Plain UDP, where records may get lost. Nothing tells that its client has gone: who claims it must close it.</summary>
    public virtual bool IsDatagram => false;

    /// <summary>Seconds since the last bytes came.</summary>
    public double Silence => m_Links.Now - m_HeardAt;

    /// <summary>Nothing is left of it.</summary>
    internal bool IsGone { get; private set; }

    /// <summary>Whether something that was sent has still to reach the client.</summary>
    protected abstract bool Owes { get; }

    protected override bool CanSend => IsOpen;

    /// <summary>Never waits. The record is packed at once, and may be changed and sent again.</summary>
    public void Send(CmdOrRpc record) => Send(LightMessageEncoder.PackMessage(record));

    /// <summary>Takes and sends no more, but what was sent before still arrives.</summary>
    public void Close()
    {
        if (IsOpen) (IsOpen, m_ClosedAt) = (false, m_Links.Now);
    }

    public sealed override void Connect(System.Net.IPAddress ip, int port) => throw new NotSupportedException("It is the client that connects.");

    /// <summary>Ends it now. Without a farewell the client sees a broken link, and tries to come back.</summary>
    internal void End(bool farewell)
    {
        if (IsGone) return;
        (IsOpen, IsGone) = (false, true);
        HangUp(farewell);
    }

    /// <summary>Bytes from the socket.</summary>
    internal void Arrive(ReadOnlySpan<byte> bytes)
    {
        m_HeardAt = m_Links.Now;
        m_In.Put(bytes);
    }

    internal virtual void PumpIn() => m_In.Deliver();

    internal void PumpOut()
    {
        if (IsGone) return;
        if (IsOpen && OnRecord == null && m_Links.Now - m_Opened > c_LongestUnclaimed)
        {
            // A player whose login was held up comes back and tries again.
            if (!IsDatagram) Log.Warning("A link is broken off: nobody has logged in");
            End(farewell: false);
            return;
        }
        Flush();
        m_Out.Deliver();
        if (!IsOpen && (!Owes && m_Out.IsEmpty || m_Links.Now - m_ClosedAt > c_LongestFarewell)) End(farewell: true);
    }

    protected virtual void Take(ReadOnlySpan<byte> bytes) => AssemblePacket(bytes);
    protected virtual void Flush() { }

    /// <summary>Sets bytes on their way; they come to <see cref="Transmit"/> unless the line is bad.</summary>
    protected void Emit(ReadOnlySpan<byte> bytes) => m_Out.Put(bytes);
    protected abstract void Transmit(ReadOnlySpan<byte> bytes);
    protected abstract void HangUp(bool farewell);

    protected void Refuse(string reason)
    {
        if (IsOpen) Log.Warning($"A link is closed: {reason}");
        Close();
    }

    protected override uint NextStamp(BinaryPacket packet) => CRC.crc32(packet.data, packet.Length, true, m_Sent++);

    protected override bool Accepts(uint stamp)
    {
        // Steering that was overtaken on its way would turn the snake back.
        if (!IsOpen || IsDatagram && stamp < m_Stamp) return false;
        m_Stamp = stamp;
        return true;
    }

    protected override void OnFrameError(FrameError error)
    {
        if (error == FrameError.InvalidLength) Refuse("a frame of an impossible length");
    }

    protected override void PushMessage(BinaryPacket packet)
    {
        if (m_Links.Now - m_SecondBegun >= 1) (m_SecondBegun, m_RecordsThisSecond) = (m_Links.Now, 0);
        if (++m_RecordsThisSecond > c_MostRecordsASecond) Refuse("a flood");
        else if (!IsDatagram && m_Stamp != CRC.crc32(packet.data, packet.Length, true, m_Received++)) Refuse("a wrong check value");
        else if (LightMessageDecoder.UnPackMessage(packet) is not CmdOrRpc record) Refuse("a frame without a record");
        else Handle(record);
    }

    void Handle(CmdOrRpc record)
    {
        try
        {
            if (OnRecord != null) OnRecord(record);
            // A datagram may have overtaken the one that opens its link.
            else if (!m_Links.Route(this, record) && !IsDatagram) Refuse($"nobody takes {record.GetType().Name}");
        }
        catch (Refusal refusal)
        {
            Send(new GameMessages.RpcError { errorState = refusal.CodeForLink() });
            Close();
        }
        catch (Exception error)
        {
            Log.Exception(error, record.GetType().Name);
            Close();
        }
    }
}
