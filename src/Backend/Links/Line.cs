/*
 * Hands bytes straight to deliver on an undisturbed link; otherwise Put queues a copy with its due
 * time, and Deliver, which must be called regularly, passes on what is due.
 */
namespace Backend;

/// <summary>One direction of a link. Passes bytes on at once, unless latency and packet loss are to be simulated.</summary>
sealed class Line(Links links, bool loses, Action<ReadOnlySpan<byte>> deliver)
{
    const double c_Detour = .08;
    const int c_MostUnderWay = 10_000;

    readonly PriorityQueue<byte[], (double Due, long Number)> m_UnderWay = new();
    double m_LastDue;
    long m_Count;

    public bool IsEmpty => m_UnderWay.Count == 0;

    public void Put(ReadOnlySpan<byte> bytes)
    {
        LinkFaults faults = links.Faults;
        float loss = loses ? faults.Loss : 0;
        // The queue must be empty too, or bytes would overtake those still under way once the
        // faults are cleared.
        if (IsEmpty && faults.Delay == 0 && loss == 0)
        {
            deliver(bytes);
            return;
        }
        if (faults.Strikes(loss) || loses && m_UnderWay.Count > c_MostUnderWay) return;
        // Never before the last one, so that a lowered delay doesn't reorder a stream; m_Count
        // settles equal times.
        double due = m_LastDue = Math.Max(m_LastDue, links.Now + faults.Delay / 2);
        byte[] copy = bytes.ToArray();
        m_UnderWay.Enqueue(copy, (faults.Strikes(loss) ? due + c_Detour : due, m_Count++));
        if (faults.Strikes(loss)) m_UnderWay.Enqueue(copy, (due, m_Count++));
    }

    public void Deliver()
    {
        while (m_UnderWay.TryPeek(out _, out var when) && when.Due <= links.Now) deliver(m_UnderWay.Dequeue());
    }
}
