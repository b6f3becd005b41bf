/*
 * Pings the areas' addresses side by side once the settings exist, and keeps the times in a static
 * table that FindBestAreaID reads. OnFrame starts the tasks, collects them as they finish, and
 * disables the component when none is left or the limit has passed. Apart from that, a text file
 * keeps the ids of used areas, one per line, as the fallback when the settings name no area.
 */
using System.Globalization;
using System.Net.NetworkInformation;
using System.Text;
using GameMessages;

namespace Game;

/// <summary>Which of the match servers' areas answers fastest. They are measured once, as soon as the settings name them.</summary>
public class AreaPings : Component
{
    const string c_HistoryFile = "LastUseAreaID.txt";
    const int c_KeptLines = 100;

    /// <summary>Milliseconds that all may take together, and that one counts which has not answered.</summary>
    const int m_MaxTimeLimit = 1000;

    /// <summary>Milliseconds by area.</summary>
    public static readonly Dictionary<int, int> m_AreaPings = [];

    readonly List<(AreaIP Area, Task<int?> Ping)> m_PingList = [];
    double? m_StartTime;

    static AreaIP[] Areas => LocalPlayerDatabase.Settings?.areaIPs ?? [];

    /// <summary>The first of the fastest; without any area, the one that was played in most.</summary>
    public static int FindBestAreaID()
    {
        foreach (AreaIP area in Areas) LocalPlayerDatabase.ReportEvent(Event.CHECK_IP_PING, NumberText.Of(area.areaID), NumberText.Of(TimeOf(area)));
        // An area without a measurement counts as 1000 ms, so before any ping is in, the first
        // area wins. With 80, 35 and 35 ms the second is taken; an empty array gives null.
        AreaIP? best = Areas.MinBy(TimeOf);
        int id = best?.areaID ?? GetMostUsedAreaID();
        string text = best == null ? $"GetMostUsedAreaID {id}" : $"FindBestAreaIP {best.ip}({id}):{TimeOf(best)}ms";
        Debugger.Log(text);
        LocalPlayerDatabase.ReportEvent(Event.CHECK_IP_PING_BEST, text, best == null ? " ping超时选择默认服务器" : "");
        return id;
    }

    public static AreaIP? FindAreaIP(int areaID) => Array.Find(Areas, area => area.areaID == areaID);

    public static void SaveLastUsedAreaID(int areaID)
    {
        // Rewrites the whole file with the last 100 lines plus the new one, so it holds at most
        // 101 and the oldest drop out.
        try { Files.Write(c_HistoryFile, string.Join('\n', History().TakeLast(c_KeptLines).Append(NumberText.Of(areaID))) + "\n"); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Debugger.LogError($"{c_HistoryFile}: {error.Message}"); }
    }

    /// <summary>Of those used equally often the earliest; 0 without a history.</summary>
    public static int GetMostUsedAreaID()
    {
        try
        {
            // Lines that aren't numbers are skipped. Groups keep the order of first appearance and
            // MaxBy takes the first maximum: 3, 5, 5, 3 gives 3.
            return History().Select(static line => int.TryParse(line, CultureInfo.InvariantCulture, out int id) ? id : (int?)null).OfType<int>()
                .GroupBy(static id => id).MaxBy(static same => same.Count())?.Key ?? 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.LogError($"{c_HistoryFile}: {error.Message}");
            return 0;
        }
    }

    protected override void OnFrame()
    {
        if (m_StartTime == null)
        {
            if (LocalPlayerDatabase.Settings == null) return;
            m_StartTime = Clock.Time;
            m_PingList.AddRange(Areas.Select(static area => (area, Task.Run(() => Measure(area.ip)))));
        }
        bool late = (Clock.Time - m_StartTime) * 1000 > m_MaxTimeLimit;
        // Runs backwards because RemoveAt shifts the entries behind it.
        for (int i = m_PingList.Count - 1; i >= 0; i--)
        {
            (AreaIP area, Task<int?> ping) = m_PingList[i];
            if (!late && !ping.IsCompleted) continue;
            // Result is read only after success, as it would block on a running task and throw on
            // a failed one; both count as 1000 ms.
            m_AreaPings[area.areaID] = (ping.IsCompletedSuccessfully ? ping.Result : null) ?? m_MaxTimeLimit;
            Debugger.Log($"Area Ping {area.ip}({area.areaID}):{TimeOf(area)}ms");
            m_PingList.RemoveAt(i);
        }
        Enabled = m_PingList.Count > 0;
    }

    static int TimeOf(AreaIP area) => m_AreaPings.GetValueOrDefault(area.areaID, m_MaxTimeLimit);

    static string[] History() => Encoding.UTF8.GetString(Files.Read(c_HistoryFile) ?? []).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Null where nobody answers, or this machine may not ask.</summary>
    static async Task<int?> Measure(string address)
    {
        try
        {
            using Ping ping = new();
            return await ping.SendPingAsync(address, m_MaxTimeLimit) is { Status: IPStatus.Success } reply ? (int)reply.RoundtripTime : null;
        }
        catch (Exception error) when (error is PingException or PlatformNotSupportedException or ArgumentException) { return null; }
    }
}
