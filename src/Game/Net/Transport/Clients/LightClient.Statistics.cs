using System.Text;

namespace LightNet;

// The traffic of a link, for the developers' overlay. Nothing is counted until it is switched on.
public abstract partial class LightClient
{
    /// <summary>Stands for a moment, or the time since one, that has not been yet.</summary>
    public const long Never = -2;

    readonly Dictionary<ushort, int> statFlow = [], statFlowPPS = [];
    int sendCounter, recvCounter;
    long lastCounterTick, totalStatTime;

    public bool EnableStatFlow { get; set; }

    /// <summary>Bytes in all, and in the last second.</summary>
    public int SendTotal { get; private set; }
    public int RecvTotal { get; private set; }
    public int SendRate { get; private set; }
    public int RecvRate { get; private set; }

    /// <summary>A line for each kind of frame that was received, the heaviest first.</summary>
    public string StatFlow { get; private set; } = "";

    /// <summary>The wall clock in milliseconds.</summary>
    protected static long Now => Clock.Utc().Ticks / TimeSpan.TicksPerMillisecond;

    protected static long Since(long moment) => moment < 0 ? moment : Now - moment;

    protected void AddSendCounter(int size)
    {
        if (EnableStatFlow) Interlocked.Add(ref sendCounter, size);
    }

    protected void AddRecvCounter(int size)
    {
        if (EnableStatFlow) Interlocked.Add(ref recvCounter, size);
    }

    void AddStatFlow(ushort protocalID, int len)
    {
        if (!EnableStatFlow) return;
        lock (statFlow)
        {
            statFlow[protocalID] = statFlow.GetValueOrDefault(protocalID) + len + LENGTH_PACK_HEADER;
            statFlowPPS[protocalID] = statFlowPPS.GetValueOrDefault(protocalID) + 1;
        }
    }

    void FlushStatistics()
    {
        long now = Now;
        if (now - lastCounterTick <= 1000) return;
        if (EnableStatFlow)
        {
            SendTotal += SendRate = Interlocked.Exchange(ref sendCounter, 0);
            RecvTotal += RecvRate = Interlocked.Exchange(ref recvCounter, 0);
            if (lastCounterTick != 0) totalStatTime += now - lastCounterTick;
            StatFlow = Report();
        }
        lastCounterTick = now;
    }

    string Report()
    {
        StringBuilder report = new($"Time:{totalStatTime / 1000}s\n");
        lock (statFlow)
        {
            foreach ((ushort id, int bytes) in statFlow.OrderByDescending(static flow => flow.Value))
                report.Append($"{id}:{bytes / 1024f:N1}KB {statFlowPPS.GetValueOrDefault(id)}p/s\n");
            statFlowPPS.Clear();
        }
        return report.ToString();
    }
}
